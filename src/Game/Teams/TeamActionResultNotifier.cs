namespace Tarvo.Game.Teams;

/// <summary>How the player is told what became of a request about a team.</summary>
public static class TeamActionResultNotifier
{
    /// <summary>The key of the text for an answer, such as "TEAM.NOTIFICATIONS.JOIN_TEAM_RESULT.TEAM_FULL".</summary>
    public static string GetKey<T>(T result) where T : struct, Enum =>
        $"TEAM.NOTIFICATIONS.{(result is TEAM_REQUEST_RESPONSE ? "TEAM_REQUEST_RESPONSE_RESULT" : typeof(T).Name)}.{result}";

    public static bool IsSuccess<T>(T result) where T : struct, Enum => $"{result}" is "SUCCESS" or "ACCEPTED";
}
