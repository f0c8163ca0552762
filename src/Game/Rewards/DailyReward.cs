namespace Tarvo.Game.Rewards;

/// <summary>What the player gets for coming back, more from day to day.</summary>
public sealed class DailyRewardViewModel(SFSObject o)
{
    const long DefaultRemainingTime = 86_400_000; // ms

    readonly int loyaltyIndex = o.Int("loyaltyIndex", 0);
    bool isClaimable = o.Bool("isClaimable", false);
    CountdownTimer claimPatience;

    /// <summary>One for each day in a row.</summary>
    public readonly IReadOnlyList<ProductItem> LoyaltyRewards = ProductItem.ToList(o.Array("loyaltyRewards"));

    /// <summary>The place of today's reward; -1 when there are none.</summary>
    public int LoyaltyIndex => Math.Min(loyaltyIndex, LoyaltyRewards.Count - 1);

    // What comes on top: for friends from the linked network and for the player's level.
    public readonly ProductItem FriendReward = new(o.Object("friendReward", new()));
    public readonly int FBBuddyCount = o.Int("fbBuddyCount", 0);
    public readonly ProductItem LevelReward = new(o.Object("levelReward", new()));
    public readonly int Level = o.Int("level", 0);

    /// <summary>How much more there is for a rewarded video.</summary>
    public readonly float RewardedVideoMultiplier = o.Float("rewardedVideoMultiplier", 0);

    public CountdownTimer NextRewardRemainingTimer { get; private set; } = new(o.Long("nextRewardRemainingTime", DefaultRemainingTime));
    public bool IsClaimable => isClaimable || !NextRewardRemainingTimer.IsBiggerThenZero;

    /// <summary>The player has claimed it, and the server may not know yet.</summary>
    public bool IsClaimDue => claimPatience.IsBiggerThenZero;

    /// <summary>Closes the reward at once; the server's word follows.</summary>
    public void ClaimReward()
    {
        isClaimable = false;
        claimPatience = new((long)(1000 * ConnectionManager.LongestSilence));
        NextRewardRemainingTimer = new(DefaultRemainingTime);
    }
}

public sealed class ClaimDailyRewardRequest(bool isRewardedVideoWatched) : AbstractSFSZoneRequest(ServerZoneCmds.CLAIM_DAILY_REWARD)
{
    public override SFSObject Params => new SFSObject().PutBool("isRewardedVideoWatched", isRewardedVideoWatched);

    /// <summary>A watched video counts, connection or not.</summary>
    public override bool IsPersonal => isRewardedVideoWatched;

    /// <summary>The player has seen the bonus go into the balance.</summary>
    public override bool MustArrive => true;
}
