using Tarvo.Engine;

namespace Tarvo.Tests;

/// <summary>A test that runs inside an engine of its own, on a simulated clock.</summary>
public abstract class EngineTest : IDisposable
{
    readonly IDisposable stay;

    protected readonly GameEngine engine;
    protected readonly List<LogEntry> log = [];

    protected EngineTest(EngineSetup? setup = null)
    {
        engine = new(setup);
        stay = engine.Enter();
        engine.Log.Written += log.Add;
    }

    public void Dispose()
    {
        stay.Dispose();
        engine.Dispose();
    }
}
