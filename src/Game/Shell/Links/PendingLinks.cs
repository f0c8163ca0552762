namespace Tarvo.Game.Shell.Links;

/// <summary>
/// Runs the action of a launch link or a push message. The lobby's pop-up rules say when:
/// a link from outside never interrupts a game.
/// </summary>
public static class PendingLinks
{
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

    /// <summary>Drops a link to the table at which the player is. It would lead the player back there after leaving it.</summary>
    internal static void ForgetWayHere()
    {
        if (ConnectionManager.LastJoinedRoom is { } here && DynamicLinkHelper.DynamicLink is { } link && SFSActions.RoomOf(link) == here.Id)
            DynamicLinkHelper.Clear();
    }
}

sealed class PendingLinksStartup : Startup
{
    public override void Run()
    {
        DynamicLinkHelper.OnLinkParsed.AddListener(_ => PendingLinks.ForgetWayHere());
        ServerChannels.OnJoinRoom.AddListener(_ => PendingLinks.ForgetWayHere());
    }
}
