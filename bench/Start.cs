using Tarvo.Engine;

namespace Tarvo.Bench;

/// <summary>From the start of the process to the login screen, and to the lobby of a returning guest.</summary>
public sealed class Start : IMeasurement
{
    public void Run(Report report)
    {
        if (Trials.IsTrial)
        {
            Trials.RunProgram(Script());
            return;
        }
        using var trials = new Trials("start");
        report.Add("first-picture-of-the-first-run", trials.Run(times: 1)["first-picture"], "s");
        foreach (var (figure, seconds) in trials.Run(times: 7)) report.Add(figure, seconds, "s");
    }

    // When a frame begins, the one before is on the screen.
    static IEnumerable<Func<bool>> Script()
    {
        yield return () => GameEngine.Current.Time.Frame >= 2;
        Trials.Tell("first-picture", Trials.Age);
        yield return Trials.InLobby();
        yield return () => true;
        Trials.Tell("lobby", Trials.Age);
    }
}
