using Tarvo.Game.MiniGames.FootballBets;
using Tarvo.Game.MiniGames.FootballBets.Screens;
using Tarvo.LocalServer.Economy.MiniGames;

namespace Tarvo.Harness.Steps;

public static class FootballSteps
{
    extension(TestPlayer player)
    {
        /// <summary>The rows in sight, from the top.</summary>
        public FootballBetItem[] MatchRows => [.. player.All<FootballBetItem>().OrderByDescending(row => row.Rect.WorldPosition.Y)];

        public FootballBetsConfigViewModel Fixtures => player.Ask(() => player.The<FootballBetsMenu>().MiniGameMachine.CurrentConfig)!;

        /// <summary>Goes from the lobby to the matches in the order of their kick-off.</summary>
        public TestPlayer OpensFixtures() => player.OpensMiniGame(MiniGameTypes.FOOTBALL_BETS).Presses("FOOTBALL_BETS.BY_TIME").Waits(0.2);

        public TestPlayer PressesOutcome(int row, FOOTBALL_BET_TYPE outcome) => player.Presses(player.MatchRows[row].OptionOf(outcome));

        /// <summary>Bets on a row's match, and says yes if asked.</summary>
        public TestPlayer Backs(int row, params FOOTBALL_BET_TYPE[] outcomes)
        {
            foreach (var outcome in outcomes)
            {
                if (player.PressesOutcome(row, outcome).Sees(Menus.AreYouSureBox)) player.Presses("ARE_YOU_SURE.YES");
                player.Waits(0.3);
            }
            return player;
        }

        /// <summary>Has the server delay or cancel a row's match.</summary>
        public TestPlayer HearsOf(int row, MATCH_STATE trouble)
        {
            player.World.Server.Get<Football>().Disturb(player.MatchRows[row].MatchData!.Id, trouble);
            return player;
        }
    }
}
