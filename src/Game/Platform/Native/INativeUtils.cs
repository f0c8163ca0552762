namespace Tarvo.Game.Platform.Native;

/// <summary>One kind of device behind <see cref="NativeUtilsFactory"/>.</summary>
public interface INativeUtils
{
    MICROPHONE_PERMISSION_RESULT HasMicrophonePermission { get; }
    MICROPHONE_PERMISSION_RESULT RequestMicrophonePermission();

    /// <summary>False when the system has no page where the microphone is allowed.</summary>
    bool OpenSettings();

    void PrepareReview();
    void OpenReview(string appUrl);
    bool OpenUrl(string url);
    string DeviceUniqueIdentifier { get; }
    bool AppInstalled(string package);
    IDFA_AUTHORIZATION_STATUS AppTrackingAuthorizationStatus { get; }
    void RequestTrackingAuthorization(Action<IDFA_AUTHORIZATION_STATUS> answer);
}
