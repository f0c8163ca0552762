namespace Tarvo.Game.Account;

public static class AccountChannels
{
    /// <summary>The player is signed in: the lobby opens.</summary>
    public static readonly Channel<AccountViewModel> OnSetAccount = new(ServerZoneCmds.SET_ACCOUNT_DATA, o => new(o, ConnectionManager.LobbyUser!));

    public static readonly Channel<SetOnlinePeopleViewModel> OnSetOnlinePeople = new(ServerZoneCmds.SET_ONLINE_PEOPLE, o => new(o));
    public static readonly Channel<GetDaderuvuLinkResponse> OnDaderuvuLink = new(ServerZoneCmds.SET_DADERUVU_LINK, o => new(o));
    public static readonly Channel<SetInvitationResponse> OnSetInvitation = new(ServerZoneCmds.SET_INVITATION, o => new(o));
    public static readonly Channel<SetInvitedFriendRewardViewModel> OnSetInvitedFriendReward = new(ServerZoneCmds.SET_INVITED_FRIEND_REWARD, o => new(o));
    public static readonly Channel<ErrorMessageResponse> OnErrorMessageResponse = new(ServerGameCmds.ERROR_MESSAGE, o => new(o));
}
