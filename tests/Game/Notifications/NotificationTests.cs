/*
 * Builds SetNotificationsViewModel from a server message and then feeds it what comes later:
 * server commands through Says, the client's own requests through Sent or Send, and buddy events
 * through Buddy. Its parts for friend requests, chats, news, profile viewers and team invites are
 * then compared with the expected state. Order matters throughout, since the commands after the
 * constructor change the lists that the first message filled. The small builders at the top make
 * the payloads, and a test overrides or adds only the keys it is about.
 */
using Tarvo.Game.Chat;
using Tarvo.Game.News;
using Tarvo.Game.Notifications;
using Tarvo.Game.Shell;
using Tarvo.Game.Social;
using Tarvo.Protocol;

namespace Tarvo.Tests.Game.Notifications;

public sealed class NotificationTests : ClientTest
{
    /// <summary>
    /// Each access builds a new object, so a test can put further keys into it without changing
    /// what another test gets. It carries both lists empty, and a second PutLongs with "chatData"
    /// gives the key another content.
    /// </summary>
    static SFSObject Message => new SFSObject().PutArray("friendRequestList", new()).PutLongs("chatData", []);
    static SFSObject Request(int id, int sender) => new SFSObject().PutInt("id", id).PutInt("senderDbId", sender);
    /// <summary>
    /// A seen date of 0 marks a view that the player hasn't looked at yet.
    /// </summary>
    static SFSObject View(int viewer, long date, int count, long seen = 0) => new SFSObject()
        .PutInt("viewerDbId", viewer).PutLong("viewDate", date).PutInt("senderCount", count).PutLong("seenDate", seen);
    static SFSObject Letter(int sender) => new SFSObject().PutInt("sender", sender).PutText("message", "hi");
    static SFSObject News(int id, PLACE place = PLACE.NEWS_FEED, int priority = 0) => new SFSObject()
        .PutInt("id", id).PutInt("place", (int)place).PutInt("priority", priority).PutBool("didRead", false);

    [Fact]
    public void What_cannot_be_read_costs_only_itself()
    {
        // The two lists that Message supplies are missing here. Among the news stand an entry
        // whose place is text instead of a number, and a bare 4 that is no object at all.
        var notifications = new SetNotificationsViewModel(new SFSObject()
            .PutInts("newBuddyDbIds", [5])
            .PutArray("announcements2",
                Many(News(1), new SFSObject().PutInt("id", 2).PutLong("date", 3).PutText("place", "?"), News(3)).AddInt(4))
            .PutInt("ic", 2));
        Says(ServerZoneCmds.SEND_BUDDY_MESSAGE, Letter(9));

        Assert.True(notifications.IsNotificationsLoaded);
        Assert.True(notifications.FriendRequest.IsNewBuddy(5));
        Assert.Equal([9], notifications.BuddyMessage.NotSeenDbIds);
        // Of the four elements only news 1 and 3 can be read, and both are unread.
        Assert.Equal(2, notifications.NewsFeeds.NotSeenNewsFeedCount);
        Assert.Equal(2, notifications.TeamInvite.InviteCount);
        Assert.NotEmpty(Errors);
    }

    [Fact]
    public void Notifications_that_were_replaced_keep_what_they_had()
    {
        // The sender 9 is given twice but must be listed once, as the check below expects.
        var notifications = new SetNotificationsViewModel(Message.PutLongs("chatData", [9, 9]));
        // Disposing has to come before the commands. Each of the five then aims at a different
        // part, so a part that still listens would show up in its own check.
        notifications.Dispose();
        Says(ServerZoneCmds.SEND_BUDDY_MESSAGE, Letter(8));
        Says(ServerZoneCmds.ADD_FRIEND_NOTIFICATION, Request(1, 8));
        Says(ServerZoneCmds.ADD_WHO_VIEW, View(8, 1, 1));
        Says(ServerZoneCmds.ADD_NEWS_FEED, News(1));
        Says(ServerZoneCmds.UPDATE_TEAM_INVITE_NOTIFICATIONS, new());

        Assert.Equal([9], notifications.BuddyMessage.NotSeenDbIds);
        Assert.Empty(notifications.FriendRequest.Requests);
        Assert.Empty(notifications.NewsFeeds.Data);
        Assert.Equal((0, 0), (notifications.Whoview.NotSeenCount, notifications.TeamInvite.InviteCount));
    }

    [Fact]
    public void Each_viewer_of_the_profile_has_one_entry_and_the_last_one_comes_first()
    {
        var viewers = new SetNotificationsViewModel(Message.PutLongs("profileViewedDbIds", [1])).Whoview;
        Says(ServerZoneCmds.GET_USER_PROFILE_VIEWERS,
            new SFSObject().PutArray("profileViewedList", Many(View(1, 50, 2), View(2, 40, 1, seen: 45))));
        // Viewer 2 is already listed with one view at 40. The three new ones are added to it (1 +
        // 3 = 4), the date becomes 60 and the entry moves to the front, until viewer 3 takes that
        // place.
        Says(ServerZoneCmds.ADD_WHO_VIEW, View(2, 60, 3));
        Says(ServerZoneCmds.ADD_WHO_VIEW, View(3, 70, 1, seen: 1));

        Assert.Equal(["3: 1 at 70", "2: 4 at 60", "1: 2 at 50"],
            viewers.Datas.Select(view => $"{view.ViewerDbId}: {view.ViewCount} at {view.ViewDate}"));
        // Three entries give two unseen ones: the latest views of 1 and 2 have no seen date, while
        // viewer 3 arrives with one.
        Assert.Equal(2, viewers.NotSeenCount);

        Sent(new WhoViewsSeenRequest());
        Sent(new ClearProfileViewRequest(3));

        Assert.Equal(0, viewers.NotSeenCount);
        Assert.Empty(viewers.GetNotSeenProfileViews);
        Assert.Equal([2, 1], viewers.Datas.Select(view => view.ViewerDbId));
    }

    [Fact]
    public void Answered_requests_are_gone_and_a_removed_buddy_is_not_new()
    {
        var requests =
            new SetNotificationsViewModel(Message.PutArray("friendRequestList", Many(Request(1, 11), Request(2, 12)))).FriendRequest;
        Says(ServerZoneCmds.ADD_FRIEND_NOTIFICATION, Request(3, 13));
        Sent(new SetBuddyRequestResultRequest(SetBuddyRequestResultRequest.RESULTS.ACCEPT, 1, 3));
        Buddy(SFSEventType.BuddyAdd, 11);
        // The same buddy is added twice on purpose: one removal must be enough to take 11 off the
        // list of new buddies.
        Buddy(SFSEventType.BuddyAdd, 11);
        Buddy(SFSEventType.BuddyAdd, 13);
        Buddy(SFSEventType.BuddyRemove, 11);

        Assert.Equal([2], requests.Requests.Select(request => request.Id));
        Assert.Equal([13], requests.NewBuddyDbIds);
    }

    [Fact]
    public void An_open_conversation_follows_both_sides()
    {
        var chats = new SetNotificationsViewModel(Message).BuddyMessage;
        var first = new BuddyMessageRequest(9, "hello", World.Start.UtcDateTime, 1, isFirstMessage: true);
        first.Send(); // Nobody is connected: it doesn't go out.
        // The player's own message creates the chat data even though it isn't sent. It sets the
        // date but doesn't count as unread.
        Assert.Equal((false, Now), (chats.GetMessageDataByDbId(9)!.HasUnreadMessage, chats.GetMessageDataByDbId(9)!.LastMessageDateLong));

        // An answer without messages opens an empty conversation with 9. From then on the own
        // message and the reply are both kept in it, the newest first.
        Says(ServerZoneCmds.SET_BUDDY_MESSAGES, new SFSObject().PutInt("userDbId", 9));
        Sent(first);
        Says(ServerZoneCmds.SEND_BUDDY_MESSAGE, Letter(9));

        Assert.Equal(["hi", "hello"], chats.CachedMessages[9].Select(message => message.Message));
        Assert.True(chats.HasUnreadMessage(9));
        Sent(new ReadBuddyMessagesRequest(9));
        Assert.False(chats.HasUnreadMessage(9));
        Buddy(SFSEventType.BuddyRemove, 9);
        Assert.Empty(chats.CachedMessages);
    }

    [Fact]
    public void News_are_read_when_the_server_knows_it_and_those_of_the_client_at_once()
    {
        var news = new SetNotificationsViewModel(Message
            .PutArray("versionHistory", Many(new SFSObject().PutText("version", "1.2")))
            .PutArray("announcements2", Many(News(1, priority: 1), News(2, priority: 9), News(3, PLACE.SUPPORT)))).NewsFeeds;
        // The entry for the version history has no id in the message and carries the number of its
        // reason instead. It is sorted between priority 9 and priority 1.
        Assert.Equal([2, (int)REASON.VERSION_HISTORY, 1, 3], news.Data.Select(item => item.Id));

        // This list contains news of the server, and without a connection the request can't reach
        // it. So nothing is marked, not even the client's own entry among them.
        new ReadNewsFeedsRequest([.. news.Data]).Send();
        Assert.Equal((3, 1), (news.NotSeenNewsFeedCount, news.NotSeenSupportCount));

        // Data[1] is the version history alone. It needs no server, so the count falls from 3 to 2
        // at once.
        new ReadNewsFeedsRequest(news.Data[1]).Send();
        Assert.Equal((2, 1), (news.NotSeenNewsFeedCount, news.NotSeenSupportCount));
    }

    [Fact]
    public void The_wish_to_be_rated_stands_among_the_news_only_while_the_server_allows_it()
    {
        GameManager.OnlineGameSettings = new(new());
        GameManager.Account = new(new(), me);
        var news = new SetNotificationsViewModel(Message).NewsFeeds;

        // The repeated true checks that a second permission adds no second entry, and the false
        // that the entry is taken away again.
        foreach (var isAllowed in (bool[])[true, true, false])
        {
            Changes(new SFSVariable("can_show_rating", isAllowed));
            Assert.Equal(isAllowed ? 1 : 0, news.Data.Count(item => item.Reason == REASON.RATE));
        }
    }
}
