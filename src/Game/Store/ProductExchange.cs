namespace Tarvo.Game.Store;

/// <summary>A feature that premium currency buys for some time.</summary>
public sealed class ProductExchangeViewModel
{
    ProductExchangeViewModel() { }

    public ProductExchangeViewModel(SFSObject o)
    {
        ProductType = (PRODUCT_TYPES)o.Int("exchangeProductType");
        Durations = ExchangeDuration.ConvertToList(o);
        Places = [.. o.Ints("places", []).Cast<EXCHANGE_PLACES>()];
        IsValid = true;
    }

    public PRODUCT_TYPES ProductType { get; }
    public IReadOnlyList<ExchangeDuration> Durations { get; } = [];
    public IReadOnlyList<EXCHANGE_PLACES> Places { get; } = [];

    /// <summary>False for a feature that the server doesn't offer.</summary>
    public bool IsValid { get; }
    public bool IsFree => IsValid && Durations.Count == 0;

    public static ProductExchangeViewModel GetEmptyProductExchange() => new();
}

/// <summary>Buys with premium currency. Two that buy the same are equal.</summary>
/// <param name="durationIndex">The place of the choice among the product's durations.</param>
/// <param name="id">Which avatar or card pack; none for what there is only one of.</param>
public sealed class ProductExchangeRequest(PRODUCT_TYPES productType, int durationIndex, int? id = null)
    : AbstractSFSZoneRequest(ServerZoneCmds.EXCHANGE_PRODUCT), IEquatable<ProductExchangeRequest>
{
    public PRODUCT_TYPES ProductType => productType;
    public int DurationIndex => durationIndex;
    public int? Id => id;
    public override SFSObject Params =>
        new SFSObject().PutInt("id", id ?? 0).PutInt("type", (int)productType).PutInt("index", durationIndex);

    public bool Equals(ProductExchangeRequest? other) =>
        other != null && (productType, durationIndex, id) == (other.ProductType, other.DurationIndex, other.Id);

    public override bool Equals(object? other) => Equals(other as ProductExchangeRequest);
    public override int GetHashCode() => unchecked((529 * (int)productType) + (23 * durationIndex) + (id ?? 0) + 206_839);
}

public sealed class ProductExchangeResponse(SFSObject o) : ServerResponse
{
    public readonly bool IsSuccess = o.Bool("isSuccess", false);
}
