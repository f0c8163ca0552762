using Tarvo.Game.Tables.Messages.Batak;
using Tarvo.Game.Tables.Pieces;
using Tarvo.Game.Tables.Slots;

namespace Tarvo.Game.Tables.Batak.Popovers;

/// <summary>Which cards the player lays away for those in the middle.</summary>
public sealed class DiginCardSelectionPopover : BaseOfGamePopover
{
    public SlotController SlotController { get; } = new CardSlots(0.7f);
    public Button DigInBtn { get; private set; } = null!;
    public override Button MainButton => DigInBtn;

    public bool Holds(CardActor card) => IsOnScreen && SlotController.GetSlot(card) != null;

    protected override void OnShow()
    {
        SlotController.SetSlots(1, BatakGame.DigInCardCount, 1);
        DigInBtn.Interactable = false;
    }

    protected override void SendUnfinished()
    {
        if (SlotController.SelectedCardsIDs is [_, ..] chosen) Send(new DigInCardsRequest([.. chosen], isTimeOver: true));
    }

    protected override Part[] Build()
    {
        SlotController.OnSlotsUpdated += () => DigInBtn.Interactable = !SlotController.AnyEmptySlot;
        DigInBtn = Button(Plates.Green, T("BATAK.DIG_IN.CONFIRM")).Sized(height: 76)
            .OnClick(() => Send(new DigInCardsRequest([.. SlotController.SelectedCardsIDs])));
        // At many real tables the cards of the middle are shown first, so the note says that here they stay hidden.
        var note = Note(T("BATAK.DIG_IN.NOTE"), 24, TextAlign.Center);
        return Question(
            Title(T("BATAK.DIG_IN.TITLE", BatakGame.DigInCardCount), 34), Column(SlotController, note).Gaps(10).Centered(), DigInBtn);
    }
}
