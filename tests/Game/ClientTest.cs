using Tarvo.Engine;
using Tarvo.Game.Server.Bus;
using Tarvo.Game.Server.Requests;
using Tarvo.Protocol;

namespace Tarvo.Tests.Game;

/// <summary>A test of a client without a connection: the test speaks in the server's place.</summary>
public abstract class ClientTest() : EngineTest(new() { StartsAt = World.Start.UtcDateTime })
{
    /// <summary>The signed-in player, as far as a test needs one.</summary>
    protected readonly SFSUser me = new(1, "1001", isItMe: true);

    /// <summary>Epoch milliseconds at the start of the test.</summary>
    protected static long Now => World.Start.ToUnixTimeMilliseconds();

    protected IEnumerable<string> Errors => log.Where(entry => entry.Level == LogLevel.Error).Select(entry => entry.Text);

    protected static void Says(string cmd, SFSObject o) => SFSObserver.ExecuteCmd(cmd, o);

    /// <summary>As if the request had gone out.</summary>
    protected static void Sent(AbstractSFSZoneRequest request) => SFSObserver.OnRequestSend(request);

    /// <summary>Sets variables of the player, and tells, as the server does when something has changed.</summary>
    protected void Changes(params SFSVariable[] variables)
    {
        foreach (var variable in variables) me.Set(variable);
        Happens(SFSEventType.UserVariablesUpdate, ("user", me), ("changedVars", variables.Select(variable => variable.Name).ToArray()));
    }

    /// <summary>An event about somebody on the buddy list.</summary>
    protected static void Buddy(string type, int dbId)
    {
        var buddy = new SFSBuddy(dbId, $"{dbId}", isOnline: true);
        buddy.Set(new("dbId", dbId));
        Happens(type, ("buddy", buddy));
    }

    protected static SFSArray Many(params SFSObject[] objects) => objects.ToSFSArray();

    static void Happens(string type, params (string, object?)[] parameters) => SFSObserver.ExecuteCmd(type, new SFSEvent(type, parameters));
}
