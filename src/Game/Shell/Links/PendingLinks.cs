namespace Tarvo.Game.Shell.Links;

/// <summary>
/// Runs the action of a launch link or a push message. It waits until the player is in the lobby with nothing open:
/// a link from outside never interrupts a game.
/// </summary>
public sealed class PendingLinks : Startup
{
    public override void Run()
    {
        DynamicLinkHelper.OnLinkParsed.AddListener(_ => RunInNextFrame());
        PushNotificationHelper.OnPushReceived.AddListener(_ => RunInNextFrame());
        MenuManager.OnMenuChangeEvent.AddListener(_ => RunInNextFrame());
    }

    /// <summary>Runs the held link and drops it. Returns whether it was handled.</summary>
    public static bool ExecuteDynamicLink()
    {
        var link = DynamicLinkHelper.DynamicLink;
        DynamicLinkHelper.Clear();
        return link != null && SFSActions.Execute(link);
    }

    /// <summary>Runs the action of the last push message and drops it. Returns whether there was one.</summary>
    public static bool ExecutePushData()
    {
        if (PushNotificationHelper.Instance is not { HasActionData: true, AdditionalData: { } link } push) return false;
        push.AdditionalData = null;
        SFSActions.Execute(link);
        return true;
    }

    // A screen can't be opened from inside the navigation that announces the lobby.
    static void RunInNextFrame() => GameEngine.Current.Post(() =>
    {
        if (MenuManager.CurrentMenu == Menus.MainLobby && !GameManager.IsOffline && !ExecutePushData()) ExecuteDynamicLink();
    });
}
