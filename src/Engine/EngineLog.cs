namespace Tarvo.Engine;

/// <summary>How much an entry matters.</summary>
public enum LogLevel { Info, Warning, Error }

/// <summary>One line of the log. An exception stands whole in <see cref="Exception"/>.</summary>
public readonly record struct LogEntry(LogLevel Level, string Text, Exception? Exception = null);

/// <summary>Where the engine and the game say what happened. Any thread may write.</summary>
public sealed class EngineLog
{
    /// <summary>Called on the thread that writes. Errors that nobody listens to go to the standard error stream.</summary>
    public event Action<LogEntry>? Written;

    /// <summary>For log files: called before <see cref="Written"/>, and doesn't keep errors from the standard error stream.</summary>
    public event Action<LogEntry>? Noted;

    /// <summary>What happened, for whoever looks for it later.</summary>
    public void Info(string text) => Write(new(LogLevel.Info, text));

    /// <summary>Something is wrong, and the game goes on as if it weren't.</summary>
    public void Warning(string text) => Write(new(LogLevel.Warning, text));

    /// <summary>Something could not be done.</summary>
    public void Error(string text) => Write(new(LogLevel.Error, text));

    /// <summary>A fault that ended only what it happened in.</summary>
    public void Exception(Exception exception) => Write(new(LogLevel.Error, exception.Message, exception));

    void Write(LogEntry entry)
    {
        try
        {
            Noted?.Invoke(entry);
            if (Written is { } listeners) listeners(entry);
            else if (entry.Level == LogLevel.Error) Print(entry.Exception?.ToString() ?? entry.Text);
        }
        catch (Exception e)
        {
            // A full disk must not end the game that wants to tell about it.
            Print($"{entry.Text}\n{e}");
        }
    }

    static void Print(string text)
    {
        try
        {
            Console.Error.WriteLine(text);
        }
        catch (IOException) { } // the terminal is closed, or that disk is full
    }
}
