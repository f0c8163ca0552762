using Tarvo.Game.Tables.Configurations;
using Tarvo.Game.Tables.Messages;
using Tarvo.Game.Tables.Messages.Batak;
using Tarvo.Game.Tables.Pieces;
using Tarvo.Game.Tables.Pieces.Sorters;
using Tarvo.Rules.Cards;

namespace Tarvo.Game.Tables.Batak;

public sealed class BatakGameMoves : TurnBasedGameMoves
{
    public const int SELECT_BID = 2, SELECT_SUIT = 3, DIG_IN = 4, SWAP = 5, SELECT_BLIND_NILL = 6;
}

/// <summary>Batak and Spades. It judges no rule and keeps no phase: what may be done is what the last offer says.</summary>
public abstract partial class BatakGame(BatakInspectorElements elements, ObjectPool pool) : TurnBasedGame(elements, pool)
{
    public BatakInspectorElements BatakInspectorElements => elements;
    public IBatakGameConfig BatakConfig => (IBatakGameConfig)Config;
    public AvailableMovesViewModel? BatakAvailableMoves => (AvailableMovesViewModel?)CurrentAvailableMoves;

    protected override ITurnBasedGameConfig OnlineConfig => new OnlineBatakGameConfig();
    protected override Vector2 DealPosition => CardDealerPlayer?.DistributingPlacement.Position ?? Vector2.Zero;
    protected override bool CanPlayOnDealCards => false;
    protected override int? AutoPlayId => BatakAvailableMoves?.Cards is [var only] ? only : null;

    /// <summary>Whether the player now chooses cards to give away.</summary>
    protected virtual bool IsCardPlayableOnTurn => IsMoveAllowed(BatakGameMoves.DIG_IN);

    /// <summary>Whether the player looks at the whole hand to name a bid or the trump, so no card is dimmed.</summary>
    protected bool IsCardVisibleOnTurn => IsMoveAllowed(BatakGameMoves.SELECT_SUIT) || IsMoveAllowed(BatakGameMoves.SELECT_BID);

    /// <summary>Whether the others' cards are dealt face down.</summary>
    protected virtual bool dealingCardsBack => false;

    protected virtual Words TurnWords => T("TABLE.YOUR_TURN");

    public override void Enable()
    {
        // Sixteen cards need a little more room for their corners than thirteen.
        DealCards = new(CardsDefaultParent, elements.NewFan(cardScale: IsUsingDigIn ? 0.9f : 1))
        {
            IsRaycastable = true,
            UseSuitOrdering = true,
            CustomParent = elements.CardParentTopOfPopover,
            AnimTime = Motion.Deal,
        };
        GroundCards = new(CardsDefaultParent, new PointCardSorter(GetGroundPlacement));
        base.Enable();
        Listening.To(BatakChannels.OnSelectBid, OnSelectBid);
        Listening.To(BatakChannels.OnSelectTrumpSuit, OnSelectTrumpSuit);
        Listening.To(BatakChannels.OnFirstSpade, OnFirstSpade);
        Listening.To(BatakChannels.OnDigInCards, OnDigInCards);
        Listening.First(BatakChannels.OnTurnFinish, OnTurnFinish);
    }

    public override bool IsMoveAllowed(int move) => BatakAvailableMoves is not { } moves ? move == TurnBasedGameMoves.NONE : move switch
    {
        TurnBasedGameMoves.PLAY_CARD => moves.CanPlayCard,
        BatakGameMoves.SELECT_BID => moves.CanSelectBid,
        BatakGameMoves.SELECT_SUIT => moves.CanSelectSuit,
        BatakGameMoves.DIG_IN => moves.CanDigInCard,
        BatakGameMoves.SWAP => moves.CanSwap,
        BatakGameMoves.SELECT_BLIND_NILL => moves.CanSelectBidBlindNil,
        _ => false,
    };

    public override bool PlayCard(int cardId)
    {
        // The hand closes its gap without waiting for the server.
        if (CurrentAvailableMoves != null) SortMyHand([cardId], []);
        return base.PlayCard(cardId);
    }

    public override void DisablePlayableOptions(bool withoutCardSelectionPopover = false)
    {
        base.DisablePlayableOptions(withoutCardSelectionPopover);
        elements.TurnHint.Hide();
        elements.SuitSelection.Hide();
        elements.BidSelection.Hide();
        elements.BidBlindNilSelection.Hide();
        if (!withoutCardSelectionPopover) elements.DigInCardSelectionPopover.Hide();
        elements.DigInCardSelectionPopover.DigInBtn.Interactable = false;
    }

    /// <summary>Tells the player, whose turn it is, why this card isn't among those on offer.</summary>
    public void ExplainRefusal(CardActor card)
    {
        // A lesson offers one card of several that the rules allow.
        if (GameManager.IsInLesson) return;
        if (BatakAvailableMoves?.Cards is not [var allowed, ..] || card.CanPlay) return;
        var (suit, wanted) = (SuitOf(card.Id), SuitOf(allowed));
        var isOwnHandsTurn = CurrentPlayerId == Config.MyPlayerId;
        Suits? led = GroundCards!.Items is [var first, ..] ? SuitOf(first.Id) : null;
        elements.TurnHint.Warn(led switch
        {
            _ when DealCards.Contains(card) != isOwnHandsTurn => isOwnHandsTurn ? T("BATAK.HINT.PLAY_OWN_HAND") : TurnWords,
            null => T(suit == elements.TrumpBadge.Suit ? "BATAK.HINT.TRUMP_NOT_BROKEN" : "BATAK.HINT.OTHER_CARD"),
            _ when suit == wanted => T("BATAK.HINT.MUST_BEAT"),
            _ when wanted == led => T($"BATAK.HINT.MUST_FOLLOW_{led}"),
            _ => T("BATAK.HINT.MUST_TRUMP"),
        });

        static Suits SuitOf(int id) => (Suits)Card.getSuitIdOfCard(id);
    }

    protected override void UseModels() => BatakChannels.UseModels();

    protected override CardDealer NewCardDealer() => new BatakCardDealer(digInTableDeck, DealCards, Players, GetCard);

    protected override void ResetRound()
    {
        base.ResetRound();
        elements.RoundVerdict.Hide();
        elements.TrumpBadge.Set(UseConstTrumpSuit ? Suits.SPADES : null);
    }

    protected override void OnResized()
    {
        if (!CardDealer.IsDealCardReady && !DealCards.Items.TrueForAll(card => card.IsOnScreen)) return;
        GameInputControl.ResetClick(resetAll: true);
        DealCards.Sort([.. DealCards.Items.Where(IsAwayFromHand)], [], isImmediately: true);
    }

    /// <summary>Whether a card of the hand lies somewhere else for the moment.</summary>
    protected virtual bool IsAwayFromHand(CardActor card) => elements.DigInCardSelectionPopover.Holds(card) || digInShowDeck.Contains(card);

    protected override void OnAvailableMoves(BaseOfAvailableMovesViewModel e)
    {
        var moves = (AvailableMovesViewModel)e;
        base.OnAvailableMoves(e);
        if (diggingPlayerActor is { IsItMe: true }) EndDigging(isImmediately: true);
        foreach (var card in PlayableCards)
        {
            var isOffered = moves.Cards.Contains(card.Id) || IsCardPlayableOnTurn && moves.CanSelectForDigIn(card.Id);
            card.CanPlay |= isOffered;
            card.Highlight = isOffered || IsCardVisibleOnTurn ? CardActor.HIGHLIHTS.DEFAULT : CardActor.HIGHLIHTS.NON_PLAYABLE;
        }
        // A move that the server refused is answered with a new offer: its cards come back.
        DealCards.Sort(isImmediately: false);
        // In a lesson a hand points at the card, just where the words would stand.
        var isPointedAt = GameManager.IsInLesson && moves.CurrentPlayerId == Config.MyPlayerId;
        if (moves.CanPlayCard && !isPointedAt) elements.TurnHint.Show(TurnWords);
        if (ShowPopover(moves, GetPlayableTime(e.CountDown), GetTotalTimeOfPlayable(e.CountDown))) DealCards.SetParent(isCustom: true);
    }

    /// <summary>Opens the first decision that the offer has; false when it has none.</summary>
    protected virtual bool ShowPopover(AvailableMovesViewModel moves, int playTime, int totalTime)
    {
        if (moves.CanSelectBid) elements.BidSelection.Show(moves.AvailableBids, playTime, totalTime, moves.IsPassableBid);
        else if (moves.CanSelectSuit) elements.SuitSelection.Show(playTime, totalTime, moves.AvailableSuits);
        else if (moves.CanDigInCard) elements.DigInCardSelectionPopover.Show(playTime, totalTime);
        else if (moves.CanSelectBidBlindNil) elements.BidBlindNilSelection.Show(playTime, totalTime);
        else return false;
        return true;
    }

    protected virtual void OnTurnFinish(TurnFinishViewModel e)
    {
        var winner = GetPlayerByPlayerId(e.TurnWinner)
            ?? throw new InvalidOperationException($"Winner can not Null , TurnWinner PlayerId : {e.TurnWinner}");
        var best = GroundCards!.Items.Find(card => card.UsedPlayerId == e.TurnWinner);
        if (best != null) GroundCards.CollectUnder(best, winner.PlayCardPlacement);
        else GroundCards.Collect(winner.PlayCardPlacement, isImmediately: false);
        AudioManager.Play(SOUNDS.TRICK_TAKEN);
        winner.WinTurnCount++;
        StopPlayerTimers();
    }

    protected sealed override void OnSyncGameState(BaseOfSyncGameStateViewModel e)
    {
        var state = (SyncGameStateViewModel)e;
        // The cards of the trick were played in the order of the seats, up to the one whose turn it is.
        var trick = state.PlayerStates.Where(seat => seat.HasStackCard)
            .OrderBy(seat => (seat.PlayerId - e.CurrentPlayerId + PlayerCount) % PlayerCount);
        foreach (var seat in trick) AddGroundCards(GetCard(seat.StackCardId), seat.PlayerId);
        base.OnSyncGameState(e);
        AddDigInCards();
        OnSyncGameState(state);
    }

    protected virtual void OnSyncGameState(SyncGameStateViewModel e)
    {
        digInTableDeck.Sort(isImmediately: true);
        SyncBids(e);
        SyncTrump(e);
        foreach (var card in DealCards.Items.Where(card => e.DigInCards?.NewCards.Contains(card.Id) == true))
            card.Highlight = CardActor.HIGHLIHTS.SWAP_NEW;
    }
}
