namespace Tarvo.Game.Platform.Push;

/// <summary>Raises its events on the main thread.</summary>
public interface IPushService
{
    /// <summary>Reports the current token to each new subscriber, and again when it changes.</summary>
    event Action<string> TokenReceived;
    event Action<ActionLink> MessageReceived;

    Task RequestPermissionAsync();
}

/// <param name="useFirebase">Which service has given the token.</param>
public sealed class SetPushRegistrationIdRequest(string registrationId, bool useFirebase = true)
    : AbstractSFSZoneRequest(ServerZoneCmds.SET_PUSH_REGISTRATION_ID)
{
    public override bool IsCacheable => true;

    public override SFSObject Params => new SFSObject()
        .PutText("deviceUniqueIdentifier", "")
        .PutText("registrationId", registrationId)
        .PutBool("useFirebase", useFirebase)
        .PutText("appVersion", GameConfigs.Instance.AppVersion)
        .PutText("onesignalPlayerId", "");
}
