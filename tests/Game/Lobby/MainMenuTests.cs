/*
 * Plays through the lobby as a user would: a simulated player presses buttons by name or path,
 * waits for a screen or a text, and the test then looks at the client or at the server behind it.
 * Most of this runs in the inherited world, whose player is Ada. Tests that need other options, a
 * second player or a certain date build a world of their own and dispose of it. Server services
 * reached through world.Server stand in for what other players or the shop do. Time passes only as
 * far as a test waits, so a check for something absent usually follows a wait that would have let
 * it appear.
 */
using System.Numerics;
using Tarvo.Engine.UI;
using Tarvo.Game.Foundation.Texts;
using Tarvo.Game.Lobby;
using Tarvo.Game.Server.Bus;
using Tarvo.Game.Shell;
using Tarvo.Game.Tables.Screens;
using Tarvo.Game.Widgets;
using Tarvo.LocalServer.Accounts;
using Tarvo.LocalServer.Economy;
using Tarvo.LocalServer.Social;
using Tarvo.LocalServer.Tables;
using Tarvo.Protocol;
using Tarvo.Rules;
using static Tarvo.Protocol.Names.ServerZoneCmds;

namespace Tarvo.Tests.Game.Lobby;

public sealed class MainMenuTests : WorldTest
{
    /// <summary>
    /// Belongs to the inherited world. Some tests declare a local world that hides it, and there
    /// the players must be taken from the local one.
    /// </summary>
    TestPlayer Ada => world.Player;

    [Fact]
    public void One_click_leads_to_a_table_that_fills_within_five_seconds()
    {
        Ada.InLobby().Presses("BIDDING/Play").WaitsFor(Menus.GameTable);

        // The table screen opens before the seats are taken, so the count is polled on the server,
        // for five seconds at most.
        world.Until(() => Ada.OnServer.Room!.Players.Count == 4, most: 5);
    }

    [Fact]
    public void The_buttons_of_the_top_row_fit_beside_the_longest_balance()
    {
        // Thirteen digits of chips make the balance wide and leave the row of buttons the least
        // room.
        Ada.InLobby().Has(chips: 8_888_888_888_888, money: 888_888).Waits(2);

        // The row is found by a button it holds. Single also fails if no scroll view, or more than
        // one, contains it.
        var row = Ada.All<ScrollView>().Single(view => view.Content!.Object.AllInChildren<Button>().Any(it => it.Object.Name == "SpecialWheel"));
        // The content must be no wider than the view, or buttons would have to be scrolled to. The
        // lower bound of 1 rejects a row that has no width.
        Assert.InRange(row.Content!.Size.X, 1, row.Rect.Size.X);
    }

    [Fact]
    public void Other_games_are_offered_only_where_they_have_a_page()
    {
        // Waiting for the caption of an Okey game proves that the tab is open; without it the next
        // check could pass just because nothing is there yet.
        Ada.InLobby().Presses("LOBBY.OKEY").WaitsToRead($"GAME_TYPE_{GAME_TYPES.OKEY_CLASSIC:D}");
        Assert.False(Ada.Reads("LOBBY.MORE_GAMES"));
        // Starts from the settings that the server gives at sign-in and adds only the pages, so
        // the client receives a complete message and not a fragment.
        var settings = SignInAnswer.Settings(world.Server, Ada.OnServer);
        foreach (var app in settings.Object("appConfigs")!.Array("aup")!.Objects)
            app.PutArray("a", new SFSArray().AddObject(new SFSObject().PutText("p", "default").PutText("u", "https://games.test/")));

        // Sent to the running client, so the offer has to appear without a new sign-in.
        Ada.OnServer.Send(SET_GAME_SETTINGS, settings);

        Assert.Equal("https://games.test/", Assert.Single(Ada.Presses("LOBBY.SEE_APPS").Links));
    }

    [Fact]
    public void The_store_s_offers_have_a_button_only_where_there_are_some()
    {
        // Pressing the button first proves that it exists under this name, which gives the later
        // check for its absence a meaning.
        Ada.InLobby().Presses("HotDeal").WaitsToRead("HIDDEN_CHEST.TITLE").Hits(Key.Escape);
        // Takes away the STORE_EXCLUSIVE offers and keeps the others, so the button must depend on
        // that place and not on an empty market.
        world.Server.Get<Shop>().Change(shop =>
            shop with { Market = [.. shop.Market.Where(offer => offer.Place != PRODUCT_PLACES.STORE_EXCLUSIVE)] });

        Assert.False(Ada.Restarts().InLobby().Waits(0.5).CanPress("HotDeal"));
    }

    [Fact]
    public void The_mark_of_priority_support_goes_when_its_time_is_over()
    {
        Ada.InLobby();
        // Given on the server while the lobby is open; the mark has to appear there by itself.
        world.Server.Get<Belongings>().Give(Ada.OnServer, [Product.Parse("1 hour PRIORITY_SUPPORT")]);
        Ada.WaitsToRead("LOBBY.FREE_ZONE");

        // One hour is 3600 seconds, passed in steps of 5 to keep it to 720 frames. The time spent
        // waiting for the mark comes on top, so the hour is surely over.
        world.Wait(3600, frame: 5);

        Assert.False(Ada.Reads("LOBBY.FREE_ZONE"));
    }

    /// <summary>
    /// The limit is inclusive: 100 chips pay the fee of 100, and with 99 the same button opens the
    /// store.
    /// </summary>
    [Theory]
    [InlineData(100, Menus.GameTable)]
    [InlineData(99, Menus.Store)]
    public void Quick_play_takes_the_fee_of_the_cheapest_table(long chips, Menus opens) =>
        Ada.InLobby().Has(chips: chips).Presses("BIDDING/Play").WaitsFor(opens, most: 2);

    /// <summary>
    /// Several buttons share a screen, such as the three that open Socilazing, and only the screen
    /// is checked, not the page it shows. The empty error list also catches a screen that opens but
    /// reports a failure on the way.
    /// </summary>
    [Theory]
    [InlineData("Store", Menus.Store)]
    [InlineData("Rewards", Menus.GroupedReward)]
    [InlineData("Missions", Menus.Missions)]
    [InlineData("Leaderboard", Menus.Leaderboard)]
    [InlineData("Friends", Menus.Socilazing)]
    [InlineData("Team", Menus.TeamMenu)]
    [InlineData("TeamChestButtonContainer", Menus.TeamEvents)]
    [InlineData("Chat", Menus.GlobalChat)]
    [InlineData("News", Menus.NewsFeed)]
    [InlineData("SpecialWheel", Menus.FortuneWheel)]
    [InlineData("Knockout/LOBBY.JOIN", Menus.KnockOutMap)]
    [InlineData("Settings", Menus.Settings)]
    [InlineData("MyProfile", Menus.MiniProfile)]
    [InlineData("WhoViewed", Menus.Socilazing)]
    [InlineData("RecentPlayed", Menus.Socilazing)]
    [InlineData("Buddies/Message", Menus.MiniProfile)]
    [InlineData("SOCIALIZING.BOT", Menus.MiniProfile)]
    [InlineData("TeamBattleButtonContainer", Menus.TeamEvents)]
    [InlineData("Showcase/ranking", Menus.Leaderboard)]
    public void A_button_leads_to_its_screen(string button, Menus opens) =>
        Assert.Empty(Ada.InLobby().Presses(button).WaitsFor(opens, most: 2).Errors);

    [Theory]
    [InlineData("InviteFriend")]
    [InlineData("Showcase/invite")]
    public void Friends_are_invited_only_where_they_can_come(string button)
    {
        // The reachable world shows that the button works there; the inherited one, without that
        // option, must lack it.
        using var open = new World(options: World.Reachable);
        open.Player.InLobby().Presses(button).WaitsToRead("INVITE_CODE.YOUR_CODE");

        Assert.False(Ada.InLobby().Waits(3).CanPress(button));
        // Rewards and news offer invitations of their own, so they are checked as well. The
        // rewards screen has to be left before the news button can be pressed.
        Assert.False(Ada.Presses("Rewards").Waits(0.5).CanPress("GROUPED_REWARD.INVITE"));
        Assert.False(Ada.EscapesToLobby().Presses("News").Waits(0.5).CanPress("Invite"));
    }

    [Fact]
    public void A_mini_game_that_the_server_has_switched_off_has_no_tile_and_another_takes_its_place()
    {
        using var open = new World(options: World.Reachable);
        var bora = open.Player.InLobby();

        // The two worlds give opposite pairs: AVIATOR without PLINKO here, PLINKO without AVIATOR
        // in the reachable world. Checking both shows that the place is filled again and not just
        // left empty.
        Assert.Equal((true, false), (Ada.InLobby().CanPress("MiniGames/AVIATOR"), Ada.CanPress("MiniGames/PLINKO")));
        Assert.Equal((false, true), (bora.CanPress("MiniGames/AVIATOR"), bora.CanPress("MiniGames/PLINKO")));
        // The tab with the mini games must leave the game out too, not only the short row in the
        // lobby.
        Assert.False(bora.Presses("LOBBY.MINI_GAMES").Waits(0.5).CanPress("AVIATOR"));
    }

    [Fact]
    public void Most_frames_of_a_resting_lobby_allocate_nothing()
    {
        List<long> allocated = [];
        // Listening starts after ten seconds, so what the opening of the lobby allocates is not
        // counted.
        Ada.InLobby().Waits(10).FrameEnded += (_, bytes) => allocated.Add(bytes);

        Ada.Waits(5);

        // Takes the median, so a few busy frames are allowed. Of 300 sorted values the one at
        // index 150 must be 0, which means that at least 151 frames allocated nothing. With no
        // frames at all, ElementAt throws.
        Assert.Equal(0, allocated.Order().ElementAt(allocated.Count / 2));
    }

    [Fact]
    public void The_caption_below_a_button_can_be_pressed_too()
    {
        // The label is searched by the text that the client shows for the key.
        var text = Ada.InLobby().Ask(() => Localization.GetText("LOBBY.TEAM"));
        var caption = Ada.All<Label>().First(label => label.Text == text);
        // Presses a point on the label instead of naming the button, since a press by name would
        // not show whether the caption itself reacts.
        Ada.Waits(0.2).PressesAt(caption.Rect.WorldCorners.Middle).WaitsFor(Menus.TeamMenu, most: 2);
    }

    [Fact]
    public void Every_table_game_has_a_tile_that_seats_the_player()
    {
        // A game has a group for each of its kinds of table, so Distinct keeps it from being
        // played twice.
        foreach (var game in TableGroup.All.Select(group => group.Game).Distinct())
        {
            var tab = game.Family() == MAIN_GAME_TYPES.OKEY ? "OKEY" : "BATAK";
            Ada.InLobby().Presses($"Tabs/LOBBY.{tab}").Presses($"Games/{game}/Play").WaitsFor(Menus.GameTable);
            Assert.Equal(game, Ada.TableGame!.GameMode);
            // Without leaving, the next round could not start from the lobby.
            Ada.AsksToLeave();
        }
    }

    [Fact]
    public void Every_mini_game_has_a_tile_that_opens_it_and_Escape_leads_back()
    {
        // NONE is a value of the enum but no game, so it has no tile.
        foreach (var game in Enum.GetValues<MiniGameTypes>().Where(game => game != MiniGameTypes.NONE))
        {
            Ada.InLobby().Presses("Tabs/LOBBY.MINI_GAMES").Presses($"Games/{game}").Waits(1);
            // Mini games open different screens, so the check is that the lobby is gone. The
            // message names the game, as a failure inside a loop would not tell.
            Assert.False(Ada.Sees(Menus.MainLobby), $"{game}");
            Ada.Hits(Key.Escape).WaitsFor(Menus.MainLobby);
        }
    }

    [Fact]
    public void Badges_follow_what_the_server_sends()
    {
        string[] buttons = ["Rewards", "WhoViewed", "Challenges", "Friends"];
        // Badges may already show something, so the test compares growth. ConvertAll reads the
        // numbers at once; a lazy Select would read them after the changes below and find no
        // difference.
        var (server, before) = (world.Server, Array.ConvertAll(buttons, Ada.InLobby().Waits(1).BadgeOf));

        server.Get<Tarvo.LocalServer.Economy.Rewards>().Add(Ada.OnServer, REWARD_CLAIM_TYPES.LEVEL_UP, [new(PRODUCT_TYPES.CHIP, 100)]);
        server.Get<Visitors>().Add(Ada.OnServer, server.Players.Computers.First());
        server.Get<FriendRequests>().Ask(server.Players.Computers.Last(), Ada.OnServer);
        Ada.IsChallengedByComputers(2).Waits(1);

        // In the order of the buttons: one reward, one visitor, two challenges. Friends grows by 2
        // although one request was made, so that badge counts more than the request.
        Assert.Equal([1, 1, 2, 2], buttons.Select((button, index) => Ada.BadgeOf(button) - before[index]));
    }

    [Fact]
    public void A_hand_that_slips_on_a_button_still_presses_it()
    {
        var button = Ada.InLobby().PlaceOf("BIDDING/Play");
        // The pointer is released 30 to the right of where it went down, and this must still count
        // as a press and not as a swipe.
        Ada.Drags(button, button + new Vector2(30, 0)).WaitsFor(Menus.GameTable);
    }

    [Fact]
    public void A_swipe_changes_the_tab_and_the_lobby_comes_back_on_it()
    {
        // A movement of 40 is too short for a swipe and must leave the tab as it is. The one of
        // 400 further down changes it.
        Ada.InLobby().Drags(new Vector2(900, 350), new Vector2(860, 350));
        Assert.False(Ada.CanPress("PAIRED/Play"));

        Ada.Drags(new Vector2(900, 350), new Vector2(500, 350)).Presses("PAIRED/Play").WaitsFor(Menus.GameTable).AsksToLeave();

        // There is no second swipe: the tile can be pressed only if the lobby remembered its tab
        // during the game.
        Assert.True(Ada.WaitsFor(Menus.MainLobby).Waits(0.5).CanPress("PAIRED/Play"));
    }

    [Fact]
    public void A_visit_asks_three_times_how_many_are_online()
    {
        List<double> questions = [];
        // The listener is added before the lobby opens, or the first question would be missed.
        Ada.Do(() => new Echo<GetOnlinePeopleRequest>(ServerZoneCmds.GET_ONLINE_PEOPLE)
            .AddListener(_ => questions.Add(world.Server.Clock.Now))).InLobby();

        world.Wait(70, frame: 0.25);

        // Times count from the first question and are rounded to 5 seconds to absorb the frame
        // length: 15.25 / 5 = 3.05 becomes 3, so 15. The 70 seconds leave room for a fourth
        // question, which must not come.
        Assert.Equal([0, 15, 30], questions.Select(time => Math.Round((time - questions[0]) / 5) * 5));
    }

    [Fact]
    public void Who_stays_in_the_lobby_reads_how_many_are_online_now()
    {
        using var world = new World(players: 2);
        var (ada, bora) = (world.Players[0].InLobby(), world.Players[1]);
        // After 60 seconds the three questions of a visit are over, so the new number has to reach
        // Ada in another way when Bora comes in.
        world.Wait(60, frame: 0.25);
        bora.InLobby();

        ada.WaitsToRead($"{world.Server.Players.Online.Count()} {ada.Ask(() => Localization.GetText("PLAYER_LIST_ONLINE"))}");
    }

    [Fact]
    public void Who_is_alone_on_a_friends_server_reads_of_one_player()
    {
        using var world = new World(options: World.Reachable);

        // The text itself is expected instead of its key, because the singular form is the point.
        world.Player.InLobby().WaitsToRead("1 player online");
    }

    [Fact]
    public void The_showcase_turns_to_its_next_banner_and_round_again()
    {
        string[] banners = ["ranking", "store"];
        var strip = Ada.InLobby().Waits(2).OnKnockoutMap().Presses("Close").The<ScrollPaging>();

        // The first banner is appended again, so the third look proves that the strip goes round.
        foreach (var banner in banners.Append(banners[0]))
        {
            // A round lasts 6 + 6.75 = 12.75 seconds, so the looks fall at 6, 18.75 and 31.5
            // seconds after the start, away from the moments when the strip turns.
            world.Wait(6, frame: 0.25);
            Assert.Equal(banner, strip.Content!.Object.Children[strip.CurrentPageIndex].Children[0].Name);
            world.Wait(6.75, frame: 0.25);
        }
    }

    [Fact]
    public void A_window_that_rests_over_the_lobby_needs_no_frames()
    {
        // On a Sunday the lobby behind it counts the last seconds of the knockout.
        using var tuesday = new World(start: new(2030, 1, 1, 12, 0, 0, TimeSpan.Zero));
        var frames = 0;
        // Counting starts when the window has been open for 15 seconds, so frames of its opening
        // do not matter. After that even a single drawn frame fails the test.
        tuesday.Player.InSettings().Waits(15).Engine.Frame.Draw += () => frames++;
        tuesday.Wait(15);
        Assert.Equal(0, frames);
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(45, false)]
    public void A_buddy_who_has_opened_a_table_is_joined_before_its_game_and_watched_in_it(double late, bool plays)
    {
        Ada.InLobby().BefriendsComputers(6);
        // Waits 46 or 91 seconds. After the first the buddy's table is still before its game and
        // Ada gets a seat; after the second the game is running and she can only watch.
        world.Wait(46 + late, frame: 0.5);

        Ada.Presses("Buddies/Join").WaitsFor(Menus.GameTable);

        world.Until(() => Ada.TableState == GameHUD.GAME_STATES.IN_GAME, most: 11);
        // Both cases see a game in progress, so only the list of players on the server tells a
        // player from a spectator.
        Assert.Equal(plays, world.Server.Get<GameTables>().Of(Ada.OnServer)!.Players.Contains(Ada.OnServer));
    }

    [Fact]
    public void The_open_lobby_follows_a_friend_who_writes_leaves_and_is_none_any_more()
    {
        using var world = new World(players: 2);
        var (ada, bora) = (world.Players[0].InLobby(), world.Players[1].InLobby());
        // The badge is read before the friendship and the letter, as the value to which it must
        // return.
        var (friend, name, news) = (bora.OnServer, bora.Name, ada.BadgeOf("Friends"));
        ada.Befriends(friend).WaitsToRead("LOBBY.IN_LOBBY");
        world.Server.Get<Letters>().Send(friend, ada.OnServer, "hi");

        bora.Do(bora.Engine.Quit);
        world.Until(() => !ada.Reads("LOBBY.IN_LOBBY"));
        // A friend who has gone offline keeps the row, and the unread letter still counts.
        Assert.True(ada.Reads(name) && ada.BadgeOf("Friends") > news);

        world.Server.Get<Buddies>().Remove(ada.OnServer, friend);
        world.Until(() => !ada.Reads(name));
        // With the friendship the letter's share of the badge goes too, although the letter was
        // never opened.
        Assert.Equal(news, ada.BadgeOf("Friends"));
    }

    [Fact]
    public void Friends_keep_their_places_in_the_lobby_while_only_their_chips_change()
    {
        Ada.InLobby().BefriendsComputers(40);
        // Takes twelve texts from the first row of a computer player on, enough to notice rows
        // that change places.
        List<string> Rows() => [.. Ada.Texts.SkipWhile(text => text != "TarvoBot").Take(12)];
        var rows = Rows();

        Ada.Computer(30).Earn(1);

        Ada.Waits(0.2);
        Assert.Equal(rows, Rows());
    }

    [Fact]
    public void The_chips_of_a_friend_who_is_here_are_collected_in_the_lobby()
    {
        Ada.InLobby().BefriendsComputers(1);
        var chips = Ada.Wealth.Chips;

        // The gift comes from the friend's side, on the server, while the lobby is already open.
        world.Server.Get<ChipGifts>().CollectAndSend(Ada.Computer(0), Ada.OnServer);

        Assert.Equal(chips + 500, Ada.Presses("Buddies/CollectChips").SitsThroughClaim().Wealth.Chips);
    }

    [Fact]
    public void A_friend_who_can_get_no_chips_yet_can_be_written_to()
    {
        // With this number changed, a friend who has not played yet cannot be sent chips.
        using var strict = EconomyWorld.With("""{ "ChipGifts": { "gamesFirst": 1 } }""");
        var ada = strict.Player.InLobby();
        ada.Befriends(ada.MeetsAbsentee("Nazlı"));

        // One message button for each buddy, so the absent friend has one as well.
        Assert.Equal(ada.Ask(() => GameManager.Account!.Buddies.Count), ada.All<Button>().Count(button => button.Object.Name == "Message"));
    }

    [Fact]
    public void A_player_who_declines_a_lesson_goes_to_the_table_and_is_not_asked_again()
    {
        using var taught = new World();
        // Has to come before the lobby is entered and the game is chosen, since that press raises
        // the question.
        taught.OffersTutorials(TUTORIAL_TYPES.BIDDING);

        var ada = taught.Player.InLobby().Presses("BIDDING/Play").Presses("TUTORIAL.ONBOARDING.SKIP").WaitsFor(Menus.GameTable);

        // The same button now has to reach the table without another answer; a repeated question
        // would use up the three seconds.
        ada.AsksToLeave().WaitsFor(Menus.MainLobby).Presses("BIDDING/Play").WaitsFor(Menus.GameTable, most: 3);
    }

    [Fact]
    public void The_network_button_follows_the_link_from_linking_to_inviting()
    {
        using var linked = PlatformSteps.WorldWithTestNetwork();
        var ada = linked.Player.InLobby().WaitsToRead("LOBBY.LINK_ACCOUNT").LinksFacebook();

        // Windows left open by the linking would cover the button, so they are closed first.
        ada.ClosesAll().Presses("LOBBY.INVITE_FRIENDS").WaitsToRead("TEST_NETWORK.SEND");
    }

    [Fact]
    public void After_a_restart_the_player_is_back_in_the_unfinished_game()
    {
        var table = Ada.JoinsTable(GAME_TYPES.SOLO).OnServer.Room;
        // Cuts the connection without leaving the table, so the server still has the player in the
        // game.
        world.Network.Links[0].Drop();

        Ada.Restarts().WaitsFor(Menus.GameTable).WaitsForGame();

        // The same object is required: a new table of the same game would not do.
        Assert.Same(table, Ada.OnServer.Room);
    }
}
