/*
 * Lays out the menu: a column with the tabs and the rules button, beside the LeaderBoardComponent.
 * Tabs and component are both made from boards, so the index of a tab is also that of its ranking,
 * and the countdowns find their tabs by it.
 */
using static Tarvo.Protocol.Names.LEADERBOARD_TYPES;

namespace Tarvo.Game.Leaderboards.Screens;

partial class LeaderboardMenu
{
    /// <summary>
    /// DAILY and SPECIAL must stay in this list: Hang uses their indexes, here 0 and 4, without a
    /// check for -1.
    /// </summary>
    static readonly (LEADERBOARD_TYPES Type, Icons Icon)[] boards =
    [
        (DAILY, Icons.WeatherSunny), (WEEKLY, Icons.CalendarWeek), (RICHY, Icons.Crown), (FRIENDLY, Icons.AccountGroup),
        (SPECIAL, Icons.StarFourPoints),
    ];

    readonly PeriodCountdown dailyTime = new(20), specialTime = new(20);
    UITabManager uiTabManager = null!;
    Button rulesBtn = null!;

    protected override Part[] Build()
    {
        uiTabManager = TabRail([.. boards.Select(board => Tab(T($"LEADERBOARD.{board.Type}"), board.Icon))]);
        // OnAfterShow sets the index itself, from the component's CurrentIndex.
        uiTabManager.SetIndexOnEnable = false;
        uiTabManager.Object.Get<ColumnLayout>()!.Gaps(28);
        Leaderboard = new([.. boards.Select(board => board.Type)])
        {
            ClosableItemsWhenRequest = [.. uiTabManager.Tabs.Select(tab => tab.TabToggle)],
        };
        // Hang reads both uiTabManager and Leaderboard, so it can only run after they are
        // assigned.
        Hang(dailyTime, DAILY);
        Hang(specialTime, SPECIAL);
        rulesBtn = WideButton(Plates.Blue, Icons.BookOpenVariant, T("LEADERBOARD.RULES")).OnClick(LeaderBoardComponent.OpenSpecialRules);
        return LargeWindow(T("LEADERBOARD.TITLE"),
            Row(Column(uiTabManager, Space(), rulesBtn).Sized(280), Leaderboard.Grow()).Gaps(24).Stretched());
    }

    void Hang(PeriodCountdown time, LEADERBOARD_TYPES type) =>
        uiTabManager.Tabs[Leaderboard.GetLeaderboardTypeIndex(type)].With(time.AtCorner(8, -18).Hidden());
}
