/*
 * Builds an item's view on its first Show, keeps it by item id and afterwards only switches which
 * one is active. The item is reported read once its view is up. Clear must run when the store is
 * replaced, since a kept view holds its old item.
 */
namespace Tarvo.Game.News.Screens;

/// <summary>Shows one item and marks it read. Its view is kept, with what the player has entered, while others are looked at.</summary>
sealed class NewsFeedContent : View
{
    readonly Dictionary<int, Component> views = [];

    StatusView status = null!;
    OpacityGroup viewParent = null!;
    NewsFeedViewModel? newsFeed;

    public void Show(NewsFeedViewModel item)
    {
        newsFeed = item;
        if (!views.ContainsKey(item.Id) && !Load(item))
        {
            // An item whose view can't be made stays unread, but no longer counts as one to show
            // by itself.
            item.ShowAutomatically = false;
            status.ShowRetry(T("NEWSFEED.NOT_LOADED"));
            return;
        }
        foreach (var (id, view) in views) view.Object.SetActive(id == item.Id);
        status.ShowContent();
        if (!item.DidRead) new ReadNewsFeedsRequest(item).Send();
    }

    public void Clear()
    {
        foreach (var view in views.Values) view.Object.Destroy();
        views.Clear();
    }

    protected override Part[] Build()
    {
        status = WithStatus(viewParent = Group(), empty: default);
        status.Retried += () => Show(newsFeed!);
        return [Panel(Plates.Well).Fill(), status.Fill(32, 32, 32, 32)];
    }

    bool Load(NewsFeedViewModel item)
    {
        if (NewsBundles.Create(item) is not { } view) return false;
        viewParent.Object.Adopt(views[item.Id] = view.Fill().Arrives(0));
        return true;
    }
}
