using Tarvo.Game.MiniGames.Dice;

namespace Tarvo.Game.MiniGames.Unused;

/// <summary>The dice stay where they lie and flip through random faces, until each shows its own.</summary>
public sealed class BasicRoll : BaseDiceRoll
{
    const float GapBetweenFaces = 0.1f;

    Die[] diceImages = [];
    Routine? rolling;

    public IEnumerable<int> ShownValues => diceImages.Select(die => die.Pose.TopFace);

    public override void Roll(IReadOnlyList<int> values)
    {
        Stop();
        rolling = StartRoutine(RollDice(values));
    }

    protected override Part[] Build()
    {
        diceImages = [.. Enumerable.Range(0, DiceCount).Select(i => New<Die>("Die").AtCenter(0, 0, Die.Size, Die.Size))];
        foreach (var (i, die) in diceImages.Index()) die.Pose = DiePose.Lying(new(150 * i - 75, 0), Faces, angle: 0);
        return [.. diceImages];
    }

    protected override void OnDisable() => Stop();

    IEnumerator<Wait> RollDice(IReadOnlyList<int> values)
    {
        float[] times = [.. diceImages.Select((_, place) => RollTime - GapBetweenDices * place)];
        Engine.Random.Shuffle(times);
        AudioManager.Play(SOUNDS.MG_DC_ROLL);
        for (var elapsed = 0f; elapsed < RollTime; elapsed += GapBetweenFaces)
        {
            for (var i = 0; i < DiceCount; i++) Show(diceImages[i], elapsed < times[i] ? Engine.Random.Next(1, Faces + 1) : values[i]);
            yield return Wait.Seconds(Math.Min(GapBetweenFaces, RollTime - elapsed));
        }
        for (var i = 0; i < DiceCount; i++) Show(diceImages[i], values[i]);
        AudioManager.Stop(SOUNDS.MG_DC_ROLL);
        CompleteRoll();
    }

    static void Show(Die die, int face) => die.Pose = DiePose.Lying(die.Pose.Place, face, angle: 0);

    void Stop()
    {
        StopRoutine(rolling);
        AudioManager.Stop(SOUNDS.MG_DC_ROLL);
    }
}
