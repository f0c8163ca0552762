namespace Tarvo.Game.Shell;

public sealed record MenuChangeArgs(Menus PreviousMenu, Menus CurrentMenu);

/// <summary>
/// Opens and closes screens, one navigation at a time. It is callbacks throughout: when the screens' hooks complete at once,
/// so does the navigation, and the next line may start another.
/// </summary>
public sealed partial class MenuManager : SingletonMonobehaviour<MenuManager>
{
    /// <summary>Raised when another screen has become the current one.</summary>
    public static readonly Channel<MenuChangeArgs> OnMenuChangeEvent = new("internal-menuchange");

    readonly Dictionary<Menus, BaseOfMenu> menuObjects = [];

    /// <summary>The most recently shown first.</summary>
    readonly List<Menus> showingScreens = [];

    MenuLayers layers = null!;
    Menus lastOnScreen;
    Navigation? navigation;

    /// <summary>The screen shown last of those that are open; while none is, the one that was open last.</summary>
    public static Menus CurrentMenu => Instance.showingScreens is [var top, ..] ? top : Instance.lastOnScreen;

    /// <summary>Makes the screen of a value. The default takes the class that carries its <see cref="MenuAttribute"/>.</summary>
    public Func<Menus, BaseOfMenu?> Factory { get; set; } = MenuCatalog.Create;

    public static bool IsMenuShowing(Menus menu) => Instance.showingScreens.Contains(menu);

    /// <summary>The newest first.</summary>
    public static IEnumerable<BaseOfMenu> ShownScreens => Instance.showingScreens.Select(GetMenu).OfType<BaseOfMenu>();

    /// <summary>None before the screen's first use: this never creates one.</summary>
    public static BaseOfMenu? GetMenu(Menus menu) => Instance.menuObjects.GetValueOrDefault(menu);

    /// <summary>Builds a screen ahead of its first opening.</summary>
    public static void Prepare(Menus menu) => _ = GetMenu(menu) ?? Instance.Create(menu);

    /// <summary>The parent for what lies over the screens without being one, as the toasts.</summary>
    public static SceneObject GetLayer(MenuLayer layer) => Instance.layers[layer];

    /// <summary>Opens a screen. The request is dropped while another navigation runs.</summary>
    /// <param name="isCloseCurrentMenu">
    /// Without it, a full screen closes the current screen and a pop-up doesn't. A full screen that does also closes all others.
    /// </param>
    /// <param name="setBackMenu">False on the way back.</param>
    public static void NavigateTo(Menus menu, object? param = null, bool? isCloseCurrentMenu = null, bool setBackMenu = true) =>
        Instance.NavigateToMenu(menu, param, isCloseCurrentMenu, setBackMenu);

    /// <summary>Hides all screens but the excluded, the oldest first, and opens one. It replaces a navigation that is running.</summary>
    public static void CloseAllMenus(Menus menu, object? param = null, Menus[]? excludes = null)
    {
        var it = Instance;
        it.AbandonNavigation();
        it.isReturningToLobby = menu == Menus.MainLobby && GameManager.Account is not { HasIncompleteGame: true };
        foreach (var open in Enumerable.Reverse(it.showingScreens).ToArray()) HideMenu(GetMenu(open), excludes ?? []);
        // Also those that are active but haven't reported it yet, and those that a hide hook has just opened.
        foreach (var screen in it.menuObjects.Values.ToArray()) HideMenu(screen, excludes ?? []);
        it.isReturningToLobby = false;
        it.AbandonNavigation();
        NavigateTo(menu, param, isCloseCurrentMenu: false, setBackMenu: false);
    }

    /// <summary>Hides a screen without its back action. False when it wasn't open.</summary>
    public static bool Close(Menus menu)
    {
        if (GetMenu(menu) is not { IsMenuOnScreen: true } screen) return false;
        screen.Hide();
        return true;
    }

    /// <summary>Runs the back action of the current screen.</summary>
    public static void ReturnPreviousMenu() => GetMenu(CurrentMenu)?.ReturnPreviousMenu();

    /// <summary>Destroys a screen: the next navigation to it builds it anew.</summary>
    public static void RemoveMenu(BaseOfMenu screen)
    {
        var it = Instance;
        if (GetMenu(screen.Menu) != screen) return;
        if (it.navigation?.Target == screen && !screen.IsMenuOnScreen) it.AbandonNavigation();
        it.menuObjects.Remove(screen.Menu);
        screen.Object.Destroy();
        if (IsMenuShowing(screen.Menu)) it.OnHide(screen);
    }

    /// <summary>Destroys all screens that aren't open, with what they remember. A new login screen would sign in by itself.</summary>
    public static void RemoveHiddenMenus()
    {
        foreach (var screen in Instance.menuObjects.Values.ToArray())
            if (!screen.IsMenuOnScreen && screen.Menu != Menus.Login) RemoveMenu(screen);
    }

    /// <summary>Does nothing while the same dialog is open.</summary>
    public static void ShowInfoBox(InfoBox.Args dialog)
    {
        if (InfoBox.Current != dialog) NavigateTo(Menus.InfoBox, dialog);
    }

    /// <summary>Covers the screen while the client waits, or uncovers it.</summary>
    /// <param name="onCancelLoading">Called only when the player gives up waiting.</param>
    /// <param name="timeOut">Seconds after which the cover goes by itself; below 0 for the usual time.</param>
    public static void Loading(bool status, Action? onCancelLoading = null, float timeOut = -1)
    {
        if (status) NavigateTo(Menus.Loading, new Loading.Args(onCancelLoading, timeOut, OnTimeOut: null));
        else (GetMenu(Menus.Loading) as Loading)?.End();
    }

    /// <summary>Covers the screen until the server has answered. When it doesn't, the player is told.</summary>
    /// <param name="onGivenUp">Called when the cover goes before the answer, in whatever way.</param>
    public static void AwaitAnswer(Action? onGivenUp = null) => NavigateTo(
        Menus.Loading, new Loading.Args(OnCancelCallBack: null, TimeOut: -1, () => InGameNotification.Tell("SOMETHING_WENT_WRONG"))
        {
            OnGivenUp = onGivenUp,
        });

    /// <summary>Asks whether the player wants to leave the game.</summary>
    public static void ExitGame() => ShowInfoBox(InfoBox.Say("APPLICATION_EXIT_MESSAGE_TITLE", "APPLICATION_EXIT_MESSAGE") with
    {
        PanelType = InfoBox.PANEL_TYPE.SMALL,
        IsCancelBtnEnable = true,
        CancelBtnColor = InfoBox.BTN_COLORS.BLUE,
        OkBtnText = Localization.GetText("APPLICATION_EXIT.QUIT"),
        OkBtnColor = InfoBox.BTN_COLORS.RED,
        OkBtnClickAction = GameEngine.Current.Quit,
        IsOkIrreversible = true,
    });

    internal void OnShow(Menus menu)
    {
        var previous = CurrentMenu;
        showingScreens.Remove(menu);
        showingScreens.Insert(0, menu);
        ShadeOnce();
        Announce(previous);
    }

    internal void OnHide(BaseOfMenu screen)
    {
        var previous = CurrentMenu;
        showingScreens.Remove(screen.Menu);
        waysBack.RemoveAll(way => way.From == screen.Menu);
        foreach (var child in menuObjects.Values.Where(it => it.ParentMenu == screen.Menu).ToArray()) child.Hide();
        if (screen is Loading) GetMenu(Menus.MainLobby)?.EndReturn();
        ShadeOnce();
        Announce(previous);
    }

    /// <summary>Only the pop-up in front darkens what lies behind it, or leaves that to a popover of its own that has a shade.</summary>
    internal static void ShadeOnce()
    {
        var front = ShownScreens.Where(screen => screen.HasShade).MaxBy(screen => screen.Layer);
        foreach (var screen in ShownScreens)
        {
            PopoverShade[] popovers = [.. screen.Object.AllInChildren<PopoverShade>()];
            screen.ShowShade(screen == front && popovers.Length == 0);
            foreach (var popover in popovers) popover.IsShown = front == null || screen == front;
        }
    }

    /// <summary>A child screen is hidden together with its parent. Only if the parent stays open is it hidden by itself.</summary>
    static void HideMenu(BaseOfMenu? screen, Menus[] excludes)
    {
        if (screen == null || excludes.Contains(screen.Menu)) return;
        if (screen.ParentMenu is { } parent && GetMenu(parent) is { IsMenuOnScreen: true } && !excludes.Contains(parent)) return;
        screen.Hide();
    }

    void NavigateToMenu(Menus menu, object? param, bool? isCloseCurrentMenu, bool setBackMenu)
    {
        if (param is IQueuedArgs queued && !CanOpenNow(menu))
        {
            waiting.Enqueue((menu, queued));
            return;
        }
        if (navigation != null)
        {
            Engine.Log.Warning("Menu navigation is inprogress !");
            return;
        }
        var from = CurrentMenu;
        if ((GetMenu(menu) ?? Create(menu)) is not { } screen)
        {
            InGameNotification.Tell("SCREEN_NOT_AVAILABLE");
            Engine.Log.Error($"{menu} is not found: no class has [Menu(Menus.{menu})]. Did you forget to add it ?");
            return;
        }
        var started = navigation = new(screen);
        var (before, over) = (screen.IsMenuOnScreen ? screen.Subject : null, PopupOver(screen));
        screen.Show(OnShown, param);

        void OnShown(bool isShown)
        {
            if (navigation != started) return;
            if (!isShown) navigation = null;
            else if ((isCloseCurrentMenu ?? !screen.IsPopup) && from != menu && GetMenu(from) is { } below)
            {
                if (!screen.IsPopup) CloseOthers(menu, from);
                below.Hide(_ => Complete());
            }
            else Complete();
        }

        void Complete()
        {
            if (navigation != started) return;
            navigation = null;
            if (setBackMenu && from != menu && screen.IsBackMenuSetable) screen.BackMenu = from;
            if (setBackMenu && before is { } subject) KeepWayBack(screen, subject, over);
            screen.Object.MoveLast();
        }
    }

    /// <summary>A full screen replaces not only the current screen: what lies under that would otherwise stay open.</summary>
    void CloseOthers(Menus next, Menus current)
    {
        foreach (var open in showingScreens.ToArray())
            if (open != next && open != current && GetMenu(open) is { Layer: <= MenuLayer.Popups } other) other.Hide();
    }

    void AbandonNavigation()
    {
        var abandoned = navigation;
        navigation = null;
        abandoned?.Target.CancelTransition();
    }

    BaseOfMenu? Create(Menus menu)
    {
        if (Factory(menu) is not { } screen) return null;
        screen.Menu = menu;
        screen.Hidden().Fill().Named($"{menu}").Object.SetParent(layers[screen.Layer]);
        return menuObjects[menu] = screen;
    }

    void Announce(Menus previous)
    {
        var current = CurrentMenu;
        if (current == previous) return;
        lastOnScreen = current;
        Engine.Pointer.MarkNew(Engine.Root);
        OnMenuChangeEvent.Execute(new(previous, current));
    }

    sealed class Navigation(BaseOfMenu target)
    {
        public BaseOfMenu Target => target;
    }
}
