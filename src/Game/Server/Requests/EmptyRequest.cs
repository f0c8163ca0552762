namespace Tarvo.Game.Server.Requests;

/// <summary>Tells the server that the player is still there.</summary>
public sealed class EmptyRequest(SFS_TYPE connection) : AbstractSFSZoneRequest(ServerZoneCmds.EMPTY_REQUEST)
{
    public override SFS_TYPE SfsType => connection;
}
