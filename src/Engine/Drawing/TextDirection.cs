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
        var first = Array.FindIndex(kinds, kind => kind is Kind.Right or Kind.Left);
        var isLeft = first >= 0 && kinds[first] == Kind.Left;
        var around = isLeft ? Kind.Left : Kind.Right;

        var last = around;
        for (var i = 0; i < kinds.Length;)
        {
            var end = i + 1;
            while (end < kinds.Length && kinds[end] == kinds[i]) end++;
            byte level;
            if (kinds[i] == Kind.Neutral)
            {
                // Between two parts of one direction it belongs to them, else to the paragraph.
                var next = end < kinds.Length ? kinds[end] == Kind.Number ? last : kinds[end] : around;
                level = LevelOf(next == last ? last : around, isLeft);
            }
            else if (kinds[i] == Kind.Number) level = (byte)(last == Kind.Left ? 2 : LevelOf(Kind.Right, isLeft));
            else level = LevelOf(last = kinds[i], isLeft);
            levels.AsSpan(i..end).Fill(level);
            i = end;
        }
        return levels;
    }

    static byte LevelOf(Kind kind, bool isLeft) => (byte)(kind == Kind.Left ? 1 : isLeft ? 2 : 0);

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
