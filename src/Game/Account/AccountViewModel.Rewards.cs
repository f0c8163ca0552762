using Tarvo.Game.Chests;
using Tarvo.Game.Missions;
using Tarvo.Game.Rewards;
using Tarvo.Game.Store;

namespace Tarvo.Game.Account;

// What the player can claim.
partial class AccountViewModel
{
    List<BaseOfRewardResponse> rewards = [];

    /// <summary>The claimed ones stay on the list.</summary>
    public IReadOnlyList<BaseOfRewardResponse> ClaimableRewards => rewards;
    public BaseOfRewardResponse? KnockoutReward => GetFirstClaimableRewardByType(REWARD_CLAIM_TYPES.KNOCKOUT_REWARD);

    public DailyRewardViewModel DailyReward { get; private set; } = new(new());
    public MissionFactory MissionFactory { get; }
    public VideoSeriesResponse VideoSeries { get; private set; }
    public OpportunityChainModel OpportunityChain { get; private set; }

    public ChestResponse LuckyChest { get; private set; }
    public ChestResponse HiddenChest { get; private set; }

    /// <summary>What the lucky chest may hold.</summary>
    public LuckyChestItemViewModel LuckyChestV2 { get; private set; }

    public CountdownTimer FortuneWheelNextSpin { get; private set; }
    public CountdownTimer SpecialWheelNextSpin { get; private set; }

    /// <summary>Spins of the special wheel that the player has bought.</summary>
    public int FortuneWheelIAP => (int)WhatIsLeft(PRODUCT_TYPES.IAP_FORTUNE_WHEEL, Variable(UserVariableNames.FORTUNE_WHEEL_IAP, 0));

    /// <summary>The free spin's prize is taken, and the server hasn't said yet when the next one comes.</summary>
    public bool FortuneWheelClaimed { get; set; }
    public bool HasFortuneWheel => !FortuneWheelNextSpin.IsBiggerThenZero && !FortuneWheelClaimed;
    public bool HasSpecialWheel => !SpecialWheelNextSpin.IsBiggerThenZero;

    public bool IsHiddenChestActive =>
        GameManager.OnlineGameSettings is { IsHiddenChestActive: true, MarketSettings.IsExclusiveTabAvailable: true } settings
        && RemoteConfigManager.GetConfig(RemoteConfigKeys.HIDDEN_CHEST, false)
        && (settings.AdConfigs.RewardedVideoEnable || !RemoteConfigManager.GetConfig(RemoteConfigKeys.HIDDEN_CHEST_REWARDED, false));

    public bool IsHiddenChestReadyToUse => IsHiddenChestActive && !HiddenChest.RemainingTimeForNext.IsBiggerThenZero;

    public List<BaseOfRewardResponse> GetRewardsByType(REWARD_CLAIM_TYPES type) => rewards.FindAll(reward => reward.RewardType == type);
    public List<BaseOfRewardResponse> GetUnclaimedRewardsByType(REWARD_CLAIM_TYPES type) =>
        rewards.FindAll(reward => reward.RewardType == type && !reward.IsClaimed);
    public BaseOfRewardResponse? GetFirstClaimableRewardByType(REWARD_CLAIM_TYPES type) =>
        rewards.Find(reward => reward.RewardType == type && !reward.IsClaimed);
    public bool HasClaimableReward(REWARD_CLAIM_TYPES type) => GetFirstClaimableRewardByType(type) != null;

    /// <summary>Chips that this player has sent.</summary>
    public BaseOfRewardResponse? GetCollectibleSendChipReward(int dbId) =>
        rewards.Find(reward => !reward.IsClaimed && reward.Details is SendChipRewardDetails gift && gift.UserId == dbId);

    /// <summary>Puts what can be claimed first, and the newest before the older ones.</summary>
    public void SortClaimableRewards() => rewards = [.. rewards.OrderBy(reward => reward.IsClaimed).ThenByDescending(reward => reward.Id)];

    public void UpdateLuckyChestV2(LuckyChestItemViewModel offer) => LuckyChestV2 = offer;

    void UpdateRewards()
    {
        var variable = Object(UserVariableNames.REWARDS);
        var daily = variable.Part("daily_reward", reward => new DailyRewardViewModel(reward));
        // The server may send this list before it hears that the player has claimed the daily reward, and then still offers it.
        if (!daily.IsClaimable || !DailyReward.IsClaimDue) DailyReward = daily;
        var known = rewards.Select(reward => reward.Id).ToHashSet();
        var arrived = variable.ReadableObjects(UserVariableNames.CLAIMABLE_REWARDS, reward => new BaseOfRewardResponse(reward))
            .FindAll(reward => !known.Contains(reward.Id));
        foreach (var reward in arrived)
        {
            if (reward.Details is MissionRewardDetails details) MissionFactory.AddCompletedMission(details.Mission, reward);
            if (isSignedIn) RewardChannels.OnAddNewReward.Execute(reward);
        }
        rewards.AddRange(arrived);
    }

    // Only a level that is reached after the sign-in is celebrated: this isn't called for rewards that were there before.
    void OnAddNewReward(BaseOfRewardResponse reward)
    {
        if (reward.Details is LevelUpRewardDetails details) details.CanShow = true;
    }

    void OnClaimRewardResult(ClaimRewardResultResponse result)
    {
        foreach (var reward in rewards.Where(reward => result.RewardIds.Contains(reward.Id))) reward.IsClaimed = true;
    }

    void UpdateMissionProgresses()
    {
        foreach (var progress in Variable(UserVariableNames.MISSIONS, new SFSArray()).Objects)
            MissionFactory.Progress(progress.Int("i", -1), progress.Long("pl", 0), showNotification: isSignedIn);
    }

    void UpdateFortuneWheel()
    {
        FortuneWheelNextSpin = Until(UserVariableNames.FORTUNE_WHEEL_NEXT_SPIN_TIME);
        FortuneWheelClaimed = false;
    }

    void UpdateChest(ChestResponse chest)
    {
        Logger.LogInfo("Chest response on account module", LOG_TAGS.EXTENSION);
        if (chest.Type == ChestTypes.HIDDEN_CHEST) HiddenChest = chest;
        if (chest.Type != ChestTypes.LUCKY_CHEST) return;
        LuckyChest = chest;
        LuckyChestV2.UpdateRemainingTime(chest.RemainingTimeForNext.RemainingTime);
    }

    void UpdateChain(OpportunityChainProgressViewModel progress)
    {
        if (progress.NextChain is { } next) OpportunityChain = next;
        else OpportunityChain.CurrentStep = progress.CurrentStep;
    }
}
