using System.Text.Json;
using System.Text.RegularExpressions;
using Tarvo.Engine;
using Tarvo.Game.Foundation.Texts;
using Tarvo.LocalServer.Lobby;
using Tarvo.LocalServer.Social;
using Tarvo.Rules;
using Tarvo.Rules.Batak;
using Tarvo.Rules.Okey;
using Tarvo.Rules.Spades;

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

    /// <summary>An argument, or a number of the rules.</summary>
    const string Placeholder = @"(?:\[\d+\]|\{[\w.]+\})";

    static IEnumerable<string> Placeholders(string text) => Regex.Matches(text, Placeholder).Select(match => match.Value).Distinct().Order();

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

    public static TheoryData<string, int> RulesInTexts => new()
    {
        { "STAND_IN_VIDEO.OKEY_101", Okey101Table.DiscardPenalty },
        { "TUTORIAL.VURI101.11", Okey101Table.DiscardPenalty },
        { "TUTORIAL.VURI101.19", -Okey101Table.WinnerScore },
        { "TUTORIAL.VURI101.20", Okey101Table.UnopenedScore },
        { "BATAK.BID.EXTRA_TRICKS", SoloGame.ExtraTricks + 1 },
        { "BATAK.BID.BAGS", SpadesGame.Nil },
        { "BATAK.BID.BAGS", SpadesGame.BagLimit },
    };

    [Theory, MemberData(nameof(RulesInTexts))]
    public void A_text_has_its_numbers_from_the_rules(string key, int number)
    {
        foreach (var text in new[] { english[key], turkish[key] })
        {
            Assert.DoesNotMatch($@"\b{number}\b", text);
            Assert.Matches($@"\b{number}\b", RuleNumbers.FillIn(text));
        }
    }

    [Theory, MemberData(nameof(Languages))]
    public void What_the_server_says_has_its_numbers_from_the_rules(string language)
    {
        Assert.Contains($" {SpadesGame.BagPenalty}", HelpTexts.Of(language).Rules[GAME_TYPES.SPADES].Values.Last());
        Assert.Contains(Phrases.Of(language).Bot.Topics, topic => topic.Answer.Contains($" {Okey101Table.FirstSerialBorder} "));
    }

    [Fact]
    public void No_Turkish_suffix_follows_a_placeholder_whose_vowels_are_unknown() =>
        Assert.DoesNotContain(turkish, text => Regex.IsMatch(text.Value, Placeholder + @"(</\w+>)*(['’]\p{L}|\p{Ll}{2})"));
}
