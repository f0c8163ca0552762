using SkiaSharp;
using Tarvo.Engine;
using Tarvo.Engine.Drawing;
using Tarvo.Engine.UI;
using Tarvo.Game.Foundation.Texts;
using Tarvo.Game.Look;

namespace Tarvo.Bench;

/// <summary>A frame in which the number of one label changes: its string, the row around it and its drawing.</summary>
public sealed class Labels : IMeasurement
{
    public void Run(Report report)
    {
        using var engine = new GameEngine();
        using var entered = engine.Enter();
        var amount = Kit.Title("", 30);
        Layouts.Row(Kit.Label("Çip", 30), amount).Object.SetParent(null);
        using var canvas = new SKNoDrawCanvas(engine.Screen.PixelWidth, engine.Screen.PixelHeight);
        using var painter = new Painter(canvas);
        engine.Frame.Draw += () => engine.Stage.Draw(painter);
        long chips = 1_000_000;
        report.Time("changing", () =>
        {
            amount.Words = Counter.Text(chips += 137);
            engine.Step(1 / 60.0);
        });
    }
}
