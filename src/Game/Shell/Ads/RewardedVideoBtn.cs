using Tarvo.Game.Rewards.Screens;
using Tarvo.Game.Store;

namespace Tarvo.Game.Shell.Ads;

/// <summary>The button of the video series: it shows the next step's reward, and claims it after the video.</summary>
public class RewardedVideoBtn(AD_PLACES adPlace) : BaseRewardedVideoBtn(adPlace)
{
    readonly TimedEventItem timer = new(null);

    /// <summary>The step of the series whose video the player has asked for.</summary>
    int step;

    protected static VideoSeriesResponse VideoSeries => Account.VideoSeries;

    /// <summary>None while there is no series.</summary>
    protected static ProductItem? CurrentReward => VideoSeries.IsActive ? VideoSeries.GetNextStepRewards().FirstOrDefault() : null;

    public override void OnWatchRewardClicked()
    {
        if (!VideoSeries.IsActive) InGameNotification.Tell("VIDEO_SERIES.NOT_AVAILABLE");
        else if (!VideoSeries.IsLockedForTimePeriods)
        {
            step = VideoSeries.Index;
            base.OnWatchRewardClicked();
        }
        else
        {
            InGameNotification.Tell("VIDEO_SERIES.TIME_LEFT_NOTIF", VideoSeries.RemainingTime.ToStringHHMMSS());
            MenuManager.NavigateTo(Menus.VideoSeries);
        }
    }

    protected virtual void UpdateRewardTxt()
    {
        if (CurrentReward is { } reward) ShowReward(Words.From(() => reward.ToStringProductValue(false, false, true)));
    }

    protected override void OnWake()
    {
        base.OnWake();
        Object.Add(timer).OnTimeOver += Refresh;
    }

    protected override void OnEnable()
    {
        Listen(StoreChannels.OnClaimVideoSeries, Refresh);
        if (GameManager.Account != null) Refresh();
        base.OnEnable();
    }

    /// <summary>Shows the next step's reward, and the first one's when the series begins anew.</summary>
    protected void Refresh()
    {
        UpdateRewardTxt();
        if (VideoSeries.RemainingTime.RemainingTime is > 0 and var timeLeft) timer.StartCountDown(timeLeft);
    }

    protected override void OnVideoCompleted(AdShowCompleteArgs e)
    {
        base.OnVideoCompleted(e);
        var reward = VideoSeries.SeriesSteps[step];
        MenuManager.NavigateTo(Menus.RewardClaim, new RewardClaimMenu.Args(reward, Account.Chip, Account.TarvoMoney)
        {
            OnAnimComplete = () => MenuManager.NavigateTo(Menus.VideoSeries),
        });
        // At once, and not at the end of the animation: the player may close the game, and the server hasn't heard of the video yet.
        new RewardedVideoSeriesRequest(AdPlace, step) { Reward = reward }.Send();
        VideoSeries.Index++;
    }
}

/// <summary>Asks for the plain reward of one watched video.</summary>
public sealed class RewardForAdsRequest(AD_PLACES adPlace) : AbstractSFSZoneRequest(ServerZoneCmds.REWARD_FOR_ADS)
{
    public override SFSObject Params => new SFSObject().PutText("p", $"{adPlace}");
    public override float SendInterval => 10;
    public override bool IsPersonal => true;
    public override bool MustArrive => true;
}
