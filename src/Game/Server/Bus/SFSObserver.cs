using System.Collections.Concurrent;

namespace Tarvo.Game.Server.Bus;

/// <summary>
/// The event bus: every message of the server, every event of the connection and every event inside the client
/// reaches the features here. A feature declares what it hears and what others may hear of its requests in one
/// small class of its own; nothing else has to be told:
/// <code>
/// public static class ChestChannels
/// {
///     public static readonly Channel&lt;ChestResponse&gt; OnClaimLuckyChest = new(ServerZoneCmds.CLAIM_LUCKY_CHEST, o => new(o));
///     public static readonly Echo&lt;ReadNewsFeedsRequest&gt; OnReadNewsFeed = new(ServerZoneCmds.READ_NEWS_FEED);
/// }
/// </code>
/// Whoever wants to hear it names the channel: <c>ChestChannels.OnClaimLuckyChest.AddListener(Show)</c>.
/// A message that no part of the program listens for is ignored.
/// </summary>
public sealed class SFSObserver
{
    static readonly EngineLocal<SFSObserver> instance = new(() => new SFSObserver());
    static readonly ConcurrentDictionary<string, bool> declared = [];

    readonly Dictionary<string, ILine> cmdsMap = [];
    readonly Dictionary<string, ICommand[]> requestMap = [];

    SFSObserver() { }

    internal static SFSObserver Instance => instance.Value;

    /// <summary>Delivers what a connection received. A message that can't be read is logged and costs only itself.</summary>
    /// <returns>False for a message that can't be read.</returns>
    public static bool ExecuteCmd(string cmd, SFSEvent message, SFS_TYPE sfsType = SFS_TYPE.LOBBY)
    {
        if (!Instance.cmdsMap.TryGetValue(cmd, out var line)) return true;
        try
        {
            line.Receive(message, sfsType);
            return true;
        }
        catch (Exception e)
        {
            GameEngine.Current.Log.Error($"The message \"{cmd}\" can't be read");
            GameEngine.Current.Log.Exception(e);
            return false;
        }
    }

    /// <summary>Delivers what the game against the computer or a lesson says in the server's place.</summary>
    public static void ExecuteCmd(string cmd, SFSObject parameters) =>
        ExecuteCmd(cmd, new SFSEvent(SFSEventType.ExtensionResponse, ("cmd", cmd), ("params", parameters)));

    /// <summary>Tells those who follow the player's requests.</summary>
    public static void OnRequestSend(AbstractSFSZoneRequest request)
    {
        foreach (var echo in Instance.requestMap.GetValueOrDefault(request.CMD, [])) echo.Execute(request);
    }

    /// <summary>A message has one model, so its command has one channel in the whole program.</summary>
    internal static void Declare(string cmd)
    {
        if (!declared.TryAdd(cmd, true)) throw new InvalidOperationException($"There is a channel for \"{cmd}\" already");
    }

    internal void Open(string cmd, ILine line) => cmdsMap.Add(cmd, line);
    internal void OpenEcho(string cmd, ICommand echo) => requestMap[cmd] = [.. requestMap.GetValueOrDefault(cmd, []), echo];
}
