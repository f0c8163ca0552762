using System.Text.Json;
using System.Text.Json.Serialization;

namespace Tarvo.Game.Settings.AutoLobby;

/// <summary>What this computer remembers of the pop-ups between runs.</summary>
sealed record AutoLBCache(
    [property: JsonPropertyName("version")] int Version,
    [property: JsonPropertyName("popup")] AutoLBCache.History[] Popup,
    [property: JsonPropertyName("lastSaveTime")] DateTime? LastSaveTime)
{
    const int DATA_VERSION = 1;

    public sealed record History(
        [property: JsonPropertyName("reason")] AUTO_LB Reason,
        [property: JsonPropertyName("lastShownTime")] long LastShownTime,
        [property: JsonPropertyName("interactions")] IReadOnlyList<bool> Interactions);

    /// <summary>None when there is nothing, or nothing that still counts: then it is forgotten.</summary>
    /// <param name="resetPeriod">Seconds after which everything begins anew.</param>
    public static AutoLBCache? Load(int resetPeriod)
    {
        if (PlayerPrefsUtils.GetValue(PlayerPrefKeys.AutoLBUserDataPrefKey, "") is not { Length: > 0 } stored) return null;
        try
        {
            if (JsonSerializer.Deserialize<AutoLBCache>(stored) is { Popup: not null } cache && !cache.IsExpire(resetPeriod)) return cache;
        }
        catch (JsonException e)
        {
            GameEngine.Current.Log.Exception(e);
        }
        PlayerPrefsUtils.DeleteKey(PlayerPrefKeys.AutoLBUserDataPrefKey);
        return null;
    }

    /// <param name="since">When this memory began; none for now.</param>
    /// <returns>When it began.</returns>
    public static DateTime Save(IEnumerable<AutoPopupArgs> rules, DateTime? since)
    {
        var begin = since ?? GameEngine.Current.Time.UtcNow;
        var cache = new AutoLBCache(DATA_VERSION,
            [.. rules.Select(rule => new History(rule.AutoLb, rule.LastShownTime, rule.Interactions))], begin);
        PlayerPrefsUtils.SetValue(PlayerPrefKeys.AutoLBUserDataPrefKey, JsonSerializer.Serialize(cache));
        return begin;
    }

    bool IsExpire(int resetPeriod)
    {
        if (Version != DATA_VERSION) return true;
        if (LastSaveTime is not { } begin) return false;
        var age = (GameEngine.Current.Time.UtcNow - begin).TotalSeconds;
        return age < 0 || age >= resetPeriod; // negative when the computer's clock was put back
    }
}
