/*
 * Gathers the channels on which social news reaches screens, badges and models, so that senders
 * and listeners share one instance of each. A Channel with a server command turns the received
 * object into a view model by the function given to it, while an Echo hands its listeners the
 * player's own request. OnPeopleChanged has a name of its own instead of a command, and carries a
 * plain string.
 */
using Tarvo.Game.Social.Invitations;

namespace Tarvo.Game.Social;

public static class SocialChannels
{
    /// <summary>
    /// Something is new with the player's friends, their requests, letters or visits, or with what the player wants to see of these.
    /// The models have it already. It names the cause.
    /// </summary>
    public static readonly Channel<string> OnPeopleChanged = new("internal-peoplechanged");

    public static readonly Channel<SetUserProfileViewModel> OnSetUserProfile = new(ServerZoneCmds.SET_USER_PROFILE, o => new(o));
    /// <summary>
    /// Listeners get answers that others asked for too, so they have to compare the player's id, as
    /// StatisticsMenu does.
    /// </summary>
    public static readonly Channel<GetProfileComparisonResponse> OnProfileComparison = new(ServerZoneCmds.PROFILE_COMPARISON, o => new(o));
    public static readonly Channel<RecentPlayedViewModel> OnSetRecentPlayed = new(ServerZoneCmds.SET_RECENT_PLAYED, o => new(o));
    /// <summary>
    /// SendChipRequest.IsFor tells a listener whether the gift concerns a certain player; a request
    /// for Everybody, -1, matches all ids.
    /// </summary>
    public static readonly Echo<SendChipRequest> OnSendChip = new(ServerZoneCmds.SEND_CHIP);
    public static readonly Echo<SetAvatarRequest> OnUpdateAvatar = new(ServerZoneCmds.UPDATE_AVATAR);

    public static readonly Channel<BuddyRequestViewModel> OnAddFriendNotification =
        new(ServerZoneCmds.ADD_FRIEND_NOTIFICATION, o => new(o));
    public static readonly Channel<WithdrawBuddyRequestViewModel> OnWithdrawBuddyRequest =
        new(ServerZoneCmds.WITHDRAW_FRIEND_REQUEST, o => new(o));
    public static readonly Channel<BuddyRequestViewModel> OnUpdateBuddyRequest = new(ServerZoneCmds.UPDATE_FRIEND_REQUEST, o => new(o));
    public static readonly Echo<SetBuddyRequestResultRequest> OnSetBuddyRequestResult = new(ServerZoneCmds.SET_BUDDY_REQUEST_RESULT);
    public static readonly Echo<ClearNewBuddyRequest> OnClearNewBuddies = new(ServerZoneCmds.CLEAR_NEW_BUDDIES);
    public static readonly Echo<BlockUnblockUserRequest> OnBlockUnblockUser = new(ServerZoneCmds.BLOCK_USER);

    public static readonly Channel<ProfileViewedViewModel> OnAddProfileView = new(ServerZoneCmds.ADD_WHO_VIEW, o => new(o));
    /// <summary>
    /// An answer has no page number. WhoviewNotifications pairs it with the oldest page it awaits,
    /// and so depends on answers keeping the order of the requests.
    /// </summary>
    public static readonly Channel<GetProfileViewersViewModel> OnGetProfileViewers =
        new(ServerZoneCmds.GET_USER_PROFILE_VIEWERS, o => new(o));
    /// <summary>
    /// The listener learns from the request's DbIds which viewers to drop.
    /// </summary>
    public static readonly Echo<ClearProfileViewRequest> OnClearProfileView = new(ServerZoneCmds.CLEAR_WHO_VIEWS);
    public static readonly Echo<WhoViewsSeenRequest> OnWhoviewSeen = new(ServerZoneCmds.SEEN_WHO_VIEWS);

    /// <summary>
    /// The same command has two sides: this one gives the request that the player made,
    /// OnSetInvitation the parsed response.
    /// </summary>
    public static readonly Echo<SetInvitationRequest> OnInvitationSend = new(ServerZoneCmds.SET_INVITATION);
    public static readonly Channel<SetInvitationResponse> OnSetInvitation = new(ServerZoneCmds.SET_INVITATION, o => new(o));
    public static readonly Channel<SetInvitedFriendRewardViewModel> OnSetInvitedFriendReward =
        new(ServerZoneCmds.SET_INVITED_FRIEND_REWARD, o => new(o));
}
