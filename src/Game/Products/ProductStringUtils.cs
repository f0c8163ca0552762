namespace Tarvo.Game.Products;

/// <summary>Amounts as every balance, stake and price shows them: "1.250.000" and "1,25M" in Turkish, "1,250,000" and "1.25M" in English.</summary>
public static class ProductStringUtils
{
    const long ShortFrom = 100_000;

    static readonly (long Size, string Name)[] units =
    [
        (1_000_000_000_000, "TRILLION"), (1_000_000_000, "BILLION"), (1_000_000, "MILLION"), (1000, "THOUSAND"),
    ];

    public static Words ChipToString(long value, bool includeDollar) => StringUtils.ToDotNumber(value, includeDollar);

    /// <summary>The same as <see cref="ToAbbreviatedValue"/>, in the language that the player has at the time.</summary>
    public static Words Short(long amount, bool includeDollar = false, long from = ShortFrom) =>
        Words.From(() => ToAbbreviatedValue(amount, includeDollar, from));

    /// <summary>In full below a limit, from there on in thousands, millions and so on with at most two decimals.</summary>
    public static string ToAbbreviatedValue(long source, bool includeDollar = false, long from = ShortFrom)
    {
        var magnitude = Math.Abs((decimal)source);
        if (magnitude < from) return $"{ChipToString(source, includeDollar)}";
        var (size, name) = Array.Find(units, unit => magnitude >= unit.Size);
        var number = FormatNumber(magnitude, size, Localization.GetText("NUMBER_ABBREVIATION." + name));
        return $"{(includeDollar ? "$" : "")}{(source < 0 ? "-" : "")}{number}";
    }

    /// <summary>How many times a number holds another, with at most two decimals, and a unit.</summary>
    public static string FormatNumber(decimal number, long divisor, string suffix) =>
        (number / divisor).ToString("0.##", Localization.Numbers) + suffix;
}
