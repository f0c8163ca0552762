using System.Diagnostics;
using Tarvo.Harness;
using Tarvo.Rules.Tiles;
using Tarvo.Rules.Tiles.Sorting;

namespace Tarvo.Bench;

/// <summary>
/// How long the sort button takes, whether it misses a finished hand or an opening, and how often it leaves the okey to throw where the
/// rest is finished, which doubles the win.
/// </summary>
public sealed class Okey : IMeasurement
{
    const int RacksOfAKind = 10_000;

    // The shortest of a few tries is the search; the rest is what else the machine did.
    const int Tries = 3;

    public void Run(Report report)
    {
        var random = new Random(1);
        BaseOfSorting classic = new OkeyClassicSort(new StoppedClock()), okey101 = new Vuri101Sort(new StoppedClock());
        Measure(report, "classic-finished", classic, okeys => Racks.Finished(random, 15, okeys, is101: false),
            (_, hand) => IsFinished(hand));
        Measure(report, "101-finished", okey101, okeys => Racks.Finished(random, 22, okeys, is101: true), (_, hand) => IsFinished(hand));
        CountOkeys(report, "classic-finished", classic, random, size: 15, is101: false);
        CountOkeys(report, "101-finished", okey101, random, size: 22, is101: true);
        Measure(report, "101-opening", okey101, okeys => Racks.Any(random, 22, okeys), (rack, hand) =>
            IsFinished(hand) || Tile.Calculate101OkeyPoints(hand[..^1], Racks.Okey) == Racks.MostPoints(rack));
    }

    static bool IsFinished(List<int[]> hand) => hand[^1].Length == 1;

    static void CountOkeys(Report report, string kind, BaseOfSorting sorting, Random random, int size, bool is101)
    {
        var racks = Enumerable.Range(0, RacksOfAKind).Select(i => Racks.Finished(random, size, okeys: 1 + i % 2, is101)).ToArray()
            .AsParallel().Where(rack => Racks.CanThrowOkey(rack, is101)).ToArray();
        var left = racks.Select(rack => sorting.getBestNode(rack, goingPair: false, Racks.Okey).hand[^1])
            .Count(rest => rest is [var tile] && Tile.IsOkey(tile, Racks.Okey));
        report.Add($"{kind}-leaves-okey", left, $"of {racks.Length} where it can be thrown");
    }

    static void Measure(Report report, string kind, BaseOfSorting sorting, Func<int, int[]> deal, Func<int[], List<int[]>, bool> isBest)
    {
        // 0, 1 and 2 okeys in turn.
        var racks = Enumerable.Range(0, RacksOfAKind).Select(i => deal(i % 3)).ToArray();
        Report.Warm(() => Sort(racks[2]));
        var times = racks.Select(rack => Enumerable.Range(0, Tries).Min(_ => Time(rack))).Order().ToArray();
        report.Add($"{kind}-missed", racks.Count(rack => !isBest(rack, Sort(rack))), $"of {RacksOfAKind}");
        report.Add($"{kind}-median", times[RacksOfAKind / 2], "ms");
        report.Add($"{kind}-worst", times[^1], "ms");

        List<int[]> Sort(int[] rack) => sorting.getBestNode(rack, goingPair: false, Racks.Okey).hand;

        double Time(int[] rack)
        {
            var start = Stopwatch.GetTimestamp();
            Sort(rack);
            return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
    }
}
