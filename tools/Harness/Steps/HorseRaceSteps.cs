using Tarvo.Game.MiniGames.HorseRace;
using Tarvo.Game.MiniGames.HorseRace.Screens;
using Tarvo.Game.MiniGames.HorseRace.Track;
using Tarvo.Protocol.Names;

namespace Tarvo.Harness;

public static class HorseRaceSteps
{
    extension(TestPlayer player)
    {
        public TestPlayer GoesToTheRaces(MiniGameTypes race = MiniGameTypes.HORSE_RACE) => player.OpensMiniGame(race);

        /// <summary>Presses each horse's button, and waits for the answer.</summary>
        public TestPlayer BetsOn(params int[] horses)
        {
            var room = player.The<HorseRaceGameplay>();
            foreach (var horse in horses) player.Presses($"Horse{horse}").WaitsUntil(() => !room.MakeBetInProgress);
            return player;
        }

        /// <summary>Waits in long frames.</summary>
        public TestPlayer SitsThrough(Func<bool> until)
        {
            for (var frame = 0; !until(); frame++)
            {
                if (frame > 400) throw new TimeoutException("The races don't get there");
                player.World.Step(0.25);
            }
            return player;
        }

        public TestPlayer WaitsFor(RaceBoard.Phase phase)
        {
            var board = player.The<RaceBoard>();
            return player.SitsThrough(() => board.State == phase);
        }

        public TestPlayer WaitsFor(HorseRaceManager.RaceState state)
        {
            var race = player.The<HorseRaceManager>();
            return player.SitsThrough(() => race.State == state);
        }
    }
}
