using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Tarvo.Game.Foundation.Utils;

/// <summary>Texts as the player reads them. Letter case follows the player's language: in Turkish "i" becomes "İ".</summary>
public static partial class StringUtils
{
    /// <summary>How amounts of chips are written: in Turkish "1.234.567", in English "1,234,567".</summary>
    public static Words ToDotNumber(long amount, bool addDollarSign = false) =>
        Words.From(() => (addDollarSign ? "$" : "") + amount.ToString("#,0", Localization.Numbers));

    public static Words ToDotNumber(double amount)
    {
        var whole = Math.Round(amount, MidpointRounding.AwayFromZero);
        return Words.From(() => (whole == 0 ? 0 : whole).ToString("#,0", Localization.Numbers));
    }

    /// <summary>Lines of at most so many characters, broken at white space where there is some.</summary>
    public static List<string> WrapText(string? str, int maxLength) =>
        maxLength < 1 ? [] : [.. Paragraphs(str).SelectMany(text => WrapParagraph(text, _ => maxLength))];

    public static string WrapTextStr(string? str, int maxLength) => string.Join('\n', WrapText(str, maxLength));

    /// <summary>Lines that are at most so wide when they are drawn.</summary>
    public static string WrapTextStr(string? str, float width, TextStyle style) => string.Join('\n', Paragraphs(str).SelectMany(text =>
    {
        using var layout = new TextLayout(text, style);
        return WrapParagraph(text, start => layout.CountWithin(width, start), margin: 1);
    }));

    /// <summary>How wide a text is, so many times over.</summary>
    public static float HorizontalAdvance(string text, TextStyle style, int quantity = 1) =>
        AdvancesByCharacter(text, style).Sum() * quantity;

    /// <summary>
    /// How wide each character is by itself; one that no font has takes no room. A sign of two characters counts at the second one.
    /// </summary>
    public static List<float> AdvancesByCharacter(string text, TextStyle style) => ToUint(text).ConvertAll(code =>
    {
        if (code == 0 || !Rune.IsValid(code)) return 0;
        using var letter = new TextLayout($"{new Rune(code)}", style);
        return letter.IsLegible ? letter.Size.X : 0;
    });

    /// <summary>The code point of each character. A sign of two characters has 0 and then its own.</summary>
    public static List<uint> ToUint(string text) =>
    [
        .. text.Select((letter, i) => char.IsHighSurrogate(letter) ? 0
            : char.IsLowSurrogate(letter) && i > 0 && char.IsHighSurrogate(text[i - 1]) ? (uint)char.ConvertToUtf32(text[i - 1], letter)
            : letter),
    ];

    static IEnumerable<string> Paragraphs(string? str) => string.IsNullOrEmpty(str) ? [] : str.Split('\n').Select(part => part.Trim());

    /// <summary>Lines that fit, broken at white space where there is some. A line has at least one character.</summary>
    /// <param name="countFrom">How many characters fit into a line that starts at the given one.</param>
    /// <param name="margin">How many characters earlier a word is cut that is too long for a line.</param>
    static List<string> WrapParagraph(string text, Func<int, int> countFrom, int margin = 0)
    {
        List<string> lines = [];
        for (var start = 0; start < text.Length || lines.Count == 0;)
        {
            var end = start + LengthOfLine(text[start..], countFrom(start), margin);
            lines.Add(text[start..end].TrimEnd());
            for (start = end; start < text.Length && char.IsWhiteSpace(text[start]); start++) { }
        }
        return lines;
    }

    static int LengthOfLine(string rest, int most, int margin)
    {
        if (rest.Length <= most) return rest.Length;
        for (var length = most; length > 0; length--)
            if (char.IsWhiteSpace(rest[length])) return length;
        var longest = TextLayout.LetterStart(rest, most - margin);
        return longest > 0 ? longest : StringInfo.GetNextTextElementLength(rest);
    }

    /// <summary>At most so many characters and then the mark, if there were more. An emoji stays whole or goes.</summary>
    public static string Shortened(this string text, int most, string mark = "…") =>
        text.Length <= most ? text : text[..TextLayout.LetterStart(text, most)] + mark;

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
