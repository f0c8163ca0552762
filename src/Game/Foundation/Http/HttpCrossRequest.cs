namespace Tarvo.Game.Foundation.Http;

/// <summary>
/// One call over HTTP. It is answered exactly once: with the response, the failure, the end of its time, or that it was aborted.
/// </summary>
public sealed class HttpCrossRequest(Uri uri, string requestType, HttpContent? uploadData,
    Action<HttpCrossResponse, HttpCrossRequest>? callback)
{
    public const string DEFAULT_REQUEST_TYPE = "GET";
    public static readonly TimeSpan DEFAULT_TIME_OUT = TimeSpan.FromSeconds(15);

    readonly Dictionary<string, string> requestHeaders = [];

    public HttpCrossRequest(Uri uri, Action<HttpCrossResponse, HttpCrossRequest>? callback)
        : this(uri, DEFAULT_REQUEST_TYPE, null, callback) { }

    public Uri Uri => uri;

    /// <summary>"GET", "POST" or "HEAD".</summary>
    public string RequestType => requestType;
    public Action<HttpCrossResponse, HttpCrossRequest>? Callback { get; set; } = callback;
    public TimeSpan TimeOut { get; set; } = DEFAULT_TIME_OUT;

    /// <summary>Whether the answer may come from an earlier run, and is kept for later ones.</summary>
    public bool IsKept { get; init; }

    /// <summary>None until the request has ended.</summary>
    public HttpCrossResponse? Response { get; private set; }

    /// <summary>For routines: <c>yield return Wait.Until(() => !request.KeepWaiting)</c>.</summary>
    public bool KeepWaiting { get; private set; }

    public void SetHeader(string key, string value) => requestHeaders.Add(key, value);

    public void SetHeaders(IEnumerable<KeyValuePair<string, string>> headers)
    {
        foreach (var (key, value) in headers) SetHeader(key, value);
    }

    public void Send() => HttpCrossManager.Instance.Send(this);
    public void Abort() => HttpCrossManager.Instance.Abort(this);

    /// <summary>Whether one answer serves both. What is posted may differ, so a POST is never the same.</summary>
    internal bool IsSame(HttpCrossRequest other) =>
        requestType != "POST" && requestType == other.RequestType && uri.AbsoluteUri == other.Uri.AbsoluteUri;

    internal HttpRequestMessage ToMessage()
    {
        if (requestType is not ("GET" or "POST" or "HEAD")) throw new NotSupportedException($"Request type not supported : {requestType}");
        var message = new HttpRequestMessage(HttpMethod.Parse(requestType), uri) { Content = uploadData };
        foreach (var (key, value) in requestHeaders) message.Headers.TryAddWithoutValidation(key, value);
        return message;
    }

    internal void Begin()
    {
        Response = null;
        KeepWaiting = true;
    }

    internal void End(HttpCrossResponse response)
    {
        if (!KeepWaiting) return;
        KeepWaiting = false;
        Response = response;
        EventUtils.FireEventInTryCatch(() => Callback?.Invoke(response, this));
    }
}
