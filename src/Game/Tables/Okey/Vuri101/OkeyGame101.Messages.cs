/*
 * Applies the server's messages to the table: openings, tiles that join groups, exchanged okeys,
 * groups taken back, penalties and turns. Enable subscribes the handlers for openings and groups,
 * while the overrides extend what the base game does with a message. Tiles leave a seat through
 * TakeFromSeat, lie in Cells, and return through BackToHand. A live opening and one restored by a
 * sync share OpenHand, the latter without flight. Two records outlast a message: penalties, which
 * a new deal clears, and the players whose opening was already animated, which ResetRound clears.
 */
using Tarvo.Game.Tables.Messages;
using Tarvo.Game.Tables.Messages.Okey;
using Tarvo.Game.Tables.Pieces;
using Tarvo.Game.Tables.Seats;
using Tarvo.Rules.Tiles;
using static Tarvo.Game.Tables.Okey.Vuri101.CellController;

namespace Tarvo.Game.Tables.Okey.Vuri101;

// How the table follows the server.
partial class OkeyGame101
{
    /// <summary>
    /// Players whose opening needs no animation in this round, because it has played or because a
    /// sync has already shown their groups.
    /// </summary>
    readonly HashSet<int> openHandAnimShowedPlayerIds = [];

    public override void Enable()
    {
        elements.Vuri101ExpandPanel.ComeTo(ConnectionManager.LastJoinedRoom?.Id);
        base.Enable();
        Board.Rearranged += UpdatePanels;
        elements.OpenHandAnimPanel.Stopped += UpdatePanels;
        Listening.To(OkeyChannels.OnOpenHandOkey, OnOpenOkeyHand);
        Listening.To(OkeyChannels.OnGiveBackCard, OnGiveBackCard);
        Listening.To(OkeyChannels.OnCollectOpenedCards, OnCollectOpenedCards);
        Listening.To(OkeyChannels.OnAddCard, OnAddCard);
        Listening.To(TableChannels.OnMovePot, _ => OnMovePot());
    }

    public override void Disable()
    {
        base.Disable();
        Board.Rearranged -= UpdatePanels;
        elements.OpenHandAnimPanel.Stopped -= UpdatePanels;
    }

    protected override void ResetRound()
    {
        isRoundShown = false;
        cardsInTable.Clear();
        openHandAnimShowedPlayerIds.Clear();
        // Empties both cells and gives up reserved rows, so no group of the old round can be found
        // by its index later.
        Cells.Reset();
        base.ResetRound();
        elements.OpenHandAnimPanel.StopAnimation();
        ShowPanels(false);
    }

    protected override void OnStartNewRound(Messages.StartNewRoundViewModel e)
    {
        var round = (Messages.Okey.StartNewRoundViewModel)e;
        base.OnStartNewRound(e);
        UpdateOpenHandScores(round.MinOpenHandSerialScore, round.MinOpenHandPairScore);
    }

    protected override void OnSyncGameState(BaseOfSyncGameStateViewModel e)
    {
        var state = (SyncGameStateViewModel)e;
        base.OnSyncGameState(e);
        foreach (var (item, playerId) in state.OpenHandItems)
        {
            // One group at a time, so each goes to the cell of its own kind.
            OpenHand([item], OkeySeat(playerId), isImmediately: true);
            openHandAnimShowedPlayerIds.Add(playerId);
        }
        foreach (var seat in state.PlayerStates)
        {
            // Overwrites what OpenHand has stored: SetSubModule keeps only the first call, so of
            // two groups worth 60 and 45 it would show 60. The server's score covers the whole
            // opening.
            OkeySeat(seat.PlayerId).OkeySubModule.OpenedHandPoint101 = seat.OpenHandScore;
            penalties[seat.PlayerId] = seat.Penalty;
        }
        // Counts the round in play on top of those scored: two scores give round 3.
        elements.Vuri101MiddleInfoPanel.UpdatePanel(state.PlayerStates[0].Scores.Length + 1, Config.RoundCount);
        UpdateOpenHandScores(state.MinOpenHandSerialScore, state.MinOpenHandPairScore);
        ShowClock(state.AvailableMovesRemainingTime);
        OnMyTurnUIUpdate(IsMyTurn);
    }

    protected override void OnTurnStart(TurnStartViewModel e)
    {
        base.OnTurnStart(e);
        ShowClock(GetPlayableTime(e.TimeLeft));
    }

    protected override void OnAvailableMoves(BaseOfAvailableMovesViewModel e)
    {
        // Tiles that were only shown on the table and the rows reserved for them go before the new
        // moves are taken in.
        ClearCardsInTable();
        Cells.ForgetShownHand();
        base.OnAvailableMoves(e);
        ShowClock(GetPlayableTime(e.CountDown));
        UpdateTileHighlightsOfBoard();
        OnMyTurnUIUpdate(true);
    }

    protected override void OnPlayCard(CardActor card, BaseOfPlayCardViewModel e, bool isMyCard)
    {
        base.OnPlayCard(card, e, isMyCard);
        // The limit on tiles that may join a side runs from one discard to the next, so anyone's
        // discard starts the count afresh.
        foreach (var group in Cells.Groups) group.Added = default;
        UpdateTileHighlightsOfBoard();
        if (isMyCard)
        {
            ClearCardsInTable();
            Cells.ForgetShownHand();
            OnMyTurnUIUpdate(false);
        }
        // Matches only a penalty other than 0, which is added to the player's total: 100 and a
        // penalty of 50 make 150.
        if (((PlayCardViewModel)e).PenaltytPoint is not 0 and var penalty)
        {
            penalties[e.CurrentPlayerId] = PenaltyOf(e.CurrentPlayerId) + penalty;
            var name = Seat(e.CurrentPlayerId).PlayerName;
            var reason = Tile.IsOkey(e.CardId, SpecialId) ? "VURI101.PENALTY_NOTIFICATION.OKEY" : "VURI101.PENALTY_NOTIFICATION";
            // The player's own penalty answers their discard, so its toast must not give way to other answers.
            if (isMyCard) InGameNotification.Tell(reason, name, penalty);
            else Announce(T(reason, name, penalty));
        }
    }

    protected override void OnDealCards(BaseOfDealCardsViewModel e)
    {
        // Cleared before the base deals, so that nothing drawn from here on shows the penalties of
        // the last deal.
        penalties.Clear();
        base.OnDealCards(e);
        UpdateTable();
    }

    protected override void OnTakeCardFromDeck(TakeCardFromDeckViewModel e)
    {
        base.OnTakeCardFromDeck(e);
        UpdateTable();
    }

    protected override void OnTakeCardFromPlayer(TakeCardFromPlayerViewModel e)
    {
        base.OnTakeCardFromPlayer(e);
        UpdateTable();
    }

    protected override void OnGoPair(GoPairViewModel e)
    {
        base.OnGoPair(e);
        UpdatePanels();
    }

    /// <summary>The pot flies to the seat that has finished the round, so the large view must not hide the seats.</summary>
    void OnMovePot()
    {
        isRoundShown = false;
        OnMyTurnUIUpdate(false);
    }

    void OnGiveBackCard(GiveBackCardViewModel e)
    {
        var pile = LeftThrowDeckByPlayerId(e.CurrentPlayerId);
        // The tile goes from the seat back to the pile on its left, and the pile keeps its own
        // player id rather than that of the one who returns the tile.
        pile.Add(TakeFromSeat(Seat(e.CurrentPlayerId), e.CardId), pile.PlayerId, isSort: true);
        AudioManager.Play(SOUNDS.DISCARD_TILE);
        DealCards.Sort(isImmediately: false);
        UpdateTable();
    }

    void OnOpenOkeyHand(OpenHandViewModel e)
    {
        var player = OkeySeat(e.CurrentPlayerId);
        // Read before OpenHand, which sets IsGoingPair on a first opening and would hide the
        // change that is tested below.
        var (module, wasGoingPair) = (player.OkeySubModule, player.OkeySubModule.IsGoingPair);
        ClearCardsInTable();
        OpenHand(e.OpenHandItems, player, isImmediately: false);
        DealCards.Sort(isImmediately: false);
        AudioManager.Play(SOUNDS.DISCARD_TILE);

        // CellType is that of the player's first opening, since later ones don't alter it. Whoever
        // opened with runs and sets has no more use for the pair buttons.
        if (player.IsItMe && module.CellType == CellType.RunSetGroupCell) UpdatePairButtons(PAIR_STATES.NONE);
        // Opening with pairs also declares them, but a player who had already gone for pairs isn't
        // announced twice.
        if (module.IsGoingPair && !wasGoingPair) GoPair(player.PlayerId);
        UpdateOpenHandScores(e.MinOpenHandSerialScore, e.MinOpenHandPairScore);
        ResetNewCardStatus();
        // Add returns true only for an id that is new to the set, so further groups laid in the
        // same round play no animation.
        if (openHandAnimShowedPlayerIds.Add(player.PlayerId)) elements.OpenHandAnimPanel.PlayAnimation(player);
    }

    void OpenHand(OpenHandItem[] items, OkeyPlayerActor player, bool isImmediately)
    {
        // Checked before any tile leaves the seat, so a malformed opening throws while the table
        // is still unchanged.
        if (items.Length == 0 || Array.Exists(items, item => item.Group.Length < 2)) throw new ArgumentException("An opening needs groups");
        foreach (var item in items) CheckIds(item.Group);
        var groups = Array.ConvertAll(items, item =>
            new TileGroup(item.GroupIndex, player.PlayerId, [.. item.Group.Select(id => TakeFromSeat(player, id))], SpecialId)
            {
                Added = item.Added,
            });
        var type = Cells.OpenHand(groups, isImmediately);
        Tile.GetHandScore(items.Select(item => item.Group), SpecialId, out var points, out var pairs, out _);
        // Pairs are counted and runs and sets are scored by points: three pairs store 3. The cell
        // that took the opening decides which, and SetSubModule ignores the call if the player has
        // opened before.
        player.OkeySubModule.SetSubModule(type == CellType.PairGroupCell ? pairs : points, type);
    }

    void OnAddCard(AddCardViewModel e)
    {
        var player = Seat(e.CurrentPlayerId);
        ClearCardsInTable();
        // Exchanges come before additions, the order in which Meld works out a group too: a tile
        // may fit only once the okey has been replaced.
        foreach (var item in e.ReplaceCardItems)
        {
            var group = Group(item.GroupIndex);
            // Looked up while the okey is still in the group, because ReplaceCard puts the new
            // tile in its place. An okey that isn't there throws.
            var okey = group.Cards.First(tile => tile.Id == item.ReplacedCardId);
            Cells.ReplaceCard(group, okey, TakeFromSeat(player, item.CardId));
            BackToHand(okey, player);
        }
        foreach (var item in e.AddCardItems) Group(item.GroupIndex).Add(TakeFromSeat(player, item.CardId), item.AddWay);
        // Adding changes only the group, so one layout at the end moves all its tiles.
        Cells.LayOut(isImmediately: false);
        DealCards.Sort(isImmediately: false);
        AudioManager.Play(SOUNDS.DISCARD_TILE);
        UpdateTable();
    }

    void OnCollectOpenedCards(CollectOpenedCardViewModel e)
    {
        var player = OkeySeat(e.CurrentPlayerId);
        // Resolved before CollectGroups, after which Group would no longer find them. An unknown
        // index throws before anything is taken off the table.
        var groups = Array.ConvertAll(e.GroupIndexes, Group);
        Cells.CollectGroups(groups);
        AudioManager.Play(SOUNDS.DISCARD_TILE);
        foreach (var group in groups)
        {
            // Tells the board which tiles belong together before they arrive on the rack one by
            // one.
            if (player.IsItMe) Board.KeepTogether(group.Cards);
            foreach (var tile in group.Cards) BackToHand(tile, player);
        }
        DealCards.Sort(isImmediately: false);

        // With no group left the player counts as not opened, and SetSubModule will accept the
        // next opening. With some left, the first opening's score and kind stay.
        if (Cells.Groups.All(group => group.PlayerId != player.PlayerId)) player.OkeySubModule.Reset();
        // Set after Reset, which would turn it off again.
        player.OkeySubModule.IsGoingPair = e.IsGoingPair;
        if (player.IsItMe && !e.IsGoingPair) UpdatePairButtons(PAIR_STATES.NONE);
        UpdateOpenHandScores(e.MinOpenHandSerialScore, e.MinOpenHandPairScore);
    }

    /// <summary>
    /// Finds a group by the server's index, which is independent of its row: the row changes when
    /// groups before it are collected.
    /// </summary>
    TileGroup Group(int index) => Cells.Groups.FirstOrDefault(group => group.Index == index)
        ?? throw new ArgumentOutOfRangeException(nameof(index), index, "Groups not contain group index");

    void BackToHand(CardActor tile, PlayerActor player)
    {
        if (player.IsItMe) AddToHand(tile);
        else SendToSeat(tile, player);
    }
}
