using Tarvo.Engine.UI;
using Tarvo.Game.Shell;
using Tarvo.Game.Social;
using Tarvo.LocalServer.Social;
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
    }

    [Fact]
    public void Whoever_was_blocked_after_being_asked_can_no_longer_become_a_friend()
    {
        using var world = new World(players: 2);
        var (ada, bob) = (world.Players[0].InLobby(), world.Players[1].InLobby());
        ada.LooksAt(bob.OnServer).Presses(Add).Waits(0.5).Do(new BlockUnblockUserRequest(bob.OnServer.Id, BLOCK_STATUS.BLOCK).Send);

        bob.Presses("Friends").Presses("SOCIALIZING.ACCEPT").Waits(1);

        Assert.Empty(world.Server.Get<Buddies>().Of(ada.OnServer));
    }

    [Fact]
    public void An_acceptance_that_comes_too_late_does_not_leave_the_profile_waiting()
    {
        using var world = new World(players: 2);
        var (ada, bob) = (world.Players[0].InLobby(), world.Players[1].InLobby());
        world.Server.Get<FriendRequests>().Ask(ada.OnServer, bob.OnServer);
        bob.LooksAt(ada.OnServer).PlaceOf("MINI_PROFILE.ACCEPT");
        ada.LooksAt(bob.OnServer, TABS.REPORT).Presses("BlockSwitch").Presses("MiniProfile/Close").Waits(0.5);

        Assert.True(bob.Presses("MINI_PROFILE.ACCEPT").Waits(1).CanPress(Add));
    }

    [Theory]
    [InlineData(Add, "MINI_PROFILE.REQUEST_SENT")]
    [InlineData("MINI_PROFILE.ACCEPT", "MINI_PROFILE.WRITE")]
    [InlineData("SOCIALIZING.REJECT", Add)]
    [InlineData("MINI_PROFILE.REMOVE_BUDDY", Add)]
    public void What_a_player_has_decided_about_another_holds_when_the_connection_dies_under_it(string decision, string outcome)
    {
        using var world = new World();
        var ada = world.Player.InLobby();
        var bob = ada.MeetsAbsentee("Bora");
        if (decision == "MINI_PROFILE.REMOVE_BUDDY") ada.Befriends(bob);
        else if (decision != Add) world.Server.Get<FriendRequests>().Ask(bob, ada.OnServer);
        ada.LooksAt(bob).PlaceOf(decision);

        world.Network.Delay = 9;
        ada.Presses(decision);
        if (ada.Dialog != null) ada.Presses("Ok");
        world.Network.Delay = 0;
        ada.DropsAndReconnects().WaitsFor(Menus.MainLobby).Waits(1).LooksAt(bob);

        Assert.True(ada.CanPress(outcome));
    }

    [Fact]
    public void A_request_that_was_declined_does_not_come_again_after_its_sender_lost_the_connection()
    {
        using var world = new World(players: 2);
        var (ada, bob) = (world.Players[0].InLobby(), world.Players[1].InLobby());
        ada.LooksAt(bob.OnServer).PlaceOf(Add);
        world.Network.Delay = 0.5;
        ada.Presses(Add).Waits(0.7);
        world.Network.Links[0].Drop();
        world.Network.Delay = 0;

        bob.Presses("Friends").Presses("SOCIALIZING.REJECT");
        Assert.True(ada.Sees(Menus.Reconnect));

        world.Until(() => !ada.Sees(Menus.Reconnect));
        ada.Waits(1);
        Assert.Equal(0, world.Server.Get<FriendRequests>().Waiting(bob.OnServer));
    }

    [Fact]
    public void A_full_list_leads_to_the_buddies_instead_of_asking()
    {
        using var world = new World();
        var ada = world.Player.InLobby().BefriendsAbsentees(150);
        ada.LooksAt(ada.Computer(0)).Presses(Add).WaitsToRead("BUDDY_LIST_FULL_MESSAGE").Waits(0.4);
        Assert.Empty(Inspection.Faults(ada));

        Assert.True(ada.Presses("Ok").Waits(0.5).CanPress("SOCIALIZING.SEND_TO_ALL"));
        Assert.False(world.Server.Get<FriendRequests>().HasAsked(ada.OnServer, ada.Computer(0)));
    }

    [Fact]
    public void Where_adding_has_a_price_it_is_offered_and_then_works()
    {
        using var world = new World();
        var ada = world.Player.InLobbyWhereFriendsCost();
        ada.LooksAt(ada.Computer(0)).Presses(Add).Presses("Duration0").Waits(1).Presses(Add).WaitsToRead("MINI_PROFILE.REQUEST_SENT");
    }

    [Fact]
    public void The_offer_on_a_stranger_s_message_page_stays_closed_while_buddies_come_and_go()
    {
        using var world = new World(players: 2);
        var (ada, bob) = (world.Players[0].InLobbyWhereFriendsCost(), world.Players[1].InLobby());
        ada.Befriends(bob).LooksAt(ada.Computer(0), TABS.MESSAGE).WaitsToRead("NEED_EXCHANGE_ADD_BUDDY");
        Assert.False(ada.Hits(Key.Escape).Waits(0.5).CanPress("Duration0"));

        bob.Restarts().InLobby();
        Assert.False(ada.Waits(0.5).CanPress("Duration0"));
        Assert.True(ada.Sees(Menus.MiniProfile));
    }

    [Fact]
    public void The_offer_on_a_stranger_s_message_page_stays_closed_when_the_stranger_joins_the_team()
    {
        using var world = new World(players: 2);
        var (ada, bob) = (world.Players[0].InLobbyWhereFriendsCost().JoinsAnyTeam(), world.Players[1].InLobby());
        ada.LooksAt(bob.OnServer, TABS.MESSAGE).WaitsToRead("NEED_EXCHANGE_ADD_BUDDY").Hits(Key.Escape).Waits(0.5);

        bob.JoinsTeamOf(ada);

        Assert.Same(ada.Team, bob.Team);
        Assert.False(ada.CanPress("Duration0"));
    }

    [Fact]
    public void Joining_a_buddy_who_plays_another_app_opens_its_page_or_says_that_there_is_none()
    {
        using var world = new World();
        var ada = world.Player.InLobby().BefriendsComputers(1).Presses("Friends");

        ada.LosesToApp(ada.Computer(0), 99).Presses("BuddyList/JOIN").WaitsForToast("SOCIALIZING.APP_OUT_OF_REACH");
        ada.LosesToApp(ada.Computer(0), 2).Presses("BuddyList/JOIN").Presses("Ok");

        Assert.EndsWith("/apps", Assert.Single(ada.Links));
    }

    [Theory]
    [InlineData("MuteSwitch", true)]
    [InlineData("BlockSwitch", false)]
    public void A_silenced_buddy_s_letters_are_not_told_and_only_a_muted_one_s_are_kept(string toggle, bool isKept)
    {
        using var world = new World(players: 2);
        var (ada, bob) = (world.Players[0].InLobby(), world.Players[1].InLobby());
        ada.Befriends(bob).Presses("Friends").Presses("Close").LooksAt(bob.OnServer, TABS.REPORT).Presses(toggle);
        ada.Presses("MINI_PROFILE.MESSAGE").WaitsToRead("MINI_PROFILE.MESSAGE_TAB.MUTED");

        bob.LooksAt(ada.OnServer, TABS.MESSAGE).Writes("orada mısın");
        Assert.False(ada.Reads("orada mısın"));
        Assert.Equal(0, ada.Restarts().InLobby().Waits(0.3).Ask(() => SocializingBadge.BuddyListCount));

        ada.LooksAt(bob.OnServer, TABS.MESSAGE).Presses("MINI_PROFILE.MESSAGE_TAB.UNMUTE").Presses("MuteSwitch");
        Assert.Equal(isKept, ada.Presses("MINI_PROFILE.MESSAGE").Waits(0.3).Reads("orada mısın"));
        bob.Waits(2).Writes("şimdi?");
        ada.WaitsToRead("şimdi?");
    }

    [Theory]
    [InlineData(Menus.Socilazing)]
    [InlineData(Menus.GlobalChat)]
    [InlineData(Menus.TeamMenu)]
    public void An_unlinked_player_is_led_to_the_linking(Menus menu)
    {
        using var world = new World();
        var ada = world.Player.InLobby().HasNoLinkedAccount();
        if (menu == Menus.TeamMenu) ada.Do(() => Tarvo.Game.Teams.Screens.TeamMenu.OpenTeamMenu());
        else ada.Presses(menu == Menus.GlobalChat ? "Chat" : "Friends");

        Assert.Empty(Inspection.Faults(ada.Waits(0.5)));
        ada.Presses("SETTINGS.LINK_ACCOUNT").WaitsFor(Menus.AccountLinking);
    }
}
