using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Tarvo.Game.Foundation.Texts;

/// <summary>The languages that the game speaks.</summary>
public sealed class LocalizationConfigs
{
    const string CONFIG_FILE_RESOURCE_PATH = "Localizations/LocalizationConfig.json";

    static readonly JsonSerializerOptions fileFormat = new(JsonSerializerOptions.Web)
    {
        IgnoreReadOnlyProperties = true,
        WriteIndented = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    public List<Language> Languages { get; init; } = [];
    public string RuntimeDefaultLanguageCode { get; init; } = "";

    // For tools that edit the texts.
    public string EditorDefaultLanguageCode { get; init; } = "";
    public int InPageItemCount { get; init; } = 200;

    [JsonIgnore] // a list would be written although it is read-only
    public IEnumerable<string> LanguageCodes => Languages.Select(language => language.Code);

    public static LocalizationConfigs LoadFromResource() =>
        GameEngine.Current.Resources.Text(CONFIG_FILE_RESOURCE_PATH) is { } json ? FromJson(json) : new();

    public static LocalizationConfigs FromJson(string json) =>
        JsonSerializer.Deserialize<LocalizationConfigs>(json, JsonSerializerOptions.Web)!;

    /// <summary>The language of a code, whatever its letter case.</summary>
    public Language? GetLanguage(string code) => Languages.Find(language => Localization.IsSame(language.Code, code));

    /// <summary>The language for players whose own is not there.</summary>
    public Language Default => Languages.Find(language => language.Code == RuntimeDefaultLanguageCode)
        ?? Languages.FirstOrDefault()
        ?? throw new InvalidOperationException($"{CONFIG_FILE_RESOURCE_PATH} names no language");

    public void AddLanguage(Language language)
    {
        if (Languages.Contains(language)) throw new ArgumentException($"{language.Code} is already added");
        Languages.Add(language);
    }

    /// <summary>Writes the file that the game reads.</summary>
    public void Save(string filePath)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(filePath))!);
        File.WriteAllText(filePath, JsonSerializer.Serialize(this, fileFormat));
    }
}
