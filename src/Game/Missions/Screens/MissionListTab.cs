/*
 * Lists the missions of one category and keeps the list current while the tab is shown. OnShow
 * subscribes to mission variables and rewards and fills the list from its start. Later changes go
 * through Refresh, which keeps the scroll position and waits for a running video, to UpdateItems,
 * which filters, sorts and sets the timer. OnHide then marks the category's missions as seen.
 */
using Tarvo.Game.Rewards;
using Tarvo.Game.Shell.Ads;

namespace Tarvo.Game.Missions.Screens;

/// <summary>The missions of one category: what can be collected first, what is done last. They count as seen when it is left.</summary>
sealed class MissionListTab(MissionCategory category) : UITabItem
{
    public const float GapToTabs = 24;

    InfinityScrollView<MissionListItem> list = null!;
    StatusView status = null!;
    TimedEventItem dailyMissionTimer = null!;

    bool AwaitsVideo => Object.AllInChildren<BaseRewardedVideoBtn>().Any(video => video.AdRequestInProgress);

    /// <summary>
    /// MissionMenu calls it too, when a toast asks for a tab while the menu is already open.
    /// </summary>
    public void ShowFromStart() => UpdateItems(restartScroll: true);

    protected override Part[] Build()
    {
        list = ScrollList(() => new MissionListItem(), MissionListItem.Height);
        dailyMissionTimer = Countdown(28).AtRight(0, -GapToTabs - 66, height: 66).Free();
        dailyMissionTimer.Format = time => T("MISSION.TIME_LEFT", time);
        // When the nearest mission runs out, the refresh drops it unless its reward waits, and
        // starts the timer for the next.
        dailyMissionTimer.OnTimeOver += Refresh;
        return [status = WithStatus(list, EmptyNote(Things.Target, T($"MISSION.EMPTY.{category}"))).Fill(), dailyMissionTimer];
    }

    protected override void OnShow()
    {
        this.ListenToVariables(Refresh, UserVariableNames.MISSIONS);
        Listen(RewardChannels.OnAddNewReward, OnAddNewReward);
        Listen(RewardChannels.OnClaimRewardResult, Refresh);
        ShowFromStart();
    }

    protected override void OnHide() =>
        GameManager.Account?.MissionFactory.ClearNewMissionNotificationsWithCategoryOf(category);

    void OnAddNewReward(BaseOfRewardResponse reward)
    {
        if (reward.RewardType == REWARD_CLAIM_TYPES.MISSION) Refresh();
    }

    /// <summary>Not while a row waits for its video: it would be cancelled when the row changes places.</summary>
    void Refresh()
    {
        // Comes back to Refresh, not UpdateItems, so that a video begun in the meantime is waited
        // for as well.
        if (AwaitsVideo) this.StartAfter(Wait.Until(() => !AwaitsVideo), Refresh);
        else UpdateItems(restartScroll: false);
    }

    void UpdateItems(bool restartScroll)
    {
        if (GameManager.Account is not { } account) return;
        // An expired mission stays while its reward can be claimed. False sorts before true, so
        // the order is claimable, unfinished, then completed ones that are claimed or still lack
        // their reward. Within each group, priority 5 precedes 1.
        var sortedMissions = account.MissionFactory.Missions
            .Where(mission => mission.Category == category && mission.IsStarted && (!mission.IsExpired || mission.IsClaimable))
            .OrderByDescending(mission => mission.IsClaimable).ThenBy(mission => mission.IsCompleted)
            .ThenByDescending(mission => mission.Priority).ToArray();
        status.ShowContent(sortedMissions.Length);
        list.Show(sortedMissions, (row, mission) => row.UpdateItem(mission), restartScroll);
        UpdateTimer(sortedMissions);
    }

    void UpdateTimer(Mission[] missions)
    {
        // The cast to long? makes Min return null for an empty list instead of throwing; null > 0
        // is false, which hides the timer. With 90000 and 30000 milliseconds left, it counts down
        // from 30000.
        var nextExpiry = missions.Where(mission => mission is { Category: MissionCategory.TimeLimited, IsExpired: false })
            .Min(mission => (long?)mission.RemainingTime);
        dailyMissionTimer.Object.SetActive(nextExpiry > 0);
        if (nextExpiry > 0) dailyMissionTimer.StartCountDown(nextExpiry.Value);
    }
}
