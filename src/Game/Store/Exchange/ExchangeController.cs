namespace Tarvo.Game.Store.Exchange;

/// <summary>Lets one purchase with premium currency run at a time, and tells how it went.</summary>
public sealed class ExchangeController
{
    /// <summary>A purchase has begun or ended.</summary>
    public static readonly Channel<bool> OnProgressChanged = new("internal-exchangeprogress");

    static readonly EngineLocal<ExchangeController> instance = new(() => new());

    public static ExchangeController Instance => instance.Value;

    /// <summary>It stays after its answer.</summary>
    public ProductExchangeRequest? LastRequest { get; private set; }

    public bool IsInProgress
    {
        get;
        private set
        {
            field = value;
            OnProgressChanged.Execute(value);
        }
    }

    void OnSent(ProductExchangeRequest request)
    {
        (LastRequest, IsInProgress) = (request, true);
        // No sooner, or the player could buy again while the first purchase can still succeed.
        ServiceHost.After(ConnectionManager.LongestSilence, () =>
        {
            if (IsInProgress && ReferenceEquals(LastRequest, request)) End(isSuccess: false);
        });
    }

    void End(bool isSuccess)
    {
        IsInProgress = false;
        if (!isSuccess) InGameNotification.Tell("PRODUCT_EXCHANGE.RESPONSE.FAIL");
        else InGameNotification.AddWithLocalizationUnique(
            "PRODUCT_EXCHANGE.RESPONSE.SUCCESS", SOUNDS.EXCHANGE_SUCCESSFUL, NotificationIconType.Regular);
    }

    sealed class ExchangeStartup : Startup
    {
        public override void Run()
        {
            var it = Instance;
            StoreChannels.OnProductExchangeSend.AddListener(it.OnSent);
            StoreChannels.OnProductExchange.AddListener(answer => it.End(answer.IsSuccess));
            // No answer comes after a lost connection.
            ServerChannels.OnConnectionLost.AddListener(_ => it.IsInProgress = false);
        }
    }
}
