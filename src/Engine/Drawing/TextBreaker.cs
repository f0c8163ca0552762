namespace Tarvo.Engine.Drawing;

/// <summary>The characters of one line; blanks at which it was broken are not part of it.</summary>
readonly record struct LineRange(int Start, int End, float Width);

/// <summary>Finds where the lines of a text end.</summary>
static class TextBreaker
{
    const string NeverFirst = "、。，．！？：；）」』】》〉”’)]}!?,.:;…%";

    /// <summary>
    /// Breaks a text at its own line breaks and where it is too wide.
    /// A word that is wider than a line is broken inside, which is told.
    /// </summary>
    public static List<LineRange> Break(ShapedText text, float width, bool wraps, out bool brokeWord)
    {
        brokeWord = false;
        var lines = new List<LineRange>();
        var letters = text.Text;
        int start = 0, lastGap = 0;
        float x = 0;
        for (var i = 0; i < letters.Length; i++)
        {
            if (letters[i] == '\n')
            {
                lines.Add(new(start, i, x));
                (start, lastGap, x) = (i + 1, i + 1, 0);
                continue;
            }
            // Widths were added up in another order than the space was: allow for the rounding.
            if (wraps && text.Starts[i] && i > start && !IsBlank(letters[i]) && x + text.Widths[i] > width + 0.01f)
            {
                var next = lastGap > start ? lastGap : i;
                brokeWord |= next != lastGap;
                lines.Add(Trimmed(text, start, next));
                start = lastGap = next;
                x = 0;
                for (var j = start; j < i; j++) x += text.Widths[j];
            }
            x += text.Widths[i];
            if (IsGap(text, i + 1)) lastGap = i + 1;
        }
        lines.Add(new(start, letters.Length, x));
        return lines;
    }

    /// <summary>Moves a word down to each last word of a paragraph that stands alone, unless that leaves too little above.</summary>
    public static void AvoidOrphans(ShapedText text, List<LineRange> lines, float width)
    {
        for (var i = 1; i < lines.Count; i++)
        {
            var (before, last) = (lines[i - 1], lines[i]);
            var isParagraphsLast = last.End == text.Text.Length || text.Text[last.End] == '\n';
            if (!isParagraphsLast || last.End == last.Start || last.Start == before.End || text.Text[before.End] == '\n') continue;
            var gap = LastGap(text, before);
            if (gap == before.Start || LastGap(text, last) > last.Start) continue;
            var (shorter, longer) = (Trimmed(text, before.Start, gap), Trimmed(text, gap, last.End));
            if (longer.Width <= Math.Min(width, 2 * shorter.Width)) (lines[i - 1], lines[i]) = (shorter, longer);
        }
    }

    /// <summary>The part of a line that leaves room for something of the given width behind it.</summary>
    public static LineRange Shorten(ShapedText text, int start, float width)
    {
        var end = start;
        float x = 0;
        for (; end < text.Text.Length && text.Text[end] != '\n' && x + text.Widths[end] <= width; end++) x += text.Widths[end];
        while (!text.Starts[end]) end--;
        return Trimmed(text, start, end);
    }

    static LineRange Trimmed(ShapedText text, int start, int end)
    {
        while (end > start && IsBlank(text.Text[end - 1])) end--;
        float width = 0;
        for (var i = start; i < end; i++) width += text.Widths[i];
        return new(start, end, width);
    }

    /// <summary>Where the last word of a line begins.</summary>
    static int LastGap(ShapedText text, LineRange line)
    {
        var start = line.End - 1;
        while (start > line.Start && !IsGap(text, start)) start--;
        return start;
    }

    /// <summary>Whether a line may end before this character.</summary>
    static bool IsGap(ShapedText text, int at)
    {
        var letters = text.Text;
        if (at >= letters.Length || !text.Starts[at]) return false;
        char before = letters[at - 1], after = letters[at];
        if (IsBlank(before)) return true;
        if (NeverFirst.Contains(after) || IsBlank(after)) return false;
        return before is '\u200B' || before is '-' or '–' or '—' or '/' && char.IsLetter(after) || IsWide(before) || IsWide(after);
    }

    static bool IsBlank(char c) => c != '\u00A0' && char.IsWhiteSpace(c);

    /// <summary>Chinese, Japanese and Korean letters and emoji stand for themselves: a line may end at each of them.</summary>
    static bool IsWide(char c) => c is >= '\u2E80' and <= '\uDFFF' or >= '\uFF00' and <= '\uFFEF';
}
