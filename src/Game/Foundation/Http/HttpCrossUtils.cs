using System.Text.RegularExpressions;

namespace Tarvo.Game.Foundation.Http;

public static partial class HttpCrossUtils
{
    /// <summary>The address with its query. One that can't be read is logged and becomes the default address.</summary>
    public static Uri CombineURL(string baseUrl, IEnumerable<KeyValuePair<string, string?>>? parameters = null)
    {
        if (string.IsNullOrEmpty(baseUrl)) throw new ArgumentException("baseUrl can not be null or Empty");
        var query = string.Join('&', (parameters ?? []).Select(parameter => $"{parameter.Key}={parameter.Value}"));
        var address = query == "" ? baseUrl : baseUrl + (baseUrl.Contains('?') ? '&' : '?') + query;
        if (Uri.TryCreate(address, UriKind.Absolute, out var uri)) return uri;
        GameEngine.Current.Log.Error($"Tried uri = {address}");
        return HttpConfigs.Instance.DefaultWebAddress;
    }

    public static Uri CombineURL(string baseUrl, string function, IEnumerable<KeyValuePair<string, string?>>? parameters = null)
    {
        if (string.IsNullOrEmpty(function)) throw new ArgumentException("function can not be null or Empty");
        if (string.IsNullOrEmpty(baseUrl)) throw new ArgumentException("baseUrl can not be null or Empty");
        return CombineURL(WithSlash(baseUrl) + function, parameters);
    }

    /// <summary>The values as parts of the path.</summary>
    public static Uri CombineURLIndexed(string baseUrl, IEnumerable<KeyValuePair<string, string?>> parameters)
    {
        if (string.IsNullOrEmpty(baseUrl)) throw new ArgumentException("baseUrl can not be null or Empty");
        return new(WithSlash(baseUrl) + string.Join('/', parameters.Select(parameter => parameter.Value)).TrimEnd('/'));
    }

    /// <summary>What stands in the query of an address, as it stands there. Of a key that comes twice the first counts.</summary>
    public static Dictionary<string, string> ParseQueryString(Uri uri)
    {
        var parameters = new Dictionary<string, string>();
        foreach (Match match in Parameter().Matches(uri.PathAndQuery)) parameters.TryAdd(match.Groups[1].Value, match.Groups[2].Value);
        return parameters;
    }

    static string WithSlash(string url) => url.EndsWith('/') ? url : url + "/";

    [GeneratedRegex(@"[?&](\w[\w.]*)=([^?&]+)")] private static partial Regex Parameter();
}
