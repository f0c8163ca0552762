using System.Numerics;
using Tarvo.Engine;

namespace Tarvo.Game.Look;

/// <summary>Something that can stand in a layout: an object or any of its components.</summary>
public readonly struct Part(SceneObject? content)
{
    public SceneObject? Object { get; } = content;

    public static implicit operator Part(SceneObject? content) => new(content);
    public static implicit operator Part(Component? component) => new(component?.Object);
}

/// <summary>Where parts stand. Distances are those of the design page: from the parent's upper left corner, downward.</summary>
public static class Places
{
    public static T At<T>(this T part, float x, float y, float width, float height) where T : Component =>
        Put(part, new(0, 1), new(x + width / 2, -y - height / 2), width, height);

    /// <summary>Counts from the right edge, and stays there when the parent gets wider.</summary>
    public static T AtRight<T>(this T part, float fromRight, float y, float width, float height) where T : Component =>
        Put(part, new(1, 1), new(-fromRight - width / 2, -y - height / 2), width, height);

    /// <summary>Counts from the lower edge.</summary>
    public static T AtBottom<T>(this T part, float x, float fromBottom, float width, float height) where T : Component =>
        Put(part, new(0, 0), new(x + width / 2, fromBottom + height / 2), width, height);

    /// <summary>Counts from the lower right corner.</summary>
    public static T AtCorner<T>(this T part, float fromRight, float fromBottom, float width, float height) where T : Component =>
        Put(part, new(1, 0), new(-fromRight - width / 2, fromBottom + height / 2), width, height);

    /// <summary>Counts from the middle of the lower edge to the part's middle.</summary>
    public static T AtFoot<T>(this T part, float x, float fromBottom, float width, float height) where T : Component =>
        Put(part, new(0.5f, 0), new(x, fromBottom), width, height);

    /// <summary>Counts from the parent's middle to the part's middle.</summary>
    public static T AtCenter<T>(this T part, float x, float y, float width, float height) where T : Component =>
        Put(part, new(0.5f), new(x, -y), width, height);

    /// <summary>Takes all of the parent's room but a margin.</summary>
    public static T Fill<T>(this T part, float left = 0, float top = 0, float right = 0, float bottom = 0) where T : Component
    {
        var rect = part.Rect;
        rect.AnchorMin = Vector2.Zero;
        rect.AnchorMax = Vector2.One;
        rect.SizeDelta = new(-left - right, -top - bottom);
        rect.Position = new((left - right) / 2, (bottom - top) / 2);
        return part;
    }

    /// <summary>Gets as wide as the parent, with the margins that it has in a width of zero.</summary>
    public static T Wide<T>(this T part) where T : Component
    {
        part.Rect.AnchorMin = part.Rect.AnchorMin with { X = 0 };
        part.Rect.AnchorMax = part.Rect.AnchorMax with { X = 1 };
        return part;
    }

    /// <summary>Takes a share of the parent's width and height, in its middle.</summary>
    public static T Share<T>(this T part, float share) where T : Component
    {
        var rect = part.Rect;
        rect.AnchorMin = new(0.5f - share / 2);
        rect.AnchorMax = new(0.5f + share / 2);
        rect.SizeDelta = rect.Position = Vector2.Zero;
        return part;
    }

    /// <summary>Turns clockwise.</summary>
    public static T Turned<T>(this T part, float degrees) where T : Component
    {
        part.Rect.Rotation = new(0, 0, -degrees);
        return part;
    }

    static T Put<T>(T part, Vector2 anchor, Vector2 position, float width, float height) where T : Component
    {
        var rect = part.Rect;
        rect.AnchorMin = rect.AnchorMax = anchor;
        rect.SizeDelta = new(width, height);
        rect.Position = position;
        return part;
    }
}
