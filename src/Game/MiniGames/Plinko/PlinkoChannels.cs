/*
 * Ties Plinko's server commands to types: channels wrap incoming objects in view models, echoes
 * carry play requests, and the machines listen to both, with separate pairs for the single and the
 * online game.
 */
namespace Tarvo.Game.MiniGames.Plinko;

public static class PlinkoChannels
{
    public static readonly Channel<PlinkoConfigViewModel> OnPlinkoConfig = new(ServerZoneCmds.PLINKO_CONFIG_REQUEST, o => new(o));
    public static readonly Channel<PlinkoResponseViewModel> OnPlinkoResponse = new(ServerZoneCmds.RUN_PLINKO, o => new(o));
    public static readonly Echo<PlinkoPlayRequest> OnPlinkoPlayRequest = new(ServerZoneCmds.RUN_PLINKO);
    public static readonly Channel<PlinkoResponseViewModel> OnPlinkoOnlineResponse =
        new(ServerZoneCmds.RUN_PLINKO_ONLINE_RESPONSE, o => new(o));
    public static readonly Echo<PlinkoOnlinePlayRequest> OnPlinkoOnlinePlayRequest = new(ServerZoneCmds.RUN_PLINKO_ONLINE);
}
