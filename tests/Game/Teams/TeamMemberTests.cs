/*
 * Checks how members of a team are shown, sorted, promoted and removed, as seen on the screens of
 * two or three simulated players. Most tests begin with Team, which leaves the first player as
 * founder and the second as member, then act on one screen and wait for the effect on another.
 * Where a screen has to stay untouched, the change is sent as a request or made on the server's
 * TeamRegister.
 */
using Tarvo.Engine.UI;
using Tarvo.Game.Shell;
using Tarvo.Game.Teams;
using Tarvo.Game.Teams.Screens;
using Tarvo.LocalServer.Teams;
using Tarvo.Protocol;

namespace Tarvo.Tests.Game.Teams;

public sealed class TeamMemberTests : TeamScreenTest
{
    [Fact]
    public void A_member_is_promoted_takes_over_and_removes_the_founder()
    {
        using var world = new World(players: 2);
        var (ada, ben) = Team(world);
        Assert.False(ben.CanPress("MemberOptions") || ben.CanPress("TEAM.TEAM_VIEW.EDIT"));

        ada.OpensOptionsOf(ben.OnServer.Id).Presses("TEAM.MEMBER_OPTIONS.PROMOTE").Presses("Ok");
        ben.Presses("TEAM.TEAM_VIEW.EDIT").Presses("CREATE_TEAM.DESCRIPTION").Types("We win").Presses("SaveTeam");
        ada.WaitsToRead("We win");
        // One promotion lets ben edit the team but not manage the founder. The second one hands
        // over the team, which is why it asks a question of its own first.
        Assert.False(ben.CanPress("MemberOptions"));

        ada.OpensOptionsOf(ben.OnServer.Id).Presses("TEAM.MEMBER_OPTIONS.PROMOTE");
        ada.WaitsToRead("TEAM.TEAM_VIEW.INFO_BOX.HAND_OVER", ben.Name).Presses("Ok").Waits(1);
        ben.OpensOptionsOf(ada.OnServer.Id).Presses("TEAM.MEMBER_OPTIONS.KICK").Presses("Ok").WaitsToRead("TEAM.TEAM_VIEW.MEMBERS", 1, 30);

        world.Until(() => !ada.Sees(Menus.TeamView));
        Assert.Null(ada.Team);
        Assert.False(ada.Restarts().InLobby().The<TeamNotificationBadge>().IsOn, "What she didn't read can't be read any more");
    }

    [Fact]
    public void A_member_cannot_be_promoted_twice_before_a_slow_server_answers()
    {
        using var world = new World(players: 2);
        var (ada, ben) = Team(world);
        // Set after Team so that the founding and joining are not slowed. Half a second after Ok
        // the answer is still under way, so the role shown is the old one and yet must not be
        // offered for promotion.
        world.Network.Delay = 1;
        ada.OpensOptionsOf(ben.OnServer.Id).Presses("TEAM.MEMBER_OPTIONS.PROMOTE").Presses("Ok").OpensOptionsOf(ben.OnServer.Id).Waits(0.5);
        Assert.False(ada.Reads("TEAM.MEMBER_OPTIONS.PROMOTE"));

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
        ada.OpensOptionsOf(ben.OnServer.Id).PlaceOf(remove);

        // Decided on the server, because ada's own screen has to keep the options of ben open
        // while cem comes in.
        register.Decide(ada.Team!, ada.Team!.Requests[0], isAccepted: true, by: ada.OnServer);
        Assert.True(ada.Waits(1).CanPress(remove));
        ada.Hits(Key.Escape).WaitsToRead("TEAM.TEAM_VIEW.MEMBERS", 3, 30).OpensOptionsOf(ben.OnServer.Id).PlaceOf(remove);

        cem.Do(new LeaveTeamRequest().Send).Waits(1);
        ada.Presses(remove).WaitsToRead("TEAM.TEAM_VIEW.INFO_BOX.KICK", ben.Name).Presses("Cancel");

        ada.OpensOptionsOf(ben.OnServer.Id).PlaceOf(remove);
        // Sent past the menu, so ben's role changes under the open options. They must close, since
        // they were drawn for a plain member, and offer the demotion when opened again.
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

        Assert.Null(ben.Presses("InfoBox/Ok").WaitsFor(Menus.MainLobby).Team);
    }

    [Fact]
    public void Who_becomes_the_last_member_while_thinking_about_leaving_reads_that_the_team_would_end()
    {
        using var world = new World(players: 2);
        var (ada, ben) = Team(world);
        ada.Presses("TEAM.TEAM_VIEW.LEAVE").WaitsToRead("TEAM.TEAM_VIEW.LEAVE_TEAM.MESSAGE", "30 minutes");

        ben.Do(new LeaveTeamRequest().Send);

        ada.WaitsToRead("TEAM.TEAM_VIEW.LEAVE_TEAM.LAST_MESSAGE", "30 minutes");
    }

    [Fact]
    public void A_team_knows_for_how_many_days_a_member_has_been_away()
    {
        using var world = new World(players: 2);
        var (ada, ben) = Team(world);
        ben.Do(ben.Engine.Quit);
        // The server has to note ben as gone before the 45 days pass, or there would be no moment
        // from which to count them.
        world.Until(() => !ben.OnServer.IsOnline);

        ada.ReturnsAfter(days: 45).InLobby().Presses("Team").WaitsToRead("45 days ago");
    }

    [Fact]
    public void An_open_team_and_the_list_of_teams_follow_who_comes_and_goes()
    {
        using var world = new World(players: 3);
        var (ada, ben) = Team(world);
        var cem = Finds(world.Players[2], $"{ada.Team!.Id}").Hits(Key.Escape).WaitsToRead("2/30");

        ben.Do(ben.Engine.Quit);
        // Two members read "Online" at first; one is left once ben's departure has reached ada's
        // open view.
        world.Until(() => ada.Texts.Count(text => text == "Online") == 1);
        ada.OpensOptionsOf(ben.OnServer.Id).Presses("TEAM.MEMBER_OPTIONS.KICK").Presses("Ok");

        cem.WaitsToRead("1/30");
    }

    [Fact]
    public void Members_who_are_equal_in_all_else_stand_in_the_order_of_the_players_alphabet()
    {
        using var world = new World(client: new("turkish"));
        List<TeamPerson> members = [];

        world.Player.InLobby().Do(() =>
            members = new MemberOrder(OrderType.MEMBER_INFO, OrderBy.ASC).Sort([Person("Çağla"), Person("Cem")], now: 100));

        // In Turkish Ç is a letter of its own after C, so Cem comes first. Taken as a C with a
        // mark, it would leave the decision to the second letters, and "a" would put Çağla first.
        Assert.Equal(["Cem", "Çağla"], members.Select(member => member.Name));

        static TeamPerson Person(string name) => new(new SFSObject().PutText("n", name));
    }

    [Fact]
    public void Who_sorts_the_members_by_another_column_finds_the_first_one_as_it_was()
    {
        using var world = new World(start: new(2030, 1, 7, 0, 15, 0, TimeSpan.Zero)); // nobody has won a cup this week
        var ada = world.Player.JoinsAnyTeam().Waits(0.5);
        var before = Shown();

        Assert.NotEqual(before, Shown("OrderLEVEL"));
        // With no cups won, the column holds equal values, so this order rests on the tie-breakers
        // alone. The first press restores the order of the opened view and the second turns all of
        // it round, ties included.
        Assert.Equal(before, Shown("OrderEVENT_EARNING"));
        Assert.Equal(before.Reverse(), Shown("OrderEVENT_EARNING"));

        int[] Shown(string? column = null)
        {
            if (column != null) ada.Presses(column).Waits(0.5);
            // A greater Y is higher on the screen, so the ids come out from the top row to the
            // bottom one.
            var rows = ada.All<TeamMemberItem>().OrderByDescending(row => row.Rect.WorldPosition.Y);
            return ada.Ask(() => rows.Select(row => row.Person.DbId).ToArray());
        }
    }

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

        static TeamPerson Person(string name, TEAM_ROLE role, int cups, long seen, int level) =>
            new(new SFSObject().PutText("n", name).PutInt("r", (int)role).PutInt("cc", cups).PutLong("l", seen).PutInt("lv", level));
    }
}
