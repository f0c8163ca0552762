namespace Tarvo.LocalServer.Lobby;

/// <summary>Which lessons and guides are offered, and which the player has had.</summary>
sealed class Lessons : Feature<LessonNumbers>
{
    static readonly int count = (int)Enum.GetValues<TUTORIAL_TYPES>().Max();

    sealed class Finished
    {
        public HashSet<int> Lessons { get; set; } = [];

        /// <summary>Those among them that were declined or left early.</summary>
        public HashSet<int> Skipped { get; set; } = [];
    }

    public Lessons() => On(TUTORIAL_FINISH, Finish);

    /// <summary>For tests: only these are offered to whoever signs in from now on. None offers all.</summary>
    public IReadOnlyCollection<TUTORIAL_TYPES>? Only { get; set; }

    IEnumerable<Lesson> Offered => Only == null ? Numbers.Offered
        : Only.Select(id => Numbers.Offered.FirstOrDefault(lesson => lesson.Id == id) ?? new(id, Level: 1, Priority: 0));

    /// <summary>A character for each number that a lesson can have.</summary>
    protected internal override IEnumerable<SFSVariable> OwnVariables(Player player)
    {
        var states = Enumerable.Range(1, count).Select(id => (char)StateOf(player, (TUTORIAL_TYPES)id));
        yield return new(UserVariableNames.TUTORIAL_FINISHED, string.Concat(states));
    }

    protected internal override void AddSettings(Player player, SFSObject settings) =>
        settings.PutArray("tutorialRewards", Offered.Where(lesson => IsDue(player, lesson)).Select(lesson => new SFSObject()
            .PutInt("id", (int)lesson.Id)
            .PutInt("l", lesson.Level)
            .PutInt("gf", Only == null ? Server.Get<Popups>().GamesLeft(player, lesson.GamesFirst) : 0)
            .PutInt("p", lesson.Priority)).ToSFSArray());

    /// <summary>
    /// A lesson is only for somebody who hasn't played the game yet, however they came to the table, and the welcome for somebody
    /// who hasn't played any.
    /// </summary>
    protected internal override void Start() => Server.Get<GameTables>().GameFinished += result =>
    {
        foreach (var player in result.Table.Players.OfType<Player>().Where(player => !player.IsComputer))
        {
            var had = player.State<Finished>().Lessons;
            var isNews = had.Add((int)TUTORIAL_TYPES.FAVORITE_GAME);
            if (Enum.TryParse<TUTORIAL_TYPES>($"{result.Table.Game}", out var lesson)) isNews |= had.Add((int)lesson);
            if (isNews) Push(player);
        }
    };

    bool Offers(TUTORIAL_TYPES id) => Offered.Any(lesson => lesson.Id == id);

    bool IsDue(Player player, Lesson lesson) =>
        lesson.After is not { } earlier || StateOf(player, earlier) != TUTORIAL_STATES.NOT_COMPLETED;

    /// <summary>What isn't offered counts as done.</summary>
    public TUTORIAL_STATES StateOf(Player player, TUTORIAL_TYPES id)
    {
        var had = player.State<Finished>();
        if (had.Skipped.Contains((int)id)) return TUTORIAL_STATES.SKIPPED;
        return had.Lessons.Contains((int)id) || !Offers(id) ? TUTORIAL_STATES.COMPLETED : TUTORIAL_STATES.NOT_COMPLETED;
    }

    void Finish(Player player, SFSObject o)
    {
        var (lesson, isFinished, had) = (o.Int("gameType"), o.Bool("isFinished"), player.State<Finished>());
        if (lesson < 1 || lesson > count || !had.Lessons.Add(lesson)) return;
        if (!isFinished) had.Skipped.Add(lesson);
        Push(player);
    }
}

sealed record LessonNumbers(Lesson[] Offered);

/// <param name="Level">From which on it is offered. For a mini-game that is also the level at which the game opens.</param>
/// <param name="GamesFirst">So many games of any kind a newcomer finishes on the first day before it is offered.</param>
/// <param name="After">A lesson that would lead straight into this one, which therefore waits for the next sign-in.</param>
sealed record Lesson(TUTORIAL_TYPES Id, int Level, int Priority, int GamesFirst = 0, TUTORIAL_TYPES? After = null);
