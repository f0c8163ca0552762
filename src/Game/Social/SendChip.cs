namespace Tarvo.Game.Social;

/// <summary>Chips that a player may give to buddies.</summary>
public sealed class SendChipSettingsViewModel(SFSObject o)
{
    public readonly bool SendChipActive = o.Bool("a", false);
    public readonly int MinGameCountForSendChip = o.Int("g", 0);

    /// <summary>Milliseconds between two gifts to the same buddy.</summary>
    public readonly long SendChipTimeInterval = o.Long("t", 86_400_000);
    public readonly ProductItem ProductItem = new(o.Object("p", new()));
}

/// <summary>Gives a buddy chips, as the settings allow it.</summary>
public sealed class SendChipRequest(int targetUserId) : AbstractSFSZoneRequest(ServerZoneCmds.SEND_CHIP)
{
    public const int Everybody = -1;

    public override SFSObject Params => new SFSObject().PutInt("tid", targetUserId);

    /// <summary>The player is told at once that the chips have been sent.</summary>
    public override bool MustArrive => true;

    public bool IsFor(int userId) => targetUserId is Everybody || targetUserId == userId;
}
