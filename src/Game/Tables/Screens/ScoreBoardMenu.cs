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
        var window = Window(T("SCOREBOARD.TITLE"), 1440, 940, tabs.Pages().Fill(36, 134, 36, 28));
        Frame!.Object.Adopt(tabs.AtRight(136, 22));
        return window;
    }

    protected override void OnBeforeShow(object? param)
    {
        Listen(TableChannels.OnFinishGame, ReturnPreviousMenu);
        // Only the server ranks.
        foreach (var tab in tabs.Tabs) tab.Object.SetActive(GameManager.GameStatus == GAME_STATUSES.ONLINE);
    }
}
