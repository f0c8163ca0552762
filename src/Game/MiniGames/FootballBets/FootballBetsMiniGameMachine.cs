namespace Tarvo.Game.MiniGames.FootballBets;

/// <summary>Keeps the matches current. While it is shown, the old ones stay until the new ones are there.</summary>
public sealed class FootballBetsMiniGameMachine : MiniGameMachine<FootballBetsConfigViewModel, FootballBetsResponseViewModel>
{
    CountdownTimer updateConfigTimer;

    public override MiniGameTypes MiniGameType => MiniGameTypes.FOOTBALL_BETS;
    protected override AbstractSFSZoneRequest ConfigRequest => new FootballBetsConfigRequest();
    protected override IListenable<FootballBetsConfigViewModel> ConfigListener => FootballBetsChannels.OnFootballBetsConfig;
    protected override IListenable<FootballBetsResponseViewModel> ResponseListener => FootballBetsChannels.OnRunFootballBet;

    // The configuration holds the player's own bets, so it is no good after another sign-in either.
    protected override bool IsConfigNeedUpdate =>
        !updateConfigTimer.IsBiggerThenZero || GameManager.OnlineGameSettings?.FootballBetsConfig == null;

    protected override void AddListenerPlayRequest() => this.Listen(FootballBetsChannels.OnFootballBetsPlayRequest, OnPlayRequestSent);

    protected override void Initialize()
    {
        if (!updateConfigTimer.IsBiggerThenZero) updateConfigTimer.RemainingTime = CurrentConfig?.FootballBetConfigUpdate ?? 0;
    }

    // Only the server knows whether an unanswered bet was taken, or which match has closed.
    protected override void OnPlayFailed() => updateConfigTimer.RemainingTime = 0;

    protected override void OnEnable()
    {
        base.OnEnable();
        StartRoutine(KeepCurrent());
    }

    protected override void OnDisable()
    {
        if (IsOverdue) OnPlayFailed();
        base.OnDisable();
    }

    // The pause is also the time after which an unanswered request is made again.
    IEnumerator<Wait> KeepCurrent()
    {
        while (true)
        {
            yield return Wait.Seconds(WatchdogSeconds);
            yield return Wait.Until(() => !updateConfigTimer.IsBiggerThenZero && !IsRunning);
            ConfigRequest.Send();
        }
    }
}
