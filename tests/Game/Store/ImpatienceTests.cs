/*
 * Plays the same paying, collecting or sending actions under a slow network and compares the
 * outcome with what a patient player gets. Each entry of waysTo leads from the lobby to one
 * button, and its key is also the name by which the button is found. WealthAfter takes that path
 * in a world of its own, slows the network, presses, lets the caller misbehave and returns the
 * wealth once all has settled. The remaining tests follow single cases and mostly compare the gems
 * on screen, read by ShownGems, with the wealth that the server has recorded.
 */
using Tarvo.Engine.UI;
using Tarvo.Game.Shell;
using Tarvo.Game.Social.Pages;
using Tarvo.Game.Store;
using Tarvo.LocalServer.Social;
using Tarvo.Rules;

namespace Tarvo.Tests.Game.Store;

/// <summary>On a slow network, a player who clicks on and on or leaves at once pays and gets as much as a patient one.</summary>
public sealed class ImpatienceTests
{
    /// <summary>What pays, collects or sends, and how to get there from the lobby.</summary>
    static readonly Dictionary<string, Action<TestPlayer>> waysTo = new()
    {
        ["WHO_VIEW/Duration0"] = it => it.OpensStore().Presses("STORE.FEATURES").Presses("STORE.FEATURES.WHO_VIEW"),
        ["LuckyChest/Price"] = it => it.Opens(Menus.LuckyChest),
        ["CHEST.OPEN"] = it => it.FindsHiddenChest().Waits(0.6),
        ["PRICE.FREE"] = it => it.Presses("Chain").Waits(2.6),
        ["Spin"] = it => it.Presses("FreeWheel").Presses("STORE.SPECIAL_WHEEL"),
        ["WELCOME/REWARD_CLAIM.COLLECT_BTN"] = it => it.OpensRewards(),
        ["LoyaltyBonus/COLLECT"] = it => it.OpensRewards().Collects(REWARD_CLAIM_TYPES.LOYALTY_BONUS),
        ["CASH_OUT.BTN"] = it => it.OpensRewards().Presses("GROUPED_REWARD.REDEEM").Presses("CASH_OUT.HINT").Types("merhaba").Waits(0.3),
        ["TakeReward"] = it => it.ReachesNextLevel().WaitsFor(Menus.LevelUp),
        ["JoinTeam/COLLECT"] = it => it.Does(MissionType.JoinTeam).OpensMissions().Presses("MISSION.TAB.BEGINNER"),
        ["SOCIALIZING.COLLECT_AND_SEND"] = it =>
        {
            // The friend's gift is made directly on the server, so that the Friends page has
            // something to collect and to send back.
            var friend = it.MeetsAbsentee("Nazlı");
            it.Befriends(friend).World.Server.Get<ChipGifts>().CollectAndSend(friend, it.OnServer);
            it.Presses("Friends");
        },
        ["CreateTeam"] = it => it.OpensTeams().Presses("TEAM_LIST.CREATE").Presses("CREATE_TEAM.NAME").Types("Aces"),
        ["GIFT_STORE.SEND"] = it => it.JoinsTable(GAME_TYPES.SOLO).Presses("SendGift").Presses("Gift19"),
        ["ARE_YOU_SURE.YES"] = it => it.OpensFixtures().PressesOutcome(0, FOOTBALL_BET_TYPE.HOME),
        ["KnockOutMap/Play"] = it => it.OnKnockoutMap().Presses("Start").Presses("Fee1"),
    };

    /// <summary>
    /// The rows come from the keys of waysTo, so a new entry there is tested without any other
    /// change.
    /// </summary>
    public static TheoryData<string> Buttons => [.. waysTo.Keys];

    [Theory]
    [MemberData(nameof(Buttons))]
    public void Every_button_pays_once(string button)
    {
        var patient = WealthAfter(button, _ => { });

        // Guards the comparisons below: if the press had changed nothing, every impatient run
        // would equal the patient one and prove nothing.
        Assert.NotEqual((500_000, 500), patient);
        Assert.Equal(patient, WealthAfter(button, player =>
        {
            // Fifteen clicks 0.12 apart take 1.8, longer than the delay of 1, so they fall both
            // before and after an answer can arrive. They go wherever the pointer is, on whatever
            // has opened there meanwhile.
            for (var click = 0; click < 15; click++) player.Waits(0.12).PressesAt(player.Engine.Pointer.Position);
        }));
        // Both Escapes come within 0.4 of the press, while the delay of 1 still holds the answer
        // back.
        Assert.Equal(patient, WealthAfter(button, player => player.Waits(0.2).Hits(Key.Escape).Waits(0.2).Hits(Key.Escape)));
    }

    /// <summary>
    /// The money covers either purchase but not both: 20 - 10 leaves 10 for a chest of 20, and 100
    /// - 20 leaves 80 for a team of 100.
    /// </summary>
    [Theory]
    [InlineData("WHO_VIEW/Duration0", "LuckyChest/Price", 20)]
    [InlineData("LuckyChest/Price", "CreateTeam", 100)]
    public void Gems_that_were_just_spent_buy_nothing_else(string first, string second, long money)
    {
        using var world = new World();
        var player = world.Player.InLobby().Has(level: 30, money: money);
        waysTo[first](player);
        var place = player.PlaceOf(first);
        world.Network.Delay = 3;

        // The argument is evaluated first: the press and the escape to the lobby come before the
        // way to the second button, all under the delay of 3.
        waysTo[second](player.PressesAt(place).EscapesToLobby());

        // The store must open within 1, sooner than the delayed server could refuse, so the client
        // has to count the pending price itself.
        player.Presses(second).WaitsFor(Menus.Store, most: 1);
        // By now the answers are in, and the balance on screen has to agree with the recorded
        // wealth.
        Assert.Equal(player.Waits(7).Wealth.Money, ShownGems(player));
    }

    [Fact]
    public void A_price_leaves_the_balance_at_once_and_comes_back_when_the_server_refuses()
    {
        using var world = new World();
        var player = world.Player.InLobby();
        waysTo["WHO_VIEW/Duration0"](player);
        // Only the server's money becomes 0. The client still believes in 500, so it lets the
        // press through and the refusal comes from the server.
        player.PointsAt("WHO_VIEW/Duration0").OnServer.Profile.Money = 0;
        world.Network.Delay = 1;

        Assert.Equal(490, ShownGems(player.Presses("WHO_VIEW/Duration0")));
        // The client gives back the 10 that it held, returning to the 500 it knew; the server's 0
        // was never told to it.
        Assert.Equal(500, ShownGems(player.WaitsForToast("PRODUCT_EXCHANGE.RESPONSE.FAIL").Waits(0.1)));
    }

    [Fact]
    public void A_collected_reward_stays_in_the_balance_until_the_server_has_paid_it()
    {
        using var world = new World();
        var player = world.Player.InLobby().Does(MissionType.JoinTeam).OpensMissions().Presses("MISSION.TAB.BEGINNER");
        var place = player.PlaceOf("JoinTeam/COLLECT");
        world.Network.Delay = 3;

        player.PressesAt(place).WaitsFor(Menus.RewardClaim).WaitsUntil(() => !player.Sees(Menus.RewardClaim));

        // Sixty looks 0.1 apart cover 6, twice the delay, so a drop back to 500 would be seen
        // before, during or after the answer. The reward is 25 gems on top of 500.
        for (var moment = 0; moment < 60; moment++) Assert.Equal(525, ShownGems(player.Waits(0.1)));
        Assert.Equal(525, player.Wealth.Money);
    }

    [Fact]
    public void The_reward_of_a_video_that_ends_while_the_player_signs_in_again_is_paid()
    {
        using var world = new World();
        var player = world.Player.InLobby().ReachesNextLevel().WaitsFor(Menus.LevelUp).Presses("WatchVideo");
        world.Until(() => player.CanPress("FinishVideo"));
        world.Network.Delay = 0.5;
        player.DropsAndReconnects();
        // The video may end only once the player is signing in again, so the report of its end
        // falls into a time without a session.
        world.Until(() => player.Story.EndsWith("LoggingIn"));

        player.SitsThroughVideo().Waits(5);

        // The starting 500,000 plus a reward of 2,000, paid once.
        Assert.Equal(502_000, player.Wealth.Chips);
        Assert.Null(player.WrongBalance());
    }

    [Fact]
    public void A_chest_that_is_opened_again_before_the_answer_keeps_its_prize_out_of_the_balance()
    {
        using var world = new World();
        var player = world.Player.InLobby().Opens(Menus.LuckyChest);
        var place = player.PlaceOf("LuckyChest/Price");
        world.Network.Delay = 1;

        player.PressesAt(place).EscapesToLobby().Opens(Menus.LuckyChest).Waits(3);

        // The prize is already in the recorded wealth, otherwise this would be just the start less
        // the price of 20.
        Assert.NotEqual((500_000, 480), player.Wealth);
        // On screen only the price is gone. A balance that showed more would give the prize away
        // before the chest reveals it.
        Assert.All(player.All<IAPBtnFeature>(), balance => Assert.Equal(balance.IsChip ? 500_000 : 480, balance.CurrentBalance));
        player.Presses("COLLECT").SitsThroughClaim();
    }

    [Fact]
    public void A_team_that_is_founded_again_before_the_answer_is_paid_for_once()
    {
        using var world = new World();
        var player = world.Player.InLobby();
        waysTo["CreateTeam"](player);
        var place = player.PlaceOf("CreateTeam");
        world.Network.Delay = 3;

        waysTo["CreateTeam"](player.PressesAt(place).EscapesToLobby());

        // 500 less one fee of 100. A second fee for the repeated press would show 300.
        Assert.Equal(400, ShownGems(player.Presses("CreateTeam")));
        player.WaitsFor(Menus.TeamView);
    }

    [Fact]
    public void Friends_who_were_just_sent_chips_are_not_offered_them_again()
    {
        using var world = new World();
        var player = world.Player.InLobby();
        player.Befriends(player.MeetsAbsentee("Nazlı")).Befriends(player.MeetsAbsentee("Berk"));
        player.Presses("Friends").PointsAt("BuddyList/SendChips");
        // The list is fixed before the first press, so that changes to the page do not disturb the
        // loop over its buttons.
        var buttons = player.The<BuddyListMenu>().Object.AllInChildren<Button>().Where(button => button.Object.Name == "SendChips").ToList();
        world.Network.Delay = 3;

        // The second press follows after 1.5, before the delay of 3 lets the first answer through,
        // so two gifts are under way at once.
        foreach (var button in buttons) player.Presses(button).Waits(1.5);
        player.EscapesToLobby().Presses("Friends");

        // Also between the answers.
        for (var end = world.Network.Now + 8; world.Network.Now < end; player.Waits(0.3)) Assert.False(player.CanPress("BuddyList/SendChips"));
    }

    /// <summary>On all screens that show them.</summary>
    static long ShownGems(TestPlayer player) =>
        player.All<IAPBtnFeature>().Where(balance => !balance.IsChip).Select(balance => balance.CurrentBalance).Distinct().Single();

    /// <summary>
    /// Returns the recorded chips and gems after a press on the button and whatever the caller
    /// adds. The delay begins only after the way to the button, so it affects the press and what
    /// follows. Waiting 6 leaves room for late answers. The delay is then lifted, and the player
    /// must find the lobby and show no wrong balance, so a run that ends stuck fails even if its
    /// wealth is right.
    /// </summary>
    static (long, long) WealthAfter(string button, Action<TestPlayer> whatFollows)
    {
        using var world = new World(start: World.Noon); // no match begins while somebody bets on it
        var player = world.Player.InLobby();
        waysTo[button](player);
        var place = player.PlaceOf(button);
        world.Network.Delay = 1;
        whatFollows(player.PressesAt(place));
        player.Waits(6);
        world.Network.Delay = 0;
        Assert.True(player.FindsLobby());
        Assert.Null(player.WrongBalance());
        return player.Wealth;
    }
}
