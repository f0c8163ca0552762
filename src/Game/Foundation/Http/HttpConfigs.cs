namespace Tarvo.Game.Foundation.Http;

[ScriptablePath("Resources", "HttpConfigs")]
public sealed class HttpConfigs : ScriptableSingletonRuntime<HttpConfigs>
{
    /// <summary>Any of them that answers proves that there is internet.</summary>
    public Uri[] CheckInternetURLs { get; init; } = [];

    /// <summary>Stands in for addresses that can't be read.</summary>
    public Uri DefaultWebAddress { get; init; } = new("http://127.0.0.1/");
}
