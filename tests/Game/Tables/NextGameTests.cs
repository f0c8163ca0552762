/*
 * Follows players through the pause between two games and checks what they are told, whether they
 * keep their seat and when the stake of 100 leaves their chips. The tests bring a game to its end,
 * note the chips on the server, then let the world's clock run past the start of the next game and
 * compare. Chips and rooms are read from the server's side, texts and menus from the client's.
 * Network delays, dropped links and absences are brought in only once a player sits at a table.
 */
using Tarvo.Engine.UI;
using Tarvo.Game.Foundation.Texts;
using Tarvo.Game.Shell;
using Tarvo.Game.SignIn;
using Tarvo.Game.Tables.Hud;
using Tarvo.Game.Tables.Screens;
using Tarvo.Game.Tables.Seats;
using Tarvo.LocalServer.Tables;
using Tarvo.Rules;
using static Tarvo.Game.Foundation.Texts.Translation;

namespace Tarvo.Tests.Game.Tables;

/// <summary>Between two games at a table nobody pays without having been told.</summary>
public sealed class NextGameTests() : WorldTest(new(players: 2))
{
    const string Stake = "100";
    /// <summary>
    /// The seconds that the result shows half a second after the end of a game. The waits below are
    /// reckoned from it, so they hold only together with that first half second.
    /// </summary>
    const int UntilStart = 13;

    TestPlayer Ada => world.Players[0];
    TestPlayer Eve => world.Players[1];

    [Theory]
    [InlineData(GAME_TYPES.PAIRED, "nothing", 100)]
    [InlineData(GAME_TYPES.OKEY_CLASSIC, "RESULT.AGAIN", 100)]
    [InlineData(GAME_TYPES.SPADES, "RESULT.TO_LOBBY", 0)]
    public void The_result_tells_when_the_next_game_begins_and_what_it_takes(GAME_TYPES game, string button, int price)
    {
        var player = Ada.JoinsTable(game).HurriesToEnd().Waits(0.5);
        var chips = player.OnServer.Profile.Chips;
        Assert.True(Tells(player, "RESULT.NEXT_GAME_IN", UntilStart) && Tells(player, "STAKE.PLAYER", Stake), $"{player}");

        if (button != "nothing") player.Presses(button);
        player.Waits(3);
        // Three seconds after 13 was read, 10 or 9 is accepted, as the press and the rounding to
        // whole seconds take their share.
        if (price > 0) Assert.True(player.Reads("RESULT.NEXT_GAME_IN", UntilStart - 4) || player.Reads("RESULT.NEXT_GAME_IN", UntilStart - 3), $"{player}");
        // With the 3 seconds before, this makes 11 of the 13: the start is close, but nothing may
        // be paid yet. The 3 seconds further down carry the clock past the start.
        player.Waits(UntilStart - 5);
        Assert.Equal(chips, player.OnServer.Profile.Chips);
        Assert.Equal(price > 0, player.Reads("STAKE.PLAYER", Stake));

        player.Waits(3);
        Assert.Equal(chips - price, player.OnServer.Profile.Chips);
    }

    [Theory]
    [InlineData(GAME_TYPES.SOLO, 0.4, false)]
    [InlineData(GAME_TYPES.SOLO, 0.9, false)]
    [InlineData(GAME_TYPES.SOLO, 0.9, true)]
    [InlineData(GAME_TYPES.OKEY_CLASSIC, 0.4, false)]
    public void Who_gives_no_sign_after_a_game_is_in_the_lobby_before_the_next_one_takes_the_stake(
        GAME_TYPES game, double delay, bool givesSign)
    {
        Ada.JoinsTable(game);
        // Set after joining, so that only the end of the game and the sign travel slowly.
        world.Network.Delay = delay;
        Ada.HurriesToEnd().GoesAway();
        // Read after the end, so that what the finished game itself paid out does not disturb the
        // comparison.
        var chips = Ada.OnServer.Profile.Chips;

        Ada.WaitsToRead("GAME_START.GIVE_SIGN", 1); // a sign in the last second still counts
        if (givesSign) Ada.GivesSign().WaitsToRead("GAME_START.STARTING", 2);
        Ada.Waits(4);

        Assert.Equal(givesSign, Ada.IsAtTable);
        Assert.Equal(givesSign ? chips - 100 : chips, Ada.OnServer.Profile.Chips);
        // Whoever lost the seat finds a dialog with the reason; whoever gave a sign must have no
        // dialog at all.
        Assert.Equal(givesSign ? null : Ada.Ask(() => Localization.GetText("NO_SIGN_ALERT")), Ada.Dialog?.Message);
    }

    [Fact]
    public void The_seats_count_the_game_that_has_just_ended()
    {
        Ada.DealsAllTrumps().JoinsTable(GAME_TYPES.BIDDING); // the rate of a first game changes only when it is won
        var before = WinRates();

        Ada.HurriesToEnd().Waits(1);

        Assert.NotEqual(before, WinRates());
        // The labels must match the figures that the seats now hold. The inequality above alone
        // would also accept a wrong new rate.
        Assert.Equal(Ada.Ask(() => Ada.All<BatakPlayerActor>().Select(seat => $"{T("WIN_RATE", seat.UserParser!.WinRate)}").ToList()), WinRates());

        // Hidden labels are read too, and Single fails if a seat has no such label or more than
        // one.
        List<string> WinRates() => [.. Ada.All<BatakPlayerActor>()
            .Select(seat => seat.Object.AllInChildren<Label>(withInactive: true).Single(label => label.Object.Name == "WIN_RATE").Text)];
    }

    [Fact]
    public void Leaving_from_the_table_before_the_next_game_costs_nothing()
    {
        Ada.JoinsTable(GAME_TYPES.SOLO).HurriesToEnd().Presses("RESULT.AGAIN");
        var chips = Ada.OnServer.Profile.Chips;

        // Leaves with about two seconds to go, then waits 5 more, so the start of the next game
        // falls into the wait.
        Ada.WaitsToRead("GAME_START.STARTING", 2).AsksToLeave().WaitsFor(Menus.MainLobby, most: 1).Waits(5);

        Assert.Equal(chips, Ada.OnServer.Profile.Chips);
    }

    [Fact]
    public void A_player_without_the_stake_is_told_and_can_play_again_only_after_getting_it()
    {
        // One chip short of the stake, to test the exact limit; 100 further down is just enough.
        Ada.JoinsTable(GAME_TYPES.SOLO).HurriesToEnd().Has(chips: 99);
        Assert.True(Tells(Ada, "STAKE.TOO_HIGH", Stake));
        Assert.False(Ada.CanPress("RESULT.AGAIN"));

        Ada.Has(chips: 100);
        Assert.True(Tells(Ada, "STAKE.PLAYER", Stake) && Ada.CanPress("RESULT.AGAIN"));
    }

    [Theory]
    [InlineData(100)]
    [InlineData(99)]
    public void A_spectator_is_told_of_the_seat_and_stays_a_spectator_without_the_stake(int chips)
    {
        Eve.Follows(Ada.JoinsTable(GAME_TYPES.SOLO));
        world.Player.HurriesToEnd();
        Eve.Has(chips: chips);
        Assert.True(Tells(Eve, chips == 100 ? "STAKE.SPECTATOR" : "STAKE.TOO_HIGH", Stake) && Eve.CanPress("RESULT.STAY"), $"{Eve}");

        Eve.Waits(UntilStart + 1);

        Assert.True(Eve.IsAtTable && Eve.TableState == GameHUD.GAME_STATES.IN_GAME);
        // The remainder gives the expected chips in both rows: 100 % 100 is 0, the stake is paid,
        // and 99 % 100 is 99, nothing was taken.
        Assert.Equal(chips % 100, Eve.OnServer.Profile.Chips);
    }

    [Fact]
    public void Who_comes_between_two_games_reads_when_the_next_one_begins()
    {
        Ada.JoinsTable(GAME_TYPES.SOLO).HurriesToEnd();

        Eve.Follows(Ada).Waits(1);

        // The second argument of Range is a count: 5 to 17 seconds are accepted, not 5 to 13.
        Assert.True(Enumerable.Range(5, UntilStart).Any(left => Eve.Reads("GAME_START.STARTING", left)), $"{Eve}");
    }

    [Fact]
    public void At_a_private_table_the_creator_begins_the_next_game()
    {
        Eve.Follows(Ada.CreatesTable(GAME_TYPES.SOLO));
        Ada.FillsTable().WaitsToRead("GAME_START.PRIVATE_ROOM_READY").Presses("GAME_START.START").WaitsForGame().HurriesToEnd();
        Assert.True(Tells(Ada, "RESULT.NEXT_GAME_BY_ME") && Tells(Eve, "RESULT.NEXT_GAME_BY_HOST"));
        var chips = Ada.OnServer.Profile.Chips;

        // Twice the usual countdown passes without a press by the creator, and the unchanged chips
        // show that no game began by itself.
        Ada.Waits(2 * UntilStart);

        Assert.Equal(chips, Ada.OnServer.Profile.Chips);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_was_away_at_the_end_of_a_game_plays_and_pays_for_the_next_only_after_coming_back(bool comesBack)
    {
        // Stops with three cards left after three scored rounds. From here the player does
        // nothing, so the sit-back menu appears before the game ends and the result finds them
        // away.
        Ada.JoinsTable(GAME_TYPES.SOLO)
            .HurriesUntil(() => Ada.Ask(() => ScoreController.Instance.RoundScores.Count) == 3 && Ada.Hand.Count == 3);
        Ada.WaitsFor(Menus.SitBack).WaitsFor(Menus.GameResult).Waits(0.5);
        var chips = Ada.OnServer.Profile.Chips;

        if (comesBack) Ada.Presses("RESULT.AGAIN");
        else Ada.WaitsToRead("SIT_BACK.GAME_OVER");
        Ada.Waits(UntilStart + 1);

        Assert.Equal(comesBack, Ada.IsAtTable);
        Assert.Equal(comesBack ? chips - 100 : chips, Ada.OnServer.Profile.Chips);
    }

    [Theory]
    [InlineData(GAME_TYPES.SOLO, 1)]
    [InlineData(GAME_TYPES.OKEY_CLASSIC, 7)]
    [InlineData(GAME_TYPES.SOLO, 11)]
    public void Who_is_cut_off_between_two_games_against_the_computer_plays_on(GAME_TYPES game, double secondsAfterEnd)
    {
        Ada.JoinsTable(game).HurriesToEnd().Presses("RESULT.AGAIN").Waits(secondsAfterEnd);
        // Both are noted before the link drops, to show afterwards that it is the same table and
        // that the stake was taken once, not again on the return.
        var (table, chips) = (Ada.OnServer.Room, Ada.OnServer.Profile.Chips);

        world.Network.Links[0].Drop();
        Ada.WaitsFor(Menus.Reconnect).WaitsFor(Menus.GameTable).WaitsForGame();
        // Being away for 8 seconds after the new game has begun must not cost the seat.
        Ada.GoesAway().Waits(8);

        Assert.Equal((table, GameHUD.GAME_STATES.IN_GAME), (Ada.OnServer.Room, Ada.TableState));
        Assert.Equal(chips - 100, Ada.OnServer.Profile.Chips);
    }

    [Fact]
    public void Who_is_brought_back_after_the_end_of_a_game_without_giving_a_sign_pays_for_no_other()
    {
        Ada.JoinsTable(GAME_TYPES.SOLO).GoesAway();
        // Both are server objects and stay readable while the client is cut off.
        var (ada, table) = (Ada.OnServer, world.Server.Get<GameTables>().Of(Ada.OnServer)!);
        var chips = ada.Profile.Chips;
        (world.Network.IsDown, var link) = (true, world.Network.Links[0]);
        // The network is already down when the link drops, so the client cannot come back before
        // the game has ended.
        link.Drop();

        // Asks the server's table whether the game is over, since the client hears nothing
        // meanwhile.
        world.Until(() => !table.IsPlaying, most: 2000, frame: 0.4);
        Ada.Waits(10);
        world.Network.IsDown = false;
        Ada.Do(() => LoginHelper.Instance.Reconnect()).WaitsToRead("GAME_START.GIVE_SIGN", 3).Waits(10);

        // No room means that the seat was given up, and equal chips that no further stake was
        // taken.
        Assert.Equal((null, chips), (ada.Room, ada.Profile.Chips));
    }

    [Fact]
    public void Who_starts_the_program_anew_after_a_game_against_the_computer_is_in_the_lobby() =>
        Assert.True(Ada.JoinsTable(GAME_TYPES.SOLO).HurriesToEnd().Restarts().InLobby().Waits(2).Sees(Menus.MainLobby));

    [Fact]
    public void Who_comes_back_to_a_table_that_plays_on_without_them_is_told()
    {
        // Eve sits down first, so that a second person is at the table and it has a reason to play
        // on without Ada.
        Eve.SitsDown(GAME_TYPES.SOLO);
        Ada.JoinsTable(GAME_TYPES.SOLO).HurriesToEnd().Waits(7);

        // 7 seconds have passed and 10 more follow, 17 in all, so the next game starts during the
        // absence.
        Ada.DropsAndReconnects(secondsAway: 10);

        Ada.WaitsForToast("SEAT_LOST_MEANWHILE");
        Assert.True(Ada.Sees(Menus.MainLobby));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Players_who_stay_together_see_each_other_before_the_next_game_but_a_newcomer_sees_nobody(bool staysTogether)
    {
        Ada.SitsDown(GAME_TYPES.SOLO);
        Eve.JoinsTable(GAME_TYPES.SOLO).HurriesToEnd();
        if (!staysTogether) Eve.Presses("RESULT.TO_LOBBY");

        Ada.WaitsToRead("GAME_START.STARTING", 3);

        var others = Ada.All<PlayerActor>().Where(seat => seat.IsRealPlayer && seat.PlayerName != Ada.Name).ToList();
        // Three others are seated whether Eve stays or not; only whether their names can be read
        // tells the two cases apart.
        Assert.Equal(3, others.Count);
        Assert.All(others, seat => Assert.Equal(staysTogether, Ada.Reads(seat.PlayerName)));
    }

    [Fact]
    public void Against_the_computer_nothing_follows_by_itself()
    {
        Ada.PlaysOffline(GAME_TYPES.SOLO).HurriesToEnd().Waits(0.5);

        // Such notes may exist in the scene, but none may be active.
        Assert.DoesNotContain(Ada.All<NextGameNote>(), note => note.Object.ActiveInHierarchy);
    }

    /// <summary>On the result itself: the table behind it has such a note too.</summary>
    static bool Tells(TestPlayer player, string key, params object[] arguments)
    {
        // The expected text comes from the client's own localization with the same arguments, and
        // a label must equal it as a whole.
        var text = player.Ask(() => Localization.GetText(key, arguments));
        return player.The<GameResultMenu>().Object.AllInChildren<Label>().Any(label => label.Text == text);
    }
}
