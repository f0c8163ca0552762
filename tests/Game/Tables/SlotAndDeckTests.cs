using System.Numerics;
using Tarvo.Engine.UI;
using Tarvo.Game.Tables.Pieces;
using Tarvo.Game.Tables.Pieces.Sorters;
using Tarvo.Game.Tables.Placements;
using Tarvo.Game.Tables.Slots;

namespace Tarvo.Tests.Game.Tables;

/// <summary>A grid is written as its slots: a digit for a card, a dot for a gap, a slash between rows.</summary>
public sealed class SlotAndDeckTests : EngineTest
{
    [Theory]
    [InlineData("..123.", "9", 2, true, "..9123")]
    [InlineData("0.1234", "9", 2, true, "019234")] // no gap to the right
    [InlineData("0123456", "6", 2, true, "0162345")] // its own slot is the gap
    [InlineData("012/...", "9", 1, true, "012/.9.")] // a full row sends it to a free stretch
    [InlineData(".1..2..", "89", 0, false, ".1892..")]
    [InlineData("1.2.3.", "13", 1, false, "1.2.3.")] // no room for two: both go back
    public void A_drop_lands_in_the_nearest_slots(string before, string dropped, int column, bool shifts, string after)
    {
        var grid = Grid(before);
        var cards = dropped.Select(digit => grid.CardActors.Find(card => card.Id == digit - '0') ?? Card(digit - '0')).ToList();
        cards[0].Rect.Position = grid.GetSlotPos(new(0, column)) + new Vector2(9, 9);
        Assert.True(grid.Put(cards, isForced: true, shifts));
        Assert.Equal(after, Write(grid));
        engine.Step(0);
        engine.Step(1);
        Assert.All(grid.CardActors, card => Assert.Equal(grid.GetSlotPos(grid.IndexOnSlot(card)), card.Rect.Position));
    }

    [Theory]
    [InlineData("..1...2", "..1.9.2")]
    [InlineData("12./..3", "12./9.3")] // a stretch goes on in the next row
    [InlineData("123/45.", "123/459")]
    public void A_card_without_a_slot_goes_one_step_into_a_free_stretch(string before, string after)
    {
        var grid = Grid(before);
        grid.PutNotChange(Card(9), 0, isImmediately: true);
        Assert.Equal(after, Write(grid));
    }

    [Fact]
    public void Groups_end_at_gaps_at_the_end_of_a_row_and_at_the_excluded_card()
    {
        var grid = Grid("56.7/8...");
        Assert.Equal([[5, 6], [7], [8]], grid.CardIdsBySlotGroup());
        Assert.Equal([[5], [7], [8]], grid.CardIdsBySlotGroup(excludeId: 6));
    }

    [Fact]
    public void A_group_of_grids_takes_the_nearer_one_and_refuses_even_a_forced_drop_when_all_are_full()
    {
        SlotController left = Grid(".", x: -300), right = Grid(".", x: 300);
        var group = new SlotControllerGroup(left, right);
        group.SetSlots([new(1, 1, 1), new(1, 1, 1)]);
        bool[] accepted = [.. Enumerable.Range(1, 3).Select(id => group.Put([Card(id, x: 100)], isForced: true, isShiftable: false))];
        Assert.Equal([true, true, false], accepted);
        Assert.Equal([2, 1], group.SelectedCardsIDs);
    }

    [Fact]
    public void Slots_that_were_placed_by_hand_take_cards_where_they_stand()
    {
        UIRect[] places = [.. ((int[])[0, 70, 200]).Select(x => engine.Create($"At{x}").Add<OpacityGroup>().AtCenter(x, 30, 50, 70).Rect)];
        var grid = engine.Create("Grid").Add(new SlotController { SlotsInLine = places }).AtCenter(40, 200, 0, 0);
        grid.SetSlots(1, 2, 1);

        Assert.True(grid.Put([Card(1, x: 90)], isForced: false, isShiftable: false));
        engine.Step(0);
        engine.Step(1);

        Assert.Equal(places[1].WorldPosition, grid.CardActors[0].Rect.WorldPosition);
        Assert.Equal([true, true, false], places.Select(place => place.Object.ActiveSelf));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void An_offset_shifts_a_placement_but_not_its_point(bool isReal)
    {
        IGamePlacement place = isReal ? new GamePlacement(engine.Create("Place").Rect, 0.5f) : new VirtualGamePlacement(default);
        (place.Position, place.Scale, place.Rotation, place.OffSet) = (new(100, 40), 2, new(0, 0, 30), new(10, -5));
        Assert.Equal((new(110, 35), 2, new(0, 0, 30)), (place.Position, place.Scale, place.Rotation));

        place.OffSet = null;
        Assert.Equal(new(100, 40), place.Position);
    }

    [Fact]
    public void Actions_that_are_set_while_a_card_moves_belong_to_its_next_motion()
    {
        var (card, story) = (Card(1), "");
        var step = new MoveArgs(new Vector2(100)) { AnimTime = 0.5 };
        card.OnComplete(() => story += "arrived1 ").OnFinish(() => story += "over1 ").MoveCard(step);
        card.OnStart(() => story += "began2 ").OnComplete(() => story += "arrived2 ").OnFinish(() => story += "over2");
        card.MoveCard(step with { IsDeactiveOnComplete = true, OnStart = () => story += "left2 " });
        engine.Step(0);
        engine.Step(1);
        Assert.Equal("over1 began2 left2 arrived2 over2", story);
        Assert.False(card.Object.ActiveSelf);
    }

    [Fact]
    public void A_step_that_sends_its_card_elsewhere_as_it_ends_is_the_last_of_its_motion()
    {
        var (card, story) = (Card(1), "");
        var back = new MoveArgs(Vector2.Zero) { AnimTime = 0.5 };
        var there = new MoveArgs(new Vector2(100)) { AnimTime = 0.5, OnComplete = () => card.OnComplete(() => story += "back").MoveCard(back) };
        card.OnComplete(() => story += "never ").OnFinish(() => story += "over ").MoveCard(there, there);
        for (var i = 0; i < 4; i++) engine.Step(0.5);
        Assert.Equal(("over back", Vector2.Zero), (story, card.Rect.Position));
    }

    [Fact]
    public void A_card_that_is_sent_elsewhere_in_each_frame_still_moves()
    {
        var card = Card(1);
        foreach (var goal in (int[])[100, 200])
        {
            engine.Post(() => card.MoveCard(new MoveArgs(new Vector2(goal)) { AnimTime = 0.5 }));
            engine.Step(0.1);
        }
        Assert.NotEqual(Vector2.Zero, card.Rect.Position);
    }

    [Fact]
    public void A_pile_shows_its_newest_two_tiles_and_remembers_all()
    {
        var pile = new ThrowDeck(engine.Root, new PointCardSorter(new VirtualGamePlacement(default)), 1, null);
        CardActor[] tiles = [Card(5), Card(9), Card(17)];
        foreach (var tile in tiles) pile.Add(tile, isSort: true);
        Assert.Equal([false, true, true], tiles.Select(tile => tile.Object.ActiveSelf));
        Assert.Same(tiles[2], pile.GetCard());
        Assert.Equal([5, 9], pile.CardIds);
    }

    CardActor Card(int id, float x = 0)
    {
        var card = engine.Create("Card").Add<CardActor>();
        (card.Id, card.Rect.Position) = (id, new(x, 0));
        return card;
    }

    SlotController Grid(string slots, float x = 40)
    {
        var rows = slots.Split('/');
        var grid = engine.Create("Grid").Add(new SlotController { Offset = new(60, -90) }).AtCenter(x, 200, 0, 0);
        grid.SetSlots(rows.Length, rows[0].Length, 1);
        foreach (var (slot, digit) in grid.Slots.Zip(string.Concat(rows)))
        {
            if (digit != '.') grid.Put(slot.Index, Card(digit - '0'), 0, isImmediately: true);
        }
        return grid;
    }

    static string Write(SlotController grid) =>
        string.Join('/', grid.Slots.Chunk(grid.ColumnCount)
            .Select(row => string.Concat(row.Select(slot => slot.Card?.Id.ToString() ?? "."))));
}
