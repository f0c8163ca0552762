/*
 * Checks how computer players value a hand, bid, bury and choose a card. Most tests deal fixed
 * hands in seat order, call Start, replay the bids, the trump and the cards that lead up to one
 * decision, and compare what ComputerMove answers. A game brings its own computer player; the
 * tests about a player at a server put a TableAI or PairedTableAI into Computer before Start. The
 * hands are often shorter than in a real deal, since just the cards that matter to the decision
 * are given.
 */
using Tarvo.Protocol;
using Tarvo.Rules;
using Tarvo.Rules.Batak;
using Tarvo.Rules.Cards;

namespace Tarvo.Tests.Rules;

public class BatakComputerTests
{
    const string GoodHand = "♠AKQ1063 ♥A5 ♣K72 ♦Q4";

    static readonly TableRules Endless = new();
    static readonly BidCalculator Calculator = new(2.5, 0.125);

    /// <summary>
    /// Values are compared to four decimals. The same lone ♥K rises from 0.25 to 0.2885 when the
    /// second argument goes from 2 to 3.
    /// </summary>
    [Theory]
    [InlineData("♠AKQ", -1, 3)]
    [InlineData("♠AKJ5", -1, 3.1310)]
    [InlineData("♥K", 3, 0.2885)]
    [InlineData("♥K", 2, 0.25)]
    [InlineData("♠AKQ1063", -1, 4.9627)]
    public void A_suit_is_worth(string cards, double trumpValue, double value) =>
        Assert.Equal(value, Calculator.GetBidForSuit(Hands.Parse(cards), trumpValue), 4);

    [Theory]
    [InlineData(4, 5)]
    [InlineData(6, 7)]
    [InlineData(7, 0)]
    public void A_bidder_raises_by_one_up_to_its_value(int highestBid, int answer)
    {
        var game = new BiddingGame(Endless, new Random(1), Hands.Dealer("♣2", GoodHand, "♥3", "♦3"));
        game.Start();
        // Seat 2 holds the good hand. In the row with 4 seat 1 passes and seat 2 opens with 5.
        // After a real 6 it says 7, and after 7 it passes, because 8 would exceed its value of
        // 7.8890.
        game.Bid(highestBid > 4 ? highestBid : 0);

        Assert.Equal(7.8890, Calculator.GetMaxBidValue(Hands.Parse(GoodHand)), 4);
        Assert.Equal(answer, game.ComputerMove().Parameters.Int("bid"));
    }

    [Fact]
    public void A_hand_that_is_worth_more_than_all_tricks_bids_all_tricks()
    {
        // Thirteen cards with nine spades and all the other aces, so the calculated value has to
        // be cut to the 13 tricks there are.
        var game = new SoloGame(Endless, new Random(1), Hands.Dealer("♠KQJ1098765 ♥A ♦A ♣AK", "♥2", "♥3", "♥4"));
        game.Start();
        Assert.Equal(13, game.ComputerMove().Parameters.Int("bid"));
    }

    [Theory]
    [InlineData("♠KQJ108 ♥Q64 ♣J9872", 5)]          // a void is worth ruffs
    [InlineData("♥QJ985 ♣AK842 ♦J96", 1)]           // but not without trumps
    [InlineData("♠J10 ♥8654 ♣K8763 ♦J9", 1)]
    public void A_solo_player_at_a_server_bids(string hand, int bid)
    {
        var game = new SoloGame(Endless, new Random(1), Hands.Dealer(hand, "♥2", "♥3", "♥7"));
        game.Computer = new TableAI(game);
        game.Start();
        Assert.Equal(bid, game.ComputerMove().Parameters.Int("bid"));
    }

    [Theory]
    [InlineData("♠AQ6 ♥432 ♦32", "♠A")]             // draws trumps with the highest
    [InlineData("♠Q62 ♥432 ♦32", "♠6")]             // forces higher ones out, but not with its best
    [InlineData("♠7 ♥43", "♥3")]                    // keeps its last trump to ruff with
    [InlineData("♠Q62 ♥A3 ♦3", "♥A")]               // cashes a winner before the hand runs out
    public void A_contract_winner_at_a_server_leads(string hand, string led)
    {
        const string buried = "♣5432";
        // Seat 1 gets the row's cards plus four clubs. The clubs are there to be buried, because
        // the contract winner may not lead before it has put four cards away.
        var game = new DiscardGame(Endless, new Random(1), Hands.Dealer($"{buried} {hand}", "♥7", "♥8"));
        game.Computer = new TableAI(game);
        game.Start();
        game.Bid(16);
        game.NameTrump(Suits.SPADES);
        game.Play(1, "dig_in_cards", new SFSObject().PutInts("digInCards", Hands.Parse(buried).ToArray()));

        Assert.Equal(Hands.Parse(led).Lowest, game.ComputerMove().Parameters.Int("cardId"));
    }

    [Theory]
    [InlineData("♥AQ", "♥K", "♥A")]
    [InlineData("♥AQ", "♥2", "♥Q")]
    [InlineData("♥AQ", "♠2", "♥Q")]                 // neither would hold
    [InlineData("♠Q5", "♠9", "♠Q")]
    [InlineData("♠Q5", "♠K", "♠5")]
    [InlineData("♠Q5", "♥2", "♠5")]
    public void A_player_of_3_5_8_takes_a_trick_as_cheaply_as_the_next_hand_lets_it(string hand, string next, string played)
    {
        // Seat 3 names trump, buries and leads ♥J, so seat 1 decides with the row's hand and seat
        // 2 plays last. Holding ♥AQ, the queen is enough before ♥2 but would lose to ♥K, so there
        // the ace is played. With ♠Q5 before ♠K no trump holds, and the cheap ♠5 goes.
        var game = new ThreeFiveEight(Endless, new Random(1), Hands.Dealer(hand, next, "♥J ♣5432"));
        game.Start();
        game.NameTrump(Suits.SPADES);
        game.Play(3, "dig_in_cards", new SFSObject().PutInts("digInCards", Hands.Parse("♣5432").ToArray()));
        game.PlayCard("♥J");

        Assert.Equal(Hands.Parse(played).Lowest, game.ComputerMove().Parameters.Int("cardId"));
    }

    [Theory]
    [InlineData("♥AKQJ1098765432 ♦A ♠AK")]     // no trump in the hand
    [InlineData("♣K32 ♥A ♦A ♠A")]              // only sure tricks beside trumps
    public void A_computer_player_buries_four_cards_of_its_hand(string hand)
    {
        // Three seats play this game; the fourth hand dealt is the ground that the contract winner
        // takes up in exchange for the cards it buries.
        var game = new DiscardGame(Endless, new Random(1), Hands.Dealer(hand, "♦2", "♦3", "♣10987"));
        game.Start();
        game.Bid(16);
        game.NameTrump(Suits.CLUBS);

        game.ComputerPlays();

        // Both sides of the exchange: all four ground cards are now in the hand, and what lies on
        // the ground came from the hand.
        Assert.Equal(Hands.Parse("♣10987"), game.Players[0].Hand & Hands.Parse("♣10987"));
        Assert.Equal(game.GroundCards, game.GroundCards & Hands.Parse(hand));
    }

    [Fact]
    public void A_player_who_could_not_beat_a_card_is_known_to_hold_nothing_above_it()
    {
        var memory = new TrickMemory(4);
        var trick = new Trick();
        memory.Clear();
        // Seat 2 beats the ♥9, so nothing is learned about its highest heart. Seat 3 plays ♥4
        // under the ♥Q and so has no heart above the queen. Seat 4 throws a diamond, which shows
        // that it has neither hearts nor trumps.
        foreach (var (seat, card) in new[] { (1, "♥9"), (2, "♥Q"), (3, "♥4"), (4, "♦2") }) trick.Add(seat, Hands.Parse(card).Lowest);
        memory.Add(trick, (int)Suits.SPADES);

        Assert.Equal(TrickMemory.NoLimit, memory.Limit(2, (int)Suits.HEARTS));
        Assert.Equal(Hands.Parse("♥Q").Lowest, memory.Limit(3, (int)Suits.HEARTS));
        Assert.True(memory.Lacks(4, (int)Suits.HEARTS) && memory.Lacks(4, (int)Suits.SPADES) && !memory.Lacks(4, (int)Suits.DIAMONDS));
    }

    [Fact]
    public void A_defender_presses_the_honour_of_the_open_hand_behind_it()
    {
        // Seat 2 won the contract and seat 4 lies open; seat 3 leads to it.
        var game = new PairedGame(Endless, new Random(1), Hands.Dealer("♥23 ♦2", "♣2 ♦3 ♥5", "♠Q1093 ♣A", "♠KJ4 ♣3 ♦4"));
        game.Start();
        game.Bid(0);
        game.Bid(13);
        game.NameTrump(Suits.SPADES);
        // Seat 3 takes this trick with its ace and must lead next, with nothing but ♠Q1093 left.
        game.PlayCard("♣2");
        game.PlayCard("♣A");
        game.PlayCard("♣3");
        game.PlayCard("♥2");

        Assert.Equal(3, game.SeatToMove);
        Assert.Equal(Hands.Parse("♠Q").Lowest, game.ComputerMove().Parameters.Int("cardId"));
    }

    [Theory]
    [InlineData(8, 0, 0)]
    [InlineData(0, 8, 9)]
    public void A_player_at_a_server_outbids_opponents_but_not_its_partner(int partnersBid, int opponentsBid, int answer)
    {
        // Seats 1 and 3 are partners. Seat 3 could win the contract alone, yet it passes when seat
        // 1 holds the bid at 8 and says 9 when seat 2 does.
        var game = new PairedGame(Endless, new Random(1), Hands.Dealer("♣2", "♣3", "♠AKQJ10987 ♥AKQ ♦AK", "♣4"));
        game.Computer = new PairedTableAI(game);
        game.Start();
        game.Bid(partnersBid);
        game.Bid(opponentsBid);

        Assert.Equal(answer, game.ComputerMove().Parameters.Int("bid"));
    }

    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 8)]
    public void Only_a_player_at_a_server_opens_the_auction_with_a_hand_that_needs_luck(bool isAtServer, int answer)
    {
        var game = new PairedGame(Endless, new Random(1), Hands.Dealer("♠AKQJ10 ♥A", "♣2", "♣3", "♣4"));
        // The deal is the same in both rows, so this assignment alone turns the pass into an
        // opening bid of 8.
        if (isAtServer) game.Computer = new PairedTableAI(game);
        game.Start();

        Assert.Equal(answer, game.ComputerMove().Parameters.Int("bid"));
    }

    [Theory]
    [InlineData(0, 9)]
    [InlineData(9, 0)]
    public void A_player_at_a_server_counts_more_on_the_cards_of_the_table_to_open_an_auction_than_to_outbid(int firstBid, int answer)
    {
        // Seat 2 holds the sixteen cards. It opens with 9 after a pass, but after a 9 from seat 1
        // it would have to say at least 10, and passes.
        var game = new DiscardGame(Endless, new Random(1), Hands.Dealer("♣4", "♠AKQ432 ♥A432 ♦K432 ♣32", "♣5"));
        game.Computer = new TableAI(game);
        game.Start();
        game.Bid(firstBid);

        Assert.Equal(answer, game.ComputerMove().Parameters.Int("bid"));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void A_player_at_a_server_ruffs_with_its_partners_trumps_wherever_the_cards_lie_that_it_does_not_see(int seed)
    {
        var (own, open) = (Hands.Parse("♠AKQJ ♥9753 ♣865 ♦42"), Hands.Parse("♠653 ♣A10742 ♦AK876"));
        // The 26 unseen cards are shuffled by the seed and split between seats 2 and 4. Seat 3 has
        // no heart and three small trumps, so a low heart lets it ruff, and the answer must be ♥3
        // for each seed.
        var hidden = (CardSet.Deck - own - open).ToArray();
        new Random(seed).Shuffle(hidden);
        var game = new PairedGame(Endless, new Random(1), Hands.Dealer(own, CardSet.Of(hidden[..13]), open, CardSet.Of(hidden[13..])));
        game.Computer = new PairedTableAI(game);
        game.Start();
        game.Bid(13);
        game.NameTrump(Suits.SPADES);

        Assert.Equal(Hands.Parse("♥3").Lowest, game.ComputerMove().Parameters.Int("cardId"));
    }
}
