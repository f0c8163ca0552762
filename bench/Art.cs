using System.Diagnostics;
using SkiaSharp;
using Tarvo.Engine.Drawing;
using Tarvo.Harness;

namespace Tarvo.Bench;

/// <summary>The first use of each picture, 200 pixels large, on the processor.</summary>
public sealed class Art : IMeasurement
{
    public void Run(Report report)
    {
        using var surface = new Surface(200, 200);
        var painter = surface.Begin();
        using var world = new World();
        var sprites = world.Player.InLobby().Ask(() => ArtSheets.Stills.Values.SelectMany(sheet => sheet()).Distinct().ToList());
        var times = sprites.Select(sprite =>
        {
            var start = Stopwatch.GetTimestamp();
            painter.Sprite(sprite, SKRect.Create(200, 200));
            return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }).Order().ToList();
        report.Add("first-use", times[times.Count / 2], "ms");
        report.Add("first-use-of-the-slowest-twentieth", times[times.Count * 19 / 20], "ms");
    }
}
