namespace Tarvo.Game.Shell;

// Each pop-up exists only once. If it is opened again while it is open, it comes to the front, and may show somebody else. The back
// action returns it to its place and to what it showed before.
partial class MenuManager
{
    /// <summary>What the back action of a pop-up opens again, the latest last.</summary>
    readonly List<(Menus From, Menus To, (int Id, object Args) Subject)> waysBack = [];

    /// <summary>The back action of a pop-up.</summary>
    internal static void GoBackFrom(BaseOfMenu popup)
    {
        var ways = Instance.waysBack;
        var last = ways.FindLastIndex(way => way.From == popup.Menu);
        if (last < 0)
        {
            popup.Hide();
            return;
        }
        var (from, to, subject) = ways[last];
        ways.RemoveAt(last);
        if (from != to) popup.Hide();
        NavigateTo(to, subject.Args, setBackMenu: false);
    }

    /// <param name="before">What the pop-up showed until now.</param>
    /// <param name="over">The pop-up that lay over it. It may have closed by itself by now, as the news do.</param>
    void KeepWayBack(BaseOfMenu popup, (int Id, object Args) before, Menus over)
    {
        var (from, shown) = (IsMenuShowing(over) ? over : popup.Menu, popup.Subject?.Id);
        // A player who goes back and forth between two chats wants to close each of them only once.
        waysBack.RemoveAll(way => way.To == popup.Menu && way.Subject.Id == shown);
        if (from != popup.Menu || shown != before.Id) waysBack.Add((from, popup.Menu, before));
    }

    /// <summary>The next pop-up over this one, or itself if it is on top.</summary>
    Menus PopupOver(BaseOfMenu popup) => showingScreens.TakeWhile(menu => menu != popup.Menu)
        .LastOrDefault(menu => GetMenu(menu)!.Layer == popup.Layer, popup.Menu);
}
