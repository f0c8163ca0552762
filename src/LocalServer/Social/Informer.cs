namespace Tarvo.LocalServer.Social;

/// <summary>Live lines on channels that players switch on while they look.</summary>
sealed class Informer : Feature
{
    const int MostKept = 30;

    readonly Dictionary<InformerChannels, List<Player>> listeners = ForEachChannel<Player>();
    readonly Dictionary<InformerChannels, List<SFSObject>> latest = ForEachChannel<SFSObject>();

    /// <summary>Lines that a reader has reported. Clients remember them only until the next sign-in.</summary>
    readonly HashSet<(Player Reader, SFSObject Line)> reported = [];

    public Informer()
    {
        On(SUB_INFORMER_RESPONSE, (player, o) => Listen(player, (InformerChannels)o.Int("ch")));
        On(UNSUB_INFORMER_RESPONSE, (player, o) => listeners.GetValueOrDefault((InformerChannels)o.Int("ch"))?.Remove(player));
    }

    public bool HasListeners(InformerChannels channel) => listeners[channel].Count > 0;

    public IReadOnlyList<SFSObject> Latest(InformerChannels channel) => latest[channel];

    /// <summary>Doesn't send the line to that player again.</summary>
    public void Hide(Player reader, SFSObject line)
    {
        reported.RemoveWhere(it => !latest.Values.Any(lines => lines.Contains(it.Line)));
        reported.Add((reader, line));
    }

    /// <summary>Tells a line about a player, or by one, to everybody who listens.</summary>
    public void Tell(InformerChannels channel, Player about, SFSObject line)
    {
        Sign(line, about);
        latest[channel] = [.. latest[channel].Append(line).TakeLast(MostKept)];
        foreach (var listener in listeners[channel]) Send(listener, channel, [line]);
    }

    protected internal override void SignedOut(Player player)
    {
        foreach (var players in listeners.Values) players.Remove(player);
    }

    /// <summary>The player's lines go with the account, because they carry the name.</summary>
    protected internal override void Deleting(Player player)
    {
        foreach (var lines in latest.Values) lines.RemoveAll(line => line.Int("i") == player.Id);
    }

    void Listen(Player player, InformerChannels channel)
    {
        if (!listeners.TryGetValue(channel, out var players) || players.Contains(player)) return;
        // What is said now reaches the newcomer with the latest lines, and must not come a second time.
        if (channel == InformerChannels.GLOBAL_CHAT)
            Server.Get<Company>().StartChatting(player, lastLine: latest[channel].LastOrDefault()?.Long("d") ?? 0);
        players.Add(player);
        if (channel == InformerChannels.SLOT_MACHINE) Server.Get<Economy.MiniGames.SlotMachine>().StartCompany();
        // The plinko room announces a winner as the chip lands, and would wait for ever for one that fell long ago.
        if (channel == InformerChannels.PLINKO_ONLINE) return;
        var lines = latest[channel].FindAll(line => !reported.Contains((player, line)));
        foreach (var line in lines) Sign(line, Server.Players.Find(line.Int("i"))!);
        if (lines.Count > 0) Send(player, channel, lines);
    }

    /// <summary>Says whose line it is, as they look now.</summary>
    static void Sign(SFSObject line, Player player) => line
        .PutText("n", player.Profile.Name).PutText("p", player.Profile.Photo).PutInt("i", player.Id).PutInt("f", Badges.Of(player));

    static Dictionary<InformerChannels, List<T>> ForEachChannel<T>() =>
        Enum.GetValues<InformerChannels>().ToDictionary(channel => channel, _ => new List<T>());

    static void Send(Player player, InformerChannels channel, IEnumerable<SFSObject> lines) =>
        player.Send(INFORMER_RESPONSE, new SFSObject().PutInt("ch", (int)channel).PutArray("p", lines.ToSFSArray()));
}
