/*
 * Lists the scenes for the store, the exchange popover and the gift store. The purse is set with
 * Has where a scene is about having too little, and the item is pressed afterwards. Gifts are sent
 * from a table, so those scenes join one first.
 */
using Tarvo.Game.Store;
using Tarvo.Game.Store.Exchange;

namespace Tarvo.Harness.Scenes;

sealed class StoreScenes : IScenes
{
    public IEnumerable<Scene> All =>
    [
        new("Store", player => player.InLobby().OpensStore()),
        new("Store-not-sold", player => player.InLobby().OpensStore().Presses("STORE.NOT_SOLD")),
        new("Store-too-few-chips", player => player.InLobby().Has(chips: 10).Presses("BIDDING/Play")),
        new("Store-features", player => Features(player.InLobby())),
        new("Store-too-few-gems", player => Features(player.InLobby().Has(money: 3)).Presses("Duration1")),
        new("Store-offers", player =>
        {
            // Done before entering the lobby, so the client finds the offers when it signs in.
            player.World.SellsEverything();
            player.InLobby().OpensStore().Presses("STORE.OFFERS");
        }),
        new("Store-hidden-chest", player => player.InLobby().FindsHiddenChest()),
        new("Exchange-beside", player => OffersBeside(player.InLobby(), "LOBBY.JOIN")),
        new("GiftStore", player => Gifts(player).Presses("GIFT_STORE.NORMAL").Presses("Gift2")),
        new("GiftStore-short", player => Gifts(player).Has(money: 12).Presses("Gift18")),
    ];

    /// <summary>
    /// Takes a player who is already in the lobby, so that a caller can set the money first, as
    /// Store-too-few-gems does with 3.
    /// </summary>
    static TestPlayer Features(TestPlayer player) => player.OpensStore().Presses("STORE.FEATURES").Presses("STORE.FEATURES.WHO_VIEW");

    static void OffersBeside(TestPlayer player, string control)
    {
        // The tuple is evaluated from left to right, so the control is measured before the popover
        // appears. The offset of 40 keeps the popover's point off the control's own position.
        var (place, popover) = (player.PlaceOf(control) + new Vector2(0, 40), player.Shows(() => new ExchangePopover()));
        player.Do(() =>
        {
            // The popover gets its product and place before Show, so it opens with them already
            // set.
            popover.SetPopover(new(PRODUCT_TYPES.WHO_VIEW, STORE_PATHS.NONE), new(place, ExchangePopover.POPOVER_DIRECTION.TOP, true));
            popover.Show();
        });
    }

    /// <summary>
    /// Gift prices matter only at the press, so GiftStore-short can lower the money to 12 after the
    /// store is open.
    /// </summary>
    static TestPlayer Gifts(TestPlayer player) => player.JoinsTable(GAME_TYPES.SOLO).Presses("SendGift");
}
