namespace Tarvo.Game.MiniGames.Dice;

public sealed class DiceMiniGameMachine : MiniGameMachine<DiceConfigViewModel, DiceResponseViewModel>
{
    public DiceMiniGameMachine() => Tab = new(this);

    public DiceTab Tab { get; }
    public override bool IsRunning => Tab.IsRunning;

    /// <summary>The two games share their configuration, and go by this one name.</summary>
    public override MiniGameTypes MiniGameType => MiniGameTypes.DICE_ROULETTE;

    protected override AbstractSFSZoneRequest ConfigRequest => new DiceConfigRequest();
    protected override IListenable<DiceConfigViewModel> ConfigListener => DiceChannels.OnDiceConfig;
    protected override IListenable<DiceResponseViewModel> ResponseListener => DiceChannels.OnDiceResponse;

    protected override void AddListenerPlayRequest() => this.Listen(DiceChannels.OnRunDiceRequest, OnPlayRequestSent);

    protected override void Initialize() => Tab.Initialize();

    protected override void OnPlayFailed() => Tab.ClearBoard();

    // The server knows nothing of the chips on the board until they are rolled for.
    protected override void OnUserVariableUpdate(UserVariableUpdateViewModel update)
    {
        if (IsRunning) return;
        Frame.ChipBtn.SyncBalance(Math.Max(0, Tab.UserChip));
        UpdateExperience();
    }
}
