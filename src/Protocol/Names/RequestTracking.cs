namespace Tarvo.Protocol.Names;

/// <summary>How a client can follow what becomes of its requests. Servers that don't say so can't do it.</summary>
public static class RequestTracking
{
    /// <summary>
    /// In "setgamesettings", false by default: the server answers a ping only after everything that was sent before it, and knows a
    /// repeated request by its <see cref="ID"/>.
    /// </summary>
    public const string IS_ON = "tracksRequests";

    /// <summary>A parameter of each request that the client sends again when it doesn't know whether it has arrived.</summary>
    public const string ID = "sendId";
}
