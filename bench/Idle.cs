using Tarvo.Game.Lobby;
using Tarvo.Game.Platform;
using Tarvo.Game.Shell;
using Tarvo.Game.Tables;
using Tarvo.Game.Tutorials;
using Tarvo.Rules;

namespace Tarvo.Bench;

/// <summary>The share of a core that the whole program takes in the lobby, and at a table that waits for the player's move.</summary>
public sealed class Idle : IMeasurement
{
    /// <summary>The lobby's showcase turns once in that time, and a turn at the table lasts hardly longer.</summary>
    const double Seconds = 12.5;

    const double SecondsToRest = 2;

    /// <summary>At first the program compiles some methods and makes its sounds, and after 45 seconds a team invites the player.</summary>
    const double SecondsToWarm = 56;

    public void Run(Report report)
    {
        if (Trials.IsTrial)
        {
            Trials.RunProgram(Script());
            return;
        }
        using var screen = new VirtualScreen();
        using var trials = new Trials("idle");
        foreach (var (figure, share) in trials.Run(times: 1)) report.Add(figure, share, "%");
    }

    static IEnumerable<Func<bool>> Script()
    {
        yield return Trials.InLobby();
        var isWarm = Trials.After(SecondsToWarm);
        yield return () => ClosesPopups() && isWarm();
        foreach (var step in Measure("lobby")) yield return step;

        new QuickPlayRequest($"public_{(int)GAME_TYPES.BIDDING}_100", JoinPath.quick_play_from_room).Send();
        yield return () => GameManager.GamePlayControl?.Game?.CurrentAvailableMoves != null;
        foreach (var step in Measure("table")) yield return step;
    }

    static bool ClosesPopups()
    {
        if (TutorialController.IsTutorialShowing) TutorialController.Instance.CurrentTutorial!.FinishTutorial(true);
        return MenuManager.CurrentMenu == Menus.MainLobby || !MenuManager.Close(MenuManager.CurrentMenu);
    }

    static IEnumerable<Func<bool>> Measure(string figure)
    {
        yield return Trials.After(SecondsToRest);
        var (used, start) = (Environment.CpuUsage.TotalTime, Trials.Age);
        yield return Trials.After(Seconds);
        Trials.Tell(figure, 100 * (Environment.CpuUsage.TotalTime - used).TotalSeconds / (Trials.Age - start));
    }
}
