namespace Tarvo.Game.Tables.Screens;

partial class GameTableSettings
{
    StateBy<GAME_STATUSES> byStatus = null!;

    protected override Part[] Build()
    {
        var rewards = Way(Plates.Orange, Icons.Gift, "TABLE_MENU.REWARDS", OnRewardsBtnClicked);
        var social = Way(Plates.Blue, Icons.AccountMultiple, "TABLE_MENU.SOCIAL", () => MenuManager.NavigateTo(Menus.Socilazing));
        var newGame = Way(Plates.Green, Icons.Restart, "OFFLINE.NEW_GAME", OnNewGameBtnClicked);
        var playOnline = Way(Plates.Blue, Icons.Earth, "OFFLINE.PLAY_ONLINE", () => MenuManager.CloseAllMenus(Menus.Login));
        var scores = Way(Plates.Blue, Icons.TableLarge, "SCOREBOARD.TITLE", () => MenuManager.NavigateTo(Menus.Scoreboard));
        var leave = Way(Plates.Red, Icons.ExitToApp, "TABLE_MENU.LEAVE", OnLeaveGameBtnClicked);
        var finishLesson = Way(Plates.Red, Icons.ExitToApp, "TABLE_MENU.FINISH_LESSON", OnLeaveGameBtnClicked);
        byStatus = new()
        {
            { GAME_STATUSES.ONLINE, rewards, social, scores, leave },
            { GAME_STATUSES.OFFLINE, newGame, playOnline, scores, leave },
            { GAME_STATUSES.TUTORIAL, finishLesson },
        };
        var ways = Column(rewards, social, newGame, playOnline, scores, Space(), leave, finishLesson).Gaps(20, padding: 24).On(Plates.Well);
        return [Row(Space(), ways.Sized(340)).Stretched().Gaps(20).Fill()];
    }

    static Button Way(Plate plate, Icons icon, string key, Action action) => WideButton(plate, icon, T(key)).OnClick(action);
}
