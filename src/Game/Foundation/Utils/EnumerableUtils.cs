using System.Runtime.InteropServices;

namespace Tarvo.Game.Foundation.Utils;

public static class EnumerableUtils
{
    /// <summary>Shuffles in place.</summary>
    public static void Shuffle<T>(List<T> list) => GameEngine.Current.Random.Shuffle(CollectionsMarshal.AsSpan(list));

    /// <summary>The elements in an order that is new at each pass.</summary>
    public static IEnumerable<T> Shuffle<T>(IEnumerable<T> sequence) => sequence.OrderBy(_ => GameEngine.Current.Random.NextInt64());

    public static IEnumerable<T> PickRandom<T>(this IEnumerable<T> sequence, int count) => Shuffle(sequence).Take(count);
    public static T PickRandom<T>(this IEnumerable<T> sequence) => sequence.PickRandom(1).Single();

    /// <summary>Takes out the first element.</summary>
    public static T Pop<T>(this List<T> list)
    {
        var first = list[0];
        list.RemoveAt(0);
        return first;
    }

    public static void Swap<T>(this T[] array, int i, int j) => (array[i], array[j]) = (array[j], array[i]);

    public static bool ContainsAll<T>(this IEnumerable<T> controlled, IEnumerable<T> contains) => !contains.Except(controlled).Any();

    public static void ForEach<T>(this IEnumerable<T> sequence, Action<T> action)
    {
        foreach (var element in sequence) action(element);
    }

    /// <summary>A routine that runs a shown amount to its new value.</summary>
    /// <param name="onValueUpdate">Takes the amount to show and what is still to come.</param>
    /// <param name="targetTime">Seconds of game time.</param>
    public static IEnumerator<Wait> CountTo(long current, long changeAmount, Action<long, long> onValueUpdate, float targetTime)
    {
        var clock = GameEngine.Current.Time;
        for (double elapsed = 0; elapsed < targetTime && changeAmount != 0; elapsed += clock.Delta)
        {
            var step = (long)(elapsed / targetTime * changeAmount);
            onValueUpdate(current + step, changeAmount - step);
            yield return Wait.Frame;
        }
        onValueUpdate(current + changeAmount, 0);
    }
}
