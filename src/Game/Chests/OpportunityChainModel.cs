namespace Tarvo.Game.Chests;

/// <summary>Rewards that the player opens one after the other, and again from the first, until the time of the chain is over.</summary>
public sealed class OpportunityChainModel(SFSObject o)
{
    readonly int id = o.Int("id", 0);

    public readonly long EndDate = o.Long("ed", 0); // epoch ms
    public readonly OpportunityChainStep[] Steps = o.ObjectsIfAny("s", step => new OpportunityChainStep(step));

    /// <summary>Where the player stands.</summary>
    public int CurrentStep { get; set; } = o.Int("ucs", 1);

    /// <summary>Milliseconds; below 0 when the chain has ended.</summary>
    public long RemainingTime => EndDate - GameManager.ServerTime;

    public bool IsExist => id > 0 && RemainingTime > 0 && Steps.Length > 0
        && RemoteConfigManager.GetConfig(RemoteConfigKeys.ENDLESS_OPPORTUNITY_CHAIN_ENABLED, true);

    /// <summary>The step on a card: 0 is the current one. After the last step comes the first.</summary>
    public OpportunityChainStep GetStepByItemIndex(int index) => Steps[(index + CurrentStep + Steps.Length) % Steps.Length];
}

public sealed class OpportunityChainStep(SFSObject o)
{
    public readonly int Index = o.Int("i", 0);
    public readonly ClaimType ClaimType = (ClaimType)o.Int("ot", 0);
    public readonly int TarvoMoneyPrice = o.Int("j", 0);
    public readonly IReadOnlyList<ProductItem> Rewards = ProductItem.ToList(o.Array("it"));
}

/// <summary>Claims the current step.</summary>
/// <param name="promised">The place of that step, when a video was watched for it or a chest waits for its prizes.</param>
public sealed class OpportunityChainProgressRequest(int? promised = null)
    : AbstractSFSZoneRequest(ServerZoneCmds.ENDLESS_OPPORTUNITY_CHAIN)
{
    public override SFSObject Params => promised is { } step ? new SFSObject().PutInt("s", step) : new();

    /// <summary>A second one would claim the next step, whatever that costs.</summary>
    public override string Once => CMD;

    /// <summary>A watched video counts, connection or not, and only the answer opens a chest.</summary>
    public override bool IsPersonal => promised != null;
    public override bool MustArrive => promised != null;
}

public sealed class OpportunityChainProgressViewModel(SFSObject o) : ServerResponse
{
    /// <summary>Where the player stands now.</summary>
    public readonly int CurrentStep = o.Int("s", 0);

    /// <summary>The next chain, when the one before has ended.</summary>
    public readonly OpportunityChainModel? NextChain = o.Object("eoc") is { } chain ? new(chain) : null;
}
