namespace Tarvo.Game.Widgets;

/// <summary>The points of a rectangle that have a name.</summary>
public enum TextAnchor
{
    UpperLeft, UpperCenter, UpperRight, MiddleLeft, MiddleCenter, MiddleRight, LowerLeft, LowerCenter, LowerRight,
}

/// <summary>What widgets ask of rectangles beyond their own members. Points on a rectangle are shares: (0, 1) is the upper left.</summary>
public static class RectTransformExtensions
{
    /// <summary>Whether an item overlaps the window of a scroll view, which the offsets make higher at the top and the bottom.</summary>
    public static bool IsShowing(this ScrollView scroll, UIRect item, float topOffset = 0, float bottomOffset = 0)
    {
        var (window, area) = (scroll.Rect.WorldCorners, item.WorldCorners);
        return area.Min.X < window.Max.X && area.Max.X > window.Min.X
            && area.Min.Y < window.Max.Y + topOffset && area.Max.Y > window.Min.Y - bottomOffset;
    }

    /// <summary>Brings an item's upper edge to this far below the top, as far as the content's end allows.</summary>
    public static void ScrollToItem(this ScrollView scroll, UIRect item, float offset = 0, double seconds = 0)
    {
        scroll.Engine.Stage.Settle();
        var content = scroll.Content!;
        var depth = content.Max.Y - content.ToLocal(item.GetPositionOnRect(Vector2.UnitY, inWorldCoordinates: true)).Y - offset;
        var hidden = content.Height - scroll.Rect.Height;
        var target = hidden > 0 ? 1 - Math.Clamp(depth / hidden, 0, 1) : 1;
        Tween.KillAll(scroll);
        Tween.To(() => scroll.NormalizedPosition.Y, y => scroll.NormalizedPosition = new(0, y), target, seconds)
            .Ease(Ease.InOutSine).For(scroll);
    }

    /// <summary>Seen from the pivot, or on the screen.</summary>
    public static Vector2 GetPositionOnRect(this UIRect rect, Vector2 point, bool inWorldCoordinates = false)
    {
        var local = rect.Min + point * rect.Size;
        return inWorldCoordinates ? rect.ToWorld(local) : local;
    }

    /// <summary>Moves the rectangle so that one of its points, a corner for one, lies at a place seen from the parent's pivot.</summary>
    public static void SetPositionOf(this UIRect rect, Vector2 point, Vector2 place) =>
        rect.LocalPosition = place - rect.GetPositionOnRect(point);

    /// <summary>Changes the pivot without moving the rectangle.</summary>
    public static void SetPivot(this UIRect rect, Vector2 pivot)
    {
        var place = rect.LocalPosition + rect.GetPositionOnRect(pivot);
        (rect.Pivot, rect.LocalPosition) = (pivot, place);
    }

    /// <summary>Changes the anchors without changing the size.</summary>
    public static void SetAnchors(this UIRect rect, Vector2 min, Vector2 max) =>
        (rect.AnchorMin, rect.AnchorMax, rect.Size) = (min, max, rect.Size);

    /// <summary>Lays one of its points onto the same point of its parent.</summary>
    public static void PositionRelativeToParent(this UIRect rect, Vector2 point)
    {
        var parent = rect.Parent
            ?? throw new InvalidOperationException($"{rect.Object} needs to have a parent to be positioned relative to it.");
        rect.SetPositionOf(point, parent.GetPositionOnRect(point));
    }

    public static void ApplyAnchorPreset(this UIRect rect, Vector2 point, bool alsoSetPivot = false, bool alsoSetPosition = false)
    {
        rect.SetAnchors(point, point);
        if (alsoSetPivot) rect.SetPivot(point);
        if (alsoSetPosition) rect.PositionRelativeToParent(point);
    }

    /// <summary>The same for all that is in the rectangle.</summary>
    public static void ApplyAnchorPresetRecursively(
        this UIRect rect, Vector2 point, bool alsoSetPivot = false, bool alsoSetPosition = false)
    {
        rect.ApplyAnchorPreset(point, alsoSetPivot, alsoSetPosition);
        foreach (var child in rect.Object.Children) child.Rect.ApplyAnchorPresetRecursively(point, alsoSetPivot, alsoSetPosition);
    }

    public static Vector2 ToViewportCoords(this TextAnchor anchor) => Enum.IsDefined(anchor)
        ? new((int)anchor % 3 / 2f, 1 - (int)anchor / 3 / 2f)
        : throw new ArgumentOutOfRangeException(nameof(anchor), $"Didn't account for {anchor}");
}
