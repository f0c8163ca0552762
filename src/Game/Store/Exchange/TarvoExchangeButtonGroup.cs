using Tarvo.Game.Rewards;

namespace Tarvo.Game.Store.Exchange;

/// <summary>A button for each duration of a product, side by side. When some are out of sight, it moves once to show that it scrolls.</summary>
public sealed class TarvoExchangeButtonGroup : View
{
    const float Gap = 20, Height = 190;
    const int MostInSight = 3;
    const double HintSeconds = 0.9;

    RowLayout row = null!;
    ScrollView buttonScrollView = null!;
    bool isFirstOpen = true;

    public void Load(Args args)
    {
        row.Refill(args.Durations.Select((duration, index) =>
            new TarvoExchangeButton(
                new(args.ProductType, index, args.Id) { Price = new(PRODUCT_TYPES.TARVO_MONEY, duration.Money) },
                Describe(args, duration), args.StorePath)));
        var shown = Math.Min(args.Durations.Count, MostInSight);
        buttonScrollView.Sized(shown * (TarvoExchangeButton.Width + Gap) - Gap, Height);
        buttonScrollView.NormalizedPosition = Vector2.Zero;
        // Else the wheel wouldn't turn the list in which the buttons stand.
        buttonScrollView.Enabled = args.Durations.Count > MostInSight;
        if (Object.ActiveInHierarchy) ShowHint();
    }

    protected override Part[] Build() => [Row(buttonScrollView = ScrollSideways(row = Row().Gaps(Gap))).Centered()];

    protected override void OnEnable() => ShowHint();

    void ShowHint()
    {
        if (!isFirstOpen || row.Object.Children.Count <= MostInSight) return;
        isFirstOpen = false;
        new Sequence(this).Append(ScrollTo(1)).Append(ScrollTo(0).Ease(Ease.OutBack));

        Tween ScrollTo(float end) => Tween.To(
            () => buttonScrollView.NormalizedPosition.X, x => buttonScrollView.NormalizedPosition = new(x, 0), end, HintSeconds);
    }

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
