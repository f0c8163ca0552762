/*
 * Reads and writes vectors as JSON objects, and lists of points as arrays of them. The base class
 * walks through the tokens and leaves the making and writing of the vector to its subclasses; the
 * list converter calls the one for Vector2 directly. Malformed values are stepped over whole,
 * because a converter has to leave the reader on the last token of its value.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Tarvo.Game.Foundation.Json;

/// <summary>Reads {"x": 1, "y": 2, "z": 3}: what is missing is 0, and what is no object is the zero vector.</summary>
public abstract class BaseVectorConverter<T> : JsonConverter<T> where T : struct
{
    /// <summary>
    /// Gets 0 for a coordinate that the JSON didn't give as a number.
    /// </summary>
    protected abstract T CreateVector(float x, float y, float z);
    protected abstract void WriteVectorProperties(Utf8JsonWriter writer, T value);

    public override T Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        float x = 0, y = 0, z = 0;
        if (reader.TokenType != JsonTokenType.StartObject)
        {
            // Moves to the end of a list; on a single value such as 7 it stays, as that is already
            // its last token.
            reader.Skip();
            return default;
        }
        // Ends on the object's closing brace, where the serializer expects the reader to be.
        while (reader.Read() && reader.TokenType == JsonTokenType.PropertyName)
        {
            var name = reader.GetString();
            reader.Read();
            // Steps over nested values too, so their names aren't taken for coordinates: {"x": 1,
            // "y": [5], "z": 3} gives 1, 0, 3. Names must be lower case here, whatever the options
            // say, and of a repeated one the last number counts.
            if (reader.TokenType != JsonTokenType.Number) reader.Skip();
            else if (name == "x") x = reader.GetSingle();
            else if (name == "y") y = reader.GetSingle();
            else if (name == "z") z = reader.GetSingle();
        }
        return CreateVector(x, y, z);
    }

    public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options)
    {
        writer.WriteStartObject();
        WriteVectorProperties(writer, value);
        writer.WriteEndObject();
    }
}

public sealed class Vector2Converter : BaseVectorConverter<Vector2>
{
    /// <summary>
    /// A z in the JSON is read but dropped.
    /// </summary>
    protected override Vector2 CreateVector(float x, float y, float z) => new(x, y);

    protected override void WriteVectorProperties(Utf8JsonWriter writer, Vector2 value)
    {
        writer.WriteNumber("x", value.X);
        writer.WriteNumber("y", value.Y);
    }
}

public sealed class Vector3Converter : BaseVectorConverter<Vector3>
{
    protected override Vector3 CreateVector(float x, float y, float z) => new(x, y, z);

    protected override void WriteVectorProperties(Utf8JsonWriter writer, Vector3 value)
    {
        writer.WriteNumber("x", value.X);
        writer.WriteNumber("y", value.Y);
        writer.WriteNumber("z", value.Z);
    }
}

/// <summary>Points with few decimals. What is no list reads as an empty one, and in a list what is no point is left out.</summary>
public sealed class Vector2ListJsonConverter(int precision) : JsonConverter<List<Vector2>>
{
    static readonly Vector2Converter point = new();

    /// <summary>
    /// A converter named in a JsonConverter attribute is made without arguments, and so rounds to
    /// four decimals.
    /// </summary>
    public Vector2ListJsonConverter() : this(4) { }

    public override List<Vector2> Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        var points = new List<Vector2>();
        if (reader.TokenType != JsonTokenType.StartArray)
        {
            reader.Skip();
            return points;
        }
        while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
        {
            // Both branches stop on the element's last token, so the loop's next Read reaches the
            // following element: [{"x": 1}, 7, {"y": 2}] gives (1, 0) and (0, 2).
            if (reader.TokenType == JsonTokenType.StartObject) points.Add(point.Read(ref reader, typeof(Vector2), options));
            else reader.Skip();
        }
        return points;
    }

    public override void Write(Utf8JsonWriter writer, List<Vector2> value, JsonSerializerOptions options)
    {
        writer.WriteStartArray();
        foreach (var at in value) point.Write(writer, new(Rounded(at.X), Rounded(at.Y)), options);
        writer.WriteEndArray();
    }

    /// <summary>
    /// With a precision of 4, 0.123456 becomes 0.1235. Math.Round takes 0 to 15 digits and throws
    /// for others, so a wrong precision shows up when a point is written, not in the constructor.
    /// </summary>
    float Rounded(float number) => (float)Math.Round((double)number, precision);
}
