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

    /// <summary>What the four cards on the table are worth to a bidder.</summary>
    const int TricksFromTheTable = 2;

    public override int SelectTrumpToPlay(CardSet hand) => TrickCount.BestTrump(hand);

    public override int SelectBidToPlay(CardSet hand)
    {
        // Two tricks more than the bid are fine, one less is not.
        if (game is SoloGame) return Math.Max(1, (int)(TrickCount.Of(hand, (int)Suits.SPADES) - 0.5));
        var table = game is DiscardGame ? TricksFromTheTable + 0.6 : 0;
        return TrickCount.Of(hand, SelectTrumpToPlay(hand)) + table >= game.HighestBid + 1 ? game.HighestBid + 1 : 0;
    }

    protected override int StarterPlayerStrategy()
    {
        if (myHand.Count <= CardsToCashWith && SafeWinner() is { } winner) return winner;

        var trumps = availableCards.InSuit(TrumpSuit);
        var theirs = NotPlayedCards.InSuit(TrumpSuit);
        if (game.Trumper != currentPlayer || trumps.IsEmpty || theirs.IsEmpty) return LeadSideSuit();
        if (theirs.Above(trumps.Highest).IsEmpty) return trumps.Highest;
        return trumps.Count >= TrumpsToForceWith ? GetPokeCard(trumps, TrumpSuit) : LeadSideSuit();
    }

    int? SafeWinner()
    {
        foreach (var suit in SideSuits())
        {
            var highest = availableCards.InSuit(suit).Highest;
            if (IsMaxCardOnGame(highest) && !IsAnyPlayerRuffs(suit)) return highest;
        }
        return null;
    }

    /// <summary>The cards to give, those for the first victim first.</summary>
    public List<int> SelectCardsToSwap(CardSet hand, int cardCount)
    {
        var trump = SelectTrumpToPlay(hand);
        var namesTrump = game.CurrentPlayer.Bid == 8;
        var expected = hand;
        var cards = new List<int>();
        var cardsForSecond = new List<int>();
        for (var i = 0; i < cardCount; i++)
        {
            var wanted = namesTrump ? WantedTrump(expected, hand, trump) : -1;
            var card = wanted == -1 ? SwapMostLessSuitBid(hand) : hand.InSuit(trump).Lowest;
            hand -= card;
            if (wanted != -1) expected = expected - card + wanted;
            (namesTrump && i % 2 == 1 ? cardsForSecond : cards).Add(card);
        }
        return [.. cards, .. cardsForSecond];
    }

    /// <summary>For a small trump the victim must hand back its highest: worth it while an honour is missing.</summary>
    static int WantedTrump(CardSet expected, CardSet hand, int trump)
    {
        var trumps = hand.InSuit(trump);
        if (trumps.IsEmpty) return -1;
        foreach (var rank in (ReadOnlySpan<int>)[Card.ACE, Card.KING])
        {
            if (!expected.Has(Card.Of(trump, rank))) return Card.Of(trump, rank);
        }
        var queen = Card.Of(trump, Card.QUEEN);
        return !expected.Has(queen) && trumps.Count <= 7 ? queen : -1;
    }

    /// <summary>The lowest card of the suit that is worth least.</summary>
    int SwapMostLessSuitBid(CardSet hand)
    {
        var suit = Enumerable.Range(0, 4).Where(hand.HasSuit).MinBy(suit => GetBidWithoutTrump(hand.InSuit(suit)));
        return hand.InSuit(suit).Lowest;
    }
}
