/*
 * Runs the client side of a Pişti table: it turns server messages into card movements, menus and
 * scores, and sends the player's throws and answers. PlayCard throws the player's card at once and
 * remembers it in myLastPlay, so that OnPlayCard does not repeat the throw when the server
 * confirms it. Deals go through PistiCardDealer, which reads the pile and the counts that are set
 * here. ResetGame restores the stock, the tilt and the pending answer at a new round.
 */
using Tarvo.Game.Tables.Configurations;
using Tarvo.Game.Tables.Hud;
using Tarvo.Game.Tables.Messages;
using Tarvo.Game.Tables.Messages.Pisti;
using Tarvo.Game.Tables.Pieces;
using Tarvo.Game.Tables.Pieces.Sorters;
using Tarvo.Game.Tables.Placements;
using Tarvo.Game.Tables.Seats;
using Tarvo.Rules.Cards;
using static Tarvo.Game.Tables.Pisti.PistiInspectorElements;

namespace Tarvo.Game.Tables.Pisti;

/// <summary>Pişti. The server decides who captures what. The client only recognises a pişti, to show its special throw.</summary>
public abstract partial class PistiGame(PistiInspectorElements elements, ObjectPool pool) : TurnBasedGame(elements, pool)
{
    /// <summary>Degrees that no card on the pile has, so that the first may have any.</summary>
    internal const int FirstAngle = 30;

    /// <summary>
    /// Rolls run from -15 to 14, and one that is closer than 7 to the last tilt is pushed 7 further
    /// away from it. After 8 a roll of 14 becomes 21, and after 14 a roll of 10 becomes 3, so tilts
    /// lie between -22 and 21.
    /// </summary>
    const int MaxAngle = 15, MinAngleDifference = 7;

    /// <summary>A seat remarks on the game, with the text of this key.</summary>
    public static readonly Channel<(int PlayerId, string Key)> OnRemark = new("internal-pistiremark");

    /// <summary>The player's own throw, which is on screen already but not yet confirmed by the server.</summary>
    (int CardId, bool IsBluff)? myLastPlay;
    int lastCardRot;

    protected abstract bool IsBluffingGame { get; }
    protected override ITurnBasedGameConfig OnlineConfig => new OnlinePistiGameConfig();
    protected override bool CanPlayOnDealCards => false;
    /// <summary>
    /// Only a single card left in the hand plays itself, and not where the player might still
    /// choose to bluff.
    /// </summary>
    protected override int? AutoPlayId => !IsBluffingGame && DealCards.Items is [var last] ? last.Id : null;

    Deck Pile => GroundCards!;
    PistiCardDealer Dealer => (PistiCardDealer)CardDealer;

    /// <summary>The tilt of the next card on the pile: far enough from the last that both can be told apart.</summary>
    public static int GetRandomAngle(int lastAngle)
    {
        var angle = GameEngine.Current.Random.Next(-MaxAngle, MaxAngle);
        if (Math.Abs(lastAngle - angle) >= MinAngleDifference) return angle;
        return angle + (lastAngle < angle ? MinAngleDifference : -MinAngleDifference);
    }

    public override void Enable()
    {
        elements.GroundBlast.Clear();
        DealCards = new(CardsDefaultParent, elements.NewFan()) { IsRaycastable = true, UseSuitOrdering = true, AnimTime = Motion.Deal };
        GroundCards = new(CardsDefaultParent, new PointCardSorter(GroundPlacement) { UseRotation = false });
        base.Enable();
        Listening.To(PistiChannels.OnCollectCards, OnCollectCards);
        Listening.To(PistiChannels.OnBluffCall, OnBluffCall);
        Listening.To(ScoreController.OnScoreUpdated, _ => ShowScores(ScoreController.Instance.CurrentRoundScore));
        Listening.To(CardPackController.OnCardDeckProgressComplete, _ => elements.ShowPack());
        elements.CanMakeBluffMenu.OnViewUpdated += OnMakeBluffMenuUpdated;
        elements.ShowPack();
    }

    public override void Disable()
    {
        // The menu belongs to the elements and holds this handler until it is taken off, so Enable
        // and Disable must stay paired.
        elements.CanMakeBluffMenu.OnViewUpdated -= OnMakeBluffMenuUpdated;
        base.Disable();
    }

    /// <summary>
    /// Without Pişti moves at hand only NONE passes; with them only PLAY_CARD does, and only while
    /// CanPlayCard is set. ResponseBluff does not ask here.
    /// </summary>
    public override bool IsMoveAllowed(int move) => CurrentAvailableMoves is AvailableMovesViewModel moves
        ? move == TurnBasedGameMoves.PLAY_CARD && moves.CanPlayCard
        : move == TurnBasedGameMoves.NONE;

    public override bool PlayCard(int cardId)
    {
        if (CurrentAvailableMoves == null) return false;
        // IsPisti looks for a pile of exactly one card, so both are judged before this card can
        // join it.
        var (card, isBluff) = (GetCard(cardId), IsBluff(cardId));
        card.IsPistiCard = IsPisti(cardId);
        myLastPlay = (cardId, isBluff);
        PlayCardToGround(card, isBluff);
        return base.PlayCard(cardId);
    }

    public void ResponseBluff(bool isBluff)
    {
        StopPlayerTimers();
        SendAndDisablePlayables(new BluffCallRequest(isBluff));
    }

    public override void DisablePlayableOptions(bool withoutCardSelectionPopover = false)
    {
        base.DisablePlayableOptions(withoutCardSelectionPopover);
        elements.TurnHint.Hide();
        elements.ResponseBluffPopover.Hide();
        elements.CanMakeBluffMenu.Hide();
    }

    /// <summary>The hand lies over the pile, and cards that are being shown lie between the two.</summary>
    internal void SetCardsSibling(params IEnumerable<CardActor> closedCards)
    {
        // Each card goes on top of those before it. A shown card is still in the pile too, so it
        // is raised twice, the second time above the rest.
        foreach (var card in Pile.Items.Concat(closedCards).Concat(DealCards.Items)) card.SetAsLastSibling();
    }

    protected override void UseModels() => PistiChannels.UseModels();

    protected override CardDealer NewCardDealer() => new PistiCardDealer(this, elements);

    protected override BaseRequestByGameStatus PlayRequest(int id) => new PlayPistiCardRequest(id, IsBluff(id));

    /// <summary>The throw lays out the pile.</summary>
    protected override void SortGroundCardsOnPlay(CardActor card) { }

    protected override void ResetGame()
    {
        base.ResetGame();
        (responseBluffValue, lastCardRot) = (null, FirstAngle);
        elements.DeckCount = Dealer.CardsLeft = PistiCardDealer.DEFAULT_DECK_COUNT;
    }

    protected override void AddCardsOnDeal(int[] cardIds, Deck deck)
    {
        base.AddCardsOnDeal(cardIds, deck);
        // Only cards that are not yet dealt start at the stock; the dealer then puts them on
        // screen one by one.
        foreach (var card in deck.Items.Where(card => !card.IsOnScreen)) card.StartPlacement = DealTableDeckPlacement;
    }

    protected override void OnResized()
    {
        // During a deal this would lay out cards that are still to come.
        if (CardDealer.IsDealCardReady) DealCards.Sort(isImmediately: true);
    }

    protected override void OnStartNewRound(StartNewRoundViewModel e)
    {
        ResetGame();
        base.OnStartNewRound(e);
    }

    protected override void OnDealCards(BaseOfDealCardsViewModel e)
    {
        var deal = (DealCardsViewModel)e;
        CheckIds(deal.Cards);
        AddCardsOnDeal(deal.GroundCards, Pile);
        // The pile and these values are set before the base method gets the message, since the
        // dealer reads them once its routine runs.
        Dealer.IsFirstDeal = deal.IsFirstTime;
        Dealer.CountDeal();
        base.OnDealCards(e);
    }

    protected override void OnSyncGameState(BaseOfSyncGameStateViewModel e)
    {
        var state = (SyncGameStateViewModel)e;
        AddCardsOnDeal(state.GroundCards, Pile);
        base.OnSyncGameState(e);
        (Dealer.IsFirstDeal, Dealer.CardsLeft) = (true, state.DeckCardCount);
        // The server's count is used as it stands, without CountDeal, and the first-deal flag
        // makes the dealer lay out the pile along with the hand.
        Dealer.Deal(DealPosition, isImmediately: true);
    }

    protected override void OnAvailableMoves(BaseOfAvailableMovesViewModel e)
    {
        var moves = (AvailableMovesViewModel)e;
        // A capture that is still being shown is finished before the hand and the menus change.
        CollectCards();
        base.OnAvailableMoves(e);
        myLastPlay = null;
        DealCards.Sort(isImmediately: false);
        elements.CanMakeBluffMenu.IsOnScreen = moves.CanMakeBluff;
        elements.ResponseBluffPopover.IsOnScreen = moves.CanResponseBluff;
        if (moves.CanPlayCard) elements.TurnHint.Show(T("TABLE.YOUR_TURN"));
        // Comes after the bluff menu, whose OnShow resets the highlights through
        // OnMakeBluffMenuUpdated. While an answer to a bluff is due, no card in the hand can be
        // played.
        foreach (var card in DealCards.Items)
        {
            card.CanPlay = !moves.CanResponseBluff;
            card.Highlight = card.CanPlay ? CardActor.HIGHLIHTS.DEFAULT : CardActor.HIGHLIHTS.NON_PLAYABLE;
        }
    }

    protected override void OnTurnStart(TurnStartViewModel e)
    {
        CompleteDealingCards();
        CollectCards();
        base.OnTurnStart(e);
        if (IsBluffingGame && Pile.Items is [_, { Id: CardActor.CARD_BACK }]) Remark(CurrentPlayerId, "PISTI.THINKING");
    }

    protected override void OnPlayCard(CardActor card, BaseOfPlayCardViewModel e, bool isMyCard)
    {
        var isBluff = ((PlayCardViewModel)e).IsBluff;
        // Here the card already lies on the pile, so a match needs two cards, where IsPisti, asked
        // before the throw, needs one.
        card.IsPistiCard = Pile.Items is [var first, _] && Card.AreCardsSameValue(first.Id, card.Id);
        if (isBluff) Remark(e.CurrentPlayerId, "PISTI.PISTI_TURN");
        // The player's own throw is skipped only if both the id and the bluff flag match;
        // otherwise the card is thrown as the server says.
        if (!isMyCard || myLastPlay != (e.CardId, isBluff)) PlayCardToGround(card, isBluff);
    }

    protected override void OnFinishRound(BaseOfFinishRoundViewModel e)
    {
        base.OnFinishRound(e);
        ShowScores([.. e.Scores.Select(score => score.CurrentRoundScore)]);
    }

    bool IsPisti(int id) => Pile.Items is [var only] && Card.AreCardsSameValue(only.Id, id);

    /// <summary>Where bluffing is allowed a real pişti goes down face down too, or it would give every bluff away.</summary>
    bool IsBluff(int id) => elements.CanMakeBluffMenu.IsMakeBluff || IsBluffingGame && IsPisti(id);

    void PlayCardToGround(CardActor card, bool isBluff)
    {
        card.IsBluffCard = isBluff;
        // The tilt moves on even for a face-down card, which itself lands straight.
        lastCardRot = GetRandomAngle(lastCardRot);
        // A spin adds a full 360 degrees, so the card ends at the same tilt either way.
        var spins = card.Engine.Random.Next(2) == 1;
        if (isBluff) card.OnComplete(OnSlammed).ThrowCardLikeBoss(GroundPlacement, new(0, 180, 0), isBluff);
        else if (card.IsPistiCard) card.OnComplete(OnSlammed).ThrowCardLikeBoss(GroundPlacement, new(0, 0, lastCardRot), isBluff);
        else card.ThrowCardNormal(GroundPlacement, new(0, 0, lastCardRot + (spins ? 360 : 0)), spins);
        SetCardsSibling();
    }

    void OnSlammed()
    {
        if (MenuManager.CurrentMenu is Menus.GameTable or Menus.PublicChat or Menus.Scoreboard)
            elements.GroundBlast.Burst(elements.Rect.PointToWorld(GroundPlacement.Position), 50);
        // Leap starts from where a card is now, so one still in flight would be pulled off its
        // course.
        foreach (var card in Pile.Items.Where(card => !card.IsMoving)) card.Leap();
    }

    void OnMakeBluffMenuUpdated(bool isBluff)
    {
        foreach (var card in DealCards.Items) card.Highlight = isBluff ? CardActor.HIGHLIHTS.BLUFF : CardActor.HIGHLIHTS.DEFAULT;
    }

    void ShowScores(RoundScore[] scores)
    {
        foreach (var (index, score) in scores.Index())
        {
            // Scores are matched to player ids by order, counted from 1: the entry at index 0 goes
            // to player 1. Each seat returned for that id gets the same figures.
            foreach (var seat in GetWinnersByPlayerId(index + 1).Cast<PistiPlayerActor>())
                (seat.RoundScore, seat.PistiCount) = (score.Score, score.PistiCounter);
        }
    }

    void Remark(int playerId, string key)
    {
        if (GetPlayerByPlayerId(playerId) != null) OnRemark.Execute((playerId, key));
    }
}
