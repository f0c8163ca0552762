namespace Tarvo.LocalServer.Lobby;

/// <summary>What players have done at the tables, and whom they met there.</summary>
sealed class Statistics : Feature
{
    const int MostRemembered = 10, MostMet = 30;

    sealed class Games
    {
        /// <summary>To the end.</summary>
        public int Played { get; set; }

        /// <summary>Those that the player walked out of, which are lost.</summary>
        public int GivenUp { get; set; }
        public int Won { get; set; }
        public int Pots { get; set; }

        /// <summary>Plays of mini-games, which are in none of the other numbers.</summary>
        public int MiniGames { get; set; }

        /// <summary>Whether each of the latest was won, the newest last.</summary>
        public List<bool> Latest { get; set; } = [];
        public Dictionary<GAME_TYPES, int> ByType { get; set; } = [];

        /// <summary>The largest fortune up to the last change.</summary>
        public long MostChips { get; set; }
        public int Day { get; set; }
        public int OfDay { get; set; }
        public List<Meeting> Met { get; set; } = [];
        internal int Begun => Played + GivenUp; // not stored

        public void Add(GAME_TYPES game, bool hasWon)
        {
            Latest = [.. Latest.Append(hasWon).TakeLast(MostRemembered)];
            ByType[game] = ByType.GetValueOrDefault(game) + 1;
        }
    }

    sealed record Meeting(int PlayerId, GAME_TYPES Game, long Date);

    public Statistics() => On(GET_RECENT_PLAYED, (player, _) => TellMet(player));

    protected internal override void Start()
    {
        Server.Get<GameTables>().GameFinished += Count;
        Server.Get<GameTables>().GameGivenUp += CountGivenUp;
    }

    /// <summary>The games of the day are counted anew.</summary>
    protected internal override void NewDay(Player player) => Push(player);

    protected internal override IEnumerable<SFSVariable> OwnVariables(Player player) =>
    [
        new(UserVariableNames.GAMES_COMPLETED_TODAY, OfToday(player)),
        new(UserVariableNames.GAMES_FINISHED, Of(player).Played),
        new(UserVariableNames.CAN_SHOW_RATING, Server.Get<Ratings>().CanAsk(player)),
    ];

    protected internal override IEnumerable<SFSVariable> SharedVariables(Player player) =>
        [new(UserVariableNames.GAMES_PLAYED, Of(player).Begun), new(UserVariableNames.GAME_WON, Of(player).Won)];

    public int Finished(Player player) => Of(player).Played;
    public int MiniGames(Player player) => Of(player).MiniGames;
    public int FinishedOfAnyKind(Player player) => Of(player).Played + Of(player).MiniGames;
    public int OfToday(Player player) => Of(player) is var games && games.Day == Clock.Day ? games.OfDay : 0;

    public void CountMiniGame(Player player)
    {
        Of(player).MiniGames++;
        Server.Get<Popups>().NoteMiniGame(player);
    }

    /// <summary>Remembers the largest fortune. To be called before it changes.</summary>
    public static void NoteChips(Player player)
    {
        var games = player.State<Games>();
        games.MostChips = Math.Max(games.MostChips, player.Profile.Chips);
    }

    /// <summary>Adds what a profile shows of them.</summary>
    public void Describe(Player player, SFSObject profile)
    {
        var games = Of(player);
        profile.PutInt("victory", games.Won).PutInt("totalPlayed", games.Begun).PutInt("gamesCompleted", games.Played)
            .PutInt("totalJackpot", games.Pots)
            .PutBools("lastGames", [.. games.Latest])
            .PutLong("maxChipAmount", Math.Max(games.MostChips, player.Profile.Chips))
            .PutInt("favoriteGame", (int)(games.ByType.Count == 0 ? GAME_TYPES.SOLO : games.ByType.MaxBy(game => game.Value).Key));
    }

    Games Of(Player player)
    {
        var games = player.State<Games>();
        // Computer players have a past too.
        if (player.IsComputer && games.Played == 0)
        {
            games.Played = player.Profile.Level * Random.Next(20, 40);
            games.Won = games.Played * Random.Next(20, 45) / 100;
            games.Pots = games.Won / 10;
            games.Latest = [.. Enumerable.Range(0, MostRemembered).Select(game => (games.Won >> game) % 2 == 1)];
        }
        return games;
    }

    void Count(GameResult result)
    {
        var table = result.Table;
        List<Player> players = [.. table.Players.OfType<Player>()];
        foreach (var player in players)
        {
            var hasWon = result.Winners.Contains(player);
            var games = Of(player);
            games.Played++;
            if (hasWon) games.Won++;
            if (result.PotWinners.Contains(player)) games.Pots++;
            games.Add(table.Game, hasWon);
            (games.OfDay, games.Day) = (games.Day == Clock.Day ? games.OfDay + 1 : 1, Clock.Day);
            Push(player);
            if (player.IsComputer) continue;
            Meet(player, players.Where(other => other != player), table.Game);
            Reward(player, table, result.GainOf(player), hasWon);
        }
    }

    void CountGivenUp(Table table, Player player)
    {
        var games = Of(player);
        games.GivenUp++;
        games.Add(table.Game, hasWon: false);
        Push(player);
        var others = table.Players.OfType<Player>().Where(other => other != player).ToList();
        Meet(player, others, table.Game);
        foreach (var other in others.Where(other => !other.IsComputer)) Meet(other, [player], table.Game);
    }

    void Meet(Player player, IEnumerable<Player> others, GAME_TYPES game)
    {
        var games = Of(player);
        var met = others.Select(other => new Meeting(other.Id, game, Clock.EpochMs)).ToList();
        games.Met =
        [
            .. met, .. games.Met.Where(old => met.TrueForAll(recent => recent.PlayerId != old.PlayerId)).Take(MostMet - met.Count),
        ];
    }

    void Reward(Player player, Table table, long gain, bool hasWon)
    {
        Server.Get<Levels>().FinishedGame(player, hasWon);
        // Friends could arrange who wins at a private table.
        if (table.Group.Kind != ROOM_TYPE.PRIVATE)
        {
            Server.Get<Leaderboards>().Won(player, LEADERBOARD_TYPES.DAILY, gain);
            Server.Get<Leaderboards>().Won(player, LEADERBOARD_TYPES.WEEKLY, gain);
            Server.Get<Leaderboards>().Won(player, LEADERBOARD_TYPES.SPECIAL, gain);
        }
        var missions = Server.Get<Missions>();
        missions.Report(player, MissionType.PlayGame, table.Bet, table.Game);
        if (hasWon) missions.Report(player, MissionType.WinGame, table.Bet, table.Game);
    }

    void TellMet(Player player)
    {
        var friends = Server.Get<FriendRequests>();
        player.Send(SET_RECENT_PLAYED, new SFSObject().PutArray("pl", Of(player).Met
            .Select(meeting => (Meeting: meeting, Other: Server.Players.Find(meeting.PlayerId)!))
            .Where(it => it.Other != null)
            .Select(it => new SFSObject()
                .PutInt("uid", it.Other.Id)
                .PutInt("gt", (int)it.Meeting.Game)
                .PutLong("ed", it.Meeting.Date)
                .PutText("fn", it.Other.Profile.Name)
                .PutText("pp", it.Other.Profile.Photo)
                .PutLong("ch", it.Other.Profile.Chips)
                .PutInt("lv", it.Other.Profile.Level)
                .PutInt("bi", Badges.Of(it.Other))
                .PutBool("br", friends.HasAsked(player, it.Other))).ToSFSArray()));
        Server.Get<Missions>().Report(player, MissionType.CheckLastPlayed);
    }
}
