namespace Tarvo.Game.SignIn;

/// <summary>The sign-in of the phone's maker, as far as the game uses it.</summary>
public interface IGoogleService
{
    bool IsConfigured { get; }

    /// <param name="forceTokenRefresh">Makes the service hand out a new refresh token.</param>
    void Configure(string webClientId, bool forceTokenRefresh);

    /// <summary>Throws <see cref="GoogleSignInException"/>, or <see cref="OperationCanceledException"/> when the player gave up.</summary>
    /// <param name="silently">Without asking the player anything.</param>
    Task<GoogleUser> SignIn(bool silently);
    void SignOut();
}

/// <param name="AuthCode">What the game server gets its own token for.</param>
public sealed record GoogleUser(string UserId, string AuthCode, string DisplayName);

public enum GoogleSignInStatus
{
    ApiNotConnected, Canceled, Interrupted, InvalidAccount, Timeout, DeveloperError, InternalError, NetworkError, Error,
}

public sealed class GoogleSignInException(GoogleSignInStatus status, string message) : Exception(message)
{
    public GoogleSignInStatus Status => status;
}

/// <param name="service">None when the game has no id there.</param>
public sealed class GoogleAuthenticator(IGoogleService? service) : IAuthenticator
{
    GoogleUser user = new("", "", "");
    string refreshToken = "";

    public string UserName => user.UserId;
    public string AccessToken => user.AuthCode;

    public SFSObject? Details => new SFSObject()
        .PutText("gpgsRefreshToken", refreshToken)
        .PutText("idToken", user.AuthCode)
        .PutText("displayName", user.DisplayName);

    public string? RefreshToken
    {
        set
        {
            if (!string.IsNullOrEmpty(value)) refreshToken = value;
        }
    }

    static bool HasSignedInBefore
    {
        get => PlayerPrefsUtils.GetValue(PlayerPrefKeys.GooglePlaySignedInBefore, false);
        set => PlayerPrefsUtils.SetValue(PlayerPrefKeys.GooglePlaySignedInBefore, value);
    }

    public async Task<LOGIN_ERRORS?> Login(bool grantAllPermission)
    {
        if (service == null) return LOGIN_ERRORS.GOOGLE_API_NOT_CONNECTED;
        if (!service.IsConfigured) service.Configure(GameConfigs.Instance.GoogleWebClientId, !HasSignedInBefore);

        var failure = await TrySignIn(service);
        if (failure is { MayBeRetried: true }) failure = await TrySignIn(service);
        HasSignedInBefore = failure == null;
        if (failure?.Error == LOGIN_ERRORS.GOOGLE_INVALID_ACCOUNT) service.SignOut();
        return failure?.Error;
    }

    public void Logout() => service?.SignOut();

    async Task<Failure?> TrySignIn(IGoogleService service)
    {
        try
        {
            user = HasSignedInBefore && await TrySilently(service) is { } known ? known : await service.SignIn(silently: false);
            return null;
        }
        catch (OperationCanceledException)
        {
            return new(LOGIN_ERRORS.GOOGLE_USER_CANCEL, false);
        }
        catch (GoogleSignInException e)
        {
            GameEngine.Current.Log.Warning($"error.Status : {e.Status} , errorMessage :{e.Message}");
            return e.Status switch
            {
                GoogleSignInStatus.ApiNotConnected => new(LOGIN_ERRORS.GOOGLE_API_NOT_CONNECTED, true),
                GoogleSignInStatus.Canceled => new(LOGIN_ERRORS.GOOGLE_CANCELED, false),
                GoogleSignInStatus.Interrupted => new(LOGIN_ERRORS.GOOGLE_INTERRUPTED, true),
                GoogleSignInStatus.InvalidAccount => new(LOGIN_ERRORS.GOOGLE_INVALID_ACCOUNT, true),
                GoogleSignInStatus.Timeout => new(LOGIN_ERRORS.GOOGLE_TIMEOUT, true),
                GoogleSignInStatus.InternalError => new(LOGIN_ERRORS.GOOGLE_INTERNAL_ERROR, true),
                GoogleSignInStatus.NetworkError => new(LOGIN_ERRORS.GOOGLE_NETWORK_ERROR, true),
                GoogleSignInStatus.Error => new(LOGIN_ERRORS.GOOGLE_ERROR, false),
                _ => new(LOGIN_ERRORS.GOOGLE_SOMETHING_WENT_WRONG, true),
            };
        }
        catch (Exception e)
        {
            GameEngine.Current.Log.Exception(e);
            return new(LOGIN_ERRORS.GOOGLE_SOMETHING_WENT_WRONG, true);
        }
    }

    /// <summary>None when the player has to be asked after all.</summary>
    static async Task<GoogleUser?> TrySilently(IGoogleService service)
    {
        try
        {
            return await service.SignIn(silently: true);
        }
        catch (Exception)
        {
            HasSignedInBefore = false;
            return null;
        }
    }

    sealed record Failure(LOGIN_ERRORS Error, bool MayBeRetried);
}
