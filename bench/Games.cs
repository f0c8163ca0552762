using Tarvo.Harness;

namespace Tarvo.Bench;

/// <summary>Whole games of all eight kinds through the real screens, on a bad network. A stuck one is printed with its seed.</summary>
public sealed class Games : IMeasurement
{
    const int Count = 2000;

    public void Run(Report report)
    {
        var ended = Seeds.Run(Count, Play);
        report.Add("played", ended.Count(isEnded => isEnded), "");
        report.Add("stuck", ended.Count(isEnded => !isEnded), "");
    }

    static bool Play(int seed)
    {
        using var game = new RoughGame(seed);
        var fault = game.Play();
        if (fault != null) Console.Error.WriteLine($"TARVO_SEEDS={seed}, {game.Kind}: {fault}");
        return fault == null;
    }
}
