using System.Globalization;
using Tarvo.Engine.Drawing;

namespace Tarvo.Engine.UI;

/// <summary>Shows symbols such as smileys by the game's own pictures, since a machine may have no font for them.</summary>
static class CharacterPictures
{
    /// <summary>Below it there are only letters and punctuation.</summary>
    const char FirstSymbol = '\u2190';

    /// <summary>The pictures keep their characters, so that carets and links stay where they are.</summary>
    public static List<TextRun> Insert(List<TextRun> runs, Dictionary<string, SmallPicture> pictures) =>
        runs.Exists(HasSymbols) ? [.. runs.SelectMany(run => HasSymbols(run) ? Split(run, pictures) : [run])] : runs;

    static bool HasSymbols(TextRun run) => run.Picture == null && run.Text.AsSpan().ContainsAnyInRange(FirstSymbol, char.MaxValue);

    static IEnumerable<TextRun> Split(TextRun run, Dictionary<string, SmallPicture> pictures)
    {
        var (text, start) = (run.Text, 0);
        for (int at = 0, length; at < text.Length; at += length)
        {
            // What follows a symbol and belongs to it, a skin tone for example, is covered by the same picture.
            length = StringInfo.GetNextTextElementLength(text, at);
            if (text[at] < FirstSymbol) continue;
            if (!pictures.TryGetValue(text.Substring(at, char.IsSurrogatePair(text, at) ? 2 : 1), out var picture)) continue;
            if (at > start) yield return new(text[start..at], run.Style);
            yield return new(picture.Sprite, run.Style, picture.Ratio) { Text = text.Substring(at, length) };
            start = at + length;
        }
        if (start < text.Length) yield return new(text[start..], run.Style);
    }
}
