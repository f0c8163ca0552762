namespace Tarvo.LocalServer.Lobby;

/// <summary>A news item. Times are epoch milliseconds.</summary>
sealed record Post
{
    public int Id { get; init; }
    public long Date { get; init; }
    public NewsItem Text { get; init; } = new("", "");
    public PLACE Place { get; init; }
    public REASON Reason { get; init; } = REASON.INFO;
    public int Priority { get; init; }
    public bool ShowsAutomatically { get; init; }

    /// <summary>The client's view for it; none for plain text.</summary>
    public string? Bundle { get; init; }

    /// <summary>The event of the action link behind its button.</summary>
    public string? Link { get; init; }

    public int RewardId { get; init; }

    // Of a maintenance.
    public long Start { get; init; }
    public long Finish { get; init; }

    public SFSObject ToSFSObject()
    {
        var o = new SFSObject()
            .PutInt("id", Id)
            .PutLong("date", Date)
            .PutText("subject", Text.Subject)
            .PutText("shortSubject", Text.ShortSubject ?? Text.Subject)
            .PutText("message", Text.Message)
            .PutInt("place", (int)Place)
            .PutInt("reasonType", (int)Reason)
            .PutInt("priority", Priority)
            .PutBool("showAutomatically", ShowsAutomatically);
        if (Bundle != null) o.PutInt("contentType", (int)CONTENT_TYPE.BUNDLE).PutText("bundle", Bundle);
        if (Link != null) o.PutObject("action", new SFSObject().PutText("evt", Link));
        if (Text.ActionText != null) o.PutText("actionText", Text.ActionText);
        if (RewardId > 0) o.PutObject("details", new SFSObject().PutInt("rewardId", RewardId));
        if (Finish > 0) o.PutObject("details", new SFSObject().PutLong("utcStartDateTime", Start).PutLong("utcFinishDateTime", Finish));
        return o;
    }
}
