namespace Tarvo.Game.Server.Bus;

/// <summary>Events on the bus that never leave the client.</summary>
public static class LocalEventsCmds
{
    public const string SERVER_STATE_CHANGED = "internal-serverstatechanged";
    public const string AUTH_FLOW_START = "internal-authflowstart";
    public const string AUTH_FLOW_FINISH = "internal-authflowfinish";
    public const string FIRST_BUDDY_MESSAGE = "internal-firstbuddymessage";
}
