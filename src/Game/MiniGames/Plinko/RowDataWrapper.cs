using System.Text;
using System.Text.Json;
using System.Text.Json.Serialization;
using Tarvo.Game.Foundation.Json;

namespace Tarvo.Game.MiniGames.Plinko;

/// <summary>The recorded falls of a chip, for each size of board. Nothing is simulated: a chip replays one that ends in its slot.</summary>
public sealed class RowDataWrapper
{
    readonly List<RowData> rows = [];

    public RowDataWrapper(string json)
    {
        try
        {
            if (json == "") GameEngine.Current.Log.Error("Plinko path JSON can not be null or empty!");
            else LoadFromJson(json);
        }
        catch (JsonException e)
        {
            GameEngine.Current.Log.Error($"{e}");
        }
    }

    public IReadOnlyList<RowData> RowData => rows;

    public List<PathData> PathsFor(int rowCount) => [.. rows.Where(row => row.RowCount == rowCount).SelectMany(row => row.PathData)];

    // Board by board, so that those before a broken place stay.
    void LoadFromJson(string json)
    {
        var reader = new Utf8JsonReader(Encoding.UTF8.GetBytes(json));
        while (reader.Read())
        {
            if (reader is not { CurrentDepth: 1, TokenType: JsonTokenType.PropertyName } || !reader.ValueTextEquals("rowData")) continue;
            if (!reader.Read() || reader.TokenType != JsonTokenType.StartArray) continue;
            while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
            {
                if (JsonSerializer.Deserialize<RowData>(ref reader, JsonSerializerOptions.Web) is { } row) rows.Add(row);
            }
        }
    }
}

public sealed class RowData
{
    public int RowCount { get; init; }
    public IReadOnlyList<PathData> PathData { get; init => field = [.. value?.OfType<PathData>() ?? []]; } = [];
}

public sealed class PathData
{
    /// <summary>Where all of these paths end; 0 is the leftmost slot.</summary>
    public int SlotIndex { get; init; }

    public IReadOnlyList<Path> Paths { get; init => field = [.. value?.OfType<Path>() ?? []]; } = [];
}

public sealed class Path
{
    /// <summary>One for each fixed step, in the units of the spawner.</summary>
    [JsonConverter(typeof(Vector2ListJsonConverter))]
    public List<Vector2> Points { get; init => field = value ?? []; } = [];
}
