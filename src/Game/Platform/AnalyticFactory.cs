namespace Tarvo.Game.Platform;

/// <summary>What the makers want to know about how the game is used. Nothing leaves the computer: it stands in the log.</summary>
public static class AnalyticFactory
{
    public static void LoginState(LoginStates step, LOGIN_TYPES type) => Log($"login_state step={step} login_type={type}");
    public static void LoginTime(LOGIN_TYPES type, double seconds) => Log($"login_time login_type={type} time={seconds:0.0}");
    public static void LoginError(LOGIN_ERRORS reason) => Log($"login_error reason={reason}");
    public static void RetryAtLogin(LOGIN_TYPES type, int count) => Log($"retry_at_login login_type={type} amount={count}");
    public static void AccountLinkingEvent(LOGIN_TYPES type) => Log($"account_linking link_type={type}");

    public static void JoinGame(JoinPath path) => Log($"join_game path={path}");
    public static void TutorialExit(TUTORIAL_TYPES type, string state, bool isFinished) =>
        Log($"tutorial_exit type={type} state={state} finished={isFinished}");
    public static void AutoLbShowed(AUTO_LB popup) => Log($"auto_lb_showed reason={popup}");
    public static void AutoLbInteraction(string conversionRates) => Log($"auto_lb_conversion {conversionRates}");

    public static void ConnectionLost(string reason)
    {
        if (reason == LossReason.Unknown) Log("unknown_connection_lost");
    }

    static void Log(string line) => Logger.LogInfo(line, LOG_TAGS.GENERAL);
}
