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
        foreach (var part in parts) part.Object?.SetParent(made);
        return component;
    }

    /// <summary>Things side by side, each as wide as it is. The row takes its height from them.</summary>
    public static RowLayout Row(params ReadOnlySpan<Part> parts) => New<RowLayout>("Row", parts).Fit(width: false);

    /// <summary>Things one below the other, as wide as the column. The column takes its height from them.</summary>
    public static ColumnLayout Column(params ReadOnlySpan<Part> parts) => New<ColumnLayout>("Column", parts).Fit(width: false);

    /// <inheritdoc cref="Column(ReadOnlySpan{Part})"/>
    public static ColumnLayout Column(float left, float top, float width, params ReadOnlySpan<Part> parts) => Column(parts).At(left, top, width);

    /// <summary>Things in cells of one height that share the width. The grid takes its height from them.</summary>
    public static GridLayout Grid(int columns, float cellHeight, params ReadOnlySpan<Part> parts)
    {
        var grid = New<GridLayout>("Grid", parts).Fit(width: false);
        (grid.Columns, grid.Cell) = (columns, new(0, cellHeight));
        return grid;
    }

    /// <summary>A window that scrolls up and down over something higher.</summary>
    public static ScrollView Scroll(Part content)
    {
        var scroll = New<ScrollView>("Scroll", content);
        scroll.Object.Add<Clip>();
        scroll.Object.Add<HitArea>();
        if (content.Object?.Rect is not { } rect) return scroll;
        var height = rect.Height;
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot) = (new(0, 1), Vector2.One, new(0.5f, 1));
        (rect.SizeDelta, rect.Position) = (new(0, height), Vector2.Zero);
        scroll.Content = rect;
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

    static LayoutItem ItemOf(Component part) => Part.ObjectOf(part).Get<LayoutItem>() ?? part.Object.Add<LayoutItem>();
}
