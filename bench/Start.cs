using System.Diagnostics;
using System.Globalization;
using Tarvo.Engine;
using Tarvo.Engine.Window;
using Tarvo.Game.Gallery;

namespace Tarvo.Bench;

/// <summary>From the start of the process to the first picture in the window. It takes a process of its own each time.</summary>
public sealed class Start : IMeasurement
{
    const string Child = "TARVO_FIRST_PICTURE";
    const int Times = 5;

    public void Run(Report report)
    {
        if (Environment.GetEnvironmentVariable(Child) != null)
        {
            ShowFirstPicture();
            return;
        }
        var seconds = Enumerable.Range(0, Times).Select(_ => Measure()).Order().ToArray();
        report.Add("first-picture", seconds[Times / 2], "s");
    }

    static double Measure()
    {
        var start = new ProcessStartInfo(Environment.ProcessPath!, "start") { RedirectStandardOutput = true };
        start.Environment[Child] = "yes";
        // Without a screen, the picture is drawn into a window that nobody sees.
        if (OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("DISPLAY") == null && Environment.GetEnvironmentVariable("WAYLAND_DISPLAY") == null)
            start.Environment["SDL_VIDEO_DRIVER"] = "dummy";
        using var child = Process.Start(start)!;
        string printed = child.StandardOutput.ReadToEnd();
        child.WaitForExit();
        return double.Parse(printed, CultureInfo.InvariantCulture);
    }

    static void ShowFirstPicture()
    {
        using var engine = new GameEngine(new() { Clock = TimeProvider.System });
        using var entered = engine.Enter();
        using var window = new GameWindow(engine, "Tarvo");
        Gallery.Open();
        engine.Frame.Draw += engine.Quit;
        window.Run();
        var age = DateTime.Now - Process.GetCurrentProcess().StartTime;
        Console.WriteLine(age.TotalSeconds.ToString(CultureInfo.InvariantCulture));
    }
}
