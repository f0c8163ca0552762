using Tarvo.Game.Lobby;
using Tarvo.Game.Offline;
using Tarvo.Game.Tables.Messages;
using Tarvo.Game.Tables.Screens;
using static Tarvo.Game.Tables.GameRoomController.LEAVE_GAME_REASONS;

namespace Tarvo.Game.Tables;

// The player's own way out.
partial class GameRoomController
{
    /// <summary>The open question whether to leave. It is withdrawn when the game is over, or the player out for another reason.</summary>
    InfoBox.Args? leaveQuestion;

    /// <summary>The player is elsewhere already, and stays there when the server confirms the leaving.</summary>
    bool isScreenGone;

    /// <summary>The player has asked the server to leave the room that was joined last, and it hasn't refused.</summary>
    bool isLeaving;

    /// <summary>The last seat that the player lost for want of a sign. Friends keep it for a while.</summary>
    (RoomParser? Room, int Number) keptSeat;

    /// <summary>
    /// Whether the player has a seat in the next game, but has neither moved nor pressed anything since the last one. False for a player
    /// who was disconnected when that game ended, and at a public table for one who has missed turns: the server knows of them itself.
    /// </summary>
    public bool IsWithoutSign => IsAway && GameManager.Account is { IsMyselfPlayer: true }
        && (RoomType == ROOM_TYPE.PRIVATE || !MenuManager.IsMenuShowing(Menus.SitBack));

    bool IsAway => GameEngine.Current.ActedAt <= gameEndedAt;

    static bool IsInOfflineGame => GameManager.GameStatus == GAME_STATUSES.OFFLINE
        && GameHUD.CurrentGameStatus == GameHUD.GAME_STATES.IN_GAME && OfflineGameController.Instance.Referee != null;

    static bool IsInRunningGame => IsSeated(GameHUD.GAME_STATES.IN_GAME);

    static bool IsSeated(GameHUD.GAME_STATES state) => GameHUD.CurrentGameStatus == state
        && GameManager.Account is { IsMyselfPlayer: true } && ConnectionManager.LastJoinedRoom != null;

    /// <param name="displaySurePopup">Whether a player in a running game is first told what leaving costs.</param>
    /// <param name="checkIsPlaying">Whether the server should refuse when a game has begun that the player doesn't know of yet.</param>
    public void LeaveGame(bool displaySurePopup = true, bool checkIsPlaying = true)
    {
        if (IsInOfflineGame) Ask("OFFLINE_GAME_EXIT_TITLE", T("OFFLINE_GAME_EXIT"), CloseGame);
        else if (GameManager.GameStatus != GAME_STATUSES.ONLINE) CloseGame();
        else if (displaySurePopup && IsInRunningGame) Ask("LEAVE_GAME_TITLE", CostOfLeaving(), () => SendLeave(checkIsPlaying));
        else SendLeave(checkIsPlaying);
    }

    /// <summary>Leaves the table for a player who seems to have left the computer, so that they don't pay for the next game.</summary>
    public void LeaveWithoutSign()
    {
        if (isLeaving) return;
        (leaveGameReason, keptSeat) = (NO_SIGN, (RoomParser.MyCurrentRoomParser, GameManager.CurrentGame!.Config.MyPlayerId));
        SendLeave(checkIsPlaying: true);
    }

    /// <summary>Friends wait for the player, who is perhaps only looking at another window.</summary>
    static void CallBack(int roomId)
    {
        var dialog = Small(Things.Clock, InfoBox.Say("NO_SIGN_FRIENDS_TITLE", "NO_SIGN_FRIENDS")) with
        {
            OkBtnText = Localization.GetText("NO_SIGN_FRIENDS.RETURN"),
            OkBtnClickAction = new JoinFriendGameRequest(roomId, JoinPath.none).Send,
            IsCancelBtnEnable = true,
            CancelBtnText = Localization.GetText("NO_SIGN_FRIENDS.STAY"),
            CancelBtnClickAction = new CustomLeaveGameRequest(isPlaying: false).Send,
            IsCancelHarmless = true,
            CancelBtnColor = InfoBox.BTN_COLORS.BLUE,
        };
        MenuManager.ShowInfoBox(dialog);
        GameEngine.Current.Call = dialog.Title;
    }

    /// <summary>Gives up the seat in a room whose screen has made way for another.</summary>
    public void LeaveClosedRoom()
    {
        isScreenGone = true;
        new CustomLeaveGameRequest(true).Send();
    }

    string CostOfLeaving()
    {
        var room = RoomParser.MyCurrentRoomParser;
        if (RoomType == ROOM_TYPE.KNOCKOUT) return $"{T("LEAVE_GAME_KNOCKOUT")}";
        var isAlone = GameManager.CurrentGame?.Players.Count(seat => seat.IsHere) == 1;
        var penalty = Math.Min(room.PunishmentAmount, GameManager.Account?.Chip ?? 0); // nobody pays more than they have
        var cost = isAlone || penalty < 1
            ? T("LEAVE_GAME_NO_PUNISMENT", room.BetAmountFormatted)
            : T("LEAVE_GAME_CHIP_PUNISHMENT", StringUtils.ToDotNumber(penalty));
        // When all others have left, there is no game to come back to.
        return isAlone ? $"{cost}" : $"{cost} {T("LEAVE_GAME_SEAT")}";
    }

    void Ask(string titleKey, Words message, Action leave) => MenuManager.ShowInfoBox(leaveQuestion = new()
    {
        Title = Localization.GetText(titleKey),
        Message = $"{message}",
        IsCancelBtnEnable = true,
        CancelBtnText = Localization.GetText("LEAVE_GAME.STAY"),
        CancelBtnColor = InfoBox.BTN_COLORS.BLUE,
        OkBtnText = Localization.GetText("LEAVE_GAME.LEAVE"),
        OkBtnColor = InfoBox.BTN_COLORS.RED,
        OkBtnClickAction = leave,
        IsOkIrreversible = true,
    });

    void WithdrawQuestion()
    {
        if (leaveQuestion != null && ReferenceEquals(InfoBox.Current, leaveQuestion)) MenuManager.Close(Menus.InfoBox);
    }

    /// <summary>The last at a table pays no penalty, also when the others go while the question is open.</summary>
    void UpdateQuestion()
    {
        if (IsInRunningGame) InfoBox.Reword(ref leaveQuestion, CostOfLeaving());
    }

    void SendLeave(bool checkIsPlaying)
    {
        isLeaving = true;
        MenuManager.AwaitAnswer();
        var isPlaying = !checkIsPlaying || RoomParser.MyCurrentRoomParser.IsPlaying;
        if (ConnectionManager.LastJoinedRoom == null) CloseGame();
        else new CustomLeaveGameRequest(isPlaying) { IsAway = leaveGameReason == NO_SIGN }.Send();
    }

    void OnLeaveRoomFailed(CustomLeaveRoomFailedViewModel e)
    {
        isLeaving = false;
        if (isUnseen)
        {
            KeepUnseen(e.Reason);
            return;
        }
        MenuManager.Loading(false);
        // A player who is in the lobby already may have opened another screen, which must stay.
        if (e.Reason == LeaveRoomFailedReasons.ALREADY_LEAVED && ConnectionManager.LastJoinedRoom is { IsGame: true }) CloseGame();
        if (e.Reason != LeaveRoomFailedReasons.IS_PLAYING_NOT_MATCH) return;
        if (leaveGameReason == NO_SIGN) leaveGameReason = MANUAL; // the player is away and would not answer the question
        else LeaveGame(checkIsPlaying: false);
    }
}
