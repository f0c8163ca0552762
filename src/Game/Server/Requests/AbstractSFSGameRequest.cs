namespace Tarvo.Game.Server.Requests;

/// <summary>A request about the table at which the player is. Without a table it goes nowhere.</summary>
public abstract class AbstractSFSGameRequest(string cmd) : AbstractSFSZoneRequest(cmd)
{
    public override SFSRoom? Room => ConnectionManager.LastJoinedRoom;
    public override SFS_TYPE SfsType => SFS_TYPE.GAME;

    public override void Send()
    {
        if (Room != null) base.Send();
    }
}
