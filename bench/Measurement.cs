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

    /// <summary>Prints the usual time of some work in milliseconds and, apart, the bytes it allocates each time.</summary>
    public void Time(string figure, Action work, int times = 2000)
    {
        Warm(work);
        var ticks = new long[times];
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < times; i++)
        {
            var start = Stopwatch.GetTimestamp();
            work();
            ticks[i] = Stopwatch.GetTimestamp() - start;
        }
        bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
        Array.Sort(ticks);
        Add(figure, ticks[times / 2] * 1000.0 / Stopwatch.Frequency, "ms");
        Add(figure + "-allocates", bytes / (double)times, "bytes");
    }

    /// <summary>Repeats some work for a second: at first the runtime still compiles some methods.</summary>
    public static void Warm(Action work)
    {
        for (var clock = Stopwatch.StartNew(); clock.ElapsedMilliseconds < 1000;) work();
    }
}
