/*
 * Builds one row of buttons for each way the player can stand with another, and the popover for
 * buying the right to add a buddy. The rows are handed over in the order of BTN_STATES, and
 * UpdateBuddyBtn switches between them. MY_FB, the last state, has no row; InfoTab hides the whole
 * helper for it.
 */
using Tarvo.Game.Account.Screens;
using Tarvo.Game.Chat;
using Tarvo.Game.Store.Exchange;

namespace Tarvo.Game.Social.Profiles;

partial class ProfileBuddyHelper
{
    readonly ExchangePopover exchangePopover = new();
    readonly UnreadMessageBadge unread = new();
    UIUpdaterByState buddyAddBuddyBtnUpdater = null!;
    AnswerWait answer = null!;

    protected override Part[] Build()
    {
        // These two are made ahead of their rows because the wait below has to disable them.
        Button accept = Wide(Plates.Green, Icons.AccountCheck, "MINI_PROFILE.ACCEPT", OnAcceptBuddyBtnClicked),
            remove = Small(Icons.AccountRemove, "MINI_PROFILE.REMOVE_BUDDY", OnRemoveBuddyBtnClicked);
        // Both are locked from Begin, after accepting or removing, until UpdateBuddyBtn ends the
        // wait.
        answer = Object.Add(new AnswerWait(isOn => accept.Interactable = remove.Interactable = !isOn));
        buddyAddBuddyBtnUpdater = new(
            Row(Wide(Plates.Green, Icons.AccountPlus, "MINI_PROFILE.ADD_BUDDY", OnAddBuddyBtnClicked)),
            Row(Wide(Plates.Green, Icons.MessageText, "MINI_PROFILE.WRITE", OnMessageBtnClicked).With(unread), remove).Gaps(12),
            Row(Wide(Plates.Idle, Icons.AccountClock, "MINI_PROFILE.REQUEST_SENT",
                () => InGameNotification.Tell("FRIEND_REQUEST_SEND_BEFORE"))),
            Row(Small(Icons.CloseThick, "SOCIALIZING.REJECT", OnDeclineBtnClicked), accept).Gaps(12),
            Row(Wide(Plates.Orange, Icons.LockOpenVariant, "MINI_PROFILE.UNBLOCK", OnUnblockBtnClicked)),
            Row(Wide(Plates.Green, Icons.LinkVariant, "SETTINGS.LINK_ACCOUNT", AccountLinkingMenu.Open)),
            Row(Note(T("MINI_PROFILE.GUEST"), 24, TextAlign.Center).Wrapped(2).Grow()));
        return [buddyAddBuddyBtnUpdater.Stack().Fill(), exchangePopover.Fill()];
    }

    static Button Wide(Plate plate, Icons icon, string key, Action action) => WideButton(plate, icon, T(key)).Grow().OnClick(action);

    /// <summary>
    /// Shows only an icon, so the key also supplies the name and the hint.
    /// </summary>
    static Button Small(Icons icon, string key, Action action) => Button(Plates.Red, icon).Named(key).Hinted(T(key)).OnClick(action);
}
