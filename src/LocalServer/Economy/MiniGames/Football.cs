/*
 * Keeps a league of matches going and takes bets on them. GoOn runs at the start and then
 * schedules itself again: it applies the troubles that are due, finishes matches whose time is
 * over, drops old ones and plans new ones. Bet only adds chips to a match; Finish draws the result
 * later and pays through Rewards, and a cancellation gives stakes back the same way. They share
 * the Season in the server's state. A match's phase isn't stored as such but follows from its
 * flags, its times and the clock.
 */
using System.Text.Json.Serialization;

namespace Tarvo.LocalServer.Economy.MiniGames;

/// <summary>Bets on matches of an invented league. They are played by the server's clock, whether or not somebody is there.</summary>
sealed class Football : MiniGame<FootballNumbers>
{
    /// <summary>
    /// The outcomes serve as indexes into the arrays of a match. Plan fills those in the order
    /// draw, home, away, so the enum values have to be 0, 1 and 2.
    /// </summary>
    const int Draw = (int)FOOTBALL_BET_TYPE.DRAW, Home = (int)FOOTBALL_BET_TYPE.HOME, Away = (int)FOOTBALL_BET_TYPE.AWAY, Outcomes = 3;
    const int TopMatches = 6, ShownLosses = 3, RestMatches = 5;
    /// <summary>
    /// Sets both how often GoOn runs and how often clients are told to ask again.
    /// </summary>
    const double MinutesBetweenSteps = 1;

    static readonly MATCH_STATE[] troubles = [MATCH_STATE.DELAYED_BEFORE_STARTED, MATCH_STATE.DELAYED_AFTER_STARTED, MATCH_STATE.CANCELED];

    sealed class Season
    {
        /// <summary>
        /// In the order in which they were planned. ListedFor and GoOn take the latest from the
        /// end, so new matches have to be added there.
        /// </summary>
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
        /// <summary>
        /// Starts with an invented crowd from Plan, to which the bets of players are added; only
        /// Bets says what has to be paid.
        /// </summary>
        public long[] BetCounts { get; set; } = [];
        public long[] BetChips { get; set; } = [];

        /// <summary>The chips of each player.</summary>
        public Dictionary<int, long[]> Bets { get; set; } = [];
        public int HomeGoals { get; set; }
        public int AwayGoals { get; set; }
        public bool IsFinished { get; set; }

        /// <summary>What will go wrong with it, and when.</summary>
        public MATCH_STATE? Trouble { get; set; }
        public long TroubleAt { get; set; }

        /// <summary>What has gone wrong, and until when it holds the match up.</summary>
        public MATCH_STATE? HeldBy { get; set; }
        /// <summary>
        /// Stays unset by a cancellation, which has no end; StateOf therefore asks for IsCanceled
        /// first.
        /// </summary>
        public long HeldUntil { get; set; }

        /// <summary>
        /// Follows from HeldBy, so it isn't stored a second time.
        /// </summary>
        [JsonIgnore]
        public bool IsCanceled => HeldBy == MATCH_STATE.CANCELED;

        [JsonIgnore]
        public int Outcome => HomeGoals > AwayGoals ? Home : HomeGoals < AwayGoals ? Away : Draw;
    }

    public Football() : base(GET_FOOTBALL_BETS_CONFIG, LEADERBOARD_TYPES.FOOTBALL_BETS_ALL_TIME, MissionType.PlayFootballBets) =>
        On(MAKE_FOOTBALL_BET, Bet);

    long Length => Numbers.Length.Ms();

    /// <summary>
    /// GoOn schedules its own next run, so one call is enough; another would set a second chain of
    /// runs going.
    /// </summary>
    protected internal override void Start() => GoOn();

    protected override void Check()
    {
        base.Check();
        // GoOn divides by this time and steps forward by it, and Plan takes the first two clubs of
        // its list.
        Demand(Numbers.Every > TimeSpan.Zero, "every", "must be more than nothing");
        DemandFew(Numbers.Ahead, "ahead");
        Demand(Numbers.Clubs.Length > 1, "clubs", "needs two clubs");
    }

    protected override bool IsDecidedAtOnce => false;

    protected internal override void AddSettings(Player player, SFSObject settings) => settings.PutBool("isFootballBetsActive", true);

    /// <summary>Delays or cancels a match now.</summary>
    public void Disturb(int matchId, MATCH_STATE trouble)
    {
        // Throws if there is no such match. The time is set too, because an interruption counts
        // its delay from TroubleAt.
        var match = Server.State<Season>().Matches.Single(match => match.Id == matchId);
        (match.Trouble, match.TroubleAt) = (trouble, Clock.EpochMs);
        Disturb(match);
    }

    protected override void Describe(Player player, SFSObject config)
    {
        var matches = ListedFor(player);
        config.PutLong("footballBetsConfigUpdate", TimeSpan.FromMinutes(MinutesBetweenSteps).Ms())
            .PutLong("yesterdayTotalRewards", Server.Get<Leaderboards>().Yesterday(LEADERBOARD_TYPES.FOOTBALL_BETS_YESTERDAY))
            .PutInt("topTicketsMatchCount", TopMatches)
            .PutInt("topBetsMatchCount", TopMatches)
            .PutArray("footballBets", matches.Select(Write).ToSFSArray())
            .PutArray("userFootballBets", matches.Where(match => match.Bets.ContainsKey(player.Id)).Select(match => new SFSObject()
                .PutInt("matchDbId", match.Id)
                .PutArray("footballBets", match.Bets[player.Id].Select((chips, outcome) => new SFSObject()
                    .PutInt("givenBet", outcome).PutLong("betAmount", chips)).ToSFSArray())).ToSFSArray());
    }

    /// <summary>Of the finished matches only the last few on which the player has lost: a win is told by its reward.</summary>
    List<Match> ListedFor(Player player)
    {
        var matches = Server.State<Season>().Matches;
        // Without a bet the left side is null, which isn't equal to 0, so such matches stay out.
        // Chips of [0, 500, 0] on a draw give 0 at the place of the draw: lost.
        var lost = matches.Where(match => match.IsFinished && match.Bets.GetValueOrDefault(player.Id)?[match.Outcome] == 0);
        return [.. lost.TakeLast(ShownLosses), .. matches.Where(match => !match.IsFinished && !IsLongCanceled(match))];
    }

    void Bet(Player player, SFSObject o)
    {
        // BetTimeOf is 0 for cancelled matches, so the same test refuses them and those that have
        // begun.
        if (Server.State<Season>().Matches.Find(match => match.Id == o.Int("matchId") && BetTimeOf(match) > 0) is not { } match)
        {
            // It was cancelled or has begun since the client asked for the matches.
            player.Send(MAKE_FOOTBALL_BET, Result(new(), MinigameResultcode.ConfigUpdated));
            return;
        }
        var outcome = o.Int("betType");
        // An unknown outcome or stake index becomes a stake of 0. The outcome is tested here
        // because it is used as an index below.
        var stake = outcome is < Draw or > Away ? 0 : Numbers.Stakes.ElementAtOrDefault(o.Int("betAmountIndex"));
        Play(player, MAKE_FOOTBALL_BET, o, stake, chips =>
        {
            // Further bets on the same match add up: 500 on the home club twice makes [0, 1000,
            // 0].
            if (!match.Bets.TryGetValue(player.Id, out var bets)) match.Bets[player.Id] = bets = new long[Outcomes];
            bets[outcome] += chips;
            match.BetCounts[outcome]++;
            match.BetChips[outcome] += chips;
            // No win yet: Finish settles the bet when the match is over.
            return (new SFSObject(), 0);
        });
    }

    /// <summary>Ends what is over, pays for it, and sets the next matches.</summary>
    void GoOn()
    {
        var matches = Server.State<Season>().Matches;
        // Comes before finishing, since a trouble can cancel a match or move its end. After a long
        // pause of the server both may be due in the same run, and a cancelled match must not get
        // a result.
        foreach (var match in matches.Where(match => match.Trouble != null && match.TroubleAt <= Clock.EpochMs)) Disturb(match);
        foreach (var match in matches.Where(match => !match.IsFinished && !match.IsCanceled && EndOf(match) <= Clock.EpochMs))
            Finish(match);
        var every = Numbers.Every.Ms();
        // They were set while the computer's clock stood ahead, and would keep all others from being set.
        var unreal = matches.FindAll(match => match.Start > Clock.EpochMs + Numbers.Ahead * every + ServerClock.DayMs);
        // Has to come before the removal: it looks the match up by its number and gives the stakes
        // back.
        foreach (var match in unreal.Where(match => !match.IsFinished)) Disturb(match.Id, MATCH_STATE.CANCELED);
        // Ended matches stay for a day, in which ListedFor can still show them to those who lost.
        // No open bet is lost here, as whatever is over was finished or cancelled above.
        matches.RemoveAll(match => unreal.Contains(match) || EndOf(match) + ServerClock.DayMs < Clock.EpochMs);

        // The first multiple of the interval after both now and the latest start. With an interval
        // of 600,000 ms and a latest start at 1,250,000, that is 2 * 600,000 + 600,000 =
        // 1,800,000.
        var next = Math.Max(Clock.EpochMs, matches.Select(match => match.Start).DefaultIfEmpty(0).Max()) / every * every + every;
        // The range takes up to five of the latest matches, and none from an empty list. Each new
        // match is added before the next is planned, so its clubs rest too.
        for (; next <= Clock.EpochMs + Numbers.Ahead * every; next += every)
            matches.Add(Plan(next, matches[^Math.Min(RestMatches, matches.Count)..]));
        Clock.After(MinutesBetweenSteps * 60, GoOn);
    }

    /// <param name="before">The clubs of these matches rest, if there are enough others.</param>
    Match Plan(long start, List<Match> before)
    {
        // A copy, because the shuffle works in place and would reorder the clubs in Numbers.
        string[] clubs = [.. Numbers.Clubs];
        Random.Shuffle(clubs);
        // False sorts before true and the sort is stable, so rested clubs come first and keep
        // their shuffled order. If fewer than two are rested, others fill the places.
        clubs = [.. clubs.OrderBy(club => before.Exists(match => match.HomeClub == club || match.AwayClub == club))];
        // The three chances add up to 1: a draw of 0.25 and a home share of 0.6 give 0.25, 0.45
        // and 0.3. None can be 0, which Pays needs as it divides by them.
        double draw = 0.2 + Random.NextDouble() * 0.1, home = (1 - draw) * (0.35 + Random.NextDouble() * 0.35);
        long[] crowd = [Random.Next(5, 50), Random.Next(10, 100), Random.Next(10, 100)];
        // What only colours the list follows from the start, and takes nothing from the source that decides the results.
        var whim = new Random((int)(start / 60_000));
        // An interruption comes at half the match, the other troubles half a length before the
        // start. For ten minutes from 12:00 that is 12:05 or 11:55.
        MATCH_STATE? trouble = whim.NextDouble() < Numbers.Troubled ? whim.Pick(troubles) : null;
        return new Match
        {
            Id = Server.NewNumber(),
            HomeClub = clubs[0],
            AwayClub = clubs[1],
            Start = start,
            Chances = [draw, home, 1 - draw - home],
            BetCounts = crowd,
            BetChips = [.. crowd.Select(bets => bets * whim.Pick(Numbers.Stakes))],
            Trouble = trouble,
            TroubleAt = trouble == MATCH_STATE.DELAYED_AFTER_STARTED ? start + Length / 2 : start - Length / 2,
        };
    }

    /// <summary>
    /// Needs Trouble and TroubleAt to be set. Clearing Trouble keeps GoOn from applying it again in
    /// its next run.
    /// </summary>
    void Disturb(Match match)
    {
        (match.HeldBy, match.Trouble) = (match.Trouble, null);
        // Moves the start itself, so betting stays open longer and the end moves along.
        if (match.HeldBy == MATCH_STATE.DELAYED_BEFORE_STARTED) match.HeldUntil = match.Start += Numbers.Delay.Ms();
        // The start stays, and EndOf adds the delay. Ten minutes from 12:00 with a delay of five:
        // held from 12:05 to 12:10, over at 12:15.
        if (match.HeldBy == MATCH_STATE.DELAYED_AFTER_STARTED) match.HeldUntil = match.TroubleAt + Numbers.Delay.Ms();
        if (!match.IsCanceled) return;
        foreach (var (id, bets) in match.Bets)
        {
            // Gives back the chips on all outcomes together; bets of players who are no longer
            // found are passed over.
            if (Server.Players.Find(id) is { } player) Pay(player, match, REWARD_CLAIM_TYPES.FOOTBALL_BETS_REFUND, bets.Sum());
        }
        // GoOn may cancel a match that is cancelled already; without bets nothing is paid twice.
        match.Bets.Clear();
    }

    void Finish(Match match)
    {
        // The outcome is drawn first and the score made to fit: the loser gets 0 to 2 goals, the
        // winner 1 to 3 more. Match.Outcome reads the same result back from the goals.
        var outcome = Random.PickIndex(match.Chances);
        int less = Random.Next(3), more = outcome == Draw ? less : less + Random.Next(1, 4);
        (match.HomeGoals, match.AwayGoals) = outcome == Home ? (more, less) : (less, more);
        // Set before paying, because Pay writes the state of the match into the reward.
        match.IsFinished = true;
        foreach (var (id, bets) in match.Bets)
        {
            if (Server.Players.Find(id) is not { } player) continue;
            // Chips on several outcomes count as one stake: [100, 200, 0] with the home club
            // winning at 2.5 is a stake of 300 and a win of 500.
            var (stake, win) = (bets.Sum(), (long)(bets[outcome] * (decimal)Pays(match, outcome)));
            if (win > 0) Pay(player, match, REWARD_CLAIM_TYPES.FOOTBALL_BETS_REWARD, win);
            CountResult(player, stake, win);
            // Takes the time when the match ended, not the present, as GoOn may get to it much
            // later.
            Server.Get<Leaderboards>().Won(player, LEADERBOARD_TYPES.FOOTBALL_BETS_YESTERDAY, win - stake, date: EndOf(match));
        }
    }

    /// <summary>
    /// The reward carries clubs and score itself, so it doesn't need the match, which GoOn removes
    /// in time.
    /// </summary>
    void Pay(Player player, Match match, REWARD_CLAIM_TYPES kind, long chips) =>
        Server.Get<Rewards>().Add(player, kind, [new(PRODUCT_TYPES.CHIP, chips)], new SFSObject()
            .PutInt("matchId", match.Id)
            .PutText("homeClubName", match.HomeClub)
            .PutText("awayClubName", match.AwayClub)
            .PutText("homeKit", Kit(match.HomeClub))
            .PutText("awayKit", Kit(match.AwayClub))
            .PutInt("homeScore", match.HomeGoals)
            .PutInt("awayScore", match.AwayGoals)
            .PutInt("matchStatus", (int)StateOf(match)));

    /// <summary>Fair odds less the house edge.</summary>
    float Pays(Match match, int outcome) => (float)(Math.Floor((1 - Numbers.HouseEdge) / match.Chances[outcome] * 100) / 100);

    /// <summary>
    /// A delay before the start is already in Start; adding it here would count it twice.
    /// </summary>
    long EndOf(Match match) => match.Start + Length + (match.HeldBy == MATCH_STATE.DELAYED_AFTER_STARTED ? Numbers.Delay.Ms() : 0);

    /// <summary>
    /// Until the time it would have ended, a cancelled match stays in the list, so that clients can
    /// show what became of it.
    /// </summary>
    bool IsLongCanceled(Match match) => match.IsCanceled && EndOf(match) <= Clock.EpochMs;

    long BetTimeOf(Match match) => match.IsCanceled ? 0 : Clock.Until(match.Start);

    /// <summary>
    /// The order counts: HeldBy stays set after a delay has passed, so a finished match is told
    /// first, and a delay only until HeldUntil. A postponed match shows its delay up to the new
    /// start although bets are still taken.
    /// </summary>
    MATCH_STATE StateOf(Match match) => match switch
    {
        { IsFinished: true } => MATCH_STATE.FINISHED,
        { HeldBy: { } trouble } when match.IsCanceled || match.HeldUntil > Clock.EpochMs => trouble,
        _ => match.Start > Clock.EpochMs ? MATCH_STATE.IN_BET : MATCH_STATE.PLAYING,
    };

    /// <summary>
    /// The goals are 0 until Finish draws them, so a running match tells nothing of its result.
    /// </summary>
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
        .PutLong("betRemainingTime", BetTimeOf(match));

    static SFSObject Club(string name) => new SFSObject().PutText("name", name).PutText("kit", Kit(name));
    static string Kit(string club) => $"RESOURCE_Kits/{club}";
}

/// <param name="Every">Time between two matches.</param>
/// <param name="Length">Of a match.</param>
/// <param name="Ahead">How many matches one can bet on at a time.</param>
/// <param name="Troubled">The part of the matches that is postponed, interrupted or cancelled.</param>
/// <param name="Delay">By how much a match is postponed or interrupted.</param>
sealed record FootballNumbers(
    double HouseEdge, long[] Stakes, TimeSpan Every, TimeSpan Length, int Ahead, double Troubled, TimeSpan Delay, string[] Clubs)
    : MiniGameNumbers(HouseEdge, Stakes);
