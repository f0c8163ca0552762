/*
 * Lists the premium features offered in the mini profile and lets the player buy or extend them.
 * OnShow filters the features from the settings and gives one to each row. A row's button hands
 * its feature back through a callback to Offer, which opens the one popover the rows share. The
 * row class takes its feature and State from its base and adds a detail text and the button.
 */
using Tarvo.Game.Social.Screens;
using Tarvo.Game.Store;
using Tarvo.Game.Store.Exchange;
using Tarvo.Game.Store.Screens;

namespace Tarvo.Game.Social.Profiles;

/// <summary>The premium features that belong to a profile: which of them the player has, and for how long.</summary>
public sealed class PremiumFeaturesTab(MiniProfile miniProfile) : BaseOfMiniProfileTab(miniProfile)
{
    readonly ExchangePopover exchangePopover = new();
    InfinityScrollView<PremiumFeaturesListItem> list = null!;
    StatusView status = null!;

    protected override Part[] Build()
    {
        list = ScrollList(() => new PremiumFeaturesListItem(Offer), rowHeight: 190);
        status = WithStatus(list, EmptyNote(Awards.Crown, T("MINI_PROFILE.FEATURES.EMPTY"))).Grow();
        var store = WideButton(Plates.Orange, Icons.Cart, T("MINI_PROFILE.FEATURES.ALL"))
            .OnClick(() => StoreMenu.OpenStore(STORE_PATHS.MINI_PROFILE, StoreMenu.TABS.PREMIUM_FEATURE));
        // The popover is a part beside the column, not inside it, so it can lie over the list and
        // the store button.
        return [Column(status, Row(store).Centered()).Gaps(20), exchangePopover.Fill()];
    }

    protected override void OnShow()
    {
        // Filtered anew at each showing, so changed settings take effect when the tab is opened
        // again.
        var features = OnlineSettings.PremiumFeatures.Where(feature => feature.Places.Contains(EXCHANGE_PLACES.MINI_PROFILE));
        list.Show(features, (row, feature) => row.SetData(feature));
        // Has to follow Show, which fills the list: the count tells the status whether there is
        // anything to display.
        status.ShowContent(list.Count);
    }

    void Offer(ProductExchangeViewModel feature)
    {
        exchangePopover.SetPopover(new(feature, STORE_PATHS.MINI_PROFILE_FEATURES));
        exchangePopover.Show();
    }
}

sealed class PremiumFeaturesListItem(Action<ProductExchangeViewModel> onClick) : BaseOfPremiumFeatureItem
{
    Button button = null!;
    Label detail = null!;

    protected override string BaseOfTitleKey => "STORE.FEATURES.";

    public override void UpdateUI()
    {
        base.UpdateUI();
        // The pattern fails for null as well as for a free feature, so both hide the button. The
        // click handler in Build relies on this when it passes the feature on as not null.
        button.Object.SetActive(ExchangeViewModel is { IsFree: false });
        // The product type is part of the key: X reads STORE.FEATURES.X_DETAIL.
        if (ExchangeViewModel != null) detail.Words = T($"{BaseOfTitleKey}{ExchangeViewModel.ProductType}_DETAIL");
        button.Words = T(State == HAVE ? "MINI_PROFILE.FEATURES.EXTEND" : "MINI_PROFILE.FEATURES.BUY");
    }

    protected override Part[] Build()
    {
        button = Button(Plates.Green, T("MINI_PROFILE.FEATURES.BUY"), 26).Sized(190).OnClick(() => onClick(ExchangeViewModel!));
        var summary = Summary(pictureSize: 112, detail = Note("", 24).Wrapped(2));
        return [Row(summary.Grow(), button).Gaps(24, new Padding(24, 0, 24, 0)).On(Plates.Row)];
    }
}
