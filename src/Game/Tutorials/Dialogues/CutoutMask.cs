using SkiaSharp;

namespace Tarvo.Game.Tutorials.Dialogues;

/// <summary>Dims the whole window but for a hole.</summary>
public sealed class CutoutMask : Graphic
{
    const float Corner = 24;

    public Area? Hole { get; set => Change(ref field, value); }

    protected override void Draw(Painter painter)
    {
        if (Hole?.Drawn(Rect.Size) is not { } hole)
        {
            painter.Rect(Rect.Size.ToArea(), Palette.Shade);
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
