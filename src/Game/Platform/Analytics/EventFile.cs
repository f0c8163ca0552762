using System.Text.Json;
using System.Text.Json.Serialization;

namespace Tarvo.Game.Platform.Analytics;

/// <summary>
/// The local analytics service: one JSON line for each event, user id and property. Lines are collected for a second and
/// written by a <see cref="LineFile"/>.
/// </summary>
sealed class EventFile : IAnalyticsService
{
    const double FlushSeconds = 1;

    static readonly JsonSerializerOptions options = new() { NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals };

    readonly LineFile? file;
    List<string> waiting = [];

    /// <param name="path">None to keep nothing.</param>
    public EventFile(string? path)
    {
        if (path == null) return;
        file = new(path);
        ServiceHost.Instance.Quitting += () => Flush().Wait();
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
        if (file == null) return;
        waiting.Add(JsonSerializer.Serialize(record, options));
        // Screens that close with the game still report, and no frame comes after them.
        if (GameEngine.Current.IsQuitting) Flush().Wait();
        else if (waiting.Count == 1) ServiceHost.After(FlushSeconds, () => Flush());
    }

    Task Flush()
    {
        var lines = waiting;
        waiting = [];
        return file!.Append(lines);
    }
}
