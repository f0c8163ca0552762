/*
 * Reads JSON with one shared set of options: property names match in any case, fields are filled
 * like properties, enums may come as names, and vectors come as objects.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Tarvo.Game.Foundation.Json;

public static class ObjectUtils
{
    static readonly JsonSerializerOptions options = new(JsonSerializerDefaults.Web)
    {
        IncludeFields = true,
        Converters = { new Vector3Converter(), new Vector2Converter(), new JsonStringEnumConverter() },
    };

    /// <summary>A "null" gives the default; what is no JSON throws.</summary>
    public static T FromJson<T>(string json, T defaultValue) => JsonSerializer.Deserialize<T>(json, options) ?? defaultValue;
}
