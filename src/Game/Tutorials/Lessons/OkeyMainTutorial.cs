using Tarvo.Game.Tables.Messages;
using Tarvo.Game.Tables.Messages.Okey;
using Tarvo.Game.Tables.Okey;
using Tarvo.Game.Tables.Slots;
using static Tarvo.Game.Tutorials.Lessons.Notation;

namespace Tarvo.Game.Tutorials.Lessons;

/// <summary>
/// What the scripts of the tile games are made of. No move is judged: only one kind of move is offered, only its tile can be
/// touched, and only one slot of the rack takes a drop.
/// </summary>
public abstract class OkeyMainTutorial : GameTutorial
{
    [Flags]
    protected enum Moves
    {
        PlayCard = 1, TakeCard = 2, TakeFromPlayer = 4, GiveBack = 8, AddCard = 16, OpenPair = 32, OpenRunSet = 64,
        ShowIndicator = 128, CollectCards = 256, GoPair = 512, Meld = 1024,
    }

    protected static OkeyGame OkeyMainGame => (OkeyGame)Game;
    protected static BoardSlotController Board => OkeyMainGame.OkeyInspectorElements.BoardSlotController;
    protected static OkeyMiddlePanel Middle => OkeyMainGame.OkeyInspectorElements.OkeyMiddlePanel;

    protected static Subject Tiles(string tiles) => () => TileIds(tiles).Select(ViewOf);

    /// <summary>Where a seat discards.</summary>
    protected static Subject ThrowDeck(int playerId) =>
        () => [OkeyMainGame.OkeyInspectorElements.AllPlayerThrowDecks[playerId - 1].Placement.Pivot];

    protected override void SetSequences()
    {
        base.SetSequences();
        Command(TableChannels.OnStartNewRound, new Tables.Messages.Okey.StartNewRoundViewModel { StarterPlayerId = Me });
    }

    protected override void TurnStart(int playerId)
    {
        base.TurnStart(playerId);
        Lock();
    }

    protected void Lock(double after = 0) => LockUnlockAllCardsInUse(isLock: true, after: after);

    /// <summary>Offers these moves and waits for one.</summary>
    /// <param name="free">The tiles that can be touched. Only the first can be given back.</param>
    /// <param name="needUserInteraction">False goes on at once, while the moves stay open.</param>
    protected void AvailableMoves(Moves moves, string? free = null, bool needUserInteraction = true)
    {
        var freeIds = free == null ? [] : TileIds(free);
        Command(TableChannels.OnAvailableMoves, new AvailableMovesViewModel
        {
            CurrentPlayerId = Me,
            CanPlayCard = moves.HasFlag(Moves.PlayCard),
            CanTakeCard = moves.HasFlag(Moves.TakeCard),
            CanTakeCardFromPlayer = moves.HasFlag(Moves.TakeFromPlayer),
            CanGiveBackCard = moves.HasFlag(Moves.GiveBack),
            LastTookCardFromPlayer = moves.HasFlag(Moves.GiveBack) ? freeIds[0] : null,
            CanAddCard = moves.HasFlag(Moves.AddCard),
            CanOpenHand = (moves & (Moves.OpenPair | Moves.OpenRunSet)) != 0,
            CanOpenHandPair = moves.HasFlag(Moves.OpenPair),
            CanOpenHandRunSet = moves.HasFlag(Moves.OpenRunSet),
            CanShowIndicator = moves.HasFlag(Moves.ShowIndicator),
            CanCollectCards = moves.HasFlag(Moves.CollectCards),
            CanGoPair = moves.HasFlag(Moves.GoPair),
            CanMeld = moves.HasFlag(Moves.Meld),
        });
        Add(new SequenceItemAction(() =>
        {
            LockAll();
            Game.LockUnlockCard(freeIds, effectAllCardsInUse: false, isLock: false);
        }, needUserInteraction));
        if (!needUserInteraction) return;
        // A tile is taken with the press. What the script does next needs it on the rack.
        Add(new SequenceItemAction(() => DialogueController.CloseDialogue(), NeedUserInteraction: false) { WaitTillTrue = IsNothingHeld });
    }

    /// <summary>Arranges the rack.</summary>
    /// <param name="rows">Their tiles from the left, with a dot for an empty slot.</param>
    protected void PutBoard(string[] rows) => Do(() =>
    {
        foreach (var (slot, id) in Arrangement(rows)) Board.Put(slot, Game.GetCard(id), animTime: 1, isImmediately: false);
    });

    protected static IEnumerable<(SlotIndex Slot, int Id)> Arrangement(string[] rows) =>
        from row in rows.Index()
        from tile in row.Item.Split(' ').Index()
        where tile.Item != "."
        select (new SlotIndex(row.Index, tile.Index), TileId(tile.Item));

    /// <summary>From now on every drop on the rack lands in this slot.</summary>
    protected void SetPuttableBoard(int column, int row) => Do(() => Board.SetPuttableOnlyOne(new(row, column)));

    protected void TakeCardFromDeck(int playerId, string tile, int deckSize) => Command(
        OkeyChannels.OnTakeCardFromDeck, new() { CurrentPlayerId = playerId, TakeCardId = TileId(tile), DeckSize = deckSize }, after: 0.5);

    protected void TakeCardFromPlayer(int playerId, string tile) =>
        Command(OkeyChannels.OnTakeCardFromPlayer, new() { CurrentPlayerId = playerId, CardId = TileId(tile) }, after: 0.5);

    protected void PlayTile(int playerId, string tile, int penaltyPoint = 0) => Command(TableChannels.OnPlayCard, new PlayCardViewModel
    {
        CardId = TileId(tile),
        CurrentPlayerId = playerId,
        NextPlayerId = NextSeat(playerId),
        PenaltytPoint = penaltyPoint,
    }, after: 0.2);

    protected void GoPair(int playerId) => Command(OkeyChannels.OnGoPair, new() { PlayerId = playerId });

    /// <summary>Asks for a press on this part.</summary>
    protected void PromptPress(int text, Subject subject, HandPosition side)
    {
        Prompt(text, subject);
        Do(() => PointAt(subject().Single(), side));
    }

    protected void MoveHand(Subject from, Subject to) =>
        Do(() => DialogueController.HandMove([from().Single(), to().Single()], HandPosition.BOTTOM, idleDuration: 1, movingTime: 0.75));

    static bool IsNothingHeld() => Game.GameInputControl.HoldingCards.Count == 0;
}
