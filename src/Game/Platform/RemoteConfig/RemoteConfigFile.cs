using System.Text.Json;

namespace Tarvo.Game.Platform.RemoteConfig;

/// <summary>
/// The local remote-configuration service: fetching reads the file that comes with the game, or the address of the settings,
/// and activating makes that the stored copy. A file that was spoiled by an edit leaves the stored copy in force.
/// </summary>
sealed class RemoteConfigFile : IRemoteConfigService
{
    const string FileName = "RemoteConfig.json", CopyKey = "remote_config", FetchTimeKey = "remote_config_fetched";

    static readonly JsonSerializerOptions withComments =
        new() { ReadCommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };

    Dictionary<string, JsonElement>? fetched;

    public IReadOnlyDictionary<string, JsonElement> AllValues { get; private set; } = new Dictionary<string, JsonElement>();

    public Task ActivateAsync()
    {
        if (fetched != null) PlayerPrefsUtils.SetValue(CopyKey, JsonSerializer.Serialize(fetched));
        AllValues = Parse(PlayerPrefsUtils.GetValue(CopyKey, "{}")) ?? [];
        return Task.CompletedTask;
    }

    public async Task<bool> FetchAsync(TimeSpan cacheExpiration)
    {
        if (RemoteConfigSettings.Instance.Address is not { } address) return Take(GameEngine.Current.Resources.Text(FileName));
        var now = DateUtils.CurrentUTCTimeToMillisecond;
        var age = now - PlayerPrefsUtils.GetValue(FetchTimeKey, 0L);
        if (age >= 0 && age < cacheExpiration.TotalMilliseconds) return true; // negative when the computer's clock was put back
        var done = new TaskCompletionSource<bool>();
        new HttpCrossRequest(address, (response, _) =>
        {
            var isTaken = Take(response.Text);
            if (isTaken) PlayerPrefsUtils.SetValue(FetchTimeKey, now);
            done.SetResult(isTaken);
        }).Send();
        return await done.Task;
    }

    bool Take(string? json) => json != null && (fetched = Parse(json)) != null;

    static Dictionary<string, JsonElement>? Parse(string json)
    {
        try
        {
            // Written out and read again, so that the text of a nested value holds no comments.
            var plain = JsonSerializer.Serialize(JsonSerializer.Deserialize<JsonElement>(json, withComments));
            return JsonSerializer.Deserialize<Dictionary<string, JsonElement>>(plain);
        }
        catch (JsonException e)
        {
            GameEngine.Current.Log.Warning($"The remote configuration can't be read: {e.Message}");
            return null;
        }
    }
}
