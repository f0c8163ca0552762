using System.Globalization;
using System.Text.Json;
using System.Text.RegularExpressions;

namespace Tarvo.Game.Foundation.Texts;

/// <summary>
/// The texts that the player reads, by key. A language is a folder below "Localizations" in the assets;
/// each feature has a file of its own there: {"data": {"STORE.TITLE": "Store"}}.
/// </summary>
public static partial class Localization
{
    const string ResourceFolder = "Localizations/";
    public const string StorageKey = "languageCode";

    /// <summary>How the warning about a key without a text ends.</summary>
    public const string MissingText = "value is empty or not exist";

    sealed class State
    {
        public LocalizationConfigs Config = new();
        public Dictionary<string, string>? Texts;
        public string Code = "";
        public bool IsAsync, IsStarting;
        public Action? Changed;
    }

    static readonly EngineLocal<State> state = new(() => new());

    /// <summary>The texts are there, at the start or in another language.</summary>
    public static event Action? OnLanguageCodeChangeEvent
    {
        add { lock (state.Value) state.Value.Changed += value; }
        remove { lock (state.Value) state.Value.Changed -= value; }
    }

    public static bool IsInited => state.Value.Texts != null;
    public static IReadOnlyList<Language> Languages => Started.Config.Languages;

    /// <summary>Setting it stores the player's choice.</summary>
    public static string LanguageCode
    {
        get => state.Value.Code;
        set
        {
            var it = Started;
            if (value == it.Code) return;
            if (!it.Config.LanguageCodes.Contains(value)) throw new NotSupportedException($"This Language is not supported : {value}");
            it.Code = value;
            GameEngine.Current.Storage.Set(StorageKey, value);
            Refresh(it);
        }
    }

    /// <summary>How the player's language writes numbers.</summary>
    public static NumberFormatInfo Numbers => state.Value.Config.GetLanguage(LanguageCode)?.Numbers ?? NumberFormatInfo.InvariantInfo;

    static State Started => IsInited ? state.Value : throw new InvalidOperationException("Call Init function first");

    /// <summary>Starts with the language that the player chose, else with that of the system, else with the default.</summary>
    /// <param name="asyncMode">Whether files are read in the background; the texts are there some frames later then.</param>
    public static void Init(bool asyncMode)
    {
        var it = state.Value;
        if (IsInited || it.IsStarting) return;
        it.Config = LocalizationConfigs.LoadFromResource();
        var wish = GameEngine.Current.Storage.Get(StorageKey) ?? LocalizationUtils.SystemLanguage;
        it.Code = (it.Config.GetLanguage(wish) ?? it.Config.Default).Code;
        it.IsAsync = asyncMode;
        it.IsStarting = true;
        Refresh(it);
    }

    /// <summary>The text of a key, with the parameters in place of [0], [1] and so on. A missing text shows its key.</summary>
    public static string GetText(string key, params object?[] parameters)
    {
        var it = state.Value;
        if (it.Texts == null) return "";
        if (it.Texts.TryGetValue(key, out var text) && text != "") return PrepareText(text, parameters);
        GameEngine.Current.Log.Warning($"{key} {it.Code}, {MissingText}");
        return key;
    }

    public static string GetTextOrDefault(string key, string defaultKey, params object?[] parameters) =>
        IsKeyExist(key) ? GetText(key, parameters) : IsKeyExist(defaultKey) ? GetText(defaultKey, parameters) : key;

    public static bool IsKeyExist(string key) => state.Value.Texts?.ContainsKey(key) == true;

    /// <summary>Fills the placeholders in one pass: a player named "[1]" stays that.</summary>
    public static string PrepareText(string text, params object?[] parameters)
    {
        return parameters.Length == 0 ? text : Place().Replace(text, place => At(place.ValueSpan[1..^1]) ?? place.Value);

        string? At(ReadOnlySpan<char> number) =>
            int.TryParse(number, out var i) && i < parameters.Length && parameters[i] != null ? $"{parameters[i]}" : null;
    }

    public static bool IsSameLanguage(string code) => IsSame(code, LanguageCode);
    public static bool IsSame(string code1, string code2) => code1.Equals(code2, StringComparison.OrdinalIgnoreCase);

    static void Refresh(State it)
    {
        var code = it.Code;
        var engine = GameEngine.Current;
        if (!it.IsAsync) Apply(it, code, Read(code));
        else Task.Run(() =>
        {
            var texts = Read(code);
            engine.Post(() => Apply(it, code, texts));
        });
    }

    /// <summary>None when the language can't be read.</summary>
    static Dictionary<string, string>? Read(string code)
    {
        var engine = GameEngine.Current;
        var place = ResourceFolder + code;
        try
        {
            var texts = new Dictionary<string, string>();
            foreach (var file in engine.Resources.In(place))
            {
                place = file;
                // From a stream, where the parser skips the byte-order mark that some editors write.
                using var json = JsonDocument.Parse(new MemoryStream(engine.Resources.Bytes(file)!));
                if (!json.RootElement.TryGetProperty("data", out var data)) throw new JsonException("Its texts must stand in \"data\"");
                foreach (var text in data.EnumerateObject()) texts[text.Name] = RuleNumbers.FillIn(text.Value.ToString());
            }
            if (texts.Count > 0) return texts;
            engine.Log.Error($"{code} not found in Resources!");
        }
        catch (Exception e)
        {
            engine.Log.Error($"{place} can't be read: {e.Message}");
        }
        return null;
    }

    static void Apply(State it, string code, Dictionary<string, string>? texts)
    {
        // The player may have chosen another one meanwhile.
        if (code != it.Code) return;
        it.IsStarting = false;
        if (texts == null)
        {
            if (it.Texts != null || code == it.Config.Default.Code) return;
            it.Code = it.Config.Default.Code;
            Refresh(it);
            return;
        }
        it.Texts = texts;
        // The Arabic culture has another calendar: there, dates stay in the former language.
        if (code != "arabic") CultureInfo.CurrentUICulture = LocalizationUtils.CultureOf(code);
        EventUtils.FireEventInTryCatch(it.Changed);
    }

    [GeneratedRegex(@"\[\d+\]")] private static partial Regex Place();
}
