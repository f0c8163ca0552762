namespace Tarvo.Game.Shell;

/// <summary>The argument of a navigation that must not be dropped: it waits until no other runs and its screen is free.</summary>
public interface IQueuedArgs;

partial class MenuManager
{
    Queue<(Menus Menu, IQueuedArgs Args)> waiting = [];

    /// <summary>
    /// True while all screens are being closed for the lobby: what one of them still has to show, such as a prize, waits until the lobby
    /// is open. False when the player only passes through the lobby to a running game.
    /// </summary>
    bool isReturningToLobby;

    /// <summary>Drops the screens that wait to be opened: they belong to the account that was signed in.</summary>
    /// <param name="exceptMessages">Keeps messages that ask nothing: the player will be back, and the server sends them only once.</param>
    public static void DropWaiting(bool exceptMessages) =>
        Instance.waiting = new(Instance.waiting.Where(it => exceptMessages && it.Args is InfoBox.Args { IsCancelBtnEnable: false }));

    void OpenWaiting()
    {
        if (waiting.TryPeek(out var next) && CanOpenNow(next.Menu)) NavigateTo(next.Menu, waiting.Dequeue().Args);
    }

    bool CanOpenNow(Menus menu) => !isReturningToLobby && navigation == null && GetMenu(menu) is not { IsMenuOnScreen: true };
}
