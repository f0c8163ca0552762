namespace Tarvo.Game.Notifications;

public static class NotificationChannels
{
    public static readonly Channel<SetNotificationsViewModel> OnSetNotifications = new(ServerZoneCmds.SET_NOTIFICATIONS, o => new(o));
    public static readonly Channel<InfoNotificationViewModel> OnAddInfoNotification =
        new(ServerZoneCmds.ADD_INFO_NOTIFICATION, o => new(o));
}
