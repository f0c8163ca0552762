/*
 * Plays the lessons that teach whole games at a table, from the offer in the lobby to the finish
 * screen and on to a real game. Most tests begin with BeginsLesson, go to a named text or through
 * all steps with FollowsTutorial, and then look at the overlay, the cards or the menus. The rest
 * is about the ways out of a lesson: finishing, leaving, the side menu and a lost connection, and
 * whether the lesson is offered again. AssertFinished and TriesOtherCards hold the checks that
 * several tests share.
 */
using System.Numerics;
using Tarvo.Engine.UI;
using Tarvo.Game.Foundation.Texts;
using Tarvo.Game.Server.Requests;
using Tarvo.Game.Shell;
using Tarvo.Game.Tables.Batak.Popovers;
using Tarvo.Game.Tables.Messages;
using Tarvo.Game.Tables.Pieces;
using Tarvo.Game.Tables.Seats;
using Tarvo.Game.Tutorials;
using Tarvo.Game.Tutorials.Dialogues;
using Tarvo.Game.Tutorials.Lessons;
using Tarvo.LocalServer.Lobby;
using Tarvo.Rules;
using static Tarvo.Rules.GAME_TYPES;

namespace Tarvo.Tests.Game.Tutorials;

public sealed class LessonTests() : WorldTest(new(client: new("turkish", 640, 360)))
{
    /// <summary>
    /// Ends with the size the world starts with, so each step is followed in the usual window after
    /// the other two have been tried.
    /// </summary>
    static readonly (int Width, int Height)[] windows = [(480, 360), (840, 360), (640, 360)];

    public static TheoryData<GAME_TYPES> Games => [SOLO, BIDDING, DISCARD, PAIRED, OKEY_101];

    TestPlayer Ada => world.Player;

    [Fact]
    public void Another_window_size_makes_no_locked_tile_playable()
    {
        // A new size lays the rack out again, which must not unlock tiles while the lesson is at a
        // step that allows none.
        Ada.BeginsLesson(OKEY_101).FollowsTutorialTo("TUTORIAL.VURI101.5").Resizes(800, 600).Waits(0.1);

        Assert.DoesNotContain(Ada.Hand, tile => tile.CanPlay);
    }

    /// <summary>
    /// The number of texts stands for the keys from 0 upwards, and inPassing names one that may go
    /// unread. For PAIRED, 40 and 33 mean that keys 0 to 39 must exist and all but 33 be read in
    /// order; the default of -1 leaves out none.
    /// </summary>
    [Theory]
    [InlineData(SOLO, "SOLO", 17)]
    [InlineData(BIDDING, "BIDDING", 17)]
    [InlineData(DISCARD, "DISCARD", 13)]
    [InlineData(PAIRED, "PAIRED", 40, 33)]
    [InlineData(OKEY_101, "VURI101", 21)]
    public void Following_the_hand_shows_every_text_clear_of_its_subject(GAME_TYPES game, string word, int texts, int inPassing = -1)
    {
        List<string> read = [];
        var lesson = game.GetTutorial()!.Value;
        world.OffersTutorials(lesson);

        Ada.BeginsLesson(game).FollowsTutorial(player =>
        {
            // A step without a text has no bubble to check, so only the hand is followed.
            if (player.Overlay.TextKey is not { } key) return player.FollowsHand();
            foreach (var (width, height) in windows) Assert.Empty(player.Resizes(width, height).Waits(0.4).BubbleFaults());
            read.Add(key);
            return player.FollowsHand();
        });

        var keys = Enumerable.Range(0, texts).Select(text => $"TUTORIAL.{word}.{text}").ToList();
        // A text may stay for several steps, hence Distinct. Keys that end in a letter, such as
        // 3B, are not part of the numbered series and are filtered out.
        Assert.Equal(keys.Where((_, text) => text != inPassing), read.Distinct().Where(key => char.IsDigit(key[^1])));
        Assert.All(keys, key => Assert.True(Ada.Ask(() => Localization.IsKeyExist(key))));
        AssertFinished();
        Assert.Equal(TUTORIAL_STATES.COMPLETED, world.Server.Get<Lessons>().StateOf(Ada.OnServer, lesson));
        Assert.False(Ada.Restarts().InLobby().Ask(() => TutorialController.IsTutorialAvailable(lesson)));
    }

    [Fact]
    public void The_guide_stands_on_the_lower_edge_also_when_the_window_becomes_higher()
    {
        var guide = Ada.BeginsLesson(BIDDING).Waits(2).The<GuideFigure>();
        Assert.Equal(0, guide.Rect.WorldCorners.Min.Y, tolerance: 1);
        // The height stays at 360 while the width shrinks from 640 to 480, so the window becomes
        // higher in proportion. The figure's lower edge must remain at 0.
        Ada.Resizes(480, 360).Waits(0.5);
        Assert.Equal(0, guide.Rect.WorldCorners.Min.Y, tolerance: 1);
    }

    [Fact]
    public void The_table_stays_dim_from_an_explanation_to_the_button_that_it_leads_to()
    {
        var wasLit = false;
        // The listener is added only once the step is reached and keeps its finding, so one frame
        // without a cutout mask up to the end of the wait fails the test.
        Ada.BeginsLesson(OKEY_101).FollowsTutorialTo("TUTORIAL.VURI101.6").FrameEnded += (_, _) => wasLit |= !Ada.All<CutoutMask>().Any();

        Ada.Presses("TutorialNext").Waits(1);

        Assert.True(Ada.Overlay.Hand.Tip != null && !wasLit);
    }

    [Theory, MemberData(nameof(Games))]
    public void No_other_press_or_drag_makes_a_move(GAME_TYPES game)
    {
        Ada.BeginsLesson(game).FollowsTutorial(player =>
        {
            // Cards are tried only when the player is to move and no next button is offered, for
            // then the lesson waits for one particular card.
            if (player.HasMove && !player.CanPress("TutorialNext")) TriesOtherCards(player);
            return player.PressesEverywhereElse();
        });

        AssertFinished();
    }

    [Theory, MemberData(nameof(Games))]
    public void A_player_who_clicks_without_a_pause_still_makes_every_move(GAME_TYPES game)
    {
        // The last arm stands for OKEY_101. A game added to Games needs an arm of its own, or it
        // is measured against 11 moves.
        var (moves, expected) = (0, game switch { SOLO => 14, BIDDING => 16, DISCARD => 20, PAIRED => 29, _ => 11 });
        var overlay = Ada.BeginsLesson(game).Overlay;
        // Added beside the lesson's own receiver, so moves are counted and still carried out.
        Ada.Do(() => MoveRouter.Instance.MoveTaker += _ => moves++);
        var next = Ada.All<Button>().Single(button => button.Object.Name == "TutorialNext");

        // No wait between the clicks is the point of the test. The limit of 5000 ends a lesson
        // that is stuck, and the count of moves then fails.
        for (var clicks = 0; Ada.Tutorial != null && clicks < 5000; clicks++)
        {
            // A click that meets a card on its way to be buried takes it back.
            if (Ada.IsAsked<DiginCardSelectionPopover>()) Ada.Waits(0.3);
            // A hand with a goal asks for a drag; otherwise its tip is pressed or, without a tip,
            // the next button.
            if (overlay.Hand is { Tip: { } from, Goal: { } to }) Ada.Drags(from, to);
            else Ada.PressesAt(overlay.Hand.Tip ?? next.Rect.WorldCorners.Middle);
        }

        Assert.Equal(expected, moves);
    }

    [Theory]
    [InlineData(SOLO, "SOLO.3")]
    [InlineData(SOLO, "SOLO.15")]
    [InlineData(DISCARD, "DISCARD.5")]
    [InlineData(PAIRED, "PAIRED.17")]
    [InlineData(OKEY_101, "VURI101.0")]
    [InlineData(OKEY_101, "VURI101.17")]
    public void After_leaving_the_game_is_played_at_a_real_table_without_another_offer(GAME_TYPES game, string text)
    {
        world.OffersTutorials(game.GetTutorial()!.Value);
        Ada.BeginsLesson(game).FollowsTutorialTo($"TUTORIAL.{text}").LeavesTutorial().WaitsFor(Menus.MainLobby, most: 1);

        Assert.False(Ada.Sees(Menus.TutorialFinish) || Ada.Ask(() => TutorialController.IsTutorialAvailable(game.GetTutorial()!.Value)));
        // A card must be played at the real table and the player's own turn must come, so nothing
        // of the lesson still blocks the moves.
        Ada.JoinsTable(game).PlaysUntil(TableChannels.OnPlayCard).PlaysUntil(() => Ada.HasMove).MakesMove();
    }

    [Fact]
    public void The_offer_leads_through_the_lesson_twice_and_on_to_a_table_and_is_not_made_again()
    {
        world.OffersTutorials(TUTORIAL_TYPES.BIDDING);
        Ada.InLobby().Presses("BIDDING/Play").Presses("TUTORIAL.ONBOARDING.PLAY_BTN_NO_REWARD").FollowsTutorial();

        Ada.Presses("TUTORIAL.FINISH.RESTART").WaitsForTutorial();
        Assert.False(Ada.Sees(Menus.TutorialFinish));
        // Thirteen cards show that the second run starts from a full hand and not from the end of
        // the first.
        Assert.Equal(13, Ada.Hand.Count);
        Assert.True(Ada.CanPress("TutorialExit"));
        Ada.FollowsTutorial();
        AssertFinished();

        Ada.Presses("TUTORIAL.FINISH.GO_ONLINE");
        world.Until(() => Ada.IsAtTable);
        // One card is played before the restart, which must lead back to the table and not to the
        // lesson.
        Ada.WaitsFor(Menus.GameTable).Plays(cards: 1).Restarts().WaitsFor(Menus.GameTable);
        Assert.False(Ada.Ask(() => TutorialController.IsTutorialAvailable(TUTORIAL_TYPES.BIDDING)));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void After_a_lesson_the_close_button_and_escape_lead_to_the_lobby_free_of_charge(bool withEscape)
    {
        Ada.BeginsLesson(BIDDING).FollowsTutorial().Waits(0.5);
        // Read when the lesson is over, so that only what leaving costs could change it; the two
        // seconds below let a late charge arrive.
        var wealth = Ada.Wealth;

        if (withEscape) Ada.Hits(Key.Escape);
        else Ada.Presses("TutorialFinish/Close");

        Ada.WaitsFor(Menus.MainLobby, most: 1).Waits(2);
        Assert.False(Ada.Sees(Menus.TutorialFinish) || Ada.Sees(Menus.GameTable));
        Assert.Equal(wealth, Ada.Wealth);
    }

    [Fact]
    public void News_from_before_a_lesson_opens_nothing_under_it_and_comes_again_after_it()
    {
        world.OffersTutorials(TUTORIAL_TYPES.BIDDING);
        // The news arrives while the offer is open, just before the lesson starts. Its button must
        // be out of reach during the lesson and work after it.
        Ada.InLobby().Presses("BIDDING/Play").WaitsFor(Menus.TutorialOnboarding).Does(MissionType.JoinTeam).PlaceOf("ToastAction");

        Ada.Presses("TUTORIAL.ONBOARDING.PLAY_BTN_NO_REWARD").Waits(1);
        Assert.False(Ada.CanPress("ToastAction"));

        Ada.LeavesTutorial().Presses("ToastAction").WaitsFor(Menus.Missions);
    }

    [Fact]
    public void The_player_can_sort_the_rack_at_the_table_after_a_lesson()
    {
        Ada.BeginsLesson(OKEY_101).FollowsTutorial().Presses("TUTORIAL.FINISH.GO_ONLINE").WaitsForTurn();

        Ada.Presses("OKEY.SORT.RUN_SET").Waits(0.4);

        Assert.True(Ada.CanPress("OKEY.SORT.GO_BACK"));
    }

    [Fact]
    public void How_to_play_opens_the_lesson_and_the_side_menu_lies_over_it_and_ends_it()
    {
        world.OffersTutorials(TUTORIAL_TYPES.BIDDING);
        Ada.InLobby().Presses("BIDDING/Stakes").Presses("TUTORIAL.ONBOARDING.SKIP").Presses("ROOM_SELECTION.LEARN")
            .FollowsTutorialTo("TUTORIAL.BIDDING.6");

        // Escape may close only the side menu: the lesson goes on, and no question about leaving
        // appears.
        Ada.Presses("SideMenu").Hits(Key.Escape).Waits(0.3);
        Assert.False(Ada.Sees(Menus.GameTableMenu) || Ada.Dialog != null);
        Ada.Presses("SideMenu").Presses("TABLE_MENU.FINISH_LESSON").WaitsFor(Menus.MainLobby, most: 1);

        Assert.Null(Ada.Tutorial);
        // At a real table the same button must again open the menu with packs, settings and
        // scoreboard.
        Ada.JoinsTable(BIDDING).Presses("SideMenu").Presses("TABLE_MENU.PACKS").Presses("TABLE_MENU.SETTINGS").Presses("SCOREBOARD.TITLE")
            .WaitsFor(Menus.Scoreboard);
    }

    [Fact]
    public void A_lost_connection_ends_in_the_lobby_where_the_lesson_is_still_on_offer()
    {
        world.OffersTutorials(TUTORIAL_TYPES.BIDDING);
        Ada.BeginsLesson(BIDDING).FollowsTutorialTo("TUTORIAL.BIDDING.6");

        world.Network.Links[0].Drop();

        // The lesson was broken off and not completed, so the offer has to come before the table.
        Ada.WaitsFor(Menus.MainLobby).Presses("BIDDING/Play").WaitsFor(Menus.TutorialOnboarding);
    }

    [Fact]
    public void A_lesson_that_ended_as_the_connection_broke_is_not_offered_again()
    {
        world.OffersTutorials(TUTORIAL_TYPES.BIDDING);
        Ada.BeginsLesson(BIDDING).FollowsTutorialTo("TUTORIAL.BIDDING.16");
        // The delay holds back the news that the lesson is over, so that the connection breaks
        // before the server can have it.
        world.Network.Delay = 5;

        Ada.FollowsTutorial();
        world.Network.Delay = 0;
        world.Network.Links[0].Drop();

        // Going straight to the table shows that the end of the lesson was not lost with the
        // connection.
        Ada.WaitsFor(Menus.MainLobby).Presses("BIDDING/Play").WaitsFor(Menus.GameTable);
    }

    [Fact]
    public void The_hand_follows_cards_that_are_buried_in_any_order_and_taken_back()
    {
        Ada.BeginsLesson(DISCARD).FollowsTutorialTo("TUTORIAL.DISCARD.5");
        // 3♣ comes twice, and the second press takes it back: five cards are chosen, then four
        // remain, 2♣, 10♠, A♠ and 9♥.
        foreach (var id in Notation.CardIds("2♣ 10♠ 3♣ A♠ 9♥ 3♣")) Ada.Presses(View(id));

        // The tip is read anew for each press, because the hand moves on to what is still to be
        // put right.
        Ada.Waits(0.5).PressesAt(Ada.Overlay.Hand.Tip!.Value).Waits(0.5).PressesAt(Ada.Overlay.Hand.Tip!.Value).Waits(1);

        Assert.Equal("TUTORIAL.DISCARD.6", Ada.Overlay.TextKey);

        CardActor View(int id) => Ada.TableGame!.CardsInUse[id];
    }

    [Theory]
    [InlineData(BIDDING, 1)]
    [InlineData(DISCARD, 2)]
    public void The_seats_show_what_a_quick_reader_reads_about_them_and_that_the_player_won_the_auction(GAME_TYPES game, int target)
    {
        var seats = Ada.BeginsLesson(game).FollowsTutorialTo($"TUTORIAL.{game}.3B").TableGame!.Players;

        // The first seat is the player's own and is skipped; the others must show the state and
        // target that the text speaks of, even if the reader was quicker than the animation.
        Assert.All(seats.Skip(1), seat => Assert.Equal((PlayerActor.BidState.InGame, target), (seat.CurrentBidState, seat.TargetBidCount)));
        Assert.Equal(1, seats.Single(seat => seat.IsInTurn).PlayerId);
    }

    [Fact]
    public void A_card_that_only_the_lesson_rules_out_is_not_refused_with_a_rule()
    {
        Ada.BeginsLesson(BIDDING).FollowsTutorialTo("TUTORIAL.BIDDING.11");

        // The lesson wants another card here. Pressing this one may do nothing, but must not claim
        // a rule of the game as the reason.
        Ada.Presses(Ada.TableGame!.CardsInUse[Notation.CardId("K♣")]).Waits(0.5);

        Assert.False(Ada.Reads("BATAK.HINT.TRUMP_NOT_BROKEN"));
    }

    [Fact]
    public void A_tile_that_is_dropped_where_it_was_taken_from_goes_to_its_place_on_the_rack()
    {
        var pile = Ada.BeginsLesson(OKEY_101).FollowsTutorialTo("TUTORIAL.VURI101.5").Overlay.Hand.Tip!.Value;

        // The tile travels 300 to the side and back, so it is a real drag that ends where it
        // began. It must still count as taken and complete the run from B1 to B5.
        Ada.HoldsAt(pile).MovesTo(pile + new Vector2(300, 0)).MovesTo(pile).Releases().WaitsToBeAsked();

        Assert.Contains(Notation.TileIds("B1 B2 B3 B4 B5"), Ada.Rack.Groups);
    }

    /// <summary>Takes cards or tiles that the hand doesn't point at to the middle of the table, and clicks them twice.</summary>
    static void TriesOtherCards(TestPlayer player)
    {
        var step = player.Tutorial!.Step;
        // The list is fixed before the first drag, since dragging may change what the query would
        // find. Cards on the move are left out because their place would be outdated by the time
        // of the press.
        foreach (var card in player.TableGame!.CardsInUse.Values.Where(card => !card.CanPlay && !card.IsMoving).Take(2).ToList())
        {
            // Aims off the middle, towards the upper left: for a card of 100 by 150 the offset is
            // -36 and 54.
            var place = card.Rect.ToWorld(card.Rect.Size * new Vector2(-0.36f, 0.36f));
            player.Drags(place, player.Engine.Screen.Size / 2).PressesAt(place).PressesAt(place);
        }
        Assert.Equal(step, player.Tutorial.Step);
    }

    void AssertFinished()
    {
        // The finish screen must lie over the table, without the result screen of an ordinary
        // game.
        Assert.True(Ada.Waits(0.5).Sees(Menus.TutorialFinish) && Ada.Sees(Menus.GameTable) && !Ada.Sees(Menus.GameResult));
    }
}
