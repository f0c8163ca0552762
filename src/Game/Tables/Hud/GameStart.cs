using Tarvo.Game.Lobby;
using Tarvo.Game.Lobby.Screens;
using Tarvo.Game.Tables.Messages;
using Tarvo.Game.Tutorials;

namespace Tarvo.Game.Tables.Hud;

/// <summary>Says what the table waits for, and lets the creator of a private one invite, remove and start.</summary>
public sealed partial class GameStart : View
{
    public enum UI_STATES
    {
        WAITING_PUBLIC_ROOM, ROOM_CREATOR_WAITING_TO_PLAYERS, PUBLIC_ROOM_READY, PRIVATE_ROOM_READY, STARTING,
        NOT_ROOM_CREATOR_WAITING_TO_PLAYERS,
    }

    /// <summary>Seconds with a free seat after which the player is offered people to invite.</summary>
    const double AutoChallengeWaitTime = 15;
    const int InvitedPlace = 2;

    /// <summary>Who leaves so many seconds before the start is gone before the server takes the stakes.</summary>
    const double LeaveBeforeStart = 1;

    /// <summary>On a slow line it is earlier, but so many seconds at most: the player must have time to give a sign.</summary>
    const double MostForSlowLine = 2;

    readonly Timer timer;
    Routine? autoChallenge;
    bool isAskingForSign;

    /// <summary>Repeats the request for a sign over a profile, a menu or the chat that is still open from the last game.</summary>
    InfoNotificationController? coveringRequest;

    // Four times a second, so that the text changes at once when a player who seemed to be away moves the mouse.
    public GameStart() => timer = new(ShowCountdown, null) { ElapsedInterval = 250 };

    public UI_STATES CurrentState { get; private set; }

    static RoomParser Room => RoomParser.MyCurrentRoomParser;
    static int SeatedCount => Room.Room?.Players.Count() ?? 1;
    static int PlayerCount => GameManager.CurrentGame?.PlayerCount ?? 0;
    static bool IsNewcomer => GameManager.OnlineGameSettings is { AppConfigs.AutoLbConfig.HasNewcomer: true };
    static bool CanInvite => ChallengeSendController.IsRoomChallengable && SeatedCount + Absentees.Count() < PlayerCount;

    /// <summary>Those who aren't here, and for whom the others wait.</summary>
    static IEnumerable<SFSUser> Absentees => Enumerable.Range(1, PlayerCount).Select(Room.AbsenteeAt).OfType<SFSUser>();

    protected override void OnEnable()
    {
        Listen(TableChannels.OnStartingGame, OnStartingGame);
        Listen(ServerChannels.OnUserEnterRoom, OnUserEnterRoom);
        Listen(ServerChannels.OnUserExitRoom, OnUserExitRoom);
        Listen(ServerChannels.OnSpectatorToPlayer, UpdateState);
        Listen(ServerChannels.OnRoomVariablesUpdate, OnRoomVariablesUpdate);
        Listen(MenuManager.OnMenuChangeEvent, OnMenuChange);
        startBtn.Object.SetActive(Room.IsPrivate && Room.IsMyRoomCreator);
        CurrentState = UI_STATES.WAITING_PUBLIC_ROOM;
        UpdateState();
        Tween.CompleteAll(operations);
        autoChallenge = StartRoutine(AutoChallengePopup());
    }

    protected override void OnDisable()
    {
        if (GameManager.IsApplicationQuit) return;
        ShowKickButtons(false);
        EndCountdown();
    }

    static void ShowKickButtons(bool status)
    {
        foreach (var seat in GameManager.GamePlayControl!.Players)
            seat.CanKickable = status && !seat.IsItMe && (seat.IsHere || Room.AbsenteeAt(seat.PlayerId) != null);
    }

    static void OpenChallenge() => MenuManager.NavigateTo(Menus.ChallengeSend, new ChallengeSend.Args(InvitedPlace));

    static IEnumerator<Wait> AutoChallengePopup()
    {
        if (!TutorialController.IsTutorialShowing)
        {
            yield return Wait.Seconds(AutoChallengeWaitTime);
            // Nobody is interrupted while writing in the chat or looking at the store.
            yield return Wait.Until(() => MenuManager.FrontMenu == GameManager.GameHud);
        }
        if (CanInvite && !Room.IsGuestRoom && !IsNewcomer) OpenChallenge();
    }

    void OnStartBtnClicked()
    {
        starting.Begin();
        new StartGameRequest().Send();
    }

    void UpdateState()
    {
        var isFull = SeatedCount == PlayerCount;
        if (!Room.IsPrivate && isFull && CurrentState == UI_STATES.STARTING) return;
        // When a seat is kept, the request goes on: the others should know all who are away, not wait for one after the other.
        if (!isAskingForSign || !Absentees.Any()) EndCountdown();
        ShowKickButtons(Room.IsPrivate && Room.IsMyRoomCreator);
        starting.End();
        startBtn.Interactable = isFull;
        inviteBtn.Object.SetActive(CanInvite);
        ShowOperations((Room.IsPrivate || SeatedCount == 1) && (CanInvite || startBtn.Object.ActiveSelf));
        CurrentState = (Room.IsPrivate, Room.IsMyRoomCreator, isFull) switch
        {
            (true, true, true) => UI_STATES.PRIVATE_ROOM_READY,
            (true, true, false) => UI_STATES.ROOM_CREATOR_WAITING_TO_PLAYERS,
            (true, false, _) => UI_STATES.NOT_ROOM_CREATOR_WAITING_TO_PLAYERS,
            (false, _, true) => UI_STATES.PUBLIC_ROOM_READY,
            _ => UI_STATES.WAITING_PUBLIC_ROOM,
        };
        if (isAskingForSign) return; // its text stays
        // The host can't start before everybody is there.
        var awaited = Room.IsGuestRoom && !isFull ? UI_STATES.WAITING_PUBLIC_ROOM : CurrentState;
        infoMessageText.Words = Room is { IsGuestRoom: true, IsCreatorHere: false } ? T("RESULT.HOST_LEFT")
            : Absentees.Any() ? T("GAME_START.AWAITED", string.Join(", ", Absentees.Select(user => new UserParser(user).Name)))
            : T($"GAME_START.{awaited}", PlayerCount);
    }

    /// <summary>They tell for whom a seat is kept.</summary>
    void OnRoomVariablesUpdate()
    {
        if (CurrentState != UI_STATES.STARTING) UpdateState();
    }

    void OnStartingGame(StartingGameViewModel e)
    {
        starting.End();
        ShowKickButtons(false);
        ShowOperations(false);
        CurrentState = UI_STATES.STARTING;
        timer.Stop();
        timer.Start(e.TimeLeft);
    }

    // Who has just closed the invitations doesn't get them again.
    void OnMenuChange(MenuChangeArgs change)
    {
        if (change.PreviousMenu == Menus.ChallengeSend) StopRoutine(autoChallenge);
    }

    void OnUserEnterRoom(UserEnterExitRoomViewModel e)
    {
        if (e.User.IsItMe || UserParser.IsPlayerInMyRoom(e.User, true)) UpdateState();
    }

    void OnUserExitRoom(UserEnterExitRoomViewModel e)
    {
        // The message doesn't say whether a player or a spectator has left, but the table knows whether a seat is free.
        if (e.User.IsItMe || SeatedCount == PlayerCount) return;
        UpdateState();
        if (!Room.IsPrivate) return;
        StopRoutine(autoChallenge);
        autoChallenge = StartRoutine(AutoChallengePopup());
    }

    void ShowCountdown(Timer left)
    {
        if (!GameManager.RoomController.IsWithoutSign)
        {
            EndRequest();
            if (CurrentState == UI_STATES.STARTING) infoMessageText.Words = T("GAME_START.STARTING", left.ShownSeconds);
            else UpdateState(); // the others wait for somebody
            return;
        }
        // The player is told the time for a sign, which ends before the countdown does.
        var forSlowLine = Math.Min(ConnectionManager.RoundTripToTable, MostForSlowLine);
        var timeForSign = left.CurrentTimeBySecond - LeaveBeforeStart - forSlowLine;
        if (timeForSign > 0)
        {
            AskForSign(T("GAME_START.GIVE_SIGN", (int)Math.Ceiling(timeForSign)));
            return;
        }
        timer.Stop();
        GameManager.RoomController.LeaveWithoutSign();
    }

    /// <summary>It also calls a player who looks at another window.</summary>
    void AskForSign(Words request)
    {
        infoMessageText.Words = request;
        if (MenuManager.FrontMenu != GameManager.GameHud)
        {
            coveringRequest ??= Engine.Create("SignRequest", MenuManager.GetLayer(MenuLayer.Toasts)).Add<InfoNotificationController>();
            coveringRequest.Show(request, Things.Clock);
        }
        if (isAskingForSign) return;
        isAskingForSign = true;
        AudioManager.Play(SOUNDS.MY_TURN);
        Engine.Call = $"{T("TABLE.NEXT_GAME")}";
    }

    void EndCountdown()
    {
        timer.Stop();
        EndRequest();
    }

    void EndRequest()
    {
        if (!isAskingForSign) return;
        isAskingForSign = false;
        Engine.Call = null;
        coveringRequest?.Hide();
    }
}
