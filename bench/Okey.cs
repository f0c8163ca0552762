using System.Diagnostics;
using Tarvo.Rules.Tiles;
using Tarvo.Rules.Tiles.Sorting;

namespace Tarvo.Bench;

/// <summary>How long the sort button takes: the best-hand search over random racks.</summary>
public sealed class Okey : IMeasurement
{
    const int Racks = 10_000;

    // The shortest of a few tries is the search; the rest is what else the machine did.
    const int Tries = 3;

    public void Run(Report report)
    {
        Measure(report, "classic", new OkeyClassicSort(), tiles: 15);
        Measure(report, "101", new Vuri101Sort(), tiles: 22);
    }

    static void Measure(Report report, string kind, BaseOfSorting sorting, int tiles)
    {
        var random = new Random(1);
        var deck = Enumerable.Range(0, 106).ToArray();
        var times = new double[Racks];
        Report.Warm(() => Sort(deck[..tiles], 0));
        for (var i = 0; i < Racks; i++)
        {
            random.Shuffle(deck);
            var okey = Array.Find(deck, tile => !Tile.IsFakeOkey(tile));
            times[i] = Enumerable.Range(0, Tries).Min(_ => Sort(deck[..tiles], okey));
        }
        Array.Sort(times);
        report.Add($"{kind}-median", times[Racks / 2], "ms");
        report.Add($"{kind}-worst", times[^1], "ms");

        double Sort(int[] rack, int okey)
        {
            var start = Stopwatch.GetTimestamp();
            sorting.getBestNode(rack, goingPair: false, okey);
            return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
    }
}
