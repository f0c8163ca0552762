/*
 * Lists the scenes for signing in, maintenance and a lost connection. The network or server is
 * disturbed first, and the client then runs into it.
 */
namespace Tarvo.Harness.Scenes;

sealed class SignInScenes : IScenes
{
    public IEnumerable<Scene> All =>
    [
        new("Login", player => player.WaitsFor(Menus.Login)),
        new("Login-services", player => player.WaitsFor(Menus.Login)) { Prepare = PlatformSteps.UseTestNetwork },
        new("Login-loading", player =>
        {
            // Set before the press, so the login's answer is still on its way when the scene ends.
            player.World.Network.Delay = 2;
            player.Presses("LOGIN.GUEST");
        }),
        new("Login-maintenance", player =>
        {
            player.World.Server.Operator.StartMaintenance(TimeSpan.FromMinutes(30));
            player.Presses("LOGIN.GUEST").WaitsFor(Menus.InfoBox);
        }),
        new("Reconnect", player => Cut(player).WaitsFor(Menus.Reconnect)),
        new("Reconnect-question", player => Cut(player).WaitsFor(Menus.InfoBox)),
    ];

    static TestPlayer Cut(TestPlayer player)
    {
        // The web goes down before the link is dropped, so that an attempt to reconnect fails.
        // Links[0] exists only once InLobby has connected.
        player.InLobby().World.IsWebDown = true;
        player.World.Network.Links[0].Drop();
        return player;
    }
}
