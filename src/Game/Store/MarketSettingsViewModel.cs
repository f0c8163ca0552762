namespace Tarvo.Game.Store;

/// <summary>What the server sells now.</summary>
public sealed class MarketSettingsViewModel
{
    readonly List<PromotionViewModel> promotions;

    public MarketSettingsViewModel(SFSObject o)
    {
        Products = o.ReadableObjects("products", product => new ProductViewModel(product));
        promotions =
        [
            .. Products.Where(product => product.IsPromotion)
                .GroupBy(product => product.PromotionId)
                .Select(offers => new PromotionViewModel([.. offers])),
        ];
    }

    public IReadOnlyList<ProductViewModel> Products { get; }

    /// <summary>Those that are still on.</summary>
    public IEnumerable<PromotionViewModel> Promotions => promotions.Where(promotion => promotion.IsAvailable);
    public bool IsExclusiveTabAvailable => GetValidProducts(PRODUCT_PLACES.STORE_EXCLUSIVE).Any();

    public ProductViewModel? GetProduct(string productId) => Products.FirstOrDefault(product => product.ProductId == productId);

    /// <summary>The first offer of a place, also one whose time is over.</summary>
    public ProductViewModel? GetProduct(PRODUCT_PLACES place) => Products.FirstOrDefault(product => product.IsAt(place));

    public IEnumerable<ProductViewModel> GetValidProducts(PRODUCT_PLACES place) =>
        Products.Where(product => product.IsAvailable && product.IsAt(place));
}

/// <summary>An offer of the store.</summary>
public sealed class ProductViewModel(SFSObject o)
{
    public readonly string ProductId = o.Text("productId", "");
    public readonly string Asset = GameConfigs.CombineBaseUrl(o.Text("imageUrl", ""));
    public readonly STORE_ITEM_PRODUCT_TAGS Tag = (STORE_ITEM_PRODUCT_TAGS)o.Int("tag", 0);
    public readonly int Advantage = o.Int("advantage", 0);
    public readonly bool ShowSaveAmount = o.Bool("showSaveAmount", false);
    public readonly float NormalizedDiscount = o.Float("normalizedDiscount", 0);
    public readonly bool IsTimeLimited = o.Has("remainingTime");
    public CountdownTimer Time { get; private set; } = new(o.Long("remainingTime", 0));

    /// <summary>Names of <see cref="PRODUCT_PLACES"/>.</summary>
    public readonly IReadOnlyCollection<string> Places = o.NeededTexts("places");
    public readonly ProductItem[] Items = o.Objects("items2", item => new ProductItem(item));
    public readonly int PromotionId = o.Int("pid");

    public bool IsPromotion => IsTimeLimited && IsAt(PRODUCT_PLACES.STORE_EXCLUSIVE) && PromotionId > 0;
    public bool IsAvailable => !IsTimeLimited || Time.IsBiggerThenZero;

    public bool IsAt(PRODUCT_PLACES place) => Places.Contains(place.ToString());

    public void EndNow() => Time = new(0);
}
