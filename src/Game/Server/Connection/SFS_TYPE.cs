namespace Tarvo.Game.Server.Connection;

/// <summary>The connection that a request or answer belongs to.</summary>
public enum SFS_TYPE { LOBBY, GAME }
