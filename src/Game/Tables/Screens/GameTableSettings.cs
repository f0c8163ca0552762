using Tarvo.Game.Offline.Screens;
using Tarvo.Game.Rewards.Screens;
using Tarvo.Game.Settings;
using Tarvo.Game.Support.Screens;

namespace Tarvo.Game.Tables.Screens;

/// <summary>The side menu's first page: the switches that matter at a table, and the ways that lead from it.</summary>
sealed partial class GameTableSettings : UITabItem
{
    readonly SettingsMenuHelper settingsHelper = new("table");

    static GAME_TYPES Game => GameManager.GamePlayControl!.Game!.GameMode;

    protected override void OnShow()
    {
        byStatus.State = GameManager.GameStatus;
        autoPlayOption.Object.SetActive(GameManager.GamePlayControl is not { MainGameType: MAIN_GAME_TYPES.OKEY });
        voiceOption.Object.SetActive(GameManager.OnlineGameSettings is { IsVoiceChatActive: true });
        if (GameManager.GameStatus == GAME_STATUSES.ONLINE) rules.Object.SetActive(WebTextViewMenu.Args.Rules(Game) != null);
        settingsHelper.SetStartValues();
        options.NormalizedPosition = Vector2.One;
    }

    protected override void OnHide() => settingsHelper.OnHide();

    static void OnRewardsBtnClicked() =>
        MenuManager.NavigateTo(Menus.GroupedReward, new GroupedRewardMenu.Args(GroupedRewardMenu.TABS.COLLECT_REWARD));

    static void OnRulesBtnClicked() => MenuManager.NavigateTo(Menus.WebTextView, WebTextViewMenu.Args.Rules(Game));

    static void OnNewGameBtnClicked()
    {
        MenuManager.Close(Menus.GameTableMenu);
        MenuManager.NavigateTo(Menus.OfflineGameSelection, new OfflineGameTypeSelectMenu.Args(OfflineGameTypeSelectMenu.UI_STATES.IN_GAME));
    }

    static void FinishTutorialBtnClicked() => GameManager.GamePlayControl!.CurrentTutorial!.FinishTutorial(isExitClicked: true);

    static void OnLeaveGameBtnClicked() => GameManager.RoomController.LeaveGame();
}
