using Tarvo.Game.Tables.Messages;
using Tarvo.Game.Tables.Messages.Batak;
using Tarvo.Game.Tables.Pieces;
using Tarvo.Game.Tables.Pieces.Sorters;
using Tarvo.Game.Tables.Seats;
using static Tarvo.Game.Tables.Batak.BatakInspectorElements;

namespace Tarvo.Game.Tables.Batak;

// The four cards in the middle: one seat takes them up, in everybody's sight, and lays four others away.
partial class BatakGame
{
    public const int DigInCardCount = 4;

    /// <summary>Seconds before the end of the server's pause in which the shown cards go to their seat.</summary>
    const double DigInLead = 0.4;

    readonly Deck digInTableDeck = new(
        elements.CardsDefaultParent,
        new LineCardSorter(new(14, 0), DiggingCardPlacement.Position) { CardScale = DiggingCardPlacement.Scale })
    {
        AnimTime = DigInLead,
    };

    readonly Deck digInShowDeck = new(elements.CardsDefaultParent, new LineCardSorter(new(110, 0), new(0, 40)))
    {
        UseSuitOrdering = true,
        AnimTime = DigInLead,
    };

    /// <summary>The seat whose new cards are being shown.</summary>
    PlayerActor? diggingPlayerActor;
    Routine? diggingRoutine;

    protected virtual bool IsUsingDigIn => false;

    protected override void ClearCards()
    {
        base.ClearCards();
        digInTableDeck.Clear();
        digInShowDeck.Clear();
        diggingPlayerActor = null;
    }

    protected override void OnDealCards(BaseOfDealCardsViewModel e)
    {
        CheckIds(e.Cards);
        AddDigInCards();
        base.OnDealCards(e);
    }

    protected override void OnPlayCard(CardActor card, BaseOfPlayCardViewModel e, bool isMyCard)
    {
        digInShowDeck.Remove(card);
        EndDigging(isImmediately: false);
    }

    void AddDigInCards()
    {
        if (IsUsingDigIn) AddCardsOnDeal([.. Enumerable.Repeat(CardActor.CARD_BACK, DigInCardCount)], digInTableDeck);
    }

    void OnDigInCards(DigInCardsViewModel e)
    {
        var digger = Seat(e.PlayerId);
        CheckIds([.. e.NewCards, .. e.OldCards]);
        CompleteDealingCards();
        EndDigging(isImmediately: true);
        diggingPlayerActor = digger;
        AudioManager.Play(SOUNDS.PISTI_DEAL);
        TurnUpPile(e.NewCards);
        if (digger.IsItMe) ExchangeOwnCards(e.OldCards);
        else foreach (var _ in e.NewCards) LayAway(digger);
        SetCurrentPlayerId(digger.PlayerId, Config.TurnTimeInterval, Config.TurnTimeInterval, BatakConfig.DigInDelayTime);
        DealCards.SetParent(isCustom: false);
        digInTableDeck.Sort(isImmediately: false);
        digInShowDeck.Sort(isImmediately: false);
        diggingRoutine = GameRoutines.StartAfter(
            Wait.Seconds(BatakConfig.DigInDelayTime / 1000.0 - DigInLead), () => EndDigging(isImmediately: false));
    }

    void TurnUpPile(int[] ids)
    {
        var pile = digInTableDeck.Items;
        if (ids.Length > pile.Count) GameEngine.Current.Log.Error("DigIn cards count and new cards count should be same!");
        foreach (var (index, id) in ids.Index())
        {
            var card = pile.ElementAtOrDefault(index) ?? GetCard(CardActor.CARD_BACK, DiggingCardPlacement.Position);
            SetCard(card, id);
            card.FlipOver(isBack: true);
            digInShowDeck.Add(card, isSort: false);
        }
        foreach (var rest in pile.Skip(ids.Length)) rest.Release();
        digInTableDeck.Clear();
    }

    void ExchangeOwnCards(int[] laidAway)
    {
        DisablePlayableOptions();
        foreach (var card in DealCards.Items.Where(card => laidAway.Contains(card.Id)))
        {
            DealCards.Remove(card);
            SetCard(card, CardActor.CARD_BACK);
            digInTableDeck.Add(card, isSort: false);
        }
        DealCards.Sort(isImmediately: false);
        foreach (var card in digInShowDeck.Items) DealCards.Add(card, isSort: false);
    }

    void LayAway(PlayerActor digger)
    {
        var card = GetCard(CardActor.CARD_BACK);
        card.StartPlacement = digger.PlayCardPlacement;
        digInTableDeck.Add(card, isSort: false);
    }

    /// <summary>The shown cards go to the seat that took them, also ahead of time when the game goes on.</summary>
    void EndDigging(bool isImmediately)
    {
        if (diggingPlayerActor is not { } digger) return;
        diggingPlayerActor = null;
        diggingRoutine?.Stop();
        if (digger.IsItMe) DealCards.Sort(isImmediately);
        else digInShowDeck.Collect(digger.PlayCardPlacement, isImmediately);
        digInShowDeck.Clear();
    }
}
