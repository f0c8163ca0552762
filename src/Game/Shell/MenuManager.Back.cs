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

    /// <summary>The next pop-up over this one, or itself if it is on top.</summary>
    Menus PopupOver(BaseOfMenu popup) => showingScreens.TakeWhile(menu => menu != popup.Menu)
        .LastOrDefault(menu => GetMenu(menu)!.Layer == popup.Layer, popup.Menu);
}
