namespace Tarvo.Harness.Scenes;

sealed class ChallengeScenes : IScenes
{
    public IEnumerable<Scene> All =>
    [
        new("GameTable-invite", player => player.CreatesTable(GAME_TYPES.PAIRED)),
        new("ChallengeSend", player => Open(player).Presses("People/GAMETABLE.INVITE").Presses("SuperChallenge")),
        new("ChallengeSend-buddies", player =>
            Open(player.InLobby().BefriendsComputers(5)).Invites(player.World.Server.Players.Computers.First())),
        new("ChallengeSend-no-team", player => Open(player).Presses("CHALLENGE.SEND.TEAM")),
        new("ChallengeSend-team", player => Open(player.JoinsAnyTeam()).Presses("CHALLENGE.SEND.TEAM")),
        new("ChallengeSend-off", player =>
            player.Switches("showChallengeRequests").CreatesTable(GAME_TYPES.PAIRED).Presses("GAMETABLE.INVITE")),
        new("ChallengeSend-unlinked", player => Open(player.InLobby().HasNoLinkedAccount()).Presses("CHALLENGE.SEND.BUDDY")),
        new("MainLobby-challenge", player => player.InLobby().IsChallengedByComputers(1)),
        new("MainLobby-challenges", player => player.InLobby().BefriendsComputers(1).IsChallengedByComputers(3).Presses("Challenges")),
        new("MainLobby-no-challenges", player => player.InLobby().Presses("Challenges")),
        new("MainLobby-challenges-off", player => player.Switches("showChallengeRequests").Presses("Challenges")),
        new("MiniProfile-challenge", player => player.InLobby().BefriendsComputers(1).Presses("MyProfile").IsChallengedByComputers(1))
            { Rest = 1.5 },
        new("MainLobby-private-challenge", player =>
        {
            var host = player.World.Players[1].InLobby().Befriends(player.InLobby());
            Open(host).Invites(player.OnServer);
        }) { Players = 2 },
    ];

    static TestPlayer Open(TestPlayer player) => player.CreatesTable(GAME_TYPES.PAIRED, 2_500).OffersSeat(3);
}
