using Tarvo.Protocol;
using Tarvo.Rules.Tiles;
using Tarvo.Rules.Tiles.Sorting;

namespace Tarvo.Rules.Okey;

// A computer player that overlooks nothing finishes when it can, opens as soon as it can, adds what fits, and throws what nobody can use.
partial class Okey101Table
{
    /// <summary>A seat with so few tiles may finish in its next turn.</summary>
    const int NearlyFinished = 2;

    /// <summary>From here on nobody waits with an opening.</summary>
    const int StackOfALateRound = 8;

    public override TableMove ComputerMove()
    {
        int[] rack = [.. Current.Rack];
        if (!HasDrawn) return Draw(takesDiscard: CanTakeFromPlayer && !Overlooks && CanLay(rack, Previous.Discards[^1]));
        if (!WaitsToOpen && FindLaying(rack, tookFromPlayer) is { } move) return move;
        if (tookFromPlayer != null) return new(GIVE_BACK_CARD, new SFSObject());
        return rack.Length == 1 ? Finish(rack[0], []) : Throw(LeastUseful(rack));
    }

    bool CanLay(int[] rack, int discard) => FindLaying([.. rack, discard], discard) != null;

    /// <summary>Early in a round it costs hardly anything to open a turn later, and somebody else may be the first.</summary>
    bool WaitsToOpen => !Current.HasOpened && tookFromPlayer == null && StackSize > StackOfALateRound && Overlooks;

    /// <summary>The next move that brings tiles to the table; one that uses the discard, when that was taken.</summary>
    TableMove? FindLaying(int[] rack, int? taken)
    {
        var usable = taken is { } discard ? [discard] : rack;
        if (!Current.HasOpened) return NextStepToFinish(rack, taken) ?? FindGroups(rack, taken);
        return FindReplacement(usable) ?? NextStepToFinish(rack, taken) ?? FindGroups(rack, taken)
            ?? (rack.Length > 1 ? FindAddition(usable) : null);
    }

    TableMove? FindGroups(int[] rack, int? taken)
    {
        return (Current.IsGoingPair ? null : Find(GroupKinds.RunsAndSets))
            ?? (Current.HasOpened && !HasAnyPairs ? null : Find(GroupKinds.Pairs));

        TableMove? Find(GroupKinds kinds) =>
            TilesToLay(rack).Select(tiles => FindAmong(tiles, kinds)).FirstOrDefault(move => move != null);

        TableMove? FindAmong(int[] tiles, GroupKinds kinds)
        {
            var best = ExactSearch.ForMostPoints(OkeyId, kinds).Best(tiles);
            var usesWholeRack = best.hand.Sum(group => group.Length) == rack.Length;
            return Opening([.. best.hand.SkipLast(usesWholeRack ? 1 : 0)], taken);
        }
    }

    /// <summary>The rack without the okeys that are kept for the finish: an opening takes as few as it can, later groups take none.</summary>
    IEnumerable<int[]> TilesToLay(int[] rack)
    {
        if (MayEndSoon) return [rack];
        var okeys = Tile.GetOkeyTilesFromMyHand(rack, OkeyId);
        var others = Tile.RemoveOkeyTilesFromHand(rack, OkeyId);
        return Enumerable.Range(0, Current.HasOpened ? 1 : okeys.Length + 1).Select(count => (int[])[.. others, .. okeys[..count]]);
    }

    /// <summary>Whether the round may end before the seat's next turn. Then an okey is the dearest tile to hold.</summary>
    bool MayEndSoon => StackSize < SeatCount || Seats.Any(seat => seat != Current && seat.Rack.Count <= NearlyFinished);

    /// <summary>Lays down groups of one kind; none when they are not enough.</summary>
    TableMove? Opening(List<int[]> groups, int? taken)
    {
        if (groups.Count == 0 || !Uses(groups.SelectMany(group => group), taken)) return null;
        if (!Current.HasOpened && !IsEnough(groups)) return null;
        return new(OPEN_HAND_OKEY, new SFSObject().PutArray("cardGroups", groups.ToSFSArray()));
    }

    TableMove? FindReplacement(int[] tiles) =>
        (from laid in laidGroups
         from tile in tiles
         let okey = Tile.FreedOkey(laid.Value.Tiles, tile, OkeyId)
         where okey != null
         select Meld([], [new(laid.Key, tile, okey.Value)])).FirstOrDefault();

    TableMove? FindAddition(int[] tiles)
    {
        var spare = MayEndSoon ? tiles : Tile.RemoveOkeyTilesFromHand(tiles, OkeyId);
        return (from tile in spare
                orderby Tile.IsOkey(tile, OkeyId)
                from side in FreeSides()
                where Tile.CanJoin(laidGroups[side.Group].Tiles, tile, side.Way, OkeyId)
                select Meld([new(side.Group, tile, side.Way)], [])).FirstOrDefault();
    }

    IEnumerable<(int Group, int Way)> FreeSides() =>
        from laid in laidGroups
        where laid.Value.Tiles.Length > 2
        from way in WaysOf(laid.Value.Tiles)
        where RoomAt(laid.Key, way) > 0
        select (laid.Key, way);

    // Clients show a group from the column of its first number on: a set of ones has no room on its left, every other set has.
    int[] WaysOf(int[] group) => !Tile.isSetGroup(group, OkeyId) ? Ways
        : Tile.GetTileNumber(Tile.GetFirstNonOkeyTileFromHead(group, OkeyId), OkeyId) == 1 ? [Right] : [Left];

    // An opening needs high numbers, or one more pair; afterwards high numbers are dear to hold.
    int LeastUseful(int[] rack)
    {
        var pairs = ExactSearch.ForMostPoints(OkeyId, GroupKinds.Pairs).Best(rack);
        var collectsPairs = Current.IsGoingPair || (!Current.HasOpened && pairs.hand.Count >= borders.Pair - 1);
        var best = collectsPairs ? pairs : ExactSearch.ForMostPoints(OkeyId, GroupKinds.RunsAndSets).Best(rack);
        var harmless = Array.FindAll(best.unusedCards, tile => PenaltyFor(tile) == 0);
        if (harmless.Length == 0) harmless = Array.FindAll(rack, tile => PenaltyFor(tile) == 0);
        var isDistracted = Overlooks;
        return (harmless.Length > 0 ? harmless : rack)
            .OrderBy(tile => Tile.IsOkey(tile, OkeyId))
            .ThenBy(tile => isDistracted ? Random.Next() : Tile.GetTileNumber(tile, OkeyId) * (Current.HasOpened ? -1 : 1))
            .First();
    }

    static TableMove? Meld(AddItem[] adds, ReplaceItem[] replaces) => new(ADD_CARD, MeldItems(adds, replaces));
}
