namespace Tarvo.Game.Rewards.Screens;

/// <summary>
/// Celebrates a new level and pays its reward. Where a video multiplies it the player chooses, and who closes the screen
/// finds the reward in the list; otherwise it is paid by itself.
/// </summary>
[Menu(Menus.LevelUp)]
public sealed partial class RewardedLevelUpMenu : LevelUp
{
    bool isClaimed;

    protected internal override Button MainButton => leanRewardBtn;

    float Multiplier => LevelUpModel?.RewardMultiplier ?? 1;
    bool IsRewardedAvailable => Multiplier > 1 && OnlineSettings.AdConfigs.RewardedVideoEnable;
    ProductItem Plain => MenuArgs.Reward.Rewards.FirstOrDefault() ?? new(PRODUCT_TYPES.CHIP, 0);
    ProductItem WithVideo => Plain with { Value = (long)((decimal)Multiplier * Plain.Value) };

    protected override void OnBeforeShow(object? param)
    {
        base.OnBeforeShow(param);
        isClaimed = false;
        levelText.Text = $"{LevelUpModel?.NewLevel ?? Account.Level}";
        leanRewardText.Words = T("LEVEL_UP.TAKE", Plain.ValueText(isShort: true));

        // The button counts what comes on top, the reward the whole.
        rewardedButton.SetProp(Plain.Value, Multiplier - 1);
        rewardedButton.RewardText = T("REWARD.WATCH_FOR", WithVideo.ValueText(isShort: true));
    }

    protected override void OnAfterShow(object? param) => Celebrate()
        .Insert(ChoiceAt, () => footer.Object.SetActive(IsRewardedAvailable))
        .Insert(EndAt, ClaimUnlessChosen);

    protected override void OnBeforeHide()
    {
        Tween.KillAll(this);
        ClaimUnlessChosen();
    }

    void ClaimUnlessChosen()
    {
        if (!IsRewardedAvailable) ClaimReward(isRewarded: false);
    }

    void ClaimReward(bool isRewarded)
    {
        if (isClaimed) return;
        isClaimed = MenuArgs.Reward.IsClaimed = true;
        var claim = new RewardClaimMenu.Args(isRewarded ? WithVideo : Plain, Account.Chip, Account.TarvoMoney);
        var request = new ClaimRewardRequest([MenuArgs.Reward.Id], isRewarded) { Reward = claim.Rewards };
        Hide(_ =>
        {
            MenuManager.NavigateTo(Menus.RewardClaim, claim);
            request.Send(); // now, or the balances below would count the reward as well
        });
    }
}
