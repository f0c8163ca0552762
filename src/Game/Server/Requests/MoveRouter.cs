namespace Tarvo.Game.Server.Requests;

/// <summary>Who plays against the player: the server, the computer or a lesson.</summary>
public enum GAME_STATUSES { ONLINE, OFFLINE, TUTORIAL }

/// <summary>Where a move at the table goes.</summary>
public sealed class MoveRouter
{
    static readonly EngineLocal<MoveRouter> instance = new(() => new());

    public static MoveRouter Instance => instance.Value;

    public GAME_STATUSES GameStatus { get; set; }

    /// <summary>Takes the player's moves in the server's place: the game against the computer, or the running lesson.</summary>
    public Action<BaseRequestByGameStatus>? MoveTaker { get; set; }
}
