/*
 * Runs up to four linear tweens on one object, one field for each kind, so move, scale, fade and
 * turn can overlap. Start ties them all to this component, which lets arrival or disabling kill
 * them together.
 */
namespace Tarvo.Game.Widgets.Unused;

/// <summary>Moves its object across the screen at an even pace, while it may grow, fade and turn. The arrival ends all of that.</summary>
public sealed class LerpAnimation : Component
{
    Tween? moving, scaling, fading, turning;

    public void TargetPoint(Vector2 end, double duration, Action? onTargetPosition = null)
    {
        // Closer than 0.1 the duration becomes 0: from (0, 0) to (0.05, 0) takes no time.
        Start(ref moving, Rect.MoveToWorld(end, Vector2.Distance(Rect.WorldPosition, end) < 0.1f ? 0 : duration)).OnComplete(() =>
        {
            // Killing comes first, so tweens that the callback starts here survive.
            Tween.KillAll(this);
            onTargetPosition?.Invoke();
        });
    }

    public void TargetPoint(Vector2 start, Vector2 end, double duration, Action? onTargetPosition = null)
    {
        Rect.WorldPosition = start;
        TargetPoint(end, duration, onTargetPosition);
    }

    public void TargetScale(float start, float end, double duration)
    {
        Rect.Scale = new(start);
        Start(ref scaling, Rect.ScaleTo(end, duration));
    }

    public void TargetAlfa(float start, float end, double duration)
    {
        var group = Object.GetOrAdd<OpacityGroup>();
        group.Alpha = start;
        Start(ref fading, group.FadeTo(end, duration));
    }

    public void TargetZAngle(float start, float end, double duration)
    {
        Rect.Rotation = new(0, 0, start);
        Start(ref turning, Rect.SpinTo(end, duration));
    }

    protected override void OnDisable() => Tween.KillAll(this);

    Tween Start(ref Tween? running, Tween next)
    {
        // Only the earlier tween of the same kind gives way, or two would drive one property.
        running?.Kill();
        return running = next.Ease(Ease.Linear).For(this);
    }
}
