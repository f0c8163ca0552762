namespace Tarvo.LocalServer.Lobby;

/// <summary>A tournament: a ticket holder plays one game after the other, until the lives are used up or every stage is won.</summary>
sealed class Knockout : Feature<KnockoutNumbers>
{
    const int DaysOfTournament = 7;
    const double SecondsToMatch = 4, SecondsToTable = 3;

    sealed class Ticket
    {
        /// <summary>The tournament that it is for; 0 for none.</summary>
        public int Tournament { get; set; }
        public int Bet { get; set; }
        public int Stage { get; set; }
        public int Lives { get; set; }

        /// <summary>Until then a player without lives can buy one.</summary>
        public long End { get; set; }
    }

    readonly List<Player> queue = [];

    /// <summary>Who has opponents and is on the way to the table.</summary>
    readonly HashSet<Player> matched = [];

    /// <summary>The one running game that counts for a player's ticket.</summary>
    readonly Dictionary<Player, Table> games = [];

    public Knockout()
    {
        On(START_KNOCKOUT, (player, o) => Buy(player, o.Int("betAmountIndex")));
        On(DELETE_KNOCKOUT, (player, _) => Delete(player));
        On(JOIN_KNOCKOUT_QUEUE, (player, _) => Queue(player));
        On(LEAVE_KNOCKOUT_QUEUE, (player, _) => Leave(player));
    }

    /// <summary>When the running tournament began, in milliseconds since 1970.</summary>
    public long Began => Clock.EndOf(Tournament - 1, DaysOfTournament);

    /// <summary>Milliseconds until it ends.</summary>
    public long TimeLeft => Clock.Until(Clock.EndOf(Tournament, DaysOfTournament));

    int Tournament => Clock.Period(DaysOfTournament);

    protected internal override void Start()
    {
        Server.Get<GameTables>().GameFinished += OnGameFinished;
        Server.Get<GameTables>().GameGivenUp += (table, player) => Finish(player, table, hasWon: false);
    }

    protected override void Check()
    {
        Demand(TableGames.All.Contains(Numbers.Game), "game", "has no tables");
        Demand(Numbers.Stages > 0, "stages", "must be at least 1");
        Demand(Numbers.Lives > 0, "lives", "must be at least 1");
        Demand(Numbers.Bets.Length > 0, "bets", "needs a bet");
        DemandFew(Numbers.Stages, "stages");
        DemandFactor(Numbers.Prize, "prize");
    }

    /// <summary>Ends the search for opponents, as the client has told the player when the connection broke.</summary>
    protected internal override void SignedOut(Player player)
    {
        queue.Remove(player);
        matched.Remove(player);
    }

    protected internal override void SignedIn(Player player) => EndOldTicket(player);
    protected internal override void NewDay(Player player) => EndOldTicket(player);

    protected internal override IEnumerable<SFSVariable> OwnVariables(Player player) =>
        [Of(player) is { } ticket ? Variable(ticket) : SFSVariable.None(UserVariableNames.KNOCKOUT)];

    protected internal override void AddSettings(Player player, SFSObject settings) => settings.PutObject("knockout", new SFSObject()
        .PutInt("knockoutId", Tournament)
        .PutInt("gameType", (int)Numbers.Game)
        .PutInt("finishType", (int)GAME_FINISH_TYPE.ROUND)
        .PutInt("stageCount", Numbers.Stages)
        .PutInt("rewardMultiplier", Numbers.Prize)
        .PutInt("defaultHealth", Numbers.Lives)
        .PutInt("minLevelRequired", Numbers.LeastLevel)
        .PutLong("finishTime", TimeLeft)
        .PutLong("remainingJoinTime", Numbers.NoEntry.Ms())
        .PutLong("startTime", 0)
        .PutArray("bets", Numbers.Bets.Select(bet => new SFSObject()
            .PutLong("betAmount", bet)
            .PutLongs("exchangeAmounts", [.. Enumerable.Range(0, Numbers.Stages).Select(PriceOfLife)])).ToSFSArray()));

    /// <summary>A life costs more at each stage. None for a player who needs none.</summary>
    public IReadOnlyList<Price>? PricesOfLife(Player player) =>
        Of(player) is { Lives: 0 } ticket
            ? [new(new(PRODUCT_TYPES.KNOCKOUT_HEALTH, 1), PriceOfLife(ticket.Stage))]
            : null;

    public void AddLives(Player player, int lives)
    {
        if (Of(player) is not { } ticket) return;
        ticket.Lives = Math.Min(Numbers.Lives, ticket.Lives + lives);
        Push(player);
    }

    /// <summary>The dearest when there are fewer kinds of tickets than at its sale.</summary>
    int BetOf(Ticket ticket) => Math.Min(ticket.Bet, Numbers.Bets.Length - 1);

    long PrizeOf(Ticket ticket) => Numbers.Bets[BetOf(ticket)] * Numbers.Prize;

    /// <summary>Until then there is time enough to win from a stage on, in milliseconds since 1970.</summary>
    long LastEntry(int stage) =>
        Clock.EndOf(Tournament, DaysOfTournament) - Numbers.NoEntry.Ms() * (Numbers.Stages - stage) / Numbers.Stages;

    long PriceOfLife(int stage) => Numbers.LifePrice * (stage + 1L);

    /// <summary>A ticket without lives is only good while one can be bought.</summary>
    Ticket? Of(Player player) =>
        player.State<Ticket>() is var ticket && IsInTime(player, ticket)
            && (ticket.Lives > 0 || Clock.Until(ticket.End, Numbers.TimeToBuyLife) > 0)
            ? ticket
            : null;

    /// <summary>Whether the ticket counts: in its tournament, and until the end of a game that began there and may win the prize.</summary>
    bool IsInTime(Player player, Ticket ticket) => IsGood(ticket)
        || ticket.Tournament > 0 && games.GetValueOrDefault(player) is { } table && Server.Room(table.Room.Id) != null;

    /// <summary>A ticket for a later tournament was sold when the computer's clock stood ahead. It counts too, since it was paid.</summary>
    bool IsGood(Ticket ticket) => ticket.Tournament >= Tournament;

    /// <summary>Deletes a ticket that no longer counts. If it had lives left, the player is told why the stages begin anew.</summary>
    void EndOldTicket(Player player)
    {
        var ticket = player.State<Ticket>();
        if (ticket.Tournament == 0 || IsInTime(player, ticket)) return;
        if (ticket.Lives > 0) Server.Get<News>().Post(player, "ticketEnded", new() { Place = PLACE.NOTIFICATION_BAR });
        Delete(player);
    }

    /// <summary>The client waits to hear what ticket its player has, also when that is none.</summary>
    void Buy(Player player, int bet)
    {
        if (Sells(player, bet) && player.Pay(chips: Numbers.Bets[bet]))
        {
            var ticket = player.State<Ticket>();
            (ticket.Tournament, ticket.Bet, ticket.Stage, ticket.Lives) = (Tournament, bet, 0, Numbers.Lives);
            games.Remove(player); // it was begun with another ticket
        }
        Push(player);
    }

    bool Sells(Player player, int bet) => Of(player) == null && player.Profile.Level >= Numbers.LeastLevel
        && bet >= 0 && bet < Numbers.Bets.Length && TimeLeft > Numbers.NoEntry.Ms();

    void Delete(Player player)
    {
        player.State<Ticket>().Tournament = 0;
        queue.Remove(player);
        Push(player);
    }

    void Queue(Player player)
    {
        if (Of(player) is not { Lives: > 0 } || queue.Contains(player) || player.Room != null) return;
        if (Server.Get<GameTables>().TryReturn(player)) return;
        player.Send(JOIN_KNOCKOUT_QUEUE);
        queue.Add(player);
        if (queue.Count == 1) Clock.After(SecondsToMatch, Match);
    }

    /// <summary>It also succeeds for a player who isn't queued: a client keeps its player waiting until it does.</summary>
    void Leave(Player player)
    {
        queue.Remove(player);
        player.Send(LEAVE_KNOCKOUT_QUEUE, new SFSObject().PutBool("isSuccess", !matched.Contains(player)));
    }

    /// <summary>
    /// All who wait play against each other. Who is left over waits for others once more, and then computer players take their seats.
    /// </summary>
    void Match()
    {
        queue.RemoveAll(player => player.Room != null); // some have sat down elsewhere meanwhile
        if (queue.Count == 0) return;
        var seats = GameUtils.PlayerCountByGame(Numbers.Game);
        do
        {
            List<Player> players = [.. queue.Take(seats)];
            queue.RemoveRange(0, players.Count);
            players.AddRange(Server.Players.Company(seats - players.Count));
            Match(players);
        }
        while (queue.Count >= seats);
        if (queue.Count > 0) Clock.After(SecondsToMatch, Match);
    }

    void Match(List<Player> players)
    {
        foreach (var player in players)
        {
            var profiles = players.OrderBy(other => other != player).Select(other => new SFSObject()
                .PutInt("dbId", other.Id)
                .PutText("name", other.Profile.Name)
                .PutText("profilePhoto", other.Profile.Photo));
            player.Send(KNOCKOUT_MATCHED, new SFSObject().PutArray("profiles", profiles.ToSFSArray()));
        }
        matched.UnionWith(players);
        Clock.After(SecondsToTable, () => Play(players));
    }

    void Play(List<Player> players)
    {
        var present = players.FindAll(player => matched.Contains(player) && player.Room == null
            && (player.IsComputer || Of(player) is { Lives: > 0 } && Server.Get<GameTables>().KeptFor(player) == null));
        matched.ExceptWith(players);
        if (present.TrueForAll(player => player.IsComputer)) return;
        var table = Server.Get<GameTables>().OpenKnockout(Numbers.Game, present);
        foreach (var person in present.Where(player => !player.IsComputer)) games[person] = table;
    }

    /// <summary>
    /// What the end of a game means for a side, from which everybody may have left. A loss hasn't cost its life yet. Computer players
    /// have only one.
    /// </summary>
    public KNOCKOUT_RESULT Verdict(IEnumerable<Player> side, bool hasWon) =>
        !side.Any() ? KNOCKOUT_RESULT.EMPTY
        : hasWon ? KNOCKOUT_RESULT.WINNER
        : side.Any(player => !player.IsComputer && Of(player) is { Lives: > 1 } ticket && IsGood(ticket))
            ? KNOCKOUT_RESULT.REPLAY
        : KNOCKOUT_RESULT.KNOCKED_OUT;

    void OnGameFinished(GameResult result)
    {
        foreach (var player in result.Table.Players.OfType<Player>()) Finish(player, result.Table, result.Winners.Contains(player));
    }

    void Finish(Player player, Table table, bool hasWon)
    {
        if (games.GetValueOrDefault(player) != table) return;
        var ticket = Of(player);
        games.Remove(player);
        if (ticket == null) return;
        Server.Get<Missions>().Report(player, MissionType.PlayKnockout, Numbers.Bets[BetOf(ticket)]);
        if (hasWon) ticket.Stage++;
        else if (--ticket.Lives == 0) ticket.End = Math.Min(Clock.EpochMs + Numbers.TimeToBuyLife.Ms(), LastEntry(ticket.Stage));
        if (ticket.Stage < Numbers.Stages)
        {
            EndOldTicket(player);
            Push(player);
            return;
        }
        Delete(player);
        Server.Get<Rewards>().Add(player, REWARD_CLAIM_TYPES.KNOCKOUT_REWARD, [new(PRODUCT_TYPES.CHIP, PrizeOf(ticket))]);
    }

    SFSVariable Variable(Ticket ticket) => new(UserVariableNames.KNOCKOUT, new SFSObject()
        .PutInt(UserVariableNames.KNOCKOUT_INDEX, ticket.Stage)
        .PutInt(UserVariableNames.KNOCKOUT_BET_INDEX, BetOf(ticket))
        .PutInt(UserVariableNames.STAGE_COUNT, Numbers.Stages)
        .PutInt(UserVariableNames.REWARD_MULTIPLIER, Numbers.Prize)
        .PutLong(UserVariableNames.REWARD_AMOUNT, PrizeOf(ticket))
        .PutInt(UserVariableNames.HEALTH_COUNT, ticket.Lives)
        .PutInt(UserVariableNames.MAX_HEALTH_COUNT, Numbers.Lives)
        .PutLong(UserVariableNames.BUY_HEALTH_DATE, ticket.End));
}

/// <param name="Prize">For all stages, as a multiple of the ticket's price.</param>
/// <param name="LifePrice">Money for a life at the first stage.</param>
/// <param name="NoEntry">
/// For so long before its end no ticket is sold: nobody could play all stages any more. A life is sold a little longer, by the stages won.
/// </param>
sealed record KnockoutNumbers(
    GAME_TYPES Game, int LeastLevel, int Stages, int Lives, int Prize, long[] Bets, long LifePrice, TimeSpan TimeToBuyLife,
    TimeSpan NoEntry);
