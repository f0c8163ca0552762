/*
 * Checks the rules of the card games through the moves that players send: auction, trump, burying,
 * swapping, play, scores, the pot and the end of a game. A test fixes the deal or seeds the
 * Random, then calls Start and bids; apart from SoloGame, trump is named before the first card,
 * and some games bury cards after that. This order has to be kept, because a move at the wrong
 * moment throws IllegalMoveException. Results are read from Moves, which holds what may be done
 * next, from the messages that a move returns, and from the result of FinishRound.
 */
using Tarvo.Protocol;
using Tarvo.Rules;
using Tarvo.Rules.Batak;
using Tarvo.Rules.Cards;

namespace Tarvo.Tests.Rules;

public class BatakTests
{
    /// <summary>
    /// A whole suit each, so that dealing the four to four seats makes the trump suit alone decide
    /// who takes the tricks.
    /// </summary>
    const string Clubs = "♣AKQJ1098765432", Hearts = "♥AKQJ1098765432", Spades = "♠AKQJ1098765432", Diamonds = "♦AKQJ1098765432";

    static readonly TableRules Endless = new();

    [Theory]
    [InlineData("♥9", "♥2", "♥A83 ♠5", "♥A")]             // beat the suit
    [InlineData("♥9", "♥K", "♥Q83 ♠5", "♥Q83")]           // or follow with anything
    [InlineData("♥9", "♠2", "♥A83 ♠5", "♥A83")]           // after a trump there is nothing to beat
    [InlineData("♥9", "♠7", "♣A ♠1052", "♠10")]           // trump, higher than the last one
    [InlineData("♥9", "♠Q", "♣A ♠1052", "♠1052")]         // or trump anyway
    [InlineData("♥9", "♣7", "♣A ♦K3", "♣A ♦K3")]          // else throw anything away
    [InlineData("♠9", "♠J", "♣A ♠K102", "♠K")]            // trumps led: beat them
    public void The_third_player_may_only_play(string led, string second, string hand, string allowed)
    {
        // The first two seats hold a single card each, so their plays are forced. That also lets
        // the last row open with ♠9, although spades may otherwise not be led before one was
        // played.
        var game = new SoloGame(Endless, new Random(1), Hands.Dealer(led, second, hand, "♣2"));
        game.Start();
        for (var seat = 1; seat <= 4; seat++) game.Bid(1);
        game.PlayCard(led);
        game.PlayCard(second);

        Assert.Equal(Hands.Parse(allowed), game.Moves.Cards);
    }

    [Theory]
    [InlineData(GAME_TYPES.BIDDING, "♣2")]
    [InlineData(GAME_TYPES.PAIRED, "♣2 ♥A")]
    [InlineData(GAME_TYPES.DISCARD, "♣2 ♥A")]
    public void Whoever_named_trump_may_lead(GAME_TYPES type, string allowed)
    {
        var game = (BatakBase)TableGames.Create(type, Endless, new Random(1), Hands.Dealer("♣2 ♥A ♠2345", "♣3", "♣4", "♣5"));
        game.Start();
        // A bid of the whole hand cannot be raised, so it ends the auction at once and seat 1 goes
        // on to name trump.
        game.Bid(game.HandSize);
        game.NameTrump(Suits.HEARTS);
        // The discard game allows no lead until four cards are buried. The four spades serve for
        // that.
        if (game is DiscardGame) game.Play(1, "dig_in_cards", new SFSObject().PutInts("digInCards", Hands.Parse("♠2345").ToArray()));

        // The mask leaves out cards that are not in question: the spades where none were buried,
        // and ♣5, which the discard game moves from the ground into the hand.
        Assert.Equal(Hands.Parse(allowed), game.Moves.Cards & Hands.Parse("♣2 ♥A"));
    }

    [Fact]
    public void Spades_are_not_led_before_one_was_played_and_the_first_is_announced_once()
    {
        // Seat 3 has no heart, so its ♠3 on the heart lead is the first spade and brings the extra
        // message. It also wins the trick, so seat 3 leads ♣4 next, and the ♠4 of seat 4 is the
        // second spade, which is not announced.
        var game = new SoloGame(Endless, new Random(1), Hands.Dealer("♠A ♥3", "♠2 ♥4", "♠3 ♣4", "♠4 ♥5"));
        game.Start();
        for (var seat = 1; seat <= 4; seat++) game.Bid(1);

        Assert.Equal(Hands.Parse("♥3"), game.Moves.Cards);
        game.PlayCard("♥3");
        game.PlayCard("♥4");
        Assert.Equal(["playcard", "firstspade", "availablemoves"], game.PlayCard("♠3").Select(message => message.Command));
        game.PlayCard("♥5");
        Assert.DoesNotContain(game.PlayCard("♣4"), message => message.Command == "firstspade");
        Assert.DoesNotContain(game.PlayCard("♠4"), message => message.Command == "firstspade");
    }

    [Fact]
    public void When_everybody_passes_the_round_starter_holds_the_lowest_contract()
    {
        var game = new BiddingGame(Endless, new Random(1));
        game.Start(firstSeat: 3);
        for (var pass = 0; pass < 3; pass++) game.Bid(0);

        // The fourth pass closes the auction, and its first message lists the bids in seat order:
        // index 2 is seat 3, the starter, with 4, and the others stand at 1.
        var bids = game.Bid(0)[0].Parameters.Array("playersBids").Objects.Select(bid => bid.Int("bid"));

        Assert.Equal([1, 1, 4, 1], bids);
        Assert.True(game.SeatToMove == 3 && game.Moves.SelectTrumpSuit);
    }

    [Fact]
    public void Bidding_goes_round_until_one_is_left()
    {
        var game = new BiddingGame(Endless, new Random(1));
        game.Start();
        var bidders = new List<int>();
        // A seat that passed is not asked again. Seats 2 and 4 drop out in the first turn, so
        // after the 6 of seat 3 the bidding returns to seat 1, and the pass of seat 3 on 7 leaves
        // seat 1 with the contract.
        foreach (var bid in new[] { 5, 0, 6, 0, 7, 0 })
        {
            bidders.Add(game.SeatToMove);
            game.Bid(bid);
        }
        Assert.Equal([1, 2, 3, 4, 1, 3], bidders);
        Assert.Equal((1, 7), (game.Trumper, game.Players[0].Bid));
    }

    [Theory]
    [InlineData(Suits.CLUBS, new[] { 1000, -13, -13, -13 })]
    [InlineData(Suits.HEARTS, new[] { -13, 13, -13, -13 })]   // the next player has them all
    public void A_king_bid_wins_all_or_loses(Suits trump, int[] scores)
    {
        // Seat 1 has all the clubs and bids 13. With clubs as trumps it takes each trick and
        // scores 1000, which passes the limit of 51 and ends the game. With hearts as trumps seat
        // 2 ruffs everything and gets 13, which is below the limit, so the game goes on.
        var game = new BiddingGame(new TableRules { FinishMax = 51 }, new Random(1), Hands.Dealer(Clubs, Hearts, Spades, Diamonds));
        game.Start();
        game.Bid(13);
        game.NameTrump(trump);

        Assert.Equal(scores, game.FinishRound().Scores());
        Assert.Equal(trump == Suits.CLUBS, game.IsFinished);
    }

    [Fact]
    public void One_who_takes_every_trick_costs_the_others_130()
    {
        var game = new SoloGame(Endless, new Random(1), Hands.Dealer(Clubs, Hearts, Spades, Diamonds));
        game.Start();
        // Seat 3 holds all the spades, which are trumps in this game, and makes its 13. The others
        // lose 130 each rather than the 10 that a failed bid of 1 would cost by itself.
        for (var seat = 1; seat <= 4; seat++) game.Bid(seat == 3 ? 13 : 1);

        Assert.Equal([-130, -130, 130, -130], game.FinishRound().Scores());
    }

    /// <summary>
    /// Both limits are inclusive: totals of 50 and -50 go on, while exactly 51 or exactly -51 is
    /// enough to end the game.
    /// </summary>
    [Theory]
    [InlineData(50, -50, false)]
    [InlineData(51, 0, true)]
    [InlineData(0, -51, true)]
    public void A_total_that_reaches_the_limit_ends_the_game(int best, int worst, bool isOver) =>
        Assert.Equal(isOver, new TableRules { FinishMax = 51, FinishMin = -51 }.EndsGame(1, [best, worst]));

    [Fact]
    public void Equal_leaders_play_an_extra_round()
    {
        // Tries seeds until a first round ends with two equal leaders. Rounds with a single leader
        // still check that "igf" is true, then go on to the next seed.
        for (var seed = 0; ; seed++)
        {
            var game = new SoloGame(new TableRules { FinishType = GAME_FINISH_TYPE.ROUND, RoundCount = 1 }, new Random(seed));
            game.Start();
            var result = game.FinishRound();
            var scores = result.Scores().OrderDescending().ToList();
            Assert.Equal(scores[0] != scores[1], result.Bool("igf"));
            if (game.IsFinished) continue;

            // With a tie the game is not over although RoundCount is 1: both leaders are placed
            // first, and the next round is announced as extra round 1.
            Assert.Equal([1, 1], result.Array("rr").Objects.Take(2).Select(score => score.Int("place")));
            Assert.Equal(1, game.StartRound()[0].Parameters.Int("extraRoundNumber"));
            return;
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_pot_goes_to_the_first_with_enough_tricks_or_waits_for_the_winner(bool onlyGameWinner)
    {
        var rules = new TableRules { FinishMax = 40, FinishMin = -40, PotTrickCount = 7, OnlyGameWinnerWinsPot = onlyGameWinner };
        for (var seed = 0; seed < 10; seed++)
        {
            var game = new BiddingGame(rules, new Random(seed));
            // Plays whole games by computer. SeatToMove is 0 between rounds, which is when
            // StartRound has to be called instead of a move.
            var told = game.Start().ToList();
            while (!game.IsFinished) told.AddRange(game.SeatToMove == 0 ? game.StartRound() : game.ComputerPlays());

            var holders = told.Where(message => message.Command == "move_pot").Select(message => message.Parameters.Int("pid")).ToList();
            var result = told[^1].Parameters;
            var winner = result.Array("scores").Objects.First().Int("playerId");
            // No seat is given the pot twice. Without OnlyGameWinnerWinsPot it moves once at most.
            Assert.Equal(holders.Distinct(), holders);
            Assert.True(onlyGameWinner || holders.Count < 2);
            // With OnlyGameWinnerWinsPot the winner gets the pot if it was among the holders, and
            // otherwise nobody does, told as -1. Without it the single holder keeps the pot, and
            // -1 again means that no seat had enough tricks.
            Assert.Equal(onlyGameWinner ? holders.Contains(winner) ? winner : -1 : holders.FirstOrDefault(-1), result.Int("potWinner"));
        }
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    public void The_pot_goes_to_the_first_who_stays(int tricksUntilTheFirstLeaves)
    {
        var rules = new TableRules { PotTrickCount = 1 };
        var game = new SoloGame(rules, new Random(1), Hands.Dealer("♥A ♣25", "♥2 ♣AK", "♥3 ♣36", "♥4 ♣47"));
        game.Start();
        for (var seat = 1; seat <= 4; seat++) game.Bid(1);
        // Seat 1 takes the first trick with ♥A, seat 2 the next two with ♣A and ♣K. As one trick
        // is enough for the pot, seat 1 would be first if it stayed.
        string[] tricks = ["♥A ♥2 ♥3 ♥4", "♣2 ♣A ♣3 ♣4", "♣K ♣6 ♣7 ♣5"];
        var told = new List<TableEvent>();
        for (var trick = 0; trick < tricks.Length; trick++)
        {
            // Seat 1 leaves before the first, second or third trick. Its cards are still played,
            // so the tricks fall the same way in each row.
            if (trick == tricksUntilTheFirstLeaves) game.OnPlayerLeft(1);
            foreach (var card in tricks[trick].Split(' ')) told.AddRange(game.PlayCard(card));
        }

        // Looks at the last move, because seat 1 may have held the pot before it left, and it then
        // has to pass on to seat 2.
        Assert.Equal(2, told.Last(message => message.Command == "move_pot").Parameters.Int("pid"));
    }

    /// <summary>What the rounds of many games scored, by the bid and the tricks. No score stands for the lost contract.</summary>
    [Theory]
    [InlineData(GAME_TYPES.SOLO, 4, 4, 40)]
    [InlineData(GAME_TYPES.SOLO, 4, 6, 42)]
    [InlineData(GAME_TYPES.SOLO, 4, 7, -40)]
    [InlineData(GAME_TYPES.SOLO, 4, 3, -40)]
    [InlineData(GAME_TYPES.BIDDING, 6, 6, 6)]
    [InlineData(GAME_TYPES.BIDDING, 6, 5, -6)]
    [InlineData(GAME_TYPES.BIDDING, 1, 1, 1)]
    [InlineData(GAME_TYPES.BIDDING, 1, 0, null)]
    [InlineData(GAME_TYPES.PAIRED, 8, 7, -8)]
    [InlineData(GAME_TYPES.PAIRED, 2, 4, 4)]
    [InlineData(GAME_TYPES.PAIRED, 2, 1, null)]
    [InlineData(GAME_TYPES.DISCARD, 9, 10, 10)]
    [InlineData(GAME_TYPES.DISCARD, 2, 1, null)]
    [InlineData(GAME_TYPES.GAME358, 5, 3, -2)]
    public void A_round_scores(GAME_TYPES type, int bid, int tricks, int? score)
    {
        // Plays one round per seed until some seat has the wanted bid and tricks, then checks each
        // seat of that round that has them. In the solo rows a bid of 4 gives 40, each of up to
        // two extra tricks adds 1, and a third loses the 40.
        for (var seed = 0; seed < 10_000; seed++)
        {
            var game = (BatakBase)TableGames.Create(type, Endless, new Random(seed));
            game.Start();
            var lines = game.FinishRound().Array("rr").Objects.ToList();
            var found = lines.FindAll(line => line.Ints("bids")[0] == bid && line.Ints("takenHandsOnRounds")[0] == tricks);
            if (found.Count == 0) continue;
            // A null score means that the seat pays for the highest bid and not for its own: under
            // a contract of 13 that is -13.
            Assert.All(found, line => Assert.Equal([score ?? -game.HighestBid], line.Ints("roundScores")));
            return;
        }
        // Without this a row whose bid and tricks never come up would pass unchecked.
        Assert.Fail("No round went so");
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(3, 3)]
    public void The_contract_winner_plays_its_partners_open_hand(int winner, int player)
    {
        var game = new PairedGame(Endless, new Random(5));
        game.Start();
        while (game.SeatToMove != winner) game.Bid(0);
        // The seats before the winner have passed, and 13 cannot be raised, so the auction is over
        // here.
        game.Bid(13);
        var told = game.NameTrump(Suits.HEARTS);
        var partner = PairedGame.Partner(winner);

        Assert.Equal(["selecttrumpsuit", "openhand", "openpairhand", "availablemoves"], told.Select(message => message.Command));
        // The third message, "openpairhand", goes to the partner alone.
        Assert.Equal(Audience.Only(partner), told[2].Audience);
        while (game.Moves.CurrentPlayerId != partner) game.ComputerPlays();
        // Moves.CurrentPlayerId names the hand whose turn it is, SeatToMove the seat that chooses
        // the card. They differ when the partner's open hand is due, and then a move sent by the
        // partner itself is refused.
        Assert.Equal(player, game.SeatToMove);
        Assert.Throws<IllegalMoveException>(() => game.Play(partner, "playcard", game.ComputerMove().Parameters));
        // Seats count from 1, so a snapshot for 0 belongs to no player: it shows the open hand but
        // has no "ownCards".
        Assert.Equal(game.Players[partner - 1].Hand.ToArray(), game.Snapshot(0).Ints("openedCards"));
        Assert.False(game.Snapshot(0).Has("ownCards"));
    }

    [Fact]
    public void A_refused_move_changes_nothing()
    {
        var game = new DiscardGame(Endless, new Random(3));
        game.Start();
        // A bid of 8 is below what this game accepts, a 9 sent as a long has the wrong type, and
        // trump cannot be named while the auction runs.
        Refuses("selectbid", new SFSObject().PutInt("bid", 8));
        Refuses("selectbid", new SFSObject().PutLong("bid", 9));
        Refuses("selecttrumpsuit", new SFSObject().PutInt("suitId", 1));
        game.Bid(16);
        Refuses("selecttrumpsuit", new SFSObject().PutInt("suitId", 4));
        game.NameTrump(Suits.SPADES);

        // Copied once, before anything is buried. The indexes below rely on it: hand[..4] gets
        // buried, and hand[5] stays to be played.
        int[] hand = game.Players[0].Hand.ToArray(), ground = game.GroundCards.ToArray();
        // Refused in turn: cards that lie on the ground and not in the hand, three cards instead
        // of four, a card named twice, and a card named twice even when the time is over. The play
        // after them comes before the burying and fails too.
        Refuses("dig_in_cards", new SFSObject().PutInts("digInCards", ground));
        Refuses("dig_in_cards", new SFSObject().PutInts("digInCards", hand[..3]));
        Refuses("dig_in_cards", new SFSObject().PutInts("digInCards", [hand[0], hand[0], hand[1], hand[2]]));
        Refuses("dig_in_cards", new SFSObject().PutInts("digInCards", [hand[0], hand[0]]).PutBool("timeIsOver", true));
        Refuses("playcard", new SFSObject().PutInt("cardId", hand[5]));
        game.Play(1, "dig_in_cards", new SFSObject().PutInts("digInCards", hand[..4]));

        Refuses("playcard", new SFSObject());
        // This card was buried just above, so the seat no longer holds it.
        Refuses("playcard", new SFSObject().PutInt("cardId", hand[0]));
        // A 64-bit shift in C# uses only the low six bits of its count, so an id that is 64 too
        // high would pass for hand[5] itself if it were shifted unchecked.
        Refuses("playcard", new SFSObject().PutInt("cardId", hand[5] + 64));
        Refuses("playcard", new SFSObject().PutInt("cardId", -1));
        Refuses("startgame", new SFSObject());
        Assert.Throws<IllegalMoveException>(() => game.Play(2, "playcard", new SFSObject().PutInt("cardId", hand[5])));
        // The same card that seat 2 could not play is accepted from seat 1, so the refusals did
        // not use up its turn.
        game.Play(1, "playcard", new SFSObject().PutInt("cardId", hand[5]));

        void Refuses(string command, SFSObject move)
        {
            var before = Everything();
            Assert.Throws<IllegalMoveException>(() => game.Play(1, command, move));
            Assert.Equal(before, Everything());
        }

        // Compares what viewers 0 to 3 see and the moves on offer as one text, so that a refused
        // move which altered any of it shows up.
        string Everything() => string.Join("\n", Enumerable.Range(0, 4).Select(game.Snapshot).Append(game.AvailableMoves()));
    }

    [Fact]
    public void Only_the_player_who_buried_cards_learns_which()
    {
        var game = new DiscardGame(Endless, new Random(3));
        game.Start();
        game.Bid(16);
        game.NameTrump(Suits.SPADES);

        var told = game.ComputerPlays().Where(message => message.Command == "dig_in_cards").ToList();

        // One message has to reach seat 1 with the four cards, and one has to reach seat 2 with an
        // empty list in their place.
        Assert.Equal(4, Assert.Single(told, message => message.Audience.Has(1)).Parameters.Ints("oldCards").Length);
        Assert.Empty(Assert.Single(told, message => message.Audience.Has(2)).Parameters.Ints("oldCards"));
    }

    [Fact]
    public void A_seat_hands_back_its_highest_card_of_the_suit_that_it_is_given()
    {
        var game = new ThreeFiveEight(Endless, new Random(1));
        game.Start();
        // The first round has no earlier scores to settle, so at least one is finished before
        // looking for a round that opens with a swap, which Victims being set shows.
        do
        {
            game.FinishRound();
            game.StartRound();
        }
        while (game.Moves.Victims == null);
        var giver = game.SeatToMove;

        var swaps = game.ComputerPlays().Single(message => message.Command == "swap_cards" && message.Audience.Has(giver))
            .Parameters.Array("swapCardList").Objects;

        // The hands are read after the swap: a victim that still has something above the card it
        // gave back did not return its highest.
        Assert.All(swaps, swap => Assert.All(swap.Ints("takenCards"),
            card => Assert.True(game.Players[swap.Int("victimId") - 1].Hand.Above(card).IsEmpty)));
    }

    [Fact]
    public void Every_trick_too_many_swaps_a_card_before_the_seats_play_for_3_5_and_8()
    {
        for (var seed = 0; seed < 100; seed++)
        {
            var game = new ThreeFiveEight(Endless, new Random(seed));
            game.Start();
            // A seat scores its tricks minus its target, so 3 tricks for 5 give -2. A positive
            // score is the number of cards the seat may swap, a negative one the number of swaps
            // it must suffer.
            var owed = game.FinishRound().Scores();
            var told = game.StartRound().ToList();
            Assert.Equal(game.SeatToMove, told.Last(message => message.Command == "selectbid").Parameters.Int("nextPlayerId"));
            while (game.Moves.Victims != null) told.AddRange(game.ComputerPlays());

            // Swaps are told in more than one version, so only the one that reaches viewer 0 is
            // counted.
            foreach (var swap in told.Where(message => message.Command == "swap_cards" && message.Audience.Has(0))
                .SelectMany(message => message.Parameters.Array("swapCardList").Objects))
            {
                // Each card brings both seats one step nearer to zero. The check below makes sure
                // that neither goes past it, for example that a seat at -1 is not made to swap
                // twice.
                owed[swap.Int("perpetratorId") - 1] -= swap.Ints("givenCards").Length;
                owed[swap.Int("victimId") - 1] += swap.Ints("givenCards").Length;
                Assert.True(owed[swap.Int("perpetratorId") - 1] >= 0 && owed[swap.Int("victimId") - 1] <= 0);
            }
            Assert.Equal([0, 0, 0], owed);
            // The targets have moved on for the second round, and seat 1, which now plays for 8,
            // names trump.
            Assert.Equal([8, 3, 5], game.Players.Select(player => player.Bid));
            Assert.True(game.SeatToMove == 1 && game.Moves.SelectTrumpSuit);
        }
    }

    [Theory]
    [InlineData("♥4", 1, 1)]                        // its partner's turn, whose cards it plays
    [InlineData("♥A", 1, 0)]                        // played already
    [InlineData("♣5", 1, 0)]                        // lies open before it
    [InlineData("♣5", 2, -1)]
    [InlineData("♥2", 1, -1)]                       // held, but not now
    public void A_card_that_a_seat_claims_to_play_is_judged(string card, int seat, int verdict)
    {
        var game = new PairedGame(Endless, new Random(1), Hands.Dealer("♥A2", "♥3", "♥4 ♣5", "♥5"));
        game.Start();
        game.Bid(13);
        game.NameTrump(Suits.SPADES);
        game.PlayCard("♥A");
        // Two cards into the trick it is the turn of seat 3, whose hand lies open and is played by
        // seat 1. That is why ♥4 counts as a move of seat 1.
        game.PlayCard("♥3");

        Assert.Equal(verdict, game.IsHacking(Hands.Parse(card).Lowest, seat));
    }

    [Fact]
    public void The_deal_favours_no_seat_and_gives_everybody_a_big_card()
    {
        const int deals = 4000;
        // The fixed seed makes the averages below the same on each run, so the narrow range cannot
        // fail by chance.
        var random = new Random(1);
        var strengths = new double[4];
        for (var i = 0; i < deals; i++)
        {
            var hands = new StandardDealer().Deal(random, 4, 13, 0).Hands;
            Assert.All(hands, hand => Assert.Contains(hand.ToArray(), card => Card.cardValue(card) >= 12));
            // Each sum is divided by the number of deals as it is added, which leaves the average
            // per seat when the loop ends.
            for (var seat = 0; seat < 4; seat++) strengths[seat] += hands[seat].ToArray().Sum(Card.getCardValue) / (double)deals;
        }
        Assert.All(strengths, strength => Assert.InRange(strength, 9.8, 10.2));
    }

    [Fact]
    public void A_player_who_had_five_weak_hands_gets_the_best()
    {
        // The keys are seat numbers from 1. Both seats have five entries, but the 9 of seat 1
        // breaks its row of weak hands, so only seat 3 is owed the best one, which is hands[2].
        var dealer = new StandardDealer { HandValences = new Dictionary<int, int[]> { [1] = [1, 2, 9, 1, 1], [3] = [1, 2, 4, 0, 1] } };
        var calculator = new BidCalculator(2.5, 0.0125);

        var hands = dealer.Deal(new Random(4), 4, 13, 0).Hands;

        Assert.Equal(hands.Max(calculator.GetMaxBidValue), calculator.GetMaxBidValue(hands[2]));
        // Four hands of 13 that together make the whole deck have no card missing or dealt twice,
        // however the hands were handed out.
        Assert.Equal(CardSet.Deck, hands.Aggregate((all, hand) => all | hand));
    }
}
