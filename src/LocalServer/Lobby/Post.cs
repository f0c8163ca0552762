namespace Tarvo.LocalServer.Lobby;

/// <summary>A news item. Times are epoch milliseconds.</summary>
sealed record Post
{
    /// <summary>Milliseconds that a notice stays: as the client's own do, and longer when there is more to read.</summary>
    const long ShortestNotice = 5000, NoticePerLetter = 60;

    public int Id { get; init; }
    public long Date { get; init; }

    /// <summary>Of a post to all: the id of the account that was the newest. The date wouldn't tell, for clocks are put back.</summary>
    public int NewestReader { get; init; }

    /// <summary>One of the server's own texts, by name. The player reads it in the language of the moment.</summary>
    public string? TextName { get; init; }

    /// <summary>Whom that text is about.</summary>
    public string About { get; init; } = "";

    /// <summary>By id, for names change. 0 when it is about nobody, and in news from before this was noted.</summary>
    public int AboutId { get; init; }

    /// <summary>The words of an operator, where no text is named.</summary>
    public NewsItem Text { get; init; } = new("", "");
    public PLACE Place { get; init; }
    public REASON Reason { get; init; } = REASON.INFO;
    public int Priority { get; init; }
    public bool ShowsAutomatically { get; init; }

    /// <summary>The client's view for it; none for plain text.</summary>
    public string? Bundle { get; init; }

    /// <summary>The event of the action link behind its button.</summary>
    public string? Link { get; init; }

    /// <summary>With which that link fills the entry of codes.</summary>
    public string? Code { get; init; }

    public int RewardId { get; init; }

    // Of a maintenance.
    public long Start { get; init; }
    public long Finish { get; init; }

    public SFSObject ToSFSObject(Player reader)
    {
        var text = TextName == null ? Text : Phrases.Of(reader.Language).News[TextName].About(About);
        var o = new SFSObject()
            .PutInt("id", Id)
            .PutLong("date", Date)
            .PutText("subject", text.Subject)
            .PutText("shortSubject", text.ShortSubject ?? text.Subject)
            .PutText("message", text.Message)
            .PutInt("place", (int)Place)
            .PutInt("reasonType", (int)Reason)
            .PutInt("priority", Priority)
            .PutBool("showAutomatically", ShowsAutomatically);
        if (Place == PLACE.NOTIFICATION_BAR) o.PutLong("showTime", Math.Max(ShortestNotice, NoticePerLetter * text.Message.Length));
        if (Bundle != null) o.PutInt("contentType", (int)CONTENT_TYPE.BUNDLE).PutText("bundle", Bundle);
        if (Link != null) o.PutObject("action", new SFSObject().PutText("evt", Link).PutText("code", Code));
        if (text.ActionText != null) o.PutText("actionText", text.ActionText);
        if (RewardId > 0) o.PutObject("details", new SFSObject().PutInt("rewardId", RewardId));
        if (Finish > 0) o.PutObject("details", new SFSObject().PutLong("utcStartDateTime", Start).PutLong("utcFinishDateTime", Finish));
        return o;
    }
}
