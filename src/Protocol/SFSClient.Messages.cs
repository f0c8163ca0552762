/*
 * Applies server messages to the rooms, users and buddies that the client knows, and queues the
 * events that tell of it. Handle, in the other part of the class, passes each message to
 * HandleExtension or HandlePlatform, which picks a method by action. Such a method typically
 * checks for an error code, reads the records, changes the state and raises its event last, so
 * that listeners find the new state. Reading may throw: Handle catches the exception, logs it and
 * skips the message, which is why nothing may change before the reading is done.
 */
using System.Diagnostics;

namespace Tarvo.Protocol;

/// <summary>What the server's messages change and which events they raise. A message is read whole before it changes anything.</summary>
partial class SFSClient
{
    /// <summary>
    /// Rooms by id. Know adds them; leaving a room empties it but keeps it here, until it is
    /// removed, its group is unsubscribed or the user logs out.
    /// </summary>
    readonly Dictionary<int, SFSRoom> rooms = [];
    readonly Dictionary<int, SFSUser> users = [];

    void HandleExtension(SFSObject o) =>
        Raise(SFSEventType.ExtensionResponse, ("cmd", o.Text("c") ?? ""), ("params", o.Object("p")));

    /// <summary>
    /// An action without a case changes nothing and raises nothing; TryReadEvents then goes on to
    /// the next message.
    /// </summary>
    void HandlePlatform(WireAction action, SFSObject o)
    {
        switch (action)
        {
            case WireAction.Handshake: HandleHandshake(o); break;
            case WireAction.Login: Login(o); break;
            case WireAction.Logout: Logout(); break;
            case WireAction.JoinRoom: JoinRoom(o); break;
            case WireAction.RoomAdded: Raise(SFSEventType.RoomAdd, ("room", Know(Records.ReadRoom(o.Array("r"))))); break;
            case WireAction.RoomRemoved: RemoveRoom(o); break;
            case WireAction.RoomVariables: RoomVariables(o); break;
            case WireAction.UserVariables: UserVariables(o); break;
            case WireAction.Message: Message(o); break;
            case WireAction.SubscribeGroup: SubscribeGroup(o); break;
            case WireAction.UnsubscribeGroup: UnsubscribeGroup(o); break;
            case WireAction.SpectatorToPlayer: SpectatorToPlayer(o); break;
            case WireAction.UserEntersRoom: UserEntersRoom(o); break;
            case WireAction.UserLeavesRoom: UserLeavesRoom(User(o.Int("u")), Room(o.Int("r"))); break;
            case WireAction.UserGone: UserGone(o); break;
            case WireAction.BuddyList: BuddyList(o); break;
            case WireAction.BuddyAdded: BuddyAdded(o); break;
            case WireAction.BuddyRemoved: BuddyRemoved(o); break;
            case WireAction.BuddyVariables: BuddyVariables(o); break;
            case WireAction.BuddyOnline: BuddyOnline(o); break;
            case WireAction.Disconnected: Disconnected(o); break;
            case WireAction.Ping:
                // Measured up to the handling of the answer, so the time it waited for
                // ProcessEvents is included. Fractions are cut off: 48.9 ms gives 48.
                Raise(SFSEventType.PingPong, ("lagValue", (int)Stopwatch.GetElapsedTime(pinged).TotalMilliseconds));
                break;
        }
    }

    void Login(SFSObject o)
    {
        if (IsError(SFSEventType.LoginError, o)) return;
        // Read before MySelf is set, so that a broken room record leaves no half-finished login.
        var known = ReadRooms(o);
        MySelf = new SFSUser(o.Int("id"), o.Text("un") ?? "", isItMe: true);
        // Stored directly, because records from ReadUser don't carry isItMe. Later records of the
        // own user are merged into this object, which keeps the mark.
        users[MySelf.Id] = MySelf;
        foreach (var room in known) Know(room);
        Raise(SFSEventType.Login, ("success", true), ("data", o.Object("p")));
    }

    void Logout()
    {
        MySelf = null;
        users.Clear();
        rooms.Clear();
        Raise(SFSEventType.Logout);
    }

    void JoinRoom(SFSObject o)
    {
        if (IsError(SFSEventType.RoomJoinError, o)) return;
        var read = Records.ReadRoom(o.Array("r"));
        // ToList reads all users now; a lazy sequence would throw only after the room had been
        // changed.
        var present = (o.Array("ul") ?? []).Select(record => Records.ReadUser(record.AsArray)).ToList();
        var room = Know(read);
        // Know only adds and overwrites variables, so those that vanished while the own user was
        // away are dropped here.
        Lose(room, read);
        foreach (var (user, seat) in present) room.Enter(Know(user), seat);
        // The list of users may lack the own user, who is then entered with seat 0.
        if (MySelf != null && !room.Users.Contains(MySelf)) room.Enter(MySelf, 0);
        Raise(SFSEventType.RoomJoin, ("room", room));
    }

    void RemoveRoom(SFSObject o)
    {
        var room = Room(o.Int("r"));
        // Empties the room first, so that users who were only there are forgotten too. No
        // UserExitRoom is raised for them.
        Forget(room);
        rooms.Remove(room.Id);
        Raise(SFSEventType.RoomRemove, ("room", room));
    }

    void RoomVariables(SFSObject o)
    {
        var room = Room(o.Int("r"));
        // Change runs while the arguments are evaluated, so the variables are already set when the
        // event is queued.
        Raise(SFSEventType.RoomVariablesUpdate, ("room", room), ("changedVars", Change(room, o.Array("vl"))));
    }

    void UserVariables(SFSObject o)
    {
        var user = User(o.Int("u"));
        Raise(SFSEventType.UserVariablesUpdate, ("user", user), ("changedVars", Change(user, o.Array("vl"))));
    }

    void Message(SFSObject o)
    {
        var text = o.Text("m") ?? "";
        switch ((WireMessageKind)o.Byte("t"))
        {
            case WireMessageKind.Public: Raise(SFSEventType.PublicMessage, ("message", text), ("sender", Sender(o))); break;
            case WireMessageKind.Private: Raise(SFSEventType.PrivateMessage, ("message", text), ("sender", Sender(o))); break;
            case WireMessageKind.Moderator: Raise(SFSEventType.ModeratorMessage, ("message", text)); break;
            case WireMessageKind.Administrator: Raise(SFSEventType.AdminMessage, ("message", text), ("data", o.Object("p"))); break;
        }
    }

    void SubscribeGroup(SFSObject o)
    {
        if (IsError(SFSEventType.RoomGroupSubscribeError, o)) return;
        foreach (var room in ReadRooms(o)) Know(room);
        Raise(SFSEventType.RoomGroupSubscribe, ("groupId", o.Text("g") ?? ""));
    }

    void UnsubscribeGroup(SFSObject o)
    {
        if (IsError(SFSEventType.RoomGroupUnsubscribeError, o)) return;
        var group = o.Text("g") ?? "";
        // Rooms with users in them stay, such as the one the own user is in, as messages about
        // them would otherwise name an unknown room.
        foreach (var room in rooms.Values.Where(room => room.GroupId == group && room.Users.Count == 0).ToList()) rooms.Remove(room.Id);
        Raise(SFSEventType.RoomGroupUnsubscribe, ("groupId", group));
    }

    void SpectatorToPlayer(SFSObject o)
    {
        // All three are looked up before Enter, so an unknown user or room changes nothing.
        var (user, room, seat) = (User(o.Int("u")), Room(o.Int("r")), o.Short("p"));
        room.Enter(user, seat);
        // The cast matters because parameters are boxed: a listener that unboxes an int would fail
        // on a short.
        Raise(SFSEventType.SpectatorToPlayer, ("user", user), ("room", room), ("playerId", (int)seat));
    }

    void UserEntersRoom(SFSObject o)
    {
        var room = Room(o.Int("r"));
        var (read, seat) = Records.ReadUser(o.Array("u"));
        var user = Know(read);
        room.Enter(user, seat);
        Raise(SFSEventType.UserEnterRoom, ("user", user), ("room", room));
    }

    void UserLeavesRoom(SFSUser user, SFSRoom room)
    {
        // When the own user leaves, the whole room is emptied. Another user stays in the users
        // table, even without a room, until UserGone or Forget removes the entry.
        if (user.IsItMe) Forget(room);
        else room.Exit(user);
        Raise(SFSEventType.UserExitRoom, ("user", user), ("room", room));
    }

    void UserGone(SFSObject o)
    {
        var user = User(o.Int("u"));
        // Gives one UserExitRoom for each room the user was in. The user is removed only
        // afterwards.
        foreach (var room in rooms.Values.Where(room => room.Users.Contains(user)).ToList()) UserLeavesRoom(user, room);
        users.Remove(user.Id);
    }

    void BuddyList(SFSObject o)
    {
        if (IsError(SFSEventType.BuddyError, o)) return;
        // Init clears the old list before it adds, so ToList has to finish the reading first;
        // otherwise a broken record would leave the list empty.
        BuddyManager.Init((o.Array("bl") ?? []).Select(record => Records.ReadBuddy(record.AsArray)).ToList());
        Raise(SFSEventType.BuddyListInit);
    }

    void BuddyAdded(SFSObject o)
    {
        if (IsError(SFSEventType.BuddyError, o)) return;
        var buddy = Records.ReadBuddy(o.Array("bn"));
        // Replaces a buddy of the same name by a new object; whoever still holds the old one gets
        // no more updates through it.
        BuddyManager.Add(buddy);
        Raise(SFSEventType.BuddyAdd, ("buddy", buddy));
    }

    void BuddyRemoved(SFSObject o)
    {
        if (IsError(SFSEventType.BuddyError, o)) return;
        var buddy = Buddy(o);
        BuddyManager.Remove(buddy);
        Raise(SFSEventType.BuddyRemove, ("buddy", buddy));
    }

    void BuddyVariables(SFSObject o)
    {
        // The own name isn't on the buddy list, so this case must come before Buddy, which throws
        // for unknown names. The values in the message are not applied.
        if (IsMe(o)) Raise(SFSEventType.BuddyVariablesUpdate, ("isItMe", true));
        else
        {
            var buddy = Buddy(o);
            Raise(SFSEventType.BuddyVariablesUpdate, ("isItMe", false), ("buddy", buddy), ("changedVars", Change(buddy, o.Array("bv"))));
        }
    }

    void BuddyOnline(SFSObject o)
    {
        if (IsMe(o)) Raise(SFSEventType.BuddyOnlineStateChange, ("isItMe", true));
        else
        {
            var buddy = Buddy(o);
            // Going offline also sets the variables without a leading "$" to none: of "$a" and "b"
            // only "$a" is kept.
            buddy.SetOnline(o.Byte("o") != 0);
            Raise(SFSEventType.BuddyOnlineStateChange, ("isItMe", false), ("buddy", buddy));
        }
    }

    void Disconnected(SFSObject o)
    {
        // Only notes the reason. ConnectionLost comes from End, once the messages that had already
        // arrived are handled and the transport is found closed.
        lossReason = (WireDisconnect)o.Byte("dr") switch
        {
            WireDisconnect.Idle => LossReason.Idle,
            WireDisconnect.Kick => LossReason.Kick,
            WireDisconnect.Ban => LossReason.Ban,
            _ => LossReason.Unknown,
        };
        stream!.Transport.Close();
    }

    bool IsError(string eventType, SFSObject o)
    {
        // The presence of "ec" decides, not its value, so a code of 0 is an error too. Callers
        // return on true, before they change anything.
        if (!o.Has("ec")) return false;
        // The code is boxed as a short and has to be unboxed as one.
        Raise(eventType, ("errorCode", o.Short("ec")), ("errorMessage", ErrorMessage(o)));
        return true;
    }

    static List<SFSRoom> ReadRooms(SFSObject o) => [.. (o.Array("rl") ?? []).Select(record => Records.ReadRoom(record.AsArray))];

    static List<string> Change(SFSRecord record, SFSArray? variables)
    {
        // Everything is read before the first Set, so a broken third variable also keeps the first
        // two from being applied.
        var changed = Records.ReadVariables(variables);
        changed.ForEach(record.Set);
        return [.. changed.Select(variable => variable.Name)];
    }

    /// <summary>
    /// These lookups throw ArgumentException because Handle catches that type; another exception
    /// could escape to the caller of ProcessEvents.
    /// </summary>
    SFSRoom Room(int id) => rooms.GetValueOrDefault(id) ?? throw new ArgumentException($"Room {id} is unknown");
    SFSUser User(int id) => users.GetValueOrDefault(id) ?? throw new ArgumentException($"User {id} is unknown");
    SFSBuddy Buddy(SFSObject o) => BuddyManager.Find(o.Text("bn") ?? "") ?? throw new ArgumentException("This buddy is unknown");
    bool IsMe(SFSObject o) => MySelf != null && o.Text("bn") == MySelf.Name;

    /// <summary>
    /// A sender who isn't known is read from the message itself and not added to the users, so that
    /// object gets no later updates.
    /// </summary>
    SFSUser Sender(SFSObject o) => users.GetValueOrDefault(o.Int("u")) ?? Records.ReadUser(o.Array("sd")).User;

    // Whoever holds a room or a user keeps the same object while it is known.
    SFSRoom Know(SFSRoom read) => Know(rooms, read);

    SFSUser Know(SFSUser read)
    {
        var user = Know(users, read);
        if (!user.IsItMe) Lose(user, read); // the record of the own user also lacks what only this client may see
        return user;
    }

    // The server doesn't tell which variables a room or a user loses while the own user is elsewhere: the new record lacks them.
    static void Lose(SFSRecord known, SFSRecord read)
    {
        // With "a" and "b" known and only "b" in the new record, "a" is set to none. ToList fixes
        // the selection before Set changes the variables.
        foreach (var lost in known.Variables.Where(variable => !read.Has(variable.Name)).ToList()) known.Set(SFSVariable.None(lost.Name));
    }

    static T Know<T>(Dictionary<int, T> known, T read) where T : SFSRecord
    {
        // An unknown record is stored as it is. For a known one only the variables are taken over;
        // its other properties stay as first read, and the new object is dropped.
        if (!known.TryGetValue(read.Id, out var record)) return known[read.Id] = read;
        foreach (var variable in read.Variables) record.Set(variable);
        return record;
    }

    // The server tells nothing more of a room that the own user has left.
    void Forget(SFSRoom room)
    {
        foreach (var user in room.Users.ToList()) room.Exit(user);
        // Has to follow the exits, since LastRoom tells who is left without a room. A user who is
        // also in another known room stays.
        foreach (var user in users.Values.Where(user => user.LastRoom == null && !user.IsItMe).ToList()) users.Remove(user.Id);
    }
}
