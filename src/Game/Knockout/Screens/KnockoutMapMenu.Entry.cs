/*
 * Decides whether the knockout map opens and carries the player from its start button into the
 * tournament. ResetStartButton picks the button from the player's entry and the bets on offer, and
 * that button's handler leads to the fee panel, the purchase, the search for opponents or the
 * lives popover. selectedBetAmountIndex carries the chosen fee to BuyTicket. The purchase is
 * answered by a change of the entry, which OnEntryChanged takes as the answer only while the wait
 * in buying is on.
 */
using Tarvo.Game.Store;
using Tarvo.Game.Store.Screens;
using Tarvo.Game.Tables;

namespace Tarvo.Game.Knockout.Screens;

// The way to the map, and from its start button into the tournament.
partial class KnockoutMapMenu
{
    public enum BUTTON_STATES { PLAY, START, INSUFFICIENT_LIVE }

    int selectedBetAmountIndex = -1;
    AnswerWait buying = null!;

    protected internal override Button? MainButton => buttonUpdater.States.ElementAtOrDefault(buttonUpdater.State)?.Get<Button>();

    /// <summary>
    /// The index -1, or one beyond a list of bets that has since become shorter, finds nothing here
    /// instead of throwing.
    /// </summary>
    KnockoutConfigViewModel.KnockoutBet? SelectedBet => KnockoutConfig.KnockoutBets.ElementAtOrDefault(selectedBetAmountIndex);

    /// <summary>Opens the map, or tells the player why it stays shut.</summary>
    /// <param name="expectedGameType">What the player wants to play there.</param>
    public static void Navigate(GAME_TYPES? expectedGameType = null)
    {
        // The arms are tried in order, so the later ones can count on a config. Without an
        // expected type the game is compared with itself and passes.
        var reason = GameManager.OnlineGameSettings?.KnockoutConfig switch
        {
            null or { StateByMe: KNOCKOUT_STATE.DEACTIVE } => "SFS_ACTION.KNOCK_OUT_CLOSED",
            { StateByMe: KNOCKOUT_STATE.LEVEL_NOT_ENOUGH } => "SFS_ACTION.KNOCK_OUT_LEVEL",
            { GameType: var game } when !GamePlayControl.CanLoad(game) || (expectedGameType ?? game) != game =>
                "KNOCKOUT.NOT_SUITABLE_WITH_SELECTED_GAME_TYPE",
            _ => null,
        };
        if (reason == null) MenuManager.NavigateTo(Menus.KnockOutMap, Menus.MainLobby, isCloseCurrentMenu: true);
        else InGameNotification.Tell(reason);
    }

    static void SayEntryClosed()
    {
        // Whole minutes, rounded down but at least one: 150 seconds give 2, and 30 seconds give 1
        // instead of 0.
        var minutes = Math.Max(1, (long)DateUtils.MillisecondToTimeSpan(KnockoutConfig.RemainingTime.RemainingTime).TotalMinutes);
        var dialog = InfoBox.Say("KNOCKOUT.LOGIN_TIME_TITLE", "KNOCKOUT.LOGIN_TIME", $"{minutes} {T("KNOCKOUT.MINUTE")}");
        MenuManager.ShowInfoBox(dialog with { PanelType = InfoBox.PANEL_TYPE.SMALL });
    }

    void ResetStartButton()
    {
        if (KnockOut is { HealthCount: < 1 }) buttonUpdater.SetState(BUTTON_STATES.INSUFFICIENT_LIVE);
        else if (KnockOut != null) OfferPlay(T("PLAY"));
        else if (KnockoutConfig.KnockoutBets is not [var only]) buttonUpdater.SetState(BUTTON_STATES.START);
        else
        {
            // A single bet leaves nothing to choose, so it is selected here, the fee panel is
            // skipped and the button shows the price.
            selectedBetAmountIndex = 0;
            OfferPlay(ProductStringUtils.Short(only.BetAmount, includeDollar: true));
        }
    }

    void OfferPlay(Words text)
    {
        playBtn.Words = text;
        buttonUpdater.SetState(BUTTON_STATES.PLAY);
    }

    void OnStartBtnClicked()
    {
        selectedBetAmountIndex = -1;
        fees.Refill(KnockoutConfig.KnockoutBets.Select(FeeItem));
        toggleGroupControl.UpdateToggleList();
        feePanel.Object.SetActive(!feePanel.Object.ActiveSelf);
    }

    void CloseFees()
    {
        // Hidden first, as UpdateView leaves the start button alone while the panel is open.
        feePanel.Object.SetActive(false);
        UpdateView();
    }

    void OnToggleChange(int index)
    {
        selectedBetAmountIndex = index;
        OfferPlay(T("PLAY"));
        ShowReward();
        AnimationUtils.GetFlatScaleBounce(rewardTxt.Rect, 0.3, 1.15f);
    }

    void OnNoLivesBtnClicked()
    {
        UpdateView();
        ShowInsufficientLivePopover();
    }

    void OnPlayBtnClicked()
    {
        // An entry with lives needs no ticket. One without lives, or no chosen bet, means the
        // button is out of date, so the view is only drawn again.
        if (KnockOut is { HealthCount: > 0 }) MenuManager.NavigateTo(Menus.KnockOutMatching);
        else if (KnockOut != null || SelectedBet is not { } bet) UpdateView();
        else if (!KnockoutConfig.CanBuyTicket) SayEntryClosed();
        else if (Account.Chip >= bet.BetAmount) BuyTicket(bet);
        else StoreMenu.OpenStore(STORE_PATHS.KNOCKOUT_PLAY_BUTTON_INSUFFIENCT_CHIP, info: T("INSUFFICIENT_CHIP"));
    }

    void BuyTicket(KnockoutConfigViewModel.KnockoutBet bet)
    {
        feePanel.Object.SetActive(false);
        // The wait begins before the request goes out, so that the change of the entry finds it
        // on.
        buying.Begin();
        new StartKnockoutRequest(selectedBetAmountIndex) { Price = new(PRODUCT_TYPES.CHIP, bet.BetAmount) }.Send();
    }

    void ShowBuying(bool isOn)
    {
        startButtons.Interactable = !isOn;
        if (!isOn && Object.ActiveInHierarchy) UpdateView();
    }
}
