/*
 * Serves PlayerPrefsUtils.GetValue as the fallback for a stored text that it can't read in the
 * {"d":value} form; what TryRead makes out, GetValue stores anew in that form unless it equals the
 * default.
 */
using System.Globalization;

namespace Tarvo.Game.Foundation.Storage;

/// <summary>Reads values that were stored as plain text: numbers in digits, a bool as 1 or 0, a list with commas.</summary>
static class PlayerPrefsUtilsLegacy
{
    public static bool TryRead<M>(string stored, out M? value)
    {
        // The default of a string or a list is null and matches no type pattern, so these two are
        // told by typeof.
        object? read = default(M) switch
        {
            _ when typeof(M) == typeof(string) => stored,
            _ when typeof(M) == typeof(List<int>) => IntList(stored),
            bool => Parse<int>(stored) is { } flag ? flag == 1 : null,
            int => Parse<int>(stored),
            long => Parse<long>(stored),
            float => Parse<float>(stored),
            DateTime => DateTime.TryParse(stored, CultureInfo.InvariantCulture, out var date) ? date : null,
            _ => null,
        };
        value = read is M found ? found : default;
        return read is M;
    }

    static T? Parse<T>(string text) where T : struct, IParsable<T> =>
        T.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : null;

    /// <summary>
    /// Parts that are no number are left out: "3,x,5" gives 3 and 5. An empty text gives an empty
    /// list, which still counts as read.
    /// </summary>
    static List<int> IntList(string text) => [.. text.Split(',').Select(Parse<int>).OfType<int>()];
}
