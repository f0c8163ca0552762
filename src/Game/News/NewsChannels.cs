/*
 * Carries parsed items that come from the server, and read requests echoed to local listeners.
 */
namespace Tarvo.Game.News;

public static class NewsChannels
{
    public static readonly Channel<NewsFeedViewModel> OnAddNewsFeed = new(ServerZoneCmds.ADD_NEWS_FEED, o => new(o));
    public static readonly Echo<ReadNewsFeedsRequest> OnReadNewsFeed = new(ServerZoneCmds.READ_NEWS_FEED);
}
