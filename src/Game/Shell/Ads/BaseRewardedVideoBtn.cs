using Tarvo.Game.Settings;

namespace Tarvo.Game.Shell.Ads;

/// <summary>
/// Every "watch a video for a reward" button. It fetches and plays the video of its place and says so when there is none;
/// its owner grants the reward. It hides itself while the server has rewarded videos switched off.
/// </summary>
public partial class BaseRewardedVideoBtn(AD_PLACES adPlace) : BaseTarvoMonoBehaviour
{
    const double LongestWait = 10;

    Routine? waiting;
    bool isSwitchedOff;

    public AD_PLACES AdPlace => adPlace;

    /// <summary>What is hidden with the button when the server has no videos.</summary>
    public SceneObject ParentGo { get => field ?? Object; set; }

    /// <summary>A text key that takes the amount of <see cref="SetProp"/>. Without one the button shows the amount alone.</summary>
    public string? RewardKey { get; init; }

    public Action<AdShowCompleteArgs>? VideoCompleted { get; set; }
    public Action<AdShowCompleteArgs>? VideoFailed { get; set; }

    /// <summary>Hears every load of a rewarded video, whatever its place.</summary>
    public Action<AdLoadCompleteArgs>? VideoLoadCompleted { get; set; }

    public bool Interactable { get => button.Interactable; set => button.Interactable = value; }

    /// <summary>Whether the player has pressed and waits for the video.</summary>
    public bool AdRequestInProgress
    {
        get;
        private set
        {
            field = value;
            ShowWaiting(value);
            StopRoutine(waiting);
            if (value) waiting = this.StartAfter(Wait.RealSeconds(LongestWait), GiveUp);
        }
    }

    static AdMedian Admedian => AdMedian.Instance;
    string Place => $"{adPlace}";

    /// <summary>Shows what the video brings, and a flag that says how much more that is.</summary>
    /// <param name="rewardMultiplier">What comes on top: 0.5 for half as much again.</param>
    public void SetProp(long reward, float rewardMultiplier, Action<AdShowCompleteArgs>? onVideoCompleted = null)
    {
        VideoCompleted = onVideoCompleted ?? VideoCompleted;
        var more = (decimal)rewardMultiplier;
        ShowReward(ProductStringUtils.Short((long)Math.Round(reward * (1 + more))));
        ShowFlag(more == 0 ? T("FREE") : T("LOYALTY_BONUS.PERCENT_MORE", (long)Math.Round(more * 100)));
    }

    public virtual void OnWatchRewardClicked()
    {
        if (MenuManager.IsMenuShowing(Menus.GameTable))
        {
            InGameNotification.AddWithLocalization("REWARD.GAME_TABLE_NOTIFICATION", NotificationIconType.Regular);
            return;
        }
        AnalyticFactory.WatchRewardedVideoClicked(Place);
        AdRequestInProgress = true;
        ContinueToFlow();
    }

    protected virtual void ShowReward(Words amount) => RewardText = RewardKey == null ? amount : T(RewardKey, amount);

    protected virtual void OnVideoCompleted(AdShowCompleteArgs e) => VideoCompleted?.Invoke(e);

    protected override void OnWake() => SettingsChannels.OnSetGameSettings.AddListener(ApplyServerSwitch);
    protected override void OnDestroy() => SettingsChannels.OnSetGameSettings.RemoveListener(ApplyServerSwitch);

    protected override void OnEnable()
    {
        Listen<EventHandler<AdLoadCompleteArgs>>(
            it => Admedian.OnRewardedVideoLoadCompleteEvent += it, it => Admedian.OnRewardedVideoLoadCompleteEvent -= it, OnLoadComplete);
        Listen<EventHandler<AdShowCompleteArgs>>(
            it => Admedian.OnRewardedVideoShowCompleteEvent += it, it => Admedian.OnRewardedVideoShowCompleteEvent -= it, OnShowComplete);
        Listen<Action>(it => Admedian.OnInit += it, it => Admedian.OnInit -= it, ContinueToFlow);
        ApplyServerSwitch(GameManager.OnlineGameSettings);
        if (!isSwitchedOff) ContinueToFlow();
    }

    protected override void OnDisable()
    {
        if (AdRequestInProgress && !Engine.IsQuitting) Cancel();
    }

    /// <summary>Ends the wait when the button is hidden. Otherwise the video would start over whatever the player does by then.</summary>
    void Cancel()
    {
        AdRequestInProgress = false;
        VideoFailed?.Invoke(new(StatusCode.UserSkipped, Place));
        // At a sign-out nobody waits for it any more.
        if (ConnectionManager.IsConnectedLobby) InGameNotification.Tell("SHOW_AD.LEFT");
    }

    /// <summary>Screens outlive a sign-in, so a button that one server has hidden comes back with the next.</summary>
    void ApplyServerSwitch(GameSettingsViewModel? settings)
    {
        var wasSwitchedOff = isSwitchedOff;
        isSwitchedOff = settings?.AdConfigs.RewardedVideoEnable != true;
        if (isSwitchedOff || wasSwitchedOff) ParentGo.SetActive(!isSwitchedOff);
    }

    void ContinueToFlow()
    {
        if (!Admedian.IsInit)
        {
            if (AdRequestInProgress) AdMedianHelper.Instance.Init();
        }
        else if (!Admedian.IsLoaded(Place))
        {
            if (AdRequestInProgress || (Admedian.IsConsentReady && Admedian.IsAutoLoadEnable)) Admedian.LoadRewardedVideo(Place);
        }
        else if (AdRequestInProgress)
        {
            AdRequestInProgress = false;
            MenuManager.Loading(true);
            Admedian.ShowRewardedVideo(Place);
        }
    }

    void OnLoadComplete(object? sender, AdLoadCompleteArgs e)
    {
        VideoLoadCompleted?.Invoke(e);
        if (e.IsSuccess) ContinueToFlow();
        else if (AdRequestInProgress) GiveUp(e.Status);
    }

    void OnShowComplete(object? sender, AdShowCompleteArgs e)
    {
        if (e.Place != Place) return;
        MenuManager.Loading(false);
        if (e.IsSuccess)
        {
            AnalyticFactory.RewardedVideoShowComplete(Place, e.Status);
            OnVideoCompleted(e);
        }
        else
        {
            OnErrorOccured(e.Status);
            VideoFailed?.Invoke(e);
        }
        ContinueToFlow();
    }

    /// <summary>An ad network that doesn't start never answers.</summary>
    void GiveUp()
    {
        var status = Admedian.IsInit ? StatusCode.NetworkTimeout : StatusCode.NotInitiatedYet;
        VideoLoadCompleted?.Invoke(new(status));
        GiveUp(status);
    }

    void GiveUp(StatusCode status)
    {
        OnErrorOccured(status);
        AdRequestInProgress = false;
    }

    void OnErrorOccured(StatusCode status)
    {
        AnalyticFactory.RewardedVideoShowComplete(Place, status);
        if (status == StatusCode.FullScreenAdAlreadyOnScreen) return; // another button has waited too, and its video plays
        var key = status == StatusCode.UserSkipped ? "SHOW_AD.SKIPPED" : "SHOW_AD.UNAVAILABLE";
        InGameNotification.AddWithLocalization(key, NotificationIconType.Regular, (int)status);
    }
}
