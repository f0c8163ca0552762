/*
 * Shows the viewers held in the notification store and fetches further pages as the player
 * scrolls. News from the channels, settings and variables leads to UpdateState, which picks the
 * gate, fills the list and sets the edit buttons. OnLateUpdate asks for a page when the end of the
 * list is in sight, and OnPage takes the answer. Between the two, loadInProgress holds back
 * further requests.
 */
using Tarvo.Game.Notifications;
using Tarvo.Game.Social.Rows;
using Tarvo.Game.Store;

namespace Tarvo.Game.Social.Pages;

/// <summary>Who has looked at the player's profile, a page at a time. It is a premium feature.</summary>
public sealed partial class WhoViewMenu : BaseNotificationMenu
{
    enum Gate { Open, NotOwned, SettingOff, NotLinked }

    bool loadInProgress;

    static WhoviewNotifications Store => Notifications.Whoview;

    /// <summary>
    /// The first obstacle wins: without a linked account the page asks for that, even if the
    /// feature isn't owned either.
    /// </summary>
    static Gate CurrentGate =>
        !Account.IsLinkedAnySocialPlatform ? Gate.NotLinked :
        !Account.CanUseWhoView ? Gate.NotOwned :
        !UserAppSettings.Whoview ? Gate.SettingOff : Gate.Open;

    /// <summary>
    /// The last entry has a row only while it is near the view; an empty list counts as at its end,
    /// which gets the first page fetched.
    /// </summary>
    bool IsEndInSight => list.Count == 0 || list.RowOf(list.Count - 1) != null;

    public void ShowNewest() => list.ScrollTo(0);

    protected override void OnShow()
    {
        exchangeButtons.Load(new(PRODUCT_TYPES.WHO_VIEW, STORE_PATHS.WHO_VIEW_DISCOVERY_FEATURE));
        Listen(SocialChannels.OnGetProfileViewers, OnPage);
        Listen(SocialChannels.OnAddProfileView, () => list.ChangeAtTop(UpdateState));
        Listen(SocialChannels.OnClearProfileView, UpdateState);
        Listen(SocialChannels.OnBlockUnblockUser, UpdateState);
        Listen(SocialChannels.OnPeopleChanged, list.Refresh);
        this.ListenToSetting(USER_APP_SETTINGS.showProfileViews, UpdateState);
        this.ListenToVariables(UpdateState, UserVariableNames.WHO_VIEW_FINISH_TIME, UserVariableNames.LINKED_ACCOUNTS);
        this.StartEvery(TimeAgo.Moment, list.Refresh);
        // A request left unanswered at the last visit would otherwise block paging for good.
        loadInProgress = false;
        base.OnShow();
        ShowNewest();
    }

    protected override void OnHide()
    {
        if (list.Count == 0 || !Account.CanUseWhoView) return;
        // The count is read inside the callback, so nothing is sent if no view is unseen by then.
        NotificationChannels.Report(() =>
        {
            if (Store.NotSeenCount > 0) new WhoViewsSeenRequest().Send();
        });
    }

    protected override void OnEditChanged() => UpdateState();

    protected override void OnLateUpdate()
    {
        // Between the account and the news of a new sign-in the store is empty, and the page about to close.
        if (!Notifications.IsNotificationsLoaded) return;
        if (uiUpdater.State != (int)Gate.Open || loadInProgress || !Store.NextPageAvaiable || !IsEndInSight) return;
        loadInProgress = true;
        Store.FetchNextPage();
    }

    void OnPage()
    {
        loadInProgress = false;
        UpdateState();
    }

    void UpdateState()
    {
        uiUpdater.SetState(CurrentGate);
        if (Account.GetProductRemainingTime(PRODUCT_TYPES.WHO_VIEW) is > 0 and var timeLeft) expiry.StartCountDown(timeLeft);
        // Behind a closed gate the list is emptied, so no viewer's row remains.
        list.Show(CurrentGate == Gate.Open ? Store.Datas : [], Reload, restart: false);
        if (list.Count == 0 && Store.NextPageAvaiable) status.ShowLoading();
        else status.ShowContent(list.Count);
        UpdateEditBtns(canEdit: list.Count > 0, canDelete: list.Count > 0);
    }

    void Reload(WhoViewItem row, ProfileViewedViewModel view)
    {
        row.ShowView(view);
        ShowTick(row);
    }

    void OnDeleteBtnClicked()
    {
        int[] ids = [.. SelectedForDelete];
        // Editing goes on while entries remain: deleting 3 of 10 keeps it on, 10 of 10 ends it.
        EditEnable = ids.Length < list.Count;
        new ClearProfileViewRequest(ids).Send();
    }
}
