using Tarvo.Game.Tables.Batak.Modes;
using Tarvo.Game.Tables.Input;
using Tarvo.Game.Tables.Pieces;
using Tarvo.Game.Tables.Slots;

namespace Tarvo.Game.Tables.Batak;

/// <summary>While cards are to be laid away or swapped, a click moves one into the popover's slots, or back.</summary>
public sealed class BatakInputControl : CardBaseInputControl
{
    static BatakGame Batak => (BatakGame)Game;

    static ISlotController? SelectionSlots =>
        Game.IsMoveAllowed(BatakGameMoves.DIG_IN) ? Batak.BatakInspectorElements.DigInCardSelectionPopover.SlotController
        : Game.IsMoveAllowed(BatakGameMoves.SWAP) ? Batak.BatakInspectorElements.SwapCardSelectionPopover.SlotControllerGroup
        : null;

    protected override bool ContinueToClick(CardActor card)
    {
        if (!card.CanPlay || SelectionSlots is not { } slots)
        {
            Batak.ExplainRefusal(card);
            var isTaken = base.ContinueToClick(card);
            if (isTaken) Batak.BatakInspectorElements.TurnHint.Hide(); // the lifted card would cover the middle of the hint
            return isTaken;
        }
        if (slots.Remove(card) || slots.PutFirstEmptyCell(card))
        {
            AudioManager.Play(SOUNDS.PLAYING_CARD);
            Engine.Pointer.IgnoreRepetition(); // the next card slides into its place
            Game.SortMyHand(slots.SelectedCardsIDs, []);
        }
        else card.Refuse();
        return false;
    }

    protected override string GetNotificationKey(int state) =>
        state == NotificationStates.CLICK_CARD && Game is BatakGamePaired { IsMyHandOpener: true }
            ? "PAIR_PLAYING" : base.GetNotificationKey(state);
}
