/*
 * Holds the arguments that OnBeforeShow reads when the screen opens.
 */
using Tarvo.Game.Store;

namespace Tarvo.Game.MiniGames.FortuneWheel.Screens;

/// <summary>
/// Cast to a tab index, so the order must follow the tabs.
/// </summary>
public enum FORTUNE_WHEEL_TYPE { FREE, SPECIAL }

partial class FortuneWheelMenu
{
    public sealed record Args(STORE_PATHS Path, FORTUNE_WHEEL_TYPE? WheelType = null);
}
