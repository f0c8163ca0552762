/*
 * Puts together the slot machine menu with one tab for chips and one for free spins. Build creates
 * both tabs around a single shared machine, registers their controls with it and attaches the
 * onboarding hints. Showing the menu subscribes to the slot machine's informer channel and may
 * start the tutorial; hiding it unsubscribes.
 */
using Tarvo.Game.Chat;
using Tarvo.Game.MiniGames.Bets;
using Tarvo.Game.MiniGames.FreePlays;
using Tarvo.Game.Store;
using Tarvo.Game.Tutorials;
using Tarvo.Game.Tutorials.Guides;

namespace Tarvo.Game.MiniGames.SlotMachine.Screens;

[Menu(Menus.SlotMachine)]
public sealed class SlotMachineMenu : BaseOfMiniGameMenu<SlotMachineConfigViewModel, SlotMachineResponseViewModel>
{
    readonly SlotMiniGameMachine machine = new();

    /// <summary>
    /// Null while the free spins are open, since the automatic button belongs to the chip tab.
    /// </summary>
    protected internal override Button? MainButton => machine.Tabs[0].IsOnScreen ? machine.AutoActionButton?.Button : null;
    protected override AD_PLACES AdPlace => AD_PLACES.slot_machine_interstitial;
    /// <summary>
    /// One running tab is enough to hold back the ad, even if the other is on screen.
    /// </summary>
    protected override bool AdEvaluateAdEligibility => !machine.Tabs.Exists(tab => tab.IsRunning);

    protected override Part[] Build()
    {
        var (chips, free) = (new SpecialSlotMachineTab(machine), new RewardedSlotMachineTab(machine));
        var tabs = new FreePlayTabs(machine.MiniGameType, chips, free, free.FreePlays);
        // The order matters: MainButton and OfferTutorial take Tabs[0] to be the chip tab.
        machine.Tabs.AddRange(chips, free);
        machine.GameButtons.AddRange(tabs.Toggles);
        machine.GameCanvasGroups.Add(free.FreePlays.VideoGroup);
        machine.AutoActionButton = chips.SpinButton;
        // The tab's type doubles as its index in the bar, and the hint compares the open tab with
        // the same number.
        tabs.Bar.Tabs[(int)free.Type].With(new SecondRewardedSlotOnboardingStep(tabs.Bar).Fill());
        free.FreePlays.VideoGroup.With(new ThirdRewardedSlotOnboardingStep(free.FreePlays.Object.InChildren<Button>(true)!).Fill());

        var balances = new MenuHeader(STORE_PATHS.SLOT_MACHINE_CHIP_BTN, STORE_PATHS.SLOT_MACHINE_TARVO_MONEY_BTN);
        var parts = Framed(machine,
            new(T("LOBBY.MINI.SLOT_MACHINE"), Grounds.Slot, balances, tabs.Game) { Leaderboard = LEADERBOARD_TYPES.SLOT_MACHINE });
        Object.Add(new RewardedCycleController<SlotMachineConfigViewModel, SlotMachineResponseViewModel>(
            machine, free.Reels, tabs.Updater));
        return parts;
    }

    protected override void OnAfterShow(object? param)
    {
        new InformerSubRequest(InformerChannels.SLOT_MACHINE).Send();
        AnalyticFactory.SlotMachineScreenOpened();
        if (TutorialController.IsTutorialAvailable(TUTORIAL_TYPES.SLOT_MACHINE)) StartRoutine(OfferTutorial());
    }

    /// <summary>
    /// Pairs with the subscription in OnAfterShow, so keep the two channels the same.
    /// </summary>
    protected override void OnAfterHide() => new InformerUnsubRequest(InformerChannels.SLOT_MACHINE).Send();

    /// <summary>It speaks of the stake, so it waits while the machine loads or shows the free spins.</summary>
    IEnumerator<Wait> OfferTutorial()
    {
        // Both conditions must hold in the same check: a ready machine with the free spins open
        // keeps waiting until the player returns to the chip tab.
        yield return Wait.Until(() => State == MachineState.Ready && machine.Tabs[0].IsOnScreen);
        new SlotMachineFeatureTutorial(Object.InChildren<BetController>()!, machine.AutoActionButton!).Offer();
    }
}
