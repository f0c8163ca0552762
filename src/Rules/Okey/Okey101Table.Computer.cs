using Tarvo.Protocol;
using Tarvo.Rules.Tiles;
using Tarvo.Rules.Tiles.Sorting;

namespace Tarvo.Rules.Okey;

// A computer player: opens as soon as it can, adds what fits, and throws what nobody can use.
partial class Okey101Table
{
    readonly Vuri101Sort sorting = new(new StoppedClock());

    public override TableMove ComputerMove()
    {
        int[] rack = [.. Current.Rack];
        if (!HasDrawn)
        {
            var discard = CanTakeFromPlayer ? Previous.Discards[^1] : None;
            return discard >= 0 && GroupsToLay([.. rack, discard], discard) != null
                ? new(TAKE_CARD_FROM_PLAYER, new SFSObject())
                : new(TAKE_CARD_FROM_DECK, new SFSObject());
        }
        if (rack.Length == 1) return new(TRY_FINISH_GAME, new SFSObject().PutInt("finishedCardId", rack[0]).PutArray("cardGroups", []));
        if (GroupsToLay(rack, tookFromPlayer ?? None) is { } groups)
            return new(OPEN_HAND_OKEY, new SFSObject().PutArray("cardGroups", groups.ToSFSArray()));
        if (tookFromPlayer != null) return new(GIVE_BACK_CARD, new SFSObject());
        if (Current.HasOpened && FindMeld(rack) is { } meld) return new(ADD_CARD, meld);

        var leftover = sorting.getBestNode(rack, Current.IsGoingPair, OkeyId).hand[^1];
        var harmless = leftover.Where(tile => PenaltyFor(tile) == 0).ToArray();
        return new(PLAY_CARD, new SFSObject().PutInt("cardId", Hopes.LeastUseful(harmless.Length > 0 ? harmless : leftover, rack, OkeyId)));
    }

    // What may be laid down now, with a tile that must be among it; null when that is not enough.
    int[][]? GroupsToLay(int[] rack, int mustHave)
    {
        var seat = Current;
        foreach (var arePairs in (bool[])[false, true])
        {
            if (arePairs ? seat.HasOpened && !HasAnyPairs : seat.IsGoingPair) continue;
            var groups = sorting.getBestNode(rack, arePairs, OkeyId).hand.SkipLast(1)
                .Where(group => arePairs ? Tile.IsPairSet(group, OkeyId) : IsRunOrSet(group)).ToList();
            if (groups.Sum(group => group.Length) == rack.Length) groups.RemoveAt(groups.Count - 1);
            if (groups.Count == 0 || (mustHave >= 0 && !groups.Exists(group => group.Contains(mustHave)))) continue;
            var score = arePairs ? groups.Count : Tile.Calculate101OkeyPoints(groups, OkeyId);
            if (seat.HasOpened || IsEnough(arePairs, score, groups.Sum(group => group.Length))) return [.. groups];
        }
        return null;
    }

    SFSObject? FindMeld(int[] rack)
    {
        foreach (var (index, group) in laidGroups)
        {
            foreach (var tile in rack)
            {
                if (FreedOkey(group.Tiles, tile) is >= 0 and var okey) return Meld([], [new ReplaceItem(index, tile, okey).ToSFSObject()]);
                if (Tile.IsOkey(tile, OkeyId)) continue;
                foreach (var way in (int[])[Left, Right])
                {
                    var isFull = addedSinceDiscard.GetValueOrDefault((index, way)) >= MostAddedOnASide;
                    if (!isFull && CanJoin(group.Tiles, tile, way)) return Meld([new AddItem(index, tile, way).ToSFSObject()], []);
                }
            }
        }
        return null;

        static SFSObject Meld(SFSObject[] adds, SFSObject[] replaces) => new SFSObject()
            .PutArray("addCardItems", adds.ToSFSArray())
            .PutArray("replaceCardItems", replaces.ToSFSArray());
    }
}
