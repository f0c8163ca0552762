namespace Tarvo.Game.Widgets.Unused;

/// <summary>An animation that moves its object, which therefore must not be placed by a row or column.</summary>
public abstract class RectTransformAnimationBase : AnimationBase
{
    protected Vector2 OriginalAnchoredPosition { get; private set; }

    protected override void OnWake() => OriginalAnchoredPosition = Rect.Position;
}

public abstract class RectTransformFadeAnimationBase : RectTransformAnimationBase
{
    public float Opacity { get; init; }

    protected OpacityGroup CanvasGroup => field ??= Object.GetOrAdd<OpacityGroup>();

    protected float OriginalOpacity { get; private set; }

    protected override void OnWake()
    {
        base.OnWake();
        OriginalOpacity = CanvasGroup.Alpha;
    }
}

/// <summary>Hops on the spot, pauses, and hops again.</summary>
public sealed class BouncyJump : RectTransformAnimationBase
{
    public float JumpPower { get; init; } = 5;
    public int JumpNums { get; init; } = 2;
    public double Delay { get; init; } = 1;

    public override Sequence CreateSequence() => new Sequence()
        .Append(Rect.JumpTo(OriginalAnchoredPosition, JumpPower, JumpNums, Duration).Ease(Easing)).Interval(Delay).Loop(Tween.Forever);

    protected override void OnEnable()
    {
        Rect.Position = OriginalAnchoredPosition;
        base.OnEnable();
    }
}

/// <summary>Fades to its opacity, once or for ever. What only appears and leaves has a <see cref="FadeIn"/>.</summary>
public sealed class FadeAnimation : RectTransformFadeAnimationBase
{
    public bool Loop { get; init; }
    public LoopKind LoopType { get; init; } = LoopKind.YoYo;

    public override Sequence CreateSequence() =>
        new Sequence().Append(CanvasGroup.FadeTo(Opacity, Duration)).Loop(Loop ? Tween.Forever : 1, LoopType);

    protected override void OnEnable()
    {
        CanvasGroup.Alpha = OriginalOpacity;
        base.OnEnable();
    }
}

/// <summary>Slides to its place and fades in on the way.</summary>
public sealed class MovingFadeInAnimation : RectTransformFadeAnimationBase
{
    /// <summary>Where it starts, seen from its place.</summary>
    public Vector2 From { get; init; }

    public override void Play()
    {
        (Rect.Position, CanvasGroup.Alpha) = (OriginalAnchoredPosition + From, Opacity);
        base.Play();
    }

    public override Sequence CreateSequence() =>
        new Sequence().Append(Rect.MoveTo(OriginalAnchoredPosition, Duration).Ease(Easing))
            .Join(CanvasGroup.FadeTo(OriginalOpacity, Duration));
}

/// <summary>Turns to an angle, and unless told otherwise keeps turning.</summary>
public sealed class RotateAnimation : AnimationBase
{
    Vector3 originalRotation;

    public Vector3 Rotation { get; init; } = new(0, 0, -360);
    public bool Loop { get; init; } = true;
    public LoopKind LoopType { get; init; } = LoopKind.Incremental;

    public override Sequence CreateSequence() =>
        new Sequence().Append(Rect.SpinTo(Rotation, Duration).Ease(Easing)).Loop(Loop ? Tween.Forever : 1, LoopType);

    protected override void OnWake() => originalRotation = Rect.Rotation;

    protected override void OnEnable()
    {
        Rect.Rotation = originalRotation;
        base.OnEnable();
    }
}

/// <summary>Grows or shrinks whenever it is shown. Hiding it jumps to the end.</summary>
public sealed class ScaleAnimation : AnimationBase
{
    public enum ScaleTypes { ScaleIn, ScaleOut }

    public ScaleTypes ScaleType { get; init; }
    public Vector3 From { get; init; }
    public Vector3 To { get; init; } = Vector3.One;
    public EaseFunction OutEase { get; init; } = Ease.Linear;
    public double Delay { get; init; }

    /// <summary>The pause before each pass.</summary>
    public double Interval { get; init; }

    public bool Loop { get; init; }
    public LoopKind LoopType { get; init; } = LoopKind.YoYo;

    bool IsScaleIn => ScaleType == ScaleTypes.ScaleIn;

    public override Sequence CreateSequence() => new Sequence()
        .Interval(Interval).Append(Rect.ScaleTo(IsScaleIn ? To : From, Duration).Ease(IsScaleIn ? Easing : OutEase))
        .Delay(Delay).Loop(Loop ? Tween.Forever : 1, LoopType);

    protected override void OnEnable()
    {
        Rect.Scale = IsScaleIn ? From : To;
        Play();
    }

    protected override void OnDisable() => Sequence?.Complete();
}

/// <summary>Rocks from one side to the other without end.</summary>
public sealed class OscillatingShakeAnimation : AnimationBase
{
    Vector3 initialRotation;

    public Vector3 ShakeAmount { get; init; }

    public override Sequence CreateSequence() => new Sequence()
        .Append(Rect.RotateTo(ShakeAmount, Duration / 2).Ease(Ease.InOutSine))
        .Append(Rect.RotateTo(-ShakeAmount, Duration / 2).Ease(Ease.InOutSine)).Loop(Tween.Forever, LoopKind.YoYo);

    protected override void OnWake() => initialRotation = Rect.Rotation;

    protected override void OnDisable()
    {
        base.OnDisable();
        Rect.Rotation = initialRotation;
    }
}

/// <summary>A band of light that sweeps across its object, again and again.</summary>
public sealed class SlidingGlowAnimation : AnimationBase
{
    const float Width = 90;

    static readonly VectorSprite band = Plates.Flat(
        Gradient.Linear(Vector2.Zero, Vector2.UnitX, (0, Color.White.WithAlpha(0)),
            (0.5f, Color.White.WithAlpha(0.4f)), (1, Color.White.WithAlpha(0))), 0);

    Image glow = null!;

    public double LoopDelay { get; init; } = 2;

    /// <summary>The corner radius of the surface below the light.</summary>
    public float Corner { get; init; } = 22;

    public override Sequence CreateSequence()
    {
        // By shares of the width, which a layout may still change.
        Place(0);
        return new Sequence().Append(Tween.To(() => 0f, Place, 1, Duration).Ease(Easing)).Interval(LoopDelay).Loop(Tween.Forever);
    }

    protected override void OnAttach()
    {
        glow = Panel(band).Fill();
        glow.TakesHits = false;
        var window = Group(glow).Fill().Free();
        window.Object.Add(new Clip { Corner = Corner });
        window.Object.SetParent(Object);
    }

    void Place(float share)
    {
        (glow.Rect.AnchorMin, glow.Rect.AnchorMax) = (new(share, 0), new(share, 1));
        (glow.Rect.SizeDelta, glow.Rect.Position) = (new(Width, 0), new((share - 0.5f) * Width, 0));
    }
}
