using static Tarvo.Game.MiniGames.HorseRace.RaceBoard;
using static Tarvo.Game.MiniGames.HorseRace.Track.HorseRaceManager;

namespace Tarvo.Harness.Scenes;

sealed class HorseRaceScenes : IScenes
{
    public IEnumerable<Scene> All =>
    [
        new("HorseRace", player => player.GoesToTheRaces().BetsOn(2, 5)) { Rest = 2 },
        new("HorseRace-eight", player => Eight(player).WaitsFor(Phase.Result).WaitsFor(Phase.InBet).BetsOn(1, 3, 4, 7, 8)) { Rest = 2 },
        new("HorseRace-start", player => player.GoesToTheRaces().WaitsFor(Phase.Run).Waits(0.2)) { Rest = 0 },
        new("HorseRace-running", player => Eight(player).BetsOn(2, 5).WaitsFor(Phase.Run).Waits(5)) { Rest = 0 },
        new("HorseRace-photo-finish", player => Eight(player).BetsOn(3).WaitsFor(RaceState.PHOTO_FINISH).Waits(0.6)) { Rest = 0 },
        new("HorseRace-won", player => player.GoesToTheRaces().BetsOn(1, 2, 3, 4, 5, 6).WaitsFor(Phase.Result).Waits(0.4)) { Rest = 0 },
        Scene.WithVoices("HorseRace-talking", Talk) with { Rest = 0.3 },
    ];

    static void Talk(TestPlayer player) =>
        player.GoesToTheRaces().World.Players[1].GoesToTheRaces().SaysAtTable("Bol şans herkese!");

    static TestPlayer Eight(TestPlayer player) => player.GoesToTheRaces(MiniGameTypes.HORSE_RACE_8);
}
