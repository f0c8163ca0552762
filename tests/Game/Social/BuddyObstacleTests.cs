using Tarvo.Game.Shell;
using Tarvo.LocalServer.Accounts;
using Tarvo.LocalServer.Social;
using Tarvo.Protocol.Names;
using Tarvo.Tests.Game.Lobby;
using Xunit;
using static Tarvo.Game.Social.Screens.MiniProfile;

namespace Tarvo.Tests.Game.Social;

public sealed class BuddyObstacleTests
{
    const string Add = "MINI_PROFILE.ADD_BUDDY";

    [Theory]
    [InlineData("MuteSwitch", false, true)]
    [InlineData("BlockSwitch", false, false)]
    [InlineData("BlockSwitch", true, false)]
    public void A_silenced_player_is_not_heard_and_only_a_muted_one_can_still_ask(string toggle, bool isReported, bool canAsk)
    {
        using var world = new World(players: 2);
        var (ada, bob) = (world.Players[0].InLobby(), world.Players[1].InLobby());
        ada.LooksAt(bob.OnServer, TABS.REPORT).Presses(toggle);
        if (isReported) ada.Presses("MINI_PROFILE.REPORT.BTN").Presses("REPORT_USER.Cheating").Presses("REPORT_USER.SEND");
        else ada.Presses("MiniProfile/Close");

        ada.Waits(0.5).Presses("Chat");
        Assert.True(bob.Presses("Chat").Writes("beni duyan var mı").Reads("beni duyan var mı"));
        Assert.False(ada.Reads("beni duyan var mı"));

        bob.Presses("Close").LooksAt(ada.OnServer).Presses(Add);
        Assert.Equal(canAsk, ada.Presses("Close").Presses("Friends").Waits(0.5).CanPress("SOCIALIZING.ACCEPT"));
        Assert.Empty(ada.Errors.Concat(bob.Errors));
    }

    [Fact]
    public void A_full_list_leads_to_the_buddies_instead_of_asking()
    {
        using var world = new World();
        var ada = world.Player.InLobby();
        for (var i = 0; i < 150; i++) world.Server.Get<Buddies>().Add(ada.OnServer, ada.MeetsAbsentee($"Friend {i}"));
        ada.LooksAt(ada.Computer(0)).Presses(Add).WaitsToRead("BUDDY_LIST_FULL_MESSAGE").Waits(0.4);
        Assert.Empty(Inspection.Faults(ada));

        Assert.True(ada.Presses("Ok").Waits(0.5).CanPress("SOCIALIZING.SEND_TO_ALL"));
        Assert.False(world.Server.Get<FriendRequests>().HasAsked(ada.OnServer, ada.Computer(0)));
    }

    [Fact]
    public void Where_adding_has_a_price_it_is_offered_and_then_works()
    {
        using var world = EconomyWorld.With("""
            { "Shop": { "features": [
                { "kind": "ADD_BUDDY", "places": ["STORE"], "prices": [{ "buys": "1 day ADD_BUDDY", "money": 10 }] }] } }
            """);
        var ada = world.Player.InLobby().ReturnsAfter(days: 4);
        ada.LooksAt(ada.Computer(0)).Presses(Add).Presses("Duration0").Waits(1).Presses(Add).WaitsToRead("MINI_PROFILE.REQUEST_SENT");
        Assert.Empty(ada.Errors);
    }

    [Fact]
    public void Joining_a_buddy_who_plays_another_app_asks_first()
    {
        using var world = new World(players: 2);
        var (ada, bob) = (world.Players[0].InLobby(), world.Players[1].InLobby());
        ada.Befriends(bob.OnServer).Presses("Friends");
        world.Server.Get<Buddies>().Tell(bob.OnServer, [new(BuddyVariableNames.IN_GAME_APP, 99)]);

        ada.WaitsToRead("TARVO_APP_OTHER").Presses("JOIN").WaitsFor(Menus.InfoBox).Waits(0.4);
        Assert.Empty(Inspection.Faults(ada));
        Assert.Empty(ada.Presses("Cancel").Errors);
    }

    [Theory]
    [InlineData(Menus.Socilazing)]
    [InlineData(Menus.GlobalChat)]
    [InlineData(Menus.TeamMenu)]
    public void An_unlinked_player_is_led_to_the_linking(Menus menu)
    {
        using var world = new World();
        var ada = world.Player.InLobby();
        world.Server.Get<Linking>().Add(ada.OnServer, LOGIN_TYPES.APPLE, "");
        ada.Restarts().InLobby();
        if (menu == Menus.TeamMenu) ada.Do(() => Tarvo.Game.Teams.Screens.TeamMenu.OpenTeamMenu());
        else ada.Presses(menu == Menus.GlobalChat ? "Chat" : "Friends");

        Assert.Empty(Inspection.Faults(ada.Waits(0.5)));
        ada.Presses("SETTINGS.LINK_ACCOUNT").WaitsFor(Menus.AccountLinking);
    }
}
