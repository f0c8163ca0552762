/*
 * Scripts a game of pairs with clubs as trumps, in which the player moves the cards of seats 1 and
 * 3. SetSequences queues the teams, the auction, the tricks by theme and the result. The methods
 * depend on their order, because the seat to lead passes from the last trick of one to the first
 * of the next. Most tricks end with a pile that ranks their cards at the winner's seat.
 */
using Tarvo.Rules.Cards;
using static Tarvo.Game.Tutorials.TUTORIAL_GIRL_POSE;

namespace Tarvo.Game.Tutorials.Lessons;

/// <summary>The player wins the auction with 10 and plays the partner's open hand too. Together they take every trick.</summary>
public sealed class PairedTutorial : BatakMainTutorial
{
    const int Partner = 3;

    public override TUTORIAL_TYPES TutorialType => TUTORIAL_TYPES.PAIRED;
    public override int PlayerCount => 4;
    protected override string TextWord => "PAIRED";
    /// <summary>
    /// Play announces only seats 2 and 4, so a prompt can stand right before a card of seat 1 or 3
    /// without a TurnStart written ahead of it.
    /// </summary>
    protected override bool AnnouncesOwnTurns => false;

    protected override bool IsPlayedByUser(int playerId) => playerId is Me or Partner;

    protected override void SetSequences()
    {
        base.SetSequences();
        Deal("A♠ J♠ 10♠ A♥ J♥ A♣ K♣ J♣ 6♣ 5♣ 4♣ A♦ 9♦");
        Teams();
        Auction();
        TwoHands();
        DrawingTrumps();
        Trumping();
        Diamonds();
        LastTricks();
        // Two entries, one for each side: seats 1 and 3 win all 13 tricks below.
        FinishGame(potTrick: 13, (13, 1), (-13, 2));
        ExplainScore(38, rows: ..1);
        ExplainScore(39, rows: 1..);
        UserShouldContinue();
    }

    void Teams()
    {
        Explain(0, isShaded: true);
        // Not added by Do, which would close the text first: the table would light up for a moment.
        Sequences.Add(new SequenceItemAction(ShowTeams, NeedUserInteraction: false) { WaitTimeAfter = 1.75 });
        Sequences.Add(new SequenceItemAction(DialogueController.CloseFlags, NeedUserInteraction: false));
        // Speech reads the pose while the script is being built, so it must be set before the call
        // whose text should show it. It holds for later texts until it is set again.
        Pose = SERVING_WITH_ONE_HAND;
        Explain(1, isShaded: true, picture: LessonPictures.Ranks);
    }

    static void ShowTeams()
    {
        // The text is taken down here, in the step that shows the flags, because no Close was
        // queued before it.
        DialogueController.CloseDialogue();
        // Keys are seat numbers less one: 0 and 2 are the player and the partner, 1 and 3 the
        // other side.
        DialogueController.SetFlags(new Dictionary<int, bool> { [0] = false, [1] = true, [2] = false, [3] = true });
    }

    void Auction()
    {
        Ask(2);
        AvailableBid(8);
        SelectBid(Me, [8]);
        SelectBid(2, [8, 9]);
        Pose = HANDS_TIED_FRONT;
        Explain(3, Seat(2));
        SelectBid(Partner, [8, 9, Pass]);
        SelectBid(4, [8, 9, Pass, Pass]);
        Pose = HAND_UP;
        Ask(4);
        AvailableBid(10);
        SelectBid(Me, [10, 9, Pass, Pass]);
        SelectBid(2, [10, 2, 10, 2], Pass);
        Pose = HANDS_TIED_FRONT;
        Explain(5, isShaded: true, picture: LessonPictures.Trump("2♣"));
        Explain(6, isShaded: true);

        Pose = SERVING_WITH_ONE_HAND;
        Ask(7);
        UserShouldSelectSuit(Suits.CLUBS);
        // These are the thirteen cards that the script later plays for seat 3; a change in one
        // place needs the same in the other.
        OpenHand(Partner, "K♠ Q♠ 6♠ K♥ 5♥ 3♥ 10♣ 7♣ 3♣ K♦ J♦ 6♦ 3♦");
        Pose = HANDS_TIED_FRONT;
        Explain(8, Cards("K♠ 3♦"), before: 1.5);
    }

    void TwoHands()
    {
        Prompt(9);
        Play("J♥");
        // Written out so that the explanation falls between the announcement and the card. Play
        // then finds seat 2 announced and sends Q♥ at once.
        TurnStart(2);
        Explain(10, Seat(2));
        Play("Q♥");
        Pose = HAND_UP;
        Prompt(11);
        Play("K♥");
        TurnStart(4);
        Explain(12, Cards("K♥"));
        Trick("6♥", winner: Partner);
        Pile(Partner, "K>Q>J>6");
        Explain(13, Seat(Partner));

        Pose = SERVING_WITH_ONE_HAND;
        Prompt(14);
        // The partner leads after winning, so the cards belong to seats 3, 4, 1 and 2, and A♥ is
        // the player's.
        Trick("5♥ 7♥ A♥ 2♥", winner: Me);
        Pile(Me, "A>7>5>2");

        Pose = HAND_UP;
        Prompt(15);
        Play("10♠ 2♠");
        Pose = HANDS_TIED_FRONT;
        Prompt(16);
        Trick("Q♠ 4♠", winner: Partner);
        Pile(Partner, "Q>10>4>2");
    }

    void DrawingTrumps()
    {
        Prompt(17);
        Play("10♣ Q♣");
        Pose = HAND_UP;
        Explain(18, isShaded: true);
        Play("A♣");
        Explain(19, isShaded: true);
        Play("2♣");
        Pose = SERVING_WITH_ONE_HAND;
        // Play and FinishTurn are called apart, instead of Trick, to explain the full trick before
        // its end is sent. The text finds its cards on the table when the step runs.
        ExplainTrick(20);
        FinishTurn(Me);
        Pile(Me, "A>Q>10>2");

        Pose = HANDS_TIED_FRONT;
        Prompt(21);
        Play("K♣");
        TurnStart(2);
        Explain(22, isShaded: true);
        Play("9♣");
        Prompt(23);
        Play("7♣ 8♣");
        Pose = SERVING_WITH_ONE_HAND;
        ExplainTrick(24);
        FinishTurn(Me);
        Pile(Me, "K>9>8>7");
    }

    /// <summary>
    /// The other side's four trumps, Q♣, 2♣, 9♣ and 8♣, are gone by now, so nobody there can beat a
    /// club of the player's.
    /// </summary>
    void Trumping()
    {
        Pose = HANDS_TIED_FRONT;
        Prompt(25);
        Play("J♠ 3♠");
        Pose = HAND_UP;
        Prompt(26);
        Trick("K♠ 8♠", winner: Partner);
        Pile(Partner, "K>J>8>3");

        Prompt(27);
        Play("3♥ 8♥");
        ExplainTrick(28);
        // Repeats the text just read, now without a button, so that it stays while the player is
        // asked for the 4♣.
        Prompt(28);
        Play("4♣ 4♥");
        // Comes before the trick is finished and adds no wait, so the ranking shows along with the
        // explanation that follows.
        Pile(Me, "4♣>8>4>3", after: 0);
        ExplainTrick(29);
        FinishTurn(Me);
    }

    void Diamonds()
    {
        Prompt(30);
        Play("A♦ 4♦ 3♦");
        Explain(31, isShaded: true);
        Trick("2♦", winner: Me);
        Pile(Me, "A>4>3>2");

        Prompt(32);
        Play("9♦ Q♦ K♦");
        Prompt(33, before: 0.5);
        Trick("5♦", winner: Partner);
        Pile(Partner, "K>Q>9>5");
        // A prompt doesn't set isExplaining, so Add wouldn't close this one by itself.
        Close();

        Prompt(34);
        Play("6♦ 10♦");
        Pose = HANDS_TIED_FRONT;
        Prompt(35);
        // With A♦ and 9♦ played, the player has no diamond left and can trump the partner's 6♦.
        Play("5♣ 10♥");
        ExplainTrick(36);
        FinishTurn(Me);
        Pile(Me, "5♣>10♦>6♦>10♥");
    }

    void LastTricks()
    {
        Prompt(37);
        Trick("A♠ 5♠ 6♠ 9♥", winner: Me);
        Pile(Me, "A>6>5>9♥");
        Trick("J♣ 7♠ 3♣ 7♦", winner: Me);
        Pile(Me, "J>3>7♠>7♦");
        Trick("6♣ 9♠ J♦ 8♦", winner: Me);
        // The wait is as long as the pile is shown, so the result follows once its two seconds are
        // over. By default the script goes on after one second of three.
        Pile(Me, "6♣>9♠=J♦=8♦", shown: 2, after: 2);
    }

    /// <summary>Shows at the winner's seat how the cards of the trick rank.</summary>
    void Pile(int playerId, string cards, double shown = 3, double after = 1) =>
        Do(() => DialogueController.SetPileInfo(playerId - 1, cards, waitSeconds: shown), after: after);
}
