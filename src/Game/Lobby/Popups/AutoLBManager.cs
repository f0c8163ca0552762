using Tarvo.Game.Account;
using Tarvo.Game.Lobby.GameTiles;
using Tarvo.Game.Lobby.Screens;
using Tarvo.Game.News;
using Tarvo.Game.Settings;
using Tarvo.Game.Settings.AutoLobby;
using Tarvo.Game.Tutorials;

namespace Tarvo.Game.Lobby.Popups;

/// <summary>
/// Offers what waits for the player, one pop-up at a time, by the server's rules. It tries again whenever the screen
/// that set it up is on top again.
/// </summary>
public sealed partial class AutoLBManager : SingletonMonobehaviour<AutoLBManager>
{
    /// <summary>Lets the screen arrive before something opens over it.</summary>
    const double Pause = 0.25;

    /// <summary>How long the pointer must lie still: a moving one is on its way to a button, which the pop-up would cover.</summary>
    const double PointerRest = 0.5;

    readonly Dictionary<string, GroupedAutoLbInfo> groups = [];
    AutoLbArgs? args;
    Routine? waiting;

    static AccountViewModel Account => GameManager.Account!;
    static GameSettingsViewModel GameSettings => GameManager.OnlineGameSettings!;
    static AutoLbConfig AutoLB => GameSettings.AppConfigs.AutoLbConfig;

    /// <summary>Whether an older dialog lies over the screen, such as one about a lost seat.</summary>
    bool IsUnderDialog => MenuManager.CurrentMenu == args!.CurrentMenu && MenuManager.FrontMenu?.Menu != args.CurrentMenu;

    /// <summary>A screen that has pop-ups calls it before it shows: a new visit begins.</summary>
    public void Setup(AutoLbArgs screen)
    {
        args?.ChallengeView?.OnChallengeUpdated -= ShowAnyPopup;
        args = screen;
        foreach (var group in groups.Values) group.AutoPopupShowOnEnable.Clear();
        screen.ChallengeView?.OnChallengeUpdated += ShowAnyPopup;
    }

    /// <summary>Tries the rules in a moment. A later request takes the place of one that still waits.</summary>
    public void ShowAnyPopup() => ShowAnyPopup(null);

    /// <param name="param">The argument of the screen that has just been shown.</param>
    public void ShowAnyPopup(object? param)
    {
        if (args == null || TutorialController.IsTutorialShowing) return;
        StopRoutine(waiting);
        if (param is MainMenu.Args game)
            MainMenuGamePlayBtn.ContinueToJoinGame(game.RedirectGameType, MainMenuGamePlayBtn.JOIN_TYPE.QUICK_PLAY, game.AnalyticJoinPath);
        else waiting = StartRoutine(TryAfterPause());
    }

    /// <summary>The player has opened the special wheel by hand, which counts as its pop-up.</summary>
    public void PassSpecialWheelAutoLBCheck()
    {
        // Counted only in the wheel's own groups: in another it would use up the place of a friend's invitation.
        foreach (var rule in AutoLB.PopupList.Where(rule => rule.AutoLb == AUTO_LB.SPECIAL_WHEEL).DistinctBy(GroupOf))
            GroupOf(rule).Count(AUTO_LB.SPECIAL_WHEEL);
    }

    /// <summary>Whether one more of a kind may open in this visit.</summary>
    public bool Allows(AUTO_LB kind) => AutoLB.PopupList.Any(rule => rule.AutoLb == kind && GroupOf(rule).Allows(rule));

    /// <summary>Hides the announcement of a tournament, or else tries the next pop-up at once.</summary>
    public void AutoLbClose(bool isKnockoutAnim)
    {
        if (isKnockoutAnim) args?.KnockoutAnim?.Hide();
        else ExecuteShowAnyPopup();
    }

    protected override void OnEnable()
    {
        this.Listen(AccountChannels.OnAnotherPlayer, groups.Clear);
        this.Listen(MenuManager.OnMenuChangeEvent, _ => ShowAnyPopup());
        this.Listen(TutorialController.OnTutorialCompleteEvent, _ => ShowAnyPopup());
        this.Listen(DynamicLinkHelper.OnLinkParsed, _ => ShowAnyPopup());
        this.Listen(PushNotificationHelper.OnPushReceived, _ => ShowAnyPopup());
        this.Listen(NewsChannels.OnAddNewsFeed, OnNews);
        this.Listen<EventHandler<AdShowCompleteArgs>>(
            handler => AdMedian.Instance.OnInterstitialShowCompleteEvent += handler,
            handler => AdMedian.Instance.OnInterstitialShowCompleteEvent -= handler, (_, _) => ShowAnyPopup());
    }

    void OnNews(NewsFeedViewModel item)
    {
        if (item.ShowAutomatically || item.Place is PLACE.POPUP_NOTIFICATION or PLACE.TEAM_SCREEN) ShowAnyPopup();
    }

    IEnumerator<Wait> TryAfterPause()
    {
        // The way back to an unfinished game needs no pause. It only waits until the navigation to this screen has ended.
        if (GameManager.Account?.HasIncompleteGame == true) yield return Wait.Frame;
        else
        {
            yield return Wait.RealSeconds(Pause);
            // Looks again and again, as no event tells that an older dialog has closed.
            yield return Wait.Until(() =>
                !Engine.Pointer.IsHeld && Engine.Time.Now >= Engine.Pointer.MovedAt + PointerRest && !IsUnderDialog);
        }
        // A mini-game asks again after each play. During one, a pop-up could cover the button that saves the stake.
        if (MenuManager.CurrentMenu == args!.CurrentMenu && !TutorialController.IsTutorialShowing && !ISuspense.IsAnyOpen)
            ExecuteShowAnyPopup();
    }

    void ExecuteShowAnyPopup()
    {
        if (args == null || GameManager.IsOffline) return;
        if (Account.HasIncompleteGame)
        {
            BaseOfGameRequest wayBack = Account.WasLookingOn
                ? new JoinFriendGameRequest(Account.IncompleteRoomId, JoinPath.none) : new ReconnectGameRequest(Account.IncompleteRoomId);
            wayBack.Send();
            Account.IncompleteRoomId = 0;
            return;
        }
        var isBusy = IsBusy(args);
        foreach (var rule in AutoLB.PopupList)
        {
            if (!args.AllowedLbs.Contains(rule.AutoLb) || !GroupOf(rule).Allows(rule) || (isBusy && CanWait(rule.AutoLb))) continue;
            if (!TryShowPopup(rule.AutoLb, args)) continue;
            GroupOf(rule).Count(rule.AutoLb);
            AutoLB.OpenInteractionGate(rule);
            return;
        }
    }

    /// <summary>Whether a pop-up would cover a challenge, whose time runs out, or a popover that the player has opened.</summary>
    static bool IsBusy(AutoLbArgs screen) => screen.ChallengeView is { IsShowing: true }
        || MenuManager.GetMenu(screen.CurrentMenu)?.Object.AllInChildren<ScreenCover>().Any() == true;

    /// <summary>All pop-ups but two kinds: the player expects a followed link at once, and a challenge covers nothing.</summary>
    static bool CanWait(AUTO_LB kind) =>
        kind is not (AUTO_LB.FIREBASE_DEEP_LINK or AUTO_LB.PUSH_DEEP_LINK or AUTO_LB.PRIVATE_CHALLENGE or AUTO_LB.CHALLENGE);

    GroupedAutoLbInfo GroupOf(AutoPopupArgs rule)
    {
        var id = rule.GroupId ?? "";
        return groups.TryGetValue(id, out var group) ? group : groups[id] = new();
    }

    /// <summary>What the rules of one group have shown.</summary>
    sealed class GroupedAutoLbInfo
    {
        /// <summary>In this visit of the screen.</summary>
        public List<AUTO_LB> AutoPopupShowOnEnable { get; } = [];

        /// <summary>Since the player signed in for the first time in this run.</summary>
        public Dictionary<AUTO_LB, int> ShowCounts { get; } = [];

        public bool Allows(AutoPopupArgs rule) =>
            (rule.AutoLb is AUTO_LB.CHALLENGE or AUTO_LB.FIREBASE_DEEP_LINK or AUTO_LB.PUSH_DEEP_LINK
                || !AutoPopupShowOnEnable.Contains(rule.AutoLb))
            && AutoPopupShowOnEnable.Count < rule.MaxShowCountOnSameTime
            && ShowCounts.GetValueOrDefault(rule.AutoLb) < rule.MaxShowCountOnSession
            && rule.GetTimeLeftForGap() >= 0
            && rule.GamesFirst <= Account.GamesFinishedCount;

        public void Count(AUTO_LB kind)
        {
            ShowCounts[kind] = ShowCounts.GetValueOrDefault(kind) + 1;
            AutoPopupShowOnEnable.Add(kind);
        }
    }
}
