namespace Tarvo.Game.Tutorials;

/// <summary>Decides which tutorial may run, and knows which one does.</summary>
public sealed class TutorialController : SingletonMonobehaviour<TutorialController>
{
    /// <summary>Raised after a tutorial has closed, however it ended.</summary>
    public static readonly Channel<TUTORIAL_TYPES> OnTutorialCompleteEvent = new("internal-tutorialcomplete");

    /// <summary>None while no tutorial is showing.</summary>
    public TUTORIAL_TYPES? ShowingType { get; set; }

    public static bool IsTutorialShowing => Instance.ShowingType != null;

    /// <summary>Whether the server offers it at the player's level, and the player hasn't had it yet.</summary>
    public static bool IsTutorialAvailable(TUTORIAL_TYPES type) =>
        GameManager.Account is { } account && !account.FinishedTutorials.Contains(type)
        && GameManager.OnlineGameSettings?.Tutorials.FirstOrDefault(lesson => lesson.TutorialType == type)?.Level <= account.Level;
}
