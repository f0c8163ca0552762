namespace Tarvo.LocalServer.Economy;

/// <summary>
/// How often each outcome of a game comes. The natural chances are bent as little as possible, so that the average play
/// pays back exactly what the house edge leaves.
/// </summary>
sealed class Odds
{
    readonly double[] chances;

    /// <param name="natural">How the outcomes would be without an edge; any scale.</param>
    /// <param name="multipliers">What each pays, as a multiple of the stake.</param>
    public Odds(IReadOnlyList<double> natural, IReadOnlyList<double> multipliers, double houseEdge)
    {
        // Chances of the form natural * e^(t * multiplier) are the nearest ones for their average. It grows with t.
        double low = -100, high = 100;
        for (var i = 0; i < 100; i++)
        {
            var t = (low + high) / 2;
            if (Average(Bend(natural, multipliers, t), multipliers) < 1 - houseEdge) low = t;
            else high = t;
        }
        chances = Bend(natural, multipliers, low);
        if (!(Math.Abs(Average(chances, multipliers) - (1 - houseEdge)) < 1e-6)) // also when there is no average
        {
            throw new EconomyMistake(FormattableString.Invariant($"can't be {houseEdge} with these prizes"), ".houseEdge");
        }
    }

    public IReadOnlyList<double> Chances => chances;

    public int Draw(Random random) => random.PickIndex(chances);

    static double[] Bend(IReadOnlyList<double> natural, IReadOnlyList<double> multipliers, double t)
    {
        var largest = multipliers.Max(multiplier => t * multiplier);
        var weights = natural.Zip(multipliers, (chance, multiplier) => chance * Math.Exp(t * multiplier - largest)).ToArray();
        var sum = weights.Sum();
        return [.. weights.Select(weight => weight / sum)];
    }

    static double Average(double[] chances, IReadOnlyList<double> multipliers) =>
        chances.Zip(multipliers, (chance, multiplier) => chance * multiplier).Sum();
}
