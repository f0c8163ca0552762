namespace Tarvo.Game.Server;

/// <summary>Tells the server that the player is still there.</summary>
public sealed class EmptyRequest() : AbstractSFSZoneRequest(ServerZoneCmds.EMPTY_REQUEST);
