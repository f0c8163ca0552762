using System.Net;
using System.Text.RegularExpressions;

namespace Tarvo.Game.Support;

/// <summary>Turns a web page into what a label can draw: text, line breaks, bold and size.</summary>
public static partial class LegalText
{
    /// <summary>Milliseconds for each pattern: the page comes from outside.</summary>
    const int PatternTime = 500;

    /// <exception cref="RegexMatchTimeoutException">The page is too tangled to be read.</exception>
    public static string FromHtml(string html) =>
        RemoveAllOtherTags(ConvertHtmlToMinimalRichText(WebUtility.HtmlDecode(RemoveScriptAndStyle(html))));

    /// <summary>From the start anchor up to, but without, the end anchor or else the end. Empty without the start anchor.</summary>
    public static string CutBetweenAnchors(string source, string startAnchor, string endAnchor)
    {
        var start = source.IndexOf(startAnchor, StringComparison.OrdinalIgnoreCase);
        if (start < 0) return "";
        var end = source.IndexOf(endAnchor, start, StringComparison.OrdinalIgnoreCase);
        return source[start..(end < 0 ? source.Length : end)].Trim();
    }

    static string RemoveScriptAndStyle(string html) => Unseen().Replace(html, "");

    static string ConvertHtmlToMinimalRichText(string html) => LineBreak().Replace(Strong().Replace(html, "<$1b>"), "\n");

    static string RemoveAllOtherTags(string html) => OtherTag().Replace(html, "");

    [GeneratedRegex(@"<(script|style|title)[^>]*>.*?</\1>|<!--.*?-->", RegexOptions.IgnoreCase | RegexOptions.Singleline, PatternTime)]
    private static partial Regex Unseen();

    [GeneratedRegex(@"<(/?)(strong|b)(\s[^>]*)?>", RegexOptions.IgnoreCase, PatternTime)]
    private static partial Regex Strong();

    [GeneratedRegex(@"<br\s*/?>|<p[^>]*>", RegexOptions.IgnoreCase, PatternTime)]
    private static partial Regex LineBreak();

    // The entities are decoded by now, so a "<" may also be text.
    [GeneratedRegex("</?(?!b>|size[=>])[a-z!?][^>]*>", RegexOptions.IgnoreCase, PatternTime)]
    private static partial Regex OtherTag();
}
