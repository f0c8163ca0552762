namespace Tarvo.Game.Shell;

/// <summary>The argument of a navigation that must not be dropped: it waits until no other runs and its screen is free.</summary>
public interface IQueuedArgs;

partial class MenuManager
{
    Queue<(Menus Menu, IQueuedArgs Args)> waiting = [];

    /// <summary>
    /// All screens are being closed. What one of them still has to show, as a prize, comes over the lobby. It doesn't when the player is
    /// only passing through to a running game.
    /// </summary>
    bool isReturningToLobby;

    /// <summary>What waits belongs to the account that was signed in.</summary>
    /// <param name="exceptMessages">The player comes back, and the server tells them only once.</param>
    public static void DropWaiting(bool exceptMessages) =>
        Instance.waiting = new(Instance.waiting.Where(it => exceptMessages && it.Args is InfoBox.Args { IsCancelBtnEnable: false }));

    void OpenWaiting()
    {
        if (waiting.TryPeek(out var next) && CanOpenNow(next.Menu)) NavigateTo(next.Menu, waiting.Dequeue().Args);
    }

    bool CanOpenNow(Menus menu) => !isReturningToLobby && navigation == null && GetMenu(menu) is not { IsMenuOnScreen: true };
}
