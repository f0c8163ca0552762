using Tarvo.Game.Rewards;

namespace Tarvo.Game.Store.Exchange;

/// <summary>A button for each duration of a product, side by side.</summary>
public sealed class TarvoExchangeButtonGroup : View
{
    RowLayout row = null!;

    public void Load(Args args) => row.Refill(args.Durations.Select((duration, index) =>
        new TarvoExchangeButton(
            new(args.ProductType, index, args.Id) { Price = new(PRODUCT_TYPES.TARVO_MONEY, duration.Money) },
            Describe(args, duration), args.StorePath)));

    protected override Part[] Build() => [row = Row().Gaps(20).Centered()];

    static Words Describe(Args args, ExchangeDuration duration) =>
        Words.From(() => LocalizationUtils.ToUpper($"{new ProductItem(args.ProductType, duration.DurationMs).ValueText()}"));

    /// <param name="Id">Which avatar or card pack.</param>
    public sealed record Args(PRODUCT_TYPES ProductType, IReadOnlyList<ExchangeDuration> Durations, STORE_PATHS StorePath, int? Id = null)
    {
        public Args(ProductExchangeViewModel exchange, STORE_PATHS storePath)
            : this(exchange.ProductType, exchange.Durations, storePath) { }

        /// <summary>The feature as the server sells it.</summary>
        public Args(PRODUCT_TYPES productType, STORE_PATHS storePath)
            : this(productType, GameManager.OnlineGameSettings?.GetExchangeFeature(productType).Durations ?? [], storePath) { }

        /// <summary>The address of what the avatar or card pack looks like; none for what the product's own picture shows.</summary>
        public string? Picture { get; init; }
    }
}
