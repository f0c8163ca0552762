namespace Tarvo.LocalServer;

/// <summary>What everybody knows of a player.</summary>
public sealed class Profile
{
    /// <summary>Nobody can have more chips or money: clients hear of them as floating-point numbers, which count in ones up to here.</summary>
    public const long MostOwned = 1L << 53;

    /// <summary>Rewards grow with the level, and have to stay numbers.</summary>
    public const int MostLevel = 1_000_000;

    public string Name { get; set; } = "";
    public string Photo { get; set; } = "";

    public int Level { get; set => field = Math.Clamp(value, 1, MostLevel); } = 1;
    public long Experience { get; set; }
    public long Chips { get; set => field = Math.Min(value, MostOwned); }

    /// <summary>The premium currency.</summary>
    public long Money { get; set => field = Math.Min(value, MostOwned); }

    // Milliseconds since 1970.
    public long Joined { get; set; }

    /// <summary>0 when the player never left.</summary>
    public long LastSeen { get; set; }

    /// <summary>Until then the player may write in no public chat.</summary>
    public long MutedUntil { get; set; }

    /// <summary>Until then the player can't sign in.</summary>
    public long BannedUntil { get; set; }
}
