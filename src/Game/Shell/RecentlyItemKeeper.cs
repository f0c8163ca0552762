using System.Text.Json;
using System.Text.Json.Serialization;

namespace Tarvo.Game.Shell;

/// <summary>Remembers how often the player picked each item of a kind.</summary>
/// <param name="saveKey">Where the counts are stored.</param>
public sealed class RecentlyItemKeeper(string saveKey)
{
    readonly List<Item> items = Load(saveKey);

    /// <summary>The most picked first; among equals, the one that was picked first.</summary>
    public List<int> Items => [.. items.OrderByDescending(item => item.Frequency).Select(item => item.Data)];

    /// <summary>Counts a pick without storing it.</summary>
    public void Add(int data)
    {
        var index = items.FindIndex(item => item.Data == data);
        if (index < 0) items.Add(new(data, 1));
        else items[index] = new(data, items[index].Frequency + 1);
    }

    public void Save() => PlayerPrefsUtils.SetValue(saveKey, ToString());

    public void Save(int data)
    {
        Add(data);
        Save();
    }

    public override string ToString() => JsonSerializer.Serialize(new Stored(items));

    static List<Item> Load(string key)
    {
        try
        {
            return JsonSerializer.Deserialize<Stored>(PlayerPrefsUtils.GetValue(key, "{}"))?.Items ?? [];
        }
        catch (JsonException)
        {
            return [];
        }
    }

    readonly record struct Item(int Data, int Frequency);

    sealed record Stored([property: JsonPropertyName("items")] List<Item>? Items);
}
