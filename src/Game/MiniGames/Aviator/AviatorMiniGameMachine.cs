namespace Tarvo.Game.MiniGames.Aviator;

public sealed class AviatorMiniGameMachine : MiniGameMachine<AviatorConfigViewModel, AviatorResponseViewModel>, ISuspense
{
    bool ISuspense.IsStakeOpen => IsRunning;

    public List<AviatorTab> Tabs { get; } = [];

    /// <summary>What the last flight has cost. By the time of the answer the player may have chosen another stake or tab.</summary>
    public long Paid { get; set; }

    public override MiniGameTypes MiniGameType => MiniGameTypes.AVIATOR;
    protected override AbstractSFSZoneRequest ConfigRequest => new AviatorConfigRequest();
    protected override IListenable<AviatorConfigViewModel> ConfigListener => AviatorChannels.OnAviatorConfig;
    protected override IListenable<AviatorResponseViewModel> ResponseListener => AviatorChannels.OnAviatorResponse;
    protected override bool IsRewardedSupported => true;

    protected override void AddListenerPlayRequest() => this.Listen(AviatorChannels.OnAviatorPlayRequest, OnPlayRequestSent);

    protected override void Initialize() => Tabs.ForEach(tab => tab.Initialize());
}
