using Tarvo.Game.Rewards;
using Tarvo.Game.Settings;

namespace Tarvo.Game.Shell.Widgets;

/// <summary>Locks a feature until the player has the level that the server asks for it. A level-up opens it at once.</summary>
public sealed class LevelBarrierItem(params FeatureName[] featureNames) : Component
{
    int? requiredLevel;

    public event Action? OnLock, OnUnlock;

    public FeatureParameterCombineMethod CombineMethod { get; init; } = FeatureParameterCombineMethod.Min;
    public string LocalizationKey { get; init; } = "LOCKED_FEATURE.REQUIRED_LEVEL";
    public Label? LockedText { get; init; }
    public Part[] LockedItems { get; init; } = [];
    public Part[] UnlockedItems { get; init; } = [];

    public bool IsLocked => (GameManager.Account?.Level ?? 0) < requiredLevel;

    public void UpdateItem(int level)
    {
        requiredLevel = level;
        UpdateItem();
    }

    /// <summary>A feature for which no level is known is left as it is.</summary>
    public void UpdateItem()
    {
        if (requiredLevel == null) return;
        LockedText?.Words = T(LocalizationKey, requiredLevel);
        foreach (var item in UnlockedItems) item.Object?.SetActive(!IsLocked);
        foreach (var item in LockedItems) item.Object?.SetActive(IsLocked);
        (IsLocked ? OnLock : OnUnlock)?.Invoke();
    }

    protected override void OnEnable()
    {
        this.Listen(RewardChannels.OnAddNewReward, OnAddNewReward);
        if (featureNames.Length > 0) requiredLevel = FeatureParameters.GetParameters(CombineMethod, featureNames)?.RequiredLevel;
        UpdateItem();
    }

    void OnAddNewReward(BaseOfRewardResponse reward)
    {
        if (reward.RewardType == REWARD_CLAIM_TYPES.LEVEL_UP) UpdateItem();
    }
}
