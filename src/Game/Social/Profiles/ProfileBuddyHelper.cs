/*
 * Works out from a profile and the account which buddy buttons to show, and carries out their
 * actions. OnActivate has to come first, as it supplies the profile; until then Change ignores
 * events. Server events and the player's own actions alter the request flags of that profile
 * through Change, and UpdateBuddyBtn then derives the row from them anew. BtnState chooses the
 * row, while AddBuddyStatus tells what a click on adding will lead to.
 */
using Tarvo.Game.Account.Screens;
using Tarvo.Game.Notifications;
using Tarvo.Game.Social.Screens;
using Tarvo.Game.Store;
using Tarvo.Game.Store.Exchange;
using static Tarvo.Game.Social.SetBuddyRequestResultRequest;

namespace Tarvo.Game.Social.Profiles;

/// <summary>The buttons that fit how the player stands with another one: add, answer, write, remove or unblock.</summary>
public sealed partial class ProfileBuddyHelper : BaseTarvoMonoBehaviour
{
    /// <summary>
    /// Null until OnActivate. It is the caller's object, so flags changed here are also seen by
    /// others who hold it.
    /// </summary>
    SetUserProfileViewModel? userProfile;
    STORE_PATHS storePath;

    /// <summary>
    /// The order is that of the rows in Build; a new state needs its row at the same place.
    /// </summary>
    enum BTN_STATES { ADD_BUDDY, MESSAGE, BUDDY_REQUEST_SEND_BEFORE, BUDDY_REQUEST_RECEIVED, UNBLOCK_USER, MY_GUEST, OTHER_GUEST, MY_FB }

    public enum ADD_BUDDY_STATUS
    {
        NEED_SETTING, NOT_ALLOWED_LOGIN_TYPE, NEED_EXCHANGE, BUDDY_FULL, READY, ALREADY_SENT, ALREADY_BUDDY, NOT_ALLOWED_PROFILE,
    }

    /// <summary>Raised after every update of the buttons.</summary>
    public event Action? BuddyBtnStateUpdated;

    /// <summary>
    /// The first arm that fits wins, and obstacles of the player's own account come first: without
    /// a linked platform even a buddy's profile gives NOT_ALLOWED_LOGIN_TYPE. A missing right to
    /// add is reported before a full list.
    /// </summary>
    public ADD_BUDDY_STATUS AddBuddyStatus => Profile switch
    {
        _ when !Account.IsLinkedAnySocialPlatform => ADD_BUDDY_STATUS.NOT_ALLOWED_LOGIN_TYPE,
        _ when !UserAppSettings.BuddyRequest => ADD_BUDDY_STATUS.NEED_SETTING,
        { IsGuest: true } => ADD_BUDDY_STATUS.NOT_ALLOWED_PROFILE,
        { IsBuddy: true } => ADD_BUDDY_STATUS.ALREADY_BUDDY,
        { IsFriendRequestSent: true } => ADD_BUDDY_STATUS.ALREADY_SENT,
        _ when !Account.CanAddBuddy => ADD_BUDDY_STATUS.NEED_EXCHANGE,
        _ => Account.IsBuddyListFull ? ADD_BUDDY_STATUS.BUDDY_FULL : ADD_BUDDY_STATUS.READY,
    };

    SetUserProfileViewModel Profile => userProfile!;

    /// <summary>
    /// The order settles overlaps: a blocked buddy gets UNBLOCK_USER, and when requests went both
    /// ways the received one wins, so that it can be answered.
    /// </summary>
    BTN_STATES BtnState => Profile switch
    {
        { IsItMe: true } => Profile.IsGuest ? BTN_STATES.MY_GUEST : BTN_STATES.MY_FB,
        { IsBlocked: true } => BTN_STATES.UNBLOCK_USER,
        { IsGuest: true } => BTN_STATES.OTHER_GUEST,
        { IsBuddy: true } => BTN_STATES.MESSAGE,
        { IsFriendRequestReceived: true } => BTN_STATES.BUDDY_REQUEST_RECEIVED,
        { IsFriendRequestSent: true } => BTN_STATES.BUDDY_REQUEST_SEND_BEFORE,
        _ => BTN_STATES.ADD_BUDDY,
    };

    /// <summary>Asks whether buddies are really to be removed.</summary>
    public static void RemoveBuddyInfo(Action onOkBtnClicked) =>
        MenuManager.ShowInfoBox(Question("BUDDY_LIST_REMOVE_TITLE", "BUDDY_LIST_REMOVE_INFO_MESSAGE", onOkBtnClicked) with
        {
            OkBtnColor = InfoBox.BTN_COLORS.BLUE,
            IsOkIrreversible = true,
            CancelBtnColor = InfoBox.BTN_COLORS.GREEN,
        });

    public void OnActivate(SetUserProfileViewModel profile, STORE_PATHS storePath)
    {
        (userProfile, this.storePath, unread.DbId) = (profile, storePath, profile.DbId);
        // Raises the event before it returns, and handlers read AddBuddyStatus, so profile and
        // path have to be set by now.
        UpdateBuddyBtn();
    }

    public void OnAddBuddyBtnClicked()
    {
        // ALREADY_SENT, ALREADY_BUDDY and NOT_ALLOWED_PROFILE have no case, so a click does
        // nothing for them.
        switch (AddBuddyStatus)
        {
            case ADD_BUDDY_STATUS.NEED_SETTING:
                MenuManager.ShowInfoBox(Question("NOTIFICATION_LIST_TITLE", "BUDDY_LIST_DISABLED", AllowRequestsAndAdd) with
                {
                    OkBtnText = Localization.GetText("ACTIVATE"),
                });
                break;
            case ADD_BUDDY_STATUS.NOT_ALLOWED_LOGIN_TYPE: AccountLinkingMenu.Open(); break;
            case ADD_BUDDY_STATUS.NEED_EXCHANGE:
                // The middle of the edge at Max.Y: with X from 100 to 300 the popover points to X
                // 200. It is converted to world coordinates because the popover isn't placed
                // inside this view's buttons.
                var above = Rect.ToWorld(new((Rect.Min.X + Rect.Max.X) / 2, Rect.Max.Y));
                exchangePopover.SetPopover(
                    new(PRODUCT_TYPES.ADD_BUDDY, storePath), new(above, ExchangePopover.POPOVER_DIRECTION.TOP, true));
                exchangePopover.Show();
                break;
            case ADD_BUDDY_STATUS.BUDDY_FULL:
                MenuManager.ShowInfoBox(Question("BUDDY_LIST_FULL_TITLE", "BUDDY_LIST_FULL_MESSAGE",
                    () => MenuManager.NavigateTo(Menus.Socilazing, new SocilazingMenu.Args(SocilazingMenu.TABS.BUDDIES))) with
                {
                    OkBtnText = Localization.GetText("BUDDY_LIST_FULL_OPEN"),
                });
                break;
            case ADD_BUDDY_STATUS.READY:
                new AddBuddyRequest(Profile.DbId).Send();
                // Marked without waiting for the server, so the row changes at once and a second
                // click finds ALREADY_SENT. A RequestRejected notification takes the mark back.
                Change(Profile.DbId, profile => profile.IsFriendRequestSent = true);
                break;
        }
    }

    protected override void OnEnable()
    {
        Listen(NotificationChannels.OnAddInfoNotification, OnInfoNotification);
        // Accepting and declining send this id, so it must be stored before their buttons are
        // used.
        Listen(SocialChannels.OnAddFriendNotification,
            request => Change(request.SenderDbId, profile => profile.BuddyRequestId = request.Id));
        Listen(SocialChannels.OnSetBuddyRequestResult, OnRequestAnswered);
        Listen(ServerChannels.OnBuddyAdd, ForgetRequests);
        Listen(ServerChannels.OnBuddyRemove, ForgetRequests);
        // No flag is altered here; BtnState is only evaluated again.
        Listen(SocialChannels.OnBlockUnblockUser, request => Change(request.DbId));
    }

    static InfoBox.Args Question(string titleKey, string messageKey, Action ok) =>
        InfoBox.Say(titleKey, messageKey) with { PanelType = InfoBox.PANEL_TYPE.SMALL, IsCancelBtnEnable = true, OkBtnClickAction = ok };

    /// <summary>Does nothing when it is about somebody else than the player who is shown.</summary>
    void Change(int dbId, Action<SetUserProfileViewModel>? change = null)
    {
        // Also returns before the first OnActivate, since a missing profile has no id that could
        // match.
        if (userProfile?.DbId != dbId) return;
        change?.Invoke(userProfile);
        UpdateBuddyBtn();
    }

    void UpdateBuddyBtn()
    {
        // Any update for the shown player counts as the end of the wait and unlocks the buttons.
        // The event comes last, so that its handlers find the new row in place.
        answer.End();
        buddyAddBuddyBtnUpdater.SetState(BtnState);
        BuddyBtnStateUpdated?.Invoke();
    }

    void OnInfoNotification(InfoNotificationViewModel info)
    {
        // The two messages are opposites: the first sets the mark of a sent request, the second
        // clears it and the received id, for which -1 stands for none.
        if (info.Message == InfoNotificationViewModel.RequestSent)
            Change(info.UserDbId, profile => profile.IsFriendRequestSent = true);
        // Also comes when the player accepts a request that no longer holds.
        if (info.Message == InfoNotificationViewModel.RequestRejected)
            Change(info.UserDbId, profile => (profile.BuddyRequestId, profile.IsFriendRequestSent) = (-1, false));
    }

    // The server doesn't answer a refusal.
    void OnRequestAnswered(SetBuddyRequestResultRequest request)
    {
        // Only a refusal is settled here, if the shown player's request is among the ids. An
        // accepted one is cleared by ForgetRequests when OnBuddyAdd arrives.
        if (!request.IsAccepted && userProfile is { } profile && request.Ids.Contains(profile.BuddyRequestId))
            Change(profile.DbId, profile => profile.BuddyRequestId = -1);
    }

    /// <summary>
    /// Serves both adding and removing: after either, no request in either direction is pending.
    /// </summary>
    void ForgetRequests(BuddyAddRemoveViewModel change) =>
        Change(change.Buddy.DbId(), profile => (profile.BuddyRequestId, profile.IsFriendRequestSent) = (-1, false));

    void AllowRequestsAndAdd()
    {
        UserAppSettings.SetAppSettings(USER_APP_SETTINGS.showFriendRequests, true, sendToServer: true);
        // Runs the whole check again, as other obstacles may remain: the player may still need an
        // exchange or have a full list.
        OnAddBuddyBtnClicked();
    }

    void OnAcceptBuddyBtnClicked()
    {
        new SetBuddyRequestResultRequest(RESULTS.ACCEPT, Profile.BuddyRequestId).Send();
        // Locks accepting and removing until an event about this player reaches UpdateBuddyBtn, so
        // the request isn't sent twice.
        answer.Begin();
    }

    /// <summary>
    /// Begins no wait, because no answer would end it; OnRequestAnswered changes the row instead.
    /// </summary>
    void OnDeclineBtnClicked() => new SetBuddyRequestResultRequest(RESULTS.REJECT, Profile.BuddyRequestId).Send();

    void OnRemoveBuddyBtnClicked()
    {
        // The screen may show somebody else by the time the player has answered.
        var dbId = Profile.DbId;
        RemoveBuddyInfo(() =>
        {
            new RemoveBuddyRequest(dbId).Send();
            // If somebody else is shown by now, a wait would lock buttons that the removal has
            // nothing to do with, and its event wouldn't unlock them.
            if (dbId == Profile.DbId) answer.Begin();
        });
    }

    /// <summary>
    /// The row changes only when OnBlockUnblockUser reports the request, which leads to Change.
    /// </summary>
    void OnUnblockBtnClicked() => new BlockUnblockUserRequest(Profile.DbId, BLOCK_STATUS.UNBLOCK).Send();

    void OnMessageBtnClicked() => MenuManager.NavigateTo(Menus.MiniProfile, new MiniProfile.Args(Profile.DbId, MiniProfile.TABS.MESSAGE));
}
