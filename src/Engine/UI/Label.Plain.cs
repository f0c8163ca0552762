using System.Numerics;
using SkiaSharp;
using Tarvo.Engine.Drawing;

namespace Tarvo.Engine.UI;

// The short way for a single plain line that fits, if only shrunk: no layout is made unless somebody asks for it.
partial class Label
{
    readonly PlainLine line = new();
    bool? isPlain;

    internal override SKRect? Bounds
    {
        get
        {
            if (PlainScale is not { } scale) return null;
            var size = PlainSize(scale);
            var corner = CornerOf(size, scale);
            var reach = 0.3f * Size + (Shadow is { } shadow ? MathF.Abs(shadow.Down) + shadow.Spread + 1.5f * shadow.Blur : 0);
            return size.ToArea().Moved(corner.X, corner.Y).Shrunk(-reach);
        }
    }

    bool IsPlain => isPlain ??= markup.Length == 0 && line.TrySet(text, new(Size, Weight, Color.White));

    /// <summary>The part of its size at which the line is drawn; none when it has to be broken or shortened.</summary>
    float? PlainScale
    {
        get
        {
            if (!IsPlain) return null;
            var room = Rect.Size + new Vector2(0.01f);
            if (Wraps && line.Width > room.X) return null;
            var fitting = Math.Min(line.Width > 0 ? room.X / line.Width : 1, room.Y / (Size * LineHeight));
            var scale = Math.Clamp(fitting, SmallestScale, 1);
            return Shortens && line.Width * scale > room.X + 0.01f ? null : scale;
        }
    }

    Vector2 PlainSize(float scale) => new Vector2(line.Width, Size * LineHeight) * scale;

    void DrawPlain(Painter painter, float scale)
    {
        if (line.Letters(scale) is not { } letters) return;
        var start = CornerOf(PlainSize(scale), scale) + new Vector2(0, TextLayout.Baseline(Size * scale, LineHeight));
        painter.Letters(letters, start, Tint with { A = 1 }, Shadow);
    }
}
