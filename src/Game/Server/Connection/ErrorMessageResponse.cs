namespace Tarvo.Game.Server.Connection;

/// <summary>The server couldn't do what the client asked. Players don't see it.</summary>
public sealed class ErrorMessageResponse(SFSObject o) : ServerResponse
{
    public readonly string ErrorMessage = o.Text("error", "unknown");

    /// <summary>"game" for a refused move, "daily_reward" for a refused claim.</summary>
    public readonly string ErrorType = o.Text("et", "unknown");
}
