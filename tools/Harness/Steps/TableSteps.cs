using Tarvo.Game.Lobby;
using Tarvo.Game.Platform;
using Tarvo.Game.Tables.Screens;

namespace Tarvo.Harness.Steps;

/// <summary>The ways to a table and away from it.</summary>
public static class TableSteps
{
    extension(TestPlayer player)
    {
        public GameHUD.GAME_STATES TableState => player.Ask(() => GameHUD.CurrentGameStatus);

        /// <summary>Takes a seat at a public table, from the lobby or from the login screen. The table is still filling.</summary>
        public TestPlayer SitsDown(GAME_TYPES game, int bet = 100) =>
            player.Enters(new QuickPlayRequest($"public_{(int)game}_{bet}", JoinPath.quick_play_from_room));

        /// <summary>Takes a seat at a public table and waits until its game has begun.</summary>
        public TestPlayer JoinsTable(GAME_TYPES game, int bet = 100) => player.SitsDown(game, bet).WaitsForGame();

        public TestPlayer CreatesTable(GAME_TYPES game, int bet = 100) =>
            player.Enters(new CreatePrivateGameRequest($"private_{(int)game}_{bet}", 0));

        /// <summary>Has computer players come to the player's private table without its usual wait for guests.</summary>
        public TestPlayer FillsTable()
        {
            player.World.Server.Get<LocalServer.Tables.GameTables>().Of(player.OnServer)!.KeepFree(0);
            return player;
        }

        /// <summary>Goes to another player's table, as a friend would: to play before its game has begun, else to look on.</summary>
        public TestPlayer Follows(TestPlayer other)
        {
            if (!player.IsSignedIn) player.InLobby();
            player.World.Server.Get<LocalServer.Tables.GameTables>().Of(other.OnServer)!.Call(player.OnServer);
            return player.Enters(new JoinFriendGameRequest(other.OnServer.Room!.Id));
        }

        public TestPlayer WaitsForGame()
        {
            player.World.Until(() => player.TableState == GameHUD.GAME_STATES.IN_GAME, 60, "The start of the game");
            return player;
        }

        /// <summary>From the login screen to the first deal against the computer, for the lowest target.</summary>
        public TestPlayer PlaysOffline(GAME_TYPES game) =>
            player.Presses("LOGIN.OFFLINE").Presses($"OfflineGameSelection/{game}").Presses("OfflineGameSelection/OFFLINE.NEW_GAME");

        /// <summary>Loses the connection in mid-game, signs in again and goes back to the table.</summary>
        public TestPlayer DropsAndReturns(double secondsAway = 0)
        {
            player.DropsAndReconnects(secondsAway).World.Until(() => !player.Sees(Menus.Reconnect));
            return player.Enters(new ReconnectGameRequest(player.Ask(() => GameManager.Account!.IncompleteRoomId))).Waits(0.1);
        }

        public TestPlayer AsksToLeave() => player.Presses("SideMenu").Presses("TABLE_MENU.LEAVE");

        TestPlayer Enters(BaseOfGameRequest request)
        {
            if (!player.IsSignedIn) player.InLobby();
            return player.Do(request.Send).WaitsFor(Menus.GameTable);
        }
    }
}
