/*
 * Plays the knockout tournament from the fee to the prize, with Ada acting on the client while the
 * tests bend the server's clock and rules or the network behind her. Her calls are chained and run
 * in order, and many of the waits are checks in themselves. Results are read in three places that
 * can differ for a while: the screen, GameManager.Account on the client and Ada.OnServer. Change
 * and SkipToEnd set the stage, and KnockedOut leads to the point where no life is left.
 */
using Tarvo.Engine.UI;
using Tarvo.Game.Knockout;
using Tarvo.Game.Knockout.Screens;
using Tarvo.Game.MiniGames.SlotMachine;
using Tarvo.Game.Shell;
using Tarvo.Game.Sounds;
using Tarvo.LocalServer.Lobby;
using Tarvo.Protocol;
using static Tarvo.Game.Knockout.Screens.KnockOutMapStage;
using Tournament = Tarvo.LocalServer.Lobby.Knockout;

namespace Tarvo.Tests.Game.Knockout;

public sealed class KnockoutMapTests : WorldTest
{
    TestPlayer Ada => world.Player;
    /// <summary>
    /// Counts the life images on the screen, not the number in the account, so tests that return to
    /// the map wait for it before they ask.
    /// </summary>
    int Lives => Ada.All<Image>().Count(image => image.Object.Name == "Life");
    IEnumerable<KnockOutMapStage> Stages => Ada.All<KnockoutStageItem>().Select(stage => stage.State);

    [Fact]
    public void A_knockout_is_played_from_the_fee_to_the_grand_prize()
    {
        var chips = Ada.FindsKnockout(stages: 2).OnKnockoutMap().OnServer.Profile.Chips;
        Ada.EntersKnockout().WinsStage().WaitsToRead("RESULT.KNOCKOUT.WINNER");
        Assert.True(Ada.Reads("KNOCKOUT.STAGE", 1, 2));

        Ada.Presses("RESULT.CONTINUE").WaitsFor(Menus.KnockOutMap);
        // One stage won leaves the second open. After the prize both are Empty, since the ticket
        // is used up and a new one can be started.
        Assert.Equal([Completed, ReadyForPlay], Stages);
        Assert.Contains(SOUNDS.KNOCKOUT_STAGE_UP, Ada.Ask(() => AudioManager.Played));
        Ada.Presses("Play").WinsStage().Presses("RESULT.CONTINUE").Presses("RewardClaim/Collect").SitsThroughClaim();

        // The chips were read before the fee was paid, so the fee of 10,000 and the prize of
        // 80,000 both count: 70,000 more in the end.
        Assert.Equal(chips - 10_000 + 80_000, Ada.OnServer.Profile.Chips);
        Assert.Equal([Empty, Empty], Stages);
        Assert.True(Ada.CanPress("Start"));
    }

    [Theory]
    [InlineData(2, true)]
    [InlineData(1, false)]
    public void A_lost_game_costs_a_life_and_its_result_says_whether_one_is_left(int lives, bool playsAgain)
    {
        // The trumps go to another seat, so Ada's defeat does not hang on luck. With 2 lives one
        // is left and the result offers a replay; with 1 life none is left and the map shows the
        // dialog about missing lives.
        Ada.FindsKnockout(lives: lives).OnKnockoutMap().EntersKnockout().DealsAllTrumps(toSeatAfter: 1);
        Ada.WaitsForKnockoutGame().HurriesToEnd();

        Assert.Equal(playsAgain, Ada.Waits(1).WaitsToRead("RESULT.KNOCKOUT.KNOCKED_OUT").Reads("RESULT.KNOCKOUT.REPLAY"));
        Ada.Presses("RESULT.CONTINUE").WaitsFor(Menus.KnockOutMap).Waits(0.5);
        Assert.Equal((lives - 1, !playsAgain), (Lives, Ada.Reads("KNOCKOUT.INSUFFICIENT_LIVE.TITLE")));
    }

    [Fact]
    public void A_game_begins_with_a_word_about_the_grand_prize() =>
        Ada.OnKnockoutMap().EntersKnockout().WaitsForKnockoutGame().Waits(1).WaitsToRead("KNOCKOUT.HUD.REWARD_TIP", 4, "80,000");

    [Fact]
    public void Nobody_can_be_invited_to_the_table()
    {
        // A befriended computer gives the social list somebody to show, so a missing challenge
        // button cannot be due to an empty list.
        Ada.InLobby().BefriendsComputers(1).OnKnockoutMap().EntersKnockout().WaitsFor(Menus.GameTable);

        Ada.Presses("SideMenu").Presses("TABLE_MENU.SOCIAL").WaitsToRead("BUDDY_IN_LOBBY");

        Assert.False(Ada.CanPress("SOCIALIZING.CHALLENGE"));
    }

    [Fact]
    public void A_game_that_the_operator_cuts_short_costs_no_life_and_can_be_played_anew()
    {
        // With a single life, a game wrongly counted as lost would leave none, and the stage could
        // not be played again below.
        Ada.FindsKnockout(stages: 2, lives: 1).OnKnockoutMap().EntersKnockout().WaitsForKnockoutGame();

        Ada.Hears("maintenance 1").WaitsToRead("MAINTENANCE_MODE_TITLE").Presses("Ok").Waits(60);
        Ada.Presses("LOGIN.GUEST").InLobby().Presses("Knockout/LOBBY.KNOCKOUT_CONTINUE").WaitsFor(Menus.KnockOutMap).Waits(0.5);
        Assert.Equal(1, Lives);

        Ada.Presses("Play").WinsStage().WaitsToRead("RESULT.KNOCKOUT.WINNER");
    }

    [Fact]
    public void A_life_can_be_bought_back()
    {
        var money = KnockedOut().OnServer.Profile.Money;

        // Escape closes the dialog and "NoLives" brings it back, so this way to the purchase is
        // covered as well.
        Ada.Hits(Key.Escape).Presses("NoLives").Presses("Duration0").Presses("Play").WaitsForKnockoutGame();

        Assert.Equal(money - 10, Ada.OnServer.Profile.Money);
    }

    [Fact]
    public void A_player_who_is_out_can_start_over_after_hearing_what_is_lost()
    {
        KnockedOut().Presses("KNOCKOUT.INSUFFICIENT_LIVE.START_OVER").WaitsToRead("KNOCKOUT.START_OVER.ENTRY", "10,000").Hits(Key.Escape);
        // Escape at the warning must keep the ticket. Only InfoBox/Ok gives it up, after which a
        // new entry has its life again.
        Assert.NotNull(Ada.Waits(0.5).Ask(() => GameManager.Account!.Knockout));

        Ada.Presses("KNOCKOUT.INSUFFICIENT_LIVE.START_OVER").Presses("InfoBox/Ok").EntersKnockout();

        Assert.Equal(1, Lives);
        Assert.False(Ada.Ask(() => GameManager.Account!.IsWaitingDeleteKnockout));
    }

    [Fact]
    public void Who_has_just_bought_a_life_cannot_give_it_up_before_it_comes()
    {
        // The place is noted beforehand, so that PressesAt can hit the spot later whatever state
        // the button is in. The press comes 0.2 s after the purchase, while the answer with its
        // delay of 0.5 s is still on its way.
        var startOver = KnockedOut().PlaceOf("KNOCKOUT.INSUFFICIENT_LIVE.START_OVER");
        world.Network.Delay = 0.5;

        Ada.Presses("Duration0").Waits(0.2).PressesAt(startOver).Waits(3);

        Assert.Equal(1, Lives);
    }

    [Fact]
    public void Who_looks_on_while_the_wish_to_start_over_gets_lost_can_choose_again()
    {
        KnockedOut();
        // A delay of 20 s outlasts both waits below, so no answer arrives during the test. The
        // button must be locked after 1 s and free again 10 s later, by the client's own doing.
        world.Network.Delay = 20;

        Ada.Presses("KNOCKOUT.INSUFFICIENT_LIVE.START_OVER").Presses("InfoBox/Ok").Presses("NoLives").Waits(1);
        Assert.False(CanStartOver());

        Ada.Waits(10);
        Assert.True(CanStartOver());

        bool CanStartOver() =>
            Ada.All<Button>().Single(button => button.Object.Name == "KNOCKOUT.INSUFFICIENT_LIVE.START_OVER").IsUsable;
    }

    [Fact]
    public void Shortly_before_the_end_a_life_is_sold_only_to_who_has_time_to_win_with_it_and_nobody_starts_over()
    {
        // Thirty days to buy a life reach beyond the end of the tournament, so only that end can
        // stop the sale.
        Change(numbers => numbers with { TimeToBuyLife = TimeSpan.FromDays(30), NoEntry = TimeSpan.FromHours(2) });
        Ada.FindsKnockout(stages: 2, lives: 1).OnKnockoutMap().EntersKnockout().WinsStage().Presses("RESULT.CONTINUE").Waits(4)
            .Presses("Play").GivesUpStage();
        // 3700 s before the end lie within the two hours without entry, so starting over is barred
        // while a life is still on offer. The 110 s of waiting below leave 3590 s or less, and
        // then the offer must be gone.
        SkipToEnd(secondsBefore: 3700);

        // PlaceOf serves as a check here: it needs the button of the offer to be there.
        Ada.Restarts().InLobby().Presses("Knockout/LOBBY.KNOCKOUT_CONTINUE").PlaceOf("Duration0");
        Assert.False(Ada.CanPress("KNOCKOUT.INSUFFICIENT_LIVE.START_OVER"));

        Ada.Waits(110).WaitsToRead("KNOCKOUT.INSUFFICIENT_LIVE.TOO_LATE").Presses("Ok");
        Assert.Null(world.Server.Get<Tournament>().PricesOfLife(Ada.OnServer));
    }

    [Fact]
    public void When_it_is_too_late_to_buy_a_life_a_new_entry_is_sold()
    {
        // Five seconds are short enough for the offer to run out while the dialog is open.
        Change(numbers => numbers with { TimeToBuyLife = TimeSpan.FromSeconds(5) });

        KnockedOut().WaitsToRead("KNOCKOUT.INSUFFICIENT_LIVE.TOO_LATE").Presses("Ok").EntersKnockout();

        Assert.Equal(1, Lives);
    }

    [Fact]
    public void The_lobby_offers_to_continue_only_while_a_life_can_be_bought()
    {
        Change(numbers => numbers with { TimeToBuyLife = TimeSpan.FromMinutes(1) });
        KnockedOut().EscapesToLobby();
        Assert.True(Ada.CanPress("Knockout/LOBBY.KNOCKOUT_CONTINUE"));

        // The minute for buying began before the lobby was reached, so 60 s more are sure to end
        // it and the button changes from continuing to joining.
        Assert.True(Ada.Waits(60).CanPress("Knockout/LOBBY.JOIN"));
    }

    [Fact]
    public void Who_is_out_when_the_tournament_ends_is_told_only_that()
    {
        // By these numbers a life would still be for sale, so it is the end of the tournament
        // alone that has to close the matter.
        Change(numbers => numbers with { TimeToBuyLife = TimeSpan.FromDays(30), NoEntry = TimeSpan.Zero });
        KnockedOut();
        SkipToEnd(secondsBefore: 10);

        Ada.Restarts().InLobby().Opens(Menus.KnockOutMap).WaitsToRead("KNOCKOUT.INSUFFICIENT_LIVE.TITLE");
        Ada.WaitsToRead("KNOCKOUT.CLOSED").Presses("Ok").Waits(2);

        // Two seconds after Ok no second dialog may have followed, such as one about lives.
        Assert.Null(Ada.Dialog);
    }

    [Fact]
    public void The_lobby_has_its_music_when_the_connection_breaks_between_the_match_and_the_table()
    {
        var music = Ada.InLobby().Ask(() => AudioManager.CurrentMusic);
        Ada.OnKnockoutMap().EntersKnockout().WaitsToRead("KNOCKOUT.MATCHING.MATCHED");
        // Breaks the last link in the list, where other tests here break the first.
        world.Network.Links[^1].Close(WireDisconnect.Kick);
        Ada.WaitsFor(Menus.InfoBox).Presses("Ok").Waits(1);

        Assert.Equal(music, Ada.Ask(() => AudioManager.CurrentMusic));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(4)]
    public void The_search_can_be_left_before_and_after_the_server_was_asked(double seconds)
    {
        Ada.OnKnockoutMap().EntersKnockout().Waits(seconds).Hits(Key.Escape);
        // Leaves time for a late answer or table to arrive, which must not pull the player away
        // from the map or cost a life.
        world.Wait(15, frame: 0.5);

        Assert.Equal(Menus.KnockOutMap, Ada.Ask(() => MenuManager.CurrentMenu));
        Assert.Equal((null, 3, Music.Knockout), (Ada.OnServer.Room, Lives, Ada.Ask(() => AudioManager.CurrentMusic)));
    }

    [Theory]
    [InlineData("KNOCKOUT.MATCHING.SEARCHING")]
    [InlineData("KNOCKOUT.MATCHING.MATCHED")]
    [InlineData("KNOCKOUT.HUD.HEALTH_SCORE")] // at the table, where the game is about to begin
    public void A_connection_that_breaks_before_the_game_costs_no_life_and_the_player_is_told(string text)
    {
        Ada.OnKnockoutMap().EntersKnockout().WaitsToRead(text, 3);
        // Unlike in the next test, the server gets no time ahead of the client: the break comes
        // before the game and all three lives must remain.
        world.Network.Links[0].Drop();
        Assert.Empty(Ada.WaitsFor(Menus.Reconnect).Ask(() => AudioManager.Looping));

        Ada.WaitsForToast("KNOCKOUT.MATCHING.CONNECTION_LOST").Waits(15);
        Assert.Equal(Menus.MainLobby, Ada.Ask(() => MenuManager.CurrentMenu));

        Ada.Presses("Knockout/LOBBY.KNOCKOUT_CONTINUE").WaitsFor(Menus.KnockOutMap).Waits(0.5);
        Assert.Equal(3, Lives);
    }

    [Theory]
    [InlineData("KNOCKOUT.MATCHING.MATCHED")]
    [InlineData("KNOCKOUT.HUD.HEALTH_SCORE")]
    public void Who_lost_a_life_because_the_server_noticed_the_break_too_late_is_not_told_otherwise(string text)
    {
        Ada.OnKnockoutMap().EntersKnockout().WaitsToRead(text, 3);
        // Only the server moves on by 300 s while the client stands still. The game thus goes on
        // without the player before the link drops, and 3 lives become 2.
        world.Server.Step(300);
        world.Network.Links[0].Drop();

        Ada.WaitsForToast("GAME_ENDED_MEANWHILE");
        Assert.Equal(2, Ada.Ask(() => GameManager.Account!.Knockout!.HealthCount));
    }

    [Fact]
    public void A_search_that_the_server_knows_nothing_of_leads_back_to_the_map()
    {
        Ada.OnKnockoutMap().EntersKnockout().Waits(2.5);
        // One message is lost while the connection stands. The client has to find out by itself
        // that its search leads nowhere, as no break tells it.
        world.Network.Links[0].LoseNext();
        Ada.WaitsForToast("SOMETHING_WENT_WRONG").Waits(1);

        Assert.Equal(Menus.KnockOutMap, Ada.Ask(() => MenuManager.CurrentMenu));
    }

    [Fact]
    public void The_way_out_of_the_search_is_grey_until_a_slow_server_lets_the_player_go()
    {
        Ada.OnKnockoutMap().EntersKnockout().Waits(3.2);
        // Slowed down only now, so that the search itself began at normal speed and just the
        // answer to leaving is late.
        world.Network.Delay = 0.5;

        // The pointer still rests on what it pressed, so the state of the button is read through
        // its target.
        Assert.False(Ada.Presses("Leave").Engine.Pointer.Target!.InParents<Button>()!.IsUsable);
        Assert.False(Ada.Waits(1.5).Sees(Menus.KnockOutMatching));
    }

    [Fact]
    public void A_match_cannot_be_left_unless_its_table_never_comes()
    {
        Ada.OnKnockoutMap().EntersKnockout().WaitsToRead("KNOCKOUT.MATCHING.MATCHED").Hits(Key.Escape);
        Assert.True(Ada.Sees(Menus.KnockOutMatching));

        // Sends the deletion past the screens while the match stands, which keeps the table from
        // coming. Only then does the way out open.
        Ada.Do(new DeleteKnockoutRequest().Send).WaitsToRead("KNOCKOUT.MATCHING.NO_TABLE").Presses("Leave");

        Ada.PlaceOf("Start");
    }

    [Fact]
    public void The_start_button_is_grey_while_it_waits_and_works_again_when_no_answer_has_come()
    {
        Ada.OnKnockoutMap().Presses("Start").Presses("Fee0");
        // The delay outlasts the client's patience. It is set back to 0 before the second try,
        // which would otherwise get no answer in time either.
        world.Network.Delay = 20;
        Assert.False(Ada.Presses("Play").Engine.Pointer.Target!.InParents<Button>()!.IsUsable);
        Ada.WaitsToRead("SOMETHING_WENT_WRONG");
        world.Network.Delay = 0;

        Ada.EntersKnockout();
    }

    [Fact]
    public void Who_pays_a_moment_too_late_reads_at_once_that_the_entry_is_closed()
    {
        Ada.OnKnockoutMap().Presses("Start").Presses("Fee0");
        // The rule changes after the fee was offered, so the client learns of it only from the
        // answer. Eight days are longer than the week between two tournaments, so entry is closed
        // at whatever time the test runs.
        Change(numbers => numbers with { NoEntry = TimeSpan.FromDays(8) });

        Ada.Presses("Play").Waits(0.5);

        Assert.True(Ada.Reads("KNOCKOUT.LOGIN_TIME_TITLE"));
        Ada.Presses("Ok").PlaceOf("Start");
    }

    [Fact]
    public void A_ticket_that_comes_after_the_map_was_closed_can_be_played()
    {
        Ada.OnKnockoutMap().Presses("Start").Presses("Fee0");
        world.Network.Delay = 1;
        // Two Escapes close the map within the second that the answer takes, so the ticket arrives
        // in the lobby and must be kept there.
        Ada.Presses("Play").Hits(Key.Escape).Hits(Key.Escape).Waits(3);

        Ada.Presses("Knockout/LOBBY.KNOCKOUT_CONTINUE").Presses("Play").WaitsFor(Menus.KnockOutMatching);
    }

    [Fact]
    public void Escape_right_after_Play_leads_back_to_the_map_however_slow_the_server_is()
    {
        Ada.OnKnockoutMap().Presses("Start").Presses("Fee0");
        world.Network.Delay = 1;

        Ada.Presses("Play").Hits(Key.Escape).Waits(3);

        Assert.Equal((Menus.KnockOutMap, 3), (Ada.Ask(() => MenuManager.CurrentMenu), Lives));
    }

    [Fact]
    public void A_single_fee_is_paid_with_one_press_and_too_few_chips_lead_to_the_store()
    {
        // With one bet there is no fee to choose, and Play pays at once. 4,999 chips are one too
        // few, 5,000 are just enough and leave 0.
        Change(numbers => numbers with { Bets = [5_000] });
        Ada.OnKnockoutMap().Has(chips: 4_999).Presses("Play").WaitsFor(Menus.Store).Hits(Key.Escape);

        Ada.Has(chips: 5_000).Presses("Play").WaitsFor(Menus.KnockOutMatching);

        Assert.Equal(0, Ada.OnServer.Profile.Chips);
    }

    [Fact]
    public void The_end_of_the_tournament_leaves_the_store_open_that_lies_over_the_map()
    {
        SkipToEnd(secondsBefore: 6);
        // The end comes after 6 s and the wait takes 8, so the tournament closes while the store
        // covers the map. The message has to wait until the store is closed.
        Ada.OpensKnockoutMap().OpensStore().Waits(8);

        Ada.Presses("Store/Close").WaitsToRead("KNOCKOUT.CLOSED");

        Assert.False(Ada.Sees(Menus.KnockOutMap));
    }

    [Fact]
    public void The_end_of_the_tournament_closes_the_search_and_the_map()
    {
        // Without this, entry would be closed so shortly before the end and there would be no
        // search to interrupt.
        Change(numbers => numbers with { NoEntry = TimeSpan.Zero });
        SkipToEnd(secondsBefore: 6);

        Ada.OpensKnockoutMap().EntersKnockout().WaitsToRead("KNOCKOUT.CLOSED");

        Assert.True(Ada.Sees(Menus.MainLobby) && !Ada.Sees(Menus.KnockOutMap) && !Ada.Sees(Menus.KnockOutMatching));
        Assert.NotEqual(Music.Knockout, Ada.Ask(() => AudioManager.CurrentMusic));
    }

    [Fact]
    public void The_next_tournament_appears_in_the_open_lobby_without_the_old_ticket()
    {
        Change(numbers => numbers with { NoEntry = TimeSpan.Zero });
        SkipToEnd(secondsBefore: 10);
        // Buys the ticket by a bare request, so that the lobby stays open and must notice the
        // change of tournament by itself.
        Ada.InLobby().Do(new StartKnockoutRequest(0).Send).Waits(1);
        Assert.NotNull(Ada.Ask(() => GameManager.Account!.Knockout));

        Ada.WaitsToRead("your ticket with it");

        Assert.Null(Ada.Ask(() => GameManager.Account!.Knockout));
        Ada.OnKnockoutMap().EntersKnockout().WaitsForKnockoutGame();
    }

    [Theory]
    [InlineData(1, 80_000)]
    [InlineData(2, 0)]
    public void A_game_that_began_in_time_can_still_win_the_grand_prize_after_the_end_of_the_tournament(int stages, int prize)
    {
        // The game outlasts the 30 s that are left. With one stage, winning it wins the prize:
        // 70,000 more in all. With two, the second can no longer be played, so the ticket lapses
        // and the 10,000 are gone.
        Change(numbers => numbers with { NoEntry = TimeSpan.Zero, Stages = stages });
        SkipToEnd(secondsBefore: 30);
        var chips = Ada.OpensKnockoutMap().OnServer.Profile.Chips;

        Ada.EntersKnockout().WinsStage().Presses("RESULT.CONTINUE");

        if (prize > 0) Ada.Presses("RewardClaim/Collect").SitsThroughClaim();
        else Ada.WaitsToRead("your ticket with it");
        Assert.Equal(chips - 10_000 + prize, Ada.OnServer.Profile.Chips);
        Assert.Null(Ada.Ask(() => GameManager.Account!.Knockout));
    }

    [Fact]
    public void Whoever_loses_after_the_end_of_the_tournament_is_not_told_to_play_again()
    {
        // Two lives leave one after the defeat, which would normally bring the offer to replay.
        // Its absence is therefore due to the end of the tournament.
        Change(numbers => numbers with { NoEntry = TimeSpan.Zero, Lives = 2 });
        SkipToEnd(secondsBefore: 30);
        Ada.OpensKnockoutMap().EntersKnockout().DealsAllTrumps(toSeatAfter: 1).WaitsForKnockoutGame();

        Assert.False(Ada.HurriesToEnd().Waits(1).WaitsToRead("RESULT.KNOCKOUT.KNOCKED_OUT").Reads("RESULT.KNOCKOUT.REPLAY"));
    }

    [Fact]
    public void A_mini_game_goes_on_when_a_new_day_brings_new_settings()
    {
        SkipToEnd(secondsBefore: 10);
        // The end passes after 10 s while the machine is open but idle; only then is it started.
        Ada.OpensMiniGame(MiniGameTypes.SLOT_MACHINE).Waits(12);

        Ada.Presses("Play").Waits(1);

        Assert.True(Ada.The<SlotMachineManager>().IsRunning);
    }

    [Theory]
    [InlineData(630, "in 10 min")]
    [InlineData(40, "in 1 min")]
    public void Shortly_before_the_end_no_ticket_is_sold(int secondsBefore, string ends)
    {
        // 630 s are ten and a half minutes and read as 10. 40 s are less than one minute and still
        // read as 1, not 0.
        SkipToEnd(secondsBefore);

        Ada.OpensKnockoutMap().Presses("Start").Presses("Fee0").Presses("Play").WaitsToRead("KNOCKOUT.LOGIN_TIME_TITLE");

        Assert.Contains(ends, Ada.Dialog!.Message);
        // The same wish sent without the screens must fail as well, which shows that the server
        // refuses it too.
        Assert.Null(Ada.Do(new StartKnockoutRequest(0).Send).Waits(1).Ask(() => GameManager.Account!.Knockout));
    }

    /// <summary>
    /// Moves the server's clock to the given number of seconds before the end. TimeLeft is in
    /// milliseconds: 7,200,000 with secondsBefore 10 moves it on by 7190 s. If less time is left
    /// than asked for, the difference is negative, and seven days are added to reach the same point
    /// of the next tournament instead of going back: -20 s becomes a week less 20 s.
    /// </summary>
    void SkipToEnd(int secondsBefore)
    {
        var left = world.Server.Get<Tournament>().TimeLeft / 1000.0 - secondsBefore;
        world.Server.Operator.AdvanceTo(world.Server.Clock.UtcNow.AddSeconds(left).AddDays(left < 0 ? 7 : 0));
    }

    /// <summary>
    /// The function gets the present numbers and returns new ones. With "with" the others stay as
    /// they are.
    /// </summary>
    void Change(Func<KnockoutNumbers, KnockoutNumbers> change) =>
        world.Server.Get<Tournament>().Change(change);

    /// <summary>
    /// Loses the only life by giving up the first stage and returns with the dialog about missing
    /// lives open, so callers can press its buttons at once.
    /// </summary>
    TestPlayer KnockedOut() =>
        Ada.FindsKnockout(lives: 1).OnKnockoutMap().EntersKnockout().GivesUpStage().WaitsToRead("KNOCKOUT.INSUFFICIENT_LIVE.TITLE");
}
