using System.Globalization;

namespace Tarvo.Game.Foundation.Texts;

/// <param name="Code">The English name in lower case: "turkish".</param>
/// <param name="Name">The name in the language itself.</param>
/// <param name="DecimalComma">Whether it writes "1.250,5" and not "1,250.5".</param>
public sealed record Language(string Code, string Name, int Version = 0, bool DecimalComma = false)
{
    static readonly NumberFormatInfo points = new(), commas = new() { NumberDecimalSeparator = ",", NumberGroupSeparator = "." };

    /// <summary>Not the system's, which may lack the language.</summary>
    public NumberFormatInfo Numbers => DecimalComma ? commas : points;

    /// <summary>There is only one of each code.</summary>
    public bool Equals(Language? other) => other?.Code == Code;
    public override int GetHashCode() => Code.GetHashCode();
    public override string ToString() => $"[Language: Code={Code}, Name={Name}, Version={Version}]";
}
