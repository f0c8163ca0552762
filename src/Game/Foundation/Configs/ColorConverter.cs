using System.Text.Json;
using System.Text.Json.Serialization;

namespace Tarvo.Game.Foundation.Configs;

sealed class ColorConverter : JsonConverter<Color>
{
    public override Color Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) => Color.Hex(reader.GetString()!);
    public override void Write(Utf8JsonWriter writer, Color value, JsonSerializerOptions options) =>
        throw new NotSupportedException("Colours are only read");
}
