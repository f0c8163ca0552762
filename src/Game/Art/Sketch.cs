using SkiaSharp;

namespace Tarvo.Game.Art;

/// <summary>
/// Makes sprites of what a <see cref="Pen"/> draws on a sheet 100 wide. They keep their shape in any rectangle.
/// Keep them in static fields: a sprite is known by its identity.
/// </summary>
public static class Sketch
{
    /// <summary>Rims and shadows may reach a little beyond the sheet.</summary>
    const float Margin = 16;

    /// <summary>A thing that stands out from any ground: one dark outline around all of it, thicker below.</summary>
    public static VectorSprite Thing(Action<Pen> draw, float height = 100) => Make(draw, height, Margin, Pen.Pass.Outline, Pen.Pass.Colour);

    /// <summary>A flat icon as a thing of this colour.</summary>
    public static VectorSprite Emblem(Icons icon, Color color) => Thing(pen => pen.Solid(Paths.Glyph(icon, 50, 50, 94), color));

    /// <summary>A thing cut out with a white border.</summary>
    public static VectorSprite Sticker(Action<Pen> draw) => Make(draw, 100, Margin, Pen.Pass.Border, Pen.Pass.Outline, Pen.Pass.Colour);

    /// <summary>Only what is drawn.</summary>
    public static VectorSprite Flat(Action<Pen> draw, float height = 100, float margin = 0) => Make(draw, height, margin, Pen.Pass.Colour);

    /// <summary>What is drawn within a box of a sheet of any size: a limb of a figure, a tile of a landscape.</summary>
    public static VectorSprite Cutout(SKRect box, Action<Pen> draw, float margin = 0) => new((painter, size) =>
    {
        var save = painter.Save();
        painter.Scale(size.X / box.Width, size.Y / box.Height);
        painter.Move(-box.Left, -box.Top);
        using (var pen = new Pen(painter.Canvas, Pen.Pass.Colour)) draw(pen);
        painter.RestoreTo(save);
    }, margin);

    static VectorSprite Make(Action<Pen> draw, float height, float margin, params Pen.Pass[] passes) => new((painter, size) =>
    {
        var scale = Math.Min(size.X / 100, size.Y / height);
        var corner = (size - new Vector2(100, height) * scale) / 2;
        var save = painter.Save();
        painter.Move(corner.X, corner.Y);
        painter.Scale(scale, scale);
        foreach (var pass in passes)
        {
            using var pen = new Pen(painter.Canvas, pass);
            draw(pen);
        }
        painter.RestoreTo(save);
    }, margin);
}
