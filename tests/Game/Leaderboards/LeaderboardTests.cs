/*
 * Compares the rankings on the client with what the local server knows, both in the leaderboard
 * menu and in the short list of the lobby. The tests change winnings, clock and network delay, so
 * that answers come late, overlap or meet a new day. BestInLobby reads the list of the lobby, and
 * SkipToEndOfDay leads up to midnight. The waits matter: several tests look at the screen before
 * an answer can have come.
 */
using Tarvo.Engine.UI;
using Tarvo.Game.Art;
using Tarvo.Game.Leaderboards;
using Tarvo.Game.Shell;
using Tarvo.Game.Shell.Widgets;
using Tarvo.Game.Social.Screens;
using Tarvo.Game.Widgets;
using Tarvo.LocalServer.Tables;
using Tarvo.Rules;

namespace Tarvo.Tests.Game.Leaderboards;

/// <summary>
/// A start at noon keeps midnight twelve hours away, so the ranking of the day begins anew only in
/// tests that move the clock.
/// </summary>
public sealed class LeaderboardTests() : WorldTest(new(start: World.Noon))
{
    TestPlayer Ada => world.Player;

    [Fact]
    public void The_podium_fills_place_by_place_and_then_the_list_shows_the_own_row()
    {
        // 0.7 s after the text appears two of the three places stand and no row is shown yet; half
        // a second later the list has followed.
        Ada.InLobby().Opens(Menus.Leaderboard, LEADERBOARD_TYPES.RICHY).WaitsToRead("LEADERBOARD.ABOUT.RICHY").Waits(0.7);
        Assert.Equal(2, Ada.All<PodiumPlace>().Count());
        Assert.Empty(Ada.All<PersonRow>());

        Ada.Waits(0.5);

        // The winner comes second among the places in the tree, hence index 1.
        var winner = Ada.All<PodiumPlace>().ElementAt(1).Object.InChildren<Photo>()!;
        Assert.Equal(world.Server.Players.All.MaxBy(player => player.Profile.Chips)!.Id, winner.DbId);
        Assert.Contains(Ada.All<PersonRow>(), row => row.Photo.DbId == Ada.OnServer.Id);
    }

    [Fact]
    public void A_ranking_that_opens_before_the_lobby_has_its_own_answer_leads_to_the_own_row()
    {
        // A small win gives Ada a row of her own in the ranking of the day. The delay then keeps
        // the lobby's request open when the menu sends its own.
        world.Server.Get<Tarvo.LocalServer.Lobby.Leaderboards>().Won(Ada.InLobby().OnServer, LEADERBOARD_TYPES.DAILY, chips: 10);
        world.Network.Delay = 0.4;

        Ada.Restarts().InLobby().Presses("LEADERBOARD.ALL").Waits(5);

        Assert.Contains(Ada.All<PersonRow>(), row => row.Photo.DbId == Ada.OnServer.Id);
    }

    [Fact]
    public void The_next_ranking_replaces_the_last_without_a_gap()
    {
        Ada.InLobby().Opens(Menus.Leaderboard).Waits(3);
        // Takes the child by the number of its state, so the children of StatusView must stand in
        // the order of the States enum.
        var content = Ada.All<StatusView>().Last().Object.Children.ElementAt((int)StatusView.States.Content);
        world.Network.Delay = 0.05;
        Ada.Presses("LEADERBOARD.WEEKLY");

        // Twenty frames cover a third of a second, well beyond the delay of 0.05 s. The old
        // content must be visible and fully opaque in each of them, as a check at the end would
        // miss a short gap.
        for (var frame = 0; frame < 20; frame++)
        {
            world.Step(1 / 60.0);
            Assert.Equal((true, 1), (content.ActiveSelf || content.Lingers, content.Get<OpacityGroup>()!.Alpha));
        }
        Assert.True(Ada.Reads("LEADERBOARD.ABOUT.WEEKLY"));
    }

    [Fact]
    public void The_open_rankings_follow_a_link_and_keep_the_rules_when_the_lobby_gets_its_own_answer()
    {
        Ada.InLobby().Opens(Menus.Leaderboard).Waits(1).Opens(Menus.Leaderboard, LEADERBOARD_TYPES.SPECIAL).Waits(1);

        // Asks for the top of another ranking, as the lobby would. If the open menu took that
        // answer for its own, the button for the rules of SPECIAL would go.
        Ada.Do(new GetLeaderBoardRequest(LEADERBOARD_TYPES.DAILY, 0, 3).Send).Waits(1);

        Assert.True(Ada.CanPress("LEADERBOARD.RULES"));
    }

    [Fact]
    public void Equals_wear_the_same_medal()
    {
        var richest = world.Server.Players.All.OrderByDescending(player => player.Profile.Chips).Take(2).ToList();
        // With equal chips both hold rank 1 and the next holds 3; rank 2 is not given.
        richest[1].Profile.Chips = richest[0].Profile.Chips;

        Ada.InLobby().Opens(Menus.Leaderboard, LEADERBOARD_TYPES.RICHY).WaitsToRead("LEADERBOARD.ABOUT.RICHY").Waits(2);

        Assert.Equal([1, 1, 3], Ada.All<PodiumPlace>().Select(MedalOf).Order());

        // Finds the rank by the picture of the medal. Single throws if a place shows none or
        // several.
        static int MedalOf(PodiumPlace place) =>
            Enumerable.Range(1, 3).Single(rank => place.Object.AllInChildren<Image>().Any(image => image.Sprite == Awards.Medal(rank)));
    }

    [Fact]
    public void All_that_a_game_brings_counts_for_the_day_with_the_pot()
    {
        // Read after sitting down, so whatever that costs is not part of the difference.
        var before = Ada.DealsAllTrumps().SitsDown(GAME_TYPES.BIDDING).OnServer.Profile.Chips;

        Ada.WaitsForGame().HurriesToEnd();

        Assert.Equal(before + 300 + 500, Ada.OnServer.Profile.Chips);
        Assert.Equal(300 + 500, world.Server.Get<Tarvo.LocalServer.Lobby.Leaderboards>().Today(Ada.OnServer).Chips);
    }

    [Fact]
    public void A_friend_who_sits_down_can_be_joined_from_the_ranking()
    {
        var friend = world.Server.Players.Computers.First();
        Ada.InLobby().BefriendsComputers(1).Opens(Menus.Leaderboard, LEADERBOARD_TYPES.FRIENDLY).Waits(2);
        // Before the friend has a table there must be nothing to join. The ranking then stays open
        // and has to show the button without being opened anew.
        Assert.False(Ada.CanPress("Podium/Join"));

        world.Server.Get<GameTables>().Host(friend, GAME_TYPES.SOLO);

        Assert.Equal(friend.Room, Ada.Presses("Podium/Join").WaitsFor(Menus.GameTable).OnServer.Room);
    }

    [Fact]
    public void The_compare_button_sets_the_player_beside_whoever_holds_the_rank()
    {
        Ada.InLobby().Presses("LEADERBOARD.ALL").Waits(2);
        var place = Ada.All<PodiumPlace>().First();
        var name = world.Server.Players.Find(place.Object.InChildren<Photo>()!.DbId!.Value)!.Profile.Name;

        Ada.Presses("Podium/Compare").WaitsFor(Menus.Statistics).Waits(1);

        Assert.Contains(Ada.The<StatisticsMenu>().Object.AllInChildren<Label>(), label => label.Text == name);
    }

    [Fact]
    public void The_ranking_of_friends_comes_as_soon_as_an_account_is_linked()
    {
        // This test plays in a world of its own, and the small ada is its player, not the one of
        // the class.
        using var linking = PlatformSteps.WorldWithTestNetwork();
        var ada = linking.Player.InLobby().BefriendsComputers(2).HasNoLinkedAccount().Opens(Menus.Leaderboard, LEADERBOARD_TYPES.FRIENDLY);

        ada.Presses("Leaderboard/SETTINGS.LINK_ACCOUNT").WaitsFor(Menus.AccountLinking).LinksFacebook();

        ada.WaitsToRead("LEADERBOARD.ABOUT.FRIENDLY");
    }

    [Fact]
    public void At_the_end_of_its_day_the_ranking_begins_anew()
    {
        SkipToEndOfDay();
        // "00:00:1" matches 10 to 19 s left. The 25 s below then pass midnight, and the countdown
        // starts again from a full day.
        Ada.InLobby().Presses("LEADERBOARD.ALL").WaitsToRead("00:00:1");

        world.Wait(25, frame: 0.5);

        Assert.True(Ada.Reads("23:59:"));
    }

    [Fact]
    public void A_ranking_that_begins_empty_at_midnight_fills_while_it_is_open()
    {
        SkipToEndOfDay();
        Ada.InLobby().Presses("LEADERBOARD.ALL").WaitsToRead("00:00:1").WaitsToRead("LEADERBOARD.EMPTY");

        var first = WinnersChips(Ada.WaitsToRead("LEADERBOARD.ABOUT.DAILY").Waits(2));
        // It does not matter who leads. A changed amount after a minute shows that the open
        // ranking was fetched again.
        Assert.NotEqual(first, WinnersChips(Ada.Waits(60)));

        static string WinnersChips(TestPlayer player) =>
            player.All<PodiumPlace>().ElementAt(1).Object.InChildren<AmountLabel>()!.Label.Text;
    }

    [Fact]
    public void A_slow_answer_locks_the_tabs_only_until_it_is_given_up()
    {
        Ada.InLobby();
        // Eight seconds are longer than the client waits, so it gives up and offers a retry. The
        // delay must be gone before the next tab is pressed.
        world.Network.Delay = 8;

        Ada.Presses("LEADERBOARD.ALL").WaitsToRead("RETRY");
        world.Network.Delay = 0;

        Ada.Presses("LEADERBOARD.WEEKLY").WaitsToRead("LEADERBOARD.ABOUT.WEEKLY");
    }

    [Fact]
    public void The_rules_of_the_special_competition_open_in_the_browser()
    {
        Ada.InLobby().Presses("Leaderboard").Presses("LEADERBOARD.RULES").Presses("Ranking/GiftBox");

        Assert.Equal(2, Ada.Links.Count);
    }

    [Fact]
    public void The_lobby_keeps_the_best_of_the_day_while_another_ranking_is_open()
    {
        // Kept as an array of ids, so the later comparison covers the order as well as the people.
        var best = BestInLobby(Ada.InLobby().Waits(1));

        Ada.Opens(Menus.Leaderboard, LEADERBOARD_TYPES.RICHY).WaitsToRead("LEADERBOARD.ABOUT.RICHY").Presses("Close");

        Assert.Equal(best, BestInLobby(Ada.Waits(0.5)));
    }

    [Fact]
    public void Whoever_comes_back_to_the_lobby_sees_who_has_won_the_most_meanwhile()
    {
        Ada.InLobby().Opens(Menus.Leaderboard, LEADERBOARD_TYPES.RICHY).Waits(16);
        // A billion chips are meant to put Ada among the best, so her id is missing only if the
        // lobby still shows the old list.
        world.Server.Get<Tarvo.LocalServer.Lobby.Leaderboards>().Won(Ada.OnServer, LEADERBOARD_TYPES.DAILY, 1_000_000_000);

        Ada.Presses("Close").Waits(1);

        Assert.Contains(Ada.OnServer.Id, BestInLobby(Ada));
    }

    [Fact]
    public void Whoever_stays_in_the_lobby_sees_who_has_won_the_most_meanwhile()
    {
        Ada.InLobby().Waits(1);
        world.Server.Get<Tarvo.LocalServer.Lobby.Leaderboards>().Won(Ada.OnServer, LEADERBOARD_TYPES.DAILY, 1_000_000_000);

        // Ada does not leave the lobby in these 31 s, so the new list can come only from a refresh
        // of its own.
        Assert.Contains(Ada.OnServer.Id, BestInLobby(Ada.PointsAt("Leaderboard").Waits(31)));
    }

    [Fact]
    public void A_ranking_under_a_profile_waits_to_be_seen_before_it_asks_again()
    {
        var asked = 0;
        // The listener is added once the profile lies on top, so earlier answers do not count. The
        // 90 s must bring none, and the return to the ranking exactly one.
        Ada.InLobby().Presses("LEADERBOARD.ALL").Waits(2).LooksAt(Ada.Computer(0))
            .Do(() => LeaderboardChannels.OnSetLeaderBoard.AddListener(_ => asked++)).Waits(90);
        Assert.Equal(0, asked);

        Ada.Hits(Key.Escape).Waits(1);

        Assert.Equal(1, asked);
    }

    [Fact]
    public void The_lobby_shows_the_best_of_the_day_also_after_it_was_left_before_their_names_came()
    {
        Ada.InLobby().Waits(1).Opens(Menus.SlotMachine).Waits(16);
        world.Network.Delay = 1;

        // The lobby is left again as soon as it appears, before the answer with its delay of 1 s.
        // The second return must still end with three people.
        Ada.Presses("Back").WaitsFor(Menus.MainLobby).Opens(Menus.SlotMachine).Waits(4).Presses("Back").WaitsFor(Menus.MainLobby).Waits(1);

        Assert.Equal(3, BestInLobby(Ada).Length);
    }

    [Fact]
    public void The_best_of_the_day_stay_in_sight_while_the_lobby_asks_for_them_again()
    {
        Ada.InLobby().Waits(1).Opens(Menus.SlotMachine).Waits(16);
        world.Network.Delay = 1;

        // No wait follows: with a delay of 1 s the new answer cannot be there yet, so the three
        // people must come from the earlier one.
        Ada.Presses("Back").WaitsFor(Menus.MainLobby);

        Assert.Equal(3, BestInLobby(Ada).Length);
    }

    [Fact]
    public void A_lobby_that_lost_the_connection_does_not_say_that_nobody_is_ranked()
    {
        Ada.InLobby();
        // With the web down as well, the client cannot simply return and fill the list. It then
        // knows nothing of the ranking and must not call it empty.
        world.IsWebDown = true;
        world.Network.Links[0].Drop();

        Assert.False(Ada.Waits(20).Reads("LEADERBOARD.EMPTY"));
    }

    /// <summary>
    /// UntilTomorrow is in milliseconds, so taking off 20,000 stops 20 s before midnight.
    /// </summary>
    void SkipToEndOfDay() =>
        world.Server.Operator.AdvanceTo(world.Server.Clock.UtcNow.AddMilliseconds(world.Server.Clock.UntilTomorrow - 20_000));

    /// <summary>
    /// Gives the ids in the order of the photos on the screen, with null for a photo that has none.
    /// </summary>
    static int?[] BestInLobby(TestPlayer player) =>
        [.. player.The<MainLobbyLeaderboardComponent>().Object.AllInChildren<Photo>().Select(photo => photo.DbId)];
}
