/*
 * Scripts a four-seat deal with clubs as trumps, from the auction to the result. SetSequences
 * queues the steps in the order of play, and none of them runs while it does so. The cards carry
 * no seat: a trick's winner leads the next one, so the order of the calls decides whose card is
 * whose.
 */
using Tarvo.Rules.Cards;

namespace Tarvo.Game.Tutorials.Lessons;

/// <summary>The player wins the auction with 7, names clubs, and learns when to follow suit, to trump and to lead trumps.</summary>
public sealed class BiddingTutorial : BatakMainTutorial
{
    public override TUTORIAL_TYPES TutorialType => TUTORIAL_TYPES.BIDDING;
    public override int PlayerCount => 4;
    protected override string TextWord => "BIDDING";

    protected override void SetSequences()
    {
        base.SetSequences();
        Deal("A♠ J♠ 10♠ Q♥ J♥ A♣ K♣ Q♣ 10♣ 7♣ 4♣ A♦ 9♦");
        Auction();
        SideSuits();
        Trumps();
        // Seats 1, 2 and 4 take 8, 3 and 2 of the 13 tricks scripted below; seat 3 takes none and
        // gets minus the bid of 7. A change of a trick's winner has to be carried over to here.
        FinishGame(potTrick: 8, (8, 1), (3, 2), (-7, 4), (2, 3));
        ExplainScore(15, rows: ..1);
        ExplainScore(16, rows: 1..);
        UserShouldContinue();
    }

    void Auction()
    {
        Explain(0, isShaded: true);
        Ask(1);
        AvailableBid(5);
        SelectBid(Me, [5]);
        // Bids stand in seat order, so seat 2's 6 is the second entry.
        SelectBid(2, [5, 6]);
        SelectBid(3, [5, 6, Pass]);
        SelectBid(4, [5, 6, Pass, Pass]);
        Ask(2);
        AvailableBid(7);
        SelectBid(Me, [7, 6, Pass, Pass]);
        SelectBid(2, [7, 1, 1, 1], Pass);
        Explain(3, Seat(2), before: 0.5);
        PointOutTarget("3B", 3);
        PointOut("3C", Seat(4));

        Explain(4, Cards("A♣ 7♣"), before: 0.5);
        UserShouldSelectSuit(Suits.CLUBS);
        Explain(5, Cards("A♣ 7♣"), picture: LessonPictures.Trump("2♣"), before: 1.25);
    }

    void SideSuits()
    {
        Prompt(6);
        UserShouldPlayCard(Me, Notation.CardId("A♦"));
        Play("4♦");
        Explain(7, Cards("4♦"), before: 0.5);
        Trick("3♦ 2♦", winner: Me);

        // Announced by hand to come before the prompt; Play then sees the seat as announced and
        // doesn't repeat it.
        TurnStart(Me);
        Prompt(8);
        Trick("9♦ Q♦ 6♦ K♦", winner: 4);

        Play("8♥");
        TurnStart(Me);
        Prompt(9);
        Trick("J♥ A♥ 3♥", winner: 2);
        Trick("10♥ 5♥ K♥ Q♥", winner: 4);
    }

    void Trumps()
    {
        Play("9♥");
        TurnStart(Me);
        Prompt(10);
        Play("4♣");
        // Goes out between the player's 4♣, the first trump played, and seat 2's 2♥.
        FirstSpade(after: 1.5);
        Trick("2♥ 7♥", winner: Me);

        TurnStart(Me);
        Prompt(11);
        Trick("A♣ 9♣ 2♣ 8♣", winner: Me);
        Trick("K♣ 2♠ 3♣ J♣", winner: Me);
        Trick("Q♣ 4♥ 5♣ 6♥", winner: Me);

        Play("10♣ 3♠");
        Explain(12, Cards("3♠"), before: 0.5);
        Trick("6♣ 4♠", winner: Me);

        TurnStart(Me);
        Prompt(13);
        Trick("7♣ 5♦ 6♠ 7♦", winner: Me);

        TurnStart(Me);
        Prompt(14);
        Trick("A♠ 5♠ 7♠ 8♠", winner: Me);
        Trick("10♠ K♠ 9♠ Q♠", winner: 2);
        Trick("J♦ 10♦ 8♦ J♠", winner: 2);
    }
}
