using Tarvo.Engine.UI;
using Tarvo.Game.Shell;
using Tarvo.Game.Shell.Widgets;
using Tarvo.Game.Social;
using Tarvo.Game.Social.Pages;
using Tarvo.Game.Social.Profiles;
using Tarvo.Game.Social.Screens;
using Tarvo.Game.Social.Statistics;
using Tarvo.Game.Teams;
using Tarvo.LocalServer;
using Tarvo.LocalServer.Accounts;
using Tarvo.LocalServer.Economy;
using Tarvo.LocalServer.Social;
using Tarvo.Rules;
using static Tarvo.Game.Social.Screens.MiniProfile;

namespace Tarvo.Tests.Game.Social;

public sealed class ProfileTests
{
    [Fact]
    public void A_viewer_who_returns_from_far_down_the_list_comes_to_its_top_with_all_views()
    {
        using var world = new World();
        var ada = world.Player.InLobby().IsVisitedByComputers(1).Waits(60).IsVisitedByComputers(40).Presses("WhoViewed").Waits(60);

        ada.IsVisitedByComputers(1).WaitsToRead("SOCIALIZING.VIEW_COUNT", 3).Waits(60);
        ada.IsVisitedByComputers(1).WaitsToRead("SOCIALIZING.VIEW_COUNT", 4);
    }

    [Fact]
    public void Whoever_blocks_somebody_and_closes_the_window_has_blocked_them_until_the_profile_s_button_unblocks_them()
    {
        using var world = new World();
        var ada = world.Player.InLobby();
        ada.LooksAt(ada.Computer(0), TABS.REPORT).Presses("BlockSwitch").Restarts().InLobby();
        Assert.True(world.Server.Get<Blocks>().IsBlocked(ada.OnServer, ada.Computer(0)));

        ada.LooksAt(ada.Computer(0)).Presses("MINI_PROFILE.UNBLOCK").WaitsToRead("MINI_PROFILE.ADD_BUDDY");
        Assert.False(world.Server.Get<Blocks>().IsBlocked(ada.OnServer, ada.Computer(0)));
    }

    [Fact]
    public void Whoever_blocks_somebody_and_goes_on_to_the_next_profile_has_blocked_the_first()
    {
        using var world = new World();
        var ada = world.Player.InLobby();
        ada.LooksAt(ada.Computer(0), TABS.REPORT).Presses("BlockSwitch").LooksAt(ada.Computer(1), TABS.REPORT).Presses("Close").Waits(0.5);
        Assert.Equal([true, false], new[] { 0, 1 }.Select(index => world.Server.Get<Blocks>().IsBlocked(ada.OnServer, ada.Computer(index))));
    }

    [Fact]
    public void Whoever_goes_on_to_the_next_profile_from_a_report_reports_that_player()
    {
        using var world = new World();
        var ada = world.Player.InLobby();
        foreach (var index in (int[])[0, 1])
            ada.LooksAt(ada.Computer(index), TABS.REPORT).Presses("BlockSwitch").Presses("MINI_PROFILE.REPORT.BTN");

        ada.Presses("REPORT_USER.Cheating").Presses("REPORT_USER.SEND").Waits(0.5);

        Assert.Equal((BLOCK_STATUS.BLOCK, BLOCK_STATUS.REPORT), (StatusOf(ada, ada.Computer(0)), StatusOf(ada, ada.Computer(1))));
    }

    [Fact]
    public void Whoever_is_asked_about_one_friend_and_goes_on_to_the_next_removes_the_first()
    {
        using var world = new World();
        var ada = world.Player.InLobby().BefriendsComputers(2);
        ada.LooksAt(ada.Computer(0)).Presses("MINI_PROFILE.REMOVE_BUDDY").LooksAt(ada.Computer(1)).Presses("InfoBox/Ok").Waits(0.5);
        Assert.Equal([false, true], new[] { 0, 1 }.Select(index => ada.Ask(() => BuddyVariableUtils.IsBuddy(ada.Computer(index).Id))));
    }

    [Theory]
    [InlineData(null)]
    [InlineData(Menus.NewsFeed)] // closes when something opens over it
    public void Whoever_answers_a_second_friend_comes_back_to_the_chat_with_the_first(Menus? between)
    {
        using var world = new World();
        var ada = world.Player.InLobby();
        foreach (var friend in new[] { 0, 1, 0 }) ada.LooksAt(ada.Computer(friend), TABS.MESSAGE); // each lies on the way back once
        if (between is { } menu) ada.Opens(menu).Waits(0.5);
        ada.LooksAt(ada.Computer(1), TABS.MESSAGE).Hits(Key.Escape).Waits(0.5);
        Assert.Equal((ada.Computer(0).Id, TABS.MESSAGE), (ada.The<MiniProfile>().DbId, ada.The<MiniProfile>().CurrentTab));

        ada.Hits(Key.Escape).Waits(0.5);
        Assert.False(ada.Sees(Menus.MiniProfile));
    }

    [Fact]
    public void Whoever_comes_back_to_a_profile_sees_it_as_it_is_now()
    {
        using var world = new World();
        var ada = world.Player.InLobby();
        ada.LooksAt(ada.Computer(0)).LooksAt(ada.Computer(1));
        ada.Computer(0).Earn(chips: 123_456_789);

        ada.Hits(Key.Escape).Waits(1);

        Assert.True(ada.Reads(ada.Amount(ada.Computer(0).Profile.Chips)));
    }

    [Fact]
    public void A_new_photo_shows_at_once_in_a_list_that_came_before_it()
    {
        using var world = new World();
        var ada = world.Player.InLobby().Opens(Menus.Leaderboard, LEADERBOARD_TYPES.RICHY).WaitsToRead("LEADERBOARD.ABOUT.RICHY").Waits(1);

        ada.Do(new SetAvatarRequest(3).Send).Waits(0.5);
        Assert.Equal(["RESOURCE_Avatars/a3", "RESOURCE_Avatars/a3"], OwnPhotos());

        ada.Scrolls("Ranking", -30).Waits(0.5).Scrolls("Ranking", 30).Waits(0.5); // the rows are filled anew
        Assert.Equal(["RESOURCE_Avatars/a3", "RESOURCE_Avatars/a3"], OwnPhotos());

        IEnumerable<string> OwnPhotos() => ada.All<Photo>().Where(photo => photo.DbId == ada.OnServer.Id).Select(photo => photo.AssetUrl);
    }

    [Fact]
    public void A_friend_s_new_photo_and_badge_also_show_beside_earlier_letters()
    {
        using var world = new World(players: 2);
        var (ada, bob) = (world.Players[0].InLobby(), world.Players[1].InLobby());
        world.Server.Get<Letters>().Send(bob.OnServer, ada.Befriends(bob).OnServer, "Selam!");
        ada.LooksAt(bob.OnServer, TABS.MESSAGE).WaitsToRead("Selam!");

        bob.Do(() => new SetAvatarRequest(5).Send()).Has(level: 7);

        var photo = Assert.Single(ada.The<BuddyMessagingTab>().Object.AllInChildren<Photo>());
        Assert.Equal(("RESOURCE_Avatars/a5", "RESOURCE_Badges/1"), (photo.AssetUrl, photo.Badge.AssetUrl));
    }

    [Fact]
    public void A_friend_request_shows_the_name_and_photo_that_its_sender_has_now()
    {
        using var world = new World(players: 2);
        var (ada, bob) = (world.Players[0].InLobby(), world.Players[1].InLobby());
        world.Server.Get<FriendRequests>().Ask(bob.OnServer, ada.OnServer);
        ada.Presses("Friends").WaitsToRead(bob.Name);

        bob.Do(new SetAvatarRequest(5).Send).Waits(0.5);

        Assert.Equal("RESOURCE_Avatars/a5", ada.All<Photo>().Single(photo => photo.DbId == bob.OnServer.Id).AssetUrl);

        bob.Hears($"name {bob.OnServer.Id} Bora");
        Assert.True(ada.Waits(0.5).Reads("Bora"));
    }

    [Fact]
    public void A_stranger_s_new_photo_also_shows_beside_earlier_words()
    {
        using var world = new World(players: 2);
        var (ada, bob) = (world.Players[0].InLobby(), world.Players[1].InLobby());
        world.Server.Get<GlobalChat>().Say(bob.OnServer, "Selam!");

        bob.Do(new SetAvatarRequest(5).Send).Waits(0.5);

        ada.Presses("Chat").WaitsToRead("Selam!");
        Assert.Equal("RESOURCE_Avatars/a5", ada.All<Photo>().Single(photo => photo.DbId == bob.OnServer.Id).AssetUrl);
    }

    [Fact]
    public void The_own_card_wears_a_chosen_photo_before_the_server_has_answered()
    {
        using var world = new World();
        var ada = world.Player.InLobby().Presses("MyProfile").Presses("MINI_PROFILE.AVATAR").Waits(0.5);
        world.Network.Delay = 1;

        ada.Presses("Avatar3").Presses("MINI_PROFILE.INFO").Waits(0.2);

        Assert.Equal("RESOURCE_Avatars/a3", ada.The<ProfileInfoHelper>().Object.AllInChildren<Photo>().Single().AssetUrl);
    }

    [Fact]
    public void The_last_of_two_quick_choices_holds_on_the_server_and_on_the_screen()
    {
        using var world = new World();
        var ada = world.Player.InLobby().Presses("MyProfile").Presses("MINI_PROFILE.AVATAR").Presses("Avatar2")
            .Presses("MINI_PROFILE.INFO").Waits(1);
        world.Network.Delay = 1;
        ada.Presses("MINI_PROFILE.AVATAR").Presses("Avatar3").Presses("MINI_PROFILE.INFO")
            .Presses("MINI_PROFILE.AVATAR").Presses("Avatar2").Presses("MINI_PROFILE.INFO").Waits(4);
        Assert.EndsWith("a2", ada.OnServer.Profile.Photo);

        ada.LooksAt(ada.Computer(0), TABS.REPORT).Presses("BlockSwitch").Presses("MINI_PROFILE.INFO").Waits(0.5)
            .Presses("MINI_PROFILE.UNBLOCK").Presses("MINI_PROFILE.REPORT");
        for (var i = 0; i < 30; i++) Assert.False(ada.Waits(0.1).IsOn("BlockSwitch"));
        Assert.False(world.Server.Get<Blocks>().IsBlocked(ada.OnServer, ada.Computer(0)));
    }

    [Fact]
    public void An_open_profile_follows_its_player_into_another_team_and_is_no_second_visit()
    {
        using var world = new World(players: 2);
        var (ada, bob) = (world.Players[0].InLobby(), world.Players[1].InLobby());
        ada.LooksAt(bob.OnServer).WaitsToRead("MINI_PROFILE.NO_TEAM");

        bob.JoinsAnyTeam();

        ada.WaitsToRead(bob.Team!.Name);
        Assert.Equal(1, bob.Ask(() => GameManager.Notifications!.Whoview.NotSeenCount));
    }

    [Fact]
    public void Writing_to_a_friend_is_no_visit_and_a_look_at_the_profile_is_one()
    {
        using var world = new World(players: 2);
        var (ada, bob) = (world.Players[0].InLobby(), world.Players[1].InLobby());
        ada.Befriends(bob).LooksAt(bob.OnServer, TABS.MESSAGE).Writes("Selam!").Waits(0.5);
        Assert.Equal(0, Visits());

        ada.Presses("MINI_PROFILE.INFO").WaitsToRead("MINI_PROFILE.NO_TEAM");
        Assert.Equal(1, Visits());

        int Visits() => bob.Ask(() => GameManager.Notifications!.Whoview.NotSeenCount);
    }

    [Theory]
    [InlineData(TABS.INFO, 0, 1)]
    [InlineData(TABS.MESSAGE, 0, 0)] // to chat is no visit
    [InlineData(TABS.INFO, 4, 0)] // after the free days only buying the list would clear the number
    public void A_visit_is_counted_when_the_player_may_see_who_it_was(TABS tab, int daysLater, int expected)
    {
        using var world = new World(players: 2);
        var (ada, bob) = (world.Players[0].InLobby(), world.Players[1].InLobby());
        if (daysLater > 0) bob.ReturnsAfter(daysLater);
        ada.Befriends(bob).LooksAt(bob.OnServer, tab).WaitsToRead(bob.Name);

        Assert.Equal(expected, UnseenVisits());
        bob.Restarts().InLobby();
        Assert.Equal(expected, UnseenVisits());

        int UnseenVisits() => bob.Waits(1).Ask(() => GameManager.Notifications!.Whoview.NotSeenCount);
    }

    [Fact]
    public void A_profile_says_whether_the_computer_plays_and_shows_no_sign_that_nobody_has_chosen()
    {
        using var world = new World();
        var ada = world.Player.InLobby();

        Assert.Equal((true, true), Shown(ada.Computer(0)));
        Assert.Equal((false, false), Shown(ada.OnServer));

        (bool IsComputer, bool HasSign) Shown(Player player) =>
            (ada.LooksAt(player).Reads("MINI_PROFILE.COMPUTER"), ada.Reads("MINI_PROFILE.HOROSCOPE"));
    }

    [Theory]
    [InlineData(true, 2)]
    [InlineData(false, 50)]
    public void Where_others_can_come_only_people_are_counted_as_online(bool isReachable, int expected)
    {
        using var world = new World(players: 2, options: new() { IsReachable = isReachable });
        world.Players[1].InLobby();

        world.Players[0].InLobby().WaitsToRead($"{expected} players online");
    }

    [Theory]
    [InlineData("Crest")]
    [InlineData("MINI_PROFILE.SHOW_TEAM")]
    public void A_player_s_team_opens_from_the_profile(string name)
    {
        using var world = new World();
        world.Player.InLobby().LooksAt(world.Player.Computer(0)).Presses(name).WaitsFor(Menus.TeamView);
    }

    [Fact]
    public void A_chosen_avatar_is_worn_also_when_the_window_is_closed_over_the_avatars()
    {
        using var world = new World();
        var ada = world.Player.InLobby();
        var photo = ada.OnServer.Profile.Photo;

        ada.LooksAt(ada.OnServer, TABS.AVATAR).Waits(0.5).Presses(ada.All<AvatarListItem>().ElementAt(1)).Restarts().InLobby();

        Assert.NotEqual(photo, ada.OnServer.Profile.Photo);
    }

    [Fact]
    public void A_chosen_avatar_and_a_mute_hold_when_the_player_is_sent_out_under_the_open_profile()
    {
        using var world = new World();
        var ada = world.Player.InLobby();
        var photo = ada.OnServer.Profile.Photo;

        ada.LooksAt(ada.OnServer, TABS.AVATAR).Waits(0.5).Presses(ada.All<AvatarListItem>().ElementAt(1)).IsSentOut();
        ada.LooksAt(ada.Computer(0), TABS.REPORT).Presses("MuteSwitch").IsSentOut();

        Assert.NotEqual(photo, ada.OnServer.Profile.Photo);
        Assert.Equal(BLOCK_STATUS.MUTE, StatusOf(ada, ada.Computer(0)));
    }

    [Fact]
    public void A_refused_request_leaves_both_free_to_ask_again()
    {
        using var world = new World(players: 2);
        var (ada, bob) = (world.Players[0].InLobby(), world.Players[1].InLobby());
        bob.LooksAt(ada.OnServer);
        ada.LooksAt(bob.OnServer).Presses("MINI_PROFILE.ADD_BUDDY").WaitsToRead("MINI_PROFILE.REQUEST_SENT");

        bob.Presses("SOCIALIZING.REJECT").Waits(0.5);

        Assert.True(ada.CanPress("MINI_PROFILE.ADD_BUDDY"));
        bob.Presses("MINI_PROFILE.ADD_BUDDY");
        ada.Presses("MINI_PROFILE.ACCEPT").Waits(0.5);
        Assert.Contains(bob.OnServer, world.Server.Get<Buddies>().Of(ada.OnServer));
    }

    [Fact]
    public void Whoever_asks_for_the_friendship_of_an_account_that_was_just_deleted_reads_that_it_is_gone()
    {
        using var world = new World();
        var ada = world.Player.InLobby();
        var bob = ada.MeetsAbsentee("Bob");
        ada.LooksAt(bob);
        world.Server.Get<Deletion>().Delete(bob);

        ada.Presses("MINI_PROFILE.ADD_BUDDY").Waits(0.5);

        Assert.True(ada.Reads("MINI_PROFILE.NOT_EXIST_ERROR"));
    }

    [Fact]
    public void The_late_word_that_an_account_is_gone_is_not_taken_for_the_next_profile()
    {
        using var world = new World();
        var ada = world.Player.InLobby();
        var (bob, cem) = (ada.MeetsAbsentee("Bob"), ada.MeetsAbsentee("Cem"));
        world.Server.Get<Deletion>().Delete(bob);
        world.Network.Delay = 1;

        ada.LooksAt(bob).Waits(0.5).LooksAt(cem).Waits(1.2);

        Assert.False(ada.Reads("MINI_PROFILE.NOT_EXIST_ERROR"));
    }

    [Fact]
    public void A_guest_is_found_by_the_number_in_the_name()
    {
        using var world = new World(players: 2);
        var (ada, bob) = (world.Players[0].InLobby(), world.Players[1].InLobby());

        ada.Presses("Friends").Presses("SEARCH_PROFILE.HINT").Types(bob.Name.Split(' ')[1]).Hits(Key.Enter).WaitsFor(Menus.MiniProfile)
            .WaitsToRead(bob.Name).WaitsToRead("MINI_PROFILE.ADD_BUDDY");
        Assert.Null(ada.Waits(13).Ask(() => InGameNotification.Instance.Current));
    }

    [Fact]
    public void Two_players_find_each_other_become_buddies_write_give_chips_and_compare()
    {
        using var world = new World(players: 2);
        var (ada, bob) = (world.Players[0].InLobby(), world.Players[1].InLobby());
        var number = bob.Presses("MyProfile").Presses("CopyId").Presses("Close").Engine.Clipboard.Text;
        bob.Presses("Friends");
        ada.Presses("Friends").Presses("SEARCH_PROFILE.HINT").Types(number).Hits(Key.Enter).Presses("MINI_PROFILE.ADD_BUDDY");
        bob.Presses("SOCIALIZING.ACCEPT");

        ada.Presses("MINI_PROFILE.WRITE").Writes("merhaba");
        Assert.Equal(2, bob.All<BuddyListItem>().Single(row => row.DbId == ada.OnServer.Id).BadgeCount);
        bob.Presses("SOCIALIZING.SEND_TO_ALL").Presses("BuddyList/Message").WaitsToRead("merhaba").Writes("selam");
        Assert.Single(ada.Texts, "selam");
        Assert.Single(bob.Texts, "selam");

        var chips = ada.OnServer.Profile.Chips;
        ada.Presses("MiniProfile/CollectChips").SitsThroughClaim();
        Assert.Equal(chips + 500, ada.OnServer.Profile.Chips);

        ada.Presses("MINI_PROFILE.INFO").Presses("STATISTICS.TITLE").WaitsToRead("STATISTICS.WIN_RATE");
        var marks = ada.All<StatisticItem>().ToDictionary(item => item.Field, item => item.Comparison);
        Assert.Equal(StatisticItem.COMPARE_STATUS.BIGGER, marks[StatisticItem.FIELDS.BIGGEST_AMOUNT]);
        Assert.Equal(StatisticItem.COMPARE_STATUS.EQUALS, marks[StatisticItem.FIELDS.GAMES_PLAYED]);
        Assert.Equal(StatisticItem.COMPARE_STATUS.NONE, marks[StatisticItem.FIELDS.TEAM]);
        Assert.False(ada.Reads($"GAME_TYPE_{GAME_TYPES.SOLO:D}"), "who has never played has no favourite game");

        ada.Presses("MINI_PROFILE.REMOVE_BUDDY").Presses("Ok");
        bob.WaitsToRead("MINI_PROFILE.MESSAGE_TAB.BUDDIES_ONLY");
        Assert.False(bob.Reads("merhaba") || bob.CanPress("CHAT.WRITE"));
        Assert.True(ada.CanPress("MINI_PROFILE.ADD_BUDDY"));
    }

    [Theory]
    [InlineData(BLOCK_STATUS.MUTE, "MuteSwitch")]
    [InlineData(BLOCK_STATUS.BLOCK, "BlockSwitch")]
    [InlineData(BLOCK_STATUS.MUTE, "BlockSwitch", "BlockSwitch")]
    [InlineData(BLOCK_STATUS.UNBLOCK, "BlockSwitch", "MuteSwitch")]
    public void The_switches_count_when_their_tab_is_left(BLOCK_STATUS expected, params string[] switches)
    {
        using var world = new World();
        var ada = world.Player.InLobby().BefriendsComputers(1);
        ada.LooksAt(ada.Computer(0), TABS.REPORT);
        foreach (var name in switches) ada.Presses(name);
        Assert.Equal(BLOCK_STATUS.UNBLOCK, StatusOf(ada, ada.Computer(0)));

        ada.Presses("MINI_PROFILE.MESSAGE").Waits(0.3);
        Assert.Equal(expected, StatusOf(ada, ada.Computer(0)));
        Assert.Equal(expected == BLOCK_STATUS.UNBLOCK, ada.CanPress("CHAT.WRITE"));
        Assert.Equal(expected == BLOCK_STATUS.BLOCK, world.Server.Get<Blocks>().IsBlocked(ada.OnServer, ada.Computer(0)));
    }

    [Fact]
    public void A_report_needs_a_reason_and_then_closes_the_profile()
    {
        List<string> log = [];
        using var world = new World(options: new() { Log = log.Add });
        var ada = world.Player.InLobby();
        ada.LooksAt(ada.Computer(0), TABS.REPORT).Presses("BlockSwitch").Presses("MINI_PROFILE.REPORT.BTN");
        ada.Presses("REPORT_USER.SEND").Presses("REPORT_USER.Others").Presses("REPORT_USER.SEND");
        Assert.True(ada.Sees(Menus.ReportUser));

        ada.Presses("REPORT_USER.UnsuitableChat").Presses("REPORT_USER.COMMENT").Types("Shouts");
        ada.Presses("REPORT_USER.SEND").WaitsForToast("REPORT_SUCCESS", "Elif").Waits(0.2);
        Assert.False(ada.Sees(Menus.ReportUser) || ada.Sees(Menus.MiniProfile));
        Assert.Contains(log, line => line.EndsWith("for UnsuitableChat, Others: Shouts", StringComparison.Ordinal));
        Assert.Equal(BLOCK_STATUS.REPORT, StatusOf(ada, ada.Computer(0)));
    }

    [Fact]
    public void Thanks_for_a_report_about_a_deleted_player_name_the_number()
    {
        using var world = Scene.Named("MiniProfile-deleted").Open(new());
        var gone = world.Player.The<MiniProfile>().DbId;
        world.Player.Presses("MINI_PROFILE.REPORT").Presses("BlockSwitch").Presses("MINI_PROFILE.REPORT.BTN");
        world.Player.Presses("REPORT_USER.Cheating").Presses("REPORT_USER.SEND").WaitsForToast("REPORT_SUCCESS", UserUtils.TarvoId(gone));
    }

    [Theory]
    [InlineData(TABS.INFO)]
    [InlineData(TABS.MESSAGE)]
    public void A_late_answer_about_one_player_is_not_shown_for_the_next(TABS tab)
    {
        using var world = new World();
        var ada = world.Player.InLobby().BefriendsComputers(2);
        world.Server.Get<Letters>().Send(ada.Computer(0), ada.OnServer, "secret");
        world.Network.Delay = 1;
        ada.LooksAt(ada.Computer(0), tab).Presses("Close").LooksAt(ada.Computer(1), tab);
        var profile = ada.The<MiniProfile>();
        for (var i = 0; i < 30; i++)
        {
            Assert.NotEqual(ada.Computer(0).Id, profile.CurrentProfile?.DbId);
            Assert.False(ada.Waits(0.1).Reads("secret"));
        }
        Assert.Contains(profile.Object.AllInChildren<Label>(), label => label.Text == "Deniz");
    }

    [Fact]
    public void Adding_a_buddy_with_requests_switched_off_switches_them_on_first()
    {
        using var world = new World();
        var ada = world.Player.InLobby().Do(() => UserAppSettings.SetAppSettings(USER_APP_SETTINGS.showFriendRequests, false, true));
        ada.LooksAt(ada.Computer(0)).Presses("MINI_PROFILE.ADD_BUDDY").Presses("Ok").WaitsToRead("MINI_PROFILE.REQUEST_SENT").Waits(0.2);
        Assert.True(world.Server.Get<FriendRequests>().HasAsked(ada.OnServer, ada.Computer(0)));
    }

    [Fact]
    public void An_avatar_is_saved_when_its_page_is_left_and_a_rented_one_at_once_until_its_rent_ends()
    {
        using var world = new World();
        var ada = world.Player.InLobby().Presses("MyProfile").Presses("MINI_PROFILE.AVATAR").Presses("Avatar3").Waits(0.2);
        var profile = ada.OnServer.Profile;
        Assert.EndsWith("Default", profile.Photo);
        ada.Presses("MINI_PROFILE.AVATARS.FLAG").Waits(0.2);
        Assert.EndsWith("/a3", profile.Photo);

        ada.Presses("MINI_PROFILE.AVATARS.FACE").Scrolls("Avatars", 20).Presses("Avatar30").Presses("Duration0").Waits(0.3);
        Assert.Equal(("RESOURCE_Avatars/a30", 470), (profile.Photo, profile.Money));
        Assert.Contains("7d 0h", ada.Texts);

        ada.Presses("Close").Presses("MyProfile").Presses("MINI_PROFILE.AVATAR").Presses("MINI_PROFILE.AVATARS.RECENTLY");
        Assert.Equal([3, 30, 100], ada.All<AvatarListItem>().Select(cell => cell.Avatar!.Id).Order());
        Assert.Equal(30, ada.All<AvatarListItem>().Single(cell => cell.IsSelected).Avatar!.Id);

        Assert.EndsWith("/a30", ada.ReturnsAfter(days: 6).OnServer.Profile.Photo);
        Assert.EndsWith("/a3", ada.ReturnsAfter(days: 2).OnServer.Profile.Photo);
    }

    [Fact]
    public void A_rented_avatar_is_worn_also_by_who_did_not_wait_for_the_answer()
    {
        using var world = new World();
        var ada = world.Player.InLobby().LooksAt(world.Player.OnServer, TABS.AVATAR).Scrolls("Avatars", 20).Presses("Avatar30");
        ada.PlaceOf("Duration0");
        world.Network.Delay = 1;

        ada.Presses("Duration0").Waits(0.2).Hits(Key.Escape).Waits(0.2).Hits(Key.Escape).Waits(3);

        Assert.EndsWith("/a30", ada.Ask(() => GameManager.Account!.ProfilePhoto));
    }

    [Fact]
    public void An_avatar_that_is_chosen_while_another_is_being_rented_stays_on()
    {
        using var world = new World();
        var ada = world.Player.InLobby().LooksAt(world.Player.OnServer, TABS.AVATAR).Scrolls("Avatars", 20).Presses("Avatar30");
        ada.PlaceOf("Duration0");
        world.Network.Delay = 1;

        ada.Presses("Duration0").Hits(Key.Escape).Scrolls("Avatars", -20).Presses("Avatar3").Waits(5);

        Assert.EndsWith("/a3", ada.OnServer.Profile.Photo);
        Assert.True(ada.All<AvatarListItem>().Single(cell => cell.Avatar!.Id == 3).IsSelected);
    }

    [Fact]
    public void A_rent_also_ends_for_a_player_who_never_leaves()
    {
        using var world = new World();
        var ada = world.Player.InLobby();
        world.Server.Get<Belongings>().Give(ada.OnServer, Product.Parse("1 hour AVATAR 30"));
        ada.Do(new SetAvatarRequest(3).Send).Do(new SetAvatarRequest(30).Send).Waits(0.2).LooksAt(ada.OnServer, TABS.AVATAR);

        Assert.EndsWith("/a30", ada.Idles(TimeSpan.FromMinutes(58)).OnServer.Profile.Photo);
        Assert.EndsWith("/a3", ada.Idles(TimeSpan.FromMinutes(4)).OnServer.Profile.Photo);
        Assert.Equal(3, ada.All<AvatarListItem>().Single(cell => cell.IsSelected).Avatar!.Id);
    }

    [Fact]
    public void Others_see_no_rented_avatar_on_who_has_left_before_the_rent_ended()
    {
        using var world = new World(players: 2);
        var (ada, friend) = (world.Players[0].InLobby(), world.Players[1].InLobby());
        var away = ada.Befriends(friend).World.Players[1].OnServer;
        world.Server.Get<Belongings>().Give(away, Product.Parse("1 hour AVATAR 30"));
        friend.Do(new SetAvatarRequest(30).Send).Waits(0.2).Do(friend.Engine.Quit);
        Assert.EndsWith("/a30", ada.Idles(TimeSpan.FromMinutes(58)).LooksAt(away).The<MiniProfile>().CurrentProfile!.PhotoUrl);

        ada.ClosesAll().Presses("Friends").Idles(TimeSpan.FromMinutes(4));

        Assert.EndsWith("/Default", ada.All<Photo>().First(photo => photo.DbId == away.Id).AssetUrl);
        Assert.EndsWith("/Default", ada.LooksAt(away).The<MiniProfile>().CurrentProfile!.PhotoUrl);
    }

    [Fact]
    public void A_new_avatar_shows_at_once_on_every_face_at_the_table()
    {
        using var world = new World(players: 2);
        var ada = world.Player.PlaysWithFriend();

        ada.Do(new SetAvatarRequest(3).Send).Waits(0.5);

        Assert.All(world.Players, player => Assert.Equal(["RESOURCE_Avatars/a3"],
            player.All<Photo>().Where(photo => photo.DbId == ada.OnServer.Id).Select(photo => photo.AssetUrl).Distinct()));
    }

    [Fact]
    public void An_avatar_that_was_too_dear_is_not_put_on_by_buying_something_else()
    {
        using var world = new World();
        var ada = world.Player.InLobby().Has(money: 5).Presses("MyProfile").Presses("MINI_PROFILE.AVATAR")
            .Scrolls("Avatars", 20).Presses("Avatar30").Presses("Duration0").WaitsToRead("INSUFFICIENT_TM").Has(money: 500);

        ada.Presses("STORE.FEATURES").Presses("STORE.FEATURES.WHO_VIEW").Presses("Duration0")
            .WaitsForToast("PRODUCT_EXCHANGE.RESPONSE.SUCCESS").Hits(Key.Escape);

        Assert.DoesNotContain(30, ada.All<AvatarListItem>().Where(cell => cell.IsSelected).Select(cell => cell.Avatar!.Id));
    }

    [Fact]
    public void An_avatar_whose_rent_is_refused_is_not_put_on()
    {
        using var world = new World();
        var ada = world.Player.InLobby().Presses("MyProfile").Presses("MINI_PROFILE.AVATAR").Scrolls("Avatars", 20).Presses("Avatar30");
        ada.OnServer.Profile.Money = 0;

        ada.Presses("Duration0").WaitsForToast("PRODUCT_EXCHANGE.RESPONSE.FAIL");

        Assert.DoesNotContain(30, ada.All<AvatarListItem>().Where(cell => cell.IsSelected).Select(cell => cell.Avatar!.Id));
    }

    [Fact]
    public void The_own_card_follows_the_account()
    {
        using var world = new World();
        var ada = world.Player.InLobby().Presses("MyProfile").Has(level: 42, chips: 123_456, money: 321);

        var texts = ada.The<ProfileInfoHelper>().Object.AllInChildren<Label>().Select(label => label.Text);
        Assert.Equal(["42", "123,456", "321"], texts.Where(text => text.All(letter => char.IsDigit(letter) || letter == ',')));
    }

    [Fact]
    public void Whoever_finds_a_team_from_the_own_card_comes_back_to_it_and_sees_the_team()
    {
        using var world = new World();
        var ada = world.Player.InLobby().Presses("MyProfile").Presses("MINI_PROFILE.JOIN_TEAM")
            .Presses("TEAM_LIST.QUICK_JOIN").WaitsToRead("TEAM.TEAM_VIEW.LEAVE");

        ada.Hits(Key.Escape).WaitsToRead("MINI_PROFILE.SHOW_TEAM");

        Assert.Equal(Menus.MiniProfile, ada.Ask(() => MenuManager.CurrentMenu));
    }

    [Fact]
    public void A_player_without_a_team_is_invited_from_the_card_and_a_refusal_gives_the_button_back()
    {
        using var world = new World(players: 2);
        var (ada, bob) = (world.Players[0].InLobby(), world.Players[1].InLobby());
        Assert.False(ada.LooksAt(bob.OnServer).CanPress("MINI_PROFILE.INVITE_TEAM"));
        ada.Presses("MiniProfile/Close").Do(() => new JoinTeamRequest(teamId: 0).Send()).Waits(0.5).LooksAt(bob.OnServer);
        ada.Team!.IsPrivate = true;
        ada.Presses("MINI_PROFILE.INVITE_TEAM").WaitsForToast("TEAM.NOTIFICATIONS.INVITE_TEAM.ASK_LEADERS");

        ada.Team.IsPrivate = false;
        ada.Presses("MINI_PROFILE.INVITE_TEAM").Waits(0.3).Presses("MiniProfile/Close");
        Assert.True(ada.LooksAt(bob.OnServer).Reads("MINI_PROFILE.INVITED"));
    }

    [Fact]
    public void Two_who_play_at_one_table_cannot_whisper()
    {
        using var world = new World(players: 2);
        var (ada, bob) = (world.Players[0].InLobby(), world.Players[1].InLobby());
        ada.Befriends(bob.OnServer).CreatesTable(GAME_TYPES.SOLO).LooksAt(bob.OnServer, TABS.MESSAGE);
        Assert.True(ada.CanPress("CHAT.WRITE"));
        bob.Follows(ada);
        Assert.False(ada.WaitsToRead("MINI_PROFILE.MESSAGE_TAB.SAME_ROOM").CanPress("CHAT.WRITE"));
    }

    [Fact]
    public void Friends_on_the_network_become_buddies_and_are_known_as_such()
    {
        using var world = PlatformSteps.WorldWithTestNetwork();
        var ada = world.Player.InLobby();
        var friend = ada.MeetsAbsentee("Friend");
        var ids = Tarvo.LocalServer.Accounts.TestNetwork.Names(world.Server.Options).Keys;
        world.Server.Get<Tarvo.LocalServer.Accounts.Linking>().Add(friend, LOGIN_TYPES.FACEBOOK, ids.Last());
        ada.LinksFacebook().ClosesAll().Presses("Friends").Presses("Refresh").Waits(0.3);
        Assert.Equal(BUDDY_SOURCES.FACEBOOK, ada.Ask(() => GameManager.Account!.GetBuddy(friend.Id)?.Source));
    }

    static BLOCK_STATUS StatusOf(TestPlayer player, Player other) => player.Ask(() => GameManager.Account!.GetUserBlockStatus(other.Id));
}
