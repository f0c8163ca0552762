namespace Tarvo.Game.Look;

/// <summary>How many seconds things are on their way, the same at every table and on every screen.</summary>
public static class Motion
{
    /// <summary>A card that is dealt.</summary>
    public const double Deal = 0.26;

    /// <summary>From one dealt card to the next.</summary>
    public const double NextCard = 0.06;

    /// <summary>A card that is played.</summary>
    public const double Play = 0.22;

    /// <summary>The cards of a trick, which slide under the best one before they leave.</summary>
    public const double Gather = 0.18;

    /// <summary>A trick that goes to its winner. It fades in the last third.</summary>
    public const double Trick = 0.32;

    /// <summary>From one row of a list that appears to the next.</summary>
    public const double NextRow = 0.08;

    /// <summary>A whole screen that comes or goes.</summary>
    public const double Screen = 0.16;
}
