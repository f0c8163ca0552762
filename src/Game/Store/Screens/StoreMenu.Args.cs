namespace Tarvo.Game.Store.Screens;

partial class StoreMenu
{
    public enum TABS { CHIP, TARVO_MONEY, PREMIUM_FEATURE, EXCLUSIVE_OFFER, SPECIAL_WHEEL, ENDLESS_CHAIN }

    /// <summary>Opens the store. One that is open already comes to the front and turns to the tab.</summary>
    /// <param name="info">Why the player was sent here.</param>
    public static void OpenStore(STORE_PATHS path, TABS? tab = null, Words? info = null) =>
        MenuManager.NavigateTo(Menus.Store, new Args(path, tab) { InfoText = info });

    /// <param name="Tab">None leaves the choice to the remote configuration.</param>
    /// <param name="PremiumFeature">The one that is shown unfolded.</param>
    public sealed record Args(STORE_PATHS Path, TABS? Tab = null, PRODUCT_TYPES? PremiumFeature = null)
    {
        public Args(STORE_PATHS path, PRODUCT_TYPES premiumFeature) : this(path, TABS.PREMIUM_FEATURE, premiumFeature) { }

        /// <summary>The banner above the packages.</summary>
        public Words? InfoText { get; init; }
    }
}
