using Tarvo.Harness;

namespace Tarvo.Bench;

/// <summary>A frame of the lobby in which nothing changes.</summary>
public sealed class Lobby : IMeasurement
{
    public void Run(Report report)
    {
        using var world = new World();
        var engine = world.Player.InLobby().Waits(2).Engine;
        using var entered = engine.Enter();
        FrameTimes.Measure(report, engine);
    }
}
