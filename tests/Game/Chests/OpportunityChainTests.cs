/*
 * Claims steps of the opportunity chain through the client's cards and compares the step indexes
 * and the player's wealth with what the chain should have paid. All but two tests build their
 * world with `With`, which replaces the steps in the server's economy; the other two play the
 * chain that the server has by itself. Each test owns and disposes its world. Network delay, lost
 * answers and dropped links are set between the presses, so their order decides which request is
 * hit.
 */
using Tarvo.Engine.UI;
using Tarvo.Game.Chests;
using Tarvo.Game.Shell;

namespace Tarvo.Tests.Game.Chests;

public sealed class OpportunityChainTests
{
    const string Free = """{ "for": "Free", "rewards": ["7 CHIP"] }""";
    /// <summary>
    /// Three prizes bring up the claim screen, which the tests must sit through, while the single
    /// prize of Free goes straight to the wealth. Both hold 7 chips, so one claim adds 7 with
    /// either.
    /// </summary>
    const string Chest = """{ "for": "Free", "rewards": ["7 CHIP", "7 TARVO_MONEY", "1 MEGAPHONE"] }""";

    /// <summary>
    /// With two dollar signs only doubled braces are filled in, and single ones stay JSON.
    /// With(Free, Free) thus gives a "steps" array of two objects.
    /// </summary>
    static World With(params string[] steps) =>
        EconomyWorld.With($$"""{ "OpportunityChain": { "steps": [{{string.Join(',', steps)}}] } }""", start: World.Noon);

    /// <summary>
    /// Indexes begin again at 0 after the last step, so the five cards of a chain of two steps read
    /// 0, 1, 0, 1, 0 before the first claim.
    /// </summary>
    static int[] Steps(TestPlayer player) => [.. player.ChainCards.Select(card => card.Step!.Index)];

    [Fact]
    public void A_whole_chain_pays_every_step_once_and_begins_again()
    {
        using var world = new World(start: World.Noon);
        var ada = world.Player.InLobby();
        var (chips, money) = ada.Wealth;
        Assert.Equal(2, ada.The<OpportunityChainButton>().Count);

        ada.Presses("Chain");
        // Cards that show 0 to 4 need at least five steps, and eight claims that lead back to 0
        // mean that the chain has eight. The sums below are the net of one round, so a step paid
        // twice or left out would change them.
        for (var step = 0; step < 8; step++) ada.ClaimsChainStep();

        Assert.Equal([0, 1, 2, 3, 4], Steps(ada));
        Assert.Equal((chips + 32_500, money - 60), ada.Wealth);
    }

    /// <summary>
    /// With one step every card holds index 0. With five, a card that leaves the front with step 0
    /// returns behind step 4 with step 0 again. Six claims of 7 chips make 42 in both cases.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(5)]
    public void A_card_that_comes_back_with_the_same_step_can_be_claimed_again(int steps)
    {
        using var world = With([.. Enumerable.Repeat(Free, steps)]);
        var ada = world.Player.InLobby().OpensStore().Presses("STORE.ENDLESS_CHAIN");
        var chips = ada.Wealth.Chips;

        for (var claim = 0; claim < 6; claim++) ada.ClaimsChainStep();

        Assert.Equal(chips + 42, ada.Waits(0.2).Wealth.Chips);
    }

    [Theory]
    [InlineData(0)] // the chest is opening
    [InlineData(0.5)] // the answer has not come
    public void The_chest_of_a_chain_shows_its_prizes_also_when_the_screen_closes_over_it(double delay)
    {
        using var world = With(Chest);
        var ada = world.Player.InLobby().Presses("Chain");
        var chest = ada.ChainCards[0];
        world.Network.Delay = delay;

        // Escape comes 0.2 seconds after the press, which is before the answer when the delay is
        // 0.5. The claim screen has to appear although the chain's own screen is gone.
        ada.PressesClaim(chest).Waits(0.2).Hits(Key.Escape).SitsThroughClaim();
    }

    [Fact]
    public void A_chain_that_is_opened_anew_while_its_chest_opens_shows_the_next_step_as_unclaimed()
    {
        using var world = With(Chest, Free);
        var ada = world.Player.InLobby().Presses("Chain");

        ada.PressesClaim(ada.ChainCards[0]).Hits(Key.Escape).Opens(Menus.OpportunityChain);

        var front = ada.ChainCards[0];
        Assert.Equal(1, front.Step!.Index);
        // The reopened chain already has step 1 in front while the chest of step 0 is opening. The
        // end of the claim must leave this very card there and not move the chain on a second
        // time.
        Assert.Same(front, ada.SitsThroughClaim().ChainCards[0]);
    }

    [Fact]
    public void The_chest_of_a_chain_shows_its_prizes_also_when_the_connection_has_swallowed_the_answer()
    {
        using var world = With(Chest, Free);
        var ada = world.Player.InLobby().Presses("Chain");
        var (chest, link) = (ada.ChainCards[0], world.Network.Links[0]);

        // Only the answers are lost, so the server carries out the claim while the client hears
        // nothing of it. The half second lets the request arrive before the link drops; after the
        // return the prizes must show and step 1 be in front.
        link.LosesAnswers = true;
        ada.PressesClaim(chest).Waits(0.5);
        link.Drop();

        Assert.Equal(1, Steps(ada.SitsThroughClaim().Presses("Chain"))[0]);
    }

    [Fact]
    public void The_prizes_of_a_chest_do_not_show_without_a_connection()
    {
        using var world = With(Chest);
        var ada = world.Player.InLobby().Presses("Chain");

        // The newest link is dropped 0.1 seconds after the press, and nothing may show within the
        // next second.
        ada.PressesClaim(ada.ChainCards[0]).Waits(0.1).World.Network.Links[^1].Drop();

        Assert.False(ada.Waits(1).Sees(Menus.RewardClaim));
    }

    [Fact]
    public void A_locked_card_and_a_second_press_claim_nothing()
    {
        using var world = With(Free, Free);
        var ada = world.Player.InLobby().Presses("Chain");
        var (cards, chips) = (ada.ChainCards, ada.Wealth.Chips);

        ada.PressesClaim(cards[1]).WaitsForToast("OPPORTUNITY_CHAIN.LOCKED_NOTIFICATION");
        // Keeps the first claim unanswered while the same card is pressed again, so the second
        // press meets a pending request.
        world.Network.Delay = 1;
        ada.PressesClaim(cards[0]).PressesClaim(cards[0]).WaitsForToast("NOTIFICATION.REQUEST_PROCESSING").Waits(3);

        // Only step 0 was claimed: two steps over five cards now begin with 1. A second claim
        // would have put 0 in front again and added 14 chips.
        Assert.Equal([1, 0, 1, 0, 1], Steps(ada));
        Assert.Equal(chips + 7, ada.Wealth.Chips);
    }

    [Theory]
    [InlineData(Free)]
    [InlineData("""{ "for": "TarvoMoney", "money": 20, "rewards": ["7 CHIP", "7 TARVO_MONEY", "1 MEGAPHONE"] }""")]
    public void A_step_that_is_claimed_again_in_a_reopened_chain_does_not_claim_the_next(string step)
    {
        using var world = With(step, Free);
        var ada = world.Player.InLobby().Presses("Chain");
        var (card, chips) = (ada.ChainCards[0], ada.Wealth.Chips);
        world.Network.Delay = 3;

        // The argument is evaluated after the calls before it, so this is the front card of the
        // reopened chain and not the `card` read earlier. The delay of 3 keeps the first claim
        // open meanwhile.
        ada.PressesClaim(card).Hits(Key.Escape).Opens(Menus.OpportunityChain).PressesClaim(ada.ChainCards[0]);

        if (step != Free) ada.SitsThroughClaim();
        // The step behind pays 7 chips too, so a claim that slipped through to it would show as
        // 14.
        Assert.Equal(chips + 7, ada.Waits(7).Wealth.Chips);
    }

    [Fact]
    public void No_video_begins_that_the_end_of_the_chain_would_leave_unpaid()
    {
        using var world = With("""{ "for": "RewardedVideo", "rewards": ["7 CHIP"] }""");
        var clock = world.Server.Clock;
        // The period's end and the clock are in milliseconds and the wait is in seconds, hence the
        // division. Taking off 30 leaves half a minute of the seven-day period, too little for a
        // video to begin.
        world.Wait((clock.EndOf(clock.Period(7), 7) - clock.EpochMs) / 1000.0 - 30, frame: 60);
        var ada = world.Player.InLobby().Presses("Chain");

        ada.PressesClaim(ada.ChainCards[0]).WaitsForToast("OPPORTUNITY_CHAIN.TOO_LATE");
    }

    [Theory]
    [InlineData(19, true)]
    [InlineData(20, false)]
    public void Too_few_gems_lead_to_the_store(int money, bool isTooFew)
    {
        using var world = With("""{ "for": "TarvoMoney", "money": 20, "rewards": ["7 CHIP"] }""");

        var ada = world.Player.InLobby().Has(money: money).Presses("Chain").ClaimsChainStep().Waits(0.5);

        // With 19 the price of 20 can't be paid: the store opens with its message and the 19 stay.
        // With 20 the step is bought and 0 is left.
        Assert.Equal((isTooFew, isTooFew ? money : 0), (ada.Sees(Menus.Store) && ada.Reads("INSUFFICIENT_TM"), ada.Wealth.Money));
    }

    [Fact]
    public void Of_two_views_only_the_one_that_asked_opens_the_chest()
    {
        using var world = With("""{ "for": "RewardedVideo", "rewards": ["7 CHIP", "1 TARVO_MONEY", "1 MEGAPHONE"] }""", Free);
        // Opens the chain inside the store and then on its own screen, so two views follow the
        // same claim.
        var ada = world.Player.InLobby().OpensStore().Presses("STORE.ENDLESS_CHAIN").Opens(Menus.OpportunityChain).Waits(2);
        var chips = ada.Wealth.Chips;

        ada.WatchesVideo().SitsThroughClaim().Waits(1);

        // One claim screen was sat through above; a second would mean that the other view had
        // opened the chest as well.
        Assert.False(ada.Sees(Menus.RewardClaim));
        // One view alone would read 1, 0, 1, 0. The pairs show that the list holds the cards of
        // both views side by side and that both have moved on to step 1.
        Assert.Equal([1, 1, 0, 0], Steps(ada)[..4]);
        Assert.Equal(chips + 7, ada.Wealth.Chips);
    }

    [Fact]
    public void A_claim_that_was_lost_with_the_connection_can_be_made_again()
    {
        using var world = With(Free, Free);
        var ada = world.Player.InLobby().Presses("Chain");
        var (card, chips) = (ada.ChainCards[0], ada.Wealth.Chips);

        // Keeps the claim on its way when the link drops, so it is lost. The delay goes back to 0
        // before the return, and the claim made again must pay its 7 chips just once.
        world.Network.Delay = 1;
        ada.PressesClaim(card);
        world.Network.Links[0].Drop();
        world.Network.Delay = 0;
        ada.Waits(10).Opens(Menus.OpportunityChain).ClaimsChainStep();

        Assert.Equal((1, chips + 7), (Steps(ada)[0], ada.Wealth.Chips));
    }

    [Fact]
    public void A_video_whose_step_was_opened_on_another_computer_meanwhile_does_not_buy_the_next()
    {
        using var world = With(
            """{ "for": "RewardedVideo", "rewards": ["7 CHIP"] }""", """{ "for": "TarvoMoney", "money": 20, "rewards": ["7 CHIP"] }""");
        var ada = world.Player.InLobby().Has(money: 100).Presses("Chain");
        ada.PressesClaim(ada.ChainCards[0]);
        world.Until(() => ada.CanPress("FinishVideo"));
        // The network goes down before the link is dropped, or the client could return at once.
        // While it is away the video ends and the server runs the step as if another computer had
        // asked.
        world.Network.IsDown = true;
        world.Network.Links[0].Drop();
        ada.SitsThroughVideo();
        world.Server.Run(ada.OnServer, ServerZoneCmds.ENDLESS_OPPORTUNITY_CHAIN, new());
        world.Network.IsDown = false;

        // The next step costs 20, so 80 would mean that the late claim for the video had bought
        // it.
        Assert.Equal(100, ada.Waits(15).Wealth.Money);
    }

    [Fact]
    public void An_ended_chain_says_so_and_the_next_one_takes_its_place()
    {
        using var world = new World();
        var (clock, days) = (world.Server.Clock, 7);
        var end = DateTimeOffset.FromUnixTimeMilliseconds(clock.EndOf(clock.Period(days), days));
        // Leaves 40 seconds of the period, enough to enter the lobby and claim a step before the
        // chain ends on the open screen.
        world.Server.Operator.AdvanceTo(end.AddSeconds(-40));

        var ada = world.Player.Restarts().InLobby().Presses("Chain").ClaimsChainStep().WaitsToRead("OPPORTUNITY_CHAIN.NOT_ACTIVE").Waits(3);

        // A step of the old chain was claimed, so 0 in front shows that these are the cards of the
        // new one.
        Assert.Equal([0, 1, 2, 3, 4], Steps(ada));
        Assert.True(ada.Presses("Close").Waits(0.5).CanPress("Chain"));
    }
}
