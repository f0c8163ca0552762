/*
 * Declares what a caller can pass to open the wheel screen: a store path and an optional wheel
 * type.
 */
using Tarvo.Game.Store;

namespace Tarvo.Game.MiniGames.FortuneWheel;

public enum FORTUNE_WHEEL_TYPE { FREE, SPECIAL }

/// <summary>The screen with both wheels.</summary>
public static class FortuneWheelMenu
{
    public sealed record Args(STORE_PATHS Path, FORTUNE_WHEEL_TYPE? WheelType = null);
}
