namespace Tarvo.LocalServer.Teams;

/// <summary>
/// Cups that members win at the tables. They open chests for the team, and each week the teams with the most are rewarded.
/// </summary>
sealed class TeamEvents : Feature<TeamEventNumbers>
{
    const int DaysOfEvent = 7;

    sealed class Cups
    {
        public int Week { get; set; }
        public int Count { get; set; }

        /// <summary>The cups of the last week that was played on this server, which decide its prizes.</summary>
        public int LastCount { get; set; }
        public HashSet<int> Chests { get; set; } = [];
    }

    /// <summary>The cups of each team in the week before this one. They stay as they were when members come and go.</summary>
    sealed class LastWeek
    {
        /// <summary>The week in which the cups were counted.</summary>
        public int Week { get; set; }
        public Dictionary<int, int> Cups { get; set; } = [];
    }

    /// <summary>The cups that a team keeps for its chests when those who have won them go.</summary>
    sealed class Legacy
    {
        public int Week { get; set; }
        public Dictionary<int, int> Cups { get; set; } = [];
    }

    /// <summary>The week before which everybody's cups are settled.</summary>
    int settled = -1;

    Survey<Cups, int> contributors = null!;

    public TeamEvents()
    {
        On(TEAM_BATTLE_BOARD_REQUEST, (player, o) => TellBattle(player, o.Int("p"), o.Int("c")));
        On(TEAM_CHEST_PROGRESS_REQUEST, (player, _) => TellChest(player));
        On(TEAM_CHEST_CLAIM_REQUEST, (player, o) =>
        {
            var answer = new SFSObject().PutInt("c", o.Int("c")).PutInt("r", (int)Claim(player, o.Int("c")));
            Server.Answer(player, () => player.Send(TEAM_CHEST_CLAIM_RESPONSE, answer));
        });
    }

    TeamRegister Teams => Server.Get<TeamRegister>();
    int Week => Clock.Period(DaysOfEvent);

    protected internal override void Start()
    {
        Server.Get<GameTables>().GameFinished += Count;
        contributors = Server.Storage.Survey<Cups, int>(cups => cups.Count);
    }

    protected override void Check() => DemandFactor(Numbers.ComputerCups, "computerCups");

    protected internal override void SignedIn(Player player) => Of(player);

    protected internal override void NewDay(Player player)
    {
        Of(player);
        if (!Clock.IsFirstDayOfPeriod(DaysOfEvent)) return;
        player.Send(TEAM_CONFIG_RESPONSE, Teams.RulesFor(player));
        Teams.Push(player); // the medals have changed hands
    }

    /// <summary>Adds the rules of the events, and which chests the player has had.</summary>
    public void Describe(Player player, SFSObject rules)
    {
        rules.PutLong("cfd", Clock.EndOf(Week, DaysOfEvent)).PutInt("tcprm", Numbers.LeastContributors)
            .PutArray("tcr", Numbers.Chests.Select((chest, index) => new SFSObject()
                .PutInt("i", index + 1).PutInt("c", chest.Cups).PutArray("r", chest.Rewards.ToSFSArray())).ToSFSArray())
            .PutArray("tbr", Places(Numbers.TeamPrizes)).PutArray("tcpr", Places(Numbers.MemberPrizes));
        rules.Object("u")!.PutInts("cc", [.. Of(player).Chests]);

        static SFSArray Places(Product[] prizes) => prizes.Select((prize, index) => new SFSObject()
            .PutInt("p", index + 1)
            .PutArray("r", new[] { prize }.ToSFSArray())).ToSFSArray();
    }

    /// <summary>The medal that a team wears all week for its place in the week before; -1 for none.</summary>
    public int BadgeOf(Team team) => LastPlaceOf(team) is <= Badges.Medals and var place ? Badges.Medal(place) : -1;

    public int CupsOf(Player player) => player.IsComputer ? CupsOfComputer(player, Week) : Of(player).Count;

    /// <summary>To be called before a member goes: a chest that the team has reached stays open to the others.</summary>
    public void KeepCups(Team team, Player leaving) => LegacyOf(team).Cups[leaving.Id] = CupsOf(leaving);

    /// <summary>The members with their cups, the best first. Places bring prizes, so computer players have none: -1.</summary>
    public IEnumerable<(Player Player, int Cups, int Rank)> Ranking(Team team)
    {
        var cups = Teams.Members(team).ToDictionary(member => member, CupsOf);
        var ofPeople = People(cups.Keys).Select(member => cups[member]).ToList();
        return cups.OrderByDescending(row => row.Value).ThenBy(row => row.Key.IsComputer)
            .Select(row => (row.Key, row.Value, row.Key.IsComputer ? -1 : row.Value == 0 ? 0 : PlaceOf(row.Value, ofPeople)));
    }

    public static SFSObject Write(Player member, int cups, int rank) => new SFSObject()
        .PutInt("i", member.Id)
        .PutText("pp", member.Profile.Photo)
        .PutText("n", member.Profile.Name)
        .PutLong("c", member.Profile.Chips)
        .PutInt("lv", member.Profile.Level)
        .PutInt("bi", Badges.Of(member))
        .PutInt("cr", rank)
        .PutInt("cc", cups)
        .PutLong("l", member.Profile.LastSeen);

    void Count(GameResult result)
    {
        foreach (var winner in result.Winners.Where(winner => !winner.IsComputer && Teams.Of(winner) != null))
        {
            Of(winner).Count += result.Table.TeamCup;
            Server.Get<Missions>().Report(winner, MissionType.EarnTeamCup, result.Table.TeamCup);
        }
    }

    /// <summary>
    /// The player's cups of this week. The last week is settled first, for everybody at once: its prizes compare everybody's cups.
    /// </summary>
    Cups Of(Player player)
    {
        if (settled != Week)
        {
            settled = Week;
            foreach (var other in contributors.Facts.Keys.Select(Server.Players.Find).OfType<Player>().ToList()) Of(other);
        }
        var cups = player.State<Cups>();
        if (cups.Week == Week) return cups;
        (cups.LastCount, cups.Week, cups.Count) = (cups.Count, Week, 0);
        cups.Chests.Clear();
        if (cups.LastCount > 0 && Teams.Of(player) is { } team) PayPrizes(player, team);
        return cups;
    }

    void PayPrizes(Player player, Team team)
    {
        var date = ServerClock.LastDayOf(Week - 1, DaysOfEvent);
        var members = Teams.Members(team).ToList();
        Pay(REWARD_CLAIM_TYPES.TEAM_BATTLE, Numbers.TeamPrizes, LastPlaceOf(team));
        if (members.Count(member => LastCupsOf(member) > 0) < Numbers.LeastContributors) return;
        Pay(REWARD_CLAIM_TYPES.TEAM_CHEST, Numbers.MemberPrizes, PlaceOf(LastCupsOf(player), People(members).Select(LastCupsOf)));

        void Pay(REWARD_CLAIM_TYPES kind, Product[] prizes, int place)
        {
            if (place > prizes.Length) return;
            Server.Get<Rewards>().Add(player, kind, [prizes[place - 1]], new SFSObject().PutInt("place", place).PutText("date", date));
        }
    }

    /// <summary>Beyond all prizes for a team without cups.</summary>
    int LastPlaceOf(Team team)
    {
        var last = Server.State<LastWeek>();
        if (last.Week != Week) (last.Week, last.Cups) = (Week, Teams.All.ToDictionary(team => team.Id, LastCups));
        var cups = last.Cups.GetValueOrDefault(team.Id);
        return cups == 0 ? int.MaxValue : PlaceOf(cups, last.Cups.Values);
    }

    /// <summary>Equals share a place, its prize and its medal.</summary>
    static int PlaceOf(int cups, IEnumerable<int> all) => 1 + all.Count(other => other > cups);

    static IEnumerable<Player> People(IEnumerable<Player> members) => members.Where(member => !member.IsComputer);

    int LastCups(Team team) => Teams.Members(team).Sum(LastCupsOf);

    int LastCupsOf(Player player) => player.IsComputer ? CupsOfComputer(player, Week - 1)
        : player.State<Cups>() is var cups && cups.Week == Week ? cups.LastCount : cups.Count;

    int CupsOf(Team team) => Teams.Members(team).Sum(CupsOf);

    int CupsForChests(Team team) =>
        CupsOf(team) + LegacyOf(team).Cups.Where(kept => !team.Members.ContainsKey(kept.Key)).Sum(kept => kept.Value);

    Legacy LegacyOf(Team team)
    {
        var legacy = Server.State<Legacy>(team.Id);
        if (legacy.Week != Week) (legacy.Week, legacy.Cups) = (Week, []);
        return legacy;
    }

    /// <summary>Computer players win cups all week long, each with an own luck.</summary>
    int CupsOfComputer(Player player, int week) =>
        (int)(new Random(player.Id * 7919 + week).NextDouble() * Numbers.ComputerCups * Clock.PartOver(week, DaysOfEvent));

    void TellBattle(Player player, int page, int size)
    {
        const int mostRows = 100;
        size = Math.Clamp(size, 1, mostRows);
        var teams = Teams.All.Select(team => (Team: team, Cups: CupsOf(team))).OrderByDescending(row => row.Cups).ToList();
        if (teams.TrueForAll(row => row.Cups == 0)) teams.Clear(); // the week has only begun, and the client says so
        player.Send(TEAM_BATTLE_BOARD_RESPONSE, new SFSObject()
            .PutArray("t", teams.Skip(Math.Clamp(page, 0, 1000) * size).Take(size).Select(row => new SFSObject()
                .PutObject("t", row.Team.ToSFSObject(player))
                .PutInt("r", PlaceOf(row.Cups, teams.Select(other => other.Cups)))
                .PutInt("c", row.Cups)).ToSFSArray()));
    }

    void TellChest(Player player)
    {
        if (Teams.Of(player) is not { } team) return;
        player.Send(TEAM_CHEST_PROGRESS_RESPONSE, new SFSObject()
            .PutArray("p",
                Ranking(team).Select(row => Write(row.Player, row.Cups, row.Rank).PutInt("r", (int)team.RoleOf(row.Player))).ToSFSArray())
            .PutInt("c", CupsForChests(team)));
    }

    TeamChestClaimResultCode Claim(Player player, int chest)
    {
        if (Teams.Of(player) is not { } team || chest < 1 || chest > Numbers.Chests.Length) return TeamChestClaimResultCode.FAIL;
        if (CupsOf(player) == 0) return TeamChestClaimResultCode.FAIL;
        if (CupsForChests(team) < Numbers.Chests[chest - 1].Cups) return TeamChestClaimResultCode.INSUFFICIENT_CUP;
        if (!Of(player).Chests.Add(chest)) return TeamChestClaimResultCode.ALREADY_COLLECTED;
        Server.Get<Belongings>().Give(player, Numbers.Chests[chest - 1].Rewards);
        return TeamChestClaimResultCode.SUCCESS;
    }
}

/// <param name="LeastContributors">Members who must have won a cup before members get prizes.</param>
/// <param name="TeamPrizes">For each member of the best teams of the week.</param>
/// <param name="MemberPrizes">For the best members of a team.</param>
/// <param name="ComputerCups">What the luckiest computer player wins in a week.</param>
sealed record TeamEventNumbers(TeamChest[] Chests, int LeastContributors, Product[] TeamPrizes, Product[] MemberPrizes, int ComputerCups);

sealed record TeamChest(int Cups, Product[] Rewards);
