using Tarvo.Protocol;
using Tarvo.Rules;
using Tarvo.Rules.Spades;

namespace Tarvo.Tests.Rules;

public class SpadesTests
{
    const int BlindNil = -1;

    [Fact]
    public void Nils_and_bags_are_scored_for_the_side()
    {
        var game = new SpadesGame(new TableRules(), new Random(1),
            Hands.Dealer("♠AKQJ1098765432", "♣AKQJ1098765432", "♥AKQJ1098765432", "♦AKQJ1098765432"));
        game.Start();
        BidAll(5, null, 0, 3);
        var first = game.FinishRound();
        game.StartRound();
        BidAll(null, 0, 3, 5);
        game.FinishRound();
        game.StartRound();
        BidAll(0, 3, 5, null);
        var third = game.FinishRound();

        // Seat 1 takes every trick: 50, 8 bags and the partner's nil; against it 3 bid tricks and a blind nil.
        Assert.Equal([58 + 100, -30 + 200], first.Scores());
        Assert.Equal(["5 13 False", "0 0 True", "0 0 False", "3 0 False"],
            first.Array("pb").Objects.Select(line => $"{line.Int("bid")} {line.Int("won")} {line.Bool("blind")}"));

        // Each round begins with the next seat. Seat 1 bids 5 every time, and its side fills its tenth and its twentieth bag.
        var side = third.Array("rr").Objects.Single(score => score.Int("playerId") == 1);
        Assert.Equal([8, 8, 8], side.Ints("roundBags"));
        Assert.Equal([100, 100 - 100, 100 - 100], side.Ints("extraScores"));
        Assert.Equal([158, 58, 58], side.Ints("roundScores"));

        void BidAll(params int?[] bids)
        {
            foreach (var bid in bids)
            {
                game.Play(game.SeatToMove, "bidblindnil", new SFSObject().PutBool("bidBlindNil", bid == null));
                if (bid != null) game.Bid(bid.Value);
            }
        }
    }

    [Fact]
    public void Blind_nil_is_for_those_who_have_not_seen_their_cards()
    {
        var game = new SpadesGame(new TableRules(), new Random(1));
        game.Start();
        Assert.Throws<IllegalMoveException>(() => game.Bid(3));
        game.Play(1, "bidblindnil", new SFSObject().PutBool("bidBlindNil", false));

        Assert.Throws<IllegalMoveException>(() => game.Play(1, "bidblindnil", new SFSObject().PutBool("bidBlindNil", true)));
        Assert.Equal([true, false, false, false],
            game.Snapshot(1).Array("playerGameStates").Objects.Select(state => state.Bool("seeCard")));
    }

    [Fact]
    public void No_client_learns_a_hand_before_its_player_has_decided_on_blind_nil()
    {
        var game = new SpadesGame(new TableRules(), new Random(1));
        var backs = Enumerable.Repeat(-1, 13);
        Assert.All(game.Start().Where(message => message.Command == "dealcards" && !message.Audience.Has(0)),
            message => Assert.Equal(backs, message.Parameters.Ints("cards")));
        Assert.Equal(backs, game.Snapshot(1).Ints("ownCards"));

        var told = game.Play(1, "bidblindnil", new SFSObject().PutBool("bidBlindNil", false));

        var hand = game.Players[0].Hand.ToArray();
        Assert.Equal([hand], told.Where(message => message.Audience.Has(1)).Select(message => message.Parameters.Ints("cards")).OfType<int[]>());
        Assert.Equal(hand, game.Snapshot(1).Ints("ownCards"));
        Assert.Equal(backs, game.Snapshot(2).Ints("ownCards"));
        Assert.DoesNotContain(told, message => message.Audience.Has(2) && message.Parameters.Has("cards"));
    }

    [Fact]
    public void A_player_follows_suit_but_need_not_win()
    {
        var game = new SpadesGame(new TableRules(), new Random(1), Hands.Dealer("♥9 ♦2", "♥A2 ♠5", "♣3 ♠7", "♥3 ♥4"));
        game.Start();
        while (game.Moves.Cards.IsEmpty) game.ComputerPlays();
        game.PlayCard("♥9");

        Assert.Equal(Hands.Parse("♥A2"), game.Moves.Cards);
        game.PlayCard("♥2");
        Assert.Equal(Hands.Parse("♣3 ♠7"), game.Moves.Cards);
    }

    [Theory]
    [InlineData(0, 3, 13 - 30 - 100 - 100)]
    [InlineData(0, 0, 13 + 100 - 100 - 100)]
    [InlineData(BlindNil, 3, 13 - 30 - 200 - 100)]
    [InlineData(13, 0, 130 + 100)]
    public void A_side_scores_its_bid_and_nils_and_the_tricks_of_a_broken_nil_are_only_bags(int bid, int partnersBid, int score)
    {
        var game = AfterBids("♠AKQJ1098765432|♣AKQJ1098765432|♥AKQJ1098765432|♦AKQJ1098765432", bid, 1, partnersBid, 1);

        Assert.Equal(score, game.FinishRound().Scores()[0]);
    }

    [Theory]
    [InlineData("♥9 ♦2|♥A2|♥3 ♦5|♥4 ♦6", new[] { 0, 2, 2, 2 }, "♥9", "♥2")]      // leaves the trick to an opponent's nil
    [InlineData("♥3 ♦2|♥A2|♥4 ♦5|♥5 ♦6", new[] { 2, 2, 0, 2 }, "♥3", "♥2")]       // and a low one for whoever must go above it
    [InlineData("♥Q2 ♦3|♥A ♦K4|♥J3 ♦5|♥54 ♦6", new[] { 2, 2, 0, 2 }, "", "♥Q")]   // leads high for its partner's
    [InlineData("♥4 ♦2|♥Q5|♥3 ♦5|♥9 ♦6", new[] { 2, 2, 2, 0 }, "♥4", "♥Q")]       // and covers it beforehand
    [InlineData("♥4 ♦2|♠K3|♥3 ♦5|♥9 ♦6", new[] { 2, 2, 2, 0 }, "♥4", "♠3")]       // with no higher trump than needed
    [InlineData("♥2 ♦2|♥9 ♦3|♥3 ♦5|♥AQ10", new[] { 2, 0, 2, 2 }, "♥2 ♥9 ♥3", "♥10")] // nor a higher card when it plays last
    [InlineData("♥K3 ♦A|♥Q4 ♦9|♥5 ♦5|♥6 ♦7", new[] { 2, 0, 2, 2 }, "", "♥3")]     // leads below an opponent's
    public void A_computer_player_minds_the_nils(string hands, int[] bids, string led, string played)
    {
        var game = AfterBids(hands, bids);
        foreach (var card in led.Split(' ', StringSplitOptions.RemoveEmptyEntries)) game.PlayCard(card);

        Assert.Equal(Hands.Parse(played).Lowest, game.ComputerMove().Parameters.Int("cardId"));
    }

    [Theory]
    [InlineData("♣10", "♣K6", "♣K")]
    [InlineData("♣Q", "♣K6", "♣6")]      // what beats the queen beats the king too
    [InlineData("♣Q", "♠5", "♠5")]
    [InlineData("♣K", "♠5", "♦4")]
    public void A_computer_player_overtakes_its_partner_only_where_it_helps(string partners, string own, string played)
    {
        var game = AfterBids($"{partners} ♦2|♣3 ♦3|{own} ♦4|♣8 ♦5", 2, 2, 2, 2);
        game.PlayCard(partners);
        game.PlayCard("♣3");

        Assert.Equal(Hands.Parse(played).Lowest, game.ComputerMove().Parameters.Int("cardId"));
    }

    [Theory]
    [InlineData("♠73 ♥Q3 ♣KQ963 ♦Q653", true)]      // high cards hide behind low ones
    [InlineData("♠73 ♥KQJ ♣KQ963 ♦Q65", false)]     // here they can't
    [InlineData("♠9753 ♥83 ♣8763 ♦J53", true)]
    [InlineData("♠J10753 ♥83 ♣763 ♦J53", false)]    // too many spades
    public void A_computer_player_bids_nil_when_it_is_safe(string hand, bool isNil)
    {
        var game = AfterBids($"{hand}|♥A|♥2|♥4");
        game.Play(1, "bidblindnil", new SFSObject().PutBool("bidBlindNil", false));

        Assert.Equal(isNil, game.ComputerMove().Parameters.Int("bid") == 0);
    }

    [Theory]
    [InlineData(4, 0)]
    [InlineData(0, 1)]
    public void A_computer_player_bids_no_nil_beside_its_partners(int partnersBid, int bid)
    {
        var game = AfterBids("♥A|♥K|♥432 ♦432 ♣432|♥Q", partnersBid, 3);
        game.ComputerPlays();

        Assert.Equal(bid, game.ComputerMove().Parameters.Int("bid"));
    }

    [Theory]
    [InlineData(3, 5)]
    [InlineData(8, 2)]
    public void A_computer_player_counts_on_no_trick_that_others_have_promised(int partnersBid, int bid)
    {
        var game = AfterBids("♥2|♥3|♠AKQ ♥A ♦A ♣432|♥4", partnersBid, 2);
        game.Play(3, "bidblindnil", new SFSObject().PutBool("bidBlindNil", false));

        Assert.Equal(bid, game.ComputerMove().Parameters.Int("bid"));
    }

    [Theory]
    [InlineData(1, "♦A")]
    [InlineData(0, "♦2")]
    public void A_computer_player_takes_tricks_beyond_its_bid_only_to_break_another(int othersBid, string led)
    {
        var game = AfterBids("♥A ♣A ♦A2|♥3 ♣3 ♦34|♥4 ♣4 ♦56|♥5 ♣5 ♦78", 1, othersBid, 1, othersBid);
        foreach (var card in "♥A ♥3 ♥4 ♥5 ♣A ♣3 ♣4 ♣5".Split(' ')) game.PlayCard(card);

        Assert.Equal(Hands.Parse(led).Lowest, game.ComputerMove().Parameters.Int("cardId"));
    }

    [Fact]
    public void Nobody_who_missed_the_turn_has_bid_nil_or_blind_nil()
    {
        var game = AfterBids("♠73 ♥Q3 ♣KQ963 ♦Q653|♥A|♥2|♥4");
        game.Players[1].RoundScores.Add(500);

        Assert.Contains(Enumerable.Range(0, 50), _ => game.ComputerMove().Parameters.Bool("bidBlindNil"));
        Assert.DoesNotContain(Enumerable.Range(0, 50), _ => game.MissedMove().Parameters.Bool("bidBlindNil"));

        game.Play(game.MissedMove());
        Assert.Equal((0, 1), (game.ComputerMove().Parameters.Int("bid"), game.MissedMove().Parameters.Int("bid")));
    }

    static SpadesGame AfterBids(string hands, params int[] bids)
    {
        var game = new SpadesGame(new TableRules(), new Random(1), Hands.Dealer(hands.Split('|')));
        game.Start();
        foreach (var bid in bids)
        {
            game.Play(game.SeatToMove, "bidblindnil", new SFSObject().PutBool("bidBlindNil", bid == BlindNil));
            if (bid != BlindNil) game.Bid(bid);
        }
        return game;
    }
}
