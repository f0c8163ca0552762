namespace Tarvo.Game.MiniGames.Plinko;

/// <summary>What the machines of the screen and of the room share: the configuration, which the settings keep, and the boards.</summary>
public abstract class BasePlinkoMachine : MiniGameMachine<PlinkoConfigViewModel, PlinkoResponseViewModel>
{
    public List<PlinkoTab> Boards { get; } = [];

    /// <summary>A refusal of one drop doesn't end those that still fall.</summary>
    public override bool IsRunning => base.IsRunning || Boards.Exists(board => board.ConcurrentResponseCount > 0);

    public override PlinkoConfigViewModel? CurrentConfig => GameManager.OnlineGameSettings?.PlinkoConfig;
    protected override AbstractSFSZoneRequest ConfigRequest => new PlinkoConfigRequest();
    protected override IListenable<PlinkoConfigViewModel> ConfigListener => PlinkoChannels.OnPlinkoConfig;

    protected override void Initialize()
    {
        // Chips that fell while the configuration was fetched are gone, and will never pay.
        if (!IsRunning) UpdateChipAndExperience();
        Boards.ForEach(board => board.Initialize());
    }
}

public sealed class PlinkoMiniGameMachine : BasePlinkoMachine
{
    public override MiniGameTypes MiniGameType => MiniGameTypes.PLINKO;
    protected override IListenable<PlinkoResponseViewModel> ResponseListener => PlinkoChannels.OnPlinkoResponse;

    protected override void AddListenerPlayRequest() => this.Listen(PlinkoChannels.OnPlinkoPlayRequest, OnPlayRequestSent);
}

public sealed class PlinkoOnlineMiniGameMachine : BasePlinkoMachine
{
    public override MiniGameTypes MiniGameType => MiniGameTypes.PLINKO_ONLINE;
    protected override IListenable<PlinkoResponseViewModel> ResponseListener => PlinkoChannels.OnPlinkoOnlineResponse;

    protected override void AddListenerPlayRequest() => this.Listen(PlinkoChannels.OnPlinkoOnlinePlayRequest, OnPlayRequestSent);
}
