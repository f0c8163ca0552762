namespace Tarvo.Game.News;

/// <summary>The player has read these items. The server isn't told of those that the client wrote itself.</summary>
public sealed class ReadNewsFeedsRequest(params NewsFeedViewModel[] newsFeeds) : AbstractSFSZoneRequest(ServerZoneCmds.READ_NEWS_FEED)
{
    public IReadOnlyList<NewsFeedViewModel> NewsFeeds => newsFeeds;
    public override bool IsOfflineRequest => SendableIds.Length == 0;
    public override bool MustArrive => true;
    public override bool IsHarmlessTwice => true;
    public override SFSObject Params => new SFSObject().PutBool("readAll", false).PutInts("ids", SendableIds);

    int[] SendableIds => [.. newsFeeds.Where(item => item.Id > 0).Select(item => item.Id)];
}

/// <summary>The player has used an item's button. Told once for each item.</summary>
/// <param name="actionDetail">What the button did, where the server wants to know.</param>
public sealed class NewsFeedClickedRequest(NewsFeedViewModel newsFeed, SFSObject? actionDetail = null)
    : AbstractSFSZoneRequest(ServerZoneCmds.NEWS_FEED_ACTION_CLICKED)
{
    /// <summary>It may carry a rating, for which the player is thanked at once.</summary>
    public override bool MustArrive => true;

    public override SFSObject Params
    {
        get
        {
            var o = new SFSObject().PutInt("id", newsFeed.Id).PutInt("reasonType", (int)newsFeed.Reason);
            return actionDetail == null ? o : o.PutObject("details", actionDetail);
        }
    }

    public override void Send()
    {
        if (newsFeed.IsClicked) return;
        newsFeed.IsClicked = true;
        base.Send();
    }
}
