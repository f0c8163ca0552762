namespace Tarvo.Game.Store;

/// <summary>
/// Rewards for one rewarded video after the other. When the time is over the series begins anew, without a word of the server.
/// </summary>
public sealed class VideoSeriesResponse(SFSObject o) : ServerResponse
{
    int index = o.Int("p");

    /// <summary>Whether the server has yet to confirm the last step. With the first one it also tells the time.</summary>
    bool isAhead;

    public readonly CountdownTimer RemainingTime = new(o.Long("rt"));

    /// <summary>What each step gives.</summary>
    public readonly IReadOnlyList<IReadOnlyList<ProductItem>> SeriesSteps = o.Object("s") is { } series ? Steps(series) : [];

    /// <summary>Steps taken, which is also the place of the next one.</summary>
    public int Index
    {
        get => isAhead || RemainingTime.IsBiggerThenZero ? index : 0;
        set => (index, isAhead) = (value, true);
    }

    public bool IsActive => GameManager.OnlineGameSettings?.AdConfigs.RewardedVideoEnable == true && SeriesSteps.Count > 0;

    /// <summary>Every step is taken, and the time isn't over.</summary>
    public bool IsLockedForTimePeriods => Index > 0 && Index >= SeriesSteps.Count;

    /// <summary>Only for a series that is active.</summary>
    public IReadOnlyList<ProductItem> GetNextStepRewards() => SeriesSteps[Math.Min(Index, SeriesSteps.Count - 1)];

    static IReadOnlyList<ProductItem>[] Steps(SFSObject series) =>
        [.. series.NeededArray("r").Select(step => ProductItem.ToList(step.AsArray))];
}

/// <summary>Tells that a rewarded video was seen to its end.</summary>
/// <param name="step">What it was watched for. The series may have begun anew meanwhile.</param>
public sealed class RewardedVideoSeriesRequest(AD_PLACES adPlace, int step)
    : AbstractSFSZoneRequest(ServerZoneCmds.REWARDED_VIDEO_SERIES_REQUEST)
{
    public override SFSObject Params => new SFSObject().PutText("p", adPlace.ToString()).PutInt("s", step);
    public override float SendInterval => 10;

    /// <summary>The player has watched it, connection or not.</summary>
    public override bool IsPersonal => true;
    public override bool MustArrive => true;
}

/// <summary>What a rewarded video pays: a reward of its own, or the next step of a series.</summary>
public enum RewardedVideoRewardType { DIRECT, VIDEO_SERIES }
