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
        Sent(new RejectChallengeRequest(9));
        Assert.Equal([0, 1, 1, 2, 3, 2], counts);
        engine.Step(10);
        Assert.Equal([10], GameManager.ChallengeReceiver.Challenges.Select(challenge => challenge.ChallengerDbId));
        Assert.Equal(1, counts[^1]);
    }

    static SFSObject Notice(int id) => new SFSObject()
        .PutInt("id", id).PutInt("place", (int)PLACE.NOTIFICATION_BAR).PutInt("priority", -id)
        .PutText("message", $"notice {id}").PutBool("didRead", false);

    static SFSObject Challenge(int challenger, bool isPrivate = false) => new SFSObject()
        .PutInt("challengerDbId", challenger).PutBool("isPrivate", isPrivate);
}
