using System.Globalization;

namespace Tarvo.Engine.Drawing;

/// <summary>Which way parts of a text run. Arabic and Hebrew run to the left; numbers and Latin names inside them don't.</summary>
static class TextDirection
{
    enum Kind : byte { Neutral, Right, Left, Number }

    /// <summary>
    /// For each character of a paragraph a level: even runs to the right, odd to the left, a higher one lies inside a lower one.
    /// </summary>
    public static byte[] Levels(ReadOnlySpan<char> text)
    {
        var levels = new byte[text.Length];
        if (!text.ContainsAnyInRange('\u0590', '\uFFFF')) return levels;

        var kinds = new Kind[text.Length];
        for (var i = 0; i < text.Length; i++) kinds[i] = KindOf(text, i, i > 0 ? kinds[i - 1] : Kind.Neutral);
        var paragraph = Array.Find(kinds, kind => kind is Kind.Right or Kind.Left) == Kind.Left ? Kind.Left : Kind.Right;

        var last = paragraph;
        for (int start = 0, end; start < kinds.Length; start = end)
        {
            end = start + 1;
            while (end < kinds.Length && kinds[end] == kinds[start]) end++;
            var next = end == kinds.Length ? paragraph : kinds[end] == Kind.Number ? last : kinds[end];
            levels.AsSpan(start..end).Fill(kinds[start] switch
            {
                Kind.Number when last == Kind.Left => 2,
                Kind.Number => LevelOf(Kind.Right),
                // Between two parts of one direction it belongs to them, else to the paragraph.
                Kind.Neutral => LevelOf(next == last ? last : paragraph),
                _ => LevelOf(last = kinds[start]),
            });
        }
        return levels;

        byte LevelOf(Kind kind) => (byte)(kind == Kind.Left ? 1 : paragraph == Kind.Left ? 2 : 0);
    }

    static Kind KindOf(ReadOnlySpan<char> text, int at, Kind before)
    {
        var c = text[at];
        if (c is >= '\u0590' and <= '\u08FF' or >= '\uFB1D' and <= '\uFDFF' or >= '\uFE70' and <= '\uFEFE')
            return char.IsDigit(c) ? Kind.Number : char.IsPunctuation(c) ? Kind.Neutral : Kind.Left;
        return char.GetUnicodeCategory(c) switch
        {
            UnicodeCategory.DecimalDigitNumber => Kind.Number,
            UnicodeCategory.NonSpacingMark or UnicodeCategory.EnclosingMark or UnicodeCategory.Format => before,
            UnicodeCategory.UppercaseLetter or UnicodeCategory.LowercaseLetter or UnicodeCategory.TitlecaseLetter
                or UnicodeCategory.ModifierLetter or UnicodeCategory.OtherLetter or UnicodeCategory.LetterNumber
                or UnicodeCategory.SpacingCombiningMark => Kind.Right,
            _ => Kind.Neutral,
        };
    }
}
