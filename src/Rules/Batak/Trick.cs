using Tarvo.Rules.Cards;

namespace Tarvo.Rules.Batak;

/// <summary>The cards of the running trick in the order in which they were played.</summary>
public sealed class Trick
{
    readonly (int Seat, int Card)[] plays = new (int, int)[4];

    public int Count { get; private set; }
    public CardSet Cards { get; private set; }

    /// <summary>-1 before the first card.</summary>
    public int LedSuit => Count == 0 ? -1 : Card.getSuitIdOfCard(plays[0].Card);

    public (int Seat, int Card) this[int index] => plays[index];

    /// <summary>What a seat has on the table, -1 before it played.</summary>
    public int CardOf(int seat)
    {
        for (var i = 0; i < Count; i++)
        {
            if (plays[i].Seat == seat) return plays[i].Card;
        }
        return -1;
    }

    /// <summary>The highest trump, else the highest card of the led suit.</summary>
    public int WinningCard(int trump) =>
        Cards.HasSuit(trump) ? Cards.InSuit(trump).Highest : Cards.InSuit(LedSuit).Highest;

    public int Winner(int trump)
    {
        var (card, place) = (WinningCard(trump), 0);
        while (plays[place].Card != card) place++;
        return plays[place].Seat;
    }

    public bool IsBeatenBy(int card, int trump)
    {
        var best = WinningCard(trump);
        return Card.AreCardsSameSuit(card, best) ? Card.cardValue(card) > Card.cardValue(best) : Card.IsCardTrump(card, trump);
    }

    /// <summary>Follow suit, else trump; and beat what lies there, if you can.</summary>
    public CardSet PlayableCards(CardSet hand, int trump)
    {
        var led = hand.InSuit(LedSuit);
        var isRuffed = LedSuit != trump && Cards.HasSuit(trump);
        if (led.Any && isRuffed) return led;

        var cards = led.Any ? led : hand.InSuit(trump);
        if (cards.IsEmpty) return hand;

        var suit = led.Any ? LedSuit : trump;
        var winning = cards.Above(Cards.InSuit(suit).Highest);
        return winning.Any ? winning : cards;
    }

    public int[] ToArray() => [.. plays.Take(Count).Select(play => play.Card)];

    public void Add(int seat, int card)
    {
        plays[Count++] = (seat, card);
        Cards += card;
    }

    public void Clear()
    {
        Count = 0;
        Cards = default;
    }
}
