using System.Globalization;

namespace Tarvo.Rules.Cards;

/// <summary>
/// Card ids: suit × 13 + rank, with the ranks ace 0, two 1, ... ten 9, jack 10, queen 11, king 12.
/// -1 is no card, or one that shows its back.
/// </summary>
public static class Card
{
    public const int ACE = 0;
    public const int JACK = 10;
    public const int QUEEN = 11;
    public const int KING = 12;

    const int SuitSize = 13;

    public static int Of(int suit, int rank) => suit * SuitSize + rank;

    public static int getSuitIdOfCard(int card) => card / SuitSize;
    public static int getUniqueCardId(int card) => card % SuitSize;

    public static bool IsCardSuitCorrect(int card, int suit) => getSuitIdOfCard(card) == suit;
    public static bool IsCardTrump(int card, int trump) => IsCardSuitCorrect(card, trump);
    public static bool AreCardsSameSuit(int card, int other) => getSuitIdOfCard(card) == getSuitIdOfCard(other);
    public static bool AreCardsSameValue(int card, int other) => getUniqueCardId(card) == getUniqueCardId(other);
    public static bool IsCardA(int card) => getUniqueCardId(card) == ACE;
    public static bool IsCard7(int card) => getUniqueCardId(card) == 6;
    public static bool IsCard10(int card) => getUniqueCardId(card) == 9;
    public static bool IsCardJ(int card) => getUniqueCardId(card) == JACK;

    /// <summary>Strength in a trick: two 2 up to king 13 and ace 14.</summary>
    public static int cardValue(int card) => card == -1 ? 0 : IsCardA(card) ? 14 : getUniqueCardId(card) + 1;

    /// <summary>Strength counted from 0: two 0, jack 9, ace 12.</summary>
    public static int GetValueOfCard(int card) => cardValue(card) - 2;

    public static int GetValueOfCardWithTrump(int card, int trump) =>
        GetValueOfCard(card) + (IsCardTrump(card, trump) ? SuitSize : 0);

    /// <summary>Honour points: ace 4, king 3, queen 2, jack 1.</summary>
    public static int getCardValue(int card) => Math.Max(0, cardValue(card) - 10);

    /// <summary>Weight when bidding: ace 6, king 4, queen 3, jack 2, others 1.</summary>
    public static int cardBidValue(int card) => card == -1 ? 0 : IsCardA(card) ? 6 : getCardValue(card) + 1;

    /// <summary>
    /// Points, which no table counts yet: ace 11, jack 25, queen and king 10, others their number.
    /// A trick is won by strength, <see cref="GetValueOfCard"/>.
    /// </summary>
    public static int getValueOfCard(int card) => getUniqueCardId(card) switch
    {
        ACE => 11,
        JACK => 25,
        QUEEN or KING => 10,
        var rank => rank + 1,
    };

    /// <summary>The place of a suit in a hand: spades, hearts, clubs, diamonds.</summary>
    public static int GetCardOrder(int suit) => (Suits)suit switch
    {
        Suits.HEARTS => 1,
        Suits.CLUBS => 2,
        Suits.DIAMONDS => 3,
        _ => 0,
    };

    public static List<int> getSuitCards(int suit, IEnumerable<int> cards) =>
        [.. cards.Where(card => IsCardSuitCorrect(card, suit))];

    public static List<int> getSuitCardsWithout(int suit, IEnumerable<int> cards) =>
        [.. cards.Where(card => !IsCardSuitCorrect(card, suit))];

    public static bool containsSuit(int suit, IEnumerable<int> cards) => cards.Any(card => IsCardSuitCorrect(card, suit));

    public static List<int> getSameNamedCards(int card, IEnumerable<int> cards) =>
        getNamedCardInHand(getUniqueCardId(card), cards);

    public static List<int> getNamedCardInHand(int rank, IEnumerable<int> hand) =>
        [.. hand.Where(card => getUniqueCardId(card) == rank)];

    /// <summary>The stronger cards, whatever their suit.</summary>
    public static List<int> getBiggerCards(int card, IEnumerable<int> cards) =>
        [.. cards.Where(other => cardValue(other) > cardValue(card))];

    /// <summary>The next weaker card of the suit; of a two the card itself.</summary>
    public static int getSequentialSmallerCardId(int card) => cardValue(card) == 2 ? card : IsCardA(card) ? card + KING : card - 1;

    /// <summary>The next stronger card of the suit; of an ace the card itself.</summary>
    public static int getSequentialBiggerCardId(int card) => IsCardA(card) ? card : cardValue(card) == 13 ? card - KING : card + 1;

    /// <summary>The strongest card of a suit, -1 without one.</summary>
    public static int getMaxInSuit(int suit, IEnumerable<int> cards) =>
        getSuitCards(suit, cards).DefaultIfEmpty(-1).MaxBy(cardValue);

    /// <summary>The strongest card of each suit that is there, by suit id.</summary>
    public static List<int> getBestCardsInSuits(IEnumerable<int> cards) =>
        [.. Enumerable.Range(0, 4).Select(suit => getMaxInSuit(suit, cards)).Where(card => card != -1)];

    public static bool allCardsAreTrump(IEnumerable<int> cards, int trump) => cards.All(card => IsCardTrump(card, trump));

    /// <summary>The weakest card; a trump only when there is nothing else. Of equals the smallest id, else the first.</summary>
    public static int selectMinimumCard(int trump, IReadOnlyCollection<int> cards) =>
        cards.Prepend(cards.Min()).MinBy(card => (IsCardTrump(card, trump), cardValue(card)));

    /// <summary>Sorts a hand in place: by suit as in <see cref="GetCardOrder"/>, the strongest first.</summary>
    /// <remarks>Racks of tiles are sorted by it too: their suits go up to 8, and each stays together.</remarks>
    public static void OrderCards(int[] cards)
    {
        Array.Sort(cards, (card, other) => Place(card).CompareTo(Place(other)));

        static (int, int, int) Place(int card) => (GetCardOrder(getSuitIdOfCard(card)), getSuitIdOfCard(card), -cardValue(card));
    }

    public static string getSuitName(int suit) => (Suits)suit switch
    {
        Suits.CLUBS => "_C",
        Suits.HEARTS => "_H",
        Suits.SPADES => "_S",
        Suits.DIAMONDS => "_D",
        _ => "UNKNOWN",
    };

    public static string getCardName(int card) => getSuitName(getSuitIdOfCard(card)) + getUniqueCardId(card) switch
    {
        ACE => "A",
        JACK => "J",
        QUEEN => "Q",
        KING => "K",
        var rank => rank + 1,
    };

    public static string getCardString(int card) => $"{getCardName(card)} {card}";
    public static string getCardListString(IEnumerable<int> cards) => string.Concat(cards.Select(card => getCardString(card) + " "));
    public static string getCardListStringNotSorted(IEnumerable<int> cards) => getCardListString(cards);

    /// <summary>Reads a rank as lessons write it: "a", "k", "q", "j" or a number.</summary>
    public static int GetCardId(int suit, string text) => Of(suit, text.ToLowerInvariant() switch
    {
        "a" => ACE,
        "k" => KING,
        "q" => QUEEN,
        "j" => JACK,
        var number => int.Parse(number, CultureInfo.InvariantCulture) - 1,
    });

    /// <summary>Reads ranks of one suit: "a,10,k".</summary>
    public static List<int> GetCardIds(int suit, string text) => [.. text.Split(',').Select(rank => GetCardId(suit, rank))];
}
