/*
 * Runs the mode in which one seat lays its hand open and the opposite seat plays from both. The
 * hands arrive by message or by a sync of the game state; AddToOpenHand and AddToPairHand pass
 * them to LayOpen, OnPlayCard takes cards out, and ResetRound forgets them. The turn, hint and
 * playable card properties rest on handOpener, so that field has to be set before they can tell
 * whose cards are in play.
 */
using Tarvo.Game.Tables.Messages;
using Tarvo.Game.Tables.Messages.Batak;
using Tarvo.Game.Tables.Pieces;
using Tarvo.Game.Tables.Pieces.Sorters;
using Tarvo.Game.Tables.Seats;

namespace Tarvo.Game.Tables.Batak.Modes;

/// <summary>Two pairs. The partner of the highest bidder lays the hand open, and the bidder plays both.</summary>
[GameType(GAME_TYPES.PAIRED)]
public sealed class BatakGamePaired(BatakInspectorElements elements, ObjectPool pool) : BatakGame(elements, pool)
{
    /// <summary>The open hand, and the bidder's hand as the opener sees it.</summary>
    Deck? openHandCards, pairHandCards;
    /// <summary>
    /// Null until a message or a sync names the opener. It is also set when the player is the
    /// opener, and openHandCards then stays null.
    /// </summary>
    PlayerActor? handOpener;

    public override GAME_TYPES GameMode => GAME_TYPES.PAIRED;
    public override int MinBidCount => 2;
    public override int DefaultBidCountForRoundStarter => 7;

    public bool IsMyHandOpener => handOpener is { IsItMe: true };
    public override bool IsMyTurn => base.IsMyTurn || IsPartnerOpenedHandAndPlaying;
    /// <summary>
    /// The open hand can't be null here: AddToOpenHand fills it for an opener other than the
    /// player.
    /// </summary>
    public override List<CardActor> PlayableCards =>
        IsPartnerOpenedHandAndPlaying ? [.. base.PlayableCards, .. openHandCards!.Items] : base.PlayableCards;

    protected override Words TurnWords => IsPartnerOpenedHandAndPlaying ? T("BATAK.HINT.PLAY_PARTNERS_HAND") : base.TurnWords;

    PlayerActor? MyPartner => IsSpectator ? null : Players[2];
    /// <summary>
    /// The null check matters for a spectator, whose MyPartner is null: before a hand is opened,
    /// null == null would count as a match.
    /// </summary>
    bool IsHandOpenerMyPartner => handOpener != null && handOpener == MyPartner;
    bool IsPartnerOpenedHandAndPlaying => IsHandOpenerMyPartner && CurrentPlayer == handOpener;

    public override void Enable()
    {
        base.Enable();
        Listening.To(BatakChannels.OnOpenHand, e => AddToOpenHand(e.Cards, e.PlayerId, isImmediately: false));
        Listening.To(BatakChannels.OnPairHand, e => AddToPairHand(e.Cards, isImmediately: false));
    }

    protected override bool IsBidSelectionCompleted(SelectBidViewModel e) => HaveAllBid(e) && CountPasses(e) == 2;

    protected override void ResetRound()
    {
        base.ResetRound();
        (handOpener, openHandCards, pairHandCards) = (null, null, null);
        // LayOpen makes this room for the hand at the top, so the reset has to take it back.
        BatakInspectorElements.MakeRoomForOpenHand(isOpen: false, isImmediately: false);
    }

    protected override void OnResized()
    {
        base.OnResized();
        // Only a spectator has an open hand laid out for this seat. If the player is the opener,
        // the deck is null and nothing is sorted.
        if (handOpener == Players[0]) openHandCards?.Sort(isImmediately: true);
        // A new window size has ended any drag, so that card goes back to the open hand.
        if (IsPartnerOpenedHandAndPlaying && CurrentAvailableMoves != null) EnlargeOpenHand(isImmediately: true);
    }

    protected override void OnAvailableMoves(BaseOfAvailableMovesViewModel e)
    {
        base.OnAvailableMoves(e);
        if (IsPartnerOpenedHandAndPlaying) EnlargeOpenHand(isImmediately: false);
    }

    protected override void OnPlayCard(CardActor card, BaseOfPlayCardViewModel e, bool isMyCard)
    {
        base.OnPlayCard(card, e, isMyCard);
        // The card may come from the open hand, the pair hand or neither. Just the hand that held
        // it is sorted again, which closes the gap.
        foreach (var hand in (ReadOnlySpan<Deck?>)[openHandCards, pairHandCards])
        {
            if (hand?.Remove(card) == true) hand.Sort(isImmediately: false);
        }
        card.SetAsLastSibling();
        HintWhoPlays(e.NextPlayerId);
    }

    protected override void OnTurnFinish(TurnFinishViewModel e)
    {
        base.OnTurnFinish(e);
        var winner = Seat(e.TurnWinner);
        // Tricks count for the pair, so the partner gets the winner's total as the base method
        // left it: if the winner now has 5, both seats have 5.
        GetOppositePlayer(winner)!.WinTurnCount = winner.WinTurnCount;
    }

    protected override void OnSyncGameState(SyncGameStateViewModel e)
    {
        base.OnSyncGameState(e);
        if (e.PairCards != null) AddToPairHand(e.PairCards, isImmediately: true);
        // The opener is recorded even when no cards came with the state, hence the empty array.
        // HintWhoPlays has to follow, since it asks whether the player is the opener.
        if (e.IsHandOpenerExist) AddToOpenHand(e.OpenedCards ?? [], e.OpenHandPlayerId, isImmediately: true);
        HintWhoPlays(e.CurrentPlayerId);
    }

    /// <summary>While the partner plays the open hand, the own seat is in turn, and yet the player has nothing to do.</summary>
    void HintWhoPlays(int currentPlayerId)
    {
        if (IsMyHandOpener && currentPlayerId == Config.MyPlayerId) BatakInspectorElements.TurnHint.Show(T("BATAK.HINT.PARTNER_PLAYS"));
    }

    /// <summary>
    /// Lays the partner's row out larger while the player plays from it: a step of 54 and a scale
    /// of 0.64, against 48 and 0.52 in SorterFor. Callers check IsPartnerOpenedHandAndPlaying
    /// first, which is what makes both null-forgiving marks hold.
    /// </summary>
    void EnlargeOpenHand(bool isImmediately)
    {
        var large = new LineCardSorter(new(54, 0), handOpener!.OpenHandPlacement.Position - new Vector2(0, 16))
        {
            CardScale = 0.64f,
            CanSaveLastArgs = true,
        };
        openHandCards!.Sort(large, isDeactiveAfterSort: false, isImmediately);
    }

    void AddToOpenHand(int[] cards, int playerId, bool isImmediately)
    {
        CheckIds(cards);
        handOpener = Seat(playerId);
        // IsHandOpenerMyPartner reads handOpener, so the assignment above must come first. Only a
        // partner's open cards react to the pointer; those of an opponent are just for looking at.
        if (!handOpener.IsItMe) openHandCards = LayOpen(cards, handOpener, isRaycastable: IsHandOpenerMyPartner, isImmediately);
    }

    void AddToPairHand(int[] cards, bool isImmediately)
    {
        CheckIds(cards);
        // The opener may look at the bidder's cards but not play them, so they take no pointer
        // input. A spectator has no partner and gets no such hand.
        if (MyPartner is { } partner) pairHandCards = LayOpen(cards, partner, isRaycastable: false, isImmediately);
    }

    Deck LayOpen(int[] ids, PlayerActor owner, bool isRaycastable, bool isImmediately)
    {
        var deck = new Deck(CardsDefaultParent, SorterFor(owner))
        {
            IsRaycastable = isRaycastable,
            UseSuitOrdering = true,
            MoveUpOnSelected = false,
            AnimTime = Motion.Trick,
        };
        foreach (var card in ids.Select(id => GetCard(id)))
        {
            card.StartPlacement = owner.PlayCardPlacement;
            // Sorting waits until the deck is complete, so the cards are laid out once and not
            // after each one.
            deck.Add(card, isSort: false);
        }
        deck.Sort(isImmediately);
        if (owner == Players[2]) BatakInspectorElements.MakeRoomForOpenHand(isOpen: true, isImmediately);
        return deck;
    }

    /// <summary>A row at the top, two short ones at a side, and for a spectator a fan at the lower edge.</summary>
    ICardSorter SorterFor(PlayerActor owner) =>
        owner == Players[0] ? BatakInspectorElements.NewFan()
        : owner == Players[2] ? new LineCardSorter(new(48, 0), owner.OpenHandPlacement.Position) { CardScale = 0.52f }
        : new LineCardSorter(new(46, 76), owner.OpenHandPlacement.Position) { CardScale = 0.48f, MaxOneLineCardCount = 7 };
}
