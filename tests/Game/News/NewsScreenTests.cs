using Tarvo.Engine.UI;
using Tarvo.Game.News;
using Tarvo.Game.Shell;
using Tarvo.Game.Support.Screens;
using Tarvo.LocalServer.Lobby;
using Tarvo.Protocol;
using Tarvo.Tests.LocalServer;

namespace Tarvo.Tests.Game.News;

public sealed class NewsScreenTests : WorldTest
{
    static long Unread(TestPlayer player, PLACE place = PLACE.NEWS_FEED) =>
        player.Waits(0.3).All<UnreadNewsBadge>().First(badge => badge.Place == place).Count;

    [Fact]
    public void What_was_looked_at_stays_read_and_a_new_item_does_not_take_the_selection()
    {
        var ada = world.Player.InLobby();
        Assert.Equal(6, Unread(ada));

        ada.Presses("News").WaitsToRead("Welcome to Tarvo!").Presses("Teams");
        var place = ada.PlaceOf("Teams");
        ada.Hears("news toast Soon");
        Assert.Equal(place, ada.PlaceOf("Teams"));
        ada.Hears("news feed Tonight: Double cups");

        Assert.True(ada.Reads("Find your team"));
        Assert.Equal(5, Unread(ada));
        ada.Presses("Tonight").WaitsToRead("Double cups").Waits(0.3);
        Assert.Equal(4, Unread(ada.Restarts().InLobby()));
    }

    [Fact]
    public void An_open_item_names_its_day_from_midnight_on()
    {
        using var world = new World(start: new(World.Start.LocalDateTime.Date.AddMinutes(-8)));
        var ada = world.Player.InLobby().Hears("news feed Tonight: Double cups").Presses("News").Presses("Tonight").WaitsToRead("23:52");

        world.Wait(600, frame: 1);

        Assert.DoesNotContain("23:52", ada.Texts);
    }

    [Fact]
    public void What_a_version_has_brought_is_news_only_once()
    {
        var ada = world.Player.InLobby().Presses("News").Presses("News-1").Waits(0.3);

        Assert.Equal(Unread(ada), Unread(ada.Restarts().InLobby()));
    }

    [Theory]
    [InlineData("Welcome", Menus.Missions)]
    [InlineData("Invite", Menus.GroupedReward)]
    public void An_item_s_button_leads_on_and_closes_the_news(string item, Menus leadsTo)
    {
        using var open = new World(options: World.Reachable);
        var ada = open.Player.InLobby().Presses("News").Presses(item).Presses("NewsAction").WaitsFor(leadsTo).Waits(0.3);

        Assert.False(ada.Sees(Menus.NewsFeed));
        Assert.Single(ada.Restarts().InLobby().Ask(() => GameManager.Notifications!.NewsFeeds.Data), it => it.IsClicked);
    }

    [Fact]
    public void The_gift_code_in_the_news_works_and_is_news_until_then()
    {
        var ada = world.Player.InLobby();
        var chips = ada.Wealth.Chips;

        ada.Presses("News").Presses("Gift code").Presses("NewsAction").Presses("CASH_OUT.BTN").SitsThroughClaim();

        Assert.Equal(chips + 10_000, ada.Wealth.Chips);
        Assert.False(ada.Restarts().InLobby().Presses("News").Waits(0.3).Reads("Gift code"));
    }

    [Fact]
    public void A_knockout_that_ends_while_its_news_is_open_no_longer_counts_down()
    {
        var clock = world.Server.Clock;
        world.Server.Operator.AdvanceTo(clock.UtcNow.AddMilliseconds(clock.Until(clock.EndOf(clock.Period(7), 7)) - 20_000));
        var ada = world.Player.InLobby().Presses("News").Presses("News3").WaitsToRead("The knockout is on");
        Assert.Contains(ada.Texts, text => text.Contains("ends in 00:00:"));

        ada.Waits(30);

        Assert.DoesNotContain(ada.Texts, text => text.Contains("ends in 00:00:"));
    }

    [Fact]
    public void An_unknown_bundle_offers_a_retry_and_stops_opening_the_news()
    {
        var ada = world.Player.InLobby();
        world.Server.Get<Tarvo.LocalServer.Lobby.News>().Post(ada.OnServer,
            new Post { Bundle = "later", Priority = 9, ShowsAutomatically = true });

        ada.Waits(0.2).Presses("News").Presses("RETRY").WaitsToRead("NEWSFEED.NOT_LOADED");

        var item = ada.Ask(() => GameManager.Notifications!.NewsFeeds.Data.Single(it => it.BundleName == "later"));
        Assert.Equal((false, false), (item.DidRead, item.ShowAutomatically));
        ada.Presses("Tip").WaitsToRead("Count before you bid");
    }

    [Fact]
    public void What_an_operator_says_opens_as_a_dialog_for_whom_it_is_meant()
    {
        using var world = new World(players: 2);
        var (ada, ben) = (world.Players[0].InLobby(), world.Players[1].InLobby());

        ada.Hears($"warn {ada.OnServer.Id}").WaitsToRead("SFS_WORD_TITLE").WaitsToRead("SFS_WORD_FILTER_WARNING").Presses("Ok");
        Assert.False(ben.Sees(Menus.InfoBox));

        ada.Hears("say We close at midnight.").WaitsToRead("We close at midnight.");
        ben.WaitsToRead("We close at midnight.");
    }

    [Fact]
    public void What_comes_while_a_dialog_is_open_is_shown_after_it()
    {
        var ada = world.Player.InLobby().Hits(Key.Escape).WaitsToRead("APPLICATION_EXIT_MESSAGE");

        ada.Hears("say We close at midnight.").Hears($"warn {ada.OnServer.Id}").Waits(1);
        Assert.True(ada.Reads("APPLICATION_EXIT_MESSAGE"));

        ada.Presses("InfoBox/CANCEL").WaitsToRead("We close at midnight.").Presses("InfoBox/Ok").WaitsToRead("SFS_WORD_TITLE");
    }

    [Fact]
    public void News_and_letters_open_with_the_newest_in_sight_wherever_the_list_was_left()
    {
        var ada = world.Player.InLobby();
        for (var i = 0; i < 9; i++) ada.Hears($"news feed Item {i}").GetsGiftLetter(chips: 1);

        OpensAtStart(() => ada.Presses("News").WaitsFor(Menus.NewsFeed), "Item 5");
        OpensAtStart(ada.OpensInbox, "Letter");

        void OpensAtStart(Func<TestPlayer> open, string row)
        {
            open().Scrolls(row, 30).Hits(Key.Escape).Waits(0.5);
            Assert.Equal(1, open().Waits(0.5).All<ScrollView>().Where(list => list.IsVertical).Min(list => list.NormalizedPosition.Y), 0.01f);
            ada.Hits(Key.Escape).Waits(0.5);
        }
    }

    [Fact]
    public void A_long_notice_stays_until_it_can_have_been_read()
    {
        var notice = string.Concat(Enumerable.Repeat("Twice the chips at every table tonight. ", 5)).Trim();

        Assert.True(world.Player.InLobby().Hears($"news toast {notice}").WaitsToRead(notice).Waits(10).Reads(notice));
    }

    [Fact]
    public void A_notice_that_waits_behind_another_outlasts_a_broken_connection()
    {
        var ada = world.Player.InLobby().Hears("news toast First").Hears("news toast Second").WaitsToRead("First");

        world.Network.Links[0].Drop();

        ada.WaitsToRead("Second");
    }

    [Fact]
    public void A_rating_reaches_the_server_and_is_taken_once()
    {
        List<string> log = [];
        using var world = new World(options: new() { Log = log.Add });
        var ada = world.Player.InLobby().Hears("news rating Opinion: Well?").Presses("News").Presses("Opinion");

        ada.Presses("NewsAction").Presses("Star4").Presses("NewsAction").WaitsForToast("RATE_US_THANKS").Waits(0.3);

        Assert.Single(log, line => line.EndsWith("gives 4 stars"));
        Assert.True(ada.Restarts().InLobby().Presses("News").Presses("Opinion").Presses("Star5").Reads("RATE_US.STARS_0"));
    }

    [Fact]
    public void Notices_that_came_while_the_player_was_away_are_shown_once_in_their_places()
    {
        world.OffersPopups(AUTO_LB.POPUP_NOTIFICATION);
        var ada = world.Player.InLobby().Restarts().Hears("news toast Tea is ready").Hears("news popup Rules: Be kind");

        ada.SignIn();
        ada.WaitsToRead("Tea is ready").WaitsToRead("Be kind").Presses("Ok").Waits(0.3).Restarts().InLobby().Waits(1);

        Assert.False(ada.Reads("Tea is ready") || ada.Reads("Be kind"));
    }

    [Fact]
    public void News_for_everybody_reach_whoever_is_away_but_not_whoever_joins_later()
    {
        using var world = new ServerWorld();
        world.SignIn("ada").Quit();
        world.Server.CatchUp(world.Server.Clock.UtcNow.AddHours(-9)); // somebody has put the clock back
        world.Server.Operator.Run("news toast Tea is ready");
        world.Step(1);

        Assert.Equal([true, false], new[] { "ada", "eve" }.Select(device => world.SignIn(device)
            .Last("setnotifications")!.Array("announcements2")!.Objects.Any(item => item.Text("message") == "Tea is ready")));
    }

    [Fact]
    public void Reading_all_covers_news_and_letters()
    {
        using var world = new ServerWorld();
        var ada = world.SignIn();
        world.Server.Operator.Run($"gift {ada.Player.Id} 1");

        ada.Ask("readnewsfeed", new SFSObject().PutBool("readAll", true));

        var items = world.SignIn().Last("setnotifications")!.Array("announcements2")!.Objects.Select(item => item.Bool("didRead"));
        Assert.Equal(Enumerable.Repeat(true, 7), items);
    }

    [Fact]
    public void Letters_unfold_one_at_a_time_and_are_read_when_they_fold()
    {
        var ada = world.Player.InLobby().GetsGiftLetter(1).GetsGiftLetter(2).OpensInbox().Waits(0.5);
        var letters = ada.All<SupportListItem>().ToArray();
        var folded = letters[0].Rect.Height;

        var halfWay = ada.Presses(letters[0]).Waits(0.05).Ask(() => letters[0].Rect.Height);
        Assert.Equal(2, Unread(ada, PLACE.SUPPORT));
        Assert.InRange(halfWay, folded + 1, letters[0].Rect.Height - 1);

        ada.Presses(letters[1]).Waits(0.5);
        Assert.Equal((folded, 1), (letters[0].Rect.Height, Unread(ada, PLACE.SUPPORT)));
    }

    [Fact]
    public void An_open_letter_stays_in_its_place_when_another_comes()
    {
        var ada = world.Player.InLobby();
        for (var i = 0; i < 9; i++) ada.GetsGiftLetter(1);
        var letter = ada.OpensInbox().Waits(0.5).All<SupportListItem>().ElementAt(1);
        var place = ada.Presses(letter).Waits(0.5).PlaceOf(letter);

        Assert.Equal(place.Y, ada.GetsGiftLetter(2).Waits(0.5).PlaceOf(letter).Y, 0.01f);
        Assert.Equal(10, ada.All<SupportListItem>().Count());
    }

    [Fact]
    public void The_inbox_can_be_closed_while_a_letter_unfolds()
    {
        var ada = world.Player.InLobby().GetsGiftLetter(1).OpensInbox().Presses("Letter").Hits(Key.Escape).Waits(1);

        Assert.Equal(0, Unread(ada, PLACE.SUPPORT));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_letter_that_is_open_when_the_window_is_closed_or_the_connection_breaks_is_read(bool isWindowClosed)
    {
        var ada = world.Player.InLobby().GetsGiftLetter(1).OpensInbox().Presses("Letter");

        Assert.Equal(0, Unread((isWindowClosed ? ada.Restarts() : ada.DropsAndReconnects()).InLobby(), PLACE.SUPPORT));
    }

    [Fact]
    public void The_reward_in_a_letter_is_paid_once()
    {
        var ada = world.Player.InLobby().GetsGiftLetter(5000).OpensInbox();
        var chips = ada.Wealth.Chips;

        ada.Presses("Letter").Presses("NewsAction").SitsThroughClaim();

        Assert.Equal(chips + 5000, ada.Wealth.Chips);
        ada.Restarts().InLobby().OpensInbox().Presses("Letter").Presses("REWARD_CLAIM.COLLECTED_BTN").Waits(0.5);
        Assert.False(ada.Sees(Menus.RewardClaim));
    }
}
