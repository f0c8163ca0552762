/*
 * Turns the state number of a refused press or drop into the key of the text that explains it. The
 * input handlers pass only what was tried; the reason is worked out here from the turn, the
 * current offer and whether the rack holds a finished hand. The key therefore has to be asked for
 * before the offer changes.
 */
using Tarvo.Game.Tables.Input;

namespace Tarvo.Game.Tables.Okey;

public sealed class OkeyNotificationStates : NotificationStates
{
    /// <summary>
    /// These numbers share one switch with CLICK_CARD, so each must stay distinct. Finish picks
    /// FINISH_TILE_COUNT when a discard is allowed, and FINISH when it is not.
    /// </summary>
    public const int
        PLAY = 1, TOOK_CARD = 2, TOOK_CARD_FROM_PLAYER = 3, GIVE_BACK = 4, FINISH = 5, TOOK_CARD_FROM_PLAYER_PLAY = 6,
        FINISH_TILE_COUNT = 7;
}

partial class OkeyInputControl
{
    /// <summary>
    /// Outside the own turn the state is dropped, and the base gets CLICK_CARD whatever was tried.
    /// </summary>
    protected override string GetNotificationKey(int state) =>
        Game.IsMyTurn ? KeyInMyTurn(state) : base.GetNotificationKey(NotificationStates.CLICK_CARD);

    /// <summary>
    /// The guarded arm must stay above the shared one, which would otherwise take its state.
    /// OkeyAvailableMoves can't be null where it is forced, since PLAY_CARD is allowed only with an
    /// offer.
    /// </summary>
    static string KeyInMyTurn(int state) => state switch
    {
        NotificationStates.CLICK_CARD => "OKEY.CANT_PLAY_CARD",
        OkeyNotificationStates.PLAY or OkeyNotificationStates.FINISH => WhatComesBeforeDiscard(),
        // The player has already taken the neighbour's tile and given it back.
        OkeyNotificationStates.TOOK_CARD_FROM_PLAYER when Game.IsMoveAllowed(OkeyGameMoves.TAKE_CARD_FROM_DECK) => "OKEY.CANT_PLAY_CARD",
        OkeyNotificationStates.TOOK_CARD or OkeyNotificationStates.TOOK_CARD_FROM_PLAYER =>
            !Game.IsMoveAllowed(TurnBasedGameMoves.PLAY_CARD) ? ""
            : OkeyGame.OkeyAvailableMoves!.LastTookCardFromPlayer != null ? "OKEY.TILE_MUST_IN_OPEN_HAND_PLAY"
            : OkeyGame.HasFinishedHand ? "OKEY.TURN.FINISH"
            : "OKEY.ALREADY_TOOK_CARD",
        OkeyNotificationStates.GIVE_BACK =>
            Game.IsMoveAllowed(OkeyGameMoves.GIVE_BACK) ? "OKEY.CANT_GIVE_BACK_CARD" : "OKEY.CANT_GIVE_BACK",
        OkeyNotificationStates.TOOK_CARD_FROM_PLAYER_PLAY => "OKEY.TILE_MUST_IN_OPEN_HAND_PLAY",
        OkeyNotificationStates.FINISH_TILE_COUNT =>
            OkeyGame.HasFinishedHand ? "OKEY.TURN.FINISH" // by throwing another tile
            : Game.GameMode == GAME_TYPES.OKEY_CLASSIC ? "OKEY.FINISH_FAILED" : "VURI101.FINISH_NOTIFICATION",
        _ => "",
    };

    /// <summary>Why a group can't be dropped here: only single tiles are thrown, and a button lays groups down.</summary>
    static string WhyNoGroup(List<SceneObject> hits) =>
        Has(hits, TagList.ThrowArea) || Has(hits, TagList.Stack) ? "OKEY.DRAG_ONE_TILE"
        : Has(hits, TagList.CellController) && Game.IsMoveAllowed(OkeyGameMoves.OPEN_HAND) ? "VURI101.LAY_BY_BUTTON"
        : "";

    /// <summary>
    /// Reads the offer even while a move awaits its answer, unlike IsMoveAllowed. The first match
    /// wins: an offer with both CanTakeCard and CanGiveBackCard names the draw. No offer ends in
    /// the last arm.
    /// </summary>
    static string WhatComesBeforeDiscard() => OkeyGame.OkeyAvailableMoves switch
    {
        { CanPlayCard: true } => "", // another move is on its way
        { CanTakeCard: true } or { CanTakeCardFromPlayer: true } => "OKEY.TOOK_CARD_BEFORE_PLAY",
        { CanCollectCards: true } => "OKEY.COLLECT_BEFORE_PLAY",
        { CanGiveBackCard: true } => "OKEY.GIVE_BACK_BEFORE_PLAY",
        _ => "",
    };
}
