using System.Globalization;
using System.Text.RegularExpressions;

namespace Tarvo.Game.Foundation.Utils;

/// <summary>Texts as the player reads them. Letter case follows the player's language: in Turkish "i" becomes "İ".</summary>
public static partial class StringUtils
{
    static readonly NumberFormatInfo dots = new() { NumberGroupSeparator = "." };

    /// <summary>"1.234.567": how amounts of chips are written, whatever the language.</summary>
    public static string ToDotNumber(long amount, bool addDollarSign = false) => (addDollarSign ? "$" : "") + amount.ToString("#,0", dots);

    public static string ToDotNumber(double amount)
    {
        var whole = Math.Round(amount, MidpointRounding.AwayFromZero);
        return (whole == 0 ? 0 : whole).ToString("#,0", dots);
    }

    /// <summary>Lines of at most so many characters, broken at white space where there is some.</summary>
    public static List<string> WrapText(string? str, int maxLength) => maxLength < 1 ? [] : WrapText(str, line => line.Length <= maxLength);

    /// <summary>Lines that fit, broken at white space where there is some. A line has at least one character.</summary>
    /// <param name="margin">How many characters earlier a word is cut that is too long for a line.</param>
    public static List<string> WrapText(string? str, Func<string, bool> fits, int margin = 0)
    {
        var lines = new List<string>();
        if (string.IsNullOrEmpty(str)) return lines;
        foreach (var part in str.Split('\n'))
        {
            var rest = part.Trim();
            do
            {
                var length = LengthOfLine(rest, fits, margin);
                lines.Add(rest[..length].TrimEnd());
                rest = rest[length..].TrimStart();
            }
            while (rest != "");
        }
        return lines;
    }

    public static string WrapTextStr(string? str, int maxLength) => string.Join('\n', WrapText(str, maxLength));

    /// <summary>Lines that are at most so wide when they are drawn.</summary>
    public static string WrapTextStr(string? str, float width, TextStyle style) =>
        string.Join('\n', WrapText(str, line => HorizontalAdvance(line, style) <= width, margin: 1));

    /// <summary>How wide a text is, so many times over.</summary>
    public static float HorizontalAdvance(string text, TextStyle style, int quantity = 1)
    {
        using var layout = new TextLayout(text, style);
        return layout.Size.X * quantity;
    }

    static int LengthOfLine(string rest, Func<string, bool> fits, int margin)
    {
        if (fits(rest)) return rest.Length;
        int longest = 1, lastSpace = 0;
        for (var length = 1; length < rest.Length && fits(rest[..length]); length++)
        {
            longest = length;
            if (char.IsWhiteSpace(rest[length])) lastSpace = length;
        }
        if (lastSpace > 0) return lastSpace;
        longest = Math.Max(1, longest - margin);
        // An emoji is two characters that stay together.
        if (char.IsHighSurrogate(rest[longest - 1])) longest += longest > 1 ? -1 : 1;
        return longest;
    }

    /// <summary>At most so many characters and then the mark, if there were more. An emoji stays whole or goes.</summary>
    public static string Shortened(this string text, int most, string mark = "…") =>
        text.Length <= most ? text : text[..(char.IsHighSurrogate(text[most - 1]) ? most - 1 : most)] + mark;

    /// <summary>Somebody's name for the middle of a sentence: on one line, and never so long that it crowds out the rest.</summary>
    public static string InSentence(this string? name) => RemoveWhiteSpaces(name ?? "").Shortened(25);

    public static string GetRandomString(int count) =>
        new(GameEngine.Current.Random.GetItems<char>("ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789", count));

    /// <summary>Turns "\u00fc" back into "ü".</summary>
    public static string DecodeEncodedNonAsciiCharacters(string value) =>
        EscapedCharacter().Replace(value, match => ((char)Convert.ToInt32(match.Groups["Value"].Value, 16)).ToString());

    /// <summary>"Hello world" from "hELLO wORLD".</summary>
    public static string UppercaseFirst(string? s) => string.IsNullOrEmpty(s) ? "" : Upper(s[..1]) + Lower(s[1..]);

    public static string UppercaseFirstInvariant(string? s) =>
        string.IsNullOrEmpty(s) ? "" : s[..1].ToUpperInvariant() + s[1..].ToLowerInvariant();

    /// <summary>Changes the one character and leaves the others.</summary>
    public static string UppercaseIndexed(string? s, int index)
    {
        if (string.IsNullOrEmpty(s) || index < 0 || index >= s.Length) return s ?? "";
        return s[..index] + Upper(s[index..(index + 1)]) + s[(index + 1)..];
    }

    /// <summary>"Hello World" from "hELLO wORLD". Only a space starts a word.</summary>
    public static string UppercaseWords(string? s) => string.Join(' ', (s ?? "").Split(' ').Select(UppercaseFirst));

    public static string IEnumerableToString<T>(IEnumerable<T>? collection, char splitter) =>
        string.Join(splitter, collection ?? []).TrimEnd(splitter);

    /// <summary>Takes out emoji and whatever else needs two characters.</summary>
    public static string RemoveNonAsciiText(string text) => Surrogate().Replace(text, "");

    /// <summary>Makes one space of all white space, and none at the start.</summary>
    public static string RemoveWhiteSpaces(string text) => WhiteSpace().Replace(text, " ").TrimStart(' ');

    /// <summary>"opportunity_chain" from "OpportunityChain".</summary>
    public static string ToSnakeCase(string text)
    {
        var name = text.TrimStart('_');
        var words = CapitalsThenWord().Replace(EndOfWord().Replace(name, "$1$3_$2$4"), "$1_$2");
        return text[..^name.Length] + words.ToLowerInvariant();
    }

    public static string ToLowerEnglish(Enum value) => value.ToString().ToLowerInvariant();

    static string Upper(string text) => text.ToUpper(CultureInfo.CurrentUICulture);
    static string Lower(string text) => text.ToLower(CultureInfo.CurrentUICulture);

    [GeneratedRegex(@"\\u(?<Value>[a-fA-F0-9]{4})")] private static partial Regex EscapedCharacter();
    [GeneratedRegex(@"\p{Cs}")] private static partial Regex Surrogate();
    [GeneratedRegex(@"\s+")] private static partial Regex WhiteSpace();
    [GeneratedRegex("([a-z])([A-Z0-9])|([0-9])([A-Z])")] private static partial Regex EndOfWord();
    [GeneratedRegex("([A-Z]+)([A-Z][a-z0-9])")] private static partial Regex CapitalsThenWord();
}
