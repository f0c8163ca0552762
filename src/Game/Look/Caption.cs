using System.Numerics;
using Material.Icons;
using SkiaSharp;
using Tarvo.Engine;
using Tarvo.Engine.Drawing;
using Tarvo.Engine.UI;

namespace Tarvo.Game.Look;

/// <summary>One line of text, with an icon or a small picture before it if wanted. What doesn't fit gets smaller.</summary>
public sealed class Caption : Graphic
{
    /// <summary>Under text on buttons.</summary>
    public static readonly Shadow Edge = new(2, 0, Color.Black.WithAlpha(0.22f));

    /// <summary>Under titles that lie on pictures.</summary>
    public static readonly Shadow Soft = new(3, 8, Color.Black.WithAlpha(0.35f));

    const float SmallestScale = 0.6f;

    /// <summary>Letters look centred when they stand a little above the middle, as a part of their size.</summary>
    const float Rise = 0.065f;

    TextLayout? layout;
    float laidOutFor;

    public string Text { get; set => Change(ref field, value); } = "";
    public TextStyle Style { get; set => Change(ref field, value); }
    public TextAlign Align { get; set => Change(ref field, value); }
    public Shadow? Shadow { get; set => Change(ref field, value); }

    public MaterialIconKind? Icon { get; set => Change(ref field, value); }
    public Face? Picture { get; set => Change(ref field, value); }

    /// <summary>Width and height of icon or picture, and the room behind it.</summary>
    public float PictureSize { get; set => Change(ref field, value); }
    public float Gap { get; set => Change(ref field, value); }

    /// <summary>How wide it is in its own size.</summary>
    public float PreferredWidth
    {
        get
        {
            using var whole = new TextLayout(Text, Style);
            return PictureWidth + whole.Size.X;
        }
    }

    float PictureWidth => Icon == null && Picture == null ? 0 : Text.Length == 0 ? PictureSize : PictureSize + Gap;

    protected override void Draw(Painter painter)
    {
        var size = Rect.Size;
        float before = PictureWidth, room = size.X - before;
        if (layout == null || laidOutFor != room)
        {
            layout?.Dispose();
            layout = new TextLayout(Text, Style, new TextFormat { Wraps = false, Width = room, SmallestScale = SmallestScale });
            laidOutFor = room;
        }
        float free = room - layout.Size.X;
        float x = Align switch { TextAlign.Left => 0, TextAlign.Center => free / 2, _ => free };
        if (before > 0) DrawPicture(painter, SKRect.Create(x, (size.Y - PictureSize) / 2, PictureSize, PictureSize));
        var at = new Vector2(x + before, (size.Y - layout.Size.Y) / 2 - Rise * Style.Size);
        if (Shadow is { } shadow) painter.TextShadow(layout, at, shadow);
        painter.Text(layout, at);
    }

    protected override void OnDestroy() => layout?.Dispose();

    void DrawPicture(Painter painter, SKRect area)
    {
        if (Picture != null) painter.Face(Picture, area, Tint);
        else if (Icon is { } icon) painter.Icon(icon, area, Style.Color);
    }

    void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        layout?.Dispose();
        layout = null;
        Redraw();
    }
}
