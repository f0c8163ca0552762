namespace Tarvo.LocalServer.Economy.MiniGames;

/// <summary>Rooms in which one race follows the other, for everybody who is there.</summary>
sealed class HorseRaces : Feature<HorseRaceNumbers>
{
    const int Seats = 8, Computers = 4;

    /// <summary>
    /// Results of races that still run. A balance, a ranking or a finished mission would give the winner away, so all of them wait
    /// for the finish. The room may be empty by then, or the server started anew.
    /// </summary>
    sealed class RunningRaces
    {
        public List<RaceResult> Results { get; set; } = [];
    }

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

    public IReadOnlyList<RaceResult> Unsettled => Server.State<RunningRaces>().Results;

    public void SettleAtFinish(IReadOnlyList<RaceResult> results)
    {
        Server.State<RunningRaces>().Results.AddRange(results);
        Clock.After(Numbers.RaceTime.TotalSeconds, () => Settle(results));
    }

    // At the first step, when all features are ready.
    protected internal override void Start() => Clock.After(0, () => Settle([.. Unsettled]));

    protected internal override void AddSettings(Player player, SFSObject settings) => settings.PutBool("isHorseRaceActive", true);

    protected override void Check()
    {
        DemandPlayable(Numbers);
        Demand(Numbers.BetTime >= TimeSpan.FromSeconds(1), "betTime", "must be at least a second");
        Demand(Numbers.Pause >= TimeSpan.FromSeconds(3), "pause", "can't be less than the 3 seconds of the photo finish");
    }

    void Settle(IReadOnlyList<RaceResult> results)
    {
        foreach (var result in results)
        {
            Server.State<RunningRaces>().Results.Remove(result);
            if (Server.Players.Find(result.PlayerId) is not { } player) continue;
            player.Earn(result.Win);
            Server.Get<Leaderboards>().Won(player, LEADERBOARD_TYPES.HORSE_RACE, result.Win - result.Stake);
            if (result.Win > 0) Server.Get<Missions>().Report(player, MissionType.WinHorseRace, result.Win);
        }
    }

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
sealed record HorseRaceNumbers(double HouseEdge, long[] Stakes, TimeSpan BetTime, TimeSpan RaceTime, TimeSpan Pause)
    : MiniGameNumbers(HouseEdge, Stakes);

/// <summary>What a race brings a player.</summary>
/// <param name="Stake">All bets on it.</param>
sealed record RaceResult(int PlayerId, long Stake, long Win);
