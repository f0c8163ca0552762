using Tarvo.Harness;

namespace Tarvo.Bench;

/// <summary>What it costs to draw a whole frame from the middle of a mini-game's motion.</summary>
public sealed class MiniGames : IMeasurement
{
    public void Run(Report report)
    {
        foreach (var name in new[] { "SlotMachine-spinning", "Aviator-flying", "FortuneWheel-turning", "Dice-rolling" })
        {
            using var world = Harness.Scene.All.Single(scene => scene.Name == name).Open(new());
            var engine = world.Player.Engine;
            using var entered = engine.Enter();
            FrameTimes.MeasureDrawing(new Report($"minigames {name}"), engine);
        }
    }
}
