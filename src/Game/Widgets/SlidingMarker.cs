namespace Tarvo.Game.Widgets;

/// <summary>The light behind the chosen one of its siblings. It slides to the next, and stays with it when the layout changes.</summary>
public sealed class SlidingMarker : Component
{
    UIRect? target;
    Vector4 start;
    float progress = 1;

    /// <summary>Kept for the time when a hidden sibling leaves it none.</summary>
    Vector2 ownSize;

    /// <summary>Raised when it lies somewhere else, or begins or ends to be there.</summary>
    public event Action? Changed;

    /// <summary>Whether it becomes as wide and as high as its target, or keeps its own size.</summary>
    public bool TakesWidth { get; set; } = true;

    public bool TakesHeight { get; set; } = true;

    Vector4 Place
    {
        get => PlaceOf(Rect);
        set => (Rect.Size, Rect.LocalPosition) = (new(value.Z, value.W), new(value.X, value.Y));
    }

    /// <summary>Without a target it is hidden; on the first one it appears at once.</summary>
    public void MoveTo(UIRect? sibling, double seconds)
    {
        Tween.KillAll(this);
        var slides = target != null && sibling != null && Object.ActiveInHierarchy;
        (target, start, progress) = (sibling, Place, slides ? 0 : 1);
        if (Rect.Size != Vector2.Zero) ownSize = Rect.Size;
        Object.SetActive(sibling != null);
        if (slides) Tween.To(() => progress, share => progress = share, 1f, seconds).Ease(Ease.OutSine).For(this);
        Changed?.Invoke();
    }

    /// <summary>How much of a sibling's width and height it covers, from 0 to 1.</summary>
    public float ShareOf(UIRect sibling)
    {
        if (target is not { Object.ActiveSelf: true }) return 0;
        var (own, other) = (Place, PlaceOf(sibling));
        return Overlap(own.X - other.X, own.Z, other.Z) * Overlap(own.Y - other.Y, own.W, other.W);

        static float Overlap(float distance, float length, float of) =>
            of <= 0 ? 0 : Math.Clamp(((length + of) / 2 - Math.Abs(distance)) / of, 0, 1);
    }

    protected override void OnEnable() => Follow();

    protected override void OnLateUpdate() => Follow();

    void Follow()
    {
        if (target == null) return;
        Engine.Stage.Settle();
        // Behind a hidden sibling it has no size.
        var place = target.Object.ActiveSelf ? Vector4.Lerp(start, PlaceAt(target), progress) : Vector4.Zero;
        if (Vector4.DistanceSquared(place, Place) <= 0.0001f) return;
        Place = place;
        Changed?.Invoke();
    }

    Vector4 PlaceAt(UIRect target)
    {
        var place = PlaceOf(target);
        return place with { Z = TakesWidth ? place.Z : ownSize.X, W = TakesHeight ? place.W : ownSize.Y };
    }

    /// <summary>The middle and the size.</summary>
    static Vector4 PlaceOf(UIRect rect) => new(rect.LocalPosition + (rect.Min + rect.Max) / 2, rect.Width, rect.Height);
}
