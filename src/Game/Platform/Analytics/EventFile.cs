using System.Text.Json;
using System.Text.Json.Serialization;

namespace Tarvo.Game.Platform.Analytics;

/// <summary>
/// The local analytics service: one JSON line for each event, user id and property. Lines are collected for a second and
/// written off the main thread. A full file becomes the one older file that is kept.
/// </summary>
sealed class EventFile : IAnalyticsService
{
    const long LargestFile = 1 << 20;
    const double FlushSeconds = 1;

    static readonly JsonSerializerOptions options = new() { NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals };

    readonly string? path;
    List<string> waiting = [];
    Task writing = Task.CompletedTask;

    /// <param name="path">None to keep nothing.</param>
    public EventFile(string? path)
    {
        this.path = path;
        if (path != null) ServiceHost.Instance.Quitting += () => Flush().Wait();
    }

    static DateTime Now => GameEngine.Current.Time.UtcNow;

    public void SetUserId(string id) => Add(new { time = Now, userId = id });
    public void SetUserProperty(string name, string value) => Add(new { time = Now, property = name, value });

    public void LogEvent(string name, IReadOnlyList<Parameter> parameters)
    {
        var values = new OrderedDictionary<string, object>();
        foreach (var parameter in parameters) values[parameter.Name] = parameter.Value;
        Add(new { time = Now, @event = name, parameters = values });
    }

    void Add(object record)
    {
        if (path == null) return;
        waiting.Add(JsonSerializer.Serialize(record, options));
        // Screens that close with the game still report, and no frame comes after them.
        if (GameEngine.Current.IsQuitting) Flush().Wait();
        else if (waiting.Count == 1) ServiceHost.After(FlushSeconds, () => Flush());
    }

    Task Flush()
    {
        var lines = waiting;
        waiting = [];
        return writing = writing.ContinueWith(_ => Append(path!, lines), TaskScheduler.Default);
    }

    static void Append(string path, List<string> lines)
    {
        try
        {
            if (new FileInfo(path) is { Exists: true, Length: > LargestFile } full) full.MoveTo(path + ".old", overwrite: true);
            File.AppendAllLines(path, lines);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // A full disk costs these lines and nothing else.
        }
    }
}
