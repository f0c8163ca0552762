using System.Numerics;
using SkiaSharp;
using Tarvo.Engine.Drawing;

namespace Tarvo.Engine.UI;

/// <summary>
/// The thin bar at the edge of a scroll view, seen while the pointer is over the view or its content moves. It can be dragged,
/// and only views that have one follow Page Up, Page Down, Home and End.
/// </summary>
public sealed class ScrollBar : Graphic, IPointerDown, IPointerUp, IDrag, IPointerHover
{
    const float GripWidth = 18, Thin = 6, Thick = 10, Inset = 2, Shortest = 48;
    const float FadeSeconds = 0.15f, SecondsAfterMotion = 0.7f;

    /// <summary>A page keeps a little of the last one in sight.</summary>
    const float PageShare = 0.9f;

    readonly ScrollView view;
    float visibility, place, length, secondsToStay, placeAtPress;
    bool isHovered, isHeld;

    ScrollBar(ScrollView view) => this.view = view;

    /// <summary>Gives a view a bar at its right edge, or at the lower one if it only scrolls sideways.</summary>
    public static void AddTo(ScrollView view) => new ScrollBar(view).Fill().Object.SetParent(view.Object);

    internal override SKRect? Bounds => AreaOf(GripWidth, 0);

    bool IsNeeded => Along(view.Hidden) >= 1;
    float Track => Along(Rect.Size) - 2 * Inset;
    float Length => Math.Min(Track, Math.Max(Shortest, Track * Track / (Track + Along(view.Hidden))));

    /// <summary>From 0 at the start of the content to 1 at its end.</summary>
    float Place
    {
        get => Math.Clamp(view.IsVertical ? 1 - view.NormalizedPosition.Y : view.NormalizedPosition.X, 0, 1);
        set => view.NormalizedPosition = view.IsVertical ? view.NormalizedPosition with { Y = 1 - value } : new(value, 1);
    }

    public override bool Contains(Vector2 world)
    {
        var local = Rect.ToLocal(world);
        return visibility > 0 && AreaOf(GripWidth, 0).Contains(local.X - Rect.Min.X, Rect.Max.Y - local.Y);
    }

    public void OnPointerDown(PointerEvent e)
    {
        placeAtPress = Place;
        view.Stop();
        Change(ref isHeld, true);
    }

    public void OnPointerUp(PointerEvent e) => Change(ref isHeld, false);

    public void OnDrag(PointerEvent e)
    {
        var way = (Rect.ToLocal(e.Position) - Rect.ToLocal(e.PressPosition)) * new Vector2(1, -1);
        if (Track > Length) Place = Math.Clamp(placeAtPress + Along(way) / (Track - Length), 0, 1);
    }

    public void OnPointerEnter() => Change(ref isHovered, true);

    public void OnPointerExit() => Change(ref isHovered, false);

    /// <summary>Scrolls the view under the pointer, or else the largest that nothing covers.</summary>
    internal static void FollowKey(GameEngine engine, Key key)
    {
        if (key is not (Key.PageUp or Key.PageDown or Key.Home or Key.End)) return;
        var bars = engine.Root.AllInChildren<ScrollBar>().Where(bar => bar.IsNeeded).ToList();
        var chosen = bars.Where(bar => bar.view.IsHovered).MinBy(bar => bar.Rect.Width * bar.Rect.Height)
            ?? bars.Where(bar => bar.IsUncovered()).MaxBy(bar => bar.Rect.Width * bar.Rect.Height);
        chosen?.Scroll(key);
    }

    protected override void OnEnable() => visibility = 0;

    // It may still be seen while its list fades out.
    protected override void OnDisable() => (secondsToStay, isHeld) = (0, false);

    protected override void OnLateUpdate()
    {
        var seconds = Engine.Time.Delta;
        secondsToStay = Change(ref place, Place) ? SecondsAfterMotion : secondsToStay - seconds;
        if (visibility > 0) Change(ref length, Length);
        var isShown = IsNeeded && (view.IsHovered || isHeld || secondsToStay > 0);
        Change(ref visibility, Math.Clamp(visibility + (isShown ? seconds : -seconds) / FadeSeconds, 0, 1));
    }

    protected override void Draw(Painter painter)
    {
        if (visibility == 0) return;
        var (width, alpha) = isHovered || isHeld ? (Thick, 0.7f) : (Thin, 0.4f);
        painter.Rect(AreaOf(width, Inset), Tint.WithAlpha(alpha * visibility), width / 2);
    }

    void Scroll(Key key)
    {
        if (key is Key.Home or Key.End) view.Stop();
        var way = key is Key.Home or Key.End ? view.Hidden + Vector2.One : PageShare * Rect.Size;
        view.ScrollBy(key is Key.Home or Key.PageUp ? -way : way);
    }

    bool IsUncovered()
    {
        List<SceneObject> hits = [];
        Engine.Stage.FindHits(Rect.WorldCorners.Middle, hits);
        return hits.Count > 0 && Pointer.HandlerOf<IWheel>(hits[0]) == view.Object;
    }

    SKRect AreaOf(float width, float inset)
    {
        var start = Inset + place * (Track - Length);
        return view.IsVertical
            ? SKRect.Create(Rect.Width - inset - width, start, width, Length)
            : SKRect.Create(start, Rect.Height - inset - width, Length, width);
    }

    float Along(Vector2 size) => view.IsVertical ? size.Y : size.X;
}
