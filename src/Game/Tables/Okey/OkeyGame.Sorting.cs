using Tarvo.Game.Tables.Pieces;
using Tarvo.Rules.Tiles.Sorting;

namespace Tarvo.Game.Tables.Okey;

// The two buttons that arrange the rack. The search runs on a worker, which is given copies and touches nothing else.
partial class OkeyGame
{
    public enum SORT_BTN_STATE { NORMAL, GO_BACK, CLOSED }

    Task? sortingTask;

    /// <summary>
    /// Whether the player has asked for pairs, or for runs, while tiles were on their way to the rack: they are to be sorted in.
    /// None if nothing was asked, or if the player has moved a tile since.
    /// </summary>
    bool? sortsArrivals;

    /// <summary>The time that limits a search. Beside a simulated clock none passes, so a slow machine sorts as a fast one does.</summary>
    protected static TimeProvider? SortingClock => GameEngine.Current.Time.IsSimulated ? new StoppedClock() : null;

    protected abstract BaseOfSorting BestHandSorting { get; }

    bool IsSorting => sortingTask is { IsCompleted: false };

    public void SortPair()
    {
        if (IsSorting) return;
        SetSortBtnStates(pair: SORT_BTN_STATE.GO_BACK, runSet: SORT_BTN_STATE.NORMAL);
        Sort(isPair: true, immediatellyFirst: false);
    }

    public void SortRunSet()
    {
        if (IsSorting) return;
        SetSortBtnStates(pair: SORT_BTN_STATE.NORMAL, runSet: SORT_BTN_STATE.GO_BACK);
        Sort(isPair: false, immediatellyFirst: false);
    }

    public void GoBackLastHandState()
    {
        Board.ReloadLastState();
        ResetMementos();
    }

    /// <summary>Forgets the arrangement before the last sort, so the sort buttons no longer offer to go back to it.</summary>
    public void ResetMementos()
    {
        Board.ResetLastStateGroups();
        if (elements.SortPairBtnState.State != SORT_BTN_STATE.CLOSED) SetSortBtnStates(SORT_BTN_STATE.NORMAL, SORT_BTN_STATE.NORMAL);
    }

    /// <summary>Notes which sort button was pressed while a move was on its way. Sending the move had reset both buttons.</summary>
    void NoteSortOfArrivals()
    {
        if (!AwaitsOffer) return;
        if (elements.SortPairBtnState.State == SORT_BTN_STATE.GO_BACK) sortsArrivals = true;
        else if (elements.SortRunSetBtnState.State == SORT_BTN_STATE.GO_BACK) sortsArrivals = false;
    }

    void SortArrivals()
    {
        if (IsSorting || AwaitsOffer || sortsArrivals is not { } isPair) return;
        sortsArrivals = null;
        if (isPair) SortPair();
        else SortRunSet();
    }

    void SetSortBtnStates(SORT_BTN_STATE pair, SORT_BTN_STATE runSet)
    {
        if (elements.SortPairBtnState.State != pair) elements.SortPairBtnState.State = pair;
        if (elements.SortRunSetBtnState.State != runSet) elements.SortRunSetBtnState.State = runSet;
    }

    /// <param name="isInMidRound">The player comes back, and finds the tiles where they lay.</param>
    void ArrangeHand(bool isInMidRound)
    {
        if (!isInMidRound || !Board.TryRestore()) Sort(isPair: false, immediatellyFirst: true);
    }

    /// <param name="immediatellyFirst">Packs the tiles side by side for as long as the search takes.</param>
    void Sort(bool isPair, bool immediatellyFirst)
    {
        int[] hand = [.. Board.SelectedCardsIDs];
        if (hand.Length == 0) return;
        if (immediatellyFirst) Board.PlaceGroups([hand], isImmediately: true);
        if (IsSorting) return;

        var (engine, sorting, okeyId) = (GameEngine.Current, BestHandSorting, SpecialId);
        sortingTask = engine.StartWork(() =>
        {
            try
            {
                var groups = Search(sorting, hand, isPair, okeyId);
                engine.Post(() => ApplySort(hand, groups));
            }
            catch (TimeoutException e)
            {
                engine.Post(() => engine.Log.Warning($"Okey Sorting Timeout ,[{string.Join(",", hand)}] ) {e.Message}"));
            }
        });
    }

    /// <summary>A drawn tile that is still unknown goes with the leftovers.</summary>
    static List<int[]> Search(BaseOfSorting sorting, int[] hand, bool isPair, int okeyId)
    {
        if (okeyId < 0) throw new InvalidOperationException("Special cards not ready to do that!");
        var isUnknown = hand.ToLookup(id => id == CardActor.CARD_BACK);
        var groups = sorting.getBestNode([.. isUnknown[false]], isPair, okeyId).hand;
        groups[^1] = [.. groups[^1], .. isUnknown[true]];
        return groups;
    }

    void ApplySort(int[] hand, List<int[]> groups)
    {
        if (GameManager.CurrentGame != this) return;
        sortingTask = null;
        if (!Board.SelectedCardsIDs.ToHashSet().SetEquals(hand))
        {
            SortArrivals();
            return;
        }
        Board.SaveCurrentSlotState();
        Board.PlaceGroups(groups, isImmediately: false);
    }
}
