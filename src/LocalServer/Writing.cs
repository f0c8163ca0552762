using System.Globalization;

namespace Tarvo.LocalServer;

/// <summary>Reads what players write. All of it that is kept, logged or shown to others comes through here.</summary>
static class Writing
{
    const char Joiner = '\u200D', NonJoiner = '\u200C'; // some scripts and emojis need them

    /// <summary>
    /// A text on one line and without invisible letters: breaks would fill the screens of others, and marks for the writing
    /// direction would turn what stands beside it. None when it is missing or too long.
    /// </summary>
    public static string? Words(this SFSObject o, string key, int longest) => o.Text(key) is { } text && text.Length <= longest
        ? Clean(text)
        : null;

    /// <inheritdoc cref="Words"/>
    public static string Clean(string text) =>
        string.Concat(text.Where(IsVisible).Select(letter => char.IsWhiteSpace(letter) || char.IsControl(letter) ? ' ' : letter)).Trim();

    static bool IsVisible(char letter) => letter is Joiner or NonJoiner || char.GetUnicodeCategory(letter) != UnicodeCategory.Format;
}
