using System.Numerics;

namespace Tarvo.Engine.UI;

/// <summary>Something that knows how much room it would like: a text, a picture, a row of things.</summary>
public interface IContent
{
    float PreferredWidth { get; }

    float PreferredHeight(float width);
}

/// <summary>
/// How an object takes its size: from its content, or as a share of a row's or column's free room.
/// Without one it keeps the size it was given.
/// </summary>
public sealed class LayoutItem : Component
{
    /// <summary>Whether the width follows the content.</summary>
    public bool FitsWidth { get; set => Rearrange(ref field, value); }

    /// <summary>Whether the height follows the content.</summary>
    public bool FitsHeight { get; set => Rearrange(ref field, value); }

    /// <summary>The least size that fitting gives.</summary>
    public Vector2 Least { get; set => Rearrange(ref field, value); }

    /// <summary>The largest size that fitting gives.</summary>
    public Vector2 Most { get; set => Rearrange(ref field, value); } = new(float.PositiveInfinity);

    /// <summary>The share of the room that a row or column has left over.</summary>
    public float Grow { get; set => Rearrange(ref field, value); }

    /// <summary>Whether the row, column or grid leaves it where it is.</summary>
    public bool IsFree { get; set => Rearrange(ref field, value); }

    protected override void OnEnable() => Engine.Stage.Unsettle(Object);

    void Rearrange<T>(ref T field, T value)
    {
        if (!Change(ref field, value) || !Object.IsAlive()) return;
        Engine.Stage.Unsettle(Object);
        if (Object.Parent is { } parent) Engine.Stage.Unsettle(parent);
    }

    internal static LayoutItem? Of(SceneObject target) => target.GetEnabled<LayoutItem>();

    /// <summary>The width that an object should have in a layout.</summary>
    internal static float WidthOf(SceneObject target) =>
        Of(target) is { FitsWidth: true } item && ContentOf(target) is { } content
            ? Math.Clamp(content.PreferredWidth, item.Least.X, item.Most.X)
            : target.Rect.Width;

    /// <summary>The height that an object of this width should have in a layout.</summary>
    internal static float HeightOf(SceneObject target, float width) =>
        Of(target) is { FitsHeight: true } item && ContentOf(target) is { } content
            ? Math.Clamp(content.PreferredHeight(width), item.Least.Y, item.Most.Y)
            : target.Rect.Height;

    /// <summary>What the size follows: the layout of the children, or else what the object shows itself.</summary>
    static IContent? ContentOf(SceneObject target)
    {
        IContent? found = null;
        foreach (var component in target.ComponentArray)
        {
            if (component is LayoutGroup { Enabled: true } group) return group;
            if (component is IContent content && component.Enabled) found ??= content;
        }
        return found;
    }
}
