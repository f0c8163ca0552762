namespace Tarvo.Game.Notifications;

public static class NotificationChannels
{
    public static readonly Channel<SetNotificationsViewModel> OnSetNotifications = new(ServerZoneCmds.SET_NOTIFICATIONS, o => new(o));
    public static readonly Channel<InfoNotificationViewModel> OnAddInfoNotification =
        new(ServerZoneCmds.ADD_INFO_NOTIFICATION, o => new(o));

    /// <summary>
    /// Reports what the player has seen, but not before the server has listed what is new: a sign-in after a lost connection closes
    /// the screens a moment earlier.
    /// </summary>
    public static void Report(Action send)
    {
        if (GameManager.Notifications is { IsNotificationsLoaded: true }) send();
        else OnSetNotifications.AddListener(SendOnce);

        void SendOnce(SetNotificationsViewModel _)
        {
            OnSetNotifications.RemoveListener(SendOnce);
            send();
        }
    }
}
