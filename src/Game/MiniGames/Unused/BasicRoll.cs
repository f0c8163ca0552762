using Tarvo.Game.MiniGames.Dice;

namespace Tarvo.Game.MiniGames.Unused;

/// <summary>The dice stay where they lie and flip through random faces, until each shows its own.</summary>
public sealed class BasicRoll : BaseDiceRoll
{
    const double GapBetweenFaces = 0.1;

    readonly List<Routine> running = [];
    Die[] diceImages = [];

    public IEnumerable<int> ShownValues => diceImages.Select(die => die.Pose.TopFace);

    public override void Roll(IReadOnlyList<int> values)
    {
        Stop();
        running.Add(StartRoutine(RollAll(values)));
    }

    protected override Part[] Build()
    {
        diceImages = [.. Enumerable.Range(0, DiceCount).Select(i => New<Die>("Die").AtCenter(0, 0, Die.Size, Die.Size))];
        foreach (var (i, die) in diceImages.Index()) die.Pose = DiePose.Lying(new(150 * i - 75, 0), Faces, angle: 0);
        return [.. diceImages];
    }

    protected override void OnDisable() => Stop();

    IEnumerator<Wait> RollAll(IReadOnlyList<int> values)
    {
        AudioManager.Play(SOUNDS.MG_DC_ROLL);
        foreach (var (place, die) in EnumerableUtils.Shuffle(Enumerable.Range(0, DiceCount)).Index())
            running.Add(StartRoutine(RollDice(die, values[die], RollTime - GapBetweenDices * place)));
        yield return Wait.Seconds(RollTime);
        AudioManager.Stop(SOUNDS.MG_DC_ROLL);
        CompleteRoll();
    }

    IEnumerator<Wait> RollDice(int die, int value, double time)
    {
        for (var elapsed = 0.0; elapsed < time; elapsed += GapBetweenFaces)
        {
            Show(diceImages[die], Engine.Random.Next(1, Faces + 1));
            yield return Wait.Seconds(GapBetweenFaces);
        }
        Show(diceImages[die], value);
    }

    static void Show(Die die, int face) => die.Pose = DiePose.Lying(die.Pose.Place, face, angle: 0);

    void Stop()
    {
        foreach (var routine in running) StopRoutine(routine);
        running.Clear();
        AudioManager.Stop(SOUNDS.MG_DC_ROLL);
    }
}
