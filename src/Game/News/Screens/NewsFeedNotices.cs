/*
 * Adds a part of its own to the usual article page for two kinds of item. The tournament page
 * takes game and time from the settings, not from the item, and reads them on enable and whenever
 * OnSetGameSettings fires. The maintenance page formats the two times in the item's details.
 */
using Tarvo.Game.Settings;

namespace Tarvo.Game.News.Screens;

/// <summary>The tournament that is running: its game, its time, and the way to it.</summary>
sealed class NewsFeedKnockout(NewsFeedViewModel newsFeed) : NewsFeedArticle(newsFeed)
{
    TimedEventItem remainingTimer = null!;

    /// <summary>
    /// Never null, so the button appears even for an item without an action of its own.
    /// </summary>
    protected override SFSObject Link => new SFSObject().PutText("evt", "knockout");

    protected override Part Details()
    {
        remainingTimer = Countdown(32);
        remainingTimer.Format = time => T("NEWSFEED.KNOCKOUT.TIME_LEFT", T(OnlineSettings.KnockoutConfig.GameType), time);
        remainingTimer.OnTimeOver += () => remainingTimer.Object.SetActive(false);
        return Row(remainingTimer);
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        Listen(SettingsChannels.OnSetGameSettings, ShowTournament);
        ShowTournament();
    }

    /// <summary>
    /// Needs the timer and picture made in the build, which must come before enabling. With 0 or
    /// less left, the timer is hidden and the picture is left as it was.
    /// </summary>
    void ShowTournament()
    {
        var knockout = OnlineSettings.KnockoutConfig;
        var timeLeft = knockout.RemainingTime.RemainingTime;
        remainingTimer.Object.SetActive(timeLeft > 0);
        if (timeLeft <= 0) return;
        remainingTimer.StartCountDown(timeLeft);
        Picture.Sprite = UICommonSprites.GetGameTypeIcon(knockout.GameType);
    }
}

/// <summary>When the server will be away, in the player's own time.</summary>
sealed class NewsFeedMaintenance(NewsFeedViewModel newsFeed) : NewsFeedArticle(newsFeed)
{
    /// <summary>
    /// Only an item with reason MAINTENANCE and details has these times; another one with this
    /// bundle shows just its message.
    /// </summary>
    protected override Part Details() => NewsFeed.Detail is not NewsFeedViewModel.MaintenanceDetail times ? default(Part) : Column(
        Title(Words.From(() =>
            LocalizationUtils.FormatAsToday(DateUtils.MillisecondToLocalTime(times.UtcStartDateTime), GameManager.UtcNow)), 34, Palette.Gold),
        Label(T("NEWSFEED.MAINTENANCE.DESCRIPTION", Time(times.UtcStartDateTime), Time(times.UtcFinishDateTime)), 28).Wrapped()
    ).Gaps(6, padding: 22).On(Plates.Row);

    static Words Time(long epochMs) => Words.From(() => DateUtils.ToStringDateOrHHMM(epochMs, GameManager.UtcNow));
}
