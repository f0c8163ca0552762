/*
 * Lists the requests to become buddies and, below them, the buddies, narrowed by search and
 * source. Nearly every event ends in UpdateState, which rebuilds both lists, derives the state
 * from them, and then updates the layout, the info line and the button for everybody. Rows are
 * filled by index in Reload, so requests and buddies may only change together with the list's
 * setup. Ticks and edit mode come from the base class, whose setter calls back into UpdateState.
 */
using Tarvo.Game.Chat;
using Tarvo.Game.Notifications;
using Tarvo.Game.Social.Profiles;
using Tarvo.Game.Social.Rows;
using Tarvo.Game.Tutorials.Guides;

namespace Tarvo.Game.Social.Pages;

/// <summary>Those who ask to become buddies, and the buddies.</summary>
public sealed partial class BuddyListMenu : BaseNotificationMenu
{
    /// <summary>Seconds that an accepted request waits for the new buddy.</summary>
    const double AcceptPatience = 5;

    enum ListState { Loading, Empty, List, NotLinked, NoMatch }

    /// <summary>
    /// New buddies whose rows were filled during this visit. They are reported only in OnHide, so
    /// that nobody loses the new mark while the player is still looking. A set, because a refresh
    /// fills the same row again.
    /// </summary>
    readonly HashSet<int> seenNewBuddy = [];
    List<BuddyRequestViewModel> requests = [];
    List<TarvoBuddy> buddies = [];
    BUDDY_SOURCES lastChosenBuddySource;
    ListState state;

    /// <summary>The chip button of the first buddy in sight who is away.</summary>
    public Component? FirstFriendSendChipButton =>
        ShownRows.FirstOrDefault(row => row.TarvoBuddyArg is { IsOnline: false })?.SendChipComp;

    public bool IsListed => ShownRows.Any();

    IEnumerable<BuddyListItem> ShownRows => list.Object.AllInChildren<BuddyListItem>();

    public void OnSearchTextChanged()
    {
        // The list is set up without a restart, so the jump to the top is made separately: the old
        // position means little among other results.
        UpdateState();
        list.ScrollTo(0);
    }

    /// <summary>Removes the filter and the search.</summary>
    public void ShowEverybody()
    {
        filter.Hide();
        lastChosenBuddySource = BUDDY_SOURCES.NONE;
        searchBuddy.DeleteSearchText(isCallMenuFunct: true);
    }

    protected override void OnShow()
    {
        // Not OnPeopleChanged for all: some of these move the rows at once, others wait until the player is back at the top.
        Listen(ServerChannels.OnBuddyListInit, UpdateState);
        Listen(ServerChannels.OnBuddyAdd, UpdateState);
        Listen(ServerChannels.OnBuddyRemove, OnBuddyRemove);
        Listen(ServerChannels.OnBuddyOnlineStateChanged, UpdateFromTop);
        Listen(NotificationChannels.OnSetNotifications, UpdateState);
        Listen(SocialChannels.OnAddFriendNotification, UpdateFromTop);
        Listen(SocialChannels.OnUpdateBuddyRequest, UpdateState);
        Listen(SocialChannels.OnSetBuddyRequestResult, OnRequestAnswered);
        Listen(SocialChannels.OnBlockUnblockUser, UpdateState);
        Listen(ChatChannels.OnBuddyMessage, UpdateFromTop);
        this.ListenToSetting(USER_APP_SETTINGS.showFriendRequests, UpdateState);
        this.ListenToSetting(USER_APP_SETTINGS.showMessages, UpdateState);
        this.ListenToVariables(UpdateState, UserVariableNames.LINKED_ACCOUNTS, UserVariableNames.BUDDY_DATA);
        this.ListenToVariables(TellOfUpdate, UserVariableNames.BUDDY_DATA);
        this.ListenToVariables(UpdateCollectSendChipsToAllBtn,
            UserVariableNames.SEND_CHIP_USERS, UserVariableNames.SEND_CHIP_MIN_GAME, UserVariableNames.REWARDS);
        this.StartEvery(TimeAgo.Moment, list.Refresh);
        // Has to precede base.OnShow, which sets EditEnable and thereby runs UpdateState and
        // UpdateInfo. A flag left over from an earlier visit would keep UpdateInfo from asking for
        // the permissions.
        checkPermissionInProgress = false;
        base.OnShow();
        ShowEverybody();
        // Uses the state worked out during the calls above. The tutorial is offered when there are
        // rows or they are still loading, not over a note that the list is empty or no account is
        // linked.
        if (state is ListState.Loading or ListState.List) new BuddiesFeatureTutorial(this, sendToAll).Offer();
    }

    protected override void OnHide()
    {
        // The ids are copied into the request before the set is cleared for the next visit.
        if (seenNewBuddy.Count > 0) NotificationChannels.Report(new ClearNewBuddyRequest([.. seenNewBuddy]).Send);
        seenNewBuddy.Clear();
    }

    protected override void OnEditChanged() => UpdateState();

    /// <summary>Not at the sign-in after a lost connection, which tells everything anew.</summary>
    static void TellOfUpdate()
    {
        if (!GameManager.IsOffline) InGameNotification.Tell("SOCIALIZING.BUDDY_UPDATE");
    }

    void OnFilterChange(BUDDY_SOURCES source)
    {
        lastChosenBuddySource = source;
        OnSearchTextChanged();
    }

    /// <summary>What others do changes the rows at once, but not their order.</summary>
    void UpdateFromTop()
    {
        list.Refresh();
        list.ChangeAtTop(UpdateState);
    }

    void UpdateState()
    {
        // Comes first, because the state below depends on the new list.Count.
        UpdateAndSortItems();
        var hasAnybody = Account.Buddies.Count > 0 || Notifications.FriendRequest.Requests.Count > 0;
        var isNarrowed = lastChosenBuddySource != BUDDY_SOURCES.NONE || searchBuddy.LastSearch != "";
        // The first match wins. Without a linked account nothing will load, so that goes before
        // Loading. NoMatch needs somebody to exist and a filter or search to be set: with 3
        // buddies and a search that finds none it is NoMatch, with no buddies or requests at all
        // it is Empty.
        state =
            !Account.IsLinkedAnySocialPlatform ? ListState.NotLinked :
            !Account.IsBuddiesInitialized || !Notifications.IsNotificationsLoaded ? ListState.Loading :
            list.Count > 0 ? ListState.List :
            hasAnybody && isNarrowed ? ListState.NoMatch : ListState.Empty;
        ShowState();
        UpdateInfo();
        UpdateCollectSendChipsToAllBtn();
    }

    void UpdateAndSortItems()
    {
        // With requests switched off none are listed. The search applies to requests and buddies
        // alike, the source to buddies only, so requests stay under any source.
        requests = !UserAppSettings.BuddyRequest ? [] :
            [.. Notifications.FriendRequest.Requests.Where(it => IsSought(it.SenderName)).OrderByDescending(it => it.SentDate)];
        buddies = Sorted(Account.Buddies.Where(buddy => IsSought(buddy.Name) && buddy.IsBuddySourceMatch(lastChosenBuddySource)));
        list.Setup(requests.Count + buddies.Count, Reload, restart: false);
    }

    bool IsSought(string name) => name.Finds(searchBuddy.LastSearch);

    /// <summary>New buddies, then who is online; among equals those who have written, and then who was here last.</summary>
    static List<TarvoBuddy> Sorted(IEnumerable<TarvoBuddy> buddies) => [.. buddies.OrderByDescending(buddy =>
    {
        // The false values keep new buddies level with each other, online or not, so that only the
        // last visit orders them.
        if (Notifications.FriendRequest.IsNewBuddy(buddy.DbId)) return (true, false, false, false, 0L, buddy.LastSeenUtc);
        var chat = Notifications.BuddyMessage.GetMessageDataByDbId(buddy.DbId);
        // Tuples compare from left to right, and true comes first in descending order. A friend
        // online without a chat, (false, true, false, ...), therefore stands above one offline
        // with an unread message, (false, false, true, true, ...). Without a chat the date is 0,
        // and the last visit decides.
        return (false, buddy.IsOnline, chat != null, chat?.HasUnreadMessage == true, chat?.LastMessageDateLong ?? 0, buddy.LastSeenUtc);
    })];

    void Reload(BuddyListItem row, int index)
    {
        // Requests take the first indexes: with 2 requests and 5 buddies, index 1 shows the second
        // request and index 3 shows buddies[1].
        if (index < requests.Count) row.ShowRequest(requests[index]);
        else row.ShowBuddy(buddies[index - requests.Count]);
        // After the row is filled, because the tick is looked up by the row's DbId.
        ShowTick(row);
        if (row.IsNew) seenNewBuddy.Add(row.DbId);
    }

    void OnBuddyRemove(BuddyAddRemoveViewModel removal)
    {
        // Somebody ticked who is removed meanwhile would otherwise stay in the selection and be
        // sent along with the next delete.
        Select(removal.Buddy.DbId(), isSelected: false);
        UpdateState();
    }

    void OnRequestAnswered(SetBuddyRequestResultRequest answer)
    {
        // Null when the answered request has no row at present; then, as after a rejection, there
        // is nothing to wait for and the list is rebuilt at once.
        var row = ShownRows.FirstOrDefault(row => row.FriendNotification is { } request && answer.Ids.Contains(request.Id));
        if (row == null || !answer.IsAccepted)
        {
            UpdateState();
            return;
        }
        row.InProgressItem();
        // The row keeps its spinner instead of vanishing before the new buddy is there. OnBuddyAdd
        // usually ends the wait by its own UpdateState; this one is for when it doesn't come in
        // time.
        this.StartAfter(Wait.Seconds(AcceptPatience), UpdateState);
    }

    void OnDeleteBtnClicked() => ProfileBuddyHelper.RemoveBuddyInfo(() =>
    {
        // Ticks hold the sender's id, whereas a rejection needs the id of the request, so it is
        // looked up here.
        int[] unwanted =
            [.. Notifications.FriendRequest.Requests.Where(it => SelectedForDelete.Contains(it.SenderDbId)).Select(it => it.Id)];
        new RemoveBuddyRequest([.. SelectedForDelete]).Send();
        // A mere request is no buddy to be removed.
        if (unwanted.Length > 0) new SetBuddyRequestResultRequest(SetBuddyRequestResultRequest.RESULTS.REJECT, unwanted).Send();
        // Comes last, because the setter empties SelectedForDelete, from which both requests are
        // built.
        EditEnable = false;
    });
}
