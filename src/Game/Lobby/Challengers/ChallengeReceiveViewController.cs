using Tarvo.Game.Lobby.Popups;

namespace Tarvo.Game.Lobby.Challengers;

/// <summary>Slides one challenge at a time into the lobby, and rejects it when it is left alone.</summary>
sealed class ChallengeReceiveViewController : BaseTarvoMonoBehaviour, IChallengeView
{
    const float ShowPosition = 160, HidePosition = -180;
    const double SlideSeconds = 0.3;

    /// <summary>In less time nobody reads and answers a challenge.</summary>
    const double LeastSeconds = 3;

    /// <summary>Sets a card off from the coloured tiles that it covers.</summary>
    static readonly VectorSprite halo = new((painter, size) =>
    {
        painter.Shadow(size.ToArea().Shrunk(-36), new(0, 60, Palette.Night.WithAlpha(0.9f)), 60);
        painter.Rect(size.ToArea().Shrunk(-5), Palette.Gold, 33);
    }, 130);

    readonly BaseOfChallengeReceiveItem publicChallenge = new PublicChallengeReceiveItem();
    readonly BaseOfChallengeReceiveItem privateChallenge = new PrivateChallengeReceiveItem();
    readonly Timer challengeTimer;
    int privateChallengeShowCount, publicChallengeShowCount;

    /// <summary>The card on screen; none once it is answered.</summary>
    BaseOfChallengeReceiveItem? shown;

    public ChallengeReceiveViewController() =>
        challengeTimer = new(left => shown?.SecondsLeft = left.ShownSeconds, _ => shown?.OnRejectBtnClicked());

    public event Action? OnChallengeUpdated;

    public bool IsShowing => shown != null;

    public bool TryToShow(IChallengeView.ChallengeType type)
    {
        if (IsShowing || !UserAppSettings.Challenge) return false;
        var (open, settings) = (GameManager.ChallengeReceiver, OnlineSettings.ChallengeSettings);
        if (type == IChallengeView.ChallengeType.Private)
            return privateChallengeShowCount < settings.PrivateChallengeLimit
                && Show(open.PrivateChallenges, privateChallenge, settings.PrivateChallengeOnScreenTime, ref privateChallengeShowCount);
        return publicChallengeShowCount < settings.PublicChallengeLimit
            && Show(open.PublicChallenges, publicChallenge, settings.PublicChallengeOnScreenTime, ref publicChallengeShowCount);
    }

    protected override Part[] Build() => [Group(Placed(publicChallenge), Placed(privateChallenge)).AboveScreen()];

    protected override void OnEnable()
    {
        Listen(LobbyChannels.OnReceiveChallenge, () => OnChallengeUpdated?.Invoke());
        Listen(LobbyChannels.OnAcceptChallenge, HideAtOnce);
        Listen(LobbyChannels.OnRejectChallenge, OnRejectChallenge);
        this.ListenToSetting(USER_APP_SETTINGS.showChallengeRequests, () =>
        {
            if (!UserAppSettings.Challenge) shown?.OnRejectBtnClicked();
        });
        (privateChallengeShowCount, publicChallengeShowCount) = (0, 0);
        HideAtOnce();
    }

    protected override void OnDisable() => challengeTimer.Stop();

    static Part Placed(BaseOfChallengeReceiveItem item) =>
        item.AtFoot(0, 0, BaseOfChallengeReceiveItem.Width, BaseOfChallengeReceiveItem.Height).On(halo).Named("Challenge").Hidden();

    bool Show(IReadOnlyList<ReceiveChallengeViewModel> challenges, BaseOfChallengeReceiveItem item, float seconds, ref int showCount)
    {
        if (challenges.FirstOrDefault(it => ChallengeReceiveManager.SecondsLeft(it) >= LeastSeconds) is not { } challenge) return false;
        AudioManager.Play(SOUNDS.LIGHT_BOX);
        Tween.CompleteAll(item.Rect);
        shown = item;
        showCount++;
        item.Show(challenge);
        item.Object.SetActive(true);
        item.Rect.Position = new(0, HidePosition);
        item.Rect.MoveYTo(ShowPosition, SlideSeconds);
        challengeTimer.Start(1000 * Math.Min(seconds, ChallengeReceiveManager.SecondsLeft(challenge)));
        return true;
    }

    void OnRejectChallenge(RejectChallengeRequest request)
    {
        if (shown is { } item && item.Challenge == request.Challenge)
        {
            Forget();
            Tween.CompleteAll(item.Rect);
            item.Rect.MoveYTo(HidePosition, SlideSeconds).OnComplete(() => item.Object.SetActive(false));
        }
        OnChallengeUpdated?.Invoke();
    }

    void HideAtOnce()
    {
        Forget();
        publicChallenge.Object.SetActive(false);
        privateChallenge.Object.SetActive(false);
    }

    void Forget()
    {
        shown = null;
        challengeTimer.Stop();
    }
}
