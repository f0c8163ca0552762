using System.Globalization;

namespace Tarvo.Game.Foundation.Texts;

/// <summary>Times and counts in the words of the player's language.</summary>
public static class LocalizationUtils
{
    static readonly (string Language, string Culture)[] CULTURAL_CODES =
    [
        ("Afrikaans", "af-ZA"), ("Arabic", "ar-SA"), ("Basque", "eu-ES"), ("Belarusian", "be-BY"), ("Bulgarian", "bg-BG"),
        ("Catalan", "ca-ES"), ("Chinese", "zh-CN"), ("Czech", "cs-CZ"), ("Danish", "da-DK"), ("Dutch", "nl-NL"), ("English", "en-US"),
        ("Estonian", "et-EE"), ("Faroese", "fo-FO"), ("Finnish", "fi-FI"), ("French", "fr-FR"), ("German", "de-DE"), ("Greek", "el-GR"),
        ("Hebrew", "he-IL"), ("Hungarian", "hu-HU"), ("Icelandic", "is-IS"), ("Indonesian", "id-ID"), ("Italian", "it-IT"),
        ("Japanese", "ja-JP"), ("Korean", "ko-KR"), ("Latvian", "lv-LV"), ("Lithuanian", "lt-LT"), ("Norwegian", "no-NO"),
        ("Polish", "pl-PL"), ("Portuguese", "pt-PT"), ("Romanian", "ro-RO"), ("Russian", "ru-RU"), ("SerboCroatian", "sr-RS"),
        ("Slovak", "sk-SK"), ("Slovenian", "sl-SI"), ("Spanish", "es-ES"), ("Swedish", "sv-SE"), ("Thai", "th-TH"),
        ("Turkish", "tr-TR"), ("Ukrainian", "uk-UA"), ("Vietnamese", "vi-VN"),
    ];

    /// <summary>Where a Unix system has its language. The first one that is set counts.</summary>
    static readonly string[] localeVariables = ["LC_ALL", "LC_MESSAGES", "LANG"];

    /// <summary>The code of the language that the system speaks.</summary>
    public static string SystemLanguage
    {
        get
        {
            // A Linux without libicu knows no cultures, but its settings name one, such as "tr_TR.UTF-8".
            var iso = CultureInfo.InstalledUICulture is { Name: not "" } culture ? culture.TwoLetterISOLanguageName
                : localeVariables.Select(Environment.GetEnvironmentVariable).FirstOrDefault(locale => !string.IsNullOrEmpty(locale))?.Split('_')[0];
            var (language, _) = Array.Find(CULTURAL_CODES, known => known.Culture.StartsWith($"{iso}-", StringComparison.Ordinal));
            return language?.ToLowerInvariant() ?? "unknown";
        }
    }

    public static string GetCulturalCode(string languageCode) =>
        Array.Find(CULTURAL_CODES, known => Localization.IsSame(known.Language, languageCode)).Culture ?? "en-US";

    public static CultureInfo CultureOf(string languageCode) => CultureInfo.GetCultureInfo(GetCulturalCode(languageCode));

    /// <summary>"tr" for "turkish".</summary>
    public static string ToISO(string language, bool uppercase)
    {
        var iso = GetCulturalCode(language).Split('-')[0];
        return uppercase ? iso.ToUpperInvariant() : iso;
    }

    /// <summary>The count and its word. Zero takes the singular.</summary>
    public static string GetSingularOrPluralText(long count, string pluralKey, string singularKey) =>
        $"{count} {Localization.GetText(count < 2 ? singularKey : pluralKey)}";

    /// <summary>Two lines: the day and the time.</summary>
    public static string FormatAsToday(DateTime dateTime, DateTime utcNow) => DateUtils.IsToday(dateTime, utcNow)
        ? $"{Localization.GetText("TODAY")}\n{dateTime:HH:mm}"
        : dateTime.ToString("dd MMMM\nHH:mm", CultureInfo.CurrentUICulture);

    /// <summary>"27 December 2026".</summary>
    public static Words DateWords(DateOnly date) => Words.From(() => date.ToString("d MMMM yyyy", CultureInfo.CurrentUICulture));

    /// <summary>"02:14:36" below a day. From there on days, either with the hours or rounded up to the next day.</summary>
    public static string ToStringDayOrHHMMSS(TimeSpan timeSpan, bool includeHourInCaseOfDayResult)
    {
        if (timeSpan.TotalDays < 1) return DateUtils.ToStringHHDDMM(timeSpan);
        if (!includeHourInCaseOfDayResult) return Count(timeSpan.Days + 1, "DAY");
        return Count(timeSpan.Days, "DAY") + (timeSpan.Hours > 0 ? " " + Count(timeSpan.Hours, "HOUR") : "");
    }

    /// <summary>The largest unit that fits, from years to seconds, and at least one second; hours come with their minutes.</summary>
    public static string ToStringTime(long milliseconds)
    {
        var time = DateUtils.MillisecondToTimeSpan(milliseconds);
        if (time.Days >= 365) return Count(time.Days / 365, "YEAR");
        if (time.Days > 0) return Count(time.Days, "DAY");
        if (time.Hours > 0) return Count(time.Hours, "HOUR") + (time.Minutes > 0 ? " " + Count(time.Minutes, "MINUTE") : "");
        return time.Minutes > 0 ? Count(time.Minutes, "MINUTE") : Count(Math.Max(1, time.Seconds), "SECOND");
    }

    public static string ToUpper(string text) => text.ToUpper(CultureOf(Localization.LanguageCode));
    public static string ToLower(string text) => text.ToLower(CultureOf(Localization.LanguageCode));

    static string Count(int count, string unit) => GetSingularOrPluralText(count, $"COUNTDOWN_PLURAL_{unit}", $"COUNTDOWN_SINGULAR_{unit}");
}
