namespace Tarvo.Protocol;

/// <summary>
/// One connection to a game server, from connecting to its loss; a lost one is never used again.
/// Everything happens inside <see cref="ProcessEvents"/>, in the order of arrival and on the caller's thread:
/// the events and, with each event, the state that can be read here.
/// </summary>
public class SFSClient : IDisposable
{
    /// <param name="debug">Writes what is sent and received to the log listeners.</param>
    /// <param name="dial">How to reach the server; over TCP by default.</param>
    /// <param name="https">Carries the exchange of the encryption key; the system's own by default.</param>
    public SFSClient(bool debug = false, Dial? dial = null, HttpMessageHandler? https = null) => throw new NotImplementedException();

    /// <summary>True from the "connection" event to the "connectionLost" event.</summary>
    public bool IsConnected { get; private set; }
    public bool IsConnecting { get; private set; }

    /// <summary>The own user, from the "login" event on.</summary>
    public SFSUser? MySelf { get; private set; }

    /// <summary>The newest room that the own user is in.</summary>
    public SFSRoom? LastJoinedRoom => MySelf?.LastRoom;
    public SFSBuddyList BuddyManager { get; } = new();

    public void Connect(string host, int port) => throw new NotImplementedException();

    /// <summary>Asks the server's HTTPS side for a key; "cryptoInit" tells the result. Between "connection" and the login.</summary>
    public void StartEncryption(int port) => throw new NotImplementedException();
    public void Send(SFSRequest request) => throw new NotImplementedException();
    public void Disconnect() => throw new NotImplementedException();

    /// <summary>Raises the events of everything that has arrived.</summary>
    public void ProcessEvents() => throw new NotImplementedException();

    public void AddListener(string eventType, Action<SFSEvent> listener) => throw new NotImplementedException();

    /// <summary>Hears the debug log: events with the parameter "message".</summary>
    public void AddLogListener(Action<SFSEvent> listener) => throw new NotImplementedException();
    public void RemoveAllListeners() => throw new NotImplementedException();

    /// <summary>Sets how the parameters of a server error become its "errorMessage": "{0}|{1}".</summary>
    public void SetErrorTemplate(short errorCode, string template) => throw new NotImplementedException();

    public void Dispose() => throw new NotImplementedException();
}
