using Tarvo.Rules.Tiles;
using Tarvo.Rules.Tiles.Sorting;

namespace Tarvo.Rules.Okey;

// A computer player: collects runs and sets, or pairs when it is nearer to those.
partial class OkeyClassicTable
{
    const int PairsWorthCollecting = 5;

    /// <summary>With so many tiles in the stack the round is young enough to wait for a finish on the okey.</summary>
    const int StackOfAYoungRound = 32;

    public override TableMove ComputerMove()
    {
        int[] rack = [.. Current.Rack];
        if (!HasDrawn) return Draw(takesDiscard: CanTakeFromPlayer && Helps(Previous.Discards[^1], rack));
        if (Finishing(rack) is not { } finished) return Throw(Hopes.LeastUseful(Leftover(rack), rack, OkeyId));
        return WaitsToThrowTheOkey(finished) ? Throw(finished.unusedCards[0]) : Finish(finished.unusedCards[0], finished.hand);
    }

    bool Helps(int tile, int[] rack)
    {
        int[] longer = [.. rack, tile];
        if (Finishing(longer) is { } finished) return !WaitsToThrowTheOkey(finished);
        // Five groups of three leave nothing to throw.
        return Leftover(longer).Length is > 0 and var left && left <= Leftover(rack).Length;
    }

    /// <summary>The finish that counts most.</summary>
    Node? Finishing(int[] rack) => PairSearch().Finishing(rack) ?? (Current.IsGoingPair ? null : GroupSearch().Finishing(rack));

    // The hand stands without its okey, so that any tile which joins a group sets the okey free.
    bool WaitsToThrowTheOkey(Node finished)
    {
        if (StackSize < StackOfAYoungRound || Current.IsGoingPair || Tile.IsOkey(finished.unusedCards[0], OkeyId)) return false;
        int[] hand = [.. finished.hand.SelectMany(group => group)];
        return hand.Any(tile => Tile.IsOkey(tile, OkeyId) && GroupSearch().Finishing(hand, tile) != null);
    }

    int[] Leftover(int[] rack)
    {
        var pairs = PairSearch().Best(rack);
        if (Current.IsGoingPair) return pairs.unusedCards;
        var outsideGroups = GroupSearch().Best(rack).unusedCards;
        var collectsPairs = pairs.hand.Count >= PairsWorthCollecting && pairs.unusedCards.Length < outsideGroups.Length;
        return collectsPairs ? pairs.unusedCards : outsideGroups;
    }

    ExactSearch PairSearch() => ExactSearch.ForMostTiles(OkeyId, GroupKinds.Pairs);
    ExactSearch GroupSearch() => ExactSearch.ForMostTiles(OkeyId, GroupKinds.Classic);
}
