/*
 * Tests what the classic and the 101 game share, then the classic game alone. Some tests let
 * computer players run whole seeded games or examine many deals, and check that no tile is lost
 * and no hidden tile is used. The others call ClassicWith, which replaces the dealer so that a
 * chosen seat gets an exact rack of 15 tiles and begins. A test then asks for a move or plays the
 * round and reads the finishround message. Between rounds SeatToMove is 0 and StartRound must be
 * called before anybody can play.
 */
using Tarvo.Protocol;
using Tarvo.Rules;
using Tarvo.Rules.Okey;
using Tarvo.Rules.Tiles;

namespace Tarvo.Tests.Rules.Okey;

public class OkeyTableTests
{
    const string FinishWithOkey = "R1 R2 R3 B4 B5 B6 B7 K2 B2 O2 R2* O7 O8 O9 ok";

    static readonly TableRules ThreeRounds = new() { FinishType = GAME_FINISH_TYPE.ROUND, RoundCount = 3, PotTrickCount = 1 };

    static OkeyTable Create(bool is101, int seed) =>
        is101 ? new Okey101Table(ThreeRounds, new Random(seed)) : new OkeyClassicTable(ThreeRounds, new Random(seed));

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Computer_players_finish_every_game_and_no_tile_is_lost(bool is101)
    {
        var finishedByPlayers = 0;
        for (var seed = 0; seed < 25; seed++)
        {
            var table = Create(is101, seed);
            // The four seats take turns at starting: seed 0 starts with seat 1, seed 3 with seat
            // 4.
            table.Start(seed % 4 + 1);
            for (var moves = 0; !table.IsFinished; moves++)
            {
                Assert.True(moves < 5000, $"Game {seed} doesn't end");
                if (table.SeatToMove == 0)
                {
                    table.StartRound();
                    continue;
                }
                var move = table.ComputerMove();
                var events = table.Play(move);
                Assert.DoesNotContain(events, message => message.Command == "tryfinishgamefailed");
                // Counts only rounds that a player ended by declaring a finish, so that games
                // which end in some other way can't pass for good play.
                if (events.Any(message => message.Command == "finishround") && move.Command == "tryfinishgame") finishedByPlayers++;
                if (table.SeatToMove > 0) AssertAllTilesAreThere(table);
            }
        }
        Assert.True(finishedByPlayers > 5, $"Only {finishedByPlayers} rounds were won");
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_computer_player_does_not_look_at_the_racks_of_others(bool is101)
    {
        var (table, random) = (Create(is101, 4), new Random(4));
        table.Start();
        for (var moves = 0; moves < 100 && table.SeatToMove > 0; moves++)
        {
            var move = table.ComputerMove();
            var others = table.Seats.Where(seat => seat.PlayerId != table.SeatToMove).Select(seat => seat.Rack).ToList();
            // The hidden tiles are mixed among the other three racks, while each rack keeps its
            // size. A player that looks only at what it may see must choose the same move again.
            var hidden = others.SelectMany(rack => rack).ToArray();
            random.Shuffle(hidden);
            var next = 0;
            foreach (var rack in others)
            {
                for (var i = 0; i < rack.Count; i++) rack[i] = hidden[next++];
            }

            Assert.Equal(move.ToString(), table.ComputerMove().ToString());
            // The racks stay mixed and the game goes on from there; the move remains legal, as the
            // mover's own rack was not touched.
            table.Play(move);
        }
    }

    static void AssertAllTilesAreThere(OkeyTable table)
    {
        // The classic game has no groups on the table, so there the list is empty.
        var laid = (table as Okey101Table)?.LaidGroups.Values.SelectMany(group => group.Tiles) ?? [];
        var seen = table.Seats.SelectMany(seat => seat.Rack.Concat(seat.Discards)).Concat(laid).ToList();
        Assert.Equal(seen.Count, seen.Distinct().Count());
        // Of the 106 tiles one is the indicator, which lies in none of these places, so 105
        // remain.
        Assert.Equal(105, seen.Count + table.StackSize);
    }

    [Fact]
    public void A_wrong_move_changes_nothing()
    {
        var table = Create(is101: true, 1);
        table.Start();
        var starter = table.Seats[0];
        // A copy, because Rack is the table's own list and would otherwise be compared with
        // itself.
        var before = starter.Rack.ToList();
        int[] foreign = [table.Seats[1].Rack[0]];

        Refused(2, "playcard", new SFSObject().PutInt("cardId", table.Seats[1].Rack[0]));   // not its turn
        Refused(1, "takecardfromdeck", new SFSObject());                                    // has its tile
        Refused(1, "playcard", new SFSObject().PutInt("cardId", foreign[0]));               // not its tile
        Refused(1, "playcard", new SFSObject());
        Refused(1, "openhandokey", new SFSObject().PutArray("cardGroups", new SFSArray().AddInts(foreign)));
        // Three tiles are worth at most 3 * 13 = 39 points, far too few to open.
        Refused(1, "openhandokey", new SFSObject().PutArray("cardGroups", new SFSArray().AddInts(before[..3].ToArray())));
        Refused(1, "addcard", new SFSObject().PutArray("addCardItems", []).PutArray("replaceCardItems", []));
        Refused(1, "collectopenedcards", new SFSObject());
        Refused(1, "givebackcard", new SFSObject());

        Assert.Equal(before, starter.Rack);
        Assert.Equal(1, table.SeatToMove);

        void Refused(int seat, string command, SFSObject parameters) =>
            Assert.Throws<IllegalMoveException>(() => table.Play(seat, command, parameters));
    }

    [Fact]
    public void A_fake_okey_never_shows_which_tile_is_wild()
    {
        var random = new Random(1);
        // Two of the 106 tiles are fake okeys. If they could be indicators, about 19 of 1000 deals
        // would show one.
        for (var deal = 0; deal < 1000; deal++)
            Assert.False(Tile.IsFakeOkey(TileDeal.Shuffled(random, seats: 4, handSize: 14, starter: 1).Indicator));
    }

    [Fact]
    public void Every_tile_comes_to_every_rack_equally_often()
    {
        const int deals = 60_000, tiles = 106, handSize = 14;
        // One counter for each seat and tile, 4 * 106 = 424 in all, at index seat * 106 + tile.
        var (random, counts) = (new Random(1), new int[4 * tiles]);
        for (var deal = 0; deal < deals; deal++)
        {
            // The starter's extra tile is its last.
            var racks = TileDeal.Shuffled(random, seats: 4, handSize, starter: deal % 4 + 1).Racks;
            foreach (var (seat, rack) in racks.Index())
                foreach (var tile in rack[..handSize]) counts[seat * tiles + tile]++;
        }
        // 60000 * 14 / 106 is about 7925, so the counts must lie between about 7528 and 8321.
        // Chance alone spreads them by a standard deviation of about 83, so the bounds are wide
        // enough for a fair deal.
        const double expected = deals * handSize / (double)tiles;
        Assert.All(counts, count => Assert.InRange(count, 0.95 * expected, 1.05 * expected));
    }

    [Fact]
    public void Only_who_draws_a_tile_sees_it()
    {
        var table = ClassicWith("R1 R1* B4 B5 K7 K2 B2 O2 R9 O7 O8 O9 K11 R13 B13");
        table.ComputerPlays();

        var told = table.Play(2, "takecardfromdeck", new SFSObject()).Where(message => message.Command == "takecardfromdeck").ToList();

        // Single demands that each seat from 0 to 4 is told exactly once. Only seat 2, which drew,
        // gets the id of the tile now last in its rack; the others get -1.
        Assert.Equal([-1, -1, table.Seats[1].Rack[^1], -1, -1],
            Enumerable.Range(0, 5).Select(seat => told.Single(message => message.Audience.Has(seat)).Parameters.Int("takeCardId")));
    }

    [Theory]
    [InlineData("")]
    [InlineData("R1 R2 R3|B4 B5 B6 B7|K2 B2 O2 R2*|O7 O8 O9")]     // tiles of others
    public void A_finish_needs_the_whole_rack_in_groups(string groups)
    {
        var table = ClassicWith("R1 R1* B4 B5 K7 K2 B2 O2 R9 O7 O8 O9 K11 R13 B13");

        var events = table.Play(1, "tryfinishgame", new SFSObject()
            .PutInt("finishedCardId", table.Seats[0].Rack[0])
            .PutArray("cardGroups", groups.Split('|', StringSplitOptions.RemoveEmptyEntries).Select(Tiles.Tiles.Ids).ToSFSArray()));

        // A wrong finish is answered with a message and not with an exception, and the tile to be
        // thrown stays in the rack. The second case sends proper groups of 14 tiles, but R2 and
        // R3, for example, are not in this rack.
        Assert.Equal("tryfinishgamefailed", Assert.Single(events).Command);
        Assert.Equal(15, table.Seats[0].Rack.Count);
    }

    [Theory]
    [InlineData("R12 R13 R1 B4 ok B6 K2 B2 O2 R2 O7 O8 ok* O10 K5", "K5", -2)]
    [InlineData("R1 R1* B4 B4* K2 K2* O7 O7* O9 O9* K5 ok R8 R8* B13", "K5 B13", -4)]
    [InlineData("R1 R2 R3 B4 B5 B6 B7 K2 B2 O2 R2* O7 O8 O9 ok", "ok", -4)]
    public void A_classic_computer_player_sees_every_finish(string rack, string lastTiles, int loss)
    {
        var table = ClassicWith(rack);

        var result = table.ComputerPlays().Single(message => message.Command == "finishround").Parameters;

        // The first rack has a run over the 1, R12 R13 R1, and okeys that fill gaps. The second is
        // seven pairs, where the okey can join K5 or B13, so either may be left to throw. Pairs,
        // like an okey thrown last, cost the others 4 instead of 2.
        Assert.Contains(result.Int("lc"), Tiles.Tiles.Ids(lastTiles));
        Assert.Equal([0, loss, loss, loss], result.Scores());
    }

    [Fact]
    public void A_distracted_computer_player_still_sees_that_it_can_finish()
    {
        var table = ClassicWith(FinishWithOkey);
        table.Distraction = 1;

        Assert.Equal("tryfinishgame", table.ComputerMove().Command);
    }

    [Fact]
    public void Nothing_is_overlooked_for_a_player_who_missed_the_turn()
    {
        var table = ClassicWith("R1 R2 R3 B4 B5 B6 O7 O8 O9 K6 K7 R11 R12 B8 O1");
        table.Distraction = 1;

        // Asked 20 times, since a distraction that still had an effect could show only now and
        // then. O1 is the one tile with no neighbour or equal in this rack; even B8 could join B6
        // through B7.
        Assert.All(Enumerable.Range(0, 20), _ => Assert.Equal(Tiles.Tiles.Id("O1"), table.MissedMove().Parameters.Int("cardId")));
    }

    [Fact]
    public void A_finished_hand_wins_also_for_a_player_who_missed_the_turn()
    {
        var table = ClassicWith("R1 R2 R3 R4 ok B4 B5 B6 K2 B2 O2 O7 O8 O9 K13");

        Assert.Equal("playcard", table.ComputerMove().Command); // a computer player waits to throw the okey
        // The okey can complete a group now and K13 be thrown, which wins the smaller amount. A
        // player who missed the turn gets that win at once.
        Assert.Equal("tryfinishgame", table.MissedMove().Command);
    }

    [Fact]
    public void A_classic_computer_player_throws_a_tile_whose_friends_have_their_group()
    {
        var table = ClassicWith("R7 B7 K7 O8 O9 O10 B1 B2 B3 R11 R12 R13 R7* K4 K5");

        // R7* could only join B7 and K7, which already form a set with R7, while K4 K5 still waits
        // for a K3 or K6.
        Assert.Equal(Tiles.Tiles.Id("R7*"), table.ComputerMove().Parameters.Int("cardId"));
    }

    [Theory]
    [InlineData("R5", "K6")]
    [InlineData("K5", "R6")]
    public void A_classic_computer_player_throws_nothing_that_fits_what_the_next_seat_took(string taken, string thrown)
    {
        var table = ClassicWith($"{taken} R1 R1* B4 B5 K7 K2 B2 O2 R9 O7 O8 O9 K11 R13");
        table.Play(1, "playcard", new SFSObject().PutInt("cardId", Tiles.Tiles.Id(taken)));
        table.Play(2, "takecardfromplayer", new SFSObject());
        // Seats 2 to 4 each throw a tile and the seat after them draws, so the turn comes back to
        // seat 1 with its tile already drawn.
        for (var seat = 2; seat <= 4; seat++)
        {
            table.Play(seat, "playcard", new SFSObject().PutInt("cardId", table.Seats[seat - 1].Rack[0]));
            table.Play(table.SeatToMove, "takecardfromdeck", new SFSObject());
        }
        table.Seats[0].Rack.Clear();
        // All but R6 and K6 lie in groups, so one of these two must go. Seat 2 took the 5 of one
        // colour, and the 6 of that colour is the one to keep back.
        table.Seats[0].Rack.AddRange(Tiles.Tiles.Ids("B1 B2 B3 B4 O8 O9 O10 B11 B12 B13 O1 O2 O3 R6 K6"));

        Assert.Equal(Tiles.Tiles.Id(thrown), table.ComputerMove().Parameters.Int("cardId"));
    }

    [Fact]
    public void The_pot_belongs_to_the_first_who_throws_an_okey_until_that_player_leaves()
    {
        // Seat 1 gets the winning rack in the first round and seat 2 in the next two. The starter
        // finishes at once, so each ComputerPlays below is a whole round.
        var table = ClassicWith(FinishWithOkey, 1, 2, 2);
        table.ComputerPlays();
        table.StartRound();
        table.ComputerPlays();
        // Seat 2 has just thrown an okey as well, but the pot is still held by seat 1.
        Assert.Equal([true, false, false, false], Pots());

        table.OnPlayerLeft(1);
        Assert.DoesNotContain(true, Pots());
        table.StartRound();
        table.ComputerPlays();
        Assert.Equal([false, true, false, false], Pots());

        IEnumerable<bool> Pots() => table.Snapshot(0).Array("playerGameStates")!.Objects.Select(state => state.Bool("hasPot"));
    }

    [Fact]
    public void Seats_that_lost_a_round_alike_are_ranked_by_their_totals()
    {
        var table = ClassicWith(FinishWithOkey);
        // An earlier loss gives seat 2 a total of -2 - 4 = -6 against -4 for seats 3 and 4. These
        // two share place 2, and seat 2 comes fourth.
        table.Seats[1].RoundScores.Add(-2);

        var scores = table.ComputerPlays().Single(message => message.Command == "finishround").Parameters.Array("rr").Objects;

        Assert.Equal([1, 4, 2, 2], scores.Select(score => score.Int("place")));
    }

    [Fact]
    public void A_rack_that_lost_is_shown_in_groups_too()
    {
        var table = ClassicWith(FinishWithOkey);
        table.Seats[1].Rack.Clear();
        table.Seats[1].Rack.AddRange(Tiles.Tiles.Ids("K5 O1 K4 B13 K6"));

        var hand = table.FinishRound().Array("rr").Objects.ElementAt(1).Array("hand");

        // The run is put in order, and the tiles that fit nowhere follow together as a last group.
        Assert.Equal(["K4 K5 K6", "B13 O1"], hand.IntLists.Select(Tiles.Tiles.Names));
    }

    /// <summary>A table where one seat gets this rack in each round, and begins it.</summary>
    /// <param name="seats">By round; without them it is the seat whose turn it is to begin.</param>
    static OkeyTable ClassicWith(string rack, params int[] seats)
    {
        // Declared before it is built because Deal reads the table. Deal runs only once Start or
        // StartRound asks for tiles, when the variable is set.
        OkeyClassicTable table = null!;
        table = new OkeyClassicTable(ThreeRounds, new Random(1)) { Dealer = Deal };
        table.Start();
        return table;

        TileDeal Deal()
        {
            var (own, indicator) = (Tiles.Tiles.Ids(rack), Tiles.Tiles.Id("K9"));
            // With a rack of 15 and the indicator gone, 90 tiles are left in chunks of 14. Three
            // chunks become the other racks and the remaining 48 tiles the stack. The chosen rack
            // must not contain K9, or that tile would exist twice.
            var rest = Enumerable.Range(0, 106).Except([.. own, indicator]).Chunk(own.Length - 1).ToArray();
            var racks = rest.Take(3).ToList();
            // Inserting moves the later racks up by one, so the chosen one lands at its seat.
            // CurrentRound must already count the round being dealt: round 1 reads seats[0].
            racks.Insert((seats.Length > 0 ? seats[table.CurrentRound - 1] : table.RoundStarter) - 1, own);
            return new(indicator, [.. racks], [.. rest.Skip(3).SelectMany(tiles => tiles)]);
        }
    }
}
