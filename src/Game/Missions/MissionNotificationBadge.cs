namespace Tarvo.Game.Missions;

/// <summary>Lights on its parent's corner while a running mission is new or its reward waits.</summary>
/// <param name="only">None for missions of any category.</param>
public sealed class MissionNotificationBadge(MissionCategory? only = null) : View
{
    UIBadge badge = null!;

    public bool IsLit => badge.Count > 0;

    protected override Part[] Build()
    {
        this.Fill();
        badge = Badge();
        badge.HasNumber = false;
        return [badge];
    }

    protected override void OnEnable()
    {
        Listen(MissionChannels.OnMissionNotificationsUpdate, Recount);
        Recount();
    }

    void Recount() => badge.Status = GameManager.Account?.MissionFactory.Missions.Any(NeedsAttention) == true;

    bool NeedsAttention(Mission mission) =>
        mission.Category == (only ?? mission.Category) && mission.IsStarted && !mission.IsExpired && (mission.IsNew || mission.IsClaimable);
}
