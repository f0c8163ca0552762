using System.Runtime.InteropServices;

namespace Tarvo.Game.Platform.Analytics;

/// <summary>
/// The local crash reporter: for a logged or unhandled exception it writes one file with the custom keys and the last lines
/// of the log. Exceptions arrive on any thread.
/// </summary>
sealed class CrashFiles : ICrashReporter
{
    const int MostLines = 200, MostFiles = 20;

    readonly GameEngine engine = GameEngine.Current;
    readonly string deviceId = NativeUtilsFactory.DeviceUniqueIdentifier;
    readonly Lock access = new();
    readonly FixedSizedQueue<string> lines = new(MostLines);
    readonly OrderedDictionary<string, string> keys = new()
    {
        ["version"] = GameConfigs.Instance.AppVersion,
        ["system"] = RuntimeInformation.OSDescription,
    };
    readonly HashSet<string> reported = [];

    /// <param name="folder">None to write no reports.</param>
    public CrashFiles(string? folder)
    {
        if (folder == null) return;
        UnhandledExceptionEventHandler onUnhandled = (_, e) => Report(folder, $"{e.ExceptionObject}");
        AppDomain.CurrentDomain.UnhandledException += onUnhandled;
        ServiceHost.Instance.Quitting += () => AppDomain.CurrentDomain.UnhandledException -= onUnhandled;
        engine.Log.Noted += entry =>
        {
            if (entry.Exception != null) Report(folder, $"{entry.Exception}");
        };
    }

    public void SetUserId(string id) => SetCustomKey("user", id);

    public void SetCustomKey(string key, string value)
    {
        lock (access) keys[key] = value;
    }

    public void Log(string line)
    {
        lock (access) lines.Enqueue($"{engine.Time.UtcNow:HH:mm:ss.fff} {line}");
    }

    void Report(string folder, string fault)
    {
        lock (access)
        {
            // A fault that comes back in every frame must not fill the disk.
            if (reported.Count == MostFiles || !reported.Add(fault)) return;
            string[] report = [fault, "", .. keys.Select(key => $"{key.Key}: {key.Value}"), "", .. lines];
            var name = FormattableString.Invariant($"crash-{engine.Time.UtcNow:yyyyMMdd-HHmmss}-{reported.Count:00}.txt");
            Write(folder, name, Secrets.Blank(string.Join('\n', report), deviceId));
        }
    }

    static void Write(string folder, string name, string text)
    {
        try
        {
            var older = Directory.CreateDirectory(folder).GetFiles("crash-*.txt").OrderBy(file => file.Name, StringComparer.Ordinal);
            foreach (var file in older.SkipLast(MostFiles - 1)) file.Delete();
            File.WriteAllText(Path.Combine(folder, name), text);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // Logging this would only ask for another report.
        }
    }
}

/// <summary>Starts the crash reporter before the features, so that their faults at the start are reported too.</summary>
sealed class CrashReportStartup : Startup
{
    public override StartupPhase Phase => StartupPhase.Services;

    public override void Run() => _ = PlatformServices.Instance.CrashReporter;
}
