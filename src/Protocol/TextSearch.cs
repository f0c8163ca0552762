using System.Globalization;

namespace Tarvo.Protocol;

/// <summary>How client and server look for what somebody has typed.</summary>
public static class TextSearch
{
    /// <summary>Takes both cases, and letters with or without their marks: "isil" and "IŞIL" are in "Işıl".</summary>
    public static bool Finds(this string text, string typed) => CultureInfo.InvariantCulture.CompareInfo
        .IndexOf(Dotted(text), Dotted(typed), CompareOptions.IgnoreCase | CompareOptions.IgnoreNonSpace) >= 0;

    // Without its dot, an i counts as another letter and not as an i without a mark.
    static string Dotted(string text) => text.Replace('ı', 'i');
}
