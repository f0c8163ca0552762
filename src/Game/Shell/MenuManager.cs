namespace Tarvo.Game.Shell;

/// <summary>Which screens are open.</summary>
public static class MenuManager
{
    sealed class State
    {
        public readonly List<(Menus Menu, object? Argument)> Open = [];
        public InfoBox.Args? Dialog;
    }

    static readonly EngineLocal<State> state = new(() => new());

    /// <summary>The one that was opened last.</summary>
    public static Menus? CurrentMenu => state.Value.Open is [.., var top] ? top.Menu : null;

    public static bool IsMenuOnScreen(Menus menu) => state.Value.Open.Exists(open => open.Menu == menu);

    /// <summary>The dialog that waits for an answer.</summary>
    public static InfoBox.Args? Dialog => state.Value.Dialog;

    /// <summary>Closes every screen and opens this one.</summary>
    public static void CloseAllMenus(Menus menu, object? argument = null)
    {
        state.Value.Open.Clear();
        state.Value.Dialog = null;
        NavigateTo(menu, argument);
    }

    public static void NavigateTo(Menus menu, object? argument = null)
    {
        if (!IsMenuOnScreen(menu)) state.Value.Open.Add((menu, argument));
    }

    /// <summary>Whether the screen was open.</summary>
    public static bool Close(Menus menu) => state.Value.Open.RemoveAll(open => open.Menu == menu) > 0;

    public static void ShowInfoBox(InfoBox.Args dialog) => state.Value.Dialog = dialog;
}
