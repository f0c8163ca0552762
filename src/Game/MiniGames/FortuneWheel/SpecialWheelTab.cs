using Tarvo.Game.Lobby.Popups;
using Tarvo.Game.MiniGames.FortuneWheel.Screens;
using Tarvo.Game.Rewards.Screens;
using Tarvo.Game.Store;

namespace Tarvo.Game.MiniGames.FortuneWheel;

/// <summary>The wheel for the player's own spins. The server pays at once, so the balances wait until the prize is collected.</summary>
public sealed class SpecialWheelTab() : BaseWheel([Hues.Purple, Hues.Wine, Hues.Navy, Hues.Wine])
{
    Label spinsText = null!;
    bool isAnswerDue;

    protected override long RemainingTime => 0;
    protected override string ChangedVariable => UserVariableNames.FORTUNE_WHEEL_IAP;
    protected override IReadOnlyList<FortuneWheelItemModel> ItemModels => OnlineSettings.SpecialWheel.Items;
    protected override bool AutoUIInventoryUpdate => false;
    protected override Words WaitText => T("WHEEL.NO_SPINS");
    protected override SpinButtonState RestingButtonState => Account.FortuneWheelIAP > 0 ? SpinButtonState.Spin : SpinButtonState.WaitTime;

    protected override Part AboveSpinButton() => spinsText = Label("", 28, align: TextAlign.Center).Wrapped(2);

    protected override void OnShow()
    {
        base.OnShow();
        isAnswerDue = false;
        Listen(FortuneWheelChannels.OnRunSpecialFortuneWheel, OnRunSpecialWheel);
        if (Object.InParents<FortuneWheelMenu>()?.Path != STORE_PATHS.AUTO_LB_SPECIAL_WHEEL)
            AutoLBManager.Instance.PassSpecialWheelAutoLBCheck();
        AnalyticFactory.SpecialWheelShowed();
    }

    protected override void Refresh()
    {
        base.Refresh();
        spinsText.Words = Account.FortuneWheelIAP > 0 ? T("WHEEL.SPINS_LEFT", Account.FortuneWheelIAP) : T("WHEEL.HOW_TO_GET_SPINS");
    }

    protected override void OnSpinButtonClicked()
    {
        AnalyticFactory.SpecialWheelSpin();
        if (ButtonState == SpinButtonState.WaitTime) InGameNotification.Tell("WHEEL.HOW_TO_GET_SPINS");
        base.OnSpinButtonClicked();
    }

    protected override void SendRunRequest()
    {
        isAnswerDue = true;
        new RunFortuneWheelIAPRequest().Send();
    }

    protected override void OnClaimBtnClicked()
    {
        MenuManager.NavigateTo(Menus.RewardClaim, new RewardClaimMenu.Args([Prize!],
            StartChip: Before(Account.Chip, PRODUCT_TYPES.CHIP), StartTarvoMoney: Before(Account.TarvoMoney, PRODUCT_TYPES.TARVO_MONEY)));
        Initialize();

        long Before(long balance, PRODUCT_TYPES currency) => Prize!.ProductType == currency ? Math.Max(0, balance - Prize.Value) : balance;
    }

    // The store has this wheel too and can lie over the wheels' screen: only the one that asked turns.
    void OnRunSpecialWheel(RunFortuneWheelResponseIAP response)
    {
        if (isAnswerDue) OnRunWheelResponse(response);
        isAnswerDue = false;
    }
}
