namespace Tarvo.Game.Tables;

/// <summary>Something that players give each other at the table.</summary>
/// <param name="seenIds">The gifts that the player has already looked at.</param>
public sealed class GiftViewModel(SFSObject o, IReadOnlyCollection<int> seenIds)
{
    readonly List<ProductItem> price = ProductItem.ToList(o.Array("p"));

    public readonly int Id = o.Int("id");
    public readonly int Order = o.Int("order");
    public readonly string AssetUrl = GameConfigs.CombineBaseUrl(o.Text("image")) ?? "";

    public bool IsNew { get; set; } = !seenIds.Contains(o.Int("id"));
    public bool IsVIP => Order > 100;
    public ProductItem PriceItem => price.FirstOrDefault() ?? new(PRODUCT_TYPES.CHIP, 0);
}
