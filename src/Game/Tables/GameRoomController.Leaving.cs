using Tarvo.Game.Tables.Messages;
using Tarvo.Game.Tables.Screens;

namespace Tarvo.Game.Tables;

// The player's own way out.
partial class GameRoomController
{
    /// <summary>It makes no sense any more once the game is over, or the player out for another reason.</summary>
    InfoBox.Args? leaveQuestion;

    /// <summary>The player is elsewhere already, and stays there when the server confirms the leaving.</summary>
    bool isScreenGone;

    /// <summary>The player has asked the server to leave the room that was joined last, and it hasn't refused.</summary>
    bool isLeaving;

    static bool IsInRunningGame => IsSeated(GameHUD.GAME_STATES.IN_GAME);

    static bool IsSeated(GameHUD.GAME_STATES state) => GameHUD.CurrentGameStatus == state
        && GameManager.Account is { IsMyselfPlayer: true } && ConnectionManager.LastJoinedRoom != null;

    /// <param name="displaySurePopup">Whether a player in a running game is first told what leaving costs.</param>
    /// <param name="checkIsPlaying">Whether the server should refuse when a game has begun that the player doesn't know of yet.</param>
    public void LeaveGame(bool displaySurePopup = true, bool checkIsPlaying = true)
    {
        if (GameManager.GameStatus == GAME_STATUSES.OFFLINE) Ask("OFFLINE_GAME_EXIT_TITLE", T("OFFLINE_GAME_EXIT"), CloseGame);
        else if (GameManager.IsInLesson) CloseGame();
        else if (displaySurePopup && IsInRunningGame) Ask("LEAVE_GAME_TITLE", CostOfLeaving(), () => SendLeave(checkIsPlaying));
        else SendLeave(checkIsPlaying);
    }

    /// <summary>Gives up the seat in a room whose screen has made way for another.</summary>
    public void LeaveClosedRoom()
    {
        isScreenGone = true;
        new CustomLeaveGameRequest(true).Send();
    }

    Words CostOfLeaving()
    {
        var room = RoomParser.MyCurrentRoomParser;
        if (RoomType == ROOM_TYPE.KNOCKOUT) return T("LEAVE_GAME_KNOCKOUT");
        var isAlone = GameManager.CurrentGame?.Players.Count(seat => seat.IsHere) == 1;
        var penalty = Math.Min(room.PunishmentAmount, GameManager.Account?.Chip ?? 0); // nobody pays more than they have
        return isAlone || penalty < 1
            ? T("LEAVE_GAME_NO_PUNISMENT", room.BetAmountFormatted)
            : T("LEAVE_GAME_CHIP_PUNISHMENT", StringUtils.ToDotNumber(penalty));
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
        if (IsInRunningGame) InfoBox.Reword(ref leaveQuestion, $"{CostOfLeaving()}");
    }

    void SendLeave(bool checkIsPlaying)
    {
        isLeaving = true;
        MenuManager.AwaitAnswer();
        if (ConnectionManager.LastJoinedRoom == null) CloseGame();
        else new CustomLeaveGameRequest(!checkIsPlaying || RoomParser.MyCurrentRoomParser.IsPlaying).Send();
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
        // Who is back already may have opened something else.
        if (e.Reason == LeaveRoomFailedReasons.ALREADY_LEAVED && ConnectionManager.LastJoinedRoom is { IsGame: true }) CloseGame();
        else if (e.Reason == LeaveRoomFailedReasons.IS_PLAYING_NOT_MATCH) LeaveGame(checkIsPlaying: false);
    }
}
