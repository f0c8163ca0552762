/*
 * Plays the store through its screens: features that run out, gems that fall short, purchases
 * under way or refused, gifts at a table and offers that change at midnight. The constructor puts
 * the player in the lobby of a world that sells everything, so each test starts from there with
 * 500 gems unless it sets others. Most feature tests go through Unfolds, which opens the store at
 * one feature's row. Prices are checked by the wealth left afterwards, and network delay or direct
 * changes on the server create the awkward moments.
 */
using Tarvo.Game.Foundation.Texts;
using Tarvo.Game.Shell;
using Tarvo.Game.Shell.Widgets;
using Tarvo.Game.Store;
using Tarvo.Game.Store.Screens;
using Tarvo.Game.Tables.Seats;
using Tarvo.Game.Widgets;
using Tarvo.LocalServer;
using Tarvo.LocalServer.Economy;
using Tarvo.Rules;

namespace Tarvo.Tests.Game.Store;

public sealed class ShoppingTests : WorldTest
{
    public ShoppingTests()
    {
        world.SellsEverything();
        Player.InLobby();
    }

    [Theory]
    [InlineData(PRODUCT_TYPES.WHO_VIEW, 10, 3 + 1)]
    [InlineData(PRODUCT_TYPES.PRIORITY_SUPPORT, 50, 30)]
    public void A_feature_is_bought_for_its_price_and_runs_out(PRODUCT_TYPES feature, long price, int days)
    {
        // Exactly the price, so that a balance of 0 proves both that it suffices and that no more
        // is taken.
        Player.Has(money: price);
        Unfolds(feature).Presses($"{feature}/Duration0").WaitsForToast("PRODUCT_EXCHANGE.RESPONSE.SUCCESS");
        Assert.Equal(0, Player.Wealth.Money);

        // The two absences add up: the first ends 2 minutes before the end, the second 1 minute
        // after it. Swapping them would break the test.
        Assert.True(IsOwnedAfter(TimeSpan.FromDays(days) - TimeSpan.FromMinutes(2)));
        Assert.False(IsOwnedAfter(TimeSpan.FromMinutes(3)));

        bool IsOwnedAfter(TimeSpan time) =>
            Player.ReturnsAfter(time.TotalDays).Ask(() => GameManager.Account!.CanUseProduct(feature));
    }

    [Theory]
    [InlineData(29, true)]
    [InlineData(31, false)]
    public void Priority_support_marks_the_lobby_and_the_tickets_while_it_lasts(int days, bool lasts)
    {
        // The short wait lets the purchase be answered before the player leaves; 29 and 31 days
        // lie on either side of the 30 that it lasts.
        Unfolds(PRODUCT_TYPES.PRIORITY_SUPPORT).Presses("PRIORITY_SUPPORT/Duration0").Waits(0.5).ReturnsAfter(days);
        Assert.Equal(lasts, Player.Waits(1).Reads("LOBBY.FREE_ZONE"));

        Player.InSettings().FillsContactForm("ada@example.org", "Hello").Presses("CONTACT_US.SEND").Waits(2);

        Assert.Equal(lasts, Player.OnServer.State<Tarvo.LocalServer.Lobby.Support.Tickets>().All.Single().HasPriority);
        // The count of unseen support news is above 0 only while the feature lasts, although a
        // ticket was sent in both cases.
        Assert.Equal(lasts, Player.Ask(() => GameManager.Notifications!.NewsFeeds.NotSeenSupportCount > 0));
    }

    [Fact]
    public void A_row_shows_that_its_feature_has_run_out()
    {
        // Given for 5000 milliseconds. Unfolding the row takes some of them, and the wait of 6
        // outlasts the rest while the row stays open.
        world.Server.Get<Belongings>().Give(Player.OnServer, new Product(PRODUCT_TYPES.PRIORITY_SUPPORT, 5000));
        Unfolds(PRODUCT_TYPES.PRIORITY_SUPPORT);

        Assert.False(Player.CanPress("PRIORITY_SUPPORT/PREMIUM_FEATURE.NOT_OWNED"));
        Assert.True(Player.Waits(6).CanPress("PRIORITY_SUPPORT/PREMIUM_FEATURE.NOT_OWNED"));
    }

    [Fact]
    public void A_row_tells_the_days_and_hours_that_are_left_of_its_feature()
    {
        world.Server.Get<Belongings>().Give(Player.OnServer, new Product(PRODUCT_TYPES.PRIORITY_SUPPORT, TimeSpan.FromDays(11.5).Ms()));

        // 11.5 days are 11 days and 12 hours, but a moment has passed since the gift, and hours
        // that are not full are not counted.
        Unfolds(PRODUCT_TYPES.PRIORITY_SUPPORT).WaitsToRead("11 days 11 hours");
    }

    [Fact]
    public void The_wheel_turns_the_list_also_over_the_prices()
    {
        var price = Unfolds(PRODUCT_TYPES.WHO_VIEW).PlaceOf("Duration1");

        // The pointer is on a price when the wheel turns, so a price button that swallowed the
        // wheel would leave the place unchanged.
        Assert.NotEqual(price, Player.Scrolls("Duration1", notches: 1).PlaceOf("Duration1"));
    }

    [Fact]
    public void A_player_without_chips_is_led_to_free_ones()
    {
        Player.Has(chips: 10).Presses("BIDDING/Play").WaitsToRead("INSUFFICIENT_CHIP").Presses("STORE.REWARDS");
        Player.Collects(REWARD_CLAIM_TYPES.WELCOME).SitsThroughClaim();

        Assert.True(Player.Wealth.Chips > 10_000);
        Assert.False(Player.Reads("INSUFFICIENT_CHIP"));
    }

    [Fact]
    public void Too_few_gems_turn_the_open_store_to_their_tab_with_a_banner_that_leaves_with_it()
    {
        // One gem less than the cheapest duration costs.
        Player.Has(money: 9);
        Unfolds(PRODUCT_TYPES.WHO_VIEW).Presses("Duration0").WaitsToRead("INSUFFICIENT_TM");

        Assert.True(Player.Reads("8,000"));
        // The banner belongs to the refused purchase, so leaving the gem tab and coming back must
        // not show it again.
        Assert.False(Player.Presses("STORE.CHIPS").Presses("STORE.GEMS").Waits(0.3).Reads("INSUFFICIENT_TM"));
    }

    [Fact]
    public void One_purchase_runs_at_a_time_and_a_lost_connection_ends_the_wait()
    {
        Unfolds(PRODUCT_TYPES.WHO_VIEW);
        world.Network.Delay = 4;
        // With a delay of 4 the first purchase is still unanswered when the second is pressed, and
        // the client turns that one down.
        Player.Presses("Duration0").Presses("Duration1").WaitsForToast("PRODUCT_EXCHANGE.STATES.IN_ANOTHER_REQUEST");
        world.Network.Delay = 0;
        Player.DropsAndReconnects();
        world.Until(() => Player.CanPress("Rewards"));
        // Read only now, because the first purchase may or may not have reached the server before
        // the connection was lost.
        var before = Player.Wealth.Money;

        Unfolds(PRODUCT_TYPES.WHO_VIEW).Presses("Duration2").Waits(0.5);

        // The price of Duration2 is gone, so the client no longer waits for the answer that the
        // lost connection took with it.
        Assert.Equal(before - 150, Player.Wealth.Money);
    }

    [Fact]
    public void The_end_of_a_purchase_is_told_at_once_also_to_a_player_who_went_on_pressing()
    {
        Unfolds(PRODUCT_TYPES.WHO_VIEW);
        world.Network.Delay = 1;

        Player.Presses("Duration0").Presses("Duration1").Waits(0.3).Presses("Duration0").Waits(3);

        // The extra presses may bring messages of their own. The success must be the one on screen
        // now, not waiting behind them.
        Assert.Equal(Player.Ask(() => Localization.GetText("PRODUCT_EXCHANGE.RESPONSE.SUCCESS")),
            Player.Ask(() => InGameNotification.Instance.Current?.Text));
    }

    [Fact]
    public void After_a_refusal_the_next_price_can_be_paid()
    {
        // The client still shows enough gems, so the purchase is sent and it is the server that
        // refuses.
        Unfolds(PRODUCT_TYPES.WHO_VIEW).OnServer.Profile.Money = 0;
        Player.Presses("Duration0").WaitsForToast("PRODUCT_EXCHANGE.RESPONSE.FAIL").OnServer.Profile.Money = 500;

        Assert.Equal(500 - 150, Player.Presses("Duration2").Waits(0.5).Wealth.Money);
    }

    /// <summary>
    /// With frames of at least 0.3, several of the clicks, 0.1 apart, can fall close to one frame,
    /// which differs from the smooth case of 0.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(0.3)] // the answer comes while the button is down again
    public void Quick_clicks_on_a_price_buy_once(double frame)
    {
        Player.ShortestFrame = frame;
        var price = Unfolds(PRODUCT_TYPES.WHO_VIEW).PlaceOf("Duration2");

        for (var click = 0; click < 4; click++) Player.PressesAt(price).Waits(0.1);

        // Four clicks, one price: a second purchase would leave 200.
        Assert.Equal(500 - 150, Player.Wealth.Money);
    }

    /// <summary>
    /// No tab has the number 9, so the store has to choose one by itself instead of opening empty.
    /// </summary>
    [Fact]
    public void A_tab_that_the_store_does_not_have_falls_back_to_the_offers() =>
        Player.Opens(Menus.Store, new StoreMenu.Args(STORE_PATHS.SFS_ACTION, (StoreMenu.TABS)9)).WaitsToRead("STORE.OFFER.TITLE");

    [Theory]
    [InlineData("GIFT_STORE.SEND", 1)]
    [InlineData("GIFT_STORE.SEND_ALL", 4)]
    public void A_gift_costs_its_price_for_each_receiver_and_afterwards_none_is_new(string button, int receivers)
    {
        Assert.True(Player.JoinsTable(GAME_TYPES.SOLO).Presses("SendGift").CanPress("Gift19/New"));
        Player.Presses("Gift19").Presses(button).Waits(0.5);

        // The gift costs 20, so 480 are left after one receiver and 420 after four, the sender
        // included.
        Assert.Equal(500 - 20 * receivers, Player.Wealth.Money);
        Assert.False(Player.Sees(Menus.GiftStore));
        Player.Presses("Gift").Waits(0.3);
        // The gift can still be chosen, but its mark as new is gone once the store has been open.
        Assert.Equal((true, false), (Player.CanPress("Gift19"), Player.CanPress("Gift19/New")));
    }

    [Fact]
    public void The_price_for_the_whole_table_counts_who_sits_down_meanwhile()
    {
        Player.CreatesTable(GAME_TYPES.SOLO).Presses("SendGift").Presses("Gift19");
        var price = Player.All<AmountLabel>().Single(label => label.Object.AndParents().Any(at => at.Name == "GIFT_STORE.SEND_ALL"));
        // Alone at the new table, the player already counts as one receiver.
        Assert.Equal(20, price.Amount);

        Player.FillsTable();
        // The same label is watched while the seats fill, so the price has to change without the
        // gift being chosen again.
        world.Until(() => price.Amount == 4 * 20);
    }

    [Fact]
    public void A_gift_does_not_uncover_who_hides_until_the_game_begins()
    {
        Player.SitsDown(GAME_TYPES.SOLO);
        world.Until(() => Player.All<PlayerActor>().Any(seat => seat.HideProfile));
        var hidden = Player.All<PlayerActor>().First(seat => seat.HideProfile);

        Player.Presses(hidden.OpenGiftButton).WaitsFor(Menus.GiftStore);

        // The seat does know the photo's address. This shows that the store leaves it out on
        // purpose and not for want of one.
        Assert.NotEmpty(hidden.Photo.AssetUrl!);
        Assert.Empty(Player.All<Photo>().Single(photo => photo.Object.InParents<LandscapeGiftStore>() != null).AssetUrl!);
    }

    [Fact]
    public void Quick_clicks_on_sending_a_gift_play_none_of_the_cards_under_it()
    {
        // It must be the player's turn with a playable card, otherwise a click that fell through
        // to the hand would do nothing and go unnoticed.
        Player.JoinsTable(GAME_TYPES.SOLO).PlaysUntil(() => Player.HasCardToPlay).Presses("SendGift").Presses("Gift19");
        var (send, hand) = (Player.PlaceOf("GIFT_STORE.SEND"), Player.Hand.Count);

        // The first click sends the gift and closes the store; the others land on what lies
        // beneath the same spot.
        for (var click = 0; click < 5; click++) Player.PressesAt(send).Waits(0.1);

        Assert.Equal(hand, Player.Waits(0.3).Hand.Count);
    }

    [Fact]
    public void A_gift_that_is_too_dear_for_the_whole_table_leads_to_the_gems()
    {
        // 40 gems pay for one receiver at 20 but not for four at 80, so only the price for the
        // whole table is out of reach.
        Player.Has(money: 40).JoinsTable(GAME_TYPES.SOLO).Presses("SendGift").Presses("Gift19").Waits(0.2);
        Assert.True(Player.CanPress("GIFT_STORE.SEND"));

        Player.Presses("GetMore").WaitsToRead("8,000");
        Assert.False(Player.Sees(Menus.GiftStore));
    }

    [Fact]
    public void The_send_buttons_follow_the_balance_while_a_gift_is_chosen()
    {
        Player.JoinsTable(GAME_TYPES.SOLO).Presses("SendGift").Presses("Gift19");

        Assert.False(Player.Has(money: 0).CanPress("GIFT_STORE.SEND"));
        // 80 is exactly 4 * 20, the least that allows the gift for all.
        Assert.True(Player.Has(money: 80).CanPress("GIFT_STORE.SEND_ALL"));
    }

    [Fact]
    public void No_gift_is_sent_while_the_table_is_locked_for_the_bidding()
    {
        Player.JoinsTable(GAME_TYPES.BIDDING).Waits(2).Presses("SendGift").Presses("Gift19").Presses("GIFT_STORE.SEND");

        // The toast alone would not do: the balance shows that the refused gift was not charged
        // either.
        Assert.Equal(500, Player.WaitsForToast("GIFT_LOCKED_FOR_CHEAT").Waits(0.5).Wealth.Money);
    }

    /// <summary>
    /// The player idles 72 seconds more than half a day without leaving, so the new offers have to
    /// reach a game that is already running.
    /// </summary>
    [Fact]
    public void After_midnight_the_open_game_has_the_offers_of_the_new_day() =>
        Player.Idles(TimeSpan.FromHours(12.02)).FindsHiddenChest().Presses("Page4").WaitsToRead("HIDDEN_CHEST.TITLE");

    [Fact]
    public void An_open_page_of_offers_goes_on_with_those_that_begin_at_midnight()
    {
        Player.OpensStore().Presses("STORE.OFFERS").WaitsToRead("STORE.OFFER.TITLE");

        Player.Idles(TimeSpan.FromHours(12.02));

        // The old offers have ended on the open page, which has to replace them instead of telling
        // that they are over.
        Assert.False(Player.Reads("STORE.OFFER.OVER"));
        Assert.True(Player.Reads("STORE.OFFER.TITLE"));
    }

    /// <summary>
    /// Opens the store at the feature's row and waits for it to unfold, so that its prices can be
    /// pressed right away.
    /// </summary>
    TestPlayer Unfolds(PRODUCT_TYPES feature) => Player.Opens(Menus.Store, new StoreMenu.Args(STORE_PATHS.SFS_ACTION, feature)).Waits(0.5);
}
