namespace Tarvo.Game.Lobby;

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

/// <summary>Asks whether the player may still use a friend's invite code.</summary>
public sealed class GetInviteCodeDeviceConfigRequest() : AbstractSFSZoneRequest(ServerZoneCmds.GET_INVITE_CODE_DEVICE_CONFIG);

public sealed class GetInviteCodeDeviceConfigResponse(SFSObject o) : ServerResponse
{
    public readonly CountdownTimer RedeemRemainingTime = new(o.Long("redeemRemainingTime", 0));
    public readonly bool IsNewUser = o.Bool("isNewUser", true);
    public readonly bool IsNewDevice = o.Bool("isNewDevice", !o.Bool("isAlreadyRedeem", true));

    /// <summary>Whom the answer is about: another player may sign in later.</summary>
    public readonly int DbId = GameManager.Account?.DbId ?? -1;
}

public sealed class GetInviteLinkRequest(ShareType shareType) : AbstractSFSZoneRequest(ServerZoneCmds.GET_INVITE_LINK)
{
    public override SFSObject Params => new SFSObject().PutInt("t", (int)shareType);
}

public sealed class GetInviteLinkResponse(SFSObject o) : ServerResponse
{
    public readonly string Link = o.Text("inviteLink", "");

    /// <summary>None from a server that doesn't say what it answers.</summary>
    public readonly ShareType? Type = o.Has("t") ? (ShareType)o.Int("t") : null;
}

/// <summary>Takes up a promo code or an invite code; the server knows which it is.</summary>
public sealed class GenericRedeemCodeRequest(string code) : AbstractSFSZoneRequest(ServerZoneCmds.GENERIC_REDEEM_CODE)
{
    public override SFSObject Params => new SFSObject().PutText("code", code);
    public override string Once => $"{CMD} {code}";

    /// <summary>Only the answer tells the player what it brought.</summary>
    public override bool MustArrive => true;
}

public sealed class GenericRedeemCodeResponse(SFSObject o) : ServerResponse
{
    public readonly REDEEM_CODE_TYPE CodeType = (REDEEM_CODE_TYPE)o.Int("codeType", 0);

    /// <summary>A <see cref="REDEEM_PROMO_CODE_RESULTS"/> or <see cref="REDEEM_INVITE_CODE_RESULTS"/>, as the type says.</summary>
    public readonly int ResultCode = o.Int("resultCode", 0);

    /// <summary>What the player gets.</summary>
    public readonly IReadOnlyList<ProductItem> Items = ProductItem.ToList(o.Array("items", null));
}
