/*
 * Collects the cards that the player gives to two other seats, with a row of slots for each. Rows
 * and seats are matched by position from Show through to SendSwap, so the order of the list must
 * not change between them. The button opens once no slot is empty; if time runs out first,
 * SendUnfinished sends what has been chosen so far.
 */
using Tarvo.Game.Tables.Messages.Batak;
using Tarvo.Game.Tables.Pieces;
using Tarvo.Game.Tables.Seats;
using Tarvo.Game.Tables.Slots;

namespace Tarvo.Game.Tables.Batak.Popovers;

/// <summary>In 3-5-8: which cards the player gives to each seat that fell short.</summary>
public sealed class SwapCardSelectionPopover : BaseOfGamePopover
{
    readonly (SeatName Name, CardSlots Slots)[] rows = [(new(), new(0.48f)), (new(), new(0.48f))];
    IReadOnlyList<(PlayerActor Seat, int Count)> victims = [];

    public SlotControllerGroup SlotControllerGroup { get; private set; } = null!;
    public Button SwapBtn { get; private set; } = null!;
    public override Button MainButton => SwapBtn;

    public bool Holds(CardActor card) => IsOnScreen && SlotControllerGroup.GetSlot(card) != null;

    /// <param name="others">Both other seats, and how many cards each gets.</param>
    public void Show(IReadOnlyList<(PlayerActor Seat, int Count)> others, int countdownTime, int totalTime)
    {
        victims = others;
        // A seat that is owed nothing may come with a negative count, which becomes 0 slots: -2
        // gives 0, and 3 stays 3.
        SlotControllerGroup.SetSlots(others.Select(victim => new PageSlotIndex(1, Math.Clamp(victim.Count, 0, 16), 1)));
        foreach (var (row, victim) in rows.Zip(others))
        {
            row.Name.Show(victim.Seat);
            // The parent is the row made in Build, so the name disappears together with the slots.
            row.Slots.Object.Parent!.SetActive(victim.Count > 0);
        }
        // Comes after SetSlots, so that a slot update raised there can't leave the button enabled.
        SwapBtn.Interactable = false;
        Show(countdownTime, totalTime);
    }

    protected override void SendUnfinished()
    {
        // With no card chosen, nothing is sent.
        if (SlotControllerGroup.SelectedCardsIDs.Any()) SendSwap(isTimeOver: true);
    }

    protected override Part[] Build()
    {
        SlotControllerGroup = new([.. rows.Select(row => row.Slots)]);
        SlotControllerGroup.OnSlotsUpdated += () => SwapBtn.Interactable = !SlotControllerGroup.AnyEmptySlot;
        SwapBtn = Button(Plates.Green, T("BATAK.SWAP.CONFIRM")).Sized(height: 76).OnClick(() => SendSwap(isTimeOver: false));
        return Question(Title(T("BATAK.SWAP.TITLE"), 34),
        [
            .. rows.Select(row => (Part)Row(row.Name.Sized(190), row.Slots).Gaps(16)),
            Note(T("BATAK.SWAP.NOTE"), 24, TextAlign.Center),
            SwapBtn,
        ]);
    }

    /// <summary>The cards stay in their slots until the server says what comes back for them.</summary>
    void SendSwap(bool isTimeOver)
    {
        // Seats that are due no cards are left out. After a timeout a row may be partly filled,
        // and its array is then shorter than the seat's count, or empty.
        var given = rows.Zip(victims).Where(pair => pair.Second.Count > 0)
            .ToDictionary(pair => pair.Second.Seat.PlayerId, pair => pair.First.Slots.SelectedCardsIDs.ToArray());
        GameManager.CurrentGame!.SendAndDisablePlayables(new SwapCardsRequest(given, isTimeOver), withoutCardSelectionPopover: true);
    }
}
