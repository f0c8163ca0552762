using Tarvo.Game.Products;

namespace Tarvo.Game.Settings;

/// <summary>The badge on the lobby's promotion.</summary>
public sealed class PromotionSettingsViewModel(SFSObject o)
{
    public readonly PromotionMainMenuTag MainMenuTag = (PromotionMainMenuTag)o.Int("mainMenuTag", 0);

    /// <summary>The number on the badge of a discount, and on that of "so many times the chips".</summary>
    public readonly int Discount = o.Int("discount", 0);
    public readonly int MultipleCount = o.Int("multipleCount", 0);
}

public sealed class ChallengeSettingsViewModel(SFSObject o)
{
    // Seconds.
    public readonly float PublicChallengeLifeTime = Seconds(o, "publicChallengeLifeTime", 20_000);
    public readonly float PrivateChallengeLifeTime = Seconds(o, "privateChallengeLifeTime", 20_000);
    public readonly float PublicChallengeOnScreenTime = Seconds(o, "publicChallengeOnScreenTime", 5000);
    public readonly float PrivateChallengeOnScreenTime = Seconds(o, "privateChallengeOnScreenTime", 5000);

    /// <summary>How many challenges the player gets to see.</summary>
    public readonly int PublicChallengeLimit = o.Int("publicChallengeLimit", 5);
    public readonly int PrivateChallengeLimit = o.Int("privateChallengeLimit", 5);

    /// <summary>How many players the player may challenge.</summary>
    public readonly int MaxSendCount = o.Int("maxSendCount", 25);

    // Milliseconds.
    public readonly int SuperChallangePeriod = o.Int("superChallengePeriod", 15_000);
    public readonly int BuddyChallangePeriod = o.Int("buddyChallengePeriod", 15_000);

    public readonly int SuperChallengeUserCount = o.Int("superChallengeUserCount", 0);

    static float Seconds(SFSObject o, string key, int orElse) => DateUtils.MiliSecondsToSeconds(o.Int(key, orElse));
}

public sealed class InvitationSettingsViewModel(SFSObject o)
{
    public readonly int FriendReward = o.Int("friendReward", 1000);
    public readonly PRODUCT_TYPES FriendRewardType = (PRODUCT_TYPES)o.Int("friendRewardType", (int)PRODUCT_TYPES.CHIP);
    public readonly int FriendCountForReward = o.Int("friendCountForReward", 50);
}

/// <summary>Codes by which players bring their friends.</summary>
public sealed class InviteCodeConfigViewModel(SFSObject o)
{
    public readonly bool IsActive = o.Bool("isActive", false);

    /// <summary>For the friend who enters the code, and for the player whose code it is.</summary>
    public readonly ProductItem RedeemReward = new(o.Object("redeemReward", new()));
    public readonly ProductItem InviteReward = new(o.Object("inviteReward", new()));

    /// <summary>Games that the friend must have finished.</summary>
    public readonly int CompleteGameCount = o.Int("completeGameCount", 0);
    public readonly int MaxRewardCountInADay = o.Int("maxRewardCountInADay", 0);
    public readonly int DeviceRedeemExpireDay = o.Int("deviceRedeemExpireDay", 0);
    public readonly string Prefix = o.Text("prefix", "REF");
    public readonly bool TimeRestrictionActive = o.Bool("timeRestrictionActive", true);
    public readonly bool NewUserCheckActive = o.Bool("newUserCheckActive", false);
}

public sealed class AdConfigViewModel(SFSObject o)
{
    public readonly int RewardedVideoReward = o.Int("rewardWithNoIdfa", 0);
    public readonly bool RewardedVideoEnable = o.Bool("rewardVideoEnable", false) && AdMedian.IsSupported;
}

public sealed class BaseGlobalChatSettingsViewModel(SFSObject o)
{
    public readonly int MinLevel = o.Int("l", 5);

    // Milliseconds.
    public readonly long SendInterval = o.Int("i", 5000);
    public readonly long MegaphoneShowTimeMS = o.Int("m", 3000);
}

/// <summary>Chips that a player may give to buddies.</summary>
public sealed class SendChipSettingsViewModel(SFSObject o)
{
    public readonly bool SendChipActive = o.Bool("a", false);
    public readonly int MinGameCountForSendChip = o.Int("g", 0);

    /// <summary>Milliseconds between two gifts to the same buddy.</summary>
    public readonly long SendChipTimeInterval = o.Long("t", 86_400_000);
    public readonly ProductItem ProductItem = new(o.Object("p", new()));
}

public sealed class SpecialLeaderboardViewModel(SFSObject o)
{
    public readonly CountdownTimer TTL = new(o.Long("specialLeaderBoardTTL", 0));

    /// <summary>The folder with its pictures.</summary>
    public readonly string Bundle = o.BundleName("specialLeaderBoardBundle") ?? "";
    public readonly string RuleUrl = o.Text("ruleUrl", "");
}

/// <summary>A buddy who is a program.</summary>
public sealed class ChatBotConfig(SFSObject o)
{
    public readonly bool IsActive = o.Bool("i", false);
    public readonly string Name = o.Text("n", "TarvoBot");
    public readonly string ProfilePhoto = o.Text("a", "");
}

public sealed class LeaderboardRewardViewModel(SFSObject o)
{
    public readonly int Rank = o.Int("place", 1);
    public readonly ProductItem ProductItem = new(o.NeededObject("reward"));
}

/// <summary>The pictures of a badge in the profile and in chats.</summary>
public readonly record struct BadgeData(int ID, string ProfileBadgeUrl, string MyChatBadgeUrl, string OtherChatBadgeUrl)
{
    public BadgeData(SFSObject o) : this(o.Int("i", -1), o.Text("u", ""), o.Text("m", ""), o.Text("o", "")) { }
}
