using Tarvo.Game.Rewards;

namespace Tarvo.Game.MiniGames;

/// <summary>Lies over a machine for two seconds when it pays big.</summary>
public sealed class BigWinBanner : View
{
    OpacityGroup banner = null!;
    Label amount = null!;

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
                Title(T("SLOT_MACHINE.BIG_WIN"), 84, Palette.Gold, TextAlign.Center).Over(DeepShadow),
                amount = Title("", 64, align: TextAlign.Center).Over(SoftShadow)
            ).Gaps(0, 28).On(Plates.Raised("#FF6B6B", "#B3203C").Whole).AtCenter(0, 0, 820)).Hidden(),
    ];

    protected override void OnDisable()
    {
        Tween.KillAll(this);
        banner.Object.SetActive(false);
    }
}
