using System.Numerics;
using Material.Icons;
using SkiaSharp;

namespace Tarvo.Engine.Drawing;

public partial class Painter
{
    readonly Kept<(string Text, TextStyle Style), TextLayout> labels = new(2000);
    readonly Kept<MaterialIconKind, SKPath> icons = new(1000);
    readonly Kept<float, SKMaskFilter> blurs = new(100);

    /// <summary>A laid-out text with its upper left corner at this place. One colour can stand in for those of all letters.</summary>
    public void Text(TextLayout text, Vector2 at, Color? color = null) => Text(text, at, color, withPictures: true);

    void Text(TextLayout text, Vector2 at, Color? color, bool withPictures)
    {
        // By index: walking a list through its interface allocates.
        for (var i = 0; i < text.Parts.Count; i++)
        {
            var part = text.Parts[i];
            if (part.Letters != null) Canvas.DrawText(part.Letters, at.X, at.Y, Filled(color ?? part.Color, default));
            else if (part.Picture != null && withPictures)
                Sprite(part.Picture, part.Area.Moved(at.X, at.Y), Color.White.WithAlpha(part.Color.A));
        }
    }

    /// <summary>The shadow that a text throws. Draw it before the text itself.</summary>
    public void TextShadow(TextLayout text, Vector2 at, Shadow shadow)
    {
        Soften(shadow);
        Text(text, at with { Y = at.Y + shadow.Down }, shadow.Color, withPictures: false);
        Soften(default);
    }

    /// <summary>Letters whose baseline begins at this place.</summary>
    internal void Letters(SKTextBlob letters, Vector2 at, Color color, Shadow? shadow)
    {
        if (shadow is { } under)
        {
            Soften(under);
            Canvas.DrawText(letters, at.X, at.Y + under.Down, Filled(under.Color, default));
            Soften(default);
        }
        Canvas.DrawText(letters, at.X, at.Y, Filled(color, default));
    }

    /// <summary>Has letters and icons drawn as their shadow, until it is called with the default one.</summary>
    void Soften(Shadow shadow, float scale = 1)
    {
        fill.Style = shadow.Spread > 0 ? SKPaintStyle.StrokeAndFill : SKPaintStyle.Fill;
        fill.StrokeWidth = 2 * shadow.Spread / scale;
        var width = shadow.Blur / scale;
        SKMaskFilter? blur = null;
        if (width > 0 && !blurs.TryGet(width, out blur)) blur = blurs.Add(width, SKMaskFilter.CreateBlur(SKBlurStyle.Normal, width / 2));
        fill.MaskFilter = blur;
    }

    /// <summary>One line in the middle of the area.</summary>
    public void Text(string text, TextStyle style, SKRect area, Shadow? shadow = null)
    {
        if (text.Length == 0) return;
        if (!labels.TryGet((text, style), out var label)) label = labels.Add((text, style), new TextLayout(text, style));
        var corner = new Vector2(area.Left + (area.Width - label.Size.X) / 2, area.MidY - label.Size.Y / 2);
        if (shadow is { } under) TextShadow(label, corner, under);
        Text(label, corner);
    }

    /// <summary>An icon as large as the area's smaller side, in its middle.</summary>
    public void Icon(MaterialIconKind icon, SKRect area, Fill with)
    {
        if (!icons.TryGet(icon, out var path)) path = icons.Add(icon, SKPath.ParseSvgPathData(IconPaths.Of(icon)));
        var scale = Math.Min(area.Width, area.Height) / IconPaths.Parts;
        Canvas.Save();
        Canvas.Translate(area.MidX - scale * IconPaths.Parts / 2, area.MidY - scale * IconPaths.Parts / 2);
        Canvas.Scale(scale);
        Canvas.DrawPath(path, Filled(with, SKRect.Create(IconPaths.Parts, IconPaths.Parts)));
        Canvas.Restore();
    }

    /// <summary>The shadow that an icon throws. Draw it before the icon itself.</summary>
    public void IconShadow(MaterialIconKind icon, SKRect area, Shadow shadow)
    {
        Soften(shadow, Math.Min(area.Width, area.Height) / IconPaths.Parts); // it is enlarged with the icon
        Icon(icon, area.Moved(0, shadow.Down), shadow.Color);
        Soften(default);
    }
}
