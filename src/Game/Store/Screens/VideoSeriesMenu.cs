/*
 * Shows how far the player is in the video series and offers the next video. RefreshItems carries
 * the state to the screen: it reads the series from the account and sets the timer, the invitation
 * and the road. It runs after the menu is shown, after each claim and when the countdown ends, so
 * the menu follows the series without being opened again.
 */
using Tarvo.Game.Rewards;
using Tarvo.Game.Shell.Ads;

namespace Tarvo.Game.Store.Screens;

/// <summary>The prizes of the video series, the button for the next video, and the time until the series begins anew.</summary>
[Menu(Menus.VideoSeries)]
public sealed class VideoSeriesMenu : BaseOfMenu
{
    RoadVideoSeries videoSeries = null!;
    TimedEventItem timer = null!;
    UIUpdaterByState invitation = null!;

    enum Invitation { Watch, AllWatched }

    protected override Part[] Build()
    {
        timer = Countdown(28, longTimes: LongTimes.Hours);
        timer.Format = time => T("VIDEO_SERIES.TIME_LEFT", time);
        // The end of the countdown reads the account anew, which brings the button back if the
        // series is no longer locked.
        timer.OnTimeOver += RefreshItems;
        // The parts stand in the order of Invitation: the button for Watch, the line of text for
        // AllWatched.
        invitation = new(
            RewardedUnavailableNotificationBtn.Behind(new WatchButton()).Fill(),
            Title(T("VIDEO_SERIES.ALL_WATCHED"), 32, Palette.Gain, TextAlign.Center).Fill());
        return Window(T("VIDEO_SERIES.TITLE"), 1600, 920,
            Note(T("VIDEO_SERIES.HINT"), 28, TextAlign.Center).AtHead(0, WindowHeaderHeight + 42, 0, 34).Wide(),
            videoSeries = new RoadVideoSeries().Fill(36, 148, 36, 142),
            Row(Space(), invitation.Stack().Sized(520, 96), Row(timer).Aligned(1, 0.5f).Grow())
                .Gaps(32, new Padding(48, 0, 48, 0)).AtFoot(0, 84, 0, 96).Wide(),
            InHeader(new MenuHeader(STORE_PATHS.MAIN_MENU_UI, STORE_PATHS.MAIN_MENU_UI)));
    }

    protected override void OnAfterShow(object? param)
    {
        Listen(StoreChannels.OnClaimVideoSeries, OnClaimVideoSeries);
        AnalyticFactory.VideoSeriesShowed();
        RefreshItems();
    }

    protected override void OnBeforeHide() => AutoLbClose(false);

    void OnClaimVideoSeries()
    {
        RefreshItems();
        AutoLbClose(true);
    }

    void RefreshItems()
    {
        // Without an account or a series the menu keeps what it last showed.
        if (GameManager.Account?.VideoSeries is not { } series) return;
        var timeLeft = series.RemainingTime.RemainingTime;
        timer.Object.SetActive(timeLeft > 0);
        // With no time left the timer is hidden and not started, since its OnTimeOver leads back
        // into this method.
        if (timeLeft > 0) timer.StartCountDown(timeLeft);
        invitation.SetState(series.IsLockedForTimePeriods ? Invitation.AllWatched : Invitation.Watch);
        videoSeries.RefreshItems(series);
    }

    /// <summary>The road shows the prize, so the button keeps its plain words.</summary>
    sealed class WatchButton() : RewardedVideoBtn(AD_PLACES.video_series_rewarded_video)
    {
        protected override void UpdateRewardTxt() { }
    }
}
