using System.Net;
using System.Text;
using System.Text.Json;

namespace Tarvo.LocalServer;

/// <summary>
/// The few addresses that clients ask over HTTP: the server's status, files, and pages to read. A test reaches them
/// without a port through <see cref="Handler"/>.
/// </summary>
public sealed class Web : IDisposable
{
    const int MostVisits = 100;
    const string Assets = "/assets/", Rules = "/" + HelpTexts.RulesFolder, KeyForm = Wire.KeyField + "=";

    readonly GameServer server;
    readonly List<WebVisit> visits = [];

    internal Web(GameServer server)
    {
        this.server = server;
        Handler = new InProcess(this);
    }

    /// <summary>Answers an HTTP client of the same process, without a connection.</summary>
    public HttpMessageHandler Handler { get; }

    /// <summary>Takes the server's end of a new connection.</summary>
    public void Accept(ITransport transport)
    {
        if (visits.Count == MostVisits)
        {
            visits[0].Dispose();
            visits.RemoveAt(0);
        }
        visits.Add(new WebVisit(this, transport, server.Clock.Now));
    }

    internal void Step() => visits.RemoveAll(visit => !visit.Step(server.Clock.Now));

    public void Dispose() => visits.ForEach(visit => visit.Dispose());

    /// <param name="target">The path with its query, as it was asked for.</param>
    internal WebAnswer Answer(string method, string target, string body)
    {
        var path = Uri.UnescapeDataString(target.Split('?')[0]);
        if (method == "POST") return path == Wire.KeyPath ? Key(body) : WebAnswer.Missing;
        return path switch
        {
            "/" => WebAnswer.Page("Tarvo", "Oyun sunucusu çalışıyor. · The game server is running."),
            "/public/server-status" => Status(),
            "/privacy" => HelpTexts.Page(texts => texts.Privacy),
            "/terms" => HelpTexts.Page(texts => texts.Terms),
            "/faq" => HelpTexts.Page(texts => texts.Questions),
            "/apps" => WebAnswer.Page("Diğer oyunlar · More games", "Bu sunucudaki bütün oyunlarımız Tarvo'nun içinde: yüklenecek başka "
                + "bir şey yok. · On this server all our games are part of Tarvo: there is nothing else to install."),
            "/invite" => server.Get<InviteLinks>().Page,
            "/survey" => server.Get<Survey>().Page(target.Split('?', 2).ElementAtOrDefault(1) ?? ""),
            "/game" => WebAnswer.Page("Tarvo", "Burada mağaza yok: yeni sürüm, bu sürümü aldığın yerden gelir. Oyunu sevdiysen bir "
                + "arkadaşına söyle. · There is no store here: a new version comes from where you got this one. If you like the game, "
                + "tell a friend."),
            _ when path.StartsWith(Rules, StringComparison.Ordinal) => HelpTexts.RulesPage(path[Rules.Length..]),
            _ when path.StartsWith(Assets, StringComparison.Ordinal) => FileAnswer(path[Assets.Length..]),
            _ => WebAnswer.Missing,
        };
    }

    WebAnswer Status() => new(HttpStatusCode.OK, "application/json", JsonSerializer.SerializeToUtf8Bytes(new Dictionary<string, object?>
    {
        ["server-ip"] = "", // where players look for it: behind a router or in a container it doesn't know how they reach it
        ["a"] = server.Options.IsEncrypted,
        ["maintenance"] = server.Operator.MaintenanceStatus,
    }));

    WebAnswer FileAnswer(string name)
    {
        try
        {
            var folder = Path.GetFullPath(server.Options.AssetsFolder) + Path.DirectorySeparatorChar;
            var file = Path.GetFullPath(Path.Combine(folder, name));
            if (!file.StartsWith(folder, StringComparison.Ordinal) || !File.Exists(file)) return WebAnswer.Missing;
            return new(HttpStatusCode.OK, "application/octet-stream", File.ReadAllBytes(file));
        }
        catch (Exception e) when (e is ArgumentException or IOException or UnauthorizedAccessException)
        {
            return WebAnswer.Missing; // no name of a file, or none that may be read
        }
    }

    // Whoever knows a connection's token is its client.
    WebAnswer Key(string form)
    {
        var token = form.StartsWith(KeyForm, StringComparison.Ordinal) ? form[KeyForm.Length..] : "";
        return token != "" && server.Sessions.FirstOrDefault(session => session.Token == token)?.StartEncryption() is { } secret
            ? new WebAnswer(HttpStatusCode.OK, "text/plain", Encoding.ASCII.GetBytes(Convert.ToBase64String(secret)))
            : WebAnswer.Missing;
    }

    sealed class InProcess(Web web) : HttpMessageHandler
    {
        protected override HttpResponseMessage Send(HttpRequestMessage request, CancellationToken cancellation)
        {
            var body = request.Content == null ? "" : new StreamReader(request.Content.ReadAsStream(cancellation)).ReadToEnd();
            var answer = web.Answer(request.Method.Method, request.RequestUri!.PathAndQuery, body);
            return new HttpResponseMessage(answer.Status)
            {
                RequestMessage = request,
                Content = new ByteArrayContent(answer.Content) { Headers = { ContentType = new(answer.Type) } },
            };
        }

        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellation) =>
            Task.FromResult(Send(request, cancellation));
    }
}

sealed record WebAnswer(HttpStatusCode Status, string Type, byte[] Content)
{
    public static WebAnswer Missing => new(HttpStatusCode.NotFound, "text/plain", "Nothing is here"u8.ToArray());

    public static WebAnswer Page(string title, string text) => Html(title, $"<h1>{title}</h1><p>{text}</p>");

    public static WebAnswer Html(string title, string body) => new(HttpStatusCode.OK, "text/html", Encoding.UTF8.GetBytes($$"""
        <!doctype html><html lang="en"><meta charset="utf-8"><title>{{title}}</title>
        <style>body { font: 18px/1.6 sans-serif; max-width: 40em; margin: 4em auto; padding: 0 1em }</style>
        {{body}}</html>
        """));
}
