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
/// A size that code gives the rectangle comes before both.
/// </summary>
public sealed class LayoutItem : Component
{
    bool fitsWidth, fitsHeight;

    /// <summary>Whether the width follows the content.</summary>
    public bool FitsWidth
    {
        get => fitsWidth && Rect.OwnWidth == null;
        set
        {
            if (fitsWidth = value) Rect.OwnWidth = null;
            Unsettle();
        }
    }

    /// <summary>Whether the height follows the content.</summary>
    public bool FitsHeight
    {
        get => fitsHeight && Rect.OwnHeight == null;
        set
        {
            if (fitsHeight = value) Rect.OwnHeight = null;
            Unsettle();
        }
    }

    /// <summary>The least size that fitting gives.</summary>
    public Vector2 Least { get; set => Rearrange(ref field, value); }

    /// <summary>The largest size that fitting or stretching gives.</summary>
    public Vector2 Most { get; set => Rearrange(ref field, value); } = new(float.PositiveInfinity);

    /// <summary>What fitting adds to the content's size. Unlike a padding, it is given up where room is short.</summary>
    public Vector2 Slack { get; set => Rearrange(ref field, value); }

    /// <summary>The share of the room that a row or column has left over.</summary>
    public float Grow { get; set => Rearrange(ref field, value); }

    /// <summary>Whether its parent leaves it where it is, and takes its own size without it.</summary>
    public bool IsFree { get; set => Rearrange(ref field, value); }

    protected override void OnEnable() => Engine.Stage.Unsettle(Object);

    void Rearrange<T>(ref T field, T value)
    {
        if (Change(ref field, value)) Unsettle();
    }

    void Unsettle()
    {
        if (!Object.IsAlive()) return;
        Engine.Stage.Unsettle(Object);
        if (Object.Parent is { } parent) Engine.Stage.ChildrenChanged(parent);
    }

    internal static LayoutItem? Of(SceneObject target) => target.GetEnabled<LayoutItem>();

    internal static bool Fits(SceneObject target) => Of(target) is { FitsWidth: true } or { FitsHeight: true };
}
