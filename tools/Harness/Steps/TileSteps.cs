/*
 * Turns moves at a tile table into presses and drags, at places read from the client's own table
 * objects. MakesTileMove asks the referee what a computer player would do, Makes picks the gesture
 * for that command, and a changed offer shows that the move went through. Moves that open a hand
 * or finish the game first sort the rack through Arranges, and only then press the button or drop
 * the last tile. No state is kept here between calls, so each step reads the rack and piles as
 * they stand.
 */
using Tarvo.Game.Tables.Messages.Okey;
using Tarvo.Game.Tables.Okey;
using Tarvo.Game.Tables.Okey.Vuri101;
using Tarvo.Game.Tables.Pieces;
using Tarvo.Game.Tables.Placements;
using Tarvo.Game.Tables.Slots;
using Tarvo.Protocol;
using Tarvo.Rules.Tiles;
using static Tarvo.Protocol.Names.ServerGameCmds;

namespace Tarvo.Harness.Steps;

/// <summary>Plays Okey and Okey 101 with the pointer alone. <c>MakesMove</c> and <c>PlaysUntil</c> use it.</summary>
public static class TileSteps
{
    extension(TestPlayer player)
    {
        public OkeyGame OkeyGame => (OkeyGame)player.TableGame!;
        public BoardSlotController Rack => player.OkeyGame.OkeyInspectorElements.BoardSlotController;

        public CardActor TileView(int id) => player.OkeyGame.CardsInUse[id];
        // Goes through PlaceOf, so it waits up to 15 seconds for the tile to be reachable and
        // still; the places of slots, piles and the stack are read at once.
        public Vector2 PlaceOfTile(int id) => player.PlaceOf(player.TileView(id));
        public Vector2 PlaceOfSlot(SlotIndex index) => player.Rack.Rect.PointToWorld(player.Rack.GetSlotByIndex(index).Placement.Position);

        /// <param name="seatsAfter">0 is the own pile, 3 the one to take from.</param>
        public Vector2 PlaceOfPile(int seatsAfter) =>
            player.OkeyGame.OkeyInspectorElements.AllPlayerThrowDecks[seatsAfter].Placement.Pivot.WorldPosition;

        public Vector2 PlaceOfStack => player.OkeyGame.OkeyInspectorElements.OkeyMiddlePanel.StackCardImage.Rect.WorldPosition;

        /// <summary>Until the player may move and nothing is in the way.</summary>
        public TestPlayer WaitsForTurn()
        {
            player.World.Until(() => player.HasMove && !player.IsAsked<OpenHandAnimPanel>(), 200, "The player's turn");
            return player;
        }

        public TestPlayer Draws() => player.PressesAt(player.PlaceOfStack).Settles();
        public TestPlayer TakesDiscard() => player.Presses(player.OkeyGame.LeftThrowDeck.Items[^1]).Settles();
        public TestPlayer DragsTile(int id, Vector2 to) => player.Drags(player.PlaceOfTile(id), to).Settles();
        public TestPlayer Discards(int id) => player.DragsTile(id, player.PlaceOfPile(0));
        // The same drag as a discard; only the target, the stack instead of the own pile, makes it
        // an attempt to finish.
        public TestPlayer Finishes(int id) => player.DragsTile(id, player.PlaceOfStack);

        /// <summary>Picks up a tile and carries it a little way, so that its places on the table are marked.</summary>
        public TestPlayer Lifts(int id) =>
            player.PlaceOfTile(id) is var place ? player.HoldsAt(place).MovesTo(place + new Vector2(0, 200)) : player;

        /// <summary>Drops a tile on the mark that is nearest to a tile on the table.</summary>
        public TestPlayer Melds(int id, int beside)
        {
            // The tile has to be lifted first, because the marks looked up next show only while
            // one is carried.
            var target = player.Lifts(id).TileView(beside).Rect.WorldPosition;
            var marks = player.Engine.Root.AndChildren().Where(thing => thing.Name == "DropMark").Select(mark => mark.Rect.WorldPosition);
            // Without any mark the tile is dropped on the neighbour itself.
            return player.MovesTo(marks.DefaultIfEmpty(target).MinBy(mark => Vector2.Distance(mark, target))).Releases().Settles();
        }

        /// <summary>Drags tiles until these groups stand at the beginning of the rack, each with a gap behind it.</summary>
        public TestPlayer Arranges(IReadOnlyList<int[]> groups)
        {
            var rack = player.Rack;
            Dictionary<SlotIndex, int?> wanted = [];
            Tile.PlaceGroups<int>(rack.RowCount, rack.ColumnCount, [.. groups, []], (row, column, id) =>
            {
                // Each tile also claims the slot to its right as a gap, and the next tile of the
                // group overwrites that. Three tiles from column 0 leave ids in columns 0 to 2 and
                // null in column 3, provided they come from left to right.
                wanted[new(row, column)] = id;
                if (column + 1 < rack.ColumnCount) wanted[new(row, column + 1)] = null;
            });
            // Loops over a copy, since entries are removed on the way; what remains in the
            // dictionary are the slots still to be put right.
            foreach (var (index, id) in wanted.ToList())
            {
                wanted.Remove(index);
                var slot = rack.GetSlotByIndex(index);
                // A wrong tile, or one in a gap, goes to the last free slot. That may be a slot
                // still wanted, as its own turn will clear it again.
                if (slot.Card?.Id != id && slot.Card is { } other) player.MovesTile(other.Id, rack.Slots.Last(IsFree).Index);
                // Skipped when the right tile already stands here, and for gaps, whose id is null.
                if (slot.IsEmpty && id is { } tile) player.MovesTile(tile, index);
            }
            return player;

            // A gap between finished groups has a tile on its left.
            bool IsFree(Slot slot) => slot.IsEmpty && (wanted.ContainsKey(slot.Index) || !IsBehindGroup(slot.Index));

            bool IsBehindGroup(SlotIndex index) =>
                index.Column > 0 && rack.GetSlotByIndex(new(index.Row, index.Column - 1)).Card is { } left
                && groups.Any(group => group[^1] == left.Id);
        }

        /// <summary>Does what a computer player would. Where the table has no way to do just that, it ends the turn as it can.</summary>
        public TestPlayer MakesTileMove()
        {
            var offer = player.WaitsForTurn().Waits(0.4).OkeyGame.OkeyAvailableMoves;
            // Without an offer there is nothing to answer, so no move is made.
            if (offer == null) return player;
            player.Makes(player.Referee!.ComputerMove()).Waits(player.LongestAnswer);
            // The same offer still standing after the longest answer time means that the move had
            // no effect.
            if (player.OkeyGame.OkeyAvailableMoves != offer || player.IsAsked<OpenHandAnimPanel>()) return player;
            return offer.CanGiveBackCard ? player.GivesBack() : player.Discards(player.Hand[^1].Id);
        }

        TestPlayer Settles() => player.Waits(0.3);

        void MovesTile(int id, SlotIndex to) => player.Drags(player.PlaceOfTile(id), player.PlaceOfSlot(to));

        // Tiles with an even id are thrown by a double click and odd ones by dragging, so both
        // ways get used: 4 is clicked, 7 is dragged.
        TestPlayer Makes(TableMove move) => (move.Command, move.Parameters) switch
        {
            (TAKE_CARD_FROM_DECK, _) => player.Draws(),
            (TAKE_CARD_FROM_PLAYER, _) => player.TakesDiscard(),
            (GIVE_BACK_CARD, _) => player.GivesBack(),
            (PLAY_CARD, var o) when o.Int("cardId") % 2 == 0 => player.ClicksTwice(player.TileView(o.Int("cardId"))).Settles(),
            (PLAY_CARD, var o) => player.Discards(o.Int("cardId")),
            (TRY_FINISH_GAME, var o) => player.Arranges(GroupsOf(o)).Finishes(o.Int("finishedCardId")),
            (OPEN_HAND_OKEY, var o) => player.Arranges(GroupsOf(o)).Waits(0.1)
                .Presses(GroupsOf(o)[0].Length == 2 ? "VURI101.OPEN_PAIR" : "VURI101.OPEN_RUN_SET").Settles(),
            (ADD_CARD, var o) => player.Adds(new(o)),
            _ => throw new InvalidOperationException($"No computer player sends {move.Command}"),
        };

        // Needs an offer that names the tile taken from the neighbour, and drags it back to the
        // pile it came from.
        TestPlayer GivesBack() =>
            player.DragsTile(player.OkeyGame.OkeyAvailableMoves!.LastTookCardFromPlayer!.Value, player.PlaceOfPile(3));

        TestPlayer Adds(AddCardViewModel meld)
        {
            // Taking the place of a laid tile goes before adding to a group, and only the first
            // item of either list is played.
            if (meld.ReplaceCardItems is [var replace, ..]) return player.Melds(replace.CardId, replace.ReplacedCardId);
            var add = meld.AddCardItems[0];
            var group = player.The<CellControllerGroup>().Groups.First(group => group.Index == add.GroupIndex).Ids;
            // The end tile tells the side: for a group 10, 11, 12, LEFT aims beside 10 and any
            // other way beside 12.
            return player.Melds(add.CardId, add.AddWay == ADD_WAY.LEFT ? group[0] : group[^1]);
        }
    }

    static List<int[]> GroupsOf(SFSObject move) => [.. move.Array("cardGroups")!.IntLists.Select(group => group.ToArray())];
}
