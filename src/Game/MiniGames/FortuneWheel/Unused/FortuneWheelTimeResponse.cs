namespace Tarvo.Game.MiniGames.FortuneWheel.Unused;

/// <summary>How long the free wheel still rests.</summary>
public sealed class FortuneWheelTimeResponse(SFSObject o) : ServerResponse
{
    public readonly long RemainingTime = o.Long("remainingTime"); // ms
}
