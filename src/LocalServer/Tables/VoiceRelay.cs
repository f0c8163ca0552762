using Tarvo.LocalServer.Economy.MiniGames;

namespace Tarvo.LocalServer.Tables;

/// <summary>Passes on what those seated in a room say to each other. It keeps none of it.</summary>
sealed class VoiceRelay : Feature
{
    const int LargestFrame = 600, FewestPeople = 2;

    readonly HashSet<Player> loggedIn = [];

    /// <summary>Who is in the channel, for each room in which voice is on.</summary>
    readonly Dictionary<Room, List<Player>> channels = [];

    public VoiceRelay()
    {
        On(VoiceCmds.LOGIN, Login);
        On(VoiceCmds.LOGOUT, (player, _) => SignedOut(player));
        On(VoiceCmds.JOIN, Join);
        On(VoiceCmds.LEAVE, (player, _) => Leave(player));
        On(VoiceCmds.FRAME, PassOn);
    }

    bool IsOn => Server.Options.VoiceKey != "";

    /// <summary>Has voice switched on in the room whenever enough people are seated there.</summary>
    void Serve(Room room)
    {
        if (!IsOn) return;
        room.Entered += _ => Count(room);
        room.SeatTaken += _ => Count(room);
        room.Left += player =>
        {
            Leave(player);
            Count(room);
        };
    }

    protected internal override void Start()
    {
        Server.Get<Halls>().Opened += Serve;
        Server.Get<GameTables>().Opened += table =>
        {
            if (!table.IsKnockout) Serve(table.Room);
        };
    }

    protected internal override void AddSettings(Player player, SFSObject settings) => settings.PutBool("isVoiceChatActive", IsOn);

    protected internal override void SignedOut(Player player)
    {
        Leave(player);
        loggedIn.Remove(player);
    }

    static void SendRoster(Room room, IEnumerable<Player> listeners, List<Player> members)
    {
        var roster = new SFSObject().PutText("channel", $"{room.Id}").PutTexts("names", [.. members.Select(member => $"{member.Id}")]);
        foreach (var listener in listeners) listener.Send(VoiceCmds.ROSTER, roster);
    }

    static SFSObject Refusal(string error) => new SFSObject().PutText("error", error);

    bool HasToken(Player player, SFSObject o, string channel) =>
        VoiceToken.IsValid(o.Text("token"), Server.Options.VoiceKey, $"{player.Id}", channel, Clock.EpochMs);

    void Count(Room room)
    {
        var isOn = room.Players.Count(player => !player.IsComputer && room.SeatOf(player) > 0) >= FewestPeople;
        if (isOn == channels.ContainsKey(room)) return;
        if (channels.Remove(room, out var members)) SendRoster(room, members, []);
        else channels[room] = [];
        room.Set(new SFSVariable(RoomVariableNames.VOICE_CHAT, isOn));
    }

    void Login(Player player, SFSObject o)
    {
        var isAdmitted = HasToken(player, o, "");
        if (isAdmitted) loggedIn.Add(player);
        player.Send(VoiceCmds.LOGIN, isAdmitted ? new() : Refusal($"The token is not valid {VoiceToken.FinalRefusal}"));
    }

    void Join(Player player, SFSObject o)
    {
        if (player.Room is not { } room || !channels.TryGetValue(room, out var members) || room.SeatOf(player) < 1
            || o.Text("channel") != $"{room.Id}" || !loggedIn.Contains(player) || !HasToken(player, o, $"{room.Id}"))
        {
            player.Send(VoiceCmds.JOIN, Refusal("The channel is only for those seated in its room"));
            return;
        }
        if (!members.Contains(player)) members.Add(player);
        SendRoster(room, members, members);
    }

    void Leave(Player player)
    {
        foreach (var (room, members) in channels)
        {
            if (!members.Remove(player)) continue;
            SendRoster(room, members, members);
            SendRoster(room, [player], []);
        }
    }

    void PassOn(Player speaker, SFSObject o)
    {
        if (speaker.Room is not { } room || !channels.TryGetValue(room, out var members) || !members.Contains(speaker)) return;
        if (o.Bytes("data") is not { Length: > 0 and <= LargestFrame } data || speaker.IsMuted) return;
        if (Server.Get<GameTables>().IsSilent(speaker)) return;
        var frame = new SFSObject().PutText("from", $"{speaker.Id}").PutBytes("data", data);
        foreach (var listener in members.Where(member => member != speaker)) listener.Send(VoiceCmds.FRAME, frame);
    }
}
