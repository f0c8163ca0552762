/*
 * Spends the player's own spins, one for each request. SendRunRequest hands the request and its
 * channel to answer, and OnRunSpecialWheel either turns the wheel or, when the page is off screen,
 * goes straight to the reward screen. An unclaimed prize is also shown when the page hides.
 * ShowClaim works out the balances from before the payment, so that the reward screen can start
 * from them.
 */
using Tarvo.Game.Lobby.Popups;
using Tarvo.Game.MiniGames.FortuneWheel.Screens;
using Tarvo.Game.Rewards;
using Tarvo.Game.Rewards.Screens;
using Tarvo.Game.Store;

namespace Tarvo.Game.MiniGames.FortuneWheel;

/// <summary>The wheel for the player's own spins. The server pays at once, so the balances wait until the prize is collected.</summary>
public sealed class SpecialWheelTab() : BaseWheel([Hues.Purple, Hues.Wine, Hues.Navy, Hues.Wine])
{
    readonly AwaitedPrize answer = new();
    Label spinsText = null!;

    /// <summary>
    /// Zero keeps the base from ever starting its countdown, so the headline about prizes shows
    /// instead.
    /// </summary>
    protected override long RemainingTime => 0;
    protected override string ChangedVariable => UserVariableNames.FORTUNE_WHEEL_IAP;
    protected override IReadOnlyList<FortuneWheelItemModel> ItemModels => OnlineSettings.SpecialWheel.Items;
    /// <summary>
    /// Makes the base hold the shown balances from the click on.
    /// </summary>
    protected override bool AutoUIInventoryUpdate => false;
    protected override Words WaitText => T("WHEEL.NO_SPINS");

    // One spin at a time, or the player would never see the prize of a late answer.
    protected override SpinButtonState RestingButtonState =>
        Account.IsPaying(PRODUCT_TYPES.IAP_FORTUNE_WHEEL) ? SpinButtonState.WaitResponse
        : Account.FortuneWheelIAP > 0 ? SpinButtonState.Spin : SpinButtonState.WaitTime;

    protected override Part AboveSpinButton() => spinsText = Label("", 28, align: TextAlign.Center).Wrapped(2);

    protected override void OnShow()
    {
        base.OnShow();
        // The path tells how the screen was opened, and the check is passed only when that was not
        // the special wheel's own automatic opening.
        if (Object.InParents<FortuneWheelMenu>()?.Path != STORE_PATHS.AUTO_LB_SPECIAL_WHEEL)
            AutoLBManager.Instance.PassSpecialWheelAutoLBCheck();
        AnalyticFactory.SpecialWheelShowed();
    }

    protected override void Refresh()
    {
        base.Refresh();
        // The base has no part for the number of spins, so each refresh rewrites it here.
        spinsText.Words = Account.FortuneWheelIAP > 0 ? T("WHEEL.SPINS_LEFT", Account.FortuneWheelIAP) : T("WHEEL.HOW_TO_GET_SPINS");
    }

    protected override void OnSpinButtonClicked()
    {
        AnalyticFactory.SpecialWheelSpin();
        if (ButtonState == SpinButtonState.WaitTime) InGameNotification.Tell("WHEEL.HOW_TO_GET_SPINS");
        base.OnSpinButtonClicked();
    }

    protected override void SendRunRequest() => answer.Ask(
        new RunFortuneWheelIAPRequest { Price = new(PRODUCT_TYPES.IAP_FORTUNE_WHEEL, 1) },
        FortuneWheelChannels.OnRunSpecialFortuneWheel, OnRunSpecialWheel);

    protected override void OnClaimBtnClicked()
    {
        // Must come before Initialize, which clears the Prize that this reads.
        ShowClaim();
        Initialize();
    }

    protected override void OnHide()
    {
        base.OnHide();
        // Prize is set as soon as the answer comes, so leaving while the wheel still turns shows
        // the prize too.
        if (Prize != null) ShowClaim();
    }

    void OnRunSpecialWheel(RunFortuneWheelResponseIAP response)
    {
        answer.End();
        // Off screen there is no wheel to watch. An answer without a valid slice opens nothing
        // there.
        if (IsOnScreen) OnRunWheelResponse(response);
        else if (response.WinnedItem is { } won) MenuManager.NavigateTo(Menus.RewardClaim, answer.ClaimOf([won.ProductItem]));
    }

    // The prize was paid while the wheel turned, and the balances can have changed since for other reasons.
    void ShowClaim()
    {
        MenuManager.NavigateTo(Menus.RewardClaim, new RewardClaimMenu.Args([Prize!],
            StartChip: Before(Account.Chip, PRODUCT_TYPES.CHIP), StartTarvoMoney: Before(Account.TarvoMoney, PRODUCT_TYPES.TARVO_MONEY)));

        // Only the prize's own currency is taken back: with 5000 chips after a prize of 1500 the
        // count starts at 3500, and the money stays as it is. If the chips have since dropped to
        // 1000, the start is 0 and not -500.
        long Before(long balance, PRODUCT_TYPES currency) => Prize!.ProductType == currency ? Math.Max(0, balance - Prize.Value) : balance;
    }
}
