using Tarvo.Rules.Cards;

namespace Tarvo.Rules.Batak;

/// <summary>
/// Plays for itself at the tables of a server. Unlike the offline players it holds on to trumps that would be beaten, and cashes
/// its winners before it is too late.
/// </summary>
public sealed class TableAI(BatakBase game) : DiscardAIv3(game)
{
    /// <summary>With fewer trumps, one that can be beaten is worth more as a ruff.</summary>
    const int TrumpsToForceWith = 3;

    /// <summary>In so short a hand a winner that waits may never be led again.</summary>
    const int CardsToCashWith = 6;

    /// <summary>
    /// What the four cards on the table are worth to who opens the auction. More makes livelier auctions, and more bids that fail.
    /// </summary>
    const double TricksFromTheTable = 3.4;

    /// <summary>The same to who outbids somebody: the contract is played anyway, so there is less reason to dare.</summary>
    const double TricksFromTheTableWhenOutbidding = 3;

    public override int SelectTrumpToPlay(CardSet hand) => TrickCount.BestTrump(hand);

    public override int SelectBidToPlay(CardSet hand)
    {
        // Two tricks more than the bid are fine, one less is not.
        if (game is SoloGame) return Math.Max(1, (int)(TrickCount.Of(hand, (int)Suits.SPADES) - 0.5));
        var table = game is not DiscardGame ? 0 : game.HighestBid == game.MinBid ? TricksFromTheTable : TricksFromTheTableWhenOutbidding;
        return TrickCount.Of(hand, SelectTrumpToPlay(hand)) + table >= game.HighestBid + 1 ? game.HighestBid + 1 : 0;
    }

    protected override int StarterPlayerStrategy()
    {
        if (myHand.Count <= CardsToCashWith && FirstOf(SideSuits(), SafeWinner) is { } winner) return winner;

        var trumps = availableCards.InSuit(TrumpSuit);
        var theirs = NotPlayedCards.InSuit(TrumpSuit);
        if (game.Trumper != currentPlayer || trumps.IsEmpty || theirs.IsEmpty) return LeadSideSuit();
        if (theirs.Above(trumps.Highest).IsEmpty) return trumps.Highest;
        // The last one out there takes its trick in any case.
        return trumps.Count >= TrumpsToForceWith && theirs.Count > 1 ? trumps[trumps.Count - 2] : LeadSideSuit();
    }

    int? SafeWinner(int suit)
    {
        var highest = availableCards.InSuit(suit).Highest;
        return IsMaxCardOnGame(highest) && !IsAnyPlayerRuffs(suit) ? highest : null;
    }
}
