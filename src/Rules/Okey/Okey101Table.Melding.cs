/*
 * Handles the request that adds tiles to groups on the table and swaps tiles for okeys lying in
 * them. AddCards first checks the whole request, with Changed building each new group on a copy,
 * and only then writes to the groups, the rack and the counts per side. A refusal therefore leaves
 * everything as it was. RoomAt reads those counts, which last until ResetTurn clears them, and
 * also limits what the computer player tries.
 */
using Tarvo.Protocol;
using Tarvo.Rules.Tiles;

namespace Tarvo.Rules.Okey;

// Tiles that join groups on the table, and okeys that leave them.
partial class Okey101Table
{
    /// <summary>
    /// These numbers also travel as "addWay" in requests and messages.
    /// </summary>
    const int Left = -1;
    const int Right = 1;
    static readonly int[] Ways = [Left, Right];

    readonly record struct AddItem(int Group, int Tile, int Way)
    {
        public static AddItem From(SFSObject item) => new(item.NeedInt("groupIndex"), item.NeedInt("cardId"), item.NeedInt("addWay"));

        public SFSObject ToSFSObject() => new SFSObject()
            .PutInt("groupIndex", Group)
            .PutInt("cardId", Tile)
            .PutInt("addWay", Way);
    }

    /// <summary>
    /// Tile goes from the rack into the group, and Okey, the id of the tile lying there, comes back
    /// to the rack.
    /// </summary>
    readonly record struct ReplaceItem(int Group, int Tile, int Okey)
    {
        public static ReplaceItem From(SFSObject item) =>
            new(item.NeedInt("groupIndex"), item.NeedInt("cardId"), item.NeedInt("replacedCardId"));

        public SFSObject ToSFSObject() => new SFSObject()
            .PutInt("groupIndex", Group)
            .PutInt("cardId", Tile)
            .PutInt("replacedCardId", Okey);
    }

    void AddCards(AddItem[] adds, ReplaceItem[] replaces)
    {
        if (!Current.HasOpened) throw new IllegalMoveException("Only an opened hand may add tiles");
        // The rack is checked as it is before the move, so an okey freed by this request can't be
        // added in the same request.
        int[] used = [.. adds.Select(item => item.Tile), .. replaces.Select(item => item.Tile)];
        foreach (var tile in used) NeedOnRack(tile);
        if (used.Length == 0 || used.Distinct().Count() != used.Length) throw new IllegalMoveException("A tile goes to one place only");
        // Replacements don't count, since each brings an okey back: with three tiles, two adds and
        // one replacement leave 3 - 3 + 1 = 1.
        if (adds.Length >= Current.Rack.Count) throw new IllegalMoveException("One tile must stay to be thrown");
        if (!Uses(used, tookFromPlayer)) throw new IllegalMoveException("The tile that was taken must be laid down or given back");
        var sides = adds.CountBy(item => (item.Group, item.Way)).ToArray();
        // RoomAt doesn't check that the group exists; for an unknown index it gives the full room,
        // and Changed refuses the move below.
        if (sides.Any(side => !Ways.Contains(side.Key.Way) || side.Value > RoomAt(side.Key.Group, side.Key.Way)))
            throw new IllegalMoveException("Two tiles may join a side of a group");
        // ToDictionary calls Changed for each touched group at once, so a group that would not
        // stand throws before the first write.
        var changed = adds.Select(item => item.Group).Union(replaces.Select(item => item.Group)).ToDictionary(
            index => index,
            index => Changed(index, adds.Where(item => item.Group == index), [.. replaces.Where(item => item.Group == index)]));

        foreach (var (side, count) in sides) addedSinceDiscard[side] = addedSinceDiscard.GetValueOrDefault(side) + count;
        foreach (var (index, group) in changed) laidGroups[index] = laidGroups[index] with { Tiles = group };
        Current.Rack.RemoveAll(used.Contains);
        Current.Rack.AddRange(replaces.Select(item => item.Okey));
        tookFromPlayer = LastDrawn = null;
        // Once tiles have joined groups on the table, what was laid down in this turn can't be taken back.
        laidThisTurn.Clear();
        Tell(ADD_CARD, MeldItems(adds, replaces).PutInt("currentPlayerId", SeatToMove));
        Offer();
    }

    static SFSObject MeldItems(AddItem[] adds, ReplaceItem[] replaces) => new SFSObject()
        .PutArray("addCardItems", adds.Select(item => item.ToSFSObject()).ToSFSArray())
        .PutArray("replaceCardItems", replaces.Select(item => item.ToSFSObject()).ToSFSArray());

    // A group is tested as it lies in the end: a tile that joins a set can be what frees its okey.
    int[] Changed(int index, IEnumerable<AddItem> adds, ReplaceItem[] replaces)
    {
        if (!laidGroups.TryGetValue(index, out var laid)) throw new IllegalMoveException($"There is no group {index}");
        // The copy keeps the group on the table intact if a later check throws.
        int[] group = [.. laid.Tiles];
        foreach (var item in replaces)
        {
            // An okey named twice is refused: the first replacement has overwritten it, so the
            // second finds no place.
            var place = Array.IndexOf(group, item.Okey);
            if (place < 0 || !Tile.IsOkey(item.Okey, OkeyId) || Tile.IsOkey(item.Tile, OkeyId))
                throw new IllegalMoveException("There is no okey to take");
            group[place] = item.Tile;
        }
        // Tiles join in the order of the request, each to the group as the one before left it.
        group = adds.Aggregate(group, (longer, item) => Tile.Joined(longer, item.Tile, item.Way));
        // Additions alone may leave a short set, but a group that gave up an okey must not end as
        // one.
        return Tile.KeepsItsKind(laid.Tiles, group, OkeyId) && (replaces.Length == 0 || !Tile.IsShortSet(group, OkeyId))
            ? group
            : throw new IllegalMoveException("The group would not stand");
    }

    /// <summary>How many more tiles this side of a group takes before the next discard.</summary>
    int RoomAt(int group, int way) => Tile.SAME_WAY_ADD_COUNT - addedSinceDiscard.GetValueOrDefault((group, way));
}
