using Tarvo.Game.Tables.Messages;
using Tarvo.Game.Tables.Screens;
using Tarvo.Game.Tables.Seats;

namespace Tarvo.Game.Tables.Gifts;

/// <summary>The layer over a table in which gifts fly from seat to seat.</summary>
/// <param name="spectatorGiftPivot">Where the gifts of spectators start.</param>
public sealed class GiftController(GamePlayControl table, UIRect spectatorGiftPivot) : View
{
    /// <summary>The player's last gift, one for each seat, which is shown before the server has taken it.</summary>
    GiftItemController[] own = [];

    /// <summary>On its way a gift crosses cards and bids, and must not take the press that is meant for them.</summary>
    protected override Part[] Build()
    {
        Object.Add(new OpacityGroup { BlocksHits = false });
        return [];
    }

    protected override void OnEnable()
    {
        Listen(TableChannels.OnSendGift, e => Send(e));
        Listen(TableChannels.OnSendGiftRequest, request => own = Send(new(request)));
        Listen(ServerChannels.OnErrorMessageResponse, OnRefused);
        Listen(TableChannels.OnSyncGameState, OnSyncGameState);
        Listen(GameHUD.OnGameStateUpdate, OnGameStateUpdate);
        Listen<Action>(h => table.OnPlayersUpdate += h, h => table.OnPlayersUpdate -= h, OnPlayersUpdate);
    }

    protected override void OnDisable()
    {
        if (!Engine.IsQuitting) DestroyGifts();
    }

    GiftItemController[] Send(SendGiftViewModel e)
    {
        AudioManager.Play(SOUNDS.BUBBLE);
        var start = table.Game?.GetPlayerByPlayerId(e.SenderPlayerId)?.GiftPlacement ?? spectatorGiftPivot;
        GiftItemController[] gifts = [.. e.ToPlayers.Select(playerId => NewGift(playerId, e.GiftId)).OfType<GiftItemController>()];
        foreach (var gift in gifts) gift.Fly(start.WorldPosition);
        return gifts;
    }

    void OnRefused(ErrorMessageResponse e)
    {
        if (e.ErrorType != "gift") return;
        foreach (var seat in table.Players.Where(seat => own.Contains(seat.CurrentGiftController)))
        {
            var refused = seat.CurrentGiftController!;
            seat.CurrentGiftController = null;
            if (refused is { Before: { } before, IsOld: false }) NewGift(seat, before).Settle();
        }
        InGameNotification.Tell("GIFT_REFUSED");
    }

    void OnSyncGameState(BaseOfSyncGameStateViewModel e)
    {
        foreach (var state in e.PlayerStates.Where(state => state.HasGift)) NewGift(state.PlayerId, state.Gift)?.Settle();
    }

    /// <summary>None for a seat or a gift that isn't known.</summary>
    GiftItemController? NewGift(int playerId, int giftId)
    {
        if (table.Game?.GetPlayerByPlayerId(playerId) is not { } seat) return null;
        if (GameManager.OnlineGameSettings?.GetGiftByGiftId(giftId) is not { } gift) return null;
        return NewGift(seat, gift.AssetUrl);
    }

    GiftItemController NewGift(PlayerActor seat, string assetUrl)
    {
        var item = new GiftItemController(seat, assetUrl).AtCenter(0, 0, 0, 0);
        item.Object.SetParent(Object);
        return seat.CurrentGiftController = item;
    }

    /// <summary>
    /// While the table fills, a gift follows its player: when a spectator gets a seat, all players move to other places on screen.
    /// During a game a player who has left is still shown, so the gift stays.
    /// </summary>
    void OnPlayersUpdate()
    {
        if (GameHUD.CurrentGameStatus != GameHUD.GAME_STATES.START) return;
        List<GiftItemController> strays = [];
        foreach (var seat in table.Players)
        {
            if (seat.CurrentGiftController is not { } gift || gift.Receiver == seat.PlayerProp?.Name) continue;
            strays.Add(gift);
            seat.CurrentGiftController = null;
        }
        foreach (var gift in strays)
        {
            if (table.Game!.Players.FirstOrDefault(seat => seat.PlayerProp?.Name == gift.Receiver) is not { IsRealPlayer: true } seat) continue;
            var moved = NewGift(seat, gift.AssetUrl);
            moved.IsOld = gift.IsOld;
            moved.Settle();
        }
    }

    void OnGameStateUpdate(GameHUD.GAME_STATES state)
    {
        foreach (var seat in table.Players)
        {
            if (state == GameHUD.GAME_STATES.FINISH) seat.CurrentGiftController?.IsOld = true;
            if (state == GameHUD.GAME_STATES.START && seat.CurrentGiftController is { IsOld: true }) seat.CurrentGiftController = null;
        }
    }

    void DestroyGifts()
    {
        foreach (var seat in table.Players) seat.CurrentGiftController = null;
    }
}
