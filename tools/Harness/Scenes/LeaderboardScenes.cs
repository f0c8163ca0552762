using Tarvo.LocalServer.Lobby;
using Tarvo.LocalServer.Tables;

namespace Tarvo.Harness.Scenes;

sealed class LeaderboardScenes : IScenes
{
    const double PodiumSeconds = 2;

    public IEnumerable<Scene> All =>
    [
        new("Leaderboard", Ranked) { Rest = PodiumSeconds },
        new("Leaderboard-special", player => player.InLobby().Presses("Leaderboard")) { Rest = PodiumSeconds },
        new("Leaderboard-richest", player => Open(player.InLobby()).Presses("LEADERBOARD.RICHY")) { Rest = PodiumSeconds },
        new("Leaderboard-friends", AmongFriends) { Rest = PodiumSeconds },
        new("Leaderboard-no-friends", player => Open(player.InLobby()).Presses("LEADERBOARD.FRIENDLY")),
        new("Leaderboard-unlinked", player => Open(player.InLobby().HasNoLinkedAccount()).Presses("LEADERBOARD.FRIENDLY")),
        new("Scoreboard-ranking", player => player.JoinsTable(GAME_TYPES.SOLO).Presses("Scoreboard").Presses("LEADERBOARD.TODAY"))
        {
            Rest = PodiumSeconds,
        },
    ];

    static TestPlayer Open(TestPlayer player) => player.Presses("LEADERBOARD.ALL").WaitsToRead("LEADERBOARD.ABOUT.DAILY");

    static void Ranked(TestPlayer player)
    {
        player.InLobby().World.Server.Get<Leaderboards>().Won(player.OnServer, LEADERBOARD_TYPES.DAILY, 250_000);
        Open(player);
    }

    static void AmongFriends(TestPlayer player)
    {
        var server = player.InLobby().BefriendsComputers(6).World.Server;
        server.Get<GameTables>().Host(server.Players.Computers.First(), GAME_TYPES.BIDDING);
        Open(player).Presses("LEADERBOARD.FRIENDLY");
    }
}
