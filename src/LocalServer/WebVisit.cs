/*
 * Answers one HTTP request over a transport that never blocks. The owner calls Step again and
 * again; each call gathers what has arrived, tries to answer once the head and the announced body
 * are complete, and tells whether the visit goes on. When Step returns false it has already
 * disposed the transport.
 */
using System.Text;

namespace Tarvo.LocalServer;

/// <summary>One HTTP connection: one request, one answer, the end.</summary>
sealed class WebVisit(Web web, ITransport transport, double start) : IDisposable
{
    const int LargestRequest = 16 * 1024;
    const double MostSeconds = 30;

    readonly List<byte> request = [];
    bool isAnswered;

    /// <summary>False when the visit is over.</summary>
    public bool Step(double now)
    {
        Span<byte> piece = stackalloc byte[4096];
        while (transport.Receive(piece) is > 0 and var count)
        {
            // Bytes that come after the answer or above the limit are read but dropped. A piece is
            // added whole, so the buffer may end up to 4095 bytes above 16384.
            if (!isAnswered && request.Count < LargestRequest) request.AddRange(piece[..count]);
        }
        if (!isAnswered) TryAnswer();
        // An answered visit waits for Waiting to reach 0, so that the answer can leave before
        // Dispose. The times now and start must come from the same clock, in seconds.
        var isOver = transport.State == TransportState.Closed
            || isAnswered && transport.Waiting == 0
            || request.Count >= LargestRequest
            || now > start + MostSeconds;
        if (isOver) Dispose();
        return !isOver;
    }

    public void Dispose() => transport.Dispose();

    void TryAnswer()
    {
        // Latin1 makes one letter of each byte, so body.Length can be compared with a length in
        // bytes.
        var text = Encoding.Latin1.GetString([.. request]);
        var headEnd = text.IndexOf("\r\n\r\n", StringComparison.Ordinal);
        if (headEnd < 0) return;

        var lines = text[..headEnd].Split("\r\n");
        var body = text[(headEnd + 4)..];
        if (body.Length < BodyLength(lines)) return;

        var words = lines[0].Split(' ');
        var answer = words.Length == 3 ? web.Answer(words[0], words[1], body) : WebAnswer.Missing;
        transport.Send(Encoding.ASCII.GetBytes(
            $"HTTP/1.1 {(int)answer.Status} {answer.Status}\r\n" +
            $"Content-Type: {answer.Type}\r\nContent-Length: {answer.Content.Length}\r\nConnection: close\r\n\r\n"));
        // HEAD gets the same header, Content-Length included, but no content.
        if (words[0] != "HEAD") transport.Send(answer.Content);
        isAnswered = true;
    }

    static int BodyLength(string[] lines)
    {
        const string header = "Content-Length:";
        var line = lines.FirstOrDefault(line => line.StartsWith(header, StringComparison.OrdinalIgnoreCase));
        // A missing or unreadable length counts as 0: the request is then complete when its head
        // is.
        return line != null && int.TryParse(line[header.Length..], out var length) ? length : 0;
    }
}
