using System.Globalization;
using Tarvo.Game.Account;
using Tarvo.Game.Account.Screens;
using Tarvo.Game.Foundation.Configs;
using Tarvo.Game.Foundation.Texts;
using Tarvo.Game.Platform;
using Tarvo.Game.Platform.Social;
using Tarvo.Game.Server.Connection;
using Tarvo.Game.Shell;
using Tarvo.Game.SignIn;
using Tarvo.LocalServer.Accounts;
using Tarvo.Protocol;

namespace Tarvo.Tests.Game.SignIn;

/// <summary>The whole sign-in, against the local server.</summary>
public sealed class SignInTests : WorldTest
{
    void Lose(string reason)
    {
        if (reason == "drop") world.Network.Links[0].Drop();
        else if (reason == "logout") Player.Do(() => LoginHelper.Instance.LogOut(fromServices: true));
        else world.Network.Links[0].Close(Enum.Parse<WireDisconnect>(reason, ignoreCase: true));
        world.Until(() => !Player.IsSignedIn);
    }

    void Reconnect()
    {
        Player.Do(() => LoginHelper.Instance.Reconnect());
        world.Until(() => !Player.Ask(() => LoginHelper.Instance.IsLoginInProgress));
        world.Wait(1);
    }

    LOGIN_TYPES Remembered => Player.Ask(() => LoginHelper.LastAuthenticationType);

    [Fact]
    public void A_guest_comes_in_and_is_the_same_player_the_next_time()
    {
        Player.SignIn(LOGIN_TYPES.OFFLINE);
        Assert.Equal("ServerStatus Connecting LoggingIn FetchingAccount Connected in", Player.Story);
        Assert.True(Player.Sees(Menus.MainLobby));
        var name = Player.Name;

        Lose("drop");
        Player.SignIn(Remembered);

        Assert.Equal(name, Player.Name);
    }

    [Fact]
    public void A_refused_player_does_not_stay_connected()
    {
        world.Server.Operator.Run("refuse 20");

        Player.SignIn();
        world.Wait(1);

        Assert.EndsWith("LoggingIn SFS_LOGIN_ERROR lost:manual", Player.Story);
    }

    [Fact]
    public void The_operator_reads_who_was_not_let_in_and_who_dropped_out()
    {
        List<string> log = [];
        using var server = new World(options: new() { Log = log.Add });
        server.Server.Operator.Run("refuse 106");

        server.Player.SignIn();
        server.Player.SignIn();
        server.Network.Links[0].Drop("No answer");
        server.Step();

        Assert.Equal(["Somebody from 127.0.0.1 is not let in: SERVER_BUSY", "Player 1049 has lost the connection: No answer"], log);
    }

    [Theory]
    [InlineData("drop", Menus.Reconnect, false, LOGIN_TYPES.GUEST)]
    [InlineData("kick", Menus.Login, true, LOGIN_TYPES.GUEST)]
    [InlineData("ban", Menus.Login, true, LOGIN_TYPES.GUEST)]
    [InlineData("idle", Menus.Login, true, LOGIN_TYPES.GUEST)]
    [InlineData("logout", Menus.Login, false, LOGIN_TYPES.OFFLINE)]
    public void A_loss_leads_to_the_screen_for_its_reason(string reason, Menus screen, bool hasDialog, LOGIN_TYPES remembered)
    {
        Player.SignIn();
        Lose(reason);

        Assert.True(Player.Sees(screen));
        Assert.Equal(hasDialog, Player.Dialog != null);
        Assert.Equal(remembered, Remembered);
    }

    [Theory]
    [InlineData("Videos")]
    [InlineData("Facebook")]
    public void Who_is_thrown_out_finds_no_window_of_another_service_over_the_login_screen(string service)
    {
        using var outside = PlatformSteps.WorldWithTestNetwork();
        var player = outside.Player.InLobby();
        if (service == "Videos") player.Presses("Videos");
        else player.Opens(Menus.AccountLinking, new AccountLinkingMenu.Args()).Presses("LinkFACEBOOK");
        outside.Until(() => player.Ask(() => ServiceOverlay.IsAnyOpen));

        outside.Network.Links[0].Close(WireDisconnect.Kick);
        if (service == "Videos") player.SitsThroughVideo(); // it is still paid

        player.WaitsFor(Menus.Login).Presses("Ok").WaitsFor(Menus.MainLobby, most: 8);
    }

    [Fact]
    public void Who_is_thrown_out_while_linking_is_not_told_to_have_cancelled_it()
    {
        using var outside = PlatformSteps.WorldWithTestNetwork();
        var player = outside.Player.InLobby().Opens(Menus.AccountLinking, new AccountLinkingMenu.Args()).Presses("LinkFACEBOOK").Waits(1);

        outside.Network.Links[0].Close(WireDisconnect.Kick);
        player.WaitsFor(Menus.Login).Presses("InfoBox/Cancel").Waits(1);

        Assert.Null(player.Dialog);
    }

    [Fact]
    public void Whoever_gives_up_linking_without_a_connection_can_still_reconnect()
    {
        using var outside = PlatformSteps.WorldWithTestNetwork();
        var player = outside.Player.InLobby().Opens(Menus.AccountLinking, new AccountLinkingMenu.Args()).Presses("LinkFACEBOOK");
        outside.IsWebDown = true;
        outside.Network.Links[0].Drop();
        player.WaitsFor(Menus.InfoBox).Presses("TEST_NETWORK.CANCEL");

        outside.IsWebDown = false;
        player.Presses("Ok");
        outside.Until(() => player.IsSignedIn, most: 5);
    }

    [Fact]
    public void A_refused_reconnection_keeps_the_reconnect_screen_and_the_account_for_the_next_try()
    {
        Player.SignIn();
        Lose("drop");
        world.Server.Operator.Run("refuse 106");

        Reconnect();
        Assert.EndsWith("SERVER_BUSY", Player.Story);
        Assert.True(Player.Sees(Menus.Reconnect));
        Assert.Null(Player.Dialog);
        Assert.Equal(LOGIN_TYPES.GUEST, Remembered);

        Reconnect();
        Assert.True(Player.Sees(Menus.MainLobby));
    }

    [Fact]
    public void A_connection_that_breaks_again_and_again_ends_at_the_login_screen()
    {
        Player.SignIn();
        Lose("drop");
        for (var i = 0; i < 3; i++)
        {
            Assert.True(Player.Sees(Menus.Reconnect));
            Player.Do(() => LoginHelper.Instance.Reconnect());
            world.Until(() => Player.Story.EndsWith("LoggingIn"));
            world.Network.Links[0].Drop();
            world.Until(() => Player.Story.EndsWith("USER_LOGIN_REJECT"));
        }
        Assert.True(Player.Sees(Menus.Login));
        Assert.Equal(Player.Ask(() => Localization.GetText("FORCE_LOGOUT_TITLE")), Player.Dialog.Title);
    }

    [Fact]
    public void Nobody_has_to_press_anything_when_the_network_is_back_after_twenty_seconds()
    {
        Player.SignIn();
        world.Network.IsDown = world.IsWebDown = true;
        Lose("drop");
        Player.Waits(20);

        world.Network.IsDown = world.IsWebDown = false;

        world.Until(() => Player.IsSignedIn, most: 4);
    }

    [Fact]
    public void A_connection_that_comes_back_each_time_may_break_often()
    {
        Player.SignIn();
        for (var i = 0; i < 5; i++)
        {
            Lose("drop");
            Assert.True(Player.Sees(Menus.Reconnect));
            Reconnect();
        }
        Assert.True(Player.IsSignedIn);
    }

    [Theory]
    [InlineData("CREATE_TEAM.NAME")]
    [InlineData("REPORT_USER.COMMENT")]
    [InlineData("RATE_US.MESSAGE")]
    public void A_form_that_a_lost_connection_closes_keeps_what_was_begun(string field)
    {
        Player.InLobby();
        OpenForm().Presses(field).Types("Aces").DropsAndReconnects().InLobby();

        OpenForm().WaitsToRead("Aces");

        TestPlayer OpenForm() => field switch
        {
            "CREATE_TEAM.NAME" => Player.OpensTeams().Presses("TEAM_LIST.CREATE"),
            "REPORT_USER.COMMENT" => Player.Opens(Menus.ReportUser, Player.Computer(0).Id),
            _ => Player.Opens(Menus.Rateus),
        };
    }

    [Fact]
    public void A_window_that_stands_still_during_the_sign_in_does_not_end_it()
    {
        world.Network.Delay = 0.2;

        Player.Presses("LOGIN.GUEST").Waits(0.3).StandsStill(12).WaitsFor(Menus.MainLobby, most: 5);
    }

    [Fact]
    public void A_server_that_does_not_answer_is_given_up_after_ten_seconds_and_its_late_answer_is_ignored()
    {
        world.Network.Delay = 7;
        Player.SignIn();
        Assert.Equal(LOGIN_ERRORS.TIMEOUT.ToString(), Player.Story.Split(' ')[^1]);

        world.Wait(30);
        Assert.DoesNotContain("Connected", Player.Story);
        Assert.Single(Player.Story.Split(' '), word => word == "TIMEOUT");
        Assert.False(Player.IsSignedIn);
    }

    [Fact]
    public void A_player_who_gives_up_a_sign_in_hears_no_more_of_it()
    {
        world.Network.Delay = 7;
        Player.Do(() => LoginHelper.Instance.LoginToGame(LOGIN_TYPES.GUEST));
        world.Until(() => Player.Story.EndsWith("Connecting"));

        Player.Do(() => LoginHelper.Instance.LogOut(fromServices: false));
        world.Wait(30);

        Assert.EndsWith("Connecting USER_LOGIN_REJECT", Player.Story);
        Assert.Null(Player.Dialog);
    }

    [Fact]
    public void Without_internet_the_player_may_try_again_and_after_some_tries_play_offline()
    {
        world.IsWebDown = true;
        Player.Do(BlankMenu.Use).Presses("LOGIN.GUEST");
        for (var i = 0; i < 3; i++)
        {
            Assert.False(Player.WaitsFor(Menus.InfoBox).Dialog.IsCancelBtnEnable);
            Player.Presses("Ok");
        }
        Player.WaitsToRead("OFFLINE_GAME_BTN").Presses("Ok").WaitsFor(Menus.GameTable);

        world.IsWebDown = false;
        Player.SignIn();
        Assert.True(Player.IsSignedIn);
    }

    [Fact]
    public void Nobody_connects_during_maintenance()
    {
        world.Server.Operator.StartMaintenance(TimeSpan.FromMinutes(10));

        Player.SignIn();

        Assert.Equal("ServerStatus MAINTANCE", Player.Story);
        Assert.Empty(world.Network.Links);
        Assert.NotEqual("", Player.Dialog.Message);
    }

    [Fact]
    public void A_maintenance_that_ends_another_day_tells_the_day()
    {
        world.Server.Operator.StartMaintenance(TimeSpan.FromDays(2));

        Player.SignIn();

        var end = World.Start.AddDays(2).LocalDateTime;
        Assert.Contains(end.ToString("dd MMMM HH:mm", CultureInfo.GetCultureInfo("en-US")), Player.Dialog.Message);
    }

    [Fact]
    public void Nobody_is_signed_in_without_an_account()
    {
        Player.Do(() => AccountChannels.OnSetAccount.AddCustomController(_ => throw new FormatException("setaccountdata")));

        Player.SignIn();

        Assert.EndsWith("FetchingAccount TIMEOUT", Player.Story);
        Assert.True(Player.Sees(Menus.Login));
        AssertLogged(Player, "setaccountdata");
    }

    [Fact]
    public void A_page_that_is_no_server_status_does_not_replace_the_last_good_one()
    {
        Player.SignIn();
        Lose("drop");
        world.WebAnswer = request => request.Method == HttpMethod.Head ? null : "<html>Welcome to our hotel</html>";

        Player.SignIn();
        Assert.True(Player.IsSignedIn);
        Assert.Equal(world.Server.Options.Address, Player.Ask(() => ConnectionManager.Instance.ServerStatus.ServerIP));
        AssertLogged(Player, "JsonException");
    }

    [Theory]
    [InlineData("http://127.0.0.1:8090/", "127.0.0.1")]
    [InlineData("https://game.example/", "10.0.0.9")]
    public void The_last_status_counts_only_for_the_service_that_gave_it(string web, string server)
    {
        var isSecondStart = false;
        using var open = new World(client: new()
        {
            Prepare = () => { if (isSecondStart) Configuration.UseServer("10.0.0.9", 9933, web); },
        });
        open.Player.SignIn();
        isSecondStart = true;
        open.WebAnswer = request => request.Method == HttpMethod.Head ? null : "{}";

        open.Player.Restarts();
        open.Until(() => open.Player.IsSignedIn);

        Assert.Equal(server, open.Player.Ask(() => ConnectionManager.Instance.ServerStatus.ServerIP));
    }

    [Theory]
    [InlineData(null, "tarvo.example")] // ours names none: it doesn't know how players reach it
    [InlineData("""{"server-ip":"games.example"}""", "games.example")]
    public void The_game_server_is_where_the_player_looks_for_it_unless_its_status_names_another(string? status, string server)
    {
        using var open = new World(
            options: new() { Address = "10.0.0.9" },
            client: new() { Prepare = () => Configuration.UseServer("tarvo.example", 9933, "https://tarvo.example/") });
        open.WebAnswer = request => request.Method == HttpMethod.Head ? null : status;

        open.Player.SignIn();

        Assert.Equal(server, open.Player.Ask(() => ConnectionManager.Instance.ServerStatus.ServerIP));
    }

    [Fact]
    public void Nobody_on_the_way_can_name_another_server()
    {
        using var open = new World(client: new() { Prepare = () => Configuration.UseServer("127.0.0.1", 9933, "http://example.com/") });
        List<string> asked = [];
        open.WebAnswer = request =>
        {
            asked.Add(request.RequestUri!.AbsolutePath);
            return null;
        };

        open.Player.SignIn();

        Assert.True(open.Player.IsSignedIn);
        Assert.DoesNotContain("/public/server-status", asked); // it would go unencrypted
    }

    [Fact]
    public void A_token_that_stays_invalid_is_told_after_the_second_try()
    {
        var refusal = Refusal.Generic(LOGIN_ERRORS.FACEBOOK_TOKEN_INVALID);
        var facebook = new Facebook { LoggedIn = () => world.Server.Operator.RefuseNext(refusal) };
        Player.Do(() => LoginHelper.Instance.Use(LOGIN_TYPES.FACEBOOK, new FacebookAuthenticator(facebook)));

        Player.SignIn(LOGIN_TYPES.FACEBOOK);

        Assert.Equal(2, facebook.Dialogs);
        Assert.Contains("FACEBOOK_TOKEN_INVALID", Player.Story);
    }

    [Fact]
    public void An_invalid_token_is_silently_replaced_once()
    {
        var facebook = new Facebook();
        Player.Do(() => LoginHelper.Instance.Use(LOGIN_TYPES.FACEBOOK, new FacebookAuthenticator(facebook)));
        world.Server.Operator.RefuseNext(Refusal.Generic(LOGIN_ERRORS.FACEBOOK_TOKEN_INVALID));

        Player.SignIn(LOGIN_TYPES.FACEBOOK);

        Assert.Equal(2, facebook.Dialogs);
        Assert.DoesNotContain("FACEBOOK_TOKEN_INVALID", Player.Story);
        Assert.DoesNotContain("USER_LOGIN_REJECT", Player.Story);
        Assert.Contains("FB_LOGIN_DEACTIVATED", Player.Story); // the local server can't check tokens of others
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)] // the token was renewed once, and this time it isn't
    public void A_lost_account_of_the_network_that_cannot_be_opened_again_is_not_replaced_by_a_guest(bool isRenewedOnce)
    {
        using var outside = PlatformSteps.WorldWithTestNetwork();
        var player = outside.Player.SignsInAs("Elif Kaya");
        LoseToken();
        player.Presses(isRenewedOnce ? "Elif Kaya" : "TEST_NETWORK.CANCEL");
        if (isRenewedOnce)
        {
            player.Presses("TEST_NETWORK.ALLOW");
            outside.Until(() => player.IsSignedIn);
            LoseToken();
        }

        player.WaitsFor(Menus.Login).Waits(5);
        Assert.False(player.IsSignedIn);

        void LoseToken()
        {
            outside.Server.Operator.RefuseNext(Refusal.Generic(LOGIN_ERRORS.FACEBOOK_TOKEN_INVALID));
            outside.Network.Links[^1].Drop();
            player.WaitsFor(Menus.Reconnect);
        }
    }

    [Fact]
    public void A_line_that_breaks_while_a_lost_account_is_opened_again_does_not_make_its_player_a_guest()
    {
        using var outside = PlatformSteps.WorldWithTestNetwork();
        var player = outside.Player.SignsInAs("Elif Kaya");
        var account = player.OnServer;
        outside.Server.Operator.RefuseNext(Refusal.Generic(LOGIN_ERRORS.FACEBOOK_TOKEN_INVALID));
        outside.Network.Links[^1].Drop();
        player.WaitsFor(Menus.Reconnect).Presses("Elif Kaya").Presses("TEST_NETWORK.ALLOW");
        outside.Until(() => player.Story.EndsWith("LoggingIn"));
        outside.Network.Links[^1].Drop();

        player.WaitsFor(Menus.Login).Waits(5).Presses("Ok").WaitsFor(Menus.MainLobby);
        Assert.Same(account, player.OnServer);
    }

    [Fact]
    public void A_broken_sign_in_is_tried_again_with_the_same_account()
    {
        Player.Do(() => LoginHelper.Instance.Use(LOGIN_TYPES.FACEBOOK, new FacebookAuthenticator(new Facebook())));
        Player.Do(() => LoginHelper.Instance.LoginToGame(LOGIN_TYPES.FACEBOOK));
        world.Until(() => Player.Story.EndsWith("LoggingIn"));
        world.Network.Links[0].Drop();
        world.Until(() => Player.Dialog is { IsCancelBtnEnable: true });

        Player.Do(Player.Dialog.OkBtnClickAction);
        world.Until(() => !Player.Ask(() => LoginHelper.Instance.IsLoginInProgress));

        Assert.Contains("FB_LOGIN_DEACTIVATED", Player.Story);
        Assert.False(Player.IsSignedIn);
    }

    [Fact]
    public void A_player_who_changes_the_account_is_signed_out_first()
    {
        Player.SignIn();
        Player.Do(() => LoginHelper.Instance.LoginWithLoginMenu(LOGIN_TYPES.GUEST));
        world.Until(() => Player.Story.EndsWith("lost:manual"));
        world.Until(() => Player.IsSignedIn);

        Lose("logout");
        world.Wait(5);
        Assert.False(Player.IsSignedIn); // only the change signs in again
    }

    sealed class Facebook : IFacebookService
    {
        public Action LoggedIn { get; init; } = () => { };
        public int Dialogs { get; private set; }
        public FacebookSession? Session { get; private set; }

        public Task Init() => Task.CompletedTask;

        public Task<FBBridgeLoginResponse> LogInWithReadPermissions(IReadOnlyCollection<string> permissions)
        {
            Session = new("fb1", $"token {++Dialogs}", permissions);
            LoggedIn();
            return Task.FromResult(new FBBridgeLoginResponse(false));
        }

        public Task<FBPermissionsResponseView> FetchUserPermissions() =>
            Task.FromResult(new FBPermissionsResponseView("", [.. Session.Permissions.Select(it => new FBPermissionsResponseView.Permission(it, "granted"))]));
        public void LogOut() => Session = null;
    }
}
