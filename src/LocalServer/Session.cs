using System.Net;
using System.Security.Cryptography;

namespace Tarvo.LocalServer;

/// <summary>
/// One connection of a client: from the handshake over the sign-in to its end. A client that floods or breaks the rules loses it.
/// </summary>
sealed class Session : IDisposable
{
    const int CompressionThreshold = 1024;
    const int LargestMessage = 256 * 1024;
    const int MostUnsent = 1 << 20;
    const int LongestCommand = 50;
    const double SecondsToSignIn = 60;

    // How much a client may send. A long message counts as several, one for each BytesOfMessage.
    const double MessagesPerSecond = 60;
    const double MostMessagesAtOnce = 300;
    const double BytesOfMessage = 4096;

    // A client that has yet to sign in needs only a greeting and a login: its messages must be small, and each counts as many.
    const int LargestStrangersMessage = 8 * 1024;
    const double StrangersPrice = 20;

    /// <summary>What clients go on asking when nobody sits before them.</summary>
    static readonly string[] unattended =
    [
        GET_ONLINE_PEOPLE, GET_LEADER_BOARD, PROFILE_COMPARISON, GET_CHALLENGEABLE_PEOPLE, GET_FOOTBALL_BETS_CONFIG,
        TEAM_LIST_REQUEST, TEAM_INFO_REQUEST, TEAM_BATTLE_BOARD_REQUEST, TEAM_CHEST_PROGRESS_REQUEST,
    ];

    readonly GameServer server;
    readonly IPAddress address;
    readonly MessageStream stream;
    readonly Plan signInLimit;
    string? device;
    double allowance = MostMessagesAtOnce;
    double lastStep;
    bool isOut;

    public Session(GameServer server, ITransport transport, IPAddress address)
    {
        (this.server, this.address) = (server, address);
        stream = new MessageStream(transport) { Limit = LargestStrangersMessage };
        lastStep = server.Clock.Now;
        signInLimit = server.Clock.After(SecondsToSignIn, () => stream.Transport.Close());
    }

    /// <summary>Names this connection to the client, and salts its password.</summary>
    public string Token { get; private set; } = "";

    public Player? Player { get; private set; }

    /// <summary>For the log.</summary>
    string Name => Player == null ? $"Somebody from {address}" : $"Player {Player.Id}";

    /// <summary>Answers what has arrived; false when the connection has ended.</summary>
    public bool Step()
    {
        allowance = Math.Min(MostMessagesAtOnce, allowance + (server.Clock.Now - lastStep) * MessagesPerSecond);
        lastStep = server.Clock.Now;
        for (var read = stream.BytesRead; !isOut && stream.TryReceive(out var message); read = stream.BytesRead)
        {
            allowance -= (1 + (stream.BytesRead - read) / BytesOfMessage) * (Player == null ? StrangersPrice : 1);
            if (allowance >= 0) server.Guard(() => Handle(message));
            else
            {
                server.LogClient($"{Name} floods");
                Disconnect(WireDisconnect.Kick);
            }
        }
        if (stream.Fault != null) server.LogClient($"{Name} broke the protocol: {stream.Fault}");
        else if (Player != null && stream.Transport.Error is { } error) server.NoteClient($"{Name} has lost the connection: {error}");
        if (stream.Transport.State != TransportState.Closed) return true;
        End();
        return false;
    }

    public void Send(WireTarget target, WireAction action, SFSObject parameters)
    {
        stream.Send(target, action, parameters);
        if (stream.Transport.Waiting <= MostUnsent || stream.Transport.State == TransportState.Closed) return;
        server.LogClient($"{Name} takes nothing that is sent");
        stream.Transport.Close();
    }

    /// <summary>Ends the connection and signs the player out, without waiting for the client. Without a reason it just breaks.</summary>
    public void Disconnect(WireDisconnect? reason)
    {
        isOut = true;
        if (reason != null) Send(WireTarget.Platform, WireAction.Disconnected, new SFSObject().PutByte("dr", (byte)reason));
        stream.Transport.Close();
        End();
    }

    /// <summary>Gives the client its key: the 32 bytes after which both sides encrypt.</summary>
    public byte[]? StartEncryption()
    {
        if (Player != null) return null;
        var secret = RandomNumberGenerator.GetBytes(2 * Wire.KeyBytes);
        stream.Encrypt(secret);
        return secret;
    }

    public void Dispose()
    {
        End();
        stream.Dispose();
    }

    void Handle(WireMessage message)
    {
        try
        {
            var o = message.Parameters;
            if (message.Target == WireTarget.Extension)
            {
                RunCommand(o);
                return;
            }
            switch (message.Action)
            {
                case WireAction.Handshake when Token == "": Greet(); break;
                case WireAction.Login when Token != "" && Player == null: SignIn(o); break;
                case WireAction.Logout: LogOut(); break;
                case WireAction.BuddyList when Player != null: server.Get<Buddies>().SendList(Player); break;
                case WireAction.Ping: Send(WireTarget.Platform, WireAction.Ping, new SFSObject()); break;
                case WireAction.Message: Talk(o); break;
            }
        }
        catch (InvalidCastException e)
        {
            server.LogClient($"{Name} sent a wrong {message.Action}: {e.Message}");
        }
    }

    void Greet()
    {
        Token = Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(16));
        Send(WireTarget.Platform, WireAction.Handshake, new SFSObject()
            .PutText("tk", Token)
            .PutInt("ct", CompressionThreshold)
            .PutInt("ms", LargestMessage));
        stream.CompressAbove = CompressionThreshold;
    }

    void SignIn(SFSObject o)
    {
        var (player, refusal) = SignInCheck.Check(server, Token, address, o);
        if (player == null)
        {
            server.LogClient($"{Name} is not let in: {refusal!.Reason}");
            Send(WireTarget.Platform, WireAction.Login,
                new SFSObject().PutShort("ec", (short)refusal.Code).PutTexts("ep", refusal.Parameters));
            return;
        }
        var parameters = o.Object("p")!;
        device = parameters.Text("deviceUniqueId");
        if (parameters.Bool("isReconnecting") && player.Session is { } other && other.device != device)
        {
            // The player has moved to another device. This one has slept meanwhile, and mustn't throw the player out there.
            Disconnect(WireDisconnect.Kick);
            return;
        }
        signInLimit.Cancel();
        (stream.Limit, allowance) = (LargestMessage, MostMessagesAtOnce);
        player.Disconnect(WireDisconnect.Kick); // who signs in twice stays with the newer connection
        Player = player;
        player.SignIn(this);
        if (!parameters.Bool("isReconnecting"))
        {
            player.GiveSign();
            server.Get<GameTables>().BeginAnew(player);
        }
        SignInAnswer.Send(server, player);
    }

    void LogOut()
    {
        Send(WireTarget.Platform, WireAction.Logout, new SFSObject().PutText("zn", server.Options.Zone));
        Disconnect(null);
    }

    void RunCommand(SFSObject o)
    {
        if (Player == null) return;
        var room = o.Int("r");
        if (room > 0 && Player.Room?.Id != room) return;
        var command = o.Words("c", LongestCommand) ?? "";
        if (!unattended.Contains(command)) Player.GiveSign();
        server.Run(Player, command, o.Object("p") ?? new SFSObject());
    }

    void Talk(SFSObject o)
    {
        const int longest = 500;
        Player?.GiveSign();
        if (Player?.Room is not { } room || room.Id != o.Int("r") || o.Byte("t") != (byte)WireMessageKind.Public) return;
        if (!room.AllowsText || Player.IsMuted || server.Get<GameTables>().IsSilent(Player)) return;
        if (o.Words("m", longest) is { Length: > 0 } text && Player.MayReachOthers(SFSEventType.PublicMessage)) room.Say(Player, text);
    }

    void End()
    {
        signInLimit.Cancel();
        if (Player is not { } player) return;
        Player = null;
        server.Guard(player.SignOut);
        foreach (var feature in server.Features) server.Guard(() => feature.SignedOut(player));
    }
}
