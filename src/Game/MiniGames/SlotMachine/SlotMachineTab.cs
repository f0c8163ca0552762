namespace Tarvo.Game.MiniGames.SlotMachine;

/// <summary>A cabinet with its reels: turns the server's answer into a spin and announces the result.</summary>
public abstract partial class SlotMachineTab(SlotMiniGameMachine slotMachine)
    : BaseBetableMiniGameTab<SlotMachineConfigViewModel, SlotMachineResponseViewModel>(slotMachine)
{
    const float LoudWin = 40;

    /// <summary>Seconds from the press to the spin: in an automatic run the last result must stay long enough to be read.</summary>
    const double Pause = 0.5;

    readonly SlotMiniGameMachine machine = slotMachine;
    double requestedAt;

    public SlotMachineManager Reels { get; } = new();
    public override bool IsRunning => Reels.IsRunning || !IsButtonsActive;

    protected BigWinBanner BigWin { get; } = new();

    /// <summary>What the next play costs.</summary>
    protected abstract long Stake { get; }

    protected virtual Words TopPrize(float multiplier) =>
        T("SLOT_MACHINE.TOP_PRIZE", Words.From(() => multiplier.ToString("G7", Localization.Numbers)));

    public override void Initialize()
    {
        base.Initialize();
        if (Config is not { IsActive: true } config) return;
        payoffs.UpdatePopovers(config);
        ticker.TopPrize = TopPrize(config.Combos.FirstOrDefault()?.Multiplier ?? 0);
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        result.Words = T("SLOT_MACHINE.RESULT_GOOD_LUCK");
    }

    protected override void OnDisable() => AudioManager.Stop(SOUNDS.MG_SM_SPIN_LOOP);

    protected override void OnPlayRequest()
    {
        base.OnPlayRequest();
        (requestedAt, machine.Paid) = (Engine.Time.Now, Stake);
    }

    protected override void OnResponse(SlotMachineResponseViewModel response)
    {
        base.OnResponse(response);
        if (response.ResultCode != MinigameResultcode.Successful) return;
        int[] targets = [.. response.ItemIndexes.Select(TargetOf)];
        if (Reels.CanStopAt(targets))
        {
            MiniGameMachine.UpdateChipAndExperience(-machine.Paid, isUpdateExperience: false);
            StartRoutine(RunSlotMachine(targets));
            return;
        }
        UpdateItems();
        MiniGameMachine.Abort($"The reels can't stop at {string.Join(' ', response.ItemIndexes)}");
    }

    protected override void OnGameComplete()
    {
        var play = Response!;
        AudioManager.Stop(SOUNDS.MG_SM_SPIN_LOOP);
        MiniGameMachine.UpdateChipAndExperience(play.Reward, isUpdateExperience: false);
        base.OnGameComplete();
        MiniGameMachine.OnGameCompleted();
        if (play.Multiplier > 0) ShowWin(play);
        else ShowLoss();
        ticker.TryToShowWinner();
        AnalyticFactory.ChipAffectedBySlotMachine(play.Reward - machine.Paid, $"{Type}".ToLowerInvariant());
    }

    /// <summary>-1 for a position that isn't on the reel's strip.</summary>
    int TargetOf(int position, int reel) =>
        Config is { } config && config.SlotItemIndexes.ElementAtOrDefault(reel).ItemIndexes is { } strip && (uint)position < strip.Count
            ? config.GetItemIndexByItemId(strip[position])
            : -1;

    IEnumerator<Wait> RunSlotMachine(int[] targets)
    {
        yield return Wait.Seconds(Math.Max(0, requestedAt + Pause - Engine.Time.Now));
        result.Words = T("SLOT_MACHINE.RESULT_GOOD_LUCK");
        AudioManager.Play(SOUNDS.MG_SM_SPIN_LOOP);
        Reels.Spin(targets);
    }

    static void OnSlotStopping(int index) =>
        AudioManager.Play(index switch { 0 => SOUNDS.MG_SM_STOP_1, 1 => SOUNDS.MG_SM_STOP_2, _ => SOUNDS.MG_SM_STOP_3 });

    void ShowWin(SlotMachineResponseViewModel play)
    {
        AudioManager.Play(play.Multiplier < LoudWin ? SOUNDS.MG_SM_WIN_X25 : SOUNDS.MG_SM_WIN_X50);
        result.Words = T("SLOT_MACHINE.RESULT_WIN", ProductStringUtils.Short(play.Reward, true));
        result.Rect.PunchScale(new(0.2f), 0.4, swings: 2);
        if (Config is { } config && config.Combos.FirstOrDefault(combo => combo.Multiplier == play.Multiplier) is { } combo)
            Reels.Cheer([.. combo.ComboIndexes.Select(config.GetItemIndexByItemId)]);
        winParticle.Burst(Reels.Rect.WorldPosition, play.IsBigWin ? 90 : 20);
        if (play.IsBigWin) BigWin.Show(play.Reward);
    }

    void ShowLoss()
    {
        AudioManager.Play(SOUNDS.MG_SM_LOSE);
        result.Words = T("SLOT_MACHINE.RESULT_LOSE");
    }
}
