using Tarvo.Game.Notifications;

namespace Tarvo.Game.Social;

/// <summary>Somebody has looked at the player's profile.</summary>
public sealed class ProfileViewedViewModel(SFSObject o) : BaseNotificationViewModel(o)
{
    public readonly string ViewerName = o.Text("viewerName", "");
    public readonly int ViewerDbId = o.Int("viewerDbId");
    public readonly string ViewerImage = o.Text("viewerImage", "");
    public readonly string? ViewerBadge = o.ProfileBadge("b");

    /// <summary>All views of the player, told with a new one; 0 when the server doesn't tell.</summary>
    readonly int totalCount = o.Int("totalCount", 0);

    /// <summary>Epoch milliseconds of the last time.</summary>
    public long ViewDate { get; private set; } = o.Long("viewDate");
    public int ViewCount { get; private set; } = o.Int("totalCount", o.Int("senderCount"));

    public BLOCK_STATUS BlockStatus => KnownPlayers.BlockStatusOf(ViewerDbId);
    public bool IsUserBlocked => BlockStatus.IsBlocked();
    public DateTime ViewDateAsDateTime => DateUtils.MillisecondToUtcTime(ViewDate);

    /// <summary>Adds more views of the same player. One that wasn't seen makes all of them new.</summary>
    public void Merge(ProfileViewedViewModel more)
    {
        ViewDate = Math.Max(ViewDate, more.ViewDate);
        SeenDate = Math.Min(SeenDate, more.SeenDate);
        ViewCount = more.totalCount > 0 ? more.totalCount : ViewCount + more.ViewCount;
    }
}

public sealed class GetProfileViewersRequest(int page) : AbstractSFSZoneRequest(ServerZoneCmds.GET_USER_PROFILE_VIEWERS)
{
    public override SFSObject Params => new SFSObject().PutInt("page", page);
}

public sealed class GetProfileViewersViewModel(SFSObject o) : ServerResponse
{
    public readonly bool NextPageAvaiable = o.Bool("isNextPageAvailable");
    public readonly List<ProfileViewedViewModel> ProfileViewedList =
        o.ReadableObjects("profileViewedList", view => new ProfileViewedViewModel(view));
}

/// <summary>Takes viewers off the list.</summary>
public sealed class ClearProfileViewRequest(params int[] dbIds) : AbstractSFSZoneRequest(ServerZoneCmds.CLEAR_WHO_VIEWS)
{
    public IReadOnlyList<int> DbIds => dbIds;
    public override bool MustArrive => true;
    public override SFSObject Params => new SFSObject().PutInts("ids", dbIds);
}

/// <summary>The player has seen the visitors. Without a connection it is dropped: sent later, it would also cover newer visitors.</summary>
public sealed class WhoViewsSeenRequest() : AbstractSFSZoneRequest(ServerZoneCmds.SEEN_WHO_VIEWS)
{
    public override bool MustArrive => true;
}

/// <summary>Who has looked at the player's profile: one entry for each viewer, the last one first.</summary>
public sealed class WhoviewNotifications : INotification
{
    readonly Listening listening = new();
    readonly HashSet<int> notSeenDbIds = [];

    /// <summary>The numbers of the pages that are on their way, in the order in which they come. The answers don't name them.</summary>
    readonly Queue<int> awaitedPages = [];

    int pagesReceived;

    // None before the first page: until then only the number of new viewers is known.
    List<ProfileViewedViewModel>? datas;

    public WhoviewNotifications()
    {
        listening.First(SocialChannels.OnAddProfileView, OnAddProfileView);
        listening.First(SocialChannels.OnClearProfileView, OnClearProfileView);
        listening.First(SocialChannels.OnWhoviewSeen, OnWhoviewSeen);
        listening.First(SocialChannels.OnGetProfileViewers, OnGetProfileViewers);
        listening.First(ServerChannels.OnUserVariablesUpdate, OnUserVariablesUpdate);
    }

    public int NotSeenCount => notSeenDbIds.Count(dbId => !KnownPlayers.BlockStatusOf(dbId).IsBlocked());

    public bool NextPageAvaiable { get; private set; } = true;
    public List<ProfileViewedViewModel> Datas => datas?.FindAll(view => !view.IsUserBlocked) ?? [];
    public List<ProfileViewedViewModel> GetNotSeenProfileViews => Datas.FindAll(view => view.SeenDate == 0);

    public void Parse(SFSObject o) => notSeenDbIds.UnionWith(o.Longs("profileViewedDbIds", []).Select(dbId => (int)dbId));

    public void Dispose() => listening.Dispose();

    public void FetchNextPage()
    {
        awaitedPages.Enqueue(pagesReceived + 1);
        new GetProfileViewersRequest(pagesReceived + 1).Send();
    }

    void OnAddProfileView(ProfileViewedViewModel view)
    {
        var entry = Merged(view);
        datas?.Insert(0, entry);
    }

    void OnGetProfileViewers(GetProfileViewersViewModel page)
    {
        datas ??= [];
        foreach (var view in page.ProfileViewedList)
        {
            if (view.SeenDate == 0) notSeenDbIds.Add(view.ViewerDbId);
            // A page counts all views of a player, also those that have come live.
            var known = datas.FindIndex(it => it.ViewerDbId == view.ViewerDbId);
            if (known < 0) datas.Add(view);
            else datas[known] = view;
        }
        // The same page may come twice: a list that was opened again, or has waited too long, asks for it once more.
        if (awaitedPages.TryDequeue(out var number) && number == pagesReceived + 1) pagesReceived = number;
        NextPageAvaiable = page.NextPageAvaiable;
    }

    // While the player may not see visits, the server doesn't tell of them: with new time, the list is fetched anew.
    void OnUserVariablesUpdate(UserVariableUpdateViewModel update)
    {
        if (!update.User.IsItMe || !update.ChangedVars.Contains(UserVariableNames.WHO_VIEW_FINISH_TIME)) return;
        (datas, pagesReceived, NextPageAvaiable) = (null, 0, true);
    }

    /// <summary>Joins the view with what is known of the viewer, and takes the viewer's old entry off the list.</summary>
    ProfileViewedViewModel Merged(ProfileViewedViewModel view)
    {
        if (view.SeenDate == 0) notSeenDbIds.Add(view.ViewerDbId);
        if (datas?.Find(known => known.ViewerDbId == view.ViewerDbId) is not { } known) return view;
        known.Merge(view);
        datas.Remove(known);
        return known;
    }

    void OnWhoviewSeen(WhoViewsSeenRequest request)
    {
        notSeenDbIds.Clear();
        foreach (var view in GetNotSeenProfileViews) view.SeenDate = DateUtils.CurrentUTCTimeToMillisecond;
    }

    void OnClearProfileView(ClearProfileViewRequest request)
    {
        notSeenDbIds.ExceptWith(request.DbIds);
        datas?.RemoveAll(view => request.DbIds.Contains(view.ViewerDbId));
        // Starts again from the first page, as viewers who weren't fetched yet have moved up into the pages that were.
        pagesReceived = 0;
    }
}
