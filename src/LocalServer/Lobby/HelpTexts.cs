using System.Text.Json;

namespace Tarvo.LocalServer.Lobby;

/// <summary>The legal texts, the frequent questions and the topics of the contact form, in one language.</summary>
/// <param name="Receipt">Ends each answer of the support.</param>
sealed record HelpTexts(Document Privacy, Document Terms, Document Faq, ContactTopic[] Topics, string Receipt)
{
    static readonly Dictionary<string, HelpTexts> byLanguage = Read();

    public static HelpTexts Of(string language) => byLanguage.GetValueOrDefault(language) ?? byLanguage["english"];

    /// <summary>One page with the Turkish text and then the English one. Clients cut their language out at the bold titles.</summary>
    public static WebAnswer Page(Func<HelpTexts, Document> document) =>
        WebAnswer.Html(document(Of("english")).Title, $"{document(Of("turkish")).Html}<hr>{document(Of("english")).Html}");

    public ContactSubject? Subject(int id) => Topics.SelectMany(topic => topic.Subjects).FirstOrDefault(subject => subject.Id == id);

    static Dictionary<string, HelpTexts> Read()
    {
        using var file = typeof(HelpTexts).Assembly.GetManifestResourceStream("HelpTexts.json")!;
        return JsonSerializer.Deserialize<Dictionary<string, HelpTexts>>(file, JsonSerializerOptions.Web)!;
    }
}

/// <param name="Sections">Paragraphs by their headings.</param>
/// <param name="Closing">A last, bold sentence.</param>
sealed record Document(string Title, Dictionary<string, string> Sections, string? Closing)
{
    public string Html => string.Concat(
    [
        $"<p><strong>{Title}</strong></p>",
        .. Sections.Select(section => $"<p><br><strong>{section.Key}</strong><br>{section.Value}</p>"),
        Closing == null ? "" : $"<p><br><strong>{Closing}</strong></p>",
    ]);
}

sealed record ContactTopic(int Id, string Name, ContactSubject[] Subjects);

sealed record ContactSubject(int Id, string Name, string Answer);
