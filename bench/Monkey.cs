using System.Reflection;
using Tarvo.Game.Shell;
using static Tarvo.Harness.Monkey;

namespace Tarvo.Bench;

/// <summary>Random play through the real client. A fault is printed with the seed that repeats it.</summary>
public sealed class Monkey : IMeasurement
{
    const int Runs = 340, Actions = 3000;

    /// <summary>Leaves room for what happens to be on screen at the moment of measuring.</summary>
    const double MostGrowthMegabytes = 2;

    static IEnumerable<Menus> AllScreens =>
        typeof(Menus).Assembly.GetTypes().SelectMany(type => type.GetCustomAttributes<MenuAttribute>()).Select(it => it.Menu).Distinct();

    public void Run(Report report)
    {
        var runs = Seeds.Run(Runs, Play);
        var actionsOn = AllScreens.ToDictionary(menu => menu, menu => runs.Sum(run => run.Screens.GetValueOrDefault(menu)));
        var missed = AllScreens.Where(menu => actionsOn[menu] == 0).ToArray();
        report.Add("actions", runs.Sum(run => run.Actions), "");
        report.Add("screens", actionsOn.Count - missed.Length, $"of {actionsOn.Count}");
        report.Add("screens-missed", missed.Length, string.Join(' ', missed));
        var (rarest, fewest) = actionsOn.MinBy(screen => screen.Value);
        report.Add("fewest-actions", fewest, $"on {rarest}");
        report.Add("errors", runs.Count(run => run.Fault == Faults.Error), "");
        report.Add("dead-ends", runs.Count(run => run.Fault == Faults.DeadEnd), "");
        MeasureMemory(report);
    }

    /// <summary>Of one long run, alone in the process. At first it grows by the screens and pictures that are built once.</summary>
    static void MeasureMemory(Report report)
    {
        using var monkey = new Harness.Monkey(seed: 1) { MayQuit = false };
        var settled = MegabytesAfter(30_000);
        var growth = MegabytesAfter(50_000) - settled;
        report.Add("memory-growth", growth, "MB");
        report.Add("leaks", growth > MostGrowthMegabytes ? 1 : 0, "");

        double MegabytesAfter(int actions)
        {
            if (monkey.Play(actions).Fault is (not Faults.None, var text)) throw new InvalidOperationException(text);
            var megabytes = GC.GetTotalMemory(forceFullCollection: true) / 1e6;
            report.Add($"memory-after-{actions}", megabytes, "MB of objects");
            return megabytes;
        }
    }

    static (int Actions, Dictionary<Menus, int> Screens, Faults Fault) Play(int seed)
    {
        using var monkey = new Harness.Monkey(seed).Play(Actions);
        if (monkey.Fault is (not Faults.None, var text)) Console.Error.WriteLine($"TARVO_SEEDS={seed}, action {monkey.Actions}: {text}");
        return (monkey.Actions, monkey.Screens, monkey.Fault.Kind);
    }
}
