using Tarvo.Protocol;
using Tarvo.Rules.Tiles;

namespace Tarvo.Rules.Okey;

// Tiles that join groups on the table, and okeys that leave them.
partial class Okey101Table
{
    const int Left = -1;
    const int Right = 1;

    readonly record struct AddItem(int Group, int Tile, int Way)
    {
        public static AddItem From(SFSObject item) => new(item.NeedInt("groupIndex"), item.NeedInt("cardId"), item.NeedInt("addWay"));

        public SFSObject ToSFSObject() => new SFSObject()
            .PutInt("groupIndex", Group)
            .PutInt("cardId", Tile)
            .PutInt("addWay", Way);
    }

    readonly record struct ReplaceItem(int Group, int Tile, int Okey)
    {
        public static ReplaceItem From(SFSObject item) =>
            new(item.NeedInt("groupIndex"), item.NeedInt("cardId"), item.NeedInt("replacedCardId"));

        public SFSObject ToSFSObject() => new SFSObject()
            .PutInt("groupIndex", Group)
            .PutInt("cardId", Tile)
            .PutInt("replacedCardId", Okey);
    }

    // The groups are tested as they lie in the end: a tile that joins a set can be what frees its okey.
    void AddCards(AddItem[] adds, ReplaceItem[] replaces)
    {
        if (!Current.HasOpened) throw new IllegalMoveException("Only an opened hand may add tiles");
        if (tookFromPlayer != null) throw new IllegalMoveException("The tile that was taken must be laid down or given back");
        int[] used = [.. adds.Select(item => item.Tile), .. replaces.Select(item => item.Tile)];
        foreach (var tile in used) NeedOnRack(tile);
        if (used.Length == 0 || used.Distinct().Count() != used.Length) throw new IllegalMoveException("A tile goes to one place only");
        if (adds.Length >= Current.Rack.Count) throw new IllegalMoveException("One tile must stay to be thrown");

        var changed = new Dictionary<int, int[]>();
        foreach (var item in replaces)
        {
            var group = (int[])GroupAt(item.Group).Clone();
            var place = Array.IndexOf(group, item.Okey);
            if (place < 0 || !Tile.IsOkey(item.Okey, OkeyId) || Tile.IsOkey(item.Tile, OkeyId))
                throw new IllegalMoveException("There is no okey to take");
            group[place] = item.Tile;
            changed[item.Group] = group;
        }
        foreach (var item in adds)
        {
            var group = GroupAt(item.Group);
            changed[item.Group] = item.Way == Left ? [item.Tile, .. group] : [.. group, item.Tile];
        }
        foreach (var (index, group) in changed)
        {
            var isPair = laidGroups[index].Tiles.Length == 2;
            // In a set of three an okey stands for either colour that is missing.
            var tookFromShortSet = group.Length == 3 && Tile.isSetGroup(group, OkeyId) && replaces.Any(item => item.Group == index);
            if (isPair ? !Tile.IsPairSet(group, OkeyId) : !IsRunOrSet(group) || tookFromShortSet)
                throw new IllegalMoveException("The group would not stand");
        }
        var sides = adds.CountBy(item => (item.Group, item.Way)).ToArray();
        if (sides.Any(side => addedSinceDiscard.GetValueOrDefault(side.Key) + side.Value > MostAddedOnASide || side.Key.Way is not (Left or Right)))
            throw new IllegalMoveException("Two tiles may join a side of a group");

        foreach (var (side, count) in sides) addedSinceDiscard[side] = addedSinceDiscard.GetValueOrDefault(side) + count;
        foreach (var (index, group) in changed) laidGroups[index] = laidGroups[index] with { Tiles = group };
        Current.Rack.RemoveAll(used.Contains);
        Current.Rack.AddRange(replaces.Select(item => item.Okey));
        // What others may have built on can't be taken back.
        laidThisTurn.Clear();
        Tell(ADD_CARD, new SFSObject()
            .PutInt("currentPlayerId", SeatToMove)
            .PutArray("addCardItems", adds.Select(item => item.ToSFSObject()).ToSFSArray())
            .PutArray("replaceCardItems", replaces.Select(item => item.ToSFSObject()).ToSFSArray()));
        Offer();

        int[] GroupAt(int index)
        {
            if (changed.TryGetValue(index, out var group)) return group;
            return laidGroups.TryGetValue(index, out var laid) ? laid.Tiles : throw new IllegalMoveException($"There is no group {index}");
        }
    }

    // A tile with two okeys reads as a run too, but goes on as the set it is.
    bool CanJoin(int[] group, int tile, int way)
    {
        int[] longer = way == Left ? [tile, .. group] : [.. group, tile];
        return group.Length > 2 && (Tile.isSetGroup(group, OkeyId) ? Tile.isSetGroup(longer, OkeyId) : IsRunOrSet(longer));
    }

    // The okey whose place in a group the tile can take, or -1.
    int FreedOkey(int[] group, int tile)
    {
        if (Tile.IsOkey(tile, OkeyId) || (group.Length == 3 && Tile.isSetGroup(group, OkeyId))) return None;
        for (var i = 0; i < group.Length; i++)
        {
            if (!Tile.IsOkey(group[i], OkeyId)) continue;
            int[] replaced = [.. group[..i], tile, .. group[(i + 1)..]];
            if (group.Length == 2 ? Tile.IsPairSet(replaced, OkeyId) : IsRunOrSet(replaced)) return group[i];
        }
        return None;
    }
}
