using System.Globalization;

namespace Tarvo.Protocol;

/// <summary>How client and server compare what somebody has typed.</summary>
public static class TextSearch
{
    /// <summary>Takes both cases, and letters with or without their marks: "isil" and "IŞIL" are in "Işıl".</summary>
    public static bool Finds(this string text, string typed) => CultureInfo.InvariantCulture.CompareInfo
        .IndexOf(Dotted(text), Dotted(typed), CompareOptions.IgnoreCase | CompareOptions.IgnoreNonSpace) >= 0;

    /// <summary>Whether two names are the same but for the case of their letters: "IŞIK" and "ışık", also "AYI" and "ayi".</summary>
    public static bool IsSameAs(this string name, string other) =>
        string.Equals(Dotted(name).Replace('İ', 'I'), Dotted(other).Replace('İ', 'I'), StringComparison.OrdinalIgnoreCase);

    // Without its dot, an i counts as another letter and not as an i without a mark.
    static string Dotted(string text) => text.Replace('ı', 'i');
}
