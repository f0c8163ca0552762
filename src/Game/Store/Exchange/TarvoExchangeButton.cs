namespace Tarvo.Game.Store.Exchange;

/// <summary>One of the durations that a product is sold in, and its price.</summary>
public sealed class TarvoExchangeButton(ProductExchangeRequest request, ExchangeDuration duration, STORE_PATHS storePath) : View
{
    PriceTag price = null!;

    protected override Part[] Build()
    {
        var bought = new ProductItem(request.ProductType, duration.DurationMs);
        var description = Words.From(() =>
            bought.ToStringProductValue(keepShortCurrency: false, includeProductType: false, includeDollar: true));
        price = PriceButton(new(PRODUCT_TYPES.TARVO_MONEY, duration.Money)).Named($"Duration{request.DurationIndex}");
        price.Clicked += OnExchangeButtonClicked;
        return [Column(Title(description, 32, align: TextAlign.Center), price).Gaps(16, new Padding(20, 20, 20, 24)).On(Plates.Well)];
    }

    protected override void OnEnable()
    {
        Listen(ExchangeController.OnProgressChanged, ShowProgress);
        ShowProgress();
    }

    static void Toast(string key) =>
        InGameNotification.AddWithLocalizationUnique(key, SOUNDS.NOTIFICATION_BAR, NotificationIconType.Regular);

    void ShowProgress() =>
        price.IsBusy = ExchangeController.Instance is { IsInProgress: true } running && request.Equals(running.LastRequest);

    void OnExchangeButtonClicked()
    {
        if (ExchangeController.Instance.IsInProgress) Toast("PRODUCT_EXCHANGE.STATES.IN_ANOTHER_REQUEST");
        else if (GameManager.Account?.TarvoMoney >= duration.Money) request.Send();
        else
        {
            Toast("PRODUCT_EXCHANGE.STATES.INSUFFICIENT_TM_STORE_MSG");
            MenuManager.NavigateTo(Menus.Store,
                new StoreMenu.Args(storePath, StoreMenu.TABS.TARVO_MONEY) { Info = Localization.GetText("INSUFFICIENT_TM") });
        }
    }
}
