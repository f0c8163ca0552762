/*
 * Keeps the tabs, the shown ranking, the rules button and the countdowns in step. A tab change
 * goes to Leaderboard.UpdateLeaderboard, and answers come back through OnSetLeaderBoard, which
 * stores the end of that ranking in ends and lets ShowTimes restart both countdowns.
 */
using static Tarvo.Protocol.Names.LEADERBOARD_TYPES;

namespace Tarvo.Game.Leaderboards.Screens;

/// <summary>The rankings of the table games.</summary>
[Menu(Menus.Leaderboard)]
public sealed partial class LeaderboardMenu : BaseOfLeaderboardMenu
{
    /// <summary>As the last answers told, for the countdowns on the tabs.</summary>
    readonly Dictionary<LEADERBOARD_TYPES, CountdownTimer> ends = [];

    protected override void OnAfterShow(object? param)
    {
        base.OnAfterShow(param);
        rulesBtn.Object.SetActive(false);
        // The tab is hidden, not removed, so the indexes of tabs and rankings still agree.
        uiTabManager.Tabs[Leaderboard.GetLeaderboardTypeIndex(SPECIAL)].Object.SetActive(LeaderBoardComponent.HasSpecialLeaderboard);
        // Set before the handler is added below, so this assignment doesn't run OnTabChange.
        uiTabManager.CurrentTabIndex = Leaderboard.CurrentIndex;
        Listen<Action<int>>(
            handler => uiTabManager.OnTabChangeEvent += handler, handler => uiTabManager.OnTabChangeEvent -= handler,
            OnTabChange);
        Listen(LeaderboardChannels.OnSetLeaderBoard, OnSetLeaderBoard);
        ShowTimes();
    }

    protected override void OnShowAgain(object? param)
    {
        // A param that is no ranking leaves the tab as it is.
        if (param is LEADERBOARD_TYPES type) uiTabManager.CurrentTabIndex = Leaderboard.GetTabFor(type);
    }

    void OnTabChange(int index)
    {
        // Not every tab brings an answer.
        rulesBtn.Object.SetActive(false);
        Leaderboard.UpdateLeaderboard(index);
    }

    void OnSetLeaderBoard(SetLeaderBoardViewModel e)
    {
        rulesBtn.Object.SetActive(Leaderboard.CurrentLeaderboard == SPECIAL); // the lobby asks for the day's first few
        ends[e.LeaderBoardType] = new(e.RemainingTime);
        ShowTimes();
    }

    void ShowTimes()
    {
        // Before a ranking's first answer this reads a default timer; Start hides a countdown that
        // has nothing left.
        dailyTime.Start(ends.GetValueOrDefault(DAILY).RemainingTime);
        specialTime.Start(ends.GetValueOrDefault(SPECIAL).RemainingTime);
    }
}
