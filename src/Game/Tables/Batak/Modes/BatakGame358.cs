using Tarvo.Game.Tables.Batak.Popovers;
using Tarvo.Game.Tables.Hud;
using Tarvo.Game.Tables.Messages;
using Tarvo.Game.Tables.Messages.Batak;
using Tarvo.Game.Tables.Pieces;
using Tarvo.Game.Tables.Seats;

namespace Tarvo.Game.Tables.Batak.Modes;

/// <summary>Three players with fixed targets. A player who took more than the target swaps cards with those who took less.</summary>
[GameType(GAME_TYPES.GAME358)]
public sealed class BatakGame358(BatakInspectorElements elements, ObjectPool pool) : BatakGame(elements, pool)
{
    Routine? switchOffRoutine;

    public override GAME_TYPES GameMode => GAME_TYPES.GAME358;
    public override int MaxBidCount => 16;
    public override int LowestBid => throw new NotSupportedException($"This gameType is not implemented : {GameMode}");

    public override bool IsNextStateTimerAvailableOnBid => true;

    protected override bool IsUsingDigIn => true;
    protected override bool UseDealerPlayer => false;
    protected override bool IsCardPlayableOnTurn => base.IsCardPlayableOnTurn || IsMoveAllowed(BatakGameMoves.SWAP);

    SwapCardSelectionPopover Selection => BatakInspectorElements.SwapCardSelectionPopover;
    SwapCardExchangePopover Exchange => BatakInspectorElements.SwapCardExchangePopover;
    SwapCardChangeAmountPopover ChangeAmount => BatakInspectorElements.SwapCardChangeAmountPopover;

    public override void Enable()
    {
        base.Enable();
        Listening.To(BatakChannels.OnSwapCards, e => SwapCardWithPopup(e, remainingTime: 0));
    }

    public override void DisablePlayableOptions(bool withoutCardSelectionPopover = false)
    {
        base.DisablePlayableOptions(withoutCardSelectionPopover);
        Selection.SwapBtn.Interactable = false;
        if (withoutCardSelectionPopover) return;
        Selection.Hide();
        Exchange.Hide();
    }

    protected override bool IsBidSelectionCompleted(SelectBidViewModel e) => true;

    protected override bool CanSelectBid(bool isBidSelectionCompleted, int playerBid) => false;

    // Whoever stays below the target makes up for it in the next round.
    protected override string VerdictOn(int points, bool isBidder, bool isBidLost) => "BATAK.ROUND.SCORE";

    protected override bool IsAwayFromHand(CardActor card) => base.IsAwayFromHand(card) || Selection.Holds(card);

    protected override void ResetRound()
    {
        base.ResetRound();
        ChangeAmount.Hide();
    }

    protected override void OnSelectBid(SelectBidViewModel e)
    {
        base.OnSelectBid(e);
        if (ScoreController.Instance.LastFinishedRound is { } scores) ShowLastRound(scores);
    }

    protected override void OnSelectTrumpSuit(SelectTrumpSuitViewModel e)
    {
        base.OnSelectTrumpSuit(e);
        DisableSwapCardFeatures();
        ChangeAmount.Hide();
    }

    protected override void OnAvailableMoves(BaseOfAvailableMovesViewModel e)
    {
        DisableSwapCardFeatures();
        base.OnAvailableMoves(e);
    }

    protected override bool ShowPopover(AvailableMovesViewModel moves, int playTime, int totalTime)
    {
        if (!moves.CanSwap) return base.ShowPopover(moves, playTime, totalTime);
        var victims = Players.Skip(1).Select(victim => (victim, moves.VictimsCardCount.GetValueOrDefault(victim.PlayerId)));
        Selection.Show([.. victims], playTime, totalTime);
        return true;
    }

    protected override void OnSyncGameState(SyncGameStateViewModel e)
    {
        base.OnSyncGameState(e);
        if (!e.HasTrumpSuit) ShowLastRound(Array.ConvertAll(e.PlayerStates, seat => seat.Scores.LastOrDefault()));
        if (e.SwapCard is { } swap) SwapCardWithPopup(swap, e.SwapCardRemainingTime);
    }

    void ShowLastRound(RoundScore[] scores)
    {
        if (Array.TrueForAll(scores, score => score.Score == 0)) return;
        // The targets move on by one seat each round.
        ChangeAmount.Show(scores.Take(PlayerCount).Select((score, index) =>
            new SwapCardChangeAmountPopover.ScoreByPlayer(Seat(index + 1), score.Score, GetNextPlayer(index + 1)!.TargetBidCount)));
    }

    /// <param name="remainingTime">Milliseconds that are left of the showing; 0 for all of it.</param>
    void SwapCardWithPopup(SwapCardsViewModel e, int remainingTime)
    {
        var swaps = e.SwapCards
            .Select(swap => new Swap(Seat(swap.PerpetratorId), Seat(swap.VictimId), swap.GivenCards, swap.TakenCards)).ToList();
        CheckIds([.. swaps.SelectMany(swap => swap.Given.Concat(swap.Taken))]);
        CompleteDealingCards();
        DisableSwapCardFeatures();
        if (swaps.Exists(swap => swap.Perpetrator.IsItMe)) DisablePlayableOptions();
        foreach (var swap in swaps)
        {
            if (swap.Perpetrator.IsItMe) ExchangeOwnCards(swap.Victim, incoming: swap.Taken, outgoing: swap.Given);
            else if (swap.Victim.IsItMe) ExchangeOwnCards(swap.Perpetrator, incoming: swap.Given, outgoing: swap.Taken);
        }
        DealCards.Sort(isImmediately: false);

        var given = swaps.Sum(swap => swap.Given.Length);
        var time = remainingTime > 0 ? remainingTime : BatakConfig.SwapCardConstantTime + BatakConfig.SwapCardAnimTime * given;
        AudioManager.Play(SOUNDS.PISTI_DEAL);
        Exchange.Show(swaps, time / 1000.0);
        DealCards.SetParent(isCustom: true);
        switchOffRoutine = GameRoutines.StartAfter(Wait.Seconds(time / 1000.0), DisableSwapCardFeatures);
        var turn = e.NextStateTimer > 0 ? e.NextStateTimer : Config.TurnTimeInterval;
        SetCurrentPlayerId(e.NextPlayerId, turn, turn, time);
    }

    void ExchangeOwnCards(PlayerActor other, int[] incoming, int[] outgoing)
    {
        foreach (var card in DealCards.Items.Where(card => outgoing.Contains(card.Id)))
        {
            if (incoming.Contains(card.Id)) card.Highlight = CardActor.HIGHLIHTS.SWAP_SAME;
            else GiveAway(card, other);
        }
        foreach (var card in incoming.Except(outgoing).Select(id => GetCard(id)))
        {
            if (!DealCards.Contains(card)) card.StartPlacement = other.PlayCardPlacement;
            card.Highlight = CardActor.HIGHLIHTS.SWAP_NEW;
            DealCards.Add(card, isSort: false);
        }
    }

    void GiveAway(CardActor card, PlayerActor to)
    {
        DealCards.Remove(card);
        card.FlyAway(to.PlayCardPlacement, Motion.Trick);
    }

    void DisableSwapCardFeatures()
    {
        switchOffRoutine?.Stop();
        foreach (var card in DealCards.Items) card.Highlight = CardActor.HIGHLIHTS.DEFAULT;
        Exchange.Hide();
        DealCards.SetParent(isCustom: false);
    }
}
