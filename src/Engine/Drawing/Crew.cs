namespace Tarvo.Engine.Drawing;

/// <summary>
/// Threads that help the one that waits for a picture. Those of the pool would do, but a thread keeps some of the system's memory
/// until it ends, the more the longer it draws. <see cref="Renew"/> ends these.
/// </summary>
public sealed class Crew : IDisposable
{
    readonly List<Thread> threads = [];

    /// <summary>The slim kind would have every thread spin after each picture.</summary>
    readonly Semaphore called = new(0, int.MaxValue);

    readonly SemaphoreSlim done = new(0);
    Action<int> draw = _ => { };
    int next, left;
    volatile bool isLeaving;

    /// <summary>Draws all parts and returns when they are there.</summary>
    /// <param name="workers">How many draw at most, with the calling thread.</param>
    /// <param name="draw">Draws the part of this number.</param>
    public void Draw(int parts, int workers, Action<int> draw)
    {
        if (parts == 0) return;
        this.draw = draw;
        left = parts;
        Volatile.Write(ref next, parts);
        var helpers = Math.Min(Math.Min(workers, parts), Environment.ProcessorCount) - 1;
        while (threads.Count < helpers) Hire();
        if (helpers > 0) called.Release(helpers);
        DrawParts();
        done.Wait();
    }

    /// <summary>Puts new threads in the place of the old ones, already now: the next picture would have to wait for their start.</summary>
    public void Renew()
    {
        var count = threads.Count;
        Leave();
        while (threads.Count < count) Hire();
    }

    public void Dispose()
    {
        Leave();
        called.Dispose();
        done.Dispose();
    }

    void Leave()
    {
        if (threads.Count == 0) return;
        isLeaving = true;
        called.Release(threads.Count);
        foreach (var thread in threads) thread.Join();
        threads.Clear();
        isLeaving = false;
    }

    void Hire()
    {
        var thread = new Thread(Help) { Name = "Drawing", IsBackground = true };
        threads.Add(thread);
        thread.Start();
    }

    void Help()
    {
        while (true)
        {
            called.WaitOne();
            if (isLeaving) return;
            DrawParts();
        }
    }

    /// <summary>A thread that comes late finds nothing left to do, or helps with a later picture.</summary>
    void DrawParts()
    {
        for (int part; (part = Interlocked.Decrement(ref next)) >= 0;)
        {
            draw(part);
            if (Interlocked.Decrement(ref left) == 0) done.Release();
        }
    }
}
