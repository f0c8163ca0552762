using System.Text;
using Tarvo.Engine;
using Tarvo.Engine.UI;
using Tarvo.Game.Foundation.Texts;
using Tarvo.Game.Foundation.Unused;

namespace Tarvo.Tests.Game.Foundation;

public class LocalizedViewsTests : EngineTest
{
    public LocalizedViewsTests() : base(new() { Resources = new("no folder") })
    {
        void Add(string path, string json) => engine.Resources.Add($"Localizations/{path}.json", Encoding.UTF8.GetBytes(json));
        Add("LocalizationConfig", """{"languages":[{"code":"english","name":"English"},{"code":"turkish","name":"Türkçe"}]}""");
        Add("english/All", """{"data":{"WELCOME":"hi, <b>[0]</b>"}}""");
        Add("turkish/All", """{"data":{"WELCOME":"iyi oyunlar [0]"}}""");
        engine.Storage.Set("languageCode", "english");
        Localization.Init(false);
    }

    [Fact]
    public void A_text_follows_the_language_while_it_is_seen_and_a_name_stays_a_name()
    {
        var view = engine.Create("Welcome");
        var label = view.Add<Label>();
        var text = view.Add<LocalizationText>();
        text.SetProperties("WELCOME", FORMATS.UPPERCASE_FIRST_DEFAULT_REMAINING, "<b>Ayla");
        Assert.Equal("Hi, <b>Ayla", label.Text.Replace("\u2060", ""));

        Localization.LanguageCode = "turkish";
        Assert.Equal("İyi oyunlar <b>Ayla", label.Text.Replace("\u2060", ""));

        view.SetActive(false);
        Localization.LanguageCode = "english";
        Assert.StartsWith("İyi", label.Text);
        view.SetActive(true);
        Assert.StartsWith("Hi", label.Text);
    }

    [Fact]
    public void Texts_and_objects_may_carry_their_languages_themselves()
    {
        SceneObject flag = engine.Create("Flag"), bayrak = engine.Create("Bayrak"), view = engine.Create("View");
        view.SetActive(false);
        var label = view.Add<Label>();
        view.Add<ExternalLocalizationText>().Values.AddRange([("turkish", "Elma"), ("german", "Apfel")]);
        view.Add<LocallizationObjectUpdater>().LanguageArgs.AddRange([("english", flag), ("turkish", bayrak)]);
        view.SetActive(true);

        Assert.Equal(("Elma", true, false), (label.Text, flag.ActiveSelf, bayrak.ActiveSelf));
    }
}
