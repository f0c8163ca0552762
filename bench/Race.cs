using Tarvo.Harness;

namespace Tarvo.Bench;

/// <summary>A frame of the race of eight: the moves, the drawing, and all its pixels.</summary>
public sealed class Race : IMeasurement
{
    public void Run(Report report)
    {
        using var world = Harness.Scene.All.Single(scene => scene.Name == "HorseRace-running").Open(new());
        var engine = world.Player.Engine;
        using var entered = engine.Enter();
        // Frames so short that the race outlasts the measurement.
        report.Time("update", () => engine.Step(1e-5));
        FrameTimes.MeasureDrawing(report, engine);
    }
}
