using Tarvo.Engine.Drawing;
using static Tarvo.Game.Look.Kit;

namespace Tarvo.Game.Look;

/// <summary>What a player has at the end of a game.</summary>
/// <param name="Gain">Points of the last hand.</param>
/// <param name="Prize">In chips.</param>
public sealed record Score(int Place, string Name, VectorSprite Portrait, int Gain, int Points, long Prize = 0);

/// <summary>A player's row in a result, 948 x 124. It appears after a delay, and its numbers count up then.</summary>
public sealed class ScoreRow(Score score, double delay) : View
{
    readonly List<(Counter Counter, long Value)> numbers = [];

    protected override Part[] Build()
    {
        var gainColor = score.Gain < 0 ? Palette.Loss : Palette.Gain;
        var row = ListRow(score.Place == 1,
            Medal(score.Place).At(26, 33, 58, 58),
            Portrait(score.Portrait, Color.White).At(108, 16, 92, 92),
            Title(score.Name, 34).At(224, 40.5f, 320, 40),
            score.Prize > 0 ? Prize().At(504, 41, 200, 40) : null,
            Number(Title("0", 32, gainColor, TextAlign.Right), score.Gain, hasPlus: true).At(708, 42, 100, 38),
            Number(Title("0", 40, align: TextAlign.Right), score.Points).At(820, 38, 102, 46));
        return [row.Fill().Arrives(delay)];
    }

    protected override void OnStart() => StartRoutine(Count());

    IEnumerator<Wait> Count()
    {
        yield return Wait.RealSeconds(delay);
        foreach (var (counter, value) in numbers) counter.Value = value;
    }

    Pair Prize()
    {
        var prize = Pair(Treasures.Chip, Number(Title("0", 32, Palette.Gold), score.Prize, hasPlus: true));
        prize.Align = new(1, 0.5f);
        return prize;
    }

    Label Number(Label label, long value, bool hasPlus = false)
    {
        var counter = new Counter { HasPlus = hasPlus };
        label.Object.Add(counter);
        numbers.Add((counter, value));
        return label;
    }
}
