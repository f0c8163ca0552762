using Tarvo.Game.Tables.Messages;

namespace Tarvo.Game.Tables.Hud;

/// <summary>Brings the pot from the middle of the table to the seats that have earned it.</summary>
public sealed class GameFinishAndRewardController : View
{
    const int LessonShare = 500;

    readonly Dictionary<int, AnimatedJackpotController> badgeOfSeat = [];

    /// <summary>Gives a seat, and its partner, a share each. A seat that has one gets no second.</summary>
    void BreakPot(int playerId, bool immediately)
    {
        if (GameManager.CurrentGame is not { } game) return;
        var winners = game.GetWinnersByPlayerId(playerId);
        if (winners.Count == 0 || badgeOfSeat.ContainsKey(playerId)) return;
        // Whoever had it before has left the game, and so lost it.
        if (!AnimatedJackpotController.OnlyWinnerTakeJackpot) ClearAnimatedJackpotControllers();
        AudioManager.Play(winners.Exists(seat => seat.IsItMe) ? SOUNDS.JACKPOT_BROKEN : SOUNDS.BONUS_COIN);
        var share = GameManager.IsInLesson
            ? LessonShare
            : RoomParser.MyCurrentRoomParser.PotReward / winners.Count;
        foreach (var seat in winners)
        {
            var badge = badgeOfSeat[seat.PlayerId] = new AnimatedJackpotController(share).AtCenter();
            badge.Object.SetParent(Object);
            var isMine = seat.IsItMe || (game.GameMode == GAME_TYPES.PAIRED && winners.Exists(winner => winner.IsItMe));
            badge.MoveNextToPlayer(seat.CurrentRewardPlacement, isMine, immediately);
        }
    }

    protected override Part[] Build() => [];

    protected override void OnEnable()
    {
        Listen(TableChannels.OnPrepareGameRoom, ClearAnimatedJackpotControllers);
        Listen(GamePlayControl.OnGameTypeChanged, ClearAnimatedJackpotControllers);
        Listen(TableChannels.OnSyncGameState, OnSyncGameState);
        Listen(TableChannels.OnMovePot, e => BreakPot(e.PlayerId, immediately: false));
        ClearAnimatedJackpotControllers();
    }

    void ClearAnimatedJackpotControllers()
    {
        foreach (var badge in badgeOfSeat.Values) badge.Object.Destroy();
        badgeOfSeat.Clear();
    }

    void OnSyncGameState(BaseOfSyncGameStateViewModel e)
    {
        ClearAnimatedJackpotControllers();
        if (RoomParser.MyCurrentRoomParser.RoomType == ROOM_TYPE.KNOCKOUT) return;
        foreach (var seat in e.PlayerStates)
        {
            var hasEarnedIt = seat.HasPot || (seat.IsHitPotTrick && AnimatedJackpotController.OnlyWinnerTakeJackpot);
            if (hasEarnedIt) BreakPot(seat.PlayerId, immediately: true);
        }
    }
}
