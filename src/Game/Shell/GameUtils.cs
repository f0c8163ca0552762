namespace Tarvo.Game.Shell;

public static class GameUtils
{
    /// <summary>A blind nil is written "00".</summary>
    public static string GetBatakTargetBidString(bool? isBlindNill, int? targetBidCount) =>
        isBlindNill == false ? $"{targetBidCount}" : "00";
}
