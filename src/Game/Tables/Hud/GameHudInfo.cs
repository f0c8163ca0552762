using Tarvo.Game.Tables.Messages;
using Tarvo.Game.Tables.Screens;
using Tarvo.Game.Teams;

namespace Tarvo.Game.Tables.Hud;

/// <summary>What is played here and what is at stake: the game, its round and target, the prize, the pot and the team's cups.</summary>
public sealed partial class GameHudInfo : View
{
    const float ShowTooltipTime = 4, BetweenTooltips = 1.5f;

    Routine? tooltips;
    bool isEventRewardTooltipShown;

    /// <summary>Away from the server there is no room, and nothing to win.</summary>
    static RoomParser Room => GameManager.GameStatus == GAME_STATUSES.ONLINE ? RoomParser.MyCurrentRoomParser : new(null);

    protected override void OnEnable()
    {
        Listen(GameHUD.OnGameStateUpdate, OnGameStateUpdate);
        Listen(GamePlayControl.OnGameTypeChanged, UpdateDetails);
        Listen(ServerChannels.OnRoomVariablesUpdate, UpdateDetails);
        Listen(ScoreController.OnScoreUpdated, UpdateDetails);
        Listen(TableChannels.OnMovePot, potIcon.PlayBreakPotAnim);
        Listen(TableChannels.OnSyncGameState, e =>
            potIcon.IsBroken = Array.Exists(e.PlayerStates, seat => seat.HasPot || seat.IsHitPotTrick));
        Listen(TeamChannels.OnTeamConfigReceived, UpdateCupIcon);
        UpdateDetails();
    }

    static Words Progress(TurnBasedGame game)
    {
        // Between two rounds it names the one whose result is shown.
        var (config, round) = (game.Config, ScoreController.Instance.RoundScores.Count);
        var endsByRounds = config.GameFinishType == GAME_FINISH_TYPE.ROUND;
        if (GameManager.IsInLesson) return T("HUD.LESSON");
        if (GameHUD.CurrentGameStatus != GameHUD.GAME_STATES.IN_GAME)
            return endsByRounds ? T("TARGET_GAME_ROUND", config.RoundCount) : T("TARGET_GAME_SCORE", config.FinishMax);
        if (endsByRounds) return round > config.RoundCount ? T("HUD.EXTRA_ROUND") : T("HUD.ROUND_OF", round, config.RoundCount);
        return config.FinishMax > 0 ? T("HUD.ROUND_TO_TARGET", round, config.FinishMax) : T("HUD.ROUND", round);
    }

    static Words PotTip(TurnBasedGame game)
    {
        var kind = game.GameMode is GAME_TYPES.OKEY_101 or GAME_TYPES.SPADES ? $"_{game.GameMode}"
            : game.MainGameType == MAIN_GAME_TYPES.OKEY ? "_OKEY" : "";
        return T($"POT_REWARD_TIP{kind}{(AnimatedJackpotController.OnlyWinnerTakeJackpot ? "_WIN_GAME" : "")}", Room.JackpotWinTrickCount);
    }

    void OnGameStateUpdate(GameHUD.GAME_STATES state)
    {
        UpdateDetails();
        if (state == GameHUD.GAME_STATES.START) potIcon.IsBroken = false;
        StopRoutine(tooltips);
        if (state == GameHUD.GAME_STATES.IN_GAME && GameManager.CurrentGame is { IsSpectator: false }) tooltips = StartRoutine(Explain());
    }

    IEnumerator<Wait> Explain()
    {
        foreach (var tooltip in (UITooltip[])[rewardTip, potTip])
        {
            // Okey 101 fades the panel out in the player's turn.
            while (OpacityGroup.Above(Object).Alpha < 1) yield return Wait.Seconds(1);
            ShowTooltip(tooltip);
            yield return Wait.Seconds(ShowTooltipTime + BetweenTooltips);
        }
    }

    void ShowTooltip(UITooltip tooltip)
    {
        if (tooltip.IsOn || !tooltip.Object.ActiveInHierarchy) return;
        foreach (var other in (UITooltip[])[rewardTip, potTip, cupTip]) other.Hide();
        tooltip.Show(ShowTooltipTime);
    }

    void UpdateDetails()
    {
        if (GameManager.CurrentGame is not { } game) return;
        gameName.Words = T(game.GameMode);
        gameIcon.Sprite = UICommonSprites.GetGameTypeIcon(game.GameMode);
        progress.Words = game.GameMode == GAME_TYPES.OKEY_101 ? T("VURI101.HUD_PROGRESS", Progress(game)) : Progress(game);
        privateMark.Object.SetActive(Room.IsPrivate);
        stage.Object.SetActive(Room.RoomType == ROOM_TYPE.KNOCKOUT && !game.IsSpectator);
        if (Room.RoomType == ROOM_TYPE.KNOCKOUT) ShowKnockout();
        else ShowPrizes(game);
        UpdateCupIcon();
    }

    void ShowPrizes(TurnBasedGame game)
    {
        var room = Room;
        ShowReward(room.RoomReward, room.GameFinishType == GAME_FINISH_TYPE.ROUND
            ? T($"ROOM_REWARD_TIP_ROUND{(game.GameMode == GAME_TYPES.OKEY_101 ? "_OKEY_101" : "")}", room.RoundCount)
            : T("ROOM_REWARD_TIP_SCORE", room.FinishMax, Counter.Text(room.FinishMin)));
        pot.Object.SetActive(room.PotReward > 0);
        var isBlurred = room.BlurredJackpot && GameHUD.CurrentGameStatus != GameHUD.GAME_STATES.IN_GAME;
        potIcon.Sprite = UICommonSprites.GetJackpotIcon(game.MainGameType);
        potAmount.Words = isBlurred ? "? ? ?" : ProductStringUtils.Short(room.PotReward);
        var family = game.MainGameType == MAIN_GAME_TYPES.BATAK ? "" : $"_{game.MainGameType}";
        potTarget.Words = T($"TARGET_POT_SCORE{family}", room.JackpotWinTrickCount);
        potTip.Text = PotTip(game);
    }

    /// <summary>A tournament's table has no pot: the player's lives stand in its place.</summary>
    void ShowKnockout()
    {
        var knockout = GameManager.Account is { IsMyselfPlayer: true } account ? account.Knockout : null;
        pot.Object.SetActive(knockout != null);
        if (knockout == null)
        {
            reward.Object.SetActive(false);
            return;
        }
        var stagesLeft = GameManager.OnlineGameSettings?.KnockoutConfig.StageCount - knockout.KnockoutIndex;
        ShowReward(knockout.RewardAmount, T("KNOCKOUT.HUD.REWARD_TIP", stagesLeft, StringUtils.ToDotNumber(knockout.RewardAmount)));
        (potIcon.Sprite, potAmount.Text, potTarget.Words) = (Things.Heart, $"{knockout.HealthCount}", T("HUD.KNOCKOUT_LIVES"));
        potTip.Text = Room.GameFinishType == GAME_FINISH_TYPE.ROUND
            ? T("KNOCKOUT.HUD.HEALTH_SCORE", knockout.HealthCount)
            : T("KNOCKOUT.HUD.TARGET_TIP_SCORE", Room.FinishMax, Counter.Text(Room.FinishMin));
    }

    void ShowReward(long amount, Words tip)
    {
        reward.Object.SetActive(amount > 0);
        (rewardAmount.Amount, rewardTip.Text) = (amount, tip);
    }

    void UpdateCupIcon()
    {
        var cups = Room.TeamCupAmount / (GameManager.CurrentGame is { IsPaired: true } ? 2 : 1);
        var teams = GameManager.Account?.TeamConfig;
        cup.Object.SetActive(cups > 0 && teams is { IsTeamEventsActive: true });
        if (!cup.Object.ActiveSelf) return;
        cupIcon.SetIcon(teams!.CupAsset, "Icon");
        var tip = GameManager.Account!.Team.HasTeam ? "TOOLTIP" : "NO_TEAM";
        (cupAmount.Text, cupTip.Text) = ($"{cups}", T($"TEAM_EVENTS.GAME_TABLE.CUP_INFO.{tip}", teams.CupName));
        if (isEventRewardTooltipShown) return;
        isEventRewardTooltipShown = true;
        cupTip.Show();
    }
}
