using System.Diagnostics;
using Tarvo.Game.Foundation.Http;
using Tarvo.Game.Server.Rooms;
using Tarvo.Game.SignIn;
using Tarvo.Game.Start;
using Tarvo.Game.Tables;
using Tarvo.Game.Tables.Screens;

namespace Tarvo.Harness;

/// <summary>One client, and the person in front of it.</summary>
public sealed partial class TestPlayer
{
    readonly int number;
    readonly ClientSetup setup;
    readonly KeyValueStore storage;
    readonly List<string> story = [];
    double sinceFrame;
    bool isGone;

    internal TestPlayer(World world, int number, ClientSetup setup)
    {
        (World, this.number, this.setup) = (world, number, setup);
        storage = new(setup.StoreFile);
        storage.Set(Localization.StorageKey, setup.Language);
        StartClient();
    }

    /// <summary>Raised with the real time that a frame of the client took, and the bytes that it allocated.</summary>
    public event Action<TimeSpan, long>? FrameEnded;

    public World World { get; }
    public GameEngine Engine { get; private set; } = null!;

    /// <summary>Seconds that a frame takes at least on this player's computer. Presses and releases get frames of their own.</summary>
    public double ShortestFrame { get; set; }

    /// <summary>Seconds after which the server's answer to a press is on screen.</summary>
    public double LongestAnswer => World.Network.LongestRoundTrip + 2 * ShortestFrame;

    /// <summary>What the client's log calls errors.</summary>
    public List<string> Errors { get; } = [];

    public List<string> Warnings { get; } = [];

    /// <summary>The links that the game has opened.</summary>
    public List<string> Links { get; } = [];

    /// <summary>The steps and ends of sign-ins, and the losses, in order.</summary>
    public string Story => string.Join(' ', story);

    public bool IsSignedIn => Ask(() => GameManager.LoginType) != LOGIN_TYPES.OFFLINE;
    public bool IsAtTable => Ask(() => ConnectionManager.LastJoinedRoom) != null;
    public string Name => Ask(() => new UserParser(ConnectionManager.LobbyUser).Name);
    public InfoBox.Args? Dialog => Ask(() => InfoBox.Current);

    /// <summary>This player as the server knows it.</summary>
    public Player OnServer => World.Server.Players.Find(Ask(() => GameManager.Account!.DbId))!;

    /// <summary>Does something as a screen would, in the next frame.</summary>
    public TestPlayer Do(Action action)
    {
        Exception? error = null;
        Engine.Post(() =>
        {
            try { action(); }
            catch (Exception e) { error = e; }
        });
        RunFrame(0);
        return error == null ? this : throw new InvalidOperationException("The client made a mistake", error);
    }

    public T Ask<T>(Func<T> question)
    {
        using (Engine.Enter()) return question();
    }

    public bool Sees(Menus menu) => Ask(() => MenuManager.IsMenuShowing(menu));

    /// <summary>Signs in, or fails to, and waits for the end of it.</summary>
    public void SignIn(LOGIN_TYPES type = LOGIN_TYPES.GUEST)
    {
        Do(() => LoginHelper.Instance.LoginToGame(type));
        World.Until(() => !Ask(() => LoginHelper.Instance.IsLoginInProgress));
    }

    /// <summary>Signs in as a guest and waits for the lobby, with nothing above it.</summary>
    public TestPlayer InLobby()
    {
        // After a restart the client signs in by itself.
        World.Until(() => IsSignedIn || CanPress("LOGIN.GUEST"));
        if (!IsSignedIn) Presses("LOGIN.GUEST");
        return WaitsFor(Menus.MainLobby);
    }

    /// <summary>Opens a screen as its button would.</summary>
    public TestPlayer Opens(Menus menu, object? argument = null) => Do(() => MenuManager.NavigateTo(menu, argument)).WaitsFor(menu);

    /// <summary>Has the server set what is given.</summary>
    public TestPlayer Has(int? level = null, long? chips = null, long? money = null)
    {
        World.Server.Operator.Set(OnServer, level, chips, money);
        return Waits(0.2);
    }

    /// <summary>Leaves the room: from now on nobody moves the mouse when the game asks who is there.</summary>
    public TestPlayer GoesAway()
    {
        isGone = true;
        return this;
    }

    /// <summary>Quits the program and starts it again, with what it has stored.</summary>
    public TestPlayer Restarts()
    {
        Engine.Dispose();
        StartClient();
        return this;
    }

    /// <summary>
    /// The window stands still, as while the computer is busy, and the others play on: one long frame follows, with all that they did.
    /// </summary>
    public TestPlayer StandsStill(double seconds)
    {
        ShortestFrame = seconds;
        World.Wait(seconds);
        ShortestFrame = 0;
        return Waits(World.Frame);
    }

    public override string ToString() =>
        $"Player {number} ({string.Join(' ', story.TakeLast(12))}) reads: {string.Join(" | ", Texts.TakeLast(60))}"
        + string.Concat(Errors.Take(3).Select(error => "\n" + error));

    internal void ForgetStory() => story.Clear();

    internal void Step(double seconds)
    {
        if (!isGone && IsAskedForSign) GivesSign();
        sinceFrame += seconds;
        if (sinceFrame >= ShortestFrame - 1e-9) CatchUp();
    }

    bool IsAskedForSign => Ask(() => GameHUD.CurrentGameStatus == GameHUD.GAME_STATES.START && GameManager.RoomController.IsWithoutSign);

    /// <summary>Runs a frame for the time that has passed since the last.</summary>
    void CatchUp()
    {
        var seconds = sinceFrame;
        sinceFrame = 0;
        if (!Engine.IsQuitting) RunFrame(seconds);
    }

    void RunFrame(double seconds)
    {
        var (start, bytes) = (Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread());
        Engine.Step(seconds);
        FrameEnded?.Invoke(Stopwatch.GetElapsedTime(start), GC.GetAllocatedBytesForCurrentThread() - bytes);
    }

    void StartClient()
    {
        var log = new EngineLog();
        log.Written += Note;
        var now = World.Server.Clock.UtcNow.UtcDateTime + setup.ClockError;
        Engine = new GameEngine(new() { Log = log, Random = new Random(number), StartsAt = now, Storage = storage });
        Engine.Browser.Show = page =>
        {
            Links.Add(page.AbsoluteUri);
            return true;
        };
        Engine.Screen.Resize(setup.Width, setup.Height);
        Do(() =>
        {
            HttpCrossManager.Instance.Transport = new Web(World);
            ConnectionManager.Instance.Dial = World.Network.Dial;
            setup.Prepare?.Invoke();
            GameClient.Start();
            ServerChannels.OnServerStateChanged.AddListenerToFirst(e => story.Add(e.LoginState.ToString()));
            SignInChannels.AuthFlowFinish.AddListenerToFirst(e => story.Add(e.Error?.ToString() ?? "in"));
            ServerChannels.OnConnectionLost.AddListenerToFirst(e => story.Add("lost:" + e.Reason));
        });
    }

    void Note(LogEntry entry)
    {
        if (entry.Level == LogLevel.Error) Errors.Add(entry.Exception?.ToString() ?? entry.Text);
        if (entry.Level == LogLevel.Warning) Warnings.Add(entry.Text);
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
