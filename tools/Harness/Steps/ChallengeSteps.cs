using Tarvo.Game.Lobby.Screens;
using Tarvo.LocalServer.Social;

namespace Tarvo.Harness.Steps;

public static class ChallengeSteps
{
    extension(TestPlayer player)
    {
        /// <summary>Presses the invite button of a free seat, by the seat's number.</summary>
        public TestPlayer OffersSeat(int seat) =>
            player.Presses(player.TableGame!.GetPlayerByPlayerId(seat)!.ChallengeBtn!).WaitsFor(Menus.ChallengeSend);

        /// <summary>The row of somebody on the challenge screen.</summary>
        public ChallengeSendItem RowOf(Player other) => player.All<ChallengeSendItem>().Single(row => row.Photo.DbId == other.Id);

        /// <summary>Invites a friend from the challenge screen.</summary>
        public TestPlayer Invites(Player friend) =>
            player.Presses("CHALLENGE.SEND.BUDDY").Presses(player.RowOf(friend).Object.AllInChildren<Button>().Last());

        /// <summary>Has the first few computer players call this one to a public table.</summary>
        public TestPlayer IsChallengedByComputers(int count)
        {
            var server = player.World.Server;
            foreach (var computer in server.Players.Computers.Take(count))
                server.Get<Challenges>().Invite(computer, player.OnServer, GAME_TYPES.BIDDING, 2_500);
            return player.Waits(0.1);
        }
    }
}
