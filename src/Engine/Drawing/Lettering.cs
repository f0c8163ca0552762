using SkiaSharp;

namespace Tarvo.Engine.Drawing;

/// <summary>Letters as shapes, for pictures that fill, outline or bend them.</summary>
public static class Lettering
{
    /// <summary>
    /// The outline of a short text in the engine's own font, starting at the origin on its baseline. The caller disposes it.
    /// </summary>
    public static SKPath Outline(string text, float size)
    {
        using var font = Fonts.Own(FontWeight.Black).OfSize(size);
        return font.GetTextPath(text, default(SKPoint));
    }
}
