namespace Tarvo.LocalServer.Lobby;

/// <summary>Two questions on a web page. The answers go to the operator's log, without who gave them.</summary>
sealed class Survey : Feature
{
    static readonly Question[] questions =
    [
        new("game", "Which game do you play most?", "En çok hangi oyunu oynuyorsun?", ["Batak", "Okey", "Okey 101", "Spades"]),
        new("days", "On how many days a week do you play?", "Haftada kaç gün oynuyorsun?", ["1", "2-3", "4-6", "7"]),
    ];

    sealed record Question(string Key, string English, string Turkish, string[] Answers);

    public Survey() => On(GET_DADERUVU_LINK, (player, _) =>
        player.Send(SET_DADERUVU_LINK, new SFSObject().PutBool("s", true).PutText("l", Server.Options.WebAddress + "survey")));

    /// <summary>The form, or thanks for the answers in the query.</summary>
    public WebAnswer Page(string query)
    {
        var fields = System.Web.HttpUtility.ParseQueryString(query);
        if (!questions.All(question => question.Answers.Contains(fields[question.Key])))
        {
            return WebAnswer.Html("Tarvo",
                $"<h1>Anket · Survey</h1><form>{string.Concat(questions.Select(Ask))}<button>Gönder · Send</button></form>");
        }
        Server.NoteClient($"Survey: {string.Join(", ", questions.Select(question => $"{question.Key} {fields[question.Key]}"))}");
        return WebAnswer.Page("Teşekkürler · Thank you", "Yanıtların bize ulaştı. · We have your answers.");
    }

    static string Ask(Question question) => $"<p><b>{question.Turkish} · {question.English}</b><br>" + string.Concat(
        question.Answers.Select(answer =>
            $"""<label><input type="radio" name="{question.Key}" value="{answer}" required> {answer}</label> """)) + "</p>";
}
