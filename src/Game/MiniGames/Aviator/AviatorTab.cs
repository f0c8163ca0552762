namespace Tarvo.Game.MiniGames.Aviator;

/// <summary>The sky with its controls below: flies what the server answers.</summary>
public abstract class AviatorTab(AviatorMiniGameMachine aviator, Gradient air)
    : BaseBetableMiniGameTab<AviatorConfigViewModel, AviatorResponseViewModel>(aviator)
{
    readonly AviatorMiniGameMachine machine = aviator;

    public AviatorMachine Plane { get; } = new(air);
    public override bool IsRunning => Plane.IsFlying;

    /// <summary>What the next flight costs.</summary>
    protected abstract long Stake { get; }

    protected abstract RowLayout Controls();

    protected override Part[] Build() =>
        [Column(Plane.Grow(), Controls().Gaps(24).Stretched().Centered().Sized(height: 124)).Gaps(28).AtCenter(0, 0, 1560, -54).High()];

    protected override void OnEnable()
    {
        base.OnEnable();
        Listen<Action>(it => Plane.OnFlightStart += it, it => Plane.OnFlightStart -= it, OnFlightStart);
        Listen<Action>(it => Plane.OnFlightComplete += it, it => Plane.OnFlightComplete -= it, OnFlightComplete);
        Listen<Action>(it => Plane.OnGameComplete += it, it => Plane.OnGameComplete -= it, OnGameComplete);
        Listen(AviatorChannels.OnAviatorExit, OnAviatorExit);
    }

    // Stops only the sounds: the player can leave the tab in mid-flight only after a cash-out, which has ended the play.
    protected override void OnDisable()
    {
        AudioManager.Stop(SOUNDS.MG_AV_GLIDE);
        AudioManager.Stop(SOUNDS.MG_AV_FLEW_AWAY);
    }

    protected override void OnPlayRequest()
    {
        base.OnPlayRequest();
        machine.Paid = Stake;
    }

    protected override void OnResponse(AviatorResponseViewModel response)
    {
        if (response.ResultCode == MinigameResultcode.Successful) machine.UpdateChipAndExperience(-machine.Paid, isUpdateExperience: false);
        // The plane flies after a refusal too: the next flight has to wait until it is back, and the controls show that.
        var start = Config?.Models[(int)Type].StartMultiplier ?? 1;
        Plane.Fly(new(response.EndMultiplier, response.DurationMS / 1000f) { EaseType = response.EaseType, StartMultiplier = start });
        base.OnResponse(response);
    }

    protected override void OnGameComplete()
    {
        MiniGameMachine.OnGameCompleted();
        base.OnGameComplete();
        AudioManager.Stop(SOUNDS.MG_AV_FLEW_AWAY);
    }

    void OnFlightStart() => AudioManager.Play(SOUNDS.MG_AV_GLIDE);

    void OnFlightComplete()
    {
        AudioManager.Stop(SOUNDS.MG_AV_GLIDE);
        AudioManager.Play(SOUNDS.MG_AV_FLEW_AWAY);
    }

    void OnAviatorExit(AviatorExitViewModel exit)
    {
        if (!Plane.IsFlying)
        {
            // The flight has ended before this answer. Only the balance changes, as the next play may be on its way.
            MiniGameMachine.Frame.ChipBtn.UpdateBalance(exit.Reward);
            return;
        }
        MiniGameMachine.OnGameCompleted(exit.Reward);
        UpdateButtons(true, true);
    }
}
