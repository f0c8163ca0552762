using Tarvo.Game.MiniGames.Bets;

namespace Tarvo.Game.MiniGames.SlotMachine;

public sealed class SlotMiniGameMachine : MiniGameMachine<SlotMachineConfigViewModel, SlotMachineResponseViewModel>
{
    public List<SlotMachineTab> Tabs { get; } = [];

    /// <summary>What the last play has cost. By the time it is shown, another stake or tab may be chosen.</summary>
    public long Paid { get; set; }

    public override MiniGameTypes MiniGameType => MiniGameTypes.SLOT_MACHINE;
    protected override AbstractSFSZoneRequest ConfigRequest => new SlotMachineConfigRequest();
    protected override IListenable<SlotMachineConfigViewModel> ConfigListener => SlotMachineChannels.OnSlotMachineConfig;
    protected override IListenable<SlotMachineResponseViewModel> ResponseListener => SlotMachineChannels.OnRunSlotMachine;
    protected override bool IsRewardedSupported => true;

    protected override void AddListenerPlayRequest() => this.Listen(SlotMachineChannels.OnSlotMachinePlayRequest, OnPlayRequestSent);

    protected override void Initialize() => Tabs.ForEach(tab => tab.Initialize());
}

public class SlotMachineSpinButton : AutoActionButton
{
    protected override string GetLocalizationLockKey(STATES state) => state switch
    {
        STATES.MANUAL_RUN => "SLOT_MACHINE.SPIN",
        STATES.AUTO_RUN => "SLOT_MACHINE.AUTO",
        _ => "SLOT_MACHINE.BUY_CHIP",
    };

    protected override string GetLocalizationInfoKey(STATES state) =>
        state == STATES.AUTO_RUN ? "SLOT_MACHINE.TAB_TO_STOP" : "SLOT_MACHINE.HOLD_FOR_AUTO";

    protected override void OnMachineRun(STATES state) => AnalyticFactory.SpecialSlotSpinButtonClicked();
}
