using Tarvo.Game.Tables;
using Tarvo.Game.Tables.Messages;
using Tarvo.Game.Tables.Seats;

namespace Tarvo.Harness.Steps;

/// <summary>Talking and giving at a table.</summary>
public static class TableChatSteps
{
    extension(TestPlayer player)
    {
        /// <summary>Starts a game at a private table with the second player of the world and two computer players.</summary>
        public TestPlayer PlaysWithFriend(GAME_TYPES game = GAME_TYPES.SOLO)
        {
            var friend = player.World.Players[1].InLobby().Follows(player.CreatesTable(game));
            var table = player.FillsTable().World.Server.Get<LocalServer.Tables.GameTables>().Of(player.OnServer)!;
            player.World.Until(() => table.Players.All(seated => seated != null));
            table.Start(player.OnServer);
            friend.WaitsForGame();
            return player.WaitsForGame();
        }

        /// <summary>Leaves the chat open.</summary>
        public TestPlayer SaysAtTable(string text)
        {
            if (!player.Sees(Menus.PublicChat)) player.Presses("TableChat");
            return player.Presses("PublicChat/CHAT.WRITE").Types(text).Hits(Key.Enter).Waits(0.2);
        }

        public TestPlayer SendsEmoji(string name) => player.Presses("TableEmoji").Presses($"Emoji_{name}").Waits(0.3);

        /// <summary>The seat of another player, on this player's screen.</summary>
        public PlayerActor SeatOf(TestPlayer other) => player.Ask(() => GameManager.CurrentGame!.GetPlayerByDbId(other.OnServer.Id)!);

        /// <summary>The id of the first gift whose address holds the name.</summary>
        public int GiftId(string name) =>
            player.Ask(() => GameManager.OnlineGameSettings!.Gifts.First(it => it.AssetUrl.Contains(name)).Id);

        /// <summary>Without the way through the gift store.</summary>
        public TestPlayer Gives(string name, params int[] seats)
        {
            var id = player.GiftId(name);
            return player.Do(() => new SendGiftRequest(GameManager.CurrentGame!.Config.MyPlayerId, seats, id).Send());
        }
    }
}
