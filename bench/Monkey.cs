using Tarvo.Harness;

namespace Tarvo.Bench;

/// <summary>Random play through the real client. An error is printed with the seed that repeats it.</summary>
public sealed class Monkey : IMeasurement
{
    const int Seeds = 48, Actions = 1200;

    public void Run(Report report)
    {
        var runs = Enumerable.Range(1, Seeds).AsParallel().Select(Play).ToList();
        report.Add("actions", runs.Sum(run => run.Actions), "");
        report.Add("screens", runs.SelectMany(run => run.Screens).Distinct().Count(), "");
        report.Add("errors", runs.Count(run => run.HasFailed), "");
    }

    static (int Actions, HashSet<Game.Shell.Menus> Screens, bool HasFailed) Play(int seed)
    {
        using var world = new World(seed: seed);
        var monkey = new Harness.Monkey(world.Player.InLobby(), seed);
        var actions = 0;
        try
        {
            actions = monkey.Play(Actions);
        }
        catch (InvalidOperationException e)
        {
            world.Player.Errors.Add($"{e}");
        }
        if (world.Player.Errors is [var error, ..]) Console.Error.WriteLine($"Seed {seed}, action {actions}: {error}");
        return (actions, monkey.Screens, world.Player.Errors.Count > 0);
    }
}
