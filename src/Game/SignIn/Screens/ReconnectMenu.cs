namespace Tarvo.Game.SignIn.Screens;

/// <summary>Covers a lost connection while it tries to sign in again. A try that succeeds closes it, with every other screen.</summary>
[Menu(Menus.Reconnect)]
public sealed partial class ReconnectMenu : BaseOfMenu
{
    const int MaxReconnectAttempt = 8, MaxAutoReconnectAttempt = 4;
    const float SecondsBetweenTries = 3, MaxReconnectWaitSeconds = 120;

    int reconnectAttemptCount;
    double disconnectTime;
    InfoBox.Args? lastFailure;

    public override MenuLayer Layer => MenuLayer.Overlays;

    bool IsTimeSpent => Engine.Time.Real >= disconnectTime + MaxReconnectWaitSeconds;

    public override void ReturnPreviousMenu() { }

    protected override void OnAfterShow(object? param)
    {
        Listen(SignInChannels.AuthFlowFinish, OnLoginFlowFinish);
        WithdrawQuestions();
        disconnectTime = Engine.Time.Real;
        (reconnectAttemptCount, lastFailure) = (0, null);
        ShowAttempt();
        StartRoutine(ReconnectAfter(SecondsBetweenTries));
    }

    // A try that is running may finish.
    protected override void OnUpdate()
    {
        if (AdMedian.IsAnyFullScreenAdOn) disconnectTime = Engine.Time.Real;
        else if (IsTimeSpent && !LoginHelper.Instance.IsLoginInProgress) GiveUp();
    }

    /// <summary>Closes open questions: nobody would hear the answer, and the next sign-in would close what it opens.</summary>
    static void WithdrawQuestions()
    {
        if (InfoBox.Current is { IsCancelBtnEnable: true }) MenuManager.Close(Menus.InfoBox);
        MenuManager.Close(Menus.AreYouSureBox);
        InGameNotification.PutOffNews();
    }

    static void ReconnectFailed() => MenuManager.CloseAllMenus(Menus.Login);

    /// <summary>Once the way into the account is forgotten, another try would bring in a guest.</summary>
    static bool IsCurable(LOGIN_ERRORS? error) =>
        error is not (LOGIN_ERRORS.FORCE_UPDATE or LOGIN_ERRORS.GUEST_LOGIN_DEACTIVATED or LOGIN_ERRORS.MAINTANCE)
        && LoginHelper.LastAuthenticationType != LOGIN_TYPES.OFFLINE;

    IEnumerator<Wait> ReconnectAfter(float seconds)
    {
        yield return Wait.RealSeconds(seconds);
        // The screen that pays for a video has to be there at its end.
        yield return Wait.Until(() => !AdMedian.IsAnyFullScreenAdOn);
        if (LoginHelper.Instance.IsLoginInProgress) yield break;
        reconnectAttemptCount++;
        ShowAttempt();
        LoginHelper.Instance.Reconnect();
    }

    void OnLoginFlowFinish(LoginFlowCompleteView result)
    {
        if (result.InfoBoxArg is not { } dialog) return;
        lastFailure = dialog;
        if (reconnectAttemptCount >= MaxReconnectAttempt || IsTimeSpent || !IsCurable(result.Error)) GiveUp();
        else if (reconnectAttemptCount < MaxAutoReconnectAttempt) StartRoutine(ReconnectAfter(SecondsBetweenTries));
        else AskForAnotherTry(dialog);
    }

    void GiveUp()
    {
        ReconnectFailed();
        if (lastFailure != null) MenuManager.ShowInfoBox(lastFailure);
    }

    void AskForAnotherTry(InfoBox.Args failure)
    {
        // An open dialog would keep this one from showing. If it is a message, it is shown again afterwards.
        var before = InfoBox.Current;
        MenuManager.Close(Menus.InfoBox);
        MenuManager.ShowInfoBox(failure with
        {
            OkBtnText = Localization.GetText("RECONNECT_OK_BTN"),
            OkBtnClickAction = () => StartRoutine(ReconnectAfter(0)),
            IsCancelBtnEnable = true,
            CancelBtnColor = InfoBox.BTN_COLORS.GREY,
            CancelBtnText = Localization.GetText(GameConfigs.Instance.IsOfflineActive ? "RECONNECT_CANCEL_BTN" : "CANCEL"),
            CancelBtnClickAction = ReconnectFailed,
        });
        if (before is { IsCancelBtnEnable: false }) MenuManager.ShowInfoBox(before);
    }
}
