namespace Tarvo.Game.Chests;

/// <summary>Opens a chest whose time has come. The answer brings the prize, which is then already paid.</summary>
public sealed class ChestRequest(ChestTypes type, ChestOpenType chestOpenType) : AbstractSFSZoneRequest(ServerZoneCmds.CLAIM_LUCKY_CHEST)
{
    bool IsRewarded => chestOpenType == ChestOpenType.REWARDED_VIDEO;

    public override string Once => NameOf(type);
    public override SFSObject Params => new SFSObject().PutInt("ty", (int)type).PutInt("ot", (int)chestOpenType).PutBool("r", IsRewarded);
    public override float SendInterval => IsRewarded ? 10 : 0;

    /// <summary>A watched video counts, connection or not.</summary>
    public override bool IsPersonal => IsRewarded;

    /// <summary>Only the answer tells the player what was in it.</summary>
    public override bool MustArrive => true;

    public static string NameOf(ChestTypes type) => $"{ServerZoneCmds.CLAIM_LUCKY_CHEST} {type}";
}

/// <summary>A chest that opens again after a while, and what was in it the last time.</summary>
public sealed class ChestResponse : ServerResponse
{
    public ChestResponse(SFSObject o)
    {
        RemainingTimeForNext = new(o.Long("t"));
        Rewards = ProductItem.ToList(o.Array("r"));
        Type = (ChestTypes)o.Int("ty", 0);
        Logger.LogInfo($"Chest response: {o}", LOG_TAGS.EXTENSION);
    }

    public ChestResponse(ChestTypes type, long remainingTime)
    {
        Type = type;
        RemainingTimeForNext = new(remainingTime);
    }

    public ChestTypes Type { get; }
    public CountdownTimer RemainingTimeForNext { get; }
    public IReadOnlyList<ProductItem> Rewards { get; } = [];
}

/// <summary>What the lucky chest may hold and what opening it costs.</summary>
public sealed class LuckyChestItemViewModel
{
    readonly bool isOffered;

    public LuckyChestItemViewModel(SFSObject o)
    {
        isOffered = o.Has("j");
        if (!isOffered) return;
        TmPrice = o.Int("j");
        Items = o.ReadableObjects("i", item => new RewardItem(item));
        RemainingTimeForNext = new(o.Long("t"));
    }

    /// <summary>In premium currency; 0 when it can't be paid for.</summary>
    public int TmPrice { get; }
    public IReadOnlyList<RewardItem> Items { get; } = [];
    public CountdownTimer RemainingTimeForNext { get; private set; }

    bool IsActive => isOffered && (TmPrice > 0 || GameManager.OnlineGameSettings?.AdConfigs.RewardedVideoEnable == true);
    public bool IsReadyToUse => IsActive && !RemainingTimeForNext.IsBiggerThenZero;

    public void UpdateRemainingTime(long remainingTime) => RemainingTimeForNext = new(remainingTime);
}

/// <summary>One of the prizes that a chest may hold.</summary>
public sealed class RewardItem(SFSObject o)
{
    public readonly double WinProbability = o.Double("w");
    public readonly IReadOnlyList<ProductItem> Rewards = ProductItem.ToList(o.Array("r"));
}
