namespace Tarvo.Game.News;

/// <summary>An announcement, an answer of the support or a short notice. The id alone tells items apart.</summary>
public sealed class NewsFeedViewModel : ServerResponse, IEquatable<NewsFeedViewModel>
{
    readonly string shortSubject;

    public NewsFeedViewModel(SFSObject o)
    {
        Id = o.Int("id", 0);
        Date = o.Long("date", 0);
        Subject = o.Text("subject", "");
        Message = o.Text("message", "");
        DidRead = o.Bool("didRead", true);
        Priority = o.Int("priority", 0);
        Reason = (REASON)o.Int("reasonType", (int)REASON.INFO);
        Place = (PLACE)o.Int("place", 0);
        IsClicked = o.Bool("actionClicked", false);
        ShowTime = o.Long("showTime", 2500) / 1000f;
        ContentType = (CONTENT_TYPE)o.Int("contentType", 0);
        ShowAutomatically = o.Bool("showAutomatically", false);
        BundleName = o.BundleName("bundle");
        shortSubject = o.Text("shortSubject", "");
        ActionText = o.Text("actionText", null);
        Detail = (Reason, o.Object("details", null)) switch
        {
            (REASON.SUPPORT or REASON.INFO, { } details) => new BaseDetail(details),
            (REASON.MAINTENANCE, { } details) => new MaintenanceDetail(details),
            _ => null,
        };
        Action = o.Object("action", null);
    }

    /// <summary>An item of the client itself: what is new in this version, or the wish to be rated.</summary>
    public NewsFeedViewModel(REASON reason, int priority, string subject)
    {
        Reason = reason;
        Id = (int)reason;
        Priority = priority;
        Subject = shortSubject = subject;
        ContentType = CONTENT_TYPE.BUNDLE;
        ShowAutomatically = true;
    }

    public int Id { get; }
    public REASON Reason { get; }
    public PLACE Place { get; }
    public int Priority { get; }
    public long Date { get; } // epoch ms
    public string Subject { get; }
    public string Message { get; } = "";
    public CONTENT_TYPE ContentType { get; }
    public string? BundleName { get; }
    public bool ShowAutomatically { get; set; }

    /// <summary>Seconds, for a notice that goes by itself.</summary>
    public float ShowTime { get; }

    /// <summary>What the item's button does; none without a button.</summary>
    public SFSObject? Action { get; }
    public string? ActionText { get; }
    public bool HasAction => Action != null;
    public BaseDetail? Detail { get; }

    /// <summary>A reward of the account that the item hands out, 0 for none.</summary>
    public int RewardId => Detail?.RewardId ?? 0;
    public bool HasReward => RewardId > 0;

    public bool DidRead { get; set; }
    public bool IsClicked { get; set; }

    public string ShortSubject => shortSubject != "" ? shortSubject : Subject.Shortened(10, "...");

    public bool Equals(NewsFeedViewModel? other) => other?.Id == Id;
    public override bool Equals(object? obj) => Equals(obj as NewsFeedViewModel);
    public override int GetHashCode() => Id;

    public class BaseDetail(SFSObject o)
    {
        public readonly int RewardId = o.Int("rewardId", 0);
    }

    /// <summary>When the server will be away.</summary>
    public sealed class MaintenanceDetail(SFSObject o) : BaseDetail(o)
    {
        const long Minute = 60_000;

        // Epoch milliseconds.
        public readonly long UtcStartDateTime = o.Long("utcStartDateTime", DateUtils.CurrentUTCTimeToMillisecond + 10 * Minute);
        public readonly long UtcFinishDateTime = o.Long("utcFinishDateTime", DateUtils.CurrentUTCTimeToMillisecond + 20 * Minute);
    }
}

/// <summary>What a version of the game has brought.</summary>
public sealed class VersionHistoryViewModel(SFSObject o)
{
    public readonly string Version = o.Text("version", "");
    public readonly string Text = o.Text("text", "");

    /// <summary>The newest first: 1.10 before 1.9, and 1.9.1 before it. What is no version comes last.</summary>
    public static List<VersionHistoryViewModel> Read(SFSObject o) =>
    [
        .. o.ReadableObjects("versionHistory", version => new VersionHistoryViewModel(version))
            .OrderByDescending(it => Numbers(it.Version), byNumbers),
    ];

    static readonly Comparer<int[]> byNumbers = Comparer<int[]>.Create((a, b) => a.AsSpan().SequenceCompareTo(b));

    static int[] Numbers(string version)
    {
        var parts = version.Split('.');
        return parts.All(part => int.TryParse(part, out _)) ? [.. parts.Select(int.Parse)] : [];
    }
}
