/*
 * Fills a pager with one page for each promotion and a last page for the hidden chest. ShowOffers
 * does the filling, on show and again whenever the game settings are set. It destroys the
 * promotion pages and makes new ones, while the chest page from Build is kept and only switched on
 * or off.
 */
using Tarvo.Game.Chests;
using Tarvo.Game.Settings;

namespace Tarvo.Game.Store.Screens;

/// <summary>A page for each promotion, and behind the last one the hidden chest.</summary>
sealed class StoreExclusiveOffersTab : UITabItem
{
    /// <summary>
    /// Holds the promotion pages alone, so that clearing them leaves the chest page in place.
    /// </summary>
    readonly List<SceneObject> offers = [];
    ScrollPaging scrollPaging = null!;
    StatusView status = null!;
    Chest chest = null!;
    Image hiddenChest = null!;

    protected override Part[] Build()
    {
        hiddenChest = Panel(Plates.Well, Row(
            Column(Title(T("HIDDEN_CHEST.TITLE"), 60), Label(T("HIDDEN_CHEST.DESCRIPTION"), 30, color: Palette.SecondText).Wrapped())
                .Gaps(16).Sized(560),
            chest = new Chest(ChestTypes.HIDDEN_CHEST) { AutoClaim = true }.Sized(620)).Gaps(40).Centered().Fill());
        scrollPaging = Pager(hiddenChest).Grow();
        var preview = new ScrollPagingFeaturedPreview(scrollPaging).Sized(height: 64);
        preview.SetFeaturedPage(() => Account.IsHiddenChestReadyToUse, "HIDDEN_CHEST.STORE.TOOLTIP");
        return [status = WithStatus(Column(scrollPaging, preview).Gaps(16), EmptyNote(Things.Clock, T("STORE.NO_OFFERS"))).Fill()];
    }

    protected override void OnShow()
    {
        ShowOffers();
        Listen(SettingsChannels.OnSetGameSettings, ShowOffers); // the next ones begin at midnight
        // The two lambdas let Listen attach to and detach from a plain event. It comes after the
        // first ShowOffers, so page changes within that call make no sound.
        Listen<Action<int, int>>(it => scrollPaging.OnPageChanged += it, it => scrollPaging.OnPageChanged -= it, OnPageChanged);
    }

    protected override void OnHide() => chest.ClaimIfWaiting();

    void ShowOffers()
    {
        foreach (var old in offers) old.Destroy();
        offers.Clear();
        offers.AddRange(OnlineSettings.MarketSettings.Promotions.Select(promotion => new PromotionPopup(promotion).Sized(0, 0).Object));
        foreach (var offer in offers) offer.SetParent(scrollPaging.Content!.Object);
        hiddenChest.Object.SetActive(Account.IsHiddenChestActive);
        // New pages are added behind the chest, so it has to go back to the end after each
        // filling.
        hiddenChest.Object.MoveLast();
        // An active chest counts as content: with no promotions the count is 1, and the empty note
        // stays away.
        status.ShowContent(offers.Count + (Account.IsHiddenChestActive ? 1 : 0));
    }

    static void OnPageChanged(int page, int count) => AudioManager.Play(SOUNDS.LIGHT_BOX);
}
