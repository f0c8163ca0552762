/*
 * Decides which tabs the store offers and which one it opens. A first showing and a call to an
 * open store both run UpdateState, which finds the wanted tab, switches the tabs on or off, hands
 * the arguments to the page and turns to it last.
 */
namespace Tarvo.Game.Store.Screens;

/// <summary>Packages, premium features and offers. Every feature comes here through <see cref="OpenStore"/>.</summary>
[Menu(Menus.Store)]
public sealed partial class StoreMenu : BaseOfMenu
{
    public Args? CurrentArgs { get; private set; }

    /// <summary>
    /// The page is asked for first, so a number from the remote configuration that matches no tab
    /// counts as unavailable.
    /// </summary>
    public bool IsTabAvailable(TABS tab) => PageOf(tab) != null && tab switch
    {
        TABS.EXCLUSIVE_OFFER => OnlineSettings.MarketSettings.IsExclusiveTabAvailable,
        TABS.SPECIAL_WHEEL =>
            RemoteConfigManager.GetConfig(RemoteConfigKeys.IS_STORE_SPECIAL_WHEEL_TAB_ACTIVE, true) && OnlineSettings.SpecialWheelAvailable,
        TABS.ENDLESS_CHAIN =>
            RemoteConfigManager.GetConfig(RemoteConfigKeys.IS_STORE_ENDLESS_CHAIN_TAB_ACTIVE, true) && Account.OpportunityChain.IsExist,
        _ => true,
    };

    protected override void OnBeforeShow(object? param) => UpdateState(param);

    protected override void OnShowAgain(object? param) => UpdateState(param);

    void UpdateState(object? param)
    {
        var args = CurrentArgs = Expect<Args>(param);
        var wanted = args.Tab ?? (TABS)RemoteConfigManager.GetConfig(RemoteConfigKeys.STORE_OPEN_TAB, 0);
        UpdateTabs();
        // Set before the turn to the tab, so that the page's OnShow finds the value. Get gives
        // null on a page of another kind, and the assignment is then skipped.
        PageOf(wanted)?.Get<BaseOfStoreCurrencyTab>()?.InfoText = args.InfoText;
        PageOf(wanted)?.Get<StorePremiumFeaturesTab>()?.OpenPremiumFeature = args.PremiumFeature;
        if (!IsTabAvailable(wanted)) wanted = IsTabAvailable(TABS.EXCLUSIVE_OFFER) ? TABS.EXCLUSIVE_OFFER : TABS.CHIP;
        uiTabManager.CurrentTabIndex = (int)wanted;
    }

    void UpdateTabs()
    {
        foreach (var (index, tab) in uiTabManager.Tabs.Index()) tab.Object.SetActive(IsTabAvailable((TABS)index));
    }

    SceneObject? PageOf(TABS tab) => uiTabManager.Tabs.ElementAtOrDefault((int)tab)?.Page;
}
