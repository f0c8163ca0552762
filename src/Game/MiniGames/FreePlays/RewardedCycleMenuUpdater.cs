namespace Tarvo.Game.MiniGames.FreePlays;

/// <summary>
/// Free plays on a tab beside that for chips. It opens the first tab, and lies over the game for the moment when the plays run out.
/// </summary>
public sealed partial class RewardedCycleMenuUpdater(MiniGameTypes miniGameType, UITabManager tabManager, FreePlayPanel panel)
    : BaseRewardedCycleUpdater
{
    const int ChipTab = 0, FreeTab = 1;

    Routine? leaving;

    public override void UpdateState(CycleState state, RewardedMiniGameData data)
    {
        StopRoutine(leaving);
        Tween.CompleteAll(this); // or its padlock would land on plays that have come back meanwhile
        panel.Show(state, data);
        tabManager.Tabs[FreeTab].Object.SetActive(state != CycleState.NotApplicable);
        var isEmptied = state == CycleState.Cooldown && tabManager.CurrentTabIndex == FreeTab && Object.ActiveInHierarchy;
        targetLockIcon.Object.SetActive(state == CycleState.Cooldown && !isEmptied);
        if (isEmptied) leaving = StartRoutine(LeaveFreeTab(data.PlayCount));
        else if (state == CycleState.NotApplicable) tabManager.CurrentTabIndex = ChipTab;
        else if (tabManager.CurrentTabIndex < 0) tabManager.CurrentTabIndex = GetDefaultTabIndex(miniGameType, state == CycleState.Ready);
    }

    public override void OnTimeElapsed(Timer timer) => panel.ShowCooldown(timer.ToStringHHDDMM());

    public override void OnPlayStarted()
    {
        if (leaving is { IsDone: false }) targetLockIcon.Object.SetActive(true); // the padlock won't come flying any more
        StopRoutine(leaving);
        Tween.CompleteAll(this);
    }

    public static int GetDefaultTabIndex(MiniGameTypes miniGameType, bool hasRewardedCycle)
    {
        var key = miniGameType switch
        {
            MiniGameTypes.SLOT_MACHINE => "default_slot_machine",
            MiniGameTypes.PLINKO => "default_plinko",
            MiniGameTypes.AVIATOR => "default_aviator",
            _ => throw new NotSupportedException($"{miniGameType} not implemented"),
        };
        return RemoteConfigManager.GetConfig(key, ChipTab) == FreeTab && hasRewardedCycle ? FreeTab : ChipTab;
    }

    protected override void OnDisable()
    {
        Tween.KillAll(this);
        animationParent.Object.SetActive(false);
    }

    IEnumerator<Wait> LeaveFreeTab(int playCount)
    {
        yield return Wait.Seconds(1);
        tabManager.CurrentTabIndex = ChipTab;
        PlayOutOfFreePlays(playCount);
    }
}
