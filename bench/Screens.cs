using Tarvo.App;
using Tarvo.Game.Shell;
using Tarvo.Harness;

namespace Tarvo.Bench;

/// <summary>
/// The longest frame, without filling pixels, in the second after the slowest screen opens: for the first time, and again.
/// </summary>
public sealed class Screens : IMeasurement
{
    const int Reopenings = 3;

    public void Run(Report report)
    {
        if (Trials.IsTrial)
        {
            OpenAll();
            return;
        }
        using var trials = new Trials("screens");
        foreach (var opening in trials.Run(times: 5).GroupBy(figure => figure.Key.Split(':')[0]))
        {
            var slowest = opening.OrderByDescending(figure => figure.Value).ToList();
            var names = slowest.Take(4).Select(figure => $"{figure.Key.Split(':')[1]} {figure.Value:0}");
            report.Add(opening.Key, slowest[0].Value, $"ms ({string.Join(", ", names)})");
        }
    }

    static void OpenAll()
    {
        var compiler = Precompiler.Start(Trials.DataFolder);
        using var tour = new Tour();
        using var window = new BlindWindow(tour.Player.Engine);
        // The login screen is part of the start.
        tour.Visit(Menus.Login);
        tour.Player.FrameEnded += WaitForNext;
        foreach (var menu in Tour.Stops.Except([Menus.Login]))
        {
            Trials.Tell($"first-open:{menu}", LongestFrame(tour, menu));
            tour.Player.FrameEnded -= WaitForNext;
            for (var i = 0; i < Reopenings; i++) Trials.Tell($"reopen:{menu}", LongestFrame(tour, menu));
            // The lobby comes first, and a player stays there for some seconds.
            compiler.Join();
        }
    }

    /// <summary>
    /// Until the lobby is open the frames come at a window's pace, or the other cores had less time than there to compile ahead.
    /// </summary>
    static void WaitForNext(TimeSpan frame, long bytes)
    {
        if (frame < TimeSpan.FromSeconds(1 / 60.0)) Thread.Sleep(TimeSpan.FromSeconds(1 / 60.0) - frame);
    }

    static double LongestFrame(Tour tour, Menus menu)
    {
        var player = tour.Player;
        double longest = 0, openedAt = double.NegativeInfinity;
        var wasOpen = true;
        player.FrameEnded += Note;
        tour.Visit(menu);
        player.FrameEnded -= Note;
        return longest;

        void Note(TimeSpan time, long bytes)
        {
            if (player.Sees(menu) && !wasOpen) openedAt = player.World.Network.Now;
            wasOpen = player.Sees(menu);
            if (player.World.Network.Now < openedAt + 1) longest = Math.Max(longest, time.TotalMilliseconds);
        }
    }
}
