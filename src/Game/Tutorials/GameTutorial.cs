namespace Tarvo.Game.Tutorials;

/// <summary>The running lesson takes the player's moves here.</summary>
public sealed class GameTutorial
{
    static readonly EngineLocal<GameTutorial> state = new(() => new GameTutorial());

    Action<BaseRequestByGameStatus>? moveTaker;

    /// <summary>Whoever plays now.</summary>
    public static Action<BaseRequestByGameStatus>? MoveTaker { set => state.Value.moveTaker = value; }

    public static void Send(BaseRequestByGameStatus move) => state.Value.moveTaker?.Invoke(move);
}
