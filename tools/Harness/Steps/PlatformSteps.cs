using System.Text;
using Tarvo.Game.Account.Screens;
using Tarvo.Game.Platform;
using Tarvo.Game.SignIn;
using Tarvo.LocalServer.Accounts;

namespace Tarvo.Harness.Steps;

public static class PlatformSteps
{
    /// <summary>A server and a client as the program starts them with the test network.</summary>
    public static ServerOptions TestNetworkServer => new() { Vouch = TestNetwork.Vouch };

    public static World WorldWithTestNetwork(int players = 1, ServerOptions? server = null, DateTimeOffset? start = null) =>
        new(players, options: server ?? TestNetworkServer, client: new() { Prepare = UseTestNetwork }, start: start);

    public static void UseTestNetwork() => PlatformServices.Instance.UsesTestNetwork = true;

    /// <summary>The remote configuration that comes with the game, but with the ad breaks switched on.</summary>
    public static string ConfigWithBreaks => File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "assets", "RemoteConfig.json"))
        .Replace("\"status\": false, \"frequency\"", "\"status\": true, \"frequency\"");

    public static void UseBreaks() => UseRemoteConfig(ConfigWithBreaks);

    public static void UseRemoteConfig(string json) =>
        GameEngine.Current.Resources.Add("RemoteConfig.json", Encoding.UTF8.GetBytes(json));

    extension(TestPlayer player)
    {
        /// <summary>From the login screen, as a person of the test network.</summary>
        public TestPlayer SignsInAs(string person) =>
            player.Presses("Facebook").Presses(person).Presses("TEST_NETWORK.ALLOW").WaitsFor(Menus.MainLobby);

        public TestPlayer SignsOut() =>
            player.Do(() => LoginHelper.Instance.LogOut(fromServices: true)).WaitsFor(Menus.Login).Waits(1);

        /// <summary>Asks to link the account to a person of the test network.</summary>
        public TestPlayer LinksFacebook(bool allowsFriends = true, string person = "Elif Kaya") => player
            .Opens(Menus.AccountLinking, new AccountLinkingMenu.Args()).Presses("LinkFACEBOOK").Presses(person)
            .Presses(allowsFriends ? "TEST_NETWORK.ALLOW" : "TEST_NETWORK.CANCEL").Waits(0.5);

        public TestPlayer OpensInvitations() =>
            player.Opens(Menus.AccountLinking, new AccountLinkingMenu.Args()).Presses("FB_INVITE.TITLE");

        /// <summary>Puts a widget over the screens, as if one of them held it.</summary>
        public TPart Shows<TPart>(Func<TPart> make) where TPart : Component
        {
            TPart part = null!;
            player.Do(() => (part = make().AtCenter(0, 0, 420, 96)).Object.SetParent(MenuManager.GetLayer(MenuLayer.Popups)));
            return part;
        }

        public TestPlayer WaitsForToast(string key, params object[] arguments)
        {
            var text = player.Ask(() => Localization.GetText(key, arguments));
            player.World.Until(() => player.Ask(() => InGameNotification.Instance.Current?.Text) == text,
                most: 20, $"the toast \"{text}\"");
            return player;
        }

        public TestPlayer WatchesVideo(double frame = World.Frame) => player.Presses("WatchVideo").SitsThroughVideo(frame);

        /// <summary>Waits for the end of the ad that is on its way, and closes it.</summary>
        public TestPlayer SitsThroughVideo(double frame = World.Frame)
        {
            player.World.Until(() => player.CanPress("FinishVideo"), frame: frame);
            player.Presses("FinishVideo");
            player.World.Until(() => !player.Ask(() => AdMedian.IsAnyFullScreenAdOn));
            return player;
        }
    }
}
