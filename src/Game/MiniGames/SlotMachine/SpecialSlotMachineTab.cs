using Tarvo.Game.MiniGames.Bets;
using Tarvo.Game.Store;

namespace Tarvo.Game.MiniGames.SlotMachine;

/// <summary>Spins for a stake, one by one or automatically.</summary>
public sealed class SpecialSlotMachineTab : SlotMachineTab
{
    readonly BetController betController = new();

    public SpecialSlotMachineTab(SlotMiniGameMachine machine) : base(machine) => Helper = new(betController, SpinButton)
    {
        StorePath = STORE_PATHS.SLOT_MACHINE_INSUFFIENCT_CHIP,
        InsufficientChipKey = "SLOT_MACHINE.INSUFFIENCT_CHIP",
        IsChipInsufficient = () => GameManager.Account?.Chip < Stake && !IsRunning,
        Request = () => Config is { BetAmounts.Length: > 0 } config
            ? new SlotMachinePlayRequest(betController.CurrentIndex, config.ConfigIndex, Type)
            : null,
        IsRunning = () => IsRunning,
    };

    public SlotMachineSpinButton SpinButton { get; } = new();
    public override BetableMiniGameType Type => BetableMiniGameType.Special;
    protected override long Stake => betController.CurrentBetAmount;
    protected override VectorSprite Machine => Cabinet.Of("#FFC757", "#E08214", "#8A4A08");

    public override void Initialize()
    {
        base.Initialize();
        if (Config is { } config) betController.SetBetAmounts(config.BetAmounts, config.BetPercentage * Account.Chip);
    }

    protected override RowLayout Controls(Button payoffToggle) =>
        Row(betController.Named("Bet").Sized(440), payoffToggle, SpinButton.Grow());

    protected override void OnGameComplete()
    {
        base.OnGameComplete();
        SpinButton.OnGameCompleted(BigWin);
    }
}
