using Tarvo.LocalServer.Tables;

namespace Tarvo.Harness.Scenes;

sealed class LobbyScenes : IScenes
{
    public IEnumerable<Scene> All =>
    [
        new("MainLobby", WithFriends),
        new("MainLobby-newcomer", player => player.InLobby().PointsAt("BIDDING/Private")),
        new("MainLobby-friends", WithFriends) { Server = World.Reachable },
        new("MainLobby-batak", player => player.InLobby().Presses("Tabs/LOBBY.BATAK")),
        new("MainLobby-okey", player => player.InLobby().Presses("Tabs/LOBBY.OKEY")),
        new("MainLobby-mini", player => player.InLobby().Presses("Tabs/LOBBY.MINI_GAMES")),
        new("MainLobby-toast", player => player.InLobby().Befriends(player.MeetsAbsentee("Nazlı")).Presses("Buddies/SendChips")),
        new("MainLobby-knockout", player =>
        {
            player.World.OffersPopups(AUTO_LB.KNOCKOUT_ANIM);
            player.InLobby().WaitsToRead("KNOCKOUT_ANIM.TITLE");
        }),
        new("MainLobby-spades", player => Spades(player)),
        new("MainLobby-spades-public", player => Spades(player).Presses("PUBLIC")),
        new("MainLobby-spades-private", player => Spades(player).Presses("PRIVATE")),
        new("RoomSelection", player => player.InLobby().Presses("BIDDING/Stakes").Slides("Stake", 0.5f)),
        new("RoomSelection-private", player => player.InLobby().Presses("OKEY_101/Private").Slides("Stake", 1).Slides("Target", 0.5f)),
        new("WebTextView-rules", player =>
            player.InLobby().Presses("Tabs/LOBBY.BATAK").Presses("SPADES/Stakes").Presses("ROOM_SELECTION.LEARN")),
        new("RoomSelection-poor", player => player.InLobby().Has(chips: 40).Presses("BIDDING/Stakes").Presses("PlayNowBtn")),
    ];

    static TestPlayer Spades(TestPlayer player) => player.InLobby().Presses("Tabs/LOBBY.BATAK").Presses("SpadesTables");

    static void WithFriends(TestPlayer player)
    {
        var server = player.InLobby().BefriendsComputers(5).World.Server;
        server.Get<GameTables>().Host(server.Players.Computers.ElementAt(2), GAME_TYPES.BIDDING);
        player.PointsAt("LOBBY.POPULAR").Waits(0.5);
    }
}
