/*
 * Takes a line through its tag's settings to the engine's log. The shortcuts for info, warning and
 * error end in Log, which looks the tag up in LoggerConfigs, hands the line to Write if tag and
 * level allow, and then tells the listeners. An unknown tag leaves only a warning in the log.
 */
namespace Tarvo.Game.Foundation.Logging;

/// <summary>The log of the game's features: each line has a tag of <see cref="LoggerConfigs"/>.</summary>
public static class Logger
{
    sealed class State { public MessageHandledDelegate? Listeners; }

    static readonly EngineLocal<State> state = new(() => new());

    public delegate void MessageHandledDelegate(object message, LoggerConfigs.TagArgs tag);

    /// <summary>Hears every line of a known tag, written or not.</summary>
    public static event MessageHandledDelegate? OnMessageHandled
    {
        add { lock (state.Value) state.Value.Listeners += value; }
        remove { lock (state.Value) state.Value.Listeners -= value; }
    }

    public static void LogInfo(object message, string tag = "DEFAULT") => Log(message, LogType.Log, tag);
    public static void LogWarning(object message, string tag = "DEFAULT") => Log(message, LogType.Warning, tag);
    public static void LogError(object message, string tag = "DEFAULT") => Log(message, LogType.Error, tag);

    public static void Log(object message, LogType logType, string tag)
    {
        var configs = LoggerConfigs.Instance;
        if (configs.GetTagArg(tag) is not { } args)
        {
            GameEngine.Current.Log.Warning($"TAG \"{tag}\" is not found in LoggerConfig");
            return;
        }
        // The types count Error 0, Assert 1, Warning 2, Log 3, Exception 4, so at level Assert
        // errors pass and warnings don't. Exception stands last and would fail every lower level,
        // hence its own test.
        if (args.IsActive && (logType <= configs.LogLevel || logType == LogType.Exception)) Write(message, logType);
        state.Value.Listeners?.Invoke(message, args);
    }

    static void Write(object message, LogType logType)
    {
        var log = GameEngine.Current.Log;
        var text = message.ToString() ?? "";
        switch (logType)
        {
            case LogType.Log: log.Info(text); break;
            case LogType.Warning: log.Warning(text); break;
            // An Exception line whose message is no exception object falls to the default and is
            // written as an error.
            case LogType.Exception when message is Exception exception: log.Exception(exception); break;
            default: log.Error(text); break;
        }
    }
}
