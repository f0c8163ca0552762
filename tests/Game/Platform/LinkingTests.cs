using Tarvo.Engine.UI;
using Tarvo.Game.Account.Screens;
using Tarvo.Game.Platform.Social;
using Tarvo.Game.Shell;
using Tarvo.Game.SignIn;
using Tarvo.Game.Social;

namespace Tarvo.Tests.Game.Platform;

public sealed class LinkingTests
{
    [Fact]
    public void A_linked_login_opens_the_same_account_at_the_next_start()
    {
        using var world = PlatformSteps.WorldWithTestNetwork();
        var player = world.Player.InLobby();
        var account = player.OnServer;

        player.LinksFacebook().WaitsForToast("ACCOUNT_LINKING.SUCCESS");
        Assert.False(player.Sees(Menus.AccountLinking));
        player.Restarts().InLobby();

        Assert.Equal(LOGIN_TYPES.FACEBOOK, player.Ask(() => GameManager.LoginType));
        Assert.Same(account, player.OnServer);
        Assert.True(player.Ask(() => GameManager.Account is { IsLinkedFacebook: true, IsLinkedPlayGames: false }));
    }

    [Fact]
    public void A_guest_gets_name_and_photo_of_the_linked_person_but_keeps_those_that_were_chosen()
    {
        using var world = PlatformSteps.WorldWithTestNetwork(players: 2);
        var (ada, bora) = (world.Players[0].InLobby(), world.Players[1].InLobby());
        bora.Hears($"name {bora.OnServer.Id} Bora").Do(() => new SetAvatarRequest(3).Send()).Waits(0.5);

        ada.LinksFacebook().WaitsForToast("ACCOUNT_LINKING.SUCCESS");
        bora.LinksFacebook(person: "Murat Demir").WaitsForToast("ACCOUNT_LINKING.SUCCESS");

        Assert.Equal(("Elif Kaya", "RESOURCE_Avatars/bot1"), (ada.OnServer.Profile.Name, ada.OnServer.Profile.Photo));
        Assert.Equal(("Bora", "RESOURCE_Avatars/a3"), (bora.OnServer.Profile.Name, bora.OnServer.Profile.Photo));
        Assert.Equal("Zeynep Aydın", ada.SignsOut().SignsInAs("Zeynep Aydın").Name);
    }

    [Fact]
    public void A_login_of_another_account_shows_both_and_lets_the_player_switch()
    {
        using var world = PlatformSteps.WorldWithTestNetwork(players: 2);
        var owner = world.Players[1].InLobby().Has(chips: 777_000).LinksFacebook().OnServer;

        var player = world.Player.InLobby().LinksFacebook().WaitsToRead("777,000");
        Assert.Contains(player.Texts, text => text.Contains($"{owner.Id + 109_338_111}"));
        player.Presses("ALREADY_LINKED.SWITCH");

        world.Until(() => player.IsSignedIn && player.OnServer == owner);
    }

    [Fact]
    public void Whoever_stays_with_the_own_account_can_link_another_person()
    {
        using var world = PlatformSteps.WorldWithTestNetwork(players: 2);
        world.Players[1].InLobby().LinksFacebook();

        var player = world.Player.InLobby().LinksFacebook().Presses("ALREADY_LINKED.STAY")
            .Opens(Menus.AccountLinking, new AccountLinkingMenu.Args()).Presses("LinkFACEBOOK").Waits(12);
        Assert.False(player.Sees(Menus.InfoBox));

        player.Presses("Murat Demir").Presses("TEST_NETWORK.ALLOW").WaitsForToast("ACCOUNT_LINKING.SUCCESS");
    }

    [Fact]
    public void A_message_of_the_operator_outlasts_a_link_that_fails()
    {
        using var world = PlatformSteps.WorldWithTestNetwork();
        var player = world.Player.InLobby().Opens(Menus.AccountLinking, new AccountLinkingMenu.Args()).Presses("LinkFACEBOOK");
        player.PointsAt("Elif Kaya");
        world.Server.Operator.Run("say Hello");

        player.WaitsFor(Menus.InfoBox).Hits(Key.Escape).Waits(0.5);

        Assert.Equal("Hello", player.Dialog?.Message);
        player.Presses("Ok").WaitsToRead("FACEBOOK_LOGIN_USER_CANCEL");
    }

    [Fact]
    public void A_link_that_is_under_way_cannot_be_asked_for_again_when_the_screen_was_closed()
    {
        using var world = PlatformSteps.WorldWithTestNetwork();
        var player = world.Player.InLobby();
        world.Network.Delay = 3;
        player.LinksFacebook().Presses("AccountLinking/Close").Opens(Menus.AccountLinking, new AccountLinkingMenu.Args()).Waits(0.5);
        Assert.Equal((false, true), (player.CanPress("LinkFACEBOOK"), player.CanPress("LinkGOOGLE")));
        player.WaitsForToast("ACCOUNT_LINKING.SUCCESS");
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_link_that_was_allowed_when_the_connection_broke_is_made_with_the_next_one(bool wasSent)
    {
        using var world = PlatformSteps.WorldWithTestNetwork();
        var player = world.Player.InLobby().Opens(Menus.AccountLinking, new AccountLinkingMenu.Args());
        player.Presses("LinkFACEBOOK").Presses("Elif Kaya").Waits(0.5);
        world.Network.Delay = 60;
        if (wasSent) player.Presses("TEST_NETWORK.ALLOW").Waits(20);
        Assert.False(player.Sees(Menus.InfoBox)); // nobody knows yet
        world.Network.IsDown = true;
        world.Network.Links[0].Drop();
        if (!wasSent) player.Presses("TEST_NETWORK.ALLOW").Waits(1);

        (world.Network.Delay, world.Network.IsDown) = (0, false);

        player.WaitsForToast("ACCOUNT_LINKING.SUCCESS");
    }

    [Fact]
    public void A_link_that_has_to_wait_is_dropped_when_the_player_signs_out()
    {
        using var world = PlatformSteps.WorldWithTestNetwork();
        var player = world.Player.InLobby().Opens(Menus.AccountLinking, new AccountLinkingMenu.Args()).Presses("LinkGOOGLE");
        player.PointsAt("Elif Kaya");
        world.Network.Links[0].Drop();
        world.Network.IsDown = true;
        player.Presses("Elif Kaya").Waits(1).Do(() => MenuManager.CloseAllMenus(Menus.Login)).Waits(1).SignsOut();
        world.Network.IsDown = false;

        player.Presses("LOGIN.GUEST").WaitsFor(Menus.MainLobby).Waits(1);

        Assert.False(player.Ask(() => GameManager.Account!.IsLinkedPlayGames));
    }

    [Fact]
    public void A_link_that_had_to_wait_and_belongs_to_another_account_is_not_dropped_silently()
    {
        using var world = PlatformSteps.WorldWithTestNetwork(players: 2);
        world.Players[1].InLobby().LinksFacebook();
        var player = world.Player.InLobby().Opens(Menus.AccountLinking, new AccountLinkingMenu.Args());
        player.Presses("LinkFACEBOOK").Presses("Elif Kaya").Waits(0.5);
        world.Network.Links[^1].Drop();

        player.Presses("TEST_NETWORK.ALLOW").WaitsToRead("ALREADY_LINKED.SWITCH");
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_answer_to_a_link_comes_again_when_the_connection_broke_before_it(bool isTaken)
    {
        using var world = PlatformSteps.WorldWithTestNetwork(players: 2);
        if (isTaken) world.Players[1].InLobby().LinksFacebook();
        var player = world.Player.InLobby().Opens(Menus.AccountLinking, new AccountLinkingMenu.Args());
        player.Presses("LinkFACEBOOK").Presses("Elif Kaya").PlaceOf("TEST_NETWORK.ALLOW");
        world.Network.Delay = 0.5;
        player.Presses("TEST_NETWORK.ALLOW").Waits(0.7);
        world.Network.Links[^1].Drop();
        world.Network.Delay = 0;

        if (isTaken) player.WaitsToRead("ALREADY_LINKED.SWITCH");
        else player.WaitsForToast("ACCOUNT_LINKING.SUCCESS");
    }

    [Fact]
    public void A_link_that_a_mission_began_and_that_failed_can_be_tried_again()
    {
        using var world = PlatformSteps.WorldWithTestNetwork();
        var player = world.Player.InLobby().Do(() => LoginHelper.Instance.LinkAccount(LOGIN_TYPES.FACEBOOK, onComplete: null));
        player.Opens(Menus.AccountLinking, new AccountLinkingMenu.Args()).Presses("TEST_NETWORK.CANCEL").Presses("Ok");
        Assert.True(player.Waits(0.5).CanPress("LinkFACEBOOK"));
    }

    [Theory]
    [InlineData("cancelled")]
    [InlineData("refused")]
    [InlineData("refused late")]
    public void After_a_link_that_failed_the_player_is_told_and_may_try_again(string how)
    {
        using var world = PlatformSteps.WorldWithTestNetwork(server: new());
        var player = world.Player.InLobby().Opens(Menus.AccountLinking, new AccountLinkingMenu.Args(LOGIN_TYPES.FACEBOOK));
        Assert.False(player.Waits(1).CanPress("LinkFACEBOOK"));
        if (how == "refused late") world.Network.Delay = 7;

        player.Presses("LinkGOOGLE").Presses(how == "cancelled" ? "TEST_NETWORK.CANCEL" : "Elif Kaya").WaitsFor(Menus.InfoBox, most: 15);

        Assert.False(player.Ask(() => LoginHelper.Instance.IsLinkInProgress));
        Assert.True(player.Presses("Ok").Waits(3).CanPress("LinkGOOGLE"));
    }

    [Fact]
    public void Invitations_go_out_in_batches_pay_for_every_ten_and_leave_the_list()
    {
        using var world = PlatformSteps.WorldWithTestNetwork();
        var player = world.Player.InLobby().LinksFacebook(allowsFriends: false);
        var chips = player.OnServer.Profile.Chips;
        player.OpensInvitations().Presses("FB_INVITE.ALLOW").Presses("TEST_NETWORK.ALLOW");

        player.Presses("FB_INVITE.SELECT_ALL").Presses("FB_INVITE.INVITE").WaitsToRead("TEST_NETWORK.INVITE", 25)
            .Presses("TEST_NETWORK.SEND");

        player.WaitsToRead("FB_INVITE.REMAINING", 5);
        Assert.Equal(chips + 2 * 5000, player.OnServer.Profile.Chips);
        player.Restarts().InLobby().OpensInvitations().Presses("FB_INVITE.SELECT_ALL");
        for (var batch = 0; batch < 2; batch++) player.Presses("FB_INVITE.INVITE").Presses("TEST_NETWORK.SEND");
        player.WaitsToRead("FB_INVITE.ALL_INVITED").WaitsToRead("FB_INVITE.REMAINING", 1);

        world.Wait(24 * 3600, frame: 600);
        player.ClosesAll().OpensInvitations().WaitsToRead("FB_INVITE.SELECT_ALL");
    }

    [Fact]
    public void Invitations_count_that_were_sent_just_before_the_connection_broke()
    {
        using var world = PlatformSteps.WorldWithTestNetwork();
        var player = world.Player.InLobby().LinksFacebook().OpensInvitations();
        var chips = player.OnServer.Profile.Chips;
        player.Presses("FB_INVITE.SELECT_ALL").Presses("FB_INVITE.INVITE").PointsAt("TEST_NETWORK.SEND");
        world.Network.Delay = 60;
        player.Presses("TEST_NETWORK.SEND").Waits(1);
        world.Network.Links[0].Drop();
        world.Network.Delay = 0;

        player.WaitsFor(Menus.MainLobby);
        world.Until(() => player.OnServer.Profile.Chips == chips + 2 * 5000);
        Assert.Equal(25, player.Ask(() => GameManager.Account!.FBInvitation.InvitedFriendList.Count));
    }

    [Fact]
    public void A_friend_who_comes_to_the_game_raises_the_daily_bonus()
    {
        using var world = PlatformSteps.WorldWithTestNetwork(players: 2);
        var player = world.Player.InLobby().LinksFacebook();
        var chips = player.OnServer.Profile.Chips;
        world.Players[1].InLobby().LinksFacebook(person: "Murat Demir");

        player.Opens(Menus.LoyaltyBonus).WaitsToRead("LOYALTY_BONUS.FRIENDS", 1, 500).Presses("LoyaltyBonus/COLLECT").SitsThroughClaim();

        Assert.Equal(chips + 5200 + 500, player.OnServer.Profile.Chips);
    }

    [Fact]
    public void The_search_finds_first_names_in_any_case_and_a_cancelled_invitation_counts_for_nothing()
    {
        using var world = PlatformSteps.WorldWithTestNetwork();
        var player = world.Player.InLobby().LinksFacebook().OpensInvitations().Presses("FB_INVITE.SEARCH").Types("zEYn").Waits(0.5);
        Assert.True(player.CanPress("Zeynep") && !player.CanPress("Murat"));

        player.Presses("FB_INVITE.SELECT_ALL").Presses("FB_INVITE.INVITE").WaitsToRead("TEST_NETWORK.INVITE", 2)
            .Hits(Key.Escape).WaitsForToast("FB_INVITE_FAIL");

        Assert.True(player.Reads("FB_INVITE.REMAINING", 10) && player.Reads("Zeynep") && player.CanPress("FB_INVITE.INVITE"));
    }

    [Fact]
    public void Whoever_signs_in_to_the_network_as_the_wrong_person_can_choose_again()
    {
        using var world = PlatformSteps.WorldWithTestNetwork();
        var player = world.Player.InLobby().LinksFacebook().SignsOut().InLobby().OpensInvitations();

        player.Presses("FB_INVITE.LOG_IN").Presses("Murat Demir").Presses("TEST_NETWORK.ALLOW").Presses("Ok");

        player.Presses("FB_INVITE.LOG_IN").Presses("Elif Kaya").Presses("TEST_NETWORK.ALLOW").WaitsToRead("FB_INVITE.SELECT_ALL");
    }

    [Fact]
    public void The_one_click_invitation_counts_those_chosen_in_the_networks_dialog()
    {
        using var world = PlatformSteps.WorldWithTestNetwork();
        var player = world.Player.InLobby().LinksFacebook(allowsFriends: false).OpensInvitations();

        var dialog = player.Presses("FB_INVITE.QUICK").Waits(0.5).The<TestNetworkDialog>();
        player.Presses(dialog.Object.InChildren<Toggle>()!).Presses("TEST_NETWORK.SEND");

        Assert.Equal(1, player.WaitsForToast("FB_INVITE_SUCCESS").Waits(0.5)
            .Ask(() => GameManager.Account!.FBInvitation.NotClaimedInvitationCount));
    }
}
