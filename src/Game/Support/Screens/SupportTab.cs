using Tarvo.Game.News;
using Tarvo.Game.Notifications;

namespace Tarvo.Game.Support.Screens;

/// <summary>The letters of the support, unread ones first. At most one of them is open.</summary>
/// <param name="onWrite">Leads to the contact form.</param>
sealed class SupportTab(Action onWrite) : UITabItem
{
    readonly Dictionary<NewsFeedViewModel, SupportListItem> items = [];

    StatusView status = null!;
    ScrollView scroll = null!;
    ColumnLayout list = null!;

    protected override Part[] Build() =>
    [
        status = WithStatus(
            BarBeside(scroll = Scroll(list = Column().Gaps(14, new Padding(0, 0, BarRoom, 0)))),
            EmptyNote(Things.Envelope, T("SUPPORT.EMPTY"), Button(Plates.Green, T("SUPPORT.WRITE"), 28).OnClick(onWrite))).Fill(),
    ];

    protected override void OnShow()
    {
        Listen(NewsChannels.OnAddNewsFeed, AddAbove);
        Listen(NotificationChannels.OnSetNotifications, Rebuild);
        GameManager.Notifications?.NewsFeeds.SortData();
        Rebuild();
        scroll.NormalizedPosition = Vector2.One;
    }

    // The rows may hold the letters of a store that was replaced.
    void Rebuild()
    {
        foreach (var row in items.Values) row.Object.Destroy();
        items.Clear();
        UpdateUI();
    }

    // A letter that is open stays where it is being read.
    void AddAbove()
    {
        var height = list.Rect.Height;
        UpdateUI();
        if (!items.Values.Any(row => row.IsDetailedItem)) return;
        Engine.Stage.Settle();
        scroll.Content!.Position += new Vector2(0, list.Rect.Height - height);
    }

    void UpdateUI()
    {
        if (GameManager.Notifications is not { IsNotificationsLoaded: true, NewsFeeds: var store })
        {
            status.ShowLoading();
            return;
        }
        var letters = store.Data.Where(item => item.Place == PLACE.SUPPORT).ToList();
        foreach (var letter in letters)
        {
            if (!items.TryGetValue(letter, out var row)) list.Object.Adopt(row = items[letter] = new(letter, CollapseOthers));
            row.Object.MoveLast();
        }
        status.ShowContent(letters.Count);
    }

    void CollapseOthers(SupportListItem opened)
    {
        foreach (var row in items.Values.Where(row => row != opened && row.IsDetailedItem)) row.Collapse();
    }
}
