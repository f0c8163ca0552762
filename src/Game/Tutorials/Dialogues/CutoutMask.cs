using SkiaSharp;

namespace Tarvo.Game.Tutorials.Dialogues;

/// <summary>Dims the whole window but for a hole.</summary>
public sealed class CutoutMask : Graphic
{
    const float Corner = 24;

    static readonly SKPaint eraser = new() { BlendMode = SKBlendMode.DstOut };

    public Area? Hole { get; set => Change(ref field, value); }

    /// <summary>A picture whose opaque parts are the hole; none for a rectangle with round corners and a frame.</summary>
    public VectorSprite? Shape { get; set => Change(ref field, value); }

    protected override void Draw(Painter painter)
    {
        if (Hole?.Drawn(Rect.Size) is not { } hole)
        {
            painter.Rect(Rect.Size.ToArea(), Palette.Shade);
            return;
        }
        if (Shape != null)
        {
            var save = painter.Canvas.SaveLayer();
            painter.Rect(Rect.Size.ToArea(), Palette.Shade);
            painter.Canvas.SaveLayer(eraser);
            painter.Sprite(Shape, hole);
            painter.RestoreTo(save);
            return;
        }
        using var dim = new SKPathBuilder { FillType = SKPathFillType.EvenOdd };
        dim.AddRect(Rect.Size.ToArea());
        dim.AddRoundRect(hole, Corner, Corner);
        using var path = dim.Detach();
        painter.Path(path, Palette.Shade);
        painter.Outline(hole.Shrunk(-2), Palette.Gold, 4, Corner + 2);
    }
}
