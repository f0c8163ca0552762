namespace Tarvo.LocalServer.Lobby;

/// <summary>Who has won the most. Most rankings begin anew after a day or a week, some with prizes for the first places.</summary>
sealed class Leaderboards : Feature<LeaderboardNumbers>
{
    sealed class Winnings
    {
        /// <summary>Chips by board and by period.</summary>
        public Dictionary<LEADERBOARD_TYPES, Dictionary<int, long>> Chips { get; set; } = [];

        /// <summary>The last period whose prize was given or missed.</summary>
        public Dictionary<LEADERBOARD_TYPES, int> Paid { get; set; } = [];
    }

    /// <summary>The last period of each ranking whose prizes were looked at since the server started.</summary>
    readonly Dictionary<LEADERBOARD_TYPES, int> settled = [];

    Survey<Profile, long> wealth = null!;
    Survey<Winnings, Winnings> gains = null!;

    public Leaderboards() => On(GET_LEADER_BOARD, Tell);

    protected internal override void Start()
    {
        wealth = Server.Storage.Survey<Profile, long>(profile => profile.Chips);
        gains = Server.Storage.Survey<Winnings, Winnings>(winnings => Matter(winnings) ? winnings : null);
    }

    protected internal override void AddSettings(Player player, SFSObject settings) =>
        settings.PutObject("specialLeaderBoard", new SFSObject()
            .PutLong("specialLeaderBoardTTL", TimeLeft(LEADERBOARD_TYPES.SPECIAL))
            .PutText("ruleUrl", Server.Options.WebAddress + "faq"));

    protected internal override void SignedIn(Player player) => PayPrizes();
    protected internal override void NewDay(Player player) => PayPrizes();

    /// <summary>Counts chips that a player has won, or lost when there are fewer than none.</summary>
    /// <param name="date">When, in milliseconds since 1970; by default now.</param>
    public void Won(Player player, LEADERBOARD_TYPES board, long chips, long? date = null)
    {
        if (player.IsComputer || chips == 0) return;
        PayPrizes();
        var winnings = player.State<Winnings>().Chips;
        if (!winnings.TryGetValue(board, out var periods)) winnings[board] = periods = [];
        var (period, now) = (PeriodOf(board, date ?? Clock.EpochMs), PeriodOf(board));
        periods[period] = periods.GetValueOrDefault(period) + chips;
        foreach (var old in periods.Keys.Where(period => period < now - 1).ToList()) periods.Remove(old);
    }

    /// <summary>What a player has won today, and the place among everybody; 0 without one.</summary>
    public (long Chips, int Rank) Today(Player player)
    {
        var ranking = Ranking(Server.Players.All, LEADERBOARD_TYPES.DAILY, Clock.Day);
        var (_, chips) = ranking.Find(row => row.Player == player);
        return (chips, PlaceOf(chips, ranking));
    }

    /// <summary>What yesterday's winners have won together, on a ranking that lasts a day.</summary>
    public long Yesterday(LEADERBOARD_TYPES board) => Ranking(Server.Players.All, board, Clock.Day - 1).Sum(row => row.Chips);

    void Tell(Player player, SFSObject o)
    {
        const int mostRows = 100;
        var board = (LEADERBOARD_TYPES)o.Int("type");
        int page = Math.Clamp(o.Int("page"), 0, 1000), size = Math.Clamp(o.Int("pageSize"), 1, mostRows);
        var period = board == LEADERBOARD_TYPES.FOOTBALL_BETS_YESTERDAY ? PeriodOf(board) - 1 : PeriodOf(board);
        var players = board == LEADERBOARD_TYPES.FRIENDLY ? Server.Get<Buddies>().Of(player).Append(player) : Server.Players.All;
        var ranking = Ranking(players, board, period);
        var (_, own) = ranking.Find(row => row.Player == player);

        player.Send(SET_LEADER_BOARD, new SFSObject()
            .PutInt("type", (int)board)
            .PutInt("pageSize", size)
            .PutLong("remainingTime", DaysOf(board) == 0 ? ServerClock.DayMs : TimeLeft(board))
            .PutLong("lastLeaderBoardDate", Clock.StartOf(Clock.Day) - ServerClock.DayMs / 2) // the same date some time zones away
            .PutArray("people", ranking.Skip(page * size).Take(size)
                .Select(row => Write(row.Player, row.Chips, PlaceOf(row.Chips, ranking))).ToSFSArray())
            .PutObject("my", Write(player, own, PlaceOf(own, ranking)))
            .PutArray("rewards", Numbers.Prizes.GetValueOrDefault(board, []).Select((prize, index) => new SFSObject()
                .PutInt("place", index + 1)
                .PutObject("reward", prize.ToSFSObject())).ToSFSArray()));
    }

    /// <summary>
    /// Gives everybody the prizes of what is over, at the first occasion: as soon as others win more, what they had won is forgotten.
    /// </summary>
    void PayPrizes()
    {
        foreach (var (board, prizes) in Numbers.Prizes)
        {
            var last = PeriodOf(board) - 1;
            if (settled.GetValueOrDefault(board) == last) continue;
            settled[board] = last;
            var players = gains.Facts.Keys.Select(Server.Players.Find).OfType<Player>();
            foreach (var unpaid in players.ToLookup(player => TakeUnpaid(player, board, last)).Where(it => it.Key > 0))
            {
                var period = unpaid.Key;
                var ranking = Ranking(Server.Players.All, board, period);
                var winners = ranking.Select(row => (row.Player, Place: PlaceOf(row.Chips, ranking))).TakeWhile(row => row.Place <= prizes.Length);
                foreach (var (player, place) in winners.Where(row => unpaid.Contains(row.Player))) Pay(player, board, period, place);
            }
        }
    }

    /// <summary>Whether a ranking still shows something of them, or a prize may be due.</summary>
    bool Matter(Winnings winnings)
    {
        return winnings.Chips.Any(it => it.Value.Keys.Any(period => IsRecent(it.Key, period) || IsUnpaid(it.Key, period)))
            || winnings.Paid.Any(it => it.Value >= PeriodOf(it.Key));

        bool IsRecent(LEADERBOARD_TYPES board, int period) => period >= PeriodOf(board) - 1;
        bool IsUnpaid(LEADERBOARD_TYPES board, int period) =>
            Numbers.Prizes.ContainsKey(board) && period > winnings.Paid.GetValueOrDefault(board);
    }

    void Pay(Player player, LEADERBOARD_TYPES board, int period, int place) =>
        Server.Get<Rewards>().Add(player, REWARD_CLAIM_TYPES.LEADERBOARD, [Numbers.Prizes[board][place - 1]], new SFSObject()
            .PutText("leaderboardDate", ServerClock.LastDayOf(period, DaysOf(board)))
            .PutInt("type", (int)board)
            .PutInt("place", place));

    /// <summary>The period for which a player can still get a prize, only once; 0 for none.</summary>
    static int TakeUnpaid(Player player, LEADERBOARD_TYPES board, int last)
    {
        var winnings = player.State<Winnings>();
        var paid = winnings.Paid.GetValueOrDefault(board);
        var unpaid = winnings.Chips.GetValueOrDefault(board, []).Keys.Where(period => period > paid && period <= last)
            .DefaultIfEmpty(0).Max();
        // It lies far ahead when the computer's clock was put back since. When it was put back a little, the prizes are paid already.
        if (unpaid > 0 || paid > last + 1) winnings.Paid[board] = last;
        return unpaid;
    }

    /// <summary>The best first. Of equals, who came to the game first.</summary>
    List<(Player Player, long Chips)> Ranking(IEnumerable<Player> players, LEADERBOARD_TYPES board, int period)
    {
        var (chips, winnings) = (wealth.Facts, gains.Facts);
        List<(Player Player, long Chips)> ranking =
            [.. players.Select(player => (Player: player, Chips: Score(player))).Where(row => row.Chips > 0)];
        // OrderBy takes several times as long for everybody who ever played here.
        ranking.Sort((one, other) =>
            one.Chips != other.Chips ? other.Chips.CompareTo(one.Chips) : one.Player.Id.CompareTo(other.Player.Id));
        return ranking;

        long Score(Player player) => board switch
        {
            LEADERBOARD_TYPES.RICHY or LEADERBOARD_TYPES.FRIENDLY => chips.GetValueOrDefault(player.Id),
            _ when player.IsComputer => ScoreOfComputer(player, board, period),
            _ => winnings.GetValueOrDefault(player.Id)?.Chips.GetValueOrDefault(board)?.GetValueOrDefault(period) ?? 0,
        };
    }

    /// <summary>Equals share a place and its prize; 0 for who has won nothing.</summary>
    static int PlaceOf(long chips, List<(Player Player, long Chips)> ranking) =>
        chips == 0 ? 0 : 1 + ranking.FindIndex(row => row.Chips == chips);

    /// <summary>Computer players win all day long, each with an own luck that the period decides.</summary>
    long ScoreOfComputer(Player player, LEADERBOARD_TYPES board, int period)
    {
        var days = DaysOf(board);
        var luck = new Random(player.Id * 7919 + (int)board * 104_729 + period * 31).NextDouble();
        var most = player.Profile.Level * Numbers.ComputerGain * Math.Max(1, days);
        return (long)(most * luck * luck * (days == 0 ? 1 : Clock.PartOver(period, days)));
    }

    long TimeLeft(LEADERBOARD_TYPES board) => Clock.Until(Clock.EndOf(PeriodOf(board), DaysOf(board)));

    int PeriodOf(LEADERBOARD_TYPES board) => PeriodOf(board, Clock.EpochMs);
    int PeriodOf(LEADERBOARD_TYPES board, long date) => DaysOf(board) is > 0 and var days ? Clock.Period(days, date) : 0;

    /// <summary>0 for a ranking that never ends.</summary>
    static int DaysOf(LEADERBOARD_TYPES board) => board switch
    {
        LEADERBOARD_TYPES.RICHY or LEADERBOARD_TYPES.FRIENDLY or LEADERBOARD_TYPES.FOOTBALL_BETS_ALL_TIME => 0,
        LEADERBOARD_TYPES.DAILY or LEADERBOARD_TYPES.FOOTBALL_BETS_YESTERDAY => 1,
        LEADERBOARD_TYPES.SPECIAL => 14,
        _ => 7,
    };

    static SFSObject Write(Player player, long chips, int rank) => new SFSObject()
        .PutInt("dbId", player.Id)
        .PutInt("level", player.Profile.Level)
        .PutInt("bi", Badges.Of(player))
        .PutInt("rank", rank)
        .PutText("name", player.Profile.Name)
        .PutText("profilePhoto", player.Profile.Photo)
        .PutLong("chip", chips);
}

/// <param name="Prizes">For the first places, when the period is over.</param>
/// <param name="ComputerGain">What a very lucky computer player wins a day, times the level.</param>
sealed record LeaderboardNumbers(Dictionary<LEADERBOARD_TYPES, Product[]> Prizes, long ComputerGain);
