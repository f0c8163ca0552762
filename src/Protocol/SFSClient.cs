using System.Diagnostics;
using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;

namespace Tarvo.Protocol;

/// <summary>
/// One connection to a game server, from connecting to its loss; a lost one is never used again.
/// Everything happens inside <see cref="ProcessEvents"/>, in the order of arrival and on the caller's thread:
/// the events and, with each event, the state that can be read here.
/// </summary>
public partial class SFSClient : IDisposable
{
    enum Phase { New, Connecting, Connected, Leaving, Over }

    readonly bool debug;
    readonly Dial dial;
    readonly HttpMessageHandler? https;
    readonly Dictionary<string, Action<SFSEvent>> listeners = [];
    readonly Dictionary<short, string> errorTemplates = [];
    readonly Queue<SFSEvent> raised = new();
    Action<SFSEvent>? logListeners;

    MessageStream? stream;
    string host = "", sessionToken = "", lossReason = LossReason.Unknown;
    Task<byte[]>? encryptionKey;
    int port;
    Phase phase;
    long pinged;

    /// <param name="debug">Writes what is sent and received to the log listeners.</param>
    /// <param name="dial">How to reach the server; over TCP by default.</param>
    /// <param name="https">Carries the exchange of the encryption key; by default straight to the server, as the connection itself.</param>
    public SFSClient(bool debug = false, Dial? dial = null, HttpMessageHandler? https = null)
    {
        this.debug = debug;
        this.dial = dial ?? TcpTransport.Dial;
        this.https = https;
    }

    /// <summary>True from the "connection" event to the "connectionLost" event.</summary>
    public bool IsConnected => phase is Phase.Connected or Phase.Leaving;
    public bool IsConnecting => phase == Phase.Connecting;

    /// <summary>The own user, from the "login" event on.</summary>
    public SFSUser? MySelf { get; private set; }

    /// <summary>The newest room that the own user is in.</summary>
    public SFSRoom? LastJoinedRoom => MySelf?.LastRoom;
    public SFSBuddyList BuddyManager { get; } = new();

    public void Connect(string host, int port)
    {
        if (phase != Phase.New) throw new InvalidOperationException("A client connects only once");
        phase = Phase.Connecting;
        (this.host, this.port) = (host, port);
        stream = new MessageStream(dial(host, port));
        stream.Send(WireTarget.Platform, WireAction.Handshake,
            new SFSObject().PutText("api", Wire.ApiVersion).PutText("cl", Wire.ClientName));
    }

    /// <summary>Asks the server's HTTPS side for a key; "cryptoInit" tells the result. Between "connection" and the login.</summary>
    public void StartEncryption(int port)
    {
        if (!IsConnected) throw new InvalidOperationException("Only a connected client can agree on a key");
        encryptionKey = FetchKey(new UriBuilder(Uri.UriSchemeHttps, host, port, Wire.KeyPath).Uri);
    }

    /// <summary>Without a connection nothing is sent.</summary>
    public void Send(SFSRequest request)
    {
        if (phase != Phase.Connected) return;
        switch (request)
        {
            case SFSRequest.Login login:
                if (debug) LogTraffic(isSent: true, "login to", login.Zone);
                stream!.Send(WireTarget.Platform, WireAction.Login, new SFSObject()
                    .PutText("zn", login.Zone).PutText("un", login.UserName).PutText("pw", HashPassword(login.Password))
                    .PutObject("p", login.Parameters ?? new SFSObject()));
                break;
            case SFSRequest.Extension extension:
                if (debug) LogTraffic(isSent: true, extension.Command, extension.Parameters);
                stream!.Send(WireTarget.Extension, WireAction.Extension, new SFSObject()
                    .PutText("c", extension.Command).PutObject("p", extension.Parameters ?? new SFSObject())
                    .PutInt("r", extension.Room?.Id ?? -1));
                break;
            case SFSRequest.PublicMessage message when LastJoinedRoom is { } room:
                if (debug) LogTraffic(isSent: true, "public message", message.Text);
                stream!.Send(WireTarget.Platform, WireAction.Message, new SFSObject()
                    .PutByte("t", (byte)WireMessageKind.Public).PutInt("r", room.Id).PutText("m", message.Text));
                break;
            case SFSRequest.BuddyList:
                if (debug) LogTraffic(isSent: true, "buddy list");
                stream!.Send(WireTarget.Platform, WireAction.BuddyList, new SFSObject());
                break;
            case SFSRequest.Ping:
                if (debug) LogTraffic(isSent: true, "ping");
                pinged = Stopwatch.GetTimestamp();
                stream!.Send(WireTarget.Platform, WireAction.Ping, new SFSObject());
                break;
        }
    }

    public void Disconnect()
    {
        if (phase is not (Phase.Connecting or Phase.Connected)) return;
        (phase, lossReason) = (IsConnected ? Phase.Leaving : Phase.Over, LossReason.Manual);
        stream?.Transport.Close();
    }

    /// <summary>Ends the connection as if it had broken.</summary>
    public void Break() => stream?.Transport.Close();

    /// <summary>
    /// Raises the events of everything that has arrived. An error of a listener goes to the caller; the rest waits for the next call.
    /// </summary>
    public void ProcessEvents()
    {
        while (!IsHolding && (raised.TryDequeue(out var next) || TryReadEvents(out next)))
            listeners.GetValueOrDefault(next.Type)?.Invoke(next);
    }

    /// <summary>While set, events wait.</summary>
    protected bool IsHolding { get; set; }

    public void AddListener(string eventType, Action<SFSEvent> listener) =>
        listeners[eventType] = listeners.TryGetValue(eventType, out var others) ? others + listener : listener;

    /// <summary>Hears the log: events with the parameter "message" and, where that is one on the wire, "isSent".</summary>
    public void AddLogListener(Action<SFSEvent> listener) => logListeners += listener;

    public void RemoveAllListeners()
    {
        listeners.Clear();
        logListeners = null;
    }

    /// <summary>Sets how the parameters of a server error become its "errorMessage": "{0}|{1}".</summary>
    public void SetErrorTemplate(short errorCode, string template) => errorTemplates[errorCode] = template;

    public void Dispose()
    {
        Disconnect();
        stream?.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>Reads messages until one raises an event; false when no more have arrived.</summary>
    bool TryReadEvents(out SFSEvent next)
    {
        while (!raised.TryDequeue(out next!))
        {
            if (stream == null) return false;
            if (phase is Phase.Leaving or Phase.Over) End();
            else if (encryptionKey is { IsCompleted: true }) FinishEncryption();
            else if (stream.TryReceive(out var message)) Handle(message);
            else if (stream.Transport.State == TransportState.Closed) End();
            else return false;
        }
        return true;
    }

    void Handle(WireMessage message)
    {
        if (debug) LogTraffic(isSent: false, message.Action, message.Parameters);
        try
        {
            if (message.Target == WireTarget.Extension) HandleExtension(message.Parameters);
            else HandlePlatform(message.Action, message.Parameters);
        }
        catch (Exception e) when (e is InvalidCastException or ArgumentException or FormatException)
        {
            Log($"Skipped a wrong message, {message.Action}:", e.Message);
        }
    }

    void HandleHandshake(SFSObject o)
    {
        if (!IsConnecting) return;
        if (o.Has("ec"))
        {
            var error = ErrorMessage(o);
            phase = Phase.Over;
            Raise(SFSEventType.Connection, ("success", false), ("errorMessage", error));
            stream!.Transport.Close();
            return;
        }
        sessionToken = o.Text("tk") ?? "";
        stream!.CompressAbove = o.Int("ct") is > 0 and var threshold ? threshold : int.MaxValue;
        stream.Limit = Math.Clamp(o.Int("ms"), Wire.FirstLimit, Wire.LargestLimit);
        phase = Phase.Connected;
        Raise(SFSEventType.Connection, ("success", true));
    }

    void End()
    {
        var error = stream!.Fault ?? stream.Transport.Error
            ?? (phase == Phase.Leaving ? "The client has left" : "The server ended the connection");
        stream.Dispose();
        stream = null;
        if (phase != Phase.Over) Log($"The connection to {host}:{port} has ended ({lossReason}):", error);
        if (IsConnecting) Raise(SFSEventType.Connection, ("success", false), ("errorMessage", error));
        else if (IsConnected) Raise(SFSEventType.ConnectionLost, ("reason", lossReason));
        phase = Phase.Over;
    }

    void FinishEncryption()
    {
        var key = encryptionKey!;
        encryptionKey = null;
        if (key.IsCompletedSuccessfully) stream!.Encrypt(key.Result);
        else Log("No encryption:", key.Exception?.InnerException?.Message);
        Raise(SFSEventType.CryptoInit, ("success", key.IsCompletedSuccessfully));
    }

    async Task<byte[]> FetchKey(Uri address)
    {
        using var http = new HttpClient(https ?? new SocketsHttpHandler { UseProxy = false }, disposeHandler: https == null);
        http.Timeout = TimeSpan.FromSeconds(10);
        http.MaxResponseContentBufferSize = 1024;
        using var answer = await http.PostAsync(address, new FormUrlEncodedContent([new(Wire.KeyField, sessionToken)]));
        var secret = Convert.FromBase64String(await answer.EnsureSuccessStatusCode().Content.ReadAsStringAsync());
        return secret.Length == 2 * Wire.KeyBytes ? secret : throw new InvalidDataException("The key has a wrong length");
    }

    string HashPassword(string password) =>
        password == "" ? "" : Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(sessionToken + password)));

    string ErrorMessage(SFSObject o)
    {
        var parameters = o.Texts("ep") ?? [];
        if (!errorTemplates.TryGetValue(o.Short("ec"), out var template)) return $"Error {o.Short("ec")}: {string.Join(", ", parameters)}";
        return Placeholder().Replace(template, match => parameters.ElementAtOrDefault(int.Parse(match.ValueSpan[1..^1])) ?? "");
    }

    [GeneratedRegex(@"\{\d\}")]
    private static partial Regex Placeholder();

    void Raise(string type, params (string, object?)[] parameters) => raised.Enqueue(new SFSEvent(type, parameters));

    void Log(params object?[] what) => logListeners?.Invoke(new SFSEvent("log", ("message", string.Join(' ', what))));

    void LogTraffic(bool isSent, params object?[] what) => logListeners?.Invoke(new SFSEvent(
        "log", ("message", $"{(isSent ? "Sent" : "Received")}: {string.Join(' ', what)}"), ("isSent", isSent)));
}
