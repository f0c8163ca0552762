using Tarvo.Game.Products;

namespace Tarvo.Game.Rewards;

/// <summary>What the player gets for coming back, more from day to day.</summary>
public sealed class DailyRewardViewModel
{
    const long OneDay = 86_400_000;

    readonly int loyaltyIndex;
    bool isClaimable;

    public DailyRewardViewModel(SFSObject o)
    {
        FriendReward = new(o.Object("friendReward", new()));
        LevelReward = new(o.Object("levelReward", new()));
        loyaltyIndex = o.Int("loyaltyIndex", 0);
        FBBuddyCount = o.Int("fbBuddyCount", 0);
        RewardedVideoMultiplier = o.Float("rewardedVideoMultiplier", 0);
        NextRewardRemainingTimer = new(o.Long("nextRewardRemainingTime", OneDay));
        Level = o.Int("level", 0);
        isClaimable = o.Bool("isClaimable", false);
        LoyaltyRewards = o.ObjectsIfAny("loyaltyRewards", reward => new ProductItem(reward));
    }

    /// <summary>One for each day in a row.</summary>
    public IReadOnlyList<ProductItem> LoyaltyRewards { get; }

    /// <summary>The place of today's reward; -1 when there are none.</summary>
    public int LoyaltyIndex => Math.Min(loyaltyIndex, LoyaltyRewards.Count - 1);

    // What comes on top: for friends from the linked network and for the player's level.
    public ProductItem FriendReward { get; }
    public int FBBuddyCount { get; }
    public ProductItem LevelReward { get; }
    public int Level { get; }

    /// <summary>How much more there is for a rewarded video.</summary>
    public float RewardedVideoMultiplier { get; }

    public CountdownTimer NextRewardRemainingTimer { get; private set; }
    public bool IsClaimable => isClaimable || !NextRewardRemainingTimer.IsBiggerThenZero;

    /// <summary>Closes the reward at once; the server's word follows.</summary>
    public void ClaimReward()
    {
        isClaimable = false;
        NextRewardRemainingTimer = new(OneDay);
    }
}

public sealed class ClaimDailyRewardRequest(bool isRewardedVideoWatched) : AbstractSFSZoneRequest(ServerZoneCmds.CLAIM_DAILY_REWARD)
{
    public override SFSObject Params => new SFSObject().PutBool("isRewardedVideoWatched", isRewardedVideoWatched);
}
