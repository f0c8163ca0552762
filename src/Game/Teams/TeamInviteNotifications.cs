using Tarvo.Game.Notifications;

namespace Tarvo.Game.Teams;

/// <summary>One more invitation to a team, or some less.</summary>
public sealed class UpdateTeamInviteNotificationViewModel(int increment = 1) : ServerResponse
{
    public readonly int Increment = increment;
}

/// <summary>A team that had invited the player has ended.</summary>
public sealed class WithdrawTeamInvitesViewModel(SFSObject o) : ServerResponse
{
    /// <summary>Invitations that still hold, seen or not.</summary>
    public readonly int Left = o.Int("ic", 0);
}

/// <summary>How many teams have invited the player. A team member has no invitations.</summary>
public sealed class TeamInviteNotifications : INotification
{
    readonly Listening listening = new();

    public TeamInviteNotifications()
    {
        listening.First(TeamChannels.OnUpdateTeamInviteNotification, OnUpdate);
        listening.First(TeamChannels.OnWithdrawTeamInvites, OnWithdraw);
    }

    public int InviteCount { get; private set; }
    public bool AnyInvite => InviteCount > 0;
    static bool HasTeam => GameManager.Account?.Team.HasTeam == true;

    public void Parse(SFSObject o) => InviteCount = HasTeam ? 0 : o.Int("ic", 0);

    public void Continue(TeamInviteNotifications before) => InviteCount = Math.Min(InviteCount, before.InviteCount);

    public void Dispose() => listening.Dispose();

    void OnUpdate(UpdateTeamInviteNotificationViewModel update) => InviteCount = HasTeam ? 0 : Math.Max(0, InviteCount + update.Increment);

    void OnWithdraw(WithdrawTeamInvitesViewModel update)
    {
        if (update.Left < InviteCount) TeamChannels.OnUpdateTeamInviteNotification.Execute(new(update.Left - InviteCount));
    }
}
