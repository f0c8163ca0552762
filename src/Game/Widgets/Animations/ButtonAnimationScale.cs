/*
 * Shrinks its container while the pointer is down and brings it back on release. Disabling it ends
 * the motion and restores the size at once, so it isn't left small after an interrupted press.
 */
namespace Tarvo.Game.Widgets.Animations;

/// <summary>Makes something smaller while it is pressed: for pictures that are buttons.</summary>
public sealed class ButtonAnimationScale(UIRect? container = null) : Component, IPointerDown, IPointerUp
{
    Vector3 originalScale = Vector3.One;

    public Vector3 TargetScale { get; init; } = new(0.95f);

    public double Duration { get; init; } = 0.2;

    public EaseFunction Easing { get; init; } = Ease.OutCirc;

    UIRect Container => container ?? Rect;

    public void OnPointerDown(PointerEvent e) => ScaleTo(TargetScale);

    public void OnPointerUp(PointerEvent e) => ScaleTo(originalScale);

    /// <summary>
    /// Read once at the start; a scale given to the container later isn't the one it returns to.
    /// </summary>
    protected override void OnStart() => originalScale = Container.Scale;

    protected override void OnDisable()
    {
        Tween.KillAll(this);
        Container.Scale = originalScale;
    }

    void ScaleTo(Vector3 scale)
    {
        Tween.KillAll(this);
        Container.ScaleTo(scale, Duration).Ease(Easing).For(this);
    }
}
