/*
 * Takes a test player from the lobby to the Plinko board or its online room, where the remaining
 * steps press the buttons, so one of the two openers has to run first.
 */
using Tarvo.Game.MiniGames.Plinko.Board;
using Tarvo.Game.MiniGames.Plinko.Screens;

namespace Tarvo.Harness.Steps;

public static class PlinkoSteps
{
    extension(TestPlayer player)
    {
        // A copy made at the call: read it again after a wait, since it doesn't follow the board.
        public IReadOnlyList<DeterministicPlinkoChip> FallingChips => [.. player.All<DeterministicPlinkoChip>()];

        public TestPlayer OpensPlinko() => player.OpensMiniGame(MiniGameTypes.PLINKO).Waits(1);

        public TestPlayer JoinsPlinkoRoom() => player.OpensMiniGame(MiniGameTypes.PLINKO_ONLINE).WaitsFor(Menus.PlinkoOnline).Waits(1);

        /// <summary>Challenges somebody who is in the lobby.</summary>
        public TestPlayer CallsToLastSeat(TestPlayer other) =>
            player.Presses(player.The<PlinkoGameplay>().Players[^1].ChallengeBtn!).WaitsFor(Menus.ChallengeSend).Waits(1)
                .Presses(player.RowOf(other.OnServer).Object.AllInChildren<Button>().Last()).Presses("Close");

        /// <summary>Drops chips as fast as the connection sends them.</summary>
        public TestPlayer DropsChips(int count)
        {
            // Returns 0.2 seconds after the last press, whether or not the chips have landed.
            for (var chip = 0; chip < count; chip++) player.Presses("Play").Waits(0.2);
            return player;
        }
    }
}
