/*
 * Leads the player through the two steps of deleting the account. Each opening clears the former
 * answers and returns to the first page, and the ticked agreement opens the second. Its button
 * sends the request and closes the menu without waiting for an answer.
 */
using Tarvo.Game.Account;

namespace Tarvo.Game.Settings.Screens;

/// <summary>Asks the server to delete the account: first the player agrees, then may say why.</summary>
[Menu(Menus.DeleteUser)]
public sealed partial class DeleteUserMenu : BaseOfMenu
{
    const int WarningSeconds = 4;

    protected override void OnBeforeShow(object? param)
    {
        // Takes inactive toggles too, so that a page that is not on show is also cleared.
        foreach (var toggle in Object.AllInChildren<Toggle>(withInactive: true)) toggle.IsOn = false;
        commentInputField.Text = "";
        confirmationText.Words = T("DELETE_USER.AGREEMENT", OnlineSettings.DeleteUserDay);
        // The pages should turn only through ChangeCurrentPage, or the player could get past the
        // agreement unticked.
        pages.Interactable = false;
    }

    protected override void OnAfterShow(object? param) => pages.ChangeCurrentPage(0, isQuick: true);

    void OnAgreementAccept()
    {
        if (confirmationToggle.IsOn) pages.ChangeCurrentPage(1);
        else InGameNotification.AddWithLocalizationUnique("DELETE_USER.AGREEMENT_WARNING", WarningSeconds, NotificationIconType.Regular);
    }

    void OnSendRequestBtnClicked()
    {
        // Without the lobby the menu stays open, so the ticks and the comment are kept for another
        // try.
        if (!ConnectionManager.IsConnectedLobby)
        {
            InGameNotification.Tell("NOT_CONNECTED");
            return;
        }
        new DeleteUserRequest(connection.IsOn, design.IsOn, matchMaking.IsOn, dealing.IsOn, other.IsOn, commentInputField.Text).Send();
        ReturnPreviousMenu();
    }
}
