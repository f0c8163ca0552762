namespace Tarvo.Game.MiniGames;

/// <summary>The present rules and stakes of a mini-game. A play names their index, so that nobody plays for outdated stakes.</summary>
public abstract class BaseOfMiniGameConfigViewModel(SFSObject o) : ServerResponse
{
    public readonly int ConfigIndex = o.Int("configIndex", 0);
    public readonly bool IsActive = o.Bool("isActive", false);
}

public abstract class BaseOfMiniGameBetableConfigViewModel(SFSObject o) : BaseOfMiniGameConfigViewModel(o)
{
    /// <summary>The part of the player's chips that is offered as a stake.</summary>
    public readonly float BetPercentage = o.Float("betPercentage", 0.2f);

    /// <summary>The stakes; a play names one by its place.</summary>
    public readonly long[] BetAmounts = o.Longs("betAmounts", []);
}

public abstract class BaseMiniGameWithRewardedConfigViewModel(SFSObject o) : BaseOfMiniGameBetableConfigViewModel(o)
{
    public RewardedMiniGameData RewardedMiniGameData { get; private set; } = new(o.Object("rs", new()));

    public bool IsRewardedActive => RewardedMiniGameData.RenewIntervalMs > 0 && AdMedian.IsSupported;

    /// <summary>Takes over how many plays are left, if the play has changed it.</summary>
    public void Follow(BaseMiniGameWithRewardedResponseViewModel play) =>
        RewardedMiniGameData = play.RewardedMiniGameData ?? RewardedMiniGameData;
}

/// <summary>Plays that are paid with a rewarded video: so many in each cycle.</summary>
public sealed class RewardedMiniGameData(SFSObject o)
{
    public readonly int PlayCount = o.Int("sc", 0);
    public int RemainingPlayCount { get; set; } = o.Int("rsc", 0);

    /// <summary>By the server's clock.</summary>
    public readonly long CurrentCycleFinishDateMs = o.Long("fd", 0);

    /// <summary>0 where there are no such plays.</summary>
    public readonly long RenewIntervalMs = o.Long("ti", 0);
}

public record ChanceItem(float WinProbability, float Multiplier)
{
    public ChanceItem(SFSObject o) : this(o.Float("wp", 0), o.Float("m", 0)) { }
}
