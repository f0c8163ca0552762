/*
 * Runs a loop of two phases on the server's clock: Open draws the chances and takes bets, Race
 * draws the winner and works out the wins, and each books the other through Then. The constructor
 * starts the loop and Stop breaks it. Bets pile up in memory by player and horse until the next
 * Open, so Show can give a newcomer the state of either phase. Wins are not paid here but handed
 * to HorseRaces, which settles them when the race time is over. Horses count from 1 towards
 * clients and from 0 in the arrays.
 */
namespace Tarvo.LocalServer.Economy.MiniGames;

/// <summary>The races of one room: a time to bet, a race, and again.</summary>
sealed class HorseRace
{
    const int Samples = 12, MostWinners = 10, MostComputerBets = 3;

    /// <summary>A bet that was made in time may still be on its way.</summary>
    static readonly TimeSpan grace = TimeSpan.FromSeconds(1);

    readonly GameServer server;
    readonly Room room;
    readonly HorseRaceNumbers numbers;
    readonly int horses;

    /// <summary>The chips of each player, by horse.</summary>
    readonly Dictionary<Player, long[]> bets = [];
    /// <summary>
    /// Holds the noted stakes of the open bets only; Race empties it, so Stop gives nothing back
    /// for a race already drawn.
    /// </summary>
    readonly List<Stake> stakes = [];
    readonly List<int> winners = [];

    double[] chances = [];
    /// <summary>
    /// Empty lists stand in until the first race, because Show copies whatever keys are here.
    /// </summary>
    SFSObject race = new SFSObject().PutArray("playersReward", []).PutArray("runPath", []);
    long phaseEnd;
    bool isOpen;
    Plan? next;

    public HorseRace(GameServer server, Room room, HorseRaceNumbers numbers, int horses)
    {
        (this.server, this.room, this.numbers, this.horses) = (server, room, numbers, horses);
        room.Set(new SFSVariable(RoomVariableNames.HORSE_RACE_CONFIG, new SFSObject()
            .PutLongs("betAmounts", numbers.Stakes)
            .PutFloat("betPercentage", numbers.StakeShare)
            .PutInt("lastWinnerHorseSize", MostWinners)
            .PutInt("raceTime", (int)numbers.RaceTime.Ms())
            .PutInt("betCountdown", (int)numbers.BetTime.Ms())));
        Open();
    }

    /// <summary>
    /// Rounded down to one decimal, so rounding never favours the player: a house edge of 0.05 and
    /// a chance of 0.2 give 4.75, offered as 4.7.
    /// </summary>
    float[] Odds => [.. chances.Select(chance => (float)(Math.Floor((1 - numbers.HouseEdge) / chance * 10) / 10))];

    /// <summary>Bets on a race that won't be run go back.</summary>
    public void Stop()
    {
        next?.Cancel();
        server.Get<Stakes>().GiveBack(stakes);
    }

    /// <summary>Tells somebody who comes how the room stands.</summary>
    public void Show(Player player)
    {
        // phaseEnd includes the grace or the pause, so it is taken off to get the time to the end
        // of betting or to the finish. The result is negative during the grace or pause itself.
        var pause = isOpen ? grace : numbers.Pause;
        var remaining = phaseEnd - pause.Ms() - server.Clock.EpochMs;
        var state = new SFSObject()
            .PutBool("isBetsOpen", isOpen)
            .PutLong("remainingTime", remaining)
            .PutFloats("horseOdds", Odds)
            .PutLongs("allBets", [.. Enumerable.Range(0, horses).Select(horse => bets.Values.Sum(chips => chips[horse]))])
            .PutLongs("myBets", bets.GetValueOrDefault(player) ?? new long[horses])
            .PutInts("latestWinners", [.. winners.SkipLast(!isOpen && remaining > 0 ? 1 : 0)]) // a running race has no winner yet
            .PutArray("userPlayedHorses", bets.Select(bet => new SFSObject().PutText("dbId", $"{bet.Key.Id}")
                .PutInts("horseIds", [.. Enumerable.Range(1, horses).Where(horse => bet.Value[horse - 1] > 0)])).ToSFSArray());
        foreach (var key in race.Keys) state.Put(key, race[key]);
        player.Send(HORSE_RACE_SYNC, state, room);
    }

    public void Bet(Player player, int stakeIndex, int horse)
    {
        // An index outside the list gives 0, which is refused below as FAIL.
        var stake = numbers.Stakes.ElementAtOrDefault(stakeIndex);
        // Pay comes last, so chips are taken only when the horse, the stake and the phase are all
        // right.
        var result = stake == 0 || horse < 1 || horse > horses ? HORSERACE_RESULTCODE.FAIL
            : !isOpen ? HORSERACE_RESULTCODE.BETS_CLOSED
            : player.Pay(chips: stake) ? HORSERACE_RESULTCODE.SUCCESSFUL : HORSERACE_RESULTCODE.NOT_ENOUGH_COIN;
        var answer = new SFSObject()
            .PutText("playerDbId", $"{player.Id}")
            .PutLong("betAmount", stake)
            .PutInt("horseId", horse)
            .PutInt("resultCode", (int)result);
        if (result != HORSERACE_RESULTCODE.SUCCESSFUL)
        {
            player.Send(HORSE_RACE_MAKE_BET, answer, room);
            return;
        }
        if (!bets.TryGetValue(player, out var chips)) bets[player] = chips = new long[horses];
        chips[horse - 1] += stake;
        stakes.Add(server.Get<Stakes>().Note(player, stake, REWARD_CLAIM_TYPES.HORSE_RACE_REFUND));
        room.Send(HORSE_RACE_MAKE_BET, answer);
        server.Get<Missions>().Report(player, MissionType.PlayHorseRace, stake);
    }

    void Open()
    {
        bets.Clear();
        // Strengths run from 0.3 to 1.3, so no chance is zero and Odds can divide by it. With 6
        // horses a chance lies between about 0.04 (0.3 of 6.8) and 0.46 (1.3 of 2.8).
        var strength = Enumerable.Range(0, horses).Select(_ => 0.3 + server.Random.NextDouble()).ToArray();
        chances = [.. strength.Select(one => one / strength.Sum())];
        isOpen = true;
        room.Send(HORSE_RACE_BETS_OPENED, new SFSObject()
            .PutInt("countdown", (int)numbers.BetTime.Ms())
            .PutFloats("horseOdds", Odds)
            .PutLong("sendTime", server.Clock.EpochMs));
        foreach (var computer in room.Players.Where(player => player.IsComputer)) PlanBets(computer);
        Then(numbers.BetTime + grace, Race);
    }

    /// <summary>
    /// Computer players bet a few times, mostly on the favourites: a twentieth of their chips at most, or the smallest stake.
    /// </summary>
    void PlanBets(Player computer)
    {
        // This count serves as the upper bound for a stake index, which needs Stakes in ascending
        // order. With 10,000 chips and stakes of 100, 500 and 1,000 it is 2, so index 0 or 1 is
        // picked.
        var affordable = numbers.Stakes.Count(stake => stake <= computer.Profile.Chips / 20);
        // Counting down to 0 inclusive makes one to three bets.
        for (var left = server.Random.Next(MostComputerBets); left >= 0; left--)
        {
            server.Clock.After(server.Random.NextDouble() * numbers.BetTime.TotalSeconds, () =>
            {
                // The computer player may have given up its seat to a guest since the bet was
                // planned.
                if (computer.Room == room) Bet(computer, server.Random.Next(affordable), server.Random.PickIndex(chances) + 1);
            });
        }
    }

    void Race()
    {
        isOpen = false;
        server.Get<Stakes>().Close(stakes);
        stakes.Clear();
        var winner = server.Random.PickIndex(chances);
        winners.Add(winner + 1);
        if (winners.Count > MostWinners) winners.RemoveAt(0);

        // The cast to decimal rounds away the float's error, so 100 chips at 4.7 bring 470 and not
        // 469. Players who missed the winner stay in with 0, as their stakes count too.
        var wins = bets.ToDictionary(bet => bet.Key, bet => (long)(bet.Value[winner] * (decimal)Odds[winner]));
        var paths = new SFSArray();
        for (var horse = 0; horse < horses; horse++) paths.Add(SFSValue.Of(SFSType.Floats, Run(horse == winner)));
        race = new SFSObject()
            .PutInt("winnerHorseId", winner + 1)
            .PutArray("runPath", paths)
            .PutLong("sendTime", server.Clock.EpochMs)
            .PutArray("playersReward", wins.Select(win => new SFSObject()
                .PutText("dbId", $"{win.Key.Id}")
                .PutLong("reward", win.Value)).ToSFSArray());
        room.Send(HORSE_RACE_STARTING, race);
        foreach (var player in wins.Keys) server.Get<Levels>().PlayedMiniGame(player);
        // The stake is the sum over all horses, so a win on one is set against the losses on the
        // others.
        server.Get<HorseRaces>().SettleAtFinish([.. wins.Select(win => new RaceResult(win.Key.Id, bets[win.Key].Sum(), win.Value))]);
        Then(numbers.RaceTime + numbers.Pause, Open);
    }

    /// <summary>How far a horse has come at equal steps of time. Only the winner gets to the end.</summary>
    float[] Run(bool hasWon)
    {
        // Each horse has its spurts and its weak spells, so the lead changes hands.
        var (spurts, first) = (0.8 + server.Random.NextDouble(), server.Random.NextDouble());
        // Each step lies between 0.2 and 1.8, so a horse never stands still or runs backwards.
        var steps = Enumerable.Range(0, Samples).Select(i => 1 + 0.8 * Math.Sin(Math.Tau * (first + spurts * i / Samples))).ToArray();
        // A larger divisor keeps the losers short: they end between 76 and 98, the winner at 100.
        var whole = steps.Sum() / (hasWon ? 1 : 0.76 + server.Random.NextDouble() * 0.22);
        var distance = 0.0;
        return [.. steps.Select(step => (float)((distance += step) / whole * 100))];
    }

    void Then(TimeSpan time, Action action)
    {
        phaseEnd = server.Clock.EpochMs + time.Ms();
        next = server.Clock.After(time.TotalSeconds, action);
    }
}
