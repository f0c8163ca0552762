using Tarvo.Game.Tables.Slots;

namespace Tarvo.Game.Tables.Pieces.Sorters;

/// <summary>Each tile in its own slot, but for those that the pointer holds or that have been thrown.</summary>
public sealed class SlotCardSorter(ISlotController slotController, Predicate<CardActor> isThrown) : BaseCardSorter
{
    public override void Sort(IReadOnlyList<CardActor> cards, double animTime, bool isDeactiveAfterSort, bool isImmediately)
    {
        var held = GameManager.GamePlayControl?.GameInputControl?.HoldingCards ?? [];
        foreach (var card in cards.Except(held).Where(card => !isThrown(card))) slotController.PutNotChange(card, animTime, isImmediately);
    }

    public override void Remove(CardActor card) => slotController.Remove(card);
}
