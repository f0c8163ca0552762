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
public sealed class TextLayout : IDisposable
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

    internal IReadOnlyList<Part> Parts => parts;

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

    /// <summary>
    /// The largest scale at which the text fits, and its lines there. Widths grow with the scale, so nothing is shaped again.
    /// </summary>
    float FindScale(out List<LineRange> ranges)
    {
        if (Fits(1, out ranges) || format.SmallestScale >= 1) return 1;
        float low = format.SmallestScale, high = 1;
        if (!Fits(low, out ranges)) return low;
        for (var i = 0; i < 7; i++)
        {
            var middle = (low + high) / 2;
            if (Fits(middle, out var tried)) (low, ranges) = (middle, tried);
            else high = middle;
        }
        return low;
    }

    bool Fits(float scale, out List<LineRange> ranges)
    {
        var width = format.Width / scale;
        ranges = TextBreaker.Break(shaped, width, format.Wraps, out var brokeWord);
        if (brokeWord || ranges.Count > format.MaxLines) return false;
        float height = 0;
        foreach (var range in ranges)
        {
            if (range.Width > width + 0.01f) return false;
            height += LargestLetter(range) * format.LineHeight * scale;
        }
        return height <= format.Height + 0.01f;
    }

    /// <summary>As many lines, but as narrow as they can be, so that no last word stands alone in the middle.</summary>
    List<LineRange> Balanced(List<LineRange> ranges)
    {
        if (ranges.Count == 1 || ranges.Count > format.MaxLines || !format.Wraps || !float.IsFinite(format.Width)) return ranges;
        float high = format.Width / Scale, low = high / 2;
        for (var i = 0; i < 5; i++)
        {
            var middle = (low + high) / 2;
            var tried = TextBreaker.Break(shaped, middle, wraps: true, out var brokeWord);
            if (tried.Count == ranges.Count && !brokeWord) (high, ranges) = (middle, tried);
            else low = middle;
        }
        return ranges;
    }

    void Place(List<LineRange> ranges)
    {
        var count = Math.Min(ranges.Count, format.MaxLines);
        float height = 0;
        for (var i = 0; i < count && format.Shortens; i++)
        {
            height += LargestLetter(ranges[i]) * format.LineHeight * Scale;
            if (height > format.Height + 0.01f) count = Math.Max(1, i);
        }

        var available = float.IsFinite(format.Width) ? format.Width : ranges.Max(range => range.Width) * Scale;
        float top = 0;
        for (var i = 0; i < count; i++)
        {
            var range = ranges[i];
            ShapedText? dots = null;
            if (format.Shortens && (i == count - 1 && count < ranges.Count || range.Width * Scale > format.Width + 0.01f))
            {
                dots = new ShapedText([new TextRun("…", StyleAt(range.Start))]);
                range = TextBreaker.Shorten(shaped, range.Start, format.Width / Scale - dots.Widths[0]);
                range = range with { Width = range.Width + dots.Widths[0] };
                IsShortened = true;
            }
            float size = LargestLetter(range) * Scale, width = range.Width * Scale;
            var left = format.Align switch { TextAlign.Left => 0, TextAlign.Center => (available - width) / 2, _ => available - width };
            var line = new TextLine(range.Start, range.End, left, top, width, size * format.LineHeight);
            lines.Add(line);
            Fill(line, top + Baseline(size, format.LineHeight), dots);
            top += line.Height;
            Size = new Vector2(Math.Max(Size.X, width), top);
        }
    }

    /// <summary>Gives the letters of a line their places, from the left as they are read.</summary>
    void Fill(TextLine line, float baseline, ShapedText? dots)
    {
        var pieces = shaped.Pieces.Where(piece => piece.Start < line.End && piece.End > line.Start).ToList();
        if (dots != null) pieces.Add(dots.Pieces[0] with { Start = -1, Level = pieces.Count > 0 ? pieces[^1].Level : (byte)0 });
        Order(pieces);

        using var letters = new SKTextBlobBuilder();
        Color? color = null;
        var x = line.Left;
        foreach (var piece in pieces)
        {
            if (piece.Run.Picture is { } picture)
            {
                float height = piece.Run.Style.Size * Scale, width = height * piece.Run.Ratio;
                parts.Add(new(null, piece.Run.Style.Color, picture,
                    SKRect.Create(x, baseline - height * (MiddleOfCapitals + 0.5f), width, height)));
                for (var i = piece.Start; i < piece.End; i++) (lefts[i], rights[i]) = (x, x + width);
                x += width;
                continue;
            }
            if (color != null && color != piece.Run.Style.Color) Finish();
            color = piece.Run.Style.Color;
            x = Add(letters, piece, line, x, baseline);
        }
        Finish();

        void Finish()
        {
            if (letters.Build() is { } blob) parts.Add(new(blob, color ?? default, null, default));
        }
    }

    float Add(SKTextBlobBuilder letters, ShapedPiece piece, TextLine line, float x, float baseline)
    {
        var isDots = piece.Start < 0;
        var (from, to) = isDots ? (0, piece.Glyphs.Length) : GlyphsOf(piece, line);
        if (from == to) return x;
        var places = new SKPoint[to - from];
        for (var i = from; i < to; i++)
        {
            places[i - from] = new SKPoint(x + piece.Offsets[i].X * Scale, baseline + piece.Offsets[i].Y * Scale);
            var right = x + piece.Widths[i] * Scale;
            if (!isDots)
            {
                var letter = piece.Letters[i];
                var isFirst = i == 0 || piece.Letters[i - 1] != letter;
                if (isFirst) lefts[letter] = x;
                rights[letter] = right;
            }
            x = right;
        }
        using var font = piece.Font!.OfSize(piece.Run.Style.Size * Scale);
        if (piece.Run.Style.IsItalic) font.SkewX = FontFace.Slant;
        letters.AddPositionedRun(piece.Glyphs.AsSpan(from, to - from), font, places);
        return x;
    }

    /// <summary>The part of a piece that stands in a line. Glyphs are in the order of their letters, or in the opposite one.</summary>
    static (int From, int To) GlyphsOf(ShapedPiece piece, TextLine line)
    {
        var runsLeft = piece.Level % 2 == 1;
        return runsLeft ? (Find(line.End), Find(line.Start)) : (Find(line.Start), Find(line.End));

        int Find(int letter)
        {
            int low = 0, high = piece.Letters.Length;
            while (low < high)
            {
                var middle = (low + high) / 2;
                if (piece.Letters[middle] >= letter == runsLeft) low = middle + 1;
                else high = middle;
            }
            return low;
        }
    }

    /// <summary>Turns round what runs to the left, the innermost first.</summary>
    static void Order(List<ShapedPiece> pieces)
    {
        var highest = 0;
        foreach (var piece in pieces) highest = Math.Max(highest, piece.Level);
        for (var level = highest; level > 0; level--)
        {
            for (var start = 0; start < pieces.Count; start++)
            {
                var end = start;
                while (end < pieces.Count && pieces[end].Level >= level) end++;
                if (end == start) continue;
                pieces.Reverse(start, end - start);
                start = end;
            }
        }
    }

    float LargestLetter(LineRange range)
    {
        float size = 0;
        foreach (var piece in shaped.Pieces)
            if (piece.Start < range.End && piece.End > range.Start) size = Math.Max(size, piece.Run.Style.Size);
        return size > 0 ? size : StyleAt(range.Start).Size;
    }

    TextStyle StyleAt(int index)
    {
        foreach (var piece in shaped.Pieces)
            if (index < piece.End) return piece.Run.Style;
        return shaped.Pieces.Count > 0 ? shaped.Pieces[^1].Run.Style : firstStyle;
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
