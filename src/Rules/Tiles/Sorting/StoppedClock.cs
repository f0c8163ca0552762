namespace Tarvo.Rules.Tiles.Sorting;

/// <summary>For a search that may take its time: a referee does the same on a slow machine.</summary>
public sealed class StoppedClock : TimeProvider
{
    public override long GetTimestamp() => 0;
}
