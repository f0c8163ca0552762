/*
 * Builds the store window, with the tab bar over the pages and the currency header. The other
 * methods of StoreMenu cast a TABS value to an index into this manager's tabs, so a tab that is
 * added or moved must change place in both the enum and Pages.
 */
using Tarvo.Game.Chests;
using Tarvo.Game.MiniGames.FortuneWheel;

namespace Tarvo.Game.Store.Screens;

partial class StoreMenu
{
    UITabManager uiTabManager = null!;

    protected override Part[] Build()
    {
        uiTabManager = Tabs(Pages());
        return LargeWindow(T("STORE.TITLE"), Column(uiTabManager, uiTabManager.Pages().Grow()).Gaps(24),
            new MenuHeader(STORE_PATHS.STORE_HEADER_CHIP_BTN, STORE_PATHS.STORE_HEADER_TARVO_MONEY_BTN));
    }

    /// <summary>In the order of <see cref="TABS"/>.</summary>
    static TabEntry[] Pages() =>
    [
        Tab(T("STORE.CHIPS"), new StoreChipTab()),
        Tab(T("STORE.GEMS"), new StoreTarvoMoneyTab()),
        Tab(T("STORE.FEATURES"), new StorePremiumFeaturesTab()),
        Tab(T("STORE.OFFERS"), new StoreExclusiveOffersTab()),
        Tab(T("STORE.SPECIAL_WHEEL"), Wheel()),
        Tab(T("STORE.ENDLESS_CHAIN"), new OpportunityChain()),
    ];

    /// <summary>It is made for the whole window, and its pointer would reach into the tabs.</summary>
    static SpecialWheelTab Wheel()
    {
        var wheel = new SpecialWheelTab().Fill();
        // The wheel still fills the page; only its drawing shrinks to nine tenths.
        wheel.Rect.Scale = new(0.9f);
        return wheel;
    }
}
