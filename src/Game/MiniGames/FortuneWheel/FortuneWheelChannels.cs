/*
 * Parses the answers to the two run commands into typed responses, one channel for each wheel's
 * tab.
 */
namespace Tarvo.Game.MiniGames.FortuneWheel;

public static class FortuneWheelChannels
{
    public static readonly Channel<RunFortuneWheelResponse> OnRunFortuneWheel = new(ServerZoneCmds.RUN_FORTUNE_WHEEL, o => new(o));
    public static readonly Channel<RunFortuneWheelResponseIAP> OnRunSpecialFortuneWheel =
        new(ServerZoneCmds.RUN_FORTUNE_WHEEL_IAP, o => new(o));
}
