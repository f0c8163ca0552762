using Tarvo.Game.Notifications;

namespace Tarvo.Game.News;

/// <summary>How many news, or letters of the support, are unread: on the corner of the button that leads to them.</summary>
public sealed class UnreadNewsBadge(PLACE place) : CornerBadge
{
    public PLACE Place => place;

    protected override void OnEnable()
    {
        Listen(NotificationChannels.OnSetNotifications, Recount);
        Listen(NewsChannels.OnAddNewsFeed, Recount);
        Listen(NewsChannels.OnReadNewsFeed, Recount);
        // The item that asks for a rating comes and goes with a user variable, of which the store may hear after this badge.
        Listen(MenuManager.OnMenuChangeEvent, Recount);
        Recount();
    }

    void Recount() => Count = GameManager.Notifications?.NewsFeeds is not { } news ? 0
        : place == PLACE.SUPPORT ? news.NotSeenSupportCount : news.NotSeenNewsFeedCount;
}
