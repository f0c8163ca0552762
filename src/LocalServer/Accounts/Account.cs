using Tarvo.Protocol;

namespace Tarvo.LocalServer.Accounts;

/// <summary>Name, level and wealth of a player, and the services that the account is linked to.</summary>
sealed class Account : Feature
{
    const int Linked = 0, AlreadyLinked = 1, NotLinked = 2;

    public Account()
    {
        On("empty", (_, _) => { }); // says only that somebody is there
        On("link_account", Link);
    }

    protected internal override IEnumerable<SFSVariable> SharedVariables(Player player)
    {
        var profile = player.Profile;
        return
        [
            new("dbId", player.Id),
            new("name", profile.Name),
            new("profilePhoto", profile.Photo),
            new("level", profile.Level),
            .. Wealth(profile),
        ];
    }

    public static SFSVariable[] Wealth(Profile profile) => [new("coin", (double)profile.Chips), new("tarvo_money", (double)profile.Money)];
    public static SFSVariable ChipsForBuddies(Profile profile) => new("$coin", (double)profile.Chips);

    // No service can vouch for an account here, and the client keeps friends and chats from accounts without one.
    protected internal override IEnumerable<SFSVariable> OwnVariables(Player player) =>
    [
        new("account_linking", new SFSObject().PutText("guest_linked", "guest").PutText("play_games_linked", "local")),
    ];

    protected internal override IEnumerable<SFSVariable> BuddyVariables(Player player)
    {
        var profile = player.Profile;
        return
        [
            new("$dbId", player.Id),
            new("$name", profile.Name),
            new("$profilePhoto", profile.Photo),
            new("$level", profile.Level),
            ChipsForBuddies(profile),
            new("$lastSeen", (double)(player.IsOnline ? Clock.EpochMs : profile.LastSeen)),
        ];
    }

    /// <summary>Tells everybody who sees the player after name, photo or level have changed.</summary>
    public void Refresh(Player player) => Push(player);

    protected internal override void SignedOut(Player player) => player.Profile.LastSeen = Clock.EpochMs;

    void Link(Player player, SFSObject o)
    {
        var type = o.Int("accountType");
        player.Send("link_account_response", new SFSObject().PutInt("linkResult", Link(player, type, o.Text("accessToken") ?? "")).PutInt("accountType", type));
    }

    int Link(Player player, int type, string accessToken)
    {
        if (type == SignInCheck.Guest || Server.Options.Vouch(type, accessToken) is not { } id) return NotLinked;
        if (Server.Players.OfLogin(type, id) != null) return AlreadyLinked;
        Server.Players.AddLogin(player, type, id);
        return Linked;
    }
}
