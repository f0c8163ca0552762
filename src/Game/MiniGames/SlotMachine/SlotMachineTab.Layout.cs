using Tarvo.Game.Rewards;

namespace Tarvo.Game.MiniGames.SlotMachine;

partial class SlotMachineTab
{
    const float Width = 1100, CabinetHeight = 640, Rim = 84, ControlsHeight = 124;

    static readonly Color ink = Color.Hex("#4A1C7A");

    readonly SlotMachinePayoffPopovers payoffs = new();
    WinnerTicker ticker = null!;
    Label result = null!;
    Particles winParticle = null!;

    protected abstract VectorSprite Machine { get; }

    /// <summary>The row below the cabinet.</summary>
    protected abstract RowLayout Controls(Button payoffToggle);

    protected override Part[] Build()
    {
        Reels.OnGameComplete += OnGameComplete;
        Reels.OnSlotStopping += OnSlotStopping;
        var payoffToggle = Button(Plates.Blue, "Payoffs", Column(
            Icon(Icons.FormatListBulleted).Over(SharpShadow),
            Title(T("SLOT_MACHINE.PAYOFFS"), 24, align: TextAlign.Center).Over(SharpShadow)).Centered().Fill());
        var cabinet = Panel(Machine,
            (ticker = new(ink, () => IsRunning)).At(48, 24, Width - 96, Rim - 24),
            Reels.Fill(52, Rim, 52, Rim),
            result = Title("", 40, ink, TextAlign.Center).AtFoot(0, Rim / 2 + 12, Width - 96, Rim - 24));
        return
        [
            payoffs.AtCenter(0, -76, Width + 2 * (SlotMachinePayoffPopovers.WingWidth + 24), CabinetHeight),
            Column(cabinet.Sized(height: CabinetHeight), Controls(payoffToggle.Sized(190).OnClick(payoffs.Toggle))
                .Gaps(24).Stretched().Sized(height: ControlsHeight)).Gaps(28).AtCenter(0, 0, Width),
            winParticle = Splendor.Fountain(Showers.Chips),
            // It hangs above the middle row, which shows why.
            BigWin.AtCenter(0, -280, Width, CabinetHeight),
        ];
    }
}
