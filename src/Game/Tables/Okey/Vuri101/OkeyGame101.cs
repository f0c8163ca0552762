using Tarvo.Game.Tables.Messages.Okey;
using Tarvo.Game.Tables.Pieces;
using Tarvo.Rules.Tiles;
using Tarvo.Rules.Tiles.Sorting;
using static Tarvo.Game.Tables.Okey.Vuri101.CellController;

namespace Tarvo.Game.Tables.Okey.Vuri101;

/// <summary>Okey 101: a seat opens by laying down enough points or pairs, and may then add to all that lies on the table.</summary>
[GameType(GAME_TYPES.OKEY_101)]
public sealed partial class OkeyGame101(Vuri101InspectorElements elements, ObjectPool cardPool) : OkeyGame(elements, cardPool)
{
    const int StartHandTileAmount = 22;

    /// <summary>Tiles that the player has moved to the table, until the server settles the move.</summary>
    readonly List<CardActor> cardsInTable = [];

    readonly Dictionary<int, int> penalties = [];

    int runSetGroupBorder = 101, pairGroupBorder = 5;

    public override GAME_TYPES GameMode => GAME_TYPES.OKEY_101;
    public Vuri101InspectorElements Vuri101Elements => elements;

    public override int PenaltyOf(int playerId) => penalties.GetValueOrDefault(playerId);

    protected override BaseOfSorting BestHandSorting { get; } = new Vuri101Sort(SortingClock);
    protected override bool CanShowGoPairButton => base.CanShowGoPairButton && MyModule.CellType != CellType.RunSetGroupCell;

    CellControllerGroup Cells => elements.CellControllerGroup;
    bool HasOpened => MyModule.CellType != CellType.None;
    bool HasAnyPairCell => Players.Any(seat => ((OkeyPlayerActor)seat).OkeySubModule.CellType == CellType.PairGroupCell);

    /// <summary>The previous seat's discard, which must go to the table or back before anything else is done.</summary>
    int? TakenTile => OfferNow?.LastTookCardFromPlayer;

    (int Points, int Pairs, int Unordered) MyHandScore
    {
        get
        {
            Tile.GetHandScore(Board.Groups, SpecialId, out var points, out var pairs, out var unordered);
            return (points, pairs, unordered);
        }
    }

    bool IsPairHandOpenAvailable =>
        OfferNow is { CanOpenHand: true, CanOpenHandPair: true } && (!HasOpened || HasAnyPairCell) && MyHandScore.Pairs > 0;

    bool IsPairHandOpenHighlighted => IsPairHandOpenAvailable && (HasOpened || MyHandScore.Pairs >= pairGroupBorder);

    bool IsRunSetHandOpenAvailable =>
        OfferNow is { CanOpenHand: true, CanOpenHandRunSet: true } && !MyModule.IsGoingPair && MyHandScore.Points > 0;

    // A full rack opens with any number of points if all its tiles but one can be laid down.
    bool IsRunSetHandOpenHighlighted => IsRunSetHandOpenAvailable
        && (MyModule.CellType == CellType.RunSetGroupCell || MyHandScore.Points >= runSetGroupBorder
            || (!HasOpened && MyHandScore is { Unordered: 1, Pairs: 0 } && DealCards.Count == StartHandTileAmount));

    bool CanLay(bool isPair) => isPair ? IsPairHandOpenHighlighted : IsRunSetHandOpenHighlighted;

    bool IsMeldingBaseAvailable => IsMoveAllowed(OkeyGameMoves.ADD_CARD) && HasOpened;

    /// <summary>Lays down all valid groups of one kind.</summary>
    /// <returns>The key of the reason why not, or nothing.</returns>
    public string OpenHandBtnClicked(bool isPair)
    {
        if (!CanLay(isPair)) return "VURI101.CAN'T_OPEN_HAND_NOTIFICATION";
        var groups = GroupsToLay(isPair);
        int[] tiles = [.. groups.SelectMany(ids => ids)];
        if (tiles.Length >= DealCards.Count) return "OKEY.CANT_FINISH";
        if (LacksTakenTile(tiles)) return "OKEY.TILE_MUST_IN_OPEN_HAND";

        AddCardsInTable(tiles);
        Cells.ShowOpenHand(groups.ConvertAll(ids => new TileGroup(-1, Config.MyPlayerId, [.. ids.Select(id => GetCard(id))], SpecialId)));
        SendAndDisablePlayables(
            new OpenHandRequest(groups.ConvertAll(ids => ids.ToList())), disablePlayable: !IsMoveAllowed(OkeyGameMoves.ADD_CARD));
        return "";
    }

    /// <summary>Adds every tile that fits the table.</summary>
    /// <returns>The key of the reason why not, or nothing.</returns>
    public string MeldBtnClicked() => FindMeld() is { } meld ? SendAddCard(meld) : "";

    /// <summary>For a tile that is dropped on the table: it goes to the nearest of its marked places.</summary>
    public bool TryToMeld(CardActor tile)
    {
        var place = tile.Rect.WorldPosition;
        if (!HasOpened || !IsBeingTaken(tile)) return TryToMeld(place);
        EarlyMove = () =>
        {
            if (TakenTile == null) return;
            UpdateHighlight(tile);
            TryToMeld(place);
            UpdateHighlight(Input.DraggedTile);
        };
        return true;
    }

    bool TryToMeld(Vector2 place)
    {
        var meld = Cells.MeldNearest(place);
        var refusal = meld == null ? WhyNoMeld() : SendAddCard(meld);
        Input.ShowNotification(refusal);
        return meld != null && refusal == "";
    }

    /// <summary>Takes back what was laid down in this turn, or else gives back the tile that was taken.</summary>
    public void MoveBack()
    {
        if (IsMoveAllowed(OkeyGameMoves.COLLECT_CARD)) SendAndDisablePlayables(new CollectOpenedCardRequest([]));
        else if (IsMoveAllowed(OkeyGameMoves.GIVE_BACK)) SendAndDisablePlayables(new GiveBackCardRequest());
    }

    public bool TryToGiveBack(CardActor card)
    {
        if (IsBeingTaken(card))
        {
            EarlyMove = () => TryToGiveBack(card);
            return true;
        }
        if (TakenTile != card.Id || !IsMoveAllowed(OkeyGameMoves.GIVE_BACK)) return false;
        TakeOffBoard(card);
        LeftThrowDeck.Sort([], [card], isImmediately: false);
        SendAndDisablePlayables(new GiveBackCardRequest());
        return true;
    }

    public override bool PlayCard(int cardId)
    {
        if (TakenTile == null && !IsTakingDiscard) return base.PlayCard(cardId);
        Input.ShowNotification(OkeyNotificationStates.TOOK_CARD_FROM_PLAYER_PLAY);
        return false;
    }

    bool IsBeingTaken(CardActor tile) => IsTakingDiscard && tile == LeftThrowDeck.Items[^1];

    protected override bool IsValidHand(List<List<int>> hand) => DealCards.Count - cardsInTable.Count == 1 && base.IsValidHand(hand);

    List<int[]> GroupsToLay(bool isPair) => Board.Groups.FindAll(ids =>
        isPair ? Tile.IsPairSet(ids, SpecialId) : Tile.IsRunSetGroup(ids, SpecialId, is101Okey: true, isSorted: true));

    /// <summary>Groups that a button lays down whole, now or once the taken tile is on the table. One tile must be left to throw.</summary>
    List<int[]> GroupsToKeepTogether()
    {
        var (runs, pairs) = (CanLay(isPair: false) ? GroupsToLay(isPair: false) : [], CanLay(isPair: true) ? GroupsToLay(isPair: true) : []);
        return Array.Find<List<int[]>>([[.. runs, .. pairs], runs, pairs], LeaveTile) ?? [];
    }

    bool LeaveTile(List<int[]> groups)
    {
        int[] tiles = [.. groups.SelectMany(ids => ids)];
        return tiles.Length + (LacksTakenTile(tiles) ? 1 : 0) < DealCards.Count;
    }

    /// <summary>Either copy of the taken tile will do.</summary>
    bool LacksTakenTile(IEnumerable<int> tiles) => TakenTile is { } taken && !tiles.Any(tile => Tile.IsSameTile(tile, taken));

    /// <summary>None when the meld button has nothing to do.</summary>
    Meld? FindMeld()
    {
        if (!IsMeldingBaseAvailable) return null;
        int[] rack = [.. DealCards.Items.Select(tile => tile.Id).OrderBy(id => id != TakenTile)];
        // In the round's last turn no okey is taken from the table: one that stays on the rack costs many points.
        var takesOkeys = elements.OkeyMiddlePanel.DeckSize >= Players.Count;
        return Meld.OfRack(Cells.Groups, rack, GroupsToKeepTogether(), takesOkeys, SpecialId) is { IsEmpty: false } meld ? meld : null;
    }

    IEnumerable<Meld> MeldsOf(CardActor tile)
    {
        // The tile taken from the neighbour has to go to the table too, but not with this one if the player has put it into a group.
        var isPlanned = TakenTile is { } taken && taken != tile.Id && GroupsToLay(MyModule.IsGoingPair).Exists(ids => ids.Contains(taken));
        return Meld.OfTile(Cells.Groups, [.. DealCards.Items.Select(own => own.Id)], tile.Id, isPlanned ? null : TakenTile, SpecialId);
    }

    /// <summary>Nothing while the player has no move, or one is on its way.</summary>
    string WhyNoMeld() =>
        OfferNow == null ? ""
        : OfferNow.CanTakeCard ? "OKEY.TOOK_CARD_BEFORE_PLAY"
        : !HasOpened ? "VURI101.OPEN_BEFORE_MELD"
        : DealCards.Count == 1 ? "OKEY.CANT_FINISH"
        : "VURI101.TILE_DOES_NOT_FIT";

    string SendAddCard(Meld meld)
    {
        if (LacksTakenTile(meld.TileIds)) return "OKEY.TILE_MUST_IN_OPEN_HAND_PLAY";
        AddCardsInTable(meld.TileIds);
        Cells.ShowMeld(meld, id => GetCard(id));
        ResetNewCardStatus();
        SendAndDisablePlayables(meld.ToRequest(), disablePlayable: false);
        return "";
    }

    void AddCardsInTable(IEnumerable<int> ids)
    {
        foreach (var tile in ids.Select(id => GetCard(id)))
        {
            TakeOffBoard(tile);
            tile.IsRaycastable = false;
            cardsInTable.Add(tile);
        }
    }

    void ClearCardsInTable()
    {
        cardsInTable.ForEach(tile => tile.IsRaycastable = true);
        cardsInTable.Clear();
    }
}
