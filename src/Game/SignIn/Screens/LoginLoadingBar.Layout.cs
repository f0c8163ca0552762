/*
 * Shows one number in three ways: the Progress setter calls UpdateLoadingScreen, which sets the
 * width of the fill, the caption and the percentage together.
 */
namespace Tarvo.Game.SignIn.Screens;

partial class LoginLoadingBar
{
    Image bar = null!;
    Label loadingText = null!, percentageText = null!;

    protected override Part[] Build() =>
    [
        Column(
            Panel(Plates.Track, bar = Panel(Plates.Progress).Fill()).Sized(height: 24),
            Row(loadingText = Label("", 26, color: Palette.SecondText).Over(SharpShadow).Grow(), percentageText = Title("", 26, Palette.Gold))
        ).Gaps(18),
    ];

    void UpdateLoadingScreen(float progress, string captionKey)
    {
        bar.Rect.AnchorMax = new(progress, 1);
        loadingText.Words = T(captionKey);
        // The cast cuts off, so 0.999 still shows as 99.
        percentageText.Words = T("PLAIN.PERCENT", (int)(progress * 100));
    }
}
