using Tarvo.Game.Tables.Messages.Okey;

namespace Tarvo.Game.Tables.Okey;

// A player who goes for pairs may look through all that was discarded.
partial class OkeyGame
{
    /// <summary>The button beside the rack. RESET shows none, and leaves open lists open.</summary>
    public enum PAIR_STATES { RESET = -1, NONE, GO_PAIR, SHOW, HIDE }

    protected virtual bool CanShowGoPairButton => !MyModule.IsGoingPair;

    /// <param name="state">The one whose button was pressed.</param>
    public void OnClickPairButton(PAIR_STATES state)
    {
        switch (state)
        {
            case PAIR_STATES.GO_PAIR:
                elements.GoPairPopover.Show();
                break;
            case PAIR_STATES.SHOW:
                throwDecks.ForEach(pile => pile.ShowDiscardTiles());
                UpdatePairButtons(PAIR_STATES.HIDE);
                break;
            case PAIR_STATES.HIDE:
                throwDecks.ForEach(pile => pile.HideDiscardedTilesPopover());
                UpdatePairButtons(PAIR_STATES.SHOW);
                break;
        }
    }

    /// <summary>The player closed one of the lists. After the last one there is nothing left to hide.</summary>
    public void OnDiscardsClosed()
    {
        if (!elements.AllPlayerThrowDecks.Any(pile => pile.Popover.IsOnScreen)) UpdatePairButtons(PAIR_STATES.SHOW);
    }

    /// <summary>The server answers with a new offer, though this is no move.</summary>
    public void AnnouncePairs()
    {
        AwaitsOffer = true;
        new GoPairRequest().Send();
    }

    protected void UpdatePairButtons(PAIR_STATES state, bool canGoPair = true)
    {
        var buttons = elements.PairBtnStates;
        if (IsSpectator) state = PAIR_STATES.NONE;
        if (state == PAIR_STATES.NONE) throwDecks.ForEach(pile => pile.HideDiscardedTilesPopover());
        if (state == PAIR_STATES.GO_PAIR && !CanShowGoPairButton) state = buttons.State;
        else if (state == PAIR_STATES.GO_PAIR && !(IsMyTurn && canGoPair)) state = PAIR_STATES.NONE;

        if (state != PAIR_STATES.GO_PAIR) elements.GoPairPopover.Hide();
        // Showing a button anew would end a press on it.
        if (state != buttons.State) buttons.State = state;
    }

    protected void GoPair(int playerId)
    {
        var seat = OkeySeat(playerId);
        seat.OkeySubModule.IsGoingPair = true;
        if (seat.IsItMe) OnClickPairButton(PAIR_STATES.SHOW);
    }

    protected virtual void OnGoPair(GoPairViewModel e) => GoPair(e.PlayerId);
}
