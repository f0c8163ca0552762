/*
 * Binds the lobby's server commands to static channels that other code listens to. A Channel also
 * gets a function that builds the typed answer from the SFSObject received, while an Echo is tied
 * to a request type and needs no such function. The fields are static and live as long as the
 * program, so a listener has to be tied to its own object's life, as OnlineCount does by calling
 * Listen when it is enabled.
 */
namespace Tarvo.Game.Lobby;

public static class LobbyChannels
{
    /// <summary>
    /// Bound to the same command that QuickPlayRequest is sent with; the two must stay equal.
    /// </summary>
    public static readonly Echo<QuickPlayRequest> OnSendQuickPlay = new(ServerZoneCmds.QUICK_PLAY);

    public static readonly Channel<SetChallengeablePeopleViewModel> OnSetChallengeablePeople =
        new(ServerZoneCmds.SET_CHALLENGEABLE_PEOPLE, o => new(o));
    public static readonly Channel<ReceiveChallengeViewModel> OnReceiveChallenge = new(ServerZoneCmds.RECEIVE_CHALLENGE, o => new(o));
    public static readonly Channel<WithdrawChallengeViewModel> OnWithdrawChallenge = new(ServerZoneCmds.WITHDRAW_CHALLENGE, o => new(o));
    public static readonly Echo<SendChallengeRequest> OnChallengeSend = new(ServerZoneCmds.SEND_CHALLENGE);
    public static readonly Echo<AcceptChallengeRequest> OnAcceptChallenge = new(ServerZoneCmds.ACCEPT_CHALLENGE);
    public static readonly Echo<RejectChallengeRequest> OnRejectChallenge = new(ServerZoneCmds.REJECT_CHALLENGE);

    /// <summary>
    /// Carries the counts that OnlineCount asks for with GetOnlinePeopleRequest.
    /// </summary>
    public static readonly Channel<SetOnlinePeopleViewModel> OnSetOnlinePeople = new(ServerZoneCmds.SET_ONLINE_PEOPLE, o => new(o));
    public static readonly Channel<GetInviteCodeDeviceConfigResponse> OnGetInviteCodeConfg =
        new(ServerZoneCmds.GET_INVITE_CODE_DEVICE_CONFIG, o => new(o));
    public static readonly Channel<GetInviteLinkResponse> OnGetInviteLink = new(ServerZoneCmds.GET_INVITE_LINK, o => new(o));
    public static readonly Channel<GenericRedeemCodeResponse> OnGenericRedeemCode = new(ServerZoneCmds.GENERIC_REDEEM_CODE, o => new(o));
    public static readonly Channel<GetDaderuvuLinkResponse> OnDaderuvuLink = new(ServerZoneCmds.SET_DADERUVU_LINK, o => new(o));
}
