using Tarvo.Game.Foundation.Storage;
using Tarvo.Game.Lobby;
using Tarvo.Game.SignIn;
using Tarvo.LocalServer.Accounts;

namespace Tarvo.Harness;

/// <summary>A way through every screen, as often as wanted: the scenes of their names, in one running client.</summary>
/// <param name="world">With the test network and <see cref="Players"/> clients.</param>
public sealed class Tour(World world) : IDisposable
{
    public const int Players = 3;

    public Tour() : this(PlatformSteps.WorldWithTestNetwork(Players)) { }

    public static IReadOnlyList<Menus> Stops { get; } = [.. Enum.GetValues<Menus>().Where(menu => SceneOf(menu) != null)];

    public TestPlayer Player => world.Player;

    /// <summary>Goes to a screen as a new guest, and stays for a second.</summary>
    public void Visit(Menus menu)
    {
        (world.Network.IsDown, world.IsWebDown) = (false, false);
        world.OffersLittle();
        foreach (var player in world.Players) StartOver(player);
        // Or the server would have hundreds of accounts, where a player's has one.
        foreach (var guest in world.Server.Players.All.Where(guest => !guest.IsComputer).ToList())
            world.Server.Get<Deletion>().Delete(guest);
        SceneOf(menu)!.Play(Player);
        Player.WaitsFor(menu).Waits(1);
    }

    public void Dispose() => world.Dispose();

    static void StartOver(TestPlayer player) => player.Do(() =>
    {
        if (player.IsSignedIn) MenuManager.CloseAllMenus(Menus.MainLobby, MainLobbyTabType.MOST_POPULAR);
        LoginHelper.Instance.LogOut(fromServices: true);
        MenuManager.CloseAllMenus(Menus.Login);
        foreach (var key in player.Engine.Storage.Keys.Except([Localization.StorageKey])) PlayerPrefsUtils.DeleteKey(key);
        player.ForgetStory();
    }).Waits(0.5);

    static Scene? SceneOf(Menus menu) => Scene.All.FirstOrDefault(scene => scene.Name == $"{menu}");
}
