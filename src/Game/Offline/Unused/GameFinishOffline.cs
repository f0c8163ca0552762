/*
 * Shows the result of a finished game as a popup with two ways on: a new offline game, or leaving
 * for online play. Build creates both headings and the place text, and OnAfterShow then picks what
 * is visible from the result passed as the parameter. That parameter has to be a finish-game
 * message.
 */
using Tarvo.Game.Offline.Screens;
using Tarvo.Game.Tables;
using Tarvo.Game.Tables.Messages;
using Tarvo.Game.Tables.Messages.Batak;

namespace Tarvo.Game.Offline.Unused;

/// <summary>Tells how a game against the computer has ended, and leads to the next one or online.</summary>
public sealed class GameFinishOffline : BaseOfMenu
{
    Label win = null!, lose = null!, place = null!;

    /// <summary>Nothing would follow on the empty table, so only the buttons lead on.</summary>
    public override void ReturnPreviousMenu() { }

    protected override Part[] Build() => Popup(Column(
        Row(win = Title(T("RESULT.WON"), 60, Palette.Gold), lose = Title(T("RESULT.LOST"), 60)).Centered().Sized(height: WindowHeaderHeight),
        Column(
            place = Title("", 44, align: TextAlign.Center),
            Row(
                Button(Plates.Blue, Icons.Earth, T("OFFLINE.PLAY_ONLINE")).AtLeast(386, 92).OnClick(OnPlayOnlineBtnClicked),
                Button(Plates.Green, Icons.Restart, T("OFFLINE.NEW_GAME")).AtLeast(386, 92).OnClick(OnCreateNewGameBtnClicked)).Gaps(28)
        ).Gaps(32, DialogMargin)).On(Plates.Popup).AtCenter());

    protected override void OnAfterShow(object? param)
    {
        var result = Expect<BaseOfFinishGameViewModel>(param, $"param must be {nameof(FinishGameViewModel)}");
        // Without a winner score the comparison is with null, so the game counts as lost.
        var isWon = result.WinnerScore?.PlayerId == OfflineGameController.REAL_PLAYER_ID;
        win.Object.SetActive(isWon);
        lose.Object.SetActive(!isWon);
        // The place is told only after a loss; the winner's heading says enough.
        place.Object.SetActive(!isWon);
        var score = result.Scores.FirstOrDefault(score => score.PlayerId == OfflineGameController.REAL_PLAYER_ID);
        // If the player has no score in the list, the text gets null as its place.
        place.Words = T("OFFLINE.PLACE", score?.Place);
    }

    void OnCreateNewGameBtnClicked()
    {
        // Opened as ON_START, so the selection menu hides its continue button: there is no game to
        // go back to.
        MenuManager.NavigateTo(
            Menus.OfflineGameSelection, new OfflineGameTypeSelectMenu.Args(OfflineGameTypeSelectMenu.UI_STATES.ON_START));
        // The override in this class does nothing, so the base version has to be called
        // explicitly.
        base.ReturnPreviousMenu();
    }

    static void OnPlayOnlineBtnClicked() => GameManager.RoomController.LeaveGame();
}
