namespace Tarvo.Game.Rewards;

/// <summary>
/// A gift that waits until the player claims it. The server keeps most of them; the list of rewards adds some of its own.
/// Sorted, what can be claimed comes before what can't.
/// </summary>
public sealed class BaseOfRewardResponse : ServerResponse, IComparable<BaseOfRewardResponse>
{
    bool isClaimed;

    public BaseOfRewardResponse(SFSObject o)
    {
        Id = o.Int("id", -1);
        RewardType = (REWARD_CLAIM_TYPES)o.Int("type2", (int)REWARD_CLAIM_TYPES.UNKNOWN);
        Rewards = ProductItem.ToList(o.Array("rewards"));
        if (o.Object("details") is { } details) Details = RewardDetails.Read(RewardType, details);
    }

    /// <param name="remainingTime">Milliseconds until the reward can be claimed; none when it doesn't wait.</param>
    public BaseOfRewardResponse(REWARD_CLAIM_TYPES type, long? remainingTime)
        : this(type, [], null, remainingTime is { } time ? new(time) : null) { }

    public BaseOfRewardResponse(REWARD_CLAIM_TYPES type, IEnumerable<ProductItem> rewards,
        object? details, CountdownTimer? countdown = null)
    {
        RewardType = type;
        Rewards = [.. rewards.Select(product => product with { ProductId = 0 })];
        Details = details;
        RemainingCountdown = countdown;
        Priority = 1;
    }

    /// <summary>-1 when the server gave none, 0 for a reward of the list itself.</summary>
    public int Id { get; }
    public REWARD_CLAIM_TYPES RewardType { get; }
    public IReadOnlyList<ProductItem> Rewards { get; }

    /// <summary>One of the records in <see cref="RewardDetails"/>, or none.</summary>
    public object? Details { get; }

    /// <summary>Only for a reward that waits for its time.</summary>
    public CountdownTimer? RemainingCountdown { get; }
    public int Priority { get; }

    /// <summary>Chips of many people, which the list of rewards shows as one.</summary>
    public bool IsAddedUp => RewardType is REWARD_CLAIM_TYPES.SEND_CHIP or REWARD_CLAIM_TYPES.TEAM_AID;

    /// <summary>A reward that waits for its time counts as claimed until then.</summary>
    public bool IsClaimed
    {
        get => RemainingCountdown?.IsBiggerThenZero ?? isClaimed;
        set => isClaimed = value;
    }

    public int CompareTo(BaseOfRewardResponse? other) =>
        other == null ? 1 : IsClaimed == other.IsClaimed ? other.Priority.CompareTo(Priority) : IsClaimed.CompareTo(other.IsClaimed);
}
