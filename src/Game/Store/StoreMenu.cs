namespace Tarvo.Game.Store;

/// <summary>The screen where everything is sold.</summary>
public static class StoreMenu
{
    public enum TABS { CHIP, TARVO_MONEY, PREMIUM_FEATURE, EXCLUSIVE_OFFER, SPECIAL_WHEEL, ENDLESS_CHAIN }

    /// <param name="PremiumFeature">The one that is shown unfolded.</param>
    public sealed record Args(STORE_PATHS Path, TABS? Tab = null, PRODUCT_TYPES? PremiumFeature = null)
    {
        /// <summary>Why the player was sent here, in the player's language.</summary>
        public string? Info { get; init; }
    }
}
