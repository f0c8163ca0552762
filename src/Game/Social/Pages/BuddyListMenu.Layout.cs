/*
 * Builds the controls of the buddy list and shows the page's state in them. Build creates the
 * list, its status view, the stack of alternatives, the tools and the info line; ShowState then
 * picks among them from the state and the chosen source. Two stacks are picked by position, so the
 * order of their parts has to agree with ShowState and with the Info enum.
 */
using Tarvo.Game.Social.Rows;

namespace Tarvo.Game.Social.Pages;

partial class BuddyListMenu
{
    /// <summary>
    /// ShowInfo animates the room of the info line between 0 and this, so every line has to fit
    /// into it.
    /// </summary>
    const float InfoHeight = 100;

    InfinityScrollView<BuddyListItem> list = null!;
    StatusView status = null!;
    UIUpdaterByState uiUpdater = null!, infoUpdater = null!;
    SearchBuddy searchBuddy = null!;
    Button filterBtn = null!, refreshBtn = null!, sendToAllBtn = null!;
    UIBadge filterMark = null!;
    BuddiesFilter filter = null!;
    OpacityGroup infoRoom = null!;
    CustomButton sendToAll = null!;

    protected override Part[] Build()
    {
        list = ScrollList(() => Tickable(new BuddyListItem()), BaseOfNotificationItem.RowHeight, columns: 2).Named("BuddyList");
        status = WithStatus(list, EmptyNote(Things.Friends, T("SOCIALIZING.INFO.FIRST_FRIEND"))).Fill();
        status.Retried += UpdateState;
        var showAll = Button(Plates.Blue, T("SOCIALIZING.SHOW_ALL"), 28).OnClick(ShowEverybody);
        // ShowState picks by position: 0 is the list with its loading and empty notes, 1 the note
        // to link an account, 2 the note that nobody matches.
        uiUpdater = new(status, LinkAccountNote().Fill(), EmptyNote(Things.Magnifier, T("SOCIALIZING.NO_MATCH"), showAll).Fill());
        // Starts closed; ShowInfo opens it when there is something to say.
        infoRoom = Infos().Sized(height: 0);
        infoRoom.Object.Add<Clip>();
        return [Column(Column(Tools(), infoRoom), uiUpdater.Stack().Grow()).Gaps(20)];
    }

    static RowLayout InfoLine(string key, string? buttonKey = null, Action? action = null) =>
        NoticeLine(Label(T(key), 26), action == null ? null : Button(Plates.Blue, T(buttonKey!), 24).OnClick(action))
            .AtHead(0, 58, 0).Wide();

    RowLayout Tools()
    {
        // Takes a function rather than a value, because the source changes after the popover is
        // built, for example in ShowEverybody.
        filter = new BuddiesFilter(() => lastChosenBuddySource, OnFilterChange);
        filterBtn = Button(Plates.Quiet, Icons.FilterVariant).Named("Filter").Hinted(T("SOCIALIZING.FILTER"))
            .With(filterMark = Badge()).With(filter).OnClick(filter.Toggle);
        filterMark.HasNumber = false;
        refreshBtn = Button(Plates.Quiet, Icons.Refresh).Hinted(T("SOCIALIZING.REFRESH")).OnClick(OnRefreshBtnClicked);
        sendToAllBtn = Button(Plates.Orange, Icons.Gift, T("SOCIALIZING.SEND_TO_ALL"), 26).Sized(height: 72)
            .OnClick(OnCollectSendChipsToAllBtnClicked);
        // Remains clickable when disabled, which lets OnCollectSendChipsToAllBtnClicked explain
        // why nothing can be sent.
        sendToAll = sendToAllBtn.Object.Add(new CustomButton(sendToAllBtn, isClickableOnDisable: true));
        searchBuddy = new SearchBuddy(this).Sized(560);
        return Row([searchBuddy, filterBtn, refreshBtn, Space(), .. EditButtons(OnDeleteBtnClicked), sendToAllBtn]).Gaps(12);
    }

    OpacityGroup Infos()
    {
        // One part for each value of Info, in the enum's order: the empty first part is None, the
        // fourth is NeedsPermission. A new value needs its line at the same place.
        infoUpdater = new(
            default,
            InfoLine("SOCIALIZING.INFO.EDIT"),
            InfoLine("BUDDY_LIST_FULL_MESSAGE"),
            InfoLine("SOCIALIZING.INFO.PERMISSION", "SOCIALIZING.ALLOW", OnGiveFBPermissionBtnClicked),
            InfoLine("BUDDY_LIST_DISABLED", "ACTIVATE", () => SwitchOn(USER_APP_SETTINGS.showFriendRequests)),
            InfoLine("SOCIALIZING.MESSAGES_OFF", "ACTIVATE", () => SwitchOn(USER_APP_SETTINGS.showMessages)),
            InfoLine("SOCIALIZING.INFO.LINK", "SETTINGS.LINK_ACCOUNT", OnLinkFacebookBtnClicked),
            InfoLine("SOCIALIZING.INFO.FIRST_FRIEND"));
        return infoUpdater.Stack();
    }

    void ShowState()
    {
        // Loading, Empty and List share part 0, where the status view tells them apart by
        // ShowLoading or by the count of rows.
        uiUpdater.State = state switch { ListState.NotLinked => 1, ListState.NoMatch => 2, _ => 0 };
        if (state == ListState.Loading) status.ShowLoading();
        else status.ShowContent(list.Count);
        // Stays in NoMatch, where the filter itself may be what hides everybody.
        filterBtn.Object.SetActive(state is ListState.List or ListState.NoMatch);
        filterMark.Status = lastChosenBuddySource != BUDDY_SOURCES.NONE;
        // An empty or unmatched list may still enter edit mode, but Delete needs rows to tick.
        UpdateEditBtns(canEdit: state is not (ListState.Loading or ListState.NotLinked), canDelete: state == ListState.List);
    }
}
