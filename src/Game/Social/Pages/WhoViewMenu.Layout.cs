/*
 * Builds the viewers' page as a stack of four faces, of which uiUpdater shows one: the list, the
 * offer to buy the feature, the switch for the setting, or the note on linking an account.
 * UpdateState picks the face, and also runs when the expiry countdown ends.
 */
using Tarvo.Game.Social.Rows;
using Tarvo.Game.Store.Exchange;

namespace Tarvo.Game.Social.Pages;

partial class WhoViewMenu
{
    readonly TimedEventItem expiry = new(null);
    InfinityScrollView<WhoViewItem> list = null!;
    StatusView status = null!;
    UIUpdaterByState uiUpdater = null!;
    TarvoExchangeButtonGroup exchangeButtons = null!;

    protected override Part[] Build()
    {
        list = ScrollList(() => Tickable(new WhoViewItem()), BaseOfNotificationItem.RowHeight, columns: 2).Named("Viewers");
        status = WithStatus(list, EmptyNote(Treasures.Of(PRODUCT_TYPES.WHO_VIEW), T("SOCIALIZING.NO_VIEWERS"))).Grow();
        Object.Add(expiry).OnTimeOver += UpdateState;
        // Clearing the flag is enough to retry: OnLateUpdate then fetches the page again.
        status.Retried += () => loadInProgress = false;
        var tools = Row([Title(T("LOBBY.WHO_VIEWED"), 32).Grow(), .. EditButtons(OnDeleteBtnClicked)])
            .Gaps(12).Sized(height: 72);
        // The order must match the Gate enum, whose value is the index: Open 0, NotOwned 1,
        // SettingOff 2, NotLinked 3.
        uiUpdater = new(
            Column(tools, status).Gaps(20),
            EmptyNote(Treasures.Of(PRODUCT_TYPES.WHO_VIEW), T("NEED_EXCHANGE_WHO_VIEW"),
                exchangeButtons = new TarvoExchangeButtonGroup().Sized(800)).Fill(),
            EmptyNote(Things.Lock, T("SOCIALIZING.VIEWS_OFF"),
                Button(Plates.Green, T("ACTIVATE"), 28).OnClick(() => SwitchOn(USER_APP_SETTINGS.showProfileViews))).Fill(),
            LinkAccountNote().Fill());
        return [uiUpdater.Stack().Fill()];
    }
}
