using System.Runtime.InteropServices;

namespace Tarvo.Game.Platform.Analytics;

/// <summary>Keeps the engine's log, as a player who has opened the game with a double click sees none. Any thread may write.</summary>
sealed class LogFile
{
    /// <summary>A fault that comes back in every frame must not push its own beginning out of the file.</summary>
    const int MostEntries = 1000;

    readonly GameEngine engine = GameEngine.Current;
    readonly string deviceId = NativeUtilsFactory.DeviceUniqueIdentifier;
    readonly Lock access = new();
    readonly LineFile file;
    string last = "";
    int count;

    public LogFile(string path)
    {
        file = new(path);
        Write($"Started on {RuntimeInformation.OSDescription}");
        engine.Log.Noted += entry => Add($"{entry.Level}: {entry.Text}");
        ServiceHost.Instance.Quitting += () => Write("Closed"); // without this line, the game was killed or has crashed
    }

    void Add(string text)
    {
        lock (access)
        {
            if (text == last || count == MostEntries) return;
            last = text;
            count++;
            Write(text);
        }
    }

    void Write(string text)
    {
        var written = file.Append([$"{engine.Time.UtcNow:u} {Secrets.Blank(text, deviceId)}"]);
        if (engine.IsQuitting) written.Wait(); // the program may end at any time
    }
}
