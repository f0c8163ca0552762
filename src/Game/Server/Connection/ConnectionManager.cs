namespace Tarvo.Game.Server.Connection;

/// <summary>
/// Owns the connection to the game server: finds the server, connects, hears it once in each frame, and sends.
/// Requests that can wait are kept while there is no connection.
/// </summary>
public sealed class ConnectionManager : SingletonMonobehaviour<ConnectionManager>
{
    /// <summary>Seconds. A connection on which nothing comes for so long breaks, so no answer comes later than that.</summary>
    public const double LongestSilence = 35;

    const double IdleStopRequestSendTimeInterval = 60;

    readonly Listening listening = new();
    readonly Dictionary<string, double> sendTimes = [];
    List<(AbstractSFSZoneRequest Request, string? Player)> waiting = [];

    /// <summary>Who signed in last.</summary>
    string? player;

    bool hasWaitingDue;

    TarvoSmartFox? lobby, game;
    HttpCrossRequest? statusRequest;
    Func<string, SFSRequest.Login>? credentials;

    /// <summary>How servers are reached; over TCP when none.</summary>
    public Dial? Dial { get; set; }

    /// <summary>What the server said of itself before the last sign-in, or since.</summary>
    public MaintenanceViewModel? ServerStatus { get; private set; }

    /// <summary>A server for the tables alone, and the ticket for it. Without both the lobby's connection carries everything.</summary>
    public (ConnectionParamsViewModel Server, string Token)? GameConnection { get; set; }

    /// <summary>The newest room in which the player is: mostly the table.</summary>
    public static SFSRoom? LastJoinedRoom => Instance.GetSmartfox(SFS_TYPE.GAME)?.LastJoinedRoom;
    public static SFSUser? LobbyUser => Instance.lobby?.MySelf;
    public static Payments LobbyPayments => Instance.lobby?.Payments ?? new();

    /// <inheritdoc cref="Payments.RoundTrip"/>
    public static double RoundTripToTable => Instance.GetSmartfox(SFS_TYPE.GAME)?.Payments.RoundTrip ?? 0;

    public static SFSUser? GameUser => Instance.GetSmartfox(SFS_TYPE.GAME)?.MySelf;
    public static SFSBuddyList? BuddyManager => Instance.lobby?.BuddyManager;
    public static bool IsConnectedLobby => Instance.IsConnected(SFS_TYPE.LOBBY);
    public static bool IsConnectedGame => Instance.IsConnected(SFS_TYPE.GAME);

    public bool IsConnected(SFS_TYPE type) => GetSmartfox(type) is { IsConnected: true };

    /// <summary>Finds the server, then connects to it and signs in.</summary>
    /// <param name="credentials">Makes the login of each connection from the ticket of a game server, which is empty for the lobby.</param>
    public void Connect(Func<string, SFSRequest.Login> credentials)
    {
        this.credentials = credentials;
        ServerStatus = null;
        ServerChannels.OnServerStateChanged.Execute(new(SFS_TYPE.LOBBY, LoginStates.ServerStatus));
        Abort();
        // The answer decides who gets the player's credentials: nobody on the way may write it.
        if (!Uri.TryCreate(StatusAddress, UriKind.Absolute, out var web) || (web.Scheme != Uri.UriSchemeHttps && !web.IsLoopback))
        {
            Engine.Log.Warning("The server's status is only asked over https");
            ServerStatus = LastKnownStatus;
            ConnectToSmartfox(SFS_TYPE.LOBBY);
            return;
        }
        statusRequest = CrmRuntimeAPI.Instance.SendGetRequest("public/server-status", OnServerStatus, new()
        {
            ["app-id"] = GameConfigs.Instance.FacebookAppId,
            ["version"] = GameConfigs.Instance.AppVersion,
        });
    }

    /// <summary>Gives up finding the server.</summary>
    public void Abort()
    {
        var request = statusRequest;
        statusRequest = null;
        request?.Abort();
    }

    /// <summary>Connects anew and signs in. The old connection ends without a word.</summary>
    public void ConnectToSmartfox(SFS_TYPE type)
    {
        (type == SFS_TYPE.GAME ? game : lobby)?.Destroy();
        var configs = GameConfigs.Instance;
        var ticket = "";
        var server = new ConnectionParamsViewModel(
            ServerStatus?.ServerIP ?? configs.ServerUrl, configs.TcpPort, configs.WsPort,
            ServerStatus?.UseEncryption ?? configs.UseEncryption);
        if (type == SFS_TYPE.GAME && GameConnection is { } own) (server, ticket) = own;
        if (!server.UseEncryption && !server.IsOnThisComputer) Engine.Log.Warning($"The connection to {server.URL} is not encrypted");
        var login = credentials?.Invoke(ticket) ?? throw new InvalidOperationException("Nobody has signed in yet");
        var client = new TarvoSmartFox(type, server, login, Engine, Dial);
        if (type == SFS_TYPE.GAME) game = client;
        else lobby = client;
        client.Connect();
    }

    /// <summary>Ends every connection. Everybody hears of it, as of a loss by hand.</summary>
    public void Disconnect()
    {
        Abort();
        lobby?.Disconnect();
        game?.Disconnect();
    }

    /// <summary>Ends every connection without a word to anybody.</summary>
    public void Abandon()
    {
        Abort();
        lobby?.Destroy();
        game?.Destroy();
    }

    /// <summary>Drops a request silently if it comes too soon, or if there is no connection and it can't wait for one.</summary>
    public void Send(AbstractSFSZoneRequest request)
    {
        if (!IsTooSoon(request)) Pass(request);
    }

    public bool IsWaiting(AbstractSFSZoneRequest request) => waiting.Exists(it => it.Request == request);

    /// <summary>Forgets a request that still waits for a connection.</summary>
    public void Withdraw(AbstractSFSZoneRequest request) => waiting.RemoveAll(it => it.Request == request);

    void Pass(AbstractSFSZoneRequest request)
    {
        var client = GetSmartfox(request.SfsType);
        // Only after the login: before that the server takes no requests, and the sign-in can still fail.
        if (client is { IsConnected: true, MySelf: not null })
        {
            if (client.Payments.IsDue(request.Once)) return;
            client.SendRequest(request);
            SFSObserver.OnRequestSend(request);
        }
        else if (request.IsCacheable && client == lobby) waiting.Add((request, request.IsPersonal ? player : null));
    }

    protected override void OnWake()
    {
        base.OnWake();
        listening.First(ServerChannels.OnServerStateChanged, OnServerStateChanged);
        listening.First(ServerChannels.OnMaintenanceMode, status => ServerStatus = status);
        listening.First(ServerChannels.OnConnectionLost, KeepUnheard);
        Engine.WokeUp += OnWokeUp;
    }

    protected override void OnDestroy()
    {
        Engine.WokeUp -= OnWokeUp;
        listening.Dispose();
        Abandon();
    }

    // Not in the fixed step: the mini-games make that long, and every table would lag.
    protected override void OnUpdate()
    {
        lobby?.Pump();
        game?.Pump();
        // Only now: the listeners to these requests need the old screens closed, and the list of what is new since the sign-in.
        if (hasWaitingDue) SendWaiting();
        // Only for a player who is there: the server may end the connection of one who has left.
        if (!Engine.Pointer.WasPressed) return;
        lobby?.RefreshIdleTime(IdleStopRequestSendTimeInterval);
        game?.RefreshIdleTime(IdleStopRequestSendTimeInterval);
    }

    TarvoSmartFox? GetSmartfox(SFS_TYPE type) => type == SFS_TYPE.GAME && GameConnection != null ? game : lobby;

    void OnServerStatus(HttpCrossResponse response, HttpCrossRequest request)
    {
        if (request != statusRequest) return;
        statusRequest = null;
        var status = response.IsSuccess ? new MaintenanceViewModel(response.Text ?? "") : null;
        if (status is { IsMaintenance: true })
        {
            ServerStatus = status;
            ServerChannels.OnLoginError.Execute(new(LOGIN_ERRORS.MAINTANCE));
            return;
        }
        // A page that isn't a status, as from a hotel's network, names no server.
        if (string.IsNullOrEmpty(status?.ServerIP)) ServerStatus = LastKnownStatus;
        else
        {
            ServerStatus = status;
            PlayerPrefsUtils.SetValue(PlayerPrefKeys.ServerStatus, status.ToJson(StatusAddress));
        }
        ConnectToSmartfox(SFS_TYPE.LOBBY);
    }

    void OnWokeUp()
    {
        Engine.Log.Info("The computer has slept");
        lobby?.WakeUp();
        game?.WakeUp();
    }

    void KeepUnheard(ConnectionLostViewModel loss)
    {
        if (loss is not { SfsType: SFS_TYPE.LOBBY, Reason: LossReason.Unknown }) return;
        waiting.AddRange(LobbyPayments.Repeated.Select(request => (request, player)));
    }

    static string StatusAddress => CrmRuntimeConfig.Instance.Config.CrmUrl;

    static MaintenanceViewModel LastKnownStatus =>
        new MaintenanceViewModel(PlayerPrefsUtils.GetValue(PlayerPrefKeys.ServerStatus, "{}")) is { ServerIP: not null } known
        && known.Source == StatusAddress ? known : new(GameConfigs.Instance.ServerUrl, GameConfigs.Instance.UseEncryption);

    // Counts from the last request that wasn't too soon, even if there was no connection for it.
    bool IsTooSoon(AbstractSFSZoneRequest request)
    {
        if (request.SendInterval <= 0) return false;
        var now = Engine.Time.Real;
        if (sendTimes.TryGetValue(request.CMD, out var last) && last + request.SendInterval > now) return true;
        sendTimes[request.CMD] = now;
        return false;
    }

    void OnServerStateChanged(ServerStateChangedViewModel e)
    {
        if (e.LoginState != LoginStates.Connected) return;
        player = LobbyUser?.Name;
        hasWaitingDue = true;
    }

    void SendWaiting()
    {
        hasWaitingDue = false;
        // Taken out first: a request may come back while they are sent.
        var due = waiting.FindAll(it => it.Player == null || it.Player == player);
        waiting = [.. waiting.Except(due)];
        foreach (var (request, _) in due) Pass(request);
    }
}
