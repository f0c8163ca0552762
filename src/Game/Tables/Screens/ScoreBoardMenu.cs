using Tarvo.Game.Leaderboards;
using Tarvo.Game.Tables.Messages;

namespace Tarvo.Game.Tables.Screens;

/// <summary>The score sheet of the running game. It makes way for the result.</summary>
[Menu(Menus.Scoreboard)]
public sealed class ScoreBoardMenu : BaseOfMenu
{
    UITabManager tabs = null!;

    protected override Part[] Build()
    {
        tabs = Tabs(
            Tab(T("SCOREBOARD.THIS_GAME"), new ScoreBoardTab()),
            Tab(T("LEADERBOARD.TODAY"), new LeaderboardTab(LEADERBOARD_TYPES.DAILY)));
        return Window(T("SCOREBOARD.TITLE"), 1440, 980, Column(tabs, tabs.Pages().Grow()).Gaps(24).BelowHeader());
    }

    protected override void OnBeforeShow(object? param)
    {
        Listen(TableChannels.OnFinishGame, ReturnPreviousMenu);
        // Only the server ranks.
        foreach (var tab in tabs.Tabs) tab.Object.SetActive(GameManager.GameStatus == GAME_STATUSES.ONLINE);
    }
}
