using Tarvo.Game.Rewards;

namespace Tarvo.Game.MiniGames.SlotMachine;

partial class SlotMachineTab
{
    const float Width = 1100, CabinetHeight = 640, Rim = 84, ControlsHeight = 124;

    static readonly Color ink = Color.Hex("#4A1C7A");

    readonly PayoffTable payoffs = new();
    WinnerTicker ticker = null!;
    Label result = null!, bigWinText = null!;
    OpacityGroup bigWin = null!;
    Particles winParticle = null!;

    protected abstract Plate Cabinet { get; }

    /// <summary>The row below the cabinet.</summary>
    protected abstract RowLayout Controls(Button payoffToggle);

    protected override Part[] Build()
    {
        var payoffToggle = Button(Plates.Blue, "Payoffs", Column(
            Icon(Icons.FormatListBulleted), Title(T("SLOT_MACHINE.PAYOFFS"), 24, align: TextAlign.Center)).Centered().Fill());
        var cabinet = Panel(Cabinet.Top,
            (ticker = new(ink, () => IsRunning)).At(40, 4, Width - 80, Rim - 8),
            Reels.Fill(40, Rim, 40, Rim),
            result = Title("", 46, ink, TextAlign.Center).AtFoot(0, Rim / 2, Width - 80, Rim - 8));
        return
        [
            payoffs.AtCenter(0, -76, Width + 2 * (PayoffTable.WingWidth + 24), CabinetHeight),
            Column(cabinet.Sized(height: CabinetHeight), Controls(payoffToggle.Sized(190).OnClick(payoffs.Toggle))
                .Gaps(24).Stretched().Sized(height: ControlsHeight)).Gaps(28).AtCenter(0, 0, Width),
            winParticle = Splendor.Fountain(Showers.Chips),
            bigWin = BigWinBanner().Hidden(),
        ];
    }

    /// <summary>It hangs above the middle row, which shows why.</summary>
    OpacityGroup BigWinBanner() => Splendor.Untouchable(
        Panel(Splendor.Rays).AtCenter(0, 0, 1000, 1000),
        Column(
            Title(T("SLOT_MACHINE.BIG_WIN"), 84, Palette.Gold, TextAlign.Center).Over(DeepShadow),
            bigWinText = Title("", 64, align: TextAlign.Center).Over(SoftShadow)
        ).Gaps(0, 28).On(Plates.Raised("#FF6B6B", "#B3203C").Whole).AtCenter(0, 0, 820)
    ).AtCenter(0, -280, Width, CabinetHeight);

    void ShowBigWin(long reward)
    {
        Tween.KillAll(bigWin);
        (bigWinText.Text, bigWin.Rect.Scale, bigWin.Alpha) = (ProductStringUtils.ChipToString(reward, true), Vector3.Zero, 1);
        bigWin.Object.SetActive(true);
        new Sequence(bigWin)
            .Append(bigWin.Rect.ScaleTo(1, 0.35).Ease(Ease.OutBack))
            .Insert(1.8, bigWin.FadeTo(0, 0.2))
            .OnComplete(() => bigWin.Object.SetActive(false));
    }
}
