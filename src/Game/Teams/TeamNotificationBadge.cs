using Tarvo.Game.Notifications;

namespace Tarvo.Game.Teams;

/// <summary>Says that the team has written, or that a team invites the player: <c>button.With(new TeamNotificationBadge(…))</c>.</summary>
/// <param name="notificationPreferences">What makes it look again. It always shows both.</param>
public sealed class TeamNotificationBadge(params TeamNotificationBadge.NotificationType[] notificationPreferences) : View
{
    public enum NotificationType { Message, TeamChange, TeamInvite }

    UIBadge badge = null!;

    public TeamNotificationBadge() : this(Enum.GetValues<NotificationType>()) { }

    public bool IsOn => badge.Count > 0;

    protected override Part[] Build()
    {
        this.Fill();
        badge = Badge();
        badge.HasNumber = false;
        return [badge];
    }

    protected override void OnEnable()
    {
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
            Listen(TeamChannels.OnUpdateTeamInviteNotification, UpdateBadge);
        }
        if (notificationPreferences.Contains(NotificationType.TeamChange))
            this.ListenToVariables(UpdateBadge, UserVariableNames.TEAM_OBJECT);
    }

    void UpdateBadge() =>
        badge.Status = GameManager.Account?.Team.AnyNewMessage == true || GameManager.Notifications?.TeamInvite.AnyInvite == true;
}
