/*
 * Switches a corner badge on while the team has unread messages or an invitation is open. The
 * preferences only choose which events trigger UpdateBadge, which reads the current account and
 * notifications afresh each time and keeps no state of its own.
 */
using Tarvo.Game.Notifications;

namespace Tarvo.Game.Teams;

/// <summary>Says that the team has written, or that a team invites the player.</summary>
/// <param name="notificationPreferences">What makes it look again. It always shows both.</param>
public sealed class TeamNotificationBadge(params TeamNotificationBadge.NotificationType[] notificationPreferences)
    : CornerBadge(hasNumber: false)
{
    public enum NotificationType { Message, TeamChange, TeamInvite }

    public TeamNotificationBadge() : this(Enum.GetValues<NotificationType>()) { }

    protected override void OnEnable()
    {
        // Catches up with whatever changed before the listeners below were registered.
        UpdateBadge();
        if (notificationPreferences.Contains(NotificationType.Message))
        {
            Listen(TeamChannels.OnStandaloneTeamChat, UpdateBadge);
            Listen(TeamChannels.OnStandaloneTeamAid, UpdateBadge);
            Listen(TeamChannels.OnTeamMessageSeen, UpdateBadge);
        }
        if (notificationPreferences.Contains(NotificationType.TeamInvite))
        {
            Listen(NotificationChannels.OnSetNotifications, UpdateBadge);
            // Withdrawn invitations arrive here as well, as TeamInviteNotifications turns them
            // into a negative increment.
            Listen(TeamChannels.OnUpdateTeamInviteNotification, UpdateBadge);
        }
        if (notificationPreferences.Contains(NotificationType.TeamChange))
            this.ListenToVariables(UpdateBadge, UserVariableNames.TEAM_OBJECT);
    }

    /// <summary>
    /// A missing Account or Notifications counts as nothing new.
    /// </summary>
    void UpdateBadge() =>
        IsOn = GameManager.Account?.Team.AnyNewMessage == true || GameManager.Notifications?.TeamInvite.AnyInvite == true;
}
