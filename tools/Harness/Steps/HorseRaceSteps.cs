/*
 * Takes a test player to the horse races, places bets and waits for a stage of the race. The waits
 * look up their object once, so the race screen must be open before they are called.
 */
using Tarvo.Game.MiniGames.HorseRace;
using Tarvo.Game.MiniGames.HorseRace.Screens;
using Tarvo.Game.MiniGames.HorseRace.Track;

namespace Tarvo.Harness.Steps;

public static class HorseRaceSteps
{
    const double LongFrame = 0.25;

    extension(TestPlayer player)
    {
        public TestPlayer GoesToTheRaces(MiniGameTypes race = MiniGameTypes.HORSE_RACE) => player.OpensMiniGame(race);

        /// <summary>Presses each horse's button, and waits for the answer.</summary>
        public TestPlayer BetsOn(params int[] horses)
        {
            // The screen may still be loading, so The is asked only once one exists.
            var room = player.WaitsUntil(() => player.All<HorseRaceGameplay>().Any()).The<HorseRaceGameplay>();
            // Each bet must be answered before the next is pressed; with no horses this only waits
            // for the screen.
            foreach (var horse in horses) player.Presses($"Horse{horse}").WaitsUntil(() => !room.MakeBetInProgress);
            return player;
        }

        // A caller can pass a shorter frame than the default quarter second to stop closer to the
        // change.
        public TestPlayer WaitsFor(RaceBoard.Phase phase, double frame = LongFrame)
        {
            var board = player.The<RaceBoard>();
            return player.WaitsUntil(() => board.State == phase, frame);
        }

        public TestPlayer WaitsFor(HorseRaceManager.RaceState state, double frame = LongFrame)
        {
            var race = player.The<HorseRaceManager>();
            return player.WaitsUntil(() => race.State == state, frame);
        }
    }
}
