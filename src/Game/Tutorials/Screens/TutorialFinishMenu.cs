using Tarvo.Game.Lobby.Screens;
using Tarvo.Game.Tables;

namespace Tarvo.Game.Tutorials.Screens;

/// <summary>After a lesson: once more, on to a real table, or to the lobby. A pop-up, because the table below it holds the game.</summary>
[Menu(Menus.TutorialFinish)]
public sealed partial class TutorialFinishMenu : BaseOfMenu
{
    GAME_TYPES gameType;

    public override bool HoldsAttention => true;
    protected internal override Button MainButton => goOnline;

    /// <summary>Nothing would follow on the empty table.</summary>
    public override void ReturnPreviousMenu() => GameManager.RoomController.LeaveGame();

    protected override void OnBeforeShow(object? param)
    {
        gameType = GameManager.CurrentGame!.GameMode;
        bodyText.Words = T("TUTORIAL.FINISH.BODY", T(gameType));
    }

    void OnRestartBtnClicked()
    {
        Report(isRestart: true);
        Hide();
        GameManager.GamePlayControl!.LoadGame(gameType);
    }

    void OnGoOnlineBtnClicked()
    {
        Report(isRestart: false);
        MenuManager.CloseAllMenus(Menus.MainLobby, new MainMenu.Args(gameType, JoinPath.quick_play_from_tutorial));
    }

    void Report(bool isRestart)
    {
        if (gameType.GetTutorial() is { } lesson) AnalyticFactory.TutorialFinishMenuEvent(isRestart, lesson);
    }
}
