using System.Globalization;
using System.Text.Json;

namespace Tarvo.Game.Platform;

/// <summary>
/// What a news item, a launch link or a push message wants done, such as {"evt": "store", "tab": 2}. Push messages carry
/// only texts, so all values are kept as texts and converted when they are read.
/// </summary>
public sealed class ActionLink(IReadOnlyDictionary<string, string> values)
{
    /// <summary>The action; empty when the link names none.</summary>
    public string Event => Text("evt");

    public bool Has(string key) => values.ContainsKey(key);
    public string Text(string key, string orElse = "") => values.GetValueOrDefault(key, orElse);
    public int Int(string key, int orElse = 0) => int.TryParse(Text(key), CultureInfo.InvariantCulture, out var number) ? number : orElse;

    /// <summary>None for an empty text or "null". Throws a <see cref="JsonException"/> for anything else that is no JSON object.</summary>
    public static ActionLink? Parse(string json) =>
        string.IsNullOrWhiteSpace(json) || JsonSerializer.Deserialize<Dictionary<string, object?>>(json) is not { } members
            ? null
            : new(members.Where(member => member.Value != null).ToDictionary(member => member.Key, member => $"{member.Value}"));
}
