using Tarvo.Game.MiniGames.Bets;

namespace Tarvo.Game.MiniGames.FreePlays;

/// <summary>Free plays as the stake 0: it holds both play buttons, shows the one for the chosen stake, and tells what is left.</summary>
public sealed class RewardedCycleBetUpdater(BaseBetController betController, Component chipButton, Component freeButton)
    : BaseRewardedCycleUpdater
{
    UIUpdaterByState miniGameButtonUpdater = null!;
    OpacityGroup rewardedVideoGroup = null!;
    UITooltip toolTip = null!;
    CycleState currentState;

    public override void UpdateState(CycleState state, RewardedMiniGameData data)
    {
        currentState = state;
        rewardedVideoGroup.Interactable = state == CycleState.Ready;
        if (state == CycleState.Ready) toolTip.Text = T("REWARDED_CYCLE.READY", data.RemainingPlayCount, data.PlayCount);
        if (state == CycleState.NotApplicable) toolTip.Text = T("REWARDED_CYCLE.NOT_APPLICABLE");
    }

    public override void OnTimeElapsed(Timer timer)
    {
        if (currentState == CycleState.Cooldown) toolTip.Text = T("REWARDED_CYCLE.COOLDOWN", timer.ToStringHHDDMM());
    }

    public void ShowToolTip() => toolTip.Show();

    protected override Part[] Build()
    {
        miniGameButtonUpdater = new(Group(chipButton.Fill()).Fill(), rewardedVideoGroup = Group(freeButton.Fill()).Fill());
        miniGameButtonUpdater.SetState(BetableMiniGameType.Special);
        betController.OnBetIndexChange += OnBetChanged;
        return [miniGameButtonUpdater.Stack().Fill().With(toolTip = Tooltip(T("REWARDED_CYCLE.NOT_APPLICABLE"), Side.Above))];
    }

    void OnBetChanged(int index, long stake)
    {
        miniGameButtonUpdater.SetState(stake == 0 ? BetableMiniGameType.Rewarded : BetableMiniGameType.Special);
        if (stake != 0) toolTip.Hide();
        else if (Object.ActiveInHierarchy) ShowToolTip();
    }
}
