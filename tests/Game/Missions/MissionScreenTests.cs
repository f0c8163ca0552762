using Tarvo.Engine.UI;
using Tarvo.Game.Missions;
using Tarvo.Game.Missions.Screens;
using Tarvo.Game.Server.Rooms;
using Tarvo.Game.Shell;
using Tarvo.LocalServer;
using Tarvo.Rules;

namespace Tarvo.Tests.Game.Missions;

public sealed class MissionScreenTests() : WorldTest(new(start: World.Noon))
{
    static string[] Rows(TestPlayer player) =>
        [.. player.Waits(0.3).All<MissionListItem>().OrderByDescending(row => row.Rect.WorldPosition.Y).Select(row => row.Object.Name)];

    static bool BadgeIsLit(TestPlayer player) => player.Waits(0.3).The<MissionNotificationBadge>().IsOn;

    /// <summary>Missions that are done with one of these.</summary>
    static string Once(params string[] kinds) =>
        string.Join(',', kinds.Select(kind => $$"""{ "kind": "{{kind}}", "target": 1, "rewards": ["7 CHIP"] }"""));

    /// <summary>The days take turns with these missions, four at a time.</summary>
    static World WithDaily(string missions, ServerOptions? options = null) =>
        EconomyWorld.With($$"""{ "Missions": { "beginner": [], "daily": [{{missions}}] } }""", options, World.Noon);

    [Fact]
    public void The_toast_leads_to_the_reward_which_is_paid_once_and_not_offered_again()
    {
        var ada = world.Player.InLobby().Does(MissionType.PlayGame, 3);
        var (chips, money) = ada.Wealth;

        ada.Presses("ToastAction").WaitsFor(Menus.Missions);
        Assert.Equal("PlayGame", Rows(ada)[0]);
        var collect = ada.PlaceOf("PlayGame/COLLECT");
        ada.PressesAt(collect).PressesAt(collect).SitsThroughClaim();

        Assert.Equal((chips + 5000, money + 5), ada.Wealth);
        Assert.DoesNotContain("PlayGame", Rows(ada));
        ada.Restarts().InLobby();
        Assert.DoesNotContain(ada.Ask(() => GameManager.Account!.MissionFactory.Missions), mission => mission.IsCompleted);
    }

    [Fact]
    public void The_badge_is_lit_until_both_tabs_were_seen_and_again_for_a_reward()
    {
        var ada = world.Player.InLobby();

        Assert.True(BadgeIsLit(ada.OpensMissions().Presses("Close")));
        Assert.False(BadgeIsLit(ada.OpensMissions().Presses("MISSION.TAB.BEGINNER").Presses("Close")));
        Assert.False(BadgeIsLit(ada.Restarts().InLobby()));
        Assert.True(BadgeIsLit(ada.Does(MissionType.JoinTeam)));
        Assert.True(BadgeIsLit(ada.Restarts().InLobby()));
        Assert.False(BadgeIsLit(ada.OpensMissions().Presses("JoinTeam/COLLECT").SitsThroughClaim().Presses("Close")));
    }

    [Fact]
    public void Rewards_that_wait_are_listed_in_the_same_order_after_a_restart()
    {
        var ada = world.Player.InLobby().Does(MissionType.JoinTeam).Does(MissionType.WinGame)
            .OpensMissions().Presses("MISSION.TAB.BEGINNER");
        var rows = Rows(ada);

        Assert.Equal(rows, Rows(ada.Restarts().InLobby().OpensMissions()));
    }

    [Fact]
    public void A_new_day_replaces_the_open_list_but_keeps_a_reward_that_waits()
    {
        string[] kinds = ["PlayGame", "PlaySlot", "PlayPlinko", "PlayScratch", "WinGame", "WinSlot", "WinPlinko", "WinScratch"];
        using var world = WithDaily(Once(kinds));
        var ada = world.Player.InLobby().OpensMissions();
        var today = Rows(ada);
        ada.Does(Enum.Parse<MissionType>(today[0]));

        ada.Idles(TimeSpan.FromMilliseconds(world.Server.Clock.UntilTomorrow + 60_000));

        Assert.Equal([today[0], .. kinds.Except(today)], Rows(ada));
        Assert.Contains(ada.Texts, text => text.StartsWith("New missions in 23:5"));
        Assert.DoesNotContain(today[0], Rows(ada.Presses("COLLECT").SitsThroughClaim()));
    }

    /// <summary>The server brings a new day's missions a moment after midnight.</summary>
    [Fact]
    public void Missions_that_are_known_before_their_day_is_announced_are_listed_once()
    {
        using var world = WithDaily(Once("PlaySlot", "PlayPlinko"));
        var ada = world.Player.Waits(1);
        world.Wait(world.Server.Clock.UntilTomorrow / 1000.0 - 0.2, frame: 60);

        ada.InLobby().Does(MissionType.PlaySlot).Waits(3).OpensMissions();

        Assert.Equal(["PlaySlot", "PlayPlinko"], Rows(ada));
    }

    [Fact]
    public void A_video_that_counts_anywhere_is_watched_in_the_list()
    {
        using var world = WithDaily("""{ "kind": "WatchRewardedVideo", "target": 2, "rewards": ["7 CHIP"] }""");
        var ada = world.Player.InLobby().OpensMissions();

        ada.WatchesVideo().WaitsToRead("1/2").WatchesVideo().Presses("WatchRewardedVideo/COLLECT").SitsThroughClaim();

        Assert.True(ada.Reads("REWARD_CLAIM.COLLECTED_BTN"));
    }

    [Fact]
    public void A_video_counts_although_a_slow_network_has_held_back_the_one_before()
    {
        using var world = WithDaily("""{ "kind": "WatchRewardedVideo", "target": 2, "rewards": ["7 CHIP"] }""");
        var ada = world.Player.InLobby().OpensMissions();

        world.Network.Delay = 3;
        ada.WatchesVideo();
        world.Network.Delay = 0;

        ada.WatchesVideo().WaitsToRead("COLLECT");
    }

    [Fact]
    public void A_video_starts_although_another_mission_is_completed_while_it_loads()
    {
        using var world = WithDaily("""{ "kind": "WatchRewardedVideo", "target": 2, "rewards": ["7 CHIP"] }, """ + Once("SendAid"));
        var ada = world.Player.InLobby().OpensMissions();

        ada.Presses("WatchVideo").Does(MissionType.SendAid).SitsThroughVideo().WaitsToRead("1/2");

        Assert.Equal("SendAid", Rows(ada)[0]);
    }

    [Fact]
    public void Go_leads_to_the_stakes_and_the_way_back_to_the_list_of_rewards()
    {
        using var world = WithDaily(Once("SpinFortuneWheel") + """, { "kind": "PlayGame", "target": 1, "least": 500, "rewards": ["7 CHIP"] }""");
        var ada = world.Player.InLobby().Does(MissionType.SpinFortuneWheel).OpensRewards().Collects(REWARD_CLAIM_TYPES.MISSION);

        ada.Presses("PlayGame/PLAIN.GO").WaitsFor(Menus.RoomSelection).Hits(Key.Escape).Hits(Key.Escape);

        Assert.Equal(Menus.GroupedReward, ada.Ask(() => MenuManager.CurrentMenu));
        ada.Collects(REWARD_CLAIM_TYPES.MISSION).Presses("PlayGame/PLAIN.GO").Presses("PlayNowBtn").WaitsFor(Menus.GameTable);
        Assert.False(ada.Sees(Menus.Missions));
        Assert.Equal(500, ada.Ask(() => RoomParser.MyCurrentRoomParser.BetAmount));
    }

    static readonly Dictionary<Menus, MissionType[]> places = new()
    {
        [Menus.RoomSelection] = [MissionType.PlayGame, MissionType.WinGame, MissionType.SendGift, MissionType.MakeFriend],
        [Menus.KnockOutMap] = [MissionType.PlayKnockout],
        [Menus.FortuneWheel] = [MissionType.SpinFortuneWheel, MissionType.SpinSpecialWheel],
        [Menus.SlotMachine] = [MissionType.PlaySlot, MissionType.WinSlot],
        [Menus.Plinko] = [MissionType.PlayPlinko, MissionType.WinPlinko],
        [Menus.ScratchAndWin] = [MissionType.PlayScratch, MissionType.WinScratch],
        [Menus.HorseRace] = [MissionType.PlayHorseRace, MissionType.WinHorseRace],
        [Menus.Aviator] = [MissionType.PlayAviator, MissionType.WinAviator],
        [Menus.FootballBets] = [MissionType.PlayFootballBets],
        [Menus.TeamMenu] = [MissionType.JoinTeam, MissionType.EarnTeamCup, MissionType.SendAid],
        [Menus.Socilazing] = [MissionType.SendBuddyMessage, MissionType.CheckWhoView, MissionType.CheckLastPlayed],
        [Menus.LuckyChest] = [MissionType.OpenLuckyChest],
        [Menus.Store] = [MissionType.ExchangePremiumFeature],
        [Menus.AccountLinking] = [MissionType.LinkAccount],
        [Menus.GroupedReward] = [MissionType.InviteFriend],
    };

    /// <summary>The server doesn't offer them, but for the video, which is watched in the list itself.</summary>
    static readonly MissionType[] withoutPlace =
    [
        MissionType.InstallApp, MissionType.Purchase, MissionType.JoinTable, MissionType.LoginStreak, MissionType.SendGlobalMessage,
        MissionType.WatchRewardedVideo,
    ];

    public static TheoryData<MissionType> KindsWithPlace => [.. Enum.GetValues<MissionType>().Except(withoutPlace)];

    [Theory, MemberData(nameof(KindsWithPlace))]
    public void Go_leads_to_where_the_server_s_missions_are_done_and_escape_leads_home(MissionType kind)
    {
        Assert.True(places.Values.Any(kinds => kinds.Contains(kind)), $"""
            Where is {kind} done? Lead there in Mission.Destination.cs, and add the screen to "places" in this test.
            The server says that it is done with Missions.Report.
            """);
        using var world = WithDaily(Once($"{kind}"), kind == MissionType.InviteFriend ? World.Reachable : null);
        var place = places.Single(known => known.Value.Contains(kind)).Key;

        var ada = world.Player.InLobby().OpensMissions().Presses("PLAIN.GO").WaitsFor(place, most: 3).Waits(1);

        Assert.Empty(Inspection.Faults(ada));
        if (ada.Sees(Menus.KnockOutRules)) ada.Hits(Key.Escape).Waits(1);
        ada.Hits(Key.Escape).Waits(1);
        Assert.True(ada.Sees(Menus.MainLobby) && !ada.Sees(place));
    }

    [Theory]
    [InlineData(MissionType.SendGift, Menus.RoomSelection)]
    [InlineData(MissionType.SpinFortuneWheel, Menus.FortuneWheel)]
    public void Go_also_closes_the_missions_where_the_player_does_not_come_back_to_them(MissionType kind, Menus place)
    {
        using var world = WithDaily(Once($"{kind}"));

        var ada = world.Player.InLobby().OpensMissions().Presses("PLAIN.GO").WaitsFor(place).Waits(0.5);

        Assert.False(ada.Sees(Menus.Missions));
    }

    [Fact]
    public void A_full_screen_that_a_mission_opens_takes_the_lobby_s_place_until_it_is_left()
    {
        using var world = WithDaily(Once("PlaySlot"));
        var ada = world.Player.InLobby().OpensMissions().Presses("PLAIN.GO").WaitsFor(Menus.SlotMachine);
        Assert.False(ada.Sees(Menus.MainLobby));

        ada.Presses("Back").WaitsFor(Menus.MainLobby).OpensMissions();
    }

    [Theory]
    [InlineData("TEAM.TEAM_VIEW.MISSIONS")]
    [InlineData("ToastAction")] // joining completes a mission
    public void Missions_opened_from_a_window_over_the_lobby_lead_on(string way)
    {
        using var world = WithDaily(Once("PlaySlot", "JoinTeam"));
        var ada = world.Player.InLobby().Has(level: 30).JoinsAnyTeam().Presses(way);

        ada.Presses("PlaySlot/PLAIN.GO").WaitsFor(Menus.SlotMachine);
    }

    [Fact]
    public void The_toast_brings_its_mission_into_sight_in_a_list_that_was_scrolled()
    {
        var ada = world.Player.InLobby().OpensMissions().Presses("MISSION.TAB.BEGINNER").Scrolls("WinGame", 20);

        ada.Does(MissionType.PlayGame, times: 3).Presses("ToastAction").Waits(2);

        Assert.True(ada.Reads("COLLECT"));
    }

    [Fact]
    public void Each_cup_and_each_gift_counts()
    {
        using var world = EconomyWorld.With("""{ "Missions": { "perDay": 100 } }""");
        var ada = world.Player.InLobby().JoinsAnyTeam().EscapesToLobby();

        ada.DealsAllTrumps().JoinsTable(GAME_TYPES.SOLO, bet: 2500); // a win there is worth three cups
        ada.Presses("SendGift").Presses("GIFT_STORE.NORMAL").Presses("Gift2").Presses("GIFT_STORE.SEND_ALL").Waits(1);
        ada.HurriesToEnd().EscapesToLobby().OpensMissions();

        Assert.True(ada.CanPress("EarnTeamCup/COLLECT"));
        Assert.True(ada.CanPress("SendGift/COLLECT"));
    }

    [Fact]
    public void A_newcomer_can_message_the_only_friend_that_the_mission_leads_to()
    {
        using var world = WithDaily(Once("SendBuddyMessage"));
        var ada = world.Player.InLobby().OpensMissions().Presses("SendBuddyMessage/PLAIN.GO").WaitsFor(Menus.Socilazing);

        ada.Presses("Socilazing/Message").Writes("Hello").EscapesToLobby().OpensMissions();

        Assert.True(ada.CanPress("SendBuddyMessage/COLLECT"));
    }

    [Theory]
    [InlineData(MissionType.PlaySlot)]
    [InlineData(MissionType.EarnTeamCup)] // without a team there are none to win
    public void At_a_table_go_only_explains_itself(MissionType kind)
    {
        using var world = WithDaily(Once($"{kind}"));
        var ada = world.Player.InLobby().OpensMissions().Presses("Close").SitsDown(GAME_TYPES.SOLO).OpensMissions();

        ada.Presses("PLAIN.GO").WaitsForToast("MISSION.GAME_TABLE_NOTIFICATION");

        Assert.True(ada.Sees(Menus.GameTable));
    }

    [Theory]
    [InlineData(MissionType.SendGift)]
    [InlineData(MissionType.MakeFriend)]
    public void What_is_done_among_the_players_of_a_table_is_explained_on_the_way_there_and_at_the_table(MissionType kind)
    {
        using var world = WithDaily(Once($"{kind}"));
        var ada = world.Player.InLobby().OpensMissions().Presses("PLAIN.GO").WaitsForToast($"MISSION.AT_TABLE.{kind}").Waits(10);

        ada.Presses("PlayNowBtn").WaitsFor(Menus.GameTable).OpensMissions().Presses("PLAIN.GO").WaitsForToast($"MISSION.AT_TABLE.{kind}");
    }

    [Fact]
    public void Whoever_has_bet_on_horses_and_shall_also_win_is_told_to_stay_at_the_races()
    {
        using var world = WithDaily(Once("PlayHorseRace") + """, { "kind": "WinHorseRace", "target": 2, "rewards": ["7 CHIP"] }""");
        var ada = world.Player.GoesToTheRaces().BetsOn(1);

        ada.Presses("ToastAction").Presses("WinHorseRace/PLAIN.GO")
            .WaitsForToast("MISSION.GAME_TABLE_NOTIFICATION.USER_DOING_MISSION");
    }

    [Theory]
    [InlineData(MiniGameTypes.SLOT_MACHINE, MissionType.PlaySlot)]
    [InlineData(MiniGameTypes.SCRATCH_AND_WIN, MissionType.PlayScratch)]
    [InlineData(MiniGameTypes.FOOTBALL_BETS, MissionType.PlayFootballBets)]
    [InlineData(MiniGameTypes.PLINKO, MissionType.PlayPlinko)]
    [InlineData(MiniGameTypes.AVIATOR, MissionType.PlayAviator)]
    public void Whoever_is_at_the_mini_game_of_a_mission_is_told_to_stay(MiniGameTypes game, MissionType kind)
    {
        using var world = WithDaily(Once("JoinTeam", $"{kind}"));
        var ada = world.Player.OpensMiniGame(game).Does(MissionType.JoinTeam);

        ada.Presses("ToastAction").Presses($"{kind}/PLAIN.GO").WaitsForToast("MISSION.GAME_TABLE_NOTIFICATION.USER_DOING_MISSION");
    }

    [Fact]
    public void A_prize_that_the_wheel_still_holds_from_yesterday_counts_for_today_s_mission()
    {
        using var world = WithDaily(Once("SpinFortuneWheel"));
        var ada = world.Player.InLobby().Presses("FreeWheel").Presses("Spin").WaitsToRead("WHEEL.YOU_WON").ReturnsAfter(days: 1);

        ada.Presses("FreeWheel").Presses("Spin").WaitsToRead("WHEEL.YOU_WON").Presses("FortuneWheel/COLLECT").SitsThroughClaim();

        ada.EscapesToLobby().OpensMissions().Waits(0.3);
        Assert.True(ada.CanPress("COLLECT"));
        Assert.False(ada.CanPress("PLAIN.GO"));
    }

    [Theory]
    [InlineData(false, "PlayAviator PlaySlot")]
    [InlineData(true, "InviteFriend PlaySlot")]
    public void Only_what_can_be_done_on_this_server_is_offered(bool isReachable, string offered)
    {
        var missions = Once("PlayAviator", "Purchase", "LoginStreak", "PlaySlot", "InviteFriend");
        using var world = WithDaily(missions, new() { IsReachable = isReachable });

        Assert.Equal(offered, string.Join(' ', Rows(world.Player.InLobby().OpensMissions()).Order()));
    }
}
