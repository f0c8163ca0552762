using Tarvo.Game.MiniGames.Bets;
using Tarvo.Game.Store;

namespace Tarvo.Game.MiniGames.Aviator;

/// <summary>Flights for a stake.</summary>
public sealed class SpecialAviatorTab : AviatorTab
{
    static readonly Gradient day =
        Gradient.Down(Color.Hex("#123F8C", "#2272CC", "#5DB7F2", "#C4ECFF"));

    readonly BetController betController = new();

    public SpecialAviatorTab(AviatorMiniGameMachine machine) : base(machine, day) => Helper = new(betController, ActionButton)
    {
        StorePath = STORE_PATHS.AVIATOR_INSUFFICIENT_CHIP,
        InsufficientChipKey = "PLINKO.INSUFFIENCT_CHIP",
        IsChipInsufficient = () => GameManager.Account?.Chip < betController.CurrentBetAmount && !machine.IsRunning,
        Request = () => Config is { BetAmounts.Length: > 0 } config
            ? new AviatorPlayRequest(betController.CurrentIndex, config.ConfigIndex, Type)
            : null,
        IsRunning = () => machine.IsRunning || IsRunning,
    };

    public AviatorActionButton ActionButton { get; } = new();
    public override BetableMiniGameType Type => BetableMiniGameType.Special;
    protected override long Stake => betController.CurrentBetAmount;

    public override void Initialize()
    {
        base.Initialize();
        if (Config is { } config) betController.SetBetAmounts(config.BetAmounts, config.BetPercentage * Account.Chip);
    }

    protected override RowLayout Controls() =>
        Row(betController.Named("Bet").Sized(440), new AviatorPlayButton(Plane, ActionButton).Sized(560));
}

public sealed class AviatorActionButton : AutoActionButton
{
    public override void SetState(bool autoRun) => base.SetState(false);

    protected override string GetLocalizationLockKey(STATES state) =>
        state == STATES.INSUFFICIENT_CHIP ? "SLOT_MACHINE.BUY_CHIP" : "AVIATOR.PLAY";

    protected override string GetLocalizationInfoKey(STATES state) => "AVIATOR.PLAY_INFO";

    protected override void OnMachineRun(STATES state) => AnalyticFactory.SpecialAviatorPlayButtonClicked();
}
