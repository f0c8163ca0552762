using Tarvo.Engine.UI;
using Tarvo.Game.MiniGames.FortuneWheel;
using Tarvo.Game.Rewards;
using Tarvo.Game.Shell;
using Tarvo.Game.Social;
using Tarvo.Game.Social.Screens;
using Tarvo.LocalServer.Social;
using Tarvo.LocalServer.Teams;
using Tarvo.Protocol;
using static Tarvo.Game.Shell.USER_APP_SETTINGS;
using ServerRewards = Tarvo.LocalServer.Economy.Rewards;
using ServerWheel = Tarvo.LocalServer.Economy.FortuneWheel;

namespace Tarvo.Tests.Game.Notifications;

/// <summary>What the switches under "Notify me about" are for.</summary>
public sealed class NoticeTests() : WorldTest(new(players: 2, start: World.Noon))
{
    TestPlayer Ada => world.Players[0];
    TestPlayer Ben => world.Players[1];

    [Theory]
    [InlineData(pushBuddyActivity, "Guest 1050 is online.")]
    [InlineData(pushWhoView, "Elif looked at your profile.")]
    [InlineData(pushSendChip, "Guest 1050 sent you chips.")]
    [InlineData(pushFootballBets, "Ankara 2 – 1 İzmir. Your bet won!")]
    [InlineData(pushDailyReward, "Your daily bonus is ready.")]
    [InlineData(pushFortuneWheel, "You can spin the wheel for free.")]
    public void A_switch_decides_whether_the_player_is_told(USER_APP_SETTINGS notice, string text)
    {
        Ada.InLobby();
        Ada.Befriends(Ben.InLobby().OnServer);
        foreach (var isOn in new[] { true, false })
        {
            Ada.Do(() => UserAppSettings.SetAppSettings(notice, isOn, sendToServer: false));
            Cause(notice);
            var told = Toasts();
            Assert.True(isOn == told.Contains(text), string.Join(" | ", told));
        }
    }

    [Theory]
    [InlineData(pushAddBuddy)]
    [InlineData(showFriendRequests)]
    public void What_is_switched_off_takes_along_the_news_that_wait(USER_APP_SETTINGS setting)
    {
        Ada.InLobby();
        foreach (var asker in new[] { 0, 1 }) world.Server.Get<FriendRequests>().Ask(Ada.Computer(asker), Ada.OnServer);

        Ada.InSettings().Presses($"{setting}").Waits(1);

        Assert.Equal([null], Toasts());
    }

    [Theory]
    [InlineData(pushBuddyActivity)]
    [InlineData(pushSendChip)]
    [InlineData(pushTeam)]
    public void Nobody_is_told_of_a_blocked_friend(USER_APP_SETTINGS notice)
    {
        Ada.FoundsTeam().Befriends(Ben.InLobby()).Waits(15).Do(new BlockUnblockUserRequest(Ben.OnServer.Id, BLOCK_STATUS.BLOCK).Send);
        Cause(notice);
        Assert.DoesNotContain(Toasts(), toast => toast?.Contains("Guest 1050") == true);
    }

    [Theory]
    [InlineData(BLOCK_STATUS.UNBLOCK, true)]
    [InlineData(BLOCK_STATUS.BLOCK, false)]
    public void A_friend_whom_another_lets_into_the_team_is_announced_unless_blocked(BLOCK_STATUS status, bool isAnnounced)
    {
        Ada.FoundsTeam().Befriends(Ben.InLobby()).Waits(15).Do(new BlockUnblockUserRequest(Ben.OnServer.Id, status).Send).Waits(1);
        world.Server.Get<TeamRegister>().Decide(Ada.Team!, new(1, Ben.OnServer.Id, 0), isAccepted: true, by: Ada.Computer(0));
        Assert.Equal(isAnnounced, Toasts().Any(toast => toast?.Contains(Ben.Name) == true));
    }

    [Fact]
    public void News_makes_way_for_the_answer_to_a_press_and_comes_again_after_it()
    {
        var locked = Ada.InLobby().Presses("Chain").ChainCards[1];
        Ada.Does(MissionType.PlayGame, times: 3).Waits(1);
        var news = Toast();

        Ada.PressesClaim(locked).Waits(0.7);

        Assert.Equal("Collect the earlier rewards first.", Toast());
        Ada.Waits(6);
        Assert.Equal(news, Toast());
    }

    [Fact]
    public void News_waits_for_the_answer_to_a_question_and_is_left_out_when_the_player_knows_it_by_then()
    {
        Ada.InLobby().BefriendsComputers(2).Waits(7).Do(MenuManager.ExitGame);
        foreach (var friend in new[] { 0, 1 }) world.Server.Get<Letters>().Send(Ada.Computer(friend), Ada.OnServer, $"Hello {friend}");
        Assert.Null(Ada.Waits(1).Ask(() => InGameNotification.Instance.Current));

        Ada.LooksAt(Ada.Computer(0), MiniProfile.TABS.MESSAGE).Presses("InfoBox/Cancel");

        Assert.Equal([null, $"{Ada.Computer(1).Profile.Name}: Hello 1"], Toasts().Order());
    }

    [Fact]
    public void Visitors_are_announced_once_until_the_player_has_looked_who_it_was()
    {
        Ada.InLobby();
        Assert.Equal([true, false, false], Enumerable.Range(0, 3).Select(IsAnnounced));
        Ada.Opens(Menus.Socilazing, new SocilazingMenu.Args(SocilazingMenu.TABS.WHOVIEW)).Waits(1).Hits(Key.Escape);
        Assert.True(IsAnnounced(3));

        bool IsAnnounced(int visitor)
        {
            world.Server.Get<Visitors>().Add(Ada.OnServer, Ada.Computer(visitor));
            return Toasts().Any(toast => toast?.EndsWith("looked at your profile.") == true);
        }
    }

    string? Toast() => Ada.Ask(() => InGameNotification.Instance.Current?.Text);

    HashSet<string?> Toasts()
    {
        HashSet<string?> told = [];
        for (var waited = 0.0; waited < 15; waited += 0.2)
        {
            Ada.Waits(0.2);
            told.Add(Toast());
        }
        return told;
    }

    void Cause(USER_APP_SETTINGS notice)
    {
        var (server, ada) = (world.Server, Ada.OnServer);
        switch (notice)
        {
            case pushBuddyActivity:
                Ben.Do(Ben.Engine.Quit).Idles(TimeSpan.FromMinutes(2)).Restarts().InLobby();
                break;
            case pushWhoView:
                server.Get<Visitors>().Add(ada, Ada.Computer(0));
                break;
            case pushSendChip:
                server.Get<ServerRewards>().Add(ada, REWARD_CLAIM_TYPES.SEND_CHIP, [], new SFSObject().PutInt("uid", Ben.OnServer.Id));
                break;
            case pushTeam:
                server.Get<TeamRegister>().Join(Ben.OnServer, Ada.Team!.Id);
                break;
            case pushFootballBets:
                server.Get<ServerRewards>().Add(ada, REWARD_CLAIM_TYPES.FOOTBALL_BETS_REWARD, [], new SFSObject()
                    .PutText("homeClubName", "Ankara").PutText("awayClubName", "İzmir").PutInt("homeScore", 2).PutInt("awayScore", 1));
                break;
            case pushDailyReward:
                Ada.Do(new ClaimDailyRewardRequest(false).Send).Waits(1);
                world.Wait(Math.Max(0, server.Clock.UntilTomorrow / 1000.0 - 1800), frame: 600);
                Ada.Idles(TimeSpan.FromMilliseconds(server.Clock.UntilTomorrow + 1000));
                break;
            case pushFortuneWheel:
                server.Get<ServerWheel>().Change(numbers => numbers with { Every = TimeSpan.FromSeconds(6) });
                Ada.Do(new RunFortuneWheelFreeRequest().Send).Waits(1).Do(new ClaimFortuneWheelRequest(false).Send);
                break;
        }
    }
}
