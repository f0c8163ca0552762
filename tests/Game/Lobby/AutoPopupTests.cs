using Tarvo.Engine.UI;
using Tarvo.Game.Lobby.Popups;
using Tarvo.Game.MiniGames.FortuneWheel;
using Tarvo.Game.Platform;
using Tarvo.Game.Shell;
using Tarvo.LocalServer.Lobby;
using Tarvo.LocalServer.Social;
using Tarvo.Protocol;
using Tarvo.Rules;

namespace Tarvo.Tests.Game.Lobby;

public sealed class AutoPopupTests : WorldTest
{
    [Fact]
    public void Each_visit_brings_one_pop_up_in_the_order_of_the_rules_and_the_first_one_a_welcome_gift_too()
    {
        world.OffersPopups(Enum.GetValues<AUTO_LB>().Where(kind => kind is not (AUTO_LB.KNOCKOUT_ANIM or AUTO_LB.TUTORIAL)).ToArray());
        var ada = world.Player.InLobby();

        List<string> visits = [Visit(ada)];
        while (visits.Count < 12) visits.Add(Visit(ada.ClosesAll()));

        Assert.Equal(
            ["RewardClaim LoyaltyBonus", "NewsFeed", "FortuneWheel", "LuckyChest", "Missions", "FortuneWheel",
                "VideoSeries", "OpportunityChain"],
            visits.TakeWhile(visit => visit != ""));
    }

    [Theory]
    [InlineData(AUTO_LB.KNOCKOUT_REWARD, REWARD_CLAIM_TYPES.KNOCKOUT_REWARD, "RewardClaim")]
    [InlineData(AUTO_LB.MAINTENANCE_GIVEBACK, REWARD_CLAIM_TYPES.MAINTENANCE_GIVEBACK, "RewardClaim")]
    [InlineData(AUTO_LB.LEVEL_UP, REWARD_CLAIM_TYPES.LEVEL_UP, "LevelUp RewardClaim")]
    public void A_reward_is_offered_once_it_has_come(AUTO_LB kind, REWARD_CLAIM_TYPES reward, string opens)
    {
        world.OffersPopups(kind);
        var ada = world.Player.InLobby();
        Assert.Equal("", Visit(ada));

        world.Server.Get<Tarvo.LocalServer.Economy.Rewards>()
            .Add(ada.OnServer, reward, [new(PRODUCT_TYPES.CHIP, 100)], new SFSObject().PutInt("newLevel", 2));

        Assert.Equal(opens, Visit(ada.ClosesAll()));
    }

    [Fact]
    public void A_new_level_is_told_at_the_table_and_celebrated_in_the_lobby()
    {
        world.OffersPopups(AUTO_LB.LEVEL_UP);

        Player.JoinsTable(GAME_TYPES.SOLO).HurriesToEnd().ReachesNextLevel().WaitsToRead("LEVEL_UP.AT_TABLE", 2);

        Player.Presses("RESULT.TO_LOBBY").WaitsFor(Menus.LevelUp);
    }

    [Fact]
    public void Of_several_new_levels_only_the_highest_is_celebrated()
    {
        world.OffersPopups(AUTO_LB.LEVEL_UP);
        Player.SitsDown(GAME_TYPES.SOLO).ReachesNextLevel().ReachesNextLevel();

        Assert.Equal("LevelUp", Visit(Player.ClosesAll()));
        Assert.Equal("", Visit(Player.ClosesAll()));
    }

    [Fact]
    public void A_new_level_is_not_celebrated_over_what_was_opened_meanwhile_but_after_it()
    {
        world.OffersPopups(AUTO_LB.LEVEL_UP);

        Player.InLobby().ReachesNextLevel().Presses("Chat").WaitsFor(Menus.GlobalChat).Waits(4);
        Assert.False(Player.Sees(Menus.LevelUp));

        Player.Hits(Key.Escape).WaitsFor(Menus.LevelUp, most: 2);
    }

    [Fact]
    public void A_dialog_that_came_along_from_another_screen_is_read_before_a_pop_up_opens()
    {
        world.OffersPopups(AUTO_LB.FORTUNE_WHEEL);

        Player.SitsDown(GAME_TYPES.SOLO).Hears("say Hello").WaitsFor(Menus.InfoBox)
            .Do(() => MenuManager.CloseAllMenus(Menus.MainLobby, excludes: [Menus.InfoBox])).Waits(2);
        Assert.False(Player.Sees(Menus.FortuneWheel));

        Player.Presses("InfoBox/Ok").WaitsFor(Menus.FortuneWheel, most: 2);
    }

    [Fact]
    public void A_popover_that_was_opened_at_once_is_not_covered_and_the_pop_up_comes_later()
    {
        world.OffersPopups(AUTO_LB.FORTUNE_WHEEL);

        Player.InLobby().Presses("Challenges").Waits(3);
        Assert.True(Player.Reads("CHALLENGE.RECEIVE.NO_CHALLENGE") && !Player.Sees(Menus.FortuneWheel));

        Player.Hits(Key.Escape).Presses("Settings").WaitsFor(Menus.Settings).Hits(Key.Escape).WaitsFor(Menus.FortuneWheel, most: 3);
    }

    [Theory]
    [InlineData(true, 3600)]
    [InlineData(false, 4 * 3600)]
    public void A_pop_up_waits_longer_when_it_was_ignored_and_ends_with_its_count_for_the_session(bool isUsed, int gap)
    {
        world.OffersPopups(AUTO_LB.FORTUNE_WHEEL);
        var ada = world.Player.InLobby();

        var visits = Array.ConvertAll([0, gap - 100, 200, gap + 100], (int pause) =>
        {
            world.Wait(pause, frame: 10);
            // A challenge that came meanwhile has the lobby try too.
            return Visit(ada.Sees(Menus.FortuneWheel) ? ada : ada.ClosesAll(), isUsed);
        });

        Assert.Equal(["FortuneWheel", "", "FortuneWheel", ""], visits);
    }

    [Fact]
    public void A_pause_goes_on_when_a_day_has_passed_since_the_first_pop_up()
    {
        world.OffersPopups(AUTO_LB.FORTUNE_WHEEL);
        Player.InLobby().WaitsFor(Menus.FortuneWheel);

        world.OffersPopups(AUTO_LB.MISSIONS);
        Player.ReturnsAfter(days: 0.9).WaitsFor(Menus.Missions);

        Assert.Equal("", Visit(Player.ReturnsAfter(days: 0.2)));
        Assert.Equal("Missions", Visit(Player.ReturnsAfter(days: 0.4)));
    }

    [Fact]
    public void The_special_wheel_opens_on_its_own_tab()
    {
        world.OffersPopups(AUTO_LB.SPECIAL_WHEEL);

        Assert.Single(world.Player.InLobby().WaitsFor(Menus.FortuneWheel, most: 1).All<SpecialWheelTab>());
    }

    [Fact]
    public void Whoever_has_looked_at_the_special_wheel_is_offered_a_friend_s_table_and_not_the_wheel()
    {
        world.OffersPopups(AUTO_LB.PRIVATE_CHALLENGE, AUTO_LB.SPECIAL_WHEEL);
        var ada = world.Player.InLobby().OpensStore().Presses("STORE.SPECIAL_WHEEL").Hits(Key.Escape).Waits(1);

        world.Server.Get<Challenges>().Invite(ada.Computer(0), ada.OnServer, GAME_TYPES.SOLO, 100, ROOM_TYPE.PRIVATE);
        ada.Presses("Challenge/Reject").Waits(0.5);

        Assert.Equal("", Visit(ada.ClosesAll()));
    }

    [Fact]
    public void A_pop_up_does_not_come_between_the_pointer_and_the_button_that_it_moves_to()
    {
        world.OffersPopups(AUTO_LB.FORTUNE_WHEEL);
        var ada = world.Player.InLobby();

        for (var way = 0; way < 10; way++) ada.MovesTo(new(500 + 50 * way, 500));
        Assert.False(ada.Waits(0.3).Sees(Menus.FortuneWheel));

        ada.WaitsFor(Menus.FortuneWheel, most: 1);
    }

    [Fact]
    public void Where_breaks_are_switched_on_one_comes_in_the_lobby_and_leaves_it_usable()
    {
        using var world = new World(client: new() { Prepare = PlatformSteps.UseBreaks });
        world.OffersPopups(AUTO_LB.INTERSTITIAL_AD);
        var ada = world.Player.InLobby();
        world.Wait(181, frame: 0.5);

        ada.ClosesAll().SitsThroughVideo().Waits(1);

        Assert.True(ada.CanPress("BIDDING/Play"));
    }

    [Fact]
    public void A_tournament_is_announced_once_on_a_computer()
    {
        world.OffersPopups(AUTO_LB.KNOCKOUT_ANIM);

        var ada = world.Player.InLobby().WaitsToRead("KNOCKOUT_ANIM.TITLE").Waits(1);
        ada.PressesAt(ada.Engine.Screen.Size / 2).Waits(0.5);
        Assert.True(ada.CanPress("BIDDING/Play"));

        Assert.False(ada.Restarts().InLobby().Waits(1).Reads("KNOCKOUT_ANIM.TITLE"));
    }

    [Fact]
    public void A_tournament_is_not_announced_to_a_player_who_is_in_it()
    {
        var ada = world.Player.OnKnockoutMap().EntersKnockout().GivesUpStage();
        world.OffersPopups(AUTO_LB.KNOCKOUT_ANIM);

        Assert.False(ada.Restarts().InLobby().Waits(1).Reads("KNOCKOUT_ANIM.TITLE"));
    }

    [Fact]
    public void Enter_closes_the_announcement_of_a_tournament()
    {
        world.OffersPopups(AUTO_LB.KNOCKOUT_ANIM);

        var ada = world.Player.InLobby().WaitsToRead("KNOCKOUT_ANIM.TITLE").Waits(1).Hits(Key.Enter).Waits(0.5);

        Assert.False(ada.Reads("KNOCKOUT_ANIM.TITLE"));
    }

    [Theory]
    [InlineData(AUTO_LB.CHALLENGE, 3)]
    [InlineData(AUTO_LB.PRIVATE_CHALLENGE, 1)]
    public void Only_public_challenges_come_more_than_once_by_one_rule(AUTO_LB kind, int shown)
    {
        world.Server.Get<Popups>().Change(popups =>
            popups with { Rules = [new(kind, "challenges", PerVisit: 3, PerSession: 100, TimeSpan.Zero)] });
        var view = new EndlessChallenges();
        var ada = world.Player.InLobby();
        var lobby = new AutoLbArgs([kind], AD_PLACES.main_lobby_interstitial, Menus.MainLobby) { ChallengeView = view };
        ada.Do(() => AutoLBManager.Instance.Setup(lobby));

        for (var i = 0; i < 5; i++) ada.Do(view.Receive).Waits(0.5);

        Assert.Equal(shown, view.Shown);
    }

    [Fact]
    public void A_pop_up_waits_until_the_challenge_on_screen_is_answered()
    {
        world.OffersPopups(AUTO_LB.FIREBASE_DEEP_LINK, AUTO_LB.CHALLENGE, AUTO_LB.FORTUNE_WHEEL);
        Player.InLobby().IsChallengedByComputers(1).PlaceOf("Challenge/Accept");

        Player.IsChallengedByComputers(1).Waits(1);
        Assert.False(Player.Sees(Menus.FortuneWheel));

        // A link is the player's own wish.
        Player.Do(() => DynamicLinkHelper.ParseDynamicLink($"tarvo://open?jref={Uri.EscapeDataString("""{"evt":"settings"}""")}"))
            .WaitsFor(Menus.Settings, most: 2).Hits(Key.Escape);

        Player.Presses("Challenge/Reject").Presses("Challenge/Reject").WaitsFor(Menus.FortuneWheel);
    }

    [Fact]
    public void The_rating_and_a_request_to_link_each_take_a_visit_and_a_notice_comes_in_addition()
    {
        using var world = PlatformSteps.WorldWithTestNetwork();
        world.OffersPopups(AUTO_LB.POPUP_NOTIFICATION, AUTO_LB.ACCOUNT_LINKING, AUTO_LB.RATE_US);
        var notice = new SFSObject().PutInt("place", (int)PLACE.POPUP_NOTIFICATION).PutBool("didRead", false).PutInt("id", 77);
        var ada = world.Player.InLobby().Do(() => GameManager.Notifications!.NewsFeeds.AddNewsFeed(new(notice), addToFirst: true));

        ada.OnServer.SetOwn(new SFSVariable(UserVariableNames.CAN_SHOW_RATING, true));

        Assert.Equal(["InfoBox Rateus", "AccountLinking", ""], [.. Enumerable.Range(0, 3).Select(_ => Visit(ada.ClosesAll()))]);
    }

    [Fact]
    public void Notices_reach_a_player_who_stays_in_the_lobby_and_has_seen_its_pop_up()
    {
        world.OffersPopups(AUTO_LB.FORTUNE_WHEEL, AUTO_LB.POPUP_NOTIFICATION);
        Player.InLobby().WaitsFor(Menus.FortuneWheel).Hits(Key.Escape).Waits(1);

        Player.Hears("news popup Tonight: Double cups").WaitsToRead("Double cups").Presses("InfoBox/Ok").Waits(1);
        Player.Hears("news popup Tonight: Triple cups").WaitsToRead("Triple cups");
    }

    [Fact]
    public void Only_its_own_screen_points_to_the_app_of_a_mini_game()
    {
        using var world = EconomyWorld.With("""{ "AppSettings": { "miniGameApps": { "PLINKO": 3 } } }""");
        world.OffersPopups(AUTO_LB.REDIRECT_MINI_GAME_APP);
        var ada = world.Player.InLobby().Do(BlankMenu.Use);
        Assert.Equal("", Visit(ada));

        ada.Do(() => AutoLBManager.Instance.Setup(new([AUTO_LB.REDIRECT_MINI_GAME_APP], AD_PLACES.plinko_interstitial, Menus.Plinko)));
        ada.Opens(Menus.Plinko).WaitsFor(Menus.InfoBox).Presses("Ok");

        Assert.EndsWith("/apps", Assert.Single(ada.Links));
    }

    /// <summary>Closes each pop-up that comes, and tells which did.</summary>
    static string Visit(TestPlayer player, bool isUsed = false)
    {
        List<Menus> seen = [];
        while (player.Waits(0.6).Ask(() => MenuManager.CurrentMenu) is not Menus.MainLobby and var popup)
        {
            seen.Add(popup);
            if (isUsed) player.Do(() => GameManager.OnlineGameSettings!.AppConfigs.AutoLbConfig.CloseInteractionGate(true));
            player.Do(() => MenuManager.Close(popup));
        }
        return string.Join(' ', seen);
    }

    sealed class EndlessChallenges : IChallengeView
    {
        public event Action? OnChallengeUpdated;

        public bool IsShowing => false;
        public int Shown { get; private set; }

        public void Receive() => OnChallengeUpdated?.Invoke();

        public bool TryToShow(IChallengeView.ChallengeType type) => ++Shown > 0;
    }
}
