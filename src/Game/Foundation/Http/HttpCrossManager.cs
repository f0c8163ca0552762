using System.Net;
using System.Net.NetworkInformation;

namespace Tarvo.Game.Foundation.Http;

/// <summary>Runs the requests of the game. Requests for the same thing at the same time share one transfer.</summary>
public sealed class HttpCrossManager : SingletonMonobehaviour<HttpCrossManager>
{
    const double ProbeSeconds = 7;

    static readonly TimeSpan connectionLifetime = TimeSpan.FromMinutes(5);
    static readonly HttpClient web = Client(Direct(followsRedirects: true)), webWithoutRedirects = Client(Direct(followsRedirects: false));

    readonly List<Transfer> inprogressRequests = [];
    HttpClient client = web, prober = webWithoutRedirects;

    sealed class Transfer(HttpCrossRequest first)
    {
        public readonly List<HttpCrossRequest> Waiting = [first];
        public readonly CancellationTokenSource Stop = new();
        public Routine? Routine;
    }

    /// <summary>Leads all requests elsewhere: to a server of the same process, for one.</summary>
    public HttpMessageHandler Transport { set => client = prober = Client(value); }

    /// <summary>Holds the answers to requests that are <see cref="HttpCrossRequest.IsKept"/>; none to keep none.</summary>
    public DownloadCache? Downloads { private get; set; }

    public void Send(HttpCrossRequest request)
    {
        var message = request.ToMessage();
        request.Begin();
        if (inprogressRequests.Find(running => running.Waiting[0].IsSame(request)) is { } same)
        {
            same.Waiting.Add(request);
            return;
        }
        var transfer = new Transfer(request);
        inprogressRequests.Add(transfer);
        transfer.Routine = StartRoutine(Run(transfer, message, request.TimeOut));
    }

    /// <summary>Gives up one request. Others that wait for the same answer still get it.</summary>
    public void Abort(HttpCrossRequest request)
    {
        // None while its answer is being handed out.
        var transfer = inprogressRequests.Find(running => running.Waiting.Remove(request));
        if (transfer is { Waiting.Count: 0 })
        {
            inprogressRequests.Remove(transfer);
            transfer.Stop.Cancel();
            StopRoutine(transfer.Routine);
        }
        request.End(new(null, "Aborted", IsAborted: true));
    }

    IEnumerator<Wait> Run(Transfer transfer, HttpRequestMessage message, TimeSpan timeOut)
    {
        var fetching = Fetch(message, transfer.Waiting[0].IsKept ? Downloads : null, transfer.Stop.Token);
        var deadline = Engine.Time.Real + timeOut.TotalSeconds;
        // Even an answer that is there at once comes in a later frame: the caller has kept its request by then.
        do yield return Wait.Frame;
        while (!fetching.IsCompleted && Engine.Time.Real < deadline);

        transfer.Stop.Cancel();
        inprogressRequests.Remove(transfer);
        var failure = fetching.IsCompleted ? fetching.Exception?.GetBaseException() : null;
        var response = fetching.IsCompletedSuccessfully ? new HttpCrossResponse(fetching.Result, null)
            : new(null, fetching.IsCompleted ? failure?.Message ?? "Aborted" : "Timeout")
            {
                StatusCode = (failure as HttpRequestException)?.StatusCode,
            };
        foreach (var waiting in transfer.Waiting) waiting.End(response);
    }

    internal Task<HttpResponseMessage> Ask(HttpRequestMessage message, CancellationToken stop) => client.SendAsync(message, stop);

    async Task<byte[]> Fetch(HttpRequestMessage message, DownloadCache? cache, CancellationToken stop)
    {
        var address = message.RequestUri!; // a redirect changes that of the message
        if (cache != null && await cache.Find(address).ConfigureAwait(false) is { } kept) return kept;
        using var answer = await Ask(message, stop).ConfigureAwait(false);
        var content = await answer.EnsureSuccessStatusCode().Content.ReadAsByteArrayAsync(stop).ConfigureAwait(false);
        cache?.Keep(address, answer.Headers.CacheControl, content);
        return content;
    }

    /// <summary>Tells whether there is internet: true with the first address that answers, false when none does.</summary>
    public static void CheckInternetAsync(Action<bool> callback) => Instance.CheckInternetConnectionAsync(callback);

    public void CheckInternetConnectionAsync(Action<bool> callback) => StartRoutine(Probe(callback));

    IEnumerator<Wait> Probe(Action<bool> callback)
    {
        var addresses = HttpConfigs.Instance.CheckInternetURLs;
        // Another transport and the loopback work without a network, so for them it doesn't matter whether the system has one.
        var isPossible = client != web || addresses.All(address => address.IsLoopback) || NetworkInterface.GetIsNetworkAvailable();
        if (!isPossible || addresses.Length == 0)
        {
            callback(isPossible);
            yield break;
        }
        using var stop = new CancellationTokenSource();
        var probes = Array.ConvertAll(addresses, address => IsThere(address, stop.Token));
        var deadline = Engine.Time.Real + ProbeSeconds;
        do yield return Wait.RealSeconds(0.1);
        while (!HasAnswer() && !probes.All(probe => probe.IsCompleted) && Engine.Time.Real < deadline);
        stop.Cancel();
        callback(HasAnswer());

        bool HasAnswer() => probes.Any(probe => probe is { IsCompletedSuccessfully: true, Result: true });
    }

    /// <summary>
    /// A redirect within the site is an answer too; one to another site is the page of a network that wants a sign-in first.
    /// </summary>
    async Task<bool> IsThere(Uri address, CancellationToken stop)
    {
        using var answer = await prober.SendAsync(new(HttpMethod.Head, address), stop).ConfigureAwait(false);
        if (answer.IsSuccessStatusCode) return true;
        return answer.StatusCode is >= HttpStatusCode.MovedPermanently and <= HttpStatusCode.TemporaryRedirect
            && answer.Headers.Location is { } location && IsSameUrl(address.Host, new Uri(address, location).Host, 3);
    }

    /// <summary>Compares hosts by their first parts; a "www" doesn't count.</summary>
    public static bool IsSameUrl(string? url1, string? url2, int deepCount)
    {
        if (string.IsNullOrEmpty(url1) || string.IsNullOrEmpty(url2)) return false;
        return Parts(url1).Zip(Parts(url2)).Take(deepCount).All(pair => pair.First == pair.Second);

        static IEnumerable<string> Parts(string url) => url.Split('.').Where(part => part != "www").Distinct();
    }

    /// <summary>
    /// Takes no proxy, as the connection to the game server takes none. Windows and macOS may send even what is for this computer
    /// to one, and look for some seconds whether there is one.
    /// </summary>
    static SocketsHttpHandler Direct(bool followsRedirects) =>
        new() { UseProxy = false, AllowAutoRedirect = followsRedirects, PooledConnectionLifetime = connectionLifetime };

    // The engine's clock decides when time is over.
    static HttpClient Client(HttpMessageHandler handler) =>
        new(handler, disposeHandler: false) { Timeout = Timeout.InfiniteTimeSpan, MaxResponseContentBufferSize = 64 << 20 };
}
