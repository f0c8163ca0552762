using System.Collections.Concurrent;
using System.Text.Json;
using Tarvo.Game.Platform.RemoteConfig;

namespace Tarvo.Game.Platform;

[ScriptablePath("", "RemoteConfigSettings")]
public sealed class RemoteConfigSettings : ScriptableSingletonRuntime<RemoteConfigSettings>
{
    /// <summary>What holds until the service has answered; a key that is missing has the default of whoever asks.</summary>
    public Dictionary<string, JsonElement> DefaultConfig { get; init; } = [];

    /// <summary>Where the values are fetched from. Without an address they come from "assets/RemoteConfig.json".</summary>
    public Uri? Address { get; init; }

    /// <summary>Milliseconds for which values from the address are not fetched again.</summary>
    public int CacheExpiration { get; init; } = 86_400_000;
}

/// <summary>
/// Switches that can be turned without a new build, by the names of <see cref="RemoteConfigKeys"/>. The first answer for a key
/// is kept until a fetch succeeds, even if it was the caller's default: read each key with one type and one default.
/// </summary>
public static class RemoteConfigManager
{
    sealed class State
    {
        public readonly ConcurrentDictionary<string, object?> CachedConfig = [];
        public readonly RemoteConfigFirebase Strategy;

        public Action? Changed;

        public State() => Strategy = new(onConfigChanged: () =>
        {
            CachedConfig.Clear();
            EventUtils.FireEventInTryCatch(Changed);
        });
    }

    static readonly EngineLocal<State> state = new(() => new());

    /// <summary>The values of a fetch are in force.</summary>
    public static event Action? OnConfigChanged
    {
        add => state.Value.Changed += value;
        remove => state.Value.Changed -= value;
    }

    /// <summary>Ends when the values of the last run are in force, with false if that failed.</summary>
    public static Task<bool> Activated => state.Value.Strategy.Activated;

    /// <summary>Ends when the fetching has ended, with or without success.</summary>
    public static Task IsSynced => state.Value.Strategy.IsSynced;

    /// <summary>Starts the fetching, once.</summary>
    public static void Init() => state.Value.Strategy.Start();

    /// <summary>A value that can't be converted to the type is logged, and counts as missing: no screen may fail for it.</summary>
    public static T GetConfig<T>(string configKey, T defaultVal) =>
        (T)state.Value.CachedConfig.GetOrAdd(configKey, key => Read(key, defaultVal))!;

    public static async Task<T> GetConfigAsync<T>(string configKey, bool waitUntilSynced, T defaultVal)
    {
        if (waitUntilSynced) await IsSynced;
        return GetConfig(configKey, defaultVal);
    }

    static T Read<T>(string key, T defaultVal)
    {
        try
        {
            return state.Value.Strategy.GetConfigValue(key, defaultVal);
        }
        catch (Exception e) when (e is FormatException or OverflowException or InvalidCastException or JsonException)
        {
            GameEngine.Current.Log.Error($"\"{key}\" of the remote configuration can't be read: {e.Message}");
            return defaultVal;
        }
    }
}
