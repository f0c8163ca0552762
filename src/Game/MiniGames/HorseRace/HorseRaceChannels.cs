/*
 * Declares the horse race's server messages as typed channels. Each joins a command name to a
 * function that builds the view model from the received object, so listeners get a finished model.
 */
using static Tarvo.Protocol.Names.ServerZoneCmds;

namespace Tarvo.Game.MiniGames.HorseRace;

public static class HorseRaceChannels
{
    public static readonly Channel<HorseRaceStartingViewModel> OnHorseRaceStarting = new(HORSE_RACE_STARTING, o => new(o));
    public static readonly Channel<HorseRaceBetsOpenedViewModel> OnHorseRaceBetsOpened = new(HORSE_RACE_BETS_OPENED, o => new(o));
    public static readonly Channel<HorseRaceMakeBetViewModel> OnHorseRaceMakeBet = new(HORSE_RACE_MAKE_BET, o => new(o));
    public static readonly Channel<HorseRaceSyncViewModel> OnHorseRaceSync = new(HORSE_RACE_SYNC, o => new(o));
}
