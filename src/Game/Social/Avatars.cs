using Tarvo.Game.Store;

namespace Tarvo.Game.Social;

/// <summary>The pictures that a player may choose from.</summary>
public sealed class AvatarListModel(SFSObject o)
{
    public readonly IReadOnlyList<AvatarViewModel> Avatars = o.ReadableObjects("avatars", avatar => new AvatarViewModel(avatar));

    /// <summary>How many of the last used avatars are offered first.</summary>
    public readonly int MaxRecentlyCount = o.Int("maxRecentlyCount", 50);
}

public sealed class AvatarViewModel(SFSObject o) : ServerResponse
{
    public readonly int Id = o.Int("id");
    public readonly string Url = GameConfigs.CombineBaseUrl(o.Text("name", ""));
    public readonly int Category = o.Int("category", 0);
    public readonly int Order = o.Int("order", 0);

    /// <summary>For how long it can be rented; an avatar without an offer is free.</summary>
    public readonly IReadOnlyList<ExchangeDuration> Durations = ExchangeDuration.ConvertToList(o);

    public bool IsDefault => Category == 0;
    public bool IsFree => Durations.Count == 0;
    public bool CanUse => IsFree || RemainingTime > 0;

    /// <summary>Milliseconds that are left of the player's rent.</summary>
    public long RemainingTime => GameManager.Account?.GetProductRemainingTime(PRODUCT_TYPES.AVATAR, Id) ?? 0;

    /// <summary>A profile names its photo with or without the base of the address.</summary>
    public bool IsAt(string photo) => Url == photo || Url == GameConfigs.CombineBaseUrl(photo);
}

public sealed class SetAvatarRequest(int id) : AbstractSFSZoneRequest(ServerZoneCmds.UPDATE_AVATAR)
{
    public int ID => id;
    public override SFSObject Params => new SFSObject().PutInt("avatarId", id);

    /// <summary>It also goes out when the player is sent out of the game, which closes the page.</summary>
    public override bool IsPersonal => true;
    public override bool MustArrive => true;
}
