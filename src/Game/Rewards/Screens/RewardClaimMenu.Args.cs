using Tarvo.Game.Products;

namespace Tarvo.Game.Rewards.Screens;

public sealed partial class RewardClaimMenu
{
    /// <summary>The panel that comes before the claim; NONE claims at once.</summary>
    public enum COLLECT_UI_TYPES { NONE = -1, REWARDED_VIDEO, KNOCKOUT, WELCOME, MAINTENANCE, TUTORIAL, INSTALL_APP, LUCKY_CHEST }

    /// <param name="StartChip">Where the counter starts; none for the account's balance. So too the premium currency.</param>
    public sealed record Args(
        IReadOnlyList<ProductItem> Rewards, long? StartChip = null, long? StartTarvoMoney = null,
        COLLECT_UI_TYPES CollectType = COLLECT_UI_TYPES.NONE)
    {
        /// <summary>Runs after the pop-up has closed.</summary>
        public Action? OnAnimComplete { get; init; }
    }
}
