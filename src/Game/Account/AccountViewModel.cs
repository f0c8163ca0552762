using Tarvo.Game.Chat;
using Tarvo.Game.Chests;
using Tarvo.Game.Knockout;
using Tarvo.Game.Missions;
using Tarvo.Game.Notifications;
using Tarvo.Game.Rewards;
using Tarvo.Game.Social;
using Tarvo.Game.Store;
using Tarvo.Game.Tables.Messages;
using Tarvo.Game.Teams;

namespace Tarvo.Game.Account;

/// <summary>
/// The player who is signed in. The server keeps most of it as variables of the user: plain values are read from there
/// whenever somebody asks, and what is made of a variable is made anew when it changes, before any screen hears of it.
/// </summary>
public sealed partial class AccountViewModel : ServerResponse, IDisposable
{
    /// <summary>Milliseconds that the server has to take a ticket back.</summary>
    const long LongestDeletion = 10_000;

    readonly SFSUser user;
    readonly Listening listening = new();
    readonly Dictionary<string, Action> updates;

    // At the sign-in the player isn't told what is new: it was there all along.
    readonly bool isSignedIn;

    CountdownTimer knockoutDeletion;

    public AccountViewModel(SFSObject o, SFSUser user)
    {
        this.user = user;
        UserAppSettings.OverrideSettings(o.Object("appSettings", new()));
        TeamConfig = o.Part("t", rules => new TeamConfigViewModel(rules));
        Team = new(TeamConfig, user);
        Permissions = o.Part("permissions", permissions => new PermissionsViewModel(permissions));
        Email = o.Text("email", "");
        IncompleteRoomId = o.Object("incompleteGame", null).Int("incompleteRoomId", 0);
        InstallDate = o.Long("id", 0);
        InviteCode = o.Text("inviteCode", "");
        FBInvitation = new(o);
        OpportunityChain = o.Part("eoc", chain => new OpportunityChainModel(chain));
        MissionFactory = new(o.ReadableObjects("achievements", MissionFactory.CreateMission));
        VideoSeries = o.Part("rvs", series => new VideoSeriesResponse(series));
        LuckyChest = new(ChestTypes.LUCKY_CHEST, o.Long("lcr", 0));
        HiddenChest = new(ChestTypes.HIDDEN_CHEST, o.Long("hcr", 0));
        LuckyChestV2 = o.Part("lc", offer => new LuckyChestItemViewModel(offer));

        updates = new()
        {
            [UserVariableNames.REWARDS] = UpdateRewards,
            [UserVariableNames.MISSIONS] = UpdateMissionProgresses,
            [UserVariableNames.FORTUNE_WHEEL_NEXT_SPIN_TIME] = UpdateFortuneWheel,
            [UserVariableNames.SPECIAL_WHEEL_NEXT_SPIN_TIME] = () =>
                SpecialWheelNextSpin = Until(UserVariableNames.SPECIAL_WHEEL_NEXT_SPIN_TIME),
            [UserVariableNames.TUTORIAL_FINISHED] = ParseFinishedTutorials,
            [UserVariableNames.MUTED] = () => muted = new(Variable(UserVariableNames.MUTED, 0L)),
            [UserVariableNames.BLOCKED_USERS] = UpdateBlockedUsers,
            [UserVariableNames.SEND_CHIP_USERS] = UpdateSendChipUsers,
            [UserVariableNames.BUDDY_DATA] = () =>
                FBBuddiesIDs = Object(UserVariableNames.BUDDY_DATA).Texts(UserVariableNames.FB_BUDDIES, []),
            [UserVariableNames.KNOCKOUT] = RefreshKnockout,
            [UserVariableNames.GAMES_PLAYED] = () => RecentPlayedPlayers = null, // it counts the games that the player gave up, too
        };
        foreach (var (feature, variable) in PremiumFeatures.Variables)
            updates.Add(variable, () => premiumFeatureTimers[feature] = Until(variable));
        // A variable that can't be read must not keep the others from being read.
        foreach (var update in updates.Values) EventUtils.FireEventInTryCatch(update);
        InitBuddyModel();

        Follow();
        isSignedIn = true;
    }

    /// <summary>Also the name by which the player is signed in.</summary>
    public int DbId => Variable(UserVariableNames.DB_ID, -1);
    public int PublicId => UserUtils.TarvoId(DbId);
    public string DbIdAsString => user.Name;
    public string Name => Variable(UserVariableNames.NAME, "");
    public string ProfilePhoto => Variable(UserVariableNames.PROFILE_PHOTO, "");

    /// <summary>The picture of the badge that the player wears; none without one.</summary>
    public string? DisplayBadge => GameManager.OnlineGameSettings?.GetProfileBadge(Variable(UserVariableNames.DISPLAY_BADGE_ID, -1));

    /// <summary>Empty when the server has none.</summary>
    public string Email { get; }
    public PermissionsViewModel Permissions { get; }
    public long InstallDate { get; } // epoch ms

    /// <summary>By which the player brings friends.</summary>
    public string InviteCode { get; }
    public FacebookInvitationDataViewModel FBInvitation { get; }

    /// <summary>The table of a game that the player has lost the connection to. Below 1 there is none.</summary>
    public int IncompleteRoomId { get; set; }
    public bool HasIncompleteGame => IncompleteRoomId > 0;

    /// <summary>Whether the player has only looked on there.</summary>
    public bool WasLookingOn { get; set; }

    public bool IsMyselfPlayer => IsMySelfPlayerOrDefault(true);
    public bool IsMySelfSpectator => TableUser is { IsSpectator: true };

    /// <summary>The seat at the table; -1 when the player is at none.</summary>
    public int MyPlayerId => TableUser?.PlayerId ?? -1;

    static SFSUser? TableUser => ConnectionManager.LastJoinedRoom is { IsGame: true } ? ConnectionManager.GameUser : null;

    // The ways to sign in to this account, empty where there is none.
    public string LinkedFacebookId => Object(UserVariableNames.LINKED_ACCOUNTS).Text(UserVariableNames.FACEBOOK_LINKED, "");
    public string LinkedPlayGamesId => Object(UserVariableNames.LINKED_ACCOUNTS).Text(UserVariableNames.PLAY_GAMES_LINKED, "");
    public string LinkedAppleId => Object(UserVariableNames.LINKED_ACCOUNTS).Text(UserVariableNames.APPLE_LINKED, "");
    public string LinkedGuestId => Object(UserVariableNames.LINKED_ACCOUNTS).Text(UserVariableNames.GUEST_LINKED, "");
    public bool IsLinkedFacebook => LinkedFacebookId != "";
    public bool IsLinkedPlayGames => LinkedPlayGamesId != "";
    public bool IsLinkedApple => LinkedAppleId != "";
    public bool IsLinkedGuest => LinkedGuestId != "";
    public bool IsLinkedAnySocialPlatform => IsLinkedFacebook || IsLinkedPlayGames || IsLinkedApple;

    /// <summary>The player has asked to have the account deleted.</summary>
    public bool IsDeleted { get; private set; }

    public TeamConfigViewModel TeamConfig { get; }
    public TeamViewModel Team { get; }

    /// <summary>How far the player has come in a tournament; none without a ticket.</summary>
    public KnockOutUserVariables? Knockout { get; private set; }
    public bool IsKnockoutAvailable => Knockout != null;

    /// <summary>The player gives the ticket up, and the server hasn't taken it yet. If it doesn't, the player may choose again.</summary>
    public bool IsWaitingDeleteKnockout => IsKnockoutAvailable && knockoutDeletion.IsBiggerThenZero;

    /// <summary>Whether the player has a seat; the default without a connection or a table.</summary>
    public bool IsMySelfPlayerOrDefault(bool defaultVal) =>
        ConnectionManager.IsConnectedLobby ? UserParser.IsPlayerInMyRoom(ConnectionManager.GameUser, defaultVal) : defaultVal;

    /// <summary>Follows the server no more. What is known stays readable.</summary>
    public void Dispose()
    {
        listening.Dispose();
        Team.Dispose();
    }

    void Follow()
    {
        listening.First(ServerChannels.OnUserVariablesUpdate, OnUserVariablesUpdate);
        listening.First(RewardChannels.OnAddNewReward, OnAddNewReward);
        listening.First(RewardChannels.OnClaimRewardResult, OnClaimRewardResult);
        listening.First(ChestChannels.OnClaimLuckyChest, UpdateChest);
        listening.First(ChestChannels.OnOpportunityChainProgress, UpdateChain);
        listening.First(StoreChannels.OnClaimVideoSeries, series => VideoSeries = series);
        listening.To(MissionChannels.OnAddMission, MissionFactory.Add);
        listening.To(AccountChannels.OnDeleteUser, _ => IsDeleted = true);
        listening.First(SocialChannels.OnInvitationSend, FBInvitation.Update);
        listening.First(SocialChannels.OnSetInvitation, FBInvitation.Update);
        listening.First(SocialChannels.OnSetInvitedFriendReward, FBInvitation.Update);
        listening.First(KnockoutChannels.OnSendDeleteKnockout, _ => knockoutDeletion = new(LongestDeletion));

        listening.First(ServerChannels.OnBuddyListInit, _ => InitBuddyModel());
        listening.First(ServerChannels.OnBuddyAdd, e => AddBuddy(e.Buddy));
        listening.First(ServerChannels.OnBuddyRemove, e => RemoveBuddy(e.Buddy.DbId()));
        listening.First(ServerChannels.OnBuddyVariablesUpdate, e => RefreshBuddy(e.Buddy, e.IsItMe));
        listening.First(ServerChannels.OnBuddyOnlineStateChanged, e => RefreshBuddy(e.Buddy, e.IsItMe));
        listening.First(SocialChannels.OnBlockUnblockUser, Block);
        listening.To(ChatChannels.OnMessageReport, request => ReportedGlobalMessages.Add(request.MessageId));
        listening.To(SocialChannels.OnSendChip, NoteSentChips);
        listening.First(SocialChannels.OnSetRecentPlayed, players => RecentPlayedPlayers = players);
        listening.First(NotificationChannels.OnAddInfoNotification, OnInfoNotification);
        listening.First(TableChannels.OnFinishGame, _ => RecentPlayedPlayers = null);
    }

    void OnUserVariablesUpdate(UserVariableUpdateViewModel update)
    {
        if (update.User != user) return;
        foreach (var name in update.ChangedVars) EventUtils.FireEventInTryCatch(updates.GetValueOrDefault(name));
    }

    void RefreshKnockout()
    {
        Knockout = Variable<SFSObject?>(UserVariableNames.KNOCKOUT, null) is { } run ? new(run) : null;
        if (Knockout == null) knockoutDeletion = default;
    }

    T Variable<T>(string name, T orElse) => user.Variable(name).TryToGetOrDefault(orElse);
    SFSObject Object(string variable) => Variable<SFSObject?>(variable, null) ?? new();

    /// <summary>From now until a time of the server's clock.</summary>
    CountdownTimer Until(string variable) => new(GameManager.GetRemainingTime(Variable(variable, 0L)));
}
