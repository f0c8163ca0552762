using Tarvo.Game.Tables.Pieces;

namespace Tarvo.Game.Tables;

partial class TurnBasedGame
{
    readonly Dictionary<int, CardActor> cardsInUse = [];

    /// <summary>The own hand.</summary>
    public Deck DealCards { get; protected set; } = null!;

    /// <summary>The played cards; none where each seat has a pile of its own.</summary>
    public Deck? GroundCards { get; protected set; }

    /// <summary>The views on the table by id. Those that only show a back are not among them.</summary>
    public IReadOnlyDictionary<int, CardActor> CardsInUse => cardsInUse;

    public SceneObject CardsDefaultParent => inspectorElements.CardsDefaultParent;

    /// <summary>The cards among which the player chooses.</summary>
    public virtual List<CardActor> PlayableCards => DealCards.Items;

    protected CardDealer CardDealer { get; private set; } = null!;
    protected virtual Vector2 DealPosition => Vector2.Zero;
    protected abstract bool CanPlayOnDealCards { get; }

    /// <summary>The view of a card. One that isn't on the table yet comes from the pool and starts at this place.</summary>
    public CardActor GetCard(int id, Vector2 createPos = default, Vector3 createRot = default)
    {
        CheckIds(id);
        if (cardsInUse.TryGetValue(id, out var card)) return card;
        card = cardPool.GetObject()!.Get<CardActor>()!;
        card.Reset(CardsDefaultParent, inspectorElements.CardConfig);
        (card.Rect.Position, card.Rect.Rotation) = (createPos, createRot);
        SetCard(card, id);
        return card;
    }

    public void RemoveCardInUse(CardActor card)
    {
        if (cardsInUse.GetValueOrDefault(card.Id) == card) cardsInUse.Remove(card.Id);
    }

    /// <summary>For lessons, which let the player touch only what they talk about.</summary>
    public void LockUnlockCard(IReadOnlyCollection<int> cardNumbers, bool effectAllCardsInUse, bool isLock)
    {
        foreach (var card in cardsInUse.Values.Where(card => effectAllCardsInUse || cardNumbers.Contains(card.Id)))
            card.IsRaycastable = card.CanPlay = !isLock;
    }

    /// <summary>Lays out the hand as if it lacked some cards and had others.</summary>
    public void SortMyHand(IEnumerable<int> excludeHands, IEnumerable<int> includeHands) =>
        DealCards.Sort([.. excludeHands.Select(id => GetCard(id))], [.. includeHands.Select(id => GetCard(id))], isImmediately: false);

    /// <summary>A deal that is still on its way ends at once.</summary>
    public void CompleteDealingCards()
    {
        if (!CardDealer.IsDealCardReady) CardDealer.Deal(DealPosition, isImmediately: true);
    }

    protected abstract CardDealer NewCardDealer();

    /// <summary>Gives a view another id; -1 turns it face down.</summary>
    protected virtual void SetCard(CardActor card, int id)
    {
        CheckIds(id);
        RemoveCardInUse(card);
        if (id != CardActor.CARD_BACK) cardsInUse[id] = card;
        card.Id = id;
    }

    /// <summary>Adds cards that wait, unseen, for the dealer.</summary>
    protected virtual void AddCardsOnDeal(int[] cardIds, Deck deck)
    {
        CheckIds(cardIds);
        foreach (var id in cardIds)
        {
            var card = GetCard(id, DealPosition);
            card.IsOnScreen = false;
            deck.Add(card, isSort: false);
        }
    }

    protected virtual void ClearCards()
    {
        GameRoutines.StopAllRoutines();
        cardPool.ResetObjects();
        cardsInUse.Clear();
        DealCards.Clear();
        GroundCards?.Clear();
    }

    protected virtual void SortGroundCards(bool isImmediately) => GroundCards?.Sort(isImmediately);

    /// <summary>
    /// Throws for an id that has no picture, and for more cards than there are. Asked before a message changes anything, a wrong one
    /// costs only itself.
    /// </summary>
    protected void CheckIds(params ReadOnlySpan<int> ids)
    {
        var count = MainGameType == MAIN_GAME_TYPES.OKEY ? 106 : 52;
        if (ids.Length > count || ids.ContainsAnyExceptInRange(CardActor.CARD_BACK, count - 1))
            throw new ArgumentOutOfRangeException(nameof(ids), $"{GameMode} has no such cards: {string.Join(",", ids.ToArray())}");
    }
}
