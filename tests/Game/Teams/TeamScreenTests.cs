/*
 * Plays the team screens from end to end: simulated players found, join and leave teams, talk,
 * help with chips, invite each other and win cups, while a local server answers. A test builds its
 * own World, acts on one player's screen and waits for what that player or another one reads.
 * Where buttons would not give the wanted state or timing, requests are sent directly or the
 * server's services are changed. Network delays, drops and lost messages make the races, so the
 * moment at which a test sets them matters.
 */
using Tarvo.Engine.UI;
using Tarvo.Game.Chat.Bubbles;
using Tarvo.Game.Leaderboards;
using Tarvo.Game.Shell;
using Tarvo.Game.Shell.Widgets;
using Tarvo.Game.Social;
using Tarvo.Game.Social.Screens;
using Tarvo.Game.Teams;
using Tarvo.Game.Teams.Chat;
using Tarvo.Game.Teams.Screens;
using Tarvo.Game.Widgets;
using Tarvo.LocalServer.Teams;
using Tarvo.Protocol;
using Tarvo.Rules;

namespace Tarvo.Tests.Game.Teams;

public sealed class TeamScreenTests
{
    /// <summary>
    /// The same button bears one text or the other: Join where a team lets anybody in, AskToJoin
    /// where its leaders decide.
    /// </summary>
    const string Join = "TEAM.INFO_PANEL_BUTTONS.JOIN", AskToJoin = "TEAM.INFO_PANEL_BUTTONS.REQUEST_JOIN";

    /// <summary>
    /// Single throws if no button or several have the name, so false means that the button is there
    /// but switched off. Tests that allow for a missing button use CanPress.
    /// </summary>
    static bool IsOn(TestPlayer player, string name) => player.All<Button>().Single(button => button.Object.Name == name).Interactable;

    /// <summary>
    /// Leaves the player on the view of the one team found. The wait ends at exactly one row, so
    /// the search text has to be unambiguous, which is why founded teams are looked up by id.
    /// </summary>
    static TestPlayer Finds(TestPlayer player, string search)
    {
        player.OpensTeams().Presses("TEAM_LIST.SEARCH.HINT").Types(search).Hits(Key.Enter);
        player.World.Until(() => player.All<TeamInfoItem>().Count() == 1);
        return player.Presses("TEAM_LIST.VIEW");
    }

    /// <summary>Both look at the team that the first has founded and the second has joined.</summary>
    static (TestPlayer Leader, TestPlayer Member) Team(World world, string name = "Aces")
    {
        // Needs a World with two players at least. The founded team is closed to strangers, so ben
        // has to ask and ada has to accept.
        var (ada, ben) = (world.Players[0].FoundsTeam(name), world.Players[1]);
        Finds(ben, $"{ada.Team!.Id}").Presses(AskToJoin);
        ada.Presses("TEAM.TEAM_VIEW.REQUESTS").Presses("Accept").Hits(Key.Escape);
        // Both sides are awaited until they read 2 of 30 members, so that a test does not start
        // while one screen still shows the team of one.
        ben.WaitsToRead("TEAM.ACCEPTED_TEAM.MESSAGE").Presses("Ok").WaitsToRead("TEAM.TEAM_VIEW.MEMBERS", 2, 30);
        return (ada.WaitsToRead("TEAM.TEAM_VIEW.MEMBERS", 2, 30), ben);
    }

    /// <summary>When the computer players of each team have won cups. Their luck depends on the week, so it is always the same one.</summary>
    static World LateInTheWeek() => new(start: new(2030, 1, 6, 22, 0, 0, TimeSpan.Zero));

    /// <summary>The player has won a cup, and the team needs no more for any chest.</summary>
    internal static TestPlayer BeforeOpenChests(World world)
    {
        // Changed on the server before the player joins: at 1 cup for every chest, the single game
        // won below reaches them all.
        world.Server.Get<TeamEvents>().Change(numbers => numbers with { Chests = [.. numbers.Chests.Select(chest => chest with { Cups = 1 })] });
        var ada = world.Player.JoinsAnyTeam().Hits(Key.Escape).DealsBestCards().JoinsTable(GAME_TYPES.BIDDING).HurriesToEnd();
        // The new sign-in makes the client start from the cups and chests that the server holds
        // after the game.
        return ada.Restarts().InLobby().Presses("TeamChestButtonContainer");
    }

    [Theory]
    [InlineData("english", "Our door is open to everyone.")]
    [InlineData("turkish", "Kapımız herkese açık.")]
    public void A_computer_team_has_its_motto_in_the_language_of_the_reader(string language, string motto)
    {
        using var world = new World(client: new(language));

        // Both cases look at the same team and differ only in the client's language, so the motto
        // has to be chosen on the reader's side of things and not fixed when the team is made.
        Assert.True(Finds(world.Player.InLobby().Has(level: 30), "Mahalle").Waits(1).Reads(motto));
    }

    [Fact]
    public void Whoever_founds_a_team_asks_for_the_others_only_once()
    {
        using var world = new World();
        var lists = 0;
        // Listens before the founding starts, so the list that is fetched on the way to the form
        // counts as the one expected answer. A second would mean that it was fetched again
        // afterwards.
        world.Player.InLobby().Do(() => TeamChannels.OnGetTeams.AddListener(_ => lists++));

        world.Player.FoundsTeam();

        Assert.Equal(1, lists);
    }

    [Fact]
    public void A_member_is_promoted_takes_over_and_removes_the_founder()
    {
        using var world = new World(players: 2);
        var (ada, ben) = Team(world);
        // A plain member has neither button, which gives the later steps something to compare
        // with.
        Assert.False(ben.CanPress("MemberOptions") || ben.CanPress("TEAM.TEAM_VIEW.EDIT"));

        ada.OpensOptionsOf(ben.OnServer.Id).Presses("TEAM.MEMBER_OPTIONS.PROMOTE").Presses("Ok");
        ben.Presses("TEAM.TEAM_VIEW.EDIT").Presses("CREATE_TEAM.DESCRIPTION").Types("We win").Presses("SaveTeam");
        ada.WaitsToRead("We win");
        // After one promotion ben can edit the team's texts but has no say over the founder. That
        // comes with the second promotion, which hands the team over and therefore asks first.
        Assert.False(ben.CanPress("MemberOptions"));

        ada.OpensOptionsOf(ben.OnServer.Id).Presses("TEAM.MEMBER_OPTIONS.PROMOTE");
        ada.WaitsToRead("TEAM.TEAM_VIEW.INFO_BOX.HAND_OVER", ben.Name).Presses("Ok").Waits(1);
        ben.OpensOptionsOf(ada.OnServer.Id).Presses("TEAM.MEMBER_OPTIONS.KICK").Presses("Ok").WaitsToRead("TEAM.TEAM_VIEW.MEMBERS", 1, 30);

        // Ada sits in the team's view when she is removed, so it has to close without any step of
        // hers.
        world.Until(() => !ada.Sees(Menus.TeamView));
        Assert.Null(ada.Team);
        Assert.False(ada.Restarts().InLobby().The<TeamNotificationBadge>().IsOn, "What she didn't read can't be read any more");
    }

    [Fact]
    public void A_member_cannot_be_promoted_twice_before_a_slow_server_answers()
    {
        using var world = new World(players: 2);
        var (ada, ben) = Team(world);
        // The delay begins after Team, which would otherwise be slowed as well. At 0.5 seconds the
        // answer to the promotion is still out.
        world.Network.Delay = 1;
        ada.OpensOptionsOf(ben.OnServer.Id).Presses("TEAM.MEMBER_OPTIONS.PROMOTE").Presses("Ok").OpensOptionsOf(ben.OnServer.Id).Waits(0.5);
        Assert.False(ada.Reads("TEAM.MEMBER_OPTIONS.PROMOTE"));

        // After four more seconds the answer is in and ben can be offered the next step, so the
        // lock has to be released and not just set.
        Assert.True(ada.Waits(4).OpensOptionsOf(ben.OnServer.Id).Waits(0.5).Reads("TEAM.MEMBER_OPTIONS.PROMOTE"));
    }

    [Fact]
    public void The_options_of_a_member_stay_open_while_others_come_and_go_but_not_when_they_have_changed()
    {
        const string remove = "TEAM.MEMBER_OPTIONS.KICK", demote = "TEAM.MEMBER_OPTIONS.DEMOTE";
        using var world = new World(players: 3);
        var (ada, ben) = Team(world);
        var cem = world.Players[2].InLobby().JoinsTeamOf(ada);
        var register = world.Server.Get<TeamRegister>();
        // The place itself is not used; asking for it makes sure that the options are open and
        // show the button.
        ada.OpensOptionsOf(ben.OnServer.Id).PlaceOf(remove);

        // Goes to the register and not through ada's screen, because opening the requests there
        // would close the options under test.
        register.Decide(ada.Team!, ada.Team!.Requests[0], isAccepted: true, by: ada.OnServer);
        Assert.True(ada.Waits(1).CanPress(remove));
        ada.Hits(Key.Escape).WaitsToRead("TEAM.TEAM_VIEW.MEMBERS", 3, 30).OpensOptionsOf(ben.OnServer.Id).PlaceOf(remove);

        // Cem leaves while the options of ben are open. The question that follows must still name
        // ben, although the rows have changed around him.
        cem.Do(new LeaveTeamRequest().Send).Waits(1);
        ada.Presses(remove).WaitsToRead("TEAM.TEAM_VIEW.INFO_BOX.KICK", ben.Name).Presses("Cancel");

        ada.OpensOptionsOf(ben.OnServer.Id).PlaceOf(remove);
        // Sends the role without touching the menu. The open options were drawn for a plain
        // member, so they have to go, and those opened next offer the demotion.
        ada.Do(new SetTeamRoleRequest(ben.OnServer.Id, TEAM_ROLE.CO_LEADER).Send);
        Assert.False(ada.Waits(1).CanPress(remove));
        ada.OpensOptionsOf(ben.OnServer.Id).PlaceOf(demote);
    }

    [Fact]
    public void Who_is_removed_while_thinking_about_leaving_can_still_answer()
    {
        using var world = new World(players: 2);
        var (ada, ben) = Team(world);
        ben.Presses("TEAM.TEAM_VIEW.LEAVE").PlaceOf("InfoBox/Ok");

        ada.OpensOptionsOf(ben.OnServer.Id).Presses("TEAM.MEMBER_OPTIONS.KICK").Presses("Ok").Waits(1);

        // The question outlives the membership. Ok now asks to leave a team that ben is no longer
        // in, and it still has to bring him to the lobby without one.
        Assert.Null(ben.Presses("InfoBox/Ok").WaitsFor(Menus.MainLobby).Team);
    }

    [Fact]
    public void Who_becomes_the_last_member_while_thinking_about_leaving_reads_that_the_team_would_end()
    {
        using var world = new World(players: 2);
        var (ada, ben) = Team(world);
        ada.Presses("TEAM.TEAM_VIEW.LEAVE").WaitsToRead("TEAM.TEAM_VIEW.LEAVE_TEAM.MESSAGE", "30 minutes");

        // A request without any screen work of ben's; ada's open question has to change its text
        // by itself, from the plain message to the one for a last member.
        ben.Do(new LeaveTeamRequest().Send);

        ada.WaitsToRead("TEAM.TEAM_VIEW.LEAVE_TEAM.LAST_MESSAGE", "30 minutes");
    }

    [Fact]
    public void A_team_knows_for_how_many_days_a_member_has_been_away()
    {
        using var world = new World(players: 2);
        var (ada, ben) = Team(world);
        ben.Do(ben.Engine.Quit);
        // Waits until the server has noted the departure, since the days away are counted from it.
        // Quitting is noticed over the connection and not in the same instant.
        world.Until(() => !ben.OnServer.IsOnline);

        ada.ReturnsAfter(days: 45).InLobby().Presses("Team").WaitsToRead("45 days ago");
    }

    [Fact]
    public void An_open_team_and_the_list_of_teams_follow_who_comes_and_goes()
    {
        using var world = new World(players: 3);
        var (ada, ben) = Team(world);
        // Escape leaves the team's view for the list behind it, where the row of the team shows
        // the number of members that is followed here.
        var cem = Finds(world.Players[2], $"{ada.Team!.Id}").Hits(Key.Escape).WaitsToRead("2/30");

        ben.Do(ben.Engine.Quit);
        // Ada and ben both read "Online" before; one such text is left when the news of ben has
        // reached her open view.
        world.Until(() => ada.Texts.Count(text => text == "Online") == 1);
        ada.OpensOptionsOf(ben.OnServer.Id).Presses("TEAM.MEMBER_OPTIONS.KICK").Presses("Ok");

        cem.WaitsToRead("1/30");
    }

    [Fact]
    public void Members_write_ask_for_chips_and_help_each_other_once()
    {
        // Holds what looks like text tags and numbered placeholders. Any screen that put this name
        // through formatting would show something other than these very characters, and the waits
        // for it would fail.
        const string wild = "<b>[0]</b> <color=red>[1]";
        using var world = new World(players: 2);
        var (ada, ben) = Team(world, name: wild);
        ben.WaitsToRead(wild).Presses("TEAM.TEAM_VIEW.CHAT").WaitsToRead("TEAM.TEAM_INFORM.ADD", ben.Name);
        ada.Presses("TEAM.TEAM_VIEW.CHAT").Presses("CHAT.WRITE").Types("<b>[0]").Hits(Key.Enter).Presses("AskChips");

        // Taken before the help is given, so that the difference is the helper's prize alone: 1000
        // chips for ben.
        var before = ben.Wealth.Chips;
        ben.WaitsToRead("<b>[0]").Presses("TEAM.CHAT.HELP_EARN").SitsThroughClaim();

        Assert.Equal(before + 1000, ben.Wealth.Chips);
        Assert.Single(ada.Texts, "<b>[0]");
        // Once is meant for both sides: the asker cannot ask again yet, and the helper's button
        // stays in place, marked as done and switched off.
        Assert.False(IsOn(ada, "AskChips"));
        Assert.False(IsOn(ben, "TEAM.CHAT.HELP_EARN.DONE"));

        before = ada.Wealth.Chips;
        ada.Presses("GlobalChat/Close").Presses("TeamView/Close");
        // The asker's 500 chips do not arrive by themselves; they lie among the rewards until she
        // collects them.
        ada.OpensRewards().Collects(REWARD_CLAIM_TYPES.TEAM_AID).SitsThroughClaim();
        Assert.Equal(before + 500, ada.Wealth.Chips);

        // Chips that come another way are no bonus, and what was read is no news.
        ben.Has(chips: 7).Hits(Key.Escape).Waits(1);
        Assert.False(ben.Sees(Menus.RewardClaim));
        Assert.DoesNotContain(ben.All<TeamNotificationBadge>(), badge => badge.IsOn);
    }

    [Fact]
    public void Who_asks_for_chips_before_the_team_has_other_members_can_ask_again_when_it_has()
    {
        using var world = new World();
        var ada = world.Player.FoundsTeam().Presses("TEAM.TEAM_VIEW.CHAT").Presses("AskChips");
        ada.WaitsForToast("TEAM.NOTIFICATIONS.CREATE_TEAM_AID_RESULT.NOT_ACTIVE");
        // The refused request must not use up her turn, or the button would stay off when there is
        // somebody to ask.
        Assert.True(IsOn(ada, "AskChips"));
        ada.Presses("GlobalChat/Close");

        ada.WaitsForTeamCompany().Presses("TEAM.TEAM_VIEW.REQUESTS").Presses("Accept").Hits(Key.Escape);

        ada.Presses("TEAM.TEAM_VIEW.CHAT").Presses("AskChips").WaitsToRead("TEAM.CHAT.ASKS_FOR_CHIPS", ada.Name);
    }

    [Fact]
    public void Begun_words_do_not_go_along_to_the_next_team()
    {
        using var world = new World();
        var ada = world.Player.JoinsAnyTeam().Presses("TEAM.TEAM_VIEW.CHAT").Presses("CHAT.WRITE").Types("Between us");
        ada.Presses("GlobalChat/Close").Presses("TEAM.TEAM_VIEW.LEAVE").Presses("Ok").Waits(1);
        // Whoever leaves is kept out of teams for 30 minutes. 1800 seconds in frames of 30 take 60
        // steps.
        world.Wait(1800, frame: 30);

        Assert.False(ada.FoundsTeam().Presses("TEAM.TEAM_VIEW.CHAT").Waits(1).Reads("Between us"));
    }

    [Fact]
    public void A_request_for_chips_that_has_run_out_offers_no_help_until_the_next_one()
    {
        using var world = new World(players: 2, start: World.Noon);
        var (ada, ben) = Team(world);
        ada.Presses("TEAM.TEAM_VIEW.CHAT").Presses("AskChips");
        ben.Presses("TEAM.TEAM_VIEW.CHAT").WaitsToRead("TEAM.CHAT.HELP_EARN");

        // Written between the two requests on purpose: the second one has to stand below this
        // line, which it would not if it merely revived the first one in its old place.
        ben.Writes("Good luck!");

        // Eight hours, or 28,800 seconds, in 960 steps of 30. By then the request has run out, and
        // its button reads OVER and is switched off.
        world.Wait(8 * 3600, frame: 30);

        Assert.False(IsOn(ben, "TEAM.CHAT.HELP_EARN.OVER"));
        ada.Presses("AskChips").Waits(1);
        Assert.True(IsOn(ben, "TEAM.CHAT.HELP_EARN"));
        var texts = ben.Texts.ToList();
        Assert.True(texts.IndexOf("Good luck!") < texts.IndexOf($"{ada.Name} is asking for chips"), "The new request is the latest in the chat");
    }

    [Fact]
    public void An_invitation_from_a_profile_leads_into_a_team_whose_endless_texts_were_cut()
    {
        // Seven characters, 1500 times over, make 10,500, far beyond what a name or a description
        // may hold.
        var endless = string.Concat(Enumerable.Repeat("<b>[0]W", 1500));
        using var world = new World(players: 2);
        var (ada, ben) = (world.Players[0].FoundsTeam(endless), world.Players[1].InLobby());
        ada.Presses("TEAM.TEAM_VIEW.EDIT").Presses("CREATE_TEAM.DESCRIPTION").Types(endless).Presses("SaveTeam").Waits(1);

        ada.Opens(Menus.MiniProfile, new MiniProfile.Args(ben.OnServer.Id, MiniProfile.TABS.INFO)).Presses("MINI_PROFILE.INVITE_TEAM");
        world.Until(() => ben.The<TeamNotificationBadge>().IsOn);
        ben.OpensTeams().Presses("Accept").WaitsToRead("TEAM.TEAM_VIEW.MEMBERS", 2, 30);

        // The cuts fall in the middle of the pattern: 64 is nine rounds and one character, 256 is
        // 36 rounds and four. The half tags left at the end must be kept and shown as they are.
        Assert.Equal((endless[..64], endless[..256]), (ben.Team!.Name, ben.Team.Description));
        Assert.Contains(endless[..256], ben.Texts);
    }

    [Fact]
    public void An_invitation_is_announced_and_appears_on_the_list_that_is_open_until_it_is_declined()
    {
        using var world = new World(players: 2);
        var (ada, ben) = (world.Players[0].FoundsTeam("Aces"), world.Players[1].InLobby().OpensTeams());
        ada.LooksAt(ben.OnServer).Presses("MINI_PROFILE.INVITE_TEAM");
        // Declined at once, before its announcement has appeared; the six seconds further down
        // give that announcement time to come, which it must not.
        Assert.False(ben.Presses("Decline").Waits(0.5).CanPress("Decline"));
        Assert.False(world.Server.Get<TeamRegister>().IsInvited(ben.OnServer));
        Assert.False(ben.Waits(6).Reads("TEAM.TOAST.INVITE"), "Announced after it was declined");

        // The same invitation again, to show that declining one does not shut out the next. This
        // time it is left alone until the toast has come.
        ada.Presses("MiniProfile/Close").LooksAt(ben.OnServer).Presses("MINI_PROFILE.INVITE_TEAM");

        ben.WaitsForToast("TEAM.TOAST.INVITE").Presses("Accept").WaitsToRead("TEAM.TEAM_VIEW.MEMBERS", 2, 30);
    }

    [Fact]
    public void The_mark_of_an_invitation_goes_with_its_team()
    {
        using var world = new World(players: 2);
        var (ada, ben) = (world.Players[0].FoundsTeam(), world.Players[1].InLobby());
        ada.LooksAt(ben.OnServer).Presses("MINI_PROFILE.INVITE_TEAM");
        world.Until(() => ben.The<TeamNotificationBadge>().IsOn);

        // Ada is the sole member, so the team ends with her, and the mark on ben's button has to
        // go out although he did nothing.
        ada.Do(new LeaveTeamRequest().Send);

        world.Until(() => !ben.The<TeamNotificationBadge>().IsOn);
    }

    [Fact]
    public void An_invitation_searches_for_nothing_that_the_player_is_still_typing()
    {
        using var world = new World(players: 2);
        var (ada, ben) = (world.Players[0].FoundsTeam(), world.Players[1].OpensTeams());
        // There is no Enter, so "zz" is a text in the field and not yet a search. If the
        // invitation made the list load with it, nothing would match and Accept would not appear.
        ben.Presses("TEAM_LIST.SEARCH.HINT").Types("zz");

        ada.LooksAt(ben.OnServer).Presses("MINI_PROFILE.INVITE_TEAM");

        ben.PlaceOf("Accept");
    }

    [Fact]
    public void Who_is_let_into_a_team_is_no_longer_offered_the_invitations_of_others()
    {
        using var world = new World(players: 2);
        var (ada, ben) = (world.Players[0].FoundsTeam(), world.Players[1].InLobby().OpensTeams());
        ada.LooksAt(ben.OnServer).Presses("MINI_PROFILE.INVITE_TEAM");
        ben.PlaceOf("Accept");

        var register = world.Server.Get<TeamRegister>();
        var team = register.All.First(team => team != ada.Team);
        // Lets ben into a computer team on the server, with a request made up on the spot because
        // he has not asked for one. Ada's invitation then becomes void without any step on his
        // screen.
        register.Decide(team, new JoinRequest(1, ben.OnServer.Id, 0), isAccepted: true, by: register.Members(team).First());

        Assert.False(ben.Waits(1).CanPress("Accept"));
        Assert.False(ben.Reads("TEAM.TOAST.INVITE"));
    }

    [Fact]
    public void A_leader_who_was_away_hears_at_the_next_sign_in_who_wants_to_join()
    {
        using var world = new World(players: 2);
        var (ada, ben) = (world.Players[0].FoundsTeam(), world.Players[1]);
        var id = ada.Team!.Id;
        ada.Do(ada.Engine.Quit);
        // He asks while no leader is signed in, so the request has to wait on the server for the
        // toast at her next start.
        Finds(ben, $"{id}").Presses(AskToJoin).Waits(0.5);

        ada.Restarts().InLobby().WaitsForToast("TEAM.TOAST.REQUEST", ben.Name);
        ada.Presses("ToastAction").Presses("Accept");

        ben.WaitsToRead("TEAM.ACCEPTED_TEAM.MESSAGE");
    }

    [Theory]
    [InlineData("TEAM_LIST.CREATE")]
    [InlineData("TeamInfo")]
    public void The_word_of_an_invitation_leads_to_it_from_a_search_and_from_what_covers_the_list(string cover)
    {
        using var world = new World(players: 2);
        var (ada, ben) = (world.Players[0].FoundsTeam(), world.Players[1].OpensTeams());
        // Leaves two things in the way: a list narrowed to "Kozlar", and on top of it either the
        // form for a new team or the view of the team found. The toast's button has to clear both
        // before Accept can be pressed.
        ben.Presses("TEAM_LIST.SEARCH.HINT").Types("Kozlar").Hits(Key.Enter).Waits(1).Presses(cover);
        ada.LooksAt(ben.OnServer).Presses("MINI_PROFILE.INVITE_TEAM");

        ben.WaitsForToast("TEAM.TOAST.INVITE").Presses("ToastAction").Presses("Accept");
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_word_of_a_request_to_join_leads_to_it_from_the_open_view_of_the_team(bool isEditing)
    {
        using var world = new World(players: 2);
        // The roles are swapped here: the second player founds the team and the first one asks to
        // join.
        var (ben, ada) = (world.Players[0].InLobby(), world.Players[1].FoundsTeam());
        if (isEditing) ada.Presses("TEAM.TEAM_VIEW.EDIT");
        ben.JoinsTeamOf(ada);

        // With isEditing the form covers the team's view, so the toast's button has to get past it
        // to the list of requests.
        ada.WaitsForToast("TEAM.TOAST.REQUEST", ben.Name).Presses("ToastAction").Presses("Accept");

        ben.WaitsForToast("TEAM.ACCEPTED_TEAM.MESSAGE");
    }

    [Fact]
    public void A_lost_connection_brings_no_second_word_of_a_request_to_join()
    {
        using var world = new World(players: 2);
        var (ben, ada) = (world.Players[0].InLobby(), world.Players[1].FoundsTeam());
        ben.JoinsTeamOf(ada);
        // Six seconds let the first toast disappear, so that one read after the reconnection could
        // only be a second.
        ada.WaitsForToast("TEAM.TOAST.REQUEST", ben.Name).Waits(6);

        ada.DropsAndReconnects().WaitsFor(Menus.MainLobby);

        // The request is still unanswered. A reconnection must not announce it again, whereas a
        // fresh sign-in after an absence does announce what came meanwhile.
        Assert.False(ada.Waits(1).Reads("TEAM.TOAST.REQUEST", ben.Name));
    }

    [Fact]
    public void Who_has_asked_to_join_and_is_invited_comes_in()
    {
        using var world = new World(players: 2);
        var (ada, ben) = (world.Players[0].FoundsTeam(), world.Players[1]);
        Finds(ben, $"{ada.Team!.Id}").Presses(AskToJoin);

        // Both sides have now said yes, he by asking and she by inviting, so nobody has to press
        // Accept.
        ada.LooksAt(ben.OnServer).Presses("MINI_PROFILE.INVITE_TEAM");

        ben.WaitsToRead("TEAM.ACCEPTED_TEAM.MESSAGE");
    }

    [Fact]
    public void Who_invites_a_friend_hears_and_sees_when_they_come()
    {
        using var world = new World(players: 2);
        var (ada, ben) = (world.Players[0].InLobby(), world.Players[1].InLobby());
        ada.Befriends(ben).FoundsTeam().LooksAt(ben.OnServer).Presses("MINI_PROFILE.INVITE_TEAM").WaitsToRead("MINI_PROFILE.INVITED");

        ben.OpensTeams().Presses("Accept");

        // Ada's view of ben's profile has stayed open since the invitation, and its button has to
        // change by itself from the sent invitation to the team that he is now in.
        ada.WaitsForToast("TEAM.TEAM_INFORM.ADD", ben.Name).WaitsToRead("MINI_PROFILE.SHOW_TEAM");
    }

    [Fact]
    public void Who_is_accepted_while_away_reads_it_afterwards()
    {
        using var world = new World(players: 2);
        var (ada, ben) = (world.Players[0].FoundsTeam(), world.Players[1].InLobby());
        ben.JoinsTeamOf(ada).Do(ben.Engine.Quit).Waits(1);

        // Ben is signed out at this moment, so the news has to be kept for him; he reads it in the
        // lobby at his next start.
        ada.Presses("TEAM.TEAM_VIEW.REQUESTS").Presses("Accept").Waits(1);

        ben.Restarts().InLobby().WaitsToRead($"{ada.Name} has let you into the team. Say hello in the chat!");
    }

    [Fact]
    public void A_leader_who_lets_a_friend_in_is_told_once()
    {
        using var world = new World(players: 2);
        var (ada, ben) = (world.Players[0].InLobby(), world.Players[1].InLobby());
        ada.Befriends(ben.OnServer).FoundsTeam();
        ben.JoinsTeamOf(ada);
        // Toasts about the friendship and the request are given 15 seconds to pass before the
        // counting starts.
        ada.Presses("TEAM.TEAM_VIEW.REQUESTS").Waits(15);
        List<string> toasts = [];
        // The event can also pass null, which is no toast and is left out of the count.
        ada.Ask(() => InGameNotification.Instance).OnSlide += toast =>
        {
            if (toast != null) toasts.Add(toast.Text);
        };

        // A second toast might queue behind the first, so the wait is long enough for it to show
        // up. Ben is both a friend and a new member, and one arrival must not be told for each.
        ada.Presses("Accept").Waits(15);

        Assert.Single(toasts);
    }

    [Fact]
    public void Who_is_accepted_elsewhere_reads_it_in_the_lobby_and_has_nothing_left_to_look_at()
    {
        using var world = new World(players: 3);
        var (ada, ben, cem) = (world.Players[0].FoundsTeam("Aces"), world.Players[1].FoundsTeam("Kings"), world.Players[2].InLobby());
        cem.JoinsTeamOf(ada);
        // The second team's invitation is what lights the mark; without it the check that the mark
        // goes out would prove nothing.
        ben.LooksAt(cem.OnServer).Presses("MINI_PROFILE.INVITE_TEAM");
        world.Until(() => cem.The<TeamNotificationBadge>().IsOn);

        ada.Presses("TEAM.TEAM_VIEW.REQUESTS").Presses("Accept");

        cem.WaitsForToast("TEAM.ACCEPTED_TEAM.MESSAGE");
        Assert.False(cem.The<TeamNotificationBadge>().IsOn, "The invitation is void");
        Assert.False(cem.Restarts().InLobby().The<TeamNotificationBadge>().IsOn, "The own arrival is no news");
    }

    [Fact]
    public void Nobody_reads_a_muted_member_or_is_asked_to_help_one_who_has_gone()
    {
        using var world = new World(players: 2);
        var (ada, ben) = Team(world);
        ben.Presses("TEAM.TEAM_VIEW.CHAT").Presses("AskChips");
        // Shows that the request for chips did reach ada, so that its absence at the end is due to
        // ben's leaving.
        ada.Presses("TEAM.TEAM_VIEW.CHAT").WaitsToRead("TEAM.CHAT.HELP_EARN").Hits(Key.Escape);

        ada.LooksAt(ben.OnServer, MiniProfile.TABS.REPORT).Presses("MuteSwitch").Hits(Key.Escape).Waits(0.5);
        ben.Writes("You play badly");
        Assert.False(ada.Presses("TEAM.TEAM_VIEW.CHAT").Waits(0.5).Reads("You play badly"));
        ada.Hits(Key.Escape).LooksAt(ben.OnServer, MiniProfile.TABS.REPORT).Presses("MuteSwitch").Hits(Key.Escape).Waits(0.5);
        // The line that was written during the mute turns up once it is lifted: muting hides lines
        // from the reader and does not throw them away.
        Assert.True(ada.Presses("TEAM.TEAM_VIEW.CHAT").Waits(0.5).Reads("You play badly"));

        ben.Hits(Key.Escape).Presses("TEAM.TEAM_VIEW.LEAVE").Presses("InfoBox/Ok");
        ada.WaitsToRead($"{ben.Name} left the team.");
        Assert.False(ada.Reads("TEAM.CHAT.HELP_EARN"));
    }

    [Fact]
    public void What_a_muted_member_writes_takes_no_room_in_the_chat()
    {
        using var world = new World(players: 2);
        var (ada, ben) = Team(world);
        // Muted while ada has the chat open, so the lines that follow have to be filtered as they
        // come in.
        ada.Presses("TEAM.TEAM_VIEW.CHAT").Do(new BlockUnblockUserRequest(ben.OnServer.Id, BLOCK_STATUS.MUTE).Send).Waits(0.5);

        for (var i = 0; i < 110; i++) (i % 2 == 0 ? ada : ben).Do(new TeamMessageRequest($"line {i}").Send).Waits(0.1);

        AssertFirstLine();
        ada.Hits(Key.Escape).Presses("TEAM.TEAM_VIEW.CHAT").Waits(0.5);
        // Checked again because reopening fills the chat anew, and there too the limit has to
        // apply to the visible lines.
        AssertFirstLine();

        void AssertFirstLine() => Assert.Contains(ada.All<MessageItem>(), row => row.MessageText == "line 0");
    }

    [Theory]
    [InlineData(1)] // the line itself is lost
    [InlineData(0.2)] // only the server's echo
    public void A_line_that_was_written_as_the_connection_broke_reaches_the_team_once(double delay)
    {
        using var world = new World(players: 2);
        var (ada, ben) = Team(world);
        ben.Presses("TEAM.TEAM_VIEW.CHAT");
        ada.Presses("TEAM.TEAM_VIEW.CHAT").Presses("CHAT.WRITE").Types("Good evening");
        // Enter is followed by 0.2 seconds and then the drop. At a delay of 1 the line is still
        // under way and has to be sent again; at 0.2 it has arrived, and sending it again must not
        // show it twice.
        world.Network.Delay = delay;

        ada.Hits(Key.Enter).Waits(0.2);
        // Back to no delay, so that the reconnection and what is sent again are not held up.
        world.Network.Delay = 0;
        world.Network.Links[0].Drop();

        ada.WaitsFor(Menus.Reconnect);
        world.Until(() => !ada.Sees(Menus.Reconnect));
        world.Wait(1);
        Assert.Single(ben.Texts, "Good evening");
    }

    [Theory]
    [InlineData(30)]
    [InlineData(110)] // more than the list shows
    public void Who_reads_further_up_in_the_chat_goes_on_reading_whatever_happens_in_the_team(int lines)
    {
        using var world = new World(players: 2);
        var (ada, ben) = Team(world);
        ada.Presses("TEAM.TEAM_VIEW.CHAT");
        for (var i = 0; i < lines; i++) (i % 2 == 0 ? ada : ben).Do(new TeamMessageRequest($"line {i}").Send).Waits(0.1);
        ada.Waits(0.5).Scrolls("Bubbles", -5).Waits(1);
        var read = $"line {lines - 14}";
        var place = PlaceOf(read);

        // A change to the team while she reads further up; the line has to stay within one unit of
        // its place on the screen.
        ada.Do(new EditTeamRequest(new(Description: "Welcome")).Send).Waits(0.5);
        Assert.Equal(place, PlaceOf(read), tolerance: 1);

        ben.Presses("TEAM.TEAM_VIEW.LEAVE").Presses("InfoBox/Ok").WaitsToRead("TEAM.NOTIFICATIONS.LEAVE_TEAM_RESULT.SUCCESS");

        ada.WaitsToRead($"{ben.Name} left the team.").Waits(0.5);
        Assert.Equal(place, PlaceOf(read), tolerance: 1);

        // Muting takes away every second line and lifting it brings them back, so the exact place
        // is no longer asked for, merely that the line is still within the visible part of the
        // list.
        foreach (var status in new[] { BLOCK_STATUS.MUTE, BLOCK_STATUS.UNBLOCK })
            ada.Do(new BlockUnblockUserRequest(ben.OnServer.Id, status).Send).Waits(0.5);
        Assert.Contains(ada.All<ScrollView>(), view => view.Object.Name == "Bubbles" && view.Rect.Contains(Row(read).WorldPosition));

        UIRect Row(string text) => ada.All<MessageItem>().Single(row => row.MessageText == text).Rect;
        // Read anew at each call, because the rows may have been drawn again since the last one.
        float PlaceOf(string text) => ada.Ask(() => Row(text).WorldPosition.Y);
    }

    [Fact]
    public void A_search_works_again_after_the_list_was_refreshed_without_it()
    {
        using var world = new World();
        var ada = world.Player.OpensTeams();
        Search();

        // Backspace removes the "h" without starting a search. The refresh then has to ask for the
        // whole list, and the button for clearing a search has to be gone with it.
        ada.Hits(Key.Backspace).Presses("Refresh");
        world.Until(() => ada.All<TeamInfoItem>().Count() > 1);
        Assert.False(ada.CanPress("ClearSearch"));
        Search();

        void Search()
        {
            ada.Presses("TEAM_LIST.SEARCH.HINT").Types("h").Hits(Key.Enter);
            world.Until(() => ada.All<TeamInfoItem>().Count() == 1);
            Assert.True(ada.CanPress("Search"));
        }
    }

    [Fact]
    public void The_answer_to_a_search_that_was_emptied_meanwhile_is_not_shown()
    {
        using var world = new World();
        var ada = world.Player.OpensTeams().Presses("TEAM_LIST.SEARCH.HINT").Types("zz");
        // Set once the list is open, so just the search is slow. The field is cleared at 0.3
        // seconds, before the answer for "zz" can be in.
        world.Network.Delay = 0.4;

        ada.Hits(Key.Enter).Waits(0.3).Presses("ClearSearch");

        // Either outcome ends the wait: the late empty answer, which would be the failure, or the
        // full list.
        world.Until(() => ada.Reads("TEAM_LIST.EMPTY") || ada.All<TeamInfoItem>().Count() > 1);
        Assert.False(ada.Reads("TEAM_LIST.EMPTY"));
    }

    [Fact]
    public void A_player_alone_is_invited_and_can_help_a_computer_player()
    {
        using var world = new World();
        // Nobody else plays in this world, so the invitation has to come from a team of computer
        // players.
        var ada = world.Player.InLobby().WaitsForTeamCompany();
        Assert.True(ada.The<TeamNotificationBadge>().IsOn);

        ada.OpensTeams().Presses("Accept").WaitsToRead("TEAM.TEAM_VIEW.LEAVE");
        Assert.False(ada.Sees(Menus.TeamMenu));
        // 150 seconds in 30 steps of 5, time for a member of the computer team to ask for chips.
        world.Wait(150, frame: 5);
        ada.Presses("TEAM.TEAM_VIEW.CHAT").Presses("TEAM.CHAT.HELP_EARN").SitsThroughClaim();
    }

    [Fact]
    public void Help_that_a_slow_server_has_not_answered_is_not_offered_again_when_the_chat_reopens()
    {
        using var world = new World();
        var ada = world.Player.JoinsAnyTeam().Presses("TEAM.TEAM_VIEW.CHAT").WaitsToRead("TEAM.CHAT.HELP_EARN");
        world.Network.Delay = 1;

        // Goes to the other tab and back within the delay, so the chat is drawn again while the
        // help is still unanswered. The row must remember that it was pressed.
        ada.Presses("TEAM.CHAT.HELP_EARN").Presses("CHAT.GLOBAL").Presses("CHAT.TEAM").Waits(0.2);

        Assert.False(ada.CanPress("TEAM.CHAT.HELP_EARN"));
        // The answer does arrive later, and the claim is shown although the chat was drawn anew in
        // between.
        ada.SitsThroughClaim();
    }

    [Fact]
    public void A_player_who_has_just_left_is_told_why_an_open_team_refuses_and_may_try_again()
    {
        using var world = new World();
        var ada = world.Player.JoinsAnyTeam();
        // Kept beforehand, because a player who has left has no team to take the id from.
        var id = ada.Team!.Id;
        ada.Presses("TEAM.TEAM_VIEW.LEAVE").Presses("Ok").WaitsToRead("TEAM.NOTIFICATIONS.LEAVE_TEAM_RESULT.SUCCESS");

        Finds(ada, $"{id}").Presses(Join);
        world.Until(() => ada.Texts.Any(text => text.StartsWith("You've just left")));
        world.Wait(1800, frame: 30);
        // Pressed in the same view that showed the refusal, so the refusal must leave the button
        // usable once the 30 minutes are over.
        ada.Presses(Join).WaitsToRead("TEAM.TEAM_VIEW.LEAVE");
        Assert.False(ada.Waits(1).Sees(Menus.InfoBox), "Only a leader's answer is news");
    }

    [Fact]
    public void A_team_changes_its_first_name_at_any_time_and_the_next_one_after_a_month()
    {
        using var world = new World();
        // The first change, from "Aces" to "Aces!", goes through right after the founding and
        // starts the 30 days that the form names from then on.
        var ada = world.Player.FoundsTeam("Aces").LengthensTeamName("!").WaitsToRead("Aces!");

        Assert.Contains("30 days", ada.Presses("TEAM.TEAM_VIEW.EDIT").Waits(1).Texts);
        ada.Presses("CREATE_TEAM.NAME").Types("?").Presses("SaveTeam");

        // The typed "?" does not get into the name, so what is saved equals what was there, and
        // the answer is that nothing has changed.
        Assert.Equal("Aces!", ada.WaitsToRead("TEAM.NOTIFICATIONS.CREATE_TEAM.NO_CHANGE").Team!.Name);
    }

    [Fact]
    public void Who_has_asked_to_join_comes_in_when_the_team_opens_to_everybody()
    {
        using var world = new World(players: 2);
        var (ada, ben) = (world.Players[0].FoundsTeam(), world.Players[1]);
        Finds(ben, $"{ada.Team!.Id}").Presses(AskToJoin).Waits(0.5);

        // Opening the team has to settle the request that is already waiting; nobody presses
        // Accept.
        ada.Presses("TEAM.TEAM_VIEW.EDIT").Presses("TEAM.TEAM_TYPE.PUBLIC").Presses("SaveTeam");

        ben.WaitsToRead("TEAM.ACCEPTED_TEAM.MESSAGE");
        ada.WaitsToRead("TEAM.TEAM_VIEW.MEMBERS", 2, 30);
    }

    [Fact]
    public void The_form_refuses_a_short_name_and_waits_behind_the_store_for_the_fee()
    {
        using var world = new World();
        // Three characters with the leading space but two without it, which is below the least of
        // 3. Adding "es" later gives "Aces", so the space is dropped.
        var ada = world.Player.OpensTeams().Presses("TEAM_LIST.CREATE").Presses("CREATE_TEAM.NAME").Types(" Ac").Presses("CreateTeam");
        ada.WaitsToRead("TEAM.NOTIFICATIONS.CREATE_TEAM.NAME_OUT_OF_LIMITS", 3, 64);

        // One short of the fee of 100: the store opens over the form, whose button must not be
        // reachable behind it.
        ada.Has(money: 99).Presses("CREATE_TEAM.NAME").Types("es").Presses("CreateTeam").WaitsFor(Menus.Store).Waits(0.5);
        Assert.False(ada.CanPress("CreateTeam"));
        ada.Hits(Key.Escape).Has(money: 100).Presses("CREATE_TEAM.CHANGE_LOGO").Presses("Logo7").Presses("EDIT_AVATAR.CONFIRM");
        // Emptied on the server while the client still believes in 100. The first press is
        // therefore refused there, and the form has to stay usable for the second one.
        ada.OnServer.Profile.Money = 0;
        ada.Presses("CreateTeam").Waits(1).Has(money: 100).Presses("CreateTeam").WaitsFor(Menus.TeamView);

        // The name and the logo have outlived the store and the refusal, and the fee was taken
        // once: 100 less 100 leaves 0.
        Assert.Equal(("Aces", 7, 0), (ada.Team!.Name, ada.Team.Logo, ada.Wealth.Money));
    }

    [Fact]
    public void A_begun_form_knows_the_level_that_the_player_has_reached_since()
    {
        using var world = new World();
        var ada = world.Player.OpensTeams().Presses("TEAM_LIST.CREATE").Presses("CREATE_TEAM.NAME").Types("Aces")
            .Presses("CreateTeamMenu/Close");

        // The form was opened before at a lower level and keeps what was begun. The slider's upper
        // end must come from the level of now and not from that first opening.
        ada.Has(level: 30).Presses("TEAM_LIST.CREATE").Waits(0.5);

        Assert.Equal(30, ada.The<Slider>().Most);
    }

    [Fact]
    public void A_won_game_moves_the_battle_and_lets_the_winner_open_a_chest()
    {
        using var world = LateInTheWeek();
        var ada = world.Player.JoinsAnyTeam().Presses("TEAM.TEAM_VIEW.EVENTS").Presses("TEAM_EVENTS.CHEST");
        // The team has cups enough for this chest late in the week, but ada has won none of them
        // herself, so the claim is refused with that reason.
        ada.Presses("Chest1/TEAM_CHEST.CLAIM").WaitsToRead("TEAM_CHEST.NEED_TO_CONTRIBUTE").Hits(Key.Escape).Hits(Key.Escape);
        var events = world.Server.Get<TeamEvents>();

        ada.DealsBestCards().JoinsTable(GAME_TYPES.BIDDING).HurriesToEnd();
        Assert.True(events.CupsOf(ada.OnServer) > 0);

        // Computed from the server's ranking, since the cups of the computer players depend on the
        // week; both screens have to show this very sum.
        var cups = events.Ranking(ada.Team!).Sum(row => row.Cups);
        ada.Opens(Menus.TeamEvents, TeamEventType.Battle).WaitsToRead($"{cups}").Presses("TEAM_EVENTS.CHEST").WaitsToRead($"{cups}/600");
        ada.Presses("Chest1/TEAM_CHEST.CLAIM").SitsThroughClaim();
        Assert.False(ada.CanPress("Chest1/TEAM_CHEST.CLAIM"));

        var wealth = ada.Wealth;
        // Sent directly, because the screen no longer offers the first claim. The server has to
        // refuse both by itself, and an unchanged wealth shows that it did.
        ada.Do(new TeamChestClaimRequest(1).Send).Do(new TeamChestClaimRequest(4).Send).Waits(0.5);
        Assert.Equal(wealth, ada.Wealth); // one was opened already, and for the other the team lacks cups
    }

    [Fact]
    public void The_way_back_from_a_rival_leads_over_the_events_to_the_own_team()
    {
        const string own = "TEAM.TEAM_VIEW.LEAVE";
        using var world = LateInTheWeek();
        var ada = world.Player.JoinsAnyTeam().Presses("TEAM.TEAM_VIEW.EVENTS").Presses("TEAM_EVENTS.BATTLE").Waits(1);
        // Takes the first place on the podium on which no label bears the own team's name.
        var rival = ada.All<PodiumPlace>()
            .First(place => place.Object.AllInChildren<Label>().All(label => label.Text != ada.Team!.Name));
        ada.Presses(rival.Object.AllInChildren<TeamPhoto>().Single()).Waits(1);
        Assert.False(ada.Reads(own));

        // Each Escape takes away one layer: the rival's view, then the events, then the own team,
        // and last comes the lobby. The own team's view must come back with its own content and
        // not the rival's.
        Assert.Equal(Menus.TeamEvents, FrontAfterEscape());
        Assert.Equal(Menus.TeamView, FrontAfterEscape());
        Assert.True(ada.Reads(own));
        Assert.Equal(Menus.MainLobby, FrontAfterEscape());

        Menus FrontAfterEscape() => ada.Hits(Key.Escape).Waits(1).Ask(() => MenuManager.FrontMenu!.Menu);
    }

    [Fact]
    public void The_list_of_teams_stays_whole_when_the_own_role_changes()
    {
        using var world = new World(players: 2);
        var (ada, ben) = Team(world);
        // Brings ben to the list of other teams by way of the events, so his team's data is in use
        // on his client while the list is on top.
        ben.Hits(Key.Escape).Presses("TeamBattleButtonContainer").Presses("TEAM_EVENTS.TEAMS").Presses("TEAM.TEAM_VIEW.OTHER_TEAMS");
        world.Until(() => ben.All<TeamInfoItem>().Count() > 1);

        // The promotion sends ben news of his own team. It must update that team and not take the
        // place of the rows he is looking at.
        ada.OpensOptionsOf(ben.OnServer.Id).Presses("TEAM.MEMBER_OPTIONS.PROMOTE").Presses("Ok").Waits(0.5);

        Assert.True(ben.All<TeamInfoItem>().Count() > 1);
    }

    [Fact]
    public void An_open_battle_follows_the_cups_of_the_teams()
    {
        using var world = LateInTheWeek();
        var ada = world.Player.InLobby().Opens(Menus.TeamEvents, TeamEventType.Battle).Waits(3);
        var before = string.Join(' ', ada.The<TeamEventsMenu>().Object.AllInChildren<PodiumPlace>().SelectMany(TextsOn));

        // One hour in 720 steps of 5 seconds, from 22:00 to 23:00, in which computer teams win
        // further cups within the same week.
        world.Wait(3600, frame: 5);

        Assert.NotEqual(before, string.Join(' ', ada.The<TeamEventsMenu>().Object.AllInChildren<PodiumPlace>().SelectMany(TextsOn)));

        static IEnumerable<string> TextsOn(PodiumPlace place) => place.Object.AllInChildren<Label>().Select(label => label.Text);
    }

    [Fact]
    public void Two_chests_that_are_claimed_in_one_go_both_show_their_prizes()
    {
        using var world = LateInTheWeek();
        var ada = BeforeOpenChests(world);
        // The places are noted before the first press, so that the second chest can be hit at
        // once, without looking for its button again while the first claim is under way.
        var (first, second) = (ada.PlaceOf("Chest1/TEAM_CHEST.CLAIM"), ada.PlaceOf("Chest2/TEAM_CHEST.CLAIM"));
        world.Network.Delay = 0.2;

        ada.PressesAt(first).PressesAt(second).WaitsFor(Menus.RewardClaim).Waits(2.7).SitsThroughClaim();

        Assert.False(ada.CanPress("Chest2/TEAM_CHEST.CLAIM"));
    }

    [Fact]
    public void A_chest_that_is_drawn_anew_before_the_answer_is_claimed_once()
    {
        using var world = LateInTheWeek();
        var ada = BeforeOpenChests(world);
        var (chest, answers) = (ada.PlaceOf("Chest1/TEAM_CHEST.CLAIM"), 0);
        // Counts the server's answers to claims, which shows a second request even if the screen
        // hides it.
        ada.Do(() => TeamChannels.OnTeamChestClaim.AddListener(_ => answers++));
        world.Network.Delay = 1;

        // With a delay of 1 each way, the progress asked for at 0 is back at 2 and redraws the
        // chests. The claim pressed at 1 is answered at 3, so the second press at 2.3 meets a
        // fresh button that must still know of the first.
        ada.Do(new TeamChestProgressRequest().Send).Waits(1).PressesAt(chest).Waits(1.3).PressesAt(chest).Waits(4);

        Assert.Equal(1, answers);
    }

    [Fact]
    public void Who_has_just_left_a_team_reads_at_once_why_no_other_can_be_joined()
    {
        using var world = new World();
        var ada = world.Player.JoinsAnyTeam().Presses("TEAM.TEAM_VIEW.LEAVE").Presses("Ok");
        ada.WaitsForToast("TEAM.NOTIFICATIONS.LEAVE_TEAM_RESULT.SUCCESS");

        ada.OpensTeams().Presses("TEAM_LIST.QUICK_JOIN").Waits(1);

        // A few seconds of the 30 minutes have passed, and the rest is rounded down to 29.
        Assert.True(ada.Reads("TEAM.NOTIFICATIONS.JOIN_TEAM_RESULT.LEAVE_PENALTY", "29 minutes"));
    }

    [Fact]
    public void A_chest_that_the_team_has_reached_stays_open_when_a_winner_goes()
    {
        using var world = new World(players: 2, start: World.Noon);
        var (ada, ben) = Team(world);
        var events = world.Server.Get<TeamEvents>();
        foreach (var member in world.Players)
            member.Hits(Key.Escape).DealsBestCards().JoinsTable(GAME_TYPES.BIDDING).HurriesToEnd().EscapesToLobby();
        var cups = world.Players.Sum(member => events.CupsOf(member.OnServer));
        // Leaves one chest whose price is exactly what both players have won together, so the team
        // would fall below it if ben's cups went with him.
        events.Change(numbers => numbers with { Chests = [numbers.Chests[0] with { Cups = cups }] });

        ben.Do(new LeaveTeamRequest().Send);

        // The count still reads full after he has gone, and ada, who has won cups of her own, can
        // claim.
        ada.Restarts().InLobby().Presses("TeamChestButtonContainer").WaitsToRead($"{cups}/{cups}");
        ada.Presses("Chest1/TEAM_CHEST.CLAIM").SitsThroughClaim();
    }

    [Fact]
    public void A_new_team_is_on_the_battle_s_board_before_its_first_cup()
    {
        using var world = LateInTheWeek();

        world.Player.FoundsTeam("Newcomers").Presses("TEAM.TEAM_VIEW.EVENTS").Waits(3);

        // The parent of a rank mark is the whole row, so the team's name is looked for among the
        // labels beside it.
        Assert.Contains(world.Player.The<TeamEventsMenu>().Object.AllInChildren<RankMark>(),
            mark => mark.Object.Parent!.AllInChildren<Label>().Any(label => label.Text == "Newcomers"));
    }

    [Fact]
    public void Members_with_as_many_cups_stand_on_one_place_with_its_prize()
    {
        using var world = new World(players: 2, start: World.Noon);
        var (ada, _) = Team(world);
        // Both play one game in the same way with the best cards, so that they end with equal
        // cups.
        foreach (var member in world.Players)
            member.Hits(Key.Escape).DealsBestCards().JoinsTable(GAME_TYPES.BIDDING).HurriesToEnd().EscapesToLobby();

        ada.Opens(Menus.TeamEvents, TeamEventType.Chest).Waits(2);

        var rows = ada.The<TeamEventsMenu>().Object.AllInChildren<RankMark>()
            .Select(mark => string.Join(' ', mark.Object.Parent!.AllInChildren<Label>().Select(label => label.Text)));
        // The space after the 1 keeps places such as 10 out. Equal cups have to give both rows the
        // first place and its full prize, with nobody moved to the second.
        Assert.Equal(2, rows.Count(row => row.StartsWith("1 ") && row.Contains("$25.000")));
    }

    [Fact]
    public void A_new_week_starts_the_countdown_the_cups_and_the_chests_anew()
    {
        using var world = LateInTheWeek();
        var ada = world.Player.JoinsAnyTeam().Hits(Key.Escape).DealsBestCards().JoinsTable(GAME_TYPES.BIDDING).HurriesToEnd();
        ada.Restarts().InLobby().Presses("TeamChestButtonContainer").Presses("Chest1/TEAM_CHEST.CLAIM").SitsThroughClaim();

        // The remaining time is in milliseconds, so it is divided by 1000; 120 more seconds lead
        // safely past the end of the week.
        world.Wait(ada.Ask(() => GameManager.Account!.TeamConfig.CupRemainingTime) / 1000 + 120, frame: 60);

        // Two minutes into seven new days leave 6 days, 23 hours and some minutes.
        ada.WaitsToRead("TEAM_EVENTS.ENDS_IN", "6 days 23 hours").WaitsToRead("0/600");
        Assert.True(ada.Reads("50"), "The first chest is locked again");
        // The chest claimed last week has to be forgotten by the client too, or it would count as
        // taken in the new week. The client is not restarted, so the open screen has to renew
        // itself.
        Assert.Empty(ada.Ask(() => GameManager.Account!.TeamConfig.UserTeamEventChestClaimedIds));
        ada.Presses("TEAM_EVENTS.BATTLE").WaitsToRead("TEAM_EVENTS.BATTLE_EMPTY"); // no team has a place yet, or a prize
        Assert.True(ada.Presses("TeamEvents/Close").Waits(0.5).CanPress("TeamBattleButtonContainer"));
    }

    [Fact]
    public void A_team_that_has_ended_while_somebody_looked_at_it_can_no_longer_be_joined()
    {
        using var world = new World(players: 2);
        var (ada, ben) = (world.Players[0].FoundsTeam(), world.Players[1]);
        Finds(ben, $"{ada.Team!.Id}").PlaceOf(AskToJoin);
        // The founder is the sole member, so her leaving ends the team while ben still has its
        // button before him.
        ada.Presses("TEAM.TEAM_VIEW.LEAVE").Presses("Ok").Waits(0.5);

        ben.Presses(AskToJoin).WaitsToRead("TEAM.TEAM_VIEW.NOT_FOUND");

        Assert.False(ben.CanPress(AskToJoin));
    }

    [Fact]
    public void Who_gets_no_answer_can_soon_press_join_again()
    {
        using var world = new World();
        var ada = world.Player.InLobby();
        var open = world.Server.Get<TeamRegister>().All.First(team => !team.IsPrivate);
        Finds(ada, open.Name).PlaceOf(Join);
        // The last link is ada's own connection. Losing one message on it leaves her press on Join
        // without an answer.
        world.Network.Links[^1].LoseNext();

        ada.Presses(Join).WaitsForToast("SOMETHING_WENT_WRONG");

        // The button was switched off for the press, so it has to come back when the wait is given
        // up; the second try then gets through.
        Assert.True(ada.CanPress(Join) && IsOn(ada, Join));
        ada.Presses(Join).WaitsToRead("TEAM.TEAM_VIEW.LEAVE");
    }

    [Fact]
    public void Who_is_let_into_one_team_while_joining_another_is_told_so()
    {
        using var world = new World(players: 2);
        var (ada, ben) = (world.Players[0].FoundsTeam(), world.Players[1].InLobby());
        ben.JoinsTeamOf(ada);
        Finds(ben, world.Server.Get<TeamRegister>().All.First(team => !team.IsPrivate).Name);
        // Both places are noted first, so that the two presses fall close together and neither
        // player has heard of the other's step.
        var (join, accept) = (ben.PlaceOf(Join), ada.Presses("TEAM.TEAM_VIEW.REQUESTS").PlaceOf("Accept"));
        world.Network.Delay = 0.3;

        ada.PressesAt(accept);
        ben.PressesAt(join);

        // Two ways into a team cross here. Whatever becomes of his own Join, ben has to hear that
        // the leader has let him in.
        ben.WaitsToRead("TEAM.ACCEPTED_TEAM.MESSAGE");
    }

    [Fact]
    public void Whoever_invites_a_player_who_has_just_joined_a_team_sees_which()
    {
        using var world = new World(players: 2);
        var (ada, ben) = (world.Players[0].FoundsTeam(), world.Players[1].OpensTeams());
        // Ada's profile view of ben is opened while he has no team, so it still offers the
        // invitation when she presses.
        var (join, invite) = (ben.PlaceOf("TEAM_LIST.QUICK_JOIN"), ada.LooksAt(ben.OnServer).PlaceOf("MINI_PROFILE.INVITE_TEAM"));
        ben.PressesAt(join);

        ada.PressesAt(invite).Waits(0.5);

        Assert.True(ada.Reads("MINI_PROFILE.SHOW_TEAM"));
    }

    [Fact]
    public void Who_presses_join_after_the_team_has_closed_its_doors_sees_that_the_leaders_are_asked()
    {
        using var world = new World(players: 2);
        var (ada, ben) = (world.Players[0].FoundsTeam(), world.Players[1]);
        ada.Team!.IsPrivate = false;
        Finds(ben, $"{ada.Team.Id}").PlaceOf(Join);
        // Changed on the team itself while ben has the view open with Join on it. His press must
        // then count as a request, and the button has to take on the other text.
        ada.Team.IsPrivate = true;

        ben.Presses(Join).WaitsToRead(AskToJoin);

        Assert.Single(ada.Team.Requests);
    }

    [Fact]
    public void Who_has_joined_another_team_no_longer_stands_on_the_open_list_of_requests()
    {
        using var world = new World(players: 2);
        var (ada, ben) = (world.Players[0].FoundsTeam(), world.Players[1]);
        Finds(ben, $"{ada.Team!.Id}").Presses(AskToJoin).Waits(0.5);
        ada.Presses("TEAM.TEAM_VIEW.REQUESTS").Waits(0.5);
        Assert.True(IsOn(ada, "Accept"));

        ben.Hits(Key.Escape).Presses("TEAM_LIST.QUICK_JOIN").WaitsToRead("TEAM.TEAM_VIEW.LEAVE");

        // IsOn demands that the button exists, so the row stays on ada's open list and merely can
        // no longer be accepted.
        Assert.False(IsOn(ada, "Accept"));
    }

    [Fact]
    public void Answered_requests_keep_their_places_while_the_leader_goes_down_the_list()
    {
        using var world = new World(players: 3);
        var ada = world.Player.FoundsTeam();
        foreach (var other in world.Players.Skip(1)) other.InLobby().JoinsTeamOf(ada);
        ada.Presses("TEAM.TEAM_VIEW.REQUESTS").Presses("Accept").Waits(1);

        // The last Decline belongs to the second applicant, as the answered first row is still
        // counted among the rows.
        ada.Presses(Rows().Last()).Waits(1);

        // Both rows remain after both answers. If answered rows vanished, the next ones would move
        // up under the leader's pointer.
        Assert.Equal(2, Rows().Count());

        IEnumerable<Button> Rows() => ada.All<Button>().Where(button => button.Object.Name == "Decline");
    }

    [Fact]
    public void A_request_for_which_the_team_has_no_place_can_still_be_declined()
    {
        using var world = new World(players: 2);
        var (ada, ben) = (world.Players[0].FoundsTeam(), world.Players[1]);
        Finds(ben, $"{ada.Team!.Id}").Presses(AskToJoin).Waits(0.5);
        // Ada alone fills a team of one, so accepting is refused, while the request stays and can
        // still be answered the other way.
        world.Server.Get<TeamRegister>().Change(numbers => numbers with { Capacity = 1 });

        ada.Presses("TEAM.TEAM_VIEW.REQUESTS").Presses("Accept").WaitsForToast("TEAM.NOTIFICATIONS.TEAM_REQUEST_RESULT.TEAM_FULL");
        ada.Presses("Decline").Waits(0.5);

        Assert.Empty(ada.Team!.Requests);
    }

    [Fact]
    public void A_leader_whose_answer_was_refused_is_not_told_of_it_again_when_the_player_has_joined_another_team()
    {
        using var world = new World(players: 2);
        var (ada, ben) = (world.Players[0].FoundsTeam(), world.Players[1]);
        Finds(ben, $"{ada.Team!.Id}").Presses(AskToJoin).Waits(0.5);
        world.Server.Get<TeamRegister>().Change(numbers => numbers with { Capacity = 1 });
        // Ten seconds let the toast of the refusal pass, so that it does not mix with what is
        // looked for at the end.
        ada.Presses("TEAM.TEAM_VIEW.REQUESTS").Presses("Accept").WaitsForToast("TEAM.NOTIFICATIONS.TEAM_REQUEST_RESULT.TEAM_FULL").Waits(10);

        // Room is needed again, since the limit holds for the register as a whole and ben could
        // not join the other team either.
        world.Server.Get<TeamRegister>().Change(numbers => numbers with { Capacity = 50 });
        ben.Hits(Key.Escape).Presses("TEAM_LIST.QUICK_JOIN").WaitsToRead("TEAM.TEAM_VIEW.LEAVE");

        Assert.False(ada.Waits(0.5).Reads("TEAM.NOTIFICATIONS.TEAM_REQUEST_RESULT.SUCCESS"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_form_for_a_new_team_closes_when_another_has_let_the_player_in(bool isSent)
    {
        using var world = new World(players: 2);
        var (ada, ben) = (world.Players[0].FoundsTeam(), world.Players[1]);
        Finds(ben, $"{ada.Team!.Id}").Presses(AskToJoin).Hits(Key.Escape).Presses("TEAM_LIST.CREATE").Presses("CREATE_TEAM.NAME").Types("Kings");
        // Noted before the delay is set, so that the form can be sent while the news of the
        // acceptance is still on its way.
        var (accept, create) = (ada.Presses("TEAM.TEAM_VIEW.REQUESTS").PlaceOf("Accept"), ben.PlaceOf("CreateTeam"));
        world.Network.Delay = 0.3;

        ada.PressesAt(accept);
        if (isSent) ben.PressesAt(create);

        // In one case the form is merely open, in the other it has been sent and crosses the
        // acceptance. Two seconds are ample for both answers at a delay of 0.3, and the form must
        // be gone either way.
        Assert.False(ben.Waits(2).CanPress("CreateTeam"));
    }

    [Fact]
    public void Who_is_declined_while_looking_at_the_team_can_ask_again_at_once()
    {
        using var world = new World(players: 2);
        var ada = world.Players[0].FoundsTeam();
        var ben = Finds(world.Players[1], $"{ada.Team!.Id}").Presses(AskToJoin).Waits(0.5);
        // A request that is waiting switches the button off; the decline has to switch it on again
        // in the view that ben has kept open.
        Assert.False(IsOn(ben, AskToJoin));

        ada.Presses("TEAM.TEAM_VIEW.REQUESTS").Presses("Decline").Waits(0.5);

        Assert.True(IsOn(ben, AskToJoin));
    }

    [Fact]
    public void A_request_that_another_leader_has_declined_is_gone()
    {
        using var world = new World(players: 2);
        var (ada, ben) = Team(world);
        // The promotion gives the team a second leader who can see requests, and the wait brings
        // requests from computer players to answer.
        ada.OpensOptionsOf(ben.OnServer.Id).Presses("TEAM.MEMBER_OPTIONS.PROMOTE").Presses("Ok").WaitsForTeamCompany();
        ada.Presses("TEAM.TEAM_VIEW.REQUESTS").Waits(0.5);
        // Counted before the decline, as the number of computer players who have asked is not
        // fixed here.
        var waiting = ada.Team!.Requests.Count;

        ada.Presses("Decline").Waits(0.5);

        ben.Presses("TEAM.TEAM_VIEW.REQUESTS").Waits(0.5);
        Assert.Equal(waiting - 1, ben.All<Button>().Count(button => button.Object.Name == "Decline"));
    }

    [Fact]
    public void Once_one_leader_has_let_somebody_in_the_other_is_no_longer_told_of_the_request()
    {
        using var world = new World(players: 3);
        var (ada, ben) = Team(world);
        ada.OpensOptionsOf(ben.OnServer.Id).Presses("TEAM.MEMBER_OPTIONS.PROMOTE").Presses("Ok");
        // Ten seconds in the lobby let the toast about ben's own promotion pass, so that the next
        // one is about cem.
        ben.EscapesToLobby().Waits(10);
        var cem = Finds(world.Players[2], $"{ada.Team!.Id}").Presses(AskToJoin);
        ben.WaitsForToast("TEAM.TOAST.REQUEST", cem.Name);

        ada.Presses("TEAM.TEAM_VIEW.REQUESTS").Presses("Accept").Waits(1);

        // The toast was still showing when ada accepted. It has to be withdrawn, since its button
        // would lead to a request that has been answered.
        Assert.Null(ben.Ask(() => InGameNotification.Instance.Current));
    }

    [Fact]
    public void The_own_request_for_chips_is_no_news_in_the_lobby()
    {
        using var world = new World();
        // Looking into the chat marks the talk so far as read, so the badge could only be lit by
        // what comes after.
        var ada = world.Player.JoinsAnyTeam().Presses("TEAM.TEAM_VIEW.CHAT").Waits(0.5).EscapesToLobby();

        world.Server.Get<TeamChat>().Ask(ada.OnServer);

        Assert.False(ada.Waits(0.5).The<TeamNotificationBadge>().IsOn);
    }

    [Fact]
    public void A_request_for_chips_that_came_while_the_player_was_away_is_news_at_the_next_sign_in()
    {
        using var world = new World();
        var ada = world.Player.JoinsAnyTeam().Presses("TEAM.TEAM_VIEW.CHAT").Waits(0.5).EscapesToLobby();
        Assert.False(ada.The<TeamNotificationBadge>().IsOn);
        var mate = world.Server.Get<TeamRegister>().MatesOf(ada.OnServer).First();

        ada.Restarts();
        // Asked after the restart has begun and before ada is in the lobby, so it reaches her as
        // part of the sign-in and not as live news.
        world.Server.Get<TeamChat>().Ask(mate);

        Assert.True(ada.InLobby().The<TeamNotificationBadge>().IsOn);
    }

    [Fact]
    public void Whoever_was_away_can_read_all_that_the_server_has_kept_of_the_talk()
    {
        using var world = new World(players: 2);
        var (ada, ben) = Team(world);
        // Said on the server while ada has the chat closed, so opening it has to fetch or show all
        // 100 lines and not a last page of them.
        for (var i = 0; i < 100; i++) world.Server.Get<TeamChat>().Say((i % 2 == 0 ? ada : ben).OnServer, $"line {i}");

        ada.Presses("TEAM.TEAM_VIEW.CHAT").WaitsToRead("line 99");

        Assert.Contains("line 0", ada.Texts);
    }

    [Fact]
    public void A_member_s_new_photo_also_stands_beside_earlier_lines()
    {
        using var world = new World(players: 2);
        var (ada, ben) = Team(world);
        ada.Presses("TEAM.TEAM_VIEW.CHAT");
        // The photo changes between two lines, so the earlier one was first drawn with the old
        // photo and has to follow.
        ben.Do(new TeamMessageRequest("before").Send).Do(new SetAvatarRequest(3).Send).Do(new TeamMessageRequest("after").Send);
        ada.WaitsToRead("after");
        Assert.All(Photos(), photo => Assert.Equal("RESOURCE_Avatars/a3", photo));

        ben.Do(new SetAvatarRequest(5).Send);
        // The second change comes without a new line. Both windows are closed and opened again,
        // and the rows drawn from the stored talk have to use the new photo as well.
        ada.Hits(Key.Escape).Hits(Key.Escape).Presses("Team").Presses("TEAM.TEAM_VIEW.CHAT").WaitsToRead("after");
        Assert.All(Photos(), photo => Assert.Equal("RESOURCE_Avatars/a5", photo));

        string[] Photos() => [.. ada.The<TeamChatTab>().Object.AllInChildren<Photo>()
            .Where(photo => photo.DbId == ben.OnServer.Id).Select(photo => photo.AssetUrl)];
    }

    [Fact]
    public void The_chat_closes_while_its_writer_is_muted()
    {
        using var world = new World();
        var ada = world.Player.JoinsAnyTeam().Presses("TEAM.TEAM_VIEW.CHAT").Waits(0.5);

        world.Server.Operator.Mute(ada.OnServer, TimeSpan.FromSeconds(3));

        // Of the three seconds, two are left on the countdown, and during them the field for
        // writing is not offered. Once they are over, writing works without reopening the chat.
        Assert.False(ada.WaitsToRead("00:00:02").CanPress("CHAT.WRITE"));
        ada.Writes("back").WaitsToRead("back");
    }

    [Fact]
    public void Members_who_are_equal_in_all_else_stand_in_the_order_of_the_players_alphabet()
    {
        using var world = new World(client: new("turkish"));
        List<TeamPerson> members = [];

        world.Player.InLobby().Do(() =>
            members = new MemberOrder(OrderType.MEMBER_INFO, OrderBy.ASC).Sort([Person("Çağla"), Person("Cem")], now: 100));

        // The two differ in nothing but the name. Turkish has Ç as a separate letter after C; a
        // comparison that took it for a C with a mark would go on to "a" and "e" and put Çağla
        // first.
        Assert.Equal(["Cem", "Çağla"], members.Select(member => member.Name));

        static TeamPerson Person(string name) => new(new SFSObject().PutText("n", name));
    }

    [Fact]
    public void Who_sorts_the_members_by_another_column_finds_the_first_one_as_it_was()
    {
        using var world = new World(start: new(2030, 1, 7, 0, 15, 0, TimeSpan.Zero)); // nobody has won a cup this week
        var ada = world.Player.JoinsAnyTeam().Waits(0.5);
        // Read without pressing a column, so this is the order in which the view opens.
        var before = Shown();

        Assert.NotEqual(before, Shown("OrderLEVEL"));
        // All have zero cups, so the whole order comes from the tie-breakers, and returning to the
        // column must give it back exactly. A further press on the same column turns it round
        // completely.
        Assert.Equal(before, Shown("OrderEVENT_EARNING"));
        Assert.Equal(before.Reverse(), Shown("OrderEVENT_EARNING"));

        int[] Shown(string? column = null)
        {
            if (column != null) ada.Presses(column).Waits(0.5);
            // Sorted by height on the screen and not by the order in which the rows are found, as
            // a greater Y is further up.
            var rows = ada.All<TeamMemberItem>().OrderByDescending(row => row.Rect.WorldPosition.Y);
            return ada.Ask(() => rows.Select(row => row.Person.DbId).ToArray());
        }
    }

    /// <summary>
    /// Person takes role, cups, last seen and level. First comes d with 9 cups, then of those with
    /// 5 the one seen at 20, which is b, and then a before c, because both were seen at 10 and the
    /// leader outranks the co-leader.
    /// </summary>
    [Theory]
    [InlineData(OrderType.EVENT_EARNING, OrderBy.DESC, "dbac")] // equal cups: who was here last, then the higher role
    [InlineData(OrderType.MEMBER_INFO, OrderBy.DESC, "acbd")] // equal roles: the fewest cups
    [InlineData(OrderType.ACTIVENESS, OrderBy.ASC, "bacd")]
    [InlineData(OrderType.LEVEL, OrderBy.ASC, "cadb")]
    public void Members_stand_in_the_chosen_order_and_equal_ones_by_their_merits(OrderType type, OrderBy way, string expected)
    {
        using var world = new World();
        var names = world.Player.InLobby().Ask(() => new MemberOrder(type, way).Sort(
            [Person("a", TEAM_ROLE.LEADER, 5, 10, level: 2), Person("b", TEAM_ROLE.MEMBER, 5, 20, level: 4),
                Person("c", TEAM_ROLE.CO_LEADER, 5, 10, level: 1), Person("d", TEAM_ROLE.MEMBER, 9, 1, level: 3)], now: 100).Select(person => person.Name));
        Assert.Equal(expected, string.Concat(names));

        // Builds a member from the short keys of the server's message, so the test also goes
        // through the way in which TeamPerson reads them.
        static TeamPerson Person(string name, TEAM_ROLE role, int cups, long seen, int level) =>
            new(new SFSObject().PutText("n", name).PutInt("r", (int)role).PutInt("cc", cups).PutLong("l", seen).PutInt("lv", level));
    }
}
