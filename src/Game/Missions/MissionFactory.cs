using Tarvo.Game.Missions.Screens;
using Tarvo.Game.Rewards;

namespace Tarvo.Game.Missions;

/// <summary>The player's missions, and which of them are new on this computer.</summary>
public sealed class MissionFactory
{
    const int MostStoredIds = 100;

    static readonly EngineLocal<Dictionary<string, List<int>>> idsByAccount = new(() => []);

    readonly List<Mission> missions;

    public MissionFactory(IEnumerable<Mission> missions) => this.missions = [.. missions];

    /// <summary>In the order in which they came, the expired ones too.</summary>
    public IReadOnlyList<Mission> Missions => missions;

    public Mission? this[int id] => missions.Find(mission => mission.Id == id);

    /// <summary>What has been new once to a player is not new again while the game runs, even if the player never looked.</summary>
    static List<int> AlreadyShowedMissionsIds
    {
        get
        {
            var account = PlayerPrefsUtils.GetValue(PlayerPrefKeys.LastAccount, "");
            if (idsByAccount.Value.TryGetValue(account, out var ids)) return ids;
            return idsByAccount.Value[account] = [.. PlayerPrefsUtils.GetValue<List<int>>(PlayerPrefKeys.AlreadyShowedMissionPlayerPrefKey, [])];
        }
    }

    /// <summary>Adds a new mission, once: a player who signs in just after midnight has it already when it is announced.</summary>
    public void Add(Mission mission)
    {
        if (this[mission.Id] != null) return;
        missions.Add(mission);
        if (mission.IsNew) AnnounceChange();
    }

    public static Mission CreateMission(SFSObject record)
    {
        var mission = new Mission(record);
        // The last three have a number, but no text and no place to go.
        if (!Enum.IsDefined(mission.Type)
            || mission.Type is MissionType.JoinTable or MissionType.LoginStreak or MissionType.SendGlobalMessage)
            throw Mission.NotSupported(mission.Type);
        if (mission is { Type: MissionType.InstallApp, AppId: null })
            throw new FormatException($"Mission {mission.Id} doesn't say which app to get");
        var shown = AlreadyShowedMissionsIds;
        mission.IsNew = !shown.Contains(mission.Id);
        if (mission.IsNew) shown.Add(mission.Id);
        return mission;
    }

    /// <summary>Takes over how far the player has come. What isn't on the list is passed over.</summary>
    /// <param name="showNotification">Whether the player is told of a mission that is completed by it.</param>
    public void Progress(int id, long progress, bool showNotification)
    {
        if (this[id] is not { } mission || mission.Progress == progress) return;
        mission.Progress = progress;
        if (showNotification && mission.IsCompleted) ShowCompleted(mission);
        // The reward may have come first.
        if (mission.IsClaimable) AnnounceChange();
    }

    /// <summary>The reward has come. Its mission may be gone from the list by then: the reward brings it along.</summary>
    public void AddCompletedMission(Mission mission, BaseOfRewardResponse reward)
    {
        if (this[mission.Id] is { } known) mission = known;
        else
        {
            mission.Progress = mission.Target;
            missions.Add(mission);
        }
        mission.RewardForClaim = reward;
        AnnounceChange();
    }

    /// <summary>The player has looked at all missions of a kind.</summary>
    public void ClearNewMissionNotificationsWithCategoryOf(MissionCategory category)
    {
        var seen = missions.FindAll(mission => mission.IsNew && mission.Category == category);
        if (seen.Count == 0) return;
        var ids = AlreadyShowedMissionsIds;
        foreach (var mission in seen)
        {
            mission.IsNew = false;
            ids.Remove(mission.Id);
            ids.Insert(0, mission.Id);
        }
        PlayerPrefsUtils.SetValue<List<int>>(PlayerPrefKeys.AlreadyShowedMissionPlayerPrefKey, [.. ids.Take(MostStoredIds)]);
        AnnounceChange();
    }

    // Each has a toast of its own: two missions may be completed by one game.
    static void ShowCompleted(Mission mission)
    {
        var tab = mission.Category == MissionCategory.OneTime
            ? MissionMenu.MissionTab.BeginnerMissions
            : MissionMenu.MissionTab.DailyMissions;
        InGameNotification.AddNotification(new(
            T("MISSION.COMPLETED.SNACK_BAR.V3", Words.From(() => mission.Description)),
            $"MISSION.COMPLETED.{mission.Id}", NotificationIconType.Mission,
            new()
            {
                CallToActionTextLocalizationKey = "COLLECT",
                Action = () =>
                    MenuManager.NavigateTo(Menus.Missions, new MissionMenu.Args(tab, MenuManager.IsMenuShowing(Menus.MainLobby))),
            })
        {
            Priority = InGameNotification.News,
            TellsOutcome = true,
            IsStillTrue = () => mission.RewardForClaim is not { IsClaimed: true },
        });
    }

    static void AnnounceChange() => new MissionNotificationsUpdatedRequest().Send();
}

/// <summary>Never leaves the client.</summary>
public sealed class MissionNotificationsUpdatedRequest() : AbstractSFSZoneRequest(ServerZoneCmds.MISSION_NOTIFICATIONS_UPDATED_REQUEST)
{
    public override bool IsOfflineRequest => true;
}
