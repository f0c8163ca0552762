using System.Net;
using System.Runtime.CompilerServices;
using Tarvo.Engine;
using Tarvo.Game.Foundation.Http;
using Tarvo.Game.Foundation.Texts;
using Tarvo.Game.Server.Connection;
using Tarvo.Game.Server.Rooms;
using Tarvo.Game.SignIn;
using Tarvo.Game.Shell;
using Tarvo.LocalServer;

namespace Tarvo.Tests;

/// <summary>
/// Clients and the local server in one process, on one clock that the test turns: a session takes milliseconds, and the
/// same seed gives the same session. An error of the server fails the test.
/// </summary>
public sealed class World : IDisposable
{
    const double Frame = 0.05;

    public World(int players = 1, int seed = 1, ServerOptions options = null)
    {
        var random = new Random(seed);
        Server = new GameServer((options ?? new ServerOptions()) with { Random = random, Start = Start });
        Server.Failed += e => throw new InvalidOperationException("The server made a mistake", e);
        Network = new MemoryNetwork(transport => Server.Accept(transport, IPAddress.Loopback), random);
        Players = [.. Enumerable.Range(1, players).Select(number => new TestPlayer(this, number))];
    }

    public static DateTimeOffset Start => new(2030, 1, 1, 12, 0, 0, TimeSpan.Zero);

    public GameServer Server { get; }
    public MemoryNetwork Network { get; }
    public IReadOnlyList<TestPlayer> Players { get; }
    public TestPlayer Player => Players[0];

    /// <summary>While set, nothing answers over HTTP.</summary>
    public bool IsWebDown { get; set; }

    /// <summary>Answers in place of the server's web pages, as a network between them might; none for what goes through.</summary>
    public Func<HttpRequestMessage, string?> WebAnswer { get; set; } = _ => null;

    public void Step(double seconds = Frame)
    {
        foreach (var player in Players) player.Engine.Step(seconds);
        Network.Step(seconds);
        Server.Step(seconds);
    }

    public void Wait(double seconds)
    {
        for (var left = seconds; left > 0; left -= Frame) Step(Math.Min(left, Frame));
    }

    /// <summary>Turns the clock until it is so; a test that waits in vain fails.</summary>
    public void Until(Func<bool> isSo, double most = 60, [CallerArgumentExpression(nameof(isSo))] string what = "")
    {
        for (var waited = 0.0; !isSo(); waited += Frame)
        {
            if (waited > most)
            {
                throw new TimeoutException($"{what}: not after {most} s. {string.Join(" | ", Players.Select(player => player.Story))}");
            }
            Step();
        }
    }

    public void Dispose()
    {
        foreach (var player in Players) player.Engine.Dispose();
        Server.Dispose();
    }
}

/// <summary>One client, and who sits before it.</summary>
public sealed class TestPlayer
{
    readonly World world;
    readonly List<string> story = [];

    internal TestPlayer(World world, int number)
    {
        this.world = world;
        var log = new EngineLog();
        log.Written += entry =>
        {
            if (entry.Level == LogLevel.Error) Errors.Add(entry.Exception?.ToString() ?? entry.Text);
        };
        Engine = new GameEngine(new() { Log = log, Random = new Random(number), StartsAt = World.Start.UtcDateTime })
        {
            Browser = page => Links.Add(page.AbsoluteUri),
        };
        Do(() =>
        {
            Localization.Init(asyncMode: false);
            GameManager.Start();
            HttpCrossManager.Instance.Transport = new Web(world);
            ConnectionManager.Instance.Dial = world.Network.Dial;
            MenuManager.NavigateTo(Menus.Login);
            ServerChannels.OnServerStateChanged.AddListenerToFirst(e => story.Add(e.LoginState.ToString()));
            SignInChannels.AuthFlowFinish.AddListenerToFirst(e => story.Add(e.Error?.ToString() ?? "in"));
            ServerChannels.OnConnectionLost.AddListenerToFirst(e => story.Add("lost:" + e.Reason));
        });
    }

    public GameEngine Engine { get; }

    /// <summary>What the client's log calls errors.</summary>
    public List<string> Errors { get; } = [];

    /// <summary>The links that the game has opened.</summary>
    public List<string> Links { get; } = [];

    /// <summary>The steps and ends of sign-ins, and the losses, in order.</summary>
    public string Story => string.Join(' ', story);

    public bool IsSignedIn => Ask(() => GameManager.LoginType) != LOGIN_TYPES.OFFLINE;
    public bool IsAtTable => Ask(() => ConnectionManager.LastJoinedRoom) != null;
    public string Name => Ask(() => new UserParser(ConnectionManager.LobbyUser).Name);
    public InfoBox.Args? Dialog => Ask(() => MenuManager.Dialog);

    /// <summary>Does something as a screen would, in the next frame.</summary>
    public void Do(Action action)
    {
        Exception error = null;
        Engine.Post(() =>
        {
            try { action(); }
            catch (Exception e) { error = e; }
        });
        Engine.Step(0);
        if (error != null) throw new InvalidOperationException("The client made a mistake", error);
    }

    public T Ask<T>(Func<T> question)
    {
        using (Engine.Enter()) return question();
    }

    public bool Sees(Menus menu) => Ask(() => MenuManager.IsMenuOnScreen(menu));

    /// <summary>Signs in, or fails to, and waits for the end of it.</summary>
    public void SignIn(LOGIN_TYPES type = LOGIN_TYPES.GUEST)
    {
        Do(() => LoginHelper.Instance.LoginToGame(type));
        world.Until(() => !Ask(() => LoginHelper.Instance.IsLoginInProgress));
    }

    sealed class Web(World world) : HttpMessageHandler
    {
        readonly HttpMessageInvoker server = new(world.Server.Web.Handler, disposeHandler: false);

        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellation)
        {
            if (world.IsWebDown) throw new HttpRequestException("Nobody answers");
            return world.WebAnswer(request) is { } page
                ? Task.FromResult(new HttpResponseMessage { Content = new StringContent(page) })
                : server.SendAsync(request, cancellation);
        }
    }
}
