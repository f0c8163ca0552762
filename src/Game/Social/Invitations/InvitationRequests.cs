namespace Tarvo.Game.Social.Invitations;

/// <param name="to">The network's ids of those who got the invitation.</param>
/// <param name="names">Who doesn't have to be offered again today, as far as the game knows them.</param>
public sealed class SetInvitationRequest(string[] to, string? requestId, params IEnumerable<string> names)
    : AbstractSFSZoneRequest(ServerZoneCmds.SET_INVITATION)
{
    public IEnumerable<string> Names => names;
    public override bool IsPersonal => true;
    public override bool MustArrive => true;

    public override SFSObject Params => new SFSObject().PutTexts("to", to).PutText("requestId", requestId ?? "");
}

public sealed class FBFriendPermissionGrantedRequest(string accessToken)
    : AbstractSFSZoneRequest(ServerZoneCmds.FB_FRIEND_PERMISSION_GRANTED)
{
    public override SFSObject Params => new SFSObject().PutText("accessToken", accessToken);
}
