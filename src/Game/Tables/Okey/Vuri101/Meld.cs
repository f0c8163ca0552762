using Tarvo.Game.Tables.Messages.Okey;
using Tarvo.Rules.Tiles;

namespace Tarvo.Game.Tables.Okey.Vuri101;

/// <summary>Tiles of the rack that join groups on the table or take an okey's place there, and the search for them.</summary>
public sealed class Meld(int okeyId)
{
    static readonly ADD_WAY[] ways = [ADD_WAY.LEFT, ADD_WAY.RIGHT];

    public List<(TileGroup Group, int Tile, ADD_WAY Way)> Adds { get; private init; } = [];
    public List<(TileGroup Group, int Tile, int Okey)> Replaces { get; private init; } = [];

    /// <summary>Whether okeys stay on the rack, and each other tile takes only the first place where it fits.</summary>
    public bool SkipOkey { get; init; } = true;

    /// <summary>Whether a side takes no more tiles than may join it between two discards.</summary>
    public bool UseRestrict { get; init; } = true;

    /// <summary>Whether one tile must stay to throw.</summary>
    public bool AddUntilStayOneCard { get; init; } = true;

    public IEnumerable<int> TileIds => Adds.Select(add => add.Tile).Concat(Replaces.Select(replace => replace.Tile));
    public bool IsEmpty => Adds.Count + Replaces.Count == 0;

    /// <summary>All of a rack that fits, but for its okeys and one tile to throw.</summary>
    /// <param name="together">Groups of the rack that go whole or not at all.</param>
    public static Meld OfRack(
        IReadOnlyList<TileGroup> groups, IReadOnlyList<int> rack, IReadOnlyList<int[]> together, bool takesOkeys, int okeyId)
    {
        var meld = new Meld(okeyId);
        if (takesOkeys) meld.FindReplacements(groups, rack);
        meld.GetCardsCanBeAdded(groups, rack);
        // A fourth tile in a set frees its okey.
        if (takesOkeys) meld.FindReplacements(groups, rack);
        return together.FirstOrDefault(ids => ids.Except(meld.TileIds).Any()) is { } staying
            ? OfRack(groups, [.. rack.Except(staying)], [.. together.Except([staying])], takesOkeys, okeyId)
            : meld;
    }

    /// <summary>Each place where a tile can go. The last tile of a rack can only be exchanged for an okey.</summary>
    /// <param name="taken">A discard that has to go to the table too. Where it fits only after another tile, both go together.</param>
    public static IEnumerable<Meld> OfTile(IReadOnlyList<TileGroup> groups, IReadOnlyList<int> rack, int tile, int? taken, int okeyId)
    {
        var nothing = new Meld(okeyId);
        var alone = nothing.With(tile, groups, rack);
        if (taken is not { } discard || nothing.With(discard, groups, rack).Any()) return alone;
        if (!Tile.IsSameTile(tile, discard)) return alone.Select(meld => meld.With(discard, groups, rack).FirstOrDefault(meld));
        return (from other in nothing.Unused(rack)
                where other != tile
                from first in nothing.With(other, groups, rack)
                from both in first.With(tile, groups, rack)
                select both).DistinctBy(both => both.PlaceOf(tile));
    }

    /// <summary>Takes up every addition that is possible.</summary>
    public Meld GetCardsCanBeAdded(IReadOnlyList<TileGroup> groups, IReadOnlyList<int> rack)
    {
        // A tile may fit only beside one that stands further back on the rack.
        FindAdditions(groups, rack);
        FindAdditions(groups, rack);
        return this;
    }

    public AddCardRequest ToRequest() => new(
        Adds.ConvertAll(add => new AddCardItem(add.Group.Index, add.Tile, add.Way)),
        Replaces.ConvertAll(replace => new ReplaceCardItem(replace.Group.Index, replace.Tile, replace.Okey)));

    /// <summary>Where each tile would lie.</summary>
    public IEnumerable<(int Tile, TileGroup Group, int Column)> Places()
    {
        foreach (var side in Adds.GroupBy(add => (add.Group, add.Way)))
        {
            foreach (var (offset, add) in side.Index()) yield return (add.Tile, add.Group, add.Group.ColumnBeside(add.Way, offset));
        }
        foreach (var (group, tile, okey) in Replaces) yield return (tile, group, group.Column + Array.IndexOf(group.Ids, okey));
    }

    public (int Tile, TileGroup Group, int Column) PlaceOf(int tile) => Places().First(place => place.Tile == tile);

    /// <summary>This and one more tile, at each place where that can go then.</summary>
    IEnumerable<Meld> With(int tile, IReadOnlyList<TileGroup> groups, IReadOnlyList<int> rack)
    {
        foreach (var group in groups)
        {
            if (FreedOkey(group, tile) is { } okey)
                yield return new(okeyId) { Adds = Adds, Replaces = [.. Replaces, (group, tile, okey)] };
            foreach (var way in ways.Where(way => Adds.Count + 1 < rack.Count && CanAdd(group, tile, way)))
                yield return new(okeyId) { Adds = [.. Adds, (group, tile, way)], Replaces = Replaces };
        }
    }

    List<int> Unused(IReadOnlyList<int> rack) => [.. rack.Except(TileIds).Where(tile => !SkipOkey || !Tile.IsOkey(tile, okeyId))];

    void FindAdditions(IReadOnlyList<TileGroup> groups, IReadOnlyList<int> rack)
    {
        foreach (var tile in Unused(rack))
        {
            if (AddUntilStayOneCard && rack.Count - TileIds.Count() <= 1) return;
            var fitting = from laid in groups from way in ways where CanAdd(laid, tile, way) select (laid, tile, way);
            // All are found before one is taken up, because a tile would change the group for its own other side.
            Adds.AddRange([.. SkipOkey ? fitting.Take(1) : fitting]);
        }
    }

    void FindReplacements(IReadOnlyList<TileGroup> groups, IReadOnlyList<int> rack)
    {
        foreach (var group in groups)
        {
            foreach (var tile in Unused(rack))
                if (FreedOkey(group, tile) is { } okey) Replaces.Add((group, tile, okey));
        }
    }

    /// <summary>The group as it would lie after this meld.</summary>
    int[] IdsOf(TileGroup group)
    {
        var ids = group.Ids;
        foreach (var replace in Replaces.Where(replace => replace.Group == group)) ids = Tile.Swapped(ids, replace.Okey, replace.Tile);
        foreach (var add in Adds.Where(add => add.Group == group)) ids = Tile.Joined(ids, add.Tile, (int)add.Way);
        return ids;
    }

    bool CanAdd(TileGroup group, int tile, ADD_WAY way) => group.RoomAt(way, UseRestrict) > Adds.Count(add => add.Group == group && add.Way == way)
        && Tile.CanJoin(IdsOf(group), tile, (int)way, okeyId);

    int? FreedOkey(TileGroup group, int tile) => Tile.FreedOkey(IdsOf(group), tile, okeyId);
}
