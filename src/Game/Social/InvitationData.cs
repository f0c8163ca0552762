using Tarvo.Game.Social.Invitations;

namespace Tarvo.Game.Social;

public sealed class InvitationSettingsViewModel(SFSObject o)
{
    public readonly int FriendReward = o.Int("friendReward", 1000);
    public readonly PRODUCT_TYPES FriendRewardType = (PRODUCT_TYPES)o.Int("friendRewardType", (int)PRODUCT_TYPES.CHIP);
    public readonly int FriendCountForReward = o.Int("friendCountForReward", 50);
}

/// <summary>Friends whom the player has invited by the linked network.</summary>
public sealed class FacebookInvitationDataViewModel(SFSObject o)
{
    DateTime day = Today;

    /// <summary>By their names. Each can be invited once a day.</summary>
    public HashSet<string> InvitedFriendList
    {
        get
        {
            if (day != Today) (day, field) = (Today, []);
            return field;
        }
    } = [.. o.Texts("invitedFriendList", [])];

    /// <summary>Invitations that count towards the next reward.</summary>
    public int NotClaimedInvitationCount { get; private set; } = o.Int("notClaimedFriendCount", 0);

    /// <summary>The last reward for invitations since the sign-in.</summary>
    public SetInvitedFriendRewardViewModel? FBInvitationReward { get; private set; }

    /// <summary>The reward that the player hasn't been told of yet, once.</summary>
    public SetInvitedFriendRewardViewModel? TakeReward()
    {
        var reward = FBInvitationReward;
        FBInvitationReward = null;
        return reward;
    }

    static DateTime Today => GameManager.UtcNow.ToLocalTime().Date;

    public void Update(SetInvitationRequest sent) => InvitedFriendList.UnionWith(sent.Names);
    public void Update(SetInvitationResponse answer) => NotClaimedInvitationCount = answer.NotClaimedInvitationCount;
    public void Update(SetInvitedFriendRewardViewModel reward) =>
        (NotClaimedInvitationCount, FBInvitationReward) = (reward.NotClaimedInvitationCount, reward);
}

public sealed class SetInvitationResponse(SFSObject o) : ServerResponse
{
    public readonly int NotClaimedInvitationCount = o.Int("notClaimedInvitationCount", 0);
}

/// <summary>So many friends were invited that there are rewards.</summary>
public sealed class SetInvitedFriendRewardViewModel(SFSObject o) : ServerResponse
{
    public readonly int RewardCount = o.Int("rewardCount", 1);
    public readonly int OneRewardAmount = o.Int("oneRewardAmount", 100);
    public readonly int FriendCountForReward = o.Int("friendCountForReward", 50);
    public readonly int NotClaimedInvitationCount = o.Int("notClaimedInvitationCount", 50);

    public int TotalReward => RewardCount * OneRewardAmount;
    public int RewardedFriendCount => RewardCount * FriendCountForReward;
}
