using Tarvo.Game.Tutorials.Guides;

namespace Tarvo.Game.Rewards.Screens;

/// <summary>The bonus for coming back: the days in a row, what today brings, and more for a video. Closing it collects too.</summary>
[Menu(Menus.LoyaltyBonus)]
public sealed partial class LoyaltyBonusMenu : BaseOfMenu
{
    long totalBonus, watchBonus;

    protected internal override Button MainButton => collectBtn;

    static DailyRewardViewModel Daily => Account.DailyReward;

    /// <summary>Escape must not cost the bonus: it only works when there is none.</summary>
    public override void ReturnPreviousMenu()
    {
        if (!Daily.IsClaimable) Hide();
    }

    protected override void OnBeforeShow(object? param)
    {
        this.ListenToVariables(ShowBonus, UserVariableNames.REWARDS);
        ShowBonus();
        ShowCalendar();
        OpenGate();
    }

    /// <summary>A new level or friend adds to it, also while it is open.</summary>
    void ShowBonus()
    {
        var day = Daily.LoyaltyRewards.ElementAtOrDefault(Daily.LoyaltyIndex)?.Value ?? 0;
        var (level, friends) = (Daily.Level * Daily.LevelReward.Value, Daily.FBBuddyCount * Daily.FriendReward.Value);
        totalBonus = day + level + friends;
        watchBonus = (long)(((decimal)Daily.RewardedVideoMultiplier + 1) * totalBonus);
        videoArea.Object.SetActive(Daily.RewardedVideoMultiplier > 0);
        rewardedVideoBtn.SetProp(totalBonus, Daily.RewardedVideoMultiplier, _ => ClaimReward(isRewarded: true));
        ShowAmounts(day, level, friends);
    }

    protected override void OnAfterShow(object? param)
    {
        AudioManager.Play(SOUNDS.LIGHT_BOX);
        ScrollToToday();
        new LoyaltyBonusTutorial().Offer();
    }

    void OpenGate() => gate.Interactable = true;

    void OnRewardedVideoClick() => gate.Interactable = false;

    void OnVideoLoadCompleted(AdLoadCompleteArgs e)
    {
        if (!e.IsSuccess) OpenGate();
    }

    void OnClaimReward() => ClaimReward(isRewarded: false);

    void ClaimReward(bool isRewarded)
    {
        if (Daily.IsClaimable)
        {
            Daily.ClaimReward();
            var bonus = new ProductItem(PRODUCT_TYPES.CHIP, isRewarded ? watchBonus : totalBonus);
            MenuManager.NavigateTo(Menus.RewardClaim, new RewardClaimMenu.Args(bonus, Account.Chip)
            {
                OnClaim = new ClaimDailyRewardRequest(isRewarded) { Reward = [bonus] }.Send,
            });
        }
        Hide();
    }
}
