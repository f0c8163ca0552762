/*
 * Gives the tests of tile games a common way to compare the client's table with the referee's.
 * AssertShowsTheReferee waits for a quiet moment and then checks rack, piles, laid groups and the
 * place of each tile. ComparesTilesAfterEachMessage hooks into the table channels and checks only
 * where tiles belong, since they may still be moving. Both gather the views they expect and
 * compare them with those that exist, so a forgotten or doubled tile fails too.
 */
using System.Numerics;
using Tarvo.Game.Tables.Messages;
using Tarvo.Game.Tables.Messages.Okey;
using Tarvo.Game.Tables.Okey;
using Tarvo.Game.Tables.Okey.Vuri101;
using Tarvo.Game.Tables.Pieces;
using Tarvo.Rules.Okey;

namespace Tarvo.Tests.Game.Tables;

/// <summary>A player at a tile table, and the question whether the screen shows what the referee knows.</summary>
public abstract class TileTableTest(int players = 1) : CardTableTest(players)
{
    protected OkeyTable Referee => (OkeyTable)Player.Referee!;
    /// <summary>
    /// Player ids start at 1 and the referee's seats at 0, so player 3 is Seats[2]. The client's
    /// first player is the viewer.
    /// </summary>
    protected OkeySeat MySeat => Referee.Seats[Player.OkeyGame.Players[0].PlayerId - 1];

    /// <summary>The id in each slot.</summary>
    protected int?[] Arrangement => [.. Player.Rack.Slots.Select(slot => slot.Card?.Id)];

    protected void AssertStands(string group) => Assert.Contains(TileDeals.Ids(group), Player.Rack.Groups);

    /// <summary>Waits for the own turn, in which nobody else moves. Each tile must then have one view, which lies in its place.</summary>
    protected void AssertShowsTheReferee()
    {
        // The extra time lets tiles come to rest, because their places are compared below.
        var game = Player.WaitsForTurn().Waits(0.6).OkeyGame;
        // Both sides are sorted, as the player may arrange the rack freely and only its contents
        // have to agree.
        Assert.Equal(MySeat.Rack.Order(), Player.Rack.SelectedCardsIDs.Order());
        Assert.Equal(MySeat.Rack.Order(), Player.Hand.Select(tile => tile.Id).Order());
        Assert.Equal(Referee.StackSize, game.OkeyInspectorElements.OkeyMiddlePanel.DeckSize);
        // Collects the views that have a reason to exist. It grows by piles and laid groups, and
        // must in the end match all tiles on the screen.
        var shown = Player.Hand;
        foreach (var slot in Player.Rack.Slots.Where(slot => !slot.IsEmpty))
        {
            AssertLiesAt(Player.PlaceOfSlot(slot.Index), slot.Card);
            Assert.True(slot.Card is { CanPlay: true, IsRaycastable: true, Tint.A: 1, Rect.Scale.X: 1 },
                $"Tile {slot.Card.Id} is out of use");
        }
        // Two numberings meet here: the index counts the places on the screen from the viewer,
        // while PlayerId - 1 finds the referee's seat.
        foreach (var (index, view) in game.Players.Cast<OkeyPlayerActor>().Index())
        {
            var (seat, pile, module) = (Referee.Seats[view.PlayerId - 1], game.ThrowDeckByPlayerId(view.PlayerId), view.OkeySubModule);
            Assert.Equal((seat.IsGoingPair, seat.OpenHandScore), (module.IsGoingPair, module.OpenedHandPoint101));
            Assert.Equal(seat.Discards, pile.CardIds);
            // A pile keeps views only for its topmost tiles. With a Count of 2 the last two
            // discards must be there. Max makes an empty pile fail if the referee has any discard.
            Assert.Equal(seat.Discards.TakeLast(Math.Max(1, pile.Count)), pile.Items.Select(tile => tile.Id));
            pile.Items.ForEach(tile => AssertLiesAt(Player.PlaceOfPile(index), tile));
            shown.AddRange(pile.Items);
        }
        if (Referee is Okey101Table table) shown.AddRange(AssertShowsGroups(table));
        Assert.Equal(shown.Select(tile => tile.Id).Order(), Player.All<CardActor>().Select(tile => tile.Id).Order());
        // Ids that are 53 apart count as the same tile here. With an OkeyId of 5, tiles 5 and 58
        // must hide their face, and the others must show it.
        Assert.All(shown, tile => Assert.Equal(tile.Id % 53 != Referee.OkeyId, tile.ShowsFace));
    }

    /// <summary>Throws a tile while the answer to another move is on its way: it must go to the pile once, and stay there.</summary>
    protected void AssertCanThrowAtOnce(string tile)
    {
        var (view, pile) = (Player.TileView(TileDeals.Id(tile)), Player.PlaceOfPile(0));
        Player.ClicksTwice(view).Waits(0.3);
        // The place is checked in each round of waiting, not just at the end, so a tile that jumps
        // back to the rack before the referee has accepted it fails the test.
        world.Until(() =>
        {
            AssertLiesAt(pile, view);
            return MySeat.Discards.Contains(view.Id);
        }, most: 3);
        AssertShowsTheReferee();
    }

    /// <summary>Tiles are still on their way then, so it asks where each belongs, and that it has one view.</summary>
    protected void ComparesTilesAfterEachMessage() => ComparesTilesAfterEachMessage(Player, MySeat.Rack);

    /// <param name="rack">The tiles that only this viewer sees.</param>
    protected void ComparesTilesAfterEachMessage(TestPlayer viewer, IReadOnlyCollection<int> rack) => viewer.Do(() =>
    {
        TableChannels.OnDealCards.AddListener(_ => Compare());
        TableChannels.OnPlayCard.AddListener(_ => Compare());
        OkeyChannels.OnTakeCardFromDeck.AddListener(_ => Compare());
        OkeyChannels.OnTakeCardFromPlayer.AddListener(_ => Compare());
        OkeyChannels.OnGiveBackCard.AddListener(_ => Compare());
        OkeyChannels.OnOpenHandOkey.AddListener(_ => Compare());
        OkeyChannels.OnAddCard.AddListener(_ => Compare());
        OkeyChannels.OnCollectOpenedCards.AddListener(_ => Compare());

        void Compare()
        {
            // The game is fetched anew for each message. The rack too is read at that time, so a
            // caller must pass the referee's living collection and not a copy.
            var game = viewer.OkeyGame;
            var piles = Enumerable.Range(1, game.Players.Count).Select(game.ThrowDeckByPlayerId).ToList();
            Assert.Equal(rack.Order(), viewer.Hand.Select(tile => tile.Id).Order());
            // Compares whole piles, including tiles that no longer have a view. Pile numbers run
            // from 1, which gives the same order as the referee's seats.
            Assert.Equal(Referee.Seats.Select(seat => seat.Discards.ToArray()), piles.Select(pile => pile.CardIds.ToArray()));
            List<CardActor> shown = [.. viewer.Hand, .. piles.SelectMany(pile => pile.Items)];
            if (Referee is Okey101Table table)
            {
                var groups = viewer.The<CellControllerGroup>().Groups.OrderBy(group => group.Index).ToList();
                Assert.Equal(table.LaidGroups.Values.Select(laid => laid.Tiles), groups.Select(group => group.Ids));
                shown.AddRange(groups.SelectMany(group => group.Cards));
            }
            // CardsInUse must hold exactly the tiles found in hand, piles and groups: one more
            // would be a leftover, one fewer a lost view.
            Assert.Equal(shown.Select(tile => tile.Id).Order(), game.CardsInUse.Keys.Order());
        }
    });

    /// <summary>
    /// Allows a distance of less than 1, so rounding in the layout does no harm.
    /// </summary>
    static void AssertLiesAt(Vector2 place, CardActor tile) =>
        Assert.True(Vector2.Distance(place, tile.Rect.WorldPosition) < 1,
            $"Tile {tile.Id} is at {tile.Rect.WorldPosition}, not at {place}");

    List<CardActor> AssertShowsGroups(Okey101Table table)
    {
        var groups = Player.The<CellControllerGroup>().Groups.OrderBy(group => group.Index).ToList();
        Assert.Equal(table.LaidGroups.Values.Select(laid => laid.Tiles), groups.Select(group => group.Ids));
        foreach (var cell in Player.All<CellController>())
        {
            // A cell keeps its tiles both by group and in one list, and the two must agree in
            // order as well.
            Assert.Equal(cell.Groups.SelectMany(group => group.Cards), cell.CardActors);
            foreach (var slot in cell.Slots.Where(slot => !slot.IsEmpty))
                AssertLiesAt(cell.Rect.ToWorld(slot.Placement.Position), slot.Card);
        }
        return [.. groups.SelectMany(group => group.Cards)];
    }
}
