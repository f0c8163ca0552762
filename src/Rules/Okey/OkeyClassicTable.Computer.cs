using Tarvo.Rules.Tiles;
using Tarvo.Rules.Tiles.Sorting;

namespace Tarvo.Rules.Okey;

// A computer player: collects runs and sets, or pairs when it is nearer to those.
partial class OkeyClassicTable
{
    const int PairsWorthCollecting = 5;

    /// <summary>With so many tiles in the stack the round is young enough to wait for a finish on the okey.</summary>
    const int StackOfAYoungRound = 32;

    /// <summary>Lowers the worth of a throw that helps the next seat, so that another one is chosen if it costs little more.</summary>
    const double ShareWhenHelping = 0.98;

    public override TableMove ComputerMove()
    {
        int[] rack = [.. Current.Rack];
        if (!HasDrawn) return Draw(takesDiscard: CanTakeFromPlayer && Helps(Previous.Discards[^1], rack));
        if (Finishing(rack) is not { } finished) return Throw(LeastUseful(rack));
        return WaitsToThrowTheOkey(finished) ? Throw(finished.unusedCards[0]) : Finish(finished.unusedCards[0], finished.hand);
    }

    bool Helps(int tile, int[] rack)
    {
        int[] longer = [.. rack, tile];
        if (Finishing(longer) is { } finished) return !WaitsToThrowTheOkey(finished);
        // Five groups of three leave nothing to throw.
        return !Overlooks && Leftover(longer).Length is > 0 and var left && left <= Leftover(rack).Length;
    }

    /// <summary>The finish that counts most.</summary>
    Node? Finishing(int[] rack) => PairSearch().Finishing(rack) ?? (Current.IsGoingPair ? null : GroupSearch().Finishing(rack));

    // Whether the hand is finished without its okey too: then any tile that joins a group frees the okey, to be thrown last.
    bool WaitsToThrowTheOkey(Node finished)
    {
        if (IsStandIn || StackSize < StackOfAYoungRound || Current.IsGoingPair || Tile.IsOkey(finished.unusedCards[0], OkeyId)) return false;
        int[] hand = [.. finished.hand.SelectMany(group => group)];
        return hand.Any(tile => Tile.IsOkey(tile, OkeyId) && GroupSearch().Finishing(hand, tile) != null);
    }

    /// <summary>The tile without which the next draw can be expected to leave the best hand. Okeys go last.</summary>
    int LeastUseful(int[] rack)
    {
        var (search, leftover) = Plan(rack);
        var hand = TileCounts.Of(rack, OkeyId);
        // A full hand has to give up something, so that any draw may help it.
        var isFull = leftover.Length == 0;
        var draws = Unseen.CountBy(tile => TileCounts.FaceOf(tile, OkeyId))
            .Where(draw => isFull || search.ValueOf(hand.With(draw.Key)) > search.ValueOf(hand))
            .ToList();
        Func<int, double> value = !isFull && Overlooks ? tile => IsAwaitedByNextSeat(tile) ? 0 : Random.NextDouble() : ValueWithout;
        return (isFull ? rack : leftover).OrderBy(tile => Tile.IsOkey(tile, OkeyId)).ThenByDescending(value).First();

        double ValueWithout(int tile)
        {
            var rest = hand.Without(TileCounts.FaceOf(tile, OkeyId));
            double value = draws.Sum(draw => draw.Value * search.ValueOf(rest.With(draw.Key)));
            return IsAwaitedByNextSeat(tile) ? value * ShareWhenHelping : value;
        }
    }

    /// <summary>Whether the tile fits one that the next seat took from this one and kept: everybody saw what it collects.</summary>
    bool IsAwaitedByNextSeat(int tile) => Seat(NextSeat(SeatToMove)).Taken.Exists(taken =>
    {
        var distance = Math.Abs(Tile.GetTileNumber(taken, OkeyId) - Tile.GetTileNumber(tile, OkeyId));
        return Tile.GetTileColor(taken, OkeyId) == Tile.GetTileColor(tile, OkeyId) ? distance is 1 or 2 : distance == 0;
    });

    int[] Leftover(int[] rack) => Plan(rack).Leftover;

    /// <summary>What to collect, and the tiles that are not part of it yet.</summary>
    (ExactSearch Search, int[] Leftover) Plan(int[] rack)
    {
        var (pairs, groups) = (PairSearch(), GroupSearch());
        var paired = pairs.Best(rack);
        if (Current.IsGoingPair) return (pairs, paired.unusedCards);
        var outsideGroups = groups.Best(rack).unusedCards;
        var collectsPairs = paired.hand.Count >= PairsWorthCollecting && paired.unusedCards.Length < outsideGroups.Length;
        return collectsPairs ? (pairs, paired.unusedCards) : (groups, outsideGroups);
    }

    ExactSearch PairSearch() => ExactSearch.ForMostTiles(OkeyId, GroupKinds.Pairs);
    ExactSearch GroupSearch() => ExactSearch.ForMostTiles(OkeyId, GroupKinds.Classic);
}
