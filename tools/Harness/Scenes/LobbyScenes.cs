namespace Tarvo.Harness.Scenes;

sealed class LobbyScenes : IScenes
{
    public IEnumerable<Scene> All =>
    [
        new("MainLobby", player => player.InLobby()),
        new("MainLobby-batak", player => player.InLobby().Presses("LOBBY.BATAK")),
        new("MainLobby-okey", player => player.InLobby().Presses("Tabs/LOBBY.OKEY")),
        new("MainLobby-mini", player => player.InLobby().Presses("LOBBY.MINI_GAMES")),
    ];
}
