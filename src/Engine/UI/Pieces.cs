using System.Numerics;

namespace Tarvo.Engine.UI;

/// <summary>
/// Builds a screen as a tree of calls: <c>Column(Row(icon, name), Row(button).Fit()).At(36, 140, 780)</c>.
/// What is made sleeps until the top of the tree gets a parent in the scene.
/// </summary>
public static class Pieces
{
    /// <summary>An object for a tree that is being built.</summary>
    public static SceneObject Empty(string name) => GameEngine.Current.CreateAsleep(name);

    /// <summary>A new object with a component of this kind.</summary>
    public static T New<T>(string? name = null) where T : Component, new() => Empty(name ?? typeof(T).Name).Add<T>();

    /// <summary>Things that each have their own place.</summary>
    public static SceneObject Box(params ReadOnlySpan<Piece> children) => Empty("Box").With(children);

    /// <summary>Things side by side, each as wide as it is. The row takes its height from them.</summary>
    public static RowLayout Row(params ReadOnlySpan<Piece> children) => New<RowLayout>("Row").Fit(width: false).With(children);

    /// <summary>Things one below the other, as wide as the column. The column takes its height from them.</summary>
    public static ColumnLayout Column(params ReadOnlySpan<Piece> children) => New<ColumnLayout>("Column").Fit(width: false).With(children);

    public static ColumnLayout Column(float left, float top, float width, params ReadOnlySpan<Piece> children) => Column(children).At(left, top, width);

    /// <summary>Things in cells of one height that share the width. The grid takes its height from them.</summary>
    public static GridLayout Grid(int columns, float cellHeight, params ReadOnlySpan<Piece> children)
    {
        var grid = New<GridLayout>("Grid").Fit(width: false).With(children);
        (grid.Columns, grid.Cell) = (columns, new(0, cellHeight));
        return grid;
    }

    /// <summary>A window that scrolls up and down over something higher.</summary>
    public static ScrollView Scroll(Piece content)
    {
        var scroll = New<ScrollView>("Scroll").With(content);
        scroll.Object.Add<Clip>();
        scroll.Object.Add<Touch>();
        scroll.Content = content.Object.Rect;
        float height = scroll.Content.Height;
        (scroll.Content.AnchorMin, scroll.Content.AnchorMax, scroll.Content.Pivot) = (new(0, 1), Vector2.One, new(0.5f, 1));
        (scroll.Content.SizeDelta, scroll.Content.Position) = (new(0, height), Vector2.Zero);
        return scroll;
    }

    /// <summary>Takes the room that a row or column has left.</summary>
    public static SceneObject Space() => Empty("Space").Grow();

    /// <summary>A gap of this many units.</summary>
    public static SceneObject Space(float size)
    {
        var space = Empty("Space");
        space.Rect.SizeDelta = new(size);
        return space;
    }

    // What follows sets up a piece and returns it, so that it can stand in the middle of a tree.

    /// <summary>Puts children into it, in order.</summary>
    public static SceneObject With(this SceneObject target, params ReadOnlySpan<Piece> children)
    {
        foreach (var child in children) child.Object?.SetParent(target);
        return target;
    }

    /// <inheritdoc cref="With(SceneObject, ReadOnlySpan{Piece})"/>
    public static T With<T>(this T target, params ReadOnlySpan<Piece> children) where T : Component
    {
        target.Object.With(children);
        return target;
    }

    /// <summary>Stands this far from the parent's left and upper edge. A size that isn't given stays.</summary>
    public static SceneObject At(this SceneObject target, float left, float top, float? width = null, float? height = null)
    {
        target.Pin(0, 1, left, -top);
        return target.Sized(width, height);
    }

    /// <inheritdoc cref="At(SceneObject, float, float, float?, float?)"/>
    public static T At<T>(this T target, float left, float top, float? width = null, float? height = null) where T : Component
    {
        target.Object.At(left, top, width, height);
        return target;
    }

    /// <summary>Hangs on a point of the parent by the same point of its own: (0, 0) is the lower left corner, (0.5, 1) the middle of the upper edge.</summary>
    public static SceneObject Pin(this SceneObject target, float across, float up, float x = 0, float y = 0)
    {
        var rect = target.Rect;
        var size = rect.Size;
        rect.AnchorMin = rect.AnchorMax = rect.Pivot = new(across, up);
        rect.SizeDelta = size;
        rect.Position = new(x, y);
        return target;
    }

    /// <inheritdoc cref="Pin(SceneObject, float, float, float, float)"/>
    public static T Pin<T>(this T target, float across, float up, float x = 0, float y = 0) where T : Component
    {
        target.Object.Pin(across, up, x, y);
        return target;
    }

    /// <summary>Fills the parent up to these distances from its edges.</summary>
    public static SceneObject Stretch(this SceneObject target, Padding edges = default)
    {
        var rect = target.Rect;
        (rect.AnchorMin, rect.AnchorMax) = (Vector2.Zero, Vector2.One);
        rect.SizeDelta = -new Vector2(edges.Width, edges.Height);
        rect.Position = new Vector2(edges.Left, edges.Bottom) * (Vector2.One - rect.Pivot) - new Vector2(edges.Right, edges.Top) * rect.Pivot;
        return target;
    }

    /// <inheritdoc cref="Stretch(SceneObject, Padding)"/>
    public static T Stretch<T>(this T target, Padding edges = default) where T : Component
    {
        target.Object.Stretch(edges);
        return target;
    }

    /// <summary>Has this size instead of following its content. What isn't given stays.</summary>
    public static SceneObject Sized(this SceneObject target, float? width = null, float? height = null)
    {
        if (LayoutItem.Of(target) is { } item)
        {
            if (width != null) item.FitsWidth = false;
            if (height != null) item.FitsHeight = false;
        }
        target.Rect.Size = new(width ?? target.Rect.Width, height ?? target.Rect.Height);
        return target;
    }

    /// <inheritdoc cref="Sized(SceneObject, float?, float?)"/>
    public static T Sized<T>(this T target, float? width = null, float? height = null) where T : Component
    {
        target.Object.Sized(width, height);
        return target;
    }

    /// <summary>Follows the size of its content.</summary>
    public static T Fit<T>(this T target, bool width = true, bool height = true) where T : Component
    {
        var item = ItemOf(target.Object);
        (item.FitsWidth, item.FitsHeight) = (width, height);
        return target;
    }

    /// <summary>Takes a share of the room that its row or column has left.</summary>
    public static SceneObject Grow(this SceneObject target, float share = 1)
    {
        ItemOf(target).Grow = share;
        return target;
    }

    /// <inheritdoc cref="Grow(SceneObject, float)"/>
    public static T Grow<T>(this T target, float share = 1) where T : Component
    {
        target.Object.Grow(share);
        return target;
    }

    /// <summary>Sets the gaps between the children of a row or column, and the space inside its edges.</summary>
    public static T Gaps<T>(this T target, float spacing, Padding padding = default) where T : LineLayout
    {
        (target.Spacing, target.Padding) = (spacing, padding);
        return target;
    }

    public static T Named<T>(this T target, string name) where T : Component
    {
        target.Object.Name = name;
        return target;
    }

    static LayoutItem ItemOf(SceneObject target) => target.Get<LayoutItem>() ?? target.Add<LayoutItem>();
}

/// <summary>A part of a tree that <see cref="Pieces"/> builds: an object, or a component with its object. None is left out.</summary>
public readonly struct Piece
{
    Piece(SceneObject? target) => Object = target!;

    internal SceneObject Object { get; }

    public static implicit operator Piece(SceneObject? target) => new(target);

    /// <summary>A component that belongs to no object yet gets a new one.</summary>
    public static implicit operator Piece(Component? component)
    {
        if (component != null && component.Object == null) Pieces.Empty(component.GetType().Name).Add(component);
        return new(component?.Object);
    }
}

/// <summary>Can't be seen but meets the pointer: for areas that are dragged or pressed where nothing is drawn.</summary>
public sealed class Touch : Graphic
{
    protected override void Draw(Drawing.Painter painter) { }
}
