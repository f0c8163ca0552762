/*
 * Plays the short guides of the game's screens as a player would, against a local server, and
 * checks what is read, what a press reaches and which state the server keeps. Most tests take a
 * guide from Guide.Of, let Ada meet it, drive it with the hand or with presses, and close with
 * AssertEnded or a look at StateOf. World and player are shared only within one case, because
 * xUnit builds the class anew for each. The order inside a chain of calls matters: positions,
 * chips and texts are read at the step that the calls before have reached.
 */
using System.Numerics;
using Tarvo.Engine.UI;
using Tarvo.Game.Lobby.GameTiles;
using Tarvo.Game.MiniGames.Bets;
using Tarvo.Game.Shell;
using Tarvo.Game.Social.Rows;
using Tarvo.Game.Sounds;
using Tarvo.Game.Tutorials;
using Tarvo.Game.Tutorials.Guides;
using Tarvo.LocalServer.Lobby;
using Tarvo.Rules;
using static Tarvo.Protocol.Names.TUTORIAL_TYPES;

namespace Tarvo.Tests.Game.Tutorials;

public sealed class GuideTests() : WorldTest(new(options: World.Reachable, client: new("turkish", 640, 360)))
{
    /// <summary>
    /// The list ends with 640 by 360, the size the world starts with, so a press after a loop over
    /// it happens in the usual window.
    /// </summary>
    static readonly (int Width, int Height)[] windows = [(480, 360), (840, 360), (640, 360)];

    public static TheoryData<TUTORIAL_TYPES> Types => [.. Guide.All.Select(guide => guide.Type)];

    /// <summary>
    /// Gives one case for each pair of guide and text: a guide with three text keys adds three
    /// rows, each carrying its type and one key.
    /// </summary>
    public static IEnumerable<object[]> Steps =>
        Guide.All.SelectMany(guide => guide.TextKeys.Select(key => new object[] { guide.Type, key }));

    TestPlayer Ada => world.Player;

    /// <summary>
    /// The delegate runs at each step: it checks the page in three window sizes, notes its text,
    /// and moves on by returning FollowsHand.
    /// </summary>
    [Theory, MemberData(nameof(Types))]
    public void A_player_who_follows_the_hand_reads_every_text_beside_its_subject_and_is_not_guided_again(TUTORIAL_TYPES type)
    {
        var guide = Guide.Of(type);
        List<string?> read = [];

        guide.Meets(Ada).FollowsTutorial(player =>
        {
            foreach (var (width, height) in windows)
            {
                Assert.Empty(player.Resizes(width, height).Waits(0.3).BubbleFaults());
                AssertHandIsOnSubject();
            }
            // The text has to be noted before the hand is followed, which turns the page. The
            // comparison below is on order and count, so a text shown twice fails as well as one
            // left out.
            read.Add(player.Overlay.TextKey);
            return player.FollowsHand();
        });

        Assert.Equal(guide.TextKeys, read);
        AssertEnded(guide, TUTORIAL_STATES.COMPLETED);
        // Asking after a restart shows that the end of the guide outlives the client's session.
        Assert.True(Ada.Restarts().Waits(3).IsSignedIn);
        Assert.False(Ada.Ask(() => TutorialController.IsTutorialAvailable(type)));
    }

    /// <summary>
    /// Each step is answered by presses on everything but the subject. How the guide then counts as
    /// ended depends on its type, and the expected screen is swapped in with a changed copy of the
    /// guide.
    /// </summary>
    [Theory, MemberData(nameof(Types))]
    public void Presses_elsewhere_reach_nothing_under_the_dim(TUTORIAL_TYPES type)
    {
        var guide = Guide.Of(type);
        // Read after Meets, so that whatever preparing the guide does to the chips stays out of
        // the comparison.
        var chips = guide.Meets(Ada).OnServer.Profile.Chips;

        Ada.FollowsTutorial(player => player.PressesEverywhereElse());

        // The guides of the lobby take a miss for "no, thanks".
        if (type is FAVORITE_GAME or MISSIONS or TEAM_MENU or TEAM_BATTLE or TEAM_CHEST)
            AssertEnded(guide with { LeadsTo = Menus.MainLobby }, TUTORIAL_STATES.SKIPPED);
        // The first press that counts declines the seat.
        else if (type is TURBO_TABLE or LOGE_TABLE) AssertEnded(guide with { LeadsTo = Menus.RoomSelection }, TUTORIAL_STATES.COMPLETED);
        else AssertEnded(guide, TUTORIAL_STATES.COMPLETED);
        // A press that leaked through to something that costs or pays would show here as a changed
        // balance. Guides that lead to a game table are exempt from the comparison.
        if (guide.LeadsTo != Menus.GameTable) Assert.Equal(chips, Ada.OnServer.Profile.Chips);
    }

    [Theory, MemberData(nameof(Steps))]
    public void Leaving_at_any_step_leaves_a_working_screen(TUTORIAL_TYPES type, string key)
    {
        var guide = Guide.Of(type);
        // The screen may differ from step to step, so the menu that is open now, and not the
        // guide's own LeadsTo, is what must still be there afterwards.
        var screen = guide.Meets(Ada).FollowsTutorialTo(key).Ask(() => MenuManager.CurrentMenu);
        // Taken while the guide still points; every step must therefore have a hand with a tip.
        var pointedAt = Ada.Overlay.Hand.Tip!.Value;

        Ada.LeavesTutorial().Waits(0.3);

        AssertEnded(guide with { LeadsTo = screen }, TUTORIAL_STATES.SKIPPED);
        // Looks up what lies on top at the spot where the hand was. A leftover of the overlay
        // would be found first and give another menu, or null.
        Assert.Equal(screen, Finder.TopAt(Ada.Engine, pointedAt)?.InParents<BaseOfMenu>()?.Menu);
    }

    [Theory]
    [InlineData("Friends", Menus.Socilazing)]
    [InlineData("Tabs/LOBBY.BATAK", Menus.MainLobby)]
    public void Whoever_wants_something_else_than_the_games_that_a_newcomer_is_shown_gets_it_at_once(string button, Menus opens)
    {
        // Measured before the guide is on offer and later pressed as a bare position, so the press
        // meets whatever lies on top there instead of finding the button by name.
        var place = Ada.InLobby().PlaceOf(button);
        world.OffersTutorials(FAVORITE_GAME);
        world.OffersPopups(AUTO_LB.TUTORIAL);
        Ada.Restarts().InLobby().WaitsForTutorial().Waits(1).PressesAt(place);

        AssertEnded(Guide.Of(FAVORITE_GAME) with { LeadsTo = opens }, TUTORIAL_STATES.COMPLETED);
        // One line serves both rows: the tab keeps the player in the lobby, where SPADES/Play must
        // be pressable, while Friends opens another menu, where it must not be.
        Assert.Equal(opens == Menus.MainLobby, Ada.CanPress("SPADES/Play"));
        // No play button may keep a changed size once the guide is gone.
        Assert.All(Ada.All<MainMenuGamePlayBtn>(), game => Assert.Equal(1, game.PlayButton.Rect.Scale.X));
    }

    [Fact]
    public void The_button_that_the_daily_bonus_shows_collects_and_ends_the_guide()
    {
        Guide.Of(LOYALTY_BONUS).Meets(Ada).FollowsTutorialTo("TUTORIAL.LOYALTY_BONUS.COLLECT");
        // Read at the collecting step, so that only the press below can account for the gain.
        var chips = Ada.OnServer.Profile.Chips;

        Ada.PressesAt(Ada.Overlay.Hand.Tip!.Value).SitsThroughClaim();

        Assert.Null(Ada.Tutorial);
        Assert.True(Ada.OnServer.Profile.Chips > chips);
        Assert.Equal(TUTORIAL_STATES.COMPLETED, StateOf(LOYALTY_BONUS));
    }

    [Fact]
    public void A_guide_that_came_too_early_waits_for_the_next_visit_instead_of_the_next_line_of_the_chat()
    {
        world.OffersTutorials(SLOT_MACHINE, GLOBAL_CHAT);
        // The guide of the slot machine is met and left first; the one for the chat is on offer
        // all the while.
        Ada.InLobby().Has(level: 6).Presses("SLOT_MACHINE").WaitsForTutorial().LeavesTutorial().Presses("Back");

        // A whole minute in the open chat must pass without a guide, although GLOBAL_CHAT has not
        // been shown yet.
        Ada.Presses("Chat").Presses("MegaphoneBtn").Waits(60);
        Assert.Null(Ada.Tutorial);

        // Only closing the chat and opening it again gives the guide its next chance.
        Ada.Presses("Close").Hits(Key.Escape).Presses("Chat").WaitsForTutorial();
        Assert.Equal(GLOBAL_CHAT, Ada.Tutorial!.TutorialType);
    }

    [Fact]
    public void Who_is_in_a_team_already_is_not_told_to_join_one()
    {
        // The team is joined before the guide is put on offer, and the restart makes the client
        // decide with both facts known.
        Ada.JoinsAnyTeam().Has(level: 6);
        world.OffersTutorials(TEAM_MENU);

        Assert.False(Ada.Restarts().InLobby().Ask(() => TutorialController.IsTutorialAvailable(TEAM_MENU)));
    }

    [Fact]
    public void Who_is_told_where_to_write_can_write_at_once()
    {
        // Nothing presses the field before typing, so the keys arrive only if following the hand
        // has already put the focus there.
        Guide.Of(GLOBAL_CHAT).Meets(Ada).FollowsHand().Types("selam").Hits(Key.Enter).WaitsToRead("selam");
    }

    /// <summary>
    /// No Enter is hit here: the typed text has only to appear, which shows that the field has the
    /// focus once the whole guide is done.
    /// </summary>
    [Fact]
    public void Who_has_read_about_the_megaphone_can_write_at_once() =>
        Guide.Of(GLOBAL_CHAT).Meets(Ada).FollowsTutorial().Types("selam").WaitsToRead("selam");

    /// <summary>
    /// The click comes between "se" and "lam", so it must neither clear the field nor take the
    /// focus away; otherwise "selam" never appears.
    /// </summary>
    [Fact]
    public void Who_clicks_the_field_again_can_write_on() =>
        Guide.Of(GLOBAL_CHAT).Meets(Ada).FollowsHand().Types("se").PressesAt(Ada.All<TextInput>().Single().Rect.WorldPosition)
            .Types("lam").Hits(Key.Enter).WaitsToRead("selam");

    [Theory]
    [InlineData(TURBO_TABLE, "TUTORIAL.TURBO_PLAY.CHAT")]
    [InlineData(LOGE_TABLE, "TUTORIAL.LOGE_TABLE.TARGET")]
    public void The_slider_that_a_guide_speaks_of_sets_the_stake_and_a_press_beside_the_button_ends_the_guide(
        TUTORIAL_TYPES type, string next)
    {
        var guide = Guide.Of(type);

        // Moving the slider answers the page by itself: the next text must come without the hand
        // being followed.
        guide.Meets(Ada).Slides("Stake", 0.4f).WaitsToBeAsked();
        Assert.Equal(next, Ada.Overlay.TextKey);
        // The bubble is pressed instead of the button it explains. C# evaluates the argument after
        // the calls to its left, so this is the bubble of the PLAY page.
        Ada.FollowsTutorialTo("TUTORIAL.TURBO_PLAY.PLAY").PressesAt(Ada.Overlay.Bubble.Rect.WorldPosition);

        AssertEnded(guide with { LeadsTo = Menus.RoomSelection }, TUTORIAL_STATES.COMPLETED);
        // The stake set by the slide to 0.4 must outlast the guide.
        Assert.True(Ada.Reads("$2.500"));
    }

    [Theory]
    [InlineData(SLOT_MACHINE, "TUTORIAL.SLOT_MACHINE.BET_CHANGE")]
    [InlineData(HORSE_RACE, "TUTORIAL.HORSE_RACE.BET_INCREASE")]
    public void The_bet_that_a_guide_speaks_of_can_be_changed_at_once(TUTORIAL_TYPES type, string key)
    {
        Guide.Of(type).Meets(Ada).FollowsTutorialTo(key);
        var bet = Ada.The<BetController>().CurrentIndex;

        Ada.Presses("More").Presses("More").Waits(0.5);

        // Comparing both values at once shows that two presses raise the index by two, say from 3
        // to 5, and that the guide stays on the same page meanwhile.
        Assert.Equal((bet + 2, key), (Ada.The<BetController>().CurrentIndex, Ada.Overlay.TextKey));
    }

    [Fact]
    public void The_switch_that_a_guide_speaks_of_turns_the_chat_off_at_once() =>
        Assert.False(Guide.Of(TURBO_TABLE).Meets(Ada).FollowsHand().Presses("showChat").Waits(0.5).IsOn("showChat"));

    /// <summary>
    /// The button is pressed without following the hand first, so it has to work on the page that
    /// the guide begins with.
    /// </summary>
    [Fact]
    public void The_friend_whom_a_guide_points_at_can_be_invited_at_once() =>
        Guide.Of(CHALLENGE_SEND).Meets(Ada).Presses("GAMETABLE.INVITE").WaitsToRead("CHALLENGE.SEND.CHALLENGED");

    [Theory]
    [InlineData("TUTORIAL.BUDDIES.SEND_CHIP")]
    [InlineData("TUTORIAL.BUDDIES.ALL_SEND_CHIP")]
    public void The_button_that_a_guide_speaks_of_sends_chips_at_once(string key)
    {
        Guide.Of(BUDDIES).Meets(Ada).FollowsTutorialTo(key);
        // Without this check the one after the press would also pass if no button had been
        // available from the start.
        Assert.True(CanSend());

        Ada.PressesAt(Ada.Overlay.Hand.Tip!.Value).Waits(0.5);

        Assert.False(CanSend());

        // One available button is enough for true, so the last assertion demands that none is
        // left, whether the guide spoke of one buddy or of all.
        bool CanSend() => Ada.Ask(() => Ada.All<SendChipComponent>().Any(button => button.IsAvailable));
    }

    [Fact]
    public void The_machine_spins_by_itself_when_its_button_is_held_as_the_guide_says()
    {
        // The tip is read after FollowsTutorialTo has run, so the hold lands on the button of the
        // SPIN_AUTO page. The machine must still run by itself half a second after the release.
        Guide.Of(SLOT_MACHINE).Meets(Ada).FollowsTutorialTo("TUTORIAL.SLOT_MACHINE.SPIN_AUTO")
            .HoldsAt(Ada.Overlay.Hand.Tip!.Value).Waits(2.5).Releases().Waits(0.5);

        Assert.True(Ada.The<AutoActionButton>().IsAutoRun);
        AssertEnded(Guide.Of(SLOT_MACHINE), TUTORIAL_STATES.COMPLETED);
    }

    /// <summary>
    /// Two rows stand at different steps of the same guide and both must end as COMPLETED, so
    /// playing finishes a guide even when a page is left.
    /// </summary>
    [Theory]
    [InlineData(HORSE_RACE, "TUTORIAL.HORSE_RACE.HORSES")]
    [InlineData(SLOT_MACHINE, "TUTORIAL.SLOT_MACHINE.SPIN")]
    [InlineData(SLOT_MACHINE, "TUTORIAL.SLOT_MACHINE.SPIN_AUTO")]
    public void One_press_on_what_a_guide_speaks_of_plays(TUTORIAL_TYPES type, string key)
    {
        Guide.Of(type).Meets(Ada).FollowsTutorialTo(key);
        var chips = Ada.OnServer.Profile.Chips;

        Ada.PressesAt(Ada.Overlay.Hand.Tip!.Value).Waits(0.5);

        // Fewer chips prove that the press reached the game and did not merely turn a page.
        Assert.True(Ada.OnServer.Profile.Chips < chips);
        AssertEnded(Guide.Of(type), TUTORIAL_STATES.COMPLETED);
    }

    [Fact]
    public void The_guide_to_the_races_gives_way_to_a_race_and_comes_again_with_the_next_bets()
    {
        Guide.Of(HORSE_RACE).Meets(Ada).FollowsHand();

        // The player does nothing here; the guide has to go by itself as time runs on.
        world.Until(() => Ada.Tutorial == null);
        Assert.False(Ada.Waits(3).Reads("TUTORIAL.HORSE_RACE.BET"));

        // The second showing is followed to its end, so having given way once must not stop the
        // guide from being completed.
        Ada.WaitsForTutorial().FollowsTutorial();
        AssertEnded(Guide.Of(HORSE_RACE), TUTORIAL_STATES.COMPLETED);
    }

    [Theory]
    [InlineData(BUDDIES)]
    [InlineData(GLOBAL_CHAT)]
    public void The_exit_button_leaves_the_close_button_of_the_screen_free(TUTORIAL_TYPES type)
    {
        // Grouped by name because several buttons may be called Close, whereas TutorialExit must
        // be found exactly once.
        var buttons = Guide.Of(type).Meets(Ada).All<Button>().ToLookup(button => button.Object.Name, button => button.Rect.WorldCorners);

        // The right edge of the exit button must lie left of the rightmost close button: with a
        // right edge at 580 and a close button that starts at 590 the test passes.
        Assert.True(buttons["TutorialExit"].Single().Max.X < buttons["Close"].Max(close => close.Min.X));
    }

    [Fact]
    public void A_part_that_two_pages_explain_stays_lit_between_them()
    {
        var wasDark = false;
        // Looks at the end of each frame and keeps the finding, so a single frame without a raised
        // part is enough to fail, even if the next page lights it again.
        Guide.Of(HORSE_RACE).Meets(Ada).FrameEnded += (_, _) => wasDark |= RaisedParts() == 0;

        Ada.FollowsHand();

        Assert.Equal("TUTORIAL.HORSE_RACE.BET_INCREASE", Ada.Overlay.TextKey);
        Assert.False(wasDark);

        // Counts the canvases on the two orders used for raised parts and takes off one for the
        // overlay's own canvas, which AssertEnded expects to remain without a guide. The overlay
        // and one lit part give 2 - 1 = 1; zero means that nothing is lit.
        int RaisedParts() => Ada.All<Canvas>().Count(canvas => canvas.Order is (int)MenuLayer.Tutorial or SequenceHighlight.UsableOrder) - 1;
    }

    [Fact]
    public void The_hint_to_the_free_spins_waits_for_a_visit_without_the_guide()
    {
        world.OffersTutorials(SLOT_MACHINE);
        Ada.InLobby().Has(level: 6).Presses("SLOT_MACHINE").WaitsForTutorial();
        // The hint is held back while the guide is there; the second visit, after the guide was
        // left, must bring it.
        Assert.False(Ada.Reads("SLOT_MACHINE.ONBOARDING.1"));

        Ada.LeavesTutorial().Presses("Back").Presses("SLOT_MACHINE").WaitsToRead("SLOT_MACHINE.ONBOARDING.1");
    }

    [Fact]
    public void The_exit_button_stands_in_its_corner_from_the_first_frame()
    {
        world.OffersTutorials(SLOT_MACHINE);
        Ada.InLobby().Has(level: 6).Presses("SLOT_MACHINE");
        // Stops as soon as the guide exists and checks without a further wait, which would hide a
        // button that starts elsewhere and then jumps to its corner.
        world.Until(() => Ada.Tutorial != null);
        Assert.True(Ada.All<Button>().Single(button => button.Object.Name == "TutorialExit").Rect.Position.X > 100);
    }

    [Fact]
    public void Escape_asks_first_and_Enter_turns_the_page_instead_of_taking_a_seat()
    {
        // After both keys the guide must still be there, on the BET text: Escape alone may not end
        // it.
        Guide.Of(TURBO_TABLE).Meets(Ada).Hits(Key.Escape).Hits(Key.Enter).Waits(0.5);
        Assert.Equal("TUTORIAL.TURBO_TABLE.BET", Ada.Overlay.TextKey);

        // Four hits lead from BET to PLAY. Waiting to be asked after each keeps a hit from falling
        // into the change of pages.
        for (var i = 0; i < 4; i++) Ada.Hits(Key.Enter).WaitsToBeAsked();

        Assert.Equal("TUTORIAL.TURBO_PLAY.PLAY", Ada.Overlay.TextKey);
        // The second of waiting gives a seat wrongly taken by the last Enter the time to show.
        Assert.False(Ada.Waits(1).IsAtTable);
    }

    [Fact]
    public void A_double_click_skips_no_text()
    {
        // Nothing waits between the two presses, so they come as fast as a double click.
        Guide.Of(SLOT_MACHINE).Meets(Ada).PressesAt(new(900, 500)).PressesAt(new(900, 500)).Waits(0.5);
        Assert.Equal("TUTORIAL.SLOT_MACHINE.BET_CHANGE", Ada.Overlay.TextKey);
    }

    [Fact]
    public void Quick_hits_of_Enter_through_a_guide_do_not_press_the_button_that_it_explained()
    {
        Guide.Of(SLOT_MACHINE).Meets(Ada);
        var chips = Ada.Wealth.Chips;

        // The limit of 20 hits keeps a guide that is stuck from hanging the test; it then fails at
        // the check that no guide is left.
        for (var hit = 0; hit < 20 && Ada.Tutorial != null; hit++) Ada.Hits(Key.Enter).Waits(0.1);
        // These hits come after the guide has gone and would start a paid spin if Enter still
        // reached the button it explained.
        Ada.Hits(Key.Enter).Hits(Key.Enter).Waits(0.5);

        Assert.Null(Ada.Tutorial);
        Assert.Equal(chips, Ada.Wealth.Chips);
    }

    [Theory]
    [InlineData(SLOT_MACHINE, 4)]
    [InlineData(GLOBAL_CHAT, 4)]
    [InlineData(TURBO_TABLE, 2)] // the slider has a sound of its own
    public void Every_press_is_heard_once_whether_it_turns_a_page_or_meets_a_button(TUTORIAL_TYPES type, int presses)
    {
        Guide.Of(type).Meets(Ada);
        // Meeting the guide takes clicks too, so only the difference from this count is compared.
        var before = Clicks();

        Ada.FollowsTutorial();

        Assert.Equal(presses, Clicks() - before);

        int Clicks() => Ada.Ask(() => AudioManager.Played.Count(sound => sound == SOUNDS.BUTTON_CLICK));
    }

    [Fact]
    public void A_guide_that_the_connection_cut_short_comes_again_and_passes_its_press_on_once()
    {
        var guide = Guide.Of(GLOBAL_CHAT);
        // The exit is pressed but nothing is confirmed, so the connection breaks while the guide
        // is still on. No dialog may outlive it.
        guide.Meets(Ada).FollowsHand().Presses("TutorialExit");

        world.Network.Links[0].Drop();
        world.Until(() => Ada.Tutorial == null);
        Assert.Null(Ada.Dialog);
        // The next visit needs both the player signed in again and a lobby whose chat button can
        // be pressed.
        world.Until(() => Ada.Story.EndsWith(" in", StringComparison.Ordinal) && Ada.CanPress("Chat"));

        var presses = 0;
        guide.Visits(Ada).WaitsForTutorial();
        // The test adds its own listener to the button the guide explains. If the guide cut short
        // had left something behind, one press could arrive twice.
        Ada.All<Button>().Single(button => button.Object.Name == "MegaphoneBtn").Clicked += () => presses++;
        Ada.FollowsTutorial();
        Assert.Equal(1, presses);
        AssertEnded(guide, TUTORIAL_STATES.COMPLETED);
    }

    [Fact]
    public void A_guide_gives_way_when_the_table_fills_under_it()
    {
        Guide.Of(CHALLENGE_SEND).Meets(Ada).FillsTable().Waits(6);

        Assert.Null(Ada.Tutorial);
        Assert.False(Ada.Sees(Menus.ChallengeSend));
        // Giving way counts neither as completed nor as skipped, so the guide remains to be shown
        // another time.
        Assert.Equal(TUTORIAL_STATES.NOT_COMPLETED, StateOf(CHALLENGE_SEND));
    }

    [Fact]
    public void A_guide_gives_way_when_its_screen_is_covered_just_as_it_could_begin()
    {
        var guide = new SlotGuide();
        world.OffersTutorials(guide.TutorialType);

        // The guide belongs to the slot machine but is offered in the lobby, so its own screen is
        // not the one in front.
        Ada.InLobby().Do(guide.Offer);
        Assert.True(guide.IsTutorialShowing);

        Assert.Null(Ada.Waits(0.5).Tutorial);
        // It counted as showing right after the offer, yet its sequence must never have run.
        Assert.False(guide.HasBegun);
    }

    [Fact]
    public void A_guide_to_the_chat_gives_way_when_the_player_is_muted()
    {
        Guide.Of(GLOBAL_CHAT).Meets(Ada).FollowsHand();
        // Muting happens on the server, and the client has half a second to react. Five minutes
        // are far longer than the test waits, so the mute cannot lapse meanwhile.
        world.Server.Operator.Mute(Ada.OnServer, TimeSpan.FromMinutes(5));

        Assert.Null(Ada.Waits(0.5).Tutorial);
        Assert.Equal(TUTORIAL_STATES.NOT_COMPLETED, StateOf(GLOBAL_CHAT));
    }

    [Fact]
    public void Without_buddies_the_invitations_take_two_steps_and_the_buddy_list_has_no_guide()
    {
        world.OffersTutorials(CHALLENGE_SEND, BUDDIES);
        // Without buddies the friends screen must stay free of a guide, although BUDDIES is on
        // offer.
        Assert.Null(Ada.InLobby().Has(level: 2).Presses("Friends").Waits(1).Tutorial);

        Ada.Presses("Close").CreatesTable(GAME_TYPES.SOLO).Presses("GAMETABLE.INVITE").WaitsForTutorial();

        Assert.Equal("TUTORIAL.LOGE_TABLE.INVITE_OTHERS", Ada.Overlay.TextKey);
        // Following the hand twice must use up the whole guide.
        Assert.Null(Ada.FollowsHand().FollowsHand().Tutorial);
    }

    [Theory]
    [InlineData("http://127.0.0.1/", false)]
    [InlineData("http://192.0.2.1/", true)]
    public void The_guide_to_invitations_leaves_out_the_link_only_where_no_friend_can_come(string server, bool hasLink)
    {
        // Needs a world with its own web address, so the one from the base class is left aside and
        // this one is disposed of at the end.
        using var alone = new World(options: new() { WebAddress = server }); // both have no invite codes
        List<string?> read = [];

        Guide.Of(CHALLENGE_SEND).Meets(alone.Player).FollowsTutorial(player =>
        {
            read.Add(player.Overlay.TextKey);
            return player.FollowsHand();
        });

        // A loopback address can be reached only from the same computer, so the text about the
        // link is taken out of the expected list there; the other address keeps all texts.
        Assert.Equal(Guide.Of(CHALLENGE_SEND).TextKeys.Where(key => hasLink || key != "TUTORIAL.LOGE_TABLE.INVITE_FRIENDS"), read);
    }

    [Fact]
    public void The_step_about_one_buddy_is_left_out_when_all_who_are_away_are_far_down_the_list()
    {
        world.OffersTutorials(BUDDIES);
        // Thirty more buddies fill the list, so that the only one who is away does not stand near
        // its top.
        Ada.InLobby().Befriends(Ada.MeetsAbsentee("Nermin", away: TimeSpan.FromDays(3))).BefriendsComputers(30);

        Ada.Presses("Friends").WaitsForTutorial();

        Assert.Equal("TUTORIAL.BUDDIES.ALL_SEND_CHIP", Ada.Overlay.TextKey);
    }

    [Fact]
    public void No_guide_leads_to_a_table_that_is_too_dear_or_takes_the_time_of_a_turn()
    {
        world.OffersTutorials(TURBO_TABLE, GLOBAL_CHAT);
        // Ten chips are too few for the table that the guide would lead to, so the room selection
        // opens without it.
        Assert.Null(Ada.InLobby().Has(level: 2, chips: 10).Presses("BIDDING/Stakes").Waits(1).Tutorial);

        // Now chips are plentiful, but the player sits at a running table, where opening the chat
        // must not start its guide.
        Ada.Presses("Close").Has(chips: 100_000).JoinsTable(GAME_TYPES.SOLO).Opens(Menus.GlobalChat).Waits(1);

        Assert.Null(Ada.Tutorial);
    }

    /// <summary>
    /// Asks the server's record, not the client's, so a state that was never reported is noticed.
    /// </summary>
    TUTORIAL_STATES StateOf(TUTORIAL_TYPES type) => world.Server.Get<Lessons>().StateOf(Ada.OnServer, type);

    void AssertHandIsOnSubject()
    {
        var (tip, subject) = (Ada.Overlay.Rect.ToLocal(Ada.Overlay.Hand.Tip!.Value), Ada.Overlay.Subjects[0]);
        // Clamping leaves a point unchanged only if it lies inside the rectangle. With a subject
        // from (10, 10) to (50, 30), a tip at (60, 20) becomes (50, 20) and fails.
        Assert.Equal(tip, Vector2.Clamp(tip, subject.Min, subject.Max));
    }

    /// <summary>
    /// Takes the expected screen from LeadsTo, so callers that expect another one pass a copy with
    /// that value changed.
    /// </summary>
    void AssertEnded(Guide guide, TUTORIAL_STATES state)
    {
        Ada.WaitsFor(guide.LeadsTo, most: 5).Waits(0.5);
        Assert.Null(Ada.Tutorial);
        Assert.Equal(guide.LeadsTo, Ada.Ask(() => MenuManager.CurrentMenu));
        Assert.Equal(state, StateOf(guide.Type));
        // One canvas on this order is the overlay's own; a second would be a part that was raised
        // and not put back.
        Assert.Single(Ada.All<Canvas>(), canvas => canvas.Order == (int)MenuLayer.Tutorial);
    }

    sealed class SlotGuide() : BaseOfMainLobbyTutorial(FAVORITE_GAME, Menus.SlotMachine)
    {
        public bool HasBegun { get; private set; }

        /// <summary>
        /// The only step notes that it ran and is done at once, so HasBegun tells whether the
        /// sequence was started at all.
        /// </summary>
        protected override void SetSequences() => Add(() => HasBegun = true, waitTillTrue: () => true);
    }
}
