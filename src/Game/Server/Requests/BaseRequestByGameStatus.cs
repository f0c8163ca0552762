namespace Tarvo.Game.Server.Requests;

/// <summary>
/// A move at the table. The server, the offline game or the running lesson takes it and answers with the same messages:
/// the table can't tell who did.
/// </summary>
public abstract class BaseRequestByGameStatus(string cmd) : AbstractSFSGameRequest(cmd)
{
    /// <summary>The number of the offer that this move answers. The table sets it before sending.</summary>
    public int? MovementIndex { get; set; }

    public override SFSObject Params => MovementIndex is { } index ? new SFSObject().PutInt("movementIndex", index) : new();

    public override void Send()
    {
        if (MoveRouter.Instance.GameStatus == GAME_STATUSES.ONLINE) base.Send();
        else if (MoveRouter.Instance.MoveTaker is { } taker) taker(this);
        else GameEngine.Current.Log.Error($"Nobody takes the move \"{CMD}\" while the game is {MoveRouter.Instance.GameStatus}");
    }
}
