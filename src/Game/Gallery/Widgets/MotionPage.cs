/*
 * Compares easing functions by letting one chip for each run the same way in the same time. Build
 * makes the chips and the button, and OnStart sets the chips moving. The button lets a shower of
 * chips burst from its own position.
 */
using Material.Icons;
using Tarvo.Engine.Tweens;
using Tarvo.Game.Look;
using static Tarvo.Engine.UI.Layouts;
using static Tarvo.Game.Look.Kit;

namespace Tarvo.Game.Gallery.Widgets;

/// <summary>The ways to get along, side by side, and what flies when something is won.</summary>
[Entry("Hareket", Shelf.Interface, MaterialIconKind.MotionPlay)]
public sealed class MotionPage : Page
{
    const float Way = 900;

    static readonly (string Name, EaseFunction Ease)[] eases =
    [
        ("Linear", Ease.Linear), ("OutQuad", Ease.OutQuad), ("InOutCubic", Ease.InOutCubic), ("OutBack", Ease.OutBack),
        ("OutElastic", Ease.OutElastic), ("OutBounce", Ease.OutBounce),
    ];

    /// <summary>
    /// One chip for each entry of eases, in the same order, so that an index fits both.
    /// </summary>
    Image[] runners = [];
    Particles shower = null!;

    protected override Part[] Build()
    {
        runners = [.. eases.Select((_, row) => Panel(Treasures.Chip).At(220, 90 * row, 64, 64))];
        // The shower is returned beside the sheet and not in it, so it fills the page itself.
        shower = New<Particles>("Shower").Fill();
        shower.Kind = Showers.Chips;
        var win = Button(Plates.Orange, Treasures.Chip, "Kazan").At(0, 600, 300, 74);
        win.Clicked += () => shower.Burst(win.Rect.WorldPosition, 40);
        return [.. Sheet([.. eases.Select((ease, row) => Label(ease.Name, 26).At(0, 16 + 90 * row, 200, 32)), .. runners, win]), shower];
    }

    protected override void OnStart()
    {
        // Each chip goes from 220 to 1120 and back without end. All have the same time and delay,
        // so only the easing sets them apart.
        for (var i = 0; i < runners.Length; i++)
            runners[i].Rect.MoveXTo(runners[i].Rect.Position.X + Way, 1.4).Ease(eases[i].Ease).Delay(0.4).Loop(Tween.Forever, LoopKind.YoYo);
    }
}
