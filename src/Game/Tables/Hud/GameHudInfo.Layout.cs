using Tarvo.Game.Knockout;

namespace Tarvo.Game.Tables.Hud;

partial class GameHudInfo
{
    static readonly VectorSprite divider = Plates.Flat(Color.White.WithAlpha(0.15f), 0);

    readonly UITooltip rewardTip = Tooltip("", Side.Below), potTip = Tooltip("", Side.Below), cupTip = Tooltip("", Side.Below);
    Label gameName = null!, progress = null!, potAmount = null!, potTarget = null!, cupAmount = null!;
    Image gameIcon = null!;
    PotRewardItem potIcon = null!;
    IconGraphic privateMark = null!;
    AdaptiveIcon cupIcon = null!;
    AmountLabel rewardAmount = null!;
    RowLayout reward = null!, pot = null!, cup = null!, stage = null!;

    protected override Part[] Build() =>
    [
        Column(
            Row(Header()),
            Row(
                pot = Explained(potTip, "Pot", HudKit.Pill(
                    potIcon = new PotRewardItem().Sized(40, 40), potAmount = Title("", 24, Palette.Gold), potTarget = Note(""))),
                stage = HudKit.Pill(new KnockoutGameTableHUD()).Hidden(),
                cup = Explained(cupTip, "Cup", HudKit.Pill(cupIcon = OptionalImage().Sized(38, 38), cupAmount = Title("", 24)))
            ).Gaps(12)).Gaps(12),
    ];

    static RowLayout Explained(UITooltip tooltip, string name, RowLayout fact)
    {
        fact.Named(name).With(tooltip).With(New<HitArea>("Reach").Fill(0, -6, 0, -6)).AsButton(tooltip.ToggleState, SOUNDS.TOOLTIP);
        return fact;
    }

    RowLayout Header() => Row(
        gameIcon = New<Image>("Game").Sized(60, 60),
        Column(
            Row(gameName = Title("", 28), privateMark = Icon(Icons.Lock, Palette.SecondText).Sized(24, 24)).Gaps(8),
            progress = Note("")),
        reward = Explained(rewardTip, "Reward",
            Row(Panel(divider).Sized(2, 48), rewardAmount = Chips(0, 32).Short()).Gaps(22, new Padding(8, 0, 0, 0)))
    ).Gaps(14, new Padding(16, 0, 26, 0)).Sized(height: 84).On(Plates.Glass);
}
