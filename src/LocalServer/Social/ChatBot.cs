namespace Tarvo.LocalServer.Social;

/// <summary>The buddy that everybody has. It is no player, and answers questions about the game by their key words.</summary>
sealed class ChatBot : Feature
{
    public const int Id = 0;

    const double SecondsToAnswer = 1;

    protected internal override void AddSettings(Player player, SFSObject settings) => settings
        .PutObject("cb", new SFSObject().PutBool("i", true).PutText("n", "TarvoBot").PutText("a", "RESOURCE_Things/Robot"));

    /// <summary>The first words of a conversation, which say what the bot knows.</summary>
    public static string Greeting(Player player) => Phrases.Of(player.Language).Bot.Greeting;

    public void Answer(Player player, string text)
    {
        var bot = Phrases.Of(player.Language).Bot;
        var words = string.Concat(text.Select(letter => char.IsPunctuation(letter) ? ' ' : letter));
        var topic = bot.Topics.FirstOrDefault(topic => topic.Words.Any(word => $" {words} ".Finds($" {word}")));
        Clock.After(SecondsToAnswer, () => Server.Get<Letters>().SendFromBot(player, topic?.Answer ?? bot.Shrug));
    }
}

/// <param name="Shrug">The answer to what fits no topic.</param>
/// <param name="Topics">The first that fits is answered.</param>
sealed record BotPhrases(string Greeting, string Shrug, BotTopic[] Topics);

/// <param name="Words">
/// Beginnings of words, because Turkish adds endings; one with a space after it is a whole word. Punctuation counts as a space.
/// </param>
sealed record BotTopic(string[] Words, string Answer);
