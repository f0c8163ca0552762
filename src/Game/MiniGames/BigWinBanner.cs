using Tarvo.Game.Rewards;

namespace Tarvo.Game.MiniGames;

/// <summary>Lies over a machine for two seconds when it pays big.</summary>
public sealed class BigWinBanner : View
{
    const float RibbonWidth = 860;

    static readonly VectorSprite sum = Plates.Flat(Palette.Night.WithAlpha(0.88f), Plate.Round);

    OpacityGroup banner = null!;
    Label amount = null!;

    public bool IsShown => banner.Object.ActiveSelf;

    public void Show(long reward)
    {
        Tween.KillAll(this);
        (amount.Text, banner.Rect.Scale, banner.Alpha) = (ProductStringUtils.ChipToString(reward, true), Vector3.Zero, 1);
        banner.Object.SetActive(true);
        new Sequence(this)
            .Append(banner.Rect.ScaleTo(1, 0.35).Ease(Ease.OutBack))
            .Insert(1.8, banner.FadeTo(0, 0.2))
            .OnComplete(() => banner.Object.SetActive(false));
    }

    protected override Part[] Build() =>
    [
        banner = Splendor.Untouchable(
            Panel(Splendor.Rays).AtCenter(0, 0, 1000, 1000),
            Column(
                Panel(Awards.Ribbon, Title(T("SLOT_MACHINE.BIG_WIN"), 80, align: TextAlign.Center).Over(DeepShadow).Fill(170, 0, 170, 34))
                    .Sized(RibbonWidth, Awards.RibbonRatio * RibbonWidth),
                Row(amount = Title("", 68, Palette.Gold)).Gaps(0, new Padding(48, 8, 48, 8)).On(sum)
            ).Gaps(-18).Centered().AtCenter()).Hidden(),
    ];

    protected override void OnEnable() => banner.Object.SetActive(false);

    // It stays in sight while its screen fades out.
    protected override void OnDisable() => Tween.KillAll(this);
}
