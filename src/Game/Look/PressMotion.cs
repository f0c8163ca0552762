using Tarvo.Engine;
using Tarvo.Engine.Tweens;
using Tarvo.Engine.UI;

namespace Tarvo.Game.Look;

/// <summary>Lets a button's top go down on its edge while it is pressed.</summary>
public sealed class PressMotion : Component, IPointerDown, IPointerUp
{
    const float Depth = 4;

    /// <summary>What goes down; by itself the first child.</summary>
    UIRect Top => Object.Children[0].Rect;

    public void OnPointerDown(PointerEvent e) => Go(-Depth, 0.06, Ease.OutQuad);

    public void OnPointerUp(PointerEvent e) => Go(0, 0.12, Ease.OutBack);

    protected override void OnDisable()
    {
        Tween.KillAll(Top);
        Top.Position = Top.Position with { Y = 0 };
    }

    void Go(float y, double seconds, EaseFunction ease)
    {
        Tween.KillAll(Top);
        Top.MoveYTo(y, seconds).Unscaled().Ease(ease);
    }
}
