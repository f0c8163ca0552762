/*
 * Pins down how card ids map to strength, order and names, by turning written cards into ids with
 * Hands.Parse and comparing what Card and CardSet return for them. Within a suit the ids run from
 * the ace over 2 up to the king, and the suits follow as ♣ ♥ ♠ ♦. The order of ids is therefore
 * not the order of strength, and many expected values below rest on that difference.
 */
using Tarvo.Rules.Cards;

namespace Tarvo.Tests.Rules;

public class CardTests
{
    [Theory]
    //          card value from0 honour bid count
    [InlineData("♣A", 14, 12, 4, 6, 11)]
    [InlineData("♦2", 2, 0, 0, 1, 2)]
    [InlineData("♥10", 10, 8, 0, 1, 10)]
    [InlineData("♠J", 11, 9, 1, 2, 25)]
    [InlineData("♦K", 13, 11, 3, 4, 10)]
    public void A_card_has_a_value_on_every_scale(string name, int strength, int fromZero, int honour, int bidding, int counting)
    {
        var card = Hands.Parse(name).Lowest;

        Assert.Equal((strength, fromZero, honour, bidding, counting),
            (Card.cardValue(card), Card.GetValueOfCard(card), Card.getCardValue(card), Card.cardBidValue(card), Card.getValueOfCard(card)));
        // -1, which is no card, counts 0 on these three scales instead of failing.
        Assert.Equal((0, 0, 0), (Card.cardValue(-1), Card.getCardValue(-1), Card.cardBidValue(-1)));
    }

    [Theory]
    [InlineData("♥A", "♥K", "♥A")]
    [InlineData("♥K", "♥Q", "♥A")]
    [InlineData("♥2", "♥2", "♥3")]
    public void A_card_stands_between(string card, string weaker, string stronger)
    {
        var id = Hands.Parse(card).Lowest;
        Assert.Equal(Hands.Parse(weaker).Lowest, Card.getSequentialSmallerCardId(id));
        Assert.Equal(Hands.Parse(stronger).Lowest, Card.getSequentialBiggerCardId(id));
    }

    [Fact]
    public void A_hand_is_sorted_by_suit_then_strength()
    {
        int[] cards = [0, 13, 26, 39, 12];
        Card.OrderCards(cards);
        // Spades, hearts, clubs, diamonds, with the strongest first: 0 is ♣A and so comes before
        // 12, ♣K.
        Assert.Equal([26, 13, 0, 12, 39], cards);
    }

    [Theory]
    [InlineData(new[] { 26, 2 }, 2)]        // no trump while there is another card
    [InlineData(new[] { 26, 27 }, 27)]
    [InlineData(new[] { 16, 3 }, 3)]        // of equals the smallest id
    public void The_cheapest_card_to_throw_is(int[] cards, int minimum) =>
        Assert.Equal(minimum, Card.selectMinimumCard((int)Suits.SPADES, cards));

    [Fact]
    public void Lessons_write_cards_as_ranks_and_logs_as_names()
    {
        // The ace lies at offset 0 and the 10 at offset 9 of its suit, so ♠10 is 26 + 9 = 35.
        Assert.Equal([26, 35, 38], Card.GetCardIds((int)Suits.SPADES, "a,10,K"));
        Assert.Equal("_CA 0 _DK 51 ", Card.getCardListString([0, 51]));
        Assert.Equal("UNKNOWN", Card.getSuitName(-1));
    }

    [Fact]
    public void A_set_knows_what_beats_what()
    {
        var cards = Hands.Parse("♣A2 ♥K10 ♠A");

        Assert.Equal(Hands.Parse("♣A"), cards.Above(Hands.Parse("♣K").Lowest));
        Assert.Equal(Hands.Parse("♥10"), cards.Below(Hands.Parse("♥K").Lowest));
        Assert.Equal([1, 0, 22, 25, 26], cards.ToArray());
        // 26 + 64 could pass for ♠A, which is in the set, if it were used unchecked as a 64-bit
        // shift, since C# keeps only the low six bits of the count.
        Assert.False(cards.Has(26 + 64) || cards.Has(-1) || cards.Has(52));
    }
}
