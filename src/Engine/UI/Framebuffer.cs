using SkiaSharp;
using Tarvo.Engine.Drawing;

namespace Tarvo.Engine.UI;

/// <summary>Keeps an engine's picture from frame to frame, so that only what changed is drawn. An engine has one at most.</summary>
public sealed class Framebuffer : IDisposable
{
    readonly GameEngine engine;
    readonly Painter painter;
    readonly Crew crew = new();
    Bands bands;

    public Framebuffer(GameEngine engine, SKImageInfo info, nint pixels, int rowBytes)
    {
        this.engine = engine;
        bands = new(info, pixels, rowBytes);
        painter = new(bands.Begin()) { PixelsPerUnit = engine.Screen.PixelsPerUnit, Queue = new() };
        Invalidate();
    }

    /// <summary>Where the last <see cref="Update"/> has drawn.</summary>
    public Damage Damage { get; } = new();

    /// <summary>Goes on in other memory, as after a change of the window's size. The pictures kept for drawing stay.</summary>
    public void MoveTo(SKImageInfo info, nint pixels, int rowBytes)
    {
        bands.Dispose();
        bands = new(info, pixels, rowBytes);
        Invalidate();
    }

    /// <summary>Has the next <see cref="Update"/> draw everything.</summary>
    public void Invalidate() => engine.Root.IsDamaged = true;

    /// <summary>Brings the picture up to date. False when it was.</summary>
    public bool Update()
    {
        engine.Stage.FindDamage(painter, Damage);
        if (Damage.IsEmpty) return false;
        painter.Begin(bands.Begin(), engine.Screen.PixelsPerUnit);
        painter.Canvas.Clear(SKColors.Black);
        engine.Stage.DrawPart(painter, Damage);
        painter.Queue!.Fill(crew);
        bands.Draw(crew, Damage);
        return true;
    }

    /// <summary>Draws all of the screen again, and gives up the pictures that it doesn't show, and what its threads have kept.</summary>
    public void Tidy()
    {
        Invalidate();
        painter.KeepOnly(() => Update());
        crew.Renew();
    }

    public void Dispose()
    {
        painter.Dispose();
        bands.Dispose();
        crew.Dispose();
    }
}
