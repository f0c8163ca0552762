using Tarvo.Game.Tables.Pieces;
using Tarvo.Game.Tables.Placements;

namespace Tarvo.Game.Tables.Slots;

/// <summary>
/// Holds cards or tiles in rows and columns around the middle of its rectangle. It is the only record of where a view lies,
/// and has no slots before <see cref="SetSlots"/>.
/// </summary>
public partial class SlotController : View, ISlotController
{
    Slot[] slots = [];

    /// <summary>Raised after a view was put or removed.</summary>
    public event Action? OnSlotsUpdated;

    /// <summary>If given, its slots stand here, in one row, in place of a grid. Those that aren't asked for are hidden.</summary>
    public IReadOnlyList<UIRect> SlotsInLine { get; init; } = [];

    /// <summary>Whether it takes part in drops.</summary>
    public bool IsActive { get; set; } = true;
    public float SlotScale { get; init; } = 1;

    /// <summary>From column to column, and from row to row: a negative y puts the second row below the first.</summary>
    public Vector2 Offset { get; init; }

    /// <summary>From the first slot of a page to that of the next.</summary>
    public float PageWidth { get; init; }

    /// <summary>Views hang under the grid while they are in it, and so move and scale with it.</summary>
    public bool CanChangeParent { get; init; }

    /// <summary>Whether there are buttons on the way into it, which a view in flight must not cover.</summary>
    public bool IsBehindButtons { get; init; }

    /// <summary>Where views hang that are not under the grid. With <see cref="CanChangeParent"/> they go back there.</summary>
    public SceneObject? DefaultParent { get; set; }

    public int RowCount { get; private set; }
    public int ColumnCount { get; private set; }
    public int PageCount { get; private set; }
    public int TotalRowCount => RowCount * PageCount;

    /// <summary>Whether the views in it can be picked up.</summary>
    public virtual bool IsPlayable => true;

    /// <summary>The first slot, seen from the grid's middle.</summary>
    public virtual Vector2 StartPos => -Offset * new Vector2(ColumnCount - 1, RowCount - 1) / 2;

    /// <summary>Row by row.</summary>
    public IReadOnlyList<Slot> Slots => slots;
    public List<CardActor> CardActors => [.. slots.Select(slot => slot.Card).OfType<CardActor>()];
    public List<int> SelectedCardsIDs => CardActors.ConvertAll(card => card.Id);
    public bool AnyEmptySlot => GetSlot(null) != null;

    /// <summary>The plane in which drops are measured.</summary>
    UIRect Plane => DefaultParent?.Rect ?? TablePlane.Of(Object);

    protected override Part[] Build() => [];

    /// <summary>Builds an empty grid in place of the last one.</summary>
    public virtual void SetSlots(int rowCount, int columnCount, int pageCount)
    {
        Reset();
        if (SlotsInLine.Count > 0)
        {
            SetSlotsInLine(columnCount);
            return;
        }
        if (rowCount < 1 || columnCount < 1) Engine.Log.Error($"Invalid row/column size of slot controller! {rowCount} x {columnCount}");
        (RowCount, ColumnCount, PageCount) = (Math.Max(0, rowCount), Math.Max(0, columnCount), pageCount);
        var start = StartPos;
        slots =
        [
            .. from row in Enumerable.Range(0, TotalRowCount)
               from column in Enumerable.Range(0, ColumnCount)
               let place = start + Offset * new Vector2(column, row % RowCount) + new Vector2(row / RowCount * PageWidth, 0)
               select new Slot(new(row, column), new VirtualGamePlacement(place, SlotScale)),
        ];
    }

    public virtual void Reset()
    {
        foreach (var slot in slots) Clear(slot);
    }

    /// <summary>The slot that holds a view; for none, the first empty slot.</summary>
    public Slot? GetSlot(CardActor? card) => Array.Find(slots, slot => slot.Card == card);

    public Slot GetSlotByIndex(SlotIndex index) => index.Column < ColumnCount
        ? slots[index.Row * ColumnCount + index.Column]
        : throw new ArgumentOutOfRangeException(nameof(index), index, $"The grid has {ColumnCount} columns");

    /// <summary>Where a slot lies on the table now, or will when the panel around it has opened.</summary>
    public Vector2 GetSlotPos(SlotIndex index)
    {
        var place = Rect.PointToWorld(PlaceOf(GetSlotByIndex(index)));
        return Plane.WorldToPoint(Object.InParents<FadeIn>()?.WhenGrown(place) ?? place);
    }

    public SlotIndex? IndexOnSlot(CardActor card) => GetSlot(card)?.Index;

    /// <param name="isVisual">The view only flies there; the slot stays as it is.</param>
    public bool Put(SlotIndex? index, CardActor card, double animTime, bool isImmediately, bool isVisual = false)
    {
        if (index == null) return false;
        var slot = GetSlotByIndex(index);
        if (!isVisual && slot.Card != card)
        {
            Remove(card);
            slot.Card = card;
            card.CanPlay = IsPlayable;
        }
        if (CanChangeParent) card.OnStart(() => card.ChangeParent(Object)).OnFinish(isVisual ? () => GiveBack(card) : null);
        card.MoveCard(new MoveArgs(slot.Placement)
        {
            ToPosition = CanChangeParent ? PlaceOf(slot) : GetSlotPos(index),
            AnimTime = isImmediately ? 0 : animTime,
            CanSaveLastArgs = true,
            IsOutOfReach = IsBehindButtons,
        });
        OnSlotsUpdated?.Invoke();
        return true;
    }

    public bool PutFirstEmptyCell(CardActor card) => Put(GetSlot(null)?.Index, card, Motion.Play, isImmediately: false);

    public bool Remove(CardActor card)
    {
        if (GetSlot(card) is not { } slot) return false;
        Clear(slot);
        OnSlotsUpdated?.Invoke();
        return true;
    }

    public void SetPuttableOnlyOne(SlotIndex index)
    {
        foreach (var slot in slots) slot.IsPuttable = slot.Index == index;
    }

    /// <summary>The ids of views that lie side by side in a row.</summary>
    public virtual List<List<int>> CardIdsBySlotGroup() => CardIdsBySlotGroup(null);

    /// <param name="excludeId">Counts as a gap.</param>
    public List<List<int>> CardIdsBySlotGroup(int? excludeId)
    {
        List<List<int>> groups = [];
        var isAfterGap = true;
        foreach (var slot in slots)
        {
            var isGap = slot.Card == null || slot.Card.Id == excludeId;
            if (!isGap && (isAfterGap || slot.Index.Column == 0)) groups.Add([]);
            if (!isGap) groups[^1].Add(slot.Card!.Id);
            isAfterGap = isGap;
        }
        return groups;
    }

    public List<int>? FindGroupByCard(int cardId) => CardIdsBySlotGroup().Find(group => group.Contains(cardId));

    void SetSlotsInLine(int count)
    {
        (RowCount, ColumnCount, PageCount) = (1, count, 1);
        foreach (var (column, rect) in SlotsInLine.Index()) rect.Object.SetActive(column < count);
        slots = [.. SlotsInLine.Take(count).Select((rect, column) => new Slot(new(0, column), new GamePlacement(rect, SlotScale)))];
    }

    /// <summary>Seen from the middle of the grid.</summary>
    Vector2 PlaceOf(Slot slot) => slot.Placement is GamePlacement { Pivot: var pivot }
        ? Rect.WorldToPoint(pivot.PointToWorld(Vector2.Zero))
        : slot.Placement.Position;

    void Clear(Slot slot)
    {
        if (CanChangeParent && slot.Card != null) GiveBack(slot.Card);
        slot.Card = null;
    }

    void GiveBack(CardActor card)
    {
        if (DefaultParent.IsAlive() && card.IsAlive()) card.ChangeParent(DefaultParent);
    }
}
