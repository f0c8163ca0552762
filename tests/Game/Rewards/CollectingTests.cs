/*
 * Drives a simulated player through the list of rewards, the claim pop-ups and the screens that
 * hand out prizes, and compares balances and on-screen texts with what was given. A test puts a
 * reward on the server or earns one in the client, opens the list, collects a row and lets the
 * claim pop-up run out. The steps are chained calls on the player, and simulated time passes only
 * as they wait, so their order and the waits between them are part of what is tested. Many tests
 * raise the network delay or cut the link at a chosen moment, to make the server's answer meet a
 * screen that has already changed.
 */
using Tarvo.Engine.UI;
using Tarvo.Game.Platform.Ads;
using Tarvo.Game.Rewards;
using Tarvo.Game.Rewards.Screens;
using Tarvo.Game.Shell;
using Tarvo.Game.Store;
using Tarvo.Protocol;
using Tarvo.Rules;
using static Tarvo.Protocol.Names.REWARD_CLAIM_TYPES;
using Codes = Tarvo.LocalServer.Economy.Codes;
using Product = Tarvo.LocalServer.Economy.Product;
using ServerRewards = Tarvo.LocalServer.Economy.Rewards;

namespace Tarvo.Tests.Game.Rewards;

public sealed class CollectingTests : WorldTest
{
    /// <summary>
    /// The balance a new player starts with. Expected sums are built on it, and some are written
    /// out as screen text: "600.000" is 500,000 plus a reward of 100,000. A change here needs those
    /// texts changed as well.
    /// </summary>
    const long Chips = 500_000, Money = 500;

    /// <summary>
    /// Looks the badge up anew at each read, because the badge in view changes with the screen.
    /// Badges that count missions alone are passed over, and First throws when no other one is
    /// active.
    /// </summary>
    long Badge => Player.All<RewardClaimBadge>().First(badge => badge.Object.ActiveInHierarchy && !badge.FilterOnlyMissionRewards).Count;

    /// <summary>
    /// xUnit builds a new instance for each test case, so each begins in a world of its own, at
    /// noon and signed in to the lobby. Noon keeps short waits far away from the change of day.
    /// </summary>
    public CollectingTests() : base(new World(start: World.Noon)) => Player.InLobby();

    [Fact]
    public void Every_kind_of_reward_that_arrives_in_the_open_list_is_shown_and_paid_once()
    {
        // The kinds left out do not fit the plain way from row to claim pop-up: the daily bonus
        // opens its own screen, the wheel, mission and gift rows lead elsewhere, and the welcome
        // gift is collected once before the loop.
        var kinds = Enum.GetValues<REWARD_CLAIM_TYPES>().Except([LOYALTY_BONUS, FORTUNE_WHEEL, MISSION, SEND_CHIP, WELCOME]).ToArray();
        Player.OpensRewards().Collects(WELCOME).SitsThroughClaim();
        foreach (var kind in kinds)
        {
            // One set of details is shared by all the kinds, so it holds the fields of several of
            // them at once rather than those of a single kind.
            var details = new SFSObject().PutText("leaderboardDate", "20300101").PutText("date", "20300101")
                .PutInt("place", 2).PutInt("u", 1).PutInt("c", 1);
            // Added while the list is already open, so the row has to appear without the screen
            // being opened again.
            world.Server.Get<ServerRewards>().Add(Player.OnServer, kind, [new(PRODUCT_TYPES.CHIP, 100)], details);
            Player.Collects(kind).SitsThroughClaim().Waits(0.5);
            Assert.Empty(Inspection.Faults(Player));
        }

        // 25,000 chips and 25 money come from the welcome gift, the rest from 100 chips for each
        // kind.
        Assert.Equal((Chips + 25_000 + 100 * kinds.Length, Money + 25), Player.Waits(2).Wealth);
        // The text is fixed while the sum above follows the enum: 526,600 less 525,000 leaves
        // 1,600, which is 16 kinds. A new reward kind that is not excluded makes this line fail
        // until the text is raised by 100.
        Assert.True(Player.Reads("526.600"));
    }

    [Fact]
    public void A_reward_is_not_counted_again_on_the_screen_below()
    {
        Player.Earns(SUPPORT, "100000 CHIP").OpensRewards().Collects(SUPPORT).WaitsFor(Menus.RewardClaim);
        // The balance of the screen below can be judged only after the pop-up has gone. Counting
        // the reward a second time there would show 700.000.
        world.Until(() => !Player.Sees(Menus.RewardClaim));
        Assert.True(Player.Reads("600.000"));
    }

    [Fact]
    public void The_chips_of_all_teammates_are_one_reward()
    {
        // Other rewards are waiting from the start, so the badge is compared with its earlier
        // value and not with a fixed number.
        var before = Badge;
        for (var mate = 0; mate < 3; mate++) Player.Earns(TEAM_AID, "500 CHIP");
        Assert.Equal(before + 1, Badge);

        // Three gifts of 500 have to stand in the row as one sum, 1,500, and a single claim has to
        // take them all, which leaves no row of that kind behind.
        Player.OpensRewards().WaitsToRead("$1.500").Collects(TEAM_AID).SitsThroughClaim().Waits(0.5);

        Assert.Equal((Chips + 1500, false), (Player.Wealth.Chips, Player.Reads("REWARD.TEAM_AID.TITLE")));
    }

    [Fact]
    public void A_look_at_the_own_football_bets_does_not_turn_the_list_of_rewards_upside_down()
    {
        Player.Earns(SUPPORT, "100 CHIP").Earns(SUPPORT, "200 CHIP").OpensMiniGame(MiniGameTypes.FOOTBALL_BETS)
            .Presses("FOOTBALL_BETS.MY_BETS").EscapesToLobby();

        // The comparison is by order, so the reward earned first has to stay on top. The filter
        // drops the other texts of the list.
        Assert.Equal(["$100", "$200"], Player.OpensRewards().Waits(0.5).Texts.Where(text => text is "$100" or "$200"));
    }

    [Fact]
    public void A_daily_bonus_is_not_offered_again_when_a_slow_server_still_tells_of_the_reward_before_it()
    {
        Player.Earns(SUPPORT, "100 CHIP").OpensRewards().PointsAt($"{SUPPORT}/REWARD_CLAIM.COLLECT_BTN");
        // Raised only once the list is open and the button is found, so that the claims are slow
        // but the way to them is not.
        world.Network.Delay = 1.5;

        Player.Collects(SUPPORT).Waits(2.8).Collects(LOYALTY_BONUS).Presses("LoyaltyBonus/COLLECT").WaitsFor(Menus.RewardClaim);
        world.Until(() => !Player.Sees(Menus.RewardClaim));

        Assert.False(Player.CanPress($"{LOYALTY_BONUS}/REWARD_CLAIM.COLLECT_BTN"));
    }

    [Fact]
    public void Two_rewards_that_open_together_are_shown_one_after_the_other()
    {
        // Both pop-ups are requested within one call on the client, before either had a chance to
        // be shown.
        Player.Earns(SUPPORT, "100 CHIP").Earns(SUPPORT, "7 TARVO_MONEY").Do(() =>
        {
            foreach (var reward in GameManager.Account!.GetRewardsByType(SUPPORT))
                MenuManager.NavigateTo(Menus.RewardClaim, new RewardClaimMenu.Args(reward));
        });

        // After two seconds only the first reward, the chips, may have arrived. The 7 money still
        // missing here show that the second pop-up waited for its turn.
        Assert.Equal((Chips + 100, Money), Player.Waits(2).Wealth);
        Assert.Equal((Chips + 100, Money + 7), Player.Waits(1).SitsThroughClaim().Wealth);
    }

    [Fact]
    public void A_pop_up_that_is_closed_from_outside_still_claims()
    {
        // Escape must not close the claim pop-up, which the next line checks. Only then does
        // closing it from outside test a different way out.
        Player.Earns(SUPPORT, "100 CHIP").OpensRewards().Collects(SUPPORT).Hits(Key.Escape).Waits(0.3);
        Assert.True(Player.Sees(Menus.RewardClaim));

        Player.ClosesAll().Waits(3);

        Assert.Equal(Chips + 100, Player.Wealth.Chips);
    }

    /// <summary>
    /// The time decides on which side of the claim the connection drops. After 0.5 seconds the
    /// reward is still unclaimed and offered again, after 2 seconds it is already taken. Both ways
    /// have to end at exactly 100 chips more.
    /// </summary>
    [Theory]
    [InlineData(0.5, true)]
    [InlineData(2, false)]
    public void A_connection_that_drops_during_the_claim_neither_loses_nor_doubles_it(double after, bool isOfferedAgain)
    {
        Player.Earns(SUPPORT, "100 CHIP").OpensRewards().Collects(SUPPORT).Waits(after);
        Player.DropsAndReconnects().OpensRewards().Waits(0.5);

        Assert.Equal(isOfferedAgain, Player.Reads("REWARD.SUPPORT.TITLE"));
        if (isOfferedAgain) Player.Collects(SUPPORT).SitsThroughClaim();
        Assert.Equal(Chips + 100, Player.Wealth.Chips);
    }

    [Fact]
    public void A_daily_bonus_whose_answer_was_lost_does_not_take_that_of_the_next_day_too()
    {
        Player.OpensRewards().Collects(LOYALTY_BONUS).PlaceOf("COLLECT");
        var link = world.Network.Links[0];

        // Set before the button is pressed, so that the claim reaches the server and only the
        // answer to it is lost.
        link.LosesAnswers = true;
        var chips = Player.Presses("COLLECT").Waits(4).Wealth.Chips;
        link.Drop();
        // With the new day another bonus falls due. A client that simply repeated its unanswered
        // claim after the reconnect would now collect that one.
        world.Server.Operator.AdvanceTo(world.Server.Clock.UtcNow.AddDays(1));
        world.Until(() => !Player.IsSignedIn);

        // Guards the next check: had the first bonus never been counted, an unchanged balance
        // after the sign-in would prove nothing.
        Assert.NotEqual(Chips, chips);
        Assert.Equal(chips, Player.InLobby().Waits(2).Wealth.Chips);
    }

    [Fact]
    public void Gifts_are_one_row_and_count_once_and_the_table_keeps_the_daily_bonus_for_later()
    {
        var before = Badge;
        // Three gifts go straight to the server, worth 100 + 200 + 300 = 600 chips. They may raise
        // the badge by one only, and the row has to show the sum.
        foreach (var chips in new long[] { 100, 200, 300 })
            world.Server.Get<ServerRewards>()
                .Add(Player.OnServer, SEND_CHIP, [new(PRODUCT_TYPES.CHIP, chips)], new SFSObject().PutInt("uid", 1));
        Player.Waits(0.2);
        Assert.Equal(before + 1, Badge);

        Player.SitsDown(GAME_TYPES.SOLO).Presses("SideMenu").Presses("TABLE_MENU.REWARDS").WaitsToRead("REWARD.SEND_CHIP", 600);
        Assert.Equal(2, Badge);
        // At a table the daily bonus answers with a notice and keeps its screen closed, while the
        // rest of the list can still be opened there.
        Player.Collects(LOYALTY_BONUS).WaitsForToast("REWARD.GAME_TABLE_NOTIFICATION");
        Assert.False(Player.Sees(Menus.LoyaltyBonus));
    }

    [Fact]
    public void The_daily_bonus_grows_for_a_week_stays_there_and_begins_anew_after_a_missed_day()
    {
        // Collects the payment of nine visits, so that the whole series is compared at once and a
        // failure shows where it leaves the expected course.
        List<long> paid = [];
        // Each pair holds the days that pass before the visit and the button that ends it. The
        // visits are days 1, 2 and 3, then five more in a row, and last one that skips a day.
        foreach (var (daysLater, button) in new[] { (0, "COLLECT"), (1, "Close"), (1, "WatchVideo") }
            .Concat(Enumerable.Repeat((1, "COLLECT"), 5)).Append((2, "COLLECT")))
        {
            var before = Player.Wealth.Chips;
            // The bonus screen has to survive Escape, since its button is pressed right
            // afterwards.
            Player.ReturnsAfter(daysLater).OpensRewards().Collects(LOYALTY_BONUS).Hits(Key.Escape).Presses($"LoyaltyBonus/{button}");
            if (button == "WatchVideo") Player.SitsThroughVideo();
            paid.Add(Player.SitsThroughClaim().Wealth.Chips - before);
            Assert.True(Player.Reads("REWARD.LOYALTY_BONUS_WAIT"));
        }

        // The bonus rises by 1,000 a day from 5,200. Closing the screen on day 2 still pays 6,200,
        // and the video on day 3 doubles 7,200 to 14,400. Day 7 jumps to 12,700 and day 8 repeats
        // it. The last visit comes two days later and falls back to 5,200.
        Assert.Equal([5200, 6200, 14_400, 8200, 9200, 10_200, 12_700, 12_700, 5200], paid);
    }

    [Fact]
    public void A_bonus_is_paid_though_the_window_closes_while_it_flies_to_the_balance()
    {
        Player.OpensRewards().Collects(LOYALTY_BONUS).Presses("LoyaltyBonus/COLLECT").WaitsFor(Menus.RewardClaim).Waits(0.5);

        Assert.Equal(Chips + 5200, Player.Restarts().InLobby().Wealth.Chips);
    }

    [Theory]
    [InlineData(5000)]
    [InlineData(-1000)] // the claim arrives half a second after midnight
    public void A_bonus_that_is_still_open_at_midnight_pays_what_it_shows(int pressedAfter)
    {
        // The first day is collected so that the second one shows 6,200. A bonus that began anew
        // at midnight would pay 5,200 and be noticed.
        Player.OpensRewards().Collects(LOYALTY_BONUS).Presses("LoyaltyBonus/COLLECT").SitsThroughClaim();
        Player.ReturnsAfter(days: 1).OpensRewards().Collects(LOYALTY_BONUS).WaitsToRead("6.200");
        var before = Player.Wealth.Chips;

        // The offset is in milliseconds from midnight on the server's clock: 5000 presses five
        // seconds into the new day, -1000 one second before it.
        Player.Idles(TimeSpan.FromMilliseconds(world.Server.Clock.UntilTomorrow + pressedAfter)).Presses("LoyaltyBonus/COLLECT");

        Assert.Equal(before + 6200, Player.SitsThroughClaim().Wealth.Chips);
    }

    /// <summary>
    /// The chain itself is the check: the button has to remain usable after the level has changed
    /// under the open screen, and the claim has to run to its end.
    /// </summary>
    [Fact]
    public void A_new_level_adds_to_the_open_bonus() =>
        Player.OpensRewards().Collects(LOYALTY_BONUS).ReachesNextLevel().Presses("LoyaltyBonus/COLLECT").SitsThroughClaim();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_video_that_is_left_early_or_never_comes_gives_the_daily_bonus_its_buttons_back(bool isMissing)
    {
        Player.Do(() => LocalAdNetworkConfigs.Instance.NoFill = isMissing);
        // Three seconds are enough for the video to be on screen, or for the client to give up
        // waiting when there is none to fill the request.
        Player.OpensRewards().Collects(LOYALTY_BONUS).Presses("LoyaltyBonus/WatchVideo").Waits(3);
        if (!isMissing) Player.Hits(Key.Escape);

        // 5,200 is the bonus without the share for the video, so a video that was broken off must
        // not count as watched.
        Assert.Equal(Chips + 5200, Player.Presses("LoyaltyBonus/COLLECT").SitsThroughClaim().Wealth.Chips);
    }

    [Fact]
    public void A_reward_that_the_server_pays_while_the_next_is_shown_stays_in_the_balance()
    {
        // Both rewards carry chips and money, so that both balances are still being counted up
        // when the server's late news of the first payment comes in.
        Player.Earns(SUPPORT, "100 CHIP", "7 TARVO_MONEY").Earns(SUPPORT, "100 CHIP", "7 TARVO_MONEY").OpensRewards();
        world.Network.Delay = 1;
        Player.Collects(SUPPORT).WaitsFor(Menus.RewardClaim).WaitsUntil(() => !Player.Sees(Menus.RewardClaim));

        Player.Collects(SUPPORT).SitsThroughClaim();
    }

    [Theory]
    [InlineData(0.9, 0)] // while the other is shown
    [InlineData(0.9, 3000)]
    [InlineData(1.6, 0)]
    public void A_prize_that_comes_late_is_counted_on_top_of_another_and_without_what_was_spent(double delay, long spent)
    {
        Player.Earns(SUPPORT, "100000 CHIP").OpensRewards().Presses("GROUPED_REWARD.REDEEM").Waits(0.5).World.Network.Delay = delay;

        // Sets the balance below its start while the prize is still on its way, which stands for
        // chips spent meanwhile. With 0 spent it changes nothing.
        Player.Redeems("merhaba").Has(chips: Chips - spent).Presses("GROUPED_REWARD.REWARDS").Collects(SUPPORT).WaitsFor(Menus.RewardClaim);

        // 100,000 from the reward and 10,000 from the code add up: with 3,000 spent the balance
        // has to reach 607,000. Two claim pop-ups may exist, one for each prize, so it is enough
        // that one of them shows the sum.
        world.Until(() => Player.All<RewardClaimMenu>().Any(claim => claim.Object.InChildren<IAPBtnFeature>()!.CurrentBalance == Chips + 110_000 - spent));
    }

    [Fact]
    public void A_prize_that_comes_late_is_counted_without_what_was_spent_meanwhile()
    {
        Player.OpensRewards().Presses("GROUPED_REWARD.REDEEM").Waits(0.5).World.Network.Delay = 0.5;

        // Takes 2,000 chips on the server while the answer to the code is still delayed.
        Player.Redeems("merhaba").OnServer.Pay(chips: 2000);

        world.Until(() => Player.Sees(Menus.RewardClaim));
        // Read as the pop-up appears, before the prize is counted up: 498,000, neither the old
        // balance nor one that already holds the prize.
        Assert.Equal(Chips - 2000, Player.The<RewardClaimMenu>().Object.InChildren<IAPBtnFeature>()!.CurrentBalance);
    }

    [Fact]
    public void No_video_is_offered_that_brings_nothing_more()
    {
        // A world of its own hides the one from the base class, because the share for a video has
        // to be 0 from the start for both the bonus and the wheel.
        using var world = EconomyWorld.With("""{ "DailyReward": { "forVideo": 0 }, "FortuneWheel": { "forVideo": 0 } }""");
        var player = world.Player.InLobby().OpensRewards().Collects(LOYALTY_BONUS);
        Assert.False(player.CanPress("LoyaltyBonus/WatchVideo"));

        player.Presses("LoyaltyBonus/COLLECT").SitsThroughClaim().Hits(Key.Escape).Presses("FreeWheel").Presses("WHEEL.SPIN");
        world.Until(() => player.CanPress("FortuneWheel/COLLECT"), most: 15);
        Assert.False(player.CanPress("FortuneWheel/WatchVideo"));
    }

    /// <summary>
    /// The sums cover two levels. The first is worth 1,000 and the second 1,500, which gives 2,500,
    /// and videos double that to 5,000. Closing pays nothing, and the rewards then have to wait in
    /// the list.
    /// </summary>
    [Theory]
    [InlineData("TakeReward", 2500)]
    [InlineData("WatchVideo", 5000)]
    [InlineData("LevelUp/Close", 0)]
    public void Each_new_level_pays_what_the_player_chooses_and_waits_in_the_list_otherwise(string button, long chips)
    {
        for (var level = 0; level < 2; level++)
        {
            Player.ReachesNextLevel().WaitsFor(Menus.LevelUp).Presses(button);
            if (button == "WatchVideo") Player.SitsThroughVideo();
            Assert.False(Player.Reads("+")); // in the lobby, before the pop-up counts it
            if (chips > 0) Player.SitsThroughClaim();
        }

        Assert.Equal(Chips + chips, Player.Waits(1).Wealth.Chips);
        Assert.Equal(chips == 0, Player.Ask(() => GameManager.Account!.HasClaimableReward(LEVEL_UP)));
    }

    [Theory]
    [InlineData(0.5)]
    [InlineData(3.2)]
    public void A_new_level_without_a_video_is_paid_by_itself_also_when_closed_early(double seconds)
    {
        // The reward is given and the screen opened directly, without a level being reached. That
        // makes the sum known and leaves out the usual choice of buttons.
        Player.Earns(LEVEL_UP, "700 CHIP")
            .Opens(Menus.LevelUp, new LevelUp.Args(Player.Ask(() => GameManager.Account!.GetRewardsByType(LEVEL_UP)[0])))
            .Waits(seconds).Hits(Key.Escape).SitsThroughClaim();

        Assert.Equal(Chips + 700, Player.Wealth.Chips);
        // A second pop-up here would mean that the payment by itself and the closing of the screen
        // had each made a claim.
        Assert.False(Player.Waits(0.5).Sees(Menus.RewardClaim));
    }

    [Fact]
    public void A_new_level_is_paid_by_itself_while_there_are_no_videos_to_choose()
    {
        using var world = EconomyWorld.With("""{ "Videos": { "mostADay": 0 } }""");
        // No button is pressed: with no videos allowed there is nothing to choose, so the level's
        // 1,000 chips have to come by themselves.
        Assert.Equal(Chips + 1000, world.Player.InLobby().ReachesNextLevel().WaitsFor(Menus.LevelUp).SitsThroughClaim().Wealth.Chips);
    }

    [Theory]
    [InlineData("Price", "COLLECT")]
    [InlineData("Price", "Close")]
    [InlineData("WatchVideo", "COLLECT")]
    public void The_lucky_chest_hands_its_prize_over_and_then_counts_down(string way, string end)
    {
        Player.Has(money: 20).Opens(Menus.LuckyChest).Presses($"LuckyChest/{way}");
        if (way == "WatchVideo") Player.SitsThroughVideo();
        // The prize is on screen but not yet taken, so the chip balances have to keep showing the
        // old amount. One that rose already would give the prize away before the claim counts it.
        Assert.All(Player.Waits(0.5).All<IAPBtnFeature>().Where(it => it.IsChip), it => Assert.Equal(Chips, it.CurrentBalance));
        Player.Presses($"LuckyChest/{end}").SitsThroughClaim();

        // Only a rise is checked, since the size of the prize is not fixed by this test.
        Assert.True(Player.Wealth.Chips > Chips);
        Player.Opens(Menus.LuckyChest).WaitsToRead("CHEST.FULL_AGAIN");
    }

    [Fact]
    public void A_chest_that_the_server_keeps_closed_holds_no_balance_back_and_can_be_tried_again()
    {
        // Changed on the server behind the client's back after the screen is open, so the client
        // still offers the purchase and the refusal comes from the server.
        Player.Opens(Menus.LuckyChest).OnServer.Profile.Money = 0;
        // The balance is changed after the refusal to find out whether the display still holds an
        // amount back for a prize that never came.
        Player.Presses("LuckyChest/Price").Hits(Key.Escape).Has(chips: 2 * Chips).Waits(2);
        Assert.Null(Player.WrongBalance());

        Player.Has(money: 20).Opens(Menus.LuckyChest).OnServer.Profile.Money = 0;
        // After 10.5 seconds without a prize the button has to work once more, and the money is
        // put back so that the second try can succeed.
        Player.Presses("LuckyChest/Price").Waits(10.5).OnServer.Profile.Money = 20;
        Player.Presses("LuckyChest/Price").Presses("LuckyChest/COLLECT").SitsThroughClaim();
    }

    [Fact]
    public void Without_gems_for_the_lucky_chest_its_price_leads_to_the_store() =>
        Player.Has(money: 0).Opens(Menus.LuckyChest).Presses("LuckyChest/Price").WaitsFor(Menus.Store);

    [Theory]
    [InlineData(0)]
    [InlineData(0.4)]
    public void The_prize_of_a_chest_is_shown_also_when_the_store_is_closed_over_it(double delay)
    {
        // The delay begins after the store page has settled. With 0.4 seconds the answer comes
        // after Escape, which is pressed 0.1 seconds into the request.
        Player.FindsHiddenChest().Waits(0.6).World.Network.Delay = delay;
        Player.Presses("CHEST.OPEN").Waits(0.1).Hits(Key.Escape).SitsThroughClaim();
    }

    [Theory]
    [InlineData("code", "CASH_OUT.BTN")]
    [InlineData("code", "CASH_OUT.BTN", 14)] // the connection hangs
    [InlineData("team", "TEAM.CHAT.HELP_EARN")]
    [InlineData("SpecialWheel", "Spin")]
    [InlineData("SpecialWheel", "Spin", 0)] // the wheel still turns
    public void A_prize_is_shown_also_when_its_screen_closes_over_it(string screen, string request, double delay = 0.5)
    {
        // Each branch stops one press short of the request, so that the delay set afterwards slows
        // the prize alone and not the way to it.
        if (screen == "code") Player.OpensRewards().Presses("GROUPED_REWARD.REDEEM").Presses("CASH_OUT.HINT").Types("merhaba").Waits(0.3);
        else if (screen == "team")
        {
            Player.WaitsForTeamCompany().OpensTeams().Presses("Accept").Waits(150).Presses("TEAM.TEAM_VIEW.CHAT").WaitsToRead(request);
        }
        else Player.Presses(screen).PointsAt(request);
        world.Network.Delay = delay;

        // Escape follows after 0.2 seconds, ahead of an answer delayed by 0.5 or 14. With no
        // delay, the wheel is still turning at that moment.
        Player.Presses(request).Waits(0.2).Hits(Key.Escape).SitsThroughClaim();
    }

    [Fact]
    public void The_lobby_leads_to_the_hidden_chest_only_while_it_is_full()
    {
        Player.Presses("HiddenChest").Presses("Page4").Waits(0.6).Presses("CHEST.OPEN").SitsThroughClaim().WaitsToRead("CHEST.FULL_AGAIN");

        Assert.True(Player.Wealth.Chips > Chips);
        Assert.False(Player.Hits(Key.Escape).Waits(0.5).CanPress("HiddenChest"));
        // Just over six hours refill the chest, and the way to it from the lobby comes back by
        // itself.
        Assert.True(Player.Idles(TimeSpan.FromHours(6.01)).CanPress("HiddenChest"));
    }

    [Fact]
    public void A_wrong_code_locks_the_button_and_is_not_sent_twice_and_a_right_one_pays()
    {
        Player.OpensRewards().Presses("GROUPED_REWARD.REDEEM").Redeems("NOPE").WaitsToRead("REDEEM_PROMO_CODE_RESULTS.FAILED");
        Assert.False(Player.CanPress("CASH_OUT.BTN"));

        // This press falls into the lock. After 0.6 seconds the message still stands, but the
        // button is free again.
        Player.Presses("CASH_OUT.BTN").Waits(0.6);
        Assert.True(Player.Reads("REDEEM_PROMO_CODE_RESULTS.FAILED") && Player.CanPress("CASH_OUT.BTN"));

        Assert.Equal((Chips + 10_000, Money + 10), Player.Presses("ClearCode").Redeems("merhaba").SitsThroughClaim().Wealth);
    }

    [Theory]
    [InlineData("yilbasi")]
    [InlineData("yılbası")]
    [InlineData("YİLBASİ ")]
    public void A_code_is_taken_from_any_keyboard(string typed)
    {
        // The stored code has only plain capitals. Small i, dotless ı, dotted İ and a trailing
        // space all have to lead to that one key, whatever the case rules of the language are.
        world.Server.Get<Codes>().Change(codes => codes with { Promo = new() { ["YILBASI"] = [Product.Parse("5 TARVO_MONEY")] } });

        Player.OpensRewards().Presses("GROUPED_REWARD.REDEEM").Redeems(typed).SitsThroughClaim();

        Assert.Equal(Money + 5, Player.Wealth.Money);
    }

    [Fact]
    public void Leaving_the_tab_does_not_shorten_the_wait_after_a_wrong_code()
    {
        Player.OpensRewards().Presses("GROUPED_REWARD.REDEEM").Redeems("NOPE").WaitsToRead("REDEEM_PROMO_CODE_RESULTS.FAILED")
            .Presses("GROUPED_REWARD.REWARDS").Presses("GROUPED_REWARD.REDEEM").Types("merhaba").Hits(Key.Enter);

        // The code is right, so only the wait that is still running can hold it back. The same
        // text goes through on the next line once the button can be pressed.
        Assert.False(Player.Waits(0.5).Sees(Menus.RewardClaim));
        Player.Presses("CASH_OUT.BTN").SitsThroughClaim();
    }

    [Fact]
    public void A_wrong_code_explains_itself_also_after_the_tab_was_left()
    {
        world.Network.Delay = 0.5;
        // The tab is left before the delayed refusal arrives, so the message has no screen to
        // appear on and has to be shown on the return.
        Player.OpensRewards().Presses("GROUPED_REWARD.REDEEM").Redeems("NOPE").Presses("GROUPED_REWARD.REWARDS").Waits(5);

        Player.Presses("GROUPED_REWARD.REDEEM").Presses("CASH_OUT.BTN").WaitsToRead("REDEEM_PROMO_CODE_RESULTS.FAILED");
    }

    [Fact]
    public void A_code_that_is_typed_while_another_is_on_its_way_is_not_taken_for_the_failed_one()
    {
        world.Network.Delay = 0.5;
        // Adding A turns the refused MERHAB into the valid MERHABA while the first answer is under
        // way. The refusal belongs to the old text and must not block the new one.
        Player.OpensRewards().Presses("GROUPED_REWARD.REDEEM").Redeems("MERHAB").Presses("CASH_OUT.HINT").Hits(Key.End).Types("A")
            .WaitsToRead("REDEEM_PROMO_CODE_RESULTS.FAILED").Presses("CASH_OUT.BTN").WaitsFor(Menus.RewardClaim);
    }

    [Fact]
    public void A_code_that_is_typed_while_another_is_on_its_way_stays_when_that_one_pays()
    {
        world.Network.Delay = 0.5;
        Player.OpensRewards().Presses("GROUPED_REWARD.REDEEM").Redeems("merhaba").Presses("CASH_OUT.HINT").Hits(Key.End).Types("2");

        // The payment for the first code must not empty a field that holds another text by then.
        Assert.True(Player.SitsThroughClaim().Reads("merhaba2"));
    }

    [Fact]
    public void Conditions_that_came_while_another_tab_was_open_are_asked_for_again()
    {
        world.Network.Delay = 0.5;
        // The tab is left within the half second that the answer about the conditions needs, so it
        // arrives while the field is out of view.
        Player.OpensRewards().Presses("GROUPED_REWARD.REDEEM").Presses("CASH_OUT.HINT").Types("ref1").Presses("GROUPED_REWARD.REWARDS").Waits(2);

        Player.Presses("GROUPED_REWARD.REDEEM").WaitsToRead("CASH_OUT.INVITE_REQUIREMENT_1", 3);
    }

    [Fact]
    public void An_invite_code_is_held_back_until_its_conditions_are_met()
    {
        Player.OpensRewards().Presses("GROUPED_REWARD.REDEEM").Redeems("ref1").Waits(0.6);

        Assert.True(Player.Reads("CASH_OUT.INVITE_REQUIREMENT_1", 3));
        Assert.True(Player.CanPress("CASH_OUT.BTN"), "A refusal of the server would have locked it");
    }
}
