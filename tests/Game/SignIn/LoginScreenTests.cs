using Tarvo.Engine.UI;
using Tarvo.Game.Foundation.Configs;
using Tarvo.Game.Shell;
using Tarvo.Protocol;
using Tarvo.Rules;

namespace Tarvo.Tests.Game.SignIn;

/// <summary>The login and reconnect screens, as a player meets them.</summary>
public sealed class LoginScreenTests : WorldTest
{
    int FailedTries => Player.Story.Split(' ').Count(word => word == "NO_INTERNET_CONNECTION");

    void CutConnection()
    {
        Player.InLobby();
        world.IsWebDown = true;
        world.Network.Links[0].Drop();
        Player.WaitsFor(Menus.Reconnect);
    }

    [Fact]
    public void The_next_start_signs_the_same_guest_in_by_itself_but_not_after_a_sign_out()
    {
        var name = Player.WaitsToRead("LOGIN.AGREEMENT.START").Waits(0.2).Hits(Key.Enter).WaitsFor(Menus.MainLobby).Name;
        Assert.Equal(name, Player.Restarts().WaitsFor(Menus.MainLobby).Name);

        Player.Presses("Settings").Presses("SETTINGS.LOGOUT").WaitsFor(Menus.Login).Restarts().Waits(3);
        Assert.False(Player.IsSignedIn);
        Assert.False(Player.Reads("LOGIN.AGREEMENT.START"));
        Assert.Equal(name, Player.InLobby().Name);
    }

    [Fact]
    public void The_loading_bar_is_not_full_at_once_for_who_comes_back_after_being_thrown_out()
    {
        Player.InLobby();
        world.Network.Links[0].Close(WireDisconnect.Idle);
        Player.WaitsFor(Menus.Login).PlaceOf("Ok");
        world.Network.Delay = 1;

        Player.Presses("Ok").Waits(0.1);

        Assert.False(Player.Reads("PLAIN.PERCENT", 100));
    }

    [Theory]
    [InlineData("refuse 4", "USER_IS_BANNED_TITLE")]
    [InlineData("refuse 7", "SERVER_FULL_TITLE")]
    [InlineData("refuse 20", "SOMETHING_WENT_WRONG_TITLE")]
    [InlineData("refuse 100", "FORCE_UPDATE_TITLE")]
    [InlineData("refuse 102", "GAME_BLOCKED_FOR_GUESTS_TITLE")]
    [InlineData("refuse 106", "SERVER_BUSY_TITLE")]
    [InlineData("maintenance 10", "MAINTENANCE_MODE_TITLE")]
    public void A_refusal_says_why_and_leads_back_to_the_choice(string serverSwitch, string title)
    {
        world.Server.Operator.Run(serverSwitch);

        Player.Presses("LOGIN.GUEST").WaitsToRead(title).Presses("Ok");
        world.Server.Operator.EndMaintenance();

        Player.Presses("LOGIN.GUEST").WaitsFor(Menus.MainLobby);
    }

    [Theory]
    [InlineData("192.168.1.5")]
    [InlineData("127.0.0.1")]
    public void Whoever_cannot_reach_a_server_reads_which_address_does_not_answer(string address)
    {
        void Join() => Configuration.UseServer(address, 9933, $"http://{address}:8090/");
        using var world = new World(client: new() { Prepare = Join }) { IsWebDown = true };

        world.Player.Presses("LOGIN.GUEST").WaitsToRead("NO_INTERNET_CONNECTION_TITLE").WaitsToRead($"{address}:8090");
    }

    [Fact]
    public void Whoever_reaches_only_the_web_pages_of_a_server_reads_which_address_does_not_answer()
    {
        static void Join() => Configuration.UseServer("127.0.0.1", 9934, "http://127.0.0.1:8090/");
        using var world = new World(client: new() { Prepare = Join });
        world.Network.IsDown = true;

        world.Player.Presses("LOGIN.GUEST").WaitsToRead("SOMETHING_WENT_WRONG_TITLE").WaitsToRead("127.0.0.1:9934");
    }

    [Theory]
    [InlineData(Key.Enter)]
    [InlineData(Key.Escape)]
    public void Neither_Enter_nor_a_second_Escape_ends_the_game(Key key)
    {
        Player.InLobby().Hits(Key.Escape).WaitsToRead("APPLICATION_EXIT_MESSAGE").Waits(0.5).Hits(key).Waits(0.5);

        Assert.False(Player.Engine.IsQuitting);
        Assert.True(Player.IsInLobby);
    }

    [Fact]
    public void Escape_asks_before_the_game_ends()
    {
        Player.Hits(Key.Escape).Presses("Cancel");
        Assert.False(Player.Engine.IsQuitting);

        Player.Hits(Key.Escape).Presses("Ok");
        Assert.True(Player.Engine.IsQuitting);
    }

    [Fact]
    public void Whoever_is_asked_whether_to_quit_can_still_answer_when_the_sign_in_ends()
    {
        Player.Presses("LOGIN.GUEST").Hits(Key.Escape).WaitsFor(Menus.MainLobby).Presses("InfoBox/Ok");

        Assert.True(Player.Engine.IsQuitting);
    }

    [Fact]
    public void A_refusal_is_told_also_to_a_player_who_is_being_asked_whether_to_quit()
    {
        world.Server.Operator.Run("refuse 4");

        Player.Presses("LOGIN.GUEST").Hits(Key.Escape).WaitsToRead("USER_IS_BANNED_TITLE");
    }

    [Fact]
    public void Each_short_connection_loss_is_recovered_without_a_prompt()
    {
        for (var losses = 0; losses < 2; losses++)
        {
            CutConnection();
            Player.Hits(Key.Escape).Waits(7);
            world.IsWebDown = false;

            world.Until(() => !Player.Sees(Menus.Reconnect), most: 5);
            Assert.True(Player.IsSignedIn);
            Assert.Null(Player.Dialog);
            world.Wait(120, frame: 1);
        }
    }

    [Theory]
    [InlineData("TeamView-remove", "InfoBox/Ok")]
    [InlineData("FootballBets-confirm", "ARE_YOU_SURE.YES")]
    [InlineData("MiniProfile-bot", "ToastAction")]
    public void Nothing_is_asked_while_no_answer_could_reach_the_server(string scene, string answer)
    {
        using var asked = Scene.Named(scene).Open(new());
        Assert.True(asked.Player.CanPress(answer));

        asked.Network.Links[0].Drop();

        Assert.False(asked.Player.WaitsFor(Menus.Reconnect).Waits(1).CanPress(answer));
    }

    [Fact]
    public void Four_tries_are_silent_four_more_are_asked_for_and_then_the_login_screen_shows_the_error()
    {
        CutConnection();
        for (var tries = 4; tries < 8; tries++)
        {
            Player.WaitsFor(Menus.InfoBox).Waits(5);
            Assert.Equal(tries, FailedTries);
            Player.Presses("Ok");
        }

        Player.WaitsFor(Menus.Login).WaitsToRead("NO_INTERNET_CONNECTION_TITLE");
        Assert.Equal(8, FailedTries);
    }

    [Fact]
    public void A_question_that_nobody_answers_ends_at_the_login_screen()
    {
        CutConnection();
        Player.WaitsFor(Menus.InfoBox).WaitsFor(Menus.Login, most: 120).WaitsToRead("NO_INTERNET_CONNECTION_TITLE");
        Assert.False(Player.Sees(Menus.Reconnect));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_ends_at_the_login_screen_hears_no_more_of_the_friends(bool givesUp)
    {
        Player.InLobby();
        if (givesUp)
        {
            CutConnection();
            Player.WaitsFor(Menus.InfoBox); // no news while a question is open
        }
        Player.Do(() =>
        {
            InGameNotification.Tell("SOCIALIZING.BUDDY_UPDATE");
            InGameNotification.AddNotification(
                new("A friend has written", "", NotificationIconType.Regular) { Priority = InGameNotification.News });
        });
        if (!givesUp) world.Server.Operator.Run("maintenance 10");
        Player.WaitsFor(Menus.InfoBox).Presses(givesUp ? "Cancel" : "Ok").WaitsFor(Menus.Login);

        for (var second = 0; second < 8; second++) Assert.False(Player.Waits(1).Reads("A friend has written"));
    }

    [Theory]
    [InlineData(0.15)]
    [InlineData(1)]
    public void The_way_back_to_a_table_does_not_show_the_lobby_on_a_slow_line(double delay)
    {
        Player.JoinsTable(GAME_TYPES.SOLO);
        world.Network.Delay = delay;
        world.Network.Links[0].Drop();
        Player.WaitsFor(Menus.Reconnect).FrameEnded += (_, _) => Assert.False(Player.Reads("LOBBY.PLAY_NOW"));

        world.Until(() => Player.IsSignedIn && Player.IsAtTable);
        Player.Waits(1);
    }

    [Fact]
    public void The_lobby_comes_at_once_also_under_a_dialog_when_the_way_back_to_a_table_is_refused()
    {
        var room = Player.JoinsTable(GAME_TYPES.SOLO).OnServer.Room!;
        world.Network.Links[0].Drop();
        world.Until(() => Player.Sees(Menus.MainLobby));
        room.Close();

        Player.WaitsFor(Menus.Loading).Do(() => MenuManager.ShowInfoBox(InfoBox.Say("APPLICATION_EXIT_MESSAGE_TITLE", "APPLICATION_EXIT_MESSAGE")));
        Player.WaitsForToast("CHALLENGE_GAME_ALREADY_STARTED").Waits(0.3);

        Assert.True(Player.Reads("LOBBY.PLAY_NOW"));
    }

    [Fact]
    public void Maintenance_ends_the_tries_at_once()
    {
        CutConnection();
        world.IsWebDown = false;
        world.Server.Operator.Run("maintenance 10");

        Player.WaitsFor(Menus.Login, most: 5).WaitsToRead("MAINTENANCE_MODE_TITLE");
    }
}
