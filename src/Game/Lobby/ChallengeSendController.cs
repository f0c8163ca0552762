using System.Runtime.CompilerServices;
using Tarvo.Game.Social;
using Tarvo.Game.Tables.Messages;
using Tarvo.Game.Tables.Screens;
using Tarvo.Game.Tables.Seats;

namespace Tarvo.Game.Lobby;

/// <summary>A room's seats, into which people can be invited.</summary>
public interface IChallengeable
{
    event Action? OnPlayersUpdate;

    IEnumerable<PlayerBase> PlayerBases { get; }
}

/// <summary>Puts invite buttons on a room's free seats, and remembers who has been challenged for this game.</summary>
public sealed class ChallengeSendController(IChallengeable challengeable) : Component
{
    const double BetweenRounds = 5, BetweenSeats = 1;

    static readonly EngineLocal<StrongBox<ChallengeSendController?>> current = new(() => new());

    readonly Dictionary<int, CountdownTimer> challengedDbIds = [];
    Routine? beckoning;

    public IChallengeable Challengeable => challengeable;

    /// <summary>Only buddies count, for as long as their challenge runs.</summary>
    public int ChallengedCount => challengedDbIds.Values.Count(countdown => countdown.IsBiggerThenZero);

    /// <summary>Milliseconds after which a buddy may be challenged again.</summary>
    public static int BuddyChallengeTime => GameManager.OnlineGameSettings!.ChallengeSettings.BuddyChallangePeriod;

    internal static ChallengeSendController? Current => current.Value.Value;

    /// <summary>The server takes no invitation from who only looks on.</summary>
    public static bool IsRoomChallengable =>
        RoomParser.MyCurrentRoomParser.ChallengeAvailable && GameManager.Account is { IsMyselfPlayer: true };

    public static bool IsSameRoom(int dbId) => RoomParser.MyCurrentRoomPlayerList.Exists(user => user.Name == $"{dbId}");

    public bool IsChallengable(int dbId) =>
        !(BuddyVariableUtils.IsBuddy(dbId) ? ChallengeRemainingTime(dbId) > 0 : challengedDbIds.ContainsKey(dbId)) && !IsSameRoom(dbId);

    public long ChallengeRemainingTime(int dbId) => challengedDbIds.GetValueOrDefault(dbId).RemainingTime;

    public void UpdateChallengeBtnStatus(bool isChallengeEnable)
    {
        foreach (var seat in challengeable.PlayerBases) seat.ChallengeBtn?.Object.SetActive(isChallengeEnable && !seat.IsRealPlayer);
    }

    protected override void OnEnable()
    {
        current.Value.Value = this;
        this.Listen(GameHUD.OnGameStateUpdate, OnGameStateUpdate);
        this.Listen(TableChannels.OnFinishGame, challengedDbIds.Clear);
        // First, as the rows that show the challenge ask this controller about it.
        this.ListenFirst(LobbyChannels.OnChallengeSend, OnChallengeSend);
        this.Listen<Action>(it => challengeable.OnPlayersUpdate += it, it => challengeable.OnPlayersUpdate -= it, OnPlayersUpdate);
        UpdateChallengeBtnStatus(IsRoomChallengable);
    }

    protected override void OnDisable()
    {
        if (GameManager.IsApplicationQuit) return;
        if (Current == this) current.Value.Value = null;
        challengedDbIds.Clear();
    }

    void OnChallengeSend(SendChallengeRequest request) =>
        challengedDbIds[request.DbId] = new(BuddyVariableUtils.IsBuddy(request.DbId) ? BuddyChallengeTime : 0);

    // In a mini-game's room no table is open, and its state stays START.
    void OnPlayersUpdate()
    {
        if (GameHUD.CurrentGameStatus == GameHUD.GAME_STATES.START) UpdateChallengeBtnStatus(IsRoomChallengable);
    }

    void OnGameStateUpdate(GameHUD.GAME_STATES state)
    {
        if (state == GameHUD.GAME_STATES.FINISH) return;
        var isWaiting = state == GameHUD.GAME_STATES.START;
        UpdateChallengeBtnStatus(isWaiting && IsRoomChallengable);
        StopRoutine(beckoning);
        if (isWaiting) beckoning = StartRoutine(Beckon());
    }

    IEnumerator<Wait> Beckon()
    {
        while (GameHUD.CurrentGameStatus == GameHUD.GAME_STATES.START)
        {
            yield return Wait.Seconds(BetweenRounds);
            foreach (var seat in challengeable.PlayerBases.ToArray())
            {
                if (seat.ChallengeBtn is not { Object.ActiveInHierarchy: true } button) continue;
                AnimationUtils.GetFlatScaleBounce(button.Rect, 0.5, 1.15f);
                yield return Wait.Seconds(BetweenSeats);
            }
        }
    }
}

public static class ChallengeAccess
{
    extension(GameManager)
    {
        /// <summary>The controller of the room on screen; none outside a room.</summary>
        public static ChallengeSendController? ChallengeSendController => Lobby.ChallengeSendController.Current;

        public static IChallengeable? Challengeable => GameManager.ChallengeSendController?.Challengeable;
    }
}
