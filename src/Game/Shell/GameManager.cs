namespace Tarvo.Game.Shell;

/// <summary>What the whole client knows of its own state.</summary>
public sealed class GameManager
{
    static readonly EngineLocal<GameManager> state = new(() => new GameManager());

    GAME_STATUSES gameStatus;
    LOGIN_TYPES loginType = LOGIN_TYPES.OFFLINE;

    /// <summary>Who plays against the player: the server, the computer or a lesson.</summary>
    public static GAME_STATUSES GameStatus { get => state.Value.gameStatus; set => state.Value.gameStatus = value; }

    /// <summary>How the player is signed in; OFFLINE when not.</summary>
    public static LOGIN_TYPES LoginType { get => state.Value.loginType; set => state.Value.loginType = value; }
}
