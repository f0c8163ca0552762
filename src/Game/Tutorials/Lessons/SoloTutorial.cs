/*
 * Scripts one fixed hand of thirteen tricks, from the deal through the bids to the score rows.
 * SetSequences calls Auction and then Tricks, and the steps run in the order they are written.
 * Bids, cards and scores are typed in separately, so a changed card means checking the later
 * tricks and the result again.
 */
using static Tarvo.Game.Tutorials.TUTORIAL_GIRL_POSE;

namespace Tarvo.Game.Tutorials.Lessons;

/// <summary>The player bids 7 and takes 8, while one opponent takes too many tricks and one too few.</summary>
public sealed class SoloTutorial : BatakMainTutorial
{
    public override TUTORIAL_TYPES TutorialType => TUTORIAL_TYPES.SOLO;
    public override int PlayerCount => 4;
    protected override string TextWord => "SOLO";

    protected override void SetSequences()
    {
        base.SetSequences();
        Deal("A♠ K♠ Q♠ J♠ 10♠ 8♠ A♥ K♥ 9♥ 10♣ 8♣ J♦ 7♦");
        Auction();
        Tricks();
        // These must agree with Tricks, where the player wins eight, seat 2 one, seat 3 four and
        // seat 4 none.
        FinishGame(potTrick: 7, (71, 1), (10, 2), (-10, 3), (-10, 4));
        ExplainScore(14, rows: ..1);
        ExplainScore(15, rows: 1..2);
        PromptScore(16, rows: 2..);
    }

    void Auction()
    {
        Explain(0, isShaded: true);
        Pose = SERVING_WITH_ONE_HAND;
        Explain(1);
        Explain(2);
        Ask(3);
        AvailableBid(7);
        SelectBid(Me, [7]);
        // Each list repeats the earlier bids and adds the new one at the end.
        SelectBid(2, [7, 1]);
        SelectBid(3, [7, 1, 1]);
        SelectBid(4, [7, 1, 1, 1]);
        Pose = HANDS_TIED_FRONT;
        Explain(4, before: 0.5);
        Explain(5, Cards("A♠ 10♠"), picture: LessonPictures.Trump("2♠"));
        Explain(6);
    }

    void Tricks()
    {
        TurnStart(Me);
        Prompt(7);
        // Leaves the trick open after two cards so that the guide can speak; the next Trick
        // supplies only the other two.
        Play("A♥ 3♥");
        Explain(8, Cards("3♥"), before: 0.5);
        Explain(9, Cards("3♥"));
        Trick("4♥ 2♥", winner: Me);
        Trick("K♥ 8♥ 6♥ 5♥", winner: Me);
        Trick("9♥ J♥ 10♥ 7♥", winner: 2);
        Trick("Q♦ A♦ 2♦ 7♦", winner: 3);
        Trick("K♦ 3♦ J♦ 5♦", winner: 3);
        Trick("A♣ 5♣ 8♣ 4♣", winner: 3);
        Explain(10, Seat(3));
        Trick("K♣ J♣ 10♣ 6♣", winner: 3);
        Explain(11, Seat(3));

        // Seat 4 has no club left and trumps with 3♠; the player, also out of clubs, beats it with
        // A♠.
        Play("Q♣ 3♠");
        FirstSpade(after: 2);
        Explain(12, Cards("3♠"), before: 0.5);
        Trick("A♠ 7♣", winner: Me);
        Trick("K♠ 2♠ 5♠ 4♠", winner: Me);
        Trick("Q♠ 7♠ 9♠ 6♠", winner: Me);

        Play("J♠ 9♦");
        ExplainTrick(13);
        Trick("2♣ 4♦", winner: Me);
        Trick("10♠ 10♦ 3♣ 6♦", winner: Me);
        Trick("8♠ Q♥ 9♣ 8♦", winner: Me);
    }
}
