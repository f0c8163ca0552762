using Tarvo.Rules.Cards;

namespace Tarvo.Rules.Batak;

/// <summary>Deals at random, but every hand gets some big cards first.</summary>
public sealed class StandardDealer(int bigCards = 1) : AbstractDealer
{
    const int RememberedHands = 5;
    const int WeakHand = 5;

    /// <summary>The ranks of the big cards.</summary>
    public int[] BiggerCardValues { get; init; } = [Card.ACE, Card.QUEEN, Card.KING];

    /// <summary>
    /// What the last hands of a seat were worth. Whoever had five weak ones in a row gets the best hand of the deal,
    /// the next such seat the second best.
    /// </summary>
    public IReadOnlyDictionary<int, int[]> HandValences { get; init; } = new Dictionary<int, int[]>();

    public override DealCardsModel Deal(Random random, int seats, int handSize, int groundCards)
    {
        var deal = base.Deal(random, seats, handSize, groundCards);
        var helped = 0;
        foreach (var (seat, valences) in HandValences)
        {
            if (valences.Length == RememberedHands && valences.Max() < WeakHand) deal.GiveIthBestHandTo(++helped, seat);
        }
        return deal;
    }

    protected override void DealSpecialCards() => TakeRandomCardForAllPlayers(bigCards, GetCardsByValue(BiggerCardValues));
}
