namespace Tarvo.Game.Shell;

// There is one of each pop-up. Asked for again while it is open, it leaves its place, and perhaps what it showed. The way back
// restores both.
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
    /// <param name="over">The one that lay over it. The news, for one, have closed by themselves by now.</param>
    void KeepWayBack(BaseOfMenu popup, (int Id, object Args) before, Menus over)
    {
        var (from, shown) = (IsMenuShowing(over) ? over : popup.Menu, popup.Subject?.Id);
        // Whoever goes to and fro between two chats wants to leave each once.
        waysBack.RemoveAll(way => way.To == popup.Menu && way.Subject.Id == shown);
        if (from != popup.Menu || shown != before.Id) waysBack.Add((from, popup.Menu, before));
    }

    /// <summary>The next pop-up over this one, or itself if it is on top.</summary>
    Menus PopupOver(BaseOfMenu popup) => showingScreens.TakeWhile(menu => menu != popup.Menu)
        .LastOrDefault(menu => GetMenu(menu)!.Layer == popup.Layer, popup.Menu);
}
