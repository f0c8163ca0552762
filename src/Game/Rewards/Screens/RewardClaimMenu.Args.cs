namespace Tarvo.Game.Rewards.Screens;

partial class RewardClaimMenu
{
    /// <summary>The panel that comes before the claim; NONE claims at once.</summary>
    public enum COLLECT_UI_TYPES { NONE = -1, REWARDED_VIDEO, KNOCKOUT, WELCOME, MAINTENANCE, TUTORIAL, INSTALL_APP, LUCKY_CHEST }

    /// <param name="StartChip">
    /// Where the counter starts; none for the account's balance. What the server has paid already needs it, or it is counted twice.
    /// So too the premium currency.
    /// </param>
    public sealed record Args(
        IReadOnlyList<ProductItem> Rewards, long? StartChip = null, long? StartTarvoMoney = null,
        COLLECT_UI_TYPES CollectType = COLLECT_UI_TYPES.NONE) : IQueuedArgs
    {
        /// <summary>Marks the reward as claimed at once: only for a pop-up that is really opened.</summary>
        public Args(BaseOfRewardResponse reward, COLLECT_UI_TYPES collectType = COLLECT_UI_TYPES.NONE)
            : this(reward.Rewards, CollectType: collectType)
        {
            RewardResponse = reward;
            reward.IsClaimed = true;
            OnClaim = () => new ClaimRewardRequest([reward.Id]) { Reward = reward.Rewards }.Send();
        }

        /// <summary>Claims several rewards as one.</summary>
        public Args(IReadOnlyCollection<BaseOfRewardResponse> rewards)
            : this(ProductItem.ToCollapse(rewards.SelectMany(reward => reward.Rewards)))
        {
            foreach (var reward in rewards) reward.IsClaimed = true;
            OnClaim = () => new ClaimRewardRequest([.. rewards.Select(reward => reward.Id)]) { Reward = Rewards }.Send();
        }

        public Args(ProductItem product, long? startChip = null, long? startTarvoMoney = null)
            : this([product], startChip, startTarvoMoney) { }

        readonly (long Chips, long Money) counted = GameManager.Account?.CountedRewards ?? default;

        /// <summary>The start values, with what other pop-ups have counted while this one waited.</summary>
        public (long? Chips, long? Money) Start =>
            (StartChip + Account.CountedRewards.Chips - counted.Chips, StartTarvoMoney + Account.CountedRewards.Money - counted.Money);

        public BaseOfRewardResponse? RewardResponse { get; }

        /// <summary>Runs once: when the icons arrive, or when the pop-up is closed before that.</summary>
        public Action? OnClaim { get; set; }

        /// <summary>Runs after the pop-up has closed, whoever closed it.</summary>
        public Action? OnAnimComplete { get; set; }
    }
}
