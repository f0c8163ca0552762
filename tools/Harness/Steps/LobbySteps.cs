using Tarvo.Game.Look;
using Tarvo.LocalServer.Social;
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

        /// <summary>Makes the first few computer players friends of this one.</summary>
        public TestPlayer BefriendsComputers(int count)
        {
            var server = player.World.Server;
            foreach (var computer in server.Players.Computers.Take(count)) server.Get<Buddies>().Add(player.OnServer, computer);
            return player.Waits(0.2);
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
