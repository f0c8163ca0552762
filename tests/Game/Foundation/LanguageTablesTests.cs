using System.Text.Json;
using System.Text.RegularExpressions;
using Tarvo.Engine;
using Tarvo.Game.Foundation.Texts;

namespace Tarvo.Tests.Game.Foundation;

/// <summary>The game's own texts, in assets/Localizations.</summary>
public class LanguageTablesTests
{
    static readonly Dictionary<string, string> english = Read("english"), turkish = Read("turkish");

    /// <summary>Throws for a key that stands twice: in the game one of its texts would silently win.</summary>
    static Dictionary<string, string> Read(string language)
    {
        using var engine = new GameEngine();
        return engine.Resources.In("Localizations/" + language)
            .SelectMany(file => JsonDocument.Parse(engine.Resources.Text(file)).RootElement.GetProperty("data").EnumerateObject())
            .ToDictionary(text => text.Name, text => text.Value.ToString());
    }

    static IEnumerable<string> Placeholders(string text) => Regex.Matches(text, @"\[\d+\]").Select(match => match.Value).Distinct().Order();

    public static TheoryData<string> Languages
    {
        get
        {
            using var engine = new GameEngine();
            using (engine.Enter()) return [.. LocalizationConfigs.LoadFromResource().LanguageCodes];
        }
    }

    [Theory, MemberData(nameof(Languages))]
    public void Every_language_has_the_same_keys_with_the_same_placeholders(string language)
    {
        var texts = Read(language);
        Assert.NotEmpty(texts);
        Assert.Empty(english.Keys.Except(texts.Keys).Concat(texts.Keys.Except(english.Keys)));
        Assert.DoesNotContain(english.Keys, key => !Placeholders(english[key]).SequenceEqual(Placeholders(texts[key])));
    }

    [Fact]
    public void No_Turkish_suffix_follows_a_placeholder_whose_vowels_are_unknown() =>
        Assert.DoesNotContain(turkish, text => Regex.IsMatch(text.Value, @"\[\d+\](</\w+>)*(['’]\p{L}|\p{Ll}{2})"));
}
