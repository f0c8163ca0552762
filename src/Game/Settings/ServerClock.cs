namespace Tarvo.Game.Settings;

/// <summary>The server's time. It runs on by the engine's clock, so that changing the computer's calendar changes nothing.</summary>
/// <param name="received">Milliseconds since 1970-01-01 UTC.</param>
public readonly struct ServerClock(long received)
{
    readonly double since = GameEngine.Current.Time.Real;

    public long Now => received + (long)((GameEngine.Current.Time.Real - since) * 1000);
}
