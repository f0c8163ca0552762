using Tarvo.Game.Platform.Native;

namespace Tarvo.Game.Platform;

/// <summary>Denied is final; Undetermined means that the system may still ask.</summary>
public enum MICROPHONE_PERMISSION_RESULT { Denied, Granted, Undetermined }

public enum IDFA_AUTHORIZATION_STATUS { Unavailable = -1, NotDetermined, Restricted, Denied, Authorized }

/// <summary>What the game asks of the computer it runs on.</summary>
public static class NativeUtilsFactory
{
    sealed class State
    {
        public MICROPHONE_PERMISSION_RESULT? CurrentMicStatus;
        public Action<MICROPHONE_PERMISSION_RESULT>? OnPermissionUpdate;
        public Action? AskInGamePermission, OpenGameSettings;
    }

    static readonly EngineLocal<State> state = new(() => new());

    static INativeUtils Util => PlatformServices.Instance.Native;

    /// <summary>Raised once for each change. The permission is looked at again whenever the window gets the focus.</summary>
    public static event Action<MICROPHONE_PERMISSION_RESULT> OnPermissionUpdate
    {
        add
        {
            Watch();
            state.Value.OnPermissionUpdate += value;
        }
        remove => state.Value.OnPermissionUpdate -= value;
    }

    /// <summary>The game's own way of asking for the microphone, for when the system doesn't ask.</summary>
    public static Action? AskInGamePermission { get => state.Value.AskInGamePermission; set => state.Value.AskInGamePermission = value; }

    /// <summary>What <see cref="OpenSettings"/> does on a system without a settings page for the microphone.</summary>
    public static Action? OpenGameSettings { get => state.Value.OpenGameSettings; set => state.Value.OpenGameSettings = value; }

    /// <summary>Whoever knows it can sign in as this computer's guest: it is never logged or shown.</summary>
    public static string DeviceUniqueIdentifier => Util.DeviceUniqueIdentifier;

    public static MICROPHONE_PERMISSION_RESULT HasMicrophonePermission => Util.HasMicrophonePermission;
    public static IDFA_AUTHORIZATION_STATUS AppTrackingAuthorizationStatus => Util.AppTrackingAuthorizationStatus;

    public static void RequestTrackingAuthorization(Action<IDFA_AUTHORIZATION_STATUS> answer) => Util.RequestTrackingAuthorization(answer);
    public static bool AppInstalled(string package) => Util.AppInstalled(package);
    public static void PrepareReview() => Util.PrepareReview();
    public static void OpenReview(string appUrl) => Util.OpenReview(appUrl);

    public static void OpenSettings()
    {
        if (!Util.OpenSettings()) OpenGameSettings?.Invoke();
    }

    /// <summary>Opens a page in the browser. Anything but an absolute http or https address is refused with false.</summary>
    public static bool OpenUrl(string? url) =>
        string.IsNullOrEmpty(url) ? throw new ArgumentException("url can not null or empty") : Util.OpenUrl(ServerPages.Find(url));

    /// <summary>Opens a page to read. Those of our own server hold their text in several languages, and open at the player's.</summary>
    public static bool OpenInOwnLanguage(string url)
    {
        var page = ServerPages.Find(url);
        var isOurs = page.StartsWith(ServerPages.Start, StringComparison.Ordinal) && !page.Contains('#');
        return OpenUrl(isOurs ? $"{page}#{Localization.LanguageCode}" : page);
    }

    /// <summary>For while the permission is not granted.</summary>
    public static void RequestMicrophonePermission()
    {
        if (HasMicrophonePermission != MICROPHONE_PERMISSION_RESULT.Undetermined)
        {
            (AskInGamePermission ?? throw new InvalidOperationException("OnAskInGamePermission must be set."))();
            return;
        }
        Watch();
        Util.RequestMicrophonePermission();
        CheckPermissionChange();
    }

    /// <summary>Starts only when somebody cares: the first look wakes the system's sound service.</summary>
    static void Watch()
    {
        if (state.Value.CurrentMicStatus != null) return;
        state.Value.CurrentMicStatus = HasMicrophonePermission;
        ServiceHost.Instance.Focused += CheckPermissionChange;
    }

    static void CheckPermissionChange()
    {
        var status = HasMicrophonePermission;
        if (status == state.Value.CurrentMicStatus) return;
        state.Value.CurrentMicStatus = status;
        EventUtils.FireEventInTryCatch(state.Value.OnPermissionUpdate, status);
    }
}
