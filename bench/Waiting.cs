using SkiaSharp;
using Tarvo.Engine.UI;
using Tarvo.Harness;
using Tarvo.Rules;

namespace Tarvo.Bench;

/// <summary>The share of a core that a table takes while it waits for the player's move, where the processor draws.</summary>
public sealed class Waiting : IMeasurement
{
    const double Seconds = 5, SecondsToRest = 1.5;

    public void Run(Report report)
    {
        ShareOfCore(frame => frame.Update()); // the first run compiles
        Report.Warm(() => ShareOfCore(frame => frame.Update()));
        report.Add("core", ShareOfCore(frame => frame.Update()), "%");
        report.Add("core-with-whole-frames", ShareOfCore(DrawAll), "%");
    }

    static void DrawAll(Framebuffer frame)
    {
        frame.Invalidate();
        frame.Update();
    }

    static double ShareOfCore(Action<Framebuffer> draw)
    {
        using var world = new World();
        var player = world.Player.JoinsTable(GAME_TYPES.BIDDING);
        world.Until(() => player.HasMove);
        var screen = player.Engine.Screen;
        using var memory = new SKBitmap(screen.PixelWidth, screen.PixelHeight, SKColorType.Bgra8888, SKAlphaType.Opaque);
        using var frame = new Framebuffer(player.Engine, memory.Info, memory.GetPixels(), memory.RowBytes);
        player.Engine.Frame.Draw += () => draw(frame);
        world.Wait(SecondsToRest);

        var before = Environment.CpuUsage.TotalTime;
        world.Wait(Seconds, frame: 1 / 60.0);
        return 100 * (Environment.CpuUsage.TotalTime - before).TotalSeconds / Seconds;
    }
}
