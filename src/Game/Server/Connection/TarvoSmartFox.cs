namespace Tarvo.Game.Server.Connection;

/// <summary>
/// One connection to the game server, with the steps of its sign-in: connect, encrypt when asked, log in, account data.
/// It has ten seconds for them. Everything that it hears goes to the bus.
/// </summary>
public sealed class TarvoSmartFox : SFSClient
{
    const double TimeoutTime = 10, LongestFrame = 1, PingInterval = 10;

    static readonly string[] events =
    [
        SFSEventType.Connection, SFSEventType.CryptoInit, SFSEventType.ConnectionLost,
        SFSEventType.Login, SFSEventType.LoginError, SFSEventType.Logout, SFSEventType.ExtensionResponse,
        SFSEventType.PublicMessage, SFSEventType.PrivateMessage, SFSEventType.ModeratorMessage, SFSEventType.AdminMessage,
        SFSEventType.RoomJoin, SFSEventType.RoomJoinError, SFSEventType.RoomAdd, SFSEventType.RoomRemove, SFSEventType.RoomCreationError,
        SFSEventType.RoomGroupSubscribe, SFSEventType.RoomGroupSubscribeError,
        SFSEventType.RoomGroupUnsubscribe, SFSEventType.RoomGroupUnsubscribeError,
        SFSEventType.RoomVariablesUpdate, SFSEventType.UserEnterRoom, SFSEventType.UserExitRoom,
        SFSEventType.SpectatorToPlayer, SFSEventType.UserVariablesUpdate,
        SFSEventType.BuddyListInit, SFSEventType.BuddyError, SFSEventType.BuddyAdd, SFSEventType.BuddyRemove,
        SFSEventType.BuddyVariablesUpdate, SFSEventType.BuddyOnlineStateChange, SFSEventType.PingPong,
    ];

    readonly SFS_TYPE type;
    readonly ConnectionParamsViewModel server;
    readonly SFSRequest.Login login;
    readonly EngineTime time;
    double? deadline;
    double lastActivity, lastHeard, nextPing;
    bool answersPings;

    public TarvoSmartFox(SFS_TYPE type, ConnectionParamsViewModel server, SFSRequest.Login login, GameEngine engine, Dial? dial)
        : base(IsTrafficLogged, dial)
    {
        this.type = type;
        this.server = server;
        this.login = login;
        time = engine.Time;
        AddLogListener(e =>
        {
            var message = e.Get<string>("message") ?? "";
            if (GameConfigs.Instance.IsSFSDebuging || e["isSent"] is not bool isSent) engine.Log.Info(message);
            else Logger.LogInfo(message, isSent ? LOG_TAGS.SFS_DATA_OUT : LOG_TAGS.SFS_DATA_IN);
        });
        // The errors' raw parameters: SFSErrorViewModel takes them apart.
        foreach (var code in (short[])[0, 4]) SetErrorTemplate(code, "{0}|{1}");
        foreach (var code in (short[])[3, 5, 6, 7, 20, 28]) SetErrorTemplate(code, "{0}");
        foreach (var name in events) AddListener(name, ExecuteResponse);
    }

    public Payments Payments { get; } = new();

    /// <summary>Only then is each message written out as text.</summary>
    static bool IsTrafficLogged => GameConfigs.Instance.IsSFSDebuging || LoggerConfigs.Instance.Tags.Exists(tag =>
        tag.Tag is LOG_TAGS.SFS_DATA_OUT or LOG_TAGS.SFS_DATA_IN && (tag.IsActive || tag.SendCrashReport));

    public void Connect()
    {
        deadline = time.Real + TimeoutTime;
        Announce(LoginStates.Connecting);
        Connect(server.URL, server.Port);
    }

    /// <summary>Handles everything that has arrived.</summary>
    public void Pump()
    {
        if (IsHolding)
        {
            IsHolding = false;
            if (IsConnected) Announce(LoginStates.Connected);
        }
        if (time.Delta > LongestFrame)
        {
            // The window has stood still, and the answers waited.
            deadline += time.Delta;
            lastHeard += time.Delta;
        }
        ProcessEvents();
        // A sign-in that was given up while connecting ends without an event.
        if (time.Real >= deadline && (IsConnecting || IsConnected)) TimeOut();
        if (deadline == null && IsConnected) CheckHeartbeat();
    }

    public void SendRequest(AbstractSFSZoneRequest request)
    {
        lastActivity = time.Real;
        if (request is { Payment.Count: 0, Once: null, MustArrive: false }) Send(request.ToBaseRequest());
        else Payments.Send(this, request);
    }

    /// <summary>Tells the server that the player is there, after a quiet time.</summary>
    public void RefreshIdleTime(double quietTime)
    {
        if (MySelf != null && time.Real - lastActivity >= quietTime) new EmptyRequest(type).Send();
    }

    /// <summary>
    /// The computer has slept. A server on another one has usually dropped this connection by now, and if not, all countdowns
    /// here are late. Signing in again corrects both. A sign-in that runs goes on: a slow computer can stand still that long in it.
    /// </summary>
    public void WakeUp()
    {
        if (IsConnected && deadline == null && !server.IsOnThisComputer) Break();
    }

    /// <summary>Ends the connection without a word to anybody.</summary>
    public void Destroy()
    {
        deadline = null;
        RemoveAllListeners();
        Dispose();
    }

    void ExecuteResponse(SFSEvent e)
    {
        var cmd = e.Type == SFSEventType.ExtensionResponse ? CommandOf(e) : e.Type;
        if (string.IsNullOrEmpty(cmd)) return;
        Hear(cmd, e);
        // After every listener, so that the game has the account when the sign-in ends. Without an account it times out.
        if (SFSObserver.ExecuteCmd(cmd, e, type) && deadline != null) GoOn(cmd, e);
        if (e.Type == SFSEventType.ConnectionLost) RemoveAllListeners();
    }

    /// <summary>What the connection itself learns from a message.</summary>
    void Hear(string cmd, SFSEvent e)
    {
        lastHeard = time.Real;
        if (cmd == SFSEventType.PingPong)
        {
            answersPings = true;
            Payments.OnPing(this);
        }
        else if (cmd == ServerZoneCmds.SET_GAME_SETTINGS)
            Payments.IsTracked = e.Get<SFSObject>("params").Bool(RequestTracking.IS_ON, false);
        else Payments.OnAnswer(cmd);
    }

    /// <summary>The computer of a server that hangs still answers for it, so only the server's silence shows that it is gone.</summary>
    void CheckHeartbeat()
    {
        if (time.Real - lastHeard >= ConnectionManager.LongestSilence && (answersPings || Payments.IsTracked)) Break();
        if (time.Real < nextPing) return;
        nextPing = time.Real + PingInterval;
        Payments.Ping(this);
    }

    string? CommandOf(SFSEvent e)
    {
        var cmd = e.Get<string>("cmd");
        if (!IsConnected || (type == SFS_TYPE.GAME && LastJoinedRoom == null && ServerGameCmds.GameEvents.Contains(cmd ?? ""))) return null;
        if (cmd != ServerZoneCmds.ADD_NOTIFICATION) return cmd;
        return (NOTIFICATION_TYPES)e.Get<SFSObject>("params").Int("type", 0) switch
        {
            NOTIFICATION_TYPES.PROFILE_VIEW => ServerZoneCmds.ADD_WHO_VIEW,
            NOTIFICATION_TYPES.FRIEND_REQUEST => ServerZoneCmds.ADD_FRIEND_NOTIFICATION,
            NOTIFICATION_TYPES.INFO => ServerZoneCmds.ADD_INFO_NOTIFICATION,
            NOTIFICATION_TYPES.TEAM_INVITE => ServerZoneCmds.UPDATE_TEAM_INVITE_NOTIFICATIONS,
            _ => cmd,
        };
    }

    /// <summary>The next step of the sign-in, if this message brings one.</summary>
    void GoOn(string cmd, SFSEvent e)
    {
        switch (cmd)
        {
            case SFSEventType.Connection when !new ConnectionViewModel(e).Success: Fail(LOGIN_ERRORS.SFS_CONNECTION_ERROR); break;
            case SFSEventType.Connection when server.UseEncryption: StartEncryption(server.WssPort); break;
            case SFSEventType.Connection: Login(); break;

            case SFSEventType.CryptoInit when !new CryptoInitViewModel(e).IsSuccess: Fail(LOGIN_ERRORS.SFS_CRYPTO_ERROR); break;
            case SFSEventType.CryptoInit: Login(); break;

            case SFSEventType.Login:
                var answer = new LoginViewModel(e) { SfsType = type };
                if (answer.Success) Announce(LoginStates.FetchingAccount, answer);
                else Fail(LOGIN_ERRORS.SFS_LOGIN_ERROR_UNKNOWN);
                break;

            case ServerZoneCmds.SET_ACCOUNT_DATA when type == SFS_TYPE.LOBBY:
            case SFSEventType.UserVariablesUpdate when type == SFS_TYPE.GAME:
                deadline = null;
                if (!BuddyManager.Inited) Send(new SFSRequest.BuddyList()); // our own server tells it unasked
                IsHolding = true; // reading the account is work enough for one frame: the lobby opens in the next
                break;

            case SFSEventType.LoginError:
            case SFSEventType.ConnectionLost:
                deadline = null;
                break;
        }
    }

    void Login()
    {
        Announce(LoginStates.LoggingIn);
        lastActivity = time.Real;
        Send(login);
    }

    void TimeOut()
    {
        if (IsConnected) Disconnect();
        Fail(LOGIN_ERRORS.TIMEOUT);
    }

    void Fail(LOGIN_ERRORS error)
    {
        deadline = null;
        ServerChannels.OnLoginError.Execute(new(error) { SfsType = type });
    }

    void Announce(LoginStates state, ServerResponse? response = null) =>
        ServerChannels.OnServerStateChanged.Execute(new(type, state, response));
}
