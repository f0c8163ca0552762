namespace Tarvo.LocalServer;

// What an operator tells the players. Those who are away find the news at their next sign-in.
partial class Operator
{
    static readonly Dictionary<string, Post> postKinds = new()
    {
        ["feed"] = new(),
        ["toast"] = new() { Place = PLACE.NOTIFICATION_BAR },
        ["popup"] = new() { Place = PLACE.POPUP_NOTIFICATION },
        ["rating"] = new() { Reason = REASON.IN_HOUSE_RATING, Bundle = "rating" },
        ["review"] = new() { Reason = REASON.STORE_RATING, Bundle = "store_rating" },
    };

    /// <summary>Opens a dialog at once. Players who are away never learn of it.</summary>
    static void Show(IEnumerable<Player> players, WireMessageKind kind, string text)
    {
        foreach (var player in players) player.Send(WireAction.Message, new SFSObject().PutByte("t", (byte)kind).PutText("m", text));
    }

    /// <param name="text">A subject and a message with a colon between them, or one text for both.</param>
    void PostNews(Post look, string text)
    {
        var parts = text.Split(':', 2, StringSplitOptions.TrimEntries);
        Server.Get<News>().PostToAll(look with { Text = new(parts[0], parts[^1]) });
    }

    void AnnounceDowntime(TimeSpan delay, TimeSpan length)
    {
        var start = Clock.EpochMs + delay.Ms();
        var downtime = new Downtime(start, start + length.Ms());
        Planned.Add(downtime);
        Await(downtime);
        Server.Get<News>().PostToAll(new()
        {
            TextName = "maintenance",
            Reason = REASON.MAINTENANCE,
            Bundle = "maintenance",
            Priority = 9,
            ShowsAutomatically = true,
            Start = start,
            Finish = downtime.Finish,
        });
    }

    /// <summary>The players no longer read of them either.</summary>
    void CallOffDowntimes()
    {
        Planned.Clear();
        Server.Get<News>().Withdraw(post => Clock.Until(post.Start) > 0);
    }

    void Await(Downtime downtime) => Clock.After(Clock.Until(downtime.Start) / 1000.0, () =>
    {
        // None is left when the computer has slept through it.
        if (Clock.Until(downtime.Finish) is > 0 and var left && Planned.Contains(downtime))
            StartMaintenance(TimeSpan.FromMilliseconds(left));
    });
}
