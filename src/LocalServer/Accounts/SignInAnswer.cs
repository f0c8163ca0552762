namespace Tarvo.LocalServer.Accounts;

/// <summary>
/// What a client gets after its sign-in. The order is a promise: the account reads the settings and their clock,
/// "setaccountdata" opens the lobby, and it throws away all notifications that came before it.
/// </summary>
static class SignInAnswer
{
    public static void Send(GameServer server, Player player)
    {
        player.Send(WireAction.Login, new SFSObject()
            .PutInt("id", player.User.Id)
            .PutText("un", player.User.Name)
            .PutText("zn", server.Options.Zone)
            .PutShort("rs", 0)
            .PutShort("pi", 0)
            .PutArray("rl", [])
            .PutObject("p", new SFSObject()));

        var settings = Settings(server, player);
        List<SFSVariable> own = [], shared = [];
        var account = new SFSObject();
        foreach (var feature in server.Features)
        {
            server.Guard(() =>
            {
                shared.AddRange(feature.SharedVariables(player));
                feature.AddAccountData(player, account);
            });
        }
        // Last, because a feature may have settled the time of the player's absence just now, with a reward.
        foreach (var feature in server.Features) server.Guard(() => own.AddRange(feature.OwnVariables(player)));

        foreach (var variable in shared) player.User.Set(variable);
        player.SetOwn([.. shared, .. own]);
        server.Get<Buddies>().SendList(player);
        player.Send(SET_GAME_SETTINGS, settings);
        player.Send(SET_ACCOUNT_DATA, account);
        player.Send(SET_NOTIFICATIONS, Notifications(server, player));
        foreach (var feature in server.Features) server.Guard(() => feature.SignedIn(player));
    }

    /// <summary>What "setnotifications" says. A later one replaces it as a whole.</summary>
    public static SFSObject Notifications(GameServer server, Player player)
    {
        var notifications = new SFSObject();
        foreach (var feature in server.Features) server.Guard(() => feature.AddNotifications(player, notifications));
        return notifications;
    }

    /// <summary>What "setgamesettings" says. A later one replaces it as a whole.</summary>
    public static SFSObject Settings(GameServer server, Player player)
    {
        var settings = new SFSObject();
        foreach (var feature in server.Features) server.Guard(() => feature.AddSettings(player, settings));
        return settings.PutBool(RequestTracking.IS_ON, true).PutLong("serverTime", server.Clock.EpochMs);
    }
}
