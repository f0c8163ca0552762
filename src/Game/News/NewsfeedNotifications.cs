using Tarvo.Game.Notifications;
using Tarvo.Game.Settings;

namespace Tarvo.Game.News;

/// <summary>The news and the letters of the support. An item is read when the request that says so has been sent.</summary>
public sealed class NewsfeedNotifications : INotification
{
    readonly Listening listening = new();
    readonly List<NewsFeedViewModel> data = [];

    public NewsfeedNotifications()
    {
        listening.First(NewsChannels.OnAddNewsFeed, item => AddNewsFeed(item, addToFirst: true));
        listening.First(NewsChannels.OnReadNewsFeed, OnReadNewsFeed);
        listening.To(ServerChannels.OnUserVariablesUpdate, OnUserVariablesUpdate);
    }

    public IReadOnlyList<NewsFeedViewModel> Data => data;
    public IReadOnlyList<VersionHistoryViewModel> VersionHistory { get; private set; } = [];

    /// <summary>It no longer learns what has been read.</summary>
    public bool IsDisposed => !listening.IsActive;

    public int NotSeenNewsFeedCount => data.Count(item => item is { Place: PLACE.NEWS_FEED, DidRead: false });
    public int NotSeenSupportCount => data.Count(item => item is { Place: PLACE.SUPPORT, DidRead: false });
    public bool HasAnyAutoShowNewsFeed => data.Exists(item => item is { Place: PLACE.NEWS_FEED, ShowAutomatically: true, DidRead: false });
    public bool ShowNewsfeedRating => Rating?.ShowNewsfeed == true;

    static RateSettingsViewModel? Rating => GameManager.OnlineGameSettings?.AppConfigs.RateSettings;

    public void Parse(SFSObject o)
    {
        VersionHistory = VersionHistoryViewModel.Read(o);
        data.AddRange(o.ReadableObjects("announcements2", item => new NewsFeedViewModel(item)).Where(IsMeant));
        if (VersionHistory.Count > 0)
        {
            data.Add(new(REASON.VERSION_HISTORY, priority: 3, Localization.GetText("NEWSFEED.VERSION_HISTORY_TOGGLE"))
            {
                DidRead = PlayerPrefsUtils.GetValue(PlayerPrefKeys.LastReadVersion, "") == VersionHistory[0].Version,
            });
        }
        UpdateRating();
        SortData();
    }

    public void Dispose() => listening.Dispose();

    public void AddNewsFeed(NewsFeedViewModel item, bool addToFirst)
    {
        if (IsMeant(item)) data.Insert(addToFirst ? 0 : data.Count, item);
    }

    /// <summary>
    /// Unread items first, then by priority, then the newest. Screens call it when they open,
    /// so that nothing moves under the player's hand.
    /// </summary>
    public void SortData()
    {
        var sorted = data.OrderBy(item => item.DidRead).ThenByDescending(item => item.Priority)
            .ThenByDescending(item => item.Date).ToList();
        data.Clear();
        data.AddRange(sorted);
    }

    /// <summary>Nothing asks to invite friends where that has no use.</summary>
    static bool IsMeant(NewsFeedViewModel item) =>
        item.Reason != REASON.REFERRAL || GameManager.OnlineGameSettings is not { InviteCode.IsActive: false };

    void UpdateRating()
    {
        if (!ShowNewsfeedRating) data.RemoveAll(item => item.Reason == REASON.RATE);
        else if (!data.Exists(item => item.Reason == REASON.RATE))
        {
            data.Add(new(REASON.RATE, Rating!.Priority, Localization.GetText("RATE_US"))
            {
                DidRead = RateSettingsViewModel.WasAskedLately,
            });
        }
    }

    // Not static: all stores would share one listener, and the store that this one replaces would remove it.
    void OnReadNewsFeed(ReadNewsFeedsRequest request)
    {
        foreach (var item in request.NewsFeeds)
        {
            if (item is { Reason: REASON.RATE, DidRead: false }) RateSettingsViewModel.NoteAsked();
            item.DidRead = true;
            if (item.Id > 0) data.Find(it => it.Id == item.Id)?.DidRead = true; // the new copy, after another sign-in
            // The server doesn't know the items that the client itself adds, so this is stored here.
            if (item.Reason == REASON.VERSION_HISTORY) PlayerPrefsUtils.SetValue(PlayerPrefKeys.LastReadVersion, VersionHistory[0].Version);
        }
    }

    void OnUserVariablesUpdate(UserVariableUpdateViewModel update)
    {
        if (update.User.IsItMe && update.ChangedVars.Contains(UserVariableNames.CAN_SHOW_RATING)) UpdateRating();
    }
}
