/*
 * Plays rounds of Okey 101 from fixed racks and compares what the client shows with what the
 * server's referee holds. A test deals a rack, arranges and lays tiles by presses and drags, and
 * often waits for the turn again before the step that it is about. Network delay is set only just
 * before that step, so the preparation runs at full speed. Some tests change the referee's racks
 * or piles directly, to force a refusal or a certain discard; the client learns of a changed pile
 * by dropping the connection and returning. Tiles are named by a letter and a number, with a star
 * for the second copy, and K13 acts as the okey in these deals.
 */
using System.Numerics;
using Tarvo.Engine;
using Tarvo.Engine.UI;
using Tarvo.Game.Look;
using Tarvo.Game.Shell;
using Tarvo.Game.Tables;
using Tarvo.Game.Tables.Messages.Okey;
using Tarvo.Game.Tables.Okey;
using Tarvo.Game.Tables.Okey.Vuri101;
using Tarvo.Game.Tables.Pieces;
using Tarvo.Protocol;
using Tarvo.Rules;
using Tarvo.Rules.Okey;
using static Tarvo.Harness.Steps.TileDeals;
using TableMeld = Tarvo.Game.Tables.Okey.Vuri101.Meld;

namespace Tarvo.Tests.Game.Tables;

/// <summary>Opening, adding and taking back.</summary>
public sealed class Okey101Tests : TileTableTest
{
    const string OpenRuns = "VURI101.OPEN_RUN_SET", OpenPairs = "VURI101.OPEN_PAIR", Meld = "VURI101.MELD", MoveBack = "VURI101.MOVE_BACK";

    [Fact]
    public void An_opening_that_is_taken_back_returns_to_its_slots_and_leaves_the_seat_unopened()
    {
        Begin(Runs).OpensRuns();
        AssertShowsTheReferee();
        Player.Presses(MoveBack);
        AssertShowsTheReferee();
        // K13 stands for B11 here, so the run must return with the okey in the middle and not
        // sorted to its own number.
        AssertStands("B10 K13 B12");
        Assert.True(Player.CanPress("OKEY.GO_PAIR"));

        // R10 is moved away from its run, so what still stands together is no longer enough to
        // open and the same button is refused.
        Player.DragsTile(Id("R10"), Player.PlaceOfSlot(new(0, 16))).Presses(OpenRuns).WaitsToRead("VURI101.CAN'T_OPEN_HAND_NOTIFICATION");
        Assert.False(MySeat.HasOpened);
    }

    /// <summary>The gaps are hardly a pixel wide: part of one more or less, and some would close.</summary>
    [Theory]
    [InlineData(1280, 720)]
    [InlineData(1366, 768)]
    public void Laid_tiles_stand_at_whole_pixels_from_each_other(int width, int height)
    {
        Begin(Runs).OpensRuns().Resizes(width, height).Waits(0.5);
        AssertAreEven(); // in the own turn they are larger
        // The discard ends the turn, which changes the size of the laid tiles, so the gaps are
        // measured a second time.
        Player.Discards(Id("K1")).Waits(0.5);
        AssertAreEven();

        void AssertAreEven() => Assert.All(Player.The<CellControllerGroup>().Groups, group =>
        {
            // Measured in screen pixels, not in the scene's units, because only there does a
            // fraction make one gap look wider than the next.
            var places = group.Cards.Select(tile => Player.Engine.Screen.ToPixels(tile.Rect.WorldPosition).X).ToList();
            Assert.All(places.Zip(places.Skip(1), (one, next) => next - one), gap => Assert.Equal(MathF.Round(gap), gap, 0.02f));
        });
    }

    [Fact]
    public void An_opening_can_be_taken_back_to_its_slots_also_after_a_lost_connection()
    {
        Player.BeginsWith(GAME_TYPES.OKEY_101, Runs).OpensRuns().DropsAndReturns().Presses(MoveBack).Waits(0.5);
        AssertShowsTheReferee();
        AssertStands("B10 K13 B12");
    }

    [Fact]
    public void An_opening_that_is_taken_back_to_a_sorted_rack_keeps_its_groups()
    {
        // The rack is sorted while the runs lie on the table, so their old slots may be taken when
        // they come back.
        Begin(Runs).OpensRuns().WaitsForTurn().Presses("OKEY.SORT.RUN_SET").Waits(0.5).Presses(MoveBack).Waits(0.5);
        AssertShowsTheReferee();
        // K13 is again the test of order: sorted by its own number it would leave the gap between
        // B10 and B12.
        foreach (var group in (string[])["R10 R11 R12", "B10 K13 B12", "O8 O9 O10 O11 O12"]) AssertStands(group);
    }

    [Fact]
    public void Tiles_that_come_back_while_the_rack_is_being_sorted_are_sorted_in()
    {
        string[] groups = ["R11 R12 R13", "B11 B12 B13", "K11 K12 K13"];
        Begin($"{string.Join(' ', groups)} R11* R12* B11* B12* K11* K12* O1 O3 O5 O7 O9 O13 K1")
            .Arranges([.. groups.Select(Ids)]).Waits(0.3)
            .Presses(OpenRuns).Waits(0.3).WaitsForTurn();
        // From here the answer to taking back arrives after the sort button was pressed, so the
        // tiles return to a rack that has already been sorted.
        world.Network.Delay = 0.5;

        Player.Presses(MoveBack).Presses("OKEY.SORT.PAIR").Waits(2);

        // One tile of each pair was on the table and its twin on the rack, so the pairs exist only
        // if the returned tiles were sorted in as well.
        foreach (var pair in (string[])["R11* R11", "K12* K12"]) AssertStands(pair);
        Assert.True(Player.CanPress("OKEY.SORT.GO_BACK"));
        AssertShowsTheReferee();
    }

    [Fact]
    public void Ten_pairs_keep_their_gaps_and_count_as_ten_in_the_opening()
    {
        // Ten pairs and two single tiles make the 22 of the player who begins. O8 is thrown
        // afterwards, so the pair score is read once the turn is over.
        Begin("R1 R1* B3 B3* O5 O5* K7 K7* R9 R9* B11 B11* O13 O13* K2 K2* R4 R4* B6 B6* O8 K10");
        Player.Presses("OKEY.SORT.PAIR").Waits(0.2).Presses(OpenPairs).Waits(0.3).WaitsForTurn().Discards(Id("O8"))
            .WaitsToRead("VURI101_PLAYER_INFO_PANEL.PAIR_SCORE", 10);
        AssertShowsTheReferee();
    }

    [Fact]
    public void A_tile_that_joins_a_set_pushes_none_of_it_aside()
    {
        // The groups are worth 33 + 33 + 27 + 12 = 105, enough to open. K9 stays on the rack as
        // the one tile missing from the set of nines.
        string[] groups = ["R10 R11 R12", "B10 B11 B12", "R9 B9 O9", "O3 O4 O5"];
        Begin($"{string.Join(' ', groups)} K9 R1 R4 R7 B1 B4 B7 K1 K4 K7").Arranges([.. groups.Select(Ids)]).Waits(0.3)
            .Presses(OpenRuns).Waits(0.3).WaitsForTurn();
        var place = Place();

        Player.Presses(Meld).Waits(1);

        // K9 has joined the set by now, and R9 must stand exactly where it stood before.
        Assert.Equal(place, Place());

        Vector2 Place() => Player.TileView(Id("R9")).Rect.WorldPosition;
    }

    [Fact]
    public void On_a_distant_server_a_tile_can_be_thrown_right_after_others_were_added_to_the_table()
    {
        Begin(Runs).OpensRuns().WaitsForTurn();
        world.Network.Delay = 0.4;
        // The answer to the meld is still under way when the next line tries to throw K1.
        Player.Presses(Meld);
        AssertCanThrowAtOnce("K1");
    }

    [Fact]
    public void On_a_distant_server_a_key_that_can_be_used_again_does_not_turn_grey_in_between()
    {
        Begin(Runs).OpensRuns().WaitsForTurn();
        var key = Player.The<Vuri101RightPanel>().GetButtonRects(Vuri101RightPanel.Buttons.MELDING).Object.Get<ButtonLook>()!;
        world.Network.Delay = 0.15;
        // Checked at the end of each frame, because a short change while the move is under way
        // would be over again by the time the test could look.
        Player.FrameEnded += (_, _) => Assert.NotEqual(Plates.Idle.Top, key.Top.Sprite);
        Player.Melds(Id("O7"), beside: Id("O8")).Waits(1);
    }

    [Fact]
    public void The_worth_of_the_rack_stays_as_it_was_while_the_round_s_panels_fade()
    {
        var panel = Begin(Runs).OpensRuns().The<Vuri101ScorePanel>();
        Player.HurriesToResult();
        // Asks only whether the label's direct parent is active, not the whole chain above it, so
        // the text is still found when a panel higher up is already hidden.
        var shown = panel.Object.AllInChildren<Label>(withInactive: true).Where(label => label.Object.Parent is { ActiveSelf: true });
        Assert.Contains(shown, label => label.Text.StartsWith("Left in hand", StringComparison.Ordinal));
    }

    [Fact]
    public void On_a_distant_server_a_tile_can_be_thrown_right_after_going_for_pairs()
    {
        Begin(Pairs).Presses("OKEY.GO_PAIR");
        // Set between the button and its confirmation, so only the move itself is slow. The player
        // still holds the first turn's extra tile and may therefore discard right after it.
        world.Network.Delay = 0.4;
        Player.Presses("ARE_YOU_SURE.YES");
        AssertCanThrowAtOnce("K2");
    }

    [Fact]
    public void On_a_distant_server_the_last_tile_finishes_right_after_others_were_added_to_the_table()
    {
        string[] groups = ["R9 R10 R11", "B9 B10 B11", "O9 O10 O11", "K9 K10 K11", "R1 R2 R3", "B1 B2 B3"];
        // After the opening R4, B12, R12 and K1 are left. The first three fit R1 R2 R3, B9 B10 B11
        // and R9 R10 R11, so the meld leaves K1 alone to finish with.
        Begin($"{string.Join(' ', groups)} R4 B12 R12 K1").Arranges([.. groups.Select(Ids)]).Waits(0.3).Presses(OpenRuns).Waits(0.3);
        Player.WaitsForTurn();
        world.Network.Delay = 0.4;
        Player.Presses(Meld).Finishes(Id("K1")).WaitsFor(Menus.GameResult, most: 3);
    }

    [Fact]
    public void A_tile_that_was_thrown_after_a_refused_move_comes_back_with_the_refusal()
    {
        Begin(Runs).OpensRuns().WaitsForTurn();
        world.Network.Delay = 0.4;
        // Without O7 on its side the server has to refuse the meld, although the client rightly
        // believes it possible.
        MySeat.Rack.Remove(Id("O7"));
        Player.Presses(Meld).ClicksTwice(Player.TileView(Id("K1"))).Waits(0.6);
        // Put back once the meld has been judged, so that the final comparison finds both sides
        // holding the same tiles.
        MySeat.Rack.Add(Id("O7"));
        Player.Waits(1);
        // The throw of K1 was built on the meld that failed and must not stand alone.
        Assert.Empty(MySeat.Discards);
        AssertShowsTheReferee();
    }

    [Fact]
    public void A_tile_that_only_comes_too_early_is_refused_without_a_wrong_reason()
    {
        Begin(Runs).OpensRuns().WaitsForTurn();
        world.Network.Delay = 0.4;
        // K1 goes out to finish before the meld is answered. The rack holds more tiles, so the
        // finish is refused, and the player must not read a reason that belongs to another
        // mistake.
        Player.Presses(Meld).Finishes(Id("K1"));
        Assert.False(Player.Reads("OKEY.COLLECT_BEFORE_PLAY"));
        AssertShowsTheReferee();
    }

    [Theory]
    [InlineData("Take")]
    [InlineData("OKEY.GIVE_BACK")]
    [InlineData("ARE_YOU_SURE.YES")]
    public void On_a_distant_server_no_tile_leaves_the_rack_after_a_move_that_no_discard_can_follow(string move)
    {
        // Throwing R7 and waiting brings a turn in which nothing has been drawn yet. That is why
        // none of the three moves may be followed by a discard, not even going for pairs.
        Begin(Pairs).Discards(Id("R7")).WaitsForTurn();
        var tile = Player.TileView(Id("R1"));
        var (place, pile) = (Player.PlaceOf(tile), Player.PlaceOfPile(3));
        // Giving back needs a taken tile and the confirmation needs an open question, so both are
        // prepared before the delay is set.
        if (move == "OKEY.GIVE_BACK") Player.TakesDiscard();
        if (move == "ARE_YOU_SURE.YES") Player.Presses("OKEY.GO_PAIR");

        world.Network.Delay = 0.4;
        // The two presses on one spot would throw the tile if the client allowed it. The places
        // were looked up beforehand, so nothing comes between the move and the presses.
        Player.PressesAt(move == "Take" ? pile : Player.PlaceOf(move)).PressesAt(place).PressesAt(place).Waits(0.3);

        Assert.Equal(place, Player.PlaceOf(tile));
        AssertShowsTheReferee();
    }

    [Fact]
    public void The_banner_blocks_the_rack_and_closes_on_a_press_only_after_a_second()
    {
        var stack = Begin(Runs).OpensRuns().PlaceOfStack;
        // Tries to throw K1 on the own pile while the banner is up. The drag must have no effect,
        // and the press right after it must not close the banner.
        Player.Drags(Player.TileView(Id("K1")).Rect.WorldPosition, Player.PlaceOfPile(0)).PressesAt(stack);
        Assert.True(Player.IsAsked<OpenHandAnimPanel>());
        Assert.Empty(MySeat.Discards);
        for (var click = 0; click < 5; click++) Player.Waits(0.15).PressesAt(stack); // impatience doesn't keep it open
        Assert.False(Player.IsAsked<OpenHandAnimPanel>());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_opening_is_announced_once_also_to_who_has_returned_since(bool hasReturned)
    {
        string[] groups = ["R10 R11 R12 R13", "B10 B11 B12 B13", "O10 O11 O12"];
        // K2 is moved away from K1 and K3, so the first opening leaves that run on the rack for a
        // second one. The other three groups bring 46 + 46 + 33 = 125 points.
        Player.BeginsWith(GAME_TYPES.OKEY_101, $"{string.Join(' ', groups)} K1 K2 K3 R1 R5 B3 B7 O1 O6 K7 K9")
            .Arranges([.. groups.Select(Ids)]).DragsTile(Id("K2"), Player.PlaceOfSlot(new(1, 16))).Presses(OpenRuns).Waits(0.3);
        Assert.True(Player.IsAsked<OpenHandAnimPanel>());
        if (hasReturned) Player.DropsAndReturns();

        Player.WaitsForTurn().Waits(0.5).Arranges([Ids("K1 K2 K3")]).Presses(OpenRuns).Waits(0.3);

        // Shows that the second laying really happened; without it the missing banner would prove
        // nothing.
        Assert.DoesNotContain(Id("K1"), MySeat.Rack);
        Assert.False(Player.IsAsked<OpenHandAnimPanel>());
    }

    [Fact]
    public void The_large_view_outlasts_a_lost_connection()
    {
        Player.BeginsWith(GAME_TYPES.OKEY_101, Runs).Discards(Id("K1")).Presses("Expand").DropsAndReturns();
        Assert.True(Player.The<Vuri101ExpandPanel>().PlayerPrefExpadMode);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_result_names_the_penalty_for_discarding_an_okey_once(bool hasReturned)
    {
        // A stack of two ends the round soon. K13 is the okey, and throwing it costs 101.
        Player.BeginsWith(GAME_TYPES.OKEY_101, Runs, stack: 2).Discards(Id("K13"));
        if (hasReturned) Player.DropsAndReturns();

        Player.HurriesToResult().WaitsToRead("RESULT.PENALTY", 101);
        // The next round has to end without the line, since the penalty belongs to the round in
        // which it was earned.
        world.Until(() => !Player.Sees(Menus.GameResult));
        Assert.False(Player.HurriesToResult().Waits(1).Reads("RESULT.PENALTY", 101));
    }

    [Fact]
    public void A_discard_that_fits_a_group_is_told_as_the_reason_of_its_penalty() =>
        Begin(Runs).OpensRuns().WaitsForTurn().Discards(Id("O7")).WaitsToRead("VURI101.PENALTY_NOTIFICATION", Player.Name, 101);

    [Fact]
    public void The_own_penalty_can_be_read_to_its_end_whatever_is_pressed_meanwhile()
    {
        Player.BeginsWith(GAME_TYPES.OKEY_101, Runs).Discards(Id("K13")).WaitsToRead("VURI101.PENALTY_NOTIFICATION.OKEY", Player.Name, 101);

        // Pressing a tile twice and a second's wait must neither hide nor replace the
        // notification.
        Assert.True(Player.ClicksTwice(Player.Hand[0]).Waits(1).Reads("VURI101.PENALTY_NOTIFICATION.OKEY", Player.Name, 101));
    }

    [Fact]
    public void A_dropped_tile_joins_a_group_or_takes_the_okeys_place()
    {
        // O7 lengthens the run that starts with O8. B11 takes the place of K13 in B10 K13 B12, and
        // the okey comes back to the rack.
        Begin(Runs).OpensRuns().WaitsForTurn().Melds(Id("O7"), beside: Id("O8")).Melds(Id("B11"), beside: Id("K13"));
        Assert.Contains(Id("K13"), MySeat.Rack);
        Assert.DoesNotContain(Id("O7"), MySeat.Rack);
        AssertShowsTheReferee();
    }

    [Theory]
    [InlineData("O7 O8 O9 O10 O11 O12", "O4 O5 O6", "O4")] // the five fits only after the six; a third tile on one side doesn't
    [InlineData("O7 O8 O9 O10 K13 O12", "O11 O6 O13", "K13")]
    [InlineData("R13 B13 O13|B9 K13 O9", "K9 R9 B1", "K13 B1")] // a set frees its okey only when it is full
    [InlineData("R13 B13 O13|B9 K13 K13*", "B8 B1 B2", "B8 B1 B2")] // a tile with two okeys grows only as a set
    public void The_meld_button_adds_all_that_may_be_added(string groups, string tiles, string left)
    {
        // The two fixed runs give 42 + 33 = 75 points. The groups of the row lift that above 101,
        // as R13 B13 O13 does with 39.
        int[][] laid = [.. $"R9* R10 R11 R12|B10 B11 B12|{groups}".Split('|').Select(Ids)];
        // Limits the comparison to laid and tested tiles, so the K tiles that fill the rack up to
        // 22 do not count. Laid tiles are included because an okey may come back.
        int[] used = [.. laid.SelectMany(group => group), .. Ids(tiles)];
        var rack = $"R9* R10 R11 R12 B10 B11 B12 {groups.Replace('|', ' ')} {tiles} K1 K1* K3 K3* K5 K5*";
        Begin(rack).Arranges(laid).Waits(0.3).Presses(OpenRuns).Waits(0.3).WaitsForTurn().Presses(Meld).Waits(0.3);
        Assert.Equal(Ids(left).Order(), MySeat.Rack.Intersect(used).Order());
        AssertShowsTheReferee();
    }

    [Theory]
    [InlineData(4, "K13")]
    [InlineData(3, "B11")] // no further turn: the okey would cost 101
    public void In_the_last_turn_the_meld_button_takes_no_okey(int stack, string left)
    {
        Player.BeginsWith(GAME_TYPES.OKEY_101, Runs, stack).OpensRuns().WaitsForTurn().Presses(Meld).Waits(0.3);
        // R13 and O7 are added in both cases. Only the exchange differs: K13 left means that B11
        // took its place, B11 left means that the okey stayed on the table.
        Assert.Equal(Ids(left), MySeat.Rack.Intersect(Ids("R13 O7 B11 K13")));
    }

    [Fact]
    public void An_okey_that_is_not_skipped_is_listed_at_every_side_that_it_fits()
    {
        string[] groups = ["R10 R11 R12 R13", "B10 B11 B12 B13", "R5 B5 O5"];
        Begin($"{string.Join(' ', groups)} K13 R1 R3 R7 B1 B3 B7 O1 O3 O8 K1").Arranges([.. groups.Select(Ids)]).Waits(0.3)
            .Presses(OpenRuns).Waits(0.3);

        // Both limits are switched off to see the plain list: the okey is not skipped and no tile
        // is held back.
        var meld = new TableMeld(Player.OkeyGame.SpecialId) { SkipOkey = false, AddUntilStayOneCard = false };
        var adds = meld.GetCardsCanBeAdded(Player.The<CellControllerGroup>().Groups, Ids("K13")).Adds;

        // The two runs end at 13, so the okey fits only on their left as a 9. The set of fives
        // lacks one colour and takes it on either side.
        Assert.Equal(
            [(Id("R10"), ADD_WAY.LEFT), (Id("B10"), ADD_WAY.LEFT), (Id("R5"), ADD_WAY.LEFT), (Id("R5"), ADD_WAY.RIGHT)],
            adds.Select(add => (add.Group.Ids[0], add.Way)));
    }

    [Fact]
    public void The_meld_button_splits_no_group_that_can_be_laid_down_whole()
    {
        string[] groups = ["R10 R11 R12 R13", "B10 B11 B12 B13", "O4 O5 O6"];
        Begin($"{string.Join(' ', groups)} O7 O8 O9 R9 K1 K1* K3 K3* K5 K5* K7").Arranges([.. groups.Select(Ids)]).Waits(0.3)
            .Presses(OpenRuns).Waits(0.3).WaitsForTurn().Arranges([Ids("O7 O8 O9")]).Presses(Meld).Waits(0.3);
        // O7 could join O4 O5 O6, but it stands in a run of its own and stays. R9 is gone because
        // it fits R10 and belongs to no group.
        Assert.Equal(Ids("O7 O8 O9"), MySeat.Rack.Intersect(Ids("O7 O8 O9 R9")).Order());

        Player.Presses(OpenRuns).Waits(0.3);
        // The run goes down whole with the opening button, and K1 K1* K3 K3* K5 K5* K7 remain.
        Assert.Equal(7, MySeat.Rack.Count);
    }

    [Fact]
    public void The_meld_button_adds_the_taken_tile_also_when_all_others_stand_in_groups()
    {
        Player.BeginsWith(GAME_TYPES.OKEY_101, Runs).OpensRuns().WaitsForTurn().Discards(Id("K1")).WaitsForTurn();
        // Player ids count from 1 and the list from 0, so adding 2 gives the seat before: for id 1
        // it is index 3, the last one.
        var previous = Referee.Seats[(MySeat.PlayerId + 2) % 4];
        MySeat.Rack.Clear();
        // Each of the five tiles belongs to a run or a pair, so the taken R13 will be the only
        // loose one.
        MySeat.Rack.AddRange(Ids("K1* K2 K3 B1 B1*"));
        previous.Discards[^1] = Id("R13");
        ((IDictionary<int, Okey101Table.LaidGroup>)((Okey101Table)Referee).LaidGroups)[9] = new(previous.PlayerId, Ids("R1 R1*"));
        // The return shows the client the racks and piles that were changed above. Only then can
        // the groups be arranged and R13 be taken.
        Player.DropsAndReturns().WaitsForTurn().Arranges([Ids("K1* K2 K3"), Ids("B1 B1*")]).TakesDiscard().WaitsForTurn().Presses(Meld).Waits(0.3);

        // The five are untouched and R13 is not among them, so it went to the table without
        // breaking a group.
        Assert.Equal(Ids("K1* K2 K3 B1 B1*").Order(), MySeat.Rack.Order());
    }

    [Fact]
    public void A_side_that_has_taken_two_tiles_is_still_full_after_a_return()
    {
        string[] groups = ["R10 R11 R12", "B10 B11 B12", "O8 O9 O10 O11"];
        Begin($"{string.Join(' ', groups)} O7 O6 O5 R1 R4 R7 B1 B4 B7 K1 K4 K8").Arranges([.. groups.Select(Ids)]).Waits(0.3)
            .Presses(OpenRuns).Waits(0.3).WaitsForTurn().Presses(Meld).Waits(0.3).DropsAndReturns().WaitsForTurn();
        // The meld put O7 and O6 to the left of O8, and O5 would be the third there. Plain
        // highlighting shows that the client still knows this after the return.
        Assert.Equal(CardActor.HIGHLIHTS.DEFAULT, Player.TileView(Id("O5")).Highlight);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)] // adds a tile to the table instead
    public void After_tiles_were_laid_down_none_comes_back_as_new_from_a_lost_connection(bool adds)
    {
        Begin(Runs);
        if (adds) Player.OpensRuns();
        // Ends the first turn and draws in the second, so that a freshly drawn tile is on the rack
        // before tiles are laid down.
        Player.Discards(MySeat.Rack[^1]).WaitsForTurn().Draws();
        if (adds) Player.Presses(Meld).Waits(0.3);
        else Player.OpensRuns();

        Player.DropsAndReturns().Waits(1);

        // The mark of the drawn tile must not come back with the return, nor move to another tile.
        Assert.DoesNotContain(Player.Hand, tile => tile.IsNewCard);
    }

    [Fact]
    public void Each_tile_left_to_a_player_of_pairs_counts_twice()
    {
        Begin(Pairs).Presses("OKEY.SORT.PAIR").Waits(0.2).Presses(OpenPairs).Waits(0.3);
        // Twelve tiles are left after five pairs went down. They add up to 82, so the label has to
        // read 164.
        Assert.Contains($"Left in hand: {2 * (11 + 13 + 2 + 4 + 6 + 8 + 10 + 12 + 1 + 3 + 5 + 7)}", Player.Texts);
    }

    [Fact]
    public void A_tile_that_the_table_does_not_take_comes_back_with_the_reason()
    {
        Begin(Runs).DragsTile(Id("K1"), new(900, 800)).WaitsToRead("VURI101.OPEN_BEFORE_MELD");
        // Holding the tile for 0.7 seconds before moving it is another gesture than a plain drag,
        // and it has a reason of its own.
        Player.HoldsAt(Player.PlaceOfTile(Id("R10"))).Waits(0.7).MovesTo(new(900, 800)).Releases().WaitsToRead("VURI101.LAY_BY_BUTTON");
        Player.OpensRuns().WaitsForTurn().DragsTile(Id("K1"), new(900, 800)).WaitsToRead("VURI101.TILE_DOES_NOT_FIT");
        AssertShowsTheReferee();
    }

    [Fact]
    public void A_refused_meld_comes_back_and_can_be_made_again()
    {
        Begin(Runs).OpensRuns().WaitsForTurn();
        // The server lacks O7, so both melds below are refused. The second one can only be tried
        // if the first was properly taken back.
        MySeat.Rack.Remove(Id("O7"));
        Player.Melds(Id("O7"), Id("O8")).Melds(Id("O7"), Id("O8"));
        MySeat.Rack.Add(Id("O7"));
        AssertShowsTheReferee();
        // With O7 restored the same gesture goes through, so the refusals have left nothing
        // locked.
        Player.Melds(Id("O7"), Id("O8"));
        Assert.DoesNotContain(Id("O7"), MySeat.Rack);
    }

    [Fact]
    public void A_tile_that_is_moved_on_the_rack_close_below_the_own_pile_is_not_thrown()
    {
        // Grips K1 50 units above its middle. The pointer then passes close to the own pile,
        // although the tile stays on its row.
        var top = Begin(Runs).DragsTile(Id("K1"), Player.PlaceOfSlot(new(0, 16))).PlaceOfTile(Id("K1")) + new Vector2(0, 50);
        Player.Drags(top, top - new Vector2(87, 0)).Waits(0.3);
        AssertShowsTheReferee();
        // 87 units to the left are one slot, from 16 to 15.
        Assert.Equal(new(0, 15), Player.Rack.IndexOnSlot(Player.TileView(Id("K1"))));
    }

    [Fact]
    public void A_taken_discard_blocks_the_turn_until_it_is_given_back()
    {
        var taken = Begin(Pairs).Discards(Id("R7")).WaitsForTurn().OkeyGame.LeftThrowDeck.CardIds[^1];
        // With a taken discard in hand the stack is closed, and the wait shows that the turn does
        // not go on by itself. The discard below is refused for the same reason.
        Player.TakesDiscard().PressesAt(Player.PlaceOfStack).WaitsToRead("OKEY.TILE_MUST_IN_OPEN_HAND_PLAY").Waits(5);
        Player.Discards(Id("R1")).WaitsToRead("OKEY.TILE_MUST_IN_OPEN_HAND_PLAY");
        AssertShowsTheReferee();
        Player.DragsTile(taken, Player.PlaceOfPile(3));
        Assert.DoesNotContain(taken, MySeat.Rack);
        AssertShowsTheReferee();
        // The tile was given back, so it cannot be taken a second time in this turn.
        Player.PressesAt(Player.PlaceOfPile(3)).WaitsToRead("OKEY.CANT_PLAY_CARD");
    }

    [Theory]
    [InlineData("O7")]
    [InlineData("O6")]
    [InlineData("O6*")] // its twin will do as well
    public void A_taken_discard_that_fits_beside_an_own_tile_goes_to_the_table_with_it(string dragged)
    {
        // O2 becomes O6*, so the rack holds the twin of the tile that will be taken as well as O7,
        // which links either of them to O8.
        Player.BeginsWith(GAME_TYPES.OKEY_101, Runs.Replace("O2", "O6*")).OpensRuns().WaitsForTurn().Discards(Id("K1")).WaitsForTurn();
        PutsOnLeftPile(Id("O6"));
        Player.DropsAndReturns().WaitsForTurn().TakesDiscard().Melds(Id(dragged), beside: Id("O8"));
        // Two of the three tiles went down with one drag, since a six reaches the run only through
        // O7. Exactly one six stays, whichever tile was dragged.
        Assert.Single(MySeat.Rack.Intersect(Ids("O6 O6* O7")));
        AssertShowsTheReferee();
        // That K3 may be thrown shows that the taken discard counts as used, even when its twin
        // was the one dragged.
        Player.Discards(Id("K3"));
        Assert.Equal(Id("K3"), MySeat.Discards[^1]);
    }

    [Fact]
    public void A_discard_that_is_dragged_to_the_table_in_one_go_stays_there_on_a_slow_connection()
    {
        Player.BeginsWith(GAME_TYPES.OKEY_101, Runs).OpensRuns().WaitsForTurn().Discards(Id("K1")).WaitsForTurn();
        PutsOnLeftPile(Id("O7*"));
        Player.DropsAndReturns().WaitsForTurn();
        world.Network.Delay = 0.3;
        // The tile is dropped on the table before the server has confirmed that it was taken, so
        // the meld has to follow the taking by itself.
        Player.Drags(Player.PlaceOfPile(3), Player.TileView(Id("O8")).Rect.WorldPosition).Waits(2);
        Assert.Contains(Id("O7*"), Player.The<CellControllerGroup>().Groups.SelectMany(group => group.Ids));
        AssertShowsTheReferee();
    }

    [Fact]
    public void A_discard_that_is_put_back_at_once_is_given_back_on_a_slow_connection()
    {
        var (pile, aside) = (Player.BeginsWith(GAME_TYPES.OKEY_101, Runs).Discards(Id("K1")).WaitsForTurn().PlaceOfPile(3), new Vector2(0, 200));
        var top = Player.OkeyGame.LeftThrowDeck.CardIds[^1];
        world.Network.Delay = 0.3;
        // Lifts the discard 200 units away from the pile and returns it in one gesture, before the
        // server has answered the taking.
        Player.HoldsAt(pile).MovesTo(pile - aside).MovesTo(pile).Releases().Waits(2);
        Assert.DoesNotContain(top, MySeat.Rack);
        // The offer to take it stands again, so the turn is back where it began and not merely
        // without the tile.
        Assert.True(Player.OkeyGame.OkeyAvailableMoves!.CanTakeCard);
        AssertShowsTheReferee();
    }

    [Fact]
    public void A_second_press_on_take_back_does_not_give_the_neighbours_tile_away()
    {
        // O1 replaces O12, so the run of O tiles is completed only by the O12 that is put on the
        // left pile.
        Player.BeginsWith(GAME_TYPES.OKEY_101, Runs.Replace("O12", "O1")).Discards(Id("K1")).WaitsForTurn();
        PutsOnLeftPile(Id("O12"));
        Player.DropsAndReturns().WaitsForTurn().TakesDiscard().OpensRuns().WaitsForTurn();
        // The place is kept, because after the first press the button there reads differently and
        // could not be found by its old text.
        var button = Player.PlaceOf(MoveBack);
        world.Network.Delay = 0.2;
        // Waits only until giving back becomes possible and presses the same spot at once, as in a
        // double press. The tile must survive this, while the deliberate press further down gives
        // it away.
        Player.PressesAt(button).WaitsUntil(() => Player.CanPress("OKEY.GIVE_BACK")).PressesAt(button).Waits(1);
        Assert.Contains(Id("O12"), MySeat.Rack);
        Player.Presses("OKEY.GIVE_BACK").Waits(1);
        Assert.DoesNotContain(Id("O12"), MySeat.Rack);
    }

    [Fact]
    public void A_taken_discard_stays_in_its_own_group_when_another_tile_is_dragged_to_the_table()
    {
        // The two exchanges put O4 and O5 on the rack, so the taken O6 can form a run of its own
        // as well as join O7 and O8.
        Player.BeginsWith(GAME_TYPES.OKEY_101, Runs.Replace("O2", "O4").Replace("R6", "O5")).OpensRuns().WaitsForTurn();
        Player.Discards(Id("K1")).WaitsForTurn();
        PutsOnLeftPile(Id("O6"));
        // O6 stands with O4 and O5, so the drag of O7 must not pull it along. The drag is refused,
        // and the opening button then lays the run, which leaves O7.
        Player.DropsAndReturns().WaitsForTurn().TakesDiscard().Arranges([Ids("O4 O5 O6")]).Melds(Id("O7"), beside: Id("O8"))
            .WaitsToRead("OKEY.TILE_MUST_IN_OPEN_HAND_PLAY").Presses(OpenRuns).Waits(0.3);
        Assert.Equal(Ids("O7"), MySeat.Rack.Intersect(Ids("O4 O5 O6 O7")));
    }

    [Fact]
    public void A_full_rack_opens_with_few_points_finishes_and_wins_with_the_lowest_score()
    {
        // Seven groups of 6 points make only 42, far below 101. They are allowed because together
        // with K9 they fill the rack.
        const string groups = "R1 R2 R3|B1 B2 B3|O1 O2 O3|K1 K2 K3|R1* R2* R3*|B1* B2* B3*|O1* O2* O3*";
        Begin($"{groups.Replace('|', ' ')} K9").Presses(OpenRuns).Waits(0.3).WaitsForTurn();
        Player.Finishes(Id("K9")).WaitsFor(Menus.GameResult, most: 2).WaitsToRead("×2");
        Player.WaitsToRead("GAME.ROUND_FINISH_NOTIFICATION", Player.Name);
    }

    [Fact]
    public void Who_finishes_with_the_okey_sees_the_pot_arrive()
    {
        string[] groups = ["R1 R2 R3", "B1 B2 B3", "O1 O2 O3", "K1 K2 K3", "R1* R2* R3*", "B1* B2* B3*", "O1* O2* O3*"];
        Begin($"{string.Join(' ', groups)} K13").Arranges([.. groups.Select(Ids)]).Waits(0.3).Presses(OpenRuns).Waits(0.3).WaitsForTurn();
        // Long enough for the finish to arrive, but before the result appears, which would cover
        // the pot.
        Player.Finishes(Id("K13")).Waits(1.2);
        Assert.False(Player.Sees(Menus.GameResult));
        Assert.True(Player.All<Label>().Single(label => label.Object.Name == "PotAmount").IsVisible());
    }

    [Fact]
    public void The_large_view_makes_way_for_the_pot_that_another_player_has_won()
    {
        Player.BeginsWith(GAME_TYPES.OKEY_101, Runs).Discards(Id("K1")).Presses("Expand").Waits(0.5);
        var winner = Player.OkeyGame.Players[2];
        Assert.False(Player.Reads(winner.PlayerName));

        // Sent straight from the server, so the pot moves without the round having to be played to
        // another player's win.
        Player.OnServer.Send(ServerGameCmds.MOVE_POT, new SFSObject().PutInt("pid", winner.PlayerId), Player.OnServer.Room);

        Assert.True(Player.Waits(1).Reads(winner.PlayerName));
    }

    [Fact]
    public void A_rack_without_a_tile_to_throw_does_not_go_down()
    {
        // The groups use up all 22 tiles. Laying them would leave none to throw, so the opening is
        // refused as a whole.
        string[] groups = ["R10 R11 R12 R13", "B10 B11 B12", "O8 O9 O10 O11", "K4 K5 K6 K7", "R1 R2 R3", "B1 B2 B3 B4"];
        Begin(string.Join(' ', groups)).Arranges([.. groups.Select(Ids)]).Presses(OpenRuns).WaitsToRead("OKEY.CANT_FINISH");
        AssertShowsTheReferee();
    }

    [Fact]
    public void The_clock_runs_on_through_the_moves_of_a_turn_also_after_a_return()
    {
        Player.BeginsWith(GAME_TYPES.OKEY_101, Runs).OpensRuns().WaitsForTurn().Waits(5).DropsAndReturns().WaitsForTurn().Waits(10);
        var clock = Player.The<Vuri101UpTimer>().Object.InChildren<AvatarRing>()!;
        // At least 15 of the 40 seconds are gone by now, so a clock that started anew at the meld
        // would leave the range below.
        var left = clock.TurnLeft;
        Player.Melds(Id("O7"), beside: Id("O8"));
        Assert.DoesNotContain(Id("O7"), MySeat.Rack);
        Assert.InRange(clock.TurnLeft, left - 2, left);
        Assert.Equal(40, clock.TurnLength);
    }

    [Fact]
    public void Thirty_five_groups_lie_apart_within_reach_and_large_enough_to_read()
    {
        var views = Player.BeginsWith(GAME_TYPES.OKEY_101, Runs).SeesFullTable().All<CardActor>().ToList();
        var tiles = views.ConvertAll(tile => tile.Rect.WorldCorners);
        var hint = Player.The<TurnHint>().Object.InChildren<Image>()!.Rect;
        // 106 is the full set: two copies of 52 tiles and two more. None may be missing from the
        // view.
        Assert.Equal(106, tiles.Count);
        Assert.All(tiles, tile =>
        {
            Assert.InRange(tile.Max.X - tile.Min.X, 32, 85);
            Assert.InRange(tile.Middle.X, 150, 1770);
            Assert.InRange(tile.Max.Y, 0, 1080);
            Assert.False(hint.Contains(tile.Middle));
            // Each tile finds only itself within 32 by 44 units, so no two lie on top of each
            // other.
            Assert.Single(tiles, other => Math.Abs(other.Middle.X - tile.Middle.X) < 32 && Math.Abs(other.Middle.Y - tile.Middle.Y) < 44);
        });
        Assert.All(views.Except(Player.Hand), tile =>
        {
            List<SceneObject> hits = [];
            Player.Engine.Stage.FindHits(tile.Rect.WorldPosition, hits);
            // A drop here must mean the table, and not the stack or a pile.
            Assert.Equal([TagList.CellController], hits.Select(hit => hit.Tag).OfType<string>());
        });
    }

    /// <summary>Has the previous seat throw another tile, which some rack must hold. The player sees it on the next return.</summary>
    void PutsOnLeftPile(int tile)
    {
        // Takes the last discard of that seat, so its pile must not be empty.
        var pile = Referee.Seats[Player.OkeyGame.LeftThrowDeck.PlayerId - 1].Discards;
        // The tile and the old discard change places, so no tile exists twice or is lost. Single
        // fails if no rack holds the tile, for instance because it was already laid.
        var rack = Referee.Seats.Select(seat => seat.Rack).Single(rack => rack.Contains(tile));
        (rack[rack.IndexOf(tile)], pile[^1]) = (pile[^1], tile);
    }

    /// <summary>
    /// The comparison is switched on only after the deal, and from then on client and referee are
    /// checked with each message, not just at a test's own assertions.
    /// </summary>
    TestPlayer Begin(string rack)
    {
        Player.BeginsWith(GAME_TYPES.OKEY_101, rack);
        ComparesTilesAfterEachMessage();
        return Player;
    }
}
