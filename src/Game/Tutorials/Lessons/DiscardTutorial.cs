/*
 * Scripts a three-seat deal of 16 tricks with diamonds as trumps, in which the player exchanges
 * four cards before the first lead. SetSequences queues the auction, the tricks and the result in
 * that order. The tricks use the hand as it is after the exchange, and each winner named there
 * decides who leads next.
 */
using Tarvo.Rules.Cards;

namespace Tarvo.Game.Tutorials.Lessons;

/// <summary>The player wins the auction with 11, buries four cards, loses three clubs and takes the rest.</summary>
public sealed class DiscardTutorial : BatakMainTutorial
{
    public override TUTORIAL_TYPES TutorialType => TUTORIAL_TYPES.DISCARD;
    public override int PlayerCount => 3;
    protected override string TextWord => "DISCARD";

    protected override void SetSequences()
    {
        base.SetSequences();
        Deal("A♠ K♠ 10♠ K♥ Q♥ 9♥ J♣ 9♣ 3♣ 2♣ A♦ K♦ 9♦ 8♦ 6♦ 4♦");
        Auction();
        Tricks();
        FinishGame(potTrick: 13, (13, 1), (-11, 3), (3, 2));
        ExplainScore(11, rows: ..1);
        ExplainScore(12, rows: 1..);
        UserShouldContinue();
    }

    void Auction()
    {
        Explain(0, isShaded: true);
        Ask(1);
        AvailableBid(9);
        SelectBid(Me, [9]);
        SelectBid(2, [9, 10]);
        SelectBid(3, [9, 10, Pass]);
        Ask(2);
        AvailableBid(11);
        SelectBid(Me, [11, 10, Pass]);
        SelectBid(2, [11, 2, 2], Pass);
        Explain(3, Seat(2), before: 0.5);
        PointOutTarget("3B", 3);

        Explain(4, Cards("A♦ 4♦"), before: 0.5);
        UserShouldSelectSuit(Suits.DIAMONDS);
        Ask(5, before: 1);
        // The four old cards are in no trick below, while the four new ones are, so both lists
        // must agree with Tricks. The hand stays at 16 cards.
        UserShouldDigIn(oldCards: "10♠ 9♥ 3♣ 2♣", newCards: "Q♦ A♥ 10♥ 10♣");
        Prompt(6, after: 3.1);
    }

    void Tricks()
    {
        Play("J♣ 4♣");
        Explain(7, Cards("4♣"), before: 0.5);
        Trick("A♣", winner: 3);
        // Seat 3 leads after winning: K♣ is its card, 9♣ the player's and 5♣ seat 2's.
        Trick("K♣ 9♣ 5♣", winner: 3);
        Trick("Q♣ 10♣ 7♣", winner: 3);

        Play("8♣");
        Explain(8, Cards("8♣"), before: 0.5);
        Trick("Q♦ 2♦", winner: Me);
        Trick("A♦ 10♦ 3♦", winner: Me);
        Trick("K♦ J♦ 5♦", winner: Me);

        Play("9♦ 2♠");
        Explain(9, Cards("2♠"), before: 0.5);
        Trick("7♦", winner: Me);
        // Ten trumps are gone by now and the player holds the other three, so even the 4♦ wins.
        Trick("8♦ 4♠ 3♠", winner: Me);
        Trick("6♦ 5♥ 5♠", winner: Me);
        Trick("4♦ 6♠ 2♥", winner: Me);

        Prompt(10, before: 0.5);
        Trick("A♥ 6♥ 3♥", winner: Me);
        Trick("K♥ 7♥ 4♥", winner: Me);
        Trick("Q♥ J♥ 8♥", winner: Me);
        // The 10♥ is high here, since J♥ fell under the Q♥ and 9♥ was exchanged.
        Trick("10♥ 7♠ 6♣", winner: Me);
        Trick("A♠ 9♠ 8♠", winner: Me);
        Trick("K♠ Q♠ J♠", winner: Me);
    }
}
