using Tarvo.Game.Look;
using Tarvo.Game.SignIn;
using Tarvo.Protocol;

namespace Tarvo.Harness.Steps;

public static class LobbySteps
{
    extension(TestPlayer player)
    {
        /// <summary>Hits Escape, leaves a table and says yes to each dialog, until the lobby is on top.</summary>
        public TestPlayer EscapesToLobby()
        {
            for (var tries = 0; player.Waits(0.5).Ask(() => MenuManager.CurrentMenu) != Menus.MainLobby; tries++)
            {
                if (tries == 20) throw new TimeoutException($"No way back to the lobby.\n{player}");
                if (player.Dialog != null) player.Presses("InfoBox/Ok");
                else if (player.Sees(Menus.GameTableMenu)) player.Presses("TABLE_MENU.LEAVE");
                else player.Hits(Key.Escape);
            }
            return player;
        }

        /// <summary>Has the game close whatever is open above the lobby.</summary>
        public TestPlayer ClosesAll() => player.Do(() => MenuManager.CloseAllMenus(Menus.MainLobby));

        /// <summary>Loses the connection and signs in again at once, rather than when the game tries to.</summary>
        public TestPlayer DropsAndReconnects(double secondsAway = 0)
        {
            var network = player.World.Network;
            network.Links[^1].Drop();
            network.IsDown = true; // or the client would be back by itself after three seconds
            player.WaitsFor(Menus.Reconnect).Waits(secondsAway);
            network.IsDown = false;
            return player.Do(() => LoginHelper.Instance.Reconnect());
        }

        /// <summary>The server ends the session, and the player signs in again.</summary>
        public TestPlayer IsSentOut()
        {
            player.World.Network.Links[^1].Close(WireDisconnect.Kick);
            return player.WaitsFor(Menus.InfoBox).Presses("Ok").InLobby();
        }

        /// <summary>The number on the badge of a button.</summary>
        public long BadgeOf(string button) => player.All<Button>().First(it => it.Object.Name == button)
            .Object.InChildren<UIBadge>(withInactive: true)!.Count;

        /// <summary>As on a server that doesn't count its guests as linked.</summary>
        public TestPlayer HasNoLinkedAccount()
        {
            player.OnServer.SetOwn(new SFSVariable(UserVariableNames.LINKED_ACCOUNTS, new SFSObject()));
            return player.Waits(0.2);
        }

        /// <summary>Presses a slider at a share of its length.</summary>
        public TestPlayer Slides(string name, float share)
        {
            player.PlaceOf($"{name}/Slider");
            var rect = player.All<Slider>().Single(slider => slider.Object.AndParents().Any(parent => parent.Name == name)).Rect;
            return player.PressesAt(rect.ToWorld(rect.Min + rect.Size * new Vector2(0.03f + 0.94f * share, 0.5f))).Waits(0.1);
        }
    }
}
