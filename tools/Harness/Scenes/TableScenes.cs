namespace Tarvo.Harness.Scenes;

sealed class TableScenes : IScenes
{
    public IEnumerable<Scene> All =>
    [
        new("GameTable", player => player.JoinsTable(GAME_TYPES.BIDDING).Waits(2)),
        new("GameTable-waiting", player => player.SitsDown(GAME_TYPES.BIDDING).Waits(1.5)),
        new("GameTable-private", player => player.CreatesTable(GAME_TYPES.PAIRED).Waits(8)),
        new("GameTableMenu", player => player.JoinsTable(GAME_TYPES.SOLO).Presses("SideMenu")),
        new("SitBack", player => player.JoinsTable(GAME_TYPES.SOLO).WaitsFor(Menus.SitBack)),
        new("OfflineGameSelection", player => player.Presses("LOGIN.OFFLINE")),
    ];
}
