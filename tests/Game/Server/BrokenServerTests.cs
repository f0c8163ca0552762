/*
 * Runs the client against a working local server while a filter on the connection changes, drops
 * or answers messages. Lies alters what one command or platform action brings to the client;
 * Between filters both directions and underlies it. The tests then press buttons as a player would
 * and check that the game stays usable: it gives a reason, asks again, or lets the player repeat
 * the press. GoesTo must run before the press in the tests with many buttons, as it brings the
 * player to the screen where the button is.
 */
using Tarvo.Game.Chat.Bubbles;
using Tarvo.Game.Server.Connection;
using Tarvo.Game.Shell;
using Tarvo.LocalServer.Social;
using Tarvo.LocalServer.Teams;
using Tarvo.Protocol;

namespace Tarvo.Tests.Game.Server;

/// <summary>What a server says that is broken or means harm costs at most that message, and never the game.</summary>
public sealed class BrokenServerTests
{
    [Fact]
    public void A_countdown_without_end_does_not_keep_the_lobby_closed()
    {
        // The largest long stands for a countdown that arithmetic on dates or durations could
        // easily overflow.
        using var world = Lies(ServerZoneCmds.SET_GAME_SETTINGS,
            o => o.PutObject("specialLeaderBoard", new SFSObject().PutLong("specialLeaderBoardTTL", long.MaxValue)));

        world.Player.InLobby();
    }

    [Fact]
    public void A_lobby_that_can_not_be_shown_leads_back_to_the_login_screen_with_a_reason()
    {
        // Returning null keeps the message back, so the settings never reach the client.
        using var world = Lies(ServerZoneCmds.SET_GAME_SETTINGS, _ => null);

        world.Player.SignIn();
        world.Wait(1);

        Assert.True(world.Player.Sees(Menus.Login));
        Assert.NotNull(world.Player.Dialog);
        WorldTest.AssertLogged(world.Player, "hasn't signed in");
    }

    [Fact]
    public void A_broken_handshake_ends_the_sign_in()
    {
        // The connection itself works; only the content of the handshake is spoiled, so the
        // sign-in has to end by its time limit.
        using var world = Lies(nameof(WireAction.Handshake), o => o.PutInt("tk", 1));

        world.Player.SignIn();

        Assert.EndsWith("TIMEOUT", world.Player.Story);
    }

    [Fact]
    public void A_server_that_tells_the_friends_only_when_asked_is_asked()
    {
        var times = 0;
        // Only the first list is dropped. The friends can be initialized only if a further list
        // comes, which the client has to ask for.
        using var world = Lies(nameof(WireAction.BuddyList), o => times++ == 0 ? null : o);

        world.Player.InLobby().Waits(0.5);

        Assert.True(world.Player.Ask(() => GameManager.Account!.IsBuddiesInitialized));
    }

    [Fact]
    public void Lines_of_the_global_chat_all_appear_although_they_have_no_number_and_no_date_and_one_was_reported()
    {
        using var world = Lies(ServerZoneCmds.INFORMER_RESPONSE, o =>
        {
            // With number and date set to 0, every line looks alike to code that tells lines apart
            // by them.
            foreach (var line in o.Array("p")!.Objects) line.PutInt("x", 0).PutLong("d", 0);
            return o;
        });
        var (player, chat) = (world.Player.InLobby(), world.Server.Get<GlobalChat>());
        chat.Say(player.Computer(0), "one");
        // The first line is reported before the others come, so hiding it must not hide lines that
        // share its number 0.
        player.Presses("Chat").WaitsToRead("one").Presses("ReportLine").Presses("Ok");

        // The same player says the same words twice, and both must show: neither the number nor
        // the text may serve to drop duplicates.
        chat.Say(player.Computer(1), "two");
        chat.Say(player.Computer(1), "two");

        Assert.Equal(2, player.Waits(1).All<MessageItem>().Count(row => row.MessageText == "two"));
        // A date of 0 counted from the Unix epoch would be shown as a day in 1970.
        Assert.DoesNotContain(player.Texts, text => text.Contains("1970"));
    }

    [Fact]
    public void Without_the_answer_to_a_purchase_the_player_can_buy_again()
    {
        using var world = Lies(ServerZoneCmds.EXCHANGE_PRODUCT, _ => null);
        var player = world.Player.InLobby().OpensStore().Presses("STORE.FEATURES").Presses("STORE.FEATURES.WHO_VIEW").Presses("Duration0");
        // Read after a long wait, so that the unanswered first purchase is settled before the
        // balance serves as the base for the comparisons.
        var money = player.Waits(30).Wealth.Money;
        Assert.Equal(money, player.Presses("WHO_VIEW/Duration0").Wealth.Money);

        player.Waits(6).Presses("WHO_VIEW/Duration0").Waits(0.2);

        Assert.True(player.Wealth.Money < money);
    }

    [Fact]
    public void A_table_that_does_not_open_is_not_waited_for_in_silence()
    {
        // The request reaches the server, but its answer is dropped. The second press works only
        // if the button is back within reach after the toast.
        using var world = Lies(nameof(WireAction.JoinRoom), _ => null);

        world.Player.InLobby().Presses("BIDDING/Play").WaitsForToast("SOMETHING_WENT_WRONG").Presses("BIDDING/Play");
    }

    [Theory]
    [InlineData(ServerZoneCmds.TEAM_JOIN_REQUEST, "TEAM_LIST.QUICK_JOIN")]
    [InlineData(ServerZoneCmds.TEAM_CREATE_REQUEST, "CreateTeam")]
    [InlineData(ServerZoneCmds.TEAM_CREATE_AID_REQUEST, "AskChips")]
    [InlineData(ServerZoneCmds.TEAM_SEND_AID_REQUEST, "TEAM.CHAT.HELP_EARN")]
    [InlineData(ServerZoneCmds.TEAM_JOIN_RESULT_REQUEST, "Accept")]
    [InlineData(ServerZoneCmds.GENERIC_REDEEM_CODE, "CASH_OUT.BTN")]
    [InlineData(ServerZoneCmds.GET_SLOT_MACHINE_CONFIG, "SLOT_MACHINE", "RETRY")]
    [InlineData(ServerZoneCmds.RUN_FORTUNE_WHEEL, "FortuneWheel/Spin")]
    [InlineData(ServerZoneCmds.RUN_FORTUNE_WHEEL_IAP, "Spin")]
    public void What_the_server_does_not_answer_can_be_asked_for_again(string command, string button, string? again = null)
    {
        var times = 0;
        // Requests are counted and swallowed on their way to the server, so no answer can come;
        // everything else passes in both directions.
        using var world = Between(message => message, message =>
        {
            if (message.Parameters.Text("c") != command) return message;
            times++;
            return null;
        });
        var player = world.Player.InLobby();
        GoesTo(button, player);

        // The wait gives the client time to give up on the answer. Where the screen then offers
        // another button, again names it: SLOT_MACHINE is pressed first and RETRY second.
        player.Presses(button).Waits(15).Presses(again ?? button).Waits(0.5);

        // Exactly two: fewer means that the second press was blocked, more that the client sent a
        // request by itself.
        Assert.Equal(2, times);
    }

    [Theory]
    [InlineData(ServerZoneCmds.TEAM_JOIN_REQUEST, ServerZoneCmds.TEAM_JOIN_RESPONSE, "TEAM_LIST.QUICK_JOIN")]
    [InlineData(ServerZoneCmds.TEAM_CREATE_REQUEST, ServerZoneCmds.TEAM_CREATE_RESPONSE, "CreateTeam")]
    [InlineData(ServerZoneCmds.TEAM_CREATE_AID_REQUEST, ServerZoneCmds.TEAM_CREATE_AID_RESPONSE, "AskChips")]
    [InlineData(ServerZoneCmds.TEAM_SEND_AID_REQUEST, ServerZoneCmds.TEAM_SEND_AID_RESPONSE, "TEAM.CHAT.HELP_EARN")]
    [InlineData(ServerZoneCmds.TEAM_JOIN_RESULT_REQUEST, ServerZoneCmds.TEAM_JOIN_RESULT_RESPONSE, "Accept")]
    [InlineData(ServerZoneCmds.QUICK_PLAY, nameof(WireAction.JoinRoom), "BIDDING/Play", "SOMETHING_WENT_WRONG")]
    public void A_refusal_for_a_reason_that_only_a_newer_server_knows_is_told_in_words_and_the_player_can_try_again(
        string request, string answer, string button, string text = "TEAM.NOTIFICATIONS.JOIN_TEAM_RESULT.FAIL")
    {
        const int unknown = 42;
        var times = 0;
        // The refusal needs the player's server side, which is at hand only after the lobby is
        // reached, while the filter must exist before the connection. The filter therefore
        // captures the variable, which has to be set before the button is pressed.
        Action<int> refuse = null!;
        using var world = Between(message => message, message =>
        {
            if (message.Parameters.Text("c") != request) return message;
            times++;
            // The real server never sees the request; the filter has the refusal sent in its
            // place. The number read here goes back as "i" in the answer, except for JoinRoom,
            // which ignores it.
            refuse(message.Parameters.Object("p")!.Int("p"));
            return null;
        });
        var player = world.Player.InLobby();
        var self = player.OnServer;
        // A refused room carries its code as a short under "ec"; the commands carry theirs as an
        // int under "r". Both use 42.
        refuse = answer == nameof(WireAction.JoinRoom)
            ? _ => self.Send(WireAction.JoinRoom, new SFSObject().PutShort("ec", unknown))
            : id => self.Send(answer, new SFSObject().PutInt("r", unknown).PutInt("i", id));
        GoesTo(button, player);

        player.Presses(button).WaitsForToast(text).Waits(1).Presses(button).Waits(0.5);

        Assert.Equal(2, times);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_team_can_be_founded_or_joined_also_while_the_list_of_teams_does_not_come(bool isFounder)
    {
        // The list stays away for the whole test, so founding and joining must not wait for it.
        using var world = Lies(ServerZoneCmds.TEAM_LIST_RESPONSE, _ => null);

        Assert.NotNull((isFounder ? world.Player.FoundsTeam() : world.Player.JoinsAnyTeam()).Team);
    }

    /// <summary>From the lobby to where the button is.</summary>
    static void GoesTo(string button, TestPlayer player)
    {
        var server = player.World.Server;
        if (button == "TEAM_LIST.QUICK_JOIN") player.OpensTeams();
        if (button == "CreateTeam") player.OpensTeams().Presses("TEAM_LIST.CREATE").Presses("CREATE_TEAM.NAME").Types("Aces");
        if (button == "AskChips") player.JoinsAnyTeam().Presses("TEAM.TEAM_VIEW.CHAT");
        if (button == "TEAM.CHAT.HELP_EARN")
        {
            player.JoinsAnyTeam().Presses("TEAM.TEAM_VIEW.CHAT");
            // Help can be given only to somebody who asks, so the first team mate asks for chips
            // on the server.
            server.Get<TeamChat>().Ask(server.Get<TeamRegister>().MatesOf(player.OnServer).First());
        }
        if (button == "Accept") player.FoundsTeam().WaitsForTeamCompany().Presses("TEAM.TEAM_VIEW.REQUESTS");
        if (button == "CASH_OUT.BTN") player.OpensRewards().Presses("GROUPED_REWARD.REDEEM").Presses("CASH_OUT.HINT").Types("A").Waits(0.3);
        if (button == "FortuneWheel/Spin") player.Presses("FreeWheel");
        if (button == "Spin") player.Presses("SpecialWheel");
        if (button == "SLOT_MACHINE") player.Has(level: 30).Presses("LOBBY.MINI_GAMES");
    }

    /// <param name="what">A command, or an action of the platform.</param>
    /// <param name="change">Gets the parameters; none to keep the message back.</param>
    static World Lies(string what, Func<SFSObject, SFSObject?> change)
    {
        // Only messages to the client are changed; the client's own requests pass untouched.
        return Between(Change, message => message);

        WireMessage? Change(WireMessage message)
        {
            var o = message.Parameters;
            // Platform messages are known by the name of their action, and the change gets all
            // their parameters. Thus "BuddyList" matches here, while a command such as
            // SET_GAME_SETTINGS is found below by its "c".
            if (message.Target == WireTarget.Platform)
                return $"{message.Action}" != what ? message : change(o) is { } told ? message with { Parameters = told } : null;
            if (o.Text("c") != what) return message;
            // For a command the change sees only the inner "p", and its result is put back there,
            // so "c" and the rest of the envelope stay as they were.
            return change(o.Object("p")!) is { } changed ? message with { Parameters = o.PutObject("p", changed) } : null;
        }
    }

    /// <summary>Each function gets the messages of one direction, and returns none to keep one back.</summary>
    static World Between(Func<WireMessage, WireMessage?> toClient, Func<WireMessage, WireMessage?> toServer) => new(client: new()
    {
        Prepare = () =>
        {
            // The old dial is kept in a local first; read inside the new function, the property
            // would give that function itself and call it without end.
            var dial = ConnectionManager.Instance.Dial!;
            // Wraps whatever is dialled from here on, so connections made after a break are
            // filtered too.
            ConnectionManager.Instance.Dial = (host, port) => new MessageFilter(dial(host, port), toClient, toServer);
        },
    });
}
