using System.Globalization;
using System.Text;

namespace Tarvo.Game.Shell;

public static class UtilHelper
{
    /// <summary>An invisible character that joins several emoji into one. It would stay behind when the emoji are dropped.</summary>
    const char Joiner = '\u200D';

    /// <summary>These symbols are always kept: card players write them, and the game has their pictures.</summary>
    const string Suits = "♠♥♦♣";

    /// <summary>Drops what no text can draw: halves of surrogate pairs, and emoji for which the game has no picture.</summary>
    /// <param name="removeOtherSymbols">Also drops symbols such as check marks, but not the suits, and marks on or around a letter.</param>
    public static string GetFilteredInput(string? input, bool removeOtherSymbols = false)
    {
        var pictures = GameEngine.Current.Stage.SmallPictures;
        var kept = new StringBuilder();
        var rest = input.AsSpan();
        while (!rest.IsEmpty)
        {
            var isWhole = Rune.DecodeFromUtf16(rest, out var rune, out var length) == System.Buffers.OperationStatus.Done;
            var isKept = rune.IsBmp ? !(removeOtherSymbols && IsSymbol(rune)) : pictures.ContainsKey(rune.ToString());
            if (isWhole && isKept) kept.Append(rest[..length]);
            rest = rest[length..];
        }
        return kept.ToString();
    }

    static bool IsSymbol(Rune rune) => rune.Value == Joiner || Rune.GetUnicodeCategory(rune) switch
    {
        UnicodeCategory.NonSpacingMark or UnicodeCategory.EnclosingMark => true,
        UnicodeCategory.OtherSymbol => !rune.IsBmp || !Suits.Contains((char)rune.Value),
        _ => false,
    };
}
