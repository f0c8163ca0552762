/*
 * Adds the free wheel's rules to the base page: a countdown to the next spin, a spin that starts
 * by itself, and a claim with or without a video. The answer arrives through a channel that OnShow
 * listens to, and OnRunFortuneWheel passes it to the base before it sets up the video button. Both
 * claim buttons end in ClaimReward, which opens the reward screen and leaves the sending of the
 * claim request to it.
 */
using Tarvo.Game.Rewards.Screens;
using Tarvo.Game.Shell.Ads;

namespace Tarvo.Game.MiniGames.FortuneWheel;

/// <summary>The free wheel. It spins by itself after a while, and a video multiplies its prize.</summary>
/// <param name="onRewardClaimed">Leaves the screen.</param>
public sealed class FortuneWheelTab(Action onRewardClaimed)
    : BaseWheel([Hues.Red, Hues.Blue, Hues.Orange, Hues.Purple, Hues.Forest, Hues.Wine, Hues.Teal, Hues.Navy])
{
    /// <summary>
    /// Seconds on the page before SpinLater acts.
    /// </summary>
    const double AutoSpinTime = 15;

    readonly BaseRewardedVideoBtn rewardedVideoButton = new(AD_PLACES.fortune_wheel_rewarded_video)
    {
        TextSize = 32,
        RewardKey = "REWARD.WATCH_FOR",
    };

    Routine? autoSpin;
    /// <summary>
    /// The share that a video adds to the prize, taken from the last answer. Zero hides the video
    /// button.
    /// </summary>
    float rewardMultiplier;

    protected override long RemainingTime => Account.FortuneWheelNextSpin.RemainingTime;
    protected override string ChangedVariable => UserVariableNames.FORTUNE_WHEEL_NEXT_SPIN_TIME;
    protected override IReadOnlyList<FortuneWheelItemModel> ItemModels => OnlineSettings.FortuneWheel.Items;
    protected override bool AutoUIInventoryUpdate => true;
    protected override Words WaitText => T("WHEEL.WAIT");

    /// <summary>
    /// A claimed prize comes first: the button shows the spinner for as long as the account has
    /// FortuneWheelClaimed set, even if it also has a wheel.
    /// </summary>
    protected override SpinButtonState RestingButtonState =>
        Account.FortuneWheelClaimed ? SpinButtonState.WaitResponse
        : Account.HasFortuneWheel ? SpinButtonState.Spin : SpinButtonState.WaitTime;

    protected override Part BelowClaimButton()
    {
        rewardedVideoButton.Sized(ButtonWidth, 90).Object.InChildren<Button>(withInactive: true)!
            .OnClick(AnalyticFactory.FortuneWheelRewardedWatched);
        return rewardedVideoButton;
    }

    protected override void OnShow()
    {
        base.OnShow();
        Listen(FortuneWheelChannels.OnRunFortuneWheel, OnRunFortuneWheel);
        AnalyticFactory.FortuneWheelShowed();
        // Started after the base has reset the page, and only when there is a spin to use.
        if (Account.HasFortuneWheel) autoSpin = StartRoutine(SpinLater());
    }

    protected override void OnSpinButtonClicked()
    {
        AnalyticFactory.FortuneWheelSpin();
        // The base ignores a click in this state, so the reason is told here.
        if (ButtonState == SpinButtonState.WaitTime) InGameNotification.Tell("WHEEL.TOOLTIP");
        base.OnSpinButtonClicked();
    }

    protected override void SendRunRequest()
    {
        // A spin by hand must cancel the waiting one. The automatic spin comes through here too,
        // at the end of its own routine.
        StopRoutine(autoSpin);
        new RunFortuneWheelFreeRequest().Send();
    }

    protected override void OnClaimBtnClicked() => ClaimReward(isRewarded: false);

    IEnumerator<Wait> SpinLater()
    {
        yield return Wait.Seconds(AutoSpinTime);
        // Under the store nobody would see it turn.
        yield return Wait.Until(() => MenuManager.CurrentMenu == Menus.FortuneWheel);
        OnSpinButtonClicked();
    }

    void OnRunFortuneWheel(RunFortuneWheelResponse response)
    {
        // The answer's index counts in the new list, so the slices are replaced before the wheel
        // turns to it.
        if (response.IsItemsChanged)
        {
            Wheel.ShowSlices(ItemModels);
            Refresh();
        }
        OnRunWheelResponse(response);
        rewardMultiplier = response.RewardMultiplier;
        rewardedVideoButton.Enabled = true;
        rewardedVideoButton.Object.SetActive(rewardMultiplier > 0);
        // Prize is still null when the base found no item in the answer, and then there is nothing
        // to multiply.
        if (Prize is { } prize) rewardedVideoButton.SetProp(prize.Value, rewardMultiplier, _ => ClaimReward(isRewarded: true));
    }

    void ClaimReward(bool isRewarded)
    {
        if (!Account.HasFortuneWheel || Prize is not { } won) return;
        Account.FortuneWheelClaimed = true;
        rewardedVideoButton.Enabled = false; // one that still loads would open over the prize and bring nothing more
        // The multiplier is added to the prize itself: 1000 with 0.5 gives 1000 * 1.5 = 1500.
        // Decimal keeps large values exact, and Math.Round takes halves to the even number, so 3
        // with 0.5 gives 4.5 and then 4.
        var prize = isRewarded ? won with { Value = (long)Math.Round(won.Value * (1 + (decimal)rewardMultiplier)) } : won;
        // Read before the reward screen opens, as the balances it starts from.
        var (chips, money) = (Account.Chip, Account.TarvoMoney);
        MenuManager.NavigateTo(Menus.RewardClaim, new RewardClaimMenu.Args([prize], StartChip: chips, StartTarvoMoney: money)
        {
            OnClaim = new ClaimFortuneWheelRequest(isRewarded) { Reward = [prize] }.Send,
            OnAnimComplete = onRewardClaimed,
        });
    }
}
