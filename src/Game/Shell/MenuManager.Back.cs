namespace Tarvo.Game.Shell;

// There is one of each pop-up. Asked for again while it is open, it leaves its place, and perhaps what it showed. The way back
// restores both.
partial class MenuManager
{
    /// <summary>What the back action of a pop-up opens again, the latest last.</summary>
    readonly List<(Menus From, Menus To, object Args)> waysBack = [];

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
        var (from, to, args) = ways[last];
        ways.RemoveAt(last);
        if (from != to) popup.Hide();
        NavigateTo(to, args, setBackMenu: false);
    }

    /// <param name="before">What the pop-up showed until now.</param>
    /// <param name="over">The one that lay over it. The news, for one, have closed by themselves by now.</param>
    void KeepWayBack(BaseOfMenu popup, (int Id, object Args) before, Menus over)
    {
        var from = IsMenuShowing(over) ? over : popup.Menu;
        if (from != popup.Menu || popup.Subject?.Id != before.Id) waysBack.Add((from, popup.Menu, before.Args));
    }

    /// <summary>The next pop-up over this one, or itself if it is on top.</summary>
    Menus PopupOver(BaseOfMenu popup) => showingScreens.TakeWhile(menu => menu != popup.Menu)
        .LastOrDefault(menu => GetMenu(menu)!.Layer == popup.Layer, popup.Menu);
}
