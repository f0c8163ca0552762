namespace Tarvo.Rules.Tiles.Sorting;

/// <summary>
/// Finds the best groups of a rack, without fail: the lowest tile goes into each group that it can be the lowest of, or into none,
/// and the rest is a smaller rack. Answers are remembered, so one search can be asked about many similar racks at little cost.
/// </summary>
public sealed class ExactSearch
{
    const int Impossible = int.MinValue / 2;

    // More than any rack has of tiles or points, so that the second aim only breaks ties.
    const int FirstAim = 1000;

    readonly Dictionary<Question, Choice> known = [];
    readonly int okeyId, tileValue, pointValue;
    readonly GroupKinds kinds;
    GroupPattern[][] patterns = GroupPattern.ByLowestFace;

    readonly record struct Question(TileCounts Tiles, bool MayLeave, ulong UsedSides = 0)
    {
        public Question After(GroupPattern? group) => group == null
            ? this with { Tiles = Tiles.Without(Tiles.LowestFace) }
            : new(Tiles.Without(group.Tiles), MayLeave, UsedSides | group.Side);
    }

    /// <param name="Group">What becomes of the lowest tile; none when it is left over.</param>
    readonly record struct Choice(int Value, GroupPattern? Group);

    ExactSearch(int okeyId, GroupKinds kinds, int tileValue, int pointValue) =>
        (this.okeyId, this.kinds, this.tileValue, this.pointValue) = (okeyId, kinds, tileValue, pointValue);

    public static ExactSearch ForMostTiles(int okeyId, GroupKinds kinds) => new(okeyId, kinds, FirstAim, 1);
    public static ExactSearch ForMostPoints(int okeyId, GroupKinds kinds) => new(okeyId, kinds, 1, FirstAim);

    /// <summary>A search that may also add tiles to groups on the table, where its own groups can't take them.</summary>
    internal static ExactSearch ForMostPoints(int okeyId, GroupKinds kinds, ILookup<int, GroupPattern> additionsByLowestFace)
    {
        var search = ForMostPoints(okeyId, kinds | GroupKinds.Additions);
        search.patterns = [.. search.patterns.Select((own, face) => (GroupPattern[])[.. own, .. additionsByLowestFace[face]])];
        return search;
    }

    /// <summary>The best arrangement, which may leave no tile to throw.</summary>
    public Node Best(int[] rack) => Arrange(rack, new(TileCounts.Of(rack, okeyId), MayLeave: true))!;

    /// <summary>What that arrangement is worth, to compare racks by.</summary>
    internal int ValueOf(TileCounts rack) => Choose(new(rack, MayLeave: true)).Value;

    /// <summary>The best arrangement that leaves exactly this tile of the rack; none when there is no such.</summary>
    public Node? Finishing(int[] rack, int lastTile) => Arrange(rack, AllBut(rack, lastTile));

    /// <summary>An arrangement that leaves exactly one tile: an okey if that can be, because it doubles the win.</summary>
    public Node? Finishing(int[] rack) =>
        InOrderOfThrowing(rack).Select(tile => Finishing(rack, tile)).FirstOrDefault(node => node != null);

    /// <summary>Okeys first, then from the lowest number, which leaves the most points to the groups.</summary>
    internal IEnumerable<int> InOrderOfThrowing(int[] rack) =>
        rack.OrderBy(tile => Tile.IsOkey(tile, okeyId) ? 0 : Tile.GetTileNumber(tile, okeyId));

    /// <summary>As <see cref="Finishing(int[], int)"/>, with the additions among the groups.</summary>
    internal List<(GroupPattern Pattern, int[] Tiles)>? Emptying(int[] rack, int lastTile) => Groups(rack, AllBut(rack, lastTile));

    Question AllBut(int[] rack, int tile) => new(TileCounts.Of(rack, okeyId).Without(TileCounts.FaceOf(tile, okeyId)), MayLeave: false);

    Node? Arrange(int[] rack, Question question) => Groups(rack, question)?.ConvertAll(group => group.Tiles) is { } groups
        ? new Node(groups, Tile.GetRemainingTiles(groups, rack))
        : null;

    List<(GroupPattern Pattern, int[] Tiles)>? Groups(int[] rack, Question question)
    {
        if (Choose(question).Value < 0) return null;
        List<int> unused = [.. rack];
        List<(GroupPattern, int[])> groups = [];
        while (question.Tiles != default)
        {
            var group = Choose(question).Group;
            question = question.After(group);
            if (group != null) groups.Add((group, Array.ConvertAll(group.Faces, Take)));
        }
        return groups;

        int Take(int face)
        {
            var tile = unused.Find(id => TileCounts.FaceOf(id, okeyId) == face);
            unused.Remove(tile);
            return tile;
        }
    }

    Choice Choose(Question question)
    {
        var tiles = question.Tiles;
        if (tiles == default) return default;
        if (known.TryGetValue(question, out var best)) return best;

        best = new(question.MayLeave ? Choose(question.After(null)).Value : Impossible, null);
        foreach (var group in patterns[tiles.LowestFace])
        {
            if ((group.Kind & kinds) == 0 || !tiles.Has(group.Tiles) || (group.Side & question.UsedSides) != 0) continue;
            var value = ValueOf(group) + Choose(question.After(group)).Value;
            if (value > best.Value) best = new(value, group);
        }
        return known[question] = best;
    }

    int ValueOf(GroupPattern group) => group.Side != 0 ? 0 : group.Faces.Length * tileValue + group.Points * pointValue;
}
