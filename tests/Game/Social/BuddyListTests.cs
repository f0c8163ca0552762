/*
 * Plays through the social side of the game as a player would see it: the friend list, requests,
 * letters, chip gifts, viewers of the profile and recently met players. A test usually prepares
 * the server directly through `world.Server.Get<...>()`, drives the screen through chained calls
 * on a `TestPlayer`, lets time pass with `Waits`, and then checks what is shown or what the server
 * holds. The order of these steps carries meaning: opening a page marks things as seen, and a
 * value put into `world.Network.Delay` holds for what is sent until it is set again. `Away` makes
 * absent friends, and `Listed` reads the rows from top to bottom.
 */
using Tarvo.Engine.UI;
using Tarvo.Game.Chat;
using Tarvo.Game.Chat.Bubbles;
using Tarvo.Game.Shell;
using Tarvo.Game.Shell.Widgets;
using Tarvo.Game.Social;
using Tarvo.Game.Social.Pages;
using Tarvo.Game.Social.Rows;
using Tarvo.Game.Social.Screens;
using Tarvo.LocalServer;
using Tarvo.LocalServer.Accounts;
using Tarvo.LocalServer.Economy;
using Tarvo.LocalServer.Social;
using Tarvo.LocalServer.Tables;
using Tarvo.Rules;

namespace Tarvo.Tests.Game.Social;

/// <summary>
/// xUnit builds a new instance for each case, so `ada` and what a test does to her do not carry
/// over to the next one. Tests that need several real players or another starting time make a
/// `World` of their own, which hides the inherited one.
/// </summary>
public sealed class BuddyListTests : WorldTest
{
    /// <summary>
    /// The common beginning of two text keys: with `TIME_INFO` added it tells how long to wait for
    /// the next gift, with `EMPTY` that nobody is left to send one to.
    /// </summary>
    const string Refusal = "SOCIALIZING.BUDDY_LIST_NOT_AVAILABLE_SEND_GIFT_";

    readonly TestPlayer ada;

    public BuddyListTests() => ada = world.Player.InLobby();

    /// <summary>
    /// The cases stand at the edges of the units. A time in the future counts as zero, and
    /// fractions are cut off, not rounded: 59.9 becomes 59s, and 86,340 seconds, which is 23 hours
    /// and 59 minutes, stays 23h. That 364 days give 12mo, not yet a year, requires months of about
    /// 30 days (364 / 30 = 12.1).
    /// </summary>
    [Theory]
    [InlineData(-3, "0s ago")]
    [InlineData(59.9, "59s ago")]
    [InlineData(60, "1m ago")]
    [InlineData(86_340, "23h ago")]
    [InlineData(29.9 * 86_400, "29d ago")]
    [InlineData(364 * 86_400, "12mo ago")]
    [InlineData(800 * 86_400, "2y ago")]
    public void A_past_time_is_told_in_the_largest_unit_that_fits(double seconds, string text) =>
        Assert.Equal(text, ada.Ask(() => $"{TimeAgo.Of(TimeSpan.FromSeconds(seconds))}"));

    [Fact]
    public void An_open_list_and_the_lobby_go_on_counting_how_long_a_friend_has_been_away()
    {
        var friend = Away("Nil", hours: 0);
        ada.Befriends(friend).Presses("Friends").WaitsToRead("SECONDS_AGO", 0);

        // 130 seconds are two whole minutes and ten seconds, so the text must have gone from
        // seconds to 2 minutes without the list being opened again.
        world.Wait(130, frame: 0.5);

        Assert.True(ada.Reads("MINUTES_AGO", 2));
        ada.Presses("Close").WaitsToRead("MINUTES_AGO", 2);
    }

    [Fact]
    public void A_computer_player_at_the_same_private_table_is_not_listed_as_in_the_lobby()
    {
        // The tuple is evaluated from left to right, so `ada` already has her friend and sits at
        // her own table when `computer` is read.
        var (tables, computer) = (world.Server.Get<GameTables>(), ada.BefriendsComputers(1).CreatesTable(GAME_TYPES.SOLO).Computer(0));
        ada.Opens(Menus.Socilazing).WaitsToRead("BUDDY_IN_LOBBY");

        tables.Of(ada.OnServer)!.Call(computer);
        tables.Join(computer, ada.OnServer.Room!.Id);

        // Waiting for the new text comes first, because the row still shows the lobby until the
        // change has reached the client; the check below would otherwise look at the old state.
        ada.WaitsToRead("CHALLENGE_ONLINE");
        Assert.False(ada.Reads("BUDDY_IN_LOBBY"));
    }

    [Fact]
    public void Whoever_turns_messages_off_has_no_mark_of_them_in_the_lobby_either()
    {
        world.Server.Get<Letters>().Send(ada.BefriendsComputers(1).Computer(0), ada.OnServer, "hi");
        // That exactly one mark is lit before the setting is changed gives the later check its
        // worth; without it the test would also pass if marks were not shown at all.
        Assert.Single(ada.Waits(0.3).All<UnreadMessageBadge>(), badge => badge.IsOn);

        ada.InSettings().Presses("showMessages").Presses("Close");

        Assert.DoesNotContain(ada.Waits(0.5).All<UnreadMessageBadge>(), badge => badge.IsOn);
    }

    [Fact]
    public void Requests_come_first_then_new_buddies_then_who_is_online_then_who_has_written()
    {
        // The hours are chosen against the expected order: `quiet` was here most recently and
        // `fresh` longest ago, so sorting by last presence alone would turn the three around.
        var (quiet, writer, fresh) = (Away("Quiet", 1), Away("Writer", 9), Away("Fresh", 20));
        foreach (var old in new[] { quiet, writer }) world.Server.Get<Buddies>().Add(ada.OnServer, old);
        // Opening and closing the page uses up the newness of the friends made so far. `fresh` is
        // befriended after this and is therefore the one who counts as new.
        ada.BefriendsComputers(1).Presses("Friends").Presses("Close");
        world.Server.Get<Letters>().Send(writer, ada.OnServer, "hi");
        world.Server.Get<FriendRequests>().Ask(ada.Computer(5), ada.OnServer);
        ada.Befriends(fresh);
        // Three pieces of news: the letter, the request and the new friend. Several badges exist
        // at once, so the highest count is taken.
        Assert.Equal(3, ada.All<SocializingBadge>().Max(badge => badge.Count));

        ada.Presses("Friends").Waits(0.3);
        // From the top: the request, the new friend, the chat bot and the computer player as those
        // online, then the absent ones, where the letter puts `writer` (9 hours) before `quiet` (1
        // hour).
        Assert.Equal([ada.Computer(5).Id, fresh.Id, ChatBot.Id, ada.Computer(0).Id, writer.Id, quiet.Id], Listed<BuddyListItem>());

        ada.Presses("SOCIALIZING.REJECT").Presses("Close");
        // The request was rejected and the new friend has been seen in the list, which leaves the
        // unread letter. Seeing its writer's row does not count as reading it.
        Assert.Equal(1, ada.All<SocializingBadge>().Max(badge => badge.Count));
    }

    [Fact]
    public void A_friend_request_that_the_player_comes_for_is_not_hidden_by_an_old_search()
    {
        // The search for a name that matches nobody stays in force and empties the list. The
        // request arrives on top of that, and pressing its toast has to bring the asker into view
        // all the same.
        ada.Presses("Friends").Presses("SEARCH_PROFILE.HINT").Types("Guest").Hits(Key.Enter).WaitsToRead("SOCIALIZING.NO_MATCH");
        world.Server.Get<FriendRequests>().Ask(ada.Computer(0), ada.OnServer);

        ada.Presses("ToastAction").Waits(0.3);

        Assert.Contains(ada.Computer(0).Id, Listed<BuddyListItem>());
    }

    [Theory]
    [InlineData("Buddies")]
    [InlineData("BuddyList")]
    public void A_press_that_was_meant_for_one_friend_does_not_reach_another_who_has_moved_there(string list)
    {
        ada.BefriendsComputers(3).Presses("Friends").Presses("Close"); // they are no longer new
        if (list == "BuddyList") ada.Presses("Friends");
        // The same friends appear in the lobby under `Buddies` and on the page under `BuddyList`.
        // Photos are picked by the name of an ancestor, so that one body serves both lists.
        var rows = ada.All<Photo>().Where(photo => photo.Object.AndParents().Any(parent => parent.Name == list)).ToList();
        // `mover` stands one row below the row that is about to be held down. The player is looked
        // up now, because the rows may show somebody else after the move.
        var mover = world.Server.Players.Find(rows[2].DbId!.Value)!;
        // The press is begun but not ended here. Between this and `Releases`, the letter and the
        // hosted table push `mover` up the list, so the finger would come up over a different
        // friend than it went down on.
        ada.HoldsAt(ada.PlaceOf(rows[1].Object.Parent!.AllInChildren<Button>().Last()));

        world.Server.Get<Letters>().Send(mover, ada.OnServer, "hi");
        world.Server.Get<GameTables>().Host(mover, GAME_TYPES.SOLO);

        Assert.False(ada.Waits(0.3).Releases().Waits(0.3).Sees(Menus.MiniProfile));
    }

    [Fact]
    public void Whoever_was_accepted_is_not_asked_about_again_while_the_server_is_slow()
    {
        world.Server.Get<FriendRequests>().Ask(ada.Computer(5), ada.OnServer);
        ada.Presses("Friends").Waits(7.5);
        // The delay starts after the list is open, so that the page itself loads normally and the
        // answer to the request is what hangs.
        world.Network.Delay = 2;

        ada.Presses("SOCIALIZING.ACCEPT").Waits(3.5); // meanwhile the list counts on

        // The server may still hold the request at this time, so a list refreshed from that state
        // would offer the button a second time.
        Assert.False(ada.CanPress("SOCIALIZING.ACCEPT"));
    }

    [Fact]
    public void A_letter_that_was_read_is_no_news_at_the_next_start()
    {
        var writer = Away("Writer", 1);
        // The arguments are evaluated before `Send` runs, so the friendship exists by the time the
        // letter is sent.
        world.Server.Get<Letters>().Send(writer, ada.Befriends(writer).OnServer, "hi");
        // Waiting for the words before leaving makes sure that the letter was really shown. The
        // zero below also covers the new friend, who was seen when the page opened.
        ada.Presses("Friends").Presses("BuddyList/Message").WaitsToRead("hi").EscapesToLobby().Waits(0.5);

        Assert.Equal(0, ada.Restarts().InLobby().Ask(() => SocializingBadge.BuddyListCount));
    }

    [Fact]
    public void Visits_are_no_news_after_the_window_was_closed_over_them_nor_is_a_letter_after_the_connection_broke()
    {
        // The page is left open on purpose: the restart, not a press on Close, ends it, and the
        // visits must count as seen even so.
        ada.IsVisitedByComputers(2).Presses("WhoViewed").Waits(0.5);
        Assert.Equal(0, ada.Restarts().InLobby().Ask(() => SocializingBadge.WhoviewCount));

        world.Server.Get<Letters>().Send(ada.BefriendsComputers(1).Computer(0), ada.OnServer, "hi");
        ada.Presses("Friends").Presses("BuddyList/Message").Waits(0.5);
        Assert.DoesNotContain(ada.DropsAndReconnects().InLobby().Waits(0.5).All<UnreadMessageBadge>(), badge => badge.IsOn);
    }

    [Fact]
    public void Visits_are_counted_in_the_open_lobby_only_while_the_player_may_see_them()
    {
        // After four days the visits are no longer shown for free, so the badge must stay at zero
        // although three people came.
        ada.IsVisitedByComputers(3).Idles(TimeSpan.FromDays(4));
        Assert.Equal(0, Count());

        world.Server.Get<Belongings>().Give(ada.OnServer, new Product(PRODUCT_TYPES.WHO_VIEW, 86_400_000));
        ada.Waits(0.5);
        // A lower bound is enough, since others may have visited during the four days; the point
        // is that the three come back into the count without the lobby being opened again.
        Assert.InRange(Count(), 3, int.MaxValue);

        // Several badges are on the screen, so the one belonging to the viewers is found by an
        // ancestor's name. `Single` fails if there is none or more than one.
        long Count() => ada.All<SocializingBadge>().Single(badge => badge.Object.AndParents().Any(at => at.Name == "WhoViewed")).Count;
    }

    [Fact]
    public void Whoever_pays_to_see_the_visitors_again_also_sees_those_who_came_meanwhile()
    {
        // 2.99 days are 71.76 hours, and the idle hour makes 72.76: the page is opened while the
        // visits can still be seen and stays open past the end of the third day, when they are for
        // sale.
        ada.IsVisitedByComputers(1).ReturnsAfter(days: 2.99).Presses("WhoViewed").Waits(0.5).Idles(TimeSpan.FromHours(1));
        world.Server.Get<Visitors>().Add(ada.OnServer, Away("Latecomer", hours: 0));

        ada.Presses("Duration1").WaitsToRead("Latecomer");
    }

    [Theory]
    [InlineData("WhoViewed", false)]
    [InlineData("WhoViewed", true)]
    [InlineData("Friends", false)]
    [InlineData("Friends", true)]
    public void What_was_looked_at_is_no_news_when_the_connection_breaks(string page, bool isLeftBefore)
    {
        ada.Befriends(ada.Computer(0)).IsVisitedByComputers(2).Presses(page).Waits(0.5);
        // The high delay holds just while the page is left, so whatever leaving it sends is still
        // under way when the connection breaks. What the player saw must be remembered beyond the
        // break.
        world.Network.Delay = 9;
        if (isLeftBefore) ada.EscapesToLobby();
        world.Network.Delay = 0;

        ada.DropsAndReconnects().InLobby().Waits(0.5);

        Assert.Equal(0, ada.Ask(() => page == "Friends"
            ? GameManager.Notifications!.FriendRequest.NewBuddyDbIds.Count : SocializingBadge.WhoviewCount));
    }

    [Fact]
    public void Whoever_looks_long_after_the_connection_broke_over_earlier_visits_is_news()
    {
        ada.IsVisitedByComputers(1).Presses("WhoViewed").Waits(0.5);
        // The server's side of the player is taken while the connection stands, as it is needed
        // below for a visit that comes while she is signed out.
        var profile = ada.OnServer;
        // The web goes down before the link is dropped, so that reconnecting fails and the player
        // ends at the login instead of returning by herself.
        world.IsWebDown = true;
        world.Network.Links[0].Drop();
        ada.WaitsFor(Menus.Login, most: 200);
        // A different viewer than the one already seen. What was looked at before the break must
        // not cover this later visit when she signs in again.
        world.Server.Get<Visitors>().Add(profile, ada.Computer(1));
        world.IsWebDown = false;

        ada.SignIn();
        ada.WaitsFor(Menus.MainLobby).Waits(0.5);

        Assert.NotEqual(0, ada.Ask(() => SocializingBadge.WhoviewCount));
    }

    [Fact]
    public void What_had_not_come_when_the_player_left_is_still_news_at_the_next_start()
    {
        world.Server.Get<Letters>().Send(ada.BefriendsComputers(1).Computer(0), ada.OnServer, "hi");
        ada.IsVisitedByComputers(2).World.Network.Delay = 2;
        // With a delay of 2 both pages are left before their contents arrive. The friend's row was
        // already there, so the new friend is seen, while the letter and the two visits were not:
        // hence (1, 2) below.
        ada.Presses("WhoViewed").Presses("SOCIALIZING.BUDDIES").Presses("BuddyList/Message").EscapesToLobby().Waits(5);
        world.Network.Delay = 0;

        Assert.Equal((1, 2), ada.Restarts().InLobby().Ask(() => (SocializingBadge.BuddyListCount, SocializingBadge.WhoviewCount)));
    }

    [Fact]
    public void A_friend_who_was_not_read_yet_does_not_write_again()
    {
        // 22:00 plus the five idle hours is 03:00, so the day changes while the first letter is
        // still unread, and the daily limit alone would allow a second one.
        using var night = new World(start: World.Noon.AddHours(10)); // over midnight: a friend writes once a day at most
        var ada = night.Player.InLobby().BefriendsComputers(1);

        ada.Idles(TimeSpan.FromHours(5)).LooksAt(ada.Computer(0), MiniProfile.TABS.MESSAGE);

        Assert.Single(ada.Waits(1).All<MessageItem>());
    }

    [Fact]
    public void Whoever_asks_or_writes_is_announced_on_any_screen_but_not_in_the_open_conversation()
    {
        using var world = new World(players: 2);
        var (ada, bora) = (world.Players[0].InLobby(), world.Players[1].InLobby());
        bora.LooksAt(ada.OnServer).Presses("MINI_PROFILE.ADD_BUDDY");
        ada.WaitsForToast("SOCIALIZING.TOAST.REQUEST", bora.Name).Presses("SOCIALIZING.TOAST.SHOW")
            .Presses("SOCIALIZING.ACCEPT").Presses("Close");
        bora.WaitsForToast("SOCIALIZING.TOAST.FRIENDS", ada.Name).Presses("MINI_PROFILE.MESSAGE").Waits(0.3);

        bora.Types("Merhaba").Hits(Key.Enter); // the field waits for it
        // The pause gives earlier toasts time to go, on the other player's screen as well, because
        // the last check asks for no toast of any kind.
        ada.WaitsForToast("SOCIALIZING.TOAST.MESSAGE", bora.Name, "Merhaba").Presses("SOCIALIZING.TOAST.REPLY").Waits(6)
            .Types("Selam").Hits(Key.Enter);

        bora.WaitsToRead("Selam");
        // The answer has been read in the open conversation by now, so a toast for it would tell
        // nothing new.
        Assert.Null(bora.Ask(() => InGameNotification.Instance.Current));
    }

    [Fact]
    public void When_everybody_asks_at_once_the_toasts_are_soon_over()
    {
        // The computers are copied to a list first, so that nothing the requests change can
        // disturb the loop.
        foreach (var sender in world.Server.Players.Computers.ToList())
            world.Server.Get<FriendRequests>().Ask(sender, ada.OnServer);

        ada.WaitsForToast("SOCIALIZING.TOAST.REQUEST", ada.Computer(0).Profile.Name);

        // The limit holds for all the toasts together, however many players have asked, so they
        // cannot each take their full turn.
        world.Until(() => ada.Ask(() => InGameNotification.Instance.Current) == null, most: 30);
    }

    [Fact]
    public void Words_that_are_begun_wait_for_the_friend_they_are_for()
    {
        // Going to the other tab and back must keep both the text and the place to write: "sel"
        // and "am" have to join to "selam".
        ada.BefriendsComputers(2).LooksAt(ada.Computer(0), MiniProfile.TABS.MESSAGE).Types("sel")
            .Presses("MINI_PROFILE.INFO").Presses("MINI_PROFILE.MESSAGE").Waits(0.3).Types("am");
        Assert.Equal("selam", Written());

        ada.LooksAt(ada.Computer(1), MiniProfile.TABS.MESSAGE);
        Assert.Equal("", Written());

        ada.LooksAt(ada.Computer(0), MiniProfile.TABS.MESSAGE);
        Assert.Equal("selam", Written());

        string Written() => ada.The<TextInput>().Text;
    }

    /// <summary>
    /// In the first case the connection breaks at once, long before the 9 seconds are over, so the
    /// server has not heard the words. In the second they arrive after 1 second, but the break at
    /// 1.2 comes before the confirmation, which needs another second. The client cannot tell the
    /// two apart: it must send again, and the server must not store the words twice.
    /// </summary>
    [Theory]
    [InlineData(9, 0)]
    [InlineData(1, 1.2)]
    public void What_is_said_into_a_dying_connection_arrives_once_whether_or_not_the_server_has_heard_it(double delay, double until)
    {
        var friend = ada.MeetsAbsentee("Bora");
        ada.Befriends(friend).LooksAt(friend, MiniProfile.TABS.MESSAGE).Writes("selam").Waits(3);
        world.Network.Delay = delay;
        ada.Writes("orada mısın").Waits(until);
        world.Network.Delay = 0;

        ada.DropsAndReconnects().WaitsFor(Menus.MainLobby).Waits(1).LooksAt(friend, MiniProfile.TABS.MESSAGE).Waits(1);

        // Both sentences stand in one message item, joined by a line break. A lost sentence would
        // be missing from the text, and one stored twice would add a line or an item.
        Assert.Equal("selam\norada mısın", Assert.Single(ada.All<MessageItem>()).MessageText);
    }

    [Fact]
    public void An_open_conversation_shows_the_letters_of_one_friend_only()
    {
        ada.BefriendsComputers(2).LooksAt(ada.Computer(0), MiniProfile.TABS.MESSAGE);

        // Both friends send the same word, so a letter from the wrong one would show up as a
        // second match.
        foreach (var writer in new[] { ada.Computer(0), ada.Computer(1) }) world.Server.Get<Letters>().Send(writer, ada.OnServer, "hi");

        Assert.Single(ada.Waits(0.5).All<MessageItem>(), item => item.MessageText.Contains("hi"));
        // Opening the conversation again must not add the letter a second time to what the client
        // already has.
        ada.EscapesToLobby().LooksAt(ada.Computer(0), MiniProfile.TABS.MESSAGE);
        Assert.Single(ada.Waits(0.5).All<MessageItem>(), item => item.MessageText.Contains("hi"));
    }

    [Fact]
    public void Whoever_was_away_for_long_can_read_the_first_of_many_letters_too()
    {
        ada.BefriendsComputers(1);
        // Ninety long letters are far more than one view holds. Each begins with its number, so
        // the check for "0:" can be met by the very first alone.
        for (var i = 0; i < 90; i++) world.Server.Get<Letters>().Send(ada.Computer(0), ada.OnServer, $"{i}: {new string('.', 150)}");

        Assert.StartsWith("0:", ada.LooksAt(ada.Computer(0), MiniProfile.TABS.MESSAGE).All<MessageItem>().First().MessageText);
    }

    [Fact]
    public void Without_notices_of_messages_a_letter_only_counts()
    {
        var writer = Away("Writer", 1);
        // The eight seconds let a toast about the new friendship pass, since the last check would
        // fail on any toast, not just on one for the letter.
        ada.Befriends(writer).Waits(8).InSettings().Presses("pushBuddyMessage").Presses("Close");

        world.Server.Get<Letters>().Send(writer, ada.OnServer, "hi");

        Assert.Equal(2, ada.Waits(1).Ask(() => SocializingBadge.BuddyListCount)); // the new friend and the letter
        Assert.Null(ada.Ask(() => InGameNotification.Instance.Current));
    }

    [Fact]
    public void A_lost_connection_is_no_news_of_the_open_list()
    {
        ada.Presses("Friends").WaitsFor(Menus.Socilazing).DropsAndReconnects().InLobby().Waits(1);

        Assert.False(ada.Reads("SOCIALIZING.BUDDY_UPDATE"));
    }

    [Fact]
    public void A_friend_who_leaves_after_a_while_was_here_just_now()
    {
        using var world = new World(players: 2);
        var (ada, bora) = (world.Players[0].InLobby(), world.Players[1].InLobby());
        ada.Befriends(bora);
        // Ten minutes online separate the sign-in from the departure. Counted from the sign-in,
        // the text would be "10m ago", which does not end in "s ago".
        world.Wait(600, frame: 1);

        bora.OnServer.Disconnect(null);

        ada.Presses("Friends").Waits(0.5);
        Assert.Contains(ada.Texts, text => text.EndsWith("s ago"));
    }

    /// <summary>
    /// The first is a valid number that belongs to nobody. The second is greater than an `int` can
    /// hold (2,147,483,647), and the third is not a number, so both of these fail while being
    /// parsed.
    /// </summary>
    [Theory]
    [InlineData("12345", "MINI_PROFILE.NOT_EXIST_ERROR")]
    [InlineData("99999999999", "SEARCH_PROFILE.INT_PARSE_ERROR")]
    [InlineData("a-b", "SEARCH_PROFILE.INT_PARSE_ERROR")]
    public void A_search_that_cannot_find_anybody_says_why(string text, string toast) =>
        ada.Presses("Friends").Presses("SEARCH_PROFILE.HINT").Types(text).Presses("Search").WaitsForToast(toast);

    [Fact]
    public void Friends_who_are_online_keep_their_order_when_the_program_starts_again()
    {
        using var world = new World(players: 3);
        var ada = world.Players[0].InLobby().BefriendsComputers(3);
        foreach (var friend in world.Players.Skip(1)) ada.Befriends(friend.InLobby());
        // Hosting a table and closing it again changes the state of one friend, so that the order
        // to be kept is not simply the one in which friends were added.
        world.Server.Get<GameTables>().Host(ada.Computer(2), GAME_TYPES.SOLO);
        ada.Waits(0.5).Computer(2).Room!.Close();
        var before = Friends();
        Assert.Equal(world.Players[2].OnServer.Id, before[1]); // after the chat bot

        ada.Restarts().InLobby();

        Assert.Equal(before, Friends());

        int[] Friends() => ada.Waits(0.5).Ask(() => GameManager.Account!.Buddies.Select(friend => friend.DbId).ToArray());
    }

    [Fact]
    public void Whoever_was_written_to_last_still_stands_first_when_the_program_starts_again()
    {
        Player[] friends = [Away("Nil", hours: 1), Away("Ege", hours: 2), Away("Can", hours: 3)];
        foreach (var friend in friends) ada.Befriends(friend);
        ada.Presses("Friends").Waits(0.5).Presses("Close"); // until then they are new
        // The second friend is written to twice, with the third in between. By the latest letter
        // the second comes first; by the first letter the third would. The one without a letter
        // comes last, although he was here most recently.
        foreach (var friend in (Player[])[friends[1], friends[2], friends[1]])
            ada.LooksAt(friend, MiniProfile.TABS.MESSAGE).Writes("selam").Waits(2).Presses("MiniProfile/Close");
        int[] expected = [friends[1].Id, friends[2].Id, friends[0].Id];

        Assert.Equal(expected, Shown());
        ada.Restarts().InLobby();
        Assert.Equal(expected, Shown());

        IEnumerable<int> Shown()
        {
            ada.Presses("Friends").Waits(0.5);
            // Rows of others, such as the chat bot, are left out, so the comparison concerns the
            // order of the three friends alone.
            return Listed<BuddyListItem>().Where(expected.Contains);
        }
    }

    /// <summary>
    /// A friend and somebody who has merely asked are kept by different services on the server, so
    /// the deletion has to clear both from the open page.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_deletes_the_account_leaves_an_open_list_at_once(bool isFriend)
    {
        var bob = ada.MeetsAbsentee("Bob");
        if (isFriend) world.Server.Get<Buddies>().Add(ada.OnServer, bob);
        else world.Server.Get<FriendRequests>().Ask(bob, ada.OnServer);
        ada.Presses("Friends").WaitsToRead("Bob");

        world.Server.Get<Deletion>().Delete(bob);

        ada.Waits(0.5);
        Assert.DoesNotContain(bob.Id, Listed<BuddyListItem>());
    }

    [Fact]
    public void After_a_search_by_mouse_Escape_closes_the_page()
    {
        ada.BefriendsComputers(3).Presses("Friends").Presses("SEARCH_PROFILE.HINT").Types("DEN").Presses("Search").Waits(0.5);

        // A single Escape must do. After a press on the Search button the key may not be spent on
        // leaving the search field first.
        Assert.False(ada.Hits(Key.Escape).Sees(Menus.Socilazing));
    }

    [Fact]
    public void A_search_without_an_answer_is_given_up_and_can_be_made_again()
    {
        ada.Presses("Friends").Presses("SEARCH_PROFILE.HINT").Types("12345");
        // The delay outlasts the time the client waits for an answer, so the search ends with an
        // error, after which the button has to work again.
        world.Network.Delay = 7;

        Assert.True(ada.Presses("Search").WaitsForToast("SOMETHING_WENT_WRONG").CanPress("Search"));
    }

    [Fact]
    public void A_name_is_found_while_the_search_for_a_number_has_no_answer_yet()
    {
        ada.Presses("Friends").Waits(0.3);
        world.Network.Delay = 3;

        ada.Presses("SEARCH_PROFILE.HINT").Types("12345").Hits(Key.Enter);
        // A name is looked for among the friends already loaded, which needs no server. The answer
        // is therefore due within 0.3 seconds, although the number search is held up by the delay
        // of 3.
        ada.Presses("SEARCH_PROFILE.HINT").Types("x").Hits(Key.Enter).Waits(0.3);

        Assert.True(ada.Reads("SOCIALIZING.NO_MATCH"));
    }

    [Fact]
    public void A_profile_that_was_opened_after_a_search_is_not_replaced_by_what_that_finds()
    {
        var (friend, found) = (ada.Computer(0), ada.Computer(5));
        // Players are searched by the number that `TarvoId` makes of their id, not by the id
        // itself.
        ada.BefriendsComputers(1).Presses("Friends").Presses("SEARCH_PROFILE.HINT").Types($"{UserUtils.TarvoId(found.Id)}");
        world.Network.Delay = 1;

        // The friend's profile is opened while the search is still under way. Four seconds are
        // enough for its answer to come, which then must not put `found` in the friend's place.
        ada.Presses("Search").Presses("BuddyListItem/Photo").Waits(4);

        Assert.Equal(friend.Id, ada.The<MiniProfile>().DbId);
    }

    [Fact]
    public void A_name_narrows_the_list_and_the_filter_never_hides_requests()
    {
        world.Server.Get<FriendRequests>().Ask(ada.Computer(5), ada.OnServer);
        ada.BefriendsComputers(3).Presses("Friends").Presses("SEARCH_PROFILE.HINT").Types("DEN").Hits(Key.Enter);
        // The search applies to requests too: the asker's name does not match and is left out. The
        // filter below treats them differently: it removes the buddies and keeps the request.
        Assert.Equal([ada.Computer(1).Id], Listed<BuddyListItem>());

        ada.Presses("ClearSearch").Presses("Filter").Presses("SOCIALIZING.FILTER.MATCHES");
        Assert.Equal([ada.Computer(5).Id], Listed<BuddyListItem>());
    }

    [Fact]
    public void An_emptied_search_shows_everybody_again()
    {
        ada.BefriendsComputers(3).Presses("Friends").Presses("SEARCH_PROFILE.HINT").Types("x").Hits(Key.Enter).WaitsToRead("SOCIALIZING.NO_MATCH");

        ada.Hits(Key.Backspace).Hits(Key.Enter).Waits(0.3);

        // Three computer players and the chat bot. One Backspace empties the field, and the Enter
        // on the empty text lifts the search.
        Assert.Equal(4, Listed<BuddyListItem>().Length);
    }

    [Fact]
    public void Gifts_are_collected_once_and_answered_whether_by_row_or_for_everybody()
    {
        Player[] friends = [Away("One", 1), Away("Two", 2), Away("Three", 3)];
        foreach (var friend in friends) world.Server.Get<ChipGifts>().CollectAndSend(friend, ada.Befriends(friend).OnServer);
        var before = ada.OnServer.Profile.Chips;

        ada.Presses("Friends").Presses("BuddyList/CollectChips").SitsThroughClaim();
        // Each gift is worth 500. One row brings 500, and the button for everybody brings the
        // other two, 1500 in all; a gift collected twice would go beyond that.
        Assert.Equal(before + 500, ada.OnServer.Profile.Chips);
        ada.Presses("NoChips").WaitsToRead(Refusal + "TIME_INFO", "20 hours");

        ada.Presses("SOCIALIZING.COLLECT_AND_SEND").SitsThroughClaim();
        Assert.Equal(before + 1500, ada.OnServer.Profile.Chips);
        var rewards = world.Server.Get<Tarvo.LocalServer.Economy.Rewards>();
        // Collecting also sends one back, so each friend must now hold a gift from `ada`, and
        // sending to all finds nobody left.
        Assert.All(friends, friend => Assert.True(rewards.HasChipsFrom(friend, ada.OnServer)));
        Assert.False(ada.Reads("SOCIALIZING.COLLECT_AND_SEND"));
        ada.Presses("SOCIALIZING.SEND_TO_ALL").WaitsForToast(Refusal + "EMPTY");
    }

    [Fact]
    public void Who_only_collects_the_answers_to_earlier_gifts_isn_t_told_of_sending_any()
    {
        var (gifts, friend) = (world.Server.Get<ChipGifts>(), Away("One", 1));
        // She gives first, and the friend collects that and answers. Her own gift is therefore
        // already made, and the page offers plain collecting instead of collecting and sending.
        gifts.CollectAndSend(ada.Befriends(friend).OnServer, friend);
        gifts.CollectAndSend(friend, ada.OnServer);

        ada.Presses("Friends").Presses("SOCIALIZING.COLLECT_CHIPS").SitsThroughClaim();

        Assert.False(ada.Reads("SOCIALIZING.SENT_GIFT_EVERYONE"));
    }

    [Fact]
    public void A_full_list_has_only_the_rows_in_sight_and_a_tick_stays_with_its_buddy()
    {
        ada.BefriendsAbsentees(150).Restarts().InLobby().Presses("Friends").Presses("Edit").Presses("Tick");
        var ticked = ada.All<BuddyListItem>().Single(row => row.IsSelected).DbId;

        ada.Scrolls("BuddyList", 40);
        // The ticked buddy is out of sight and the rows are used again for others, so a tick kept
        // in the row instead of with the buddy would show up here.
        Assert.DoesNotContain(ada.All<BuddyListItem>(), row => row.IsSelected);
        // Hidden rows are counted too. With 150 buddies, 16 rows at most prove that the list does
        // not build one for each.
        Assert.InRange(ada.The<BuddyListMenu>().Object.AllInChildren<BuddyListItem>(withInactive: true).Count(), 8, 16);

        // Enter must not confirm the question: the count is still 150. The deletion happens only
        // after Ok is pressed, and then takes the one who was ticked, though he is out of sight.
        ada.Presses("SOCIALIZING.DELETE").Waits(0.5).Hits(Key.Enter).Waits(0.5);
        Assert.Equal(150, world.Server.Get<Buddies>().Of(ada.OnServer).Count());
        ada.Presses("SOCIALIZING.DELETE").Presses("Ok").Waits(0.2);
        var left = world.Server.Get<Buddies>().Of(ada.OnServer).Select(buddy => buddy.Id).ToList();
        Assert.Equal(149, left.Count);
        Assert.DoesNotContain(ticked, left);
    }

    [Fact]
    public void A_friend_who_writes_does_not_take_the_list_away_from_who_is_further_down()
    {
        ada.BefriendsAbsentees(40).Restarts().InLobby().Presses("Friends").Scrolls("BuddyList", 5).Waits(1);
        // The last buddy on the server is taken as the writer, someone whom the letter must carry
        // a long way up.
        var (seen, writer) = (Listed<BuddyListItem>(), world.Server.Get<Buddies>().Of(ada.OnServer).Last());

        world.Server.Get<Letters>().Send(writer, ada.OnServer, "hi");
        ada.Waits(0.5);
        // The order has changed above, yet the rows in view must stay as they were; the writer's
        // new place, right after the chat bot, shows once the list is scrolled up.
        Assert.Equal(seen, Listed<BuddyListItem>());

        ada.Scrolls("BuddyList", -20).Waits(1);
        Assert.Equal([ChatBot.Id, writer.Id], Listed<BuddyListItem>().Take(2));
    }

    [Fact]
    public void A_removed_buddy_leaves_nothing_behind_that_could_not_be_read_or_collected()
    {
        var (server, friend, chips) = (world.Server, Away("Former", 1), ada.Wealth.Chips);
        server.Get<ChipGifts>().CollectAndSend(friend, ada.Befriends(friend).OnServer);
        server.Get<Letters>().Send(friend, ada.OnServer, "hi");
        server.Get<FriendRequests>().Ask(ada.Computer(5), ada.OnServer);

        ada.Presses("Friends").Presses("Edit");
        // The ticks are gathered before the first press, so the loop does not depend on what the
        // presses change. The row of the request is among them, as just the chat bot is left
        // afterwards.
        foreach (var tick in ada.All<Toggle>().Where(toggle => toggle.Object.Name == "Tick").ToList()) ada.Presses(tick);
        ada.Presses("SOCIALIZING.DELETE").Presses("Ok").Waits(0.3);
        Assert.Equal([ChatBot.Id], Listed<BuddyListItem>());

        Assert.Equal(0, ada.Restarts().InLobby().Waits(0.3).All<SocializingBadge>().Max(badge => badge.Count));
        // The gift was not collected by hand; removing its sender pays out the 500 instead of
        // losing them.
        Assert.Equal(chips + 500, ada.Wealth.Chips);
    }

    [Fact]
    public void The_open_list_of_viewers_is_for_sale_again_when_its_time_is_over()
    {
        ada.ReturnsAfter(days: 4).IsVisitedByComputers(1);
        // The second value is how long the access lasts: 5000 still holds after one second and is
        // over six seconds later, which fits milliseconds.
        world.Server.Get<Belongings>().Give(ada.OnServer, new Product(PRODUCT_TYPES.WHO_VIEW, 5000));
        ada.Presses("WhoViewed").Waits(1);
        Assert.NotEmpty(Listed<WhoViewItem>());

        ada.Waits(6);
        Assert.Empty(Listed<WhoViewItem>());
        Assert.True(ada.CanPress("Duration0"));
    }

    [Fact]
    public void A_buddy_at_a_table_can_be_joined()
    {
        world.Server.Get<GameTables>().Host(ada.BefriendsComputers(1).Computer(0), GAME_TYPES.SOLO);
        ada.Presses("Friends").Presses("BuddyList/JOIN").WaitsFor(Menus.GameTable);
        Assert.Same(ada.Computer(0).Room, ada.OnServer.Room);
    }

    [Fact]
    public void A_buddy_in_the_lobby_is_invited_to_a_waiting_table_once()
    {
        ada.BefriendsComputers(1).CreatesTable(GAME_TYPES.SOLO).Presses("SideMenu").Presses("TABLE_MENU.SOCIAL");
        // The first press changes the button to the invited state. Pressing it again sends no
        // second invitation but says that this friend already has one.
        ada.Presses("SOCIALIZING.CHALLENGE").Waits(0.4).Presses("SOCIALIZING.CHALLENGED").WaitsForToast("SOCIALIZING.ALREADY_CHALLEGED", "Elif");
    }

    [Fact]
    public void Viewers_are_sold_come_in_pages_without_a_gap_and_are_seen_when_the_tab_is_left()
    {
        ada.ReturnsAfter(days: 4).IsVisitedByComputers(13);
        Assert.Equal(0, ada.Ask(() => SocializingBadge.WhoviewCount));
        Assert.Equal(0, ada.Restarts().InLobby().Ask(() => SocializingBadge.WhoviewCount));
        // Opening and leaving the page without paying must not mark the visits as seen, because
        // they were not shown; the count of 12 further down depends on it.
        ada.Presses("WhoViewed").Presses("SOCIALIZING.BUDDIES").Presses("Close")
            .Presses("WhoViewed").WaitsToRead("NEED_EXCHANGE_WHO_VIEW");
        // The first of the thirteen visits again and so moves to the top, where the tick catches
        // him. Deleting his row moves the others up by one, so a next page asked for by the old
        // position would skip somebody.
        ada.Presses("Duration0").Waits(60).IsVisitedByComputers(1);
        ada.Presses("Edit").Presses("Tick").Presses("SOCIALIZING.DELETE");
        for (var i = 0; i < 3; i++) ada.Scrolls("Viewers", 10);

        var views = ada.Ask(() => GameManager.Notifications!.Whoview.Datas);
        // Players 12 down to 1 remain, newest first, each with one visit. Number 0 is gone
        // altogether, including his earlier visit.
        Assert.Equal(Enumerable.Range(1, 12).Reverse().Select(index => (ada.Computer(index).Id, 1)),
            views.Select(it => (it.ViewerDbId, it.ViewCount)));
        // While the tab is open its visits still count as news; leaving it for the buddies is what
        // sets the count to zero.
        Assert.Equal(12, ada.Ask(() => SocializingBadge.WhoviewCount));
        ada.Presses("SOCIALIZING.BUDDIES");
        Assert.Equal(0, ada.Ask(() => SocializingBadge.WhoviewCount));
    }

    [Fact]
    public void Viewers_are_complete_also_when_their_list_was_closed_and_opened_again_before_the_first_came()
    {
        ada.IsVisitedByComputers(12).World.Network.Delay = 3;
        ada.Presses("WhoViewed");
        world.Network.Delay = 0; // what is sent from now on arrives together with the first request

        ada.Presses("Close").Presses("WhoViewed").Waits(4).Scrolls("Viewers", 10).Waits(1);

        // Both openings get their answers close together. Twelve means that neither a page was
        // lost nor a viewer entered twice.
        Assert.Equal(12, ada.Ask(() => GameManager.Notifications!.Whoview.Datas.Count));
    }

    [Fact]
    public void Somebody_from_the_last_table_is_accepted_or_added_from_the_recent_players()
    {
        var asker = ada.JoinsTable(GAME_TYPES.SOLO).HurriesToEnd().OnServer.Room!.Players.First(player => player.IsComputer);
        world.Server.Get<FriendRequests>().Ask(asker, ada.OnServer);
        ada.Opens(Menus.Socilazing, new SocilazingMenu.Args(SocilazingMenu.TABS.RECENT_PLAYED)).WaitsToRead(asker.Profile.Name);
        world.Network.Delay = 1;

        ada.Presses("SOCIALIZING.ACCEPT").Waits(0.3);
        // Three others sat at the table. The asker can no longer be added while the answer is
        // under way, which leaves two buttons in use.
        Assert.Equal(2, ada.All<Button>().Count(button => button.Object.Name == "MINI_PROFILE.ADD_BUDDY" && button.Interactable));
        ada.Waits(2);
        Assert.Equal(asker.Id, ada.All<RecentPlayedItem>().Single(row => row.TarvoBuddyArg != null).DbId);

        ada.Presses("MINI_PROFILE.ADD_BUDDY");
        Assert.Equal(3, Listed<RecentPlayedItem>().Length);
        // The added player has to accept first, so this waits for the second row with a buddy. The
        // rows stay three throughout: whoever becomes a friend is not taken off the list.
        world.Until(() => ada.All<RecentPlayedItem>().Count(row => row.TarvoBuddyArg != null) == 2, most: 10);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)] // and was removed from the friends
    public void Somebody_from_the_last_table_who_has_answered_can_be_asked_again(bool hasAccepted)
    {
        var met = ada.JoinsTable(GAME_TYPES.SOLO).HurriesToEnd().OnServer.Room!.Players.First(player => player.IsComputer);
        ada.Opens(Menus.Socilazing, new SocilazingMenu.Args(SocilazingMenu.TABS.RECENT_PLAYED)).Waits(0.5);
        // The button is kept and asked again later, so the open row itself must change; a page
        // opened anew would not prove that.
        var add = ada.All<RecentPlayedItem>().Single(row => row.DbId == met.Id)
            .Object.AllInChildren<Button>().Single(button => button.Object.Name == "MINI_PROFILE.ADD_BUDDY");
        Assert.False(ada.Presses(add).Waits(0.2).Ask(() => add.Interactable));

        var requests = world.Server.Get<FriendRequests>();
        requests.Answer(met, requests.Find(ada.OnServer, met), hasAccepted);
        ada.Waits(0.2);
        // This runs in both cases, though a friendship exists just where the request was accepted.
        // In each the two end up as strangers with no open request, so asking must be possible
        // again.
        world.Server.Get<Buddies>().Remove(met, ada.OnServer);

        Assert.True(ada.Waits(0.2).Ask(() => add.Interactable));
    }

    [Fact]
    public void Whoever_is_blocked_cannot_be_asked_from_the_recent_players()
    {
        var met = ada.JoinsTable(GAME_TYPES.SOLO).HurriesToEnd().OnServer.Room!.Players.First(player => player.IsComputer);
        ada.Opens(Menus.Socilazing, new SocilazingMenu.Args(SocilazingMenu.TABS.RECENT_PLAYED)).Waits(0.5);
        var add = ada.All<RecentPlayedItem>().Single(row => row.DbId == met.Id)
            .Object.AllInChildren<Button>().Single(button => button.Object.Name == "MINI_PROFILE.ADD_BUDDY");
        Assert.True(add.Interactable);

        ada.LooksAt(met, MiniProfile.TABS.REPORT).Presses("BlockSwitch").Hits(Key.Escape).Waits(0.5);

        Assert.False(add.Interactable);
    }

    [Fact]
    public void A_friend_who_is_removed_and_added_again_counts_once_for_the_mission()
    {
        // The same friend is won three times, which must count as one. Two different ones follow
        // and make three, and that brings exactly one reward.
        for (var i = 0; i < 3; i++)
        {
            ada.Befriends(ada.Computer(0));
            world.Server.Get<Buddies>().Remove(ada.OnServer, ada.Computer(0));
        }
        Assert.Empty(MissionRewards());

        ada.Befriends(ada.Computer(1)).Befriends(ada.Computer(2));
        Assert.Single(MissionRewards());

        IEnumerable<object> MissionRewards() => ada.Ask(() => GameManager.Account!.GetUnclaimedRewardsByType(REWARD_CLAIM_TYPES.MISSION));
    }

    [Fact]
    public void Who_has_no_room_for_somebody_from_the_last_table_is_told()
    {
        // 150 friends fill the list, and they are added after the game so that the players from
        // the table are still strangers who can be asked.
        ada.JoinsTable(GAME_TYPES.SOLO).HurriesToEnd().BefriendsAbsentees(150);

        ada.Opens(Menus.Socilazing, new SocilazingMenu.Args(SocilazingMenu.TABS.RECENT_PLAYED)).Presses("MINI_PROFILE.ADD_BUDDY");

        world.Until(() => ada.Texts.Any(text => text.StartsWith("Your friend list is full.")));
    }

    Player Away(string name, int hours) => ada.MeetsAbsentee(name, TimeSpan.FromHours(hours));

    /// <summary>
    /// Gives the ids in the order the eye meets them: higher rows first, then from left to right.
    /// Sorting by place is needed because rows are used again, so the order in which they are found
    /// says nothing about where they stand.
    /// </summary>
    int[] Listed<TRow>() where TRow : BaseOfSocializingItem =>
        [.. ada.All<TRow>().OrderByDescending(row => row.Rect.Position.Y).ThenBy(row => row.Rect.AnchorMin.X).Select(row => row.DbId)];
}
