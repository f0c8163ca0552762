namespace Tarvo.Game.SignIn;

// What follows when the connection is lost.
partial class LoginHelper
{
    const double RecentSeconds = 60;
    const int MostRecentLosses = 2;

    /// <summary>When connections broke without a word, the oldest first.</summary>
    readonly List<double> lastUnknownDisconnectTimes = [];

    static bool IsMaintenance => ConnectionManager.Instance.ServerStatus is { IsMaintenance: true };

    void OnConnectionLost(ConnectionLostViewModel e)
    {
        var reason = ReasonOf(e);
        // The screen that pays for a running video must stay open until the video ends. The reconnect screen waits for that itself.
        if (AdMedian.IsAnyFullScreenAdOn && (IsMaintenance || reason != LossReason.Unknown))
            ServiceHost.After(Wait.Until(() => !AdMedian.IsAnyFullScreenAdOn), () => HandleLoss(e, reason));
        else HandleLoss(e, reason);
    }

    void HandleLoss(ConnectionLostViewModel e, string reason)
    {
        var isOnLogin = MenuManager.IsMenuShowing(Menus.Login);
        // First, or the login screen would close the service's window as if the player had cancelled it.
        linkInProgress = null;
        if (!isOnLogin && (IsMaintenance || reason != LossReason.Unknown)) MenuManager.CloseAllMenus(Menus.Login);
        GameManager.LoginType = LOGIN_TYPES.OFFLINE;
        if (IsLoginInProgress && reason != LossReason.Manual) FailByLoss();

        switch (reason)
        {
            case LossReason.Ban:
                ShowInfoBox(InfoBox.Say("CONNECTION_ALERT_TITLE", "CONNECTION_ALERT_BAN"));
                break;
            case LossReason.Kick when e.Reason == LossReason.Kick && GameManager.Account is { IsDeleted: true }:
                LeaveAfterDeletion();
                break;
            case LossReason.Kick:
                ShowReconnectInfoBox("FORCE_LOGOUT_MESSAGE", "FORCE_LOGOUT_TITLE");
                break;
            case LossReason.Idle:
                ShowReconnectInfoBox("CONNECTION_ALERT_IDLE", "CONNECTION_ALERT_IDLE_TITLE");
                break;
            case LossReason.Manual:
                LastAuthenticationType = LOGIN_TYPES.OFFLINE;
                if (tryToLoginAfterDisconnect is { } wanted) LoginToGame(wanted);
                tryToLoginAfterDisconnect = null;
                break;
            case LossReason.Unknown when IsMaintenance:
                ShowInfoBox(GetInfoBoxArgs(new(LOGIN_ERRORS.MAINTANCE)));
                break;
            case LossReason.Unknown when !MenuManager.IsMenuShowing(Menus.Login): // FailByLoss may have led there
                MenuManager.NavigateTo(Menus.Reconnect);
                break;
            default:
                ShowReconnectInfoBox("SOMETHING_WENT_WRONG", "SOMETHING_WENT_WRONG_TITLE");
                break;
        }
        AnalyticFactory.ConnectionLost(e.Reason);
    }

    /// <summary>Signs out for good, or the next start would make a new account unasked.</summary>
    void LeaveAfterDeletion()
    {
        LogOut(fromServices: true);
        ShowInfoBox(InfoBox.Say("FORCE_LOGOUT_TITLE", "DELETE_USER.LOGOUT_MESSAGE"));
    }

    /// <summary>A player who keeps losing the connection without a known reason counts as kicked.</summary>
    string ReasonOf(ConnectionLostViewModel loss)
    {
        if (loss.Reason != LossReason.Unknown) return loss.Reason;
        if (lastUnknownDisconnectTimes.Count(at => at > time.Real - RecentSeconds) > MostRecentLosses) return LossReason.Kick;
        lastUnknownDisconnectTimes.Add(time.Real);
        return LossReason.Unknown;
    }

    void FailByLoss()
    {
        var wasReconnecting = IsReconnecting;
        Fail(LOGIN_ERRORS.USER_LOGIN_REJECT);
        // Only one dialog can show, and the one about the lost connection says more: it names a ban, and offers to connect again.
        if (!wasReconnecting) MenuManager.Close(Menus.InfoBox);
    }
}
