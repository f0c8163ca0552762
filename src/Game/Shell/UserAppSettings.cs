namespace Tarvo.Game.Shell;

/// <summary>
/// What the player switches on and off. The names are keys on the wire and in the storage.
/// A new one only needs its line in the settings screen; <see cref="UserAppSettings.GetDefault"/> says whether it starts as on.
/// </summary>
public enum USER_APP_SETTINGS
{
    showMessages, showProfileViews, showFriendRequests, showGiftRequests, showChallengeRequests, showHelp, soundSetting,
    vibrationSetting, backgroundMusicSetting, discoverySetting, pushNotificationSetting, showConnectionStatus,
    pushBuddyActivity, pushFortuneWheel, pushDailyReward, pushDiscoveryMatch, pushBuddyMessage, showChat,
    singleCardAutoplay, batterySave, pushFootballBets, showEmoji, voiceChat, pushWhoView, pushAddBuddy, pushSendChip, pushTeam,
}

/// <summary>
/// The player's switches. They are stored here, so that they hold before the sign-in, and on the server,
/// whose word counts at each sign-in.
/// </summary>
public static class UserAppSettings
{
    sealed class State
    {
        public readonly Dictionary<USER_APP_SETTINGS, bool> Values =
            all.ToDictionary(it => it, it => PlayerPrefsUtils.GetValue($"{it}", GetDefault(it)));

        public readonly Dictionary<USER_APP_SETTINGS, Action<USER_APP_SETTINGS, bool, string>?> Listeners = [];
    }

    static readonly USER_APP_SETTINGS[] all = Enum.GetValues<USER_APP_SETTINGS>();
    static readonly EngineLocal<State> state = new(() => new());

    public static bool BuddyMessage => GetAppSettings(USER_APP_SETTINGS.showMessages);
    public static bool Whoview => GetAppSettings(USER_APP_SETTINGS.showProfileViews);
    public static bool BuddyRequest => GetAppSettings(USER_APP_SETTINGS.showFriendRequests);
    public static bool Challenge => GetAppSettings(USER_APP_SETTINGS.showChallengeRequests);
    public static bool Sound => GetAppSettings(USER_APP_SETTINGS.soundSetting);
    public static bool Vibration => GetAppSettings(USER_APP_SETTINGS.vibrationSetting);
    public static bool BackgroundMusic => GetAppSettings(USER_APP_SETTINGS.backgroundMusicSetting);
    public static bool Discovery => GetAppSettings(USER_APP_SETTINGS.discoverySetting);
    public static bool ConnectionStatus => GetAppSettings(USER_APP_SETTINGS.showConnectionStatus);
    public static bool Chat => GetAppSettings(USER_APP_SETTINGS.showChat);
    public static bool SingleCardAutoplay => GetAppSettings(USER_APP_SETTINGS.singleCardAutoplay);
    public static bool BatterySave => GetAppSettings(USER_APP_SETTINGS.batterySave);
    public static bool Emoji => GetAppSettings(USER_APP_SETTINGS.showEmoji);
    public static bool VoiceChat => GetAppSettings(USER_APP_SETTINGS.voiceChat);

    public static bool GetAppSettings(USER_APP_SETTINGS setting) => state.Value.Values[setting];
    public static bool GetDefault(USER_APP_SETTINGS setting) =>
        setting is not (USER_APP_SETTINGS.batterySave or USER_APP_SETTINGS.singleCardAutoplay);

    /// <param name="sendToServer">False where the caller tells the server of several switches at once.</param>
    /// <param name="place">Where the player pressed the switch. The listeners are told.</param>
    /// <param name="fireListener">Whether they are told at all.</param>
    public static void SetAppSettings(USER_APP_SETTINGS setting, bool status, bool sendToServer, string place = "none", bool fireListener = true)
    {
        if (!Store(setting, status)) return;
        if (sendToServer) new SetUserSettingsRequest((setting, status)).Send();
        if (fireListener) EventUtils.FireEventInTryCatchWithParam(state.Value.Listeners.GetValueOrDefault(setting), setting, status, place);
    }

    /// <summary>Takes the server's word at the sign-in. Nobody is told: users of a switch read it when the account comes.</summary>
    public static void OverrideSettings(SFSObject o)
    {
        foreach (var setting in all) Store(setting, o.Bool($"{setting}", GetDefault(setting)));
    }

    public static void AddListener(USER_APP_SETTINGS setting, Action<USER_APP_SETTINGS, bool, string> action) =>
        state.Value.Listeners[setting] = state.Value.Listeners.GetValueOrDefault(setting) + action;

    public static void AddListener(IEnumerable<USER_APP_SETTINGS> settings, Action<USER_APP_SETTINGS, bool, string> action)
    {
        foreach (var setting in settings) AddListener(setting, action);
    }

    public static void RemoveListener(USER_APP_SETTINGS setting, Action<USER_APP_SETTINGS, bool, string> action) =>
        state.Value.Listeners[setting] = state.Value.Listeners.GetValueOrDefault(setting) - action;

    /// <summary>Whether it is a change.</summary>
    static bool Store(USER_APP_SETTINGS setting, bool status)
    {
        if (GetAppSettings(setting) == status) return false;
        state.Value.Values[setting] = status;
        PlayerPrefsUtils.SetValue($"{setting}", status);
        return true;
    }
}

public sealed class SetUserSettingsRequest(params (USER_APP_SETTINGS Setting, bool Status)[] settings)
    : AbstractSFSZoneRequest(ServerZoneCmds.SET_USER_SETTINGS)
{
    public IReadOnlyList<(USER_APP_SETTINGS Setting, bool Status)> Settings => settings;
    public override SFSObject Params => new SFSObject()
        .PutTexts("settingName", [.. settings.Select(it => $"{it.Setting}")])
        .PutBools("setting", [.. settings.Select(it => it.Status)]);
}
