using Tarvo.Game.Store;
using Tarvo.Game.Store.Screens;

namespace Tarvo.Game.Lobby.Rooms;

/// <summary>Tells the player that a table takes more chips. It closes by itself once there are more than enough.</summary>
sealed class InsufficientPopover(STORE_PATHS storePath) : BaseOfPopover
{
    AmountLabel balance = null!, needed = null!;

    public override bool AutoHide => true;

    public long MinBetAmount { set => needed.Amount = value; }

    protected override Part[] Build() => Dialog(T("ROOM_SELECTION.TOO_FEW_CHIPS"), 860,
        Row(Panel(Treasures.ChipHeap(2)).Sized(170, 170), Column(
            Line(T("ROOM_SELECTION.NEEDED"), needed = Chips(0, 32)),
            Line(T("ROOM_SELECTION.BALANCE"), balance = Chips(0, 32, Palette.Loss))).Gaps(12).Grow()).Gaps(28),
        Button(Plates.Green, Icons.Cart, T("ROOM_SELECTION.GET_CHIPS")).OnClick(OpenStore));

    protected override void OnShow()
    {
        this.ListenToVariables(UpdateBalance, UserVariableNames.COIN);
        UpdateBalance();
    }

    void OpenStore() => StoreMenu.OpenStore(storePath, info: T("INSUFFICIENT_CHIP"));

    static RowLayout Line(Words text, Part amount) =>
        Row(Label(text, 28, color: Palette.SecondText).Grow(), amount).Gaps(16, padding: 20).On(Plates.Row);

    void UpdateBalance()
    {
        balance.Amount = Account.Chip;
        if (Account.Chip > needed.Amount) Hide();
    }
}
