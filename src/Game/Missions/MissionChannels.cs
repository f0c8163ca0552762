namespace Tarvo.Game.Missions;

public static class MissionChannels
{
    public static readonly Channel<Mission> OnAddMission = new(ServerZoneCmds.ADD_MISSION_RESPONSE, MissionFactory.CreateMission);

    /// <summary>Missions are new, seen or claimable: badges count again.</summary>
    public static readonly Echo<MissionNotificationsUpdatedRequest> OnMissionNotificationsUpdate =
        new(ServerZoneCmds.MISSION_NOTIFICATIONS_UPDATED_REQUEST);
}
