namespace Tarvo.Game.Platform;

/// <summary>Advertisements and rewarded videos.</summary>
public static class AdMedian
{
    /// <summary>Whether this platform can show them.</summary>
    public static bool IsSupported => true;
}
