/*
 * Checks opening, adding, discarding, scoring and the computer player of Okey101Table by setting
 * up exact racks in a real game. Hold writes tiles straight into the rack of the seat to move,
 * while Open, Meld, Throw and Draw send real commands, so the table's own turn order and refusals
 * apply. A turn needs its draw before its discard, except for the starter, who begins with the
 * extra tile. OpenWith, OpenAndPass and ComeRound combine these steps to bring seat 1 to the
 * position a test is about. Scores are read from the finishround message in seat order.
 */
using Tarvo.Protocol;
using Tarvo.Rules;
using Tarvo.Rules.Okey;
using static Tarvo.Tests.Rules.Tiles.Tiles;

namespace Tarvo.Tests.Rules.Okey;

public class Okey101Tests
{
    /// <summary>
    /// R3 is the okey in all these tests, so in a group it stands for another tile.
    /// </summary>
    readonly Okey101Table table = WithOkey("R3");

    [Fact]
    public void A_round_goes_as_players_learn_it()
    {
        Hold("O7 O8 O9 R9 O9* B9 K8 K9 K10 K11 K12 B1 B2 B4 B5 O3 O3* O13 R10 R12 R13 R1");
        // The groups are worth 24 + 27 + 50 = 101 points, and the table answers with one more,
        // 102. The number for pairs stays at 5.
        Assert.Equal((102, 5), Open("O7 O8 O9", "R9 O9* B9", "K8 K9 K10 K11 K12"));
        Assert.Equal(0, Throw("R1"));

        // What fits the table is dear, also to a hand that has not opened.
        Draw("fake fake* R13* R6 R6* R4 R4* O6 O6* O1 O7* O2 B1* B4* B5* B8 B10* B12* K2 K6 K6* K9*");
        // K9* would complete the set R9 O9* B9, so throwing it costs 101.
        Assert.Equal(101, Throw("K9*"));

        Draw("K1 K1* R3 O13* O4 O4* B6 B6* K7 K7* O5 R1* R2* R10* R12* O1* O2* O8* B7 K8* K10* K13*");
        // R3 stands for O13 here. Five pairs raise the second number to 6 and leave the first
        // alone.
        Assert.Equal((102, 6), Open("K1 K1*", "R3 O13*", "O4 O4*", "B6 B6*", "K7 K7*"));
        Assert.Equal(0, Throw("O5"));

        Draw("K11* K12* K13 R7 R8 R9* B10 B11 B12 B13 K4 O5* O10* O11* B2* B7* B8* K2* K3 K3* K4* K5 K5*");
        // 36 + 24 + 46 = 106 points, so the first number becomes 107.
        Assert.Equal((107, 6), Open("K11* K12* K13", "R7 R8 R9*", "B10 B11 B12 B13"));
        Assert.Equal(0, Throw("K4"));

        Draw("B1 B2 B3* B4 B5 O3 O3* O13 R10 R12 R13");
        Open("B1 B2 B3* B4 B5");
        // A single pair is accepted because seat 3 has opened with pairs.
        Open("O3 O3*");
        // Groups are numbered across the whole table: seat 1 laid 0 to 2 and seat 3 began with 3,
        // so 4 is its pair R3 O13*. O13 takes the okey's place there, which puts R3 into the rack
        // for the run below.
        Play("addcard", new SFSObject()
            .PutArray("addCardItems", [])
            .PutArray("replaceCardItems", new SFSArray().AddObject(new SFSObject()
                .PutInt("groupIndex", 4).PutInt("cardId", Id("O13")).PutInt("replacedCardId", Id("R3")))));
        Open("R3 R12 R13");
        // Seat 2 never opened: 202 plus its penalty of 101. Seat 3 opened with pairs, so its
        // remaining 74 points count twice, 148. Seat 4 pays the 65 points left in its rack.
        Assert.Equal([-101, 303, 148, 65], ThrowLast("R10"));
    }

    const string Runs = "R4 R5 R6 R7 R8 R9 R10|B4 B5 B6 B7 B8 B9 B10|K4 K5 K6 K7 K8 K9 K10";

    [Theory]
    [InlineData(Runs, "O6", -202, 404)]
    [InlineData(Runs, "R3", -404, 808)]
    [InlineData("R4 R4*|R5 R5*|R6 R6*|R7 R7*|R8 R8*", "O6", -404, 808)]
    public void A_hand_that_opens_and_ends_in_one_turn_counts_double_and_pairs_or_an_okey_thrown_last_again(
        string hand, string last, int winner, int others)
    {
        var groups = hand.Split('|');
        Hold($"{string.Join(' ', groups)} {last}");
        Open(groups);
        // The plain result is -101 for the winner and 202 for a seat that has not opened. Opening
        // and ending in one turn makes it -202 and 404; pairs or the okey as last tile double that
        // to -404 and 808.
        Assert.Equal([winner, others, others, others], ThrowLast(last));
        Assert.True(table.IsFinished); // three have the same total, but not the best
    }

    [Fact]
    public void A_hand_that_opens_and_ends_in_one_turn_counts_once_when_another_has_opened()
    {
        OpenAndPass("K10 K11 K12 K13");
        string[] groups = ["R4 R5 R6 R7 R8 R9 R10", "B4 B5 B6 B7 B8 B9 B10", "K3 K4 K5 K6 K7 K8 K9"];
        Draw($"{string.Join(' ', groups)} O6");
        Open(groups);
        // Seat 1 has opened, so its line depends on the tile it still holds and is skipped.
        Assert.Equal([-101, 202, 202], ThrowLast("O6").Skip(1));
    }

    [Theory]
    [InlineData("K9", 0)]
    [InlineData("K3", 101)]
    public void A_tile_for_a_side_that_is_full_is_thrown_for_free(string tile, int penalty)
    {
        OpenWith("K4 K5 K6", "K7 K8 K9 K3 O1");
        // K7 and K8 fill the right side of the run, which takes two added tiles. K9 is refused
        // there and free to throw, while K3 still fits on the left and costs 101.
        Meld(adds: "K7 K8");
        Assert.Throws<IllegalMoveException>(() => Meld(adds: "K9"));
        Assert.Equal(penalty, Throw(tile));
    }

    [Fact]
    public void An_okey_is_added_once_and_the_tile_that_would_free_it_is_dear()
    {
        OpenWith("K4 K5 K6", "R3 K7 O1 O2");
        // The same tile named twice must not count as two okeys.
        Assert.Throws<IllegalMoveException>(() => Meld(adds: "R3 R3"));
        Meld(adds: "R3");
        // R3 lies on the table as K7, so the real K7 could take its place and is charged like any
        // tile that fits.
        Assert.Equal(101, Throw("K7"));
    }

    [Fact]
    public void Careless_discards_add_up_for_the_winner_too()
    {
        OpenWith("K4 K5 K6", "K7 O1");
        Throw("K7");
        // The others throw O13*, which fits nothing, since the set of thirteens already has its
        // four tiles.
        ComeRound("K3 O1", discard: "O13*");
        Draw("K3 O1");
        Throw("K3");
        ComeRound("", discard: "O13*");
        Draw("O1");

        // The winner's -101 and two penalties of 101, for K7 and K3, make 101.
        Assert.Equal(-101 + 2 * 101, ThrowLast("O1").First());
    }

    [Fact]
    public void A_player_who_has_opened_may_take_a_discard_to_add_it_but_not_to_keep_it()
    {
        OpenAndPass("K4 K5 K6");
        ComeRound("K7 O1 O2", discard: "K8");
        Play("takecardfromplayer", new SFSObject());

        // The taken K8 has to be laid down in this move; K7 alone would leave it in the rack.
        Assert.Throws<IllegalMoveException>(() => Meld(adds: "K7"));
        Meld(adds: "K7 K8");
        Assert.Equal(0, Throw("O1"));
    }

    [Fact]
    public void An_opening_that_is_taken_back_counts_for_nobody()
    {
        OpenWith("K4 K5 K6", "K7 O1");
        Play("collectopenedcards", new SFSObject());

        Assert.False(table.Seats[0].HasOpened);
        Throw("O1");
        Draw("O7 O8 O9 R9 O9* B9 K8 K9 K10 K11 K12 O1");
        // These 101 points are enough, and the answer is 102 as after a first opening, so nothing
        // of the 159 points that were taken back is left.
        Assert.Equal((102, 5), Open("O7 O8 O9", "R9 O9* B9", "K8 K9 K10 K11 K12"));
    }

    [Fact]
    public void Nobody_adds_to_the_table_before_opening()
    {
        OpenAndPass("K4 K5 K6");
        Draw("K7 O1 O2");

        Assert.Throws<IllegalMoveException>(() => Meld(adds: "K7"));
    }

    [Fact]
    public void An_opening_with_runs_that_a_tile_was_added_to_is_final()
    {
        OpenWith("K4 K5 K6", "K7 K8");
        Meld(adds: "K7");

        Assert.Throws<IllegalMoveException>(() => Meld(adds: "K8")); // the last tile is thrown
        Assert.Throws<IllegalMoveException>(() => Play("collectopenedcards", new SFSObject()));
        Assert.Throws<IllegalMoveException>(() => Play("gopair", new SFSObject()));
    }

    [Fact]
    public void A_taken_discard_is_laid_down_or_given_back_for_a_tile_from_the_stack()
    {
        OpenAndPass("K4 K5 K6");
        ComeRound("B8 O8 O1 O2", discard: "K8");
        Play("takecardfromplayer", new SFSObject());
        Assert.Throws<IllegalMoveException>(() => Throw("O1"));

        Open("K8 B8 O8");
        // Taking the group back returns K8 to the rack, and with it the duty to lay it down or
        // give it back.
        Play("collectopenedcards", new SFSObject());
        Assert.Throws<IllegalMoveException>(() => Throw("O1"));

        Play("givebackcard", new SFSObject());
        // Having given the discard back, the seat must draw from the stack in this turn. Taking a
        // discard works again in its next turn, as the last lines show.
        Assert.Throws<IllegalMoveException>(() => Play("takecardfromplayer", new SFSObject()));
        Draw("O1 O2");
        Throw("O1");
        ComeRound("O2", discard: "K8");
        Play("takecardfromplayer", new SFSObject());
    }

    [Theory]
    [InlineData("K4 K5 K6", "O1 O1*", "O5")]                            // nobody has opened with pairs
    [InlineData("K4 K5 K6", "K7 K8 K9", "")]                            // no tile would be left to throw
    [InlineData("R2 R2*|R4 R4*|R5 R5*|R6 R6*|R7 R7*", "K7 K8 K9", "O5")]  // who plays for pairs lays no runs
    public void After_its_opening_a_seat_may_not_lay_down(string opening, string group, string rest)
    {
        // Five pairs open on their own, so they bypass OpenWith, whose extra groups would make it
        // an opening with runs and sets.
        if (opening.Contains('|'))
        {
            Hold($"{opening.Replace('|', ' ')} {group} {rest}");
            Open(opening.Split('|'));
        }
        else OpenWith(opening, $"{group} {rest}");

        Assert.Throws<IllegalMoveException>(() => Open(group));
    }

    [Theory]
    [InlineData("B8", "", false)]
    [InlineData("", "B6", false)]
    [InlineData("", "K5", false)]
    [InlineData("B8", "B6", false)]
    [InlineData("K5", "", true)]
    [InlineData("K5", "O5", true)]
    public void A_tile_with_two_okeys_goes_on_as_a_set_only(string adds, string replacement, bool isAllowed)
    {
        // B5 with two okeys could be a set of fives or a run of that colour. B6 and B8 would treat
        // it as a run and are refused, while K5 may be added as the fourth tile of a set. O5 may
        // take an okey out only together with K5.
        OpenWith("B5 R3 R3*", "B6 B8 K5 O5 O1");

        // Without an exception the result is null, which also counts as allowed.
        Assert.Equal(isAllowed, Record.Exception(() => Meld(adds, replacement)) is not IllegalMoveException);
    }

    [Theory]
    [InlineData("R3", "O9", -101)]                      // the okey joins a group
    [InlineData("K7 K8 B1 B2 B3 O1", "K9", -101)]       // a run of its own, since a side takes only two
    [InlineData("K7 K8 K9 K10 R3", "K3", -202)]         // the okey is thrown last
    [InlineData("K7 K8 K9 O9 B9 O1", "K3", -101)]       // the dearer run would leave two nines
    [InlineData("K7 K8 K9 O8 B8 O1", "O4", null)]
    [InlineData("K7 K8 B7 O7 K3 K2 O1", "R3", -101)]    // the okey bridges a gap
    public void A_computer_player_finishes_whenever_it_can(string rack, string drawn, int? score)
    {
        OpenAndPass("K4 K5 K6");
        ComeRound(rack, discard: "O13*");
        Draw($"{rack} {drawn}");

        while (table.SeatToMove == 1) table.ComputerPlays();

        // Seat 0 to move means that the round is over; in other cases the player did not finish
        // and the score is null.
        Assert.Equal(score, table.SeatToMove == 0 ? table.Seats[0].RoundScores[0] : null);
    }

    [Theory]
    [InlineData("R8 R9 R10 B6 O6 K6 B11 O13 K13 K2 K4 O1", "O1")]            // high numbers help it to open
    [InlineData("R8 R9 R10 B1 B1* O4 O4* K2 K2* B12 B12* K7 O9", "K7")]      // one pair more opens too
    public void A_computer_player_keeps_what_it_can_open_with(string rack, string thrown)
    {
        Hold(rack);
        Assert.Equal(Id(thrown), table.ComputerMove().Parameters.Int("cardId"));
    }

    [Theory]
    [InlineData("R11 B11 O11 R12 B12 O12 R13 B13 O13 K1 K2 O5 B7", false)]
    [InlineData("R11 B11 K6 R12 B12 O12 R13 B13 O13 K1 K2 O5 B7", true)]     // 75 points without it
    public void A_computer_player_opens_with_an_okey_only_when_it_must(string rack, bool usesOkey)
    {
        // In the first rack the sets of 11, 12 and 13 give 33 + 36 + 39 = 108 points without the
        // okey. The second has only 75 and needs R3 as a third 11 to reach 108.
        Hold($"{rack} R3");
        var groups = table.ComputerMove().Parameters.Array("cardGroups").IntLists;
        Assert.Equal(usesOkey, groups.Any(group => group.Contains(Id("R3"))));
    }

    [Fact]
    public void A_computer_player_that_has_opened_throws_its_dearest_tile()
    {
        OpenWith("K4 K5 K6", "O1 B8 O5");
        Assert.Equal(Id("B8"), table.ComputerMove().Parameters.Int("cardId"));
    }

    /// <summary>Seat 1 opens with this group, which gets index 0, and others that nothing here fits.</summary>
    void OpenWith(string group, string rest)
    {
        // The three added sets are worth 44 + 48 + 52 = 144, so the opening has enough points
        // whatever the tested group is worth. Each has four tiles already, so none can take
        // another.
        string[] groups = [group, "R11 B11 O11 K11*", "R12 B12 O12 K12*", "R13 B13 O13 K13*"];
        Hold($"{string.Join(' ', groups)} {rest}");
        Open(groups);
    }

    void OpenAndPass(string group)
    {
        OpenWith(group, "R1 R1*");
        Throw("R1");
    }

    void ComeRound(string rack, string discard)
    {
        while (table.SeatToMove != 1)
        {
            // R1* stays behind, so the discard isn't the last tile of the rack.
            Draw($"{discard} R1*");
            Throw(discard);
        }
        // The rack is set before seat 1 draws, so a test can take the discard into it. A following
        // Draw replaces it again.
        Hold(rack);
    }

    /// <summary>Adds to the right of group 0, and takes its first okey.</summary>
    void Meld(string adds, string replacement = "") => Play("addcard", new SFSObject()
        .PutArray("addCardItems", Ids(adds).Select(tile =>
            new SFSObject().PutInt("groupIndex", 0).PutInt("cardId", tile).PutInt("addWay", 1)).ToSFSArray())
        .PutArray("replaceCardItems", Ids(replacement).Select(tile =>
            new SFSObject().PutInt("groupIndex", 0).PutInt("cardId", tile).PutInt("replacedCardId", Id("R3"))).ToSFSArray()));

    static Okey101Table WithOkey(string tile)
    {
        // The okey comes out of the shuffle, so seeds are tried from 0 until the wanted one turns
        // up. The same seed is found each time, which keeps the tests repeatable.
        for (var seed = 0; ; seed++)
        {
            var table = new Okey101Table(new TableRules { FinishType = GAME_FINISH_TYPE.ROUND, RoundCount = 1 }, new Random(seed));
            table.Start();
            if (table.OkeyId == Id(tile)) return table;
        }
    }

    void Hold(string tiles)
    {
        // Changes the table's own list, past its rules: nothing checks whether another seat or the
        // stack holds these tiles. A seat must be to move, since seat 0 would give index -1.
        var rack = table.Seats[table.SeatToMove - 1].Rack;
        rack.Clear();
        rack.AddRange(Ids(tiles));
    }

    void Draw(string rackAfterwards)
    {
        // The real command is needed so that the table knows this seat has drawn. The tile it drew
        // is then overwritten.
        Play("takecardfromdeck", new SFSObject());
        Hold(rackAfterwards);
    }

    (int Serial, int Pair) Open(params string[] groups)
    {
        var cards = new SFSArray();
        foreach (var group in groups) cards.AddInts(Ids(group));
        var opened = Play("openhandokey", new SFSObject().PutArray("cardGroups", cards))[0].Parameters;
        return (opened.Int("minOpenHandSerialScore"), opened.Int("minOpenHandTwinScore"));
    }

    int Throw(string tile) => Play("playcard", new SFSObject().PutInt("cardId", Id(tile)))[0].Parameters.Int("penaltyPoint");

    /// <summary>
    /// The rack must be down to this tile, since Single fails unless the discard ends the round.
    /// </summary>
    IEnumerable<int> ThrowLast(string tile) =>
        Play("playcard", new SFSObject().PutInt("cardId", Id(tile)))
            .Single(message => message.Command == "finishround").Parameters.Array("rr")!.Objects.Select(
                line => line.Ints("roundScores")![^1]);

    IReadOnlyList<TableEvent> Play(string command, SFSObject parameters) => table.Play(table.SeatToMove, command, parameters);
}
