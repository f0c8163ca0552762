using System.Collections.Concurrent;
using System.Runtime.InteropServices;
using HarfBuzzSharp;
using SkiaSharp;

namespace Tarvo.Engine.Drawing;

/// <summary>A font file, ready to shape and to draw. It never changes, so all threads share it.</summary>
sealed class FontFace
{
    /// <summary>Shaped lengths are in this many parts of the font's size.</summary>
    public const int Parts = 4096;

    /// <summary>The glyph that every font has for the letters that it lacks.</summary>
    public const ushort Box = 0;

    /// <summary>The skew of italics: the fonts have no slanted letters of their own.</summary>
    public const float Slant = -0.2f;

    // Letters that melt into one would leave the caret no place between them, and an "fi" would lose its Turkish dot.
    static readonly Feature[] noLigatures = [new(new Tag('l', 'i', 'g', 'a'), 0)];

    readonly SKTypeface typeface;
    readonly HarfBuzzSharp.Font shaper;

    public FontFace(SKTypeface typeface)
    {
        this.typeface = typeface;
        using var face = new HarfBuzzSharp.Face((_, tag) => Table(tag));
        shaper = new HarfBuzzSharp.Font(face);
        shaper.SetScale(Parts, Parts);
        shaper.SetFunctionsOpenType();
    }

    /// <summary>Shaping asks for some small tables of a font. All of a Mac's emoji font, with its pictures, would take 200 MB.</summary>
    Blob Table(Tag tag)
    {
        if (!typeface.TryGetTableData(tag, out var table)) return Blob.Empty;
        var memory = Marshal.AllocHGlobal(table.Length);
        Marshal.Copy(table, 0, memory, table.Length);
        return new(memory, table.Length, MemoryMode.ReadOnly, () => Marshal.FreeHGlobal(memory));
    }

    public bool Has(int character) => shaper.TryGetNominalGlyph(character, out _);

    public void Shape(HarfBuzzSharp.Buffer letters) => shaper.Shape(letters, noLigatures);

    /// <summary>Letters keep their widths at any size on the screen, so that a text breaks at the same places in every window.</summary>
    public SKFont OfSize(float size) => new(typeface, size)
    {
        Subpixel = true,
        LinearMetrics = true,
        Hinting = SKFontHinting.None,
        Edging = SKFontEdging.Antialias,
        EmbeddedBitmaps = true,
    };
}

/// <summary>The fonts that come with the engine, and the system's for letters that they don't have.</summary>
static class Fonts
{
    static readonly Lazy<FontFace>[] own =
    [
        .. Enum.GetNames<FontWeight>().Select(weight => new Lazy<FontFace>(() => Load($"Lato-{weight}"))),
    ];

    // What the machine has doesn't change, so what was found once holds for every engine in the process.
    static readonly ConcurrentDictionary<(int Character, FontWeight Weight, bool IsEmoji), FontFace?> found = new();
    static readonly ConcurrentDictionary<string, FontFace> system = new();

    // Hearts and suns have plain letters too, which would come first.
    static readonly string emojiFamily = OperatingSystem.IsWindows() ? "Segoe UI Emoji" : "Apple Color Emoji";

    public static FontFace Own(FontWeight weight) => own[(int)weight].Value;

    /// <summary>A font of the system that has this character, if there is one.</summary>
    public static FontFace? For(int character, FontWeight weight, bool isEmoji) =>
        found.GetOrAdd((character, weight, isEmoji), static key => Find(key.Character, key.Weight, key.IsEmoji));

    static FontFace? Find(int character, FontWeight weight, bool isEmoji)
    {
        var typeface = OperatingSystem.IsLinux()
            ? SystemFonts.Match(character, weight, isEmoji)
            : SKFontManager.Default.MatchCharacter(isEmoji ? emojiFamily : null,
                weight == FontWeight.Regular ? SKFontStyle.Normal : SKFontStyle.Bold, null, character);
        if (typeface == null) return null;
        var font = system.GetOrAdd($"{typeface.FamilyName} {typeface.FontWeight}", _ => new FontFace(typeface));
        return font.Has(character) ? font : null;
    }

    static unsafe FontFace Load(string name)
    {
        // Resources of a program lie in its memory for good: the font is read from there, without a copy.
        var file = (UnmanagedMemoryStream)typeof(Fonts).Assembly.GetManifestResourceStream(name)!;
        return new FontFace(SKTypeface.FromData(SKData.Create((nint)file.PositionPointer, (int)file.Length)));
    }
}
