namespace Tarvo.LocalServer.Economy.MiniGames;

/// <summary>Bets on matches of an invented league. They are played by the server's clock, whether or not somebody is there.</summary>
sealed class Football : MiniGame<FootballNumbers>
{
    const int Draw = (int)FOOTBALL_BET_TYPE.DRAW, Home = (int)FOOTBALL_BET_TYPE.HOME, Away = (int)FOOTBALL_BET_TYPE.AWAY, Outcomes = 3;
    const double MinutesToLook = 1;

    sealed class Season
    {
        public List<Match> Matches { get; set; } = [];
    }

    sealed class Match
    {
        public int Id { get; set; }
        public string HomeClub { get; set; } = "";
        public string AwayClub { get; set; } = "";
        public long Start { get; set; }

        /// <summary>By outcome, as the two below.</summary>
        public double[] Chances { get; set; } = [];
        public long[] BetCounts { get; set; } = [];
        public long[] BetChips { get; set; } = [];

        /// <summary>The chips of each player.</summary>
        public Dictionary<int, long[]> Bets { get; set; } = [];
        public int HomeGoals { get; set; }
        public int AwayGoals { get; set; }
        public bool IsFinished { get; set; }
    }

    public Football() : base(GET_FOOTBALL_BETS_CONFIG, LEADERBOARD_TYPES.FOOTBALL_BETS_ALL_TIME, MissionType.PlayFootballBets) =>
        On(MAKE_FOOTBALL_BET, Bet);

    long Length => Numbers.Length.Ms();

    protected internal override void Start() => Look();

    protected internal override void AddSettings(Player player, SFSObject settings) => settings.PutBool("isFootballBetsActive", true);

    protected override void Describe(Player player, SFSObject config)
    {
        var matches = Server.State<Season>().Matches;
        config.PutLong("footballBetsConfigUpdate", TimeSpan.FromMinutes(MinutesToLook).Ms())
            .PutLong("yesterdayTotalRewards", Server.Get<Leaderboards>().Yesterday(player, LEADERBOARD_TYPES.FOOTBALL_BETS_YESTERDAY))
            .PutArray("footballBets", matches.Select(Write).ToSFSArray())
            .PutArray("userFootballBets", matches.Where(match => match.Bets.ContainsKey(player.Id)).Select(match => new SFSObject()
                .PutInt("matchDbId", match.Id)
                .PutArray("footballBets", match.Bets[player.Id].Select((chips, outcome) => new SFSObject()
                    .PutInt("givenBet", outcome).PutLong("betAmount", chips)).ToSFSArray())).ToSFSArray());
    }

    void Bet(Player player, SFSObject o)
    {
        var match = Server.State<Season>().Matches.Find(match => match.Id == o.Int("matchId") && match.Start > Clock.EpochMs);
        var outcome = o.Int("betType");
        var stake = match == null || outcome is < Draw or > Away ? 0 : Numbers.Stakes.ElementAtOrDefault(o.Int("betAmountIndex"));
        Play(player, MAKE_FOOTBALL_BET, o, stake, chips =>
        {
            if (!match!.Bets.TryGetValue(player.Id, out var bets)) match.Bets[player.Id] = bets = new long[Outcomes];
            bets[outcome] += chips;
            match.BetCounts[outcome]++;
            match.BetChips[outcome] += chips;
            return (new SFSObject(), 0);
        });
    }

    /// <summary>Ends what is over, pays for it, and sets the next matches.</summary>
    void Look()
    {
        var matches = Server.State<Season>().Matches;
        foreach (var match in matches.Where(match => !match.IsFinished && match.Start + Length <= Clock.EpochMs)) Finish(match);
        matches.RemoveAll(match => match.Start + Length + ServerClock.DayMs < Clock.EpochMs);

        var every = Numbers.Every.Ms();
        var next = Math.Max(Clock.EpochMs, matches.Select(match => match.Start).DefaultIfEmpty(0).Max()) / every * every + every;
        for (; next <= Clock.EpochMs + Numbers.Ahead * every; next += every) matches.Add(Plan(next));
        Clock.After(MinutesToLook * 60, Look);
    }

    Match Plan(long start)
    {
        string[] clubs = [.. Numbers.Clubs];
        Random.Shuffle(clubs);
        double draw = 0.2 + Random.NextDouble() * 0.1, home = (1 - draw) * (0.35 + Random.NextDouble() * 0.35);
        long[] crowd = [Random.Next(5, 50), Random.Next(10, 100), Random.Next(10, 100)];
        return new Match
        {
            Id = Server.NewNumber(),
            HomeClub = clubs[0],
            AwayClub = clubs[1],
            Start = start,
            Chances = [draw, home, 1 - draw - home],
            BetCounts = crowd,
            BetChips = [.. crowd.Select(bets => bets * Numbers.Stakes[0])],
        };
    }

    void Finish(Match match)
    {
        var outcome = Random.PickIndex(match.Chances);
        int less = Random.Next(3), more = outcome == Draw ? less : less + Random.Next(1, 4);
        (match.HomeGoals, match.AwayGoals) = outcome == Home ? (more, less) : (less, more);
        match.IsFinished = true;
        foreach (var (id, bets) in match.Bets)
        {
            if (bets[outcome] == 0 || Server.Players.Find(id) is not { } player) continue;
            var win = (long)(bets[outcome] * (decimal)Pays(match, outcome));
            Server.Get<Rewards>().Add(player, REWARD_CLAIM_TYPES.FOOTBALL_BETS_REWARD, [new(PRODUCT_TYPES.CHIP, win)], new SFSObject()
                .PutInt("matchId", match.Id)
                .PutText("homeClubName", match.HomeClub)
                .PutText("awayClubName", match.AwayClub)
                .PutText("homeKit", Kit(match.HomeClub))
                .PutText("awayKit", Kit(match.AwayClub))
                .PutInt("homeScore", match.HomeGoals)
                .PutInt("awayScore", match.AwayGoals)
                .PutInt("matchStatus", (int)StateOf(match)));
            CountWin(player, win);
            Server.Get<Leaderboards>().Won(player, LEADERBOARD_TYPES.FOOTBALL_BETS_YESTERDAY, win);
        }
    }

    /// <summary>Fair odds less the house edge.</summary>
    float Pays(Match match, int outcome) => (float)(Math.Floor((1 - Numbers.HouseEdge) / match.Chances[outcome] * 100) / 100);

    MATCH_STATE StateOf(Match match) =>
        match.IsFinished ? MATCH_STATE.FINISHED : match.Start > Clock.EpochMs ? MATCH_STATE.IN_BET : MATCH_STATE.PLAYING;

    SFSObject Write(Match match) => new SFSObject()
        .PutInt("id", match.Id)
        .PutInt("matchState", (int)StateOf(match))
        .PutObject("homeClub", Club(match.HomeClub))
        .PutObject("awayClub", Club(match.AwayClub))
        .PutInt("homeScore", match.HomeGoals)
        .PutInt("awayScore", match.AwayGoals)
        .PutFloat("homeBet", Pays(match, Home))
        .PutFloat("drawBet", Pays(match, Draw))
        .PutFloat("awayBet", Pays(match, Away))
        .PutLong("homeBetCount", match.BetCounts[Home])
        .PutLong("drawBetCount", match.BetCounts[Draw])
        .PutLong("awayBetCount", match.BetCounts[Away])
        .PutLong("homeTotalBetAmount", match.BetChips[Home])
        .PutLong("drawTotalBetAmount", match.BetChips[Draw])
        .PutLong("awayTotalBetAmount", match.BetChips[Away])
        .PutLong("matchStartDate", match.Start)
        .PutLong("betRemainingTime", Clock.Until(match.Start));

    static SFSObject Club(string name) => new SFSObject().PutText("name", name).PutText("kit", Kit(name));
    static string Kit(string club) => $"RESOURCE_Kits/{club}";
}

/// <param name="Every">Time between two matches.</param>
/// <param name="Length">Of a match.</param>
/// <param name="Ahead">How many matches one can bet on at a time.</param>
sealed record FootballNumbers(double HouseEdge, long[] Stakes, TimeSpan Every, TimeSpan Length, int Ahead, string[] Clubs)
    : MiniGameNumbers(HouseEdge, Stakes);
