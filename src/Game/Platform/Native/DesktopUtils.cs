namespace Tarvo.Game.Platform.Native;

/// <summary>A desktop asks for no permissions, and has neither a review dialog nor a list of apps.</summary>
sealed class DesktopUtils : INativeUtils
{
    /// <summary>Where the key of a guest's account is stored.</summary>
    public const string DeviceIdKey = "device_id";

    static readonly Uri? microphonePage =
        OperatingSystem.IsWindows() ? new("ms-settings:privacy-microphone")
        : OperatingSystem.IsMacOS() ? new("x-apple.systempreferences:com.apple.preference.security?Privacy_Microphone")
        : null;

    static GameEngine Engine => GameEngine.Current;

    public MICROPHONE_PERMISSION_RESULT HasMicrophonePermission =>
        Engine.HasMicrophone() ? MICROPHONE_PERMISSION_RESULT.Granted : MICROPHONE_PERMISSION_RESULT.Denied;

    public string DeviceUniqueIdentifier => Secrets.StoredId(DeviceIdKey);
    public IDFA_AUTHORIZATION_STATUS AppTrackingAuthorizationStatus => IDFA_AUTHORIZATION_STATUS.Authorized;

    public MICROPHONE_PERMISSION_RESULT RequestMicrophonePermission() => HasMicrophonePermission;
    public void RequestTrackingAuthorization(Action<IDFA_AUTHORIZATION_STATUS> answer) => answer(AppTrackingAuthorizationStatus);
    public bool AppInstalled(string package) => false;
    public bool OpenUrl(string url) => Engine.Browser.OpenPage(url);
    public void PrepareReview() { }
    public void OpenReview(string appUrl) => OpenUrl(appUrl);

    public bool OpenSettings() => microphonePage != null && Engine.Browser.Show(microphonePage);
}
