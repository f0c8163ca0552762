namespace Tarvo.LocalServer.Economy.MiniGames;

/// <summary>Rooms in which one race follows the other, for everybody who is there.</summary>
sealed class HorseRaces : Feature<HorseRaceNumbers>
{
    const int Seats = 8, Computers = 4;

    readonly Hall[] halls;
    readonly Dictionary<Room, HorseRace> races = [];

    public HorseRaces()
    {
        halls = [HallFor(horses: 6), HallFor(horses: 8)];
        On(HORSE_RACE_JOIN_ROOM, (player, o) =>
        {
            if (halls.ElementAtOrDefault(o.Int("i")) is not { } hall) return;
            hall.Enter(player);
            races[player.Room!].Show(player);
        });
        On(HORSE_RACE_MAKE_BET, (player, o) =>
        {
            if (player.Room is { } room && races.TryGetValue(room, out var race)) race.Bet(player, o.Int("betAmountIndex"), o.Int("horseId"));
        });
    }

    protected internal override void AddSettings(Player player, SFSObject settings) => settings.PutBool("isHorseRaceActive", true);

    Hall HallFor(int horses) => new(this, $"horserace{horses}", ROOM_TYPE.HORSE_RACE, Seats, Computers, room =>
    {
        races[room] = new HorseRace(Server, room, Numbers, horses);
        room.Closed += () =>
        {
            if (races.Remove(room, out var race)) race.Stop();
        };
    });
}

/// <param name="Pause">From the end of a race to the next bets.</param>
sealed record HorseRaceNumbers(double HouseEdge, long[] Stakes, TimeSpan BetTime, TimeSpan RaceTime, TimeSpan Pause);
