namespace Tarvo.LocalServer;

static class RandomExtensions
{
    /// <summary>An index, each as often as its weight says.</summary>
    public static int PickIndex(this Random random, IReadOnlyList<double> weights)
    {
        var left = random.NextDouble() * weights.Sum();
        for (var i = 0; i < weights.Count; i++)
        {
            left -= weights[i];
            if (left < 0) return i;
        }
        return weights.Count - 1;
    }

    public static T Pick<T>(this Random random, IReadOnlyList<T> things) => things[random.Next(things.Count)];
}
