/*
 * Lays out the daily bonus window: the calendar, the sum with its parts, and the buttons to
 * collect with or without a video. Build creates the views and keeps them in fields, which the
 * Show methods fill from Daily. ShowAmounts runs again whenever the bonus changes, while
 * ShowCalendar and ScrollToToday run once per opening, in that order.
 */
using Tarvo.Game.Shell.Ads;
using Tarvo.Game.Tutorials;

namespace Tarvo.Game.Rewards.Screens;

partial class LoyaltyBonusMenu
{
    const float DayGap = 14;

    OpacityGroup gate = null!, videoArea = null!;
    Label helloText = null!, dayInRowText = null!, levelMultiplierText = null!, friendMultiplierText = null!;
    AmountLabel dailyBonusValue = null!, levelBonusValue = null!, friendValue = null!, collectTotalValue = null!;
    RowLayout itemContent = null!, friendLine = null!;
    ScrollView calendar = null!;
    Button collectBtn = null!;
    BaseRewardedVideoBtn rewardedVideoBtn = null!;

    protected override Part[] Build()
    {
        var sum = Sum();
        // Seven days fit side by side: 7 * 196 + 6 * 14 = 1456, plus a margin at both ends. A
        // longer calendar scrolls.
        var parts = Dialog(T("LOYALTY_BONUS.TITLE"), 7 * LoyaltyDayItem.Width + 6 * DayGap + 2 * DialogMargin,
            helloText = Label("", 32, align: TextAlign.Center),
            calendar = ScrollSideways(itemContent = Row().Gaps(DayGap).Stretched()).Sized(height: 270),
            Row(sum.Grow(), Buttons().Sized(480)).Gaps(32).Stretched());
        gate = Frame!.Object.Add<OpacityGroup>();
        // Has to follow the layout above, since collectBtn and videoArea are assigned only when
        // Buttons runs.
        Object.Add(new SequenceHighlightStack(calendar, sum, collectBtn, videoArea));
        CloseButton.Clicked += OnClaimReward;
        return parts;
    }

    static RowLayout Line(Icons icon, Label text, AmountLabel amount) =>
        Row(Icon(icon, Palette.SoftBlue), text.Grow(), amount).Gaps(18).Sized(height: 68).On(Plates.UnderLine);

    ColumnLayout Sum() => Column(
        Line(Icons.CalendarCheck, dayInRowText = Label("", 28), dailyBonusValue = Chips(0, 30, Palette.Text)),
        Line(Icons.Star, levelMultiplierText = Label("", 28), levelBonusValue = Chips(0, 30, Palette.Text)),
        friendLine = Line(Icons.AccountMultiple, friendMultiplierText = Label("", 28), friendValue = Chips(0, 30, Palette.Text)),
        Row(Title(T("LOYALTY_BONUS.TOTAL"), 36).Grow(), collectTotalValue = Chips(0, 48)).Sized(height: 92)
    ).Gaps(0, new Padding(32, 12, 32, 8)).On(Plates.Well);

    ColumnLayout Buttons()
    {
        // A press closes the gate, so a failed video and an unsuccessful load both have to open it
        // again, or the window would stay locked.
        rewardedVideoBtn = new VideoButton(OnRewardedVideoClick)
        {
            RewardKey = "REWARD.WATCH_FOR",
            VideoFailed = _ => OpenGate(),
            VideoLoadCompleted = OnVideoLoadCompleted,
        };
        return Column(
            collectBtn = Button(Plates.Green, T("COLLECT"), 38).Sized(height: 104).OnClick(OnClaimReward),
            videoArea = RewardedUnavailableNotificationBtn.Behind(rewardedVideoBtn).Sized(height: 104)).Gaps(40).Aligned(0, 0.5f);
    }

    /// <summary>
    /// The total isn't passed in but read from totalBonus, so ShowBonus has to set that first.
    /// </summary>
    void ShowAmounts(long day, long level, long friends)
    {
        // At the last day the bonus stops growing. With seven rewards, index 5 still grows (5 < 6)
        // and index 6 doesn't.
        var grows = Daily.LoyaltyIndex < Daily.LoyaltyRewards.Count - 1;
        helloText.Words = T(grows ? "LOYALTY_BONUS.HELLO" : "LOYALTY_BONUS.HELLO_AT_MOST", Account.Name.InSentence());
        dayInRowText.Words = T("LOYALTY_BONUS.DAY_IN_ROW", LoyaltyDayItem.NumberOf(Daily.LoyaltyIndex, Daily));
        levelMultiplierText.Words = T("LOYALTY_BONUS.LEVEL", Daily.Level, StringUtils.ToDotNumber(Daily.LevelReward.Value));
        friendMultiplierText.Words = T("LOYALTY_BONUS.FRIENDS", Daily.FBBuddyCount, StringUtils.ToDotNumber(Daily.FriendReward.Value));
        (dailyBonusValue.Amount, levelBonusValue.Amount, friendValue.Amount, collectTotalValue.Amount) = (day, level, friends, totalBonus);
        // Depends on the reward per friend and not on the sum, so a player without friends still
        // sees the line, with 0.
        friendLine.Object.SetActive(Daily.FriendReward.Value > 0);
    }

    /// <summary>
    /// The items are made anew because each one settles in its Build whether it is past, today or
    /// to come.
    /// </summary>
    void ShowCalendar() => itemContent.Refill(Enumerable.Range(0, Daily.LoyaltyRewards.Count)
        .Select(index => new LoyaltyDayItem(index, Daily).Sized(LoyaltyDayItem.Width).Arrives(0.05 * index)));

    void ScrollToToday()
    {
        // The row has just been refilled, so the layout must settle before its width is read.
        Engine.Stage.Settle();
        // If the whole row fits, the difference is negative, and Math.Clamp throws when its upper
        // bound is below 0.
        var hidden = Math.Max(0, itemContent.Rect.Width - calendar.Rect.Width);
        // A past day takes 196 + 14 = 210, so index 3 gives 630. If only 400 are hidden, the row
        // stops at -400 and the last day sits at the edge.
        var past = Daily.LoyaltyIndex * (LoyaltyDayItem.Width + DayGap);
        itemContent.Rect.Position = itemContent.Rect.Position with { X = -Math.Clamp(past, 0, hidden) };
    }

    sealed class VideoButton(Action pressed) : BaseRewardedVideoBtn(AD_PLACES.loyalty_bonus_rewarded_video)
    {
        /// <summary>
        /// The lock comes before the base call, so that a failure reported during that call can
        /// still open it.
        /// </summary>
        public override void OnWatchRewardClicked()
        {
            // "pressed" locks the window for the video. At a table a press only brings a toast, and the lock would stay.
            if (!MenuManager.IsMenuShowing(Menus.GameTable)) pressed();
            base.OnWatchRewardClicked();
        }
    }
}
