using Tarvo.Game.Tables;
using Tarvo.Game.Tutorials.Dialogues;

namespace Tarvo.Game.Tutorials.Lessons;

// The end of a lesson, on the result screen.
partial class GameTutorial
{
    /// <summary>How long the rows of the result take to arrive.</summary>
    protected const double ResultSeconds = 1;

    static readonly Dialogue aboveResult = StageAt(TUTORIAL_GIRL_PLACING.TOP_RIGHT, 0.56f, 150, 210, 400);

    static ILessonResult Result => (ILessonResult)MenuManager.GetMenu(Menus.GameResult)!;

    /// <summary>Frames rows of the result, and waits until the text about them is read.</summary>
    protected void ExplainScore(int text, Range rows)
    {
        var say = Speech(text, aboveResult);
        GoOnExplaining(() => ShowScore(say, rows));
    }

    /// <summary>The same for a text that asks for the result's button.</summary>
    protected void PromptScore(int text, Range rows)
    {
        var say = Speech(text, aboveResult with { IsNextButtonActive = false });
        GoOnExplaining(() =>
        {
            ShowScore(say, rows);
            PointAtContinue();
        });
        Close();
    }

    /// <summary>Points at the result's button and waits for it.</summary>
    protected void UserShouldContinue()
    {
        DoAndWait(PointAtContinue);
        Close();
    }

    static void PointAtContinue() => PointAt(Result.TutorialContinueRect, HandPosition.RIGHT);

    static void ShowScore(Action say, Range rows)
    {
        say();
        DialogueController.KeepClear(Result.Parts);
        DialogueController.SetTutorialFinishFrame(Result.Rows.Take(rows), rows.Start.Value == 0 ? Palette.Online : Palette.Gold, 1);
    }
}
