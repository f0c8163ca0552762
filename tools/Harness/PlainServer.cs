/*
 * Opens a World in which each connection of the client runs through a MessageFilter. The filter
 * hands messages of both directions to ToPlain, which keeps back added commands and strips added
 * keys with the two Without methods, at any depth. Pings from the client are passed on, delayed or
 * swallowed according to the chosen mode.
 */
using Tarvo.Protocol;

namespace Tarvo.Harness;

/// <summary>
/// Makes the local server look like one that speaks only the base protocol, as others may run it: without the commands and keys that
/// this game has added, and with no promise about pings. Whatever else is added to the protocol belongs on these lists.
/// </summary>
public static class PlainServer
{
    /// <summary>How the server answers pings.</summary>
    public enum Pings { InOrder, Late, Never }

    /// <summary>
    /// How long, on the server's clock, a late ping is held back before the server gets it.
    /// </summary>
    const double Lateness = 4;

    /// <summary>
    /// A message with one of these commands is kept back whole, in either direction, and its sender
    /// isn't told.
    /// </summary>
    static readonly HashSet<string> addedCommands =
    [
        ServerZoneCmds.SET_LANGUAGE, ServerZoneCmds.DATA_TROUBLE, ServerZoneCmds.UPDATE_FRIEND_REQUEST,
        ServerZoneCmds.WITHDRAW_CHALLENGE, ServerZoneCmds.WITHDRAW_FRIEND_REQUEST, ServerZoneCmds.WITHDRAW_TEAM_INVITES,
        VoiceCmds.LOGIN, VoiceCmds.LOGOUT, VoiceCmds.JOIN, VoiceCmds.LEAVE, VoiceCmds.ROSTER, VoiceCmds.FRAME,
    ];

    /// <summary>
    /// These names go from all messages that pass, both as keys of objects and as names of
    /// variables. The range adds the kept seats 1 to 4.
    /// </summary>
    static readonly HashSet<string> addedEverywhere =
    [
        RequestTracking.IS_ON, RequestTracking.ID, "isReconnecting", "absentee", "addedLeft", "addedRight", "drawnCardId", "gf",
        "isComputer", "miniGame", "nextRoundIn", "penalty", "roundResult", "rules", "talks", "timeIsOver", "webAddress",
        RoomVariableNames.KEPT_FREE_UNTIL, RoomVariableNames.LOCKS_CHATS, .. Enumerable.Range(1, 4).Select(RoomVariableNames.KeptSeat),
    ];

    /// <summary>
    /// One more key for a single command, in what the client sends. A short key such as "s" stays
    /// in all other commands.
    /// </summary>
    static readonly Dictionary<string, string> addedToRequests = new()
    {
        [ServerZoneCmds.CUSTOM_LEAVE_ROOM] = "isAway",
        [ServerZoneCmds.ENDLESS_OPPORTUNITY_CHAIN] = "s",
        [ServerZoneCmds.REWARDED_VIDEO_SERIES_REQUEST] = "s",
        [ServerZoneCmds.TEAM_LIST_REQUEST] = "q",
    };

    /// <summary>
    /// The same for what the server sends, kept apart because a command may lose a key in one
    /// direction only.
    /// </summary>
    static readonly Dictionary<string, string> addedToAnswers = new()
    {
        [ServerGameCmds.AVAILABLE_MOVES] = "sendTime",
        [ServerGameCmds.START_GAME] = "sendTime",
        [ServerGameCmds.SYNC_GAME_STATE] = "roundBags",
        [ServerGameCmds.TURN_START] = "sendTime",
        [ServerZoneCmds.ADD_NOTIFICATION] = "totalCount",
        [ServerZoneCmds.GET_INVITE_LINK] = "t",
        [ServerZoneCmds.SET_LEADER_BOARD] = "pageSize",
        [ServerZoneCmds.TEAM_CREATE_AID_RESPONSE] = "i",
        [ServerZoneCmds.TEAM_CREATE_RESPONSE] = "i",
        [ServerZoneCmds.TEAM_INVITE_RESPONSE] = "i",
        [ServerZoneCmds.TEAM_JOIN_RESPONSE] = "i",
        [ServerZoneCmds.TEAM_LIST_RESPONSE] = "q",
        [ServerZoneCmds.TEAM_SEND_AID_RESPONSE] = "i",
    };

    public static World Open(Pings pings, int players = 1, DateTimeOffset? start = null)
    {
        // Declared first so that Connect can capture it. It is null until the constructor returns,
        // so no late ping may come before that.
        World? world = null;
        return world = new(players, start: start, client: new()
        {
            Prepare = () =>
            {
                // The former Dial is read once, outside the lambda; read inside, it would be the
                // new one and call itself without end.
                var dial = ConnectionManager.Instance.Dial!;
                ConnectionManager.Instance.Dial = (host, port) => Connect(dial(host, port));
            },
        });

        ITransport Connect(ITransport server)
        {
            // The lambda below needs the very filter that is being built, so the variable has to
            // exist before it.
            MessageFilter? filter = null;
            return filter = new(server, message => ToPlain(message, addedToAnswers), message =>
            {
                if (message is not { Target: WireTarget.Platform, Action: WireAction.Ping } || pings == Pings.InOrder)
                    return ToPlain(message, addedToRequests);
                // A ping sent at 10 reaches the server at 14, and messages sent meanwhile overtake
                // it. The filter's Send goes straight to the server, so the ping isn't held back a
                // second time.
                if (pings == Pings.Late) world!.Server.Clock.After(Lateness, () => filter!.Send(message));
                return null;
            });
        }
    }

    static WireMessage? ToPlain(WireMessage message, Dictionary<string, string> added)
    {
        // Only extension messages carry a command, under "c"; from others just the names in
        // addedEverywhere are taken.
        var command = message.Target == WireTarget.Extension ? message.Parameters.Text("c")! : "";
        if (addedCommands.Contains(command)) return null;
        if (!added.TryGetValue(command, out var key)) return message with { Parameters = Without(addedEverywhere, message.Parameters) };
        // Builds a new set for this message, so the shared one stays as it is.
        return message with { Parameters = Without([.. addedEverywhere, key], message.Parameters) };
    }

    /// <summary>
    /// Fills a new object and leaves the one it was given unchanged.
    /// </summary>
    static SFSObject Without(HashSet<string> names, SFSObject o)
    {
        var plain = new SFSObject();
        foreach (var key in o.Keys.Where(key => !names.Contains(key))) plain.Put(key, Without(names, o[key]));
        return plain;
    }

    /// <summary>
    /// Objects and arrays are rebuilt from the inside; other values have nothing to strip and are
    /// returned as they are.
    /// </summary>
    static SFSValue Without(HashSet<string> names, SFSValue value)
    {
        if (value.Boxed is SFSObject o) return SFSValue.Of(SFSType.Object, Without(names, o));
        if (value.Boxed is not SFSArray array) return value;
        var plain = new SFSArray();
        // A variable such as one named "gf" goes as a whole record: without its name alone, the
        // remaining fields would move up a place.
        foreach (var one in array.Where(one => !IsVariable(one, names))) plain.Add(Without(names, one));
        return SFSValue.Of(SFSType.Array, plain);
    }

    /// <summary>Variables are records that begin with their name.</summary>
    static bool IsVariable(SFSValue value, HashSet<string> names) =>
        value.Boxed is SFSArray { Size: > 0 } record && record[0].Boxed is string name && names.Contains(name);
}
