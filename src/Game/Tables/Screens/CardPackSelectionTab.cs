using Tarvo.Game.Store.Exchange;

namespace Tarvo.Game.Tables.Screens;

/// <summary>The packs for the cards or tiles of this table: the one in use, those that the player owns, free ones, and the rest.</summary>
sealed class CardPackSelectionTab : UITabItem
{
    RowLayout items = null!;
    ExchangePopover exchangePopover = null!;

    protected override Part[] Build() =>
        [ScrollSideways(items = Row().Gaps(18).Stretched()).Fill(), exchangePopover = new ExchangePopover()];

    protected override void OnShow()
    {
        var chosen = CardPackController.Instance.LastPackId;
        items.Refill(CardPackController.CardPacks
            .OrderByDescending(pack => pack.DbId == chosen)
            .ThenByDescending(CardPackController.RemainingTime)
            .ThenByDescending(pack => pack.IsFree)
            .Select(pack => new CardPackSelectionItem(pack, exchangePopover)));
    }
}
