/*
 * Presses buttons while the connection loses requests or answers, and compares what the server has
 * stored afterwards with a run on a sound line. Play is the core: it prepares the player, notes
 * the state, sets the losses, presses, breaks the line and waits for the return. The table of
 * presses feeds the theories by request name, and the list of requests that may get lost decides
 * which outcome is right. A last test goes through the client's request types by reflection, so
 * that a new one cannot be added without deciding what becomes of it.
 */
using System.Text.RegularExpressions;
using Tarvo.Engine.UI;
using Tarvo.Game.Chat;
using Tarvo.Game.Chests;
using Tarvo.Game.Knockout;
using Tarvo.Game.Lobby;
using Tarvo.Game.MiniGames;
using Tarvo.Game.MiniGames.Aviator;
using Tarvo.Game.MiniGames.FortuneWheel;
using Tarvo.Game.Platform.Analytics;
using Tarvo.Game.Platform.Push;
using Tarvo.Game.Platform.Unused;
using Tarvo.Game.Rewards;
using Tarvo.Game.Server.Requests;
using Tarvo.Game.Settings;
using Tarvo.Game.Shell;
using Tarvo.Game.Social;
using Tarvo.Game.Social.Invitations;
using Tarvo.Game.Social.Unused;
using Tarvo.Game.Store;
using Tarvo.Game.Support;
using Tarvo.Game.Tables.Messages;
using Tarvo.Game.Teams;
using Tarvo.Rules;
using Tarvo.Tests.Game.Teams;
using static Tarvo.Protocol.Names.REWARD_CLAIM_TYPES;

namespace Tarvo.Tests.Game.Server;

/// <summary>What becomes of a press when the line dies under it: before the request arrives, or before its answer does.</summary>
public sealed class DyingLineTests
{
    /// <summary>
    /// Under LosesRequests the answers are lost as well; under LosesAnswers the server does act,
    /// but the client does not hear of it.
    /// </summary>
    enum Lines { Sound, LosesRequests, LosesAnswers }

    /// <summary>By what they send: the way to the button, and the press.</summary>
    static readonly Dictionary<Type, (Action<TestPlayer> Prepare, Action<TestPlayer> Press)> presses = new()
    {
        [typeof(ClaimRewardRequest)] = (ada => ada.OpensRewards(), ada => ada.Collects(WELCOME).Waits(4)),
        [typeof(ClaimDailyRewardRequest)] = (ada => ada.OpensRewards().Collects(LOYALTY_BONUS), ada => ada.Presses("COLLECT").Waits(4)),
        [typeof(ClaimFortuneWheelRequest)] = (
            ada => ada.Presses("FreeWheel").Presses("Spin").PlaceOf("COLLECT"), ada => ada.Presses("COLLECT").Waits(4)),
        [typeof(SendChipRequest)] = (ada => ada.Befriends(ada.MeetsAbsentee("Nazlı")), ada => ada.Presses("Buddies/SendChips")),
        [typeof(RateUsRequest)] = (ada => ada.Opens(Menus.Rateus).Presses("Star3"), ada => ada.Presses("RATE_US.SEND")),
        [typeof(UserFeedbackRequest)] = (
            ada => ada.InSettings().FillsContactForm("ada@example.org", "Hello!"), ada => ada.Presses("CONTACT_US.SEND")),
        [typeof(GlobalChatMessageRequest)] = (
            ada => ada.Presses("Chat").Presses("CHAT.WRITE").Types("Selam").Presses("MegaphoneBtn"),
            ada => ada.Presses("MEGAPHONE_MESSAGE.SEND")),
        [typeof(EditTeamRequest)] = (
            ada => ada.FoundsTeam().Presses("TEAM.TEAM_VIEW.EDIT").Presses("CREATE_TEAM.NAME").Types(" & Kings"),
            ada => ada.Presses("SaveTeam")),
        [typeof(LeaveTeamRequest)] = (ada => ada.JoinsAnyTeam().Presses("TEAM.TEAM_VIEW.LEAVE"), ada => ada.Presses("InfoBox/Ok")),
        [typeof(InviteToTeamRequest)] = (
            ada => ada.FoundsTeam().LooksAt(ada.MeetsAbsentee("Nazlı")), ada => ada.Presses("MINI_PROFILE.INVITE_TEAM")),
        [typeof(SetTeamRequest)] = (ada => IsAsked(ada), ada => ada.Presses("Accept")),
        [typeof(KickFromTeamRequest)] = (ada => ChoosesForMember(ada, "KICK"), ada => ada.Presses("InfoBox/Ok")),
        [typeof(SetTeamRoleRequest)] = (ada => ChoosesForMember(ada, "PROMOTE"), ada => ada.Presses("InfoBox/Ok")),

        [typeof(ChestRequest)] = (ada => ada.Opens(Menus.LuckyChest), ada => ada.Presses("Price")),
        [typeof(CreateTeamRequest)] = (
            ada => ada.OpensTeams().Presses("TEAM_LIST.CREATE").Presses("CREATE_TEAM.NAME").Types("Aces"),
            ada => ada.Presses("CreateTeam")),
        [typeof(GenericRedeemCodeRequest)] = (
            ada => ada.OpensRewards().Presses("GROUPED_REWARD.REDEEM").Presses("CASH_OUT.HINT").Types("merhaba"),
            ada => ada.Presses("CASH_OUT.BTN")),
        [typeof(JoinTeamRequest)] = (ada => ada.OpensTeams(), ada => ada.Presses("TEAM_LIST.QUICK_JOIN")),
        [typeof(OpportunityChainProgressRequest)] = (ada => ada.Opens(Menus.OpportunityChain), ada => ada.Presses("PRICE.FREE")),
        [typeof(ProductExchangeRequest)] = (
            ada => ada.OpensStore().Presses("STORE.FEATURES").Presses("STORE.FEATURES.WHO_VIEW"), ada => ada.Presses("Duration1")),
        [typeof(RunFortuneWheelIAPRequest)] = (ada => ada.Presses("SpecialWheel"), ada => ada.Presses("Spin")),
        [typeof(TeamChestClaimRequest)] = (ada => TeamEventTests.BeforeOpenChests(ada.World), ada => ada.Presses("Chest1/TEAM_CHEST.CLAIM")),
        [typeof(StartKnockoutRequest)] = (ada => ada.OnKnockoutMap().Presses("Start").Presses("Fee1"), ada => ada.Presses("Play")),
    };

    /// <summary>What may get lost: after the return the player sees that it is still to be done, or the game sends it again.</summary>
    static readonly HashSet<Type> mayGetLost =
    [
        typeof(CreateTeamRequest), typeof(CreateTeamAidRequest), typeof(CustomLeaveGameRequest), typeof(DeleteKnockoutRequest),
        typeof(JoinKnockoutQueueRequest), typeof(JoinTeamRequest), typeof(KickUserInGameRequest), typeof(LeaveKnockoutQueueRequest),
        typeof(OpportunityChainProgressRequest), typeof(ProductExchangeRequest), typeof(RunFortuneWheelFreeRequest),
        typeof(SendChallengeRequest), typeof(SendChipAidRequest), typeof(SendPushNotificatonRequest), typeof(StartKnockoutRequest),
        typeof(SuperChallengeRequest),

        typeof(AviatorExitRequest), // by then the flight is over

        typeof(EmptyRequest), typeof(FBFriendPermissionGrantedRequest), typeof(ImpressionAdRevenue), typeof(ReadBuddyMessagesRequest),
        typeof(RecentPlayedRequest), typeof(RefreshBuddiesRequest), typeof(SetAdjustAttributeRequest), typeof(SetContactTypesRequest),
        typeof(SetFacebookPermissionRequest), typeof(SetLanguageRequest),
        typeof(SetPushRegistrationIdRequest), typeof(SetUserSettingsRequest), typeof(TeamBattleBoardRequest),
        typeof(TeamChatHistoryRequest), typeof(TeamChestProgressRequest), typeof(TeamMessageSeenRequest),
    ];

    /// <summary>Rooms and mini-games show only what the server says.</summary>
    static readonly Type[] ofRooms =
    [
        typeof(AbstractSFSGameRequest), typeof(BaseOfGameRequest), typeof(BaseOfMiniGamePlayRequest), typeof(BaseOfChatRequest),
    ];

    /// <summary>Stored things that change by themselves meanwhile.</summary>
    static readonly Regex besides = new(@"^\d+ (GameServer|Statistics|TeamEvents|TeamChat|Leaderboards)");

    /// <summary>
    /// Names stand in for the types as test data, and each test looks its press up again by name.
    /// Two request types with the same short name would make that lookup throw.
    /// </summary>
    public static TheoryData<string> Requests => [.. presses.Keys.Select(type => type.Name)];

    [Theory, MemberData(nameof(Requests))]
    public void What_was_pressed_is_done_once_or_still_to_be_done(string request)
    {
        var press = presses.Single(press => press.Key.Name == request);
        var (before, done) = Play(press.Value, Lines.Sound);
        // A press that changes nothing stored would make the comparisons below pass without
        // proving anything.
        Assert.NotEqual(before, done);

        // A lost request must either leave no trace, if it may get lost, or be sent again after
        // the return. CreateTeamRequest has to end in the state before the press,
        // ClaimRewardRequest in the state after it.
        Assert.Equal(mayGetLost.Contains(press.Key) ? before : done, Play(press.Value, Lines.LosesRequests).After);
        // Here the server has already acted, so the outcome is the same for all: a repeated
        // request must not change the state a second time.
        Assert.Equal(done, Play(press.Value, Lines.LosesAnswers).After);
    }

    [Theory, MemberData(nameof(Requests))]
    public void On_a_plain_server_too_nothing_is_done_twice_and_a_claimed_prize_is_paid(string request)
    {
        var press = presses.Single(press => press.Key.Name == request);
        var (before, done) = Play(press.Value, Lines.Sound);
        // On the plain server only these two claims are expected to be made good after the request
        // was lost. The others must stay undone, even those that are sent again in the test above.
        var isRepeated = press.Key == typeof(ClaimRewardRequest) || press.Key == typeof(ClaimFortuneWheelRequest);

        Assert.Equal(isRepeated ? done : before, PlayOnPlainServer(Lines.LosesRequests));
        Assert.Equal(done, PlayOnPlainServer(Lines.LosesAnswers));

        // Each call opens a new server, because Play disposes of the world it is given.
        string PlayOnPlainServer(Lines line) =>
            Play(press.Value, line, PlainServer.Open(PlainServer.Pings.Never, start: World.Noon)).After;
    }

    /// <summary>
    /// With isAnswered the answer does arrive, but the line breaks 0.3 after the payment, before
    /// the player has seen the prize.
    /// </summary>
    [Theory]
    [InlineData(nameof(ChestRequest))]
    [InlineData(nameof(ChestRequest), true)] // the lid is still closed
    [InlineData(nameof(GenericRedeemCodeRequest))]
    [InlineData(nameof(RunFortuneWheelIAPRequest))]
    [InlineData(nameof(RunFortuneWheelIAPRequest), true)] // the wheel still turns
    [InlineData(nameof(TeamChestClaimRequest))]
    public void A_prize_that_was_paid_but_not_seen_is_shown_after_the_return(string request, bool isAnswered = false)
    {
        using var world = new World(start: World.Noon);
        var ada = world.Player.InLobby();
        var (prepare, press) = presses.Single(press => press.Key.Name == request).Value;
        prepare(ada);
        ada.Waits(0.5);
        // The wealth is noted before the press, since its change is the sign that the prize was
        // paid.
        var (before, link) = (ada.Wealth, world.Network.Links[0]);
        link.LosesAnswers = !isAnswered;
        press(ada);
        // The line may drop only after the payment; earlier, the request itself could be lost and
        // there would be no prize to show.
        ada.WaitsUntil(() => ada.Wealth != before).Waits(0.3);
        link.Drop();

        // The line has dropped by now, so the prize has to be shown on the strength of what the
        // client learns after its return.
        ada.SitsThroughClaim();
    }

    [Fact]
    public void A_prize_does_not_hold_up_the_return_to_a_running_game()
    {
        using var world = new World();
        // The spin leaves a prize that is still to be shown when the line breaks.
        var ada = world.Player.JoinsTable(GAME_TYPES.BIDDING).Presses("Store").Presses("STORE.SPECIAL_WHEEL").Presses("Spin").Waits(1);
        world.Network.Links[0].Drop();
        ada.WaitsFor(Menus.Reconnect);
        // WaitsFor has made sure that the reconnect screen was there; without that, this condition
        // would hold at once, before the break was noticed.
        world.Until(() => !ada.Sees(Menus.Reconnect));

        // The short limit is the point: showing the prize first would take the place of the table.
        ada.WaitsFor(Menus.GameTable, most: 1);
    }

    [Fact]
    public void Every_request_arrives_although_the_line_dies_or_is_known_to_need_no_care()
    {
        using var world = new World();
        world.Player.SignIn();

        // Collects requests for which nobody has decided. Left out are those that may get lost,
        // those of rooms, and by name those that begin with Get, Informer or Voice or end in
        // ConfigRequest. The rest must say themselves that they must arrive or work offline, which
        // only an instance can tell, so each is made with example arguments from its first
        // constructor.
        var forgotten = world.Player.Ask(() => (
            from type in typeof(AbstractSFSZoneRequest).Assembly.GetTypes()
            where type.IsSubclassOf(typeof(AbstractSFSZoneRequest)) && !type.IsAbstract && !type.IsGenericType
            where !mayGetLost.Contains(type) && !ofRooms.Any(type.IsSubclassOf)
            where !Regex.IsMatch(type.Name, "^(Get|Informer|Voice)|ConfigRequest$")
            let request = (AbstractSFSZoneRequest)EveryRequestTests.Make(type.GetConstructors()[0])
            where !request.MustArrive && !request.IsOfflineRequest
            select type.Name).ToList());

        Assert.True(forgotten.Count == 0, $"""
            What becomes of these when the connection breaks under them? {string.Join(", ", forgotten)}
            If it only reads, let its name begin with "Get". If it has to be done, override MustArrive.
            If the player sees after the return that it is still to be done, add it to mayGetLost in this test.
            """);
    }

    /// <summary>
    /// Returns the stored state before the press and after everything has settled. A world passed
    /// in is disposed of here as well, so the caller must not use it again.
    /// </summary>
    static (string Before, string After) Play((Action<TestPlayer> Prepare, Action<TestPlayer> Press) press, Lines line, World? on = null)
    {
        // Runs that are compared start at the same time, so that what depends on the clock comes
        // out alike.
        using var world = on ?? new World(start: World.Noon);
        var ada = world.Player.InLobby();
        press.Prepare(ada);
        ada.Waits(0.5);
        // The losses are set only after the preparation, which needs a working line, and they
        // belong to this first link. Sound sets neither; both other lines lose the answers.
        var (before, link) = (StateOf(world), world.Network.Links[0]);
        (link.LosesRequests, link.LosesAnswers) = (line == Lines.LosesRequests, line != Lines.Sound);
        press.Press(ada);
        ada.Waits(0.5);
        // The press first gets time to be sent into the loss; only then does the break force the
        // client to connect anew.
        if (line != Lines.Sound) link.Drop();
        // Leaves time for the return, for repeated requests and for their effects; a state read
        // too early would look like a lost press.
        ada.Waits(8);
        // After a break the player has to be back in the lobby by now, and the balance shown must
        // be right; a run on a sound line skips both checks.
        Assert.True(line == Lines.Sound || ada.IsInLobby, $"{ada}");
        Assert.Null(line == Lines.Sound ? null : ada.WrongBalance());
        return (before, StateOf(world));
    }

    /// <summary>All that the server keeps.</summary>
    static string StateOf(World world)
    {
        // Puts each row into one line, in a fixed order, so that the states of two worlds can be
        // compared as plain text.
        using var command = world.Server.Storage.Database.CreateCommand();
        command.CommandText = "SELECT owner || ' ' || kind || ' ' || CAST(json AS TEXT) FROM state ORDER BY owner, kind";
        using var rows = command.ExecuteReader();
        List<string> state = [];
        while (rows.Read()) state.Add(rows.GetString(0));
        // Leaves out rows that change by themselves, such as one starting with "7 Statistics", and
        // masks what differs between runs by time alone: 13 digits in a row, the length of a
        // present-day Unix time in milliseconds, and the value of LastSeen. So "LastSeen":12
        // becomes (time).
        return Regex.Replace(string.Join('\n', state.Where(row => !besides.IsMatch(row))), @"\d{13}|""LastSeen"":\d+", "(time)");
    }

    /// <summary>
    /// A founder has no requests to answer at first, so this waits for company before it opens
    /// them.
    /// </summary>
    static TestPlayer IsAsked(TestPlayer ada) => ada.FoundsTeam().WaitsForTeamCompany().Presses("TEAM.TEAM_VIEW.REQUESTS");

    /// <summary>
    /// The team needs a second member before there are options to choose, so a request is accepted
    /// first. It stops at the question that the press then confirms.
    /// </summary>
    static void ChoosesForMember(TestPlayer ada, string option) =>
        IsAsked(ada).Presses("Accept").Hits(Key.Escape).Presses("MemberOptions").Presses($"TEAM.MEMBER_OPTIONS.{option}");
}
