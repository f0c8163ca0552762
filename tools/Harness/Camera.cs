/*
 * Draws the client's stage into a new surface of the window's size in pixels and, on request,
 * frames texts and controls on top. All of it runs inside player.Ask, with that client's engine
 * entered. The caller owns the surface and has to dispose of it.
 */
using Tarvo.Engine.Drawing;

namespace Tarvo.Harness;

/// <summary>Draws what a client's window would show.</summary>
public static class Camera
{
    /// <param name="hasOutlines">Frames the boxes of texts in yellow and of controls in pink.</param>
    public static Surface Shoot(TestPlayer player, bool hasOutlines = false) => player.Ask(() =>
    {
        var screen = player.Engine.Screen;
        var surface = new Surface(screen.PixelWidth, screen.PixelHeight);
        player.Engine.Stage.Draw(surface.Begin(screen.PixelsPerUnit));
        if (!hasOutlines) return surface;
        foreach (var label in player.All<Label>()) Outline(surface.Painter, label, Color.Hex("#FFFF00"));
        foreach (var control in player.All<Control>()) Outline(surface.Painter, control, Color.Hex("#FF40C0"));
        return surface;
    });

    static void Outline(Painter painter, Component component, Color color)
    {
        if (!component.IsVisible()) return;
        var (screen, corners) = (component.Engine.Screen, component.Rect.WorldCorners);
        Vector2 from = screen.ToPixels(corners.Min), to = screen.ToPixels(corners.Max);
        // World Y grows upwards and pixel Y downwards, so the upper corner, to, gives the
        // rectangle's top.
        painter.Outline(new SkiaSharp.SKRect(from.X, to.Y, to.X, from.Y), color, 1, 0);
    }
}
