using System.Numerics;

namespace Tarvo.Engine.UI;

/// <summary>
/// Builds a screen as a tree of calls, as in <c>Column(Row(icon, name), Row(button)).At(36, 140, 780)</c>.
/// What is made sleeps until the top of the tree gets a parent in the scene. <see cref="Anchoring"/> says where each part stands.
/// </summary>
public static class Layouts
{
    /// <summary>An object with one component and parts inside it, from back to front.</summary>
    public static T New<T>(string name, params ReadOnlySpan<Part> parts) where T : Component, new()
    {
        var made = GameEngine.Current.CreateAsleep(name);
        var component = made.Add<T>();
        made.Adopt(parts);
        return component;
    }

    /// <summary>Makes parts the children of an object, from back to front. A row, column or grid without place or size fills it.</summary>
    public static void Adopt(this SceneObject parent, params ReadOnlySpan<Part> parts)
    {
        var placesChildren = parent.Get<LayoutGroup>() != null;
        foreach (var part in parts)
        {
            if (part.Object is not { } child) continue;
            if (!placesChildren && child.Get<LayoutGroup>() is { } layout && IsLoose(child.Rect)) layout.Fill();
            child.SetParent(parent);
        }
    }

    /// <summary>Destroys what a row, column or grid holds and puts these in.</summary>
    public static void Refill(this LayoutGroup layout, IEnumerable<Component> parts)
    {
        foreach (var old in layout.Object.Children) old.Destroy();
        layout.Object.Adopt([.. parts.Select(part => (Part)part)]);
    }

    /// <summary>Things side by side, each as wide as it is. The row takes its size from them.</summary>
    public static RowLayout Row(params ReadOnlySpan<Part> parts) => New<RowLayout>("Row", parts).Fit();

    /// <summary>Things one below the other, as wide as the column. The column takes its size from them.</summary>
    public static ColumnLayout Column(params ReadOnlySpan<Part> parts) => New<ColumnLayout>("Column", parts).Fit();

    /// <summary>Things in cells of one height that share the width. The grid takes its height from them.</summary>
    public static GridLayout Grid(int columns, float cellHeight, params ReadOnlySpan<Part> parts)
    {
        var grid = New<GridLayout>("Grid", parts).Fit(width: false);
        (grid.Columns, grid.Cell) = (columns, new(0, cellHeight));
        return grid;
    }

    /// <summary>A window that scrolls up and down over something higher.</summary>
    public static ScrollView Scroll(Part content) => Scrolling(content, anchorMin: new(0, 1), anchorMax: Vector2.One, pivot: new(0.5f, 1));

    /// <summary>A window that scrolls sideways over something wider.</summary>
    public static ScrollView ScrollSideways(Part content)
    {
        var scroll = Scrolling(content, anchorMin: Vector2.Zero, anchorMax: new(0, 1), pivot: new(0, 0.5f));
        (scroll.IsHorizontal, scroll.IsVertical) = (true, false);
        return scroll;
    }

    /// <summary>Takes the room that a row or column has left.</summary>
    public static LayoutItem Space() => New<LayoutItem>("Space").Grow();

    /// <summary>A gap of this many units.</summary>
    public static LayoutItem Space(float size) => New<LayoutItem>("Space").Sized(size, size);

    /// <summary>Follows the size of its content.</summary>
    public static T Fit<T>(this T part, bool width = true, bool height = true) where T : Component
    {
        var item = ItemOf(part);
        (item.FitsWidth, item.FitsHeight) = (width, height);
        return part;
    }

    /// <summary>Takes a share of the room that its row or column has left.</summary>
    public static T Grow<T>(this T part, float share = 1) where T : Component
    {
        ItemOf(part).Grow = share;
        return part;
    }

    /// <summary>Sets the gaps between the children of a row or column, and the space inside its edges.</summary>
    public static T Gaps<T>(this T layout, float spacing, Padding padding = default) where T : LineLayout
    {
        (layout.Spacing, layout.Padding) = (spacing, padding);
        return layout;
    }

    /// <summary>Sets the gaps between the cells of a grid, and the space inside its edges.</summary>
    public static GridLayout Gaps(this GridLayout grid, float spacing, Padding padding = default)
    {
        (grid.Spacing, grid.Padding) = (new(spacing), padding);
        return grid;
    }

    /// <summary>Has the children fill the row's height or the column's width.</summary>
    public static T Stretched<T>(this T layout) where T : LineLayout
    {
        layout.Stretches = true;
        return layout;
    }

    /// <summary>Where the children stand in the room that they leave: (0, 0) is the upper left, (1, 1) the lower right.</summary>
    public static T Aligned<T>(this T layout, float x, float y) where T : LayoutGroup
    {
        layout.Align = new(x, 1 - y);
        if (layout is ColumnLayout column && x > 0) column.Stretches = false;
        return layout;
    }

    /// <summary>Has the children stand in the middle, each in its own size.</summary>
    public static T Centered<T>(this T layout) where T : LayoutGroup => layout.Aligned(0.5f, 0.5f);

    /// <summary>Follows its content down to this size.</summary>
    public static T AtLeast<T>(this T part, float width = 0, float height = 0) where T : Component
    {
        ItemOf(part).Least = new(width, height);
        return part;
    }

    /// <summary>Follows its content, or is stretched, up to this size.</summary>
    public static T AtMost<T>(this T part, float width = float.PositiveInfinity, float height = float.PositiveInfinity) where T : Component
    {
        ItemOf(part).Most = new(width, height);
        return part;
    }

    /// <summary>Gets this much wider than its content needs, where there is room.</summary>
    public static T Roomy<T>(this T part, float width) where T : Component
    {
        ItemOf(part).Slack = new(width, 0);
        return part;
    }

    /// <summary>Keeps its own place in a row or column, and doesn't count for its parent's size: a badge, a ribbon.</summary>
    public static T Free<T>(this T part) where T : Component
    {
        ItemOf(part).IsFree = true;
        return part;
    }

    /// <summary>Names the object, for whoever looks for it.</summary>
    public static T Named<T>(this T part, string name) where T : Component
    {
        Part.ObjectOf(part).Name = name;
        return part;
    }

    /// <summary>Starts inactive.</summary>
    public static T Hidden<T>(this T part) where T : Component
    {
        Part.ObjectOf(part).SetActive(false);
        return part;
    }

    /// <summary>Lies on a surface of its own size.</summary>
    public static T On<T>(this T part, Sprite surface) where T : Component
    {
        Part.ObjectOf(part).AddBehind(new Image { Sprite = surface });
        return part;
    }

    static ScrollView Scrolling(Part content, Vector2 anchorMin, Vector2 anchorMax, Vector2 pivot)
    {
        var scroll = New<ScrollView>("Scroll");
        scroll.Object.Add<Clip>();
        scroll.Object.Add<HitArea>();
        if (content.Object?.Rect is not { } rect) return scroll;
        var size = rect.Size;
        rect.Object.SetParent(scroll.Object);
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot, rect.Position) = (anchorMin, anchorMax, pivot, Vector2.Zero);
        rect.LayOut(Vector2.Lerp(size, scroll.Rect.Size, anchorMax - anchorMin));
        scroll.Content = rect;
        ScrollBar.AddTo(scroll);
        return scroll;
    }

    static bool IsLoose(UIRect rect) =>
        rect is { Settling.IsAnchored: false, OwnWidth: null, OwnHeight: null }
        && rect.AnchorMin == new Vector2(0.5f) && rect.AnchorMax == rect.AnchorMin && rect.Position == Vector2.Zero;

    static LayoutItem ItemOf(Component part) => Part.ObjectOf(part).GetOrAdd<LayoutItem>();
}
