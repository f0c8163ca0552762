using Tarvo.Engine;
using Tarvo.Engine.Window;
using Tarvo.Game.Art;
using Tarvo.Game.Foundation.Configs;
using Tarvo.Game.Foundation.Storage;
using Tarvo.Game.Platform;
using Tarvo.Game.Start;
using Tarvo.LocalServer;

namespace Tarvo.App;

/// <summary>The program, from its command line to the closed window.</summary>
public static class Application
{
    /// <param name="watch">Gets the engine before its first frame, to measure it.</param>
    /// <returns>The exit code.</returns>
    public static int Run(string[] args, Action<GameEngine>? watch = null)
    {
        Options options;
        KeyValueStore storage;
        try
        {
            options = Options.Parse(args);
            if (options.WantsHelp)
            {
                Console.WriteLine(Options.Help);
                return 0;
            }
            Precompiler.Start(options.DataFolder);
            var reading = Task.Run(() => new KeyValueStore(Path.Combine(options.DataFolder, "client.store")));
            GameWindow.FindScreen();
            storage = reading.GetAwaiter().GetResult();
        }
        catch (Exception e) when (e is FormatException or IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine($"{e.Message} Try --help.");
            return 2;
        }

        using var engine = new GameEngine(new() { Clock = TimeProvider.System, Random = new Random(), Storage = storage });
        using var entered = engine.Enter();
        using var handover = LinkHandover.Listen(options.DataFolder, link => engine.Post(() => DynamicLinkHelper.ParseDynamicLink(link)));
        if (options.Link != null)
        {
            if (handover == null && LinkHandover.SendAsync(options.DataFolder, options.Link).Result) return 0;
            DynamicLinkHelper.ParseDynamicLink(options.Link);
        }
        watch?.Invoke(engine);
        return Play(engine, options);
    }

    static int Play(GameEngine engine, Options options)
    {
        // While the window opens, for the game reads there where its server is.
        var starting = Task.Run(() => FindServer(options, engine.Storage));
        using var window = OpenWindow(engine);
        using var server = starting.Result;
        if (window == null) return 1;
        PlatformServices.Instance.Folder = options.DataFolder;
        PlatformServices.Instance.UsesTestNetwork = options.UsesTestNetwork;
        DynamicLinkHelper.OnLinkParsed.AddListener(_ => window.Raise());
        window.SetIcon(AppIcon.Sprite);
        GameClient.Start();
        // The server starts at the first thing that it is asked. In the second frame it no longer holds up the first picture.
        engine.Post(() => engine.Post(() => server?.Post(_ => { })));
        window.Run();
        return 0;
    }

    static ServerHost? FindServer(Options options, KeyValueStore storage)
    {
        if (options.Server is not var (host, port))
            return OwnServer.Start(Path.Combine(options.DataFolder, "server.db"), canBeJoined: true, options.UsesTestNetwork);
        var web = options.Web ?? new UriBuilder("http", host, ServerHost.UsualWebPort).Uri.AbsoluteUri;
        Configuration.UseServer(host, port, new Uri(web).Port, web);
        // It names the server of an earlier run, and would go before this one.
        storage.Remove(PlayerPrefKeys.ServerStatus);
        return null;
    }

    static GameWindow? OpenWindow(GameEngine engine)
    {
        try
        {
            return new GameWindow(engine, "Tarvo");
        }
        catch (InvalidOperationException e)
        {
            Console.Error.WriteLine(e.Message);
            return null;
        }
    }
}
