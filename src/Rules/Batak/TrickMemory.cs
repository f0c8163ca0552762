using Tarvo.Rules.Cards;

namespace Tarvo.Rules.Batak;

/// <summary>
/// What the finished tricks of a round told everybody about the hands. In Batak players must follow, must trump and must beat
/// when they can, so a card that does not tells what its player lacks. In Spades they must only follow.
/// </summary>
public sealed class TrickMemory(int seats)
{
    public const int NoLimit = 52;

    readonly List<Trick> tricks = [];
    readonly bool[,] lacks = new bool[seats + 1, 4];
    readonly bool[,] ruffed = new bool[seats + 1, 4];
    readonly int[,] limits = new int[seats + 1, 4];

    /// <summary>The finished tricks in their order.</summary>
    public IReadOnlyList<Trick> RespectivelyPlayedCards => tricks;

    /// <summary>Whether the seat has trumped the suit.</summary>
    public bool WasRuffedBefore(int seat, int suit) => ruffed[seat, suit];

    /// <summary>Whether the seat has shown that it has no card of the suit.</summary>
    public bool Lacks(int seat, int suit) => lacks[seat, suit];

    /// <summary>
    /// A card that the seat could not beat in its suit, -1 when it has none, <see cref="NoLimit"/> when nothing is known.
    /// That a seat didn't follow behind a ruff only <see cref="Lacks"/> tells.
    /// </summary>
    public int Limit(int seat, int suit) => limits[seat, suit];

    public void Clear()
    {
        tricks.Clear();
        Array.Clear(lacks);
        Array.Clear(ruffed);
        for (var seat = 0; seat <= seats; seat++)
        {
            for (var suit = 0; suit < 4; suit++) limits[seat, suit] = NoLimit;
        }
    }

    public void Add(Trick trick, int trump)
    {
        tricks.Add(trick);
        var led = trick.LedSuit;
        var best = trick[0].Card;
        var isRuffed = false;
        for (var i = 1; i < trick.Count; i++)
        {
            var (seat, card) = trick[i];
            var suit = Card.getSuitIdOfCard(card);
            if (suit != led) lacks[seat, led] = true;
            if (suit != led && suit == trump) ruffed[seat, led] = true;
            if (suit != led && suit != trump)
            {
                lacks[seat, trump] = true;
                limits[seat, trump] = -1;
            }

            // After a ruff nobody has to beat the led suit.
            if (isRuffed) continue;
            if (suit != led) limits[seat, led] = -1;
            else if (Card.cardValue(card) < Card.cardValue(best)) limits[seat, led] = best;
            else best = card;
            isRuffed = suit == trump && led != trump;
        }
    }
}
