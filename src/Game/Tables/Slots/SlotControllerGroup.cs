using Tarvo.Game.Tables.Pieces;

namespace Tarvo.Game.Tables.Slots;

/// <summary>Several grids that answer as one: a drop goes to the one with the nearest slots that fit.</summary>
public class SlotControllerGroup(params IReadOnlyList<SlotController> controllers) : ISlotController
{
    readonly List<SlotController> activeSlotControllers = [];

    /// <summary>Raised after the group itself put or removed a view.</summary>
    public event Action? OnSlotsUpdated;

    public IReadOnlyList<SlotController> SlotControllers { get; private set; } = controllers;

    /// <summary>Those that the last <see cref="SetSlots"/> gave a size.</summary>
    public IReadOnlyList<SlotController> ActiveSlotControllers => activeSlotControllers;

    /// <summary>Whether only empty slots count when the grid of a drop is chosen.</summary>
    public bool IsShouldEmptyOnDrag { get; init; } = true;

    public List<int> SelectedCardsIDs => [.. activeSlotControllers.SelectMany(grid => grid.SelectedCardsIDs)];
    public bool AnyEmptySlot => activeSlotControllers.Exists(grid => grid.AnyEmptySlot);

    /// <summary>Other grids take part from the next <see cref="SetSlots"/> on.</summary>
    public void SetSlotControllers(params IReadOnlyList<SlotController> grids) => SlotControllers = grids;

    /// <summary>The grids whose object has this tag.</summary>
    public List<SlotController> GetSlotControllers(string controllerTag) =>
        [.. SlotControllers.Where(grid => grid.Object.Tag == controllerTag)];

    /// <param name="slotSizes">One for each grid, in order. A grid without slots takes no part.</param>
    public void SetSlots(IEnumerable<PageSlotIndex> slotSizes)
    {
        if (SlotControllers.Count == 0)
        {
            GameEngine.Current.Log.Error("Use SetControllers before use!");
            return;
        }
        Reset();
        activeSlotControllers.Clear();
        foreach (var (grid, size) in SlotControllers.Zip(slotSizes).Where(pair => pair.Second.Row * pair.Second.Column > 0))
        {
            grid.SetSlots(size.Row, size.Column, size.PageCount);
            activeSlotControllers.Add(grid);
        }
    }

    public virtual void Reset() => activeSlotControllers.ForEach(grid => grid.Reset());

    public SlotController? GetSlotController(CardActor card) => activeSlotControllers.Find(grid => grid.GetSlot(card) != null);
    public Slot? GetSlot(CardActor card) => GetSlotController(card)?.GetSlot(card);
    public SlotIndex? IndexOnSlot(CardActor card) => GetSlot(card)?.Index;

    public bool Remove(CardActor card) => Updated(activeSlotControllers.Exists(grid => grid.Remove(card)));
    public bool PutFirstEmptyCell(CardActor card) => Updated(activeSlotControllers.Exists(grid => grid.PutFirstEmptyCell(card)));

    /// <summary>Puts a view into this slot of the first grid.</summary>
    public bool Put(SlotIndex? index, CardActor card, double animTime, bool isImmediately, bool isVisual = false) =>
        Updated(activeSlotControllers.Exists(grid => grid.Put(index, card, animTime, isImmediately, isVisual)));

    /// <summary>False when no grid has room, even when it is forced.</summary>
    public bool Put(IReadOnlyList<CardActor> cards, bool isForced, bool isShiftable) =>
        Updated(NearestTo(cards, IsShouldEmptyOnDrag)?.Put(cards, isForced, isShiftable) == true);

    public void PutNotChange(CardActor card, double animTime, bool isImmediately) =>
        (GetSlotController(card) ?? NearestTo([card], isShouldEmpty: true))?.PutNotChange(card, animTime, isImmediately);

    /// <summary>Of two grids that are equally near, the first.</summary>
    public SlotGroupIndex? FindNearest(IReadOnlyList<Vector2> itemPoses, bool isShouldEmpty)
    {
        SlotGroupIndex? best = null;
        var bestDistance = float.MaxValue;
        foreach (var grid in activeSlotControllers)
        {
            var slots = grid.FindNearest(itemPoses, isShouldEmpty, out var distance);
            if (distance < bestDistance) (best, bestDistance) = (new(grid, slots), distance);
        }
        return best;
    }

    SlotController? NearestTo(IReadOnlyList<CardActor> cards, bool isShouldEmpty) =>
        activeSlotControllers is [var any, ..] ? FindNearest(any.PositionsOf(cards), isShouldEmpty)?.SlotController : null;

    bool Updated(bool hasChanged)
    {
        if (hasChanged) OnSlotsUpdated?.Invoke();
        return hasChanged;
    }
}
