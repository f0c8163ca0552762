using Tarvo.Engine;
using Tarvo.Game.Gallery;

namespace Tarvo.Bench;

/// <summary>A frame of the lobby in which nothing changes.</summary>
public sealed class Lobby : IMeasurement
{
    public void Run(Report report)
    {
        using var engine = new GameEngine();
        using var entered = engine.Enter();
        Page.Open("lobby");
        FrameTimes.Measure(report, engine);
    }
}
