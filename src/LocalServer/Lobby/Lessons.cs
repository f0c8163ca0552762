namespace Tarvo.LocalServer.Lobby;

/// <summary>Which lessons are offered, and which the player has had.</summary>
sealed class Lessons : Feature<LessonNumbers>
{
    static readonly int count = (int)Enum.GetValues<TUTORIAL_TYPES>().Max();

    sealed class Finished
    {
        public HashSet<int> Lessons { get; set; } = [];
    }

    public Lessons() => On(TUTORIAL_FINISH, Finish);

    /// <summary>A character for each number that a lesson can have. What isn't offered counts as done.</summary>
    protected internal override IEnumerable<SFSVariable> OwnVariables(Player player)
    {
        var open = Numbers.Offered.Select(lesson => (int)lesson.Id).Except(player.State<Finished>().Lessons).ToList();
        yield return new(UserVariableNames.TUTORIAL_FINISHED, string.Concat(Enumerable.Range(1, count)
            .Select(id => (char)(open.Contains(id) ? TUTORIAL_STATES.NOT_COMPLETED : TUTORIAL_STATES.COMPLETED))));
    }

    protected internal override void AddSettings(Player player, SFSObject settings) =>
        settings.PutArray("tutorialRewards", Numbers.Offered.Select(lesson => new SFSObject()
            .PutInt("id", (int)lesson.Id)
            .PutInt("l", lesson.Level)
            .PutInt("p", lesson.Priority)).ToSFSArray());

    void Finish(Player player, SFSObject o)
    {
        var lesson = o.Int("gameType");
        if (lesson < 1 || lesson > count) return;
        player.State<Finished>().Lessons.Add(lesson);
        Push(player);
    }
}

sealed record LessonNumbers(Lesson[] Offered);

/// <param name="Level">From which on it is offered.</param>
sealed record Lesson(TUTORIAL_TYPES Id, int Level, int Priority);
