/*
 * Lets the player pick free plays as a stake of 0 on the bet slider. Two things drive it: the bet
 * controller's changes swap the chip button for the free one, and the cycle's updates set the
 * badge, the tooltip's text and whether the free button can be pressed. The cycle controller calls
 * UpdateState first and OnTimeElapsed after it, which relies on the state stored there.
 */
using Tarvo.Game.MiniGames.Bets;

namespace Tarvo.Game.MiniGames.FreePlays;

/// <summary>Free plays as the stake 0: it holds both play buttons, shows the one for the chosen stake, and tells what is left.</summary>
public sealed class RewardedCycleBetUpdater(BaseBetController betController, Component chipButton, Component freeButton)
    : BaseRewardedCycleUpdater
{
    readonly UIBadge playsLeft = Badge();
    UIUpdaterByState miniGameButtonUpdater = null!;
    OpacityGroup rewardedVideoGroup = null!;
    Button explanation = null!;
    UITooltip toolTip = null!;
    CycleState currentState;

    /// <summary>Leads to the free stake, which may be out of sight on the slider. The screen places it.</summary>
    public Button Shortcut => field ??=
        Button(Plates.Blue, Icons.PlayCircle, T("MINI_GAMES.FREE_TAB"), 30).With(playsLeft).OnClick(ChooseFreeStake);

    public override void UpdateState(CycleState state, RewardedMiniGameData data)
    {
        // True only on the step from Ready to Cooldown, so later updates in the cooldown don't
        // open the tooltip again. The field starts as Ready, the enum's zero, so a first update
        // with Cooldown counts too.
        var isUsedUp = (currentState, state) == (CycleState.Ready, CycleState.Cooldown);
        currentState = state;
        Shortcut.Object.SetActive(state != CycleState.NotApplicable);
        playsLeft.Count = data.RemainingPlayCount;
        if (isUsedUp && betController.CurrentBetAmount == 0) ShowToolTip();
        rewardedVideoGroup.Interactable = state == CycleState.Ready;
        // While no free play can be had, this area takes the press and explains why.
        explanation.Object.SetActive(state != CycleState.Ready);
        if (state == CycleState.Ready) toolTip.Text = T("REWARDED_CYCLE.READY", data.RemainingPlayCount, data.PlayCount);
        // Cooldown gets no text here, because its text needs the time that OnTimeElapsed brings.
        if (state == CycleState.NotApplicable) toolTip.Text = T("REWARDED_CYCLE.NOT_APPLICABLE");
    }

    public override void OnTimeElapsed(Timer timer)
    {
        if (currentState == CycleState.Cooldown) toolTip.Text = T("REWARDED_CYCLE.COOLDOWN", timer.ToStringHHDDMM());
    }

    protected override Part[] Build()
    {
        rewardedVideoGroup = Group(freeButton.Fill());
        explanation = New<HitArea>("Explanation").AsButton(ShowToolTip, SOUNDS.TOOLTIP);
        miniGameButtonUpdater = new(Group(chipButton.Fill()).Fill(), Group(rewardedVideoGroup.Fill(), explanation.Fill()).Fill());
        miniGameButtonUpdater.SetState(BetableMiniGameType.Special);
        betController.OnBetIndexChange += OnBetChanged;
        return [miniGameButtonUpdater.Stack().Fill().With(toolTip = Tooltip(T("REWARDED_CYCLE.NOT_APPLICABLE"), Side.Above))];
    }

    void ShowToolTip() => toolTip.Show(refreshAutoHideTime: true);

    void ChooseFreeStake()
    {
        // Index 0 has to be the stake 0, or the shortcut would lead to a stake in chips.
        if (betController.IsActive) betController.ChangeIndex(0, playAudio: false);
    }

    void OnBetChanged(int index, long stake)
    {
        miniGameButtonUpdater.SetState(stake == 0 ? BetableMiniGameType.Rewarded : BetableMiniGameType.Special);
        if (stake != 0) toolTip.Hide();
        else ShowToolTip();
    }
}
