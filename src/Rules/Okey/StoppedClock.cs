namespace Tarvo.Rules.Okey;

/// <summary>For computer players: the same table plays the same game on a slow machine.</summary>
sealed class StoppedClock : TimeProvider
{
    public override long GetTimestamp() => 0;
}
