using Tarvo.Rules.Cards;

namespace Tarvo.Rules.Batak;

/// <summary>
/// Hands out the cards of a round: first those on the table, then what a kind of dealer gives on purpose, then all others at random.
/// </summary>
public abstract class AbstractDealer
{
    readonly int[] deck = new int[52];
    CardSet[] hands = [];
    CardSet left;

    public virtual DealCardsModel Deal(Random random, int seats, int handSize, int groundCards)
    {
        for (var card = 0; card < deck.Length; card++) deck[card] = card;
        random.Shuffle(deck);
        var ground = CardSet.Of(deck.AsSpan(0, groundCards));
        left = CardSet.Deck - ground;
        hands = new CardSet[seats];
        DealSpecialCards();
        // Those cards leave gaps in the deck, so its order is no longer fair.
        random.Shuffle(deck);
        for (var seat = 1; seat <= seats; seat++) TakeRandomCard(seat, handSize - hands[seat - 1].Count, left);
        return new(hands, ground);
    }

    protected virtual void DealSpecialCards() { }

    protected void TakeRandomCardForAllPlayers(int cardCount, CardSet availableCards)
    {
        for (var seat = 1; seat <= hands.Length; seat++) TakeRandomCard(seat, cardCount, availableCards);
    }

    /// <summary>Gives a seat some of these cards, fewer when others have them already.</summary>
    protected void TakeRandomCard(int seat, int cardCount, CardSet availableCards)
    {
        foreach (var card in deck)
        {
            if (cardCount == 0) return;
            if (!(left & availableCards).Has(card)) continue;
            hands[seat - 1] += card;
            left -= card;
            cardCount--;
        }
    }

    protected static CardSet GetCardsByValue(int[] ranks) =>
        CardSet.Of([.. Enumerable.Range(0, 52).Where(card => ranks.Contains(Card.getUniqueCardId(card)))]);
}
