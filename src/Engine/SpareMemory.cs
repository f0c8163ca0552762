using System.Runtime.InteropServices;
using SkiaSharp;

namespace Tarvo.Engine;

/// <summary>
/// The collector and Linux's allocator both keep what was freed, for later, and the drawing library the letters of past screens.
/// After some screens that is a quarter of the program.
/// </summary>
public sealed unsafe class SpareMemory
{
    const long WorthAPause = 24_000_000;

    long left;

    /// <summary>Whether the program has grown much since <see cref="GiveBack"/>. True before the first call.</summary>
    public bool HasPiledUp => Environment.WorkingSet - left > WorthAPause;

    /// <summary>All threads stand still meanwhile, for some frames' time.</summary>
    public void GiveBack()
    {
        SKGraphics.PurgeAllCaches();
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        GC.WaitForPendingFinalizers();
        if (OfAllocator("malloc_trim") is not 0 and var trim) ((delegate* unmanaged<nuint, int>)trim)(0);
        left = Environment.WorkingSet;
    }

    /// <summary>
    /// The allocator would put large pictures among the small blocks, and never give their room back to the system.
    /// It would also keep a heap with gaps of its own for each thread. To be called before there are many.
    /// </summary>
    internal static void KeepTogether()
    {
        const int trimFrom = -1, takenAhead = -2, ownPagesFrom = -3, mostHeaps = -8;
        var set = (delegate* unmanaged<int, int, int>)OfAllocator("mallopt");
        if (set == null) return;
        set(ownPagesFrom, 128_000);
        set(trimFrom, 128_000);
        set(takenAhead, 0);
        set(mostHeaps, 1);
    }

    static nint OfAllocator(string function) =>
        NativeLibrary.TryLoad("libc.so.6", out var library) && NativeLibrary.TryGetExport(library, function, out var address) ? address : 0;
}
