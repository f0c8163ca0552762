namespace Tarvo.Game.Settings;

/// <summary>Has the server write in the player's language from now on. The answer is a new "setnotifications".</summary>
public sealed class SetLanguageRequest() : AbstractSFSZoneRequest(ServerZoneCmds.SET_LANGUAGE)
{
    public override SFSObject Params => new SFSObject().PutText("languageCode", Localization.LanguageCode);
}
