namespace Tarvo.Game.Teams;

/// <summary>How the player is told what became of a request about a team.</summary>
public static class TeamActionResultNotifier
{
    const string ToastId = "TEAM_ANSWER";

    /// <summary>The key of the text for an answer, such as "TEAM.NOTIFICATIONS.JOIN_TEAM_RESULT.TEAM_FULL".</summary>
    public static string GetKey<T>(T result) where T : struct, Enum =>
        $"TEAM.NOTIFICATIONS.{(result is TEAM_REQUEST_RESPONSE ? "TEAM_REQUEST_RESPONSE_RESULT" : typeof(T).Name)}.{result}";

    public static bool IsSuccess<T>(T result) where T : struct, Enum => $"{result}" is "SUCCESS" or "ACCEPTED";

    /// <summary>Tells the player in a toast, or in a dialog for what must not be missed. Returns whether it was a success.</summary>
    public static bool NotifyUnique<T>(T result, bool showInfoBox = false, params object?[] parameters) where T : struct, Enum
    {
        var key = GetKey(result);
        if (showInfoBox) MenuManager.ShowInfoBox(InfoBox.Say("PLAIN.INFO", key, parameters));
        else Tell(key, parameters);
        return IsSuccess(result);
    }

    /// <summary>Answers the player in a toast, at once: an earlier answer, which might be taken for this one, makes way.</summary>
    public static void Tell(string key, params object?[] parameters) =>
        InGameNotification.AddWithLocalization(key, ToastId, NotificationIconType.Regular, parameters);

    /// <summary>The answer to a join, with the time that the player has to wait.</summary>
    public static void Notify(JoinTeamViewModel answer) => NotifyUnique(
        answer.Result, showInfoBox: answer.Result == JOIN_TEAM_RESULT.ALREADY_KICKED, LocalizationUtils.ToStringTime(answer.RemainingTime));

    /// <summary>The same where the player sees a success anyway.</summary>
    public static bool NotifyUniqueExceptSuccess<T>(T result, bool showInfoBox = false, params object?[] parameters)
        where T : struct, Enum =>
        IsSuccess(result) || NotifyUnique(result, showInfoBox, parameters);
}
