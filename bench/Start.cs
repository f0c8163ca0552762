using System.Diagnostics;
using System.Globalization;
using Tarvo.App;
using Tarvo.Engine;
using Tarvo.Engine.Window;
using Tarvo.Game.Start;

namespace Tarvo.Bench;

/// <summary>The time from the start of the process to the first picture in the window. Each try is a process of its own.</summary>
public sealed class Start : IMeasurement
{
    /// <summary>Tells a process that it is a try, and when it was started.</summary>
    const string StartedAt = "TARVO_BENCH_STARTED_AT";

    public void Run(Report report)
    {
        if (Environment.GetEnvironmentVariable(StartedAt) is { } started)
        {
            ShowFirstPicture(long.Parse(started, CultureInfo.InvariantCulture));
            return;
        }
        double[] tries = [.. Enumerable.Range(0, 7).Select(_ => Try()).Order()];
        report.Add("first-picture", tries[tries.Length / 2], "s");
    }

    static double Try()
    {
        var start = new ProcessStartInfo(Environment.ProcessPath!) { RedirectStandardOutput = true };
        // Started by "dotnet bench.dll", the path is that of dotnet.
        if (Path.GetFileNameWithoutExtension(start.FileName) == "dotnet") start.ArgumentList.Add(typeof(Start).Assembly.Location);
        start.ArgumentList.Add("start");
        start.Environment[StartedAt] = DateTime.UtcNow.Ticks.ToString(CultureInfo.InvariantCulture);
        string?[] screens = [Environment.GetEnvironmentVariable("DISPLAY"), Environment.GetEnvironmentVariable("WAYLAND_DISPLAY")];
        if (OperatingSystem.IsLinux() && screens.All(string.IsNullOrEmpty)) start.Environment["SDL_VIDEO_DRIVER"] = "dummy";
        using var process = Process.Start(start)!;
        var seconds = process.StandardOutput.ReadToEnd();
        process.WaitForExit();
        return double.Parse(seconds, CultureInfo.InvariantCulture);
    }

    static void ShowFirstPicture(long started)
    {
        using var engine = new GameEngine(new() { Clock = TimeProvider.System });
        using var entered = engine.Enter();
        var starting = Task.Run(() => OwnServer.Start(dataFile: null));
        using var window = new GameWindow(engine, "Tarvo");
        using var server = starting.Result;
        GameClient.Start();
        engine.Frame.Input += () =>
        {
            // When the second frame begins, the first one is on the screen.
            if (engine.Time.Frame != 2) return;
            Console.Write(((DateTime.UtcNow.Ticks - started) / (double)TimeSpan.TicksPerSecond).ToString(CultureInfo.InvariantCulture));
            engine.Quit();
        };
        window.Run();
    }
}
