namespace Tarvo.Game.Lobby.Challengers;

/// <summary>All challenges to public tables that are still open.</summary>
sealed class ChallengeReceivePopover : BaseOfPopover
{
    enum UI_STATES { NO_CHALLENGE, READY, ACTIVE_SETTINGS }

    InfinityScrollView<PublicChallengeReceiveItem> list = null!;
    UIUpdaterByState uiUpdater = null!;

    public override bool AutoHide => true;

    /// <summary>Switches challenges on again.</summary>
    public static Button ActivateButton() => Button(Plates.Green, T("CHALLENGE.ACTIVATE"), 28)
        .OnClick(() => UserAppSettings.SetAppSettings(USER_APP_SETTINGS.showChallengeRequests, true, sendToServer: true));

    public void UpdateState()
    {
        var challenges = GameManager.ChallengeReceiver.PublicChallenges;
        uiUpdater.SetState(
            !UserAppSettings.Challenge ? UI_STATES.ACTIVE_SETTINGS : challenges.Count > 0 ? UI_STATES.READY : UI_STATES.NO_CHALLENGE);
        list.Show(challenges, (row, challenge) => row.Show(challenge), restart: false);
    }

    protected override Part[] Build()
    {
        list = ScrollList(() => new PublicChallengeReceiveItem(), BaseOfChallengeReceiveItem.Height).Named("OpenChallenges");
        uiUpdater = new(
            EmptyNote(Things.Envelope, T("CHALLENGE.RECEIVE.NO_CHALLENGE")).Fill(),
            list.Fill(),
            EmptyNote(Things.Bell, T("CHALLENGE.RECEIVE.ACTIVE_SETTINGS"), ActivateButton()).Fill());
        return Callout(Side.Below, BaseOfChallengeReceiveItem.Width + 48,
            Title(T("CHALLENGE.RECEIVE.TITLE"), 32), uiUpdater.Stack().Sized(height: 440));
    }

    protected override void OnEnable()
    {
        this.ListenToSetting(USER_APP_SETTINGS.showChallengeRequests, UpdateState);
        Listen(LobbyChannels.OnAcceptChallenge, Hide);
        UpdateState();
    }

    protected override void OnShow() => AudioManager.Play(SOUNDS.CHALLENGE);

    protected override void OnHide() => AudioManager.Stop(SOUNDS.CHALLENGE);
}
