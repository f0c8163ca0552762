/*
 * Shows the knockout tournament on a lobby tile and opens its map on a click. Build makes the
 * parts once; UpdateKnockOutState then fills them from the settings and the account on every
 * enabling, on a change of the level or knockout variable, on new settings, and when the time to
 * buy a life runs out. Whether the tile is visible is a separate matter: UpdateStatus decides it,
 * and OnTimeOver hides the tile when the countdown ends.
 */
using Tarvo.Game.Knockout;
using Tarvo.Game.Knockout.Screens;
using Tarvo.Game.Settings;
using Tarvo.Game.Shell.Theme;
using Tarvo.Game.Tutorials;

namespace Tarvo.Game.Lobby.GameTiles;

/// <summary>The tile of the knockout tournament: its prize, and how long it still runs.</summary>
public sealed class MainMenuKnockoutBtn : BaseTarvoMonoBehaviour
{
    static readonly VectorSprite ready = Plates.Slanted(160, "#F5A61E", "#D3463A"), closed = LobbyTile.Ground("#7A8CAE", "#3C4C6E");

    ColumnLayout tile = null!;
    Label reward = null!;
    Button join = null!, locked = null!;
    TimedEventItem countdown = null!;
    UIUpdaterByState uiUpdater = null!;
    /// <summary>
    /// The pending refresh for the moment when a life can no longer be bought; null until a run
    /// without lives has been seen.
    /// </summary>
    Routine? lastChance;

    /// <summary>The tournament has ended while the player looked on.</summary>
    public event Action? Ended;

    /// <summary>
    /// Unlike IsOffered, also false while a parent is hidden. The announcement of a new tournament
    /// opens only when this is true.
    /// </summary>
    public bool IsActiveOnLobby => tile.Object.ActiveInHierarchy;

    /// <summary>Whether there is a tournament that the tile shows.</summary>
    public bool IsOffered => tile.Object.ActiveSelf;

    /// <summary>
    /// Read anew on each use, so that new settings take effect without a stored copy to renew.
    /// </summary>
    static KnockoutConfigViewModel Config => OnlineSettings.KnockoutConfig;

    /// <summary>In the Batak app a newcomer is led to a plain game first.</summary>
    static bool IsHeldBack => GameConfigs.Instance.TarvoApp == TARVO_APP.BATAK
        && TutorialController.IsTutorialAvailable(TUTORIAL_TYPES.FAVORITE_GAME)
        && AutoLB.PopupList.Any(rule => rule is { AutoLb: AUTO_LB.TUTORIAL, IsVisible: true });

    public void UpdateStatus() => tile.Object.SetActive(Config.IsActive && !IsHeldBack);

    protected override Part[] Build()
    {
        Object.Name = "Knockout";
        this.AsButton(OnKnockoutBtnClicked).Animated(new ButtonAnimationScale());
        // The three buttons fill the same place, and SetState chooses by the player's state. Only
        // join and locked are kept in fields, as their words change later.
        uiUpdater = new(
            join = Button(Plates.Green, T("LOBBY.JOIN"), 30).OnClick(OnKnockoutBtnClicked).Fill(),
            Button(Plates.Idle, T("LOBBY.KNOCKOUT_CLOSED"), 30).OnClick(OnKnockoutBtnClicked).Fill(),
            locked = Button(Plates.Idle, Icons.Lock, "", 22).Named("Locked").OnClick(OnKnockoutBtnClicked).Fill());
        countdown = Countdown(24, Palette.Text, LongTimes.Short);
        countdown.OnTimeOver += OnTimeOver;
        var facts = Row(countdown, Space(), Pair(Treasures.Chip, reward = Title("", 26).Over(SharpShadow))).Gaps(12);
        var actions = uiUpdater.Stack().Sized(height: LobbyTile.ButtonHeight);
        tile = LobbyTile.Big(ready, GameArt.Knockout, T("LOBBY.KNOCKOUT"), facts, actions);
        var ground = Decoration(ThemeElement.ObjectType.KnockoutCardBG).Fill();
        tile.With(ground);
        // As the first child the decoration lies behind the picture, the texts and the buttons;
        // left last, it would cover them.
        ground.Object.SiblingIndex = 0;
        return [tile];
    }

    protected override void OnEnable()
    {
        this.ListenToVariables(UpdateKnockOutState, UserVariableNames.LEVEL, UserVariableNames.KNOCKOUT);
        Listen(SettingsChannels.OnSetGameSettings, UpdateKnockOutState);
        UpdateKnockOutState();
    }

    /// <summary>
    /// Sets the whole look afresh and depends on nothing from the call before, so any trigger may
    /// call it at any time.
    /// </summary>
    void UpdateKnockOutState()
    {
        locked.Words = T("LOCKED_FEATURE.REQUIRED_LEVEL", Config.MinLevelRequired);
        // A run that can't go on is treated like none: the button then says join, and the reward
        // is the tournament's multiplier, such as "5X", instead of the run's own amount.
        var run = Account.Knockout is { CanGoOn: true } current ? current : null;
        // Stopped before a new one may start, so that at most one refresh is pending. The time
        // left is in milliseconds: 90,000 gives a wait of 90 seconds.
        StopRoutine(lastChance);
        // Nobody is told when it is too late to buy a life.
        if (run is { HealthCount: 0, BuyHealthUntil.RemainingTime: var left })
            lastChance = this.StartAfter(Wait.RealSeconds(left / 1000.0), UpdateKnockOutState);
        join.Words = T(run == null ? "LOBBY.JOIN" : "LOBBY.KNOCKOUT_CONTINUE");
        reward.Words = run == null
            ? $"{Config.RewardMultiplier}X"
            : ProductStringUtils.Short(run.RewardAmount, includeDollar: true);
        uiUpdater.SetState(Config.StateByMe);
        tile.Object.Get<Image>()!.Sprite = Config.StateByMe == KNOCKOUT_STATE.DEACTIVE ? closed : ready;
        countdown.StartCountDown(Config.RemainingTime.RemainingTime);
    }

    void OnTimeOver()
    {
        // Hidden before the event is raised, so that a listener who asks IsOffered already gets
        // false. UpdateStatus can show the tile again.
        tile.Object.SetActive(false);
        Ended?.Invoke();
    }

    /// <summary>
    /// The tile and all three buttons come here, so the map opens even when the tournament is
    /// closed or locked. Only a click in the READY state is logged.
    /// </summary>
    static void OnKnockoutBtnClicked()
    {
        if (Config.StateByMe == KNOCKOUT_STATE.READY) AnalyticFactory.RegisterButtonEvent(ButtonPlaces.main_lobby, "knockout");
        KnockoutMapMenu.Navigate();
    }
}
