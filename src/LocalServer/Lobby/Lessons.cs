using Tarvo.LocalServer.Economy;
using Tarvo.Protocol;

namespace Tarvo.LocalServer.Lobby;

/// <summary>Which lessons are offered, and which the player has had.</summary>
sealed class Lessons : Feature<LessonNumbers>
{
    const int Count = 34;

    sealed class Finished
    {
        public HashSet<int> Lessons { get; set; } = [];
    }

    public Lessons() => On("tutorialfinish", Finish);

    /// <summary>A character for each lesson. What isn't offered counts as done.</summary>
    protected internal override IEnumerable<SFSVariable> OwnVariables(Player player)
    {
        var finished = player.State<Finished>().Lessons;
        yield return new("tutorial_complete", string.Concat(Enumerable.Range(1, Count)
            .Select(id => finished.Contains(id) || !Numbers.Offered.Any(lesson => lesson.Id == id) ? '1' : '0')));
    }

    protected internal override void AddSettings(Player player, SFSObject settings) => settings.PutArray("tutorialRewards",
        Numbers.Offered.Select(lesson => new SFSObject().PutInt("id", lesson.Id).PutInt("l", lesson.Level).PutInt("p", lesson.Priority)).ToSFSArray());

    void Finish(Player player, SFSObject o)
    {
        if (o.Int("gameType") is not (>= 1 and <= Count and var lesson)) return;
        player.State<Finished>().Lessons.Add(lesson);
        Push(player);
    }
}

sealed record LessonNumbers(Lesson[] Offered);

/// <param name="Level">From which on it is offered.</param>
sealed record Lesson(int Id, int Level, int Priority);
