using Tarvo.Game.Store.Screens;

namespace Tarvo.Game.Store.Exchange;

/// <summary>What premium currency buys, such as one of a product's durations, and its price.</summary>
public sealed class TarvoExchangeButton(ProductExchangeRequest request, Words description, STORE_PATHS storePath) : View
{
    public const float Width = 248;

    const float Padding = 20;

    PriceTag price = null!;

    protected override Part[] Build()
    {
        price = PriceButton(request.Price).Sized(Width - 2 * Padding).Named($"Duration{request.DurationIndex}");
        price.Clicked += OnExchangeButtonClicked;
        return [Column(Title(description, 32, align: TextAlign.Center), price).Gaps(16, new Padding(Padding, 20, Padding, 24)).On(Plates.Well)];
    }

    protected override void OnEnable()
    {
        Listen(ExchangeController.OnProgressChanged, ShowProgress);
        ShowProgress();
    }

    void ShowProgress()
    {
        price.IsBusy = ExchangeController.Instance is { IsInProgress: true } running && request.Equals(running.LastRequest);

        // A press on the spinner is answered too.
        price.Button.Interactable = true;
    }

    /// <summary>The toast goes when the purchase ends, so that the one about its success needn't wait.</summary>
    static void TellWhileItRuns(string key) => InGameNotification.TellWhile(() => ExchangeController.Instance.IsInProgress, key);

    void OnExchangeButtonClicked()
    {
        if (price.IsBusy) TellWhileItRuns("PRODUCT_EXCHANGE.STATES.IN_PROGRESS");
        else if (ExchangeController.Instance.IsInProgress) TellWhileItRuns("PRODUCT_EXCHANGE.STATES.IN_ANOTHER_REQUEST");
        else if (GameManager.Account?.TarvoMoney >= request.Price!.Value) request.Send();
        else
        {
            InGameNotification.Tell("PRODUCT_EXCHANGE.STATES.INSUFFICIENT_TM_STORE_MSG");
            StoreMenu.OpenStore(storePath, StoreMenu.TABS.TARVO_MONEY, T("INSUFFICIENT_TM"));
        }
    }
}
