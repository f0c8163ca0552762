using System.Diagnostics;
using System.Globalization;

namespace Tarvo.Bench;

/// <summary>One measurement, in a file of its own.</summary>
public interface IMeasurement
{
    void Run(Report report);
}

/// <summary>Prints the figures of one measurement: "lobby-update: 0.021 ms".</summary>
public sealed class Report(string measurement)
{
    public void Add(string figure, double value, string unit) =>
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{measurement}-{figure}: {value:0.####} {unit}"));

    /// <summary>Runs the work until it is compiled and warm, then prints its usual time in milliseconds and, apart, the bytes it allocates each time.</summary>
    public void Time(string figure, Action work, int times = 2000)
    {
        // The runtime compiles a busy method anew in the background: give it the time for it.
        for (var warmth = Stopwatch.StartNew(); warmth.ElapsedMilliseconds < 1000;) work();

        var ticks = new long[times];
        long bytes = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < times; i++)
        {
            long start = Stopwatch.GetTimestamp();
            work();
            ticks[i] = Stopwatch.GetTimestamp() - start;
        }
        bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
        Array.Sort(ticks);
        Add(figure, ticks[times / 2] * 1000.0 / Stopwatch.Frequency, "ms");
        Add(figure + "-allocates", bytes / (double)times, "bytes");
    }
}
