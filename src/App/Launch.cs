using Tarvo.Engine;
using Tarvo.Game.Foundation.Configs;
using Tarvo.Game.Platform;
using Tarvo.LocalServer;

namespace Tarvo.App;

/// <summary>What the program sets up without a window, and so on another thread: the engine, the handover of links, the server.</summary>
sealed class Launch : IDisposable
{
    readonly LinkHandover? handover;
    readonly Task<ServerHost?>? server;
    volatile Action? raise;

    public Launch(Options options)
    {
        var link = options.Link ?? "";
        IsHandedOver = LinkHandover.HandOver(options.DataFolder, link, out handover);
        var storage = new KeyValueStore(Path.Combine(options.DataFolder, "client.store"));
        Engine = new(new() { Clock = TimeProvider.System, Random = new Random(), Storage = storage });
        if (IsHandedOver) return;
        handover?.Listen(TakeLink);
        using var entered = Engine.Enter();
        PlatformServices.Instance.Folder = options.DataFolder;
        PlatformServices.Instance.UsesTestNetwork = options.UsesTestNetwork;
        DynamicLinkHelper.ParseDynamicLink(link);
        server = Task.Run(() => SetUpServer(options));
    }

    public GameEngine Engine { get; }

    /// <summary>
    /// Whether another program already runs on the data folder, and has come to the front and taken the link, if there is one.
    /// This program couldn't open the saved game, and has nothing to do.
    /// </summary>
    public bool IsHandedOver { get; }

    /// <summary>Waits until the configuration says where the game's server is. None when the game doesn't use its own.</summary>
    public ServerHost? WaitForServer() => server?.Result;

    /// <summary>Brings the window to the front, when the program is started once more. None until there is one.</summary>
    public Action? Raise { set => raise = value; }

    public void Dispose()
    {
        WaitForServer()?.Dispose();
        handover?.Dispose();
        Engine.Dispose();
    }

    /// <summary>Takes over what a later start on this folder brings.</summary>
    Task TakeLink(string link)
    {
        var isTaken = new TaskCompletionSource(); // never, if the program is ending
        Engine.Post(() =>
        {
            if (Engine.IsQuitting) return;
            DynamicLinkHelper.ParseDynamicLink(link);
            raise?.Invoke();
            isTaken.SetResult();
        });
        // Without a window yet, the link counts as taken: the first picture can take long on a busy computer, but it comes.
        return raise == null ? Task.CompletedTask : isTaken.Task;
    }

    static ServerHost? SetUpServer(Options options)
    {
        if (options.Server is not var (host, port))
            return OwnServer.Start(Path.Combine(options.DataFolder, "server.db"), canBeJoined: true, options.UsesTestNetwork);
        var web = options.Web ?? new UriBuilder("http", host, ServerHost.UsualWebPort).Uri.AbsoluteUri;
        Configuration.UseServer(host, port, web);
        return null;
    }
}
