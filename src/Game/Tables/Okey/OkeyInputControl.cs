using Tarvo.Game.Tables.Input;
using Tarvo.Game.Tables.Okey.Vuri101;
using Tarvo.Game.Tables.Pieces;
using Tarvo.Game.Tables.Slots;

namespace Tarvo.Game.Tables.Okey;

/// <summary>What a press, a hold, a drag and a drop mean at a tile table.</summary>
public sealed partial class OkeyInputControl : GameInputControl
{
    const double HoldDownThreshold = 0.6, DoubleTapTime = 0.5;

    /// <summary>A drawn tile that was never carried this far was only clicked, and goes to the rack.</summary>
    const float CarryDistance = 120;

    /// <summary>How quickly a lifted tile grows and comes under the pointer, per second.</summary>
    const float Settling = 30;

    double downClickTime, previousClickTime, liftTime;
    bool wasCarried;

    /// <summary>Where the pressed tile stood; none for one that is being drawn.</summary>
    SlotIndex? lastDraggedObjSlot;

    /// <summary>Which of the held tiles is under the pointer.</summary>
    int grip;

    /// <summary>From the point of the press to the middle of the tile.</summary>
    Vector2 slip;

    /// <summary>None while a whole group is dragged.</summary>
    public CardActor? DraggedTile => IsDragging && HoldingCards is [var tile] ? tile : null;

    static OkeyGame OkeyGame => (OkeyGame)Game;
    static BoardSlotController Board => OkeyGame.OkeyInspectorElements.BoardSlotController;

    /// <summary>A tile that is being drawn sticks to the pointer at once.</summary>
    public void Carry(CardActor tile)
    {
        AddHoldingCard(tile);
        IsDragging = true;
    }

    /// <summary>Ends the press if it holds this tile. The caller lays out the rack, which brings back the rest of a held group.</summary>
    public void LetGoOf(CardActor tile) => ResetHoldingCard(tile.Id);

    protected override bool OnClickDown(Vector2 position)
    {
        var tile = GetCard(position, out var hits);
        (FirstClickPosition, downClickTime, grip, wasCarried) = (position, Engine.Time.Now, 0, false);
        lastDraggedObjSlot = tile == null ? null : Board.IndexOnSlot(tile);

        if (tile is { CanPlay: true } && lastDraggedObjSlot != null) AddHoldingCard(tile);
        else if (tile != null && tile == OkeyGame.LeftThrowDeck.Items.LastOrDefault()) TakeFromPlayer(tile);
        else if (hits is [{ Tag: TagList.Stack }, ..]) TakeFromStack(position);
        // A press on a pile is meant for the pile, not for the tile that lies on it.
        else if (hits.Find(hit => hit.Get<CardActor>() == null)?.Tag == TagList.ThrowArea && Game.IsMoveAllowed(TurnBasedGameMoves.PLAY_CARD))
            ShowNotification(OkeyGame.HasFinishedHand ? "OKEY.TURN.FINISH" : "OKEY.PUT_HERE_BTN_NOTIFICATION");
        else if (tile != null) ShowNotification(NotificationStates.CLICK_CARD);

        if (CurrentSelectedCard == null) return false;
        AudioManager.Play(SOUNDS.TILE_MOVED);
        return true;
    }

    protected override void OnClick(Vector2 position)
    {
        if (!IsDragging && HasLeftFirstClick(position)) StartDrag();
        else if (!IsDragging && Engine.Time.Now - downClickTime > HoldDownThreshold) PickUpGroup();
        if (!IsDragging) return;
        wasCarried |= Vector2.Distance(position, FirstClickPosition) > CarryDistance;
        var rest = MathF.Exp(-Settling * (float)(Engine.Time.Now - liftTime));
        var scale = float.Lerp(MouseFollowScale, 1, rest);
        Follow(position + rest * slip, scale);
        for (var i = 0; i < HoldingCards.Count; i++) HoldingCards[i].Rect.Scale = new(scale, scale, 1);
    }

    protected override void OnClickUp(Vector2 position)
    {
        // Where the pointer is now counts, not where it was in the last frame.
        if (IsDragging || HasLeftFirstClick(position)) OnClick(position);
        GetCard(position, out var hits);
        List<CardActor> tiles = [.. HoldingCards];
        var (isDrop, pressed) = (IsDragging, tiles[grip]);
        var isDoubleTap = !isDrop && IsReleaseMeant && pressed == PreviousSelectedCard
            && downClickTime - previousClickTime < DoubleTapTime; // however long the press itself was
        if (isDrop) Follow(position, 1);
        // A lesson answers a move within the call, and must not find the tile still held.
        ResetClick(resetAll: true);

        // With a finished hand a double tap finishes: nobody means to throw a win away. To play on, the player can drag the tile.
        if (isDoubleTap) _ = OkeyGame.HasFinishedHand ? Finish(pressed) : Discard(pressed);
        else if (!isDrop) (PreviousSelectedCard, previousClickTime) = (pressed, Engine.Time.Now);
        // The areas around the piles reach over the rack's edge, where a tile is only moved.
        else if (Board.Rect.Contains(position) || !DropOnTable(tiles, hits)) PutBack(tiles, pressed, position);
        OkeyGame.UpdateHighlight(null);
    }

    static bool Has(List<SceneObject> hits, string tag) => hits.Exists(hit => hit.Tag == tag);

    void TakeFromStack(Vector2 position)
    {
        if (Game.IsMoveAllowed(OkeyGameMoves.TAKE_CARD_FROM_DECK))
            OkeyGame.GetCardFromDeck(GetMousePosAccordingToScreenCenterPoint(position));
        else ShowNotification(OkeyNotificationStates.TOOK_CARD);
    }

    void TakeFromPlayer(CardActor tile)
    {
        if (tile.CanPlay && Game.IsMoveAllowed(OkeyGameMoves.TOOK_CARD_FROM_PLAYER)) OkeyGame.GetCardFromPlayer();
        else ShowNotification(OkeyNotificationStates.TOOK_CARD_FROM_PLAYER);
    }

    void PickUpGroup()
    {
        var pressed = CurrentSelectedCard!;
        var ids = Board.FindGroupByCard(pressed.Id) ?? [];
        var group = Board.CardActors.FindAll(tile => tile.CanPlay && ids.Contains(tile.Id));
        if (group.Contains(pressed))
        {
            ClearHoldingCards();
            group.ForEach(AddHoldingCard);
            grip = group.IndexOf(pressed);
        }
        StartDrag();
    }

    void StartDrag()
    {
        (IsDragging, liftTime) = (true, Engine.Time.Now);
        slip = HoldingCards[grip].Rect.WorldPosition - FirstClickPosition;
        foreach (var tile in HoldingCards) Board.Lift(tile);
        OkeyGame.UpdateHighlight(DraggedTile);
    }

    /// <summary>The pressed tile stays under the pointer, so a group that is let go at once lies where it lay.</summary>
    void Follow(Vector2 position, float scale)
    {
        var pointer = GetMousePosAccordingToScreenCenterPoint(position);
        for (var i = 0; i < HoldingCards.Count; i++)
        {
            var tile = HoldingCards[i];
            tile.KillSequence();
            tile.SetAsLastSibling();
            tile.Rect.Position = pointer + new Vector2((i - grip) * BoardSlotController.Pitch * scale, 0);
        }
    }

    /// <summary>Whether the drop was a move.</summary>
    bool DropOnTable(List<CardActor> tiles, List<SceneObject> hits)
    {
        // In a lesson a drawn tile always goes to the rack, where the next step needs it.
        if (!IsReleaseMeant || lastDraggedObjSlot == null && (!wasCarried || GameManager.IsInLesson)) return false;
        if (tiles is not [var tile])
        {
            ShowNotification(WhyNoGroup(hits));
            return false;
        }
        if (Has(hits, TagList.ThrowArea)) return Discard(tile);
        if (Has(hits, TagList.Stack)) return Finish(tile);
        if (Game is not OkeyGame101 game) return false;
        return Has(hits, TagList.PlayerStack) ? GiveBack(game, tile) : Has(hits, TagList.CellController) && game.TryToMeld(tile);
    }

    // A tile that is still face down can't be meant.
    bool Discard(CardActor tile) =>
        OkeyGame.CanDiscard && tile.Id != CardActor.CARD_BACK ? Game.PlayCard(tile.Id) : Refuse(OkeyNotificationStates.PLAY);

    bool Finish(CardActor tile) => OkeyGame.CanDiscard && OkeyGame.TryToFinishGame(tile) || Refuse(
        Game.IsMoveAllowed(TurnBasedGameMoves.PLAY_CARD) ? OkeyNotificationStates.FINISH_TILE_COUNT : OkeyNotificationStates.FINISH);

    bool GiveBack(OkeyGame101 game, CardActor tile) => game.TryToGiveBack(tile) || Refuse(OkeyNotificationStates.GIVE_BACK);

    bool Refuse(int state)
    {
        ShowNotification(state);
        return false;
    }

    /// <summary>Tiles that are let go far from the rack return to their slots, so that a refused move breaks no group.</summary>
    void PutBack(List<CardActor> tiles, CardActor pressed, Vector2 position)
    {
        if (tiles.Count > 1) Board.KeepTogether(tiles); // a resized rack has forgotten where they lay
        var isShiftable = tiles.Count == 1 && (lastDraggedObjSlot != null || GameManager.IsInLesson);
        if (Board.IsNear(position) || GameManager.IsInLesson) Board.Put(tiles, isForced: true, isShiftable);
        else tiles.ForEach(tile => Board.PutNotChange(tile, Motion.Play, isImmediately: false));
        AudioManager.Play(SOUNDS.TILE_MOVED);
        if (Board.IndexOnSlot(pressed) != lastDraggedObjSlot) OkeyGame.ResetMementos();
    }
}
