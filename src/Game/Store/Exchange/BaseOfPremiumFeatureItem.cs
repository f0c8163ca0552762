namespace Tarvo.Game.Store.Exchange;

/// <summary>A premium feature in a list: what it is, whether the player has it, and for how long.</summary>
public abstract class BaseOfPremiumFeatureItem : BaseTarvoMonoBehaviour
{
    public const int NOT_HAVE = 0, HAVE = 1;

    Image icon = null!;
    Label titleText = null!, lacking = null!;
    TimedEventItem timer = null!;
    UIUpdaterByState timerStateUpdater = null!;

    public int State => RemainingTime > 0 ? HAVE : NOT_HAVE;

    /// <summary>What stands before the product's name in the key of its title.</summary>
    protected abstract string BaseOfTitleKey { get; }

    protected ProductExchangeViewModel? ExchangeViewModel { get; private set; }

    long RemainingTime => ExchangeViewModel == null ? 0 : Account.GetProductRemainingTime(ExchangeViewModel.ProductType);

    public void SetData(ProductExchangeViewModel exchangeViewModel)
    {
        ExchangeViewModel = exchangeViewModel;
        titleText.Words = T(BaseOfTitleKey + exchangeViewModel.ProductType);
        icon.Sprite = Treasures.Of(exchangeViewModel.ProductType);
        lacking.Words = T(exchangeViewModel.IsFree ? "PREMIUM_FEATURE.FREE" : "PREMIUM_FEATURE.NOT_OWNED");
        lacking.Tint = exchangeViewModel.IsFree ? Palette.Gain : Palette.SecondText;
        UpdateUI();
    }

    public virtual void UpdateUI()
    {
        timer.StopCountDown();
        timerStateUpdater.State = State;
        if (State == HAVE) timer.StartCountDown(RemainingTime);
    }

    /// <summary>The picture, the title and the time that is left, for the layout of a row.</summary>
    /// <param name="detail">Stands below the title.</param>
    protected RowLayout Summary(float pictureSize = 76, Part detail = default)
    {
        timer = Countdown(26, Palette.Gain);
        timer.OnTimeOver += UpdateUI;
        timerStateUpdater = new(lacking = Label("", 26), timer);
        icon = Panel(Things.GiftBox).Sized(pictureSize, pictureSize);
        return Row(icon, Column(titleText = Title("", 32), detail).Gaps(4).Grow(), lacking, timer).Gaps(22);
    }

    protected override void OnEnable()
    {
        Listen(ServerChannels.OnUserVariablesUpdate, OnUserVariablesUpdate);
        UpdateUI();
    }

    // The time is in a variable, whether it was bought or won, and that may come after the answer to a purchase.
    void OnUserVariablesUpdate(UserVariableUpdateViewModel update)
    {
        if (update.User.IsItMe) UpdateUI();
    }
}
