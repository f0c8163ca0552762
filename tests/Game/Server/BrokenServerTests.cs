using Tarvo.Game.Server.Connection;
using Tarvo.Game.Shell;
using Tarvo.Protocol;

namespace Tarvo.Tests.Game.Server;

/// <summary>What a server says that is broken or means harm costs at most that message, and never the game.</summary>
public sealed class BrokenServerTests
{
    [Fact]
    public void A_countdown_without_end_does_not_keep_the_lobby_closed()
    {
        using var world = Lies(ServerZoneCmds.SET_GAME_SETTINGS,
            o => o.PutObject("specialLeaderBoard", new SFSObject().PutLong("specialLeaderBoardTTL", long.MaxValue)));

        world.Player.InLobby();
    }

    [Fact]
    public void A_lobby_that_can_not_be_shown_leads_back_to_the_login_screen_with_a_reason()
    {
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
        using var world = Lies(nameof(WireAction.Handshake), o => o.PutInt("tk", 1));

        world.Player.SignIn();

        Assert.EndsWith("TIMEOUT", world.Player.Story);
    }

    [Fact]
    public void A_server_that_tells_the_friends_only_when_asked_is_asked()
    {
        var times = 0;
        using var world = Lies(nameof(WireAction.BuddyList), o => times++ == 0 ? null : o);

        world.Player.InLobby().Waits(0.5);

        Assert.True(world.Player.Ask(() => GameManager.Account!.IsBuddiesInitialized));
    }

    [Fact]
    public void Without_the_answer_to_a_purchase_the_player_can_buy_again()
    {
        using var world = Lies(ServerZoneCmds.EXCHANGE_PRODUCT, _ => null);
        var player = world.Player.InLobby().OpensStore().Presses("STORE.FEATURES").Presses("STORE.FEATURES.WHO_VIEW").Presses("Duration0");
        var money = player.Waits(30).Wealth.Money;
        Assert.Equal(money, player.Presses("WHO_VIEW/Duration0").Wealth.Money);

        player.Waits(6).Presses("WHO_VIEW/Duration0").Waits(0.2);

        Assert.True(player.Wealth.Money < money);
    }

    [Fact]
    public void A_table_that_does_not_open_is_not_waited_for_in_silence()
    {
        using var world = Lies(nameof(WireAction.JoinRoom), _ => null);

        world.Player.InLobby().Presses("BIDDING/Play").WaitsForToast("SOMETHING_WENT_WRONG").Presses("BIDDING/Play");
    }

    /// <param name="what">A command, or an action of the platform.</param>
    /// <param name="change">Gets the parameters; none to keep the message back.</param>
    static World Lies(string what, Func<SFSObject, SFSObject?> change)
    {
        return new(client: new()
        {
            Prepare = () =>
            {
                var dial = ConnectionManager.Instance.Dial!;
                ConnectionManager.Instance.Dial = (host, port) => new Liar(dial(host, port), Change);
            },
        });

        SFSObject? Change(WireMessage message)
        {
            var o = message.Parameters;
            if (message.Target == WireTarget.Platform) return $"{message.Action}" == what ? change(o) : o;
            if (o.Text("c") != what) return o;
            return change(o.Object("p")!) is { } changed ? o.PutObject("p", changed) : null;
        }
    }

    /// <summary>Stands between a client and the server, and changes one kind of message.</summary>
    sealed class Liar : ITransport
    {
        readonly ITransport server, toClient;
        readonly Func<WireMessage, SFSObject?> change;
        readonly MessageStream heard;
        MessageStream said = null!;

        public Liar(ITransport server, Func<WireMessage, SFSObject?> change)
        {
            (this.server, this.change, heard) = (server, change, new(server) { Limit = Wire.LargestLimit });
            toClient = new MemoryNetwork(end => said = new(end) { Limit = Wire.LargestLimit }, new Random(1)).Dial("", 0);
        }

        public TransportState State => server.State;
        public string? Error => server.Error;
        public int Waiting => server.Waiting;

        public void Send(ReadOnlySpan<byte> bytes) => server.Send(bytes);
        public void Close() => server.Close();
        public void Dispose() => server.Dispose();

        public int Receive(Span<byte> buffer)
        {
            while (heard.TryReceive(out var message))
                if (change(message) is { } parameters) said.Send(message.Target, message.Action, parameters);
            return toClient.Receive(buffer);
        }
    }
}
