using Tarvo.Game.Chests;
using Tarvo.Game.MiniGames.FortuneWheel;

namespace Tarvo.Game.Store.Screens;

partial class StoreMenu
{
    UITabManager uiTabManager = null!;

    protected override Part[] Build()
    {
        uiTabManager = Tabs(Pages());
        return Window(T("STORE.TITLE"), 1680, 980,
            Column(uiTabManager, uiTabManager.Pages().Grow()).Gaps(24).Fill(36, 134, 36, 32),
            new MenuHeader(STORE_PATHS.STORE_HEADER_CHIP_BTN, STORE_PATHS.STORE_HEADER_TARVO_MONEY_BTN).AtRight(128, 25));
    }

    /// <summary>In the order of <see cref="TABS"/>.</summary>
    static TabEntry[] Pages() =>
    [
        Tab(T("STORE.CHIPS"), new StoreChipTab()),
        Tab(T("STORE.GEMS"), new StoreTarvoMoneyTab()),
        Tab(T("STORE.FEATURES"), new StorePremiumFeaturesTab()),
        Tab(T("STORE.OFFERS"), new StoreExclusiveOffersTab()),
        Tab(T("STORE.SPECIAL_WHEEL"), new SpecialWheelTab()),
        Tab(T("STORE.ENDLESS_CHAIN"), new OpportunityChain()),
    ];
}
