namespace Tarvo.Game.MiniGames.Aviator;

public sealed class AviatorConfigRequest() : AbstractSFSZoneRequest(ServerZoneCmds.AVIATOR_CONFIG_REQUEST);

public sealed class AviatorConfigViewModel(SFSObject o) : BaseMiniGameWithRewardedConfigViewModel(o)
{
    /// <summary>By <see cref="BetableMiniGameType"/>.</summary>
    public readonly AviatorModel[] Models = [new(o.Object("a", new())), new(o.Object("ra", new()))];
}

public sealed class AviatorModel(SFSObject o)
{
    public readonly float StartMultiplier = o.Float("sm", 1);
}

public sealed class AviatorPlayRequest(int betIndex, int configIndex, BetableMiniGameType type)
    : BaseBetableMiniGamePlayRequest(ServerZoneCmds.RUN_AVIATOR, betIndex, configIndex, type);

/// <summary>A flight, which the server has already decided.</summary>
public sealed class AviatorResponseViewModel(SFSObject o) : BaseMiniGameWithRewardedResponseViewModel(o)
{
    /// <summary>By the server's clock.</summary>
    public readonly long StartTimeMS = o.Long("st", 0);
    public readonly long DurationMS = o.Long("d", 0);
    public readonly float EndMultiplier = o.Float("m", 0);

    /// <summary>The curve on which the multiplier grows.</summary>
    public readonly int EaseType = o.Int("et", 0);
}

/// <summary>The player leaves the flight and takes what it is worth.</summary>
/// <param name="exitTime">By the server's clock.</param>
public sealed class AviatorExitRequest(long exitTime) : AbstractSFSZoneRequest(ServerZoneCmds.EXIT_AVIATOR)
{
    public override SFSObject Params => new SFSObject().PutLong("et", exitTime);
}

public sealed class AviatorExitViewModel(SFSObject o) : BaseOfMiniGameResponseViewModel(o)
{
    public readonly long Reward = o.Long("r", 0);
}
