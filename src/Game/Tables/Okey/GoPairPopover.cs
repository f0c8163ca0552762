/*
 * Shows a warning whose words depend on the game mode, and on a yes hands over to
 * OkeyGame.AnnouncePairs, which sends the request.
 */
namespace Tarvo.Game.Tables.Okey;

/// <summary>Asks before the player goes for pairs, which can't be taken back.</summary>
public sealed class GoPairPopover : BaseOfPopover
{
    Button yesBtn = null!;
    Label infoText = null!;

    public bool IsActive { set => yesBtn.Interactable = value; }

    static TurnBasedGame Game => GameManager.CurrentGame!;

    protected override Part[] Build() => Callout(Side.Above, 520,
        Title(T("OKEY.PAIR_WARNING_TITLE"), 32),
        infoText = Note("", 24).Wrapped(),
        Row(
            Button(Plates.Blue, T("ARE_YOU_SURE.NO"), 28).OnClick(Hide).Grow(),
            yesBtn = Button(Plates.Green, T("ARE_YOU_SURE.YES"), 28).OnClick(OnClickYesBtn).Grow()).Gaps(16));

    protected override void OnShow() =>
        infoText.Words = T(Game.GameMode == GAME_TYPES.OKEY_101 ? "VURI101.PAIR_WARNING_DESCRIPTION" : "OKEY.PAIR_WARNING_DESCRIPTION");

    void OnClickYesBtn()
    {
        Hide();
        // The offer can be gone by the time of the press; then the popover only closes.
        if (Game.CurrentAvailableMoves == null) return;
        // Locked before sending, so a second yes can't follow until IsActive is set again.
        IsActive = false;
        ((OkeyGame)Game).AnnouncePairs();
    }
}
