using System.Net;

namespace Tarvo.Game.Foundation.Http;

/// <summary>How a request ended: with content, or with an error.</summary>
public sealed record HttpCrossResponse(byte[]? Content, string? Error, bool IsAborted = false)
{
    /// <summary>With which a server has refused; none where nobody answered.</summary>
    public HttpStatusCode? StatusCode { get; init; }

    public bool IsSuccess => string.IsNullOrEmpty(Error);

    /// <summary>The content as text; none for a failure.</summary>
    public string? Text => field ??= Content == null ? null : new StreamReader(new MemoryStream(Content)).ReadToEnd();
}
