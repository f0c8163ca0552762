/*
 * Scripts a three-handed lesson of sixteen tricks as a fixed run of steps, with the player leading
 * first. SetSequences queues the deal, then the talk with the naming of trumps and the swap, then
 * the tricks by suit, the pot and the score. The card strings depend on each other: a card changed
 * in one place must also fit the hand, the later tricks and the final counts. The texts are
 * numbered 0 to 35 and used in that order.
 */
using Tarvo.Game.Tables.Messages;
using Tarvo.Game.Tutorials.Lessons;
using Tarvo.Rules.Cards;

namespace Tarvo.Game.Tutorials.Unused;

/// <summary>
/// The player names diamonds, buries four cards, loses three clubs and wins the rest and the pot.
/// The server has no number for this lesson, so nothing loads it.
/// </summary>
public class BatakGame358Tutorial : BatakMainTutorial
{
    /// <summary>
    /// TutorialController.LoadTutorial reads the type before anything else, so loading this lesson
    /// by itself throws even when forced.
    /// </summary>
    public override TUTORIAL_TYPES TutorialType => throw new NotImplementedException("3-5-8 has no tutorial type");
    public override int PlayerCount => 3;
    protected override string TextWord => "BATAKGAME358";
    protected override bool AnnouncesOwnTurns => false;

    protected override void SetSequences()
    {
        base.SetSequences();
        Deal("A♠ K♠ 10♠ K♥ Q♥ 9♥ J♣ 9♣ 3♣ 2♣ A♦ K♦ 9♦ 8♦ 6♦ 4♦");
        Targets();
        Clubs();
        Trumps();
        HighCards();
        Command(TableChannels.OnMovePot, new() { PlayerId = Me, IsBroken = true }, after: 1);
        Tell(30, 31, 32, 33);
        // The first numbers are the tricks each has won above: 13 for the player, none for player
        // 2 and 3 for player 3, which makes 16.
        FinishGame(potTrick: 16, (13, 1), (0, 3), (3, 2));
        ExplainScore(34, rows: ..1);
        ExplainScore(35, rows: 1..);
    }

    void Targets()
    {
        Tell(0);
        Explain(1, Seat(Me));
        PointOut("1B", Seat(2));
        PointOut("1C", Seat(3));
        Tell(2, 3);
        Explain(4, Seat(Me));
        Explain(5, Seat(Me));
        Tell(6);
        Explain(7, Cards("A♦ 4♦"));
        UserShouldSelectSuit(Suits.DIAMONDS);
        Tell(8);
        Ask(9);
        // Leaves exactly Q♣ J♣ 9♣ in clubs, so that Clubs can lose three tricks and the fourth
        // club can be trumped.
        UserShouldDigIn(oldCards: "2♣ 3♣ 9♥ 10♠", newCards: "Q♣ A♥ 10♥ Q♦");
        Prompt(10, after: 3);
        Tell(11);
    }

    void Clubs()
    {
        Prompt(12);
        Play("J♣ 4♣");
        Explain(13, Cards("4♣"));
        Play("K♣");
        Explain(14, Cards("K♣"));
        Tell(15);
        FinishTurn(3);
        Trick("A♣ Q♣ 5♣", winner: 3);
        Tell(16);
        Play("10♣");
        Prompt(17);
        Trick("9♣ 7♣", winner: 3);
    }

    /// <summary>
    /// Player 3 leads the 8♣, and Q♦ beats the 2♦. The others hold three diamonds each, so after
    /// the 9♦ has drawn the 7♦ the player's 8♦, 6♦ and 4♦ can't be beaten.
    /// </summary>
    void Trumps()
    {
        Play("8♣");
        Prompt(18);
        Trick("Q♦ 2♦", winner: Me);
        Play("A♦ 10♦ 3♦");
        Explain(19, Cards("A♦"));
        FinishTurn(Me);
        Trick("K♦ J♦ 5♦", winner: Me);
        Tell(20);
        Play("9♦ 2♠");
        Explain(21, Cards("9♦ 2♠"));
        Trick("7♦", winner: Me);
        Play("8♦ 4♠ 3♠");
        Tell(22);
        FinishTurn(Me);
        Trick("6♦ 5♥ 5♠", winner: Me);
        Tell(23);
        Trick("4♦ 6♠ 2♥", winner: Me);
        Tell(24);
    }

    /// <summary>
    /// No trumps are left outside the hand, and the 10♥ wins because the other hearts are gone by
    /// then.
    /// </summary>
    void HighCards()
    {
        Trick("A♥ 6♥ 3♥", winner: Me);
        Tell(25);
        Trick("K♥ 7♥ 4♥", winner: Me);
        Tell(26);
        Trick("Q♥ J♥ 8♥", winner: Me);
        Tell(27);
        Trick("10♥ 7♠ 6♣", winner: Me);
        Tell(28);
        Trick("A♠ 9♠ 8♠", winner: Me);
        Tell(29);
        Trick("K♠ Q♠ J♠", winner: Me);
    }

    void Tell(params ReadOnlySpan<int> texts)
    {
        foreach (var text in texts) Explain(text, isShaded: true);
    }
}
