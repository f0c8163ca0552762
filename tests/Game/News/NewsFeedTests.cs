using Tarvo.Game.Lobby;
using Tarvo.Game.News;
using Tarvo.Game.Shell;
using Tarvo.Protocol;

namespace Tarvo.Tests.Game.News;

public sealed class NewsFeedTests : ClientTest
{
    public NewsFeedTests()
    {
        GameManager.Start();
        NewsFeedController.Start();
    }

    [Fact]
    public void Notices_follow_one_another_and_one_that_could_not_be_marked_as_read_does_not_come_again()
    {
        var seen = new List<string>();
        InGameNotification.Instance.OnSlide += toast =>
        {
            if (toast != null) seen.Add(toast.Text);
        };
        Says(ServerZoneCmds.SET_NOTIFICATIONS, new SFSObject().PutArray("announcements2", Many(Notice(1), Notice(2), Notice(3))));
        Sent(new ReadNewsFeedsRequest(GameManager.Notifications.NewsFeeds.Data[0]));
        for (var frame = 0; frame < 200; frame++) engine.Step(0.1);
        Assert.Equal(["notice 1", "notice 2"], seen);
    }

    [Fact]
    public void The_bell_counts_the_open_challenges_to_everybody()
    {
        var counts = new List<int>();
        var bell = engine.Create("Bell");
        bell.Add(new NewsFeedBadge(bell.Rect) { ChallengeBadge = counts.Add });
        Says(ServerZoneCmds.RECEIVE_CHALLENGE, Challenge(7));
        Says(ServerZoneCmds.RECEIVE_CHALLENGE, Challenge(8, isPrivate: true));
        engine.Step(10);
        Says(ServerZoneCmds.RECEIVE_CHALLENGE, Challenge(9));
        Says(ServerZoneCmds.RECEIVE_CHALLENGE, Challenge(10));
        Sent(new RejectChallengeRequest(GameManager.ChallengeReceiver.PublicChallenges[1]));
        Assert.Equal([0, 1, 1, 2, 3, 2], counts);
        engine.Step(10);
        Assert.Equal([10], GameManager.ChallengeReceiver.Challenges.Select(challenge => challenge.ChallengerDbId));
        Assert.Equal(1, counts[^1]);
    }

    [Fact]
    public void The_bell_rings_on_when_it_comes_back_into_sight()
    {
        var bell = engine.Create("Bell");
        bell.Add(new NewsFeedBadge(bell.Rect) { ChallengeBadge = _ => { } });
        Says(ServerZoneCmds.RECEIVE_CHALLENGE, Challenge(7));
        engine.Step(2);
        bell.SetActive(false);
        bell.SetActive(true);

        engine.Step(0.1);
        Assert.NotEqual(0, bell.Rect.Rotation.Z);
    }

    [Fact]
    public void No_invitation_is_left_open_when_a_game_begins()
    {
        var receiver = GameManager.ChallengeReceiver;
        Says(ServerZoneCmds.RECEIVE_CHALLENGE, Challenge(7));
        Assert.Single(receiver.Challenges);

        Says(ServerGameCmds.STARTING_NEW_GAME, new());

        Assert.Empty(receiver.Challenges);
    }

    [Fact]
    public void Unread_news_come_first_then_the_important_and_then_the_newest()
    {
        Says(ServerZoneCmds.SET_NOTIFICATIONS, new SFSObject().PutArray("announcements2",
            Many(News(1, date: 1), News(2, date: 3), News(3, date: 2), News(4, date: 9, isRead: true), News(5, date: 0, priority: 1))));

        Assert.Equal([5, 2, 3, 1, 4], GameManager.Notifications.NewsFeeds.Data.Select(item => item.Id));

        static SFSObject News(int id, long date, int priority = 0, bool isRead = false) => new SFSObject()
            .PutInt("id", id).PutLong("date", date).PutInt("priority", priority).PutBool("didRead", isRead);
    }

    static SFSObject Notice(int id) => new SFSObject()
        .PutInt("id", id).PutInt("place", (int)PLACE.NOTIFICATION_BAR).PutInt("priority", -id)
        .PutText("message", $"notice {id}").PutBool("didRead", false);

    static SFSObject Challenge(int challenger, bool isPrivate = false) => new SFSObject()
        .PutInt("challengerDbId", challenger).PutBool("isPrivate", isPrivate);
}
