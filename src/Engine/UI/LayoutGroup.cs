using System.Numerics;

namespace Tarvo.Engine.UI;

/// <summary>The space inside the edges of a layout.</summary>
public readonly record struct Padding(float Left, float Top, float Right, float Bottom)
{
    public static implicit operator Padding(float all) => new(all, all, all, all);

    public float Width => Left + Right;
    public float Height => Top + Bottom;
}

/// <summary>Places the active children of its object, from the upper left. It works only when something that matters has changed.</summary>
public abstract class LayoutGroup : Component, IContent
{
    /// <summary>The room between the edges and the children.</summary>
    public Padding Padding { get; set => Rearrange(ref field, value); }

    /// <summary>Where the children stand when there is room left over: (0, 1) is the upper left, (1, 0) the lower right.</summary>
    public Vector2 Align { get; set => Rearrange(ref field, value); } = new(0, 1);

    public abstract float PreferredWidth { get; }

    public abstract float PreferredHeight(float width);

    /// <summary>The size for which the children were placed.</summary>
    internal Vector2 PlacedFor { get; private set; }

    internal void Arrange()
    {
        PlacedFor = Rect.Size;
        Place(PlacedFor - new Vector2(Padding.Width, Padding.Height));
    }

    /// <summary>Puts every child in its place within the padding.</summary>
    protected abstract void Place(Vector2 room);

    protected override void OnEnable() => Engine.Stage.Unsettle(Object);

    private protected void Rearrange<T>(ref T field, T value)
    {
        if (Change(ref field, value) && Object.IsAlive()) Engine.Stage.Unsettle(Object);
    }

    /// <summary>Whether a child is placed by its parent's layout.</summary>
    internal static bool Counts(SceneObject child) => child.ActiveSelf && LayoutItem.Of(child) is not { IsFree: true };

    /// <summary>Gives a child its place, seen from the upper left corner within the padding.</summary>
    protected void Put(SceneObject child, float left, float top, float width, float height)
    {
        var rect = child.Rect;
        rect.AnchorMin = rect.AnchorMax = new(0, 1);
        rect.LayOut(new(width, height));
        rect.Position = new(Padding.Left + left + width * rect.Pivot.X, -Padding.Top - top - height * (1 - rect.Pivot.Y));
        Stage.Placed(child);
    }
}

/// <summary>Children in cells of one size, row by row.</summary>
public sealed class GridLayout : LayoutGroup
{
    /// <summary>Size of a cell. A width of 0 shares the room evenly among the <see cref="Columns"/>.</summary>
    public Vector2 Cell { get; set => Rearrange(ref field, value); } = new(100);

    public Vector2 Spacing { get; set => Rearrange(ref field, value); }

    /// <summary>Cells in a row; 0 means as many as there is room for.</summary>
    public int Columns { get; set => Rearrange(ref field, value); }

    public override float PreferredWidth
    {
        get
        {
            var columns = Columns > 0 ? Math.Min(Columns, CountChildren()) : CountChildren();
            return Math.Max(0, columns * (Cell.X + Spacing.X) - Spacing.X) + Padding.Width;
        }
    }

    public override float PreferredHeight(float width)
    {
        var columns = ColumnsIn(width - Padding.Width);
        var rows = (CountChildren() + columns - 1) / columns;
        return Math.Max(0, rows * (Cell.Y + Spacing.Y) - Spacing.Y) + Padding.Height;
    }

    protected override void Place(Vector2 room)
    {
        int columns = ColumnsIn(room.X), count = CountChildren(), index = 0;
        var width = Cell.X > 0 ? Cell.X : (room.X + Spacing.X) / columns - Spacing.X;
        var left = (room.X + Spacing.X - Math.Min(columns, Math.Max(1, count)) * (width + Spacing.X)) * Align.X;
        var top = (room.Y + Spacing.Y - (count + columns - 1) / columns * (Cell.Y + Spacing.Y)) * (1 - Align.Y);
        foreach (var child in Object.ChildArray)
        {
            if (!Counts(child)) continue;
            Put(child, left + index % columns * (width + Spacing.X), top + index / columns * (Cell.Y + Spacing.Y), width, Cell.Y);
            index++;
        }
    }

    int ColumnsIn(float room) =>
        Columns > 0 ? Columns : Cell.X <= 0 ? 1 : Math.Max(1, (int)((room + Spacing.X + 0.01f) / (Cell.X + Spacing.X)));

    int CountChildren()
    {
        var count = 0;
        foreach (var child in Object.ChildArray)
            if (Counts(child)) count++;
        return count;
    }
}
