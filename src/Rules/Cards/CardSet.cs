using System.Numerics;

namespace Tarvo.Rules.Cards;

/// <summary>
/// Cards of one deck in one word. They stand in ascending order: by suit id, and within a suit from the two up to the ace.
/// </summary>
public readonly record struct CardSet(ulong Bits)
{
    const int SuitSize = 13;
    const ulong OneSuit = (1UL << SuitSize) - 1;

    public static CardSet Deck => new((1UL << 4 * SuitSize) - 1);

    public static CardSet Of(params ReadOnlySpan<int> cards)
    {
        var set = default(CardSet);
        foreach (var card in cards) set += card;
        return set;
    }

    public int Count => BitOperations.PopCount(Bits);
    public bool IsEmpty => Bits == 0;
    public bool Any => Bits != 0;

    /// <summary>The first card in ascending order, -1 without cards.</summary>
    public int Lowest => IsEmpty ? -1 : CardAt(BitOperations.TrailingZeroCount(Bits));

    /// <summary>The last card in ascending order, -1 without cards: of several suits the top card of the highest suit id.</summary>
    public int Highest => IsEmpty ? -1 : CardAt(BitOperations.Log2(Bits));

    /// <summary>The ranks that are there, whatever the suit: bit 0 is the two, bit 12 the ace.</summary>
    public int Ranks => (int)((Bits | Bits >> SuitSize | Bits >> 2 * SuitSize | Bits >> 3 * SuitSize) & OneSuit);

    /// <summary>Any number may be asked for; ids that are no card are never in a set.</summary>
    public bool Has(int card) => (uint)card < 4 * SuitSize && (Bits >> Place(card) & 1) != 0;

    public bool HasSuit(int suit) => InSuit(suit).Any;
    public CardSet InSuit(int suit) => (uint)suit < 4 ? new(Bits & OneSuit << suit * SuitSize) : default;

    /// <summary>The cards of the same suit that beat this one. Everything beats -1.</summary>
    public CardSet Above(int card) =>
        card < 0 ? this : new(InSuit(card / SuitSize).Bits & ulong.MaxValue << Place(card) << 1);

    /// <summary>The cards of the same suit that this one beats.</summary>
    public CardSet Below(int card) => new(InSuit(card / SuitSize).Bits & (1UL << Place(card)) - 1);

    /// <summary>The card at a position in ascending order.</summary>
    public int this[int index]
    {
        get
        {
            var bits = Bits;
            for (; index > 0; index--) bits &= bits - 1;
            return new CardSet(bits).Lowest;
        }
    }

    public int[] ToArray()
    {
        if (IsEmpty) return [];
        var cards = new int[Count];
        var i = 0;
        foreach (var card in this) cards[i++] = card;
        return cards;
    }

    public Enumerator GetEnumerator() => new(Bits);

    public static CardSet operator +(CardSet set, int card) => new(set.Bits | 1UL << Place(card));
    public static CardSet operator -(CardSet set, int card) => new(set.Bits & ~(1UL << Place(card)));
    public static CardSet operator |(CardSet set, CardSet other) => new(set.Bits | other.Bits);
    public static CardSet operator &(CardSet set, CardSet other) => new(set.Bits & other.Bits);
    public static CardSet operator -(CardSet set, CardSet other) => new(set.Bits & ~other.Bits);

    public override string ToString() => Card.getCardListString(ToArray());

    // The ace has the lowest id of its suit and the highest place.
    static int Place(int card) => card % SuitSize == Card.ACE ? card + SuitSize - 1 : card - 1;
    static int CardAt(int place) => place % SuitSize == SuitSize - 1 ? place - SuitSize + 1 : place + 1;

    public struct Enumerator(ulong bits)
    {
        public int Current { get; private set; }

        public bool MoveNext()
        {
            if (bits == 0) return false;
            Current = CardAt(BitOperations.TrailingZeroCount(bits));
            bits &= bits - 1;
            return true;
        }
    }
}
