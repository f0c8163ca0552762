/*
 * Writes a message value as readable text into the builder that the caller hands over, and returns
 * that builder. Write chooses the form by the boxed type; Entries and Elements call it again for
 * what they hold, so secrets in nested maps are masked as well.
 */
using System.Collections;
using System.Globalization;
using System.Text;
using Tarvo.Protocol.Names;

namespace Tarvo.Protocol;

/// <summary>Messages as text for people: {cmd: "playcard", cards: [3, 7]}. What opens an account never shows.</summary>
static class Dump
{
    /// <summary>
    /// These match as whole keys in any case, while IsSecret finds "token" and "password" anywhere
    /// within a key.
    /// </summary>
    static readonly HashSet<string> secretKeys = new(StringComparer.OrdinalIgnoreCase)
    {
        "pw", "tk", "rt", "lt", "gjwt", "email", "code", "deviceUniqueId",
        "un", // a guest signs in with the device id as the name
        UserVariableNames.GUEST_LINKED,
    };

    /// <summary>
    /// The string case must stand before IEnumerable: a string is a sequence of letters too, and
    /// "ab" would come out as [a, b].
    /// </summary>
    public static StringBuilder Write(StringBuilder text, SFSValue value) => value.Boxed switch
    {
        null => text.Append("null"),
        string one => text.Append('"').Append(one).Append('"'),
        SFSObject map => Entries(text, map),
        IEnumerable many => Elements(text, many),
        var one => text.Append(CultureInfo.InvariantCulture, $"{one}"),
    };

    static StringBuilder Entries(StringBuilder text, SFSObject map)
    {
        text.Append('{');
        var separator = "";
        foreach (var (key, value) in map.Entries)
        {
            text.Append(separator).Append(key).Append(": ");
            if (IsSecret(key, value)) text.Append("***");
            else Write(text, value);
            separator = ", ";
        }
        return text.Append('}');
    }

    static StringBuilder Elements(StringBuilder text, IEnumerable many)
    {
        text.Append('[');
        var separator = "";
        foreach (var one in many)
        {
            text.Append(separator);
            // Elements of plain arrays aren't SFSValue; they are formatted with the invariant
            // culture, so 1.5 keeps its point on each system.
            if (one is SFSValue value) Write(text, value);
            else text.Append(CultureInfo.InvariantCulture, $"{one}");
            separator = ", ";
        }
        return text.Append(']');
    }

    /// <summary>
    /// The type test applies to all three key tests, so only text is masked: accessToken: "x" shows
    /// as ***, while code: 7 stays readable.
    /// </summary>
    static bool IsSecret(string key, SFSValue value) => value.Type is SFSType.Text or SFSType.LongText &&
        (secretKeys.Contains(key)
        || key.Contains("token", StringComparison.OrdinalIgnoreCase)
        || key.Contains("password", StringComparison.OrdinalIgnoreCase));
}
