using static Tarvo.Rules.Tiles.Sorting.TileCounts;

namespace Tarvo.Rules.Tiles.Sorting;

/// <summary>The groups that a search may build.</summary>
[Flags]
public enum GroupKinds
{
    RunsAndSets = 1,

    /// <summary>Runs that end in the one after a thirteen.</summary>
    RunsOverThirteen = 2,
    Pairs = 4,

    /// <summary>Tiles that join a group on the table.</summary>
    Additions = 8,
    Classic = RunsAndSets | RunsOverThirteen,
}

/// <summary>One group that can exist, with its okeys at their places.</summary>
/// <param name="Points">What it counts towards an opening with runs and sets in Okey 101.</param>
/// <param name="Side">For an addition, a bit for the side of a group that it takes up.</param>
sealed record GroupPattern(GroupKinds Kind, int[] Faces, int Points, ulong Side = 0)
{
    // Longer runs fall into two without a loss. One of six may not: a tile with two okeys counts as a set.
    const int LongestRun = 6;

    /// <summary>All patterns by their lowest face.</summary>
    public static readonly GroupPattern[][] ByLowestFace = Index([.. Runs(), .. Sets(), .. Pairs()]);

    public readonly TileCounts Tiles = Faces.Aggregate(default(TileCounts), (tiles, face) => tiles.With(face));

    static GroupPattern[][] Index(GroupPattern[] plain)
    {
        // Of the groups that the same tiles can make, only the dearest matters.
        var patterns = plain.SelectMany(pattern => pattern.WithOkeys())
            .OrderBy(pattern => pattern.Kind).ThenByDescending(pattern => pattern.Points)
            .DistinctBy(pattern => pattern.Tiles)
            .ToLookup(pattern => pattern.Tiles.LowestFace);
        return [.. Enumerable.Range(0, OkeyFace + 1).Select(face => patterns[face].ToArray())];
    }

    static IEnumerable<GroupPattern> Runs() =>
        from color in Enumerable.Range(0, Colors)
        from length in Enumerable.Range(3, LongestRun - 2)
        from first in Enumerable.Range(1, Numbers + 2 - length)
        let numbers = Enumerable.Range(first, length).ToArray()
        let kind = numbers[^1] > Numbers ? GroupKinds.RunsOverThirteen : GroupKinds.RunsAndSets
        select new GroupPattern(kind, [.. numbers.Select(number => Face(color, number))], numbers.Sum());

    static IEnumerable<GroupPattern> Sets() =>
        from number in Enumerable.Range(1, Numbers)
        from missingColor in Enumerable.Range(0, Colors + 1)
        let faces = Enumerable.Range(0, Colors).Where(color => color != missingColor).Select(color => Face(color, number)).ToArray()
        select new GroupPattern(GroupKinds.RunsAndSets, faces, number * faces.Length);

    static IEnumerable<GroupPattern> Pairs() =>
        Enumerable.Range(0, Colors * Numbers).Select(face => new GroupPattern(GroupKinds.Pairs, [face, face], 0));

    IEnumerable<GroupPattern> WithOkeys()
    {
        yield return this;
        var isSet = Faces[0] % Colors != Faces[1] % Colors;
        for (var first = Faces.Length - 1; first >= 0; first--)
        {
            var withOne = WithOkeyAt(first);
            yield return withOne;
            if (Faces.Length <= 3 && !isSet) continue;
            for (var second = first - 1; second >= 0; second--) yield return withOne.WithOkeyAt(second);
        }
    }

    GroupPattern WithOkeyAt(int place) => new(Kind, [.. Faces[..place], OkeyFace, .. Faces[(place + 1)..]], Points);
}
