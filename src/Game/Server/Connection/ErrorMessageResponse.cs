namespace Tarvo.Game.Server.Connection;

/// <summary>The server couldn't do what the client asked. Players hear only of a gift.</summary>
public sealed class ErrorMessageResponse(SFSObject o) : ServerResponse
{
    public readonly string ErrorMessage = o.Text("error", "unknown");

    /// <summary>"game" for a refused move, "daily_reward" for a refused claim, "gift" for one that nobody got.</summary>
    public readonly string ErrorType = o.Text("et", "unknown");
}
