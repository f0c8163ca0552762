/*
 * Plays the life of a team through the local server's messages: founding, joining, inviting,
 * sending away, chatting, helping with chips and inheriting the lead. xUnit makes a new instance
 * for each test, so each starts in a world of its own where the constructor has founded the team
 * and let Eve in. A test sends requests as one of the visitors, steps the world's clock where
 * computer players or delays need time, and then reads the answer or the server's own state. Where
 * a limit matters, the test first lowers it with Change.
 */
using Tarvo.LocalServer;
using Tarvo.LocalServer.Lobby;
using Tarvo.LocalServer.Teams;
using Tarvo.Protocol;
using static Tarvo.Protocol.Names.ServerZoneCmds;

namespace Tarvo.Tests.LocalServer;

/// <summary>Ada leads an open team, Eve is a member, and Can would like to be one.</summary>
public sealed class TeamTests : IDisposable
{
    readonly ServerWorld world = new();
    readonly Visitor ada, eve, can;
    readonly Team team;

    public TeamTests()
    {
        (ada, eve, can) = (world.SignIn("ada"), world.SignIn("eve"), world.SignIn("can"));
        ada.Ask(TEAM_CREATE_REQUEST, new SFSObject().PutText("n", "Turna"));
        // The lookup has to stand between founding and joining, because Join reads the id from
        // this field. Had the founding been refused, Of would give null and Join would throw
        // before the test begins.
        team = world.Server.Get<TeamRegister>().Of(ada.Player)!;
        Assert.Equal(JOIN_TEAM_RESULT.SUCCESS, Join(eve));
    }

    public void Dispose() => world.Dispose();

    /// <summary>
    /// Returns the server's verdict from "r" without judging it, so that a test can expect a
    /// refusal too. In a closed team, who joins without an invitation becomes an entry in
    /// team.Requests and not a member.
    /// </summary>
    JOIN_TEAM_RESULT Join(Visitor visitor) =>
        (JOIN_TEAM_RESULT)visitor.Ask(TEAM_JOIN_REQUEST, new SFSObject().PutInt("t", team.Id), TEAM_JOIN_RESPONSE).Int("r");

    /// <summary>Lets time pass in which Ada shows now and then that she is there.</summary>
    void Play(double hours)
    {
        // One round is a minute: an hour makes 60 rounds of Step(60), 3600 seconds in all, and 0.1
        // hours make 6. One long step would leave Ada silent for the whole time.
        for (var left = hours * 60; left > 0; left--)
        {
            ada.Ask(EMPTY_REQUEST);
            world.Step(60);
        }
    }

    Player ComputerJoins()
    {
        // Only a player without a team is of use here, and First throws if there is none. The ten
        // seconds below are for the invited player to answer.
        var computer = world.Server.Players.Computers.First(player => world.Server.Get<TeamRegister>().Of(player) == null);
        ada.Ask(TEAM_INVITE_REQUEST, new SFSObject().PutInt("i", computer.Id));
        world.Step(10);
        return computer;
    }

    EDIT_TEAM_RESULT Close(Visitor by) => (EDIT_TEAM_RESULT)by
        .Ask(TEAM_EDIT_REQUEST, new SFSObject().PutInt("t", (int)TEAM_TYPE.PRIVATE), TEAM_EDIT_RESPONSE).Int("r");

    INVITE_TEAM_RESULT Invite(Visitor by, Visitor other) => (INVITE_TEAM_RESULT)by
        .Ask(TEAM_INVITE_REQUEST, new SFSObject().PutInt("i", other.Player.Id), TEAM_INVITE_RESPONSE).Int("r");

    [Fact]
    public void Only_who_leads_a_team_closes_it_and_then_opens_it_to_others()
    {
        // A tuple is evaluated from left to right, so Eve tries while the team is still open and
        // before Ada has changed anything.
        Assert.Equal((EDIT_TEAM_RESULT.HAS_NOT_PERMISSION, EDIT_TEAM_RESULT.SUCCESS), (Close(by: eve), Close(by: ada)));
        Assert.Equal((INVITE_TEAM_RESULT.FAIL, INVITE_TEAM_RESULT.SUCCESS), (Invite(by: eve, can), Invite(by: ada, can)));

        // The team is closed by now, so it is Ada's invitation that makes Can a member at once,
        // with no request to accept.
        Join(can);
        Assert.Equal(TEAM_ROLE.MEMBER, team.RoleOf(can.Player));
    }

    [Fact]
    public void Only_who_leads_a_team_lets_in_who_asks()
    {
        Close(by: ada);
        Join(can);
        // Both send this same message, so that only the sender decides whether Can gets in.
        var accept = new SFSObject().PutInt("p", team.Requests[0].Id).PutInt("r", (int)TEAM_REQUEST_RESPONSE.ACCEPTED);

        eve.Ask(TEAM_JOIN_RESULT_REQUEST, accept);
        // Closing a closed team must neither let Can in nor lose the request, which Ada still
        // accepts below.
        Close(by: ada); // as when she changes only the description
        Assert.Equal(TEAM_ROLE.NOT_MEMBER, team.RoleOf(can.Player));
        ada.Ask(TEAM_JOIN_RESULT_REQUEST, accept);
        Assert.Equal(TEAM_ROLE.MEMBER, team.RoleOf(can.Player));
    }

    [Fact]
    public void Who_finds_no_place_when_a_team_opens_to_everybody_may_ask_again()
    {
        Close(by: ada);
        Join(can);
        // Ada and Eve fill both places, so opening the team can't turn Can's request into a
        // membership.
        world.Server.Get<TeamRegister>().Change(numbers => numbers with { Capacity = 2 });

        ada.Ask(TEAM_EDIT_REQUEST, new SFSObject().PutInt("t", (int)TEAM_TYPE.PUBLIC));

        // Can has sent nothing since asking, so the server must have told him by itself that no
        // request is pending.
        Assert.False(can.Last(TEAM_INFO_RESPONSE).Object("t").Bool("rq"));
    }

    [Fact]
    public void Nobody_founds_a_team_without_the_fee_or_beside_another()
    {
        // What stops Eve is her place in Turna. Can has no team, so for him it is the empty purse.
        eve.Ask(TEAM_CREATE_REQUEST, new SFSObject().PutText("n", "Kartal"));
        Assert.DoesNotContain(world.Server.Get<TeamRegister>().All, other => other.Name == "Kartal");

        can.Player.Pay(can.Player.Profile.Chips, can.Player.Profile.Money);

        var answer = can.Ask(TEAM_CREATE_REQUEST, new SFSObject().PutText("n", "Kartal"), TEAM_CREATE_RESPONSE);

        Assert.Equal(CREATE_TEAM_RESULT.INSUFFICIENT_BALANCE, (CREATE_TEAM_RESULT)answer.Int("r"));
        Assert.Null(world.Server.Get<TeamRegister>().Of(can.Player));
    }

    /// <summary>
    /// Ada's team is "Turna" and Can's is "Işık". The second case needs a comparison that pairs the
    /// Turkish ı with I, which invariant casing does not do.
    /// </summary>
    [Theory]
    [InlineData("TURNA", EDIT_TEAM_RESULT.SUCCESS)]
    [InlineData("IŞIK", EDIT_TEAM_RESULT.DUPLICATE_NAME)]
    public void A_team_may_write_its_own_name_in_capitals_but_not_another_s(string name, EDIT_TEAM_RESULT result)
    {
        can.Ask(TEAM_CREATE_REQUEST, new SFSObject().PutText("n", "Işık"));

        Assert.Equal(result, (EDIT_TEAM_RESULT)ada.Ask(TEAM_EDIT_REQUEST, new SFSObject().PutText("n", name), TEAM_EDIT_RESPONSE).Int("r"));
    }

    [Fact]
    public void Of_a_muted_member_only_a_request_for_chips_is_news()
    {
        // Sets the count of unread news back, so that what happened while the team was set up
        // doesn't add to the 1 expected below.
        ada.Ask(TEAM_MESSAGE_SEEN_REQUEST);
        ada.Ask(BLOCK_USER, new SFSObject().PutInt("dbId", eve.Player.Id).PutInt("blockType", (int)BLOCK_STATUS.MUTE));

        eve.Ask(TEAM_MESSAGE_REQUEST, new SFSObject().PutText("m", "Selam"));
        eve.Ask(TEAM_CREATE_AID_REQUEST);

        // The count comes with the account data at sign-in, hence the second one. Eve's message
        // and her request would make 2; the mute takes away the message.
        Assert.Equal(1, world.SignIn("ada").Last(SET_ACCOUNT_DATA).Object("t").Object("u").Int("n"));
    }

    [Fact]
    public void So_many_members_help_one_who_asks_for_chips()
    {
        world.Server.Get<TeamChat>().Change(numbers => numbers with { MostGivers = 1 });
        Join(can);
        ada.Ask(TEAM_CREATE_AID_REQUEST);

        // The order counts: Eve uses up the only place for a giver, so Can, a member like her,
        // comes too late.
        Assert.Equal((SEND_TEAM_AID_RESULT.SUCCESS, SEND_TEAM_AID_RESULT.AID_FULL), (Help(eve), Help(can)));

        SEND_TEAM_AID_RESULT Help(Visitor by) => (SEND_TEAM_AID_RESULT)by
            .Ask(TEAM_SEND_AID_REQUEST, new SFSObject().PutInt("i", ada.Player.Id), TEAM_SEND_AID_RESPONSE).Int("r");
    }

    [Fact]
    public void Who_has_asked_for_chips_and_changes_the_team_gets_them_from_the_new_one()
    {
        // Eve asks in the first team and is in none for an hour, so the request has to outlive her
        // membership.
        eve.Ask(TEAM_CREATE_AID_REQUEST);
        eve.Ask(TEAM_LEAVE_REQUEST);
        world.Step(3600);

        eve.Ask(TEAM_JOIN_REQUEST, new SFSObject().PutInt("t", 0));
        world.Step(300);

        Assert.Contains(eve.Rewards, reward => reward.Int("type2") == (int)REWARD_CLAIM_TYPES.TEAM_AID);
    }

    [Fact]
    public void A_full_team_takes_nobody()
    {
        world.Server.Get<TeamRegister>().Change(numbers => numbers with { Capacity = 2 });

        Assert.Equal(JOIN_TEAM_RESULT.TEAM_FULL, Join(can));
    }

    [Fact]
    public void Who_was_sent_away_comes_back_only_by_invitation()
    {
        ada.Ask(TEAM_KICK_REQUEST, new SFSObject().PutInt("u", eve.Player.Id));
        Assert.Equal(JOIN_TEAM_RESULT.ALREADY_KICKED, Join(eve));

        // Ada's invitation lifts the ban that the kick left behind, and the same Join now
        // succeeds.
        Invite(by: ada, eve);
        Assert.Equal(JOIN_TEAM_RESULT.SUCCESS, Join(eve));
    }

    [Fact]
    public void A_computer_player_follows_an_invitation_and_its_team_lets_in_who_asks()
    {
        var teams = world.Server.Get<TeamRegister>();
        var computer = world.Server.Players.Computers.First(player => teams.Of(player) == null);
        // Any team but Ada's will do. It is made private so that Can must ask, and its least level
        // is 0 so that his level is no ground to refuse him.
        var closed = teams.All.First(other => other != team);
        (closed.IsPrivate, closed.LeastLevel) = (true, 0);

        ada.Ask(TEAM_INVITE_REQUEST, new SFSObject().PutInt("i", computer.Id));
        can.Ask(TEAM_JOIN_REQUEST, new SFSObject().PutInt("t", closed.Id));
        world.Step(10);

        Assert.Equal((team, closed), (teams.Of(computer), teams.Of(can.Player)));
    }

    [Fact]
    public void The_next_in_command_inherits_a_team()
    {
        // Can comes after Eve, so by time alone she would inherit. His rank as co-leader has to
        // weigh more.
        Join(can);
        ada.Ask(TEAM_SET_ROLE_REQUEST, new SFSObject().PutInt("u", can.Player.Id).PutInt("r", (int)TEAM_ROLE.CO_LEADER));

        can.Ask(TEAM_KICK_REQUEST, new SFSObject().PutInt("u", ada.Player.Id)); // not while she leads
        ada.Ask(TEAM_LEAVE_REQUEST);

        Assert.Equal((TEAM_ROLE.LEADER, TEAM_ROLE.MEMBER), (team.RoleOf(can.Player), team.RoleOf(eve.Player)));
    }

    [Fact]
    public void Of_equals_the_one_who_is_there_longest_inherits_a_team()
    {
        var first = world.SignIn("first");
        Join(first);
        Join(can);
        // Two leave before "new" comes. In a .NET Dictionary a newcomer takes a slot that was
        // freed, ahead of Can's, so the order of enumeration can't stand for who is there longest.
        first.Ask(TEAM_LEAVE_REQUEST);
        eve.Ask(TEAM_LEAVE_REQUEST);
        Join(world.SignIn("new"));

        ada.Ask(TEAM_LEAVE_REQUEST);

        Assert.Equal(TEAM_ROLE.LEADER, team.RoleOf(can.Player));
    }

    [Fact]
    public void People_inherit_a_team_before_computer_players()
    {
        var computer = ComputerJoins();
        // The computer player has both the higher rank and the longer membership, and Can must
        // still inherit before it.
        ada.Ask(TEAM_SET_ROLE_REQUEST, new SFSObject().PutInt("u", computer.Id).PutInt("r", (int)TEAM_ROLE.CO_LEADER));
        eve.Ask(TEAM_LEAVE_REQUEST);
        Join(can);

        ada.Ask(TEAM_LEAVE_REQUEST);

        Assert.Equal((TEAM_ROLE.LEADER, TEAM_ROLE.CO_LEADER), (team.RoleOf(can.Player), team.RoleOf(computer)));
    }

    [Fact]
    public void Computer_players_answer_in_a_team_s_chat_only_while_one_person_is_there()
    {
        var computer = ComputerJoins();

        Assert.Equal([ada.Player.Id], WhoSpeaks());
        eve.Ask(TEAM_LEAVE_REQUEST);
        // The chat keeps its earlier rows, so Ada's first message is listed again before her
        // second one and the answer to it.
        Assert.Equal([ada.Player.Id, ada.Player.Id, computer.Id], WhoSpeaks());

        IEnumerable<int> WhoSpeaks()
        {
            ada.Ask(TEAM_MESSAGE_REQUEST, new SFSObject().PutText("m", "Selam"));
            world.Step(10);
            // Rows whose "u" is not positive are left out, so that only what players said is
            // compared.
            return ada.Ask(TEAM_LOAD_CHAT_REQUEST, null, TEAM_LOAD_CHAT_RESPONSE).Array("m").Objects
                .Select(row => row.Int("u")).Where(id => id > 0);
        }
    }

    [Theory]
    [InlineData(TEAM_TYPE.PRIVATE)] // she declines a request
    [InlineData(TEAM_TYPE.PUBLIC)] // she removes a member
    public void Computer_players_come_to_who_leads_a_team_alone_until_one_is_refused(TEAM_TYPE type)
    {
        if (type == TEAM_TYPE.PRIVATE) Close(by: ada);
        Play(hours: 1);
        Assert.Empty(Uncalled());

        eve.Ask(TEAM_LEAVE_REQUEST);
        world.Until(() => Uncalled().Any(), [], step: 10);
        // Uncalled is evaluated lazily over the members and requests that the loop changes, so it
        // needs a copy.
        foreach (var computer in Uncalled().ToList())
        {
            // In a closed team the computer player waits with a request, which is declined; in an
            // open one it is a member already and is sent away.
            var request = team.Requests.Find(request => request.PlayerId == computer);
            if (request == null) ada.Ask(TEAM_KICK_REQUEST, new SFSObject().PutInt("u", computer));
            else ada.Ask(TEAM_JOIN_RESULT_REQUEST, new SFSObject().PutInt("p", request.Id).PutInt("r", (int)TEAM_REQUEST_RESPONSE.DECLINED));
        }

        Play(hours: 30);
        Assert.Empty(Uncalled());

        // Counts those who ask as well as those who are in, so that one check serves both types of
        // team.
        IEnumerable<int> Uncalled() => team.Members.Keys.Concat(team.Requests.Select(request => request.PlayerId))
            .Where(id => world.Server.Players.Find(id)!.IsComputer);
    }

    [Fact]
    public void An_invitation_that_was_declined_does_not_come_back_after_a_short_cut()
    {
        world.Server.Get<Popups>().Only = []; // Can is no newcomer
        world.Until(() => world.Server.Get<TeamRegister>().IsInvited(can.Player), [], step: 10);
        var invitation = can.Ask(TEAM_LIST_REQUEST, new SFSObject(), TEAM_LIST_RESPONSE).Array("t").Objects.First().Int("iid");
        can.Ask(TEAM_INVITE_REJECT, new SFSObject().PutInt("r", invitation));

        // Signing in anew is the short cut: each time Can is watched for six minutes, in which no
        // invitation may appear.
        foreach (var _ in Enumerable.Range(0, 3))
        {
            world.SignIn("can");
            Play(hours: 0.1);
            Assert.False(world.Server.Get<TeamRegister>().IsInvited(can.Player));
        }
    }

    [Fact]
    public void Who_waits_at_the_door_of_a_team_is_let_in_when_a_computer_player_inherits_it()
    {
        // Eve has to go first, since a person would inherit before the computer player.
        ada.Ask(TEAM_KICK_REQUEST, new SFSObject().PutInt("u", eve.Player.Id));
        ComputerJoins();
        Close(by: ada);
        Join(can);

        ada.Ask(TEAM_LEAVE_REQUEST);
        world.Step(10);

        Assert.Equal(TEAM_ROLE.MEMBER, team.RoleOf(can.Player));
    }

    [Fact]
    public void Who_deletes_the_account_leaves_no_name_in_the_chat_and_the_news_of_others()
    {
        // Taken now, because the player can't be found any more once the account is deleted.
        var (name, eveId) = (eve.Player.Profile.Name, eve.Player.Id);
        ada.Befriend(eve);
        ada.Quit();
        eve.Ask(SEND_PUSH_NOTIFICATION, new SFSObject().PutInt("toUserId", ada.Player.Id));
        // Both texts must hold the name at first, or its absence after the deletion would prove
        // nothing.
        Assert.All(Read(), text => Assert.Contains(name, text));

        eve.Ask(DELETE_USER, new SFSObject().PutText("r", "00001"));

        Assert.Null(world.Server.Players.Find(eveId));
        Assert.All(Read(), text => Assert.DoesNotContain(name, text));

        string[] Read()
        {
            // Signs Ada in anew each time, so that the texts show what the server tells her now,
            // and leaves again for the next reading.
            var reader = world.SignIn("ada");
            var chat = reader.Ask(TEAM_LOAD_CHAT_REQUEST, answer: TEAM_LOAD_CHAT_RESPONSE);
            string[] texts = [$"{chat}", $"{reader.Last(SET_NOTIFICATIONS)}"];
            reader.Quit();
            return texts;
        }
    }
}
