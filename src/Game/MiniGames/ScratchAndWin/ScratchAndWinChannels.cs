/*
 * Ties the server commands to typed channels; RUN_SCRATCH_N_WIN serves both the response and the
 * echo of the request that asks for it.
 */
namespace Tarvo.Game.MiniGames.ScratchAndWin;

public static class ScratchAndWinChannels
{
    public static readonly Channel<ScratchAndWinConfigViewModel> OnScratchAndWinConfig =
        new(ServerZoneCmds.GET_SCRATCH_N_WIN_CONFIG, o => new(o));
    public static readonly Channel<ScratchAndWinResponseViewModel> OnRunScratchAndWin = new(ServerZoneCmds.RUN_SCRATCH_N_WIN, o => new(o));
    public static readonly Echo<ScratchAndWinPlayRequest> OnScratchAndWinPlayRequest = new(ServerZoneCmds.RUN_SCRATCH_N_WIN);
}
