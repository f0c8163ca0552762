using Tarvo.Engine;
using Tarvo.Game.Foundation.Configs;
using Tarvo.LocalServer;

namespace Tarvo.App;

/// <summary>The game server that the program starts for itself, on free ports of this computer.</summary>
public static class OwnServer
{
    /// <summary>Has the game find it, without waiting for it. None when the configuration names another server.</summary>
    /// <param name="dataFile">The players' file; none to forget them at the end.</param>
    public static ServerHost? Start(string? dataFile)
    {
        if (Configuration.NamesServer) return null;
        var (zone, loginKey) = Configuration.Clients;
        var log = GameEngine.Current.Log;
        var options = new ServerOptions { Zone = zone, LoginKey = loginKey, DataFile = dataFile, Log = log.Warning };
        var host = new ServerHost(options, make: Open);
        Configuration.UseServer(options.Address, host.GamePort, host.WebPort, host.WebAddress);
        return host;
    }

    static GameServer Open(ServerOptions options)
    {
        try
        {
            return new GameServer(options);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // Mostly another window of the game has the file. This one still plays, and forgets.
            options.Log(e.Message);
            return new GameServer(options with { DataFile = null });
        }
    }
}
