using Tarvo.Rules.Cards;

namespace Tarvo.Rules.Batak;

/// <summary>Counts the tricks of a hand as people do: honours, trumps, and short suits that can be ruffed.</summary>
static class TrickCount
{
    public static int BestTrump(CardSet hand) => Enumerable.Range(0, 4).MaxBy(suit => Of(hand, suit));

    /// <summary>The tricks that a hand can expect when it plays for itself.</summary>
    public static double Of(CardSet hand, int trump)
    {
        var trumps = hand.InSuit(trump);
        var tricks = trumps.Count * 0.5 + Math.Max(0, trumps.Count - 4) * 0.15 - 0.6;
        foreach (var card in trumps) tricks += Card.cardValue(card) switch { 14 => 1, 13 => 0.8, 12 => 0.5, 11 => 0.3, _ => 0 };
        for (var suit = 0; suit < 4; suit++)
        {
            if (suit != trump) tricks += CountSideTricks(hand.InSuit(suit));
        }
        return tricks;
    }

    static double CountSideTricks(CardSet suit)
    {
        var ruffs = suit.Count switch { 0 => 1.6, 1 => 1, 2 => 0.3, _ => 0 };
        var honours = 0.0;
        foreach (var card in suit)
        {
            honours += Card.cardValue(card) switch { 14 => 1, 13 when suit.Count > 1 => 0.6, 12 when suit.Count > 2 => 0.3, _ => 0 };
        }
        return ruffs + honours;
    }
}
