namespace Tarvo.Game.MiniGames.Bets;

/// <summary>The big play button, named "Play". Held for two seconds it plays on by itself, until it is pressed again.</summary>
public abstract class AutoActionButton : View
{
    const double HoldSeconds = 2;

    Label caption = null!, info = null!;
    Image chipIcon = null!;
    Func<bool>? isChipInsufficientFunc;
    Routine? holding, waiting;
    bool isDown, skipClickUp, isGameRunning;
    double runEndedAt = double.MinValue;

    public enum STATES { MANUAL_RUN, AUTO_RUN, INSUFFICIENT_CHIP }

    public event Action<STATES>? OnRun;

    public Button Button { get; private set; } = null!;
    public STATES State { get; private set; }
    public bool IsAutoRun => State == STATES.AUTO_RUN;
    public bool IsChipInsufficient => isChipInsufficientFunc?.Invoke() ?? true;

    protected virtual bool IsMultiPlayAvailable => false;

    bool IsBusy => isGameRunning && !IsAutoRun && !IsMultiPlayAvailable;

    /// <summary>The chat of a room stands beside the game.</summary>
    bool IsInSight => MenuManager.CurrentMenu == Menus.PublicChat || MenuManager.CurrentMenu == Object.InParents<BaseOfMenu>()?.Menu;

    public void SetInsufficientFunc(Func<bool> isInsufficient) => isChipInsufficientFunc = isInsufficient;

    public void SetGameRunning(bool isRunning) => isGameRunning = isRunning;

    public void UpdateState() => SetState(IsAutoRun);

    public virtual void SetState(bool autoRun)
    {
        var wasAutoRun = IsAutoRun;
        State = IsChipInsufficient ? STATES.INSUFFICIENT_CHIP : autoRun ? STATES.AUTO_RUN : STATES.MANUAL_RUN;
        if (wasAutoRun && !IsAutoRun)
        {
            runEndedAt = Engine.Time.Now;
            StopRoutine(waiting);
        }
        Show(caption, GetLocalizationLockKey(State));
        Show(info, State == STATES.INSUFFICIENT_CHIP ? "" : GetLocalizationInfoKey(State));
        chipIcon.Object.SetActive(State == STATES.INSUFFICIENT_CHIP);
        Button.Object.Get<ButtonLook>()!.LooksIdle = IsBusy;
    }

    /// <summary>A play has been shown; an automatic run makes the next. It ends when another screen covers the game.</summary>
    /// <param name="bigWin">What may still celebrate that play. The run waits until it has gone.</param>
    public void OnGameCompleted(BigWinBanner bigWin)
    {
        StopRoutine(waiting);
        if (!Object.ActiveInHierarchy) return; // another button has taken its place, which ends the run
        if (bigWin.IsShown) waiting = StartRoutine(GoOnAfter(bigWin));
        else GoOn();
    }

    /// <summary>The caption; empty for none.</summary>
    protected abstract string GetLocalizationLockKey(STATES state);

    /// <summary>The second line; empty for none.</summary>
    protected abstract string GetLocalizationInfoKey(STATES state);

    /// <summary>Hears every run before the game does.</summary>
    protected virtual void OnMachineRun(STATES state) { }

    protected override Part[] Build()
    {
        var face = Group(Column(
            Row(chipIcon = Panel(Treasures.Chip).Sized(48, 48), caption = Title("", 50).Over(SharpShadow)).Gaps(12).Centered(),
            info = Label("", 21, align: TextAlign.Center).Over(SharpShadow)
        ).Centered().Fill(12, 0, 12)).Fill();
        Button = Kit.Button(Plates.Green, "Play", face).Fill().OnClick(OnClick).Repeating();
        Button.StateChanged += FollowPointer;
        return [Button];
    }

    protected override void OnEnable()
    {
        this.ListenToVariables(OnBalance, UserVariableNames.COIN);
        isDown = skipClickUp = false;
        SetState(false);
    }

    protected override void OnPause(bool isPaused) => SetState(false);

    static void Show(Label line, string key)
    {
        line.Object.SetActive(key != "");
        if (key != "") line.Words = T(key);
    }

    IEnumerator<Wait> GoOnAfter(BigWinBanner bigWin)
    {
        while (bigWin.IsShown) yield return Wait.Frame;
        GoOn();
    }

    void GoOn()
    {
        if (!IsAutoRun) return;
        if (IsInSight) Run();
        else SetState(false);
    }

    void FollowPointer()
    {
        if (Button.IsPressed == isDown) return;
        isDown = Button.IsPressed;
        StopRoutine(holding);
        if (!isDown) return;
        skipClickUp = IsBusy;
        if (!skipClickUp && State == STATES.MANUAL_RUN) holding = this.StartAfter(Wait.RealSeconds(HoldSeconds), OnHeld);
    }

    void OnHeld()
    {
        // No automatic run for a player who has slid off the button, or for whom a dialog now hides what is spent.
        if (!IsInSight || !Button.Rect.Contains(Engine.Pointer.Position)) return;
        skipClickUp = true;
        SetState(true);
        if (State != STATES.INSUFFICIENT_CHIP) Run();
    }

    void OnClick()
    {
        // The release that ends a long press is no click. Enter always is one, even if the last long press ended beside the button.
        if (skipClickUp && Engine.Pointer.WasReleased) return;
        if (IsAutoRun) SetState(false);
        // A player who has ended an automatic run with a double click wants no further play.
        else if (Engine.Time.Now >= runEndedAt + Pointer.RepeatTime) Run();
    }

    void Run()
    {
        OnMachineRun(State);
        OnRun?.Invoke(State);
    }

    void OnBalance()
    {
        if (!IsAutoRun && !isGameRunning) SetState(false);
    }
}
