/*
 * Follows requests from the client to the server, or to the place where they end before it. Most
 * tests send a made-up command through Send; the server logs it as unknown, Note picks it out of
 * the log line, and the test compares the list of arrivals. Moves and the sign of life don't show
 * up in that log, so their tests listen on the client instead. The tests drive the world by hand,
 * so its clock moves just as far as they tell it to.
 */
using Tarvo.Game.Server.Bus;
using Tarvo.Game.Server.Connection;
using Tarvo.Game.Server.Requests;
using Tarvo.Game.Shell;
using Tarvo.Game.SignIn;
using Tarvo.Game.Tables.Messages;

namespace Tarvo.Tests.Game.Server;

/// <summary>Which requests reach the server, and when. The server notes each command that it doesn't know.</summary>
public sealed class RequestTests : IDisposable
{
    readonly World world;
    readonly List<string> arrived = [];
    TestPlayer Player => world.Player;

    /// <summary>Far from midnight: a new day has the client ask for something by itself.</summary>
    public RequestTests() => world = new(options: new() { Log = Note }, start: World.Noon);

    public void Dispose() => world.Dispose();

    void Note(string line)
    {
        // The pattern fits a line with exactly two quotation marks: one that quotes "play" splits
        // into three pieces, and the middle one is noted. Lines with fewer or more marks are
        // passed over.
        if (line.Split('"') is [_, var command, _]) arrived.Add(command);
    }

    void Send(string command, float interval = 0, bool canWait = false)
    {
        // Each call moves the clock on by 0.1 seconds, which the test of the send interval counts
        // on.
        Player.Do(() => new Question(command, interval, canWait).Send());
        world.Step(0.1);
        world.Step(0);
    }

    [Fact]
    public void A_request_that_can_wait_is_sent_once_after_the_next_sign_in()
    {
        // Both are sent before there is a connection, and the one marked as able to wait is kept.
        Send("can wait", canWait: true);
        Send("can't wait");
        Player.SignIn();
        // The second sign-in shows that the kept request was removed once it had gone out.
        world.Network.Links[0].Drop();
        world.Until(() => !Player.IsSignedIn);
        Player.SignIn();
        world.Step();

        Assert.Equal(["can wait"], arrived);
    }

    [Fact]
    public void A_request_that_can_wait_outlives_a_sign_in_that_breaks()
    {
        world.Network.Delay = 0.2;
        Player.Do(() => LoginHelper.Instance.LoginToGame(LOGIN_TYPES.GUEST));
        // Here the lobby is connected but the sign-in isn't finished. The delay makes this gap
        // wide enough to send a request into it.
        world.Until(() => Player.Ask(() => ConnectionManager.IsConnectedLobby));
        Send("can wait", canWait: true);
        world.Network.Links[0].Drop();
        world.Until(() => !Player.Ask(() => LoginHelper.Instance.IsLoginInProgress));
        Player.SignIn();
        world.Wait(1);

        Assert.Equal(["can wait"], arrived);
    }

    [Fact]
    public void A_request_that_comes_too_soon_after_the_same_one_is_dropped()
    {
        Player.SignIn();
        // The calls fall at about 0, 0.1, 0.2 and 0.3 seconds. The second "play" is inside the
        // 0.25 and is dropped; "other" has an interval of its own; the last "play" is 0.3 after
        // the first. It would be too early if the dropped one had started the interval anew.
        Send("play", interval: 0.25f);
        Send("play", interval: 0.25f);
        Send("other", interval: 0.25f);
        Send("play", interval: 0.25f);

        Assert.Equal(["play", "other", "play"], arrived);
    }

    [Fact]
    public void A_move_without_a_table_goes_nowhere_and_an_offline_one_to_the_computer()
    {
        Player.SignIn();
        List<string> taken = [];
        Player.Do(() =>
        {
            new PlayCardRequest(3).Send();
            GameManager.GameStatus = GAME_STATUSES.OFFLINE;
            // The taker gets the move in place of the server once the game is offline.
            MoveRouter.Instance.MoveTaker = move => taken.Add(move.CMD);
            new PlayCardRequest(3).Send();
        });

        Assert.Equal(["playcard"], taken);
    }

    [Fact]
    public void A_player_who_is_there_but_asks_nothing_keeps_the_connection_alive()
    {
        Player.InSettings().Waits(30.5); // the lobby under them asks for the number of players until then
        var sent = 0;
        Player.Do(() => new Echo<EmptyRequest>("empty").AddListener(_ => sent++));
        // The limit lies between 59 and 61 seconds without a request. The touch at 59 sends
        // nothing and doesn't put off the next one; at 61 the first touch sends "empty", and the
        // second finds the connection fresh again.
        world.Wait(59);
        Touch();
        Assert.Equal(0, sent);

        world.Wait(2);
        Touch();
        Touch();
        Assert.Equal(1, sent);

        // Press and release need a frame each to be seen. The frames last 0 seconds, so touching
        // doesn't move the clock.
        void Touch()
        {
            Player.Engine.Pointer.Press(1, 1);
            Player.Engine.Step(0);
            Player.Engine.Pointer.Release();
            Player.Engine.Step(0);
        }
    }

    sealed class Question(string cmd, float interval, bool canWait) : AbstractSFSZoneRequest(cmd)
    {
        public override float SendInterval => interval;
        public override bool IsCacheable => canWait;
    }
}
