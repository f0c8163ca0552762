/*
 * Lists the scenes for missions, the opportunity chain and the video series. Progress is made by
 * the player's own steps, such as Does or WatchesSeries, before the menu is opened, so the menu
 * has something to show. Two scenes also change the server's numbers to make a rare state quick to
 * reach.
 */
using Tarvo.LocalServer.Economy;

namespace Tarvo.Harness.Scenes;

sealed class MissionScenes : IScenes
{
    public IEnumerable<Scene> All =>
    [
        new("Missions", player => player.InLobby().Does(MissionType.PlaySlot, 6).Does(MissionType.SpinFortuneWheel).OpensMissions())
            { Rest = 6 },
        new("Missions-beginner", player => player.InLobby().Does(MissionType.JoinTeam).Does(MissionType.PlayGame, 2)
            .OpensMissions().Presses("MISSION.TAB.BEGINNER").Waits(6).Presses("Prizes")),
        new("Missions-finished", FinishAll),
        new("Missions-table", player => player.InLobby().SitsDown(GAME_TYPES.SOLO).OpensMissions()),
        new("OpportunityChain", player => player.InLobby().Presses("Chain")) { Rest = 3.5 },
        new("OpportunityChain-chest", player => player.InLobby().Presses("Chain").ClaimsChainStep().Waits(5).Presses("Chest")),
        new("Store-chain", player => player.InLobby().OpensStore().Presses("STORE.ENDLESS_CHAIN")) { Rest = 3.5 },
        new("VideoSeries", player => player.InLobby().Opens(Menus.VideoSeries)),
        new("VideoSeries-begun", player => player.InLobby().WatchesFromLobby().WatchesSeries(1)),
        new("VideoSeries-finished", player => player.InLobby().WatchesFromLobby().WatchesSeries(4)),
        new("VideoSeries-none-left", player =>
        {
            // The limit has to be in force before the video is watched; with MostADay at 1, that
            // single video uses up the day.
            player.InLobby().World.Server.Get<Videos>().Change(numbers => numbers with { MostADay = 1 });
            player.WatchesFromLobby();
        }),
    ];

    /// <summary>
    /// Cuts the daily missions to one that a single JoinTeam completes, before the player enters
    /// the lobby. After the claim the player restarts, so the menu is opened again from a new
    /// session and not from what the claim left on screen.
    /// </summary>
    static void FinishAll(TestPlayer player)
    {
        Mission only = new(MissionType.JoinTeam, 1, [new(PRODUCT_TYPES.CHIP, 100)]);
        player.World.Server.Get<Missions>().Change(numbers => numbers with { Daily = [only] });
        player.InLobby().Does(MissionType.JoinTeam).OpensMissions().Presses("COLLECT").SitsThroughClaim()
            .Restarts().InLobby().OpensMissions();
    }
}
