using System.Diagnostics;
using Tarvo.App;
using Tarvo.Engine;
using Tarvo.Harness;

namespace Tarvo.Bench;

/// <summary>
/// What the process holds, with its server, after every screen was open once and ten times. Between two rounds the player leaves
/// the game alone, and it gives spare memory back as a window does. "most" is the highest that it ever held.
/// </summary>
public sealed class Memory : IMeasurement
{
    const int Rounds = 10;

    /// <summary>For what the runtime does in the background. The simulated clock leaves no pauses.</summary>
    static readonly TimeSpan stay = TimeSpan.FromSeconds(0.2);

    /// <summary>By then a screen has done all that it does by itself, such as a second try to reconnect.</summary>
    const double SecondsOnScreen = 5;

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
        using var window = new MemoryWindow(tour.Player.Engine);
        var spare = new SpareMemory();
        List<double> held = []; // told at the end: the console takes memory too
        for (var round = 1; round <= Rounds; round++)
        {
            foreach (var menu in Tour.Stops)
            {
                tour.Visit(menu);
                tour.Player.Waits(SecondsOnScreen);
                tour.Player.Do(window.Draw);
                Thread.Sleep(stay);
            }
            tour.Player.Do(window.Tidy);
            spare.GiveBack();
            held.Add(Environment.WorkingSet / 1e6);
        }
        Trials.Tell("after-1", held[0]);
        Trials.Tell($"after-{Rounds}", held[^1]);
        using var process = Process.GetCurrentProcess();
        Trials.Tell("most", process.PeakWorkingSet64 / 1e6);
    }
}
