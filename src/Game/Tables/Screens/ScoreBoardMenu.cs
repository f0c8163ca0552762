using Tarvo.Game.Tables.Messages;

namespace Tarvo.Game.Tables.Screens;

/// <summary>The score sheet of the running game. It makes way for the result.</summary>
[Menu(Menus.Scoreboard)]
public sealed class ScoreBoardMenu : BaseOfMenu
{
    protected override Part[] Build() => Window(T("SCOREBOARD.TITLE"), 1160, 900, new ScoreBoardTab().Fill(36, 134, 36, 28));

    protected override void OnBeforeShow(object? param) => Listen(TableChannels.OnFinishGame, ReturnPreviousMenu);
}
