using System.Text.RegularExpressions;
using Tarvo.Rules.Batak;
using Tarvo.Rules.Okey;
using Tarvo.Rules.Spades;

namespace Tarvo.Rules;

/// <summary>Texts that explain a game quote its numbers by name, such as "{Spades.Nil}", and so follow a change of the rules.</summary>
public static partial class RuleNumbers
{
    static readonly Dictionary<string, int> byName = new()
    {
        ["Solo.TooManyExtraTricks"] = SoloGame.ExtraTricks + 1,
        ["Spades.Nil"] = SpadesGame.Nil,
        ["Spades.BagLimit"] = SpadesGame.BagLimit,
        ["Spades.BagPenalty"] = SpadesGame.BagPenalty,
        ["Okey.Loss"] = -OkeyClassicTable.Loss,
        ["Okey101.Opening"] = Okey101Table.FirstSerialBorder,
        ["Okey101.PairsOpening"] = Okey101Table.FirstPairBorder,
        ["Okey101.Finish"] = -Okey101Table.WinnerScore,
        ["Okey101.Unopened"] = Okey101Table.UnopenedScore,
        ["Okey101.Penalty"] = Okey101Table.DiscardPenalty,
    };

    /// <exception cref="KeyNotFoundException">The text names a number that there isn't.</exception>
    public static string FillIn(string text) => Name().Replace(text, name => $"{byName[name.Groups[1].Value]}");

    [GeneratedRegex(@"\{(\w+\.\w+)\}")] private static partial Regex Name();
}
