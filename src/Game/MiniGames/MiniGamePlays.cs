using System.Globalization;

namespace Tarvo.Game.MiniGames;

public abstract class BaseOfMiniGamePlayRequest(string cmd, int configIndex) : AbstractSFSZoneRequest(cmd)
{
    public int ConfigIndex => configIndex;
    public override SFSObject Params => new SFSObject().PutInt("configIndex", configIndex);

    /// <summary>Whether the player has watched a video for it.</summary>
    public virtual bool IsForVideo => false;

    /// <summary>A video pays for one play.</summary>
    public override string? Once => IsForVideo ? CMD : null;
}

/// <param name="betIndex">The place of the stake in the configuration.</param>
public abstract class BaseBetableMiniGamePlayRequest(string cmd, int betIndex, int configIndex, BetableMiniGameType type)
    : BaseOfMiniGamePlayRequest(cmd, configIndex)
{
    public int BetIndex => betIndex;
    public BetableMiniGameType Type => type;
    public override SFSObject Params => base.Params.PutInt("betIndex", betIndex).PutInt("t", (int)type);
    public override bool IsForVideo => type == BetableMiniGameType.Rewarded;
}

public abstract class BaseOfMiniGameResponseViewModel(SFSObject o) : ServerResponse
{
    // Whole numbers of every size count: a failure must not pass for a success.
    public readonly MinigameResultcode ResultCode =
        (MinigameResultcode)Convert.ToInt32(o["resultCode"].Boxed, CultureInfo.InvariantCulture);

    /// <summary>Whether the player made this play, and not somebody else in the room.</summary>
    public virtual bool IsItMe => true;
}

public abstract class BaseMiniGameWithRewardedResponseViewModel(SFSObject o) : BaseOfMiniGameResponseViewModel(o)
{
    /// <summary>Chips won.</summary>
    public readonly long Reward = o.Long("r", 0);

    /// <summary>None when the play didn't change it.</summary>
    public readonly RewardedMiniGameData? RewardedMiniGameData = o.Has("rsu") ? new(o.Object("rsu", new())) : null;

    public bool ContainsRewardedSlotData => RewardedMiniGameData != null;
}
