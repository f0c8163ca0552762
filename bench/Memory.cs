using Tarvo.App;
using Tarvo.Harness;

namespace Tarvo.Bench;

/// <summary>What the process holds, with its server, after every screen was open once and ten times.</summary>
public sealed class Memory : IMeasurement
{
    const int Rounds = 10;

    public void Run(Report report)
    {
        if (Trials.IsTrial)
        {
            VisitAll();
            return;
        }
        using var trials = new Trials("memory");
        foreach (var (figure, megabytes) in trials.Run(times: 1)) report.Add(figure, megabytes, "MB");
    }

    static void VisitAll()
    {
        Precompiler.Start(Trials.DataFolder);
        using var tour = new Tour();
        using var window = new Lit(tour.Player.Engine);
        for (var round = 1; round <= Rounds; round++)
        {
            foreach (var menu in Tour.Stops)
            {
                tour.Visit(menu);
                tour.Player.Do(window.Draw);
            }
            Trials.Tell($"after-{round}", Environment.WorkingSet / 1e6);
        }
    }
}
