namespace Tarvo.Tests;

static class Garbage
{
    /// <summary>
    /// The bytes that an action allocates each time. Now and then the runtime itself allocates some on the thread that it happens to
    /// be on, so the least of several times counts.
    /// </summary>
    public static long Of(Action action) => Enumerable.Range(0, 10).Min(_ =>
    {
        var before = GC.GetAllocatedBytesForCurrentThread();
        action();
        return GC.GetAllocatedBytesForCurrentThread() - before;
    });
}
