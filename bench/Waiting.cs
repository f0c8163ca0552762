using System.Diagnostics;
using SkiaSharp;
using Tarvo.Engine;
using Tarvo.Engine.UI;
using Tarvo.Game.Art;
using Tarvo.Game.Look;

namespace Tarvo.Bench;

/// <summary>The share of a core that a table takes while a turn ring runs down, where the processor draws.</summary>
public sealed class Waiting : IMeasurement
{
    const double Seconds = 10, TurnSeconds = 15;

    public void Run(Report report)
    {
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
        using var engine = new GameEngine();
        using var entered = engine.Enter();
        var ring = LayTable();
        using var memory = new SKBitmap(engine.Screen.PixelWidth, engine.Screen.PixelHeight, SKColorType.Bgra8888, SKAlphaType.Opaque);
        using var frame = new Framebuffer(engine, memory.Info, memory.GetPixels(), memory.RowBytes);
        engine.Frame.Draw += () => draw(frame);
        Report.Warm(() => Wait(1));
        var before = Process.GetCurrentProcess().TotalProcessorTime;
        Wait(Seconds);
        return 100 * (Process.GetCurrentProcess().TotalProcessorTime - before).TotalSeconds / Seconds;

        void Wait(double seconds)
        {
            ring.StartTurn(TurnSeconds, TurnSeconds);
            engine.Run(seconds);
        }
    }

    /// <summary>Four seats and a hand of cards; the result is the seat whose turn it is.</summary>
    static AvatarRing LayTable()
    {
        var seats = Enumerable.Range(0, 4).Select(seat => Kit.Portrait(Portraits.Default, Color.White).At(200 + 450 * seat, 200, 132, 132)).ToArray();
        var names = seats.Select((_, seat) => Kit.Panel(Plates.Glass, Kit.Title($"Oyuncu {seat}", 26)).At(166 + 450 * seat, 340, 200, 60));
        var hand = Enumerable.Range(0, 13).Select(i => Kit.Panel(Cards.Of(4 * i)).AtFoot(80 * (i - 6), 160, 170, 241).Turned(2 * (i - 6)));
        Kit.Panel(Grounds.Cards, [Kit.Panel(Plates.TableEdge).Fill(150, 120, 150, 120), .. seats, .. names, .. hand]).Fill().Object.SetParent(null);
        return seats[0];
    }
}
