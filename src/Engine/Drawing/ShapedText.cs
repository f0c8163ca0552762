/*
 * Joins the texts of all runs and turns them into glyphs. The constructor first finds a direction
 * level for each character, paragraph by paragraph, then splits each run where the font or the
 * level changes and has HarfBuzz shape the parts. The arrays and the letters of a piece are
 * indexed by character of the joined text, not of the run. Widths are at full size, so a layout
 * can scale them without shaping again.
 */
using System.Globalization;
using System.Text;
using HarfBuzzSharp;
using SkiaSharp;

namespace Tarvo.Engine.Drawing;

/// <summary>Letters of one font, style and direction that stand side by side. Lengths are in units.</summary>
sealed record ShapedPiece(
    int Start, int End, TextRun Run, byte Level, FontFace? Font, ushort[] Glyphs, int[] Letters, float[] Widths, SKPoint[] Offsets);

/// <summary>A text whose letters have their shapes and widths, but no places yet.</summary>
sealed class ShapedText
{
    public readonly string Text;
    public readonly List<ShapedPiece> Pieces = [];

    /// <summary>The width of each character; one that belongs to the letter before it has none.</summary>
    public readonly float[] Widths;

    /// <summary>Whether a letter starts at this character.</summary>
    public readonly bool[] Starts;

    readonly byte[] levels;

    public ShapedText(ReadOnlySpan<TextRun> runs)
    {
        Text = runs.Length == 1 ? runs[0].Text : string.Concat(runs.ToArray().Select(run => run.Text));
        Widths = new float[Text.Length];
        // One entry more than there are characters: the end of the text counts as a start, so a
        // line may end there.
        Starts = new bool[Text.Length + 1];
        Starts[^1] = true;
        levels = new byte[Text.Length];
        // Each paragraph finds its own direction: "ab\ncd" is handled as 0..2 and 3..5, and the
        // line break between them stays at level 0.
        for (int start = 0, end; start < Text.Length; start = end + 1)
        {
            end = Text.IndexOf('\n', start);
            if (end < 0) end = Text.Length;
            TextDirection.Levels(Text.AsSpan(start..end)).CopyTo(levels, start);
        }

        // Line breaks and tabs have no glyphs; they take the space of a blank.
        var visible = Text.AsSpan().ContainsAnyInRange('\0', '\x1F') ? string.Create(Text.Length, Text, static (letters, text) =>
        {
            // One blank for one character, so that HarfBuzz's cluster numbers also fit the
            // unchanged text.
            for (var i = 0; i < letters.Length; i++) letters[i] = char.IsControl(text[i]) ? ' ' : text[i];
        }) : Text;
        var at = 0;
        foreach (var run in runs)
        {
            Shape(visible, at, at + run.Text.Length, run);
            at += run.Text.Length;
        }
    }

    /// <summary>Odd where the text runs to the left.</summary>
    public byte LevelAt(int index) => levels[index];

    void Shape(string text, int from, int to, TextRun run)
    {
        if (run.Picture != null)
        {
            // The whole width lies on the first character and the others are no starts, so a
            // picture isn't wrapped inside.
            Starts[from] = true;
            Widths[from] = run.Style.Size * run.Ratio;
            Pieces.Add(new(from, to, run, levels[from], null, [], [from], [Widths[from]], []));
            return;
        }
        var start = from;
        FontFace? font = null;
        for (int i = from, length; i < to; i += length)
        {
            // A base letter and its marks, or a joined emoji, count as one and get one font.
            length = StringInfo.GetNextTextElementLength(text.AsSpan(i..to));
            Starts[i] = true;
            var wanted = FontFor(text.AsSpan(i, length), run.Style.Weight);
            if (i > start && (wanted != font || levels[i] != levels[start]))
            {
                Pieces.Add(Shape(text, start, i, run, font!));
                start = i;
            }
            font = wanted;
        }
        if (font != null) Pieces.Add(Shape(text, start, to, run, font));
    }

    static FontFace FontFor(ReadOnlySpan<char> letter, FontWeight weight)
    {
        var own = Fonts.Own(weight);
        var isEmoji = letter.Contains('\uFE0F');
        foreach (var part in letter.EnumerateRunes())
        {
            // Joiners and variation selectors don't choose a font: U+2764 with U+FE0F is looked up
            // by U+2764, as an emoji, even if the own font has it.
            if (Rune.GetUnicodeCategory(part) == UnicodeCategory.Format || part.Value is >= 0xFE00 and <= 0xFE0F) continue;
            if (!isEmoji && own.Has(part.Value)) continue;
            return Fonts.For(part.Value, weight, isEmoji || part.Value >= 0x1F000) ?? own;
        }
        return own;
    }

    ShapedPiece Shape(string text, int start, int end, TextRun run, FontFace font)
    {
        using var letters = new HarfBuzzSharp.Buffer();
        // The whole text goes along, so HarfBuzz sees the neighbours and counts clusters from the
        // start of the text.
        letters.AddUtf16(text, start, end - start);
        letters.Direction = levels[start] % 2 == 0 ? Direction.LeftToRight : Direction.RightToLeft;
        letters.GuessSegmentProperties();
        font.Shape(letters);

        var infos = letters.GetGlyphInfoSpan();
        var places = letters.GetGlyphPositionSpan();
        var scale = run.Style.Size / FontFace.Parts;
        var count = infos.Length;
        var piece = new ShapedPiece(
            start, end, run, levels[start], font, new ushort[count], new int[count], new float[count], new SKPoint[count]);
        for (var i = 0; i < count; i++)
        {
            var letter = (int)infos[i].Cluster;
            piece.Glyphs[i] = (ushort)infos[i].Codepoint;
            piece.Letters[i] = letter;
            // A line break was shaped as a blank, but gets no width.
            piece.Widths[i] = Text[letter] == '\n' ? 0 : places[i].XAdvance * scale;
            piece.Offsets[i] = new SKPoint(places[i].XOffset * scale, -places[i].YOffset * scale);
            // Added up, because glyphs can share a character; a ligature of "fi" puts its whole
            // width on the f and leaves the i at 0.
            Widths[letter] += piece.Widths[i];
        }
        return piece;
    }
}
