using Tarvo.Game.Tables.Messages;
using Tarvo.Game.Tables.Messages.Okey;
using Tarvo.Game.Tables.Pieces;
using Tarvo.Game.Tables.Seats;

namespace Tarvo.Game.Tables.Okey;

// Drawing, discarding and finishing.
partial class OkeyGame
{
    const double TakeTime = 0.5;

    /// <summary>The face-down tile that the player has drawn, until the server names it.</summary>
    CardActor? cardFromDeck;

    /// <summary>Whether a tile can be thrown. While another move awaits its answer, the tile waits on the pile.</summary>
    public bool CanDiscard => AwaitsOffer
        ? EarlyMove == null && OkeyAvailableMoves is not { CanPlayCard: false }
        : IsMoveAllowed(TurnBasedGameMoves.PLAY_CARD);

    /// <summary>Whether a move awaits its answer and a throw is still to follow. Never in a lesson: its script says what follows.</summary>
    protected bool AwaitsOffer { get => field && !GameManager.IsInLesson; private set; }

    /// <summary>Sends the next move, which the player has made before the last one was answered.</summary>
    protected Action? EarlyMove { get; set; }

    /// <summary>Whether the player has taken the previous seat's discard and the server hasn't answered yet.</summary>
    protected bool IsTakingDiscard { get; private set; }

    /// <summary>Draws from the stack and gives the tile to the pointer, which is at this place.</summary>
    public void GetCardFromDeck(Vector2 position)
    {
        cardFromDeck = GetCard(CardActor.CARD_BACK, position);
        cardFromDeck.UsedPlayerId = Config.MyPlayerId;
        cardFromDeck.UseLoading = cardFromDeck.CanPlay = cardFromDeck.IsRaycastable = true;
        Input.Carry(cardFromDeck);
        SendAndDisablePlayables(new TakeCardFromDeckRequest());
    }

    /// <summary>Takes the previous seat's discard and gives it to the pointer.</summary>
    public void GetCardFromPlayer()
    {
        IsTakingDiscard = true;
        Input.Carry(LeftThrowDeck.Items[^1]);
        SendAndDisablePlayables(new TakeCardFromPlayerRequest());
    }

    public override bool PlayCard(int cardId)
    {
        if (CurrentAvailableMoves == null && !AwaitsOffer) return false;
        var tile = GetCard(cardId);
        TakeOffBoard(tile);
        if (!AwaitsOffer) return base.PlayCard(cardId);
        Throw(tile);
        EarlyMove = () => ThrowAgain(tile);
        return true;
    }

    /// <summary>False, and nothing is sent, when the rest of the rack is no finished hand.</summary>
    public bool TryToFinishGame(CardActor card)
    {
        var hand = Board.CardIdsBySlotGroup(card.Id);
        if (!DealCards.Contains(card) || !IsValidHand(hand)) return false;
        TakeOffBoard(card);
        card.MoveCard(new MoveArgs(elements.OkeyMiddlePanel.FinishDeckPlacement) { AnimTime = Motion.Play });
        if (AwaitsOffer) (ThrownCard, EarlyMove) = (card, () => _ = CanDiscard && TryToFinishGame(card));
        else SendAndDisablePlayables(new TryToFinishRequest(card.Id, hand));
        return true;
    }

    /// <summary>Whether no tile is lifted or on its way to the table.</summary>
    bool IsRackWhole => Board.CardActors.Count == DealCards.Count;

    /// <summary>Whether the rack wins as it stands, once one of its tiles is thrown on the stack.</summary>
    public bool HasFinishedHand => IsRackWhole && DealCards.Items.Exists(CanFinishWith);

    bool CanFinishWith(CardActor tile) => IsValidHand(Board.CardIdsBySlotGroup(tile.Id));

    /// <summary>Whether these groups, which are the rack without the tile to throw, finish the round.</summary>
    protected virtual bool IsValidHand(List<List<int>> hand) =>
        !hand.SelectMany(group => group).Except(DealCards.Items.Select(tile => tile.Id)).Any();

    /// <summary>For a move that awaits its answer: the tile is still the player's, but out of reach.</summary>
    protected void TakeOffBoard(CardActor tile)
    {
        Board.Lift(tile);
        tile.CanPlay = false;
    }

    protected void AddToHand(CardActor tile)
    {
        DealCards.Add(tile, Config.MyPlayerId, isSort: false);
        NoteSortOfArrivals();
        ResetMementos();
    }

    /// <summary>The view of a tile that a seat gives up: from the rack, or a new one at that seat.</summary>
    protected CardActor TakeFromSeat(PlayerActor seat, int id)
    {
        var isOnTable = CardsInUse.ContainsKey(id);
        var tile = GetCard(id);
        if (!isOnTable) tile.StartPlacement = seat.PlayCardPlacement;
        Input.LetGoOf(tile);
        if (DealCards.Remove(tile)) ResetMementos();
        tile.IsNewCard = false;
        return tile;
    }

    /// <summary>The view is given up at once, so a message that names the tile again never meets it on its way out.</summary>
    protected void SendToSeat(CardActor tile, PlayerActor seat)
    {
        RemoveCardInUse(tile);
        tile.IsRaycastable = false;
        tile.SetAsLastSibling();
        tile.FlyAway(seat.PlayCardPlacement, TakeTime);
    }

    protected void ResetNewCardStatus()
    {
        foreach (var tile in CardsInUse.Values) tile.IsNewCard = false;
    }

    protected override void SortGroundCardsOnPlay(CardActor card) =>
        ThrowDeckByPlayerId(card.UsedPlayerId).Sort([], [card], isImmediately: false);

    protected override void AddGroundCards(CardActor card, int playerId) =>
        ThrowDeckByPlayerId(playerId).Add(card, playerId, isSort: false);

    protected override void OnPlayCard(CardActor card, BaseOfPlayCardViewModel e, bool isMyCard)
    {
        if (!isMyCard) return;
        (AwaitsOffer, lastAvailableMoves) = (false, null);
        ResetNewCardStatus();
        ResetMementos();
        Board.ForgetHomesExcept(DealCards.Items);
    }

    protected virtual void OnTakeCardFromDeck(TakeCardFromDeckViewModel e)
    {
        var seat = Seat(e.CurrentPlayerId);
        CheckIds(e.TakeCardId);
        CardActor tile;
        if (seat.IsItMe && cardFromDeck != null)
        {
            (tile, cardFromDeck) = (cardFromDeck, null);
            SetCard(tile, e.TakeCardId);
        }
        else
        {
            tile = GetCard(e.TakeCardId);
            tile.StartPlacement = elements.OkeyMiddlePanel.FinishDeckPlacement;
        }
        CancelDraw();
        GiveTo(seat, tile);
        elements.OkeyMiddlePanel.DeckSize = e.DeckSize;
    }

    protected virtual void OnTakeCardFromPlayer(TakeCardFromPlayerViewModel e)
    {
        var pile = LeftThrowDeckByPlayerId(e.CurrentPlayerId);
        CheckIds(e.CardId);
        IsTakingDiscard = false;
        CancelDraw();
        var tile = pile.GetCard();
        if (tile?.Id != e.CardId)
        {
            if (tile != null) Discontinue(tile);
            tile = GetCard(e.CardId, Seat(pile.PlayerId).PlayCardPlacement.Position);
        }
        GiveTo(Seat(e.CurrentPlayerId), tile);
    }

    void ThrowAgain(CardActor tile)
    {
        if (!CanDiscard || !DealCards.Contains(tile)) return;
        ThrownCard = tile; // its sound was played when the player threw it
        if (!PlayCard(tile.Id)) ThrownCard = null;
    }

    void GiveTo(PlayerActor seat, CardActor tile)
    {
        if (IsMyTurn) DisablePlayableOptions();
        if (!seat.IsItMe)
        {
            SendToSeat(tile, seat);
            AudioManager.Play(SOUNDS.DISCARD_TILE);
            return;
        }
        AddToHand(tile);
        DealCards.Sort(isImmediately: false);
        MarkAsNew(tile);
    }

    void MarkAsNew(CardActor tile)
    {
        ResetNewCardStatus();
        tile.IsNewCard = true;
    }

    /// <summary>Takes back a draw that the server has not made.</summary>
    void CancelDraw()
    {
        if (cardFromDeck != null) Discontinue(cardFromDeck);
        if (IsTakingDiscard && LeftThrowDeck.Items is [.., var top])
        {
            Input.LetGoOf(top);
            Board.Remove(top);
            LeftThrowDeck.SetActive(false);
            LeftThrowDeck.Sort(isImmediately: false);
        }
        (cardFromDeck, IsTakingDiscard) = (null, false);
    }

    void Discontinue(CardActor tile)
    {
        Input.LetGoOf(tile);
        Board.Remove(tile);
        tile.Release();
    }

    void OnTryToFinishGameFailed(TryFinishGameFailedViewModel e)
    {
        if (e.PlayerId != Config.MyPlayerId) return;
        InGameNotification.Tell("OKEY.FINISH_FAILED");
        CurrentAvailableMoves = lastAvailableMoves;
        DealCards.Sort(isImmediately: false);
        UpdateHighlight(Input.DraggedTile);
    }

    void OnStackJoinedToDeck(StackJoinedToDeckViewModel e)
    {
        AudioManager.Play(SOUNDS.OKEY_DEAL);
        elements.OkeyMiddlePanel.DeckSize = e.DeckSize;
        Announce(T("OKEY.RESET_DISCARD_TILES"));
        CancelDraw();
        foreach (var pile in throwDecks)
        {
            pile.HideDiscardedTilesPopover();
            pile.Items.ForEach(tile => tile.Release());
            pile.Clear();
        }
        if (MyModule.IsGoingPair) UpdatePairButtons(PAIR_STATES.SHOW);
    }
}
