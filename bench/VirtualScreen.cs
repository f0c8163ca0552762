using System.ComponentModel;
using System.Diagnostics;

namespace Tarvo.Bench;

/// <summary>
/// A screen in memory for a Linux machine that has none. Without it, windows are opened on a stand-in that is asked for input
/// a thousand times a second, which takes more than a resting game.
/// </summary>
sealed class VirtualScreen : IDisposable
{
    readonly Process? server;

    public VirtualScreen()
    {
        if (!OperatingSystem.IsLinux() || Trials.HasScreen) return;
        var start = new ProcessStartInfo("Xvfb", ["-displayfd", "1", "-screen", "0", "1600x900x24"])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true, // it complains of the other screens here
        };
        try { server = Process.Start(start)!; }
        catch (Win32Exception) { return; } // it isn't installed
        if (server.StandardOutput.ReadLine() is { } number) Environment.SetEnvironmentVariable("DISPLAY", $":{number}");
    }

    public void Dispose()
    {
        if (server == null) return;
        Environment.SetEnvironmentVariable("DISPLAY", null);
        server.Kill();
        server.Dispose();
    }
}
