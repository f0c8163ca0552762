using System.Globalization;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Tarvo.Game.Foundation.Storage;

/// <summary>
/// Small values that outlive the run, by the keys of <see cref="PlayerPrefKeys"/>. A key always has one type.
/// Each value is stored as the text {"d":value}; what was read or written once comes from memory.
/// </summary>
public static class PlayerPrefsUtils
{
    static readonly EngineLocal<Dictionary<string, object?>> cache = new(() => []);

    static readonly JsonSerializerOptions options = new() { IncludeFields = true, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    record struct DataWrapper<T>(T d);

    public static void SetValue<M>(string key, M value)
    {
        cache.Value[key] = value;
        GameEngine.Current.Storage.Set(key, SerializeObject(value));
    }

    public static M GetValue<M>(string key, M defaultValue)
    {
        if (cache.Value.TryGetValue(key, out var known)) return (M)known!;
        if (GameEngine.Current.Storage.Get(key) is not { } stored) return defaultValue;
        if (TryDeserializeNewFormat<M>(stored, out var value))
        {
            if (value == null) return defaultValue;
            cache.Value[key] = value;
            return value;
        }
        if (!PlayerPrefsUtilsLegacy.TryRead(stored, out value) || EqualityComparer<M>.Default.Equals(value, defaultValue))
            return defaultValue;
        SetValue(key, value);
        return value!;
    }

    /// <summary>A record that was stored as a JSON text. One that can't be read counts as absent and is deleted.</summary>
    public static M? GetJson<M>(string key) where M : class
    {
        try
        {
            return GetValue(key, "") is { Length: > 0 } json ? JsonSerializer.Deserialize<M>(json) : null;
        }
        catch (JsonException)
        {
            DeleteKey(key);
            return null;
        }
    }

    public static bool HasKey(string key) => GameEngine.Current.Storage.Has(key);

    public static void DeleteKey(string key)
    {
        cache.Value.Remove(key);
        GameEngine.Current.Storage.Remove(key);
    }

    /// <summary>Gives a value another key, in place of what stood there. Without one, both are empty afterwards.</summary>
    public static void Move(string key, string newKey)
    {
        var stored = GameEngine.Current.Storage.Get(key);
        DeleteKey(key);
        DeleteKey(newKey);
        if (stored != null) GameEngine.Current.Storage.Set(newKey, stored);
    }

    public static string SerializeObject<M>(M data) => data switch
    {
        null => "",
        DateTime date => SerializeObject(date.ToString("o", CultureInfo.InvariantCulture)),
        _ => JsonSerializer.Serialize(new DataWrapper<M>(data), options),
    };

    public static bool TryDeserializeNewFormat<M>(string json, out M? result)
    {
        result = default;
        if (!json.Contains("\"d\"")) return false;
        try
        {
            if (typeof(M) == typeof(DateTime))
            {
                var date = JsonSerializer.Deserialize<DataWrapper<string>>(json, options).d;
                result = (M)(object)DateTime.ParseExact(date, "o", CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind);
            }
            else result = JsonSerializer.Deserialize<DataWrapper<M>>(json, options).d;
            return true;
        }
        catch (Exception e) when (e is JsonException or FormatException or ArgumentNullException or NotSupportedException)
        {
            return false;
        }
    }
}
