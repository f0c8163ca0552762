using System.Globalization;
using System.Text;
using Tarvo.Game.Foundation.Texts;

namespace Tarvo.Tests.Game.Foundation;

public class LocalizationTests : EngineTest
{
    public LocalizationTests() : base(new() { Resources = new("no folder") })
    {
        Add("LocalizationConfig", """
            {"languages":[{"code":"english","name":"English"},{"code":"turkish","name":"Türkçe"},{"code":"arabic","name":"العربية"}],"runtimeDefaultLanguageCode":"english"}
            """);
        Add("english/Store", """{"data":{"STORE":"Store","GREETING":"[0], [1] and [2]","EMPTY":"","COUNT":5}}""");
        Add("english/Times", """
            {"data":{
                "TODAY":"Today",
                "COUNTDOWN_SINGULAR_DAY":"day","COUNTDOWN_PLURAL_DAY":"days",
                "COUNTDOWN_SINGULAR_HOUR":"hour","COUNTDOWN_PLURAL_HOUR":"hours",
                "COUNTDOWN_SINGULAR_SECOND":"second","COUNTDOWN_SINGULAR_MINUTE":"minute","COUNTDOWN_PLURAL_MINUTE":"minutes",
                "COUNTDOWN_SINGULAR_YEAR":"year"
            }}
            """);
        Add("turkish/Store", """{"data":{"STORE":"Mağaza"}}""");
        Add("arabic/Store", """{"data":{"STORE":"متجر"}}""");
    }

    void Add(string path, string json) => engine.Resources.Add($"Localizations/{path}.json", Encoding.UTF8.GetBytes(json));

    void Start(string language, bool asyncMode = false)
    {
        engine.Storage.Set("languageCode", language);
        Localization.Init(asyncMode);
    }

    [Fact]
    public void Each_feature_brings_its_texts_and_a_missing_one_shows_its_key()
    {
        Assert.Equal("", Localization.GetText("STORE"));
        Start("English");

        Assert.Equal(["Store", "Today", "5"], new[] { "STORE", "TODAY", "COUNT" }.Select(key => Localization.GetText(key)));
        Assert.Equal(["EMPTY", "NOWHERE"], new[] { "EMPTY", "NOWHERE" }.Select(key => Localization.GetText(key)));
        Assert.Equal((2, true, false), (log.Count, Localization.IsKeyExist("EMPTY"), Localization.IsKeyExist("NOWHERE")));
    }

    [Fact]
    public void The_list_of_languages_is_written_as_it_is_read()
    {
        using var folder = new TempFolder();
        var file = folder.File("new/languages.json");
        var languages = LocalizationConfigs.LoadFromResource();
        languages.AddLanguage(new("spanish", "Español", 2, DecimalComma: true));

        languages.Save(file);

        Assert.Contains("Türkçe", File.ReadAllText(file));
        Assert.DoesNotContain("languageCodes", File.ReadAllText(file));
        Assert.Equal((2, ","), LocalizationConfigs.FromJson(File.ReadAllText(file)).GetLanguage("Spanish") is { } read
            ? (read.Version, read.Numbers.NumberDecimalSeparator) : default);
        Assert.Throws<ArgumentException>(() => languages.AddLanguage(new("turkish", "Türkçe")));
    }

    [Fact]
    public void A_table_may_begin_with_the_mark_that_some_editors_write()
    {
        Add("turkish/Times", "\uFEFF" + """{"data":{"TODAY":"Bugün"}}""");
        Start("turkish");

        Assert.Equal("Bugün", Localization.GetText("TODAY"));
    }

    [Fact]
    public void A_name_that_looks_like_a_placeholder_stays_a_name()
    {
        Start("english");

        Assert.Equal("[1], 500 and [2]", Localization.GetText("GREETING", "[1]", 500, null));
    }

    [Fact]
    public void The_language_changes_for_all_frames_and_is_remembered()
    {
        Start("english");
        var changes = 0;
        Localization.OnLanguageCodeChangeEvent += () => changes++;
        Localization.LanguageCode = "turkish";
        string seen = null;
        engine.Post(() => seen = Localization.GetText("STORE") + CultureInfo.CurrentUICulture);
        engine.Step(0.1);

        Assert.Equal(("Mağazatr-TR", "turkish", 1), (seen, engine.Storage.Get("languageCode"), changes));
        Assert.Throws<NotSupportedException>(() => Localization.LanguageCode = "klingon");
    }

    [Fact]
    public void Arabic_texts_come_with_the_usual_calendar()
    {
        Start("english");
        Localization.LanguageCode = "arabic";

        Assert.Equal("متجر 2026", $"{Localization.GetText("STORE")} {new DateTime(2026, 5, 1).ToString("yyyy", CultureInfo.CurrentUICulture)}");
    }

    [Fact]
    public void A_broken_language_leaves_the_game_in_the_default_one()
    {
        Add("turkish/Broken", "{");
        Start("turkish");

        Assert.Equal(("english", "Store"), (Localization.LanguageCode, Localization.GetText("STORE")));
        Assert.Contains("turkish/Broken.json", Assert.Single(log).Text);
    }

    [Fact]
    public void Files_may_be_read_in_the_background()
    {
        Start("turkish", asyncMode: true);
        Assert.False(Localization.IsInited);
        SpinWait.SpinUntil(() => { engine.Step(0.1); return Localization.IsInited; }, 60_000); // a busy computer reads late

        Assert.Equal("Mağaza", Localization.GetText("STORE"));
    }

    [Theory]
    [InlineData(0, "1 second", "00:00:00")]
    [InlineData(90, "1 minute", "00:01:30")]
    [InlineData(3600, "1 hour", "01:00:00")]
    [InlineData(9010, "2 hours 30 minutes", "02:30:10")]
    [InlineData(86_400, "1 day", "1 day")]
    [InlineData(104_400, "1 day", "1 day 5 hours")]
    [InlineData(400 * 86_400, "1 year", "400 days")]
    public void Times_are_said_in_words(int seconds, string time, string countdown)
    {
        Start("english");

        Assert.Equal(time, LocalizationUtils.ToStringTime(seconds * 1000L));
        Assert.Equal(countdown, LocalizationUtils.ToStringDayOrHHMMSS(TimeSpan.FromSeconds(seconds), true));
    }
}
