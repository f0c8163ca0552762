/*
 * Gathers the waiting rewards into rows and keeps the list up to date while it is shown. Rows
 * builds them from the account's current state, Show sorts and displays them, and Reload repeats
 * that when rewards, the wheel's time or a claim result change.
 */
namespace Tarvo.Game.Rewards.Screens;

/// <summary>The rewards that wait: the server's, the daily bonus, the wheel, and one row each for all missions, gifts and help.</summary>
sealed class RewardClaimTab(Action invite) : UITabItem
{
    InfinityScrollView<RewardClaimItem> list = null!;
    StatusView status = null!;

    protected override Part[] Build()
    {
        list = ScrollList(() => new RewardClaimItem(), RewardClaimItem.Height);
        var empty = EmptyNote(Things.GiftBox, T("REWARD_CLAIM.EMPTY"), Button(Plates.Green, T("GROUPED_REWARD.INVITE")).OnClick(invite));
        return [status = WithStatus(list, empty).Fill()];
    }

    protected override void OnShow()
    {
        // A new reward is announced before it is in the account's list; by this update it is there.
        this.ListenToVariables(Reload, UserVariableNames.REWARDS, UserVariableNames.FORTUNE_WHEEL_NEXT_SPIN_TIME);
        Listen(RewardChannels.OnClaimRewardResult, Reload);
        Show(fromStart: true);
    }

    static IEnumerable<BaseOfRewardResponse> Rows()
    {
        // Missions and added-up rewards are left out here, since each kind gets a single row
        // further down.
        foreach (var reward in Account.ClaimableRewards)
            if (reward.RewardType != REWARD_CLAIM_TYPES.MISSION && !reward.IsAddedUp) yield return reward;

        var daily = Account.DailyReward;
        // This row is there whether the bonus can be claimed or not; a claimable one has 0 time
        // remaining.
        yield return new(REWARD_CLAIM_TYPES.LOYALTY_BONUS, daily.IsClaimable ? 0 : daily.NextRewardRemainingTimer.RemainingTime);
        if (OnlineSettings.IsFortuneWheelActive)
            yield return new(REWARD_CLAIM_TYPES.FORTUNE_WHEEL, Account.FortuneWheelNextSpin.RemainingTime);

        if (Account.GetUnclaimedRewardsByType(REWARD_CLAIM_TYPES.MISSION) is [_, ..] missions)
            yield return new(REWARD_CLAIM_TYPES.MISSION, ProductItem.ToCollapse(missions.SelectMany(reward => reward.Rewards)), null);

        var waiting = Account.ClaimableRewards.Where(reward => reward is { IsAddedUp: true, IsClaimed: false });
        foreach (var gifts in waiting.GroupBy(gift => gift.RewardType))
        {
            // Only the first product of each gift counts, and a gift without products adds 0: 500,
            // none and 200 make one row of 700. A sum of 0 gives no row.
            var chips = gifts.Sum(gift => gift.Rewards.FirstOrDefault()?.Value ?? 0);
            if (chips > 0) yield return new(gifts.Key, [new(PRODUCT_TYPES.CHIP, chips)], null);
        }
    }

    void Reload() => Show(fromStart: false);

    void Show(bool fromStart)
    {
        // Order relies on the rewards' own comparison and keeps the sequence of Rows among equals.
        // The array makes the count and the list use the same rows.
        var orderedRewards = Rows().Order().ToArray();
        status.ShowContent(orderedRewards.Length);
        list.Show(orderedRewards, (row, reward) => row.Show(reward), fromStart);
    }
}
