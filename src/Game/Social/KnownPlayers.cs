namespace Tarvo.Game.Social;

/// <summary>What messages don't say about the players in them, because the client knows it.</summary>
static class KnownPlayers
{
    /// <summary>The picture of the badge that a player wears; none without one.</summary>
    public static string? ProfileBadge(this SFSObject o, string key, int orElse = 0) =>
        GameManager.OnlineGameSettings?.GetProfileBadge(o.Int(key, orElse));

    /// <summary>Whether the signed-in player has muted, blocked or reported this one.</summary>
    public static BLOCK_STATUS BlockStatusOf(int dbId) => GameManager.Account?.GetUserBlockStatus(dbId) ?? BLOCK_STATUS.UNBLOCK;
}
