namespace Tarvo.Game.Tables.Unused;

/// <summary>The server's word on what the player has done at a table.</summary>
public abstract class BaseOfPunishmentResponse : ServerResponse
{
    public abstract bool HasPunishment { get; }

    /// <summary>The screen that tells the player.</summary>
    public abstract Menus Menu { get; }
}
