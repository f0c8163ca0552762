namespace Tarvo.Game.Tutorials.Screens;

/// <summary>The inside of a window in which the guide puts a choice to the player.</summary>
static class GuideCard
{
    public static Part[] Parts(VectorSprite guide, Image picture, Label text, Button second, Button first) =>
    [
        Panel(guide).AtBottom(24, 0, 384, 512),
        Column(
            Row(picture).Centered(),
            Column(text).Centered().Grow(),
            Row(second.Grow(), first.Grow()).Gaps(20).Stretched().Sized(height: 92)
        ).Gaps(16).Fill(430, 134, 44, 44),
    ];
}
