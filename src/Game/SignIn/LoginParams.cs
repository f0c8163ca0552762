using System.Globalization;
using System.Net.NetworkInformation;
using System.Runtime.InteropServices;

namespace Tarvo.Game.SignIn;

/// <summary>
/// What the client says of itself when it signs in. Made anew for each sign-in: the random value is part of the password.
/// </summary>
public sealed class LoginParams(LOGIN_TYPES accountType, IAuthenticator authenticator)
{
    /// <summary>The game signs in by itself after a loss. If the account is played elsewhere by now, it has to stay out.</summary>
    public bool IsReconnecting { get; init; }

    public string UserName { get; } = authenticator.UserName;
    public string DeviceUniqueId { get; } = NativeUtilsFactory.DeviceUniqueIdentifier;
    public int RandomVal { get; } = GameEngine.Current.Random.Next(int.MinValue, int.MaxValue);

    /// <summary>What the server checks, together with the user name.</summary>
    public string Password => $"{RandomVal}{GameConfigs.Instance.LoginKey}{DeviceUniqueId}";

    public SFSObject Params
    {
        get
        {
            var configs = GameConfigs.Instance;
            var o = new SFSObject()
                .PutText("deviceUniqueId", DeviceUniqueId)
                .PutText("fbAccessToken", authenticator.AccessToken)
                .PutText("appVersion", configs.AppVersion)
                .PutInt("platform", Platform)
                .PutInt("randomKey", RandomVal)
                .PutText("language", Localization.LanguageCode.ToLowerInvariant())
                .PutLong("utcTimeOffsetAsMs", (long)Math.Ceiling(DateUtils.UTCTimeOffset.TotalMinutes) * 60_000)
                .PutText("store", configs.StoreAsKey)
                .PutInt("networkReachability", NetworkInterface.GetIsNetworkAvailable() ? 2 : 0)
                .PutObject("device", Device)
                .PutObject("supportedModules", new SFSObject().PutBool("mv4", true));
            if (accountType == LOGIN_TYPES.GOOGLE) o.PutObject("gpgsDetails", authenticator.Details);
            if (accountType == LOGIN_TYPES.APPLE) o.PutObject("appleLoginDetails", authenticator.Details);
            var isGuest = accountType is not (LOGIN_TYPES.FACEBOOK or LOGIN_TYPES.GOOGLE or LOGIN_TYPES.APPLE);
            o.PutInt("accountType", (int)(isGuest ? LOGIN_TYPES.GUEST : accountType));
            o.PutInt("tarvoAppId", (int)configs.TarvoApp);

            // These are left out rather than sent empty.
            if (IsReconnecting) o.PutBool("isReconnecting", true);
            if (DynamicLinkHelper.Event == "first_install") o.PutBool("achievementLogin", true);
            if (DynamicLinkHelper.TryGetParameterByEvent("invite_to_room", "code", "") is { Length: > 0 } inviter)
                o.PutText("iid", inviter);
            return o;
        }
    }

    /// <param name="gameJwtToken">Only for a game connection of its own, else empty.</param>
    public SFSRequest.Login ToRequest(string gameJwtToken) =>
        new(UserName, Password, GameConfigs.Instance.Zone, gameJwtToken == "" ? Params : Params.PutText("gjwt", gameJwtToken));

    /// <summary>By the server's numbers; 13 is Linux.</summary>
    static int Platform => OperatingSystem.IsWindows() ? 2 : OperatingSystem.IsMacOS() ? 1 : 13;

    static string SystemLanguage =>
        CultureInfo.InstalledUICulture is { Name: not "" } language ? language.EnglishName.Split(' ')[0] : "Unknown";

    static SFSObject Device => new SFSObject()
        .PutText("deviceModel", RuntimeInformation.OSArchitecture.ToString())
        .PutText("operatingSystem", RuntimeInformation.OSDescription)
        .PutText("systemLanguage", SystemLanguage);
}
