namespace Tarvo.Engine.Tweens;

/// <summary>What can be set on any tween before it starts.</summary>
public static class TweenSettings
{
    /// <summary>Sets how it gets along. Without it, values follow <see cref="Tweens.Ease.Default"/> and sequences the clock.</summary>
    public static T Ease<T>(this T tween, EaseFunction ease) where T : Tween
    {
        tween.Easing = ease;
        return tween;
    }

    /// <summary>Waits before the first pass.</summary>
    public static T Delay<T>(this T tween, double seconds) where T : Tween
    {
        tween.Delay = seconds;
        return tween;
    }

    /// <summary>Sets the number of passes; <see cref="Tween.Forever"/> has no end.</summary>
    public static T Loop<T>(this T tween, int times, LoopKind kind = LoopKind.Restart) where T : Tween
    {
        tween.Loops = times;
        tween.LoopKind = kind;
        return tween;
    }

    /// <summary>Sets whom it belongs to: it ends with this object, rectangle or component, and is found by it.</summary>
    public static T For<T>(this T tween, object target) where T : Tween
    {
        tween.Target = target;
        return tween;
    }

    /// <summary>Called when its delay is over, before it reads its start values.</summary>
    public static T OnStart<T>(this T tween, Action callback) where T : Tween
    {
        tween.Started += callback;
        return tween;
    }

    /// <summary>Called when it has reached its end.</summary>
    public static T OnComplete<T>(this T tween, Action callback) where T : Tween
    {
        tween.Completed += callback;
        return tween;
    }

    /// <summary>Called when it is over, whether it was completed or killed.</summary>
    public static T OnEnd<T>(this T tween, Action callback) where T : Tween
    {
        tween.Ended += callback;
        return tween;
    }
}
