namespace Tarvo.Game.SignIn;

/// <summary>
/// Brings the player into the game and back: checks the internet, signs in to the chosen service, has the connection
/// made, and says what went wrong. One sign-in runs at a time, and ends with <see cref="SignInChannels.AuthFlowFinish"/>.
/// </summary>
public sealed partial class LoginHelper
{
    const int NoInternetCounterLimit = 3;

    /// <summary>
    /// How long each try to reconnect looks for the internet. Those that need no press so last through a break of half a minute.
    /// </summary>
    const double SecondsToFindInternet = 4;

    static readonly EngineLocal<LoginHelper> instance = new(() => new());

    readonly EngineTime time = GameEngine.Current.Time;
    readonly Dictionary<LOGIN_TYPES, IAuthenticator> authenticators = new()
    {
        [LOGIN_TYPES.GUEST] = new GuestAuthenticator(),
        [LOGIN_TYPES.FACEBOOK] = new FacebookAuthenticator(null),
        [LOGIN_TYPES.GOOGLE] = new GoogleAuthenticator(null),
    };

    readonly HashSet<LOGIN_TYPES> offered = [LOGIN_TYPES.GUEST];

    LOGIN_TYPES lastLoginAttempt = LOGIN_TYPES.GUEST;
    LOGIN_TYPES? tryToLoginAfterDisconnect;
    bool hasRetriedWithNewToken;
    int noInternetCounter;
    double loginProcessStartTime;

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
        loginProcessStartTime = time.Real;
        lastLoginAttempt = loginType == LOGIN_TYPES.OFFLINE ? LOGIN_TYPES.GUEST : loginType;
        var begun = attempt = new(isReconnecting);
        AnalyticFactory.LoginState(LoginStates.InternetCheck, lastLoginAttempt);
        SignInChannels.AuthFlowStart.Execute(new());
        LookForInternet(begun);
    }

    void LookForInternet(Attempt begun) => HttpCrossManager.CheckInternetAsync(hasInternet =>
    {
        if (attempt != begun) return;
        if (hasInternet) AuthenticateToSocialPlatform(begun);
        // Without a network that fails at once, but the next moment may bring it back.
        else if (begun.IsReconnecting && time.Real < loginProcessStartTime + SecondsToFindInternet)
            ServiceHost.After(1, () => LookForInternet(begun));
        else
        {
            GameEngine.Current.Log.Info($"Nobody answers at {string.Join<Uri>(" or ", HttpConfigs.Instance.CheckInternetURLs)}");
            Fail(LOGIN_ERRORS.NO_INTERNET_CONNECTION);
        }
    });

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
            // Out of all services: one that was only linked would let the next player into this account without a question.
            foreach (var authenticator in authenticators.Values) authenticator.Logout();
            LastAuthenticationType = LOGIN_TYPES.OFFLINE;
        }
        if (lastLinkRequest != null) ConnectionManager.Instance.Withdraw(lastLinkRequest);
        ConnectionManager.Instance.Disconnect();
        if (!IsLoginInProgress) return;
        attempt = null;
        SignInChannels.AuthFlowFinish.Execute(new(LOGIN_ERRORS.USER_LOGIN_REJECT));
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
        GameEngine.Current.Log.Info($"Signed in as player {ConnectionManager.LobbyUser?.Name} at {GameConfigs.Instance.ServerAddress}");
        GameManager.LoginType = LastAuthenticationType = lastLoginAttempt;
        if (attempt is { IsReconnecting: true, Deleted: { } deleted } && GameManager.Account?.DbId != deleted)
        {
            MenuManager.CloseAllMenus(Menus.Login);
            LeaveAfterDeletion();
            return;
        }
        // After a reconnection a message stays, as a player who was away has yet to read it, but a question closes with its screen. On the
        // login screen the only question is whether to quit, and the player is about to answer it.
        Menus[] staying = !IsReconnecting || InfoBox.Current is { IsCancelBtnEnable: false } ? [Menus.InfoBox] : [];
        attempt = null;
        noInternetCounter = 0;
        lastUnknownDisconnectTimes.Clear();
        SignInChannels.AuthFlowFinish.Execute(new());
        GameManager.GameStatus = GAME_STATUSES.ONLINE;
        MenuManager.CloseAllMenus(Menus.MainLobby, excludes: staying);
        if (MenuManager.IsMenuShowing(Menus.MainLobby)) AnalyticFactory.LoginTime(lastLoginAttempt, time.Real - loginProcessStartTime);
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
        GameEngine.Current.Log.Info($"The sign-in has failed: {code}");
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

        if (isTokenInvalid) LeaveService();
        var dialog = GetInfoBoxArgs(error);
        SignInChannels.AuthFlowFinish.Execute(new(code, dialog));
        if (!wasReconnecting) ShowInfoBox(dialog);
        // The reconnect screen goes on with its tries. An event about this end would close that screen and forget the account.
        if (wasReconnecting) ConnectionManager.Instance.Abandon();
        else ConnectionManager.Instance.Disconnect();
    }

    sealed class Attempt(bool isReconnecting)
    {
        public bool IsReconnecting => isReconnecting;

        /// <summary>The account that the server was asked to delete before the connection was lost.</summary>
        public int? Deleted { get; } = GameManager.Account is { IsDeleted: true } account ? account.DbId : null;
    }
}
