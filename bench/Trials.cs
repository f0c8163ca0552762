using System.Diagnostics;
using System.Globalization;
using Tarvo.App;
using Tarvo.Engine;
using Tarvo.Game.Shell;
using Tarvo.Game.SignIn;
using Tarvo.Protocol.Names;

namespace Tarvo.Bench;

/// <summary>
/// Measures in a process of its own, where nothing is compiled or kept yet. The measurement is run there again, as a trial.
/// </summary>
sealed class Trials(string measurement) : IDisposable
{
    const string StartedAt = "TARVO_TRIAL_STARTED_AT", Folder = "TARVO_TRIAL_FOLDER";

    static readonly long startTicks = long.Parse(Environment.GetEnvironmentVariable(StartedAt) ?? "0", CultureInfo.InvariantCulture);

    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("tarvo-bench");

    public static bool IsTrial => startTicks > 0;

    /// <summary>Whether Linux has one to open windows on.</summary>
    public static bool HasScreen => new[] { "DISPLAY", "WAYLAND_DISPLAY" }
        .Any(name => !string.IsNullOrEmpty(Environment.GetEnvironmentVariable(name)));

    /// <summary>In a trial: what it shares with the other trials.</summary>
    public static string DataFolder => Environment.GetEnvironmentVariable(Folder)!;

    /// <summary>In a trial: seconds since its process was started.</summary>
    public static double Age => TimeSpan.FromTicks(DateTime.UtcNow.Ticks - startTicks).TotalSeconds;

    /// <summary>In a trial: hands a figure to the process that started it.</summary>
    public static void Tell(string figure, double value) =>
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{figure} {value}"));

    /// <summary>
    /// In a trial: runs the real program in its window. The script waits, frame by frame, for each condition that it names.
    /// </summary>
    public static void RunProgram(IEnumerable<Func<bool>> script) =>
        Application.Run(["--data", DataFolder], engine =>
        {
            engine.Log.Written += entry =>
            {
                if (entry.Level == LogLevel.Error) Environment.FailFast(entry.Text, entry.Exception);
            };
            var steps = script.GetEnumerator();
            Func<bool> condition = () => true;
            engine.Frame.Input += () =>
            {
                if (Age > 120) Environment.FailFast($"The program stays at {MenuManager.CurrentMenu}");
                if (!condition()) return;
                if (steps.MoveNext()) condition = steps.Current;
                else engine.Quit();
            };
        });

    /// <summary>A step of a script. A returning guest is signed in by the program.</summary>
    public static Func<bool> InLobby()
    {
        if (LoginHelper.LastAuthenticationType == LOGIN_TYPES.OFFLINE) LoginHelper.Instance.LoginToGame(LOGIN_TYPES.GUEST);
        return () => MenuManager.IsMenuShowing(Menus.MainLobby);
    }

    public static Func<bool> After(double seconds)
    {
        var end = GameEngine.Current.Time.Real + seconds;
        return () => GameEngine.Current.Time.Real >= end;
    }

    /// <summary>The median of each figure. All trials have the same data folder.</summary>
    public Dictionary<string, double> Run(int times) => Enumerable.Range(0, times).SelectMany(_ => RunOne())
        .GroupBy(words => words[0], words => double.Parse(words[1], CultureInfo.InvariantCulture))
        .ToDictionary(figure => figure.Key, figure => figure.Order().ElementAt(figure.Count() / 2));

    public void Dispose() => folder.Delete(recursive: true);

    List<string[]> RunOne()
    {
        var start = new ProcessStartInfo(Environment.ProcessPath!) { RedirectStandardOutput = true };
        // Started by "dotnet bench.dll", the path is that of dotnet.
        if (Path.GetFileNameWithoutExtension(start.FileName) == "dotnet") start.ArgumentList.Add(Environment.GetCommandLineArgs()[0]);
        start.ArgumentList.Add(measurement);
        if (OperatingSystem.IsLinux() && !HasScreen) start.Environment["SDL_VIDEO_DRIVER"] = "dummy";
        start.Environment["SDL_AUDIO_DRIVER"] = "dummy";
        start.Environment[Folder] = folder.FullName;
        start.Environment[StartedAt] = DateTime.UtcNow.Ticks.ToString(CultureInfo.InvariantCulture);
        using var process = Process.Start(start)!;
        var lines = process.StandardOutput.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        process.WaitForExit();
        return process.ExitCode == 0
            ? [.. lines.Select(line => line.Split(' '))]
            : throw new InvalidOperationException($"A trial of {measurement} ended with code {process.ExitCode}");
    }
}
