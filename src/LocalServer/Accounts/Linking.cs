namespace Tarvo.LocalServer.Accounts;

/// <summary>The sign-in services that an account is linked to.</summary>
sealed class Linking : Feature
{
    sealed class Logins
    {
        /// <summary>The player's id at each service.</summary>
        public Dictionary<LOGIN_TYPES, string> Ids { get; set; } = [];
    }

    public Linking() => On(LINK_ACCOUNT, Link);

    /// <summary>None when the account isn't linked to that service.</summary>
    public static string? IdOf(Player player, LOGIN_TYPES type) => player.State<Logins>().Ids.GetValueOrDefault(type);

    /// <summary>Lets a login open the account. A guest's is a password: it is never kept in the clear.</summary>
    public void Add(Player player, LOGIN_TYPES type, string id)
    {
        Server.Players.AddLogin(player, type, id);
        if (type != LOGIN_TYPES.GUEST) player.State<Logins>().Ids[type] = id;
        // The daily bonus counts friends, so it changes for all of them.
        foreach (var friend in Server.Get<NetworkFriends>().Of(player).Append(player).ToList()) Server.Get<Rewards>().Push(friend);
    }

    // The client closes friends and chats to accounts without a service. So everybody counts as linked to Apple, which it never offers.
    protected internal override IEnumerable<SFSVariable> OwnVariables(Player player) =>
    [
        new(UserVariableNames.LINKED_ACCOUNTS, new SFSObject()
            .PutText(UserVariableNames.GUEST_LINKED, "guest")
            .PutText(UserVariableNames.FACEBOOK_LINKED, IdOf(player, LOGIN_TYPES.FACEBOOK) ?? "")
            .PutText(UserVariableNames.PLAY_GAMES_LINKED, IdOf(player, LOGIN_TYPES.GOOGLE) ?? "")
            .PutText(UserVariableNames.APPLE_LINKED, IdOf(player, LOGIN_TYPES.APPLE) ?? "local")),
    ];

    void Link(Player player, SFSObject o)
    {
        var type = (LOGIN_TYPES)o.Int("accountType");
        var user = type == LOGIN_TYPES.GUEST ? null : Server.Options.Vouch(type, o.Text("accessToken") ?? "");
        var id = user?.Id;
        var owner = id == null ? null : Server.Players.OfLogin(type, id);
        var answer = new SFSObject().PutInt("accountType", (int)type);
        var result = owner == player ? ACCOUNT_LINK_RESULT.SUCCESS : ACCOUNT_LINK_RESULT.ERROR;
        if (owner != null && owner != player)
        {
            result = ACCOUNT_LINK_RESULT.ALREADY_LINKED;
            answer.PutObject("currentProfile", Card(player)).PutObject("alreadyLinkedProfile", Card(owner));
        }
        else if (id != null && owner == null && IdOf(player, type) == null)
        {
            result = ACCOUNT_LINK_RESULT.SUCCESS;
            Add(player, type, id);
            Server.Get<Account>().Introduce(player, user!);
            Push(player);
            Server.Get<Missions>().Report(player, MissionType.LinkAccount);
        }
        player.Send(LINK_ACCOUNT_RESPONSE, answer.PutInt("linkResult", (int)result));
    }

    static SFSObject Card(Player player) => new SFSObject()
        .PutInt("uid", player.Id)
        .PutLong("chip", player.Profile.Chips)
        .PutLong("tarvoMoney", player.Profile.Money)
        .PutText("profilePhoto", player.Profile.Photo)
        .PutText("firstName", player.Profile.Name);
}
