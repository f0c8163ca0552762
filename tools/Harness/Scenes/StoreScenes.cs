using Tarvo.Game.Store.Screens;
using Tarvo.Game.Tables;

namespace Tarvo.Harness.Scenes;

sealed class StoreScenes : IScenes
{
    public IEnumerable<Scene> All =>
    [
        new("Store", player => player.InLobby().OpensStore()),
        new("Store-not-sold", player => player.InLobby().OpensStore().Presses("STORE.NOT_SOLD")),
        new("Store-features", player => Features(player.InLobby())),
        new("Store-too-few-gems", player => Features(player.InLobby().Has(money: 3)).Presses("Duration1")),
        new("Store-offers", player => player.InLobby().OpensStore().Presses("STORE.OFFERS")),
        new("Store-hidden-chest", player => player.InLobby().FindsHiddenChest()),
        new("GiftStore", player => Gifts(player).Presses("GIFT_STORE.NORMAL").Presses("Gift2")),
        new("GiftStore-short", player => Gifts(player).Has(money: 12).Presses("Gift18")),
    ];

    static TestPlayer Features(TestPlayer player) => player.OpensStore().Presses("STORE.FEATURES").Presses("STORE.FEATURES.REMOVE_ADS");

    static TestPlayer Gifts(TestPlayer player) =>
        player.JoinsTable(GAME_TYPES.SOLO).Do(() => BaseGiftStore.Open(GameManager.CurrentGame!.Players.Last()));
}
