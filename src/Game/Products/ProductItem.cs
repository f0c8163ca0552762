namespace Tarvo.Game.Products;

/// <summary>What every reward, price, offer and prize is made of: so much of one kind of product.</summary>
/// <param name="Value">An amount, a number of pieces or a duration in milliseconds, as the kind demands.</param>
/// <param name="ProductId">Which one, where a kind has several; else 0.</param>
public sealed record ProductItem(PRODUCT_TYPES ProductType, long Value, int ProductId = 0)
{
    public ProductItem(SFSObject o) : this((PRODUCT_TYPES)o.Int("productType"), o.Long("value2", 0), o.Int("productId")) { }

    /// <summary>Newer servers may give what this client doesn't know.</summary>
    public bool IsKnownProductType => Enum.IsDefined(ProductType);

    /// <summary>A product for each object; none without an array.</summary>
    public static List<ProductItem> ToList(SFSArray? products) =>
        products == null ? [] : [.. products.Objects.Select(o => new ProductItem(o))];

    /// <summary>One product of each kind with the sum of their values, in the order in which the kinds first come.</summary>
    public static List<ProductItem> ToCollapse(IEnumerable<ProductItem> products) =>
        [.. products.GroupBy(product => product.ProductType)
            .Select(kind => kind.First() with { Value = kind.Sum(product => product.Value) })];

    public static ProductItem operator *(ProductItem item, long multiplier) => item with { Value = item.Value * multiplier };

    /// <summary>The label below the picture of a prize.</summary>
    public string GetLocalizatedText(bool isChipShort) => ProductType switch
    {
        PRODUCT_TYPES.CHIP or PRODUCT_TYPES.VIP or PRODUCT_TYPES.GOLD or PRODUCT_TYPES.SILVER or PRODUCT_TYPES.BRONZE =>
            Localization.GetText($"PRODUCT_{ProductType}",
                ToStringProductValue(isChipShort, includeProductType: false, includeDollar: false)),
        _ when IsKnownProductType => ToStringProductValue(isChipShort, includeProductType: false, includeDollar: false),
        _ => $"{Value} Unkown",
    };

    /// <summary>"$1.250", "3 pcs. Megaphone" or "7 days VIP".</summary>
    /// <param name="keepShortCurrency">"$1,25M" in place of "$1.250.000".</param>
    /// <param name="customKey">The text for the product's name; empty for its usual one.</param>
    public string ToStringProductValue(bool keepShortCurrency, bool includeProductType, bool includeDollar, string customKey = "")
    {
        if (!IsKnownProductType) return Localization.GetText("REWARD");
        var value = ProductType switch
        {
            PRODUCT_TYPES.CHIP => Amount(keepShortCurrency, includeDollar),
            PRODUCT_TYPES.TARVO_MONEY => Amount(keepShortCurrency, includeDollar: false),
            _ when ProductType.IsCounted() =>
                LocalizationUtils.GetSingularOrPluralText(Value, "COUNTDOWN_PLURAL_PIECE", "COUNTDOWN_SINGULAR_PIECE"),
            _ => LocalizationUtils.ToStringTime(Value),
        };
        return includeProductType ? $"{value} {Localization.GetText(customKey == "" ? $"PRODUCT.{ProductType}" : customKey)}" : value;
    }

    /// <summary>"$50K" in place of "$50,000", as for a prize that stands beside one of "$100K".</summary>
    public Words ValueInThousands() => ProductType == PRODUCT_TYPES.CHIP
        ? ProductStringUtils.Short(Value, includeDollar: true, from: 1000)
        : Words.From(() => ToStringProductValue(keepShortCurrency: true, includeProductType: false, includeDollar: true));

    public override string ToString() => ToStringProductValue(keepShortCurrency: false, includeProductType: true, includeDollar: true);

    string Amount(bool keepShort, bool includeDollar) =>
        keepShort ? ProductStringUtils.ToAbbreviatedValue(Value, includeDollar) : $"{ProductStringUtils.ChipToString(Value, includeDollar)}";
}

public static class ProductItemUtils
{
    /// <summary>A line for each product.</summary>
    public static string ToStringProductGroup(IEnumerable<ProductItem> products) => string.Join('\n', products);
}
