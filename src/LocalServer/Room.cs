namespace Tarvo.LocalServer;

/// <summary>A place where players meet: a table, or the room of a game for many.</summary>
public sealed class Room
{
    readonly GameServer server;
    readonly List<Player> players = [];
    readonly SFSRoom room;

    internal Room(GameServer server, string name, string group, int maxPlayers)
    {
        this.server = server;
        room = new SFSRoom(server.NextId(), name, group, isGame: true, maxPlayers);
    }

    public int Id => room.Id;

    /// <summary>Whether a game is running, as clients know it from the variable of the same name.</summary>
    public bool IsPlaying => room.Variable(RoomVariableNames.IS_PLAYING) is { } variable && variable.Value.AsBool;

    /// <summary>Whether people may write here.</summary>
    public bool AllowsText =>
        room.Variable(RoomVariableNames.CHAT_STATUS) is not { } variable || variable.Value.AsInt == (int)CHAT_STATES.ACTIVE;

    /// <summary>Everybody in the room, computer players and spectators too.</summary>
    public IReadOnlyList<Player> Players => players;

    public event Action<Player>? Entered;

    /// <summary>A spectator has sat down.</summary>
    public event Action<Player>? SeatTaken;

    /// <summary>Raised before the others learn that a player leaves.</summary>
    public event Action<Player>? Leaving;

    /// <summary>Raised after a player has left, for whatever reason.</summary>
    public event Action<Player>? Left;

    public event Action? Closed;

    /// <summary>Somebody wrote a line in the room's chat.</summary>
    public event Action<Player, string>? Said;

    /// <summary>Keeps the room when only computer players are left, for somebody who may come back.</summary>
    public bool StaysOpen { get; set; }

    /// <summary>1 and up, 0 where there are no seats, -1 for a spectator.</summary>
    public int SeatOf(Player player) => player.User.SeatIn(room);

    public void Enter(Player player, int seat)
    {
        if (player.Room is { } other) throw new InvalidOperationException($"Player {player.Id} is still in room {other.Id}");
        foreach (var variable in server.Features.SelectMany(feature => feature.SharedVariables(player))) player.User.Set(variable);

        room.Enter(player.User, seat);
        Send(WireAction.UserEntersRoom, new SFSObject().PutInt("r", Id).PutArray("u", RecordOf(player)));
        players.Add(player);
        player.Room = this;
        Show(player);
        Entered?.Invoke(player);
    }

    /// <summary>Opens the room's screen for somebody who is here.</summary>
    public void Show(Player player)
    {
        var users = room.Users.Select(user => Records.Write(user, room)).ToSFSArray();
        player.Send(WireAction.JoinRoom, new SFSObject().PutArray("r", Records.Write(room)).PutArray("ul", users));
    }

    public void Exit(Player player)
    {
        if (player.Room != this) return;
        Leaving?.Invoke(player);
        Send(WireAction.UserLeavesRoom, new SFSObject().PutInt("r", Id).PutInt("u", player.User.Id));
        players.Remove(player);
        player.Room = null;
        room.Exit(player.User);
        Left?.Invoke(player);
        if (!StaysOpen && players.All(left => left.IsComputer)) Close();
    }

    /// <summary>Leads a player out, whose client may then choose a table again.</summary>
    public void ExitToLobby(Player player)
    {
        Exit(player);
        player.Send(WireAction.SubscribeGroup, new SFSObject().PutText("g", "default").PutArray("rl", []));
    }

    /// <summary>Refuses a player who wanted to come in.</summary>
    public static void TellFull(Player player) =>
        player.Send(WireAction.JoinRoom, new SFSObject().PutShort("ec", (short)SFS_ERROR_CODES.ROOM_FULL));

    /// <summary>The player as others here see them now.</summary>
    internal SFSArray RecordOf(Player player) => Records.Write(player.User, room);

    /// <summary>Sends everybody out and ends the room.</summary>
    public void Close()
    {
        if (!server.Forget(this)) return;
        foreach (var player in players.ToArray()) Exit(player);
        Closed?.Invoke();
    }

    public void TakeSeat(Player player, int seat)
    {
        room.Enter(player.User, seat);
        Send(WireAction.SpectatorToPlayer, new SFSObject().PutInt("r", Id).PutInt("u", player.User.Id).PutShort("p", (short)seat));
        SeatTaken?.Invoke(player);
    }

    public void Set(params IReadOnlyCollection<SFSVariable> variables)
    {
        foreach (var variable in variables) room.Set(variable);
        Send(WireAction.RoomVariables, new SFSObject().PutInt("r", Id).PutArray("vl", Records.WriteVariables(variables, ofRoom: true)));
    }

    /// <summary>Sends a message to everybody here.</summary>
    public void Send(string command, SFSObject? parameters = null)
    {
        foreach (var player in players) player.Send(command, parameters, this);
    }

    internal void Say(Player speaker, string text)
    {
        Send(WireAction.Message, new SFSObject()
            .PutByte("t", (byte)WireMessageKind.Public)
            .PutInt("r", Id)
            .PutInt("u", speaker.User.Id)
            .PutText("m", text));
        Said?.Invoke(speaker, text);
    }

    void Send(WireAction action, SFSObject parameters)
    {
        foreach (var player in players) player.Send(action, parameters);
    }
}
