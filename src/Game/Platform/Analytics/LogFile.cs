using System.Runtime.InteropServices;

namespace Tarvo.Game.Platform.Analytics;

/// <summary>Keeps the engine's log, as a player who has opened the game with a double click sees none. Any thread may write.</summary>
sealed class LogFile
{
    /// <summary>A fault that comes back in every frame must not push its own beginning out of the file.</summary>
    const int MostLines = 1000;

    readonly GameEngine engine = GameEngine.Current;
    readonly string deviceId = NativeUtilsFactory.DeviceUniqueIdentifier;
    readonly Lock access = new();
    readonly LineFile file;
    string last = "";
    int count;

    LogFile(string path)
    {
        file = new(path);
        Add($"Started {GameConfigs.Instance.AppVersion} on {RuntimeInformation.OSDescription}");
        engine.Log.Noted += entry => Add($"{entry.Level}: {entry.Text}");
        ServiceHost.Instance.Quitting += () =>
        {
            Add("Closed"); // without this line, the game was killed or has crashed
            file.Append([]).Wait();
        };
    }

    /// <summary>Called before anything can go wrong. Without a data folder, nothing is kept.</summary>
    public static void Start()
    {
        if (PlatformServices.Instance.PathOf("log.txt") is { } path) _ = new LogFile(path);
    }

    void Add(string text)
    {
        lock (access)
        {
            if (text == last || count == MostLines) return;
            last = text;
            count++;
            file.Append([$"{engine.Time.UtcNow:u} {Secrets.Blank(text, deviceId)}"]);
        }
    }
}
