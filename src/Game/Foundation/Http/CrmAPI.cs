/*
 * Builds and sends GET requests to a web service. A subclass gives the base address and, where
 * needed, shared headers and query parts; GetUri joins them with what the caller gives, and
 * SendGetRequest sends the result. CrmRuntimeAPI takes its address from the configuration.
 */
namespace Tarvo.Game.Foundation.Http;

/// <summary>Where the platform's web service is.</summary>
[ScriptablePath("", "CrmRuntimeConfig")]
public sealed class CrmRuntimeConfig : ScriptableSingletonRuntime<CrmRuntimeConfig>
{
    public Config Config { get; init; } = new();
}

public sealed record Config(string CrmUrl = "", string AppId = "", string Token = "");

/// <summary>A web service whose calls share an address, headers and parts of the query.</summary>
public abstract class BaseOfCrmAPI<T> where T : BaseOfCrmAPI<T>, new()
{
    static readonly EngineLocal<T> state = new(() => new());
    /// <summary>
    /// A third of the 15 seconds that a request gets by default.
    /// </summary>
    static readonly TimeSpan timeOut = TimeSpan.FromSeconds(5);

    public static T Instance => state.Value;

    protected abstract string BaseUrl { get; }
    protected virtual IReadOnlyDictionary<string, string>? Header => null;

    /// <summary>These come before what a caller gives under the same key.</summary>
    protected virtual IReadOnlyDictionary<string, string?>? QueryParam => null;

    public HttpCrossRequest SendGetRequest(
        string function, Action<HttpCrossResponse, HttpCrossRequest> callBack, Dictionary<string, string?>? queryParam = null)
    {
        var request = new HttpCrossRequest(GetUri(function, queryParam), callBack) { TimeOut = timeOut };
        // Headers must be set before Send, which builds the message from them at once.
        if (Header != null) request.SetHeaders(Header);
        request.Send();
        return request;
    }

    public Uri GetUri(string function, Dictionary<string, string?>? queryParam = null)
    {
        // A copy, so that the shared parts aren't written into the caller's dictionary.
        var query = new Dictionary<string, string?>(queryParam ?? []);
        // Written last to win: a caller's id=1 and a shared id=2 give id=2.
        foreach (var (key, value) in QueryParam ?? new Dictionary<string, string?>()) query[key] = value;
        return HttpCrossUtils.CombineURL(BaseUrl, function, query);
    }
}

public sealed class CrmRuntimeAPI : BaseOfCrmAPI<CrmRuntimeAPI>
{
    protected override string BaseUrl => CrmRuntimeConfig.Instance.Config.CrmUrl;
}
