using Tarvo.Game.Rewards;

namespace Tarvo.Game.Missions;

/// <summary>A task that the server gives the player. Only the server counts how far the player has come.</summary>
public sealed partial class Mission(SFSObject o)
{
    public readonly int Id = o.Int("id");
    public readonly MissionType Type = (MissionType)o.Int("type");
    public readonly MissionCategory Category = (MissionCategory)o.Int("timeType");
    public readonly MissionProgressType ProgressType = (MissionProgressType)o.Int("progressType");
    public readonly long Target = o.Long("target", 0);

    /// <summary>Those with more come first.</summary>
    public readonly int Priority = o.Int("priority", 0);
    public readonly ProductItem[] Rewards = o.Objects("rewards", reward => new ProductItem(reward));

    // When it counts, in epoch milliseconds. A mission for one time is always open.
    public readonly long StartDate = o.Long("startDateTime", 0);
    public readonly long EndDate = o.Long("finishDateTime", 0);

    // What counts, as far as the task leaves a choice.
    public readonly GAME_TYPES? GameType = o.Has("gameType") ? (GAME_TYPES)o.Int("gameType") : null;
    public readonly ROOM_TYPE? RoomType = o.Has("roomType") ? (ROOM_TYPE)o.Int("roomType") : null;
    public readonly TARVO_APP? AppId = o.Has("appId") ? (TARVO_APP)o.Int("appId") : null;
    public readonly LOGIN_TYPES? AccountType = o.Has("accountType") ? (LOGIN_TYPES)o.Int("accountType") : null;
    public readonly AD_PLACES? Place = o.Text("place") is { } place ? Enum.Parse<AD_PLACES>(place) : null;
    public readonly bool IsRewardedVideoRequired = o.Bool("rewardedVideoWatched", false);

    /// <summary>The least stake, gift or purchase, or the privilege to get.</summary>
    public readonly ProductItem? ExpectedProductItem = o.Object("expectedProductItem") is { } product ? new(product) : null;

    /// <summary>The least win, as a multiple of the stake.</summary>
    public readonly float Multiplier = (float)o.Double("multiplier", 1);

    public long Progress { get; set; }

    /// <summary>The player hasn't seen it yet.</summary>
    public bool IsNew { get; set; }

    /// <summary>What the player can claim for it. It comes some time after the mission is completed.</summary>
    public BaseOfRewardResponse? RewardForClaim { get; set; }

    public bool IsCompleted => Progress >= Target;
    public bool IsClaimable => IsCompleted && RewardForClaim is { IsClaimed: false };
    public bool IsStarted => Category == MissionCategory.OneTime || GameManager.ServerTime >= StartDate;
    public bool IsExpired => Category == MissionCategory.TimeLimited && RemainingTime <= 0;

    /// <summary>Milliseconds, below 0 after the end.</summary>
    public long RemainingTime => EndDate - GameManager.ServerTime;

    internal static NotSupportedException NotSupported(MissionType type) => new($"Type of mission {type} is not supported");
}
