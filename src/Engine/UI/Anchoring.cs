using System.Numerics;

namespace Tarvo.Engine.UI;

/// <summary>Something that can stand in a layout: an object or any of its components. None is left out.</summary>
public readonly struct Part(SceneObject? content)
{
    public SceneObject? Object { get; } = content;

    public static implicit operator Part(SceneObject? content) => new(content);

    /// <summary>A component that belongs to no object yet gets one of its own.</summary>
    public static implicit operator Part(Component? component) => new(component == null ? null : ObjectOf(component));

    /// <summary>The component's object, which it gets now if it was only just made.</summary>
    internal static SceneObject ObjectOf(Component component)
    {
        if (component.Object == null) GameEngine.Current.CreateAsleep(component.GetType().Name).Add(component);
        return component.Object!;
    }
}

/// <summary>
/// Where parts stand. Distances go inward from the parent's edges.
/// A size that isn't given stays as it is or follows the content, and the part then grows away from that edge.
/// </summary>
public static class Anchoring
{
    /// <summary>Counts from the upper left corner.</summary>
    public static T At<T>(this T part, float x, float y, float? width = null, float? height = null) where T : Component =>
        Put(part, new(0, 1), x, y, width, height);

    /// <summary>Counts from the right edge, and stays there when the parent gets wider.</summary>
    public static T AtRight<T>(this T part, float fromRight, float y, float? width = null, float? height = null) where T : Component =>
        Put(part, new(1, 1), fromRight, y, width, height);

    /// <summary>Counts from the lower edge.</summary>
    public static T AtBottom<T>(this T part, float x, float fromBottom, float? width = null, float? height = null) where T : Component =>
        Put(part, new(0, 0), x, fromBottom, width, height);

    /// <summary>Counts from the lower right corner.</summary>
    public static T AtCorner<T>(this T part, float fromRight, float fromBottom, float? width = null, float? height = null)
        where T : Component =>
        Put(part, new(1, 0), fromRight, fromBottom, width, height);

    /// <summary>Counts from the middle of the upper edge to the part's middle.</summary>
    public static T AtHead<T>(this T part, float x, float fromTop, float? width = null, float? height = null) where T : Component =>
        PutMiddle(part, new(0.5f, 1), new(x, -fromTop), width, height);

    /// <summary>Counts from the middle of the lower edge to the part's middle.</summary>
    public static T AtFoot<T>(this T part, float x, float fromBottom, float? width = null, float? height = null) where T : Component =>
        PutMiddle(part, new(0.5f, 0), new(x, fromBottom), width, height);

    /// <summary>Counts from the middle of the left edge to the part's middle.</summary>
    public static T AtLeft<T>(this T part, float fromLeft, float y, float? width = null, float? height = null) where T : Component =>
        PutMiddle(part, new(0, 0.5f), new(fromLeft, -y), width, height);

    /// <summary>Counts from the parent's middle to the part's middle.</summary>
    public static T AtCenter<T>(this T part, float x = 0, float y = 0, float? width = null, float? height = null) where T : Component =>
        PutMiddle(part, new(0.5f), new(x, -y), width, height);

    /// <summary>Takes all of the parent's room but a margin.</summary>
    public static T Fill<T>(this T part, float left = 0, float top = 0, float right = 0, float bottom = 0) where T : Component
    {
        var rect = Part.ObjectOf(part).Rect;
        rect.AnchorMin = Vector2.Zero;
        rect.AnchorMax = Vector2.One;
        rect.SizeDelta = new(-left - right, -top - bottom);
        rect.Position = new Vector2(left, bottom) * (Vector2.One - rect.Pivot) - new Vector2(right, top) * rect.Pivot;
        return part;
    }

    /// <summary>Gets as wide as the parent. Its own width, mostly 0, is added: a negative one leaves margins.</summary>
    public static T Wide<T>(this T part) where T : Component
    {
        var rect = Part.ObjectOf(part).Rect;
        rect.AnchorMin = rect.AnchorMin with { X = 0 };
        rect.AnchorMax = rect.AnchorMax with { X = 1 };
        return part;
    }

    /// <summary>Gets as high as the parent. Its own height, mostly 0, is added: a negative one leaves margins.</summary>
    public static T High<T>(this T part) where T : Component
    {
        var rect = Part.ObjectOf(part).Rect;
        rect.AnchorMin = rect.AnchorMin with { Y = 0 };
        rect.AnchorMax = rect.AnchorMax with { Y = 1 };
        return part;
    }

    /// <summary>Takes a share of the parent's width and height, in its middle.</summary>
    public static T Share<T>(this T part, float share) where T : Component
    {
        var rect = Part.ObjectOf(part).Rect;
        rect.AnchorMin = new(0.5f - share / 2);
        rect.AnchorMax = new(0.5f + share / 2);
        rect.SizeDelta = rect.Position = Vector2.Zero;
        return part;
    }

    /// <summary>Turns clockwise.</summary>
    public static T Turned<T>(this T part, float degrees) where T : Component
    {
        Part.ObjectOf(part).Rect.Rotation = new(0, 0, -degrees);
        return part;
    }

    /// <summary>Has this size instead of following its content. What isn't given stays.</summary>
    public static T Sized<T>(this T part, float? width = null, float? height = null) where T : Component
    {
        var rect = Part.ObjectOf(part).Rect;
        if (width != null) rect.Width = width.Value;
        if (height != null) rect.Height = height.Value;
        return part;
    }

    static T Put<T>(T part, Vector2 corner, float x, float y, float? width, float? height) where T : Component
    {
        var rect = Part.ObjectOf(part).Rect;
        rect.AnchorMin = rect.AnchorMax = corner;
        part.Sized(width, height);
        // Things of a known size turn and grow about their middle.
        rect.Pivot = new(width == null ? corner.X : 0.5f, height == null ? corner.Y : 0.5f);
        var inward = new Vector2(1) - 2 * corner;
        rect.Position = inward * new Vector2(x + (width ?? 0) / 2, y + (height ?? 0) / 2);
        return part;
    }

    static T PutMiddle<T>(T part, Vector2 anchor, Vector2 position, float? width, float? height) where T : Component
    {
        var rect = Part.ObjectOf(part).Rect;
        rect.AnchorMin = rect.AnchorMax = anchor;
        rect.Settling.IsAnchored = true;
        part.Sized(width, height);
        rect.Position = position;
        return part;
    }
}
