using System.Text.Json;
using Tarvo.Game.Platform.Social;

namespace Tarvo.Game.SignIn;

/// <summary>The social network's own sign-in, as far as the game uses it.</summary>
public interface IFacebookService
{
    /// <summary>Who is signed in there now.</summary>
    FacebookSession? Session { get; }

    /// <summary>Makes the service ready; does nothing when it is.</summary>
    Task Init();

    /// <summary>Shows the player the service's own dialog.</summary>
    Task<FBBridgeLoginResponse> LogInWithReadPermissions(IReadOnlyCollection<string> permissions);
    Task<FBPermissionsResponseView> FetchUserPermissions();
    void LogOut();
}

/// <param name="service">None when the game has no id there.</param>
public sealed class FacebookAuthenticator(IFacebookService? service) : IAuthenticator
{
    static readonly string[] neededPermissions = ["email", FacebookAppHelper.FriendsPermission];

    /// <summary>The token of the last sign-in, and the one that lives longer, which the game server made of it.</summary>
    sealed record AuthenticationModel(string? accessToken = null, string? extendedAccessToken = null);

    AuthenticationModel? model;

    public string UserName => service?.Session?.UserId ?? "";

    public string AccessToken
    {
        get
        {
            var token = service?.Session?.AccessToken ?? "";
            return token == Model.accessToken && !string.IsNullOrEmpty(Model.extendedAccessToken) ? Model.extendedAccessToken : token;
        }
    }

    public SFSObject? Details => null;

    public string? RefreshToken
    {
        set
        {
            if (!string.IsNullOrEmpty(value)) Model = Model with { extendedAccessToken = value };
        }
    }

    public async Task<LOGIN_ERRORS?> Login(bool grantAllPermission)
    {
        try
        {
            if (service == null) return LOGIN_ERRORS.FACEBOOK_INIT_ERROR;
            await service.Init();
        }
        catch (Exception e)
        {
            GameEngine.Current.Log.Exception(e);
            return LOGIN_ERRORS.FACEBOOK_INIT_ERROR;
        }
        if (grantAllPermission && !neededPermissions.All(permission => service.Session?.Permissions.Contains(permission) == true))
        {
            var answer = await LogInWithReadPermissions(null, neededPermissions);
            if (service.Session == null)
                return answer.Cancelled ? LOGIN_ERRORS.FACEBOOK_LOGIN_USER_CANCEL : LOGIN_ERRORS.FACEBOOK_LOGIN_ERROR;
        }
        var token = service.Session?.AccessToken;
        if (token != Model.accessToken) Model = new(token);
        return null;
    }

    /// <param name="expectedUserId">Who has to be signed in afterwards; none for anybody.</param>
    public async Task<FBBridgeLoginResponse> LogInWithReadPermissions(string? expectedUserId, IReadOnlyCollection<string> permissions)
    {
        if (service == null) return new(false, "The game has no id at this service");
        await service.Init();
        var answer = await service.LogInWithReadPermissions(permissions);
        if (string.IsNullOrEmpty(expectedUserId) || service.Session is not { } session || session.UserId == expectedUserId) return answer;
        service.LogOut(); // or the next try would find the wrong person there, without a question
        return new(false, "USER_NOT_SAME_WITH_EXPECTED");
    }

    public async Task<FBPermissionsResponseView> GetNewPermissions(string? expectedUserId, IReadOnlyCollection<string> scopes)
    {
        var answer = await LogInWithReadPermissions(expectedUserId, scopes);
        return answer.Error == "" ? await service!.FetchUserPermissions() : new(answer.Error, []);
    }

    public void Logout()
    {
        service?.LogOut();
        model = new();
        ProtectedStorage.Remove(PlayerPrefKeys.FacebookLoginCredentials);
    }

    AuthenticationModel Model
    {
        get => model ??= Load();
        set
        {
            model = value;
            ProtectedStorage.Set(PlayerPrefKeys.FacebookLoginCredentials, JsonSerializer.Serialize(value));
        }
    }

    static AuthenticationModel Load()
    {
        var stored = ProtectedStorage.Get(PlayerPrefKeys.FacebookLoginCredentials);
        if (stored == null && PlayerPrefsUtils.HasKey(PlayerPrefKeys.FacebookLoginCredentials))
        {
            // Older versions kept it where everybody can read it.
            stored = PlayerPrefsUtils.GetValue(PlayerPrefKeys.FacebookLoginCredentials, "");
            PlayerPrefsUtils.DeleteKey(PlayerPrefKeys.FacebookLoginCredentials);
            ProtectedStorage.Set(PlayerPrefKeys.FacebookLoginCredentials, stored);
        }
        try
        {
            return string.IsNullOrEmpty(stored) ? new() : JsonSerializer.Deserialize<AuthenticationModel>(stored) ?? new();
        }
        catch (JsonException)
        {
            // The exception's text could hold the token.
            GameEngine.Current.Log.Error("The stored sign-in of the social network can't be read");
            return new();
        }
    }
}
