namespace Tarvo.Game.MiniGames.SlotMachine;

public static class SlotMachineChannels
{
    public static readonly Channel<SlotMachineConfigViewModel> OnSlotMachineConfig =
        new(ServerZoneCmds.GET_SLOT_MACHINE_CONFIG, o => new(o));
    public static readonly Channel<SlotMachineResponseViewModel> OnRunSlotMachine = new(ServerZoneCmds.RUN_SLOT_MACHINE, o => new(o));
    public static readonly Echo<SlotMachinePlayRequest> OnSlotMachinePlayRequest = new(ServerZoneCmds.RUN_SLOT_MACHINE);
}
