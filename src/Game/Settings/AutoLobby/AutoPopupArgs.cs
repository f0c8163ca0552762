using System.Text.Json.Serialization;

namespace Tarvo.Game.Settings.AutoLobby;

/// <summary>When and how often something opens by itself, and how the player took it the last times.</summary>
public sealed class AutoPopupArgs
{
    /// <summary>For the rules of the remote configuration, which are JSON.</summary>
    public AutoPopupArgs() { }

    public AutoPopupArgs(SFSObject o)
    {
        AutoLb = (AUTO_LB)o.Int("reason", 0);
        MaxShowCountOnSession = o.Int("sessionShowCount", 0);
        MaxShowCountOnSameTime = o.Int("sameTimeShowCount", 0);
        GroupId = o.Text("gi", "");
        GamesFirst = o.Int("gf", 0);
        InteractionTrackLimit = o.Int("tl", 0);
        FrequencyGapInfos = o.ObjectsIfAny("gcr", gap => new FrequencyGapInfo(gap.Float("cr", 1), gap.Long("g", 60_000)));
        if (FrequencyGapInfos.Length == 0) FrequencyGapInfos = [new(1, 60_000)];
    }

    [JsonPropertyName("reason")] public AUTO_LB AutoLb { get; init; }
    [JsonPropertyName("sessionShowCount")] public int MaxShowCountOnSession { get; init; }

    /// <summary>How many of its group may open while the player stays in the lobby.</summary>
    [JsonPropertyName("sameTimeShowCount")] public int MaxShowCountOnSameTime { get; init; }

    /// <summary>Rules of a group count together.</summary>
    [JsonPropertyName("groupId")] public string? GroupId { get; init; }

    /// <summary>How many games the player must have finished, so that a newcomer is left in peace.</summary>
    [JsonPropertyName("gamesFirst")] public int GamesFirst { get; init; }

    /// <summary>How many answers of the player are remembered.</summary>
    [JsonPropertyName("trackLength")] public int InteractionTrackLimit { get; init; }

    /// <summary>How long to wait: the first entry that the player's interest doesn't exceed counts. Without one there is no wait.</summary>
    [JsonPropertyName("gapByConversionRate")] public FrequencyGapInfo[]? FrequencyGapInfos { get; init; }

    /// <summary>Milliseconds since 1970-01-01 UTC.</summary>
    [JsonInclude, JsonPropertyName("lastShownTime")] public long LastShownTime { get; private set; }

    /// <summary>Whether the player engaged with it, the oldest time first.</summary>
    [JsonInclude, JsonPropertyName("interactions")]
    public IReadOnlyList<bool> Interactions { get; private set => field = value ?? []; } = [];

    public bool IsVisible => MaxShowCountOnSameTime >= 1 && MaxShowCountOnSession > 0;

    /// <summary>The player's interest, from 0 to 1.</summary>
    public float GetConversionRate() => Interactions.Count == 0 ? 1 : (float)Interactions.Count(engaged => engaged) / Interactions.Count;

    /// <summary>Milliseconds since the wait was over; negative while it lasts.</summary>
    public double GetTimeLeftForGap()
    {
        var rate = GetConversionRate();
        return FrequencyGapInfos?.FirstOrDefault(gap => gap.ConversionRate >= rate) is { } gap
            ? DateUtils.CurrentUTCTimeToMillisecond - gap.GapMS - LastShownTime
            : 0;
    }

    public void Showed() => LastShownTime = DateUtils.CurrentUTCTimeToMillisecond;

    public void Interact(bool isUserEngaged) => Interactions = [.. Interactions.Append(isUserEngaged).TakeLast(InteractionTrackLimit)];

    /// <summary>Takes over what an earlier run remembered.</summary>
    internal void OverrideData(AutoLBCache.History history) =>
        (LastShownTime, Interactions) = (history.LastShownTime, history.Interactions);
}

/// <param name="ConversionRate">Up to this interest the player waits so long.</param>
public sealed record FrequencyGapInfo(
    [property: JsonPropertyName("conversionRate")] float ConversionRate,
    [property: JsonPropertyName("gapMS")] long GapMS);
