/*
 * Plays whole games and chosen moments of the Batak family through the simulated pointer and
 * compares what the player sees with the referee's state on the server. The inherited Player and
 * world are shared by the steps of a test, and Reach brings them to a named moment such as a bid,
 * a trick or a swap. From there a test disturbs the table, by a lost connection, a resized window,
 * a standstill or a turn that runs out, and checks the hand, the open question and the messages.
 * Short waits let animations settle before positions are compared, so their lengths matter.
 */
using Tarvo.Engine.UI;
using Tarvo.Game.Look;
using Tarvo.Game.Shell;
using Tarvo.Game.Tables;
using Tarvo.Game.Tables.Batak.Popovers;
using Tarvo.Game.Tables.Hud;
using Tarvo.Game.Tables.Messages;
using Tarvo.Game.Tables.Messages.Batak;
using Tarvo.Game.Tables.Pieces;
using Tarvo.Game.Tables.Screens;
using Tarvo.Game.Tables.Seats;
using Tarvo.Game.Tables.Slots;
using Tarvo.Game.Widgets;
using Tarvo.LocalServer.Tables;
using Tarvo.Rules;
using Tarvo.Tests.Rules;
using static Tarvo.Harness.Steps.CardSteps;
using static Tarvo.Rules.GAME_TYPES;

namespace Tarvo.Tests.Game.Tables;

public sealed class BatakGamesTests : CardTableTest
{
    /// <param name="luckySeat">Who gets the best cards, counted from the player; none for fair deals.</param>
    [Theory]
    [InlineData(SOLO, null)]
    [InlineData(BIDDING, null)]
    [InlineData(PAIRED, 0)]
    [InlineData(PAIRED, 1)]
    [InlineData(PAIRED, 2)]
    [InlineData(DISCARD, 0)]
    [InlineData(DISCARD, 1)]
    [InlineData(GAME358, 0)]
    [InlineData(GAME358, 1)]
    [InlineData(SPADES, null)]
    public void A_game_is_played_with_the_pointer_to_its_result_and_every_message_shows_the_referees_cards(GAME_TYPES game, int? luckySeat)
    {
        // Must come before the player sits down, since it decides the deal. Null leaves the cards
        // to chance, and 0 favours the player.
        if (luckySeat is { } seat) Player.DealsBestCards(seat);
        // Set by the listeners and cleared by the polled condition, so the comparison runs once
        // after a turn is announced and not at each poll.
        var isNewTurn = false;
        Player.SitsDown(game).Do(() =>
        {
            TableChannels.OnTurnStart.AddListener(_ => isNewTurn = true);
            TableChannels.OnAvailableMoves.AddListener(_ => isNewTurn = true);
        });
        ComparesAfterEachMessage(Player);

        Player.PlaysUntil(() =>
        {
            if (isNewTurn) AssertShowsTheReferee(Player);
            isNewTurn = false;
            return Player.TableState == GameHUD.GAME_STATES.FINISH;
        }, bid: luckySeat == 0 ? HighBid : 0);

        Player.WaitsFor(Menus.GameResult);
        Assert.Empty(Player.CardsOnScreen);
        // The client warns with "not sent" when it holds back a move, so a game played in time
        // must leave no such warning.
        Assert.DoesNotContain(Player.Warnings, warning => warning.Contains("not sent"));
    }

    [Theory]
    [InlineData(SOLO)]
    [InlineData(BIDDING)]
    [InlineData(PAIRED)]
    [InlineData(DISCARD)]
    public void A_game_against_the_computer_needs_no_server(GAME_TYPES game)
    {
        // Both are cut before the table opens, so neither a page nor a game message can come from
        // outside.
        world.IsWebDown = world.Network.IsDown = true;
        ComparesAfterEachMessage(Player.PlaysOffline(game));
        Player.PlaysUntil(() =>
        {
            if (Player.HasMove) AssertShowsTheReferee(Player.Waits(0.4));
            return Player.TableState == GameHUD.GAME_STATES.FINISH;
        }, bid: 10).WaitsFor(Menus.GameResult);
    }

    [Theory]
    [InlineData(BIDDING, "deal")]
    [InlineData(BIDDING, "bid")]
    [InlineData(BIDDING, "trump")]
    [InlineData(PAIRED, "trick")]
    [InlineData(DISCARD, "dig-in")]
    [InlineData(GAME358, "swap")]
    [InlineData(SPADES, "blind nil")]
    [InlineData(SPADES, "bid")]
    public void A_player_who_loses_the_connection_comes_back_to_the_same_table_and_plays_on(GAME_TYPES game, string moment)
    {
        // The connection breaks in the middle of the moment, with a question open or a card
        // already chosen. Three more cards after the return show that the restored table also
        // accepts moves.
        Reach(game, moment).DropsAndReturns();
        world.Until(() => Player.HasMove);
        AssertShowsTheReferee(Player.Waits(0.4));
        AssertHandIsFanned(Player);
        AssertShowsTheReferee(Player.Plays(cards: 3, HighBid));
    }

    [Theory]
    [InlineData(BIDDING, "bid")]
    [InlineData(BIDDING, "trump")]
    [InlineData(PAIRED, "trick")]
    [InlineData(DISCARD, "dig-in")]
    [InlineData(GAME358, "swap")]
    [InlineData(SPADES, "blind nil")]
    public void When_the_turn_runs_out_the_question_closes_and_the_cards_go_back_to_the_hand(GAME_TYPES game, string moment)
    {
        // Remembers the popover objects themselves. A later question of the same kind is another
        // object and does not count as the old one left open.
        var question = Reach(game, moment).All<BaseOfGamePopover>().ToList();
        Assert.Empty(MissesTurn().All<BaseOfGamePopover>().Intersect(question)); // the next one may be open
        world.Until(() => Player.HasMove);
        AssertShowsTheReferee(Player);
        AssertHandIsFanned(Player.Waits(0.4));
    }

    [Theory]
    [InlineData("deal", 1440, 1080)]
    [InlineData("trick", 1440, 1080)]
    [InlineData("trick", 2520, 1080)]
    [InlineData("bid", 900, 600)]
    public void The_hand_follows_the_edge_of_the_window(string moment, int width, int height)
    {
        // During the deal the cards are still on their way and get 1.3 to arrive. In the other
        // rows the hand must fit the new window almost at once, after 0.05.
        Reach(BIDDING, moment).Resizes(width, height).Waits(moment == "deal" ? 1.3 : 0.05);
        AssertHandIsFanned(Player);
        AssertShowsTheReferee(Player.Plays(cards: 2, HighBid));
    }

    [Fact]
    public void A_player_who_looks_at_another_window_is_called_to_the_turn_until_back()
    {
        // Focus is lost before the player has a move, so the call must still be absent here; it
        // depends on the turn and not on the focus alone.
        Player.JoinsTable(SOLO).LosesFocus();
        Assert.Null(Player.Engine.Call);

        world.Until(() => Player.HasMove);
        Assert.Equal("Your turn", Player.Engine.Call);

        Player.Do(() => Player.Engine.SetFocus(true)).Plays(cards: 1);
        Assert.Null(Player.Engine.Call);

        // Twelve is time enough for the other seats to move and the turn to come back while the
        // window is unfocused.
        Player.LosesFocus().Waits(12);
        Assert.Equal("Your turn", Player.Engine.Call);
    }

    [Fact]
    public void Enter_confirms_a_choice_at_the_table_but_makes_none()
    {
        // Nothing is selected yet, so Enter must leave the question open. Only after a bid tile is
        // pressed does the same key send it.
        Reach(BIDDING, "bid").Waits(0.5).Hits(Key.Enter);
        Assert.True(Player.IsAsked<BidSelection>());

        Player.Presses(Player.The<BidSelection>().BidBtn(HighBid)).Waits(0.5).Hits(Key.Enter);
        Assert.False(Player.IsAsked<BidSelection>());
        Assert.Equal(HighBid, Player.TableGame.Players[0].TargetBidCount);
    }

    [Fact]
    public void A_player_who_must_play_because_all_have_passed_is_told_so()
    {
        // Each suit is split into A1062, K95, Q84 and J73, and each hand gets every pattern once:
        // 4 + 3 + 3 + 3 = 13 cards. The four hands are equally strong, so no seat has reason to
        // bid. The dealer must be set before the table is joined.
        world.Server.Get<GameTables>().Dealer = Hands.Dealer(
            "♠A1062 ♥J73 ♣Q84 ♦K95", "♠K95 ♥A1062 ♣J73 ♦Q84", "♠Q84 ♥K95 ♣A1062 ♦J73", "♠J73 ♥Q84 ♣K95 ♦A1062");
        // The player passes too, yet is asked for trumps, which happens here only because the
        // contract falls to someone when all have passed.
        Player.JoinsTable(BIDDING).PlaysUntilAsked<SuitSelection>();

        Assert.True(Player.Reads("BATAK.ALL_PASSED", 4));
    }

    [Fact]
    public void The_banner_of_a_round_does_not_cover_the_question_to_its_first_bidder()
    {
        Player.JoinsTable(DISCARD);
        for (var round = 1; round <= 3; round++)
        {
            Assert.DoesNotContain($"Round {round}", Player.PlaysUntilAsked<ChoicePopover>().Texts);
            // Answers the question just checked, so that the next pass of the loop stops at the
            // question of the following round.
            Player.Plays(cards: 1);
        }
    }

    [Fact]
    public void Cards_that_were_chosen_to_be_buried_stay_in_their_slots_when_the_window_changes_and_a_click_takes_one_back()
    {
        // Reach has put at most two cards into the slots, which leaves at least one free, as the
        // disabled button confirms below.
        Reach(DISCARD, "dig-in").Resizes(1440, 1080).Waits(0.5);
        var popover = Player.The<DiginCardSelectionPopover>();
        var chosen = popover.SlotController.CardActors;
        Assert.All(chosen, card => Assert.True(popover.SlotController.Rect.Contains(card.Rect.WorldPosition)));
        Assert.False(popover.DigInBtn.Interactable);

        Assert.True(Player.FillsSlots().The<DiginCardSelectionPopover>().DigInBtn.Interactable);
        // With all slots full, a further card from the hand must not enter or push another out.
        // Pressing a chosen card frees its slot and so disables the button again.
        Player.Presses(Player.Hand[0]);
        Assert.DoesNotContain(Player.Hand[0], popover.SlotController.CardActors);
        Player.Presses(chosen[0]);
        Assert.False(popover.DigInBtn.Interactable);
    }

    [Theory]
    [InlineData(DISCARD, "dig-in")]
    [InlineData(GAME358, "swap")]
    public void Who_chooses_several_cards_has_half_a_minute_and_what_is_chosen_by_then_counts(GAME_TYPES game, string moment)
    {
        int[] given = [];
        var me = Reach(game, moment).TableGame.Players[0].PlayerId;
        Player.Do(() =>
        {
            // Both listeners write to the same variable, as each row of the theory raises only the
            // message of its own game.
            BatakChannels.OnDigInCards.AddListener(e => given = e.OldCards);
            // A swap message may describe exchanges of several seats, so only the cards given by
            // the player's own seat are taken.
            BatakChannels.OnSwapCards.AddListener(e => given = [.. e.SwapCards.Where(swap => swap.PerpetratorId == me).SelectMany(swap => swap.GivenCards)]);
        }).Waits(25);
        // Read after 25, just before the time ends. Nothing may have been sent by then, and the
        // wait of at most 6 that follows puts the limit at about half a minute.
        var chosen = Player.All<SlotController>().SelectMany(grid => grid.SelectedCardsIDs).ToList();
        Assert.NotEmpty(chosen);
        Assert.Empty(given);

        world.Until(() => given.Length > 0, most: 6);

        // Checks one direction only: every chosen card must be among those given, while the slots
        // left empty may be filled with others.
        Assert.Empty(chosen.Except(given));
        // A partial choice counts as taking part, so the player is not set aside as absent.
        Assert.False(Player.Waits(2).Sees(Menus.SitBack));
    }

    [Theory]
    [InlineData(BIDDING, "trump", "DIAMONDS", true)]
    [InlineData(SOLO, "bid", "Bid2", true)]
    [InlineData(SPADES, "bid", "Bid2", true)]
    [InlineData(BIDDING, "bid", "Bid5", false)] // the player may still have wanted to pass
    public void A_choice_without_OK_counts_when_the_time_is_over_where_one_must_be_made(GAME_TYPES game, string moment, string tile, bool counts)
    {
        var sent = "";
        Reach(game, moment).Do(() =>
        {
            BatakChannels.OnSelectTrumpSuit.AddListener(e => sent = $"{e.SuitId}");
            // Bids of the other seats come through the same event; they leave the value as it was,
            // so only the player's own bid can match the tile.
            BatakChannels.OnSelectBid.AddListener(e => sent = e.CurrentPlayerId == Player.TableGame!.Config.MyPlayerId ? $"Bid{e.CurrentPlayerBid}" : sent);
        }).Presses(tile);
        // Held as an object so that the wait below ends with this question, even if another opens
        // after it.
        var question = Player.The<ChoicePopover>();

        world.Until(() => !question.IsOnScreen);

        // The two outcomes exclude each other: either the choice is sent for the player, or the
        // player is treated as absent and sees the sit-back menu.
        Assert.Equal(!counts, Player.Waits(2).Sees(Menus.SitBack));
        Assert.Equal(counts, sent == tile);
    }

    [Fact]
    public void A_card_that_is_chosen_while_the_question_still_opens_lies_in_its_slot()
    {
        // Reach is not used here, because it would fill slots and let time pass; the card has to
        // be pressed while the popover is still opening.
        var popover = Player.DealsBestCards().SitsDown(DISCARD).PlaysUntilAsked<DiginCardSelectionPopover>(HighBid).The<DiginCardSelectionPopover>();
        var card = Player.OfferedCards[^1];
        Player.PressesAt(Player.Ask(() => Finder.Reach(card.Object))!.Value).Waits(1);
        var place = popover.SlotController.GetSlotPos(popover.SlotController.GetSlot(card)!.Index);
        // The slot may still move while the popover opens, so the card must end at the slot's
        // final place, within half a unit.
        Assert.Equal(0, (card.Rect.Position - place).Length(), 0.5f);
    }

    [Fact]
    public void A_blind_nil_is_bid_without_seeing_the_cards_which_are_turned_up_afterwards()
    {
        // No card counts as on screen while the question is open, although the hand has been
        // dealt. After the bid all 13 appear, and the seat shows the blind nil as 00.
        Assert.Empty(Reach(SPADES, "blind nil").CardsOnScreen);
        Player.Presses("BATAK.BLIND_NIL.BID").Waits(0.6);
        Assert.Equal(13, Player.CardsOnScreen.Length);
        Assert.Contains("00", Player.Texts);
    }

    [Fact]
    public void A_click_on_the_felt_accepts_nothing_that_comes_up_under_it()
    {
        Reach(SPADES, "blind nil");
        // Presses the spot of the button at once, without giving the new popover time. A press
        // meant for the table beneath must not be taken as a bid, so the question has to remain.
        Player.PressesAt(Player.Ask(() => Finder.Reach("BATAK.BLIND_NIL.BID"))!.Value).Waits(0.6);
        Assert.True(Player.IsAsked<BidBlindNilSelection>());
    }

    [Fact]
    public void Who_returns_while_the_partner_plays_the_open_hand_reads_so()
    {
        // Seat 2 after the player is the partner. With the best cards there, the partner wins the
        // auction and plays the player's open hand as well.
        Player.DealsBestCards(toSeatAfter: 2).JoinsTable(PAIRED).PlaysUntil(() => Player.Reads("BATAK.HINT.PARTNER_PLAYS"));

        Assert.True(Player.DropsAndReturns().Waits(0.3).Reads("BATAK.HINT.PARTNER_PLAYS"));
    }

    [Fact]
    public void Who_presses_a_card_of_the_own_open_hand_can_read_that_the_partner_plays_it()
    {
        Player.DealsBestCards(toSeatAfter: 2).JoinsTable(PAIRED).PlaysUntil(() => Player.Reads("BATAK.HINT.PARTNER_PLAYS"));
        // The hint is wanted for a press outside the player's turn, so the turn has to be
        // elsewhere first.
        world.Until(() => !Player.Ask(() => Player.TableGame.IsMyTurn));

        Player.Presses(Player.Hand[0]);

        Assert.True(Player.Waits(4).Reads("PAIR_PLAYING"));
    }

    [Fact]
    public void A_card_of_the_partners_hand_that_is_held_while_the_window_changes_goes_back_to_it()
    {
        var card = Player.DealsBestCards().JoinsTable(PAIRED).Plays(cards: 1, HighBid).Waits(0.5).OfferedCards[0];
        var (rest, place) = (card.Rect.Position, Player.PlaceOf(card));

        // The window changes while the card is held and returns to 1920 by 1080 after the release.
        // Only at the same size can the resting position be compared exactly.
        Player.HoldsAt(place).MovesTo(new(900, 300)).Resizes(1440, 1080).Releases().Resizes(1920, 1080).Waits(0.3);

        Assert.Equal(rest, card.Rect.Position);
    }

    [Fact]
    public void After_a_return_only_the_rest_of_the_turn_is_left_also_for_the_partners_hand()
    {
        // Ten pass before the break and five after the return, which together use up a turn of 15.
        // If the clock began anew on return, ten would be left and the card would still be sent.
        Player.DealsBestCards().JoinsTable(PAIRED).Plays(cards: 1, HighBid).Waits(10).DropsAndReturns().Waits(5);
        // Makes sure that the offered card belongs to the partner's hand, the case this test is
        // about.
        Assert.DoesNotContain(Player.OfferedCards[0], Player.Hand);
        Assert.Contains(Player.ClicksTwice(Player.OfferedCards[0]).Warnings, warning => warning.Contains("not sent"));
    }

    [Fact]
    public void The_clock_of_a_turn_that_began_while_the_window_stood_still_shows_what_is_left()
    {
        using var twin = new World();
        var (still, awake) = (Player.JoinsTable(PAIRED).Waits(3), twin.Player.JoinsTable(PAIRED).Waits(3));
        // The question must not be open yet, or the turn would have begun before the window stood
        // still.
        Assert.False(still.IsAsked<BidSelection>());
        // Two equal tables run side by side, one awake and one frozen for 8. The same number on
        // both clocks means that the unseen time has been subtracted.
        Assert.Equal(Clock(awake.Waits(8 + World.Frame)), Clock(still.StandsStill(8)));

        static int Clock(TestPlayer player) =>
            int.Parse(player.Waits(2).The<BidSelection>().Object.AllInChildren<Label>().Single(label => label.Object.Parent.Name == "Clock").Text);
    }

    /// <summary>
    /// Null while no exchange is shown, so a pattern such as { PageCount: 2 } simply fails until
    /// the popover opens.
    /// </summary>
    ScrollPaging? Pager => Player.All<SwapCardExchangePopover>().FirstOrDefault()?.Object.InChildren<ScrollPaging>();

    [Fact]
    public void Two_swaps_are_shown_one_after_the_other()
    {
        Player.DealsBestCards().SitsDown(GAME358).PlaysUntil(() => Pager is { PageCount: 2 });
        Assert.Equal(0, Player.Waits(0.3).Ask(() => Pager!.CurrentPageIndex));
        world.Until(() => Pager!.CurrentPageIndex == 1, most: 10);
    }

    [Fact]
    public void A_double_click_buries_one_card_and_not_also_the_next()
    {
        Reach(DISCARD, "dig-in").Waits(0.5);
        // Counted beforehand because Reach has already filled up to two slots. With two filled, a
        // double click must give three, not four, although the next card may slide under the
        // pointer.
        var moved = Moved();

        Player.ClicksTwice(Player.OfferedCards[0]);

        Assert.Equal(moved + 1, Moved());

        int Moved() => Player.All<SlotController>().Sum(grid => grid.CardActors.Count);
    }

    [Fact]
    public void The_swap_can_be_confirmed_while_the_last_card_flies_over_the_button()
    {
        var popover = Reach(GAME358, "swap").FillsSlots().The<SwapCardSelectionPopover>();
        // Single demands that exactly one card of the popover is still in flight, the one placed
        // last.
        var last = Player.All<CardActor>().Single(card => card.IsMoving && popover.Holds(card)).Rect;
        // Steps of 0.01 keep the card from passing the button between two frames. The press then
        // has to reach the button through the card.
        world.Until(() => popover.SwapBtn.Rect.Contains(last.WorldPosition), frame: 0.01);

        Player.PressesAt(last.WorldPosition).Waits(0.5);

        Assert.False(Player.IsAsked<SwapCardSelectionPopover>());
    }

    [Fact]
    public void Who_returns_while_cards_are_swapped_still_sees_which_and_why()
    {
        // A few cards are shown for long enough to be back in time.
        Player.DealsBestCards().SitsDown(GAME358).PlaysUntil(() =>
            Player.IsAsked<SwapCardSelectionPopover>() && Player.All<SlotController>().Sum(grid => grid.Slots.Count) > 3);
        // The player confirms the swap and leaves at once, so the return falls into the time in
        // which the exchange is shown.
        Player.MakesMove().Waits(0.5).DropsAndReturns();
        Assert.True(Player.IsAsked<SwapCardExchangePopover>());
        Assert.True(Player.IsAsked<SwapCardChangeAmountPopover>());
        Assert.Contains(Player.Hand, card => card.Highlight is CardActor.HIGHLIHTS.SWAP_NEW or CardActor.HIGHLIHTS.SWAP_SAME);
        // The exchange has to close once play or the choice of trumps begins, so that it cannot
        // cover the next decision.
        Player.PlaysUntil(() => Player.HasCardToPlay || Player.IsAsked<SuitSelection>());
        Assert.False(Player.IsAsked<SwapCardExchangePopover>());
    }

    [Fact]
    public void A_press_on_a_seats_crest_opens_the_team_over_the_table() =>
        Player.JoinsTable(BIDDING).Presses("GameTable/Team").WaitsFor(Menus.TeamView).Hits(Key.Escape).WaitsFor(Menus.GameTable);

    [Fact]
    public void The_crest_of_the_own_team_covers_no_bid()
    {
        // Without a team the seat would have no crest to compare, so the player joins one first
        // and then bids.
        Player.JoinsAnyTeam().JoinsTable(BIDDING).PlaysUntilAsked<BidSelection>().MakesMove().Waits(0.5);
        var seat = Player.TableGame.Players[0].Object.AndChildren();
        var (bid, crest) = (seat.Single(thing => thing.Name == "Bid").Parent, seat.Single(thing => thing.Name == "Team"));
        Assert.True(bid.ActiveInHierarchy && crest.ActiveInHierarchy);
        // The vertical axis points up: the lower edge of the bid must lie at or above the upper
        // edge of the crest. Both are checked as visible first, since hidden objects would make
        // the comparison meaningless.
        Assert.True(bid.Rect.WorldCorners.Min.Y >= crest.Rect.WorldCorners.Max.Y);
    }

    [Fact]
    public void The_seats_show_what_the_round_brought_until_the_next_auction()
    {
        Player.JoinsTable(BIDDING).PlaysUntil(TableChannels.OnFinishRound).Waits(1);
        // Formats a gain as +5, a loss as −4 and nothing as 0. The minus is the typographic sign
        // that the table shows, not the hyphen.
        var scores = Player.Ask(() => ScoreController.Instance.LastFinishedRound).Select(round => $"{round.Score:+0;−0;0}").ToList();
        Assert.All(scores, score => Assert.Contains(score, Player.Texts));
        // The scores may stay for a while, but before the next auction each seat must be back to
        // showing no bid.
        Assert.All(Player.Waits(1.8).TableGame.Players, seat => Assert.Equal(PlayerActor.BidState.None, seat.CurrentBidState));
    }

    [Theory]
    [InlineData("BATAK.ROUND.DEFENDED", true, 1)]
    [InlineData("BATAK.ROUND.TOO_FEW", false, -1)]
    public void Who_plays_against_the_bidder_is_told_what_became_of_the_bid_and_of_the_own_duty(string verdict, bool isBidLost, int mySign)
    {
        var bidder = 0;
        // Each round overwrites the value, so when the verdict appears it names the bidder of that
        // very round.
        Player.JoinsTable(BIDDING).Do(() => BatakChannels.OnSelectTrumpSuit.AddListener(e => bidder = e.CurrentPlayerId));

        Player.HurriesUntil(() => Player.Reads(verdict));

        var (me, points) = (Player.TableGame.Players[0].PlayerId, Player.Ask(() => ScoreController.Instance.LastFinishedRound));
        Assert.NotEqual(me, bidder);
        // Player ids begin at 1 and the scores at index 0, hence the subtraction. For the first
        // row the bidder's score is negative and the player's own positive.
        Assert.Equal((isBidLost, mySign), (points[bidder - 1].Score < 0, Math.Sign(points[me - 1].Score)));
    }

    [Fact]
    public void A_loser_s_total_is_red_only_below_zero()
    {
        Player.PlaysOffline(SOLO).HurriesToEnd();

        // Works in both directions: a total with a minus must be red, and one without must not be.
        // The minus is again the typographic sign.
        Assert.All(Player.All<Label>().Where(label => label.Object.Name == "Bid"),
            total => Assert.Equal(total.Text.StartsWith('−'), total.Tint == Palette.RedSuit));
    }

    [Fact]
    public void The_bids_can_be_read_after_the_window_stood_still_between_two_rounds()
    {
        Player.JoinsTable(BIDDING);
        do Player.PlaysUntil(TableChannels.OnFinishRound);
        while (Player.Referee!.RoundStarter == Player.TableGame.Players[0].PlayerId); // nobody would bid before the player
        SelectBidViewModel last = null;
        Player.Do(() => BatakChannels.OnSelectBid.AddListener(bids => last = bids)).StandsStill(8);
        // A negative value marks a seat that has not bid yet; 0 is kept, as it is an answer too.
        // These seats must be the ones showing a bid after the standstill.
        var bidders = last.PlayerBids.Where(bid => bid.Value >= 0).Select(bid => bid.Key).Order();
        Assert.Equal(bidders, Player.TableGame.Players
            .Where(seat => seat.CurrentBidState == PlayerActor.BidState.OnProfile).Select(seat => seat.PlayerId).Order());
    }

    [Theory]
    [InlineData(BIDDING)]
    [InlineData(GAME358)]
    [InlineData(SPADES)]
    public void A_player_who_returns_between_two_rounds_sees_nothing_of_the_last(GAME_TYPES game)
    {
        Player.JoinsTable(game).PlaysUntil(TableChannels.OnFinishRound).Waits(1).DropsAndReturns();
        // The return falls between the rounds, so the comparison waits for the next move; by then
        // no label with the points of the last round may be left.
        world.Until(() => Player.HasMove);
        AssertShowsTheReferee(Player.Waits(0.4));
        Assert.DoesNotContain(Player.All<Label>(), label => label.Object.Name == "RoundPoints");
    }

    [Fact]
    public void The_next_round_begins_by_naming_the_winner_of_the_last() =>
        Player.DealsBestCards().JoinsTable(BIDDING).PlaysUntil(TableChannels.OnFinishRound, HighBid)
            .WaitsToRead("GAME.ROUND_FINISH_NOTIFICATION", Player.Name);

    /// <summary>
    /// One row is a defined game of another kind, the other a number without a name. Both must be
    /// refused with the same exception.
    /// </summary>
    [Theory]
    [InlineData(PISTI_SOLO_CLASSIC)]
    [InlineData((GAME_TYPES)999)]
    public void A_game_that_no_table_plays_is_refused_and_the_last_one_hears_no_more(GAME_TYPES game)
    {
        Reach(BIDDING, "trick");
        // Ask needs a value to return, which is why the lambda hands back the game after a call
        // that is expected to throw.
        Assert.Throws<ArgumentOutOfRangeException>(() => Player.Ask(() =>
        {
            GameManager.GamePlayControl.LoadGame(game);
            return game;
        }));
        Assert.Null(Player.TableGame);
        // The old table has been dropped by the failed load. Neither a press nor 25 of waiting may
        // bring its cards back.
        Assert.Empty(Player.PressesAt(new(960, 150)).Waits(25).CardsOnScreen);
    }

    [Fact]
    public void Most_frames_of_a_countdown_allocate_nothing()
    {
        List<long> allocated = [];
        Reach(BIDDING, "bid").FrameEnded += (_, bytes) => allocated.Add(bytes);

        Player.Waits(3);

        // Takes the median. With 180 frames, a zero at index 90 of the sorted list means that at
        // least 91 frames allocated nothing, while a few, such as those that change the number,
        // may.
        Assert.Equal(0, allocated.Order().ElementAt(allocated.Count / 2));
    }

    /// <summary>
    /// Deals the best cards to the player, sits down and plays on to the named moment. "trick"
    /// leaves one card pressed, "dig-in" fills at most two slots and "swap" at most one, so a
    /// half-made choice is there to be disturbed. A name not listed leads to the blind nil
    /// question, so a misspelt one is not reported.
    /// </summary>
    TestPlayer Reach(GAME_TYPES game, string moment)
    {
        Player.DealsBestCards().SitsDown(game);
        return moment switch
        {
            "deal" => Player.PlaysUntil(TableChannels.OnDealCards).Waits(0.3),
            "bid" => Player.PlaysUntilAsked<BidSelection>().Waits(0.4),
            "trump" => Player.PlaysUntilAsked<SuitSelection>(HighBid),
            "trick" => Player.Plays(cards: 3, HighBid).Waits(0.4).Presses(Player.OfferedCards[0]),
            "dig-in" => Player.PlaysUntilAsked<DiginCardSelectionPopover>(HighBid).FillsSlots(most: 2),
            "swap" => Player.PlaysUntilAsked<SwapCardSelectionPopover>().FillsSlots(most: 1),
            _ => Player.PlaysUntilAsked<BidBlindNilSelection>(),
        };
    }
}
