using Tarvo.Game.MiniGames.Bets;
using Tarvo.Game.Store;

namespace Tarvo.Game.MiniGames;

public enum MachineState { Loading, Ready, Disabled }

/// <summary>
/// The round trip of a play: the configuration, the request, the answer and the controls that are locked meanwhile.
/// It follows the echo of a request and not the button, so a request that was never sent changes nothing.
/// </summary>
public abstract class MiniGameMachine<TConfig, TResponse> : Component, ISuspense
    where TConfig : BaseOfMiniGameConfigViewModel where TResponse : BaseOfMiniGameResponseViewModel
{
    public const string ConfigUpdateKey = "MINI_GAMES.CONFIG_UPDATE", UnknownErrorKey = "MINI_GAMES.UNKNOWN_ERROR";
    public const double WatchdogSeconds = 5;

    bool isRunning;

    /// <summary>The last play, until its answer. That can still come when the player has left the screen and is back.</summary>
    AbstractSFSZoneRequest? unanswered;

    Routine? watchdog;

    public CmdAttribute<TConfig> OnConfigEvent { get; } = new();
    public CmdAttribute<TResponse> OnResponseEvent { get; } = new();
    public event Action? OnPlayRequestEvent, OnPlayOverdue, OnGameComplete;

    /// <summary>The header and the three looks. It must be there before the machine is shown.</summary>
    public MiniGameFrame Frame { get; set; } = null!;

    public List<Control> GameButtons { get; } = [];
    public List<OpacityGroup> GameCanvasGroups { get; } = [];

    /// <summary>It stays usable during a play, so that an automatic run can be stopped.</summary>
    public AutoActionButton? AutoActionButton { get; set; }

    public MachineState State { get; private set; }
    public TResponse? CurrentResponse { get; private set; }
    public virtual bool IsRunning => isRunning;

    /// <summary>The answer to the play has been awaited for long. The player may leave, but it can still come.</summary>
    public bool IsOverdue { get; private set; }

    /// <summary>The server pays with its answer. Whatever is opened over the game must not tell the outcome either.</summary>
    BalanceHold Balances => field ??= new(Frame.ChipBtn);

    bool ISuspense.IsOutcomeOpen => IsRunning;

    public virtual TConfig? CurrentConfig { get; private set; }

    public abstract MiniGameTypes MiniGameType { get; }
    protected abstract AbstractSFSZoneRequest ConfigRequest { get; }
    protected abstract IListenable<TConfig> ConfigListener { get; }
    protected abstract IListenable<TResponse> ResponseListener { get; }
    protected virtual bool IsRewardedSupported => false;

    /// <summary>Whether the configuration of the last visit is out of date.</summary>
    protected virtual bool IsConfigNeedUpdate =>
        IsRewardedSupported && GameManager.OnlineGameSettings?.GetRewardedMiniGameConfig(MiniGameType) == null;

    /// <summary>The outcome of the play has been shown.</summary>
    public void OnGameCompleted()
    {
        isRunning = false;
        HoldBalances(); // an automatic run starts the next play at once
        UpdateChipAndExperience();
        SetButtonStatus(true, true);
        OnGameComplete?.Invoke();
    }

    /// <summary>Ends a play whose stake or win the account hears of only after the answer, and counts the balance by it.</summary>
    public void OnGameCompleted(long addChip)
    {
        var balance = Frame.ChipBtn.CurrentBalance;
        OnGameCompleted();
        if (Frame.ChipBtn.CurrentBalance == balance) Frame.ChipBtn.UpdateBalance(addChip);
    }

    /// <summary>Ends a play whose answer can't be shown.</summary>
    public void Abort(string reason)
    {
        Engine.Log.Exception(new InvalidDataException(reason));
        InGameNotification.Tell(UnknownErrorKey);
        AutoActionButton?.SetState(false);
        OnGameCompleted();
    }

    public void SetButtonStatus(bool gameButtons, bool headerButtons)
    {
        foreach (var button in GameButtons) button.Interactable = gameButtons;
        foreach (var group in GameCanvasGroups) group.Interactable = gameButtons;
        AutoActionButton?.Button.Interactable = gameButtons || !headerButtons;
        Frame.Header.Interactable = headerButtons;
    }

    public void UpdateChipAndExperience()
    {
        Frame.ChipBtn.SyncBalance(GameManager.Account?.Chip ?? 0);
        UpdateExperience();
    }

    /// <summary>Shows a stake or a win at the moment at which the game shows it.</summary>
    public void UpdateChipAndExperience(long addChip, bool isUpdateExperience)
    {
        if (addChip > 0) AudioManager.Play(SOUNDS.BALANCE_UPDATE);
        Frame.ChipBtn.UpdateBalance(addChip);
        if (isUpdateExperience) UpdateExperience();
    }

    public void UpdateExperience()
    {
        // The celebration would cover what is still to be seen, such as further chips that fall.
        if (IsRunning && Frame.ExperienceBar.HasNewLevel) return;
        Frame.ExperienceBar.CanRedirectLevelUpMenu = AutoActionButton?.IsAutoRun != true;
        Frame.ExperienceBar.UpdateExperience(playAnim: true);
    }

    public virtual void SendConfigRequest()
    {
        Show(MachineState.Loading);
        ConfigRequest.Send();
    }

    /// <summary>Lets <see cref="OnPlayRequestSent"/> listen to the echo of the game's play request.</summary>
    protected abstract void AddListenerPlayRequest();

    /// <summary>Hands a configuration on to the tabs or the board.</summary>
    protected abstract void Initialize();

    protected virtual void OnUserVariableUpdate(UserVariableUpdateViewModel update)
    {
        if (update.User.IsItMe && !IsRunning) UpdateChipAndExperience();
    }

    /// <summary>The answer was lost or said no: there is no outcome to show.</summary>
    protected virtual void OnPlayFailed() => AutoActionButton?.SetState(false);

    protected override void OnEnable()
    {
        MiniGameStep.HoldWhileShown(this);
        this.Listen(ServerChannels.OnUserVariablesUpdate, OnUserVariableUpdate);
        this.Listen(ConfigListener, OnConfig);
        this.Listen(ResponseListener, OnResponse);
        this.Listen<Action>(it => Frame.Retried += it, it => Frame.Retried -= it, SendConfigRequest);
        AddListenerPlayRequest();
        SetButtonStatus(false, true);
        if (IsConfigNeedUpdate) CurrentConfig = null;
        if (CurrentConfig is { } config) Apply(config);
        else SendConfigRequest();
        UpdateChipAndExperience();
        if (unanswered != null && State == MachineState.Ready) AwaitLastPlay();
    }

    protected override void OnUpdate() => HoldBalances();

    // The look stays as it is while the screen fades out.
    protected override void OnDisable()
    {
        Balances.End();
        (State, isRunning, IsOverdue) = (MachineState.Loading, false, false);
        StopRoutine(watchdog);
    }

    protected void OnPlayRequestSent(AbstractSFSZoneRequest play)
    {
        (isRunning, IsOverdue) = (true, false);
        unanswered = play;
        SetButtonStatus(false, false);
        // A new level from the last play would be celebrated over this play. The lobby celebrates it later.
        Frame.ExperienceBar.CanRedirectLevelUpMenu = false;
        StopRoutine(watchdog);
        watchdog = this.StartAfter(Wait.Seconds(WatchdogSeconds), GiveUp);
        OnPlayRequestEvent?.Invoke();
    }

    // No new play until a configuration has come: the last play's answer comes before it, if at all, and would seem to be the new one's.
    void AwaitLastPlay()
    {
        // A video can be watched meanwhile. If the play for the last video is still on its way afterwards, the new video is kept.
        var isFree = unanswered is BaseOfMiniGamePlayRequest { IsForVideo: true };
        // In a game without an automatic button, these groups hold the controls that cost chips.
        if (!isFree || AutoActionButton == null)
            foreach (var group in GameCanvasGroups) group.Interactable = false;
        AutoActionButton?.Button.Interactable = false;
        ConfigRequest.Send();
    }

    void HoldBalances()
    {
        if (IsRunning) Balances.Begin();
        else Balances.End();
    }

    void OnConfig(TConfig config)
    {
        // A player who opens the game twice on a slow connection gets two configurations. The second must not disturb a running play.
        if (isRunning && !IsOverdue && config.IsActive) return;
        unanswered = null; // a play that has no answer by now is lost
        Apply(config);
    }

    void Apply(TConfig config)
    {
        CurrentConfig = config;
        isRunning = false; // a play that gets hidden now would never come to its end
        if (IsOverdue) Fail();
        IsOverdue = false;
        Show(config.IsActive ? MachineState.Ready : MachineState.Disabled);
        SetButtonStatus(config.IsActive, true);
        OnConfigEvent.Execute(config);
        Initialize();
    }

    void OnResponse(TResponse response)
    {
        if (State != MachineState.Ready) return; // a hidden game can't show the play, and the screen would wait for its end
        if (response.IsItMe) Accept(response);
        OnResponseEvent.Execute(response);
    }

    void Accept(TResponse response)
    {
        CurrentResponse = response;
        StopRoutine(watchdog);
        (IsOverdue, unanswered) = (false, null);
        isRunning = response.ResultCode == MinigameResultcode.Successful;
        var isOutdated = response.ResultCode == MinigameResultcode.ConfigUpdated;
        SetButtonStatus(!isRunning && !isOutdated, !isRunning);
        if (isRunning) return;
        Fail();
        InGameNotification.Tell(isOutdated ? ConfigUpdateKey : UnknownErrorKey);
        if (isOutdated) SendConfigRequest();
    }

    // Asks for the configuration, because the server answers in order: if that comes before the play's answer, the play is lost, and
    // the controls are unlocked.
    void GiveUp()
    {
        IsOverdue = true;
        SetButtonStatus(false, true);
        ConfigRequest.Send();
        OnPlayOverdue?.Invoke();
    }

    void Fail()
    {
        OnPlayFailed();
        if (!IsRunning) UpdateChipAndExperience(); // they may have changed while the play was awaited
    }

    void Show(MachineState state) => Frame.Show(State = state);
}
