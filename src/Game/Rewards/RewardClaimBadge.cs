/*
 * Keeps the badge's Count in step with the rewards that wait for the account. Claim results, menu
 * changes and the end of either countdown lead straight to Recount, which picks the number. A
 * change of the two user variables goes through Refresh, which also restarts the countdowns, so
 * that a bonus falling due is counted at that moment.
 */
namespace Tarvo.Game.Rewards;

/// <summary>How many rewards wait, on the corner of the button that leads to them: <c>button.With(new RewardClaimBadge())</c>.</summary>
public sealed class RewardClaimBadge : CornerBadge
{
    readonly TimedEventItem loyaltyBonusTimer = new(null), fortuneWheelTimer = new(null);

    public bool FilterOnlyMissionRewards { get; init; }

    protected override Part[] Build()
    {
        foreach (var timer in new[] { loyaltyBonusTimer, fortuneWheelTimer }) Object.Add(timer).OnTimeOver += Recount;
        return base.Build();
    }

    protected override void OnEnable()
    {
        Listen(RewardChannels.OnClaimRewardResult, Recount);
        this.ListenToVariables(Refresh, UserVariableNames.REWARDS, UserVariableNames.FORTUNE_WHEEL_NEXT_SPIN_TIME);
        Listen(MenuManager.OnMenuChangeEvent, Recount);
        Refresh();
    }

    static int CountAll()
    {
        var waiting = Account.ClaimableRewards.Where(reward => !reward.IsClaimed).ToArray();
        // Added-up rewards count once per RewardType: of five waiting, three added up in two types
        // give 5 - 3 + 2 = 4.
        var gifts = waiting.Where(reward => reward.IsAddedUp).ToArray();
        var count = waiting.Length - gifts.Length + gifts.DistinctBy(gift => gift.RewardType).Count();
        // The daily bonus and the wheel don't count at the table, so a menu change can alter the
        // number.
        if (MenuManager.GetMenu(Menus.GameTable) is { IsMenuOnScreen: true }) return count;
        return count + (Account.DailyReward.IsClaimable ? 1 : 0) + (OnlineSettings.IsFortuneWheelActive && Account.HasFortuneWheel ? 1 : 0);
    }

    void Refresh()
    {
        Recount();
        // The countdowns read the account, and a mission-only badge doesn't depend on them.
        if (GameManager.IsOffline || GameManager.Account == null || FilterOnlyMissionRewards) return;
        loyaltyBonusTimer.StartCountDown(Account.DailyReward.NextRewardRemainingTimer.RemainingTime);
        fortuneWheelTimer.StartCountDown(Account.FortuneWheelNextSpin.RemainingTime);
    }

    void Recount() => Count = GameManager.IsOffline || GameManager.Account == null ? 0
        : FilterOnlyMissionRewards ? Account.GetUnclaimedRewardsByType(REWARD_CLAIM_TYPES.MISSION).Count
        : CountAll();
}
