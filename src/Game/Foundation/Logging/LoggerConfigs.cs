namespace Tarvo.Game.Foundation.Logging;

public enum LogType { Error, Assert, Warning, Log, Exception }

/// <summary>The tags that a line can have. A line of another tag is not written.</summary>
[ScriptablePath("Resources", "LoggerConfigs")]
public sealed class LoggerConfigs : ScriptableSingletonRuntime<LoggerConfigs>
{
    /// <summary>What comes after it among the types is not written, but for exceptions.</summary>
    public LogType LogLevel { get; set; } = LogType.Log;
    public List<TagArgs> Tags { get; init; } = [];

    public bool IsDebug
    {
        set
        {
            foreach (var tag in Tags) tag.IsActive = value;
            LogLevel = value ? LogType.Log : LogType.Assert;
        }
    }

    public TagArgs? GetTagArg(string tag) => Tags.Find(known => known.Tag == tag);

    public sealed class TagArgs
    {
        public string Tag { get; init; } = "";

        /// <summary>Whether lines of this tag are written.</summary>
        public bool IsActive { get; set; } = true;

        /// <summary>For tools that show the log.</summary>
        public Color TagColor { get; init; } = new(0, 0, 0, 1);

        /// <summary>Whether lines of this tag go along with a crash report.</summary>
        public bool SendCrashReport { get; init; } = true;
    }
}
