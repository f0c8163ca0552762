using Tarvo.Game.Tables.Pieces;
using Tarvo.Game.Tables.Placements;

namespace Tarvo.Game.Tables.Slots;

// Where views go that the player lets go of.
partial class SlotController
{
    public virtual bool Put(IReadOnlyList<CardActor> cards, bool isForced, bool isShiftable)
    {
        var target = FindNearest(PositionsOf(cards), isShouldEmpty: !isShiftable);
        if (target.Count > 0 && (isShiftable ? cards is [var card] && Shift(card, target[0]) : PutAll(cards, target))) return true;
        if (!isForced) return false;
        foreach (var refused in cards) PutNotChange(refused, Motion.Play, isImmediately: false);
        return true;
    }

    public void PutNotChange(CardActor card, double animTime, bool isImmediately)
    {
        var index = IndexOnSlot(card) ?? HomeOf(card) ?? FindBestSlotIndex()
            ?? FindNearest(PositionsOf([card]), isShouldEmpty: true).FirstOrDefault();
        if (index == null) Engine.Log.Error("Invalid empty slot on put not change!");
        Put(index ?? GetSlot(null)?.Index, card, animTime, isImmediately);
    }

    /// <summary>Where views are on the table, whoever their parent is.</summary>
    public List<Vector2> PositionsOf(IEnumerable<CardActor> cards) =>
        [.. cards.Select(card => Plane.WorldToPoint(card.Rect.WorldPosition))];

    public List<SlotIndex> FindNearest(IReadOnlyList<Vector2> itemPoses, bool isShouldEmpty) =>
        FindNearest(itemPoses, isShouldEmpty, out _);

    /// <summary>One slot for each position, side by side and beginning nearest to the first; none when there is no such room.</summary>
    public List<SlotIndex> FindNearest(IReadOnlyList<Vector2> itemPoses, bool isShouldEmpty, out float minDistance)
    {
        minDistance = float.MaxValue;
        if (itemPoses.Count == 0 || !IsActive) return [];
        Slot[] best = [];
        for (var i = 0; i < slots.Length; i++)
        {
            if (slots[i].Index.Column + itemPoses.Count > ColumnCount) continue;
            var run = slots[i..(i + itemPoses.Count)];
            var distance = Vector2.Distance(GetSlotPos(slots[i].Index), itemPoses[0]);
            if (distance < minDistance && run.All(slot => slot.IsPuttable && (slot.IsEmpty || !isShouldEmpty)))
                (best, minDistance) = (run, distance);
        }
        return [.. best.Select(slot => slot.Index)];
    }

    /// <summary>A free slot that a view without one prefers.</summary>
    protected virtual SlotIndex? HomeOf(CardActor card) => null;

    /// <summary>Whether a view without a home may come here by itself.</summary>
    protected virtual bool IsFree(Slot slot) => slot is { IsEmpty: true, IsPuttable: true };

    bool PutAll(IReadOnlyList<CardActor> cards, List<SlotIndex> target) =>
        cards.Zip(target).All(pair => Put(pair.Second, pair.First, Motion.Play, isImmediately: false));

    /// <summary>Puts a view into a slot, and moves the views from there to the next gap by one column.</summary>
    bool Shift(CardActor card, SlotIndex into)
    {
        if (FindBestColumn(into, card) is not { } gap) return false;
        var step = Math.Sign(gap - into.Column);
        for (var column = into.Column; ; column += step)
        {
            var index = new SlotIndex(into.Row, column);
            var displaced = GetSlotByIndex(index).Card;
            Put(index, card, Motion.Play, isImmediately: false);
            if (column == gap) return true;
            card = displaced!;
        }
    }

    /// <summary>The first gap to the right, else to the left. The view's own slot counts as a gap.</summary>
    int? FindBestColumn(SlotIndex index, CardActor card) => Enumerable.Range(index.Column, ColumnCount - index.Column)
        .Concat(Enumerable.Range(0, index.Column).Reverse())
        .Select(column => GetSlotByIndex(new(index.Row, column)))
        .FirstOrDefault(slot => slot.IsEmpty || slot.Card == card)?.Index.Column;

    /// <summary>The second slot of the first three free ones in a row, so that the view touches no group; else one at the end.</summary>
    SlotIndex? FindBestSlotIndex()
    {
        List<Slot> run = [];
        foreach (var slot in slots)
        {
            if (IsFree(slot)) run.Add(slot);
            else if (run.Count > 2) break;
            else run.Clear();
        }
        return run.Take(2).LastOrDefault()?.Index;
    }
}
