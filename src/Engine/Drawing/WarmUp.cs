using System.Numerics;
using Material.Icons;
using SkiaSharp;

namespace Tarvo.Engine.Drawing;

/// <summary>
/// The first letter, icon and shadow of a program take much longer than the next ones.
/// Other cores have time for them while the program starts.
/// </summary>
public static class WarmUp
{
    static Task? drawing;

    /// <summary>What the system says if a library for drawing has turned out to be missing.</summary>
    public static string? MissingLibrary => (drawing?.Exception?.InnerException?.GetBaseException() as DllNotFoundException)?.Message;

    public static void Start()
    {
        SpareMemory.KeepTogether();
        drawing = Task.Run(Draw);
    }

    static void Draw()
    {
        using var surface = new Surface(64, 64);
        var painter = surface.Begin();
        var area = SKRect.Create(8, 8, 40, 40);
        var gradient = Gradient.Down(Color.White, Color.Black);
        var sprite = new VectorSprite((painter, size) =>
        {
            painter.Shadow(area, new Shadow(2, 4, Color.Black), 8);
            painter.Rect(area, gradient, 8);
            painter.Outline(area, Color.White, 2, 8);
            painter.Circle(size / 2, 4, Color.White);
        });
        painter.Sprite(sprite, area);
        painter.Icon(MaterialIconKind.Play, area, Color.White);
        foreach (var weight in Enum.GetValues<FontWeight>())
            painter.Text(new TextLayout("1", new TextStyle(20, weight, Color.White), new TextFormat { Width = 40 }), Vector2.Zero);
    }
}
