namespace Tarvo.LocalServer.Social;

/// <summary>Friends who come from the social network. On the test network everybody knows everybody; of others we know nothing.</summary>
sealed class NetworkFriends : Feature
{
    public NetworkFriends()
    {
        On(UPDATE_FB_BUDDIES, (player, _) => Import(player));
        On(FB_FRIEND_PERMISSION_GRANTED, (player, _) => Import(player));
        On(SET_FACEBOOK_PERMISSION, (player, _) => Import(player));
    }

    HashSet<string> KnownIds => field ??= [.. TestNetwork.Names(Server.Options).Keys];

    protected internal override IEnumerable<SFSVariable> OwnVariables(Player player) =>
    [
        new(UserVariableNames.BUDDY_DATA, new SFSObject().PutTexts(UserVariableNames.FB_BUDDIES, [.. Of(player).Select(it => $"{it.Id}")])),
    ];

    /// <summary>Those who have an account here.</summary>
    public IEnumerable<Player> Of(Player player) => Linking.IdOf(player, LOGIN_TYPES.FACEBOOK) is { } own && KnownIds.Contains(own)
        ? KnownIds.Where(id => id != own).Select(id => Server.Players.OfLogin(LOGIN_TYPES.FACEBOOK, id)).OfType<Player>()
        : [];

    void Import(Player player)
    {
        var blocks = Server.Get<Blocks>();
        var strangers = Of(player).Except(Server.Get<Buddies>().Of(player));
        foreach (var friend in strangers.Where(friend => !blocks.IsBlocked(friend, player) && !blocks.IsBlocked(player, friend)).ToList())
        {
            Server.Get<FriendRequests>().Befriend(player, friend);
            Push(friend);
        }
        Push(player);
    }
}
