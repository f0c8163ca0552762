/*
 * Plays rounds of the two tile games through a simulated player and checks that the rack, stack
 * and piles the player sees agree with the Referee, whose seats hold the server's tiles. A test
 * deals a known hand or joins a table, acts with pointer, keys or buttons, waits for a message, a
 * turn or a table state, and then compares. Arrangement is the order of the player's rack by slot,
 * while MySeat.Rack and Player.Hand are the server's and the player's views of the same tiles.
 * Network delay must be set after the opening moves when only the later ones should be slow.
 */
using System.Numerics;
using Tarvo.Engine.UI;
using Tarvo.Game.Shell;
using Tarvo.Game.Sounds;
using Tarvo.Game.Tables;
using Tarvo.Game.Tables.Okey;
using Tarvo.Game.Tables.Okey.Vuri101;
using Tarvo.Game.Tables.Pieces;
using Tarvo.Game.Tables.Screens;
using Tarvo.Rules;
using static Tarvo.Harness.Steps.TileDeals;

namespace Tarvo.Tests.Game.Tables;

/// <summary>The rack, the stack and the piles, which both tile games have.</summary>
public sealed class OkeyTests : TileTableTest
{
    [Theory]
    [InlineData(GAME_TYPES.OKEY_CLASSIC)]
    [InlineData(GAME_TYPES.OKEY_101)]
    public void A_game_is_played_to_its_result_with_the_pointer_alone(GAME_TYPES game)
    {
        Player.JoinsTable(game).WaitsForTurn();
        // From here on the tiles are compared after each message, so a mismatch that the next
        // message would mend still fails the test.
        ComparesTilesAfterEachMessage();
        while (true)
        {
            // The wait ends either with a move to make or with the finished table, so having no
            // move afterwards means that the game is over and the loop may end.
            world.Until(() => Player.HasMove || Player.TableState == GameHUD.GAME_STATES.FINISH, most: 200);
            if (!Player.HasMove) break;
            AssertShowsTheReferee();
            Player.MakesMove();
            Assert.False(Player.Sees(Menus.SitBack));
        }
        Player.WaitsFor(Menus.GameResult);
    }

    /// <summary>
    /// Random drags in the midst of play must neither lose nor double a tile, with and without
    /// network delay. The fixed seed repeats the same sequence of numbers, so a failure can be
    /// replayed; adding or removing a call to random changes all that follows.
    /// </summary>
    [Theory]
    [InlineData(GAME_TYPES.OKEY_CLASSIC, 0.0)]
    [InlineData(GAME_TYPES.OKEY_CLASSIC, 0.3)]
    [InlineData(GAME_TYPES.OKEY_101, 0.0)]
    [InlineData(GAME_TYPES.OKEY_101, 0.3)]
    public void No_tile_is_lost_under_a_player_who_drags_at_random(GAME_TYPES game, double delay)
    {
        Player.BeginsWith(game, game == GAME_TYPES.OKEY_101 ? Runs : Finished);
        world.Network.Delay = delay;
        var random = new Random(7);
        // Stops early once the round is over or the stack is down to four tiles, so that the
        // comparison stays within one round.
        for (var spell = 0; spell < 10 && Referee.CurrentRound == 1 && Referee.StackSize > 4; spell++)
        {
            for (var i = 0; i < 20; i++)
            {
                if (Player.IsAsked<Vuri101RightPanel>() && random.Next(4) == 0) Player.PressesAt(new(1810, random.Next(20, 290)));
                else if (random.Next(8) == 0) Player.PressesAt(new(90, random.Next(30, 190)));
                // One drag in five rests for 0.7 first, long enough to lift a whole group instead
                // of a single tile.
                Player.HoldsAt(Somewhere()).Waits(random.Next(5) == 0 ? 0.7 : 0).MovesTo(Somewhere()).Releases();
            }
            // SeatToMove is 0 between rounds. Then, or in a later round, there is no running turn
            // left to compare.
            if (Player.Waits(1).Referee is not { SeatToMove: > 0, CurrentRound: 1 }) break;
            AssertShowsTheReferee();
            // So that the turn never runs out, and nobody moves while the table is compared.
            Player.MakesMove().PlaysUntil(() => !Player.IsAsked<Vuri101RightPanel>() && !Player.HasMove).WaitsForTurn();
        }

        // Of ten draws, one each goes to the stack, pile 0, pile 3 and the middle of the table;
        // the other six fall in the low band with y from 20 to 299. The upper bounds of Next are
        // exclusive.
        Vector2 Somewhere() => random.Next(10) switch
        {
            0 => Player.PlaceOfStack,
            1 => Player.PlaceOfPile(0),
            2 => Player.PlaceOfPile(3),
            3 => new(random.Next(500, 1400), random.Next(450, 700)),
            _ => new(random.Next(200, 1690), random.Next(20, 300)),
        };
    }

    /// <summary>
    /// R2 belongs to the run R1 to R4, so finishing with it leaves a broken hand and is refused. K2
    /// is the spare tile, and throwing it on the stack wins.
    /// </summary>
    [Fact]
    public void A_refused_finish_breaks_no_group_and_the_right_tile_then_wins()
    {
        Begin();
        var before = Arrangement;
        Player.Finishes(Id("R2")).WaitsToRead("OKEY.FINISH_FAILED");
        Assert.Equal(before, Arrangement);

        Assert.True(Player.Lifts(Id("K2")).Reads("OKEY.FINISH"));
        Player.MovesTo(Player.PlaceOfStack).Releases().WaitsFor(Menus.GameResult, most: 2);
        Assert.Contains(SOUNDS.SOFT_CHIMES, Player.Ask(() => AudioManager.Played));
    }

    [Fact]
    public void Who_has_a_finished_hand_is_sent_to_the_stack_and_not_to_the_discards()
    {
        AssertSentTo(Begin().OkeyGame.OkeyInspectorElements.HighlightStack, "OKEY.TURN.FINISH");
        // Taking R2 out of its run changes no tile in the hand, only the arrangement, yet the hint
        // must turn from finishing to discarding. Sorting by runs and sets restores the group and
        // with it the first hint.
        Player.DragsTile(Id("R2"), Player.PlaceOfSlot(new(1, 16)));
        AssertSentTo(Player.OkeyGame.OkeyInspectorElements.HighlightPlayCard, "OKEY.TURN.DISCARD");
        Player.Presses("OKEY.SORT.RUN_SET").Waits(0.3);
        AssertSentTo(Player.OkeyGame.OkeyInspectorElements.HighlightStack, "OKEY.TURN.FINISH");
        Player.PressesAt(Player.PlaceOfStack).Waits(0.5);
        Assert.False(Player.Reads("OKEY.ALREADY_TOOK_CARD"));

        void AssertSentTo(MoveHighlight place, string hint)
        {
            // Compares the whole list of glowing highlights, so a second one that glows beside the
            // expected one fails too.
            Assert.Equal([place], Player.All<MoveHighlight>().Where(light => light.Object.InChildren<Image>()?.Object.Name == "Glow"));
            Assert.True(Player.Reads(hint), $"{Player}");
        }
    }

    /// <summary>
    /// With a finished hand, a double click on B6 would spoil a run and must do nothing, while the
    /// same gesture on the spare K2 counts as the finish.
    /// </summary>
    [Fact]
    public void A_double_click_throws_no_finished_hand_away_and_wins_with_the_last_tile()
    {
        Begin().ClicksTwice(Player.TileView(Id("B6"))).Waits(0.3);
        Assert.Equal(15, MySeat.Rack.Count);
        Assert.False(Player.Reads("OKEY.FINISH_FAILED"));

        Player.ClicksTwice(Player.TileView(Id("K2"))).WaitsFor(Menus.GameResult, most: 2);
    }

    [Fact]
    public void Each_refusal_is_explained_also_right_after_another()
    {
        // R2 is moved away first, because with a finished hand a press on the stack does not bring
        // the message about a tile already taken.
        Begin().DragsTile(Id("R2"), Player.PlaceOfSlot(new(1, 16)));
        Player.PressesAt(Player.PlaceOfStack).WaitsToRead("OKEY.ALREADY_TOOK_CARD");
        Player.Finishes(Id("R2")).Waits(1);
        Assert.True(Player.Reads("OKEY.FINISH_FAILED"), $"{Player}");
    }

    [Fact]
    public void A_click_on_the_own_pile_tells_how_to_discard_also_when_tiles_lie_there() =>
        Begin().Discards(Id("R2")).WaitsForTurn().Draws().PressesAt(Player.PlaceOfPile(0)).WaitsToRead("OKEY.PUT_HERE_BTN_NOTIFICATION");

    /// <summary>
    /// K13 is the okey here. In the first case it stands in for K8 and stays in the rack while K2
    /// is thrown; in the second it takes the place of K2 and is itself the last tile. Both must
    /// show exactly one tile face down.
    /// </summary>
    [Theory]
    [InlineData("K8", "K2")]
    [InlineData("K2", "K13")]
    public void The_result_shows_an_okey_face_down_in_the_winners_rack_and_as_the_last_tile(string replaced, string last)
    {
        Player.BeginsWith(GAME_TYPES.OKEY_CLASSIC, Finished.Replace(replaced, "K13")).Finishes(Id(last)).WaitsFor(Menus.GameResult);

        var back = Player.Ask(() => CardPackController.Instance.GetCardSprite(CardActor.CARD_BACK));
        Assert.Single(Player.All<Image>(), tile => tile.Object.Name == "Tile" && tile.Sprite == back);
    }

    [Fact]
    public void A_finish_that_the_server_refuses_gives_back_the_tile_and_the_moves()
    {
        Begin();
        var before = Arrangement;
        // An extra tile on the server's side alone makes the server refuse a hand that looks
        // finished to the player. It has to go again before the comparison, or the two racks would
        // differ by K5.
        MySeat.Rack.Add(Id("K5"));
        Player.Finishes(Id("K2")).WaitsToRead("OKEY.FINISH_FAILED");
        MySeat.Rack.Remove(Id("K5"));
        AssertShowsTheReferee();
        Assert.Equal(before, Arrangement);
    }

    /// <summary>
    /// Resting 0.7 on B6 lifts B5, B6 and B7 together, and a pile takes only one tile, so the rack
    /// must return to its former order.
    /// </summary>
    [Fact]
    public void A_group_that_is_dropped_on_the_pile_comes_back_with_the_reason()
    {
        Begin();
        var before = Arrangement;
        Player.HoldsAt(Player.PlaceOfTile(Id("B6"))).Waits(0.7).MovesTo(Player.PlaceOfPile(0)).Releases().WaitsToRead("OKEY.DRAG_ONE_TILE");
        Assert.Equal(before, Arrangement);
    }

    [Fact]
    public void Only_two_clicks_on_the_same_tile_soon_after_each_other_discard_it()
    {
        // Breaks the finished hand, since otherwise a double click on K2 would win the game
        // instead of discarding.
        Begin().DragsTile(Id("R2"), Player.PlaceOfSlot(new(1, 16)));
        var (tile, other) = (Player.PlaceOfTile(Id("K2")), Player.PlaceOfTile(Id("B6")));
        // Two near misses: K2 twice but 0.6 apart, then K2 and B6 in quick succession. The last
        // wait keeps the press on B6 from counting with the clicks that follow.
        Player.PressesAt(tile).Waits(0.6).PressesAt(tile).PressesAt(other).Waits(0.6);
        Assert.Equal(15, MySeat.Rack.Count);

        // The presses start 0.9 apart, but only 0.4 passes between release and next press. This
        // must still count as a double click, so the gap is what matters and not the time the
        // button is down.
        for (var click = 0; click < 2; click++) Player.HoldsAt(tile).Waits(0.5).Releases().Waits(0.4); // a slow hand
        Assert.DoesNotContain(Id("K2"), MySeat.Rack);
    }

    [Fact]
    public void A_held_tile_brings_its_group_and_a_dropped_tile_pushes_its_neighbours()
    {
        // A row has 17 slots, so slot (1, 9) is index 17 + 9 = 26. B6 was held and lands there,
        // with B5 at 25 and B7 at 27.
        Begin().HoldsAt(Player.PlaceOfTile(Id("B6"))).Waits(0.7).MovesTo(Player.PlaceOfSlot(new(1, 9))).Releases();
        Assert.Equal(Ids("B5 B6 B7").Cast<int?>(), Arrangement[25..28]);

        // Slot (1, 9) is now taken by B6, so K2 pushes B6 and B7 one slot to the right and B5
        // stays.
        Player.DragsTile(Id("K2"), Player.PlaceOfSlot(new(1, 9)));
        AssertStands("B5 K2 B6 B7");
        AssertShowsTheReferee();
    }

    [Fact]
    public void A_press_between_two_tiles_takes_one_of_them()
    {
        var between = (Begin().PlaceOfTile(Id("B5")) + Player.PlaceOfTile(Id("B6"))) / 2;

        Player.Drags(between, Player.PlaceOfSlot(new(1, 16))).Waits(0.6);
        // Either neighbour will do, but one must have arrived in slot (1, 16), the last of the
        // rack.
        Assert.Contains(Arrangement[^1], new int?[] { Id("B5"), Id("B6") });
    }

    [Fact]
    public void Going_back_undoes_a_sort_but_not_after_the_server_has_thrown_a_tile()
    {
        // K2 is moved by hand first, so that going back must restore the player's own order and
        // not merely a sorted one.
        Begin().DragsTile(Id("K2"), Player.PlaceOfSlot(new(1, 16)));
        var before = Arrangement;
        Player.Presses("OKEY.SORT.PAIR").Waits(0.1);
        Assert.NotEqual(before, Arrangement);
        Player.Presses("OKEY.SORT.GO_BACK");
        Assert.Equal(before, Arrangement);

        // Sorts once more so that there is something to undo, then lets the turn run out. The
        // order remembered from before the throw may name a tile that has left the hand, so the
        // button must be gone.
        Player.Discards(Id("R2")).WaitsForTurn().Presses("OKEY.SORT.PAIR");
        MissesTurn();
        world.Until(() => Player.Hand.Count == 15);
        Assert.False(Player.CanPress("OKEY.SORT.GO_BACK"));
    }

    [Fact]
    public void On_a_distant_server_a_tile_can_be_thrown_before_the_drawn_one_is_known()
    {
        Begin().Discards(Id("R2")).WaitsForTurn();
        // Set only now, so that the opening moves run without this delay and just the draw is
        // still under way when K2 is thrown.
        world.Network.Delay = 0.4;
        Player.PressesAt(Player.PlaceOfStack);
        AssertCanThrowAtOnce("K2");
    }

    [Fact]
    public void A_tile_that_is_thrown_before_the_drawn_one_is_known_is_heard_once()
    {
        Begin().Discards(Id("R2")).WaitsForTurn();
        world.Network.Delay = 0.4;
        Player.PressesAt(Player.PlaceOfStack).ClicksTwice(Player.TileView(Id("K2")));
        // The earlier discard of R2 may already be in the count, so the test compares counts
        // before and after the server's news takes K2 from the hand, rather than expecting a fixed
        // number.
        var heard = Heard();
        world.Until(() => !Player.Hand.Exists(tile => tile.Id == Id("K2")));
        Assert.Equal(heard, Heard());

        int Heard() => Player.Ask(() => AudioManager.Played.Count(sound => sound == SOUNDS.DISCARD_TILE));
    }

    [Fact]
    public void Each_turn_is_announced_once_however_many_moves_it_takes()
    {
        Begin().Discards(Id("R2")).WaitsForTurn().Draws().WaitsForTurn().Discards(Id("K2")).WaitsForTurn();
        // Three turns are begun: the first, the one after R2 and the one after K2. The second
        // holds two moves, a draw and a discard, and must still sound once.
        Assert.Equal(3, Player.Ask(() => AudioManager.Played.Count(sound => sound == SOUNDS.MY_TURN)));
    }

    [Fact]
    public void A_drawn_tile_that_is_still_unknown_is_sorted_with_the_leftovers()
    {
        Begin().Discards(Id("R2")).WaitsForTurn();
        world.Network.Delay = 1;
        Player.Draws().Presses("OKEY.SORT.PAIR").Waits(0.1);
        // The id -1 stands for the drawn tile until the server names it. After the sort it must
        // lie in the last slot.
        Assert.Equal(-1, Player.Rack.SelectedCardsIDs[^1]);
        AssertShowsTheReferee();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_tile_over_the_own_pile_is_not_discarded_when_a_menu_opens_or_the_window_loses_the_pointer(bool isMenu)
    {
        Begin().HoldsAt(Player.PlaceOfTile(Id("K2"))).MovesTo(Player.PlaceOfPile(0));
        // The button is released while the menu is open, and the second Escape closes the menu
        // again. Losing the focus must end the drag even without a release.
        if (isMenu) Player.Hits(Key.Escape).Releases().Hits(Key.Escape);
        else Player.LosesFocus();
        Player.Waits(0.3);
        Assert.Empty(MySeat.Discards);
        AssertShowsTheReferee();
    }

    /// <summary>
    /// Without a rest the tile is dragged singly; 0.7 is the rest that lifts a group.
    /// </summary>
    [Theory]
    [InlineData(0.0)]
    [InlineData(0.7)]
    public void Tiles_that_are_held_while_the_turn_runs_out_come_to_rest(double hold)
    {
        Begin().Discards(Id("R2")).WaitsForTurn();
        Player.HoldsAt(Player.PlaceOfTile(Id("K2"))).Waits(hold).MovesTo(new(900, 600));
        // One discard is R2, and the second is the one made for the player when time runs out.
        // Only after it is the button released, so the drag outlives the turn.
        world.Until(() => MySeat.Discards.Count == 2);
        Player.Waits(0.3).Releases().Hits(Key.Enter);
        AssertShowsTheReferee();
    }

    [Fact]
    public void A_group_that_is_held_while_the_computer_draws_and_discards_returns_to_its_slots()
    {
        Begin().Discards(Id("R2")).WaitsForTurn();
        Player.HoldsAt(Player.PlaceOfTile(Id("O10"))).Waits(0.7).MovesTo(new(900, 600));
        world.Until(() => MySeat.Discards.Count == 2);
        Player.Waits(0.3).Releases().Waits(0.3);
        AssertStands("O9 O10 O11 O12");
    }

    [Theory]
    [InlineData(GAME_TYPES.OKEY_CLASSIC)]
    [InlineData(GAME_TYPES.OKEY_101)]
    public void A_connection_that_drops_during_a_draw_brings_the_player_back_to_the_same_table(GAME_TYPES game)
    {
        // Waits until another seat is to move, so that the following turn is met from its start
        // and the draw has not yet been made. The connection then drops while the button is down
        // on the stack.
        Player.JoinsTable(game)
            .HurriesUntil(() => Referee.Seats.Sum(seat => seat.Discards.Count) > 10 && Referee.SeatToMove != MySeat.PlayerId);
        Player.WaitsForTurn().HoldsAt(Player.PlaceOfStack).DropsAndReturns().Releases();
        AssertShowsTheReferee();
        Player.MakesMove();
        AssertShowsTheReferee();
    }

    [Theory]
    [InlineData(0.0, 0)]
    [InlineData(28.0, 4)] // meanwhile the computer has exchanged two tiles
    [InlineData(null, 0)] // the program was closed
    public void The_player_s_own_order_of_the_rack_survives_a_lost_connection(double? secondsAway, int mostChanged)
    {
        Player.BeginsWith(GAME_TYPES.OKEY_CLASSIC, "R1 R2 R3 R7 B2 B5 B8 B12 O1 O4 O10 K3 K6 K9 K13").Discards(Id("K13"));
        // Puts two tiles apart by hand, so that a rack merely sorted anew after the return would
        // differ from the arrangement noted before.
        Player.DragsTile(Id("R2"), Player.PlaceOfSlot(new(1, 15))).DragsTile(Id("B5"), Player.PlaceOfSlot(new(1, 13)));
        var before = Arrangement;

        if (secondsAway is { } seconds) Player.DropsAndReturns(seconds).Waits(1);
        else Player.Restarts().WaitsFor(Menus.GameTable).Waits(1);

        Assert.InRange(before.Zip(Arrangement).Count(slot => slot.First != slot.Second), 0, mostChanged);
    }

    [Fact]
    public void The_tile_just_drawn_is_still_marked_after_a_lost_connection()
    {
        Begin().Discards(Id("R2")).WaitsForTurn().Draws();
        // Single also fails when no tile or more than one is marked, here and after the return.
        var drawn = Player.Hand.Single(tile => tile.IsNewCard).Id;

        Player.DropsAndReturns().Waits(1);

        Assert.Equal(drawn, Player.Hand.Single(tile => tile.IsNewCard).Id);
    }

    [Fact]
    public void A_won_hand_is_finished_also_for_a_player_whose_connection_has_ended()
    {
        // With K13 as the okey, the hand is won: R1 to R4 and K13 as R5, then B4 to B6, three
        // twos, O7 to O9, and K9 to throw.
        Player.BeginsWith(GAME_TYPES.OKEY_CLASSIC, "R1 R2 R3 R4 K13 B4 B5 B6 K2 B2 O2 O7 O8 O9 K9");
        // Kept in locals before the player quits, so that the waiting and the check go on with the
        // same table and seat.
        var (referee, seat) = (Referee, MySeat);

        Player.Do(Player.Engine.Quit);
        world.Until(() => referee.SeatToMove != seat.PlayerId);

        Assert.Equal([0], seat.RoundScores);
    }

    [Fact]
    public void The_others_do_not_wait_long_for_a_player_who_is_cut_off_at_the_beginning_of_a_turn()
    {
        Begin();
        var (referee, seat) = (Referee, MySeat);

        Player.Do(Player.Engine.Quit);

        world.Until(() => referee.SeatToMove != seat.PlayerId, most: 15);
    }

    /// <summary>
    /// K2 wins this deal with runs, so its refusal shows that the choice of pairs binds the player.
    /// </summary>
    [Fact]
    public void A_player_who_goes_for_pairs_sees_all_discards_and_can_no_longer_finish_with_runs()
    {
        Begin().Presses("OKEY.GO_PAIR").Presses("ARE_YOU_SURE.YES").Waits(0.3);
        Assert.Equal(4, Player.All<DiscardedTilesPopover>().Count());
        Player.Presses("OKEY.HIDE_DISCARDS").Finishes(Id("K2")).WaitsToRead("OKEY.FINISH_FAILED");
        Assert.Empty(Player.All<DiscardedTilesPopover>());

        // Each pass ends with a draw, so it is the player's turn again and no other seat adds a
        // discard while the images are counted against the piles.
        for (var turn = 0; turn < 3; turn++) Player.Discards(Player.Hand[0].Id).WaitsForTurn().Draws();
        Player.Presses("OKEY.SHOW_DISCARDS");
        var listed = Player.Engine.Root.AllInChildren<Image>().Count(image => image.Object.Name == "Discarded");
        Assert.Equal(Referee.Seats.Sum(seat => seat.Discards.Count), listed);
    }

    [Fact]
    public void Each_list_of_discards_closes_by_itself_and_after_the_last_one_all_can_be_shown_again()
    {
        Begin().Presses("OKEY.GO_PAIR").Presses("ARE_YOU_SURE.YES").Waits(0.3);

        for (var left = 3; left >= 0; left--)
        {
            Player.Presses("CloseDiscards").Waits(0.3);
            Assert.Equal(left, Player.All<DiscardedTilesPopover>().Count());
        }

        Player.Presses("OKEY.SHOW_DISCARDS");
        Assert.Equal(4, Player.All<DiscardedTilesPopover>().Count());
    }

    [Fact]
    public void An_empty_stack_takes_up_the_piles()
    {
        // With two tiles in the stack, the draws of the other seats after R2 use it up, and the
        // piles are taken up.
        Player.BeginsWith(GAME_TYPES.OKEY_CLASSIC, Finished, stack: 2).Discards(Id("R2")).WaitsToRead("OKEY.RESET_DISCARD_TILES");
        AssertShowsTheReferee();
        // The player has not drawn since throwing R2, so this discard is refused. The reason must
        // show within 0.7, though the news about the piles has only just appeared.
        Assert.True(Player.Discards(Player.Hand[0].Id).Waits(0.7).Reads("OKEY.TOOK_CARD_BEFORE_PLAY"), "The answer doesn't wait for the news");
    }

    [Theory]
    [InlineData(GAME_TYPES.OKEY_CLASSIC)]
    [InlineData(GAME_TYPES.OKEY_101)]
    public void A_player_who_returns_between_two_rounds_gets_only_the_new_tiles(GAME_TYPES game)
    {
        Player.JoinsTable(game).HurriesToResult().DropsAndReturns();
        // Proves that the return fell between two rounds, when no seat is to move.
        Assert.Equal(0, Referee.SeatToMove);

        Player.WaitsForTurn();

        // Both sides are sorted because only the tiles matter here, not their slots; a tile left
        // over from the old round or dealt twice would show.
        Assert.Equal(MySeat.Rack.Order(), Player.Hand.Select(tile => tile.Id).Order());
    }

    /// <summary>
    /// Deals R1 to R4, B5 to B7, O9 to O12 and a further group with K2 to spare. The player starts
    /// with 15 tiles and can throw or finish at once, without drawing.
    /// </summary>
    TestPlayer Begin() => Player.BeginsWith(GAME_TYPES.OKEY_CLASSIC, Finished);

    [Fact]
    public void A_wide_window_has_a_longer_rack_whose_groups_outlast_a_restart_and_a_narrower_window()
    {
        // Slot (1, 22) exists only in the wide window, as 1920 x 1080 has the 17 columns 0 to 16.
        // After the restart the wide size is set again before the order is compared.
        Player.Resizes(2520, 1080).BeginsWith(GAME_TYPES.OKEY_CLASSIC, TileDeals.Finished).DragsTile(Id("K2"), Player.PlaceOfSlot(new(1, 22)));
        var arranged = Arrangement;
        Player.Restarts().Resizes(2520, 1080).WaitsFor(Menus.GameTable).Waits(1);
        Assert.Equal(arranged, Arrangement);

        // K2 now stands beyond the last column and has to find another slot, which must not tear
        // the groups apart.
        Player.Resizes(1920, 1080).Waits(0.3);
        Assert.Equal(17, Player.Rack.ColumnCount);
        foreach (var group in (string[])["R1 R2 R3 R4", "B5 B6 B7", "O9 O10 O11 O12"]) AssertStands(group);
        AssertShowsTheReferee();
    }
}
