namespace Tarvo.Game.Social.Unused;

/// <summary>Tells what the player lets the linked network share.</summary>
public sealed class SetFacebookPermissionRequest(string accessToken = "") : AbstractSFSZoneRequest(ServerZoneCmds.SET_FACEBOOK_PERMISSION)
{
    public override SFSObject Params => new SFSObject().PutText("accessToken", accessToken);
}
