/*
 * Turns a JSON string into an absolute http or https address as the JSON is read, so a bad one
 * stops the reading with a JsonException that quotes it.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Tarvo.Game.Foundation.Configs;

/// <summary>Without its "http://", an address would only fail when it is used.</summary>
sealed class WebAddressConverter : JsonConverter<Uri>
{
    public override Uri Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        var text = reader.GetString();
        // "localhost:80" parses as an absolute address too, with the scheme "localhost", so the
        // scheme is checked as well.
        return Uri.TryCreate(text, UriKind.Absolute, out var address) && address.Scheme is "http" or "https"
            ? address
            : throw new JsonException($"\"{text}\" is no http or https address");
    }

    public override void Write(Utf8JsonWriter writer, Uri value, JsonSerializerOptions options) =>
        throw new NotSupportedException("Addresses are only read");
}
