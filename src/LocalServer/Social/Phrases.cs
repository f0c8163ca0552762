namespace Tarvo.LocalServer.Social;

/// <summary>What the server and its computer players say, in one language.</summary>
/// <param name="Mottos">Those of the computer teams, by the Turkish words that the teams are stored with.</param>
/// <param name="Chat">Lines for the global chat.</param>
/// <param name="Greetings">Answers to a greeting, and a friend's first words of a day.</param>
/// <param name="Answers">Answers to a question.</param>
/// <param name="Remarks">Answers to anything else.</param>
/// <param name="Team">Lines among the members of a team.</param>
/// <param name="Table">Answers to a greeting at a table.</param>
/// <param name="Hello">Words by which a greeting is known.</param>
/// <param name="Guest">What new players are called, with a number.</param>
sealed record Phrases(
    Dictionary<string, NewsItem> News, Dictionary<string, string> Versions, Dictionary<string, string> Mottos,
    string[] Chat, string[] Greetings, string[] Answers, string[] Remarks, string[] Team, string[] Table, string[] Hello, string Guest,
    BotPhrases Bot)
{
    const string Usual = "english";

    static readonly Dictionary<string, Phrases> byLanguage = TextFile.Read<Phrases>("Phrases.json");

    public static Phrases Of(string language) => byLanguage.GetValueOrDefault(language) ?? byLanguage[Usual];

    public bool IsGreeting(string text) => Hello.Any(word => $" {text}".Finds($" {word}"));

    public string AnswerTo(string text, Random random) =>
        random.Pick(IsGreeting(text) ? Greetings : text.Contains('?') ? Answers : Remarks);
}

/// <param name="ShortSubject">For the list of news, where the subject is too long.</param>
/// <param name="ActionText">On its button.</param>
sealed record NewsItem(string Subject, string Message, string? ShortSubject = null, string? ActionText = null)
{
    public NewsItem About(string name) => this with { Subject = Subject.Replace("[0]", name), Message = Message.Replace("[0]", name) };
}
