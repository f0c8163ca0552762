/*
 * Sends lobby requests one after another from two signed-in players to the local server, and
 * checks either the answer that arrives on a channel or the state that a request leaves behind.
 * Exchanges is an ordered script: Answer and Change wrap a request in an Exchange whose Run sends
 * it, steps the world until the result shows, and returns null for success or a short reason for
 * failure. The test signs both players in, runs the script and gathers the failures. Then it drops
 * Ada's connection and compares her state before and after a second sign-in. The entries share one
 * world, so later ones build on earlier ones.
 */
using System.Runtime.CompilerServices;
using Tarvo.Game.Account;
using Tarvo.Game.Chat;
using Tarvo.Game.Chests;
using Tarvo.Game.Knockout;
using Tarvo.Game.Leaderboards;
using Tarvo.Game.Lobby;
using Tarvo.Game.MiniGames.Aviator;
using Tarvo.Game.MiniGames.Dice;
using Tarvo.Game.MiniGames.FootballBets;
using Tarvo.Game.MiniGames.FortuneWheel;
using Tarvo.Game.MiniGames.Plinko;
using Tarvo.Game.MiniGames.ScratchAndWin;
using Tarvo.Game.MiniGames.SlotMachine;
using Tarvo.Game.Notifications;
using Tarvo.Game.Platform;
using Tarvo.Game.Rewards;
using Tarvo.Game.Server.Bus;
using Tarvo.Game.Server.Connection;
using Tarvo.Game.Server.Requests;
using Tarvo.Game.Settings;
using Tarvo.Game.Shell;
using Tarvo.Game.Social;
using Tarvo.Game.Store;
using Tarvo.Game.Tables.Messages;
using Tarvo.Game.Teams;
using Tarvo.Game.Tutorials;
using Tarvo.Rules;

namespace Tarvo.Tests.Game.Lobby;

/// <summary>
/// Every request of the lobby against the local server: what comes back must be its model, filled. It bets on a football match, and
/// begins at noon so that none kicks off meanwhile.
/// </summary>
public sealed class RoundTripTests() : WorldTest(new(players: 2, start: World.Noon))
{
    /// <summary>
    /// Ada is the sender when an entry names nobody, since Answer and Change fall back to her. Her
    /// state is also the one compared across the second sign-in.
    /// </summary>
    TestPlayer Ada => world.Players[0];
    /// <summary>
    /// Eve is the other side of whatever takes two: friendship, messages, gifts of chips, team aid
    /// and challenges. Entries bring her in through from or to.
    /// </summary>
    TestPlayer Eve => world.Players[1];
    /// <summary>
    /// The expression is the same as the one for Eve, so the player whose Ask evaluates it decides
    /// which account is read. Outside an Ask or Do it would not be tied to either player.
    /// </summary>
    int AdaId => Ada.Ask(() => GameManager.Account.DbId);
    /// <summary>
    /// Ada's requests use this id while they are built inside her own Do, so an Ask of one player
    /// can run nested in a call of the other.
    /// </summary>
    int EveId => Eve.Ask(() => GameManager.Account.DbId);

    /// <summary>
    /// Me means whoever is being asked. In a request it is the sender and in a check it is the
    /// receiver: when Eve sends to Ada, Me.GetBuddy(EveId) in the condition looks into Ada's list.
    /// Use it only in code that runs within Do or Ask.
    /// </summary>
    static AccountViewModel Me => GameManager.Account!;
    /// <summary>
    /// The play requests take ConfigIndex from here at the moment they are sent. In the script, the
    /// config request of each mini-game stands before its plays, so keep that order when adding a
    /// game.
    /// </summary>
    static GameSettingsViewModel Settings => GameManager.OnlineGameSettings!;
    /// <summary>
    /// Depends on the player asked, like Me: Eve finds the id of the friend request here to accept
    /// it, and Ada looks here to see that Eve no longer counts as a new buddy.
    /// </summary>
    static SetNotificationsViewModel Notifications => GameManager.Notifications!;

    /// <summary>A request, and the answer that must come to the player, or to somebody else.</summary>
    Exchange Answer<M>(Func<AbstractSFSZoneRequest> request, Channel<M> channel,
        Func<M, bool> isFilled, TestPlayer from = null, TestPlayer to = null,
        [CallerArgumentExpression(nameof(request))] string name = "") => new(name, () =>
    {
        // The defaults are filled in when the exchange runs, because a property such as Ada cannot
        // be the default value of a parameter.
        from ??= Ada;
        // This has to follow the line above, as the receiver defaults to the sender. Naming only
        // from: Eve makes her both sender and receiver; naming only to: Eve leaves Ada as the
        // sender and lets Eve receive; naming nobody gives Ada both parts.
        to ??= from;
        // Collects what arrives, so that an empty list means no answer yet, whatever type M is. If
        // several answers come in before the listener is removed, the first one is judged.
        List<M> answers = [];
        // A named local function gives AddListener and RemoveListener equal delegates. Two lambdas
        // written separately would not compare equal, even with the same body.
        void Take(M answer) => answers.Add(answer);
        // The listener is in place before the request goes out, so that an answer that comes at
        // once is not missed. It is added as the receiver, who can be somebody other than the
        // sender.
        to.Do(() => channel.AddListener(Take));
        // The request is created here and not when the script is built, so its arguments come from
        // the state that earlier entries left, such as the id of the first join request or the
        // current ConfigIndex.
        from.Do(() => request().Send());
        // Stops at the first answer or after 300 steps, so a request that stays unanswered becomes
        // a reported failure and does not hang the test.
        for (var i = 0; i < 300 && answers.Count == 0; i++) world.Step();
        // Runs after a timeout too. Otherwise this listener would still be there when a later
        // entry uses the same channel, as several entries do with OnSetUserProfile or
        // OnRunSlotMachine.
        to.Do(() => channel.RemoveListener(Take));
        // Null stands for success. With no answer the check is not run, because answers[0] does
        // not exist; otherwise the check runs as the receiver, and false gives "an answer with
        // gaps".
        return answers.Count == 0 ? "no answer" : to.Ask(() => isFilled(answers[0])) ? null : "an answer with gaps";
    });

    /// <summary>A request, and how the player must stand after it.</summary>
    Exchange Change(Func<AbstractSFSZoneRequest> request, Func<bool> condition, TestPlayer from = null, TestPlayer to = null,
        [CallerArgumentExpression(nameof(request))] string name = "",
        [CallerArgumentExpression(nameof(condition))] string what = "") => new(name, () =>
    {
        // Resolved in the same order as in Answer. The entry that accepts the friend request names
        // both: Eve sends, and the condition is asked of Ada.
        from ??= Ada;
        to ??= from;
        // No channel is listened to here. This form suits requests whose effect shows in the
        // account, the settings or the notifications rather than in an answer of their own.
        from.Do(() => request().Send());
        // The condition is asked before each step, so one that already holds costs no step at all.
        // To prove something, a condition should therefore be one that does not hold before the
        // request.
        for (var i = 0; i < 300 && !to.Ask(condition); i++) world.Step();
        // Asked again because the loop can also end by its count. The text of the condition comes
        // from the caller's source, so a failure reads like "not () => !Me.HasFortuneWheel".
        return to.Ask(condition) ? null : $"not {what}";
    });

    /// <summary>
    /// Being a record lets AfterVideo copy an exchange and replace only Run, keeping the name. Name
    /// holds the source text of the request lambda, such as "() =&gt; new
    /// TeamChatHistoryRequest()", and Run returns null when all is well.
    /// </summary>
    sealed record Exchange(string Name, Func<string?> Run);

    /// <summary>Nobody watches two videos at once.</summary>
    Exchange AfterVideo(Exchange exchange) => exchange with
    {
        Run = () =>
        {
            // The wait is part of Run, so the time passes when the turn of this entry comes and
            // not while the list is being built.
            world.Wait(11);
            // This is the Run of the record that was passed in. The copy made by with has the new
            // Run, so the call does not lead back into itself.
            return exchange.Run();
        },
    };

    /// <summary>
    /// The order matters. Ada looks at Eve's profile before Eve reads who viewed her; the friend
    /// request comes before its acceptance, and that before the messages. The football bet stands
    /// between two config requests, the second of which must show 500 on the home side. One
    /// cash-out in Aviator succeeds and the next fails, since the flight is already cashed out. Eve
    /// joins Ada's team, gets a role, sends aid, is kicked and is then invited again. Insert new
    /// entries where they leave these states alone. Reading the property builds the list, but sends
    /// nothing until Run is called.
    /// </summary>
    IEnumerable<Exchange> Exchanges =>
    [
        Answer(() => new GetOnlinePeopleRequest(), LobbyChannels.OnSetOnlinePeople,
            it => it.OnlineCount > 40 && it.TotalCount >= it.OnlineCount),
        Answer(() => new GetUserProfileRequest(EveId), SocialChannels.OnSetUserProfile,
            it => it.DbId == EveId && it.Name != "" && it.Chip > 0 && !it.IsFriendRequestSent),
        Answer(() => new GetUserProfileRequest(5), SocialChannels.OnSetUserProfile,
            it => it.Status == USER_PROFILE_RESPONSE_STATUS.NOT_EXIST),
        Answer(() => new GetProfileComparisonRequest(EveId), SocialChannels.OnProfileComparison,
            it => it.My.DbId == AdaId && it.Other.DbId == EveId && it.My.TarvoMoney > 0),
        Answer(() => new GetProfileViewersRequest(1), SocialChannels.OnGetProfileViewers,
            it => it.ProfileViewedList[0].ViewerDbId == AdaId && it.ProfileViewedList[0].SeenDate == 0, from: Eve),
        Change(() => new WhoViewsSeenRequest(), () => Notifications.Whoview.NotSeenCount == 0, from: Eve),
        Change(() => new SetAvatarRequest(3), () => Me.ProfilePhoto == "RESOURCE_Avatars/a3"),
        Answer(() => new ProductExchangeRequest(PRODUCT_TYPES.WHO_VIEW, 1), StoreChannels.OnProductExchange,
            it => it.IsSuccess && Me.TarvoMoney == 450 && Me.GetProductRemainingTime(PRODUCT_TYPES.WHO_VIEW) > 7 * 86_400_000L),
        Answer(() => new ProductExchangeRequest(PRODUCT_TYPES.AVATAR, 0, 30), StoreChannels.OnProductExchange,
            it => it.IsSuccess && Me.GetProductRemainingTime(PRODUCT_TYPES.AVATAR, 30) > 0),
        Answer(() => new ProductExchangeRequest(PRODUCT_TYPES.WHO_VIEW, 99), StoreChannels.OnProductExchange, it => !it.IsSuccess),
        Answer(() => new GetLeaderBoardRequest(LEADERBOARD_TYPES.RICHY, 0, 10), LeaderboardChannels.OnSetLeaderBoard,
            it => it.People.Count == 11 && !it.IAmInList && it.People[0].Chip >= it.People[1].Chip
                && it.My.Rank > 10 && it.RemainingTime > 0),
        Answer(() => new GetLeaderBoardRequest(LEADERBOARD_TYPES.DAILY, 0, 10), LeaderboardChannels.OnSetLeaderBoard,
            it => it.People.Count == 10 && it.Rewards.Count > 0),

        // Friends.
        Answer(() => new AddBuddyRequest(EveId), NotificationChannels.OnAddInfoNotification,
            it => it.UserDbId == EveId && it.Message == InfoNotificationViewModel.RequestSent),
        Change(() =>
            new SetBuddyRequestResultRequest(SetBuddyRequestResultRequest.RESULTS.ACCEPT, Notifications.FriendRequest.Requests[0].Id),
            () => Me.GetBuddy(EveId) != null, from: Eve, to: Ada),
        Change(() => new ClearNewBuddyRequest(EveId), () => !Notifications.FriendRequest.IsNewBuddy(EveId)),
        Answer(() => new BuddyMessageRequest(EveId, "Selam", World.Start.UtcDateTime, AdaId, true), ChatChannels.OnBuddyMessage,
            it => it.Sender == AdaId && it.Message == "Selam" && it.Id > 0, to: Eve),
        Answer(() => new GetBuddyMessagesRequest(AdaId), ChatChannels.OnSetBuddyMessages,
            it => it.UserDbId == AdaId && it.Messages[0].Message == "Selam", from: Eve),
        Answer(() => new SendChipRequest(EveId), RewardChannels.OnAddNewReward,
            it => it.Details is SendChipRewardDetails gift && gift.UserId == AdaId, to: Eve),
        Answer(() => new SendChipRequest(AdaId), RewardChannels.OnClaimRewardResult,
            it => Me.GetCollectibleSendChipReward(AdaId) == null && Me.GetSendChipUserState(AdaId) > SEND_CHIP_STATES.AVAILABLE, from: Eve),
        Change(() => new BlockUnblockUserRequest(1001, BLOCK_STATUS.REPORT, [REPORT_REASONS.Cheating], "bad"),
            () => Me.IsUserBlocked(1001)),

        // The global chat.
        Answer(() => new InformerSubRequest(InformerChannels.GLOBAL_CHAT), ChatChannels.OnInformerResponse,
            it => it.Details[0] is ChatMessage { Message: not "", DbId: > 0 }),
        Answer(() => new GlobalChatMessageRequest("Merhaba", isMegaphoneMessage: true), ChatChannels.OnInformerResponse,
            it => it.Details[0] is ChatMessage { Message: "Merhaba", IsMegaphoneMessage: true, MessageId: > 0 } line
                && line.DbId == AdaId && Me.Megaphone == 2),

        // What players get.
        Change(() => new ClaimDailyRewardRequest(false), () => !Me.DailyReward.IsClaimable && Me.DailyReward.LoyaltyRewards.Count == 7),
        Answer(() => new RunFortuneWheelFreeRequest(), FortuneWheelChannels.OnRunFortuneWheel,
            it => it.WinnedItem != null && it.Items.Count == 8 && !it.IsItemsChanged),
        Change(() => new ClaimFortuneWheelRequest(false), () => !Me.HasFortuneWheel),
        Answer(() => new RunFortuneWheelIAPRequest(), FortuneWheelChannels.OnRunSpecialFortuneWheel, it => it.WinnedItem != null),
        Answer(() => new OpportunityChainProgressRequest(), ChestChannels.OnOpportunityChainProgress, it => it.CurrentStep == 1),
        Answer(() => new ChestRequest(ChestTypes.HIDDEN_CHEST, ChestOpenType.FREE), ChestChannels.OnClaimLuckyChest,
            it => it.Rewards.Count > 0 && it.RemainingTimeForNext.IsBiggerThenZero),
        AfterVideo(Answer(() => new RewardedVideoSeriesRequest(AD_PLACES.video_series_rewarded_video, 0), StoreChannels.OnClaimVideoSeries,
            it => it.Index == 1 && it.SeriesSteps.Count == 5)),
        Change(() => new TutorialFinishRequest(TUTORIAL_TYPES.SOLO, true), () => Me.FinishedTutorials.Contains(TUTORIAL_TYPES.SOLO)),
        Answer(() => new GetDaderuvuLinkRequest(), LobbyChannels.OnDaderuvuLink, it => it.Link.EndsWith("survey")),
        Answer(() => new GetInviteLinkRequest(ShareType.REFERRAL), LobbyChannels.OnGetInviteLink, it => it.Link.Contains(Me.InviteCode)),
        Answer(() => new GetInviteCodeDeviceConfigRequest(), LobbyChannels.OnGetInviteCodeConfg,
            it => it.IsNewUser && it.IsNewDevice && it.RedeemRemainingTime.IsBiggerThenZero),
        Answer(() => new GenericRedeemCodeRequest("merhaba"), LobbyChannels.OnGenericRedeemCode,
            it => it is { CodeType: REDEEM_CODE_TYPE.PROMO_CODE, ResultCode: 1, Items.Count: 2 }),
        Answer(() => new GenericRedeemCodeRequest("REF1"), LobbyChannels.OnGenericRedeemCode,
            it => it is { CodeType: REDEEM_CODE_TYPE.INVITE_CODE, ResultCode: 0 }),

        // Mini-games.
        Answer(() => new SlotMachineConfigRequest(), SlotMachineChannels.OnSlotMachineConfig,
            it => it.IsActive && it.Combos.Length > 5 && it.SlotItemIndexes.Length == 3 && it.IsRewardedActive),
        Answer(() => new SlotMachinePlayRequest(0, Settings.SlotConfig.ConfigIndex, BetableMiniGameType.Special),
            SlotMachineChannels.OnRunSlotMachine,
            it => it.ResultCode == MinigameResultcode.Successful && it.Reward == (long)(it.Multiplier * 100)),
        Answer(() => new SlotMachinePlayRequest(99, Settings.SlotConfig.ConfigIndex, BetableMiniGameType.Special),
            SlotMachineChannels.OnRunSlotMachine,
            it => it.ResultCode == MinigameResultcode.Failed),
        Answer(() => new SlotMachinePlayRequest(0, 77, BetableMiniGameType.Special), SlotMachineChannels.OnRunSlotMachine,
            it => it.ResultCode == MinigameResultcode.ConfigUpdated),
        AfterVideo(Answer(() => new SlotMachinePlayRequest(0, Settings.SlotConfig.ConfigIndex, BetableMiniGameType.Rewarded),
            SlotMachineChannels.OnRunSlotMachine, it => Settings.SlotConfig.RewardedMiniGameData.RemainingPlayCount == 4)),
        Answer(() => new ScratchAndWinConfigRequest(), ScratchAndWinChannels.OnScratchAndWinConfig,
            it => it.ScratchCardsDict[SCRATCH_CARD_TYPE.GOLD_SCRATCHER][0].Items.All(
                item => item is { ItemProbability: > 0, ProductItems.Length: 1 })),
        Answer(() => new ScratchAndWinPlayRequest(Settings.ScratchConfig.ConfigIndex, 0), ScratchAndWinChannels.OnRunScratchAndWin,
            it => it.ItemIndexes.Length == 9
                && it.ItemIndexes.GroupBy(item => item).Any(equal => equal.Count() >= 3) == it.RewardIndex >= 0),
        Answer(() => new PlinkoConfigRequest(), PlinkoChannels.OnPlinkoConfig,
            it => it.Models.All(board => board.ChanceItems.Length == 9) && it.RowDataWrapper.PathsFor(8).Count == 9),
        Answer(() => new PlinkoPlayRequest(0, Settings.PlinkoConfig.ConfigIndex, BetableMiniGameType.Special),
            PlinkoChannels.OnPlinkoResponse,
            it => it is { ChipCount: 1, IsItMe: true }
                && it.Reward == (long)(100 * Settings.PlinkoConfig.Models[0].ChanceItems[it.PathMap.Keys.Single()].Multiplier)),
        Answer(() => new FootballBetsConfigRequest(), FootballBetsChannels.OnFootballBetsConfig,
            it => it.FootballBets.Length == 8
                && it.FootballBets[0] is { HomeBet: > 1, MatchState: MATCH_STATE.IN_BET, HomeClub.Name: not "" }),
        Answer(() => new FootballBetsPlayRequest(
                Settings.FootballBetsConfig.ConfigIndex, Settings.FootballBetsConfig.FootballBets[0].Id, 0, FOOTBALL_BET_TYPE.HOME),
            FootballBetsChannels.OnRunFootballBet, it => it.ResultCode == MinigameResultcode.Successful),
        Answer(() => new FootballBetsConfigRequest(), FootballBetsChannels.OnFootballBetsConfig,
            it => it.UserFootballBets.Single().HomeBetAmount == 500),
        Answer(() => new DiceConfigRequest(), DiceChannels.OnDiceConfig,
            it => it.LuckyDice.BetOptions.Length == 14 && it.DiceRoulette.BetOptions.All(option => option.Multiplier > 1)),
        Answer(() => new DicePlayRequest(0, Settings.DiceConfig.ConfigIndex, DiceGameType.ROULETTE, [new(0, 0, 1), new(0, 1, 1)]),
            // One of even and odd always wins.
            DiceChannels.OnDiceResponse, it => it.DiceResults.Length == 2 && it.WinnerBetOptions.Length == 3 && it.Reward > 100),
        Answer(() => new AviatorConfigRequest(), AviatorChannels.OnAviatorConfig, it => it.IsActive && it.Models[0].StartMultiplier == 1),
        Answer(() => new AviatorPlayRequest(0, Settings.AviatorConfig.ConfigIndex, BetableMiniGameType.Special),
            AviatorChannels.OnAviatorResponse,
            it => it.DurationMS > 0 && it.EndMultiplier >= 1 && it.StartTimeMS > 0),
        Answer(() => new AviatorExitRequest(GameManager.ServerTime), AviatorChannels.OnAviatorExit,
            it => it.ResultCode == MinigameResultcode.Successful),
        Answer(() => new AviatorExitRequest(GameManager.ServerTime), AviatorChannels.OnAviatorExit,
            it => it.ResultCode == MinigameResultcode.Failed),

        // Teams.
        Answer(() => new GetTeamsRequest(), TeamChannels.OnGetTeams,
            it => it.IsSuccess && it.Teams.Count > 5 && it.Teams[0] is { MemberCount: > 0, Name: not "" }),
        Answer(() => new CreateTeamRequest(new(Name: "Turna", Type: TEAM_TYPE.PRIVATE, LogoId: 2)), TeamChannels.OnCreateTeam,
            it => it.Result == CREATE_TEAM_RESULT.SUCCESS),
        Answer(() => new EditTeamRequest(new(Description: "Hoş geldin")), TeamChannels.OnEditTeam,
            it => it.Result == EDIT_TEAM_RESULT.SUCCESS && Me.Team is { TeamName: "Turna", TeamRole: TEAM_ROLE.LEADER }),
        Answer(() => new JoinTeamRequest(Ada.Ask(() => Me.Team.TeamId)), TeamChannels.OnStandaloneJoinRequest,
            it => it.DbId == EveId && it.RequestId > 0, from: Eve, to: Ada),
        Answer(() => new SetTeamRequest(Me.Team.JoinRequests[0].RequestId, TEAM_REQUEST_RESPONSE.ACCEPTED), TeamChannels.OnSetTeam,
            it => it.Result == TEAM_REQUEST_RESULT.SUCCESS),
        Answer(() => new GetTeamPeopleRequest(Me.Team.TeamId, true), TeamChannels.OnTeamMembersFetched,
            it => it.TeamPeople.Count == 2 && it.MyRole == TeamViewType.LEADER && it.Team.Description == "Hoş geldin"),
        Answer(() => new SetTeamRoleRequest(EveId, TEAM_ROLE.CO_LEADER), TeamChannels.OnTeamRole,
            it => it.Result == SET_TEAM_ROLE_RESULT.SUCCESS),
        Answer(() => new TeamMessageRequest("Hadi"), TeamChannels.OnStandaloneTeamChat,
            it => it.Message == "Hadi" && it.UserId == AdaId, to: Eve),
        Answer(() => new TeamChatHistoryRequest(), TeamChannels.OnTeamChat,
            it => it.Messages.Any(row => row.TeamActInformation?.Act == "added") && it.Messages.Any(row => row.Message == "Hadi")),
        Answer(() => new CreateTeamAidRequest(), TeamChannels.OnStandaloneTeamAid,
            it => it.UserId == AdaId && it.AvailableToSend && it.FinishDateMs > 0, to: Eve),
        Answer(() => new SendChipAidRequest(AdaId), TeamChannels.OnSendTeamAid,
            it => it.Result == SEND_TEAM_AID_RESULT.SUCCESS && it.AvailableToSend == false, from: Eve),
        Answer(() => new TeamBattleBoardRequest(0, 20), TeamChannels.OnSetTeamBattle,
            it => it.Teams is { Length: 9 } teams && teams[0] is { Rank: 1, CollectedCupCount: > 0 }),
        Answer(() => new TeamChestProgressRequest(), TeamChannels.OnTeamChestProgress, it => it.People.Length == 2),
        Answer(() => new TeamChestClaimRequest(1), TeamChannels.OnTeamChestClaim,
            it => it is { ChestId: 1, Result: TeamChestClaimResultCode.FAIL }),
        Answer(() => new KickFromTeamRequest(EveId), TeamChannels.OnKickFromTeam, it => it.Result == KICK_FROM_TEAM_RESULT.SUCCESS),
        Answer(() => new InviteToTeamRequest(EveId), TeamChannels.OnUpdateTeamInviteNotification, it => it.Increment == 1, to: Eve),

        // Tables.
        Answer(() => new QuickPlayRequest(GAME_TYPES.SOLO, JoinPath.none), ServerChannels.OnJoinRoom, it => true),
        Answer(() => new SendEmojiRequest("tea", 2, 12), ChatChannels.OnSendEmoji, it => it.BundleName == "tea" && it.SenderDbId == AdaId),
        Answer(() => new SendChallengeRequest(EveId, 2, false), LobbyChannels.OnReceiveChallenge,
            it => it.ChallengerDbId == AdaId && it.BetAmount == 500 && it.GameRoomId > 0, to: Eve),
        Answer(() => new GetChallengeablePeopleRequest(1), LobbyChannels.OnSetChallengeablePeople,
            it => it.Peoples.Count > 5 && it.Peoples.All(person => person is { DbId: > 0, Name: not "", IsOnline: true })),
        Answer(() => new GetChallengeablePeopleRequest(ChallengeType.Team), LobbyChannels.OnSetChallengeablePeople,
            it => it.ChallengeType == ChallengeType.Team),
        Answer(() => new CustomLeaveGameRequest(isPlaying: true), ServerChannels.OnRoomGroupSubscribe, it => true),
        Answer(() => new RecentPlayedRequest(), SocialChannels.OnSetRecentPlayed, it => it.Players != null),

        // A tournament.
        Change(() => new StartKnockoutRequest(0), () => Me.Knockout is { HealthCount: 3, RewardAmount: 8000, BetAmount: 1000 }),
        Answer(() => new JoinKnockoutQueueRequest(), KnockoutChannels.OnJoinKnockoutQueue, it => true),
        Answer(() => new LeaveKnockoutQueueRequest(), KnockoutChannels.OnLeaveKnockoutQueue, it => it.IsSuccess),
        Answer(() => new JoinKnockoutQueueRequest(), KnockoutChannels.OnKnockoutMatched,
            it => it.Profiles.Length == 4 && it.Profiles[0].DbId == AdaId),
        Change(() => new DeleteKnockoutRequest(), () => Me is { IsKnockoutAvailable: false, IsWaitingDeleteKnockout: false }),
    ];

    /// <summary>
    /// One test holds the whole script because most entries cannot stand alone: they need the
    /// friend, the team, the table or the bet made earlier in the same world.
    /// </summary>
    [Fact]
    public void Every_request_is_answered_and_what_came_of_it_is_there_at_the_next_sign_in()
    {
        // Both players sign in before the script starts, because checks on either side ask for the
        // id of the other.
        Ada.SignIn();
        Eve.SignIn();
        // Lets the world run on before the account and the settings are read. The second sign-in
        // below is followed by the same wait, so both states are read under like conditions.
        world.Wait(1);
        // The three values are joined into one text, so a failure shows them together. The script
        // counts on them: from 500 TarvoMoney, the first exchange for WHO_VIEW must leave 450, so
        // nothing before that entry may spend or earn any.
        Assert.Equal("500000 500 1", Ada.Ask(() => $"{Me.Chip} {Me.TarvoMoney} {Me.Level}"));
        // Each number is the size of something that the sign-in must have filled, and a single 0
        // fails the test. Only emptiness is tested, so the content can grow or shrink without a
        // change here. To cover another list, add its count.
        Assert.DoesNotContain(0, Ada.Ask(() => new[]
        {
            Settings.PublicRooms.Count, Settings.PrivateRooms.Count, Settings.MarketSettings.Products.Count,
            Settings.MarketSettings.Promotions.Count(),
            Settings.PremiumFeatures.Count, Settings.AvatarModel.Avatars.Count, Settings.Gifts.Length,
            Settings.Emojis.Length, Settings.GetBotImage(1).Length,
            Settings.FortuneWheel.Items.Count, Settings.SpecialWheel.Items.Count, Settings.KnockoutConfig.KnockoutBets.Length,
            Settings.AppConfigs.AutoLbConfig.PopupList.Count, Me.MissionFactory.Missions.Count, Me.OpportunityChain.Steps.Length,
            Me.LuckyChestV2.Items.Count, Me.VideoSeries.SeriesSteps.Count,
            Me.TeamConfig.TeamAvatars.Count, Me.DailyReward.LoyaltyRewards.Count,
            Notifications.NewsFeeds.Data.Count, Notifications.NewsFeeds.VersionHistory.Count,
        }));

        // ToList pulls the entries through one at a time, so each Run is finished before the next
        // begins, and each is run once. Going through the query twice would send the requests
        // again. A failure does not stop the script, since Run hands back a reason and the next
        // entry follows.
        var failures = Exchanges.Select(exchange => (exchange.Name, Failure: exchange.Run()))
            .Where(it => it.Failure != null).Select(it => $"{it.Name}: {it.Failure}").ToList();
        // The message has one line for each failure, made of the request's source text and the
        // reason. Read it from the top: when an early entry fails, those that build on it can fail
        // as a consequence.
        Assert.True(failures.Count == 0, string.Join('\n', failures));

        // Taken as text, so it stays as it was while the account changes or is replaced by the
        // next sign-in.
        var before = Ada.Ask(Standing);
        // The first link is Ada's, which is why the next line waits for her and not for Eve.
        world.Network.Links[0].Drop();
        // The drop is noticed only as the world moves on. Waiting for it makes sure that the state
        // compared below comes from a new sign-in and not from the old session.
        world.Until(() => !Ada.IsSignedIn);
        Ada.SignIn();
        world.Wait(1);
        // Equal texts mean that what the requests changed was kept beyond the connection. A
        // difference shows up at the line of the value concerned.
        Assert.Equal(before, Ada.Ask(Standing));

        // Holds one value on each line and is evaluated as Ada through Ask. Only values that stay
        // the same as time passes belong here: the remaining time of the avatar shrinks between
        // the two readings, so it is reduced to whether any is left. Buddies and rewards are
        // listed by id in their given order, so a changed order counts as a difference too.
        string Standing() => string.Join('\n',
            Me.ProfilePhoto, Me.Chip, Me.TarvoMoney, Me.Megaphone, Me.FortuneWheelIAP, Me.CanUseWhoView,
            Me.GetProductRemainingTime(PRODUCT_TYPES.AVATAR, 30) > 0,
            string.Join(' ', Me.Buddies.Select(buddy => buddy.DbId)), Me.GetUserBlockStatus(1001), Me.Team.TeamName, Me.Team.TeamRole,
            Me.DailyReward.IsClaimable, Me.HasFortuneWheel, Me.OpportunityChain.CurrentStep, Me.VideoSeries.Index,
            string.Join(' ', Me.GetUnclaimedRewardsByType(REWARD_CLAIM_TYPES.TEAM_AID).Select(reward => reward.Id)));
    }
}
