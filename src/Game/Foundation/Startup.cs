namespace Tarvo.Game.Foundation;

public enum StartupPhase
{
    /// <summary>Services of the computer. The texts are loaded; there is no connection, no account and no screen.</summary>
    Services,

    /// <summary>Controllers of features. They hear the server after the models and before any screen.</summary>
    Features,
}

/// <summary>
/// What a feature creates when the client starts. Every class that derives from this is found, and made and run once for each client.
/// </summary>
public abstract class Startup
{
    /// <summary>Within a phase they run in the order of their names.</summary>
    public virtual StartupPhase Phase => StartupPhase.Features;

    public abstract void Run();
}
