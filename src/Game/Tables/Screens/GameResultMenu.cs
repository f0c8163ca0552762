using Tarvo.Game.Offline;
using Tarvo.Game.Tables.Hud;
using Tarvo.Game.Tables.Messages;
using Tarvo.Game.Tables.Messages.Okey;

namespace Tarvo.Game.Tables.Screens;

/// <summary>The ranking at the end of a game, and between the rounds of Okey and Spades. It stays until the game goes on.</summary>
[Menu(Menus.GameResult)]
public sealed partial class GameResultMenu : BaseOfMenu, ILessonResult
{
    readonly Timer timer;
    ResultSheet sheet = null!;

    public GameResultMenu() => timer = new(OnTimeElapsed, null);

    IEnumerable<UIRect> ILessonResult.Rows => rows.Object.Children.Select(row => row.Rect);
    IEnumerable<UIRect> ILessonResult.Parts => [panel.Rect, tutorialContinue.Rect];
    UIRect ILessonResult.TutorialContinueRect => tutorialContinue.Rect;

    protected internal override Button? MainButton => Array.Find([again, newGame, tutorialContinue], button => button.Object.ActiveSelf);

    static TurnBasedGame Game => GameManager.CurrentGame ?? throw new InvalidOperationException("No game is on the table");

    /// <summary>In a lesson and offline nothing would follow on the empty table, so there only the buttons lead on.</summary>
    public override void ReturnPreviousMenu()
    {
        if (!GameManager.IsInLesson && !GameManager.IsOffline) base.ReturnPreviousMenu();
    }

    protected override void OnBeforeShow(object? param)
    {
        sheet = new(Expect<IGameResult>(param), Game);
        ShowRows();
        rack.Object.SetActive(false);
        if (Game.GameMode == GAME_TYPES.OKEY_CLASSIC && sheet.Scores is [OkeyPlayerScore { OkeyHand.Count: > 0 } winner, ..])
        {
            // Only who ends a round loses no points in it.
            int? lastTile = winner.CurrentRoundScore.Score == 0 ? ((IOkeyGameResult)sheet.Result).LastTileId : null;
            rack.UpdateItem(Game.GetPlayerByPlayerId(winner.PlayerId), winner.OkeyHand, lastTile);
        }
        ShowButtons();
        Listen(ServerChannels.OnUserVariablesUpdate, ShowButtons); // the prize can pay for the next game
    }

    protected override void OnAfterShow(object? param)
    {
        if (param is not BaseOfFinishGameViewModel result)
        {
            ShowTitle(T("RESULT.ROUND_OVER", sheet.Result.Scores.FirstOrDefault()?.Scores.Length), Palette.Text);
            timer.Start(sheet.Result is BaseOfFinishRoundViewModel { TimeLeft: > 0 and var left } ? left : Game.Config.StartRoundDelayTime);
            // The same sound as after a won round of Batak.
            if (ScoreController.Instance.LastFinishedRound is { Length: > 0 } round && Game.RoundWinners(round).Exists(seat => seat.IsItMe))
                AudioManager.Play(SOUNDS.SOFT_CHIMES);
        }
        else if (Game.IsSpectator)
        {
            ShowTitle(T("RESULT.GAME_OVER"), Palette.Text);
            AudioManager.Play(SOUNDS.SOFT_CHIMES);
        }
        else if (Game.IsWonByMe(result)) StartRoutine(Celebrate(sheet.RoomReward));
        else
        {
            ShowTitle(T("RESULT.LOST"), Palette.Text);
            AudioManager.Play(SOUNDS.LOSE);
        }
    }

    protected override void OnBeforeHide() => timer.Stop();

    static void OnTutorialContinueBtnClick() => GameManager.GamePlayControl!.CurrentTutorial?.UserInteracted();

    static void StartNewOfflineGameBtnClicked()
    {
        var offline = OfflineGameController.Instance;
        offline.StartGame(Game.GameMode, offline.FinishScoreMax, offline.FinishScoreMin);
    }

    /// <summary>The seat of a player who missed the last turns is given away unless somebody is there.</summary>
    void PlayAgain()
    {
        if (MenuManager.IsMenuShowing(Menus.SitBack)) new SitBackRequest().Send();
        ReturnPreviousMenu();
    }

    void ShowButtons()
    {
        var (isGameOver, status) = (!sheet.IsRoundResult, GameManager.GameStatus);
        countdown.Object.SetActive(!isGameOver && status == GAME_STATUSES.ONLINE);
        leave.Object.SetActive(isGameOver && status == GAME_STATUSES.ONLINE);
        nextGame.Object.SetActive(isGameOver && NextGameNote.IsNeeded);
        again.Object.SetActive(nextGame.Object.ActiveSelf && (Game.IsSpectator || StakeNote.IsAffordable));
        again.Words = T(Game.IsSpectator ? "RESULT.STAY" : "RESULT.AGAIN");
        leave.Words = T(sheet.IsKnockout && !Game.IsSpectator ? "RESULT.CONTINUE" : "RESULT.TO_LOBBY");
        playOnline.Object.SetActive(isGameOver && status == GAME_STATUSES.OFFLINE);
        newGame.Object.SetActive(isGameOver && status == GAME_STATUSES.OFFLINE);
        tutorialContinue.Object.SetActive(status == GAME_STATUSES.TUTORIAL);
    }

    void ShowTitle(Words text, Color color)
    {
        (title.Words, title.Tint) = (text, color);
        Tween.KillAll(headline.Rect);
        headline.Rect.Scale = Vector3.One;
        prize.Object.SetActive(false);
        rays.Object.SetActive(false);
    }

    IEnumerator<Wait> Celebrate(long reward)
    {
        ShowTitle(T("RESULT.WON"), Palette.Gold);
        headline.Rect.Scale = default;
        prize.Object.SetActive(reward > 0);
        prizeCounter.Set(0);
        // The winner's row is the last to appear.
        yield return Wait.Seconds(rows.Object.Children.Count * Motion.NextRow);
        headline.Rect.ScaleTo(1, 0.45).Ease(Ease.OutBack);
        prizeCounter.Value = reward;
        rays.Object.SetActive(true);
        (rays.Rect.Scale, rays.Rect.Rotation) = (new(0.2f), new(0, 0, 60));
        rays.Rect.ScaleTo(1, 0.6).Ease(Ease.OutQuad);
        rays.Rect.SpinTo(Vector3.Zero, 2.4).Ease(Ease.OutQuad);
        AudioManager.Play(SOUNDS.WIN);
        // From the panel's upper corners: the title stays readable between them.
        foreach (var x in (float[])[panel.Rect.Min.X, panel.Rect.Max.X])
        {
            var corner = panel.Rect.ToWorld(new Vector2(x, panel.Rect.Max.Y));
            confetti.Burst(corner, 90);
            if (GameManager.GameStatus == GAME_STATUSES.ONLINE) chips.Burst(corner, 16);
        }
    }

    void OnTimeElapsed(Timer left) => roundTimerText.Words = T("ROUND_RESULT.ROUND_START", left.ShownSeconds);
}
