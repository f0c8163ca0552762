using Tarvo.Rules.Cards;

namespace Tarvo.Rules.Batak;

/// <summary>The cards of a round: the hand of seat 1 first, and what lies on the table.</summary>
public sealed record DealCardsModel(CardSet[] Hands, CardSet GroundCards)
{
    static readonly BidCalculator calculator = new(2.5, 0.0125);

    public void ChangeHandsBetween(int seat, int other) =>
        (Hands[seat - 1], Hands[other - 1]) = (Hands[other - 1], Hands[seat - 1]);

    /// <summary>Gives a seat the best hand, or the second best and so on; who had that gets the seat's.</summary>
    public void GiveIthBestHandTo(int ith, int seat)
    {
        var best = Hands.OrderByDescending(calculator.GetMaxBidValue).ElementAt(ith - 1);
        ChangeHandsBetween(seat, Array.IndexOf(Hands, best) + 1);
    }
}
