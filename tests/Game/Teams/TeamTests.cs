/*
 * Checks how a TeamViewModel keeps its state in step with what the server says and what the player
 * sends. The constructor builds a signed-in player with a team, and each test then drives the
 * model through helpers inherited from ClientTest: Says delivers a server response, Sent a client
 * request, and Changes a variable update. Assertions read only the state that results. xUnit
 * constructs the class anew for each test, so rows and requests from one test do not reach the
 * next.
 */
using Tarvo.Game.Shell;
using Tarvo.Game.Teams;
using Tarvo.Protocol;

namespace Tarvo.Tests.Game.Teams;

public sealed class TeamTests : ClientTest
{
    readonly TeamViewModel team;

    public TeamTests()
    {
        // The player is put in team 5, "Aces", before the view model is built around the same
        // object; later changes to it must reach the model.
        me.Set(new("t", new SFSObject().PutInt("i", 5).PutText("n", "Aces")));
        team = new(new(new SFSObject()
            .PutBool("i", true).PutObject("f", new()).PutObject("as", new()).PutObject("ar", new())
            .PutObject("u", new SFSObject().PutInt("n", 3))), me);
    }

    static SFSObject Row(int user, string text, bool isShown = true) =>
        new SFSObject().PutInt("u", user).PutText("m", text).PutBool("s", isShown);
    /// <summary>
    /// Carries no name or finish time, so it can only update a request already known; NewAid adds
    /// both and starts the count at 0.
    /// </summary>
    static SFSObject Aid(int user, int count) => new SFSObject().PutInt("u", user).PutInt("c", count);
    static SFSObject NewAid(int user, long finish) => Aid(user, 0).PutText("n", $"Member {user}").PutLong("f", finish);

    [Fact]
    public void Unread_rows_count_on_from_the_sign_in_until_the_chat_is_seen()
    {
        // The count starts at 3 from the constructor's data. The shown row makes it 4, while the
        // hidden row and the aid update without a known request add nothing.
        Says(ServerZoneCmds.TEAM_MESSAGE_RESPONSE, Row(7, "hi"));
        Says(ServerZoneCmds.TEAM_MESSAGE_RESPONSE, Row(7, "hidden", isShown: false));
        Says(ServerZoneCmds.TEAM_AID_RESPONSE, Aid(7, 1)); // with a request from before the sign-in
        Assert.Equal((4, 1), (team.NotificationCount, team.Chat.Messages.Count));

        Sent(new TeamMessageSeenRequest());
        Assert.Equal((0, false), (team.NotificationCount, team.AnyNewMessage));
    }

    [Fact]
    public void A_member_has_one_request_for_chips_and_a_new_one_takes_its_place()
    {
        Says(ServerZoneCmds.TEAM_AID_RESPONSE, NewAid(7, finish: 100));
        // Changes only the count: the name and finish time of the first response must survive.
        Says(ServerZoneCmds.TEAM_AID_RESPONSE, Aid(7, 2));
        var aid = Assert.Single(team.Chat.Aids);
        Assert.Equal(("Member 7", 2, 100), (aid.Name, aid.CollectedCount, aid.FinishDateMs));

        Says(ServerZoneCmds.TEAM_AID_RESPONSE, NewAid(7, finish: 900));
        aid = Assert.Single(team.Chat.Aids);
        Assert.Equal((0, 900), (aid.CollectedCount, aid.FinishDateMs));
    }

    [Fact]
    public void A_request_to_join_is_answered_when_the_leader_decides_or_invites()
    {
        // Requests 1, 2 and 3 come from users 11, 12 and 13, so the decline below matches by
        // request id and the invitation to 12 by user id.
        foreach (var id in (int[])[1, 2, 3])
            Says(ServerZoneCmds.TEAM_JOIN_REQUEST_RESPONSE, new SFSObject().PutInt("r", id).PutInt("i", 10 + id));

        Sent(new SetTeamRequest(1, TEAM_REQUEST_RESPONSE.DECLINED));
        Sent(new InviteToTeamRequest(12));
        // A TEAM_FULL result settles nothing, so the third request stays open.
        Says(ServerZoneCmds.TEAM_JOIN_RESULT_RESPONSE, new SFSObject().PutInt("i", 3).PutInt("r", (int)TEAM_REQUEST_RESULT.TEAM_FULL));

        Assert.Equal([true, true, false], team.JoinRequests.Select(person => person.IsAnswered));
    }

    [Fact]
    public void A_player_who_leaves_the_team_has_nothing_left_of_it()
    {
        Says(ServerZoneCmds.TEAM_MESSAGE_RESPONSE, Row(7, "hi"));
        Says(ServerZoneCmds.TEAM_JOIN_REQUEST_RESPONSE, new());
        Assert.Equal((5, "Aces"), (team.TeamId, team.TeamName));

        Changes(SFSVariable.None("t"));

        Assert.Equal((false, TEAM_ROLE.NOT_MEMBER, 0), (team.HasTeam, team.TeamRole, team.NotificationCount));
        Assert.Empty(team.Chat.Messages);
        Assert.Empty(team.JoinRequests);
    }

    [Fact]
    public void Requests_to_join_outlast_an_answer_that_says_nothing_about_them()
    {
        Says(ServerZoneCmds.TEAM_JOIN_REQUEST_RESPONSE, new());
        // Names the same team 5 but has no list of requests, which must not be read as an empty
        // list.
        Says(ServerZoneCmds.TEAM_INFO_RESPONSE, new SFSObject().PutBool("s", true).PutObject("t", new SFSObject().PutInt("i", 5)));
        Assert.Single(team.JoinRequests);
    }

    [Fact]
    public void An_unreadable_system_row_costs_only_itself()
    {
        // The first row, from user 0, holds broken JSON; it is dropped and the row after it still
        // loads.
        Says(ServerZoneCmds.TEAM_LOAD_CHAT_RESPONSE, new SFSObject().PutArray("m", new[] { Row(0, "{oops"), Row(7, "hi") }.ToSFSArray()));
        Assert.Equal("hi", Assert.Single(team.Chat.Messages).Message);
    }

    [Fact]
    public void When_the_server_closes_the_teams_their_screens_close()
    {
        BlankMenu.Use();
        // The menu has to be open first, or the check that it is closed would prove nothing.
        MenuManager.NavigateTo(Menus.TeamView);
        Says(ServerZoneCmds.TEAM_CONFIG_RESPONSE, new SFSObject().PutBool("i", false));

        Assert.Equal((false, false), (team.Config.IsTeamActive, MenuManager.IsMenuShowing(Menus.TeamView)));
        Assert.NotNull(InfoBox.Current);
    }
}
