using Tarvo.Engine;
using Tarvo.Game.Foundation.Configs;
using Tarvo.Game.Foundation.Storage;
using Tarvo.Game.Platform;
using Tarvo.LocalServer;

namespace Tarvo.App;

/// <summary>What the program sets up without a window, and so on another thread: the engine, the way in for links, the server.</summary>
sealed class Launch : IDisposable
{
    readonly LinkHandover? handover;

    public Launch(Options options)
    {
        var storage = new KeyValueStore(Path.Combine(options.DataFolder, "client.store"));
        Engine = new(new() { Clock = TimeProvider.System, Random = new Random(), Storage = storage });
        using var entered = Engine.Enter();
        var listening = Task.Run(() => LinkHandover.Listen(options.DataFolder, Follow));
        if (options.Link is { } link)
        {
            IsHandedOver = listening.Result == null && LinkHandover.SendAsync(options.DataFolder, link).Result;
            if (IsHandedOver) return;
            DynamicLinkHelper.ParseDynamicLink(link);
        }
        Server = FindServer(options, storage);
        handover = listening.Result;
    }

    public GameEngine Engine { get; }

    /// <summary>None when the game plays on another one.</summary>
    public ServerHost? Server { get; }

    /// <summary>Whether a program that already runs has taken the link, so that this one has nothing to do.</summary>
    public bool IsHandedOver { get; }

    public void Dispose()
    {
        Server?.Dispose();
        handover?.Dispose();
        Engine.Dispose();
    }

    void Follow(string link) => Engine.Post(() => DynamicLinkHelper.ParseDynamicLink(link));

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
}
