namespace Tarvo.Game.Server;

/// <summary>
/// Owns the connection to the game server. Requests leave here; those that can wait are kept while there is no connection.
/// </summary>
public sealed class ConnectionManager
{
    static readonly EngineLocal<ConnectionManager> instance = new(() => new ConnectionManager());

    readonly EngineTime time = GameEngine.Current.Time;
    readonly Dictionary<string, double> sendTimes = [];
    List<AbstractSFSZoneRequest> waiting = [];
    TarvoSmartFox? lobby;

    ConnectionManager() => ServerChannels.OnServerStateChanged.AddListenerToFirst(OnServerStateChanged);

    public static ConnectionManager Instance => instance.Value;

    /// <summary>The table at which the player is, or another room.</summary>
    public static SFSRoom? LastJoinedRoom => Instance.lobby?.LastJoinedRoom;

    public static SFSUser? LobbyUser => Instance.lobby?.MySelf;

    /// <summary>Connects anew and signs in. The old connection ends without a word.</summary>
    internal void Connect(ConnectionSettings settings, Dial? dial = null)
    {
        lobby?.Destroy();
        lobby = new TarvoSmartFox(SFS_TYPE.LOBBY, settings, time, GameEngine.Current.Log, dial);
        lobby.Connect();
    }

    /// <summary>A request that comes too soon, or when nobody hears it and it can't wait, is dropped without a word.</summary>
    public void Send(AbstractSFSZoneRequest request)
    {
        if (IsTooSoon(request)) return;
        if (lobby is { IsConnected: true })
        {
            lobby.SendRequest(request.ToBaseRequest());
            SFSObserver.OnRequestSend(request);
        }
        else if (request.IsCacheable) waiting.Add(request);
    }

    // Every attempt counts, also one that is then dropped.
    bool IsTooSoon(AbstractSFSZoneRequest request)
    {
        if (request.SendInterval <= 0) return false;
        if (sendTimes.TryGetValue(request.CMD, out var last) && last + request.SendInterval > time.Real) return true;
        sendTimes[request.CMD] = time.Real;
        return false;
    }

    void OnServerStateChanged(ServerStateChangedViewModel e)
    {
        if (e.LoginState != LoginStates.Connected) return;
        // Taken out first: a request may come back while they are sent.
        var due = waiting;
        waiting = [];
        foreach (var request in due) Send(request);
    }
}
