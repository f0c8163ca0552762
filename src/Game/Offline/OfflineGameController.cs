namespace Tarvo.Game.Offline;

/// <summary>Plays Batak against the computer, in the server's place.</summary>
public sealed class OfflineGameController
{
    static readonly EngineLocal<OfflineGameController> instance = new(() => new());

    public static OfflineGameController Instance => instance.Value;

    /// <summary>The game ends when a total reaches this.</summary>
    public int FinishScoreMax { get; private set; }

    /// <summary>It also ends when a total falls to this.</summary>
    public int FinishScoreMin { get; private set; }
}
