namespace Tarvo.Protocol;

/// <summary>Why a connection ended.</summary>
public static class LossReason
{
    /// <summary>The client disconnected by itself.</summary>
    public const string Manual = "manual";
    public const string Idle = "idle";
    public const string Kick = "kick";
    public const string Ban = "ban";
    /// <summary>The connection broke, or the server closed it without a word.</summary>
    public const string Unknown = "unknown";
}
