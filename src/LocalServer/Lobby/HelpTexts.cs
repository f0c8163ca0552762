namespace Tarvo.LocalServer.Lobby;

/// <summary>The legal texts, the frequent questions and the topics of the contact form, in one language.</summary>
/// <param name="Faq">Without the questions on <paramref name="Rules"/>.</param>
/// <param name="Rules">Of each game: paragraphs by their headings.</param>
/// <param name="Receipt">Ends each answer of the support.</param>
sealed record HelpTexts(
    Document Privacy, Document Terms, Document Faq, Dictionary<GAME_TYPES, Dictionary<string, string>> Rules, ContactTopic[] Topics,
    string Receipt)
{
    /// <summary>An address of this folder has the rules of a game, in the language that comes after its name.</summary>
    public const string RulesFolder = "rules/";

    static readonly Dictionary<string, HelpTexts> byLanguage = TextFile.Read<HelpTexts>("HelpTexts.json");

    public static IEnumerable<GAME_TYPES> GamesWithRules => byLanguage["english"].Rules.Keys;

    public Document Questions => Faq with { Sections = new(Faq.Sections.Concat(Rules.Values.SelectMany(rules => rules))) };

    public static HelpTexts Of(string language) => byLanguage.GetValueOrDefault(language) ?? byLanguage["english"];

    /// <summary>
    /// One page with the Turkish text and then the English one. Clients cut their language out at the bold titles. A browser shows
    /// only the one that its address names, as in "faq#english".
    /// </summary>
    public static WebAnswer Page(Func<HelpTexts, Document> document)
    {
        return WebAnswer.Html(document(Of("english")).Title,
            $"<style>body:has(:target) > :not(:target) {{ display: none }}</style>{Part("turkish")}<hr>{Part("english")}");

        string Part(string language) => $"<section id=\"{language}\">{document(Of(language)).Html}</section>";
    }

    /// <param name="address">The name of a game, a slash and a language.</param>
    public static WebAnswer RulesPage(string address) =>
        address.Split('/') is [var name, var language] && Enum.TryParse<GAME_TYPES>(name, out var game)
        && Of(language).Rules.TryGetValue(game, out var rules)
            ? WebAnswer.Html("Tarvo", Document.HtmlOf(rules))
            : WebAnswer.Missing;

    public ContactSubject? Subject(int id) => Topics.SelectMany(topic => topic.Subjects).FirstOrDefault(subject => subject.Id == id);
}

/// <param name="Sections">Paragraphs by their headings.</param>
/// <param name="Closing">A last, bold sentence.</param>
sealed record Document(string Title, Dictionary<string, string> Sections, string? Closing)
{
    public string Html => string.Concat(
    [
        $"<p><strong>{Title}</strong></p>",
        HtmlOf(Sections),
        Closing == null ? "" : $"<p><br><strong>{Closing}</strong></p>",
    ]);

    public static string HtmlOf(Dictionary<string, string> sections) =>
        string.Concat(sections.Select(section => $"<p><br><strong>{section.Key}</strong><br>{section.Value}</p>"));
}

sealed record ContactTopic(int Id, string Name, ContactSubject[] Subjects);

sealed record ContactSubject(int Id, string Name, string Answer);
