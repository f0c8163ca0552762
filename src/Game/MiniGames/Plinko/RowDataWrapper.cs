using System.Runtime.CompilerServices;
using System.Text;
using System.Text.Json;
using Tarvo.Game.Foundation.Json;

namespace Tarvo.Game.MiniGames.Plinko;

/// <summary>The recorded falls of a chip, for each size of board. Nothing is simulated: a chip replays one that ends in its slot.</summary>
public sealed class RowDataWrapper
{
    static readonly Vector2ListJsonConverter points = new();

    /// <summary>Each opening of the game brings the same table again, and reading it takes longer than all the rest.</summary>
    static readonly EngineLocal<StrongBox<RowDataWrapper?>> lastRead = new(() => new());

    readonly string json;
    readonly List<RowData> rows = [];

    public RowDataWrapper(string json)
    {
        this.json = json;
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

    public static RowDataWrapper Read(string json)
    {
        var last = lastRead.Value;
        if (last.Value?.json != json) last.Value = new(json);
        return last.Value;
    }

    public List<PathData> PathsFor(int rowCount) => [.. rows.Where(row => row.RowCount == rowCount).SelectMany(row => row.PathData)];

    // In one pass, so that what stands before a broken place stays. The depth tells what an object is.
    void LoadFromJson(string json)
    {
        var reader = new Utf8JsonReader(Encoding.UTF8.GetBytes(json));
        while (reader.Read())
        {
            if (reader.TokenType == JsonTokenType.PropertyName) ReadProperty(ref reader);
            else if (reader.TokenType == JsonTokenType.StartObject && reader.CurrentDepth == 2) rows.Add(new());
            else if (reader.TokenType == JsonTokenType.StartObject && reader.CurrentDepth == 4) rows.LastOrDefault()?.PathData.Add(new());
        }
    }

    void ReadProperty(ref Utf8JsonReader reader)
    {
        var key = (reader.CurrentDepth, reader.GetString());
        reader.Read();
        var row = rows.LastOrDefault();
        var slot = row?.PathData.LastOrDefault();
        switch (key)
        {
            case (1, "rowData") or (3, "pathData") or (5, "paths") when reader.TokenType == JsonTokenType.StartArray: break;
            case (3, "rowCount"): row?.RowCount = Whole(ref reader); break;
            case (5, "slotIndex"): slot?.SlotIndex = Whole(ref reader); break;
            case (7, "points"): slot?.Paths.Add(new(points.Read(ref reader, typeof(List<Vector2>), JsonSerializerOptions.Default))); break;
            default: reader.Skip(); break;
        }
    }

    static int Whole(ref Utf8JsonReader reader) => reader.TokenType == JsonTokenType.Number && reader.TryGetInt32(out var number)
        ? number
        : throw new JsonException($"A whole number was expected at {reader.TokenStartIndex}");
}

public sealed class RowData
{
    public int RowCount { get; internal set; }
    public List<PathData> PathData { get; } = [];
}

public sealed class PathData
{
    /// <summary>Where all of these paths end; 0 is the leftmost slot.</summary>
    public int SlotIndex { get; internal set; }

    public List<Path> Paths { get; } = [];
}

/// <param name="Points">One for each fixed step, in the units of the spawner.</param>
public sealed record Path(List<Vector2> Points);
