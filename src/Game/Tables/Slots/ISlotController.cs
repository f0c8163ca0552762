using Tarvo.Game.Tables.Pieces;

namespace Tarvo.Game.Tables.Slots;

/// <summary>A grid of slots, or several that answer as one.</summary>
public interface ISlotController
{
    /// <summary>Row by row.</summary>
    List<int> SelectedCardsIDs { get; }
    bool AnyEmptySlot { get; }

    SlotIndex? IndexOnSlot(CardActor card);
    bool Remove(CardActor card);
    bool PutFirstEmptyCell(CardActor card);

    /// <summary>Lays dropped views side by side into the slots nearest to the first of them.</summary>
    /// <param name="isForced">Where they don't fit, a grid sends them back instead of answering false.</param>
    /// <param name="isShiftable">A single view may push its neighbours aside.</param>
    bool Put(IReadOnlyList<CardActor> cards, bool isForced, bool isShiftable);

    /// <summary>Sends a view back to its slot; one that has none gets a free one.</summary>
    void PutNotChange(CardActor card, double animTime, bool isImmediately);
}
