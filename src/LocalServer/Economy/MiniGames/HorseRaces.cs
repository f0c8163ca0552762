namespace Tarvo.LocalServer.Economy.MiniGames;

/// <summary>Rooms in which one race follows the other, for everybody who is there.</summary>
sealed class HorseRaces : Feature<HorseRaceNumbers>
{
    const int Seats = 8, Computers = 4;

    readonly Hall[] halls;
    readonly Dictionary<Room, HorseRace> races = [];

    public HorseRaces()
    {
        halls = [HallFor(MiniGameTypes.HORSE_RACE, horses: 6), HallFor(MiniGameTypes.HORSE_RACE_8, horses: 8)];
        On(HORSE_RACE_JOIN_ROOM, (player, o) => halls.ElementAtOrDefault(o.Int("i"))?.Enter(player));
        On(HORSE_RACE_MAKE_BET, (player, o) =>
        {
            if (player.Room is { } room && races.TryGetValue(room, out var race))
                race.Bet(player, o.Int("betAmountIndex"), o.Int("horseId"));
        });
    }

    protected internal override void AddSettings(Player player, SFSObject settings) => settings.PutBool("isHorseRaceActive", true);

    protected override void Check() => Demand(Numbers.Stakes.Length > 0, "stakes", "needs a stake");

    Hall HallFor(MiniGameTypes game, int horses) => new(this, game, ROOM_TYPE.HORSE_RACE, Seats, Computers, room =>
    {
        races[room] = new HorseRace(Server, room, Numbers, horses);
        room.Entered += races[room].Show;
        room.Closed += () =>
        {
            if (races.Remove(room, out var race)) race.Stop();
        };
    });
}

/// <param name="Pause">From the end of a race to the next bets.</param>
sealed record HorseRaceNumbers(double HouseEdge, long[] Stakes, TimeSpan BetTime, TimeSpan RaceTime, TimeSpan Pause);
