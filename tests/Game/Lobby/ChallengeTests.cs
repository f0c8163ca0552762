using System.Numerics;
using Tarvo.Engine.UI;
using Tarvo.Game.Lobby;
using Tarvo.Game.Lobby.Screens;
using Tarvo.Game.Shell;
using Tarvo.Game.Social.Screens;
using Tarvo.LocalServer.Social;
using Tarvo.LocalServer.Tables;
using Tarvo.LocalServer.Teams;
using Tarvo.Rules;
using static Tarvo.Game.Lobby.Screens.ChallengeSendItem.UI_STATES;

namespace Tarvo.Tests.Game.Lobby;

public sealed class ChallengeTests() : WorldTest(new(players: 2))
{
    TestPlayer Ada => world.Players[0];
    TestPlayer Bora => world.Players[1];

    [Fact]
    public void A_challenge_brings_a_friend_to_the_offered_seat_of_a_private_table()
    {
        InviteBora();

        Bora.Presses("Challenge/Accept").WaitsFor(Menus.GameTable);

        Assert.Equal(3, Ada.OnServer.Room!.SeatOf(Bora.OnServer));
        Assert.True(Ada.Reads("CHALLENGE.SEND.HERE"));
        Bora.OffersSeat(2).Presses("CHALLENGE.SEND.ONLINES").WaitsToRead("CHALLENGE.SEND.ONLY_ROOM_CREATOR_SEND_CHALLENGE_TO_ALL");
        Ada.FillsTable();
        world.Until(() => !Ada.Sees(Menus.ChallengeSend) && !Bora.Sees(Menus.ChallengeSend), most: 10);
        Assert.False(Ada.CanPress("InviteToSeat"));
    }

    [Fact]
    public void A_player_who_gets_into_a_team_meanwhile_can_invite_it()
    {
        Ada.InLobby().CreatesTable(GAME_TYPES.SOLO).OffersSeat(3).Presses("CHALLENGE.SEND.TEAM").WaitsToRead("CHALLENGE.SEND.NO_TEAM");

        var teams = world.Server.Get<TeamRegister>();
        teams.Join(Ada.OnServer, teams.All.First(team => !team.IsPrivate && teams.MayJoin(Ada.OnServer, team)).Id);

        world.Until(() => Ada.CanPress("GAMETABLE.INVITE"), most: 2);
    }

    [Fact]
    public void Computer_players_leave_an_invited_friend_time_to_answer()
    {
        Ada.InLobby().Befriends(Bora.InLobby()).CreatesTable(GAME_TYPES.SOLO).Waits(10).OffersSeat(3).Invites(Bora.OnServer);

        Assert.Equal([Ada.OnServer], Ada.Waits(28).OnServer.Room!.Players);
    }

    [Fact]
    public void A_friend_s_challenge_reaches_a_player_who_looks_at_something_else()
    {
        Ada.InLobby().Befriends(Bora.InLobby().OpensStore()).CreatesTable(GAME_TYPES.PAIRED).OffersSeat(3).Invites(Bora.OnServer);

        Bora.WaitsForToast("SOCIALIZING.TOAST.CHALLENGE_STAKE", Ada.Name, "Partner Batak", 100).Presses("ToastAction").WaitsFor(Menus.GameTable);

        Assert.Equal(3, Ada.OnServer.Room!.SeatOf(Bora.OnServer));
    }

    [Fact]
    public void A_friend_s_challenge_reaches_a_player_who_turns_to_something_else_just_then() =>
        Ada.InLobby().BefriendsComputers(1).IsChallengedByComputers(1).OpensStore().Presses("ToastAction").WaitsFor(Menus.GameTable);

    [Fact]
    public void A_friend_s_challenge_can_be_accepted_outside_the_lobby_until_it_is_over()
    {
        Ada.InLobby().BefriendsComputers(1).OpensStore().IsChallengedByComputers(1).PlaceOf("ToastAction");

        Assert.True(Ada.Waits(17).CanPress("ToastAction"));
        Assert.False(Ada.Waits(4).CanPress("ToastAction"));
    }

    [Fact]
    public void A_friend_s_challenge_waits_for_the_end_of_a_guide()
    {
        world.OffersTutorials(TUTORIAL_TYPES.SLOT_MACHINE);
        Ada.InLobby().Befriends(Bora.InLobby()).CreatesTable(GAME_TYPES.SOLO).OffersSeat(3);
        Bora.Has(level: 6).Presses("SLOT_MACHINE").WaitsForTutorial();

        Ada.Invites(Bora.OnServer);

        Bora.Waits(1).LeavesTutorial().WaitsForToast("SOCIALIZING.TOAST.CHALLENGE_STAKE", Ada.Name, "Solo Batak", 100);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_friend_s_challenge_leads_nobody_out_of_a_running_flight_which_would_cost_the_stake(bool comesFirst)
    {
        Ada.InLobby().Befriends(Bora.InLobby()).CreatesTable(GAME_TYPES.SOLO).OffersSeat(3);
        Bora.OpensMiniGame(MiniGameTypes.AVIATOR);
        if (comesFirst) Ada.Invites(Bora.OnServer);

        Bora.Presses("Play");
        if (!comesFirst) Ada.Invites(Bora.OnServer);
        Bora.Waits(0.8);

        Assert.Equal((true, false), (Bora.CanPress("AVIATOR.CASH_OUT"), Bora.CanPress("ToastAction")));
        Bora.Presses("AVIATOR.CASH_OUT").Presses("ToastAction").WaitsFor(Menus.GameTable);
    }

    [Fact]
    public void A_friend_s_challenge_does_not_wait_for_the_end_of_an_automatic_run()
    {
        Ada.InLobby().Befriends(Bora.InLobby()).CreatesTable(GAME_TYPES.SOLO).OffersSeat(3);
        Bora.OpensMiniGame(MiniGameTypes.SLOT_MACHINE).HoldsAt(Bora.PlaceOf("Play")).Waits(2.1).Releases();

        Ada.Invites(Bora.OnServer);

        Bora.Presses("ToastAction").WaitsFor(Menus.GameTable);
    }

    [Fact]
    public void A_friend_s_challenge_comes_before_other_news()
    {
        Ada.InLobby().BefriendsComputers(6).OpensStore();
        for (var friend = 1; friend < 6; friend++) world.Server.Get<Letters>().Send(Ada.Computer(friend), Ada.OnServer, "Hello!");

        Ada.Waits(1).IsChallengedByComputers(1).Waits(1.5);

        Assert.StartsWith($"{Ada.Computer(0).Profile.Name} invites you", Ada.Ask(() => InGameNotification.Instance.Current?.Text));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_challenge_goes_when_the_challenger_leaves_the_table(bool areFriends)
    {
        if (areFriends) Ada.InLobby().Befriends(Bora.InLobby());
        Ada.CreatesTable(GAME_TYPES.PAIRED).Do(new SendChallengeRequest(Bora.InLobby().OnServer.Id, place: 0, isTeamPerson: false).Send);
        Bora.PlaceOf("Challenge/Accept");

        Ada.AsksToLeave().WaitsFor(Menus.MainLobby).Waits(1);

        Assert.False(Bora.CanPress("Challenge/Accept"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_challenge_goes_when_the_game_has_begun_without_the_player(bool isPrivate)
    {
        if (isPrivate) Ada.CreatesTable(GAME_TYPES.SOLO);
        else Ada.SitsDown(GAME_TYPES.SOLO);
        Ada.Do(new SendChallengeRequest(Bora.InLobby().OnServer.Id, place: 0, isTeamPerson: false).Send);
        Bora.PlaceOf("Challenge/Accept");

        if (isPrivate) Ada.FillsTable().WaitsToRead("GAME_START.PRIVATE_ROOM_READY").Presses("GAME_START.START");
        Ada.WaitsForGame().Waits(0.5);

        Assert.False(Bora.CanPress("Challenge/Accept"));
    }

    [Fact]
    public void Back_in_the_lobby_a_challenge_is_offered_once()
    {
        Ada.InLobby().BefriendsComputers(1).OpensStore().IsChallengedByComputers(1).PlaceOf("ToastAction");

        Ada.Hits(Key.Escape).PlaceOf("Challenge/Accept");

        Assert.False(Ada.Waits(0.5).CanPress("ToastAction"));
    }

    [Fact]
    public void A_friend_s_challenge_reaches_a_player_in_the_lobby_who_has_declined_many()
    {
        Ada.InLobby().Befriends(Bora.InLobby());
        for (var calls = 0; calls < 3; calls++) Ada.IsChallengedByComputers(1).Presses("Challenge/Reject").Waits(0.5);

        Bora.SitsDown(GAME_TYPES.SOLO).OffersSeat(3).Invites(Ada.OnServer);

        Ada.Presses("ToastAction").WaitsFor(Menus.GameTable);
    }

    [Fact]
    public void At_a_table_no_toast_leads_to_another()
    {
        Ada.InLobby().BefriendsComputers(1).OpensStore().IsChallengedByComputers(1).PlaceOf("ToastAction");

        Assert.False(Ada.SitsDown(GAME_TYPES.SOLO).Waits(0.6).CanPress("ToastAction"));
    }

    [Fact]
    public void In_a_game_of_pairs_friends_play_together_unless_they_choose_otherwise()
    {
        Ada.InLobby().Befriends(Bora.InLobby()).CreatesTable(GAME_TYPES.PAIRED);
        Ada.Presses("GameStart/GAME_START.INVITE").Invites(Bora.OnServer);
        Bora.Presses("Challenge/Accept").WaitsFor(Menus.GameTable);
        AssertPartners();

        Bora.AsksToLeave().WaitsFor(Menus.MainLobby);
        Ada.FillsTable();
        world.Until(() => Ada.OnServer.Room!.Players.Count == 4);
        Bora.Follows(Ada);
        AssertPartners();

        void AssertPartners()
        {
            var table = Ada.OnServer.Room!;
            Assert.Equal(2, Math.Abs(table.SeatOf(Ada.OnServer) - table.SeatOf(Bora.OnServer)));
        }
    }

    [Fact]
    public void The_invitations_open_by_themselves_but_only_when_the_chat_is_closed()
    {
        Ada.CreatesTable(GAME_TYPES.BIDDING).Waits(12).Presses("TableChat").Waits(5);
        Assert.False(Ada.Sees(Menus.ChallengeSend));
        Ada.Presses("PublicChat/Close").WaitsFor(Menus.ChallengeSend, most: 1);
        Ada.Hits(Key.Escape).Waits(2);
        Assert.False(Ada.Sees(Menus.ChallengeSend));
    }

    [Fact]
    public void The_invitations_do_not_open_by_themselves_for_a_newcomer()
    {
        world.OffersEverything();
        world.OffersTutorials();

        Ada.CreatesTable(GAME_TYPES.BIDDING);

        for (var second = 0; second < 20; second++) Assert.False(Ada.Waits(1).Sees(Menus.ChallengeSend));
    }

    [Fact]
    public void Only_the_host_of_a_private_table_is_asked_to_invite_others()
    {
        Bora.InLobby().Follows(Ada.InLobby().CreatesTable(GAME_TYPES.SOLO)).WaitsToRead("GAME_START.WAITING_PUBLIC_ROOM");

        Ada.WaitsFor(Menus.ChallengeSend, most: 20);

        Assert.False(Bora.Waits(2).Sees(Menus.ChallengeSend));
    }

    [Fact]
    public void Invitations_that_were_closed_do_not_open_again_by_themselves()
    {
        Ada.CreatesTable(GAME_TYPES.BIDDING).Presses("GAME_START.INVITE").WaitsFor(Menus.ChallengeSend).Hits(Key.Escape);

        for (var second = 0; second < 20; second++) Assert.False(Ada.Waits(1).Sees(Menus.ChallengeSend));
    }

    [Fact]
    public void A_friend_can_be_challenged_again_after_a_while_and_a_stranger_cannot()
    {
        Bora.InLobby();
        Ada.InLobby().BefriendsComputers(1).CreatesTable(GAME_TYPES.SOLO).OffersSeat(2).Presses("People/GAMETABLE.INVITE");
        Assert.Equal(CHALLENGED, Ada.RowOf(Bora.OnServer).State);
        var friend = world.Server.Players.Computers.First();
        Ada.Invites(friend);
        world.Server.Get<GameTables>().Host(friend, GAME_TYPES.SOLO);

        world.Wait(14, frame: 0.5);
        Assert.Equal(CHALLENGED, Ada.RowOf(friend).State);
        world.Wait(2, frame: 0.5);

        Assert.Equal(BUDDY_IN_GAME, Ada.RowOf(friend).State);
        Assert.Equal(CHALLENGED, Ada.Presses("CHALLENGE.SEND.ONLINES").RowOf(Bora.OnServer).State);
    }

    [Fact]
    public void Who_becomes_a_friend_while_the_invitations_are_open_can_be_invited_at_once()
    {
        Bora.InLobby();
        Ada.InLobby().CreatesTable(GAME_TYPES.SOLO).OffersSeat(2).Presses("CHALLENGE.SEND.BUDDY").WaitsToRead("CHALLENGE.SEND.NO_FRIEND");

        Ada.Befriends(Bora).Presses("People/GAMETABLE.INVITE");

        Bora.Presses("Challenge/Accept").WaitsFor(Menus.GameTable);
    }

    [Fact]
    public void A_friend_who_comes_online_does_not_take_the_list_away_from_who_is_further_down()
    {
        var bora = Bora.InLobby().OnServer;
        Ada.InLobby().Befriends(Bora).BefriendsAbsentees(40);
        Bora.Do(Bora.Engine.Quit);
        world.Until(() => !bora.IsOnline);
        Ada.CreatesTable(GAME_TYPES.SOLO).OffersSeat(2).Presses("CHALLENGE.SEND.BUDDY").Scrolls("People", 5).Waits(1);
        var seen = Row("Friend 20");

        Bora.Restarts().InLobby();
        Assert.Equal(seen, Row("Friend 20"));

        Ada.Scrolls("People", -20).Waits(1);
        Assert.Equal(bora.Id, Ada.All<ChallengeSendItem>().MaxBy(row => row.Rect.WorldPosition.Y - row.Rect.WorldPosition.X / 1000)!.Photo.DbId);

        Vector2 Row(string name) => Ada.All<ChallengeSendItem>().Single(row => row.Object.AllInChildren<Label>().Any(label => label.Text == name))
            .Rect.WorldPosition;
    }

    [Theory]
    [InlineData("CHALLENGE.SEND.BUDDY", Menus.Socilazing)]
    [InlineData("CHALLENGE.SEND.TEAM", Menus.TeamView)]
    public void A_friend_or_teammate_who_is_away_is_notified_once_and_led_to_the_caller(string tab, Menus list)
    {
        var bora = Bora.InLobby().OnServer;
        if (tab == "CHALLENGE.SEND.BUDDY") Ada.InLobby().Befriends(Bora);
        else Bora.JoinsTeamOf(Ada.JoinsAnyTeam());
        Bora.Do(Bora.Engine.Quit);
        world.Until(() => !bora.IsOnline);

        OpenPeople(Ada.CreatesTable(GAME_TYPES.SOLO), tab).Presses("CHALLENGE.SEND.PUSH");

        Assert.DoesNotContain(OpenPeople(Ada.Presses("Close"), tab).All<ChallengeSendItem>(), row => row.State == SEND_PUSH);
        Bora.Restarts().InLobby().Presses("News").Presses("Game invite").WaitsToRead($"{Ada.Name} asked you to play")
            .Presses("Have a look").WaitsFor(list).WaitsToRead(Ada.Name);
    }

    [Fact]
    public void The_super_challenge_reaches_a_stranger_and_then_rests()
    {
        Bora.InLobby();

        Ada.CreatesTable(GAME_TYPES.SOLO).OffersSeat(2).Presses("SuperChallenge");

        Bora.WaitsToRead("CHALLENGE.RECEIVE.INVITES");
        Assert.False(Ada.All<Button>().Single(button => button.Object.Name == "SuperChallenge").Interactable);
    }

    [Fact]
    public void After_a_challenge_that_came_too_late_the_next_one_is_still_shown()
    {
        InviteBora();
        Ada.FillsTable();
        world.Until(() => !Ada.Sees(Menus.ChallengeSend));
        Ada.Presses("GAME_START.START");
        world.Network.Delay = 0.5;
        world.Until(() => world.Server.Get<GameTables>().Of(Ada.OnServer)!.IsPlaying);

        Bora.Presses("Challenge/Accept").WaitsToRead("CHALLENGE_GAME_ALREADY_STARTED");

        Bora.IsChallengedByComputers(1).Presses("Challenge/Accept").WaitsFor(Menus.GameTable);
        Assert.NotEqual(Ada.OnServer.Room, Bora.OnServer.Room);
    }

    [Fact]
    public void After_a_challenge_whose_acceptance_got_lost_the_next_one_is_still_shown()
    {
        Ada.InLobby().IsChallengedByComputers(1).PressesInVain("Challenge/Accept").WaitsToRead("SOMETHING_WENT_WRONG");

        Ada.IsChallengedByComputers(1).Presses("Challenge/Accept").WaitsFor(Menus.GameTable);
    }

    [Fact]
    public void A_challenge_that_is_left_alone_makes_way_for_the_next_and_the_list_offers_the_rest()
    {
        var computers = world.Server.Players.Computers.Take(3).ToList();
        Ada.InLobby().IsChallengedByComputers(3).WaitsToRead("CHALLENGE.RECEIVE.INVITES");

        world.Wait(11, frame: 0.25);
        Assert.Equal(computers[1].Id, Ada.Ask(() => GameManager.ChallengeReceiver.Challenges[0].ChallengerDbId));
        Ada.Presses("Challenges").Presses("OpenChallenges/Reject").Presses("OpenChallenges/Accept").WaitsFor(Menus.GameTable);

        Assert.Single(computers.Skip(1), computer => computer.Room == Ada.OnServer.Room);
    }

    [Theory]
    [InlineData(14, 4, true)]
    [InlineData(14, 7, false)]
    [InlineData(18, 1, false)]
    public void A_challenge_that_is_first_seen_late_goes_when_its_time_is_over(double lateBy, double later, bool isOpen)
    {
        Ada.InLobby().Opens(Menus.Settings).IsChallengedByComputers(1).Waits(lateBy).Hits(Key.Escape).Waits(later);

        Assert.Equal(isOpen, Ada.CanPress("Challenge/Accept"));
    }

    [Fact]
    public void Who_declines_the_older_of_a_friend_s_two_challenges_still_has_the_newer()
    {
        var (friend, challenges) = (world.Server.Players.Computers.First(), world.Server.Get<Challenges>());
        challenges.Invite(friend, Ada.InLobby().OnServer, GAME_TYPES.BIDDING, 500, ROOM_TYPE.PRIVATE);
        Ada.PlaceOf("Challenge/Reject");
        challenges.Invite(friend, Ada.OnServer, GAME_TYPES.BIDDING, 2_500, ROOM_TYPE.PRIVATE);

        Ada.Waits(0.5).Presses("Challenge/Reject");

        Assert.Equal([2_500], Ada.Ask(() => GameManager.ChallengeReceiver.Challenges.Select(challenge => challenge.BetAmount).ToList()));
    }

    [Fact]
    public void A_double_click_declines_only_one_challenge_of_the_list()
    {
        var place = Ada.InLobby().IsChallengedByComputers(3).Presses("Challenges").PlaceOf("OpenChallenges/Reject");

        Ada.PressesAt(place).PressesAt(place);

        Assert.Equal(2, Ada.Ask(() => GameManager.ChallengeReceiver.Challenges.Count));
    }

    [Fact]
    public void Challenges_that_are_switched_off_can_be_switched_on_where_they_are_missed()
    {
        Ada.InLobby().Do(() => UserAppSettings.SetAppSettings(USER_APP_SETTINGS.showChallengeRequests, false, sendToServer: true));
        Ada.IsChallengedByComputers(1).Waits(1);
        Assert.False(Ada.CanPress("Challenge/Accept"));

        Ada.Presses("Challenges").Presses("CHALLENGE.ACTIVATE").WaitsToRead("CHALLENGE.RECEIVE.NO_CHALLENGE");
    }

    [Fact]
    public void A_challenge_goes_when_the_player_switches_challenges_off()
    {
        Ada.InLobby().IsChallengedByComputers(1).PlaceOf("Challenge/Accept");

        Assert.False(Ada.Switches("showChallengeRequests").Waits(0.5).CanPress("Challenge/Accept"));
    }

    [Fact]
    public void A_challenge_goes_when_the_player_blocks_the_challenger()
    {
        Ada.InLobby();
        Bora.InLobby().LooksAt(Ada.OnServer, MiniProfile.TABS.REPORT);
        InviteBora();

        Assert.False(Bora.Presses("BlockSwitch").Hits(Key.Escape).Waits(1).CanPress("Challenge/Accept"));
    }

    [Fact]
    public void A_computer_player_invites_to_its_private_table_and_starts_the_game_there()
    {
        var host = world.Server.Players.Computers.First();
        world.Server.Get<Challenges>().Invite(host, Ada.InLobby().OnServer, GAME_TYPES.BIDDING, 500, ROOM_TYPE.PRIVATE);
        world.Server.Get<GameTables>().Host(host, GAME_TYPES.SOLO); // where it waits meanwhile

        Ada.Presses("Challenge/Accept").WaitsToRead("GAME_START.WAITING_PUBLIC_ROOM").WaitsForGame();

        Assert.Same(host, world.Server.Get<GameTables>().Of(Ada.OnServer)!.Creator);
    }

    [Fact]
    public void A_friend_gets_through_after_another_private_challenge_of_the_same_visit()
    {
        world.Server.Get<Challenges>()
            .Invite(world.Server.Players.Computers.First(), Bora.InLobby().OnServer, GAME_TYPES.BIDDING, 500, ROOM_TYPE.PRIVATE);
        Bora.Presses("Challenge/Reject");

        InviteBora();

        Assert.Same(Ada.OnServer.Room, Bora.Presses("Challenge/Accept").WaitsFor(Menus.GameTable).OnServer.Room);
    }

    [Fact]
    public void A_teammate_who_sits_at_no_table_is_invited_from_the_team_tab()
    {
        Bora.InLobby().JoinsTeamOf(Ada.JoinsAnyTeam()).SitsDown(GAME_TYPES.SOLO);
        OpenPeople(Ada.CreatesTable(GAME_TYPES.SOLO), "CHALLENGE.SEND.TEAM");
        Assert.DoesNotContain(Ada.All<ChallengeSendItem>(), row => row.Photo.DbId == Bora.OnServer.Id);
        Bora.AsksToLeave().WaitsFor(Menus.MainLobby).Waits(6);

        Ada.Presses(Ada.RowOf(Bora.OnServer).Object.AllInChildren<Button>().Last());

        Assert.Same(Ada.OnServer.Room, Bora.Presses("Challenge/Accept").WaitsFor(Menus.GameTable).OnServer.Room);
    }

    [Fact]
    public void A_teammate_who_sits_down_elsewhere_is_no_longer_offered()
    {
        Bora.InLobby().JoinsTeamOf(Ada.JoinsAnyTeam());
        OpenPeople(Ada.CreatesTable(GAME_TYPES.SOLO), "CHALLENGE.SEND.TEAM");
        Assert.Equal(CHALLENGE, Ada.RowOf(Bora.OnServer).State);

        Bora.SitsDown(GAME_TYPES.SOLO).Waits(6);

        Assert.Equal(BUDDY_IN_GAME, Ada.RowOf(Bora.OnServer).State);
    }

    [Fact]
    public void Too_many_challenges_to_friends_close_the_lists_until_they_have_run_out()
    {
        // The challenges mustn't bring anybody: a full table would close the screen.
        var friends = world.Server.Players.Computers.Take(25).ToList();
        Ada.InLobby().BefriendsComputers(25).CreatesTable(GAME_TYPES.SOLO).OffersSeat(2);
        foreach (var friend in friends) world.Server.Get<GameTables>().Host(friend, GAME_TYPES.SOLO);
        foreach (var friend in friends) Ada.Do(new Tarvo.Game.Lobby.SendChallengeRequest(friend.Id, 2, isTeamPerson: false).Send);

        Ada.Presses("CHALLENGE.SEND.BUDDY").WaitsToRead("CHALLENGE.SEND.MAX_CHALLENGE");
        world.Wait(16, frame: 0.5);

        Assert.False(Ada.Reads("CHALLENGE.SEND.MAX_CHALLENGE"));
    }

    [Fact]
    public void Without_a_linked_account_the_friends_tab_leads_to_the_linking()
    {
        Ada.InLobby().HasNoLinkedAccount().CreatesTable(GAME_TYPES.SOLO).OffersSeat(2).Presses("CHALLENGE.SEND.BUDDY");

        Ada.WaitsToRead("CHALLENGE.SEND.LINK_ACCOUNT").Presses("ChallengeSend/SETTINGS.LINK_ACCOUNT").WaitsFor(Menus.AccountLinking);
    }

    [Fact]
    public void A_lesson_shows_four_people_who_are_made_up()
    {
        Ada.CreatesTable(GAME_TYPES.SOLO).Opens(Menus.ChallengeSend, new ChallengeSend.Args(2, IsForTutorial: true)).Waits(0.5);

        Assert.Equal([1, 1, 1, 1], Ada.All<ChallengeSendItem>().Select(row => row.Photo.DbId!.Value));
    }

    static TestPlayer OpenPeople(TestPlayer player, string tab) =>
        player.OffersSeat(2).Presses(tab).Waits(0.5).Scrolls("People", -30).Waits(1);

    void InviteBora() => Ada.InLobby().Befriends(Bora.InLobby()).CreatesTable(GAME_TYPES.PAIRED).OffersSeat(3).Invites(Bora.OnServer);
}
