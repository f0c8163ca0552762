using Tarvo.Game.Account;
using Tarvo.Game.Chat;
using Tarvo.Game.Tutorials.Dialogues;

namespace Tarvo.Game.Tutorials;

/// <summary>Decides which tutorial may run, and runs one at a time.</summary>
public sealed class TutorialController : SingletonMonobehaviour<TutorialController>
{
    /// <summary>So long after one was finished, left or declined, no other begins by itself. It waits for the next visit.</summary>
    const double PauseSeconds = 45;

    /// <summary>Raised after a tutorial has closed, however it ended.</summary>
    public static readonly Channel<TutorialBase> OnTutorialCompleteEvent = new("internal-tutorialcomplete");

    double pauseEndsAt;

    public static bool IsTutorialShowing => Instance.CurrentTutorial is { IsTutorialShowing: true };

    /// <summary>The one that was loaded last, also after it has closed.</summary>
    public TutorialBase? CurrentTutorial { get; private set; }

    /// <summary>The overlay that all tutorials share.</summary>
    public TutorialDialogueController DialogController => field ??= CreateOverlay();

    bool IsPausing => Engine.Time.Now < pauseEndsAt;

    /// <summary>The server's entry for it; none when it isn't offered.</summary>
    public static TutorialViewModel? OfferOf(TUTORIAL_TYPES type) =>
        GameManager.OnlineGameSettings?.Tutorials.FirstOrDefault(offer => offer.TutorialType == type);

    /// <summary>Whether the server offers it at the player's level, the player hasn't had it yet, and there is something to show.</summary>
    public static bool IsTutorialAvailable(TUTORIAL_TYPES type) =>
        Enum.IsDefined(type) && GameManager.Account is { } account && !account.FinishedTutorials.Contains(type)
        && OfferOf(type) is { } offer && offer.Level <= account.Level && offer.GamesFirst <= account.GamesFinishedAnywhere
        && HasSubject(type, account);

    /// <summary>Loads the available one of the highest priority. False when there is none.</summary>
    public static bool LoadTutorial(IEnumerable<TutorialBase> tutorials) =>
        tutorials.OrderByDescending(tutorial => tutorial.Priority).Any(tutorial => LoadTutorial(tutorial));

    /// <param name="force">Loads it even if it isn't available, and closes one that is showing.</param>
    public static bool LoadTutorial(TutorialBase tutorial, bool force = false)
    {
        var type = tutorial.TutorialType;
        if (!force && (IsTutorialShowing || Instance.IsPausing || !IsTutorialAvailable(type))) return false;
        Instance.Load(tutorial);
        return true;
    }

    /// <summary>The player has had it or doesn't want it, so it isn't offered again.</summary>
    /// <param name="state">How it ended, for the analytics.</param>
    public static void MarkDone(TUTORIAL_TYPES type, string state, bool isFinished)
    {
        Instance.pauseEndsAt = Instance.Engine.Time.Now + PauseSeconds;
        GameManager.Account?.FinishTutorial(type, state, isFinished);
    }

    protected override void OnEnable()
    {
        this.Listen(ServerChannels.OnConnectionLost, _ => CurrentTutorial?.CloseTutorial());
        this.Listen(AccountChannels.OnAnotherPlayer, () => pauseEndsAt = 0);
    }

    static bool HasSubject(TUTORIAL_TYPES type, AccountViewModel account) => type switch
    {
        TUTORIAL_TYPES.BUDDIES => account.GetBuddies(botIncluded: false).Count > 0
            && GameManager.OnlineGameSettings!.SendChipSettings.SendChipActive,
        TUTORIAL_TYPES.GLOBAL_CHAT => GameManager.GlobalChatController.State == CHAT_STATE.AVAILABLE,
        TUTORIAL_TYPES.RECENT_PLAYED => account.CanAddBuddy || account.RecentPlayedPlayers is { Players.Count: > 0 },
        TUTORIAL_TYPES.TEAM_MENU => account.TeamConfig.IsTeamActive && !account.Team.HasTeam,
        TUTORIAL_TYPES.TEAM_BATTLE or TUTORIAL_TYPES.TEAM_CHEST => account.TeamConfig.IsTeamEventsActive,
        TUTORIAL_TYPES.MISSIONS => account.MissionFactory.Missions.Count > 0,
        _ => true,
    };

    static TutorialDialogueController CreateOverlay()
    {
        var overlay = new TutorialDialogueController().Hidden().Fill();
        overlay.Object.SetParent(MenuManager.GetLayer(MenuLayer.Tutorial));
        return overlay;
    }

    void Load(TutorialBase tutorial)
    {
        // A listener for the end of one may start another.
        while (IsTutorialShowing) CurrentTutorial!.CloseTutorial();
        CurrentTutorial = tutorial;
        tutorial.OnTutorialCompleteEvent += Announce;
        tutorial.LoadTutorial();
        InGameNotification.PutOffNews(); // what a toast's button opens would lie under the overlay

        void Announce()
        {
            tutorial.OnTutorialCompleteEvent -= Announce;
            OnTutorialCompleteEvent.Execute(tutorial);
        }
    }
}
