using Tarvo.Game.Tutorials;

namespace Tarvo.Game.Notifications;

/// <summary>Toasts about what is new elsewhere, shown on any screen. During a lesson only the badges tell of it.</summary>
static class Notices
{
    /// <summary>With so many toasts before it, a new one is left out, and only the badges tell of it.</summary>
    const int MostAhead = 4;

    /// <param name="notice">The setting with which the player can switch such toasts off.</param>
    /// <param name="about">The player whom it is about: of three messages in a row from one player only the last is announced.</param>
    /// <param name="isStillTrue">Asked again later: a toast may have to wait, and the player may deal with its matter meanwhile.</param>
    public static void Tell(USER_APP_SETTINGS notice, string key, int about,
        Func<bool> isStillTrue, SnackBarCallToActionArgs? button, params object?[] parameters)
    {
        if (!UserAppSettings.GetAppSettings(notice)) return;
        // An invitation to a table is over within seconds. It is queued even during a lesson, which may end sooner.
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
