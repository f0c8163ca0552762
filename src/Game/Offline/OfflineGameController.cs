namespace Tarvo.Game.Offline;

/// <summary>The game against the computer takes the player's moves here.</summary>
public sealed class OfflineGameController
{
    static readonly EngineLocal<OfflineGameController> state = new(() => new OfflineGameController());

    Action<BaseRequestByGameStatus>? moveTaker;

    /// <summary>Whoever plays now.</summary>
    public static Action<BaseRequestByGameStatus>? MoveTaker { set => state.Value.moveTaker = value; }

    public static void Send(BaseRequestByGameStatus move) => state.Value.moveTaker?.Invoke(move);
}
