using System.Globalization;
using System.Numerics;
using SkiaSharp;

namespace Tarvo.Engine.Drawing;

/// <summary>
/// A line of a laid-out text, in units from the text's upper left corner. <see cref="End"/> is the character behind its last one.
/// </summary>
public readonly record struct TextLine(int Start, int End, float Left, float Top, float Width, float Height);

/// <summary>
/// A text that is shaped, broken into lines and ready to be drawn. Making one takes some microseconds, drawing it nearly none:
/// keep it while the text stays. It also tells where its letters are, for carets, selections and links.
/// Positions in the text are counted in characters of <see cref="Text"/>.
/// </summary>
public sealed partial class TextLayout : IDisposable
{
    // Parts of the size of Lato's letters. All fonts stand on its lines.
    const float Ascent = 0.987f, Descent = 0.213f, MiddleOfCapitals = 0.36f;

    /// <summary>Letters in one colour, or a small picture.</summary>
    internal readonly record struct Part(SKTextBlob? Letters, Color Color, VectorSprite? Picture, SKRect Area);

    readonly ShapedText shaped;
    readonly TextFormat format;
    readonly TextStyle firstStyle;
    readonly List<TextLine> lines = [];
    readonly List<Part> parts = [];
    readonly float[] lefts, rights;

    public TextLayout(string text, TextStyle style, TextFormat? format = null) : this([new TextRun(text, style)], format) { }

    public TextLayout(ReadOnlySpan<TextRun> runs, TextFormat? format = null)
    {
        if (runs.Length == 0) throw new ArgumentException("A text needs a run, if an empty one, for its style", nameof(runs));
        this.format = format ?? TextFormat.OneLine;
        firstStyle = runs[0].Style;
        shaped = new ShapedText(runs);
        lefts = new float[shaped.Text.Length];
        rights = new float[shaped.Text.Length];
        Scale = FindScale(out var ranges);
        if (this.format.Align == TextAlign.Center) ranges = Balanced(ranges);
        else if (this.format.AvoidsOrphans) TextBreaker.AvoidOrphans(shaped, ranges, this.format.Width / Scale);
        Place(ranges);
    }

    /// <summary>The text of all runs; a picture in it counts as one character.</summary>
    public string Text => shaped.Text;

    /// <summary>From top to bottom; there is always one.</summary>
    public IReadOnlyList<TextLine> Lines => lines;

    /// <summary>The space that the letters take, which may be less or more than the format gives.</summary>
    public Vector2 Size { get; private set; }

    /// <summary>How much the text was shrunk to fit: 1 is its own size.</summary>
    public float Scale { get; }

    /// <summary>Whether the end of the text was left out.</summary>
    public bool IsShortened { get; private set; }

    /// <summary>Whether there is a font for each letter. One without shows as a box.</summary>
    public bool IsLegible => shaped.Pieces.TrueForAll(static piece => !piece.Glyphs.Contains(FontFace.Box));

    internal IReadOnlyList<Part> Parts => parts;

    /// <summary>The start of the letter that a character belongs to. An emoji can take a dozen characters.</summary>
    public static int LetterStart(string text, int index)
    {
        for (var start = 0; start < text.Length;)
        {
            var next = start + StringInfo.GetNextTextElementLength(text.AsSpan(start));
            if (next > index) return start;
            start = next;
        }
        return text.Length;
    }

    /// <summary>How far below the top of a line its letters stand.</summary>
    internal static float Baseline(float size, float lineHeight) => size * (Ascent + (lineHeight - Ascent - Descent) / 2);

    /// <summary>The place of a caret before a character: a rectangle without width.</summary>
    public SKRect Caret(int index)
    {
        index = Math.Clamp(index, 0, Text.Length);
        var line = lines[LineOf(index)];
        var x = index < line.End ? Edge(index, isEnd: false) : line.End > line.Start ? Edge(line.End - 1, isEnd: true) : line.Left;
        return new SKRect(x, line.Top, x, line.Top + line.Height);
    }

    /// <summary>The place between two letters that is nearest to a point.</summary>
    public int IndexAt(Vector2 point)
    {
        var number = LineAt(point.Y);
        var line = lines[number];
        var best = line.Start;
        var least = float.PositiveInfinity;
        for (var i = line.Start; i <= line.End; i++)
        {
            if (!shaped.Starts[i] || LineOf(i) != number) continue;
            var distance = MathF.Abs(Caret(i).Left - point.X);
            if (distance < least) (best, least) = (i, distance);
        }
        return best;
    }

    /// <summary>The character whose letter is under a point, or -1.</summary>
    public int LetterAt(Vector2 point)
    {
        var line = lines[LineAt(point.Y)];
        if (point.Y < line.Top || point.Y >= line.Top + line.Height) return -1;
        for (var i = line.Start; i < line.End; i++)
            if (point.X >= lefts[i] && point.X < rights[i]) return i;
        return -1;
    }

    /// <summary>How many characters from one on would fit side by side into a width, without blanks at the end.</summary>
    public int CountWithin(float width, int start) => TextBreaker.Shorten(shaped, start, width).End - start;

    /// <summary>The rectangles that cover a part of the text, one or more for each line.</summary>
    public IEnumerable<SKRect> Areas(int start, int end)
    {
        foreach (var line in lines)
        {
            SKRect area = default;
            for (var i = Math.Max(start, line.Start); i < Math.Min(end, line.End); i++)
            {
                if (lefts[i] == rights[i]) continue;
                var letter = new SKRect(lefts[i], line.Top, rights[i], line.Top + line.Height);
                if (area.Width == 0) area = letter;
                else if (MathF.Abs(letter.Left - area.Right) < 0.01f) area.Right = letter.Right;
                else if (MathF.Abs(letter.Right - area.Left) < 0.01f) area.Left = letter.Left;
                else
                {
                    yield return area;
                    area = letter;
                }
            }
            if (area.Width > 0) yield return area;
        }
    }

    /// <summary>Frees the letters' memory at once. A layout that is simply dropped frees it later.</summary>
    public void Dispose()
    {
        foreach (var part in parts) part.Letters?.Dispose();
        parts.Clear();
    }

    /// <summary>The edge of the letter that this character belongs to, at its start or end as it is read.</summary>
    float Edge(int index, bool isEnd)
    {
        while (index > 0 && !shaped.Starts[index]) index--;
        var runsLeft = shaped.LevelAt(index) % 2 == 1;
        return runsLeft == isEnd ? lefts[index] : rights[index];
    }

    int LineOf(int index)
    {
        for (var i = lines.Count - 1; i > 0; i--)
            if (index >= lines[i].Start) return i;
        return 0;
    }

    int LineAt(float y)
    {
        for (var i = 0; i < lines.Count - 1; i++)
            if (y < lines[i].Top + lines[i].Height) return i;
        return lines.Count - 1;
    }
}
