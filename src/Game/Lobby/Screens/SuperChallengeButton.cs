namespace Tarvo.Game.Lobby.Screens;

/// <summary>Invites many at once, and then has to rest.</summary>
sealed class SuperChallengeButton : BaseTarvoMonoBehaviour
{
    readonly CooldownBar fillTimer = new();
    Button superChallengeBtn = null!;
    CountdownTimer countdownTimer;

    static ChallengeSettingsViewModel Settings => OnlineSettings.ChallengeSettings;

    protected override Part[] Build()
    {
        superChallengeBtn = Button(Plates.Orange, Icons.Bullhorn, "", 28).Named("SuperChallenge").OnClick(OnSuperChallengeClicked);
        fillTimer.OnTimeOver += UpdateButton;
        return [superChallengeBtn.Fill(), fillTimer.AtFoot(0, 10, 300, 8).Hidden()];
    }

    protected override void OnEnable()
    {
        superChallengeBtn.Words = T("CHALLENGE.SEND.SUPER", Settings.SuperChallengeUserCount);
        UpdateButton();
    }

    void UpdateButton()
    {
        superChallengeBtn.Interactable = !countdownTimer.IsBiggerThenZero;
        fillTimer.Start(countdownTimer.RemainingTime, Settings.SuperChallangePeriod);
    }

    void OnSuperChallengeClicked()
    {
        AudioManager.Play(SOUNDS.LOGE_SUPER_INVITE);
        new SuperChallengeRequest().Send();
        countdownTimer = new(Settings.SuperChallangePeriod);
        UpdateButton();
        AnalyticFactory.ChallengeEvent("super");
    }
}
