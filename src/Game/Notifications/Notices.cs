using Tarvo.Game.Tutorials;

namespace Tarvo.Game.Notifications;

/// <summary>Toasts that tell on whatever screen the player is on what is new elsewhere. During a lesson only the badges tell of it.</summary>
static class Notices
{
    /// <summary>Of what a whole school does within a minute, the badges tell.</summary>
    const int MostAhead = 4;

    /// <param name="notice">The switch with which the player may do without it.</param>
    /// <param name="about">Whose toast it is: who writes three lines in a row is announced once, with the last of them.</param>
    /// <param name="isStillTrue">Many have to wait for their turn, and the player may deal with it meanwhile.</param>
    public static void Tell(USER_APP_SETTINGS notice, string key, int about,
        Func<bool> isStillTrue, SnackBarCallToActionArgs? button, params object?[] parameters)
    {
        if (!UserAppSettings.GetAppSettings(notice)) return;
        // An invitation to a table is over within seconds, but a guide can be too.
        var isUrgent = notice == USER_APP_SETTINGS.showChallengeRequests;
        if (TutorialController.IsTutorialShowing && !isUrgent) return;
        InGameNotification.AddNotification(new(T(key, parameters), $"{key}.{about}", NotificationIconType.Regular, button)
        {
            Priority = isUrgent ? InGameNotification.UrgentNews : InGameNotification.News,
            MostAhead = MostAhead,
            StaysWhileTrue = isUrgent,
            IsStillTrue = () => UserAppSettings.GetAppSettings(notice) && isStillTrue(),
        });
    }
}
