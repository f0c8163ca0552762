using System.Net.Sockets;
using Tarvo.Engine;
using Tarvo.Game.Foundation.Configs;
using Tarvo.LocalServer;
using Tarvo.LocalServer.Accounts;
using Tarvo.Protocol.Names;

namespace Tarvo.App;

/// <summary>The game server that the program starts for itself, on this computer.</summary>
public static class OwnServer
{
    /// <summary>Has the game find it, without waiting for it. None when the configuration names another server, or when there can't be one.</summary>
    /// <param name="dataFile">The players' file; none to forget them at the end.</param>
    /// <param name="canBeJoined">Takes the usual ports if they are free, so that another window can find it.</param>
    public static ServerHost? Start(string? dataFile, bool canBeJoined = false, bool usesTestNetwork = false)
    {
        if (Configuration.NamesServer) return null;
        var (zone, loginKey) = Configuration.Clients;
        var log = GameEngine.Current.Log;
        // The storage holds the key to the player's account: without it, the server would only add a stranger to the players' file.
        var isLocked = GameEngine.Current.Storage.IsUnreadable;
        var options = new ServerOptions
        {
            Zone = zone,
            LoginKey = loginKey,
            VoiceKey = Configuration.VoiceKey,
            DataFile = isLocked ? null : dataFile,
            IsOwnDataFile = true,
            DataTrouble = isLocked ? DataTrouble.FileUnavailable : DataTrouble.None,
            RunsWithoutDataFile = true,
            HasTableCompany = true,
            Log = log.Warning,
            Note = log.Info,
        };
        if (usesTestNetwork) options = options with { Vouch = TestNetwork.Vouch };
        if (Open(options, canBeJoined, MakeLogged) is not { } host) return null;
        var address = $"{options.Address}:{host.GamePort}";
        if (canBeJoined && host.GamePort != ServerHost.UsualGamePort)
            log.Info($"The usual ports are taken: another window joins with --server {address} --web {host.WebAddress}");
        Configuration.UseServer(options.Address, host.GamePort, host.WebAddress);
        return host;

        GameServer MakeLogged(ServerOptions it)
        {
            var server = Make(it);
            server.Failed += log.Exception;
            return server;
        }
    }

    /// <summary>None where not even programs of one computer can talk to each other: one can still play offline there.</summary>
    static ServerHost? Open(ServerOptions options, bool canBeJoined, Func<ServerOptions, GameServer> make)
    {
        try
        {
            return (canBeJoined ? OnUsualPorts(options, make) : null) ?? new ServerHost(options, make: make);
        }
        catch (SocketException e)
        {
            options.Log($"The game's own server can't start: {e.Message}");
            return null;
        }
    }

    static ServerHost? OnUsualPorts(ServerOptions options, Func<ServerOptions, GameServer> make)
    {
        try
        {
            return new ServerHost(options, ServerHost.UsualGamePort, ServerHost.UsualWebPort, make);
        }
        catch (SocketException)
        {
            return null;
        }
    }

    /// <summary>Starts without the saved game if the server fails with it. The file stays as it is, for a version that can read it.</summary>
    static GameServer Make(ServerOptions options)
    {
        try
        {
            return new GameServer(options);
        }
        catch (InvalidDataException e) when (options.EconomyFile != "")
        {
            // A player can't mend it, and can play without.
            options.Log($"The game goes on with its usual prices and prizes. {e.Message}");
            return Make(options with { EconomyFile = "" });
        }
        catch (Exception e) when (options.DataFile != null)
        {
            options.Log($"The server can't start with {options.DataFile}: {e}");
            return new GameServer(options with { DataFile = null, DataTrouble = DataTrouble.FileUnavailable });
        }
    }
}
