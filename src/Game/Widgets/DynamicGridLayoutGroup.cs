namespace Tarvo.Game.Widgets;

/// <summary>Keeps the cells of a grid as large as its own rectangle.</summary>
public sealed class DynamicGridLayoutGroup(GridLayout grid) : Component
{
    /// <summary>What a cell has beyond that size.</summary>
    public Vector2 Padding { get; init; }

    public bool FitWidth { get; init; } = true;
    public bool FitHeight { get; init; }

    protected override void OnEnable() => OnRectChanged();

    protected override void OnRectChanged() =>
        grid.Cell = new(FitWidth ? Rect.Width + Padding.X : grid.Cell.X, FitHeight ? Rect.Height + Padding.Y : grid.Cell.Y);
}
