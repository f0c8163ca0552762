/*
 * Drives an SFSClient over a network in memory, with the test itself speaking as the server
 * through Say and Join. What is said waits until ProcessEvents, which changes the client's state
 * and raises the events in the order of arrival. The constructor listens to the event types and
 * records what comes in one list, so a test can compare the whole sequence. Most tests begin with
 * SignIn, which connects, logs in as user 7 and empties that list.
 */
using Tarvo.Protocol;

namespace Tarvo.Tests.Protocol;

/// <summary>The client against a server that says exactly what each test wants.</summary>
public class SFSClientTests
{
    readonly MemoryNetwork network;
    readonly SFSClient client;
    readonly List<SFSEvent> events = [];
    MessageStream server = null!;

    public SFSClientTests()
    {
        // Each dial replaces the server's stream, so Say speaks to the client that connected last.
        network = new MemoryNetwork(transport => server = new MessageStream(transport), new Random(1));
        client = new SFSClient(dial: network.Dial);
        // Reads the names of the events from the public fields of SFSEventType, so that an event
        // type added there is recorded without a change here.
        foreach (var type in typeof(SFSEventType).GetFields()) client.AddListener((string)type.GetValue(null), events.Add);
    }

    string Types => string.Join(' ', events.Select(e => e.Type));

    void Say(WireAction action, SFSObject parameters) => server.Send(WireTarget.Platform, action, parameters);

    void Connect()
    {
        // Has to come before Say, because dialling is what creates the server's stream.
        client.Connect("game", 9933);
        Say(WireAction.Handshake, new SFSObject().PutText("tk", "token").PutInt("ct", 1000).PutInt("ms", 500_000));
        client.ProcessEvents();
    }

    void SignIn()
    {
        Connect();
        Say(WireAction.Login, new SFSObject().PutInt("id", 7).PutText("un", "1001"));
        client.ProcessEvents();
        // Leaves out the events of connecting and logging in, so that Types shows only what a test
        // causes itself.
        events.Clear();
    }

    static SFSArray RoomRecord(int id) => Records.Write(new SFSRoom(id, $"table {id}", "g1", isGame: true, maxUsers: 4));

    void Join(int room, params (int Id, int Seat)[] users)
    {
        // This room is never sent. It only holds the seats, which Records.Write needs to describe
        // a user in a room, while the message carries RoomRecord. A seat of -1 makes a spectator.
        var record = new SFSRoom(room, "", "", true, 4);
        var all = new SFSArray();
        foreach (var (id, seat) in users)
        {
            var user = new SFSUser(id, $"{id}");
            record.Enter(user, seat);
            all.AddArray(Records.Write(user, record));
        }
        Say(WireAction.JoinRoom, new SFSObject().PutArray("r", RoomRecord(room)).PutArray("ul", all));
    }

    [Fact]
    public void The_state_changes_with_its_event_and_not_before()
    {
        SignIn();
        Join(3, (7, 2), (8, -1));
        server.Send(WireTarget.Extension, WireAction.Extension, new SFSObject().PutText("c", "finishgame"));
        server.Transport.Close();
        // All messages and even the close have been sent, but nothing may show before
        // ProcessEvents.
        Assert.Null(client.LastJoinedRoom);
        var seen = new List<string>();
        client.AddListener(SFSEventType.ExtensionResponse, e =>
            seen.Add($"{e["cmd"]} connected={client.IsConnected} room={client.LastJoinedRoom?.Id}"));

        client.ProcessEvents();

        Assert.Equal("roomJoin extensionResponse connectionLost", Types);
        // The listener runs between the join and the loss. It must see the room already there and
        // the connection still up, although the server has closed it long ago.
        Assert.Equal(["finishgame connected=True room=3"], seen);
        Assert.False(client.IsConnected);
    }

    [Theory]
    [InlineData("idle", "idle")]
    [InlineData("kick", "kick")]
    [InlineData("ban", "ban")]
    [InlineData("close", "unknown")]
    [InlineData("drop", "unknown")]
    [InlineData("cut", "unknown")]
    [InlineData("rubbish", "unknown")]
    [InlineData("disconnect", "manual")]
    public void A_loss_tells_its_reason_once(string how, string reason)
    {
        SignIn();
        switch (how)
        {
            case "idle": network.Links[0].Close(WireDisconnect.Idle); break;
            case "kick": network.Links[0].Close(WireDisconnect.Kick); break;
            case "ban": network.Links[0].Close(WireDisconnect.Ban); break;
            case "close": server.Transport.Close(); break;
            case "drop": network.Links[0].Drop(); break;
            case "cut":
                network.Links[0].Cut();
                Say(WireAction.Ping, new SFSObject());
                break;
            // The first byte lacks the bit of a binary packet, so the client ends the connection
            // itself.
            case "rubbish": server.Transport.Send([1, 2, 3, 4]); break;
            case "disconnect":
                client.Disconnect();
                // The second call, like the second ProcessEvents below, would reveal a loss that
                // is told twice.
                client.Disconnect();
                break;
        }
        client.ProcessEvents();
        client.ProcessEvents();

        Assert.Equal("connectionLost", Types);
        Assert.Equal(reason, events[0]["reason"]);
    }

    [Fact]
    public void A_connect_that_fails_is_no_loss_and_one_given_up_is_silent()
    {
        // The dial fails, so there is no connection to lose: the only event is "connection" with
        // success false.
        network.IsDown = true;
        client.Connect("game", 9933);
        client.ProcessEvents();
        Assert.Equal("connection", Types);
        Assert.Equal(false, events[0]["success"]);

        network.IsDown = false;
        var other = new SFSClient(dial: network.Dial);
        other.AddListener(SFSEventType.ConnectionLost, _ => Assert.Fail("It never was connected"));
        other.Connect("game", 9933);
        // Given up before ProcessEvents had a chance to tell of the connection, so there must be
        // no loss to report either.
        other.Disconnect();
        other.ProcessEvents();
        Assert.False(other.IsConnecting);
    }

    /// <summary>
    /// The server sends two parameters in each case. The second template leaves one out, and the
    /// third asks for {2}, which doesn't exist and becomes empty, where string.Format would throw.
    /// </summary>
    [Theory]
    [InlineData(4, "{0}|{1}", "3600000|cheating")]
    [InlineData(28, "{0}", "3600000")]
    [InlineData(5, "{0}|{2}", "3600000|")]
    public void An_errors_parameters_fill_its_template(short code, string template, string message)
    {
        Connect();
        client.SetErrorTemplate(code, template);

        Say(WireAction.Login, new SFSObject().PutShort("ec", code).PutTexts("ep", ["3600000", "cheating"]));
        client.ProcessEvents();

        // The last event is taken, since Connect, unlike SignIn, leaves its own events in the
        // list.
        Assert.Equal(SFSEventType.LoginError, events[^1].Type);
        Assert.Equal(code, events[^1]["errorCode"]);
        Assert.Equal(message, events[^1]["errorMessage"]);
    }

    [Fact]
    public void The_last_joined_room_is_the_newest_one_still_entered()
    {
        SignIn();
        Join(3, (7, 1));
        Join(4, (7, 2), (8, 1));
        client.ProcessEvents();
        Assert.Equal(4, client.LastJoinedRoom.Id);
        // User 7 sits at 1 in room 3 and at 2 in room 4. PlayerId gives the seat in the room
        // joined last.
        Assert.Equal(2, client.MySelf.PlayerId);

        Say(WireAction.UserLeavesRoom, new SFSObject().PutInt("r", 4).PutInt("u", 7));
        client.ProcessEvents();
        Assert.Equal(3, client.LastJoinedRoom.Id);

        // Room 3 vanishes without a message that user 7 leaves it, and the client still has to
        // forget it.
        Say(WireAction.RoomRemoved, new SFSObject().PutInt("r", 3));
        client.ProcessEvents();
        Assert.Null(client.LastJoinedRoom);
    }

    [Fact]
    public void A_room_that_is_entered_again_has_only_those_who_are_there_now()
    {
        SignIn();
        Join(3, (7, 1), (8, 2));
        // User 7 is the client itself, so nobody tells it any more who comes and goes. User 8 from
        // the first visit must not be left over when the second list lacks him.
        Say(WireAction.UserLeavesRoom, new SFSObject().PutInt("r", 3).PutInt("u", 7));
        Join(3, (7, 1));
        client.ProcessEvents();

        Assert.Equal([7], client.LastJoinedRoom.Users.Select(user => user.Id));
    }

    [Fact]
    public void Users_keep_their_object_their_seat_and_their_variables()
    {
        SignIn();
        Join(3, (7, 1), (8, -1));
        client.ProcessEvents();
        // This reference is kept through all changes below. The assertions read it and not a fresh
        // lookup, which shows that the client alters the object and doesn't replace it.
        var other = client.LastJoinedRoom.Users[1];
        Assert.True(other.IsSpectator);

        Say(WireAction.SpectatorToPlayer, new SFSObject().PutInt("u", 8).PutInt("r", 3).PutShort("p", 2));
        Change(new SFSVariable("coin", 5e9), new SFSVariable("level", 3));
        // A variable without a value takes the old one away, and the event still names it as
        // changed, while "coin" stays.
        Change(SFSVariable.None("level"));
        client.ProcessEvents();

        Assert.Equal((2, 2, false), (other.PlayerId, other.SeatIn(client.LastJoinedRoom), other.IsSpectator));
        Assert.Equal(5e9, other.Variable("coin").Value.AsDouble);
        Assert.False(other.Has("level"));
        Assert.Equal(["level"], events[^1].Get<List<string>>("changedVars"));

        void Change(params SFSVariable[] variables) =>
            Say(WireAction.UserVariables, new SFSObject().PutInt("u", 8).PutArray("vl", Records.WriteVariables(variables)));
    }

    [Fact]
    public void Who_comes_again_brings_new_variables_and_who_signs_out_leaves_every_room()
    {
        SignIn();
        Join(3, (7, 1), (8, 2));
        Join(4, (7, 1));
        // Gives user 8 a variable that his later record lacks, to show that the record replaces
        // his variables and isn't merged into them.
        Say(WireAction.UserVariables, new SFSObject().PutInt("u", 8).PutArray("vl", Records.WriteVariables([new SFSVariable("team", 3)])));
        client.ProcessEvents();
        var (room, again) = (new SFSRoom(3, "", "", true, 4), new SFSUser(8, "8"));
        again.Set(new SFSVariable("coin", 6e9));
        room.Enter(again, 2);

        // Leaving room 4 makes room 3 the last joined one again, which the checks below rely on.
        Say(WireAction.UserLeavesRoom, new SFSObject().PutInt("r", 4).PutInt("u", 7));
        Say(WireAction.UserEntersRoom, new SFSObject().PutInt("r", 3).PutArray("u", Records.Write(again, room)));
        client.ProcessEvents();
        Assert.Equal(6e9, client.LastJoinedRoom.Users[1].Variable("coin").Value.AsDouble);
        Assert.False(client.LastJoinedRoom.Users[1].Has("team")); // left meanwhile

        // The message names no room, so the client has to take the user out of the rooms by
        // itself.
        Say(WireAction.UserGone, new SFSObject().PutInt("u", 8));
        client.ProcessEvents();
        Assert.Equal([7], client.LastJoinedRoom.Users.Select(user => user.Id));
    }

    [Fact]
    public void An_offline_buddy_keeps_only_its_offline_variables()
    {
        SignIn();
        var buddy = new SFSBuddy(9, "1002", isOnline: true);
        // The $ marks a variable that outlasts the buddy's going offline; "gameRoomId" has none
        // and must vanish.
        buddy.Set(new SFSVariable("$name", "Ada"));
        buddy.Set(new SFSVariable("gameRoomId", 5));
        Say(WireAction.BuddyList, new SFSObject().PutArray("bl", new SFSArray().AddArray(Records.Write(buddy))));
        Say(WireAction.BuddyOnline, new SFSObject().PutText("bn", "1002").PutInt("bi", -1).PutByte("o", 0));
        client.ProcessEvents();

        var known = Assert.Single(client.BuddyManager.BuddyList);
        Assert.Equal("buddyListInit buddyOnlineStateChange", Types);
        Assert.Equal((false, true, false), (known.IsOnline, known.Has("$name"), known.Has("gameRoomId")));
    }

    [Fact]
    public void A_message_that_makes_no_sense_costs_only_itself()
    {
        SignIn();
        var log = new List<object>();
        client.AddLogListener(e => log.Add(e["message"]));
        Say(WireAction.JoinRoom, new SFSObject());
        Say(WireAction.JoinRoom, new SFSObject().PutArray("r", new SFSArray().AddText("no room")));
        Say(WireAction.UserVariables, new SFSObject().PutInt("u", 99));
        Say(WireAction.UserVariables, new SFSObject().PutInt("u", 7).PutInt("vl", 1));
        Say(WireAction.RoomVariables, new SFSObject().PutText("r", "3"));
        Say((WireAction)777, new SFSObject());
        // A sound message at the end proves that the connection and the order of messages have
        // survived the others.
        Join(3, (7, 1));
        client.ProcessEvents();

        Assert.Equal("roomJoin", Types);
        // Six odd messages make five entries in all, so not each of them is logged.
        Assert.Equal(5, log.Count);
    }

    [Fact]
    public void The_log_never_shows_what_opens_an_account()
    {
        var log = new List<string>();
        using var talkative = new SFSClient(debug: true, dial: network.Dial);
        talkative.AddLogListener(e => log.Add((string)e["message"]));
        talkative.Connect("game", 9933);
        // Goes to the new client, as its dial has replaced the server's stream.
        Say(WireAction.Handshake, new SFSObject().PutText("tk", "secret"));
        talkative.ProcessEvents();
        var parameters = new SFSObject().PutText("fbAccessToken", "secret")
            .PutText("deviceUniqueId", "secret").PutText("language", "turkish");

        talkative.Send(new SFSRequest.Login("secret", "secret", "local", parameters));
        talkative.Send(new SFSRequest.Extension("link_account", parameters));

        // The harmless parameter has to appear, or an empty log would pass the next check as well.
        Assert.Contains(log, line => line.Contains("turkish"));
        // The word stood in the handshake's token, in both login fields and in two parameters that
        // were sent twice, so one place that prints it is enough to fail.
        Assert.DoesNotContain(log, line => line.Contains("secret"));
    }
}
