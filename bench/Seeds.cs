using System.Collections.Concurrent;
using System.Globalization;

namespace Tarvo.Bench;

/// <summary>Runs from many seeds on all cores. TARVO_SEEDS chooses others than the usual: "17", or "1-40".</summary>
static class Seeds
{
    public static List<T> Run<T>(int usualCount, Func<int, T> run)
    {
        var chosen = Environment.GetEnvironmentVariable("TARVO_SEEDS")?.Split('-')
            .Select(end => int.Parse(end, CultureInfo.InvariantCulture));
        var (first, last) = chosen == null ? (1, usualCount) : (chosen.First(), chosen.Last());
        var seeds = Partitioner.Create(Enumerable.Range(first, last - first + 1), EnumerablePartitionerOptions.NoBuffering);
        return [.. seeds.AsParallel().Select(run)];
    }
}
