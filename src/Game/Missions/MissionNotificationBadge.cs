namespace Tarvo.Game.Missions;

/// <summary>Lights on its parent's corner while a running mission is new or its reward waits.</summary>
/// <param name="only">None for missions of any category.</param>
public sealed class MissionNotificationBadge(MissionCategory? only = null) : CornerBadge(hasNumber: false)
{
    protected override void OnEnable()
    {
        Listen(MissionChannels.OnMissionNotificationsUpdate, Recount);
        Recount();
    }

    void Recount() => IsOn = GameManager.Account?.MissionFactory.Missions.Any(NeedsAttention) == true;

    bool NeedsAttention(Mission mission) =>
        mission.Category == (only ?? mission.Category) && mission.IsStarted && !mission.IsExpired && (mission.IsNew || mission.IsClaimable);
}
