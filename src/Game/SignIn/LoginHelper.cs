namespace Tarvo.Game.SignIn;

/// <summary>
/// Brings the player into the game and back: checks the internet, signs in to the chosen service, has the connection
/// made, and says what went wrong. One sign-in runs at a time, and ends with <see cref="SignInChannels.AuthFlowFinish"/>.
/// </summary>
public sealed partial class LoginHelper
{
    const int NoInternetCounterLimit = 3;
    const double RecentSeconds = 60, LinkAnswerSeconds = 12;
    const int MostRecentLosses = 2;

    static readonly EngineLocal<LoginHelper> instance = new(() => new());

    readonly EngineTime time = GameEngine.Current.Time;
    readonly Dictionary<LOGIN_TYPES, IAuthenticator> authenticators = new()
    {
        [LOGIN_TYPES.GUEST] = new GuestAuthenticator(),
        [LOGIN_TYPES.FACEBOOK] = new FacebookAuthenticator(null),
        [LOGIN_TYPES.GOOGLE] = new GoogleAuthenticator(null),
    };

    readonly HashSet<LOGIN_TYPES> offered = [LOGIN_TYPES.GUEST];

    /// <summary>When connections broke without a word, the oldest first.</summary>
    readonly List<double> unknownLosses = [];

    LOGIN_TYPES lastLoginAttempt = LOGIN_TYPES.GUEST;
    LOGIN_TYPES? tryToLoginAfterDisconnect, linkInProgress;
    AccountLinkingRequest? lastLinkRequest;
    bool hasRetriedWithNewToken;
    int noInternetCounter;
    double startTime;

    /// <summary>The sign-in that runs. What comes for an earlier one is ignored.</summary>
    Attempt? attempt;

    LoginHelper()
    {
        SignInChannels.OnAccountLinkResponse.AddListener(OnAccountLinking);
        ServerChannels.OnServerStateChanged.AddListener(OnServerStateChanged);
        ServerChannels.OnLoginError.AddListener(OnLoginFlowFailed);
        ServerChannels.OnConnectionLost.AddListener(OnConnectionLost);
    }

    public static LoginHelper Instance => instance.Value;

    public bool IsLoginInProgress => attempt != null;
    public bool IsLinkInProgress => linkInProgress != null;
    bool IsReconnecting => attempt is { IsReconnecting: true };

    /// <summary>How the player signed in last; OFFLINE when unknown or signed out. It outlives the run.</summary>
    public static LOGIN_TYPES LastAuthenticationType
    {
        get => (LOGIN_TYPES)PlayerPrefsUtils.GetValue(PlayerPrefKeys.LastLoginType, (int)LOGIN_TYPES.OFFLINE);
        set
        {
            PlayerPrefsUtils.SetValue(PlayerPrefKeys.LastLoginType, (int)value);
            PlayerPrefsUtils.SetValue(PlayerPrefKeys.LastLoginAppVersion, GameConfigs.Instance.AppVersion);
        }
    }

    /// <summary>For the zone login. Each read is a new one, with another random value.</summary>
    public LoginParams Credentials => new(lastLoginAttempt, authenticators[lastLoginAttempt]) { IsReconnecting = IsReconnecting };

    /// <summary>None when nobody can sign in like this.</summary>
    public T? GetAuthenticator<T>(LOGIN_TYPES loginType) where T : class, IAuthenticator => (T?)authenticators.GetValueOrDefault(loginType);

    /// <summary>Adds a sign-in service, or takes the place of one that the game has no id for.</summary>
    public void Use(LOGIN_TYPES loginType, IAuthenticator authenticator)
    {
        authenticators[loginType] = authenticator;
        offered.Add(loginType);
    }

    /// <summary>Whether the build has a service for it, so that the player gets a button.</summary>
    public bool IsOffered(LOGIN_TYPES loginType) => offered.Contains(loginType);

    /// <summary>Which of two linked ways is remembered: the higher one.</summary>
    public static int GetLoginPriority(LOGIN_TYPES loginType) => loginType switch
    {
        LOGIN_TYPES.FACEBOOK => 3,
        LOGIN_TYPES.GOOGLE => 2,
        LOGIN_TYPES.APPLE => 1,
        _ => 0,
    };

    public void LoginToGame(LOGIN_TYPES loginType) => Begin(loginType, isReconnecting: false);

    /// <summary>Signs in again after a loss, without asking the player anything.</summary>
    public void Reconnect() => Begin(LastAuthenticationType, isReconnecting: true);

    void Begin(LOGIN_TYPES loginType, bool isReconnecting)
    {
        if (IsLoginInProgress)
        {
            GameEngine.Current.Log.Error("Login in Progress !");
            return;
        }
        startTime = time.Real;
        lastLoginAttempt = loginType == LOGIN_TYPES.OFFLINE ? LOGIN_TYPES.GUEST : loginType;
        var begun = attempt = new(isReconnecting);
        AnalyticFactory.LoginState(LoginStates.InternetCheck, lastLoginAttempt);
        SignInChannels.AuthFlowStart.Execute(new());
        HttpCrossManager.CheckInternetAsync(hasInternet =>
        {
            if (attempt != begun) return;
            if (hasInternet) AuthenticateToSocialPlatform(begun);
            else Fail(LOGIN_ERRORS.NO_INTERNET_CONNECTION);
        });
    }

    /// <summary>Changes to another account.</summary>
    public void LoginWithLoginMenu(LOGIN_TYPES loginType)
    {
        LogOut(fromServices: false);
        if (ConnectionManager.IsConnectedLobby) tryToLoginAfterDisconnect = loginType;
        else LoginToGame(loginType);
    }

    /// <param name="fromServices">Also signs out of the outside services, and forgets how the player came in.</param>
    public void LogOut(bool fromServices)
    {
        if (fromServices)
        {
            // Of all: one that was only linked would let the next player into this account without a question.
            foreach (var authenticator in authenticators.Values) authenticator.Logout();
            LastAuthenticationType = LOGIN_TYPES.OFFLINE;
        }
        ConnectionManager.Instance.Disconnect();
        if (!IsLoginInProgress) return;
        attempt = null;
        SignInChannels.AuthFlowFinish.Execute(new(LOGIN_ERRORS.USER_LOGIN_REJECT));
    }

    /// <summary>Lets the player also sign in like this. The callback gets what went wrong with the outside service, if anything.</summary>
    public async void LinkAccount(LOGIN_TYPES linkType, Action<LOGIN_ERRORS?>? onComplete)
    {
        if (linkInProgress != null) return;
        linkInProgress = linkType;
        AnalyticFactory.AccountLinkingEvent($"{linkType}");
        var error = await LoginToService(linkType, grantAllPermission: true);
        if (error is { } code)
        {
            linkInProgress = null;
            ShowInfoBox(GetInfoBoxArgs(new(code)));
        }
        else SendLinkRequest(linkType);
        onComplete?.Invoke(error);
    }

    /// <summary>An answer that never comes counts as an error, or nothing could be linked until the next sign-in.</summary>
    void SendLinkRequest(LOGIN_TYPES linkType)
    {
        var request = lastLinkRequest = new(linkType, authenticators[linkType]);
        request.Send();
        ServiceHost.After(LinkAnswerSeconds, () =>
        {
            if (lastLinkRequest == request)
                SignInChannels.OnAccountLinkResponse.Execute(new(new SFSObject().PutInt("accountType", (int)linkType)));
        });
    }

    async void AuthenticateToSocialPlatform(Attempt begun)
    {
        AnalyticFactory.LoginState(LoginStates.AuthenticatorLogin, lastLoginAttempt);
        var error = await LoginToService(lastLoginAttempt, grantAllPermission: !begun.IsReconnecting);
        if (attempt != begun) return;
        if (error is { } code) Fail(code);
        else ConnectionManager.Instance.Connect(ticket => Credentials.ToRequest(ticket));
    }

    async Task<LOGIN_ERRORS?> LoginToService(LOGIN_TYPES type, bool grantAllPermission)
    {
        if (!authenticators.TryGetValue(type, out var authenticator))
        {
            GameEngine.Current.Log.Error($"{type} is not supported for {Environment.OSVersion.Platform}");
            if (IsLoginInProgress) LastAuthenticationType = LOGIN_TYPES.OFFLINE;
            return LOGIN_ERRORS.CACHE;
        }
        try
        {
            return await authenticator.Login(grantAllPermission);
        }
        catch (Exception e)
        {
            GameEngine.Current.Log.Exception(e);
            return LOGIN_ERRORS.SFS_LOGIN_ERROR_UNKNOWN;
        }
    }

    void LeaveService()
    {
        authenticators.GetValueOrDefault(lastLoginAttempt)?.Logout();
        LastAuthenticationType = LOGIN_TYPES.OFFLINE;
    }

    void OnServerStateChanged(ServerStateChangedViewModel e)
    {
        if (e.SfsType != SFS_TYPE.LOBBY) return;
        AnalyticFactory.LoginState(e.LoginState, lastLoginAttempt);
        if (e.Response is LoginViewModel { Data: { } data }) authenticators[lastLoginAttempt].RefreshToken = data.RefreshToken;
        if (e.LoginState == LoginStates.Connected) OnLoginFlowSuccess();
    }

    void OnLoginFlowSuccess()
    {
        GameManager.LoginType = LastAuthenticationType = lastLoginAttempt;
        attempt = null;
        noInternetCounter = 0;
        unknownLosses.Clear();
        SignInChannels.AuthFlowFinish.Execute(new());
        GameManager.GameStatus = GAME_STATUSES.ONLINE;
        MenuManager.CloseAllMenus(Menus.MainLobby);
        if (MenuManager.IsAnyMenuShowing) AnalyticFactory.LoginTime(lastLoginAttempt, time.Real - startTime);
        else LeaveEmptyLobby();
    }

    /// <summary>The lobby can't be shown without what the server should have told. The window would stay empty.</summary>
    void LeaveEmptyLobby()
    {
        MenuManager.CloseAllMenus(Menus.Login);
        Fail(LOGIN_ERRORS.SFS_LOGIN_ERROR_UNKNOWN);
    }

    void Fail(LOGIN_ERRORS error) => OnLoginFlowFailed(new(error));

    void OnLoginFlowFailed(SFSErrorViewModel error)
    {
        var wasReconnecting = IsReconnecting;
        attempt = null;
        var code = error.GenericErrorCode;
        var isTokenInvalid =
            code is LOGIN_ERRORS.FACEBOOK_TOKEN_INVALID or LOGIN_ERRORS.GPGS_TOKEN_INVALID or LOGIN_ERRORS.APPLE_TOKEN_INVALID;
        if (code == LOGIN_ERRORS.NO_INTERNET_CONNECTION) noInternetCounter++;
        AnalyticFactory.LoginError(code);

        if (isTokenInvalid && !hasRetriedWithNewToken)
        {
            // Once a run: the service forgets its token, so that the next sign-in fetches a new one.
            hasRetriedWithNewToken = true;
            LeaveService();
            ConnectionManager.Instance.Abandon();
            LoginToGame(lastLoginAttempt);
            return;
        }

        var dialog = GetInfoBoxArgs(error);
        SignInChannels.AuthFlowFinish.Execute(new(code, dialog));
        if (!wasReconnecting) ShowInfoBox(dialog);
        if (isTokenInvalid) LeaveService();
        // The reconnect screen goes on with its tries: nobody may hear of this end, or it would close the screen and forget the account.
        if (wasReconnecting) ConnectionManager.Instance.Abandon();
        else ConnectionManager.Instance.Disconnect();
    }

    void OnConnectionLost(ConnectionLostViewModel e)
    {
        // Who keeps losing the connection without a word counts as thrown out.
        var isTooOften = unknownLosses.Count(loss => loss > time.Real - RecentSeconds) > MostRecentLosses;
        var reason = e.Reason == LossReason.Unknown && isTooOften ? LossReason.Kick : e.Reason;
        var isMaintenance = ConnectionManager.Instance.ServerStatus is { IsMaintenance: true };
        var isOnLogin = MenuManager.IsMenuShowing(Menus.Login);
        if (!isOnLogin && (isMaintenance || reason != LossReason.Unknown)) MenuManager.CloseAllMenus(Menus.Login);
        GameManager.LoginType = LOGIN_TYPES.OFFLINE;
        (linkInProgress, lastLinkRequest) = (null, null);
        if (IsLoginInProgress && reason != LossReason.Manual) FailByLoss();
        if (reason == LossReason.Unknown) unknownLosses.Add(time.Real);

        switch (reason)
        {
            case LossReason.Ban:
                ShowInfoBox(InfoBox.Say("CONNECTION_ALERT_TITLE", "CONNECTION_ALERT_BAN"));
                break;
            case LossReason.Kick:
                var isDeleted = GameManager.Account?.IsDeleted == true;
                ShowReconnectInfoBox(isDeleted ? "DELETE_USER.LOGOUT_MESSAGE" : "FORCE_LOGOUT_MESSAGE", "FORCE_LOGOUT_TITLE");
                break;
            case LossReason.Idle:
                ShowReconnectInfoBox("CONNECTION_ALERT_IDLE", "CONNECTION_ALERT_IDLE_TITLE");
                break;
            case LossReason.Manual:
                LastAuthenticationType = LOGIN_TYPES.OFFLINE;
                if (tryToLoginAfterDisconnect is { } wanted) LoginToGame(wanted);
                tryToLoginAfterDisconnect = null;
                break;
            case LossReason.Unknown when isMaintenance:
                ShowInfoBox(GetInfoBoxArgs(new(LOGIN_ERRORS.MAINTANCE)));
                break;
            case LossReason.Unknown when !isOnLogin:
                MenuManager.NavigateTo(Menus.Reconnect);
                break;
            default:
                ShowReconnectInfoBox("SOMETHING_WENT_WRONG", "SOMETHING_WENT_WRONG_TITLE");
                break;
        }
        AnalyticFactory.ConnectionLost(e.Reason);
    }

    void FailByLoss()
    {
        var wasReconnecting = IsReconnecting;
        Fail(LOGIN_ERRORS.USER_LOGIN_REJECT);
        // Only one dialog shows, and that of the loss says more: it names a ban, and offers to connect again.
        if (!wasReconnecting) MenuManager.Close(Menus.InfoBox);
    }

    void OnAccountLinking(AccountLinkingResponse e)
    {
        if (e.LinkResult != ACCOUNT_LINK_RESULT.ERROR && authenticators.TryGetValue(e.AccountType, out var authenticator))
        {
            authenticator.RefreshToken = e.RefreshToken;
            var isBetter = GetLoginPriority(LastAuthenticationType) < GetLoginPriority(e.AccountType);
            if (e.LinkResult == ACCOUNT_LINK_RESULT.SUCCESS && isBetter) LastAuthenticationType = lastLoginAttempt = e.AccountType;
        }
        if (linkInProgress != e.AccountType) return;
        (linkInProgress, lastLinkRequest) = (null, null);
        if (e.LinkResult == ACCOUNT_LINK_RESULT.ERROR) ShowInfoBox(Small(InfoBox.Say("ACCOUNT_LINK_FAILED_TITLE", "ACCOUNT_LINK_FAILED")));
    }

    sealed class Attempt(bool isReconnecting)
    {
        public bool IsReconnecting => isReconnecting;
    }
}
