namespace Tarvo.Game.MiniGames.FortuneWheel;

/// <summary>Turns the free wheel.</summary>
public sealed class RunFortuneWheelFreeRequest() : AbstractSFSZoneRequest(ServerZoneCmds.RUN_FORTUNE_WHEEL);

/// <summary>Turns the special wheel with a spin that the player owns.</summary>
public sealed class RunFortuneWheelIAPRequest() : AbstractSFSZoneRequest(ServerZoneCmds.RUN_FORTUNE_WHEEL_IAP)
{
    public override string Once => CMD;

    /// <summary>The server pays at once, and only the answer tells the player what.</summary>
    public override bool MustArrive => true;
}

/// <summary>Takes the prize of the free wheel.</summary>
/// <param name="isShared">With what a rewarded video adds.</param>
public sealed class ClaimFortuneWheelRequest(bool isShared) : AbstractSFSZoneRequest(ServerZoneCmds.CLAIM_FORTUNE_WHEEL)
{
    public override SFSObject Params => new SFSObject().PutBool("isShared", isShared).PutBool("isdm", true);

    /// <summary>A watched video counts, connection or not.</summary>
    public override bool IsPersonal => isShared;

    /// <summary>The player has seen the prize go into the balances.</summary>
    public override bool MustArrive => true;
    public override bool IsHarmlessTwice => true;
}

public abstract class BaseOfRunFortuneWheelResponse(SFSObject o) : ServerResponse
{
    public readonly int FortuneWheelIndex = o.Int("fortuneWheelIndex", 0);

    /// <summary>The slices of the wheel that was turned.</summary>
    public abstract IReadOnlyList<FortuneWheelItemModel> Items { get; }

    public FortuneWheelItemModel? WinnedItem => Items.ElementAtOrDefault(FortuneWheelIndex);
}

public sealed class RunFortuneWheelResponse : BaseOfRunFortuneWheelResponse
{
    public RunFortuneWheelResponse(SFSObject o) : base(o)
    {
        RewardMultiplier = o.Float("moreRewardMultiplier", 0);
        Items = o.Objects("fortuneWheelItems", slice => new FortuneWheelItemModel(slice));
        // Compared at once, as the settings take over the new slices before any screen hears of them.
        IsItemsChanged = !Items.SequenceEqual(GameManager.OnlineGameSettings?.FortuneWheel.Items ?? []);
    }

    public override IReadOnlyList<FortuneWheelItemModel> Items { get; }
    public float RewardMultiplier { get; }

    /// <summary>Whether the wheel on the screen has other slices.</summary>
    public bool IsItemsChanged { get; }
}

public sealed class RunFortuneWheelResponseIAP(SFSObject o) : BaseOfRunFortuneWheelResponse(o)
{
    public override IReadOnlyList<FortuneWheelItemModel> Items => GameManager.OnlineGameSettings?.SpecialWheel.Items ?? [];
}
