/*
 * Keeps the player's hand face down from the start of a round until the blind nil question is
 * answered. ResetRound turns the sorter to backs, and OnSelectBidBlindNil writes the card ids and
 * turns the hand up. A sync does the latter at once if the player has already seen the cards.
 */
using Tarvo.Game.Tables.Messages.Batak;

namespace Tarvo.Game.Tables.Batak.Modes;

/// <summary>Two pairs, spades as trump. The hand stays face down until the player has bid blind nil or asked to see it.</summary>
[GameType(GAME_TYPES.SPADES)]
public sealed class SpadesGame(BatakInspectorElements elements, ObjectPool pool) : BatakGame(elements, pool)
{
    public override GAME_TYPES GameMode => GAME_TYPES.SPADES;
    public override int MinBidCount => 0;
    public override bool CanPass => false;
    public override Words? BidNote => T("BATAK.BID.BAGS");
    public override int LowestBid => 0;
    protected override bool UseConstTrumpSuit => true;

    public override void Enable()
    {
        base.Enable();
        Listening.To(BatakChannels.OnSelectBidBlindNill, OnSelectBidBlindNil);
    }

    protected override bool IsBidSelectionCompleted(SelectBidViewModel e) => HaveAllBid(e);

    protected override void ResetRound()
    {
        DealCards.CurrentSorter.IsBack = true;
        base.ResetRound();
    }

    protected override void OnSyncGameState(SyncGameStateViewModel e)
    {
        foreach (var seat in e.PlayerStates)
        {
            // A state whose id matches no seat is skipped.
            GetPlayerByPlayerId(seat.PlayerId)?.IsBidBlindNill = seat.IsBidBlindNill;
            if (seat.PlayerId == Config.MyPlayerId && seat.SeeCard) TurnUpHand(isImmediately: true);
        }
        base.OnSyncGameState(e);
    }

    void OnSelectBidBlindNil(SelectBidBlindNilViewModel e)
    {
        var seat = Seat(e.PlayerId);
        CheckIds(e.Cards);
        seat.IsBidBlindNill = e.IsBidBlindNil;
        StopPlayerTimers();
        // For another seat only the flag changes and the timers stop; its cards aren't touched.
        if (!seat.IsItMe) return;
        CompleteDealingCards();
        DisablePlayableOptions();
        // Ids go to the dealt cards in order, and Zip stops at the shorter list. Without ids the
        // cards stay as they are.
        foreach (var (card, id) in DealCards.Items.Zip(e.Cards ?? [])) SetCard(card, id);
        AudioManager.Play(SOUNDS.PISTI_DEAL);
        TurnUpHand(isImmediately: false);
    }

    void TurnUpHand(bool isImmediately)
    {
        DealCards.CurrentSorter.IsBack = false;
        DealCards.Sort(isImmediately);
    }
}
