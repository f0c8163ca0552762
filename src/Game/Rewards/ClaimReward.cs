namespace Tarvo.Game.Rewards;

/// <param name="isRewarded">The player has seen a rewarded video, for which a reached level gives more.</param>
public sealed class ClaimRewardRequest(int[] rewardIds, bool isRewarded = false) : AbstractSFSZoneRequest(ServerZoneCmds.CLAIM_REWARD)
{
    public override SFSObject Params => new SFSObject().PutInts("rewardIds", rewardIds).PutBool("isRewarded", isRewarded);

    /// <summary>A watched video counts, connection or not.</summary>
    public override bool IsPersonal => isRewarded;

    /// <summary>The player has seen the reward go into the balances.</summary>
    public override bool MustArrive => true;
    public override bool IsHarmlessTwice => true;
}

/// <summary>What the server has paid.</summary>
public sealed class ClaimRewardResultResponse(SFSObject o) : ServerResponse
{
    public readonly int[] RewardIds = o.NeededInts("rewardIds");
}
