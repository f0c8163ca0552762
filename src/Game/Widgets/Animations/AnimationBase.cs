namespace Tarvo.Game.Widgets.Animations;

/// <summary>A ready-made motion of its object, which plays when that is shown and stops when it is hidden.</summary>
public abstract class AnimationBase : Component
{
    public double Duration { get; init; } = 1;

    public EaseFunction Easing { get; init; } = Ease.Linear;

    public bool PlayOnEnable { get; set; } = true;

    /// <summary>The one that was played last.</summary>
    public Sequence? Sequence { get; private set; }

    public virtual void Play()
    {
        Sequence?.Kill();
        Sequence = CreateSequence().For(this);
    }

    public abstract Sequence CreateSequence();

    protected override void OnEnable()
    {
        if (PlayOnEnable) Play();
    }

    protected override void OnDisable() => Sequence?.Kill();
}

public static class AnimationUtils
{
    /// <summary>Swells with a bounce and comes back, in half of the time each.</summary>
    public static Sequence GetFlatScaleBounce(UIRect rect, double time, float maxScaleMultiplier) =>
        new Sequence(rect).Append(rect.ScaleTo(maxScaleMultiplier, time / 2).Ease(Ease.OutBack)).Append(rect.ScaleTo(1, time / 2));

    /// <summary>Shakes the parts of a form that are missing or wrong, one after the other.</summary>
    public static void Reject(params IEnumerable<Component> parts)
    {
        AudioManager.Play(SOUNDS.REJECT);
        foreach (var (place, part) in parts.Index())
        {
            Tween.CompleteAll(part.Rect);
            part.Rect.PunchPosition(new(16, 0), 0.4).Delay(place * 0.05);
        }
    }

    /// <summary>Gives a part an animation, or any other behaviour, within a layout.</summary>
    public static T Animated<T>(this T part, Component animation) where T : Component
    {
        ((Part)part).Object!.Add(animation);
        return part;
    }
}
