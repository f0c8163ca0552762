/*
 * Keeps the laid groups of one kind in order and gives their tiles slots in the grid inherited
 * from SlotController. Add and CollectGroup change what is stored, but the remaining tiles move
 * only when LayOut runs, with the row count that CellControllerGroup picks for both of its cells.
 * LayOut builds the grid anew if its shape has changed, then puts the tiles that are out of place.
 * Show and Mark only borrow the place of a slot, so the grid must exist before them.
 */
using Tarvo.Game.Tables.Pieces;
using Tarvo.Game.Tables.Slots;

namespace Tarvo.Game.Tables.Okey.Vuri101;

/// <summary>The laid groups of one kind, each in a row of its own, on as many pages side by side as they need.</summary>
public sealed class CellController : SlotController
{
    public enum CellType { None, RunSetGroupCell, PairGroupCell }

    public const float RowHeight = 120, Pitch = 86;

    const float PageGap = 44, LaneMargin = 12;

    static readonly VectorSprite
        lane = Plates.Flat(Palette.Ink.WithAlpha(0.22f), 22),
        dropMark = new((painter, size) =>
        {
            painter.Rect(size.ToArea(), Palette.Online.WithAlpha(0.35f), 12);
            painter.Outline(size.ToArea(), Palette.Online, 7, 12);
        });

    readonly List<TileGroup> groups = [];
    readonly int columns;
    OpacityGroup lanes = null!, marks = null!;
    Label caption = null!;

    public CellController(CellType type)
    {
        (Type, columns) = (type, type == CellType.PairGroupCell ? 2 : TileGroup.Columns);
        (Offset, PageWidth, CanChangeParent) = (new(Pitch, -RowHeight), columns * Pitch + PageGap, true);
    }

    public CellType Type { get; }

    /// <summary>A group's position here is its row.</summary>
    public IReadOnlyList<TileGroup> Groups => groups;

    /// <summary>Rows kept for an opening that is shown but not yet confirmed.</summary>
    public int ReservedRows { get; set; }

    public override bool IsPlayable => false;

    /// <summary>
    /// Rounds up: 8 groups in 7 rows give (8 + 0 + 6) / 7 = 2 pages, 7 groups give 1. An empty cell
    /// still keeps one page.
    /// </summary>
    public int PagesFor(int rows) => Math.Max(1, (groups.Count + ReservedRows + rows - 1) / rows);

    public void Add(TileGroup group) => groups.Add(group);

    public void CollectGroup(TileGroup group)
    {
        // A group that isn't in this cell is ignored. Those behind a removed one move up a row,
        // which shows only after the next LayOut.
        if (!groups.Remove(group)) return;
        foreach (var tile in group.Cards) Remove(tile);
    }

    /// <summary>Sends every tile that isn't there yet to its slot, in a grid of this height.</summary>
    public void LayOut(int rows, bool isImmediately)
    {
        if (rows != RowCount || PagesFor(rows) != PageCount) Rebuild(rows);
        caption.Object.SetActive(groups.Count + ReservedRows == 0);
        foreach (var (row, group) in groups.Index())
        {
            foreach (var (place, tile) in group.Cards.Take(columns).Index())
            {
                // The row counts on through the pages: with 7 rows, the group at position 8 asks
                // for row 8.
                var index = new SlotIndex(row, group.Column + place);
                if (IndexOnSlot(tile) != index) Put(index, tile, CellControllerGroup.AnimationTime, isImmediately);
            }
        }
    }

    /// <summary>Lets a tile fly to a slot without putting it into the slot.</summary>
    public void Show(CardActor tile, SlotIndex index) =>
        Put(index, tile, CellControllerGroup.AnimationTime, isImmediately: false, isVisual: true);

    public UIRect Mark(SlotIndex index)
    {
        var (place, size) = (GetSlotByIndex(index).Placement.Position, OkeyInspectorElements.TileSize);
        // The sign of y turns because rows go down by a negative offset, while AtCenter counts
        // downward.
        var mark = Panel(dropMark).Named("DropMark").AtCenter(place.X, -place.Y, size.X, size.Y);
        mark.Object.SetParent(marks.Object);
        marks.Object.MoveLast();
        return mark.Rect;
    }

    public void ClearHighlight() => Empty(marks);

    protected override Part[] Build()
    {
        var key = Type == CellType.PairGroupCell ? "OKEY.SORT.PAIR" : "VURI101_CELL.RUNS_AND_SETS";
        caption = Title(T(key), 48, Palette.SecondText.WithAlpha(0.6f), TextAlign.Center).AtCenter();
        return [lanes = Group().Fill(), caption, marks = Group().Fill()];
    }

    static void Empty(OpacityGroup group)
    {
        // Walks a copy, because destroying a child can change the list of children.
        foreach (var child in group.Object.Children.ToList()) child.Destroy();
    }

    void Rebuild(int rows)
    {
        SetSlots(rows, columns, PagesFor(rows));
        Empty(lanes);
        for (var page = 0; page < PageCount; page++)
        {
            // A lane for pairs is 2 * 86 + 24 = 196 wide on a page of 216, which leaves 20 between
            // lanes.
            Panel(lane).AtCenter(page * PageWidth, 0, columns * Pitch + 2 * LaneMargin, rows * RowHeight + 2 * LaneMargin)
                .Object.SetParent(lanes.Object);
        }
    }
}
