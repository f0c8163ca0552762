/*
 * Checks how the client's view models and request classes translate server data, using two tables
 * of cases. Each entry in the answers table pairs a sentence with a reader to run and the value it
 * must give, and one theory runs the entries by name. The requests table goes the other way and
 * pairs a request with the exact text of the parameters it sends. A separate test feeds damaged
 * lists to six list readers. The small static helpers build the server objects, so a case spells
 * out just the fields it is about.
 */
using Tarvo.Game.Chat;
using Tarvo.Game.Leaderboards;
using Tarvo.Game.Lobby;
using Tarvo.Game.News;
using Tarvo.Game.Platform;
using Tarvo.Game.Server.Requests;
using Tarvo.Game.Social;
using Tarvo.Game.Teams;
using Tarvo.Protocol;

namespace Tarvo.Tests.Game.Lobby;

/// <summary>The defaults and keys that differ from what one would guess.</summary>
public sealed class LobbyMessagesTests : ClientTest
{
    /// <summary>
    /// Makes a new object at each use, so a case that chains Put calls onto Profile or Teams cannot
    /// leave fields behind for the next one.
    /// </summary>
    static SFSObject Nothing => new();
    /// <summary>
    /// Status 0 stands for a profile that was found; without the field the status reads as
    /// NOT_EXIST. The cases add to this base: 2 victories in 3 games give 66, so the percentage is
    /// cut off and not rounded to 67.
    /// </summary>
    static SFSObject Profile => new SFSObject().PutInt("status", 0);
    /// <summary>
    /// The least that switches teams on. From Nothing the capacity is 0, from this it is the
    /// default 30. With "nci" at 30 days the interval is 30 * 86,400,000 = 2,592,000,000 ms, which
    /// no longer fits an int.
    /// </summary>
    static SFSObject Teams => new SFSObject().PutBool("i", true).PutObject("f", Nothing).PutObject("as", Nothing).PutObject("ar", Nothing);
    static SFSObject Person(int dbId, int rank) => new SFSObject().PutInt("dbId", dbId).PutInt("rank", rank);

    /// <summary>
    /// Puts the player's own row beside the rows of the page. Own rank 57 with only rank 1 on the
    /// page adds the own row at the end; the same dbId 7 on both sides stays one row; own rank 0
    /// adds none.
    /// </summary>
    static SetLeaderBoardViewModel Board(SFSObject my, params SFSObject[] people) =>
        new(new SFSObject().PutArray("people", Many(people)).PutObject("my", my));
    /// <summary>
    /// Joins the versions in the order in which Read returns them. Parts compare as numbers, so
    /// 1.10 comes before 1.2.1, which text order would reverse, and 1.2b, which is no number, goes
    /// last.
    /// </summary>
    static string Versions(params string[] versions) => string.Join(" ", VersionHistoryViewModel.Read(
        new SFSObject().PutArray("versionHistory", versions.Select(version => new SFSObject().PutText("version", version)).ToSFSArray()))
        .Select(it => it.Version));
    /// <summary>
    /// A subject of ten characters stays whole; an eleventh is cut off and replaced by three dots.
    /// </summary>
    static NewsFeedViewModel News(string subject) => new(new SFSObject().PutText("subject", subject));

    /// <summary>
    /// Readers are delegates, so a view model is built inside its own test and an exception there
    /// fails that case alone. The index syntax replaces an entry whose name is used twice without
    /// any error, so a new case needs a name of its own. Cases with a pattern such as { IAmInList:
    /// false } fall back to 0 when it does not match, and so fail on either half of the condition.
    /// </summary>
    static readonly Dictionary<string, (Func<object?> Read, object? Expected)> answers = new()
    {
        ["a profile without a status"] = (() => new SetUserProfileViewModel(Nothing).Status, USER_PROFILE_RESPONSE_STATUS.NOT_EXIST),
        ["request to a buddy, not told"] = (() => new SetUserProfileViewModel(Profile).IsFriendRequestSent, true),
        ["most chips ever, not told"] = (() => new SetUserProfileViewModel(Profile.PutLong("chip", 70)).BiggestAmount, 70L),
        ["role of who has no team"] = (() => new SetUserProfileViewModel(Profile).TeamRole, TEAM_ROLE.NOT_MEMBER),
        ["games won of a hundred"] =
            (() => new SetUserProfileViewModel(Profile.PutInt("victory", 2).PutInt("totalPlayed", 3)).WinRatePercentage, 66),
        ["a guest has no rank"] =
            (() => new SetUserProfileViewModel(Profile.PutLong("dailyRank", 4).PutBool("isGuest", true)).TodayLeadeboardRank, null),
        ["compared with nobody"] =
            (() => new GetProfileComparisonResponse(new SFSObject().PutObject("my", Profile)).Other.Status,
                USER_PROFILE_RESPONSE_STATUS.NOT_EXIST),
        ["an unknown buddy"] =
            (() => (new TarvoBuddy(null).DbId, new TarvoBuddy(null).Level, new TarvoBuddy(null).IsInGame), (-1, 1, false)),

        ["time of a ranking, not told"] = (() => Board(Nothing).RemainingTime, 1_000_000_000L),
        ["own row below the page"] =
            (() => Board(Person(7, 57), Person(1, 1)) is { IAmInList: false } board ? board.People[^1].DbId : 0, 7),
        ["own row is on the page"] = (() => Board(Person(7, 1), Person(7, 1)) is { IAmInList: true } board ? board.People.Count : 0, 1),
        ["without a rank no row"] = (() => Board(Person(7, 0), Person(1, 1)) is { IAmInList: true } board ? board.People.Count : 0, 1),

        ["device that used no code"] =
            (() => new GetInviteCodeDeviceConfigResponse(new SFSObject().PutBool("isAlreadyRedeem", false)).IsNewDevice, true),
        ["device, not told"] = (() => new GetInviteCodeDeviceConfigResponse(Nothing).IsNewDevice, false),

        ["newest version first, nonsense last"] = (() => Versions("1.2b", "1.2", "1.10", "1.2.1"), "1.10 1.2.1 1.2 1.2b"),
        ["news count as read"] = (() => News("").DidRead, true),
        ["short subject"] = (() => News("0123456789").ShortSubject, "0123456789"),
        ["long subject"] = (() => News("0123456789a").ShortSubject, "0123456789..."),
        ["only some news have rewards"] = (() => new NewsFeedViewModel(new SFSObject().PutInt("reasonType", (int)REASON.KNOCKOUT)
            .PutObject("details", new SFSObject().PutInt("rewardId", 5))).HasReward, false),

        ["teams are off"] = (() => new TeamConfigViewModel(Nothing).Capacity, 0),
        ["size of a team"] = (() => new TeamConfigViewModel(Teams).Capacity, 30),
        ["a month between names"] =
            (() => new TeamConfigViewModel(Teams.PutInt("nci", 30)).NameChangeIntervalAsMillisecond, 2_592_000_000L),
        ["a member's role and level"] = (() => (new TeamPerson(Nothing).Role, new TeamPerson(Nothing).Level), (TEAM_ROLE.MEMBER, 1)),
        ["an answer without a result"] = (() => new JoinTeamViewModel(Nothing).Result, JOIN_TEAM_RESULT.FAIL),
        ["the teams in battle by rank"] = (() => string.Join(" ", new SetTeamBattleBoardViewModel(new SFSObject().PutArray("t", Many(
            [.. new[] { 3, 1, 2 }.Select(rank => new SFSObject().PutObject("t", Nothing).PutInt("r", rank))]))).Teams.Select(
                team => team.Rank)), "1 2 3"),
        ["what the system says in a team"] = (() => new TeamChatViewModel(new SFSObject()
            .PutText("m", """{"act":"kicked","who":"Ada","by":"Can","old_role":2,"new_role":-1}""")).TeamActInformation,
            new TeamActInformMessage
            {
                Act = "kicked",
                Who = "Ada",
                By = "Can",
                OldRole = TEAM_ROLE.MEMBER,
                NewRole = TEAM_ROLE.NOT_MEMBER,
            }),
        ["text for a refusal"] =
            (() => TeamActionResultNotifier.GetKey(JOIN_TEAM_RESULT.TEAM_FULL), "TEAM.NOTIFICATIONS.JOIN_TEAM_RESULT.TEAM_FULL"),
        ["text for a leader's answer"] =
            (() => TeamActionResultNotifier.GetKey(TEAM_REQUEST_RESPONSE.ACCEPTED),
                "TEAM.NOTIFICATIONS.TEAM_REQUEST_RESPONSE_RESULT.ACCEPTED"),
    };

    /// <summary>
    /// Hands over the names alone: the test runner can show and store a string, but not a delegate.
    /// </summary>
    public static TheoryData<string> Answers => [.. answers.Keys];

    [Theory, MemberData(nameof(Answers))]
    public void The_client_reads_what_the_server_means(string what) => Assert.Equal(answers[what].Expected, answers[what].Read());

    [Fact]
    public void A_row_that_cannot_be_read_costs_only_itself()
    {
        // One empty object and one bare number: the first is a row with nothing but defaults, the
        // second is no row at all.
        static SFSObject Rows(string key) => new SFSObject().PutArray(key, Many(Nothing).AddInt(4));
        int[] rows =
        [
            new GetProfileViewersViewModel(Rows("profileViewedList")).ProfileViewedList.Count,
            new RecentPlayedViewModel(Rows("pl")).Players.Count,
            new SetLeaderBoardViewModel(Rows("people")).People.Count,
            new SetChallengeablePeopleViewModel(Rows("people")).Peoples.Count,
            new GetTeamsViewModel(Rows("t")).Teams.Count,
            new TeamChestProgressResultModel(Rows("p")).People.Length,
        ];
        // A count of 0 would mean that the number spoiled the whole list, a count of 2 that it was
        // taken for a row. A reader that throws fails the test earlier, while the array is being
        // built.
        Assert.All(rows, count => Assert.Equal(1, count));
    }

    /// <summary>
    /// Values that say nothing are left out: an empty search text or team 0 leaves "{}". An empty
    /// name is still sent when a team is created, while an edit sends only what was set, here the
    /// logo. The reasons of a report travel as one text, joined by commas.
    /// </summary>
    static readonly Dictionary<AbstractSFSZoneRequest, string> requests = new()
    {
        [new BlockUnblockUserRequest(7, BLOCK_STATUS.REPORT, [REPORT_REASONS.UnsuitableChat, REPORT_REASONS.Cheating], "look")] =
            """{dbId: 7, blockType: 3, report: {comment: "look", checks: "3,10"}}""",
        [new BlockUnblockUserRequest(7, BLOCK_STATUS.BLOCK)] = "{dbId: 7, blockType: 2}",
        [new GetChallengeablePeopleRequest(12)] = "{gameRoomId: 12}",
        [new GetChallengeablePeopleRequest(ChallengeType.Team)] = "{gameRoomId: 0, t: 1}",
        [new QuickPlayRequest("", JoinPath.quick_play_from_room)] = "{}",
        [new GlobalChatMessageRequest("hi", isMegaphoneMessage: false)] = """{m: "hi"}""",
        [new EditTeamRequest(new(LogoId: 4))] = "{l: 4}",
        [new CreateTeamRequest(new("", Type: TEAM_TYPE.PRIVATE))] = """{n: "", t: 1}""",
        [new JoinTeamRequest(0)] = "{}",
        [new GetTeamsRequest("")] = "{}",
    };

    [Fact]
    public void A_request_says_no_more_than_it_means()
    {
        // Comparing the printed form checks names, values, order and the absence of further fields
        // at once.
        foreach (var (request, sent) in requests) Assert.Equal(sent, request.Params.ToString());
    }
}
