namespace Tarvo.Game.Account;

/// <summary>What the player has agreed to.</summary>
public sealed class PermissionsViewModel(SFSObject o)
{
    /// <summary>The makers may write to the player.</summary>
    public readonly bool Email = o.Bool("email", false);
}

/// <summary>The way to the next level. Two of the same amounts are equal.</summary>
/// <param name="CurrentExperience">Gathered since the last level.</param>
public readonly record struct ExperienceModel(long CurrentExperience, long RequiredExperience)
{
    public ExperienceModel(SFSObject o) : this(o.Long("current_experience", 0), o.Long("required_experience", 0)) { }

    /// <summary>How much of the way is done, from 0 to 1.</summary>
    public float FillAmount => RequiredExperience == 0 ? 0 : (float)CurrentExperience / RequiredExperience;
}

/// <summary>Friends whom the player has invited by the linked network.</summary>
public sealed class FacebookInvitationDataViewModel(SFSObject o)
{
    public readonly string[] InvitedFriendList = o.Texts("invitedFriendList", []);

    /// <summary>Invitations that count towards the next reward.</summary>
    public int NotClaimedInvitationCount { get; private set; } = o.Int("notClaimedFriendCount", 0);

    /// <summary>The last reward for invitations since the sign-in.</summary>
    public SetInvitedFriendRewardViewModel? FBInvitationReward { get; private set; }

    public void Update(SetInvitationResponse answer) => NotClaimedInvitationCount = answer.NotClaimedInvitationCount;
    public void Update(SetInvitedFriendRewardViewModel reward) => (NotClaimedInvitationCount, FBInvitationReward) = (reward.NotClaimedInvitationCount, reward);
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

/// <summary>The server couldn't do what the client asked. Players don't see it.</summary>
public sealed class ErrorMessageResponse(SFSObject o) : ServerResponse
{
    public readonly string ErrorMessage = o.Text("error", "unknown");

    /// <summary>"game" for a refused move, "daily_reward" for a refused claim.</summary>
    public readonly string ErrorType = o.Text("et", "unknown");
}
