namespace Tarvo.LocalServer.Tables;

/// <summary>Now and then a computer player among somebody's friends opens a table, so that there is one to join or to watch.</summary>
sealed class BuddyTables : Feature
{
    const double BetweenLooks = 45;

    // Card games only: at a tile table that nobody watches the computer would think for nothing.
    static readonly GAME_TYPES[] games = [GAME_TYPES.SOLO, GAME_TYPES.BIDDING, GAME_TYPES.PAIRED, GAME_TYPES.DISCARD];

    protected internal override void SignedIn(Player player) => WhileHere(player, BetweenLooks, () =>
    {
        var friends = Server.Get<Buddies>().Of(player).Where(friend => friend.IsComputer).ToList();
        if (friends.Count > 0 && friends.TrueForAll(friend => friend.Room == null) && player.Room == null)
            Server.Get<GameTables>().Host(Random.Pick(friends), Random.Pick(games));
        SignedIn(player);
    });
}
