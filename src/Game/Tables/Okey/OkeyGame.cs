using Tarvo.Game.Tables.Configurations;
using Tarvo.Game.Tables.Messages;
using Tarvo.Game.Tables.Messages.Okey;
using Tarvo.Game.Tables.Pieces;
using Tarvo.Game.Tables.Pieces.Sorters;
using static Tarvo.Protocol.Names.ServerGameCmds;

namespace Tarvo.Game.Tables.Okey;

public sealed class OkeyGameMoves : TurnBasedGameMoves
{
    public const int
        TAKE_CARD_FROM_DECK = 6, TOOK_CARD_FROM_PLAYER = 7, SHOW_INDICATOR = 8, COLLECT_CARD = 9, GIVE_BACK = 10,
        OPEN_HAND = 11, ADD_CARD = 12;
}

/// <summary>
/// What both tile games share: a rack, the stack, and a pile for each seat. The player's move is shown at once, but a tile changes
/// its deck only with the server's message; so laying out the decks undoes whatever was refused.
/// </summary>
public abstract partial class OkeyGame(OkeyInspectorElements elements, ObjectPool cardPool) : TurnBasedGame(elements, cardPool)
{
    /// <summary>In the first games the places of the next step only light up. After so many it is also named in words.</summary>
    const int GamesBeforeHints = 5;

    /// <summary>In the order of <see cref="TurnBasedGame.Players"/>.</summary>
    List<ThrowDeck> throwDecks = [];
    int[] specialIds = [];

    /// <summary>Started on this computer, not only completed.</summary>
    int completedOkeyGameCount;

    /// <summary>Of the own turn; none before it.</summary>
    AvailableMovesViewModel? lastAvailableMoves;

    string turnHint = "";

    public OkeyInspectorElements OkeyInspectorElements => elements;

    /// <summary>The okey of the round that ran last, -1 before the first.</summary>
    public int SpecialId => specialIds.FirstOrDefault(-1);

    public AvailableMovesViewModel? OkeyAvailableMoves => (AvailableMovesViewModel?)CurrentAvailableMoves;

    /// <summary>The pile from which the player may take.</summary>
    public ThrowDeck LeftThrowDeck => throwDecks[^1];

    protected IReadOnlyList<ThrowDeck> ThrowDecks => throwDecks;

    /// <summary>The offer that the player can answer now: none while a move awaits its answer, even if its offer is still there.</summary>
    protected AvailableMovesViewModel? OfferNow => AwaitsOffer ? null : OkeyAvailableMoves;

    protected BoardSlotController Board => elements.BoardSlotController;
    protected OkeyInputControl Input => (OkeyInputControl)GameInputControl;
    protected PlayerActorOkeySubModule MyModule => ((OkeyPlayerActor)Players[0]).OkeySubModule;

    protected override ITurnBasedGameConfig OnlineConfig => new OnlineOkeyGameConfig();
    protected override bool CanPlayOnDealCards => true;
    protected override bool ResetInputWithRequests => false;

    /// <summary>Milliseconds. A turn takes several moves, and each offer after the first names only what is left of it.</summary>
    protected int TurnLength { get; private set; }

    protected override SOUNDS PlaySound => SOUNDS.DISCARD_TILE;
    protected override bool IsFirstOffer => lastAvailableMoves == null;

    /// <summary>The points that a seat was fined in the round that ran last.</summary>
    public virtual int PenaltyOf(int playerId) => 0;

    public ThrowDeck ThrowDeckByPlayerId(int playerId) => throwDecks[Players.ToList().IndexOf(Seat(playerId))];

    public ThrowDeck LeftThrowDeckByPlayerId(int playerId) =>
        ThrowDeckByPlayerId(BaseGame.getPreviousPlayerId(Seat(playerId).PlayerId, PlayerCount));

    public override bool IsMoveAllowed(int move) => OfferNow is not { } moves ? move == TurnBasedGameMoves.NONE : move switch
    {
        TurnBasedGameMoves.PLAY_CARD => moves.CanPlayCard,
        OkeyGameMoves.TAKE_CARD_FROM_DECK => moves.CanTakeCard,
        OkeyGameMoves.TOOK_CARD_FROM_PLAYER => moves.CanTakeCardFromPlayer,
        OkeyGameMoves.SHOW_INDICATOR => moves.CanShowIndicator,
        OkeyGameMoves.COLLECT_CARD => moves.CanCollectCards,
        OkeyGameMoves.GIVE_BACK => moves.CanGiveBackCard,
        OkeyGameMoves.OPEN_HAND => moves.CanOpenHand,
        OkeyGameMoves.ADD_CARD => moves.CanAddCard,
        _ => false,
    };

    public override void Enable()
    {
        Board.SetSlots();
        DealCards = new(CardsDefaultParent, new SlotCardSorter(Board, tile => tile == ThrownCard)) { CanPlay = true, IsRaycastable = true };
        base.Enable();
        Listening.To(OkeyChannels.OnTakeCardFromDeck, OnTakeCardFromDeck);
        Listening.To(OkeyChannels.OnTakeCardFromPlayer, OnTakeCardFromPlayer);
        Listening.To(OkeyChannels.OnTryFinishGameFailed, OnTryToFinishGameFailed);
        Listening.To(OkeyChannels.OnStackJoinedToDeck, OnStackJoinedToDeck);
        Listening.To(OkeyChannels.OnGoPair, OnGoPair);
        completedOkeyGameCount = PlayerPrefsUtils.GetValue(PlayerPrefKeys.OkeyTutorial, 0);
        Board.Rearranged += FollowRack;
    }

    public override void Disable()
    {
        base.Disable();
        Board.Rearranged -= FollowRack;
    }

    public override void SendAndDisablePlayables(
        BaseRequestByGameStatus req, bool withoutCardSelectionPopover = false, bool disablePlayable = true)
    {
        if (CurrentAvailableMoves != null) AwaitsOffer = req.CMD is not (PLAY_CARD or TRY_FINISH_GAME or GIVE_BACK_CARD);
        base.SendAndDisablePlayables(req, withoutCardSelectionPopover, disablePlayable);
        sortsArrivals = null;
        ResetMementos();
    }

    public override void DisablePlayableOptions(bool withoutCardSelectionPopover = false)
    {
        base.DisablePlayableOptions(withoutCardSelectionPopover);
        elements.TurnHint.Hide();
        LeftThrowDeck.SetActive(false);
        UpdateHighlight(null);
    }

    /// <summary>Lights the places of the next step.</summary>
    /// <param name="card">The one tile that is being dragged, if any.</param>
    public virtual void UpdateHighlight(CardActor? card)
    {
        var (canDraw, canPlay) = (IsMoveAllowed(OkeyGameMoves.TAKE_CARD_FROM_DECK), IsMoveAllowed(TurnBasedGameMoves.PLAY_CARD));
        var canFinish = canPlay && (card == null ? HasFinishedHand : CanFinishWith(card));
        var isOkey = GameMode == GAME_TYPES.OKEY_CLASSIC && card != null && specialIds.Contains(card.Id);
        var showsHints = completedOkeyGameCount >= GamesBeforeHints;

        elements.OkeyMiddlePanel.CanDraw = canDraw;
        if (canFinish) elements.HighlightStack.Show(true, isOkey ? "OKEY.FINISH_WITH_OKEY" : "OKEY.FINISH");
        else elements.HighlightStack.Show(canDraw, Hint("OKEY.HINT.DRAW"));
        var canDiscard = canPlay && !canFinish && OkeyAvailableMoves!.LastTookCardFromPlayer == null;
        elements.HighlightPlayCard.Show(canDiscard, Hint("OKEY.HINT.DISCARD"));
        if (IsMoveAllowed(OkeyGameMoves.GIVE_BACK)) elements.HighlightLeftPile.Show(true, "OKEY.GIVE_BACK");
        else elements.HighlightLeftPile.Show(IsMoveAllowed(OkeyGameMoves.TOOK_CARD_FROM_PLAYER), null);

        string? Hint(string key) => showsHints ? key : null;
    }

    protected OkeyPlayerActor OkeySeat(int playerId) => (OkeyPlayerActor)Seat(playerId);

    protected override void UseModels() => OkeyChannels.UseModels();

    protected override CardDealer NewCardDealer() =>
        new OkeyCardDealer(DealCards, Players, GetCard, ArrangeHand);

    protected override void ResetGame()
    {
        UpdateMiddle(CardActor.CARD_BACK, 0, []);
        base.ResetGame();
    }

    protected override void ResetRound()
    {
        Input.ResetClick(resetAll: true);
        (cardFromDeck, IsTakingDiscard, lastAvailableMoves) = (null, false, null);
        (AwaitsOffer, EarlyMove, sortsArrivals) = (false, null, null);
        base.ResetRound();
        Board.Object.SetActive(!IsSpectator);
        elements.OkeyMiddlePanel.PanelStatus(false);
        elements.GoPairPopover.IsActive = true;
        elements.GoPairPopover.Hide();
        UpdatePairButtons(PAIR_STATES.NONE);
        SetSortBtnStates(SORT_BTN_STATE.CLOSED, SORT_BTN_STATE.CLOSED);
    }

    // The piles are made anew, because the player's seat can change between two rounds.
    protected override void ClearCards()
    {
        Board.Reset();
        // A pile that is still moving would lay out views that are no longer its own.
        throwDecks.ForEach(pile => pile.Clear());
        base.ClearCards();
        throwDecks =
        [
            .. Players.Zip(elements.AllPlayerThrowDecks, (seat, args) =>
                new ThrowDeck(CardsDefaultParent, new PointCardSorter(args.Placement) { ChangeSibling = true }, seat.PlayerId, args)
                {
                    IsRaycastable = true,
                }),
        ];
    }

    protected override void OnResized()
    {
        foreach (var pile in throwDecks) pile.Sort(pile.Items.Intersect(Input.HoldingCards), [], isImmediately: true);
        if (Board.Refit()) ResetMementos();
        foreach (var tile in Board.CardActors) Board.PutNotChange(tile, 0, isImmediately: true);
    }

    protected override void SetCard(CardActor card, int id)
    {
        base.SetCard(card, id);
        card.HideId = specialIds.Contains(id);
    }

    // Tiles can be moved on the rack on anybody's turn.
    protected override void UpdateCardsToDisable(List<CardActor> cards) { }

    protected override void SortGroundCards(bool isImmediately) => throwDecks.ForEach(pile => pile.Sort(isImmediately));

    protected override void OnStartNewGame(StartGameViewModel e)
    {
        base.OnStartNewGame(e);
        PlayerPrefsUtils.SetValue(PlayerPrefKeys.OkeyTutorial, ++completedOkeyGameCount);
    }

    protected override void OnStartNewRound(Messages.StartNewRoundViewModel e)
    {
        base.OnStartNewRound(e);
        ShowRound();
    }

    protected override void OnDealCards(BaseOfDealCardsViewModel e)
    {
        var deal = (DealCardsViewModel)e;
        AudioManager.Play(SOUNDS.OKEY_DEAL);
        UpdateMiddle(deal.MiddleCardId, deal.DeckSize, deal.SpecialCardIds);
        base.OnDealCards(e);
    }

    protected override void OnSyncGameState(BaseOfSyncGameStateViewModel e)
    {
        var state = (SyncGameStateViewModel)e;
        UpdateMiddle(state.MiddleCardId, state.DeckSize, state.SpecialCardIds);
        ShowRound();
        base.OnSyncGameState(e);
        CardDealer.Deal(DealPosition, isImmediately: true);
        if (DealCards.Items.Find(tile => tile.Id == state.DrawnCardId) is { } drawn) MarkAsNew(drawn);
        foreach (var seat in state.PlayerStates)
        {
            OkeySeat(seat.PlayerId).OkeySubModule.IsGoingPair = seat.IsGoingPair;
            var pile = ThrowDeckByPlayerId(seat.PlayerId);
            pile.Add(seat.Stack.SkipLast(ThrowDeck.VisibleCount));
            foreach (var id in seat.Stack.TakeLast(ThrowDeck.VisibleCount)) pile.Add(GetCard(id), seat.PlayerId, isSort: false);
            pile.Sort(isImmediately: true);
        }
        if (MyModule.IsGoingPair) UpdatePairButtons(PAIR_STATES.SHOW);
    }

    protected override void OnTurnStart(TurnStartViewModel e)
    {
        base.OnTurnStart(e);
        // A lesson never offers to go for pairs.
        UpdatePairButtons(PAIR_STATES.GO_PAIR, canGoPair: !GameManager.IsInLesson);
    }

    // An offer is also how the server refuses a move.
    protected override void OnAvailableMoves(BaseOfAvailableMovesViewModel e)
    {
        var moves = (AvailableMovesViewModel)e;
        // What was done after a refused move is undone too: the player may want to do something else first.
        var isRefusal = moves.MovementIndex == lastAvailableMoves?.MovementIndex;
        var earlyMove = AwaitsOffer && !isRefusal ? EarlyMove : null;
        (AwaitsOffer, EarlyMove) = (false, null);
        base.OnAvailableMoves(e);
        lastAvailableMoves = moves;
        CancelDraw();
        DealCards.Sort(isImmediately: false);
        elements.GoPairPopover.IsActive = true;
        LeftThrowDeck.SetActive(moves.CanTakeCardFromPlayer);
        UpdateHighlight(Input.DraggedTile);
        UpdatePairButtons(PAIR_STATES.GO_PAIR, moves.CanGoPair);
        ShowTurnHint(moves);
        SortArrivals();
        earlyMove?.Invoke();
    }

    /// <summary>While tiles are moved on the rack, a hand becomes a finished one, or is none any more.</summary>
    void FollowRack()
    {
        if (OfferNow is not { CanPlayCard: true } moves || !IsRackWhole || turnHint == HintFor(moves)) return;
        ShowTurnHint(moves);
        UpdateHighlight(null);
    }

    void ShowTurnHint(AvailableMovesViewModel moves) => elements.TurnHint.Show(T(turnHint = HintFor(moves)));

    string HintFor(AvailableMovesViewModel moves) => moves switch
    {
        { LastTookCardFromPlayer: not null } => "OKEY.TURN.USE_TAKEN",
        { CanPlayCard: true } => HasFinishedHand ? "OKEY.TURN.FINISH" : "OKEY.TURN.DISCARD",
        { CanTakeCard: true } or { CanTakeCardFromPlayer: true } => "OKEY.TURN.DRAW",
        _ => "TABLE.YOUR_TURN",
    };

    protected override void SetCurrentPlayerId(int nextPlayerId, int countdownTime, int totalTime, int delayTime = 0)
    {
        TurnLength = nextPlayerId == CurrentPlayerId ? Math.Max(TurnLength, totalTime) : totalTime;
        base.SetCurrentPlayerId(nextPlayerId, countdownTime, TurnLength, delayTime);
    }

    /// <summary>Brings out what lies on the table only during a round.</summary>
    protected virtual void ShowRound()
    {
        elements.OkeyMiddlePanel.PanelStatus(true);
        if (!IsSpectator) SetSortBtnStates(SORT_BTN_STATE.NORMAL, SORT_BTN_STATE.NORMAL);
    }

    protected virtual void UpdateMiddle(int indicatorId, int deckSize, int[] okeyIds)
    {
        CheckIds(indicatorId);
        specialIds = okeyIds;
        elements.OkeyMiddlePanel.OkeyId = SpecialId;
        (elements.OkeyMiddlePanel.IndicatorId, elements.OkeyMiddlePanel.DeckSize) = (indicatorId, deckSize);
    }
}
