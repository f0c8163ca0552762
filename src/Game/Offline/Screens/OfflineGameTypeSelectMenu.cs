using Tarvo.Game.Tables;

namespace Tarvo.Game.Offline.Screens;

/// <summary>Chooses the game against the computer and its target. Over a running game it also offers to play on.</summary>
[Menu(Menus.OfflineGameSelection)]
public sealed partial class OfflineGameTypeSelectMenu : BaseOfMenu
{
    public enum UI_STATES { IN_GAME, ON_START }

    UI_STATES state;
    int lastSelectedGameType;

    protected internal override Button MainButton => state == UI_STATES.ON_START ? newGameBtn : continueBtn;

    static IReadOnlyList<OfflineGame> Games => OfflineGameController.Games;
    OfflineGame CurrentGame => Games[lastSelectedGameType];

    /// <summary>The game also ends when a total falls as far below zero.</summary>
    int Target => (int)target.Value;

    public override void ReturnPreviousMenu()
    {
        if (state == UI_STATES.ON_START) OnLeaveGameBtnClicked();
        else Hide();
    }

    protected override void OnBeforeShow(object? param)
    {
        state = Expect<Args>(param).State;
        var isPlaying = state == UI_STATES.IN_GAME;
        continueBtn.Object.SetActive(isPlaying);
        newGameBtn.Object.Get<ButtonLook>()!.Plate = isPlaying ? Plates.Blue : Plates.Green;
    }

    protected override void OnAfterShow(object? param)
    {
        toggleGroup.SelectedIndex = lastSelectedGameType;
        OnSelectedGameTypeChange(lastSelectedGameType);
    }

    static void OnLeaveGameBtnClicked() => GameManager.RoomController.LeaveGame();

    void OnSelectedGameTypeChange(int index)
    {
        if (index < 0) return;
        lastSelectedGameType = index;
        (target.Values, target.Index) = (CurrentGame.Targets, 0);
        UpdateScore();
    }

    void OnTargetChange(long _)
    {
        AudioManager.Play(SOUNDS.SLIDER);
        UpdateScore();
    }

    void UpdateScore() => scoreText.Words = T("SCOREBOARD.ENDS_BY_SCORE", Target, Counter.Text(-Target));

    // The new game closes every screen over the table, this one too.
    void OnCreateNewGameBtnClicked() => OfflineGameController.Instance.StartGame(CurrentGame.Type, Target, -Target);

    public sealed record Args(UI_STATES State);
}
