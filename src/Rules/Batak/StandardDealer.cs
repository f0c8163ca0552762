using Tarvo.Rules.Cards;

namespace Tarvo.Rules.Batak;

/// <summary>Deals at random, but every hand gets some big cards (aces, kings, queens) first.</summary>
public sealed class StandardDealer(int bigCards = 1) : AbstractDealer
{
    const int RememberedHands = 5;
    const int WeakHand = 5;

    static readonly BidCalculator calculator = new(2.5, 0.0125);

    /// <summary>
    /// What the last hands of a seat were worth. Whoever had five weak ones in a row gets the best hand of the deal,
    /// the next such seat the second best.
    /// </summary>
    public IReadOnlyDictionary<int, int[]> HandValences { get; init; } = new Dictionary<int, int[]>();

    public override DealCardsModel Deal(Random random, int seats, int handSize, int groundCards)
    {
        Span<int> deck = stackalloc int[52];
        for (var card = 0; card < deck.Length; card++) deck[card] = card;
        random.Shuffle(deck);

        var ground = CardSet.Of(deck[..groundCards]);
        var left = CardSet.Deck - ground;
        var hands = new CardSet[seats];
        FillHands(deck, bigCards, leastValue: 12);
        // The big cards near the start of the deck are gone, so its order is no longer fair.
        random.Shuffle(deck);
        FillHands(deck, handSize, leastValue: 0);
        HelpWeakSeats(hands);
        return new DealCardsModel(hands, ground);

        void FillHands(ReadOnlySpan<int> deck, int size, int leastValue)
        {
            var seat = 0;
            foreach (var card in deck)
            {
                while (seat < seats && hands[seat].Count >= size) seat++;
                if (seat == seats) return;
                if (!left.Has(card) || Card.cardValue(card) < leastValue) continue;
                hands[seat] += card;
                left -= card;
            }
        }
    }

    void HelpWeakSeats(CardSet[] hands)
    {
        var helped = 0;
        foreach (var (seat, valences) in HandValences)
        {
            if (valences.Length != RememberedHands || valences.Max() >= WeakHand) continue;
            var best = hands.OrderByDescending(hand => calculator.GetMaxBidValue(hand)).ElementAt(helped++);
            var owner = Array.IndexOf(hands, best);
            (hands[owner], hands[seat - 1]) = (hands[seat - 1], best);
        }
    }
}
