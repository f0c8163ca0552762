/*
 * Tests how presses, drags and keys on a card become moves, and how the table copes with time
 * running out, slow or broken connections and bad messages. The constructor brings each test to
 * the player's turn in a trick and picks one playable card and the point where it can be pressed.
 * Tests act through the simulated pointer and then ask the referee on the server whether the card
 * has left the hand, which keeps the client's guess apart from the real outcome. Times add up from
 * the start of the turn, including the 0.4 the constructor waits.
 */
using System.Numerics;
using Tarvo.Engine.UI;
using Tarvo.Game.Server.Bus;
using Tarvo.Game.Shell;
using Tarvo.Game.Sounds;
using Tarvo.Game.Tables.Messages;
using Tarvo.Game.Tables.Pieces;
using Tarvo.Protocol;
using Tarvo.Rules;
using Tarvo.Rules.Cards;

namespace Tarvo.Tests.Game.Tables;

/// <summary>It is the player's turn in a trick that others have begun.</summary>
public sealed class CardInputTests : CardTableTest
{
    readonly CardActor card;
    /// <summary>
    /// Not readonly, because a resized window can move the card and the point must then be read
    /// again.
    /// </summary>
    Vector2 place;

    /// <summary>
    /// xUnit creates a new instance for each test, so each begins with a fresh table and its own
    /// turn.
    /// </summary>
    public CardInputTests()
    {
        card = Player.JoinsTable(GAME_TYPES.BIDDING).PlaysUntilFollowing().Waits(0.4).OfferedCards[0];
        place = Player.PlaceOf(card);
    }

    /// <summary>
    /// Asks the referee and not the client, so it changes at once even when the network delays the
    /// message.
    /// </summary>
    bool IsTurnOnServer => Player.Referee!.SeatToMove == Player.TableGame.Players[0].PlayerId;

    /// <summary>
    /// True once the card is missing from the hand that the server would report to this player. A
    /// card merely lying on the client's table does not count.
    /// </summary>
    bool IsPlayed => !Player.Referee!.Snapshot(Player.TableGame.Players[0].PlayerId).Ints("ownCards").Contains(card.Id);

    [Fact]
    public void A_click_lifts_a_card_and_a_click_beside_it_lays_it_back()
    {
        var rest = card.Rect.Position;
        Player.PressesAt(place).Waits(0.3);
        Assert.Equal(rest.Y + 46, card.Rect.Position.Y, precision: 2);
        // The click beside the card also clears the selection: the next click only lifts it again,
        // and the one after that plays it.
        Player.PressesAt(new(400, 500)).Waits(0.3);
        Assert.Equal(rest, card.Rect.Position);
        Assert.False(Player.PressesAt(place).Waits(0.3).Ask(() => IsPlayed));
        Assert.True(Player.PressesAt(place).Waits(0.3).Ask(() => IsPlayed));
    }

    [Fact]
    public void Two_clicks_count_even_when_each_is_over_within_a_frame()
    {
        var pixel = Player.Engine.Screen.ToPixels(place);
        for (var click = 0; click < 2; click++)
        {
            // Press and release follow each other with no step of the world between them, so the
            // input must be recorded and not sampled once per frame.
            Player.Engine.Pointer.Press(pixel.X, pixel.Y);
            Player.Releases();
        }
        world.Wait(0.2);
        Assert.True(IsPlayed);
    }

    [Fact]
    public void The_point_by_which_a_card_was_taken_is_under_the_pointer_in_the_same_frame()
    {
        // The grip is kept in the card's own coordinates, so the check also holds if the card
        // turns or is scaled while dragged.
        var grip = card.Rect.ToLocal(place);
        Player.HoldsAt(place);
        foreach (var way in new Vector2[] { new(0, 30), new(300, 160), new(-90, 400) })
        {
            var pixel = Player.Engine.Screen.ToPixels(place + way);
            Player.Engine.Pointer.MoveTo(pixel.X, pixel.Y);
            // Exactly one frame, since a card that trails behind the pointer would fail the limit
            // of half a unit.
            world.Step(1 / 60.0);
            Assert.InRange(Vector2.Distance(card.Rect.ToWorld(grip), place + way), 0, 0.5);
        }
    }

    /// <summary>
    /// A fifth of the height of 1080 is 216: 214 stays below it and 218 is beyond. The sideways 200
    /// must not count.
    /// </summary>
    [Theory]
    [InlineData(214, false)]
    [InlineData(218, true)]
    public void A_drag_plays_from_a_fifth_of_the_window_on_and_a_shorter_one_leaves_the_card_in_the_hand(float up, bool plays)
    {
        Player.Drags(place, place + new Vector2(200, up)).Waits(0.3);
        Assert.Equal(plays, IsPlayed);
        AssertHandIsFanned(Player.PressesAt(new(400, 500)).Waits(0.3));
    }

    [Fact]
    public void A_card_that_is_held_while_a_menu_opens_over_the_table_goes_back_to_the_hand()
    {
        Player.HoldsAt(place).MovesTo(new(900, 600)).Hits(Key.Escape).Releases().Waits(0.3);
        Assert.False(IsPlayed);
        // Escape closes the menu again. One press is then enough to play, so the card went back to
        // the hand but remained selected.
        Assert.True(Player.Hits(Key.Escape).PressesAt(place).Waits(0.3).Ask(() => IsPlayed));
    }

    [Fact]
    public void A_card_that_is_held_over_the_table_while_the_window_loses_the_pointer_is_not_played()
    {
        // At this height a release would play the card. Losing the pointer must end the drag
        // without counting as one.
        Player.HoldsAt(place).MovesTo(new(900, 600)).LosesFocus().Waits(0.3);
        Assert.False(IsPlayed);
        AssertHandIsFanned(Player.PressesAt(new(400, 500)).Waits(0.3));
    }

    [Fact]
    public void A_card_that_is_held_while_the_window_grows_under_it_is_not_played()
    {
        var pixel = Player.Engine.Screen.ToPixels(place);
        Player.HoldsAt(place).Resizes(2560, 1440);
        // The pointer stays on the same pixel, which stands for another point of the table after
        // the resize. That shift must not be taken for a drag.
        Player.Engine.Pointer.MoveTo(pixel.X, pixel.Y);
        Assert.False(Player.Waits(0.1).Releases().Waits(0.3).Ask(() => IsPlayed));
    }

    [Fact]
    public void Two_clicks_of_a_trembling_hand_play_a_card_on_a_dense_screen()
    {
        place = Player.Resizes(3840, 2160).PlaceOf(card);
        // Each click moves a little between press and release and must still count as a click, not
        // as the start of a drag.
        for (var click = 0; click < 2; click++) Player.HoldsAt(place).MovesTo(place + new Vector2(4, 4)).Releases();
        Assert.True(Player.Waits(0.3).Ask(() => IsPlayed));
    }

    [Fact]
    public void A_card_that_may_not_be_played_stays_and_the_table_says_why()
    {
        var led = Card.getSuitIdOfCard(Player.TableGame.GroundCards.Items[0].Id);
        // Looks for a card that is forbidden and of another suit than the playable one. If the
        // playable card has the suit that was led, the player must follow; otherwise the player
        // has none of it and must trump, which selects the expected hint.
        var illegal = Player.Hand.First(held => !held.CanPlay && !Card.AreCardsSameSuit(held.Id, card.Id));
        Player.DragsToTable(illegal).Waits(0.5);
        Assert.True(Player.Reads(Card.IsCardSuitCorrect(card.Id, led) ? $"BATAK.HINT.MUST_FOLLOW_{(Suits)led}" : "BATAK.HINT.MUST_TRUMP"));
        AssertShowsTheReferee(Player);
        AssertHandIsFanned(Player);
    }

    [Fact]
    public void A_card_lands_before_a_slow_server_has_answered_and_is_heard_once()
    {
        world.Network.Delay = 1;
        Player.ClicksTwice(card).Waits(0.3);
        // Only 0.3 has passed and the answer takes at least 1, so the client has laid the card
        // down by itself.
        Assert.Equal(Player.TableGame.Players[0].GroundPlacement.Position, card.Rect.Position);
        // A copy, as the list of sounds goes on growing. It must be unchanged after the answer, or
        // the card would have been heard twice.
        var heard = Player.Ask(() => AudioManager.Played.ToArray());
        Assert.Equal(SOUNDS.PLAYING_CARD, heard[^1]);

        world.Until(() => !Player.Hand.Contains(card));
        Assert.Equal(heard, Player.Ask(() => AudioManager.Played));
    }

    [Fact]
    public void A_card_that_is_played_too_late_is_not_sent_and_the_table_is_put_right_by_what_the_server_played()
    {
        // With the 0.4 from the constructor this makes 15, the length of the turn, so the client
        // no longer sends the card.
        Player.Waits(14.6).ClicksTwice(Player.OfferedCards[^1]);
        Assert.Contains(Player.Warnings, warning => warning.Contains("not sent"));
        AssertHandIsFanned(MissesTurn());
    }

    [Fact]
    public void After_a_return_only_the_first_turn_is_shorter()
    {
        // The 8 spent before the break leave about 7 of the first turn. Waiting 10 in the next one
        // would exceed that, so the move succeeds only if the full time is back.
        Player.Waits(8).DropsAndReturns().MakesMove().PlaysUntilFollowing().Waits(10).MakesMove();

        Assert.DoesNotContain(Player.Warnings, warning => warning.Contains("not sent"));
    }

    [Fact]
    public void A_turn_that_comes_while_the_connection_is_lost_for_a_moment_is_not_lost()
    {
        Player.MakesMove();
        // The turn first has to leave the player and then come round again, so that the connection
        // breaks just as a new turn has begun on the server.
        world.Until(() => !IsTurnOnServer);
        world.Until(() => IsTurnOnServer);
        var cards = Player.Hand.Count;

        // The network goes down before the link is dropped; in the other order a new connection
        // could succeed at once.
        world.Network.IsDown = true;
        world.Network.Links[^1].Drop();
        Player.Waits(9);
        world.Network.IsDown = false; // just too late for the second try
        world.Until(() => !Player.Sees(Menus.Reconnect));

        Assert.True(Player.Waits(0.5).HasCardToPlay);
        // The same number of cards shows that nothing was played for the player in the meantime.
        Assert.Equal(cards, Player.Hand.Count);
    }

    [Fact]
    public void The_clock_ticks_at_the_end_of_the_players_turn_and_stops_with_the_move()
    {
        Assert.Equal([SOUNDS.TIMER, SOUNDS.LAST_SECONDS], Player.Waits(12).Ask(() => AudioManager.Looping));
        Assert.Empty(Player.ClicksTwice(card).Waits(0.3).Ask(() => AudioManager.Looping));
    }

    [Fact]
    public void The_clock_falls_silent_at_the_end_of_the_turn_also_without_a_connection()
    {
        world.Network.IsDown = true;
        world.Network.Links[^1].Drop();

        Assert.Contains(SOUNDS.TIMER, Player.Waits(12).Ask(() => AudioManager.Looping));
        // 0.4 + 12 + 5 is beyond the 15 of a turn, so the client must stop the ticking by its own
        // clock, as no message can arrive.
        Assert.DoesNotContain(SOUNDS.TIMER, Player.Waits(5).Ask(() => AudioManager.Looping));
    }

    [Fact]
    public void A_card_that_is_held_when_the_time_is_over_is_let_go()
    {
        Player.HoldsAt(place).MovesTo(place + new Vector2(0, 400));
        // The card has been taken from the pointer by then; moving and releasing afterwards must
        // neither play nor displace anything.
        AssertHandIsFanned(MissesTurn().MovesTo(place).Releases());
    }

    [Fact]
    public void With_autoplay_the_only_card_that_may_be_played_plays_itself()
    {
        Player.Do(() => UserAppSettings.SetAppSettings(USER_APP_SETTINGS.singleCardAutoplay, true, sendToServer: false));
        var only = Player.MakesMove().PlaysUntil(() => Player.OfferedCards.Count == 1).OfferedCards[0];
        // The card is still in the hand after 0.6 and gone after 1.0, so autoplay leaves the
        // player a moment to see it.
        Assert.Contains(only, Player.Waits(0.6).Hand);
        Assert.DoesNotContain(only, Player.Waits(0.4).Hand);
    }

    [Fact]
    public void Who_is_away_loses_the_seat_also_with_autoplay()
    {
        Player.Do(() => UserAppSettings.SetAppSettings(USER_APP_SETTINGS.singleCardAutoplay, true, sendToServer: false));

        // Cards that play themselves do not count as a sign of presence, so the seat is still
        // lost.
        Player.WaitsFor(Menus.MainLobby, most: 120);
    }

    [Fact]
    public void The_player_is_told_once_that_it_is_another_seats_turn()
    {
        Player.MakesMove().PlaysUntil(TableChannels.OnTurnStart);
        // Holds back all further news, so that for the client the turn stays with the other seat
        // throughout the three presses.
        world.Network.Delay = 600;
        // Directly after the turn has changed, a press is probably a late one and stays without
        // comment. After another 4.1 it is answered, and a third press in the same turn is not.
        Assert.False(Player.Presses(Player.Hand[0]).Waits(0.5).Reads("NOT_YOUR_TURN"));
        Assert.True(Player.Waits(4.1).Presses(Player.Hand[0]).Waits(0.5).Reads("NOT_YOUR_TURN"));
        Assert.False(Player.Waits(6).Presses(Player.Hand[0]).Waits(0.5).Reads("NOT_YOUR_TURN"));
    }

    [Fact]
    public void A_press_is_answered_while_the_table_still_tells_who_won_the_round()
    {
        Player.PlaysUntil(TableChannels.OnStartNewRound).Waits(1.5);
        // Confirms that another notification is showing, as the answer to the press has to appear
        // in spite of it.
        Assert.NotNull(Player.Ask(() => InGameNotification.Instance.Current));

        Assert.True(Player.Presses(Player.Hand[0]).Waits(0.6).Reads("NOT_YOUR_TURN"));
    }

    [Fact]
    public void When_the_players_turn_comes_nothing_says_that_it_has_not_come()
    {
        Player.MakesMove();
        world.Until(() => !IsTurnOnServer);
        // Set while the turn is elsewhere, so the client learns of its own turn 6 after the
        // server. The press at 5.5 is answered with the notice, which must then vanish as soon as
        // the turn arrives.
        world.Network.Delay = 6;
        world.Until(() => IsTurnOnServer);
        Player.Waits(5.5).Presses(Player.Hand[0]).WaitsToRead("NOT_YOUR_TURN");

        world.Until(() => Player.Ask(() => Player.TableGame.IsMyTurn), most: 5);

        Assert.False(Player.Waits(0.6).Reads("NOT_YOUR_TURN"));
        Assert.Equal(SOUNDS.MY_TURN, Player.Ask(() => AudioManager.Played.Last()));
    }

    /// <summary>
    /// Most rows lie just outside the valid numbers: a deck has cards 0 to 51 and suits 0 to 3, so
    /// 52 and 4 are the first that do not exist.
    /// </summary>
    [Theory]
    [InlineData("playcard", "cardId", 52)]
    [InlineData("playcard", "currentPlayerId", 9)]
    [InlineData("turnfinish", "turnWinner", 0)]
    [InlineData("selecttrumpsuit", "suitId", 4)]
    [InlineData("dig_in_cards", "playerId", -1)]
    public void A_message_with_a_number_out_of_range_costs_only_itself(string command, string key, int value)
    {
        // The sender is put in first and the tested key second, so in the row about
        // currentPlayerId the 9 replaces the 1.
        Player.Do(() => SFSObserver.ExecuteCmd(command, new SFSObject().PutInt("currentPlayerId", 1).PutInt(key, value)));
        Assert.Single(Player.Errors);
        Player.Errors.Clear();
        AssertShowsTheReferee(Player);
        Assert.True(Player.ClicksTwice(card).Waits(0.2).Ask(() => IsPlayed));
    }

    [Fact]
    public void More_cards_than_a_deck_has_cost_only_their_message()
    {
        // One card more than the 52 of a deck. The message must be refused as a whole and leave
        // the table as it was.
        Player.Do(() => SFSObserver.ExecuteCmd("dig_in_cards", new SFSObject().PutInt("playerId", 1).PutInts("newCards", new int[53])));
        AssertLogged(Player, "has no such cards");
        AssertShowsTheReferee(Player);
    }

    [Fact]
    public void A_second_state_of_a_live_table_replaces_the_first()
    {
        var old = Player.Referee!.Snapshot(Player.TableGame.Players[0].PlayerId);
        var cards = Player.CardsOnScreen;
        // The state taken before the two moves is fed in afterwards. The screen must show just its
        // cards again, without leftovers or doubles from the later position.
        Player.Plays(cards: 2).Do(() => SFSObserver.ExecuteCmd("syncgamestate", old));
        Assert.Equal(cards, Player.CardsOnScreen);
    }
}
