namespace Tarvo.Game.Server.Bus;

/// <summary>Something that happened inside the client and travels on the bus.</summary>
public class BaseOfEvent;
