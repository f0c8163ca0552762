/*
 * Brings the seats, piles, groups, panels and buttons in line with the player's turn and hand.
 * ShowPanels and OnMyTurnUIUpdate set the two layout flags before they refresh, because
 * UpdatePanels reads both to decide how much it may update. Changes to the tiles enter through
 * UpdateTable, which marks the rack and then runs UpdateHighlight, and that ends in UpdatePanels
 * too.
 */
using Tarvo.Game.Tables.Hud;
using Tarvo.Game.Tables.Pieces;
using Tarvo.Game.Tables.Screens;
using Tarvo.Rules.Okey;

namespace Tarvo.Game.Tables.Okey.Vuri101;

// What the table shows of the player's chances, and how it makes room for the groups.
partial class OkeyGame101
{
    /// <summary>
    /// isMyTurnLayout keeps the outcome of OnMyTurnUIUpdate, not the request: for a spectator or a
    /// hidden round it becomes false.
    /// </summary>
    bool isMyTurnLayout, isRoundShown;

    public override void UpdateHighlight(CardActor? card)
    {
        base.UpdateHighlight(card);
        Cells.ClearHighlightOnSlots();
        if (card != null && IsMeldingBaseAvailable) Cells.ShowHighLightOnSlots(card, MeldsOf(card));
        UpdatePanels();
    }

    /// <summary>Switches whether the groups stay large on the others' turns too.</summary>
    public void OnExpandUIUpdate()
    {
        elements.Vuri101ExpandPanel.PlayerPrefExpadMode = !elements.Vuri101ExpandPanel.PlayerPrefExpadMode;
        // Passing the stored flag keeps the turn as it is, so just the size follows the toggle.
        OnMyTurnUIUpdate(isMyTurnLayout);
    }

    protected override void ShowRound()
    {
        base.ShowRound();
        elements.Vuri101MiddleInfoPanel.UpdatePanel(ScoreController.Instance.RoundIndex, Config.RoundCount);
        ShowPanels(true);
    }

    void ShowPanels(bool status)
    {
        isRoundShown = status;
        Cells.Object.SetActive(status);
        elements.Vuri101MiddleInfoPanel.Object.SetActive(status);
        elements.Vuri101ScorePanel.Object.SetActive(status && !IsSpectator);
        // Must follow the change of isRoundShown, which decides there whether anything may be
        // large.
        OnMyTurnUIUpdate(false);
    }

    /// <summary>The groups grow over the seats and the top panel, and the action buttons take the place of the own seat.</summary>
    void OnMyTurnUIUpdate(bool status)
    {
        const double time = CellControllerGroup.AnimationTime;
        var isPlaying = isRoundShown && !IsSpectator;
        isMyTurnLayout = isPlaying && status;
        // On another seat's turn with the toggle on, this is true while isMyTurnLayout is false:
        // the other seats give way, but the own seat stays and the action buttons remain hidden.
        var isLarge = isMyTurnLayout || (isPlaying && elements.Vuri101ExpandPanel.PlayerPrefExpadMode);

        GameHUD.UpdateTopPanelStatus(!isLarge);
        foreach (var seat in Players) seat.PlayerCanvasStatus(seat == Players[0] ? !isMyTurnLayout : !isLarge, (float)time);
        foreach (var pile in ThrowDecks) pile.SetState(isLarge ? ThrowDeck.Args.STATE.MyTurn : ThrowDeck.Args.STATE.Default, time);
        Cells.CellPanelStatus(isLarge, time);
        elements.MoveDiscardLists(isLarge, time);
        elements.Vuri101UpTimer.Object.SetActive(isLarge);
        elements.Vuri101ExpandPanel.Object.SetActive(isPlaying && !isMyTurnLayout);
        elements.Vuri101RightPanel.Object.SetActive(isMyTurnLayout);
        UpdatePanels();
    }

    void ShowClock(int countdown)
    {
        if (CurrentPlayer is { } seat) elements.Vuri101UpTimer.Show(seat, countdown, Config.UseTimer ? TurnLength : 0);
    }

    void UpdateOpenHandScores(int minRunSetScore, int minPairScore)
    {
        (runSetGroupBorder, pairGroupBorder) = (minRunSetScore, minPairScore);
        UpdateTable();
    }

    /// <summary>After tiles came to the rack or the table, or left them.</summary>
    void UpdateTable()
    {
        UpdateTileHighlightsOfBoard();
        UpdateHighlight(Input.DraggedTile);
    }

    void UpdateTileHighlightsOfBoard()
    {
        // Unlike the slots in UpdateHighlight, these marks don't depend on IsMeldingBaseAvailable.
        foreach (var tile in DealCards.Items) tile.Highlight = MeldsOf(tile).Any() ? CardActor.HIGHLIHTS.MELD : CardActor.HIGHLIHTS.DEFAULT;
    }

    void UpdatePanels()
    {
        if (!isRoundShown) return; // the panels keep their last values while they fade out
        var (points, pairs, _) = MyHandScore;
        // Tile costs that add up to 30 count as 60 for a player going for pairs. Until the hand is
        // opened, the panel gets null instead.
        var punishment = (MyModule.IsGoingPair ? 2 : 1) * DealCards.Items.Sum(tile => Okey101Table.CostOf(tile.Id, SpecialId));
        elements.Vuri101ScorePanel.SetBoardGroupsScore(points, runSetGroupBorder, pairs, pairGroupBorder, HasOpened ? punishment : null);
        if (!isMyTurnLayout) return;

        var buttons = elements.Vuri101RightPanel;
        if (AwaitsOffer)
        {
            // Returning here leaves glow and captions untouched while the answer is pending.
            buttons.Wait();
            return;
        }
        if (elements.OpenHandAnimPanel.Object.ActiveSelf) // it takes every press
        {
            buttons.Rest();
            return;
        }
        // Available and highlighted differ on purpose: an unopened hand with 80 points against a
        // border of 101 normally gets a button that can be pressed but doesn't glow, and
        // OpenHandBtnClicked then returns the reason.
        buttons.UpdateOpeningButton(Vuri101RightPanel.Buttons.RUN_SET_OPEN_HAND, IsRunSetHandOpenAvailable, IsRunSetHandOpenHighlighted);
        buttons.UpdateOpeningButton(Vuri101RightPanel.Buttons.PAIR_OPEN_HAND, IsPairHandOpenAvailable, IsPairHandOpenHighlighted);
        // CanMeld is tested first, so the search through rack and table is skipped when melding is
        // not allowed.
        buttons.UpdateButton(Vuri101RightPanel.Buttons.MELDING, OkeyAvailableMoves is { CanMeld: true } && FindMeld() != null);
        buttons.UpdateButton(Vuri101RightPanel.Buttons.MOVE_BACK,
            IsMoveAllowed(OkeyGameMoves.GIVE_BACK) || IsMoveAllowed(OkeyGameMoves.COLLECT_CARD));
        // MoveBack tries collecting before giving back, so the caption may offer giving back only
        // when collecting is out.
        buttons.GivesBack = OkeyAvailableMoves is { CanGiveBackCard: true, CanCollectCards: false };
    }
}
