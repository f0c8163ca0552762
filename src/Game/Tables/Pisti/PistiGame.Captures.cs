/*
 * Carries out the server's word on who takes the pile. OnCollectCards either exposes a single
 * bluff, which stays on the pile, or calls Capture, which turns face-down cards up and shows them
 * before CollectCards sends the pile to the winner. The winner waits in capturer meanwhile. The
 * timer, the next turn or the next moves can finish the capture, and whichever comes first clears
 * it.
 */
using Tarvo.Game.Tables.Messages.Pisti;
using Tarvo.Game.Tables.Pieces;
using Tarvo.Game.Tables.Pieces.Sorters;
using Tarvo.Game.Tables.Seats;
using static Tarvo.Game.Tables.Pisti.PistiInspectorElements;

namespace Tarvo.Game.Tables.Pisti;

// Who takes the pile, and what lay face down in it.
partial class PistiGame
{
    /// <summary>Seconds for which cards that lay face down are shown before they are taken.</summary>
    const double RevealTime = 1.25;

    /// <summary>Whether the last face-down card was called a bluff, until the outcome has been remarked on.</summary>
    bool? responseBluffValue;

    /// <summary>The seat that is about to take the pile.</summary>
    PlayerActor? capturer;
    Routine? collectRoutine;

    protected override void ClearCards()
    {
        base.ClearCards();
        // Without a capturer, a timer that is still running finds nothing to collect.
        capturer = null;
    }

    void OnBluffCall(BluffCallViewModel e)
    {
        responseBluffValue = e.IsBluff;
        Remark(e.PlayerId, e.IsBluff ? "PISTI.BLUFF_ACCEPT" : "PISTI.BLUFF_REJECT");
        DisablePlayableOptions();
    }

    void OnCollectCards(CollectCardsViewModel e)
    {
        // ClosedCards go before BluffCardId, which counts only if it names a real card; with
        // neither the list is empty.
        var closed = e.ClosedCards is { Length: > 0 } ? e.ClosedCards : e.BluffCardId != CardActor.CARD_BACK ? [e.BluffCardId] : [];
        CheckIds(closed);
        foreach (var card in Pile.Items) card.ForgetOnComplete();
        elements.GroundBlast.Clear();
        if (e.ClosedCards is { Length: > 0 } || e.DiscardedCards is { Length: > 0 })
            Capture((PistiPlayerActor)Seat(e.WinnerPlayerId), closed);
        else if (closed is [var bluff]) ExposeBluff(bluff);
    }

    void Capture(PistiPlayerActor winner, int[] closedIds)
    {
        capturer = winner;
        winner.CollectCardsCount += Pile.Count;
        // Pairs in pile order and stops at the shorter list: three face-down cards and two ids
        // turn up two cards.
        List<CardActor> shown = [.. Pile.Items.Where(card => card.IsCardSeenBack).Zip(closedIds, TurnUp)];
        if (shown.Count == 0)
        {
            CollectCards();
            return;
        }
        SetCardsSibling(shown);
        new EllipseCardSorter(CardTableElements.CardArgs, OpenCardPlacement, elements.SortRect)
            .Sort(shown, Motion.Trick, isDeactiveAfterSort: false, isImmediately: false);
        GameRoutines.StartRoutine(CollectCardsLater(), ref collectRoutine);
    }

    void ExposeBluff(int id)
    {
        if (Pile.Items.Find(card => card.IsCardSeenBack) is not { } card) return;
        if (responseBluffValue != null) Remark(CurrentPlayerId, "PISTI.I_WAS_RIGHT");
        // Cleared so that CollectCards does not remark on the same answer again.
        responseBluffValue = null;
        TurnUp(card, id).MoveCard(new MoveArgs(GroundPlacement) { AnimTime = Motion.Trick });
    }

    CardActor TurnUp(CardActor card, int id)
    {
        SetCard(card, id);
        card.IsBluffCard = false;
        return card;
    }

    IEnumerator<Wait> CollectCardsLater()
    {
        yield return Wait.Seconds(RevealTime);
        CollectCards();
    }

    void CollectCards()
    {
        if (capturer is not { } winner) return;
        capturer = null;
        // Ends the wait if a new turn or new moves came before the timer.
        collectRoutine?.Stop();
        // Only an answer of false leads to this remark; null means that none is pending.
        if (responseBluffValue == false && winner != CurrentPlayer) Remark(CurrentPlayerId, "PISTI.I_FAIL");
        responseBluffValue = null;
        Pile.Collect(winner.PlayCardPlacement, isImmediately: false);
    }
}
