namespace Tarvo.Game.Widgets;

/// <summary>Where something that floats stands, seen from what it belongs to.</summary>
public enum Side { Above, Below, Left, Right }

/// <summary>
/// Draws its object over the rest of its screen and lets it leave the clips of lists.
/// What the pointer does on it doesn't reach the button or list that it hangs from.
/// </summary>
public sealed class OnTop : Component, IPointerDown, IPointerClick, IDragBarrier, IWheel
{
    public void OnPointerDown(PointerEvent e) { }
    public void OnPointerClick(PointerEvent e) { }
    public void OnWheel(PointerEvent e) { }

    protected override void OnEnable()
    {
        var below = Object.Parent?.InParents<Canvas>();
        Object.GetOrAdd<Canvas>().Order = (below?.Order ?? 0) + 1;
    }
}

/// <summary>Pushes its object back into the window where it would hang over an edge.</summary>
public sealed class UIScreenOverflowLimiter : Component
{
    const float Margin = 16;

    Vector2 pushed, place;

    // It is pushed back only now, since it may still be seen after it was hidden.
    protected override void OnEnable()
    {
        if (Rect.Position == place) Rect.Position -= pushed;
        pushed = Vector2.Zero;
        Limit();
    }

    // Layouts settle and pop-ups grow after the object appeared.
    protected override void OnLateUpdate() => Limit();

    void Limit()
    {
        if (Rect.Parent is not { } parent) return;
        Engine.Stage.Settle();
        // Measured at full size and unpushed, so that it doesn't wander while it grows.
        var home = Rect.LocalPosition - pushed;
        var margin = new Vector2(Margin);
        var under = parent.ToLocal(margin) - (home + Rect.Min);
        var over = parent.ToLocal(Engine.Screen.Size - margin) - (home + Rect.Max);
        var push = Vector2.Max(under, Vector2.Min(over, Vector2.Zero));
        if (!float.IsFinite(push.X + push.Y) || Vector2.DistanceSquared(push, pushed) < 0.01f) return;
        Rect.Position += push - pushed;
        (pushed, place) = (push, Rect.Position);
    }
}

public static class Floating
{
    /// <summary>The direction in which a side lies.</summary>
    public static Vector2 Outward(this Side side) => side switch
    {
        Side.Above => Vector2.UnitY,
        Side.Below => -Vector2.UnitY,
        Side.Left => -Vector2.UnitX,
        _ => Vector2.UnitX,
    };

    /// <summary>Stands just outside one side of its parent and grows away from it.</summary>
    public static T Beside<T>(this T part, Side side, float gap = 14) where T : Component
    {
        var (rect, outward) = (((Part)part).Object!.Rect, side.Outward());
        rect.AnchorMin = rect.AnchorMax = (Vector2.One + outward) / 2;
        (rect.Pivot, rect.Position) = ((Vector2.One - outward) / 2, outward * gap);
        return part;
    }

    /// <summary>Carries a badge, a tooltip or a popover, which no row or column of its own will place.</summary>
    public static T With<T>(this T part, Part passenger) where T : Component
    {
        if (passenger.Object is not { } carried) return part;
        carried.GetOrAdd<LayoutItem>().IsFree = true;
        carried.SetParent(((Part)part).Object);
        return part;
    }

    /// <summary>Fills its parent and is drawn over the rest of the screen.</summary>
    public static T AboveScreen<T>(this T part) where T : Component
    {
        part.Fill().Object.Add<OnTop>();
        return part;
    }
}
