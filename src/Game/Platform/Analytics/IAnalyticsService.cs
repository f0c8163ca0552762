namespace Tarvo.Game.Platform.Analytics;

/// <summary>Takes what the player does. No call may throw: they are made in the middle of sign-ins and games.</summary>
public interface IAnalyticsService
{
    void LogEvent(string name, IReadOnlyList<Parameter> parameters);
    void SetUserId(string id);
    void SetUserProperty(string name, string value);
}

/// <summary>Collects what goes along with the report of a fault. No call may throw.</summary>
public interface ICrashReporter
{
    void SetUserId(string id);
    void Log(string line);
    void SetCustomKey(string key, string value);
}

/// <summary>A named value of an event: a text, a double or a 64-bit integer.</summary>
public readonly record struct Parameter
{
    Parameter(string name, object value) => (Name, Value) = (name, value);

    public string Name { get; }
    public object Value { get; }

    public static implicit operator Parameter((string Name, string Value) pair) => new(pair.Name, pair.Value);
    public static implicit operator Parameter((string Name, double Value) pair) => new(pair.Name, pair.Value);
    public static implicit operator Parameter((string Name, long Value) pair) => new(pair.Name, pair.Value);
    public static implicit operator Parameter((string Name, int Value) pair) => new(pair.Name, (long)pair.Value);
}
