/*
 * Works out the scale, the lines and the place of each letter from widths that were shaped once at
 * full size. FindScale tries scales with Fits, Balanced narrows the lines, and Place cuts, aligns
 * and fills them. Balanced and Place read Scale, so it has to be set before them. Widths to break
 * at are divided by the scale, placed lengths multiplied by it. Fill and Add write to parts, lefts
 * and rights; the last two are indexed by character.
 */
using System.Numerics;
using SkiaSharp;

namespace Tarvo.Engine.Drawing;

// Finds the scale and the lines, and gives each letter its place.
partial class TextLayout
{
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
            // The low end fits throughout, and ranges are its lines. Seven halvings of 0.5 to 1
            // leave a step of 0.5 / 128, about 0.004.
            var middle = (low + high) / 2;
            if (Fits(middle, out var tried)) (low, ranges) = (middle, tried);
            else high = middle;
        }
        return low;
    }

    /// <summary>
    /// Breaks at the width that the space has at full size: 100 units at scale 0.5 hold 200. A
    /// broken word counts as not fitting, so a smaller scale is tried first.
    /// </summary>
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
        // One line can't be balanced, too many don't fit anyway, and an infinite width has no
        // half.
        if (ranges.Count == 1 || ranges.Count > format.MaxLines || !format.Wraps || !float.IsFinite(format.Width)) return ranges;
        float high = format.Width / Scale, low = high / 2;
        for (var i = 0; i < 5; i++)
        {
            var middle = (low + high) / 2;
            var tried = TextBreaker.Break(shaped, middle, wraps: true, out var brokeWord);
            // The high end keeps the number of lines. From 100 to 200, five halvings end about 3
            // units apart.
            if (tried.Count == ranges.Count && !brokeWord) (high, ranges) = (middle, tried);
            else low = middle;
        }
        return ranges;
    }

    void Place(List<LineRange> ranges)
    {
        var count = CountShown(ranges);
        // Without a limit, the widest line is the space in which the others are aligned.
        var available = float.IsFinite(format.Width) ? format.Width : ranges.Max(range => range.Width) * Scale;
        float top = 0;
        for (var i = 0; i < count; i++)
        {
            var range = ranges[i];
            // True only when lines below are left out; then it ends in dots even if it is short
            // itself.
            var isLastShown = i == count - 1 && count < ranges.Count;
            var isCut = format.Shortens && (isLastShown || range.Width * Scale > format.Width + 0.01f);
            // Changes the range, so size and width are measured after it.
            var dots = isCut ? Shorten(ref range) : null;
            float size = LargestLetter(range) * Scale, width = range.Width * Scale;
            var left = format.Align switch { TextAlign.Left => 0, TextAlign.Center => (available - width) / 2, _ => available - width };
            var line = new TextLine(range.Start, range.End, left, top, width, size * format.LineHeight);
            lines.Add(line);
            Fill(line, top + Baseline(size, format.LineHeight), dots);
            top += line.Height;
            Size = new Vector2(Math.Max(Size.X, width), top);
        }
    }

    /// <summary>
    /// Lines of height 20 in a height of 50 give 2, since the third reaches 60. A first line that
    /// is too high is still shown.
    /// </summary>
    int CountShown(List<LineRange> ranges)
    {
        var most = Math.Min(ranges.Count, format.MaxLines);
        if (!format.Shortens) return most;
        float height = 0;
        for (var i = 0; i < most; i++)
        {
            height += LargestLetter(ranges[i]) * format.LineHeight * Scale;
            if (height > format.Height + 0.01f) return Math.Max(1, i);
        }
        return most;
    }

    /// <summary>Leaves out the end of a line.</summary>
    /// <returns>What stands there instead.</returns>
    ShapedText Shorten(ref LineRange range)
    {
        var dots = new ShapedText([new TextRun("…", StyleAt(range.Start))]);
        // The dots are measured at full size, like the text, so their width is taken off after the
        // division. Without room the range is empty and the dots stand alone.
        range = TextBreaker.Shorten(shaped, range.Start, format.Width / Scale - dots.Widths[0]);
        range = range with { Width = range.Width + dots.Widths[0] };
        IsShortened = true;
        return dots;
    }

    /// <summary>Gives the letters of a line their places, from the left as they are read.</summary>
    void Fill(TextLine line, float baseline, ShapedText? dots)
    {
        var pieces = shaped.Pieces.Where(piece => piece.Start < line.End && piece.End > line.Start).ToList();
        // A start of -1 marks the dots for Add. They take the level of the last piece, so that
        // Order moves them to the end where reading stops.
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
            // A part has one colour, but fonts can mix in it, since each run in the builder has
            // its own.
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
        // The dots come from another text: the line's range doesn't apply to their glyphs, and
        // they must not write to lefts and rights.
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
        // Glyphs that run left have falling letters, so the line's end comes first. Letters 4 3 2
        // 1 0 in a line from 0 to 3 give Find(3) = 2 and Find(0) = 5: the glyphs of 2, 1 and 0.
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
        // Levels 1 2 2 1 on A B C D: level 2 gives A C B D, level 1 then D B C A, so the inner
        // pair reads rightwards again.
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
                // The piece at the end is known to be lower, so the loop's step may skip it.
                start = end;
            }
        }
    }

    /// <summary>
    /// At full size. A line that touches no piece, such as an empty one at the end of the text,
    /// takes the style at its start and so keeps a height.
    /// </summary>
    float LargestLetter(LineRange range)
    {
        float size = 0;
        foreach (var piece in shaped.Pieces)
            if (piece.Start < range.End && piece.End > range.Start) size = Math.Max(size, piece.Run.Style.Size);
        return size > 0 ? size : StyleAt(range.Start).Size;
    }

    /// <summary>
    /// Pieces follow the text, so the first that ends behind the index counts; past the end it is
    /// the last one.
    /// </summary>
    TextStyle StyleAt(int index)
    {
        foreach (var piece in shaped.Pieces)
            if (index < piece.End) return piece.Run.Style;
        return shaped.Pieces.Count > 0 ? shaped.Pieces[^1].Run.Style : firstStyle;
    }
}
