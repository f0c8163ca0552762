using System.Buffers;
using HarfBuzzSharp;
using SkiaSharp;

namespace Tarvo.Engine.Drawing;

/// <summary>
/// One line of Latin letters, digits and signs in one style: what most labels show. Unlike a <see cref="TextLayout"/> it is used again
/// for the next text, so that a number that counts leaves next to no garbage.
/// </summary>
sealed class PlainLine : IDisposable
{
    static readonly SearchValues<char> letters = SearchValues.Create(
    [
        .. Enumerable.Range(' ', 0x180 - ' ').Select(code => (char)code).Where(letter => !char.IsControl(letter)),
        .. "–—‘’“”•…−€",
    ]);

    [ThreadStatic] static HarfBuzzSharp.Buffer? shaping;
    [ThreadStatic] static SKTextBlobBuilder? builder;
    [ThreadStatic] static SKFont?[]? fonts;

    ushort[] glyphs = [];
    SKPoint[] places = [];
    int count;
    TextStyle style;
    SKTextBlob? blob;
    float blobScale;

    /// <summary>In units, at its full size.</summary>
    public float Width { get; private set; }

    /// <summary>False for a text that needs a <see cref="TextLayout"/>.</summary>
    public bool TrySet(string text, TextStyle style)
    {
        Dispose();
        if (text.AsSpan().ContainsAnyExcept(letters)) return false;
        (this.style, count, Width) = (style, 0, 0);
        if (text.Length == 0) return true;

        var buffer = shaping ??= new();
        buffer.ClearContents();
        buffer.AddUtf16(text);
        buffer.Direction = Direction.LeftToRight;
        buffer.GuessSegmentProperties();
        Fonts.Own(style.Weight).Shape(buffer);

        var infos = buffer.GetGlyphInfoSpan();
        var positions = buffer.GetGlyphPositionSpan();
        if (glyphs.Length < infos.Length) (glyphs, places) = (new ushort[infos.Length + 4], new SKPoint[infos.Length + 4]);
        var scale = style.Size / FontFace.Parts;
        for (; count < infos.Length; count++)
        {
            if (infos[count].Codepoint == 0) return false;
            glyphs[count] = (ushort)infos[count].Codepoint;
            places[count] = new(Width + positions[count].XOffset * scale, -positions[count].YOffset * scale);
            Width += positions[count].XAdvance * scale;
        }
        return true;
    }

    /// <summary>The letters on their baseline, shrunk to a part of their size. None when there are none.</summary>
    public SKTextBlob? Letters(float scale)
    {
        if (count == 0 || blob != null && blobScale == scale) return blob;
        Dispose();
        var font = (fonts ??= new SKFont?[Enum.GetValues<FontWeight>().Length])[(int)style.Weight] ??= Fonts.Own(style.Weight).OfSize(1);
        (font.Size, font.SkewX) = (style.Size * scale, style.IsItalic ? FontFace.Slant : 0);
        var run = (builder ??= new()).AllocateRawPositionedRun(font, count);
        glyphs.AsSpan(0, count).CopyTo(run.Glyphs);
        for (var i = 0; i < count; i++) run.Positions[i] = new(places[i].X * scale, places[i].Y * scale);
        blobScale = scale;
        return blob = builder.Build();
    }

    /// <summary>Frees the letters' memory at once; it can still be used.</summary>
    public void Dispose()
    {
        blob?.Dispose();
        blob = null;
    }
}
