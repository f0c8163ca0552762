namespace Tarvo.Game.MiniGames.FreePlays;

public enum CycleState { Ready, Cooldown, NotApplicable }

/// <summary>Shows the player how many free plays there are.</summary>
public abstract class BaseRewardedCycleUpdater : View
{
    public abstract void UpdateState(CycleState state, RewardedMiniGameData data);

    /// <summary>Tells how long the cycle still runs.</summary>
    public abstract void OnTimeElapsed(Timer timer);

    /// <summary>A play begins, and the player has to see it.</summary>
    public virtual void OnPlayStarted() { }
}

/// <summary>
/// Follows the cycle of a game's free plays, and refills them when it ends without asking the server.
/// What a play has changed is shown only when <paramref name="game"/> has shown its outcome.
/// </summary>
public sealed class RewardedCycleController<TConfig, TResponse>(
    MiniGameMachine<TConfig, TResponse> machine, BaseMiniGameWithState game, BaseRewardedCycleUpdater cycleUpdater) : Component
    where TConfig : BaseMiniGameWithRewardedConfigViewModel where TResponse : BaseMiniGameWithRewardedResponseViewModel
{
    Timer Timer => field ??= new(cycleUpdater.OnTimeElapsed, _ => Refill());

    protected override void OnEnable()
    {
        this.Listen<Action>(it => game.OnGameComplete += it, it => game.OnGameComplete -= it, UpdateUiElements);
        this.Listen<Action>(it => machine.OnPlayRequestEvent += it, it => machine.OnPlayRequestEvent -= it, cycleUpdater.OnPlayStarted);
        this.Listen(machine.OnConfigEvent, Setup);
        this.Listen(machine.OnResponseEvent, OnResponse);
        Setup();
    }

    protected override void OnDisable() => Timer.Stop();

    void Setup()
    {
        StartCountdown();
        UpdateUiElements();
    }

    // The settings have put the answer's cycle into the configuration already.
    void OnResponse(TResponse response)
    {
        if (response.ContainsRewardedSlotData) StartCountdown();
    }

    void StartCountdown()
    {
        Timer.Stop();
        if (machine.CurrentConfig is not { IsRewardedActive: true, RewardedMiniGameData: var data }) return;
        var left = data.CurrentCycleFinishDateMs - GameManager.ServerTime;
        if (left > 0) Timer.Start(left);
        else data.RemainingPlayCount = data.PlayCount;
    }

    void Refill()
    {
        if (machine.CurrentConfig?.RewardedMiniGameData is { } data) data.RemainingPlayCount = data.PlayCount;
        UpdateUiElements();
    }

    void UpdateUiElements()
    {
        if (machine.CurrentConfig is not { RewardedMiniGameData: var data } config) return;
        var state = !config.IsRewardedActive ? CycleState.NotApplicable
            : data.RemainingPlayCount > 0 ? CycleState.Ready : CycleState.Cooldown;
        cycleUpdater.UpdateState(state, data);
        if (state == CycleState.Cooldown) cycleUpdater.OnTimeElapsed(Timer);
    }
}
