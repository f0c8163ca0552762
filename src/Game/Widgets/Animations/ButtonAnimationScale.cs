namespace Tarvo.Game.Widgets.Animations;

/// <summary>Makes something smaller while it is pressed: for pictures that are buttons.</summary>
public sealed class ButtonAnimationScale(UIRect? container = null) : Component, IPointerDown, IPointerUp
{
    const float TargetScale = 0.95f;
    const double Duration = 0.2;

    Vector3 originalScale = Vector3.One;

    UIRect Container => container ?? Rect;

    public void OnPointerDown(PointerEvent e) => ScaleTo(new(TargetScale));

    public void OnPointerUp(PointerEvent e) => ScaleTo(originalScale);

    protected override void OnStart() => originalScale = Container.Scale;

    protected override void OnDisable()
    {
        Tween.KillAll(this);
        Container.Scale = originalScale;
    }

    void ScaleTo(Vector3 scale)
    {
        Tween.KillAll(this);
        Container.ScaleTo(scale, Duration).Ease(Ease.OutCirc).For(this);
    }
}
