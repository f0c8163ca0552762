using System.Text.Json;

namespace Tarvo.Game.Platform;

/// <summary>Switches that the makers can turn without a new build, by the names of <see cref="RemoteConfigKeys"/>.</summary>
[ScriptablePath("", "RemoteConfigSettings")]
public sealed class RemoteConfigSettings : ScriptableSingletonRuntime<RemoteConfigSettings>
{
    /// <summary>What holds in this build; a key that is missing has the default of whoever asks.</summary>
    public Dictionary<string, JsonElement> DefaultConfig { get; init; } = [];
}

public static class RemoteConfigManager
{
    public static T GetConfig<T>(string configKey, T defaultVal) =>
        RemoteConfigSettings.Instance.DefaultConfig.TryGetValue(configKey, out var value) ? value.Deserialize<T>() ?? defaultVal : defaultVal;
}
