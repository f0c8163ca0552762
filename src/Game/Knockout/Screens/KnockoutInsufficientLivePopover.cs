/*
 * Offers a player without lives another life or a new start, for as long as the countdown runs.
 * Build makes the fixed parts, and OnShow fills in the message, the price and the time for the
 * current entry. A finished exchange, a confirmed new start or the end of the time closes it, but
 * only the last raises TimeRanOut. Account.Knockout must be set before it is shown.
 */
using Tarvo.Game.Store;
using Tarvo.Game.Store.Exchange;

namespace Tarvo.Game.Knockout.Screens;

/// <summary>The choice of who has no life left: to buy on before the time is up, or to start over.</summary>
sealed class KnockoutInsufficientLivePopover : BaseOfPopover
{
    readonly Timer closeTimer;
    Label message = null!, timerText = null!;
    RowLayout offer = null!;
    Component startOver = null!;
    Button startOverBtn = null!;
    OpacityGroup buttonsCanvasGroup = null!;

    /// <summary>
    /// The timer is made here because a field initialiser can't refer to the instance methods it
    /// calls.
    /// </summary>
    public KnockoutInsufficientLivePopover() => closeTimer = new(OnTick, _ => OnTimeOver());

    /// <summary>The entry is lost, and no message of the server says so.</summary>
    public event Action? TimeRanOut;

    public override bool AutoHide => true;

    protected override Part[] Build()
    {
        startOver = Column(
            Title(T("KNOCKOUT.INSUFFICIENT_LIVE.GIVE_UP"), 32, align: TextAlign.Center),
            startOverBtn = Button(Plates.Red, T("KNOCKOUT.INSUFFICIENT_LIVE.START_OVER"), 28).Sized(height: 72)
                .OnClick(OnStartOverBtnClicked)
        ).Gaps(16, new Padding(20, 20, 20, 24)).On(Plates.Well);
        return Dialog(T("KNOCKOUT.INSUFFICIENT_LIVE.TITLE"), 820,
            Row(Panel(Things.Heart).Sized(140, 140), message = Label("", 28).Wrapped().Grow()).Gaps(28),
            Row(Pair(Icons.TimerOutline, timerText = Title("", 40, Palette.Gold))).Centered(),
            buttonsCanvasGroup = Group(Row(startOver, offer = Row()).Gaps(24).Centered()));
    }

    /// <summary>
    /// Everything that depends on the entry is set anew here, since the same popover can be shown
    /// again for another stage.
    /// </summary>
    protected override void OnShow()
    {
        Listen(StoreChannels.OnProductExchange, Hide);
        Listen(ExchangeController.OnProgressChanged, ShowProgress);
        // The event tells only of changes, so the state at the start is read once by hand.
        ShowProgress();
        var (config, entry) = (OnlineSettings.KnockoutConfig, Account.Knockout!);
        // The index counts from 0 and the player from 1, so index 2 is shown as stage 3.
        message.Words = T("KNOCKOUT.INSUFFICIENT_LIVE.MESSAGE", entry.KnockoutIndex + 1);
        // Giving the entry up makes sense only while a new ticket can still be bought.
        startOver.Object.SetActive(config.CanBuyTicket);
        // Where the server names no price for this stage, there is nothing to buy.
        var prices = config.KnockoutBets.ElementAtOrDefault(entry.BetIndex)?.ExchangeAmounts ?? [];
        // Picks the one price at the stage's index and makes at most one button. With prices 10,
        // 20 and 30, index 2 offers 30, while index 3 leaves the row empty instead of throwing.
        offer.Refill(prices.Skip(entry.KnockoutIndex).Take(1).Select(price => new TarvoExchangeButton(
            new(PRODUCT_TYPES.KNOCKOUT_HEALTH, 0) { Price = new(PRODUCT_TYPES.TARVO_MONEY, price) },
            T("KNOCKOUT.INSUFFICIENT_LIVE.CONTINUE"), STORE_PATHS.KNOCKOUT_INSUFFICIENT_LIVE)));
        // The offer ends with the time for buying lives or with the tournament, whichever comes
        // first. With 10 minutes for the one and 4 for the other, it closes after 4.
        closeTimer.Start(Math.Min(entry.BuyHealthUntil.RemainingTime, config.RemainingTime.RemainingTime));
    }

    /// <summary>
    /// Without this the timer would run on while hidden and raise TimeRanOut after the player has
    /// already chosen.
    /// </summary>
    protected override void OnHide() => closeTimer.Stop();

    /// <summary>No starting over while a life is being bought: it would be lost with the entry.</summary>
    void ShowProgress() => startOverBtn.Interactable = !ExchangeController.Instance.IsInProgress;

    /// <summary>
    /// Also checks the lock with each tick, so the buttons come back by themselves once no deletion
    /// is awaited.
    /// </summary>
    void OnTick(Timer left)
    {
        // The format with hours is used from one full hour on, the shorter one below that.
        timerText.Text = left.ToTimeSpan.TotalHours < 1 ? left.ToStringDDMM() : left.ToStringHHDDMM();
        // The server may not have heard that the player starts over.
        buttonsCanvasGroup.Interactable = !Account.IsWaitingDeleteKnockout;
    }

    /// <summary>
    /// Hides first, so that a listener finds the popover already closed.
    /// </summary>
    void OnTimeOver()
    {
        Hide();
        TimeRanOut?.Invoke();
    }

    void OnStartOverBtnClicked()
    {
        var entry = Account.Knockout!;
        // The price of the ticket the player holds, or 0 if the configuration has no bet at that
        // index.
        var fee = OnlineSettings.KnockoutConfig.KnockoutBets.ElementAtOrDefault(entry.BetIndex)?.BetAmount ?? 0;
        // Nothing is given up yet: only the OK button of this box calls StartOver. From index 1 on
        // the text is the one for stages, with the index as the number already passed.
        MenuManager.ShowInfoBox(new()
        {
            Title = Localization.GetText("KNOCKOUT.START_OVER.TITLE"),
            Message = Localization.GetText(
                entry.KnockoutIndex > 0 ? "KNOCKOUT.START_OVER.STAGES" : "KNOCKOUT.START_OVER.ENTRY",
                StringUtils.ToDotNumber(fee), entry.KnockoutIndex),
            PanelType = InfoBox.PANEL_TYPE.SMALL,
            IsCancelBtnEnable = true,
            CancelBtnColor = InfoBox.BTN_COLORS.BLUE,
            OkBtnText = Localization.GetText("KNOCKOUT.INSUFFICIENT_LIVE.START_OVER"),
            OkBtnColor = InfoBox.BTN_COLORS.RED,
            OkBtnClickAction = StartOver,
            IsOkIrreversible = true,
        });
    }

    /// <summary>
    /// Hides at once without waiting for the answer. OnHide stops the timer, so TimeRanOut is not
    /// raised on this way.
    /// </summary>
    void StartOver()
    {
        new DeleteKnockoutRequest().Send();
        Hide();
    }
}
