using Tarvo.Game.Store;

namespace Tarvo.Game.Tables;

/// <summary>Faces and backs for cards, or for tiles.</summary>
public sealed class CardPackViewModel
{
    CardPackViewModel(CardPackController.PACK_TYPE type)
    {
        PackType = type;
        IsLocalPack = true;
    }

    /// <summary>A pack of which only the id is known.</summary>
    public CardPackViewModel(int id) => DbId = id;

    public CardPackViewModel(SFSObject o)
    {
        DbId = o.Int("dbId");
        HighLightUrl = GameConfigs.CombineBaseUrl(o.Text("highlightUrl_2")) ?? "";
        AssetBundleName = o.BundleName("assetBundleName") ?? "";
        Durations = ExchangeDuration.ConvertToList(o);
        PackType = (CardPackController.PACK_TYPE)o.Int("packType", 0);
    }

    public int DbId { get; }

    /// <summary>A picture of what it looks like.</summary>
    public string HighLightUrl { get; } = "";

    /// <summary>The name of its faces.</summary>
    public string AssetBundleName { get; } = "";
    public IReadOnlyList<ExchangeDuration> Durations { get; } = [];
    public CardPackController.PACK_TYPE PackType { get; }

    /// <summary>It came with the game.</summary>
    public bool IsLocalPack { get; }
    public bool IsFree => Durations.Count == 0;
    public bool UserMustPurchase => !IsFree && !(GameManager.Account?.GetProductRemainingTime(PRODUCT_TYPES.SPECIAL_CARD, DbId) > 0);

    /// <summary>Whether a pack of the server can be used. The log tells why not.</summary>
    public bool IsValid
    {
        get
        {
            if (DbId != 0 && AssetBundleName != "") return true;
            GameEngine.Current.Log.Error(DbId == 0 ? "CardPack dbId is not correct " : "CardPack AssetUrl is not correct ");
            return false;
        }
    }

    public static CardPackViewModel GetLocalCardPack(CardPackController.PACK_TYPE type) => new(type);
}
