namespace Tarvo.Game.Server;

/// <summary>Something that happened inside the client and travels on the bus.</summary>
public class BaseOfEvent;
