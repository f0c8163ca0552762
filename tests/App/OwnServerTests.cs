/*
 * Runs servers the way the game starts its own, and looks at what they store, log and answer.
 * Start makes a host while an engine is entered, and Ask posts a question to that host and returns
 * the answer as a task. The log tests keep their engine entered while the server runs and wait for
 * the first entry. The proxy tests replace the process-wide HttpClient.DefaultProxy for a while,
 * so the order in which things are created and disposed matters there.
 */
using System.Net;
using System.Net.Sockets;
using Tarvo.App;
using Tarvo.Engine;
using Tarvo.Game.Foundation.Configs;
using Tarvo.Game.Foundation.Http;
using Tarvo.LocalServer;
using Tarvo.Protocol;

namespace Tarvo.Tests.App;

public sealed class OwnServerTests
{
    [Fact]
    public async Task A_second_window_of_the_game_plays_too_but_its_server_forgets()
    {
        // Declared first and so disposed last, after both servers that may have a file in it.
        using var folder = new TempFolder();
        var file = folder.File("server.db");

        using var first = Start(file);
        Assert.Equal(file, await PlayersFile(first));
        // The first host is still running here, so both want the same file at once.
        using var second = Start(file);
        Assert.NotEqual(file, await PlayersFile(second));
    }

    [Fact]
    public async Task Without_the_saved_account_its_server_leaves_the_players_file_alone_and_says_so()
    {
        using var folder = new TempFolder();
        new KeyValueStore(folder.File("store")).Set("account", "ada");
        // FileShare.None keeps the store for this stream alone, so the KeyValueStore opened below
        // cannot read the account.
        using var reader = new FileStream(folder.File("store"), FileMode.Open, FileAccess.ReadWrite, FileShare.None);

        using var server = Start(folder.File("server.db"), new KeyValueStore(folder.File("store")));

        Assert.NotEqual(folder.File("server.db"), await Ask(server, it => it.Storage.Database.DataSource));
        Assert.Equal(DataTrouble.FileUnavailable, await Ask(server, it => it.Storage.TroubleAtStart));
    }

    [Fact]
    public async Task A_saved_game_with_which_the_server_cannot_start_keeps_nobody_from_playing()
    {
        using var folder = new TempFolder();
        var file = folder.File("server.db");
        // A first server creates the file and its tables, which the INSERT needs. The using
        // statement ends it before the host below opens the same file.
        using (var server = new GameServer(new() { DataFile = file }))
            server.Storage.Database.Run("""INSERT INTO state (owner, kind, json) VALUES (0, 'Stakes.Ledger', '{"Open":null}')""");

        using var host = Start(file);

        Assert.Equal(DataTrouble.FileUnavailable, await Ask(host, it => it.Storage.TroubleAtStart));
    }

    [Fact]
    public async Task Its_own_file_is_set_aside_even_when_nothing_in_it_can_be_recognised()
    {
        using var folder = new TempFolder();
        // Plain text is no database at all. The expected answer is a fresh start, whereas the
        // saved game that merely cannot be used gives FileUnavailable.
        File.WriteAllText(folder.File("server.db"), "noise");

        using var server = Start(folder.File("server.db"));

        Assert.Equal(DataTrouble.StartedAfresh, await Ask(server, it => it.Storage.TroubleAtStart));
    }

    [Fact]
    public async Task Its_errors_stand_in_the_log_of_the_game()
    {
        using var engine = new GameEngine();
        var logged = new TaskCompletionSource<LogEntry>();
        // TrySetResult keeps the first entry and ignores later ones, where SetResult would throw
        // on the second.
        engine.Log.Written += entry => logged.TrySetResult(entry);
        // The engine has to be entered before the server starts, as the server's errors are
        // expected in this engine's log.
        using var entered = engine.Enter();
        using var server = OwnServer.Start(dataFile: null)!;

        // The exception is thrown inside the posted action, not in the test, so the log is where
        // the test looks for it.
        server.Post(_ => throw new InvalidOperationException("the deck is empty"));

        Assert.Equal("the deck is empty", (await logged.Task).Exception?.Message);
    }

    [Theory]
    [InlineData(ServerZoneCmds.RATE_US, LogLevel.Info)]
    [InlineData("nonsense", LogLevel.Warning)]
    public async Task Only_what_went_wrong_is_a_warning_in_the_log_of_the_game(string command, LogLevel level)
    {
        using var engine = new GameEngine();
        var logged = new TaskCompletionSource<LogEntry>();
        engine.Log.Written += entry => logged.TrySetResult(entry);
        using var entered = engine.Enter();
        using var server = OwnServer.Start(dataFile: null)!;

        // Runs the command in the name of a computer player, so no client has to connect. A known
        // command must log at Info, an unknown one at Warning.
        server.Post(it => it.Run(it.Players.Computers.First(), command, new SFSObject().PutInt("result", 5)));

        Assert.Equal(level, (await logged.Task).Level);
    }

    [Theory]
    [InlineData("")]
    [InlineData("a secret word")]
    public async Task It_offers_voice_only_with_a_key_that_other_windows_can_have_too(string key)
    {
        using var engine = new GameEngine();
        using var entered = engine.Enter();
        // Set before the start, since the server's options are expected to hold this key
        // afterwards.
        Configuration.VoiceKey = key;

        using var server = OwnServer.Start(dataFile: null)!;

        Assert.Equal(key, await Ask(server, it => it.Options.VoiceKey));
    }

    [Fact]
    public void The_game_reaches_its_server_past_a_proxy_of_the_system()
    {
        using var engine = new GameEngine();
        using var entered = engine.Enter();
        using var host = new ServerHost(new());
        var page = new Uri(host.WebAddress);
        // Needs the port of the running host, and must be in place before the request is sent.
        using var proxy = new DeadProxy(page.Port);

        var request = new HttpCrossRequest(page, null);
        request.Send();

        // The response comes in while the engine is stepped, so waiting without Step would not
        // end.
        for (; request.Response == null; Thread.Sleep(10)) engine.Step(0);
        // A request sent through the dead proxy would have ended with an error instead.
        Assert.Null(request.Response.Error);
    }

    [Fact]
    public void The_encryption_key_is_asked_for_past_a_proxy_of_the_system_too()
    {
        using var host = new ServerHost(new());
        // Port 0 lets the system choose a free port, which is read back after Start.
        using var door = new TcpListener(IPAddress.Loopback, 0);
        door.Start();
        var port = ((IPEndPoint)door.LocalEndpoint).Port;
        using var proxy = new DeadProxy(port);
        using var client = new SFSClient();
        client.Connect("127.0.0.1", host.GamePort);
        // The connection is only reported once the client's events are processed.
        for (; !client.IsConnected; Thread.Sleep(10)) client.ProcessEvents();

        client.StartEncryption(port);

        // A listening socket becomes readable when a connection is waiting, so a knock is noticed
        // without accepting or answering it.
        Assert.True(door.Server.Poll(TimeSpan.FromSeconds(20), SelectMode.SelectRead), "Nobody has knocked");
    }

    /// <summary>The system's proxy for what goes to one port. Nobody answers there. Tests that run beside this one go on without it.</summary>
    sealed class DeadProxy : IDisposable
    {
        /// <summary>
        /// Field initialisers run before the constructor's body, so this still reads the proxy that
        /// is about to be replaced.
        /// </summary>
        readonly IWebProxy usual = HttpClient.DefaultProxy;

        public DeadProxy(int port) => HttpClient.DefaultProxy = new WebProxy("127.0.0.1", 1) { BypassList = [$"^(?!.*:{port}$)"] };

        public void Dispose() => HttpClient.DefaultProxy = usual;
    }

    static ServerHost Start(string file, KeyValueStore? storage = null)
    {
        // The engine is disposed on return while the host goes on, so it only serves as the
        // surroundings of the start.
        using var engine = new GameEngine(new() { Storage = storage ?? new() });
        using (engine.Enter()) return OwnServer.Start(file)!;
    }

    static Task<string> PlayersFile(ServerHost host) => Ask(host, server => server.Storage.Database.DataSource);

    static Task<T> Ask<T>(ServerHost host, Func<GameServer, T> question)
    {
        // Continuations run elsewhere, so the rest of a test, with its disposal of the host, does
        // not run inside the posted action.
        var answer = new TaskCompletionSource<T>(TaskCreationOptions.RunContinuationsAsynchronously);
        host.Post(server => answer.SetResult(question(server)));
        return answer.Task;
    }
}
