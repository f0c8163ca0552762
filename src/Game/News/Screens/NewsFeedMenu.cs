using Tarvo.Game.Notifications;

namespace Tarvo.Game.News.Screens;

/// <summary>The news: their titles at the left, the chosen one at the right.</summary>
[Menu(Menus.NewsFeed)]
public sealed class NewsFeedMenu : BaseOfMenu
{
    readonly List<NewsFeedToggleItem> newsFeedToggles = [];

    StatusView status = null!;
    ScrollView toggleList = null!;
    ColumnLayout toggleParent = null!;
    NewsFeedContent content = null!;
    int? lastSelectedId;

    protected override Part[] Build()
    {
        toggleParent = Column().Gaps(12, new Padding(0, 0, 16, 0));
        status = WithStatus(
            Row(toggleList = Scroll(toggleParent).Sized(420), content = new NewsFeedContent().Grow()).Gaps(12).Stretched(),
            EmptyNote(Things.Bell, T("NEWSFEED.EMPTY")));
        status.Retried += UpdateUIState;
        return Window(T("NEWSFEED.TITLE"), 1600, 940, status.BelowHeader());
    }

    protected override void OnAfterShow(object? param)
    {
        Listen(MenuManager.OnMenuChangeEvent, OnMenuChange);
        Listen(NotificationChannels.OnSetNotifications, OnSetNotifications);
        // Notices and letters aren't on this list, and must not sort it anew under the player's hand.
        Listen(NewsChannels.OnAddNewsFeed, item =>
        {
            if (item.Place == PLACE.NEWS_FEED) UpdateUIState();
        });
        Listen(NewsChannels.OnReadNewsFeed, ShowToggles);
        lastSelectedId = null;
        content.Clear();
        GameManager.Notifications?.NewsFeeds.SortData();
        UpdateUIState();
        toggleList.NormalizedPosition = Vector2.One;
    }

    // Closes the news when an item's button has opened another screen. A dialog may come unasked, and the player reads on after it.
    void OnMenuChange(MenuChangeArgs change)
    {
        if (change.PreviousMenu == Menus.NewsFeed && MenuManager.FrontMenu?.Layer != MenuLayer.Dialogs) ReturnPreviousMenu();
    }

    // The views hold the items of the store that was replaced.
    void OnSetNotifications()
    {
        content.Clear();
        UpdateUIState();
    }

    void UpdateUIState()
    {
        if (GameManager.Notifications is not { IsNotificationsLoaded: true, NewsFeeds: var store })
        {
            status.ShowLoading();
            return;
        }
        var items = store.Data.Where(item => item.Place == PLACE.NEWS_FEED)
            .OrderBy(item => item.DidRead).ThenByDescending(item => item.ShowAutomatically).ThenByDescending(item => item.Priority)
            .ToList();
        newsFeedToggles.Clear();
        newsFeedToggles.AddRange(items.Select(item => new NewsFeedToggleItem(item, OnTogglePressed)));
        toggleParent.Refill(newsFeedToggles);
        status.ShowContent(items.Count);
        if (items.Count > 0) Select(items.Find(item => item.Id == lastSelectedId) ?? items[0]);
    }

    void OnTogglePressed(NewsFeedViewModel item)
    {
        if (item.Id == lastSelectedId) return;
        AudioManager.Play(SOUNDS.TAB_CHANGE);
        Select(item);
    }

    void Select(NewsFeedViewModel item)
    {
        lastSelectedId = item.Id;
        content.Show(item);
        ShowToggles();
    }

    void ShowToggles() => newsFeedToggles.ForEach(toggle => toggle.Show(lastSelectedId));
}
