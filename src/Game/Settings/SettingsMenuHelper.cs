namespace Tarvo.Game.Settings;

/// <summary>The setting switches of one screen.</summary>
/// <param name="place">Where they are, for those who listen to the settings.</param>
public sealed class SettingsMenuHelper(string place)
{
    readonly List<SettingsToggleItem> settingsToggles = [];

    public static RowLayout Line(Icons icon, Words text, Part control) =>
        Row(Icon(icon, Palette.SoftBlue), Label(text, 30).Grow(), control).Gaps(22).Sized(height: 92).On(Plates.UnderLine);

    /// <summary>A line with the switch of a setting. A press anywhere on it turns the switch.</summary>
    public Button Option(Icons icon, Words text, USER_APP_SETTINGS setting)
    {
        var toggle = Bound(Switch(), setting);
        return Line(icon, text, toggle).Named($"{setting}").Turns(toggle);
    }

    /// <summary>Makes a switch show and change a setting.</summary>
    public Toggle Bound(Toggle toggle, USER_APP_SETTINGS setting)
    {
        var item = setting == USER_APP_SETTINGS.voiceChat
            ? new MicrophoneToggleItem(toggle, place)
            : new SettingsToggleItem(toggle, setting, place);
        settingsToggles.Add(toggle.Object.Add(item));
        return toggle;
    }

    /// <summary>Turns the switch of a setting, as the player would.</summary>
    public void Set(USER_APP_SETTINGS setting, bool value) =>
        settingsToggles.Find(item => item.ServerSendName == setting)?.SetStatus(value);

    internal static void Tell(params (USER_APP_SETTINGS Setting, bool Status)[] choices)
    {
        if (ConnectionManager.IsConnectedLobby) new SetUserSettingsRequest(choices).Send();
        else OfflineChoices.Keep(choices);
    }

    /// <summary>For when the screen is on show. A switch that it hides stays out of it.</summary>
    public void SetStartValues()
    {
        foreach (var item in settingsToggles.Where(item => item.Object.ActiveInHierarchy)) item.SetStartValue();
    }

    /// <summary>Tells the server of all that differs from the start values, in one message.</summary>
    public void OnHide()
    {
        var changed = settingsToggles.FindAll(item => item.DoesNeedToSendServer);
        if (changed.Count == 0) return;
        foreach (var item in changed) item.Settle();
        Tell([.. changed.Select(item => (item.ServerSendName, item.CurrentStatus))]);
        GameManager.SetTargetFrame(UserAppSettings.BatterySave);
    }
}
