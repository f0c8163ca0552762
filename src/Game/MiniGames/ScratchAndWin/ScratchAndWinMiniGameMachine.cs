/*
 * Plugs the scratch cards into MiniGameMachine by naming their config request and the channels for
 * config and response. The echo of a play request is led to OnPlayRequestSent, and no state is
 * kept here.
 */
namespace Tarvo.Game.MiniGames.ScratchAndWin;

public sealed class ScratchAndWinMiniGameMachine : MiniGameMachine<ScratchAndWinConfigViewModel, ScratchAndWinResponseViewModel>
{
    public override MiniGameTypes MiniGameType => MiniGameTypes.SCRATCH_AND_WIN;
    protected override AbstractSFSZoneRequest ConfigRequest => new ScratchAndWinConfigRequest();
    protected override IListenable<ScratchAndWinConfigViewModel> ConfigListener => ScratchAndWinChannels.OnScratchAndWinConfig;
    protected override IListenable<ScratchAndWinResponseViewModel> ResponseListener => ScratchAndWinChannels.OnRunScratchAndWin;

    protected override void AddListenerPlayRequest() => this.Listen(ScratchAndWinChannels.OnScratchAndWinPlayRequest, OnPlayRequestSent);

    protected override void Initialize() { }
}
