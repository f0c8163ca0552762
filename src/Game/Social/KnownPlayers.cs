namespace Tarvo.Game.Social;

/// <summary>What a message leaves to the client to know about the players in it.</summary>
static class KnownPlayers
{
    /// <summary>The picture of the badge that a player wears; none without one.</summary>
    public static string? ProfileBadge(this SFSObject o, string key, int orElse = 0) =>
        GameManager.OnlineGameSettings?.GetProfileBadge(o.Int(key, orElse));

    /// <summary>Whether the signed-in player has muted, blocked or reported this one.</summary>
    public static BLOCK_STATUS BlockStatusOf(int dbId) => GameManager.Account?.GetUserBlockStatus(dbId) ?? BLOCK_STATUS.UNBLOCK;
}
