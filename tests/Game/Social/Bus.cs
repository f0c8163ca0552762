using Tarvo.Engine;
using Tarvo.Game.Server;
using Tarvo.Protocol;

namespace Tarvo.Tests.Game.Social;

/// <summary>A client without a connection that hears what the test says in the server's place.</summary>
public sealed class Bus : IDisposable
{
    readonly IDisposable stay;

    public Bus()
    {
        var log = new EngineLog();
        log.Written += entry => { if (entry.Level == LogLevel.Error) Errors.Add(entry.Text); };
        Engine = new GameEngine(new() { Log = log, StartsAt = World.Start.UtcDateTime });
        stay = Engine.Enter();
    }

    public GameEngine Engine { get; }
    public List<string> Errors { get; } = [];
    public static long Now => World.Start.ToUnixTimeMilliseconds();

    public static void Says(string cmd, SFSObject o) =>
        SFSObserver.ExecuteCmd(cmd, new SFSEvent(SFSEventType.ExtensionResponse, ("cmd", cmd), ("params", o)));

    /// <summary>As if the request had gone out.</summary>
    public static void Sent(AbstractSFSZoneRequest request) => SFSObserver.OnRequestSend(request);

    /// <summary>An event about somebody on the buddy list.</summary>
    public static void Buddy(string type, int dbId)
    {
        var buddy = new SFSBuddy(dbId, $"{dbId}", isOnline: true);
        buddy.Set(new SFSVariable("dbId", dbId));
        SFSObserver.ExecuteCmd(type, new SFSEvent(type, ("buddy", buddy)));
    }

    public static SFSArray Many(params SFSObject[] objects)
    {
        var array = new SFSArray();
        foreach (var o in objects) array.AddObject(o);
        return array;
    }

    public void Dispose()
    {
        stay.Dispose();
        Engine.Dispose();
    }
}
