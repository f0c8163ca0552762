namespace Tarvo.Game.Settings;

/// <summary>
/// Ties a switch to one of the player's settings. A change is stored at once; the server hears of it from
/// <see cref="SettingsMenuHelper.OnHide"/>.
/// </summary>
/// <param name="place">Where the switch is, for those who listen to the setting.</param>
public class SettingsToggleItem(Toggle toggle, USER_APP_SETTINGS setting, string place) : Component
{
    public USER_APP_SETTINGS ServerSendName => setting;
    public bool CurrentStatus { get; private set; }
    public bool DoesNeedToSendServer => !SendToServer && StartStatus != CurrentStatus;

    /// <summary>Whether each change goes to the server at once instead.</summary>
    protected virtual bool SendToServer => false;

    bool StartStatus { get; set; }

    public virtual void SetStartValue() => SetStatus(StartStatus = UserAppSettings.GetAppSettings(setting));

    public virtual void SetStatus(bool value)
    {
        Show(value);
        UserAppSettings.SetAppSettings(setting, value, SendToServer, place);
    }

    /// <summary>The server is being told of the choice, so it becomes the start value: the next closing has no change to tell.</summary>
    public void Settle()
    {
        // A reconnection has brought the server's former value back into the settings.
        SetStatus(CurrentStatus);
        StartStatus = CurrentStatus;
    }

    // The same switch can stand on a screen that opens over this one.
    protected override void OnEnable() => this.ListenToSetting(setting, () => Show(UserAppSettings.GetAppSettings(setting)));

    protected override void OnAttach() => toggle.Changed += SetStatus;

    // Closing the window hides no screen, and at the next sign-in the server's copy would undo the change.
    protected override void OnQuit()
    {
        if (Object.ActiveInHierarchy && DoesNeedToSendServer) SettingsMenuHelper.Tell((setting, CurrentStatus));
    }

    void Show(bool value)
    {
        CurrentStatus = value;
        toggle.SetQuietly(value);
    }
}

/// <summary>The switch of the voice chat. It is on only while the game may use the microphone.</summary>
public sealed class MicrophoneToggleItem(Toggle toggle, string place) : SettingsToggleItem(toggle, USER_APP_SETTINGS.voiceChat, place)
{
    protected override bool SendToServer => true;

    static bool HasPermission => NativeUtilsFactory.HasMicrophonePermission == MICROPHONE_PERMISSION_RESULT.Granted;

    // Opening a screen never asks for the permission.
    public override void SetStartValue() => base.SetStatus(UserAppSettings.VoiceChat && HasPermission);

    public override void SetStatus(bool value)
    {
        if (value && !CurrentStatus && !HasPermission) NativeUtilsFactory.RequestMicrophonePermission();
        base.SetStatus(value && HasPermission);
    }
}
