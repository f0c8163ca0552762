using Tarvo.Rules.Cards;

namespace Tarvo.Rules.Batak;

/// <summary>Also chooses what to give away in a swap.</summary>
public sealed class ThreeFiveEightAIv2(BatakBase game) : DiscardAIv2(game)
{
    /// <summary>The cards to give, those for the first victim first.</summary>
    /// <param name="trump">The suit that the player would name.</param>
    public List<int> SelectCardsToSwap(CardSet hand, int trump, int cardCount)
    {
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
