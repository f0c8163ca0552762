namespace Tarvo.Engine;

/// <summary>What an engine is made of. What is left out needs no window, no files and no waiting, and is the same each time.</summary>
public sealed record EngineSetup
{
    /// <summary>The clock for real and calendar time. Without one, time passes only in <see cref="GameEngine.Step"/>.</summary>
    public TimeProvider? Clock { get; init; }

    /// <summary>The calendar time at which an engine without a clock starts.</summary>
    public DateTime StartsAt { get; init; } = new(2026, 1, 1, 12, 0, 0, DateTimeKind.Utc);

    /// <summary>The random source. Without one, the same numbers come each time.</summary>
    public Random? Random { get; init; }

    /// <summary>Without a store, values live as long as the engine.</summary>
    public KeyValueStore? Storage { get; init; }

    /// <summary>Without a store, resources are read from the folder "assets" beside the program.</summary>
    public ResourceStore? Resources { get; init; }

    /// <summary>Without a log of their own, errors go to the standard error stream.</summary>
    public EngineLog? Log { get; init; }
}
