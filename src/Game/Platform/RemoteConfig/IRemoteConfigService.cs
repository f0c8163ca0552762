using System.Text.Json;

namespace Tarvo.Game.Platform.RemoteConfig;

public interface IRemoteConfigService
{
    /// <summary>What was activated last, in this run or an earlier one.</summary>
    IReadOnlyDictionary<string, JsonElement> AllValues { get; }

    /// <summary>Puts the values of the last fetch in force.</summary>
    Task ActivateAsync();

    /// <summary>Ends with whether it worked. Values younger than the expiry needn't be fetched again.</summary>
    Task<bool> FetchAsync(TimeSpan cacheExpiration);
}
