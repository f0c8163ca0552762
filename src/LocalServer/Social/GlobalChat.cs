namespace Tarvo.LocalServer.Social;

/// <summary>The room where everybody talks to everybody. A megaphone makes a line stand out.</summary>
sealed class GlobalChat : Feature<GlobalChatNumbers>
{
    const int LongestText = 300;

    readonly Dictionary<Player, double> lastTimes = [];

    public GlobalChat()
    {
        On(SEND_GLOBAL_MESSAGE, Say);
        On(MESSAGE_REPORT, (player, o) => Report(player, o.Int("i"), o.Int("m")));
    }

    protected internal override void AddSettings(Player player, SFSObject settings) => settings
        .PutBool("isGlobalChatActive", true)
        .PutObject("gc", new SFSObject().PutInt("l", Numbers.LeastLevel)
            .PutInt("i", (int)Numbers.Pause.Ms()).PutInt("m", (int)Numbers.MegaphoneTime.Ms()));

    protected internal override void SignedOut(Player player) => lastTimes.Remove(player);

    /// <param name="secondsAgo">For the lines that a room has before its first reader.</param>
    public void Say(Player speaker, string text, bool isLoud = false, int secondsAgo = 0)
    {
        var line = new SFSObject().PutText("m", text).PutInt("x", Server.NewNumber()).PutLong("d", Clock.EpochMs - 1000L * secondsAgo);
        if (isLoud) line.PutBool("t", true);
        Server.Get<Informer>().Tell(InformerChannels.GLOBAL_CHAT, speaker, line);
    }

    void Report(Player player, int speakerId, int number)
    {
        var informer = Server.Get<Informer>();
        var line = informer.Latest(InformerChannels.GLOBAL_CHAT).FirstOrDefault(line => (line.Int("i"), line.Int("x")) == (speakerId, number));
        if (line != null) informer.Hide(player, line);
        Server.NoteClient($"Player {player.Id} reports player {speakerId} for writing {line?.Text("m") ?? "something that is gone"}");
    }

    /// <summary>Clients also demand a linked account, as which <see cref="Linking"/> counts everybody's.</summary>
    void Say(Player player, SFSObject o)
    {
        var text = o.Words("m", LongestText) ?? "";
        var isLoud = o.Bool("t");
        if (text == "" || player.IsMuted || player.Profile.Level < Numbers.LeastLevel || Server.Get<GameTables>().LocksChats(player)) return;
        // A little less than the client waits, for messages may catch up with each other on the way.
        if (!isLoud && lastTimes.TryGetValue(player, out var last) && Clock.Now < last + Numbers.Pause.TotalSeconds * 0.8) return;
        var isFree = Server.Get<Shop>().CanUse(player, PRODUCT_TYPES.MEGAPHONE);
        if (isLoud && !isFree && !Server.Get<Belongings>().Use(player, PRODUCT_TYPES.MEGAPHONE)) return;
        // A loud line has its price. The client doesn't count it either, and would lose the line that follows it.
        if (!isLoud) lastTimes[player] = Clock.Now;
        Say(player, text, isLoud);
    }
}

/// <param name="Pause">Between two lines of a player.</param>
/// <param name="MegaphoneTime">How long a loud line stands on top.</param>
sealed record GlobalChatNumbers(int LeastLevel, TimeSpan Pause, TimeSpan MegaphoneTime);
