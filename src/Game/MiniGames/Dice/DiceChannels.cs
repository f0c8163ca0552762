/*
 * Wraps the server's dice messages in view models; a play request and its answer share the one
 * RUN_DICE command.
 */
namespace Tarvo.Game.MiniGames.Dice;

public static class DiceChannels
{
    public static readonly Channel<DiceConfigViewModel> OnDiceConfig = new(ServerZoneCmds.DICE_CONFIG_REQUEST, o => new(o));
    public static readonly Channel<DiceResponseViewModel> OnDiceResponse = new(ServerZoneCmds.RUN_DICE, o => new(o));
    public static readonly Echo<DicePlayRequest> OnRunDiceRequest = new(ServerZoneCmds.RUN_DICE);
}
