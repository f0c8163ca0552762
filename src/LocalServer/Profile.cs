namespace Tarvo.LocalServer;

/// <summary>What everybody knows of a player.</summary>
public sealed class Profile
{
    public string Name { get; set; } = "";
    public string Photo { get; set; } = "";

    /// <summary>High enough for every game of the lobby.</summary>
    public int Level { get; set; } = 20;
    public long Experience { get; set; }
    public long Chips { get; set; } = 500_000;

    /// <summary>The premium currency.</summary>
    public long Money { get; set; } = 500;

    // Milliseconds since 1970.
    public long Joined { get; set; }

    /// <summary>0 when the player never left.</summary>
    public long LastSeen { get; set; }
}
