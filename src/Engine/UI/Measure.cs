namespace Tarvo.Engine.UI;

/// <summary>The sizes that objects ask for. An object that was given no size and has no content to follow asks for none.</summary>
static class Measure
{
    public static float? Width(SceneObject target) => target.Rect.OwnWidth ?? FittingWidth(target);

    public static float? Height(SceneObject target, float width) => target.Rect.OwnHeight ?? FittingHeight(target, width);

    public static float? FittingWidth(SceneObject target)
    {
        if (LayoutItem.Of(target) is not { FitsWidth: true } item) return null;
        var content = ContentOf(target);
        if ((content?.PreferredWidth ?? WidthOfChildren(target)) is not { } width) return null;
        // A text that breaks into lines needs no more than its longest line.
        if (width > item.Most.X && content is Label text) width = text.WidthWithin(item.Most.X);
        return Math.Min(Math.Max(width + item.Slack.X, item.Least.X), item.Most.X);
    }

    public static float? FittingHeight(SceneObject target, float width) =>
        LayoutItem.Of(target) is { FitsHeight: true } item
        && (ContentOf(target)?.PreferredHeight(width) ?? HeightOfChildren(target, width)) is { } height
            ? Math.Min(Math.Max(height + item.Slack.Y, item.Least.Y), item.Most.Y)
            : null;

    /// <summary>The layout of the children, or else what the object shows itself. A drawing has no size of its own.</summary>
    static IContent? ContentOf(SceneObject target)
    {
        IContent? found = null;
        foreach (var component in target.ComponentArray)
        {
            if (component is LayoutGroup { Enabled: true } group) return group;
            if (component is IContent content and not Image { Sprite.Picture: null } && component.Enabled) found ??= content;
        }
        return found;
    }

    static float? WidthOfChildren(SceneObject parent)
    {
        float? widest = null;
        foreach (var child in parent.ChildArray)
        {
            if (!LayoutGroup.Counts(child)) continue;
            var rect = child.Rect;
            widest = Larger(widest, rect.StretchesX
                ? (FittingWidth(child) - rect.SizeDelta.X) / (rect.AnchorMax.X - rect.AnchorMin.X)
                : RoomFor(Width(child), rect.AnchorMin.X, rect.Pivot.X, rect.Position.X));
        }
        return widest;
    }

    static float? HeightOfChildren(SceneObject parent, float room)
    {
        float? highest = null;
        foreach (var child in parent.ChildArray)
        {
            if (!LayoutGroup.Counts(child)) continue;
            var rect = child.Rect;
            var span = rect.AnchorMax - rect.AnchorMin;
            var width = rect.StretchesX ? room * span.X + rect.SizeDelta.X : Width(child) ?? rect.Width;
            highest = Larger(highest, rect.StretchesY
                ? (FittingHeight(child, width) - rect.SizeDelta.Y) / span.Y
                : RoomFor(Height(child, width), rect.AnchorMin.Y, rect.Pivot.Y, rect.Position.Y));
        }
        return highest;
    }

    /// <summary>How long a parent must be to hold a child. What hangs on an edge needs its distance from there, too.</summary>
    static float? RoomFor(float? size, float anchor, float pivot, float position) => anchor switch
    {
        0 => position + size * (1 - pivot),
        1 => size * pivot - position,
        _ => size,
    };

    static float? Larger(float? one, float? other) => one == null || other > one ? other : one;
}
