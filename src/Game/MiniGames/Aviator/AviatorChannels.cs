/*
 * Ties server commands to the models built from their answers; the echo shares RUN_AVIATOR with a
 * channel but carries the play request, not the answer.
 */
namespace Tarvo.Game.MiniGames.Aviator;

public static class AviatorChannels
{
    public static readonly Channel<AviatorConfigViewModel> OnAviatorConfig = new(ServerZoneCmds.AVIATOR_CONFIG_REQUEST, o => new(o));
    public static readonly Channel<AviatorResponseViewModel> OnAviatorResponse = new(ServerZoneCmds.RUN_AVIATOR, o => new(o));
    public static readonly Channel<AviatorExitViewModel> OnAviatorExit = new(ServerZoneCmds.EXIT_AVIATOR, o => new(o));
    public static readonly Echo<AviatorPlayRequest> OnAviatorPlayRequest = new(ServerZoneCmds.RUN_AVIATOR);
}
