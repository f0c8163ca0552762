using Tarvo.Game.Tables.Pieces;
using Tarvo.Game.Tables.Placements;

namespace Tarvo.Game.Tables.Slots;

/// <summary>A place in a grid. The rows of a later page follow those of the earlier ones.</summary>
public record SlotIndex
{
    public SlotIndex(int row, int column)
    {
        if (row < 0 || column < 0) throw new ArgumentException("Index values should be positive!");
        (Row, Column) = (row, column);
    }

    public int Row { get; }
    public int Column { get; }
}

/// <summary>The size of a grid: rows on a page, columns, pages.</summary>
public sealed record PageSlotIndex(int Row, int Column, int PageCount) : SlotIndex(Row, Column);

/// <summary>Where a drop lands among several grids.</summary>
public sealed record SlotGroupIndex(SlotController SlotController, List<SlotIndex> SlotIndexes);

public sealed class Slot(SlotIndex index, IGamePlacement placement)
{
    public SlotIndex Index => index;

    /// <summary>A stored point, seen from the middle of its grid, or where a slot was placed by hand.</summary>
    public IGamePlacement Placement => placement;

    public CardActor? Card { get; internal set; }
    public bool IsPuttable { get; set; } = true;
    public bool IsEmpty => Card == null;
}
