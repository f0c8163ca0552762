/*
 * Tests rewards from their cause, such as a watched video, a won game, a finished week or an
 * invited friend, through to the balance. The first half is about videos: a shared table of steps
 * brings the player to a running video, and the test then breaks or slows the connection around
 * its end to see that the payment is neither lost nor doubled. The second half plays games, moves
 * the clock or brings in a second player, and several of those tests leave the claim to one shared
 * check that ends in a restart. Most tests build a world with its own economy numbers and dispose
 * of it themselves.
 */
using Tarvo.Game.Foundation.Storage;
using Tarvo.Game.Lobby;
using Tarvo.Game.Platform;
using Tarvo.Game.Shell;
using Tarvo.Game.Store;
using Tarvo.LocalServer;
using Tarvo.Protocol;
using Tarvo.Rules;
using static Tarvo.Protocol.Names.REWARD_CLAIM_TYPES;

namespace Tarvo.Tests.Game.Rewards;

/// <summary>Rewards that the server gives for what players really do, from the deed to the balance.</summary>
public sealed class EarningTests
{
    /// <summary>
    /// The way from the lobby to a video for each feature. Each entry ends with the press that
    /// starts the video, so the caller decides what happens while it plays. The keys also serve as
    /// section names when a test overrides the economy, so renaming one can break both uses.
    /// </summary>
    static readonly Dictionary<string, Action<TestPlayer>> videos = new()
    {
        ["FortuneWheel"] = player => player.Presses("FreeWheel").WaitsToRead("WHEEL.YOU_WON").Presses("WatchVideo"),
        ["DailyReward"] = player => player.OpensRewards().Collects(LOYALTY_BONUS).Presses("LoyaltyBonus/WatchVideo"),
        ["Levels"] = player => player.ReachesNextLevel().WaitsFor(Menus.LevelUp).Presses("WatchVideo"),
        ["Chests"] = player => player.Opens(Menus.LuckyChest).Presses("LuckyChest/WatchVideo"),
        ["OpportunityChain"] = player => player.Opens(Menus.OpportunityChain).Presses("PRICE.FREE").Waits(3).Presses("WatchVideo"),
        ["VideoSeries"] = player => player.Presses("Videos"),
        ["Missions"] = player => player.OpensMissions().Presses("WatchVideo"),
    };

    /// <summary>
    /// Builds a new world at each read, which the caller has to dispose of. The target of 2 leaves
    /// the mission open after a single video, so its 7 chips do not mix with the payment for the
    /// video.
    /// </summary>
    static World WithVideoMission =>
        EconomyWorld.With("""{ "Missions": { "daily": [{ "kind": "WatchRewardedVideo", "target": 2, "rewards": ["7 CHIP"] }] } }""");

    /// <summary>A float holds neither these fractions nor fifty million and one.</summary>
    [Theory]
    [InlineData("FortuneWheel", """ "forVideo": 0.3, "free": [{ "prize": "10000 CHIP", "percent": 100 }] """, 13_000)]
    [InlineData("FortuneWheel", """ "forVideo": 0.5, "free": [{ "prize": "50000001 CHIP", "percent": 100 }] """, 75_000_002)]
    [InlineData("DailyReward", """ "forVideo": 0.65 """, 8580)]
    [InlineData("Levels", """ "forVideo": 1.3 """, 1300)]
    public void A_video_pays_to_the_chip_what_the_screen_promises(string feature, string numbers, long chips)
    {
        // For the wheel and the daily bonus forVideo is added to the whole: 10,000 × 1.3 = 13,000
        // and 5,200 × 1.65 = 8,580. For levels it is the whole factor: 1,000 × 1.3 = 1,300. The
        // large prize gives 75,000,001.5, which is rounded up to 75,000,002.
        using var world = EconomyWorld.With($$"""{ "{{feature}}": { {{numbers}} } }""");
        var player = world.Player.InLobby();
        var before = player.Wealth.Chips;

        videos[feature](player);

        Assert.Equal(before + chips, player.SitsThroughVideo().SitsThroughClaim().Wealth.Chips);
    }

    [Theory]
    [InlineData("FortuneWheel", false)]
    [InlineData("FortuneWheel", true)]
    [InlineData("DailyReward", false)]
    [InlineData("DailyReward", true)]
    [InlineData("Levels", false)]
    [InlineData("Levels", true)]
    [InlineData("Chests", false)]
    [InlineData("Chests", true)]
    [InlineData("OpportunityChain", false)]
    [InlineData("OpportunityChain", true)]
    [InlineData("VideoSeries", false)]
    [InlineData("VideoSeries", true)]
    [InlineData("Missions", false)]
    [InlineData("Missions", true)]
    public void A_video_that_ends_without_a_connection_is_paid_after_it(string feature, bool isUnnoticed)
    {
        using var world = WithVideoMission;
        var player = world.Player.InLobby();
        videos[feature](player);
        world.Until(() => player.Ask(() => AdMedian.IsAnyFullScreenAdOn));
        // Read while the video is on and not at the start, since the way to it may already have
        // changed the balance.
        var before = player.Wealth.Chips;

        // A delay of 100 seconds keeps the link open but lets nothing through, so the client
        // reports the video into a dead connection. Otherwise the link is already gone when the
        // video ends.
        if (isUnnoticed) world.Network.Delay = 100;
        else world.Network.Links[0].Drop();
        player.SitsThroughVideo();
        if (isUnnoticed) world.Network.Links[0].Drop();
        // The delay is taken away so that the new connection works at once. The client has to find
        // its way back and repeat the report unasked.
        world.Network.Delay = 0;

        // Only a rise is awaited, because the features pay different sums.
        world.Until(() => player.Wealth.Chips > before, most: 10);
    }

    [Theory]
    [InlineData("OpportunityChain", 2500)]
    [InlineData("VideoSeries", 1000)]
    [InlineData("Missions", 1000)]
    public void A_video_is_paid_once_when_the_connection_swallows_the_answer(string feature, long chips)
    {
        using var world = WithVideoMission;
        var player = world.Player.InLobby();
        videos[feature](player);
        world.Until(() => player.CanPress("FinishVideo"));
        // The profile is kept as a live object and the wealth as a snapshot, so that comparing the
        // two tells when the server has paid.
        var (profile, before) = (player.OnServer.Profile, player.Wealth);
        // Hooked in shortly before the video ends, to break the connection at the first message
        // sent after the payment.
        world.Network.Sending += Break;

        player.SitsThroughVideo().Waits(11); // as long as another video
        world.Network.IsDown = false;

        // The report is repeated after the reconnect, so a server that did not recognise it would
        // pay twice. The money is compared as well, to catch a payment in the wrong currency.
        Assert.Equal((before.Chips + chips, before.Money), player.InLobby().Waits(1).Wealth);

        void Break(ITransport _)
        {
            // Messages pass until the server's balance has moved. The next one would carry the
            // news to the client, and it is the one to be lost.
            if (profile.Chips == before.Chips) return;
            // Unhooked first, so that messages sent after the network is back do not break it
            // again. The network goes down before the link drops, otherwise the client could
            // reconnect at once.
            world.Network.Sending -= Break;
            world.Network.IsDown = true;
            world.Network.Links[0].Drop();
        }
    }

    [Fact]
    public void The_second_video_of_a_series_is_paid_also_when_the_answer_to_the_first_comes_later()
    {
        using var world = new World();
        var player = world.Player.InLobby();
        var before = player.Wealth.Chips;
        videos["VideoSeries"](player);
        world.Until(() => player.CanPress("FinishVideo"));
        // Set when the first video is ready to finish, so that its answer is still on the way
        // while the second is being watched.
        world.Network.Delay = 4;

        player.SitsThroughVideo().WaitsFor(Menus.VideoSeries).WatchesVideo();

        // The series pays 1,000 for the first video and 2,000 for the second. An exact sum is
        // awaited, so a late first answer must not replace or block the second payment.
        world.Until(() => player.Wealth.Chips == before + 1000 + 2000, most: 10);
    }

    [Theory]
    [InlineData(100)]
    [InlineData(18)] // both reports arrive, but no answer
    public void Two_videos_that_end_on_a_dying_connection_are_both_paid_once(double delay)
    {
        using var world = new World();
        var player = world.Player.InLobby();
        var before = player.Wealth.Chips;
        videos["VideoSeries"](player);
        world.Until(() => player.CanPress("FinishVideo"));

        world.Network.Delay = delay;
        player.SitsThroughVideo().WaitsFor(Menus.VideoSeries).WatchesVideo();
        // In the shorter case both payments have to be made on the server before the link is cut,
        // which leaves only the answers to be lost. In the longer case no report has arrived, and
        // there is nothing to wait for.
        if (delay < 100) world.Until(() => player.OnServer.Profile.Chips == before + 1000 + 2000);
        world.Network.Delay = 0;

        // Both cases have to end at the same 3,000: reports that were lost are repeated, and those
        // that were already paid are not paid again.
        Assert.Equal(before + 1000 + 2000, player.DropsAndReconnects(secondsAway: 11).WaitsFor(Menus.MainLobby).Waits(1).Wealth.Chips);
    }

    [Theory]
    [InlineData(0)] // both reports arrive together
    [InlineData(100)] // the connection breaks between them
    public void Two_videos_that_end_while_the_connection_hangs_are_both_paid(double delay)
    {
        using var world = new World();
        var player = world.Player.InLobby();
        var before = player.Wealth.Chips;
        videos["VideoSeries"](player);
        world.Until(() => player.CanPress("FinishVideo"));

        world.Network.Delay = 20;
        player.SitsThroughVideo().WaitsFor(Menus.VideoSeries);
        // The first report is under way with 20 seconds of delay and keeps it, while the new value
        // applies to the second. With 0 the second still does not overtake the first.
        world.Network.Delay = delay;
        player.WatchesVideo();
        // Shows that both videos are over before anything has been paid.
        Assert.Equal(before, player.Wealth.Chips);
        world.Until(() => player.Wealth.Chips > before);
        world.Network.Delay = 0;
        // Cut right after the first payment, while the second report is still held up, so the
        // client has to repeat only that one.
        if (delay > 0) world.Network.Links[0].Drop();

        world.Until(() => player.Wealth.Chips == before + 1000 + 2000, most: 10);
    }

    [Fact]
    public void Who_is_sent_out_during_a_video_gets_its_reward_after_the_next_sign_in()
    {
        using var world = EconomyWorld.With("""{ "Levels": { "forVideo": 1.3 } }""");
        var player = world.Player.InLobby();
        var before = player.Wealth.Chips;
        videos["Levels"](player);
        world.Until(() => player.Ask(() => AdMedian.IsAnyFullScreenAdOn));

        // A kick, unlike a dropped link, ends in a message that the player has to confirm,
        // followed by a new sign-in. The unreported video has to outlast that.
        world.Network.Links[0].Close(WireDisconnect.Kick);
        player.SitsThroughVideo().WaitsFor(Menus.InfoBox).Presses("Ok").InLobby();

        // The short limit of one second means that the reward has to come with the sign-in itself.
        world.Until(() => player.Wealth.Chips == before + 1300, most: 1);
    }

    /// <summary>
    /// Expects a signed-in player with exactly one unclaimed reward of the kind, and fails before
    /// collecting if there are none or several. It leaves the player freshly restarted in the
    /// lobby, so calls for different kinds can follow one another. The last check reads the list
    /// after the restart, when it no longer rests on what the client remembered.
    /// </summary>
    static void AssertPaysOnce(TestPlayer player, REWARD_CLAIM_TYPES kind, long chips)
    {
        var before = player.Wealth.Chips;
        Assert.Single(player.Ask(() => GameManager.Account!.GetUnclaimedRewardsByType(kind)));

        // Scrolls first, because the row may lie below the visible part of the list.
        player.OpensRewards().Scrolls($"{LOYALTY_BONUS}", 10).Collects(kind).SitsThroughClaim();

        Assert.Equal(before + chips, player.Wealth.Chips);
        Assert.Empty(player.Restarts().InLobby().Ask(() => GameManager.Account!.GetUnclaimedRewardsByType(kind)));
    }

    [Fact]
    public void The_day_s_biggest_win_brings_the_leaderboard_s_first_prize()
    {
        // Computer players gain next to nothing, so one won game is enough for first place. The
        // weekly and special lists are emptied so that only one leaderboard reward can arrive.
        using var world = EconomyWorld.With(
            """{ "Leaderboards": { "computerGain": 1, "prizes": { "WEEKLY": [], "SPECIAL": [] } } }""");
        var ada = world.Player.InLobby();

        ada.DealsAllTrumps().JoinsTable(GAME_TYPES.SOLO, bet: 500).HurriesToEnd().ReturnsAfter(days: 1);

        AssertPaysOnce(ada, LEADERBOARD, 100_000);
    }

    [Fact]
    public void Cups_that_were_won_for_the_team_bring_its_prize_and_that_of_its_best_member_after_the_week()
    {
        // With no cups for computer players and one contributor sufficing, the player's single win
        // decides both the team's prize and that of its best member.
        using var world = EconomyWorld.With("""{ "TeamEvents": { "computerCups": 0, "leastContributors": 1 } }""");
        var ada = world.Player.JoinsAnyTeam().Restarts().InLobby();

        ada.DealsAllTrumps().JoinsTable(GAME_TYPES.SOLO, bet: 500).HurriesToEnd().ReturnsAfter(days: 7);

        AssertPaysOnce(ada, TEAM_BATTLE, 100_000);
        AssertPaysOnce(ada, TEAM_CHEST, 25_000);
    }

    [Fact]
    public void Computer_players_take_no_prize_from_the_people_of_their_team()
    {
        // The computer members get far more cups than one game can bring, yet the prize for the
        // best member still has to go to the player.
        using var world = EconomyWorld.With("""{ "TeamEvents": { "computerCups": 1000 } }""");
        var ada = world.Player.JoinsAnyTeam().Restarts().InLobby();

        ada.DealsAllTrumps().JoinsTable(GAME_TYPES.SOLO, bet: 500).HurriesToEnd().ReturnsAfter(days: 7);

        AssertPaysOnce(ada, TEAM_CHEST, 25_000);
    }

    [Fact]
    public void The_stake_of_a_game_that_a_maintenance_has_cut_off_is_handed_back_in_the_lobby()
    {
        using var folder = new TempFolder();
        // Both worlds use this data file, so the second server continues with what the first one
        // stored.
        var options = new ServerOptions { DataFile = folder.File("server.db") };
        // The same device id in both worlds makes the second client the same player. Without it a
        // new account would sign in, with nothing to get back.
        var computer = new ClientSetup { Prepare = () => PlayerPrefsUtils.SetValue("device_id", new string('a', 32)) };
        // The block closes the first server before the second opens its file.
        using (var before = new World(options: options, client: computer))
        {
            before.Player.JoinsTable(GAME_TYPES.SOLO, bet: 500).Hears("maintenance 10");
            // The stake of 500 has left the balance, so the 500,000 at the end can only come from
            // the refund.
            Assert.Equal(499_500, before.Server.Players.All.Single(player => !player.IsComputer).Profile.Chips);
        }
        using var world = new World(seed: 2, options: options, client: computer);
        world.OffersPopups(AUTO_LB.MAINTENANCE_GIVEBACK);

        var ada = world.Player.InLobby().WaitsToRead("REWARD_CLAIM.MAINTENANCE.TITLE").Presses("RewardClaim/COLLECT").SitsThroughClaim();

        Assert.Equal(500_000, ada.Wealth.Chips);
        Assert.False(ada.Restarts().InLobby().Waits(2).Sees(Menus.RewardClaim));
    }

    [Fact]
    public void Gems_that_are_gone_do_not_stay_on_screen_beside_a_waiting_reward()
    {
        using var world = new World();
        world.OffersPopups(AUTO_LB.WELCOME);
        var ada = world.Player.InLobby().WaitsFor(Menus.RewardClaim);

        ada.Hears($"money {ada.OnServer.Id} 3").Waits(1);

        // The pop-up holds a gift of 25 money that is not counted yet. The display has to follow
        // the server down to 3 and show neither the old amount nor one with the gift in it.
        Assert.All(ada.All<IAPBtnFeature>().Where(balance => !balance.IsChip), gems => Assert.Equal(3, gems.CurrentBalance));
    }

    [Theory]
    [InlineData(13, false)]
    [InlineData(15, true)]
    public void Who_was_away_for_long_is_welcomed_back_with_a_gift(int days, bool isWelcomed)
    {
        using var world = new World();
        var ada = world.Player.InLobby();
        // The first welcome gift is taken beforehand, so that the pop-up after the absence can
        // only be the one for coming back.
        ada.OpensRewards().Collects(WELCOME).SitsThroughClaim();
        world.OffersPopups(AUTO_LB.WELCOME);

        ada.ReturnsAfter(days).Waits(2);

        Assert.Equal(isWelcomed, ada.Reads("WELCOME_NAME_DAY2", ada.OnServer.Profile.Name));
        // 500,000 at the start, 25,000 from the first welcome and 50,000 for the return. 13 days
        // away bring nothing and 15 do, so the limit lies between them.
        if (isWelcomed) Assert.Equal(575_000, ada.Presses("RewardClaim/COLLECT").SitsThroughClaim().Wealth.Chips);
        Assert.False(ada.Restarts().InLobby().Waits(2).Sees(Menus.RewardClaim));
    }

    [Fact]
    public void An_invite_code_pays_both_once_the_guest_has_finished_three_games()
    {
        using var world = new World(players: 2, options: new() { IsReachable = true });
        var (guest, host) = (world.Players[0].InLobby(), world.Players[1].InLobby());
        // Three finished games make the guest's invite code valid. They come before the code is
        // entered, so it can be paid at once.
        for (var game = 0; game < 3; game++) guest.DealsAllTrumps().JoinsTable(GAME_TYPES.SOLO).HurriesToEnd().Restarts().InLobby();

        guest.Do(() => new GenericRedeemCodeRequest(GameManager.Account!.InviteCode).Send()).Waits(0.5); // nobody invites themselves
        var code = host.OpensRewards().Presses("GROUPED_REWARD.INVITE").Presses("INVITE_CODE.COPY").Presses("Close").Engine.Clipboard.Text;
        guest.OpensRewards().Presses("GROUPED_REWARD.REDEEM").Redeems(code).WaitsForToast("REDEEM_INVITE_CODE.SUCCESS").Presses("Close");
        host.WaitsForToast("REWARD.INVITE_CODE", guest.Name);
        // Sends the same code a second time, past the screen. A second reward from it would make
        // the shared check fail, as that accepts only one.
        guest.Do(new GenericRedeemCodeRequest(code).Send).Waits(0.5);

        AssertPaysOnce(guest, INVITE_CODE, 50_000);
        AssertPaysOnce(host, INVITE_CODE, 50_000);
        Assert.NotEmpty(host.Ask(() => GameManager.Account!.GetUnclaimedRewardsByType(MISSION)));
    }

    [Fact]
    public void The_row_of_gifts_leads_to_the_friend_who_sent_them()
    {
        using var world = new World(players: 2);
        var (ada, bob) = (world.Players[0].InLobby(), world.Players[1].InLobby());
        // The restart comes after the friendship is made on the server, so that the friends screen
        // is loaded with it.
        bob.Befriends(ada.OnServer).Restarts().InLobby().Presses("Friends").Presses("SOCIALIZING.SEND_TO_ALL");
        var before = ada.Wealth.Chips;

        // The restart brings in the gift that was sent meanwhile. Its row opens the friends
        // screen, and the claim starts only from the button there.
        ada.Restarts().InLobby().OpensRewards().Collects(SEND_CHIP).WaitsFor(Menus.Socilazing)
            .Presses("SOCIALIZING.COLLECT_AND_SEND").SitsThroughClaim();

        Assert.Equal(before + 500, ada.Wealth.Chips);
        Assert.False(ada.Presses("Close").OpensRewards().Reads("REWARD.SEND_CHIP.TITLE"));
    }

    [Fact]
    public void The_wheel_s_row_leads_to_a_spin_whose_mission_is_collected_through_its_own_row()
    {
        using var world = EconomyWorld.With(
            """{ "Missions": { "daily": [{ "kind": "SpinFortuneWheel", "target": 1, "rewards": ["7 CHIP"] }] } }""");
        var ada = world.Player.InLobby().OpensRewards().Collects(FORTUNE_WHEEL).WaitsFor(Menus.FortuneWheel);

        ada.WaitsToRead("WHEEL.YOU_WON").Presses("FortuneWheel/COLLECT").SitsThroughClaim().OpensRewards();
        // The spin has been used up, so the wheel's row now has to show a wait where it offered a
        // spin before.
        ada.WaitsToRead("REWARD.FORTUNE_WHEEL_WAIT");

        ada.Collects(MISSION).Presses("SpinFortuneWheel/COLLECT").SitsThroughClaim().Presses("Close");
        // The mission was the only one with a reward to collect, so its row must not offer the
        // button any longer.
        Assert.False(ada.Waits(0.3).CanPress("MISSION/REWARD_CLAIM.COLLECT_BTN"));
    }
}
