using Tarvo.Game.Tutorials;

namespace Tarvo.Game.MiniGames.SlotMachine;

/// <summary>A hint on the way to the free spins. It is shown three times, or until the player has followed it.</summary>
public abstract class BaseRewardedSlotOnboarding(int currentStep) : View
{
    const int MostShows = 3;

    UITooltip tooltip = null!;

    protected abstract Side Side { get; }

    int OnboardingShowCount
    {
        get => PlayerPrefsUtils.GetValue(PlayerPrefKeys.SlotOnboarding(currentStep), 0);
        set => PlayerPrefsUtils.SetValue(PlayerPrefKeys.SlotOnboarding(currentStep), value);
    }

    protected override Part[] Build() => [Group().Fill().With(tooltip = Tooltip(T($"SLOT_MACHINE.ONBOARDING.{currentStep}"), Side))];

    /// <summary>False when the hint is used up, or there are no videos to pay for a spin.</summary>
    protected bool Show()
    {
        if (tooltip.IsOn) return true;
        if (OnboardingShowCount >= MostShows || GameManager.OnlineGameSettings?.AdConfigs.RewardedVideoEnable != true) return false;
        OnboardingShowCount++;
        tooltip.Show();
        return true;
    }

    protected void Complete()
    {
        OnboardingShowCount = MostShows;
        tooltip.Hide();
    }
}

/// <summary>Lies on the lobby's tile and taps it with a hand.</summary>
public sealed class FirstRewardedSlotOnboardingStep() : BaseRewardedSlotOnboarding(0)
{
    const double Fade = 0.33;

    Image hand = null!;

    protected override Side Side => Side.Below;

    protected override Part[] Build()
    {
        hand = Panel(GuideArt.PointingHand).AtCenter(50, 40, 110, 110);
        hand.TakesHits = false;
        return [.. base.Build(), hand];
    }

    protected override void OnEnable()
    {
        var playButton = Object.Parent!.InChildren<Button>(withInactive: true)!;
        Listen<Action>(it => playButton.Clicked += it, it => playButton.Clicked -= it, OnFollowed);
        HideHand();
        if (!Show()) return;
        new Sequence(this)
            .Append(hand.FadeTo(1, Fade))
            .Join(hand.Rect.ScaleTo(0.85f, 2 * Fade).Ease(Ease.InOutSine).Loop(3, LoopKind.YoYo))
            .Interval(0.5)
            .Append(hand.FadeTo(0, Fade))
            .Loop(-1);
    }

    protected override void OnDisable() => Tween.KillAll(this);

    void OnFollowed()
    {
        Complete();
        HideHand();
    }

    void HideHand()
    {
        Tween.KillAll(this);
        (hand.Tint, hand.Rect.Scale) = (Color.White.WithAlpha(0), Vector3.One);
    }
}

/// <summary>Points at the free-play tab while another is open.</summary>
public sealed class SecondRewardedSlotOnboardingStep(UITabManager tabManager) : BaseRewardedSlotOnboarding(1)
{
    protected override Side Side => Side.Right;

    protected override void OnEnable()
    {
        Listen<Action<int>>(it => tabManager.OnTabChangeEvent += it, it => tabManager.OnTabChangeEvent -= it, OnTabChange);
        // The bar opens its first tab before its parts are enabled.
        this.StartAfter(Wait.Frame, () => OnTabChange(tabManager.CurrentTabIndex));
    }

    void OnTabChange(int index)
    {
        if (index == (int)BetableMiniGameType.Rewarded) Complete();
        // The guide of the first visit would cover it.
        else if (!TutorialController.IsTutorialAvailable(TUTORIAL_TYPES.SLOT_MACHINE)) Show();
    }
}

/// <summary>Points at the video button.</summary>
public sealed class ThirdRewardedSlotOnboardingStep(Button rewardedButton) : BaseRewardedSlotOnboarding(2)
{
    protected override Side Side => Side.Right;

    protected override void OnEnable()
    {
        Listen<Action>(it => rewardedButton.Clicked += it, it => rewardedButton.Clicked -= it, Complete);
        Show();
    }
}
